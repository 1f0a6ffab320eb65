#include "game/data/GameDataSystem_stages.h"
#include "game/data/GameDataSystem_tables.h"
#include "game/net/AppNetworkSystem_login.h"
#include "game/net/AppNetworkSystem_modes.h"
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

t_account_stage_log Log(int chapter, int stage, int wins, int stars = 0) {
  return {.chapter_id = chapter, .stage_id = stage, .rank_id = 1, .win_times = wins, .stage_star = stars};
}

void SetLogs(std::vector<t_account_stage_log> logs) {
  m_account_stage_logs = Rows(std::move(logs));
  Rebuild_Account_Stage_Logs_Dict();
}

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
  void Load() {
    AppNetworkSystem::GetStaticData_Basic(caller.Call());
    AppNetworkSystem::GetStaticData_Stage(caller.Call());
    AppNetworkSystem::GetAccountData(caller.Call());
    Finish();
    ASSERT_EQ(caller.told.size(), 3u);
    caller.told.clear();
  }
};

TEST_F(Campaign, IsThereAfterEachLogin) {
  for (const int login : {1, 2}) {
    SCOPED_TRACE(login);
    EXPECT_EQ(m_stage_dict.size(), 276u);
    EXPECT_EQ(GetStageData(1, 6, 1)->condition_data.size(), 3u);
    EXPECT_EQ(GetGameParameters("pvp_op_param").size(), 4u);
    EXPECT_EQ(GetFightStageAwardOrder(5, 42), 2);

    EXPECT_EQ(GetItemSourceStageList(1111)[12], "101-1-1");

    EXPECT_EQ(m_account_stage_logs.size(), 66u);

    GameDataSystem::ClearAll();  // back to login
    EXPECT_FALSE(GetAccountStageLog(1, 1, 1));
    Load();
  }
}

TEST_F(Store, TellsWhatStagesDrop) {
  RebuildStageData(Rows<t_stage_data>({Stage(1, 1)}),
                   Rows<t_stage_reward_group_items>({{1, 5}, {1, 0}, {1, 7}, {2, 7}, {2, 9}, {3, 8}}),
                   Rows<t_stage_reward_group_prop>(
                       {{1, 10, 1, 1, 1, 30}, {1, 10, 1, 3, 1, 0}, {1, 2, 3, 1, 1, 1}, {1, 2, 1, 3, 1, 0}}),
                   Rows<t_stage_reward_group_prop_rare>({{1, 10, 1, 2}, {1, 10, 1, 4}, {1, 2, 1, 1}}));
  EXPECT_EQ(*m_stage_reward_dict["1-10-1"], (std::vector{5, 7, 9}));
  EXPECT_EQ(*GetItemSourceStageList(7), (std::vector<std::string>{"1-2-1", "1-2-3", "1-10-1"}));
  EXPECT_FALSE(GetItemSourceStageList(8));
  EXPECT_FALSE(GetItemSourceStageList(0));
}

TEST_F(Store, LogsEachPlayOfAStage) {
  Add_Account_Stage_Log("1-1-1", 1, 1, 3, 0);  // before the login
  EXPECT_TRUE(m_dict_account_stage_logs.empty());
  SetLogs({{.chapter_id = 1,
            .stage_id = 1,
            .rank_id = 1,
            .play_times = 4,
            .play_times_per_day = 2,
            .win_times = 3,
            .stage_star = 2},
           Log(1, 1, 99)});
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
    const auto log = m_dict_account_stage_logs[c.stage];
    EXPECT_EQ((std::vector{log->play_times, log->play_times_per_day, log->win_times, log->stage_star}),
              c.plays_today_wins_stars)
        << c.stage << " " << c.plays;
  }
  Add_Account_Stage_Log("1-4", 1, 1, 3, 0);
  EXPECT_EQ(m_account_stage_logs.size(), 3u);
  EXPECT_EQ(GetAccountStageLog(1, 3, 1), m_account_stage_logs[2]);
}

TEST_F(Store, KeepsTheChosenStage) {
  RebuildStageData(Rows<t_stage_data>({Stage(301, 2)}), {}, {}, {});
  CacheCurrentSelectedStage(301, 2, 1);
  CacheCurrentSelectedStage(301, 3, 1);
  EXPECT_EQ(Key(GetCurrentSelectedStage()), "301-2-1");
  EXPECT_EQ(m_current_selected_stage, 2);
  ClearCurrentSelectedStage();
  EXPECT_FALSE(GetCurrentSelectedStage());
  EXPECT_EQ(m_current_selected_chapter, -1);
}

}  // namespace
