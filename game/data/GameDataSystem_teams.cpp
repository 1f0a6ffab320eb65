/*
 * Holds one live team per type in m_team_dict and mirrors the teams to the device as JSON.
 * InitialTeams comes first, since SyncTeam and ReadTeamFromClient pass over types that the dict
 * lacks. The current and escort fight teams are the dict's own rows, so SyncTeam writes into a row
 * instead of putting a new one in its place. A stored team comes back only if the warehouse still
 * has its heroes.
 */
#include "game/data/GameDataSystem_teams.h"

#include "engine/formats/Json.h"
#include "game/app/AppPlayerPrefs.h"
#include "game/data/GameDataSystem_escort.h"
#include "game/data/GameDataSystem_warehouse.h"
#include "game/data/Tables.h"

namespace GameDataSystem {

namespace {

std::string PrefsKey(int type) { return Join("-", "TEAM", type); }

// None also when a hero of it is gone.
Row<t_account_team> TryGetTeamFromClient(int type) {
  const auto text = AccountPrefsFile::GetString(PrefsKey(type));
  if (text.empty()) return {};
  try {
    const auto team = MakeRow(ReadJson<t_account_team>(text));
    team->BuildTeamSns();
    return CheckTeamIsTrue(team) ? team : nullptr;
  } catch (const Json::Error& error) {
    // A broken text counts like a missing one: SyncTeam gets none and leaves the live team as it
    // is.
    LogWarning("The device's copy of team " + std::to_string(type) + " cannot be read: " + error.what());
    return {};
  }
}

}  // namespace

// ---- Teams

void InitialTeams() {
  own::m_team_dict.clear();
  for (int type = TEAM_TYPE::STAGE_TEAM; type <= TEAM_TYPE::CROSS_ARENA_TEAM_C; ++type) CreateTeam(type);
  SetupCurrentFightTeam(TEAM_TYPE::STAGE_TEAM);
}

void CreateTeam(int type) { SaveTeamToDict(type, MakeRow(t_account_team("", type))); }

void SaveTeamToDict(int type, const Row<t_account_team>& team) {
  team->BuildTeamSns();
  own::m_team_dict[type] = team;
}

Row<t_account_team> GetFightTeam(int type) {
  if (const auto team = Lookup(m_team_dict, type)) return team;
  // Silent while the dict is empty, when no type can be found and the result is null.
  if (!m_team_dict.empty()) LogWarning("Not found team : " + std::to_string(type));
  return Lookup(m_team_dict, TEAM_TYPE::STAGE_TEAM);
}

List<Row<t_account_team>> GetAllTeams() { return Values(m_team_dict); }

void SetupCurrentFightTeam(int type) { own::m_curr_fight_team = GetFightTeam(type); }

void SetupEscortFightTeam(int type) {
  // A type without a team resets the current fight team; a known one of neither escort kind
  // changes nothing.
  if (!m_team_dict.contains(type)) return SetupCurrentFightTeam(TEAM_TYPE::STAGE_TEAM);
  if (type == TEAM_TYPE::ESCORT_ROB_TEAM) own::m_escort_rob_team = GetFightTeam(type);
  if (type == TEAM_TYPE::ESCORT_GUARD_TEAM) own::m_escort_guard_team = GetFightTeam(type);
}

bool CheckNowFightTeam(const Row<t_account_team>& team, int type) {
  const auto live = Lookup(m_team_dict, type);
  return team && live && team->team_sns_pattern == live->team_sns_pattern;
}

// ---- Their heroes

bool CheckInTeam(const std::string& sn) { return sn != "0" && GetFightTeam(TEAM_TYPE::STAGE_TEAM)->CheckInTeam(sn); }

void RebuildAllTeamSns() {
  own::m_team_char_sns_hash.clear();
  own::m_team_char_sns_list = std::vector<std::string>();
  for (const auto& [type, team] : m_team_dict) {
    for (const auto& sn : team->team_sns) {
      // insert tells whether the serial is new, so teams A, B and B, C give A, B, C, with B once.
      if (sn != "0" && own::m_team_char_sns_hash.insert(sn).second) own::m_team_char_sns_list.push_back(sn);
    }
  }
}

List<std::string> RebuildAllTeamSnList() {
  RebuildAllTeamSns();
  return m_team_char_sns_list;
}

void UpdateInAllTeamState(const std::string& sn, std::array<bool, 6>& flags) {
  // Place i tells of type i + 1: flags[0] is type 1 and flags[5] is type 6.
  for (int i = 0; i < 6; ++i) flags[i] = GetFightTeam(i + 1)->CheckInTeam(sn);
}

void UpdateStateByEditTeam() {
  // Goes through all heroes, so one who has left his last team loses his old flags;
  // InitInAllTeamState does not reach him.
  for (const auto& [sn, hero] : m_warehouse_chars) UpdateInAllTeamState(sn, hero->exist_team_state);
}

void InitInAllTeamState() {
  for (const auto& sn : RebuildAllTeamSnList()) {
    if (const auto hero = GetMyChar(sn)) UpdateInAllTeamState(sn, hero->exist_team_state);
  }
}

bool CheckTeamCharInWarehouse(const Row<t_account_team>& team) { return !team || CheckTeamIsTrue(team); }

bool CheckTeamIsTrue(const Row<t_account_team>& team) {
  // Empty places pass, so a team with nobody in it is true.
  return team && std::ranges::all_of(team->team_sns, [](auto& sn) { return sn == "0" || InMyWareHouse(sn); });
}

List<Row<t_account_warehouse_char>> CopyWarehouseCharDataOfTeam(int type) {
  const auto team = GetFightTeam(type);
  if (!team) return {};
  List<Row<t_account_warehouse_char>> heroes;
  for (const auto& sn : team->team_sns) {
    const auto hero = GetMyChar(sn);
    // The null keeps each hero at the index he has in team_sns.
    heroes.push_back(hero ? hero->Copy() : nullptr);
  }
  return heroes;
}

void BackupTeam_WarehouseCharData(int type) { own::m_backup_warehouse_char_set = CopyWarehouseCharDataOfTeam(type); }

// ---- Their copies on the device

void SaveTeamToClient(int type, const Row<t_account_team>& team) {
  team->BuildTeamSns();
  AccountPrefsFile::SetString(PrefsKey(type), WriteJson(*team));
}

void SaveTeam() {
  for (const auto& [type, team] : m_team_dict) SaveTeamToClient(type, team);
}

void ReadTeamFromClient() {
  // SyncTeam alters rows but not the dict's entries, so the loop can go on; each team taken over
  // is also written back.
  for (const auto& [type, live] : m_team_dict) SyncTeam(type, TryGetTeamFromClient(type));
}

void SyncTeam(int type, const Row<t_account_team>& team) {
  const auto live = Lookup(m_team_dict, type);
  if (!team || !live) return;
  live->Copy(*team);
  SaveTeamToClient(type, live);
}

}  // namespace GameDataSystem
