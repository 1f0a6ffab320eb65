// An evening of war: out of the lobby, through duel after duel, and back.
#include "engine/scenes/SceneLoader.h"
#include "engine/ui/UILabel.h"
#include "game/battle/GameEventDef_battle.h"
#include "game/battle/GameEventDef_duels.h"
#include "game/data/GameDataSystem_forces.h"
#include "game/data/GameDataSystem_teams.h"
#include "game/forces/ForceWarFight.h"
#include "game/forces/ForceWarHealth.h"
#include "game/forces/ForceWarUIManager.h"
#include "game/net/operations/force_war.h"
#include "game/ui/GameEventDef_ui.h"
#include "tests/battle/Stages.h"

namespace {

using namespace GameDataSystem;

// Plays on the "full" account and starts each test inside the first duel of a war fight.
class WarFight : public Stages {
 protected:
  WarFight() : Stages("full") {}

  void SetUp() override {
    Stages::SetUp();
    Visit([](auto& account) {
      // A fixed seed repeats the same chances in each run, and five past eight lies within the
      // hours of war.
      account.chance.seed(1);
      account.SetClock("2024-01-02 20:05:00");
    });
    Ask("ServerTimeSyncHandler");
    Ask("GetAccountForceDataHandler");
    // This is static and outlives a test, so the value left by an earlier one is cleared before
    // the lobby opens.
    ForceWarUIManager::m_TimeToGetForceAcc = 0;
    SceneObject::PlaceAll(std::move(*SceneLoader::Make("ForceWarScene")));
    Run(0.1);
    dispatchEvent(Event::FORCE_WAR_SHOW);
    Finish();
    SceneObject::FindComponent<ForceWarUIManager>()->SendFightStandby();
    // A failure here ends the test before its body, which relies on a running duel.
    ASSERT_TRUE(Until([] { return StageCharSystem::instance && Manager().IsGamePlaying(); }));
  }

  static bool InTheLobby() {
    // The stage must be gone and the menus fully built; either one alone would also hold in the
    // middle of the change of scenes.
    return !StageCharSystem::instance && MenuManager::instance && MenuManager::instance->instantiateFinished();
  }
  // One of the two falls. False once there is no further duel.
  static bool End(bool won) {
    // The first of each side is the one who fights. His health goes to 0 before his death is
    // reported; then the duel has to stop, and the next one has 12 seconds to begin.
    const auto loser = won ? Manager().m_roster.GetOpponent(0) : Manager().m_roster.GetPlayer(0);
    Manager().m_roster.GetCharDataByTransform(loser)->SetHp(0);
    Manager().SetTargetDead(loser);
    RunUntil([] { return !Manager().IsGamePlaying(); });
    return RunUntil([] { return Manager().IsGamePlaying(); }, 12);
  }
};

TEST_F(WarFight, GoesOnUntilOneSideHasNobodyMore) {
  const auto team = *GetFightTeam(TEAM_TYPE::FORCE_WAR_TEAM);
  const int feats = m_account_force->force_feat_point;
  // Ten fighters, five on each side. Each duel removes one, so there are nine at most.
  ASSERT_EQ(m_gvg_self_team_index + m_gvg_opponent_team_index, 10);
  for (int duel = 0; duel < 8; ++duel) {
    SCOPED_TRACE(duel);
    // We win the even duels and lose the odd ones. After eight of them four have fallen on each
    // side, and the ninth decides.
    ASSERT_TRUE(End(duel % 2 == 0));
  }
  EXPECT_EQ(Text("m_labelFightRound"), "Last Bout");
  // An odd number that can be recognised later: the survivor has to bring exactly this health back
  // to the lobby.
  Manager().m_roster.GetCharDataByTransform(Manager().m_roster.GetPlayer(0))->SetHp(123);
  EXPECT_FALSE(End(true));
  ASSERT_TRUE(Until([] { return SceneObject::Find("Button - OnClickEndForceWarFight") != nullptr; }));
  Finish();
  EXPECT_EQ(Text("m_lbForcePoint"), std::to_string(m_account_force->force_feat_point - feats));
  const auto& report = AppNetworkSystem::GetHandler<GVG_FightResultHandler>()->request();
  // Four wins from the loop and the last one. The first duel was ours, so our first hero leads the
  // winners and a stranger leads the losers.
  EXPECT_EQ(report.win_sns.size(), 5u);
  EXPECT_EQ(report.win_sns[0], team.team_sns[0]);
  EXPECT_NE(report.lose_sns[0], team.team_sns[0]);

  SceneObject::FindComponent<ForceWarFight>()->OnClickEndForceWarFight();
  ASSERT_TRUE(Until(InTheLobby));
  for (int i = 0; i < 4; ++i) EXPECT_EQ(m_force_warehouse_char_dict.at(team.team_sns[i])->char_hp, 0) << i;
  EXPECT_EQ(m_force_warehouse_char_dict.at(team.team_sns[4])->char_hp, 123) << "as it was sent";
}

TEST_F(WarFight, BringsWhatOrdersHaveAddedAndLeadsBackInAnyCase) {
  const auto& second = GetFightTeam(TEAM_TYPE::FORCE_WAR_TEAM)->team_sns[1];
  // The second hero comes in with 1000 left from earlier, which must be kept when the orders raise
  // his limit.
  own::m_force_warehouse_char_dict[second] = MakeRow(t_force_warehouse_char{.char_sn = second, .char_hp = 1000});
  own::m_ForceAddAllStateSelf = {0, 2, 1};  // 20 percent in all
  ASSERT_TRUE(End(false));
  const auto hero = Manager().m_roster.GetCharDataByTransform(Manager().m_roster.GetPlayer(0));
  const int most = static_cast<int>(hero->HpMaxFinal());
  // The orders add health as well as raising the limit. With a final limit of 12000, the share
  // without the 20 percent is 10000, so he would enter with 1000 and about 2000 more.
  EXPECT_EQ(static_cast<int>(hero->HP()), 1000 + most - static_cast<int>(static_cast<float>(most) / 1.2f));

  // Laid ready for the report at the end of the fight. The way back has to open although the
  // report is refused.
  server.Answer("GVG_FightResultHandler", R"({"err_code":-114})");
  dispatchEvent(Event::PVP_GAME_ENDING, {.iData = 0});  // out of time: the next one comes in
  ASSERT_TRUE(RunUntil([] { return !Manager().IsGamePlaying(); }));
  ASSERT_TRUE(RunUntil([] { return Manager().IsGamePlaying(); }, 12));
  EXPECT_EQ(Text("m_labelFightRound"), "Third Bout");
  // Two heroes are out by now, one beaten and one by the clock. The third and fourth still have a
  // successor, the fifth has none.
  for (int i = 0; i < 3; ++i) EXPECT_EQ(End(false), i < 2);
  ASSERT_TRUE(Until([] { return SceneObject::Find("Button - OnClickEndForceWarFight") != nullptr; }));
  EXPECT_EQ(Text("m_lbForcePoint"), "") << "the report was refused";
}

TEST_F(WarFight, IsLostWhenItIsBrokenOff) {
  const auto& fallen = GetFightTeam(TEAM_TYPE::FORCE_WAR_TEAM)->team_sns[0];
  ASSERT_TRUE(End(false));
  dispatchEvent(Event::GAME_GIVE_UP);
  ASSERT_TRUE(Until(InTheLobby));
  // He fell before the fight was given up, and that must still reach the lobby's data. It may come
  // after the lobby itself, so it is waited for.
  EXPECT_TRUE(Until([&] { return WarHealth(*GetMyChar(fallen)) == 0; }));
}

}  // namespace
