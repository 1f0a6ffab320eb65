/*
 * Keeps the amounts of the account's currencies under their ids and changes them. The versions
 * that take a name translate it with m_market_cost_names and go on to those that take an id, so
 * the market tables must be filled first. Setting takes an amount as it is, while adding holds the
 * sum within the currency's limits.
 */
#include "game/data/GameDataSystem_account.h"

#include <limits>

#include "game/app/GameEventManager.h"
#include "game/data/GameDataSystem_missions.h"
#include "game/data/GameDataSystem_shops.h"
#include "game/data/GameEventDef_data.h"

namespace GameDataSystem {

void UpdateVipLevel(int vip_level) {
  // The level is stored before the event goes out, so that listeners already read the new one from
  // vip().
  m_account_level->vip = vip_level;
  dispatchEvent(GameEventDef::VIP_LEVEL_UP);
  CheckVipDailyMission();
}

// What the rows leave out keeps its amount.
void Rebuild_Account_Resource_Dict(const List<Row<t_account_warehouse_resources>>& rows) {
  for (const auto& row : rows) SetAccountResource(row->resource_id, row->resource_value);
}

int GetAccountResource(int id) { return Lookup(m_account_warehouse_resources_dict, id); }
int GetAccountResource(const std::string& name) { return GetAccountResource(Lookup(m_market_cost_names, name)); }

int GetAccontResourceMax(const std::string& name) {
  if (const auto cost = Lookup(m_market_cost_type, Lookup(m_market_cost_names, name))) return cost->cost_max_value;
  LogWarning("There is no currency " + name);
  return 0;
}

bool SetAccountResource(int id, int amount) {
  // A new entry counts as a change even when its amount is 0. If 50 is stored and 70 comes,
  // emplace does nothing and the exchange gives back 50, which differs; if the id is new, both are
  // equal and added decides.
  const bool added = own::m_account_warehouse_resources_dict.emplace(id, amount).second;
  return std::exchange(own::m_account_warehouse_resources_dict[id], amount) != amount || added;
}

bool SetAccountResource(const std::string& name, int amount) {
  // Id 0 means that the name was not found.
  if (const int id = Lookup(m_market_cost_names, name)) return SetAccountResource(id, amount);
  LogWarning("There is no currency " + name);
  return false;
}

bool SetAccountResource(const Row<t_ap_data>& data) {
  return data && SetAccountResource(data->ap_name, data->ap_current);
}

bool AddAccountResource(int id, int amount) {
  if (amount == 0) return false;
  const auto cost = Lookup(m_market_cost_type, id);
  const std::int64_t most = cost ? cost->cost_max_value : std::numeric_limits<int>::max();
  // The sum is made in 64 bits because two large amounts can exceed an int. With a limit of 999,
  // 990 + 20 is stored as 999, and 30 - 50 as 0.
  const std::int64_t sum = std::int64_t{GetAccountResource(id)} + amount;
  own::m_account_warehouse_resources_dict[id] = static_cast<int>(std::max<std::int64_t>(std::min(most, sum), 0));
  return true;
}

bool AddAccountResource(const std::string& name, int amount) {
  if (const int id = Lookup(m_market_cost_names, name)) return AddAccountResource(id, amount);
  LogWarning("There is no currency " + name);
  return false;
}

}  // namespace GameDataSystem
