// Teams of heroes.
#pragma once

#include "game/game.h"

// What a team is for: its `team_id`.
namespace TEAM_TYPE {
enum {
  STAGE_TEAM = 1,
  PVPB_TEAM = 2,
  PVPC_TEAM = 3,
  FORCE_WAR_TEAM = 4,
  ESCORT_ROB_TEAM = 5,
  ESCORT_GUARD_TEAM = 6,
  CROSS_ARENA_TEAM_A = 7,
  CROSS_ARENA_TEAM_B = 8,
  CROSS_ARENA_TEAM_C = 9
};
}

// One team of heroes: three main and two support heroes, each named by the serial of an owned hero; "0" is an empty
// slot. The named slots travel; all else goes through `team_sns`, and BuildTeamSns sets it after a team was read.
struct t_account_team {
  RECORD(t_account_team)
  FIELD(std::string, guid);             // account id of the team's owner
  FIELD(int, team_id) = 0;              // TEAM_TYPE
  FIELD(std::string, main_sn_1) = "0";  // the team leader
  FIELD(std::string, main_sn_2) = "0";
  FIELD(std::string, main_sn_3) = "0";
  FIELD(std::string, sub_sn_1) = "0";
  FIELD(std::string, sub_sn_2) = "0";
  FIELD(int, sub_sk_1) = 0;        // skill chosen for the first support hero
  FIELD(int, sub_sk_2) = 0;        // and for the second
  FIELD(int, fight_points) = 0;    // computed by the server
  FIELD(std::string, karma_data);  // bonds that the team's heroes fulfil
  FIELD(int, exp_bonus) = 0;
  FIELD(int, money_bonus) = 0;
  FIELD(std::string, team_sns_pattern);  // the five serials joined with ","; equal for equal teams

  using Slots = std::array<std::string, 5>;
  Slots team_sns{"0", "0", "0", "0", "0"};  // main 1 to 3, support 1 and 2

  t_account_team() = default;
  t_account_team(std::string guid, int team_id) : guid(std::move(guid)), team_id(team_id) {}

  void BuildTeamSns();
  // A hero in two slots stays in the first one.
  void FixTeamSnData();
  void BuildSnsPattern();
  // All but the kind of team.
  void Copy(const t_account_team& other);
  void ResetTeamSns(const Slots& sns);

  std::string GetCharSn(int index) const;  // "0" also for a wrong index
  void SetCharSn(int index, const std::string& sn);
  void RemoveCharSn(int index) { SetCharSn(index, "0"); }
  void SwapCharSn(int index_1, int index_2);
  void ClearCharSn() { ResetTeamSns({}); }

  bool CheckInTeam(const std::string& sn) const { return std::ranges::find(team_sns, sn) != team_sns.end(); }
  int GetCharPos(const std::string& sn) const;  // 0 also for who is not in the team
  bool IsEmpty() const { return GetTeamCount() == 0; }
  bool IsFull() const { return GetTeamCount() == 5; }
  bool HasNoLeader() const { return main_sn_1.empty() || main_sn_1 == "0"; }
  int GetTeamCount() const;
  Slots& GetTeamAllSn() { return team_sns; }
  Slots ConvertToTeamSnsArray_NoEmpty() const;  // the heroes first, then the empty slots
};
