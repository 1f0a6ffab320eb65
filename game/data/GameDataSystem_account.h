// The account itself, its currencies, and what the last answers brought in.
#pragma once

#include "game/data/Stored.h"
#include "game/data/records/account.h"

namespace GameDataSystem {

// ---- The account
PER_ACCOUNT(m_account_info, Row<t_account_info>);
PER_LOGIN(m_account_level, Row<t_account_level>);  // always there
PER_ACCOUNT(m_account_master_level, Row<t_account_master_level>);
PER_ACCOUNT(m_account_warehouse_resources_dict, OrderedMap<int, int>);  // resource id -> amount
PER_LOGIN(m_feat_point_reward, int);

inline int team_level() { return m_account_level->team_level; }
inline int team_exp() { return m_account_level->team_exp; }
inline int vip() { return m_account_level->vip; }
void UpdateVipLevel(int vip_level);

// ---- Currencies and counters, by cost type or by its field name. An unknown one counts 0.
void Rebuild_Account_Resource_Dict(const List<Row<t_account_warehouse_resources>>& rows);
int GetAccountResource(int id);
int GetAccountResource(const std::string& name);
int GetAccontResourceMax(const std::string& name);
// Each tells whether the amount changed. Setting knows no limits, adding keeps between 0 and the most allowed.
bool SetAccountResource(int id, int amount);
bool SetAccountResource(const std::string& name, int amount);
bool SetAccountResource(const Row<t_ap_data>& data);
bool AddAccountResource(int id, int amount);
bool AddAccountResource(const std::string& name, int amount);
inline int game_ap() { return GetAccountResource("game_ap"); }
inline int game_ap_max() { return GetAccountResource("game_ap_max"); }
inline int game_money() { return GetAccountResource("game_money"); }
inline int game_gold() { return GetAccountResource("game_gold"); }

}  // namespace GameDataSystem
