// Fights of all modes, from the key that begins one to what it has paid.
#include "game/net/operations/fights.h"

#include "game/data/FightPoint.h"
#include "game/data/GameDataSystem_forces.h"
#include "game/data/GameDataSystem_missions.h"
#include "game/data/GameDataSystem_social.h"
#include "game/data/GameDataSystem_teams.h"
#include "game/net/operations/event_stages.h"
#include "game/net/operations/forces.h"
#include "game/net/operations/friends.h"
#include "game/net/operations/market.h"
#include "game/net/operations/missions.h"
#include "game/net/operations/stages.h"
#include "game/net/operations/teams.h"
#include "peer/rules/forces.h"
#include "tests/peer/Played.h"

namespace {

template <class R> void At(R& r, int chapter, int stage, int rank = 1) {
  r.chapter_id = chapter, r.stage_id = stage;
  if constexpr (requires { r.rank_id; }) r.rank_id = rank;
  if constexpr (requires { r.team_id; }) r.team_id = 1;
  if constexpr (requires { r.friend_guid; }) r.friend_guid = "0";
  if constexpr (requires { r.friend_main_char_sn; }) r.friend_main_char_sn = "0";
}

TEST_F(Newcomer, FightsTheFirstStages) {
  const auto end = [](int win) {
    return [win](auto& r) {
      At(r, 1, 1);
      r.stage_key = PlayStageStartHandler::m_stage_key;
      r.win = win, r.stage_star = 3, r.game_timer = 40;
    };
  };
  EXPECT_EQ(Ask<PlayStageFriendHandler>([](auto& r) { r.team_id = 1; }), 1);
  ASSERT_EQ(GameDataSystem::m_stage_friends.size(), 3u);
  const auto supporter = *GameDataSystem::m_stage_friends[1];
  Refuses<PlayStageStartHandler>(-117, [](auto& r) { At(r, 1, 2); });

  const auto with_supporter = [&](auto& r) {
    At(r, 1, 1);
    r.friend_guid = supporter.friend_guid, r.friend_main_char_sn = supporter.main_sn_1;
  };
  EXPECT_EQ(Ask<PlayStageStartHandler>(with_supporter), 1);
  EXPECT_EQ(GameDataSystem::GetChar(supporter.main_sn_1)->cid, supporter.cid);
  Does<PlayStageEndHandler>(end(0));
  Refuses<PlayStageEndHandler>(-118, end(1));  // that fight is over

  EXPECT_EQ(Ask<PlayStageStartHandler>(with_supporter), 1);
  Does<PlayStageEndHandler>(end(1));
  EXPECT_EQ(GameDataSystem::team_level(), 2);
  EXPECT_EQ(GameDataSystem::GetAccountResource("friend_points"), 5);
  EXPECT_TRUE(GameDataSystem::GetAccountStageLog(1, 2, 1));
  EXPECT_EQ(Ask<AskAddFriendHandler>([&](auto& r) { r.friend_guid = supporter.friend_guid; }), 1);
  Ask("CheckSystemMailScheduleHandler");  // he says yes
  EXPECT_EQ(Ask<PlayStageStartHandler>(with_supporter), 1);
  Does<PlayStageEndHandler>(end(1));
  EXPECT_EQ(GameDataSystem::GetAccountResource("friend_points"), 15) << "a friend gives twice as much";
  Does<PlayStageQuicklyHandler>([](auto& r) { At(r, 1, 1), r.play_times = 3; });
  Does<ConfirmStageFullStarRewardHandler>([](auto& r) { At(r, 1, 1); });
  Refuses<ConfirmStageFullStarRewardHandler>(-114, [](auto& r) { At(r, 1, 1); });
  Refuses<ConfirmChapterRewardHandler>(-117, [](auto& r) { r.chapter_id = r.rank_id = 1; });
  Refuses<PlayStageQuicklyHandler>(-113, [](auto& r) { At(r, 1, 1), r.play_times = 17; });
}

TEST_F(Played, FightsInEventsAndAgainstBosses) {
  Gain({{"game_gold", 5000}});
  Does<ConfirmChapterRewardHandler>([](auto& r) { r.chapter_id = r.rank_id = 1; });
  EXPECT_EQ(Ask<PlayEventStageStartHandler>([](auto& r) { At(r, 301, 1); }), 1);
  Does<PlayEventStageEndHandler>(
      [](auto& r) { At(r, 301, 1), r.stage_key = PlayEventStageStartHandler::m_stage_key, r.win = 1; });
  Refuses<PlayEventStageStartHandler>(-117, [](auto& r) { At(r, 301, 1); });  // they still clean up
  Refuses<GetDailyMissionRewardHandler>(-117, [](auto& r) { r.mission_type = 6, r.mission_order = 1; });  // on the back
  Visit([](auto& account) { account.Pass(300); });
  Does<PlayEventStageQuicklyHandler>([](auto& r) { At(r, 301, 1); });
  const auto dust = [] {
    int grains = 0;
    for (const int id : {877, 878, 879, 880, 881}) grains += GameDataSystem::GetItemAmount(id);
    return grains;
  };
  const int before = dust();
  EXPECT_EQ(Ask<PlayEventStageStartHandler>([](auto& r) { At(r, 306, 1); }), 1);
  Does<PlayEventStageEndHandler>(
      [](auto& r) { At(r, 306, 1), r.stage_key = PlayEventStageStartHandler::m_stage_key, r.win = 1; });
  EXPECT_GT(dust(), before) << "the Polishing Room has plenty";
  // All that a day has, in one place: a reset brings more, also where the first difficulty was never won.
  Visit([](auto& account) {
    account.OpenStage(301, 2, 1).play_times_per_day = 99;
    account.Pass(300);
  });
  Refuses<PlayEventStageStartHandler>(-113, [](auto& r) { At(r, 301, 1); });
  Does<MarketResetChallengeStageHandler>([](auto& r) { r.chapter_id = 301, r.stage_id = r.rank = 1; });
  EXPECT_EQ(Ask<PlayEventStageStartHandler>([](auto& r) { At(r, 301, 1); }), 1);
  Does<MarketResetChallengeStageHandler>([](auto& r) { r.chapter_id = 302, r.stage_id = r.rank = 1; });
  Does<MarketResetChallengeStageHandler>([](auto& r) { r.chapter_id = 1, r.stage_id = 2, r.rank = 1; });

  EXPECT_EQ(Ask("GetEventStageDailyBossDataHandler"), 1);
  const int boss = GameDataSystem::m_daily_boss_data->boss_stage_id;
  EXPECT_EQ(boss, 1) << "it is Monday";
  const auto meet = [&](auto& r) { At(r, 200, boss); };
  Does<PlayDailyBossStartHandler>(meet);  // and leaves
  Does<PlayDailyBossStartHandler>(meet);
  Does<PlayDailyBossEndHandler>(
      [&](auto& r) { meet(r), r.stage_key = PlayDailyBossStartHandler::m_stage_key, r.demage = 60000; });
  Refuses<PlayDailyBossStartHandler>(-113, meet);
  Refuses<PlayDailyBossStartHandler>(-4000, [&](auto& r) { At(r, 200, boss % 7 + 1); });

  EXPECT_EQ(Ask<PlayForceStageStartHandler>([](auto& r) { At(r, 700, 1); }), 1);
  Does<PlayForceStageEndHandler>([](auto& r) {
    At(r, 700, 1), r.stage_key = PlayForceStageStartHandler::m_stage_key;
    r.damage = 60000, r.boss_max_hp = 50000, r.win = 1;
  });
  EXPECT_EQ(Ask<GetForceStageTreasureHandler>([](auto& r) { r.treasure_id = 1; }),
            GameDataSystem::m_force_treasure_data_dict.at("1")->package_id);
  Refuses<PlayForceStageStartHandler>(-114, [](auto& r) { At(r, 700, 1); });
  Visit([](auto& account) { account.Pass(7 * 86400); });
  EXPECT_EQ(Ask<PlayForceStageStartHandler>([](auto& r) { At(r, 700, 1); }), 1) << "there is another behind the door";
}

TEST_F(Played, IsPaidForTheFightThatWasBegun) {
  const auto end = [](auto& r) {
    At(r, 1, 1), r.stage_key = PlayStageStartHandler::m_stage_key;
    if constexpr (requires { r.boss_max_hp; }) r.damage = 60000, r.boss_max_hp = 1;
    if constexpr (requires { r.demage; }) r.demage = 60000;
  };
  const auto begin = [] { return [](auto& r) { At(r, 1, 1); }; };
  EXPECT_EQ(Ask<PlayStageStartHandler>(begin()), 1);
  Refuses<PlayForceStageEndHandler>(-118, end);
  EXPECT_EQ(Ask<PlayStageStartHandler>(begin()), 1);
  Refuses<PlayDailyBossEndHandler>(-118, end);
  EXPECT_EQ(Ask<PlayStageStartHandler>(begin()), 1);
  Refuses<PlayEventStageEndHandler>(-118, [&](auto& r) { end(r), r.win = 1; });
}

TEST_F(Played, MeetsTheBossesOfHisOwnForce) {
  const auto boss = [&] {
    Ask<GetForceStageProgressHandler>([](auto& r) { r.force_id = GameDataSystem::m_account_force->force_id; });
    const auto& progress = Lookup(GameDataSystem::m_force_stage_progress_dict, "700-1-1");
    return progress ? progress->boss_hp : -1;
  };
  const auto start = [] { return [](auto& r) { At(r, 700, 1); }; };
  Ask("GetAccountForceDataHandler");
  EXPECT_EQ(Ask<PlayForceStageStartHandler>(start()), 1);
  EXPECT_EQ(boss(), -1) << "whoever leaves has not touched him";
  EXPECT_EQ(Ask<PlayForceStageStartHandler>(start()), 1);
  EXPECT_EQ(Ask<PlayForceStageEndHandler>([](auto& r) {
              At(r, 700, 1), r.stage_key = PlayForceStageStartHandler::m_stage_key;
              r.damage = 20000, r.boss_max_hp = 50000;
            }),
            1);
  EXPECT_EQ(boss(), 30000);
  for (const int left : {13334, 5000}) {
    Visit([](auto& account) { account.Pass(86400); });
    LogIn();
    EXPECT_EQ(boss(), left) << "the others fight him, too";
  }
  Visit([](auto& account) { account.template Get<peer::Force>().force_data->force_id ^= 3; });
  Ask("GetAccountForceDataHandler");
  EXPECT_EQ(boss(), -1);
}

TEST_F(Played, SavesTeams) {
  const auto save = [](const char* leader, const char* second) {
    return [=](auto& r) {
      t_account_team team("", TEAM_TYPE::STAGE_TEAM);
      team.main_sn_1 = leader, team.main_sn_2 = second;
      r.account_team_data = WriteJson(team);
    };
  };
  GameDataSystem::GetFightTeam(TEAM_TYPE::STAGE_TEAM)->ResetTeamSns({"10003000007", "10003000002", "0", "0", "0"});
  EXPECT_EQ(Ask<AccountTeamHandler>(save("10003000007", "10003000002")), 1);
  EXPECT_EQ(GameDataSystem::GetFightTeam(TEAM_TYPE::STAGE_TEAM)->main_sn_1, "10003000007");
  EXPECT_EQ(GameDataSystem::GetFightTeam(TEAM_TYPE::STAGE_TEAM)->fight_points, FightPoint::GetStageTeamFightPoints());
  Refuses<AccountTeamHandler>(-118, save("10003000007", "10003000007"));
  Refuses<AccountTeamHandler>(-116, save("10003000007", "7"));
}

}  // namespace
