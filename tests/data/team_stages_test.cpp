/*
 * Tests the lookup tables and the rooms of team stages. The builders turn flat rows into nested
 * dictionaries, and the room functions keep their data by the kind of stage, so an update or a
 * reset touches one kind alone.
 */
#include "game/data/GameDataSystem_journeys.h"
#include "game/data/GameDataSystem_tables.h"
#include "tests/data/Store.h"

using namespace GameDataSystem;

namespace {

TEST_F(Store, KnowsTheTablesOfTeamStages) {
  BuildTeamStageCharData(Rows<t_team_stage_char_data>({{"a", 3}, {"b", 4}, {"c", 3}}));
  // Heroes are grouped by their number and keep the order of the rows, so "c" follows "a".
  EXPECT_EQ(m_team_stage_char_data.at(3)[1]->cid, "c");
  EXPECT_EQ(m_team_stage_char_data.at(4).size(), 1u);
  BuildTeamStageBossData(Rows<t_team_stage_boss_data>({{1, 5, 10}, {1, 5, 20}, {2, 5, 30}}));
  // The second row for 1 and 5 replaces the first.
  EXPECT_EQ(m_team_stage_boss_data.at(1).at(5)->hp_lv, 20);
  BuildTeamStageRewardCost(Rows<t_team_stage_reward_cost>({{1, 2, 3, 10}, {1, 2, 4, 20}}));
  EXPECT_EQ(m_team_stage_reward_cost.at(1).at(2).at(4)->reward_cost, 20);
  BuildTeamStageCharData({});
  BuildTeamStageBossData({});
  BuildTeamStageRewardCost({});
  EXPECT_TRUE(m_team_stage_char_data.empty() && m_team_stage_boss_data.empty() && m_team_stage_reward_cost.empty());

  EXPECT_TRUE(GetNowRoomChallengeTimesMax().empty());
  own::m_game_parameters["team_stage_room_complete_times"] =
      Rows<t_game_parameters>({{"", 1, 5}, {"", 2, 6}, {"", 1, 7}});
  // The result is looked up by number, not by position, and the first row for 1 stays: 5, not 7.
  EXPECT_EQ(GetNowRoomChallengeTimesMax()[1]->_value1, 5);
}

TEST_F(Store, KeepsARoomForEachKindOfTeamStage) {
  UpdateTeamStageRoomData("r1", "me", 2, "boss", 3, 0, 2, std::vector<std::string>{"me", "you"});
  // The kind is the key, so r2 takes the place of r1. Removing kind 1, which has no room, does
  // nothing.
  UpdateTeamStageRoomData("r2", "me", 2, "boss", 3, 1, 1, std::vector<std::string>{"me"});
  EXPECT_EQ(m_team_stage_room_data.at(2)->room_id, "r2");
  RemoveTeamStageRoom(1);
  RemoveTeamStageRoom(2);
  EXPECT_TRUE(m_team_stage_room_data.empty());

  for (const int rooms : {3, 1}) {
    // Without the reset the second pass would add to the three rooms of the first. Resetting kind
    // 1 later must not touch kind 2.
    ResetTeamStageRoomListData(2);
    for (int i = 0; i < rooms; ++i) UpdateTeamStageRoomListData("r", 2, "boss", "Ann", i);
  }
  ResetTeamStageRoomListData(1);
  EXPECT_EQ(m_team_stage_room_list_data.at(2).size(), 1u);
}

}  // namespace
