/*
 * Runs a fighter's power explosion on a small hand-made stage and checks its events, the time
 * scale and the flags that show it at work. The fixture builds the stage systems first, then the
 * hero with his bus, record and fight component, and notes four global events in the order they
 * are told. Each test fills his power and starts the burst; one then leaves it to itself, the
 * other ends the cut-in by hand and disturbs him.
 */
#include <gtest/gtest.h>

#include "engine/scenes/Frame.h"
#include "engine/world/Animator.h"
#include "game/app/GameEventManager.h"
#include "game/battle/CharAnimationEvents.h"
#include "game/battle/CharData.h"
#include "game/battle/CharGameEventMgr.h"
#include "game/battle/FightComponent.h"
#include "game/battle/FightComponentCenter.h"
#include "game/battle/GameEventDef_battle.h"
#include "game/battle/PowerExplosionProcess.h"
#include "game/battle/SpellSystem.h"
#include "game/battle/StageCharSystem.h"
#include "game/battle/hud/GameEventDef_hud.h"
#include "game/battle/hud/StageCameraSystem.h"
#include "tests/core/Pass.h"

namespace {

class Burst : public testing::Test {
 protected:
  Burst() {
    const auto stage = SceneObject::Make("stage");
    stage->AddComponent<StageCharSystem>();
    stage->AddComponent<StageCameraSystem>();
    stage->AddComponent<SpellSystem>();
    hero = SceneObject::Place(MakeModel("Char_QVMC0101"));
    hero->AddComponent<CharGameEventMgr>()->Init();
    hero->AddComponent<CharAnimationEvents>();
    const auto record = MakeRow<CharData>();
    record->m_game_type = GameTypes::Player;
    record->m_element = ElementEffect::Skill;
    record->m_hp = record->m_hp_max_final = 1000;
    record->SetupSpellLevels({});
    body = hero->AddComponent<FightComponent>();
    body->SetupCharData(record);
    // The hero was not placed through StageCharSystem, so his record is entered in the roster by
    // hand, the same one that his fight component holds.
    StageCharSystem::instance->m_roster.m_dict_CharDataInstance[hero] = record;
    for (const auto event :
         {Event::POWER_SPELL_START, Event::START_CUT_IN, Event::END_CUT_IN, Event::POWER_SPELL_END}) {
      GameEventManager::addEventListener(event, {hero.get(), [this](GameEvent& told) { heard.push_back(told.m_name); }},
                                         false);
    }
  }
  Ref<SceneObject> hero;
  Ref<FightComponent> body;
  std::vector<EventName> heard;
};

TEST_F(Burst, StopsTheWorldForHisPictureAndComesToAnEndByItself) {
  const auto burst = hero->AddComponent<PowerExplosionProcess>();
  Pass(0.1f);
  // The power has to be there before the start is asked for; m_power_on_flag is down again once
  // the burst runs.
  body->GetCharData()->AddPower(5000);
  ASSERT_TRUE(burst->StartPreparePowerExplosionSkill());
  Pass(0.2f);
  EXPECT_EQ(heard, (std::vector{Event::POWER_SPELL_START, Event::START_CUT_IN}));
  EXPECT_EQ(FightComponentCenter::m_PowerSpellWorkingTransform, hero);
  EXPECT_FALSE(body->GetCharData()->m_power_on_flag);
  EXPECT_FLOAT_EQ(Time::scale, 0.001f);
  // A second start is refused while the first one is under way.
  EXPECT_FALSE(burst->StartPreparePowerExplosionSkill());

  Pass(5);  // there is no picture
  // Nobody here sends END_CUT_IN, so the process has to end the cut-in itself and bring the time
  // scale back to 1.
  EXPECT_EQ(heard.back(), Event::END_CUT_IN);
  EXPECT_EQ(Time::scale, 1);
  Pass(4);
  EXPECT_EQ(heard.back(), Event::POWER_SPELL_END);
  EXPECT_FALSE(FightComponentCenter::m_bPowerSpellWorking || body->IsPowerExplosionProcessing());
}

TEST_F(Burst, GoesOnWhenAStateEndsThatDoesNotHoldIt) {
  const auto burst = hero->AddComponent<PowerExplosionProcess>();
  Pass(0.1f);
  body->GetCharData()->AddPower(5000);
  ASSERT_TRUE(burst->StartPreparePowerExplosionSkill());
  Pass(0.2f);
  // Ends the cut-in from outside, so that the messages below meet him in the attack.
  dispatchEvent(Event::END_CUT_IN);
  for (const char* told : {"A_to_Freeze", "A_to_UnFreeze"}) {
    GlobalCharGameEventMgr::DispatchMessage(hero, told);
    Pass(0.2f);
    // Asked after each message, so neither the freezing nor the thaw may break off the attack.
    EXPECT_TRUE(body->IsAttack()) << told;
  }
}

}  // namespace
