// What comes back when heroes and equipment start again: most of what was spent on them.
#pragma once

#include "game/data/GameDataSystem_rewards.h"
#include "game/data/records/warehouse.h"

namespace RecastReturns {

t_reward_info OfHero(const t_account_warehouse_char& hero, bool destroy);
t_reward_info OfEquip(const t_account_warehouse_equip& equip);
int CostOf(int recycle_type, int rank);

}  // namespace RecastReturns
