/*
 * Checks travels and adventures in the data store: what the next swap of a mission costs, which of
 * two rows with one key stays, and which records count as new after a stage. Tables go in through
 * the Setup and Add calls and are read back by the getters.
 */
#include "game/data/GameDataSystem_journeys.h"
#include "tests/data/Store.h"

using namespace GameDataSystem;

namespace {

TEST_F(Store, KnowsWhatTheNextSwapOfATravelCosts) {
  EXPECT_FALSE(GetXiaTravelChangeMissionCostByGroup(1));
  SetupXiaTravelChangeMissionData(Rows<t_xiatravel_change_mission_cost>({{1, 3, 10}, {2, 3, 20}, {3, 3, 30}}));
  // The count picks the row, held between the first and the last: no swap yet costs 10 like the
  // first, and seven cost 30 like the third.
  const std::pair<int, int> costs[] = {{0, 10}, {1, 10}, {2, 20}, {3, 30}, {7, 30}};
  for (const auto& [swaps, cost] : costs) {
    SetupAccountChangeMissionData(Rows<t_account_xiatravel_change_mission>({{"", 1, swaps}}));
    EXPECT_EQ(GetXiaTravelChangeMissionCostByGroup(1)->_cost, cost) << swaps;
  }
  SetupXiaTravelChangeMissionData(Rows<t_xiatravel_change_mission_cost>({{2}, {3}, {4}}));
  EXPECT_FALSE(GetXiaTravelChangeMissionCostByGroup(2));
}

TEST_F(Store, KeepsTheFirstOfEachTravel) {
  EXPECT_EQ(GetXiaTravelMissionGroupByOrder(4), 0);
  SetXiatravelMissionData(
      Rows<t_xiatravel_mission_data>({{._order = 4, .mission_group = 2}, {._order = 4, .mission_group = 3}}));
  EXPECT_EQ(GetXiaTravelMissionGroupByOrder(4), 2);
  SetupXiaTravelMatchData(Rows<t_xiatravel_match_ratio_data>({{"H1", 4, 15}, {"H1", 4, 99}}));
  EXPECT_EQ(GetXiaTravelMatchRatio("H1", 4), 15);
  EXPECT_EQ(GetXiaTravelMatchRatio("H1", 5), 0);
  SetupAccountXiaTravelMission(
      Rows<t_account_xiatravel_mission>({{.mission_order = 4, .sn1 = "a"}, {.mission_order = 4, .sn1 = "b"}}));
  EXPECT_EQ(GetAccountXiaTravelMissionByOrder(4)->sn1, "a");
  SetupAccountXiaTravelMission({});
  EXPECT_FALSE(GetAccountXiaTravelMissionByOrder(4));
}

TEST_F(Store, MeetsEachAdventureOnce) {
  AddAccountAdvRecordRows(Rows<t_account_adventure_record>({{"900"}}), false);
  AddAccountAdvRecordRows(Rows<t_account_adventure_record>({{"1000"}, {"900"}, {"odd"}}), true);
  EXPECT_EQ(m_last_adv_record_sn, 1000);
  // 900 was known before, so just 1000 and "odd" are new. The text that is no number is kept but
  // leaves the highest sn at 1000. Deleting 1000 later takes it from the dictionary and not from
  // this list.
  ASSERT_EQ(m_after_stage_adv_records.size(), 2u);
  EXPECT_EQ(m_after_stage_adv_records[0]->sn, "1000");
  Replay("del_adv_record,,1000");
  EXPECT_EQ(m_account_adventure_records_dict.size(), 2u);
  EXPECT_EQ(m_after_stage_adv_records.size(), 2u);
  ClearAfterStageAdvRecords();
  EXPECT_TRUE(m_after_stage_adv_records.empty());
}

}  // namespace
