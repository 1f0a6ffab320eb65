/*
 * Checks the achievements, the newbie missions and the daily missions of an account. The fixtures
 * fill the game's shared data directly with stages, wins, heroes and records, then the tests build
 * a mission table, refresh the status and compare flags, counts and waiting rewards. The clock is
 * set by hand, because newbie and daily missions open and close with time. The order of building
 * tables and records is part of what is tested, as it differs between the kinds of missions.
 */
#include "game/app/GameGlobalVariables.h"
#include "game/data/GameDataSystem_missions.h"
#include "game/data/GameDataSystem_social.h"
#include "game/data/GameDataSystem_stages.h"
#include "game/data/GameDataSystem_tables.h"
#include "game/data/GameDataSystem_warehouse.h"
#include "game/ui/GameUISystem.h"
#include "tests/data/Store.h"

using namespace GameDataSystem;

namespace {

// Chapter 3 has two stages, and only one of rank 2.
class Missions : public Store {
 protected:
  Missions() {
    for (const auto& [stage, rank] : {std::pair(1, 1), {2, 1}, {1, 2}}) {
      auto row = MakeRow<t_stage_data>();
      row->chapter_id = 3;
      row->stage_id = stage;
      row->rank_id = rank;
      own::m_stage[3].push_back(row);
    }
  }

  static void SetTime(const std::string& time) { AppTime::SetupCurrentTime(TimeTool::DateTimeStringToLong(time)); }
  // The key is chapter, stage and rank, so "3-1-2" is stage 3-1 of rank 2. The log goes straight
  // into the dictionary, so the rebuild has to follow for whatever is derived from the logs.
  static void Win(const std::string& key, int stars = 1) {
    auto log = MakeRow<t_account_stage_log>();
    log->win_times = 1;
    log->stage_star = stars;
    own::m_dict_account_stage_logs[key] = log;
    RebuildAccountStageLogs();
  }
  // The current size serves as the next key, which stays unique as long as no hero is taken out.
  static void AddHeroes(int count, int rank, int star) {
    while (count-- > 0) {
      auto hero = MakeRow<t_account_warehouse_char>();
      hero->rank = rank;
      hero->star = star;
      own::m_warehouse_chars[std::to_string(m_warehouse_chars.size())] = hero;
    }
  }
};

// ---- Achievements

TEST_F(Missions, ShowWaitingRewardsAndTheNextGoalOfAGroup) {
  // Group 5 is measured by the team level. Two of the rewards belong to its first step and one to
  // its second; steps 3 and 4 have none.
  const auto table = [] {
    BuildAchievementData(Rows<t_achievement_list>({{5, 1, 10}, {5, 2, 20}, {5, 3, 30}, {5, 4, 40}, {8, 1, 1}}),
                         Rows<t_achievement_rewards>({{"a", 5, 1, 10}, {"b", 5, 2, 20}, {"c", 5, 1, 10}}));
  };
  const auto shown = [] {
    std::string orders;
    for (const auto& step : GetAchievementData(5)) {
      if (step->m_show_flag) orders += std::to_string(step->achieve_order);
    }
    return orders;
  };
  const auto records = Rows<t_achievement_records>({{"me", 5, 1, 10}, {"me", 77, 1, 1}});
  // Records mark rows of the table, so those that come before it have nothing to mark. At the
  // starting level no step is reached, and just the first one shows as the next goal.
  BuildAccountAchievementRecords(records);  // before the table: forgotten
  table();
  RefreshAccountAchievementStatus();
  EXPECT_EQ(shown(), "1");
  EXPECT_EQ(CollectAchievementRewards_UnReceived(), 0);

  // Level 25 reaches the goals 10 and 20. Step 1 is already taken and hides, step 2 shows with its
  // reward waiting, step 3 shows as the next goal and step 4 stays hidden. The record of group 77
  // matches no row and does no harm.
  m_account_level->team_level = 25;
  BuildAccountAchievementRecords(records);
  RefreshAccountAchievementStatus();
  EXPECT_EQ(shown(), "23");
  EXPECT_EQ(CollectAchievementRewards_UnReceived(), 1);

  EXPECT_EQ(GetAchievementRewardsData(5, 1, 10, 0).size(), 2u);
  EXPECT_EQ(GetAchievementData(5, 2, 20, 0), GetAchievementData(5)[1]);
  // Building the table again makes fresh rows, so the taken marks are gone until the records are
  // applied once more.
  table();
  EXPECT_FALSE(GetAchievementData(5)[0]->m_already_got_rewards);
}

TEST_F(Missions, CountWhatTheServerCounts) {
  BuildAchievementValueType(Rows<t_achievement_value_type>({{12, "wins"}, {13, "draws"}}));
  BuildAccountAchievementValues(Rows<t_account_warehouse_achievement>({{"me", 12, 5}}));
  AddAccountAchievementValue(12, 2);
  // Setting changes a value that exists and does not create one. Type 13 has none yet and still
  // reads 0; after the add has created it, the same call gives 9.
  SetAccountAchievementValue(13, 9);
  EXPECT_EQ(GetAccountAchievementValue("wins"), 7);
  EXPECT_EQ(GetAccountAchievementValue("draws"), 0);
  AddAccountAchievementValue(13, 1);
  SetAccountAchievementValue(13, 9);
  EXPECT_EQ(GetAccountAchievementValue("draws"), 9);
  EXPECT_EQ(GetAccountAchievementValue("losses"), 0);
}

TEST_F(Missions, KnowWhenAnAchievementIsReached) {
  Win("3-1-2", 2);
  Win("3-2-3");
  AddHeroes(2, 4, 5);
  AddHeroes(3, 1, 5);
  own::m_my_friends = Rows<t_account_friends_info>({{"a"}, {"b"}});
  own::m_warehouse_equips_armor["1"] = MakeRow<t_account_warehouse_equip>();
  m_warehouse_equips_armor.at("1")->star = 3;
  AddAccountAchievementValue(44, 6);

  // The table is rebuilt with this one step, so no flag is left over from an earlier case and the
  // answer comes from the account alone. The text is the current value, with "reached" added once
  // the condition flag is set.
  const auto progress = [](const t_achievement_list& step, int sub_type = 0) {
    BuildAchievementData(Rows<t_achievement_list>({step}), {});
    RefreshAccountAchievementStatus_ByGroup(step.achieve_group, sub_type);
    const auto row = GetAchievementData(step.achieve_group)[0];
    return std::to_string(row->m_current_achieve_value) + (row->m_condition_flag ? " reached" : "");
  };
  // Group 8 counts heroes: 2 and 3 make 5 of the 6 wanted, and the one added later completes them.
  // Group 10 counts heroes of the rank given as its order, here 4, so it goes from 2 to 3. Group 9
  // counts friends and falls from 2 to 1, which takes the goal away again.
  const struct {
    t_achievement_list step;  // group, order, condition, value
    std::string before, after;
  } cases[] = {
      {{1, 3, 2, 1}, "1 reached", "1 reached"},  // stage 3-1 of rank 2
      {{3, 3, 1, 1}, "0", "0"},
      {{2, 3, 2}, "1 reached", "1 reached"},  // the last stage of rank 2 is another one
      {{2, 3, 3}, "1 reached", "1 reached"},  // rank 3 has no stages of its own
      {{4, 3, 1}, "0", "1 reached"},
      {{2, 99, 1}, "0", "0"},  // no such chapter
      {{5, 0, 2}, "1", "1"},
      {{6, 0, 0}, "0", "0"},
      {{8, 0, 6}, "5", "6 reached"},
      {{9, 0, 2}, "2 reached", "1"},
      {{10, 4, 3}, "2", "3 reached"},
      {{11, 0, 5}, "5", "5 reached"},
      {{44, 0, 7}, "6", "7 reached"},
      {{13}, "0", "1 reached"},
  };
  for (const auto& [step, before, after] : cases) EXPECT_EQ(progress(step), before) << step.achieve_group;
  // Group 16 needs the kind of item as sub type. The armor has three stars, which meets a
  // condition of 3 and also one of 2, while no weapon is owned.
  EXPECT_EQ(progress({16, 0, 3}, ITEM_TYPE::ARMOR), "1 reached");
  EXPECT_EQ(progress({16, 0, 2}, ITEM_TYPE::ARMOR), "1 reached") << "it was fed from one star to three";
  EXPECT_EQ(progress({16, 0, 3}, ITEM_TYPE::WEAPON), "0");
  EXPECT_EQ(progress({16, 0, 3}), "0 reached");

  Win("3-2-1", 3);
  AddHeroes(1, 4, 5);
  own::m_my_friends = Rows<t_account_friends_info>({{"a"}});
  AddAccountAchievementValue(44, 1);
  for (const auto& [step, before, after] : cases) EXPECT_EQ(progress(step), after) << step.achieve_group;
}

TEST_F(Missions, TakeBackFriendsThatLeft) {
  BuildAchievementData(Rows<t_achievement_list>({{9, 1, 1}}), {});
  // The table is not rebuilt between the two rounds, so the refresh itself has to withdraw the
  // flag: one reward waits with one friend, none without.
  for (const auto& friends : {Rows<t_account_friends_info>({{"a"}}), Rows<t_account_friends_info>({})}) {
    own::m_my_friends = friends;
    RefreshAccountAchievementStatus_ByGroup(9, 0);
    EXPECT_EQ(CollectAchievementRewards_UnReceived(), static_cast<int>(friends.size()));
  }
}

// ---- Newbie missions

class NewbieMissions : public Missions {
 protected:
  NewbieMissions() {
    Begin("2016-03-01 10:00:00");
    SetTime("2016-03-01 10:00:00");
    // Only package 7 gets contents here; missions that name package 8 are left without rewards.
    own::m_package_reward_dict[7] = Rows<t_package_reward_data>({{}});
    // The second number is the mission type. Types 12 and 2 also name the achievement value they
    // are measured by, 50 and 51, while type 1 looks at won stages instead.
    BuildNewbieMissionGroupDef(Rows<t_newbie_mission_group_def>({{1, 1}, {2, 12, "", "", 50}, {3, 2, "", "", 51}}));
  }
  static void Begin(const std::string& time) {
    own::m_account_info = MakeRow<t_account_info>();
    m_account_info->newbie_mission_start_time = time;
  }
  // Day, group, order, condition, package, text, type.
  static void Build(std::vector<t_newbie_mission_list> missions) { BuildNewbieMissionData(Rows(std::move(missions))); }
};

// The count starts at 0 and grows at each 05:00, whatever the hour of the start. Starting at 03:00
// still belongs to the day before, so two hours later it is 1; starting at 10:00 lasts until the
// next morning. A start at exactly 05:00 belongs to the new day, and an unreadable one counts as
// 0.
TEST_F(NewbieMissions, CountDaysFromFiveInTheMorning) {
  const struct {
    std::string start, now;
    int day;
  } cases[] = {
      {"2016-03-01 03:00:00", "2016-03-01 04:59:59", 0},  {"2016-03-01 03:00:00", "2016-03-01 05:00:00", 1},
      {"2016-03-01 10:00:00", "2016-03-02 04:59:59", 0},  {"2016-03-01 10:00:00", "2016-03-02 05:00:00", 1},
      {"2016-03-01 05:00:00", "2016-03-31 05:00:00", 30}, {"some day", "2016-03-31 05:00:00", 0},
  };
  for (const auto& [start, now, day] : cases) {
    Begin(start);
    SetTime(now);
    EXPECT_EQ(GetNewbieMissionCurrentDay(), day) << start << " " << now;
  }
  own::m_account_info = nullptr;
  EXPECT_EQ(GetNewbieMissionCurrentDay(), 0);
  EXPECT_FALSE(CheckNewbieMissionTimeLegal());
}

TEST_F(NewbieMissions, AreReachedInTheirOwnWays) {
  // The group stays 1 throughout, so it is the type in the row that picks the rule.
  const auto reached = [](int type, int order, int condition) {
    Build({{1, 1, order, condition, 7, "", type}});
    RefreshAccountNewbieMissionStatus();
    return m_account_newbie_mission_list.front().second->m_condition_flag;
  };
  Win("102-4-1");
  Win("3-1-2");
  // In chapter 102 the condition names the stage, here 4. In chapter 3 it names the rank: the win
  // in 3-1 of rank 2 finishes that rank, while rank 1 would need stage 3-2.
  EXPECT_TRUE(reached(1, 102, 4));
  EXPECT_FALSE(reached(1, 102, 5));
  EXPECT_TRUE(reached(1, 3, 2));
  EXPECT_FALSE(reached(1, 3, 1));
  // For type 12 the value is a place, where lower is better and 0 means none yet, so 1 to 100 pass
  // and 101 fails. Type 2 compares the other way and passes from 100 upwards.
  for (const auto& [place, first_hundred] : {std::pair(0, false), {1, true}, {100, true}, {101, false}}) {
    own::m_account_achievement_values[50] = own::m_account_achievement_values[51] = place;
    EXPECT_EQ(reached(12, 0, 100), first_hundred) << place;
    EXPECT_EQ(reached(2, 0, 100), place >= 100) << place;
  }
  EXPECT_FALSE(reached(3, 0, 100));  // no group names this type
}

TEST_F(NewbieMissions, CountTheRewardsOfTheDaysThatAreOpen) {
  own::m_account_achievement_values[51] = 5;
  // Here the records come before the missions, and the taken reward is still remembered when the
  // missions are built.
  BuildAccountNewbieRewardRecords(Rows<t_account_newbie_mission_records>({{"me", 3, 1, 1}}));
  Build({{1, 3, 1, 1, 7, "", 2},
         {1, 3, 2, 2, 7, "", 2},
         {1, 1, 3, 1, 7, "", 1},
         {1, 3, 2, 2, 8, "", 2},
         {2, 3, 3, 3, 8, "", 2}});
  // A value of 5 reaches orders 1, 2 and 3 of group 3. Order 1 is taken and order 3 belongs to day
  // 2, which leaves order 2. The current day counts from 0 and the table from 1, so day 2 opens
  // when the count becomes 1.
  EXPECT_EQ(GetNewbieMissionRedBallCount(), 1);
  RefreshNewbieMissionState(3, 2, 2);
  EXPECT_EQ(GetNewbieMissionRedBallCount(), 0);
  SetTime("2016-03-02 05:00:00");
  EXPECT_EQ(GetNewbieMissionRedBallCount(), 1);

  // The fourth row repeats the second. The group keeps both, but the account's list holds each
  // mission once, so five rows give four entries. Three of them have rewards, as the mission of
  // day 2 names package 8.
  EXPECT_EQ(GetNewbieMissionDataByGroup(3).size(), 4u);
  EXPECT_FALSE(GetNewbieMissionDataByGroup(4));
  EXPECT_EQ(m_account_newbie_mission_list.size(), 4u);
  EXPECT_EQ(m_dict_newbie_mission_rewards.size(), 3u);
  std::string groups;
  for (const auto& group : GetNewbieMissionGroupByDay(1)) groups += std::to_string(group->group_id);
  // Groups come in the order in which the day first names them, without repeats.
  EXPECT_EQ(groups, "31");
}

TEST_F(NewbieMissions, AreOverOnceTheLastRewardIsTaken) {
  SetTime("2016-03-16 09:59:59");
  EXPECT_FALSE(CheckNewbieMissionOver());
  // Exactly 15 days after the start the time is up, to the second and not at five in the morning.
  // This answer is not remembered while there are no missions, as the next check gets a different
  // one.
  SetTime("2016-03-16 10:00:00");
  EXPECT_TRUE(CheckNewbieMissionOver());  // but the missions have not come yet

  own::m_account_achievement_values[51] = 5;
  Build({{1, 3, 1, 1, 7, "", 2}});
  RefreshAccountNewbieMissionStatus();
  // A reward that still waits keeps the missions going, although their time is up.
  EXPECT_FALSE(CheckNewbieMissionOver());
  RefreshNewbieMissionState(3, 1, 1);
  EXPECT_TRUE(CheckNewbieMissionOver());
  // Once they are over with the last reward taken, the answer sticks, even when the clock goes
  // back to the first day.
  SetTime("2016-03-01 10:00:00");
  EXPECT_TRUE(CheckNewbieMissionOver());
  EXPECT_EQ(GetNewbieMissionRedBallCount(), 0);

  ClearAccount();  // the next one has missions of its own
  Begin("2016-03-01 10:00:00");
  EXPECT_FALSE(CheckNewbieMissionOver());
}

// ---- Daily missions

class DailyMissions : public Missions {
 protected:
  DailyMissions() { SetTime("2016-03-02 13:00:00"); }  // a Wednesday

  // One that is open all day and gives something.
  static t_daily_mission_data Mission(int type, int order) {
    t_daily_mission_data mission{};
    mission.mission_type = type;
    mission.order = order;
    mission.open_day = "0123456";
    mission.start_time = "00:00:00";
    mission.end_time = "23:59:59";
    mission.condition = 2;
    mission.reward_amount_2 = 1;
    return mission;
  }
  static void Build(std::vector<t_daily_mission_data> missions) { BuildDailyMissionData(Rows(std::move(missions))); }
};

TEST_F(DailyMissions, CountWhatIsOpenAndToBeDone) {
  // The value 2 meets the condition set in Mission, so the mission is done and its reward waits.
  // Whether it counts then depends on the one change a case makes, and both functions have to
  // agree on that.
  const auto count = [](auto change) {
    auto mission = Mission(5, 1);
    change(mission);
    Build({mission});
    m_daily_mission_record_list[0]->cur_value = 2;
    EXPECT_EQ(DailyMissionRewardChecker(), GetDailyMissionCount() == 1);
    return GetDailyMissionCount();
  };
  // Wednesday is 3 in the list of days. At 13:00:00 a start one second later is too early, and an
  // end at this very second is already over. Empty times mean no limit, so there is no next moment
  // to wait for either.
  EXPECT_EQ(count([](auto& mission) { mission.open_day = "135"; }), 1);
  EXPECT_EQ(count([](auto& mission) { mission.open_day = "024"; }), 0);
  EXPECT_EQ(count([](auto& mission) { mission.reward_amount_2 = 0; }), 0);
  EXPECT_EQ(count([](auto& mission) { mission.team_lv_limit = 2; }), 0);
  EXPECT_EQ(count([](auto& mission) { mission.start_time = "13:00:01"; }), 0);
  EXPECT_EQ(count([](auto& mission) { mission.end_time = "13:00:00"; }), 0);
  EXPECT_EQ(count([](auto& mission) { mission.start_time = mission.end_time = ""; }), 1);
  EXPECT_EQ(GetNextDailyMissionTime(), -1);

  // The record in the list starts without progress, so the mission counts as open but has no
  // reward to hand out.
  Build({Mission(5, 1), Mission(5, 1)});  // the first one counts
  EXPECT_EQ(GetDailyMissionCount(), 1);
  EXPECT_FALSE(DailyMissionRewardChecker());
  BuildDailyMissionRecord(Rows<t_daily_mission_record>({{5, 1, 2, 2, 1}, {6, 1, 2, 2}}));  // taken; one without mission
  EXPECT_FALSE(DailyMissionRewardChecker());
  EXPECT_EQ(GetDailyMissionCount(), 0);
}

TEST_F(DailyMissions, WaitForTheOneBefore) {
  // Missions of type 5 follow one another, while those of type 2 stand side by side: 5-1, 2-1 and
  // 2-2 make 3. Taking 5-1 brings up 5-2 and the count stays; taking 2-1 brings up nothing, which
  // leaves 2.
  Build({Mission(5, 1), Mission(5, 2), Mission(5, 3), Mission(2, 1), Mission(2, 2)});
  EXPECT_EQ(GetDailyMissionCount(), 3);
  m_daily_mission_record_dict.at("5-1")->flag = 1;
  EXPECT_EQ(GetDailyMissionCount(), 3);
  m_daily_mission_record_dict.at("2-1")->flag = 1;
  EXPECT_EQ(GetDailyMissionCount(), 2);

  // A mission that leads to a screen counts once that screen is in the table of screens.
  auto elsewhere = Mission(5, 1);
  elsewhere.goto_ui = UI_DEF::CHAR_LIST;
  Build({elsewhere});
  EXPECT_EQ(GetDailyMissionCount(), 0);
  GameUISystem::BuildUIDefData(Rows<t_ui_def>({{UI_DEF::CHAR_LIST}}));
  EXPECT_EQ(GetDailyMissionCount(), 1);
}

TEST_F(DailyMissions, KnowWhenTheyOpenAndClose) {
  auto mission = Mission(5, 1);
  mission.start_time = "12:00:00";
  mission.end_time = "14:00:00";
  // Both missions share their hours, so a single rotation has to get past two equal closing times.
  // The moments lie one second after the edges, when the change has surely happened.
  Build({mission, mission});
  const auto next = [] { return TimeTool::LongTimeToDateTimeString(GetNextDailyMissionTime()); };
  EXPECT_EQ(next(), "2016-3-2 14:0:1");
  SetTime("2016-03-02 14:00:02");
  RotateToNextDailyMissionTime();
  EXPECT_EQ(next(), "2016-3-3 12:0:1");
  // Rotating again before the next moment has come must not skip it.
  RotateToNextDailyMissionTime();
  EXPECT_EQ(next(), "2016-3-3 12:0:1");
}

TEST_F(DailyMissions, HandOutWhatTheVipLevelGrants) {
  // The first grant of a privilege finds an empty slot and has to create the set.
  const auto grant = [](int privilege, int level, int count) {
    auto& steps = own::m_vip_unlock_set_dict[privilege];
    if (!steps) steps = MakeRow<t_vip_unlock_set>();
    steps->AddData(MakeRow(t_vip_unlock_data{privilege, level, 0, count}));
  };
  grant(VIP_TYPE::PLAY_STAGE_TICKET, 3, 10);
  grant(VIP_TYPE::PLAY_STAGE_TICKET, 4, 20);
  grant(VIP_TYPE::FREE_QUICKLY_PLAY, 6, 1);
  auto tickets = Mission(MISSION_TYPE::VIP_DAILY_REWARD, VIP_TYPE::PLAY_STAGE_TICKET);
  // The table itself gives nothing, so the mission counts only through what the VIP level grants.
  tickets.reward_amount_2 = 0;
  Build({tickets});
  // The condition is the player's level, but at least the first one that grants tickets: level 2
  // shows 3 with nothing to get. Level 5 has no row and uses the 20 of level 4. At level 6, where
  // the free quick play sets in, the tickets drop to 0.
  for (const auto& [level, condition, amount] : {std::tuple(2, 3, 0), {3, 3, 10}, {5, 5, 20}, {6, 6, 0}}) {
    UpdateVipLevel(level);
    const auto mission = m_vip_daily_mission_data[0];
    EXPECT_EQ(mission->condition, condition) << level;
    EXPECT_EQ(mission->reward_amount_1, amount) << level;
    EXPECT_EQ(GetDailyMissionCount(), amount > 0) << level;
    EXPECT_EQ(DailyMissionRewardChecker(), amount > 0) << level;
  }
  FixedVipDailyMissionData(MakeRow(Mission(MISSION_TYPE::VIP_DAILY_REWARD, 0)));
  EXPECT_EQ(m_daily_mission_record_list.size(), 2u);
  EXPECT_EQ(m_daily_mission_record_list[1]->cur_value, -1);  // of the monthly card

  Build({Mission(MISSION_TYPE::VIP_DAILY_REWARD, 0)});
  CheckVipDailyMission();
  EXPECT_FALSE(DailyMissionRewardChecker());
  // The monthly card arrives as a log line, and the reward has to be ready without another call to
  // CheckVipDailyMission.
  DbLogProcess(std::vector<std::string>{"+add_in_monthly,1,2024-1-1 0:0:0,2099-1-31 0:0:0,"});
  EXPECT_TRUE(DailyMissionRewardChecker());
}

}  // namespace
