/*
 * Tests the account's teams: finding them by type, taking over the server's version, saving them
 * on the device and reading them back, and marking which heroes stand in one. The store holds a
 * fixed set of team objects that other parts point to, so teams are changed in place. A team is
 * five slots of hero numbers, with "0" for an empty one, and most checks read them as one
 * comma-separated pattern.
 */
#include "game/app/AppPlayerPrefs.h"
#include "game/data/GameDataSystem_escort.h"
#include "game/data/GameDataSystem_teams.h"
#include "game/data/GameDataSystem_warehouse.h"
#include "tests/data/Store.h"

using namespace GameDataSystem;

namespace {

// The account has the heroes 1 to 5; 9 is one of the player on view.
class LiveTeams : public Store {
 protected:
  LiveTeams() {
    AddHeroes();
    own::m_other_player_chars["9"] = MakeRow<t_account_warehouse_char>();
  }
  // Apart from the constructor, because the test that calls ClearAll() has to put the heroes back
  // itself.
  static void AddHeroes() {
    for (const auto* sn : {"1", "2", "3", "4", "5"}) {
      own::m_warehouse_chars[sn] = MakeRow<t_account_warehouse_char>();
      m_warehouse_chars.at(sn)->sn = sn;
    }
  }
  static Row<t_account_team> Team(const t_account_team::Slots& sns, int team_id = 0) {
    auto team = MakeRow(t_account_team("me", team_id));
    team->ResetTeamSns(sns);
    return team;
  }
  static std::string Heroes(int type) { return GetFightTeam(type)->team_sns_pattern; }
};

TEST_F(LiveTeams, AreFoundByType) {
  EXPECT_EQ(GetAllTeams().size(), 9u);
  SetupCurrentFightTeam(TEAM_TYPE::PVPC_TEAM);
  EXPECT_EQ(m_curr_fight_team, GetFightTeam(TEAM_TYPE::PVPC_TEAM));
  SetupEscortFightTeam(TEAM_TYPE::ESCORT_ROB_TEAM);
  // A type that is no escort team changes nothing: the rob team from the line before stays.
  SetupEscortFightTeam(TEAM_TYPE::STAGE_TEAM);
  EXPECT_EQ(m_escort_rob_team, GetFightTeam(TEAM_TYPE::ESCORT_ROB_TEAM));
  EXPECT_FALSE(m_escort_guard_team);
  EXPECT_EQ(m_curr_fight_team, GetFightTeam(TEAM_TYPE::PVPC_TEAM));

  // 10 is no team type, and the stage team is given in its place.
  EXPECT_EQ(GetFightTeam(10), GetFightTeam(TEAM_TYPE::STAGE_TEAM));
  SetupEscortFightTeam(10);
  EXPECT_EQ(m_curr_fight_team, GetFightTeam(TEAM_TYPE::STAGE_TEAM));
}

TEST_F(LiveTeams, TakeOverWhatTheServerSaysOfThem) {
  // Taken before the sync, to show that the team is changed in place and that whoever holds it
  // sees the new heroes.
  const auto held = GetFightTeam(TEAM_TYPE::PVPB_TEAM);
  // The second "2" is dropped, since a hero can stand in a team once. The team keeps its own
  // team_id, whatever the other one carries.
  SyncTeam(TEAM_TYPE::PVPB_TEAM, Team({"1", "2", "2"}, TEAM_TYPE::STAGE_TEAM));
  // Here an unknown type does not fall back to the stage team, which stays empty.
  SyncTeam(10, Team({"4"}));
  SyncTeam(TEAM_TYPE::PVPB_TEAM, nullptr);
  EXPECT_EQ(held->team_sns_pattern, "1,2,0,0,0");
  EXPECT_EQ(held->team_id, TEAM_TYPE::PVPB_TEAM);
  EXPECT_EQ(Heroes(TEAM_TYPE::STAGE_TEAM), "0,0,0,0,0");
  EXPECT_TRUE(CheckNowFightTeam(Team({"1", "2"}), TEAM_TYPE::PVPB_TEAM));
  // The same heroes in another order are another team.
  EXPECT_FALSE(CheckNowFightTeam(Team({"2", "1"}), TEAM_TYPE::PVPB_TEAM));
  EXPECT_FALSE(CheckNowFightTeam(Team({"1", "2"}), 10));
}

TEST_F(LiveTeams, ComeBackFromTheDeviceWhileAllTheirHeroesAreThere) {
  GetFightTeam(TEAM_TYPE::STAGE_TEAM)->ResetTeamSns({"1", "0", "3"});
  GetFightTeam(TEAM_TYPE::PVPB_TEAM)->ResetTeamSns({"2", "4"});
  GetFightTeam(TEAM_TYPE::PVPC_TEAM)->ResetTeamSns({"5", "9"});
  SaveTeam();
  // This is not valid JSON; reading it must leave a team empty instead of failing.
  AccountPrefsFile::SetString("TEAM-4", R"({"main_sn_1":"1","main_sn_2":})");

  ClearAll();
  // The heroes have to be back before the teams are read, as a team with a hero who is not there
  // is refused as a whole.
  AddHeroes();
  own::m_warehouse_chars.erase("4");
  // Hero 9 is put back too, so that the third team is refused for having another player's hero and
  // not for one who is unknown.
  own::m_other_player_chars["9"] = MakeRow<t_account_warehouse_char>();
  ReadTeamFromClient();
  EXPECT_EQ(Heroes(TEAM_TYPE::STAGE_TEAM), "1,0,3,0,0");
  EXPECT_EQ(m_curr_fight_team->main_sn_3, "3");
  EXPECT_EQ(Heroes(TEAM_TYPE::PVPB_TEAM), "0,0,0,0,0");
  EXPECT_EQ(Heroes(TEAM_TYPE::PVPC_TEAM), "0,0,0,0,0");
  EXPECT_EQ(Heroes(TEAM_TYPE::FORCE_WAR_TEAM), "0,0,0,0,0");

  EXPECT_TRUE(CheckTeamCharInWarehouse(nullptr) && CheckTeamCharInWarehouse(Team({})) && CheckTeamIsTrue(Team({})));
  EXPECT_FALSE(CheckTeamIsTrue(nullptr) || CheckTeamCharInWarehouse(Team({"1", "4"})));
}

TEST_F(LiveTeams, TellWhoStandsInThem) {
  GetFightTeam(TEAM_TYPE::STAGE_TEAM)->ResetTeamSns({"3", "1"});
  GetFightTeam(TEAM_TYPE::PVPC_TEAM)->ResetTeamSns({"1", "7"});
  GetFightTeam(TEAM_TYPE::CROSS_ARENA_TEAM_A)->ResetTeamSns({"2"});
  GetMyChar("4")->exist_team_state[5] = true;
  InitInAllTeamState();
  // Hero 1 stands in two teams but is listed once. Hero 7 is listed although the account does not
  // have him.
  EXPECT_EQ(*m_team_char_sns_list, (std::vector<std::string>{"3", "1", "7", "2"}));
  EXPECT_TRUE(CheckInAllTeamOrNot("2") && !CheckInAllTeamOrNot("4") && !CheckInAllTeamOrNot("0"));
  EXPECT_EQ(GetMyChar("1")->exist_team_state, (std::array{true, false, true, false, false, false}));
  // Hero 2 is in the list of those in a team, but a place in a cross arena team sets no flag.
  EXPECT_EQ(GetMyChar("2")->exist_team_state, (std::array<bool, 6>{}));
  // InitInAllTeamState() leaves the flags of heroes outside the teams alone;
  // UpdateStateByEditTeam() clears them.
  EXPECT_TRUE(GetMyChar("4")->exist_team_state[5]);
  UpdateStateByEditTeam();
  EXPECT_FALSE(GetMyChar("4")->exist_team_state[5]);

  EXPECT_TRUE(CheckInTeam("3"));
  // CheckInTeam() looks at the current team, so hero 2, who stands in another one, is not found,
  // and an empty slot is no hero.
  for (const auto* sn : {"2", "0", ""}) EXPECT_FALSE(CheckInTeam(sn)) << sn;
}

TEST_F(LiveTeams, GiveCopiesOfTheirHeroes) {
  GetFightTeam(TEAM_TYPE::PVPB_TEAM)->ResetTeamSns({"1", "0", "3", "9"});
  BackupTeam_WarehouseCharData(TEAM_TYPE::PVPB_TEAM);
  std::string sns;
  for (const auto& hero : m_backup_warehouse_char_set) sns += hero ? hero->sn : "-";
  // The copies keep their places: the empty slots and hero 9, who belongs to another player, leave
  // gaps.
  EXPECT_EQ(sns, "1-3--");
  m_backup_warehouse_char_set[0]->level = 50;
  EXPECT_NE(GetMyChar("1")->level, 50);
}

}  // namespace
