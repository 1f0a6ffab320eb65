/*
 * Checks the data behind three kinds of arena: a cross arena run by the calendar, artifact fights
 * that remember offered opponents, and a tower climbed floor by floor. The tests fill tables
 * through the Build functions or directly through own::, then compare what the queries return.
 * Calendar queries also depend on the game clock, which SetTime moves. Later checks in a test
 * build on the tables that earlier steps left.
 */
#include "game/app/AppTime.h"
#include "game/app/GameGlobalVariables.h"
#include "game/data/GameDataSystem_arenas.h"
#include "game/data/GameDataSystem_tables.h"
#include "tests/data/Store.h"

using namespace GameDataSystem;

namespace {

void SetTime(const std::string& time) { AppTime::SetupCurrentTime(TimeTool::DateTimeStringToLong(time)); }

class CrossArena : public Store {
 protected:
  CrossArena() {
    GameGlobalVariables::server_code = "7";
    // Server 7 is left with two tournaments, on 2017-09-30 and 2017-11-04: the first row belongs
    // to server 8, and "soon" is no date and must not spoil the rows after it.
    BuildCrossArenaGroupData(Rows<t_cross_arena_schedule_group>(
        {{"2017-09-29", 1, 8}, {"soon", 1, 7}, {"2017-09-30 12:00", 1, 7}, {"2017-11-04", 1, 7}}));
    // After id and name come the day counted from 0, the minutes after midnight, the match and the
    // round. Day 1 with 840 minutes is 14:00 on the second day.
    own::m_cross_arena_schedule_match_data =
        Rows<t_cross_arena_schedule_match>({{1, "sign_up_start", 0, 10, 0, 0},
                                            {2, "sign_up_end", 0, 720, 0, 0},
                                            {3, "pre_match_round_1", 0, 780, 1, 1},
                                            {4, "pre_match_round_end", 0, 1200, 1, -1},
                                            {5, "semi_final_round_1", 1, 600, 2, 1},
                                            {6, "semi_final_round_1_result", 1, 630, 2, 0},
                                            {7, "semi_final_round_2", 1, 660, 2, 2},
                                            {8, "semi_final_result", 1, 720, 2, 0},
                                            {9, "final_round_1", 1, 840, 3, 1},
                                            {10, "final_result", 1, 1200, 3, 0}});
  }
};

TEST_F(CrossArena, RunsForTwoDays) {
  // Phase 0 is sign-up, 1 to 3 are the matches, 10 to 12 the breaks after them, 4 follows the
  // final result and -1 means none. The entrance goes by whole days, so it is shown at 00:09:59
  // before a phase has begun. The group's own 12:00 does not delay the sign-up at 00:10, and the
  // same day in 2018 must not match.
  struct {
    const char* time;
    int phase;
    bool shown;
  } const cases[] = {
      {"2017-09-29 12:00:00", -1, false}, {"2017-09-30 00:09:59", -1, true},  {"2017-09-30 00:10:00", 0, true},
      {"2017-09-30 12:00:00", 10, true},  {"2017-09-30 13:00:00", 1, true},   {"2017-09-30 20:00:00", 11, true},
      {"2017-10-01 10:00:00", 2, true},   {"2017-10-01 12:00:00", 12, true},  {"2017-10-01 14:00:00", 3, true},
      {"2017-10-01 20:00:00", 4, true},   {"2017-10-02 00:00:00", -1, false}, {"2018-09-30 12:00:00", -1, false},
      {"2017-11-04 13:00:00", 1, true}};
  for (const auto& c : cases) {
    SetTime(c.time);
    EXPECT_EQ(GetCrossArenaMatch(), c.phase) << c.time;
    EXPECT_EQ(GetShowCrossArenaEnter(), c.shown) << c.time;
  }

  // Midnight of the first day starts nothing.
  own::m_cross_arena_schedule_match_data = Rows<t_cross_arena_schedule_match>({{1, "a", 0, 0, 1}, {2, "b", 0, 720, 1}});
  SetTime("2017-09-30 11:00:00");
  EXPECT_EQ(GetCrossArenaMatch(), -1);

  BuildCrossArenaGroupData({});
  EXPECT_EQ(GetCrossArenaMatch(), -1);
  EXPECT_FALSE(GetShowCrossArenaEnter());
}

TEST_F(CrossArena, SaysWhenItsRoundsAre) {
  SetTime("2017-09-01 00:00:00");
  EXPECT_EQ(GetCrossArenaDateTime("sign_up_start", "final_result", 1), "2017.9.30 00:10-2017.10.1 20:00");
  // With 0 the end loses its date, though 20:00 falls on the next day.
  EXPECT_EQ(GetCrossArenaDateTime("sign_up_start", "final_result", 0), "2017.9.30 00:10-20:00");
  EXPECT_EQ(GetCrossArenaRoundTime("final_round_1", "final_result"), "14:00-20:00");
  EXPECT_EQ(GetCrossArenaRoundTime("final_round_1", "final_round_9"), "0");
  for (const auto* time : {"2017-10-15 00:00:00", "2017-11-05 00:00:00"}) {  // before and in the second tournament
    SetTime(time);
    EXPECT_EQ(GetCrossArenaDateTime("sign_up_start", "sign_up_end", 0), "2017.11.4 00:10-12:00") << time;
  }

  struct {
    const char* time;
    int round;
  } const cases[] = {{"09:00:00", 1}, {"10:10:00", 1}, {"10:40:00", 2}, {"12:00:00", -1}};
  // Match 2 is the semi-final. At 10:10 round 1 is running; its result came at 10:30, so at 10:40
  // round 2 is given, although it starts at 11:00. The result at 12:00 ends the match.
  for (const auto& c : cases) {
    SetTime(Join(" ", "2017-10-01", c.time));
    EXPECT_EQ(GetCrossArenaMatchRound(2), c.round) << c.time;
  }

  BuildCrossArenaGroupData({});
  EXPECT_EQ(GetCrossArenaDateTime("sign_up_start", "final_result", 1), "0");
  EXPECT_EQ(GetCrossArenaRoundTime("sign_up_start", "final_result"), "0");
}

TEST_F(CrossArena, ReadsTeams) {
  std::string side;
  // Three teams of five, one record per member: i = 14 gives "3,5,Char_14,4,3,60,2,1,900;".
  for (int i = 0; i < 15; ++i)
    side += Join(",", i / 5 + 1, i % 5 + 1, "Char_" + std::to_string(i), 4, 3, 60, 2, 1, 900) + ";";

  const auto members = ParseTeamData_PreMatch(side);
  ASSERT_EQ(members.size(), 15u);
  EXPECT_EQ(members[14]->cid, "Char_14");
  EXPECT_EQ(members[14]->fight_points, 900);
  // The closing semicolon is needed; losing the last one voids the whole list, not just one
  // member.
  EXPECT_FALSE(ParseTeamData_PreMatch(side.substr(0, side.size() - 1)));
  EXPECT_EQ(ParseTeamData_Champion(side)->cid, "Char_0");
  EXPECT_EQ(ParseTeamData_Champion("")->cid, "");

  List<int> wins;
  const auto both = ParseTeamData_FinalMatch("1,0,1;" + side + side, wins);
  EXPECT_EQ(*wins, (std::vector{1, 0, 1}));
  ASSERT_EQ(both.size(), 30u);
  EXPECT_EQ(both[29]->cid, "Char_14");
  // With one side known, the list is still 30 long and wins still holds three numbers, so a place
  // keeps its meaning: 0 to 14 are the first side, 15 to 29 the second.
  const auto one = ParseTeamData_FinalMatch("1;" + side, wins);
  EXPECT_EQ(*wins, (std::vector{1, 0, 0}));
  ASSERT_EQ(one.size(), 30u);
  EXPECT_EQ(one[14]->cid, "Char_14");
  EXPECT_FALSE(one[15]);
  // Text without the leading wins is refused, and wins from the call before is cleared with it.
  EXPECT_FALSE(ParseTeamData_FinalMatch(side, wins));
  EXPECT_FALSE(wins);
}

TEST_F(CrossArena, RewardsTheStrongerElement) {
  const auto member = [](int team, int element) {
    return MakeRow(t_cross_arena_team_data{.team_id = team, .element = element});
  };
  const auto hero = member(1, 1);  // strong against 2
  const List<Row<t_cross_arena_team_data>> opponents =
      std::vector{member(1, 2), member(1, 2), member(1, 1), member(1, 3), member(2, 2), member(1, 99), {}};
  // Two opponents count, at 10 each: those with the hero's team number and element 2. The
  // parameter below makes it 7 each, so 14.
  EXPECT_EQ(GetElementBonus(hero, opponents), 20);
  own::m_game_parameters["cross_arena_element_bonus"] = Rows<t_game_parameters>({{"cross_arena_element_bonus", 0, 7}});
  EXPECT_EQ(GetElementBonus(hero, opponents), 14);
  EXPECT_EQ(GetElementBonus(hero, {}), 0);
  EXPECT_EQ(GetElementBonus(member(1, -1), opponents), 0);
  EXPECT_EQ(GetElementBonus({}, opponents), 0);
}

TEST_F(Store, RemembersWhomTheArtifactFightsOffered) {
  using Guids = std::vector<std::string>;
  Reset_PVP_AF_MatchOpponent(12);
  // Kinds 0, 1 and 2 go to the pc, npc and npc_h lists under the last number. A guid is kept once
  // per list, and the unknown kind 3 is dropped.
  Replay(
      "+pvp_af_account,A,0,12;+pvp_af_account,B,0,12;+pvp_af_account,A,0,12;+pvp_af_account,A,1,12;"
      "+pvp_af_account,A,2,13;+pvp_af_account,A,3,12");
  EXPECT_EQ(*m_pvp_af_match_opponents_pc.at(12)->opponent_guids, (Guids{"A", "B"}));
  EXPECT_EQ(*m_pvp_af_match_opponents_npc.at(12)->opponent_guids, Guids{"A"});
  EXPECT_FALSE(m_pvp_af_match_opponents_npc_h.contains(12));
  Reset_PVP_AF_MatchOpponent(12);
  EXPECT_TRUE(m_pvp_af_match_opponents_pc.at(12)->opponent_guids.empty());
  EXPECT_TRUE(m_pvp_af_match_opponents_npc.at(12)->opponent_guids.empty());
  EXPECT_EQ(*m_pvp_af_match_opponents_npc_h.at(13)->opponent_guids, Guids{"A"});
}

TEST_F(Store, ClimbsTheTower) {
  const auto record = [](int floor, int rage, int opponent_rage) {
    return t_pvp_c_stage_records{.stage_id = floor, .team_rage_points = rage, .opponent_rage_points = opponent_rage};
  };
  const auto climbed = Rows<t_pvp_c_stage_records>({record(1, 0, 0), record(2, 0, 0), record(3, 40, 50)});
  BuildPVPC_StageRecords(climbed);
  EXPECT_EQ(m_pvpc_stage_records, climbed);
  EXPECT_EQ(m_my_pvpc_team_rage_points, 40);
  EXPECT_EQ(m_pvpc_opponent_team_rage_points, 50);

  BuildPVPC_StageRecords(Rows<t_pvp_c_stage_records>({record(6, 10, 0)}));  // five floors skipped
  // Floor 6 sits at index 5; the floors below it are filled with rows marked as skipped and won.
  ASSERT_EQ(m_pvpc_stage_records.size(), 6u);
  EXPECT_EQ(m_pvpc_stage_records[0], m_pvpc_stage_records[4]);
  EXPECT_TRUE(m_pvpc_stage_records[4]->skip_flag && m_pvpc_stage_records[4]->win == 1);
  EXPECT_FALSE(m_pvpc_stage_records[5]->skip_flag);
  EXPECT_EQ(m_my_pvpc_team_rage_points, 10);

  BuildPVPC_StageData(Rows<t_pvp_c_stage_data>({{1}, {2}, {3}, {4}}));
  // The stage table now has four floors, which caps the filling; without the cap this record would
  // ask for two thousand million rows.
  BuildPVPC_StageRecords(Rows<t_pvp_c_stage_records>({record(2000000000, 10, 0)}));
  EXPECT_EQ(m_pvpc_stage_records.size(), 4u) << "the tower is not higher";
  EXPECT_EQ(m_my_pvpc_team_rage_points, 10);

  SetupPVPC_TowerKeeper(Rows<t_pvp_c_tower_keeper>({{3, "A"}, {3, "B"}}));
  EXPECT_EQ(GetPVPC_TowerKeeperByLayer(3)->guid, "B");
  EXPECT_FALSE(GetPVPC_TowerKeeperByLayer(4));
  BuildPVPC_StageData(Rows<t_pvp_c_stage_data>({{3, 900}}));
  BuildPVPC_TowerKeeperTeam("B", "1", "2", "3", "4", "5", 800);
  EXPECT_EQ(m_pvpc_tower_keeper_team->fight_points, 800);

  // The reset drops the climb and the keepers but keeps the stage table.
  ResetPVPC_RelatedData();
  EXPECT_FALSE(m_pvpc_stage_records || m_pvpc_tower_keeper_team || m_pvpc_opponent_team);
  EXPECT_EQ(m_my_pvpc_team_rage_points, 0);
  EXPECT_FALSE(GetPVPC_TowerKeeperByLayer(3));
  EXPECT_EQ(GetPVPC_StageDataById(3)->team_fight_points, 900);

  for (const auto& none : {Rows<t_pvp_c_stage_records>({}), Rows<t_pvp_c_stage_records>({record(0, 1, 1)})}) {
    BuildPVPC_StageRecords(none);
    EXPECT_FALSE(m_pvpc_stage_records);
  }
}

}  // namespace
