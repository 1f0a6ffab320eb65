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

}  // namespace GameDataSystem
