/*
 * Plays a stage of two blocks through the real screens and compares what the account owns before
 * and after. Fight presses its way from the first start through the lobby and the map into stage
 * 2-4-1, with the fight left to the automatic mode. Each test then ends it differently: by
 * winning, by losing the heroes or by giving up. Wins and money are read from the server and from
 * the store, so a reward that reaches one of them alone is noticed.
 */
#include "game/battle/CharData.h"
#include "game/battle/GameEventDef_battle.h"
#include "game/battle/StageCharSystem.h"
#include "game/data/GameDataSystem_account.h"
#include "game/data/GameDataSystem_fights.h"
#include "game/data/GameDataSystem_stages.h"
#include "peer/Account.h"
#include "tests/lobby/Road.h"

namespace {

// A whole fight behind a portal, from the lobby and back to it, by touches alone.
class TwoBlocks : public Road {
 protected:
  TwoBlocks() : Road("middle") {}

  // What the server knows of the account, and the store should.
  struct Standing {
    int wins, money;
    bool operator==(const Standing&) const = default;
  };
  Standing Served() {
    Standing standing{};
    // The account can be reached inside the visit, so the numbers are carried out through a
    // variable captured by reference.
    server->Visit([&](auto& account) {
      standing = {account.StageLog(2, 4, 1)->win_times, account.Amount("game_money")};
    });
    return standing;
  }
  static Standing Stored() {
    return {GameDataSystem::GetAccountStageLog(2, 4, 1)->win_times, GameDataSystem::game_money()};
  }
  // ASSERT_TRUE requires a function that returns void. If it fails it ends this helper, while the
  // calling test goes on with its next line.
  static void Fight() {
    ASSERT_TRUE(PressAll(kFirstTime));
    ASSERT_TRUE(PressAll({"Button - OnClickedBtnPlay"}));
    Rest();  // the map is still finding out where he is
    ASSERT_TRUE(PressAll({"m_MapTown-2/Town", "tabs 1", "Stage-2_04_1", "Button - OnClick_EnterFight",
                          "Button - ReadyToFight", "Button - OnSkip", "m_AutoButton"}));
  }
};

TEST_F(TwoBlocks, PayWhoGetsThroughBoth) {
  const Standing before = Served();
  Fight();
  ASSERT_TRUE(Press("objButtonCommit"));
  // The first button of a result appears after the first block, and by then the second one has to
  // be current.
  EXPECT_EQ(GameDataSystem::m_current_block_id, 2);
  Hammer("btnGroupStage/Button - OnClick_Again");
  ASSERT_TRUE(PressAll({"Button - OnClick_Confirm"}));
  // Two things have to come true: the fight is gone and the list shows its stage again. The
  // rewards are compared after that.
  ASSERT_TRUE(Until([] { return !StageCharSystem::instance && SceneObject::Find("Stage-2_04_1"); }));
  EXPECT_EQ(Stored().wins, before.wins + 1);
  EXPECT_GT(Stored().money, before.money);
  EXPECT_EQ(Stored(), Served());
}

TEST_F(TwoBlocks, SendWhoIsTooWeakHomeWithNothing) {
  const Standing before = Served();
  Fight();
  const auto fight = StageCharSystem::instance;
  for (const auto& hero : StageCharSystem::Fighters(fight->m_roster.m_curr_players)) {
    fight->m_roster.GetCharDataByTransform(hero)->SetHp(0);
    // The health is checked after each hero, so the defeat comes about as it would in a fight,
    // with the last of them.
    fight->CheckAllCharHP();
  }
  // These taps come as soon as the advice appears and must not close it. The confirming button
  // afterwards leads out.
  Hammer("fightLoseTip/Button - OnClick_Again");
  EXPECT_TRUE(Shown("fightLoseTip")) << "nobody has read it";
  ASSERT_TRUE(Press("fightLoseTip/Button - OnClick_Confirm"));
  ASSERT_TRUE(InTheLobby());
  EXPECT_FALSE(StageCharSystem::instance);
  // Nothing may have been booked on either side, neither a win nor money.
  EXPECT_EQ(Stored(), before);
  EXPECT_EQ(Served(), before);
}

TEST_F(TwoBlocks, LeadBackToTheListWhoGivesUp) {
  Fight();
  dispatchEvent(Event::GAME_GIVE_UP);
  EXPECT_TRUE(Until([] { return !StageCharSystem::instance && SceneObject::Find("Stage-2_04_1"); }));
}

}  // namespace
