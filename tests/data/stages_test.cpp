/*
 * Tests the stage side of the store in two ways. The Campaign tests load an account over the
 * network layer, make requests, call Finish() and then look at what the answers left in the store.
 * The Store tests hand small rows straight to the builders and ask the getters about them. Keys of
 * the form chapter-stage-rank, such as "1-6-1", tie stages, logs, drops and unlocks together, and
 * several tests pin down which row wins when one key comes twice.
 */
#include "game/battle/stage/AppNetworkSystem_fights.h"
#include "game/data/GameDataSystem_stages.h"
#include "game/data/GameDataSystem_tables.h"
#include "game/net/AppNetworkSystem_campaign.h"
#include "game/net/AppNetworkSystem_login.h"
#include "game/net/AppNetworkSystem_modes.h"
#include "game/net/operations/fights.h"
#include "tests/data/Store.h"
#include "tests/net/Network.h"

using namespace GameDataSystem;

namespace {

// A stage at rank 1 unless told otherwise.
t_stage_data Stage(int chapter, int stage, int rank = 1, const std::string& unlocks = "") {
  t_stage_data row;
  row.chapter_id = chapter, row.stage_id = stage, row.rank_id = rank, row.unlock_stages = unlocks;
  return row;
}

// Members not named here, such as play_times_per_day and reset_counter, keep their defaults; a
// test that needs them sets them on the result.
t_account_stage_log Log(int chapter, int stage, int wins, int stars = 0) {
  return {.chapter_id = chapter, .stage_id = stage, .rank_id = 1, .win_times = wins, .stage_star = stars};
}

// Replaces the logs instead of adding to them. The lookups by key go through a dictionary, so it
// has to be rebuilt after the list changes, or they would still answer from the former logs.
void SetLogs(std::vector<t_account_stage_log> logs) {
  own::m_account_stage_logs = Rows(std::move(logs));
  Rebuild_Account_Stage_Logs_Dict();
}

// A null stage gives "", so a test can compare "no stage" like any other result without
// dereferencing null.
std::string Key(const Row<t_stage_data>& stage) { return stage ? stage->ToString() : ""; }

// An account in the middle of the campaign, as the login loads it.
class Campaign : public Network {
 protected:
  Campaign() : Network("middle") {}
  void SetUp() override {
    Network::SetUp();
    GameDataSystem::Initial();
    OpenSession();
    Load();
  }
  // Runs from SetUp() and again after ClearAll() inside a test. It empties caller.told at the end
  // so that the next run counts its own four answers from zero.
  void Load() {
    AppNetworkSystem::GetStaticData_Basic(caller.Call());
    AppNetworkSystem::GetStaticData_Stage(caller.Call());
    AppNetworkSystem::GetAccountData(caller.Call());
    AppNetworkSystem::GetEventSatgeData(caller.Call());
    Finish();
    // ASSERT_EQ leaves Load() alone, not its caller. A failure during SetUp() makes googletest
    // skip the test body, but one in a later Load() lets the test go on.
    ASSERT_EQ(caller.told.size(), 4u);
    caller.told.clear();
  }
};

TEST_F(Campaign, IsThereAfterEachLogin) {
  // The second round sees what ClearAll() and a fresh Load() leave behind, so a table that is not
  // refilled, or is filled twice over, shows up there.
  for (const int login : {1, 2}) {
    SCOPED_TRACE(login);
    EXPECT_FALSE(m_stage_dict.empty());
    EXPECT_EQ(GetStageData(1, 6, 1)->condition_data.size(), 3u);
    // CheckUnlockStage() searches backwards: it returns the stage that names the given key among
    // its unlock_stages, so here 1-6-1 is what opens 101-1-1.
    EXPECT_EQ(Key(CheckUnlockStage("101-1-1")), "1-6-1");
    EXPECT_EQ(std::pair(GetMaxMainChapter(), GetMaxChallengeChapter()), std::pair(10, 110));
    EXPECT_EQ(*GetUnlockChapter(24), (std::vector{105, 401, 402}));
    EXPECT_EQ(GetGameParameters("pvp_op_param").size(), 4u);
    EXPECT_EQ(GetFightStageAwardOrder(5, 42), 2);
    EXPECT_EQ(m_daily_boss_rewards.at(1).size(), 5u);

    stage_reward_display drops;
    EXPECT_TRUE(TryGetStageRewardDisplayData("1-1-3", drops));
    EXPECT_EQ(drops.item_ids, (std::vector{3301, 3302, 1112, 1122, 1212, 1222, 1312, 1322, 5008}));
    EXPECT_EQ(GetItemSourceStageList(1111)[12], "101-1-1");

    EXPECT_FALSE(m_account_stage_logs.empty());
    EXPECT_TRUE(CheckChallengeStageUnlock());
    EXPECT_TRUE(CheckNewStageOrNot());
    bool can_receive;
    // The return value is the number of stars; 18 is what six stages give at three stars each.
    // Whether the reward may be taken comes back through can_receive.
    EXPECT_EQ(CheckChapterRewardState(1, 2, can_receive), 18);
    EXPECT_TRUE(can_receive);
    EXPECT_TRUE(CheckAccountFirstClearRewardExist(5, 6, 1));
    int now, total;
    GetFirstClearPieceAmount(now, total);
    EXPECT_EQ(std::pair(now, total), std::pair(25, 50));

    GameDataSystem::ClearAll();  // back to login
    // The logs belong to the account, so ClearAll() has to drop them, or the next login would
    // start with those of the last one.
    EXPECT_FALSE(GetAccountStageLog(1, 1, 1));
    Load();
  }
}

TEST_F(Campaign, HasOneDailyBossOfMany) {
  // The login leaves stage 1 of chapter 200 in the dictionary. The answer below names stage 3 as
  // the boss, and stage 1 has to give way to it.
  EXPECT_TRUE(m_event_stage_dict.contains("200-1-1"));
  server.Answer("GetEventStageDailyBossDataHandler", R"({"err_code":1,"daily_boss_stage_data":{"boss_stage_id":3}})");
  AppNetworkSystem::GetDailyBossData();
  Finish();
  EXPECT_FALSE(m_event_stage_dict.contains("200-1-1"));
  EXPECT_TRUE(m_event_stage_dict.contains("200-3-1"));
  EXPECT_EQ(m_daily_boss_data->boss_stage_id, 3);
}

TEST_F(Campaign, GoesOnWithEachFight) {
  using namespace AppNetworkSystem;
  // A log is what marks a stage as open: one with nothing but zeros reads "0 0 0", while a stage
  // without a log reads "closed".
  const auto played = [](int chapter, int stage) {
    const auto log = GetAccountStageLog(chapter, stage, 1);
    return log ? Join(" ", log->play_times, log->win_times, log->stage_star) : "closed";
  };
  EXPECT_EQ(played(6, 1), "0 0 0");
  EXPECT_EQ(played(6, 2), "closed");
  // The arguments of PlayStageEnd() name no stage; the answer does, in current_stage. Its
  // unlock_stages open 6-2-1 and 106-1-1 by giving them logs full of zeros.
  server.Answer("PlayStageEndHandler",
                R"({"err_code":1,"current_stage":"6-1-1","unlock_stages":"6-2-1,106-1-1","stage_star":2})");
  PlayStageEnd(1, 60, 2, 0);
  // An empty answer is enough here, because the log grows by what was asked for: five plays,
  // counted as five wins.
  server.Answer("PlayStageQuicklyHandler", "{}");
  PlayStageQuickly(6, 1, 1, 1, 5, 1000);
  server.Answer("PlayDailyBossStartHandler", "{}");
  Post<PlayDailyBossStartHandler>({}, [](auto& r) { r.chapter_id = 200, r.stage_id = 3, r.rank_id = 1; });
  server.Answer("PlayChapterLordEndHandler", R"({"err_code":1,"score":700,"rankup_order":2})");
  PlayChapterLordEnd(1, 60, 50);
  server.Answer("ConfirmChapterRewardHandler",
                R"({"err_code":1,"account_chapter_reward_row":[{"guid":"100030","chapter_id":1,"rank_id":2}]})");
  ConfirmChapterReward(1, 2);
  // The five requests are made back to back and finished together, so nothing is read from the
  // store in between.
  Finish();
  // One play from PlayStageEnd() and five from PlayStageQuickly() make six plays and six wins; the
  // two stars come from the first.
  EXPECT_EQ(played(6, 1), "6 6 2");
  EXPECT_EQ(played(6, 2), "0 0 0");
  EXPECT_EQ(played(106, 1), "0 0 0");
  // The daily boss has just been started, and that already counts as a play and a win, without
  // stars.
  EXPECT_EQ(played(200, 3), "1 1 0");
  EXPECT_EQ(GetChapterLordScoreData()->rankup_order, 2);
  bool can_receive;
  // The stars are of no interest here. The flag is: this account could still take the reward after
  // the login, and the confirmed row has to turn that off.
  CheckChapterRewardState(1, 2, can_receive);
  EXPECT_FALSE(can_receive);
}

TEST_F(Store, TellsWhatStagesDrop) {
  // Items come in groups, and a stage refers to groups through both tables below. Stage 1-10-1
  // gets 5 and 7 from group 1 and 7 and 9 from group 2, which makes 5, 7, 9: item 0 is left out, 7
  // is listed once, and the unknown group 4 adds nothing. Rows whose last column is 0 give no
  // drops, so group 3 is not reached.
  BuildStageDrops(Rows<t_stage_reward_group_items>({{1, 5}, {1, 0}, {1, 7}, {2, 7}, {2, 9}, {3, 8}}),
                  Rows<t_stage_reward_group_prop>(
                      {{1, 10, 1, 1, 1, 30}, {1, 10, 1, 3, 1, 0}, {1, 2, 3, 1, 1, 1}, {1, 2, 1, 3, 1, 0}}),
                  Rows<t_stage_reward_group_prop_rare>({{1, 10, 1, 2}, {1, 10, 1, 4}, {1, 2, 1, 1}}));
  EXPECT_EQ(*m_stage_reward_dict.at("1-10-1"), (std::vector{5, 7, 9}));
  // The order is by number. Sorted as text, "1-10-1" would come before "1-2-1".
  EXPECT_EQ(*GetItemSourceStageList(7), (std::vector<std::string>{"1-2-1", "1-2-3", "1-10-1"}));
  // Item 8 is in group 3 alone, and both stages that refer to that group do so with 0 in the last
  // column.
  EXPECT_FALSE(GetItemSourceStageList(8));
  EXPECT_FALSE(GetItemSourceStageList(0));

  AddItem(5, ITEM_TYPE::STORE, ITEM_TYPE::SUNDRIES);
  stage_reward_display drops;
  EXPECT_TRUE(TryGetStageRewardDisplayData("1-10-1", drops));
  // The stage is known, so the call succeeds, but nothing can be displayed: 5 is an item of the
  // type STORE, and 7 and 9 have not been added as items.
  EXPECT_TRUE(drops.item_ids.empty());
  AddItem(9, ITEM_TYPE::FUSION, ITEM_TYPE::SUNDRIES);  // comes later than the stages
  // The items are looked up when the display is asked for, not when the drops are built, so 9 now
  // appears without a rebuild.
  EXPECT_TRUE(TryGetStageRewardDisplayData("1-10-1", drops));
  EXPECT_EQ(drops.item_ids, std::vector{9});
  EXPECT_FALSE(TryGetStageRewardDisplayData("1-1-1", drops));
}

TEST_F(Store, LogsEachPlayOfAStage) {
  // Without logs in the store the play is dropped; no log is made for it.
  Add_Account_Stage_Log("1-1-1", 1, 1, 3, 0);  // before the login
  EXPECT_TRUE(m_dict_account_stage_logs.empty());
  // The log of 99 wins has the same key as the one before it. The first is kept, as the counts
  // below start from 3 wins.
  SetLogs({{.chapter_id = 1,
            .stage_id = 1,
            .rank_id = 1,
            .play_times = 4,
            .play_times_per_day = 2,
            .win_times = 3,
            .stage_star = 2},
           Log(1, 1, 99)});
  // The cases build on one another, so their order matters. Stage 1-1-1 starts at 4 plays, 2
  // today, 3 wins and 2 stars. A lost play adds to play_times alone and its stars do not count: 5
  // 2 3 2. A win adds to all three counters but keeps the better stars: 6 3 4 2. Five special
  // plays count as wins even with win at 0: 11 8 9 2. No plays change nothing, though for an
  // unknown stage they still make a log of zeros.
  struct {
    const char* stage;
    int win, plays, stars, special;
    std::vector<int> plays_today_wins_stars;
  } const cases[] = {
      {"1-1-1", 0, 1, 3, 0, {5, 2, 3, 2}},  {"1-1-1", 1, 1, 1, 0, {6, 3, 4, 2}}, {"1-1-1", 0, 5, 0, 1, {11, 8, 9, 2}},
      {"1-1-1", 0, 0, 0, 0, {11, 8, 9, 2}}, {"1-2-1", 0, 0, 0, 0, {0, 0, 0, 0}}, {"1-2-1", 1, 1, 3, 0, {1, 1, 1, 3}},
      {"1-3-1", 0, 4, 2, 1, {4, 4, 1, 2}},
  };
  for (const auto& c : cases) {
    Add_Account_Stage_Log(c.stage, c.win, c.plays, c.stars, c.special);
    const auto log = m_dict_account_stage_logs.at(c.stage);
    EXPECT_EQ((std::vector{log->play_times, log->play_times_per_day, log->win_times, log->stage_star}),
              c.plays_today_wins_stars)
        << c.stage << " " << c.plays;
  }
  // A key of two parts is ignored. The list then holds 1-1-1, 1-2-1 and 1-3-1, the duplicate being
  // gone from it as well, and a log that is added goes to the end.
  Add_Account_Stage_Log("1-4", 1, 1, 3, 0);
  EXPECT_EQ(m_account_stage_logs.size(), 3u);
  EXPECT_EQ(GetAccountStageLog(1, 3, 1), m_account_stage_logs[2]);
}

TEST_F(Store, LeadsFromChapterToChapter) {
  std::vector<t_stage_data> stages;
  for (const int chapter : {1, 3, 2}) {
    for (int i = 1; i <= 3; ++i) stages.push_back(Stage(chapter, i));
  }
  stages.push_back(Stage(1, 1, 2));
  // The repeated row must not be counted: chapter 1 still has three stages below.
  stages.push_back(Stage(1, 3));  // a second time
  RebuildStageData(Rows(stages));
  RebuildChapterData(Rows<t_chapter_data>({{3, "", "", 0, 15}, {9, "icon", "Far", 1, 20}, {2, "", "", 0, 15}}),
                     Rows<t_chapter_reward>({{1, 2, 7}, {1, 2, 8}}));
  EXPECT_EQ(GetMaxMainChapter(), 2);
  // The chapters come back in order of their number, although the table has 3 before 2. For a
  // level at which no chapter opens the result is null.
  EXPECT_EQ(*GetUnlockChapter(15), (std::vector{2, 3}));
  EXPECT_FALSE(GetUnlockChapter(16));
  // Chapter 1 has no row in the chapter table; its ranks and stages are counted from the stage
  // rows, with 1-1-2 giving the second rank.
  EXPECT_EQ(std::pair(GetChapterData(1)->ranks_cnt, GetChapterData(1)->stage_cnt), std::pair(2, 3));
  EXPECT_EQ(GetChapterData(9)->chapter_name, "Far");
  EXPECT_EQ(GetChapterRewardData(1, 2)->reward_resource_type, 7);

  // Inside a chapter the next stage follows, and after the last one comes the first of the next
  // chapter. Where there is no next chapter, or the chapter is unknown, the same stage comes back.
  // The rank is passed through unchecked: 1-3-2 has no row of its own.
  const std::pair<std::array<int, 2>, std::string> cases[] = {
      {{1, 2}, "1-3-2"}, {{1, 3}, "2-1-2"}, {{3, 3}, "3-3-2"}, {{8, 3}, "8-3-2"}};
  for (const auto& [from, to] : cases) {
    const auto next = GetNextStage(from[0], from[1], 2);
    EXPECT_EQ(Join("-", next.chapter_id, next.stage_id, next.rank_id), to);
  }
}

TEST_F(Store, RewardsAllStarsOfAChapterOnce) {
  RebuildStageData(Rows<t_stage_data>({Stage(1, 1), Stage(1, 2), Stage(1, 1, 2)}));
  auto hard = Log(1, 1, 1, 3), far = Log(9, 1, 1, 3);
  hard.rank_id = 2;
  SetLogs({Log(1, 1, 1, 3), Log(1, 2, 1, 2), hard, far});
  const auto state = [](int chapter, int rank) {
    // can_receive has no value before the call, so this relies on CheckChapterRewardState()
    // writing it on each path, those without any stage included.
    bool can_receive;
    const int stars = CheckChapterRewardState(chapter, rank, can_receive);
    return std::pair(stars, can_receive);
  };
  // Full means three stars for each stage of that rank. Rank 1 has two stages and needs 6, but the
  // logs give 3 + 2 = 5.
  EXPECT_EQ(state(1, 1), std::pair(5, false));
  EXPECT_EQ(state(1, 2), std::pair(3, true));  // has fewer stages
  // No stages and no stars must not pass as full, although 0 of 0 would match.
  EXPECT_EQ(state(1, 3), std::pair(0, false));
  EXPECT_EQ(state(9, 1), std::pair(3, false));  // an event that is over
  UpdateAccountChapterReward(Rows<t_account_chapter_reward>({{"me", 1, 2}, {"me", 1, 2}}));
  EXPECT_EQ(state(1, 2), std::pair(3, false));
}

TEST_F(Store, ComparesFightPoints) {
  auto strong = Stage(1, 1), weak = Stage(1, 2);
  strong.fight_points = 1000, weak.fight_points = 10;
  RebuildStageData(Rows<t_stage_data>({strong, weak}));
  // Within 5% of the stage's points the fight counts as even: for 1000 that is 950 to 1049, with
  // 1050 already better and 949 worse. At 10 points the 5% is less than one point, so 10 is better
  // and 9 is worse. Stage 3 has no row and gives 0.
  const std::array<int, 3> asked[] = {{1, 1050, 1}, {1, 1049, 0}, {1, 950, 0}, {1, 949, -1},
                                      {2, 10, 1},   {2, 9, -1},   {3, 9, 0}};
  for (const auto& [stage, points, result] : asked) EXPECT_EQ(CheckStageFightPoints(1, stage, 1, points), result);

  using enum FPLimitType;
  // From the using enum on, Stage means the FPLimitType value and hides the helper that makes
  // rows, so the stages have to be made above it.
  EXPECT_TRUE(CheckFightPointLimitPass(Escort, 999999, 1));  // no parameter, no limit
  SetupGameParameters(Rows<t_game_parameters>({{"pvp_b_fight_points_limit", 2, 2000},
                                               {"pvp_b_fight_points_limit", 1, 5},
                                               {"escort_rob_fight_points_limit", 1, 0}}));
  // For Stage the own points must reach the target's. For Pvpb the target may be ahead by up to
  // the 2000 from the parameters, so 3000 passes against 1000 and 3001 does not, while a much
  // weaker target is fine. A parameter of 0 sets no limit, as Escort shows.
  struct {
    FPLimitType type;
    int target, own;
    bool pass;
  } const cases[] = {{Stage, 0, 0, true},         {Stage, 5000, 4999, false}, {Pvpc, 5000, 5000, true},
                     {Pvpb, 3000, 1000, true},    {Pvpb, 3001, 1000, false},  {Pvpb, 1, 1000, true},
                     {Escort, 999999, 1000, true}};
  for (const auto& c : cases) {
    EXPECT_EQ(CheckFightPointLimitPass(c.type, c.target, c.own), c.pass) << c.target << " " << c.own;
  }
}

TEST_F(Store, KnowsWhichStagesAreOpen) {
  auto open = Stage(1, 1, 1, "1-2-1,2-1-1"), closed = Stage(1, 5, 1, "2-1-1");
  open.flag = 1, closed.flag = 2, open.play_limit_per_day = 5;
  RebuildStageData(Rows<t_stage_data>({open, closed}));
  EXPECT_EQ(Key(CheckUnlockStage("1-2-1")), "1-1-1");
  // Both stages name 2-1-1 among their unlocks; the later row is the one that is found.
  EXPECT_EQ(Key(CheckUnlockStage("2-1-1")), "1-5-1");
  EXPECT_EQ(Key(CheckUnlockStage("3-1-1")), "");
  EXPECT_TRUE(IsAvailableStage(1, 1, 1));
  EXPECT_FALSE(IsAvailableStage(1, 5, 1) || IsAvailableStage(1, 6, 1));

  // Without a log nothing has been played today, so the full limit of 5 is left.
  EXPECT_EQ(GetCanStagePlayTimes(1, 1, 1), 5);
  auto first = Log(1, 1, 1), event = Log(301, 1, 1), other_event = Log(301, 2, 0);
  first.play_times_per_day = 2, first.reset_counter = 4, event.reset_counter = 1, other_event.reset_counter = 2;
  SetLogs({first, event, other_event});
  EXPECT_EQ(GetCanStagePlayTimes(1, 1, 1), 3);
  // Stage 1-6-1 has no row and therefore no plays.
  EXPECT_EQ(GetCanStagePlayTimes(1, 6, 1), 0);
  EXPECT_EQ(GetStageResetCount(1, 1, 1), 4);
  // Resets of an event chapter are shared by its stages: 1 + 2 = 3. In chapter 1 the stage's own
  // counter is returned.
  EXPECT_EQ(GetStageResetCount(301, 2, 1), 3);
  // Stage 301-2-1 has not been won either, but event stages do not count as new. The log of
  // 101-1-1 added below does.
  EXPECT_FALSE(CheckNewStageOrNot());
  EXPECT_FALSE(CheckChallengeStageUnlock());
  Add_Account_Stage_Log("101-1-1", 0, 0, 0, 0);
  EXPECT_TRUE(CheckNewStageOrNot());
  EXPECT_FALSE(CheckChallengeStageUnlock());
}

TEST_F(Store, OpensEventStagesByTheDay) {
  const auto event = [](int chapter, int stage, int rank, int date_state) {
    t_event_stage_data row;
    row.chapter_id = chapter, row.stage_id = stage, row.rank_id = rank, row.date_state = date_state;
    return row;
  };
  // The repeated 301-1-1 checks that the first row stays, the one with date_state 0. Chapter 200
  // offers several bosses, of which the next call leaves stage 2 in both its ranks.
  BuildEventStageData(
      Rows<t_event_stage_data>({event(301, 1, 1, 0), event(301, 2, 1, 1), event(301, 1, 1, 1), event(200, 1, 1, 1),
                                event(200, 2, 1, 1), event(200, 2, 2, 1), event(201, 1, 1, 1)}));
  RebuildDailyBossEventStageData(MakeRow(t_event_stage_daily_boss_data{.boss_stage_id = 2}));
  std::string left;
  for (const auto& [key, stage] : m_event_stage_dict) left += key + " ";
  // The dictionary keeps the order of the rows; sorted by key, chapter 200 would come first.
  EXPECT_EQ(left, "301-1-1 301-2-1 200-2-1 200-2-2 201-1-1 ");
  Row<t_event_stage_data> stage;
  EXPECT_TRUE(CheckEventStageDateState("301-2-1", stage));
  // A closed stage gives false but is still handed out through the second argument. An unknown one
  // sets that argument to null, even when it held a stage before.
  EXPECT_FALSE(CheckEventStageDateState("301-1-1", stage));
  EXPECT_EQ(stage->stage_id, 1);
  EXPECT_FALSE(CheckEventStageDateState("200-1-1", stage));
  EXPECT_FALSE(stage);
  // Chapter 301 counts as closed although 301-2-1 is open, because 301-1-1 is not.
  EXPECT_FALSE(CheckEventStageDateState(301));
  EXPECT_TRUE(CheckEventStageDateState(200));
  EXPECT_FALSE(CheckEventStageDateState(302));

  auto first = Stage(302, 1), second = Stage(302, 2);
  first.play_limit_per_day = 3, second.play_limit_per_day = 5;
  RebuildStageData(Rows<t_stage_data>({first, second}));
  EXPECT_EQ(GetEventStageRemainTimes(302), 0);  // nobody is logged in
  SetLogs({{.chapter_id = 302, .stage_id = 1, .rank_id = 1, .play_times_per_day = 2},
           {.chapter_id = 302, .stage_id = 2, .rank_id = 1, .play_times_per_day = 1},
           {.chapter_id = 303, .stage_id = 1, .rank_id = 1, .play_times_per_day = 1}});
  // The limits add up to 3 + 5 = 8, and 2 + 1 = 3 plays were made today, which leaves 5. Chapter
  // 303 has a play but no stage with a limit, so its result is 0 - 1 = -1.
  EXPECT_EQ(GetEventStageRemainTimes(302), 5);
  EXPECT_EQ(GetEventStageRemainTimes(303), -1);

  auto yesterday = Stage(200, 1), today = Stage(200, 2);
  yesterday.play_limit_per_day = today.play_limit_per_day = 2;
  RebuildStageData(Rows<t_stage_data>({yesterday, today}));
  SetLogs({{.chapter_id = 200, .stage_id = 1, .rank_id = 1, .play_times_per_day = 2}});
  EXPECT_EQ(GetEventStageRemainTimes(200), 2);
}

TEST_F(Store, KeepsTheLordsThatAScreenHasShown) {
  EXPECT_FALSE(GetChapterLordDataByState("3-7", 0));
  BuildChapterLordsData(Rows<t_chapter_lords_records>({{3, 7, "a", 1}, {4, 1, "c", 1}, {3, 7, "b", 2}}));
  EXPECT_EQ(GetChapterLordDataByState("3-7", 1)[1]->guid, "b");
  BuildChapterLordsData(Rows<t_chapter_lords_records>({{3, 7, "me", 1}}));
  // State 0 still gives the two lords of the earlier build, while state 1 gives those of the
  // latest.
  EXPECT_EQ(GetChapterLordDataByState("3-7", 0).size(), 2u);
  EXPECT_EQ(GetChapterLordDataByState("3-7", 1)[0]->guid, "me");
  BuildChapterLordsData(nullptr);
  EXPECT_FALSE(m_chapter_lords_data);
  // Null empties the last answer but not what is kept by key.
  EXPECT_EQ(GetChapterLordDataByKey("3-7").size(), 1u);

  SetChapterLordScoreData(50, 60, 700, 80, 1, 2);
  GetChapterLordScoreData()->rankup_flag = true;
  // A new score starts with its flag down, so the one raised for the score before does not carry
  // over.
  SetChapterLordScoreData(51, 60, 701, 80, 0, 3);
  EXPECT_EQ(GetChapterLordScoreData()->score, 701);
  EXPECT_FALSE(GetChapterLordScoreData()->rankup_flag);
}

TEST_F(Store, KeepsTheChosenStage) {
  RebuildStageData(Rows<t_stage_data>({Stage(301, 2)}));
  CacheCurrentSelectedStage(301, 2, 1);
  // No stage has the key 301-3-1, so the choice made before it stays.
  CacheCurrentSelectedStage(301, 3, 1);
  EXPECT_EQ(Key(GetCurrentSelectedStage()), "301-2-1");
  EXPECT_EQ(m_current_selected_stage, 2);
  ClearCurrentSelectedStage();
  EXPECT_FALSE(GetCurrentSelectedStage());
  EXPECT_EQ(m_current_selected_chapter, -1);
}

TEST_F(Store, RewardsStarsAndFirstClears) {
  // For these rewards the first row of a key stays, whereas for the first clears further down the
  // last one replaces it. Null leaves the table as it is.
  RebuildStageFullStarReward(Rows<t_stage_fullstar_reward_data>({{1, 2, 3, 7}, {1, 2, 3, 8}}));
  RebuildStageFullStarReward(nullptr);
  EXPECT_EQ(GetStageFullStarReward(1, 2, 3)->reward_type, 7);
  EXPECT_FALSE(GetStageFullStarReward(1, 3, 2));

  RebuildStageFirstClearReward(Rows<t_stage_first_clear_reward>(
      {{1, 2, 3, 5}, {1, 2, 3, 6, 0, 0, 0, 0, 10}, {1, 3, 3, 6, 0, 0, 0, 0, 20}, {1, 4, 3, 6, 0, 0, 0, 0, -9}}));
  EXPECT_EQ(GetStageFirstClearReward(1, 2, 3)->reward_type1, 6);
  RebuildAccountFirstClearRewardRecords(Rows<t_account_first_clear_reward_records>({{1, 2, 3}, {1, 2, 3}}));
  EXPECT_FALSE(CheckAccountFirstClearRewardExist(1, 3, 3));
  int now, total;
  GetFirstClearPieceAmount(now, total);
  // Pieces are the rewards of type 6 with a positive amount: 10 + 20 = 30 in total, with -9 left
  // out. The record for 1-2-3 is there twice but counts once, which gives 10; clearing 1-3-3 then
  // adds its 20.
  EXPECT_EQ(std::pair(now, total), std::pair(10, 30));
  UpdateAccountFirstClearRewardState(1, 3, 3);
  EXPECT_TRUE(CheckAccountFirstClearRewardExist(1, 3, 3));
  GetFirstClearPieceAmount(now, total);
  EXPECT_EQ(now, 30);
}

}  // namespace
