/*
 * Tries out when activities are open, when their red dot lights and what the tables for lotteries,
 * the treasure bowl, online time and team levels answer. Each test fills tables through Build, Add
 * or Set calls and then asks the functions that read them. An activity is put together from a
 * type, found by the schedule's type_id, and from conditions, rewards and the player's records,
 * found by the schedule's sn. The clock, team level and gold come from the Activities fixture,
 * while the tests on Store do without them.
 */
#include <functional>

#include "game/app/GameGlobalVariables.h"
#include "game/data/GameDataSystem_activities.h"
#include "game/data/GameDataSystem_missions.h"
#include "game/data/SpecialActiveityChatchSystem.h"
#include "tests/data/Store.h"

using namespace GameDataSystem;

namespace {

using Schedule = t_activity_schedule;
using Record = t_account_activity_records;
using Condition = t_activity_condition;

// It is May 10; the player registered in March, has team level 20 and got 100 gold.
class Activities : public Store {
 protected:
  Activities() {
    AppTime::SetupCurrentTime(TimeTool::DateTimeStringToLong("2017-05-10 12:00:00"));
    own::m_account_info = MakeRow(t_account_info{.register_time = "2017-03-01 08:00:00"});
    m_account_level->team_level = 20;
    own::m_account_achievement_values[23] = 100;
  }
  // The bounds are wide enough for team level 20 and 100 gold, and there are no dates, so a case
  // can narrow one bound at a time.
  static Schedule Open(const std::string& sn, int type) {
    return {.sn = sn, .type_id = type, .end_gold = 1000, .end_team_level = 99, .state = 1};
  }
  // WriteSNs gets the whole list, so what was seen before is read first and written again.
  static void See(const std::string& sn) {
    auto seen = SpecialActiveityChatchSystem::GetSNs();
    seen.push_back(sn);
    SpecialActiveityChatchSystem::WriteSNs(seen);
  }
};

TEST_F(Activities, AreOpenInTheirTimeForTheirPlayers) {
  // The type field decides which rules hold: 5 asks for records and disregards the level, and 6 is
  // never open. The login, id 3, also needs conditions, and none are built here.
  BuildActivityType(
      Rows<t_activity_type>({{.id = 0}, {.id = 3, .type = 1}, {.id = 11, .type = 5}, {.id = 12, .type = 6}}));
  AddAccountActivityRecords(Rows<Record>({{.schedule_sn = "known", .c_order = 1}}));
  // An end date still belongs to its time: 12:00:00 is open at 12:00:00, 11:59:59 is not. A date
  // that can't be read, be it 0000-00-00 or February 30, sets no limit instead of closing the
  // activity.
  const struct {
    const char* what;
    bool open;
    std::function<void(Schedule&)> change;
  } cases[] = {
      {"always", true, [](Schedule&) {}},
      {"switched off", false, [](Schedule& s) { s.state = 0; }},
      {"to the last second", true, [](Schedule& s) { s.end_date = "2017-05-10 12:00:00"; }},
      {"a second ago", false, [](Schedule& s) { s.end_date = "2017-05-10 11:59:59"; }},
      {"tomorrow", false, [](Schedule& s) { s.start_date = "2017-05-11 00:00:00"; }},
      {"without end", true, [](Schedule& s) { s.end_date = "0000-00-00 00:00:00"; }},
      {"no date at all", true, [](Schedule& s) { s.end_date = "2017-02-30 25:00:00"; }},
      {"for new players", false, [](Schedule& s) { s.start_register_time = "2017-05-01 00:00:00"; }},
      {"for old players", true, [](Schedule& s) { s.end_register_time = "2017-05-01 00:00:00"; }},
      {"for rich players", false, [](Schedule& s) { s.start_gold = 101; }},
      {"for poor players", false, [](Schedule& s) { s.end_gold = 99; }},
      {"for high levels", false, [](Schedule& s) { s.start_team_level = 21; }},
      {"for low levels", false, [](Schedule& s) { s.end_team_level = 19; }},
      {"unknown kind", false, [](Schedule& s) { s.type_id = 77; }},
      {"kind that is never open", false, [](Schedule& s) { s.type_id = 12, s.sn = "known"; }},
      {"without records", false, [](Schedule& s) { s.type_id = 11; }},
      {"with records, beyond the level", true,
       [](Schedule& s) { s.type_id = 11, s.sn = "known", s.end_team_level = 1; }},
      {"a login without conditions", false, [](Schedule& s) { s.type_id = 3, s.sn = "known"; }},
  };
  for (const auto& [what, open, change] : cases) {
    auto schedule = Open("a", 0);
    change(schedule);
    EXPECT_EQ(CheckActivityValid(MakeRow(schedule), AppTime::CurrentDateTime(), 20, 100,
                                 TimeTool::DateTimeStringToDateTime(m_account_info->register_time)),
              open)
        << what;
  }
}

TEST_F(Activities, TellWhatCanBeClaimed) {
  // Type 41 is measured against this value, so a condition of 5000 can be claimed and one of 5001
  // can't.
  own::m_account_achievement_values[47] = 5000;
  m_account_level->vip = 4;
  // Type 42 asks for the team level, 123 for vip, 122 for a purchase and 11 for the record's
  // c_value. The flag marks a claim, and with sub_type 1 it counts them, so 2 still leaves one and
  // 3 leaves none. In the last case the record is for order 2 and the condition isn't, so reaching
  // the 3 doesn't help.
  const struct {
    int type, sub_type;
    Record record;
    Condition condition;
    bool claimable;
  } cases[] = {
      {41, 0, {}, {.condition = 5000}, true},
      {41, 0, {}, {.condition = 5001}, false},
      {42, 0, {}, {.condition = 20}, true},
      {42, 0, {.flag = 1}, {.condition = 20}, false},
      {42, 0, {}, {.condition = 21}, false},
      {122, 0, {.buy = 1}, {.condition = 900, .team_level = 20}, true},
      {122, 0, {}, {.condition = 900, .team_level = 20}, false},  // pays only who has paid in
      {125, 0, {}, {.team_level = 21}, false},
      {123, 0, {}, {.vip = 4}, true},
      {123, 0, {}, {.vip = 5}, false},
      {11, 0, {.c_value = 3}, {.condition = 3}, true},
      {11, 0, {.c_value = 3, .flag = 1}, {.condition = 3}, false},
      {11, 1, {.c_value = 3, .flag = 2}, {.condition = 3}, true},  // can be claimed three times
      {11, 1, {.c_value = 3, .flag = 3}, {.condition = 3}, false},
      {11, 1, {.c_value = 3}, {.condition = 4}, false},
      {111, 0, {.c_value = 1}, {.condition = 5000}, true},  // once is enough
      {11, 0, {.c_order = 2, .c_value = 3}, {.condition = 3}, false},
  };
  for (auto [type, sub_type, record, condition, claimable] : cases) {
    // New records join those already there, so the ones of the case before have to go first.
    own::m_account_activity_records_dict.clear();
    BuildActivityType(Rows<t_activity_type>({{.id = type, .type = 1, .sub_type = sub_type}}));
    BuildActivitySchedule(Rows<Schedule>({Open("a", type)}));
    condition.schedule_sn = record.schedule_sn = "a";
    BuildActivityCondition(Rows<Condition>({condition}));
    // All is in place but the record, and without it even the cases that end as claimable are not.
    EXPECT_FALSE(CheckActivityRedBall("a"));
    AddAccountActivityRecords(Rows<Record>({record}));
    EXPECT_EQ(CheckActivityRedBall("a"), claimable) << type << " " << condition.condition << " " << record.flag;
  }
}

TEST_F(Activities, LightTheDotWhenUnseenOrClaimable) {
  // Boss asks for 5 and will have 0. Parcel asks for no vip level, so taken alone it can be
  // claimed as soon as it has a record.
  BuildActivityType(Rows<t_activity_type>({{.id = 3, .type = 1}, {.id = 11, .type = 1}, {.id = 123, .type = 1}}));
  BuildActivitySchedule(Rows<Schedule>({Open("login", 3), Open("boss", 11), Open("parcel", 123)}));
  BuildActivityCondition(Rows<Condition>(
      {{.schedule_sn = "login", .order = 1}, {.schedule_sn = "boss", .condition = 5}, {.schedule_sn = "parcel"}}));
  EXPECT_FALSE(CheckActivityRedBall()) << "none is open";
  AddAccountActivityRecords(
      Rows<Record>({{.schedule_sn = "login", .c_order = 1}, {.schedule_sn = "boss"}, {.schedule_sn = "parcel"}}));
  EXPECT_TRUE(CheckActivityRedBall());
  See("boss");
  See("parcel");
  EXPECT_TRUE(CheckActivityRedBall()) << "the login has not been seen";
  See("login");
  EXPECT_TRUE(CheckActivityRedBall("login"));
  EXPECT_TRUE(CheckActivityRedBall("parcel"));
  EXPECT_FALSE(CheckActivityRedBall()) << "the login has a display of its own, and a parcel has to be bought";
  // All three have been seen, so the dot now comes from boss reaching its 5. The row is changed in
  // the table itself, and nothing has to be built again.
  m_account_activity_records_dict.at("boss").at(0)->c_value = 5;
  EXPECT_TRUE(CheckActivityRedBall());
  // A registration time that can't be read shuts nobody out.
  m_account_info->register_time = "some day";
  EXPECT_TRUE(CheckActivityRedBall());
}

TEST_F(Activities, ShowTheHeroOfTheNextLogin) {
  AddCurrency(90, "none", 0);
  // The hero is named by the string_tag of his piece: H1 comes back as char_cid below.
  own::m_item_data[500] = MakeRow(t_item_data{.guid = 500, .sub_type = ITEM_TYPE::CHAR_PIECE, .string_tag = "H1"});
  BuildActivityType(Rows<t_activity_type>({{.id = 3, .type = 1}}));
  // The first schedule has neither conditions nor records and is passed over, which makes a the
  // one that decides. Its step 2 has no reward, and its step 3 brings the hero.
  BuildActivitySchedule(Rows<Schedule>({Open("closed", 3), Open("a", 3), Open("b", 3)}));
  BuildActivityCondition(Rows<Condition>({{.schedule_sn = "a", .order = 1},
                                          {.schedule_sn = "a", .order = 2, .tag = 1},
                                          {.schedule_sn = "a", .order = 3, .tag = 1},
                                          {.schedule_sn = "b", .order = 3, .tag = 1}}));
  BuildActivityRewardData(
      Rows<t_activity_reward_data>({{.schedule_sn = "a", .c_order = 3, ._type = 1, ._item_id = 500},
                                    {.schedule_sn = "a", .c_order = 3, ._type = 90, ._item_id = 500},
                                    {.schedule_sn = "b", .c_order = 3, ._type = 90, ._item_id = 500}}));
  EXPECT_FALSE(TryGetActivityLoginDisplayInLobby());
  AddAccountActivityRecords(Rows<Record>({{.schedule_sn = "a", .c_order = 2}, {.schedule_sn = "b", .c_order = 1}}));
  EXPECT_FALSE(TryGetActivityLoginDisplayInLobby()) << "the next step brings no hero, and the first schedule decides";
  // With step 2 claimed, step 3 is next. It has no record yet, hence the 0 for can_receive; the
  // record added further down turns that to true.
  m_account_activity_records_dict.at("a").at(2)->flag = 1;
  const auto shown = TryGetActivityLoginDisplayInLobby();
  ASSERT_TRUE(shown);
  EXPECT_EQ(Join(" ", shown->schedule_sn, shown->c_order, shown->can_receive, shown->char_cid), "a 3 0 H1");
  AddAccountActivityRecords(Rows<Record>({{.schedule_sn = "a", .c_order = 3}}));
  EXPECT_TRUE(TryGetActivityLoginDisplayInLobby()->can_receive);
  EXPECT_EQ(GetActivityReward(3).size(), 3u);
  EXPECT_TRUE(GetActivityReward(11).empty());
}

TEST_F(Activities, ReadInThePlayersLanguage) {
  // Texts are filled in while the schedules are built, so the descriptions have to come first. The
  // tw row has the same key and must not win. The title of b has no entry and stays as it is.
  BuildActivityDescription("uk", Rows<t_activity_description>({{"t", "tw", "標題", ""}, {"t", "uk", "Title", "Text"}}));
  BuildActivitySchedule(Rows<Schedule>({{.sn = "a", .title = "t", .description = "t"}, {.sn = "b", .title = "other"}}));
  EXPECT_EQ(m_activity_schedule_dict.at("a")->title, "Title");
  EXPECT_EQ(m_activity_schedule_dict.at("a")->description, "Text");
  EXPECT_EQ(m_activity_schedule_dict.at("b")->title, "other");
  // Building from nothing empties the dictionary but leaves the two schedules in
  // m_activity_schedule_data.
  BuildActivitySchedule({});
  EXPECT_TRUE(m_activity_schedule_dict.empty());
  EXPECT_EQ(m_activity_schedule_data.size(), 2u);
}

TEST_F(Activities, TellOfTheNewbieMissionsOfOpenDays) {
  // Begun on May 9, the missions are in their second day on May 10. Days 1 and 2 are open, and a
  // finished mission of day 3 must not light the dot yet.
  m_account_info->newbie_mission_start_time = "2017-05-09 12:00:00";
  for (int day = 1; day <= 4; ++day) {
    own::m_account_newbie_mission_list[std::to_string(day)] = MakeRow(t_newbie_mission_list{.day_id = day});
  }
  EXPECT_EQ(GetAllNewbieMissionListByDay().size(), 2u);
  m_account_newbie_mission_list.at("3")->m_condition_flag = true;
  EXPECT_FALSE(CheckNewbieMissionRedBall());
  m_account_newbie_mission_list.at("2")->m_condition_flag = true;
  EXPECT_TRUE(CheckNewbieMissionRedBall());
}

TEST_F(Store, KeepsTheDrawsOfTheTreasureBowl) {
  // The sn is that of the first row, but the most draws are taken over all rows, so the 4 comes
  // from b. The second call brings nothing and must not clear what the first one built.
  BuildTreasureBowlData(Rows<t_treasure_bowl_data>({{"a", 1, 10}, {"a", 1, 20}, {"b", 4}, {"a", 2}}));
  BuildTreasureBowlData({});
  EXPECT_EQ(m_treasure_bowl_sn, "a");
  EXPECT_EQ(m_treasure_bowl_max_draw_times, 4);
  EXPECT_EQ(m_treasure_bowl_data.at("a").at(1).size(), 2u);
}

TEST_F(Store, ShowsTheCurrentLottery) {
  // Only the heroes of event 7 will be kept, sorted by their order, so the last row comes out
  // first.
  const auto heroes = Rows<t_event_lottery_show_characters>({{7, 2, "second"}, {8, 1, "other"}, {7, 1, "first", "t"}});
  SetEventLotteryShowCharacters(heroes);
  EXPECT_FALSE(m_event_lottery_show_characters) << "there is no event yet";
  // The descriptions have to be there before the event and its heroes, which get their text as
  // they are set.
  BuildEventLotteryDescription("uk", Rows<t_event_lottery_description>({{"t", "uk", "", "Text"}}));
  SetupEventLotteryData(MakeRow(t_event_lottery_data{.event_sn = 7, .description = "t"}));
  // An answer without an event keeps the one there is.
  SetupEventLotteryData({});
  SetEventLotteryShowCharacters(heroes);
  EXPECT_EQ(m_event_lottery_data->description, "Text");
  ASSERT_EQ(m_event_lottery_show_characters.size(), 2u);
  EXPECT_EQ(m_event_lottery_show_characters[0]->char_cid, "first");
  EXPECT_EQ(m_event_lottery_show_characters[0]->description, "Text");

  // The ranks come from reward_type 1 alone, one bound for each row even if it is 10 twice; the 90
  // of type 2 stays out. Of the two gaps for bound 10, 300 is kept.
  BuildEventLotteryRewardData(Rows<t_event_lottery_reward>(
      {{.reward_id = 7, .reward_sn = 1, .reward_type = 1, .up_bound = 10, .score_gap = 500},
       {.reward_id = 7, .reward_sn = 2, .reward_type = 1, .up_bound = 10, .score_gap = 300},
       {.reward_id = 7, .reward_sn = 3, .reward_type = 2, .up_bound = 90}}));
  EXPECT_EQ(*m_event_lottery_rank_range, (std::vector{10, 10}));
  EXPECT_EQ(m_event_lottery_require.at(10), 300);
  // Rewards for 8 don't belong to the current event 7, so there are no ranks left. The dictionary,
  // keyed by reward_id and reward_sn as in 7-3, keeps what came before.
  BuildEventLotteryRewardData(Rows<t_event_lottery_reward>({{.reward_id = 8, .reward_sn = 1}}));
  EXPECT_TRUE(m_event_lottery_rank_range.empty());
  EXPECT_TRUE(m_event_lottery_reward_dict.contains("7-3"));

  // The player's own record and the list are set independently: a call without one of them leaves
  // that one as it was.
  BuildEventLotteryRankRecords(MakeRow(t_account_event_lottery_record{.rank = 3}), {});
  BuildEventLotteryRankRecords({}, Rows<t_account_event_lottery_record>({{}}));
  EXPECT_EQ(m_my_event_lottery_rank_record->rank, 3);
  EXPECT_EQ(m_event_lottery_rank_records.size(), 1u);
}

TEST_F(Store, RemembersRewardsForStayingOnline) {
  // The highest order counts, not the last to come in: 3 is followed by 1 and stays the maximum.
  AddAccountOnlineRewardRecords(Rows<t_account_online_reward_records>(
      {{.type = 2, .order = 3}, {.type = 2, .order = 1}, {.type = 5, .order = 9}}));
  EXPECT_EQ(GetAccountOnlineRewardData(2)->maxOrder, 3);
  EXPECT_TRUE(GetAccountOnlineRewardData(2)->GetData(1));
  EXPECT_FALSE(GetAccountOnlineRewardData(3));
}

TEST_F(Store, KnowsTheRewardsOfTeamLevels) {
  BuildTeamLvRewardData(Rows<t_team_level_reward_data>({{5}, {10}, {15}}));
  // The reward is the first at or above the level: 10 gives 10, 11 gives 15, and beyond the last
  // there is none.
  const std::pair<int, int> next[] = {{3, 5}, {10, 10}, {11, 15}};
  for (const auto& [level, reward] : next) EXPECT_EQ(GetTeamLvRewardData(level)->team_level, reward);
  EXPECT_FALSE(GetTeamLvRewardData(16));
  // For the same level and package the first record wins, so "second" is dropped and two remain.
  AddTeamLvPackageRecords(
      Rows<t_account_team_lv_package_records>({{"first", 5, 1}, {"second", 5, 1}, {"other", 5, 2}}));
  EXPECT_EQ(m_team_lv_package_records_dict.at(5).at(1)->guid, "first");
  EXPECT_EQ(m_team_lv_package_records_dict.at(5).size(), 2u);
}

}  // namespace
