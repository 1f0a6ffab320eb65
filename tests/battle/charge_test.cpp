/*
 * Checks how charging grants a fighter its defence and critical auras over time, and how a touch
 * area is fitted to the hero. The fixture puts one hero on the roster of a bare stage. The tests
 * then send events with that hero as gameObj, let time pass and read the auras back from the
 * record.
 */
#include <gtest/gtest.h>

#include "engine/scenes/Frame.h"
#include "engine/world/Collider.h"
#include "game/battle/AuraSystem.h"
#include "game/battle/CharData.h"
#include "game/battle/ChargeSystem.h"
#include "game/battle/GameEventDef_battle.h"
#include "game/battle/StageCharSystem.h"
#include "tests/core/Pass.h"

namespace {

class Charge : public testing::Test {
 protected:
  Charge() {
    const auto stage = SceneObject::Make("stage");
    stage->SetActive(false);
    StageCharSystem::instance = stage->AddComponent<StageCharSystem>();
    AuraSystem::Init();
    hero = SceneObject::Make("hero");
    const auto record = MakeRow<CharData>();
    record->m_hp = record->m_hp_max_final = 1000;
    // Auras() looks the record up through this dictionary, so the hero must be entered before a
    // test reads it.
    StageCharSystem::instance->m_roster.m_dict_CharDataInstance[hero] = record;
    charge = SceneObject::Make("charge")->AddComponent<ChargeSystem>();
  }
  void Tell(EventName event) { dispatchEvent(event, {.gameObj = hero}); }
  std::string Auras() const {
    const auto record = StageCharSystem::instance->m_roster.GetCharDataByTransform(hero);
    return Join(" ", record->GetAuraCom(AuraSystem::DEFENCE_AURA) ? "guarded" : "open",
                record->GetAuraCom(AuraSystem::MUST_CRI_AURA) ? "charged" : "-");
  }
  Ref<SceneObject> hero;
  Ref<ChargeSystem> charge;
};

TEST_F(Charge, PaysForWhoHoldsHisStance) {
  dispatchEvent(Event::PLAYER_CHARGE_START);  // nobody
  Tell(Event::PLAYER_CHARGE_START);
  // 1.5 seconds are too short for the critical aura, while the 2 seconds further down are enough.
  // The repeated start after this must not grant it early.
  Pass(1.5f, 0.125);
  Tell(Event::PLAYER_CHARGE_START);
  EXPECT_EQ(Auras(), "guarded -");
  Tell(Event::PLAYER_CHARGE_DISABLE);
  Pass(1, 0.125);
  EXPECT_EQ(Auras(), "open -");

  Tell(Event::PLAYER_CHARGE_START);
  Pass(2, 0.125);
  EXPECT_EQ(Auras(), "guarded charged");
  EXPECT_TRUE(charge->m_bChargeComplete);
  Tell(Event::PLAYER_CHARGE_DISABLE);
  // Letting go ends the guard at once but keeps the critical aura already earned.
  EXPECT_EQ(Auras(), "open charged");
}

TEST_F(Charge, FitsOneTouchAreaAroundTheHero) {
  const auto touch = SceneObject::Make("touch");
  touch->AddComponent<CapsuleCollider>();
  charge->m_PlayerTouchTemplate = Template<SceneObject>(CopyAsleep(*touch));
  hero->AddComponent<CapsuleCollider>()->radius = 0.3f;
  Tell(Event::PLAYER_CHARGE_INIT);
  // Sent twice on purpose: the second request must not hang another touch area on the hero.
  Tell(Event::PLAYER_CHARGE_INIT);
  ASSERT_EQ(hero->children().size(), 1u);
  EXPECT_FLOAT_EQ(hero->children()[0]->GetComponent<CapsuleCollider>()->radius, 0.45f);
}

}  // namespace
