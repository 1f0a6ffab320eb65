/*
 * Checks that reinforcements arrive when a watched fighter loses health. It loads a real stage,
 * adds a character point to copy from and a summon point that watches fighter 101, and sends
 * GAME_START once both are built. Then it sets that fighter's HP step by step and counts the
 * enemies on stage after each step.
 */
#include "engine/world/RigidBody.h"
#include "game/app/GameEventManager.h"
#include "game/battle/CharData.h"
#include "game/battle/GameEventDef_battle.h"
#include "game/battle/StageCharSystem.h"
#include "game/battle/ai/ArpgAI_Process.h"
#include "game/battle/stage/CharacterPoint.h"
#include "game/battle/stage/StageConfig.h"
#include "game/battle/stage/StageJsonManager.h"
#include "game/battle/stage/SummonPointByCharData.h"
#include "tests/app/App.h"

namespace {

class Summons : public App {};

TEST_F(Summons, ComeOnceForEachConditionWhenSomebodyIsHurt) {
  Scenes::Load("FightStage");
  ASSERT_TRUE(RunUntil([] { return StageCharSystem::instance && StageCharSystem::instance->IsGamePlaying(); }, 30));
  auto& manager = *StageCharSystem::instance;
  // The helper is a copy of the stage's first character record, with its own gid so that the
  // summon units below can name it.
  const auto helper = MakeRow<CP_params>(*StageJsonManager::m_CurrentStage->m_cp_params[0]);
  helper->inst_gid = "900";
  helper->isSummon = true;
  BuildObjectPoint<CharacterPoint>(helper);
  const auto summon = MakeRow<SummonPointParam>();
  summon->m_Target = "101";
  using Condition = SummonCondition;
  summon->m_Conditions =
      std::vector{Condition{Condition::Logic::LESS, Condition::Field::HP, 50, Condition::Unit::PERCENTAGE},
                  {Condition::Logic::MORE, Condition::Field::HP, 20, Condition::Unit::PERCENTAGE},
                  {Condition::Logic::EQUAL, Condition::Field::HP, 7, Condition::Unit::POINT}};
  // No point built here has the gid "nobody", so its five never count, and each condition that
  // fires adds just the two of "900".
  summon->m_SummonUnits =
      std::vector{SummonUnit{"nobody", 5, SummonUnit::Way::ORIGINAL, 0}, {"900", 2, SummonUnit::Way::AROUND_TARGET, 1}};
  BuildObjectPoint<SummonPointByCharData>(summon);
  Run(0.05);
  dispatchEvent(Event::GAME_START);
  // With their minds off the fighters already there hurt nobody, so HP changes only where the test
  // sets it. Those summoned later are not touched by this.
  for (const auto* team : {&manager.m_roster.m_curr_players, &manager.m_roster.m_EnemiesOnStage}) {
    for (const auto& fighter : *team) fighter->GetComponent<ArpgAI_Process>()->SetEnabled(false);
  }

  const auto boss = manager.m_roster.GetCharDataByTransform(StageConfig::SceneGetCharacterObjectByGid("101"));
  const auto before = manager.m_roster.m_EnemiesOnStage.size();
  // The second number is the total of helpers so far: none at 80%, two at 30%, still two when 30%
  // is set again, four at 10% and still four at 5%. A condition that has fired stays silent.
  for (const auto& [part, count] : {std::pair(0.8f, 0), {0.3f, 2}, {0.3f, 2}, {0.1f, 4}, {0.05f, 4}}) {
    boss->SetHp(boss->HpMaxFinal() * part);
    Run(0.05);
    EXPECT_EQ(manager.m_roster.m_EnemiesOnStage.size(), before + count) << part;
  }
  // This meets the condition given in points rather than percent, and brings the last two.
  boss->SetHp(7);
  Run(0.02);
  EXPECT_EQ(manager.m_roster.m_EnemiesOnStage.size(), before + 6);
  // New enemies join at the end of the list, so the last one is a helper. It has to stand about 1
  // from the steered hero, with 0.1 of slack.
  const auto helpers = manager.m_roster.m_EnemiesOnStage.back();
  EXPECT_LT(glm::distance(helpers->position(), manager.m_roster.GetCurrentPlayerTransform()->position()), 1.1f);
  EXPECT_TRUE(helpers->GetComponent<ArpgAI_Process>()->enabled());
  EXPECT_FALSE(helpers->GetComponent<RigidBody>()->kinematic) << "they would stand inside each other";
}

}  // namespace
