/*
 * Plays a new account from its first start through the first stage by pressing buttons by name, in
 * the order the screens appear. After the win it checks that the next stage can be opened, then
 * repeats the first one with the quick play buttons.
 */
#include "game/data/GameDataSystem_stages.h"
#include "tests/lobby/Road.h"

namespace {

class FirstStage : public Road {};

TEST_F(FirstStage, OpensTheNextOneAndIsSweptFromThenOn) {
  server->Visit([](auto& account) {  // he fights by himself, and is to win
    const auto& hero = account.template Get<peer::Warehouse>().account_warehouse_char_rows[0];
    hero->level = 5;
    // The level is changed first, as Measure is given the hero as he now is.
    account.Measure(*hero);
  });
  ASSERT_TRUE(PressAll(kFirstTime));
  ASSERT_TRUE(PressAll({"Button - OnClick_RandomName", "Button - OnClick_ApplyUserName", "Button - OnClickedBtnPlay",
                        "m_MapTown-1/Town", "Stage-1_01_1", "Button - OnClick_EnterFight", "Button - ReadyToFight",
                        "Button - OnSkip", "m_AutoButton"}));
  ASSERT_TRUE(PressAll({"objButtonCommit", "NewHero/Button - OnClick_Skip"})) << "somebody joins";
  Run(1.1);  // he has come
  ASSERT_TRUE(
      PressAll({"NewHero/Button - OnClick_Skip", "Button - OnClick_Confirm", "Button - OnClick_SkipLevelUpInfo"}));
  ASSERT_TRUE(PressAll({"Stage-1_02_1", "Button - OnClick_CloseStageFightPrepare"})) << "the next one is open";

  ASSERT_TRUE(PressAll({"Stage-1_01_1", "btnQuicllyPlay", "m_btnPlayAgain", "Button - OnClick_SkipLevelUpInfo",
                        "btnQuicllyPlay", "tweenBtnClose"}));
  // One win comes from the fight itself and one from each of the three quick runs: two by
  // btnQuicllyPlay and one by m_btnPlayAgain.
  EXPECT_EQ(GameDataSystem::GetAccountStageLog(1, 1, 1)->win_times, 4);
}

}  // namespace
