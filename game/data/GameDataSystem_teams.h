// The account's teams.
#pragma once

#include "game/data/Stored.h"
#include "game/data/records/team.h"
#include "game/data/records/warehouse.h"

namespace GameDataSystem {

PER_LOGIN(m_team_dict, OrderedMap<int, Row<t_account_team>>);  // by team type (TEAM_TYPE)
PER_LOGIN(m_curr_fight_team, Row<t_account_team>);
inline int m_now_team_id = 1;
PER_ACCOUNT(m_backup_warehouse_char_set, List<Row<t_account_warehouse_char>>);
PER_ACCOUNT(m_team_char_sns_list, List<std::string>);
PER_ACCOUNT(m_team_char_sns_hash, std::set<std::string>);

void InitialTeams();
void SaveTeam();  // on the device

}  // namespace GameDataSystem
