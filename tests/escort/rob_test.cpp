// A robbery, duel after duel, and what the server hears of it.
#include "engine/ui/UILabel.h"
#include "game/app/Number.h"
#include "game/battle/GameEventDef_battle.h"
#include "game/battle/GameEventDef_duels.h"
#include "game/battle/stage/AppNetworkSystem_fights.h"
#include "game/data/GameDataSystem_escort.h"
#include "game/data/GameDataSystem_teams.h"
#include "game/data/GameModeManager.h"
#include "game/escort/UIEscortRobFight.h"
#include "game/net/operations/escort.h"
#include "game/net/operations/escort_rob.h"
#include "game/ui/GameEventDef_ui.h"
#include "tests/battle/Stages.h"

using namespace GameDataSystem;

namespace {

// SetUp saves the team, refreshes the carts, starts the robbery of the first one and fetches its
// guards. Then stage 402 is prepared, the duel order set to 0 and the mode chosen, all before the
// event that loads the stage. It returns once the first duel is being played, so a test can call
// End right away.
class Robbery : public Stages {
 protected:
  void SetUp() override {
    Stages::SetUp();
    SetupEscortFightTeam(TEAM_TYPE::ESCORT_ROB_TEAM);
    Ask<AccountEscortRobTeamHandler>([](auto& r) {
      r.mode = 1;
      r.account_team_data = WriteJson(*GetFightTeam(TEAM_TYPE::STAGE_TEAM));
    });
    Ask<RefreshEscortRobCartHandler>([](auto& r) { r.cost_gold = 0; });
    const auto& guid = m_escort_robed_string_data[0];
    ASSERT_EQ(Ask<StartEscortRobHandler>([&](auto& r) { r.guard_guid = guid; }), 1);
    ASSERT_GE(Ask<GetEscortRobedTeamHandler>([&](auto& r) { r.robed_guid = guid; }), 0);
    ASSERT_TRUE(AppNetworkSystem::PrepareStage(402, 1, 1));
    own::m_escort_rob_fight_order = 0;
    GameModeManager::SetupGameMode(402, 1, 1, GameMode::DUAL_MODE, 1);
    dispatchEvent(Event::READY_TO_LOAD_STAGE, {.iDataArray = std::vector{402, 1, 1}});
    ASSERT_TRUE(Until([] { return StageCharSystem::instance && Manager().IsGamePlaying(); }));
  }
  // One of the two falls, or nobody does in time.
  static void End(int result) {
    if (result == 0) {
      dispatchEvent(Event::PVP_GAME_ENDING, {.iData = 0});
    } else {
      const auto loser = result > 0 ? Manager().m_roster.GetOpponent(0) : Manager().m_roster.GetPlayer(0);
      Manager().m_roster.GetCharDataByTransform(loser)->SetHp(0);
      Manager().SetTargetDead(loser);
    }
    // The end of this duel has to be seen first, else the second wait would be over at once with
    // the old duel still running. The second wait isn't checked, since no duel follows the
    // deciding one.
    RunUntil([] { return !Manager().IsGamePlaying(); });
    RunUntil([] { return Manager().IsGamePlaying(); }, 12);
  }
  bool ComesBackToTheCarts() {
    bool back = false;
    Listen(
        &caller, Event::ESCORT_MAIN_MENU_SHOW, [&](GameEvent&) { back = true; }, true);
    return Until([&] { return back; });
  }
};

TEST_F(Robbery, IsDecidedByThreeDuels) {
  // The heroes fight in the order of the team. The next one steps up after a win, a loss and a
  // draw alike, so the winner of a duel doesn't stay.
  const auto heroes = GetFightTeam(TEAM_TYPE::ESCORT_ROB_TEAM)->team_sns;
  const auto fights = [] {
    return Manager().m_roster.GetCharDataByTransform(Manager().m_roster.GetPlayer(0))->m_char_sn;
  };
  EXPECT_EQ(fights(), heroes[0]);
  End(1);
  EXPECT_EQ(fights(), heroes[1]);
  End(-1);
  EXPECT_EQ(fights(), heroes[2]);
  End(0);
  EXPECT_EQ(fights(), heroes[3]);
  EXPECT_TRUE(Shown("m_PlayerTeam 2/Sprite - WinLose"));
  EXPECT_TRUE(Shown("m_PlayerTeam 3/Sprite - WinLose") && Shown("m_OpponentTeam 3/Sprite - WinLose"));
  // The third duel was a draw and the last two haven't been fought, and all three are 0 here. The
  // flags alone don't tell a draw from a duel to come.
  EXPECT_EQ(*m_escort_rob_fight_flags, (std::vector{1, -1, 0, 0, 0}));
  End(1);
  // Noted before the win that decides it, so the difference below is the reward of the whole
  // robbery.
  const int money = game_money();
  End(1);
  ASSERT_TRUE(Until([] { return SceneObject::Find("Button - OnClickEndEscortRobFight") != nullptr; }));
  // The results 1, -1, 0, 1, 1 make three wins and one loss. The draw counts for neither side, so
  // the two labels read "3" and "1".
  EXPECT_EQ(Text("m_labelWin") + Text("m_labelLose"), "31");
  EXPECT_GT(game_money(), money);
  EXPECT_EQ(Text("m_labelMoney"), Number(game_money() - money));
}

TEST_F(Robbery, LetsHimGoWhenNobodyListens) {
  server.Spoil("EndEscortRobHandler", peer::Fault::kRefusal);
  // One win, one loss and three draws: nobody is ahead after five duels.
  for (const int result : {0, 0, 0, -1, 1}) End(result);
  ASSERT_TRUE(Until([] { return SceneObject::Find("Button - OnClickEndEscortRobFight") != nullptr; }));
  // This looks at the latest request, so nothing else may be asked between the report and this
  // line.
  EXPECT_EQ(server.requests().back().json["win_times"].Int(), -3) << "a draw is no robbery";
  EXPECT_EQ(Text("m_labelMoney"), "");
  // The report was refused and no money is shown, but the button still has to lead out of the
  // stage.
  SceneObject::FindComponent<UIEscortRobFight>()->OnClickEndEscortRobFight();
  EXPECT_TRUE(ComesBackToTheCarts());
}

TEST_F(Robbery, LeadsBackAlsoWhoGivesUp) {
  // No duel has been decided yet, so this way back doesn't pass through the result window.
  dispatchEvent(Event::GAME_GIVE_UP);
  EXPECT_TRUE(ComesBackToTheCarts());
}

}  // namespace
