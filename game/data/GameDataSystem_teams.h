// The account's teams. There is one of each kind (TEAM_TYPE), and whoever holds it sees it change.
#pragma once

#include "game/data/Stored.h"
#include "game/data/records/team.h"
#include "game/data/records/warehouse.h"

namespace GameDataSystem {

PER_LOGIN(m_team_dict, OrderedMap<int, Row<t_account_team>>);  // by team type (TEAM_TYPE)
PER_LOGIN(m_curr_fight_team, Row<t_account_team>);             // that the next fight takes
inline int m_now_team_id = 1;
PER_ACCOUNT(m_backup_warehouse_char_set, List<Row<t_account_warehouse_char>>);
PER_ACCOUNT(m_team_char_sns_list, List<std::string>);  // who stands in any team, since the last RebuildAllTeamSns
PER_ACCOUNT(m_team_char_sns_hash, std::set<std::string>);

// ---- Teams
void InitialTeams();  // all of them empty
void CreateTeam(int type);
void SaveTeamToDict(int type, const Row<t_account_team>& team);
Row<t_account_team> GetFightTeam(int type);  // the stage team for an unknown type
List<Row<t_account_team>> GetAllTeams();
void SetupCurrentFightTeam(int type);
void SetupEscortFightTeam(int type);
bool CheckNowFightTeam(const Row<t_account_team>& team, int type);  // whether it has the heroes of that live team

// ---- Their heroes
bool CheckInTeam(const std::string& sn);  // the stage team
void RebuildAllTeamSns();
List<std::string> RebuildAllTeamSnList();
inline bool CheckInAllTeamOrNot(const std::string& sn) { return m_team_char_sns_hash.contains(sn); }
// Which teams a hero stands in, by type. The teams of the cross-server arena are not told.
void UpdateInAllTeamState(const std::string& sn, std::array<bool, 6>& flags);
void UpdateStateByEditTeam();  // of all heroes
void InitInAllTeamState();     // of those in teams
// Whether the account still has all heroes of the team. No team has none that is missing, but is not true.
bool CheckTeamCharInWarehouse(const Row<t_account_team>& team);
bool CheckTeamIsTrue(const Row<t_account_team>& team);
// The five heroes as they are now; none for an empty place.
List<Row<t_account_warehouse_char>> CopyWarehouseCharDataOfTeam(int type);
void BackupTeam_WarehouseCharData(int type);

// ---- Their copies on the device
void SaveTeamToClient(int type, const Row<t_account_team>& team);
void SaveTeam();  // all of them
void ReadTeamFromClient();
// Takes over what the server says of a team. One of an unknown type is left out.
void SyncTeam(int type, const Row<t_account_team>& team);

}  // namespace GameDataSystem
