/*
 * Keeps the definitions of magic weapons and what accounts have of them, and sums up what they
 * bring. Operations that begin with Build start from an empty table, while those for Update put
 * single rows into the present one. Values lie by weapon and type, for other players by guid
 * before that, and both sums at the end walk through them by the same helper.
 */
#include "game/app/GameGlobalVariables.h"
#include "game/data/GameDataSystem_items.h"
#include "game/data/GameDataSystem_warehouse.h"
#include "game/data/MultilanguageManager.h"
#include "game/data/Tables.h"

namespace GameDataSystem {

using MultilanguageManager::GetStringValue;

namespace {

// Calls with each value of all magic weapons of the account or another player.
template <class F> void ForMagicValues(const std::string& guid, F add) {
  if (guid.empty()) return LogWarning("Magic weapons of no account were asked for");
  const auto others = m_others_magic_weapon_values.find(guid);
  // The own account is read from its own table, even if rows with its guid are among the others.
  const bool own = guid == GameGlobalVariables::account_guid;
  // Past this line others is valid whenever it is used, since the own account doesn't touch it.
  if (!own && others == m_others_magic_weapon_values.end()) return;
  for (const auto& [id, values] : own ? m_account_magic_weapon_values : others->second) {
    for (const auto& [type, row] : values) add(*row);
  }
}

}  // namespace

void BuildMagicWeaponUnlockData(const List<Row<t_magic_weapon_unlock_data>>& rows) {
  own::m_magic_weapon_unlock_data.clear();
  for (const auto& row : rows) own::m_magic_weapon_unlock_data[row->mw_id].push_back(row);
}
void BuildMagicWeaponCostData(const List<Row<t_magic_weapon_cost_data>>& rows) {
  own::m_magic_weapon_cost_data.clear();
  for (const auto& row : rows) own::m_magic_weapon_cost_data[row->mw_id][row->cost_type].push_back(row);
}
// Found by weapon, then team level, then type of value.
void BuildMagicWeaponValuesLimitData(const List<Row<t_magic_weapon_values_limit>>& rows) {
  own::m_magic_weapon_values_limit.clear();
  for (const auto& row : rows) {
    AddOnce(own::m_magic_weapon_values_limit[row->mw_id][row->team_level], row->_type, row);
  }
}
void BuildMagicWeaponIconData(const List<Row<t_magic_weapon_icon_data>>& rows) {
  own::m_magic_weapon_icon_data.clear();
  for (const auto& row : rows) {
    // Name and description are overwritten by their translations, so the same rows shouldn't be
    // passed in twice.
    row->_name = GetStringValue(row->_name);
    row->_des = GetStringValue(row->_des);
    AddOnce(own::m_magic_weapon_icon_data, row->mw_id, row);
  }
}

// A full answer: weapons that it doesn't name are gone afterwards. Update alone would keep them.
void BuildAccountMagicWeaponData(const List<Row<t_account_magic_weapon>>& rows) {
  own::m_account_magic_weapon.clear();
  UpdateAccountMagicWeaponData(rows);
}
void UpdateAccountMagicWeaponData(const List<Row<t_account_magic_weapon>>& rows) {
  for (const auto& row : rows) own::m_account_magic_weapon[row->mw_id] = row;
}

void BuildAccountMagicWeaponUnlockData(const List<Row<t_account_magic_weapon_unlock>>& rows) {
  own::m_account_magic_weapon_unlock.clear();
  UpdateAccountMagicWeaponUnlockData(rows);
}
// Within a weapon value_order tells the lines apart. A known one is replaced at its place and a
// new one goes to the end, so the list is in order of arrival, not sorted by value_order.
void UpdateAccountMagicWeaponUnlockData(const List<Row<t_account_magic_weapon_unlock>>& rows) {
  for (const auto& row : rows) {
    // Creates an empty list for a weapon seen for the first time, in which the search finds
    // nothing and the row is appended.
    auto& lines = own::m_account_magic_weapon_unlock[row->mw_id];
    const auto line =
        std::find_if(lines.begin(), lines.end(), [&](const auto& old) { return old->value_order == row->value_order; });
    if (line == lines.end()) {
      lines.push_back(row);
    } else {
      *line = row;
    }
  }
}

void BuildAccountMagicWeaponValuesData(const List<Row<t_account_magic_weapon_values>>& rows) {
  own::m_account_magic_weapon_values.clear();
  UpdateAccountMagicWeaponValuesData(rows);
}
// A row carries the whole value and takes the place of the old one; nothing is added up here.
void UpdateAccountMagicWeaponValuesData(const List<Row<t_account_magic_weapon_values>>& rows) {
  for (const auto& row : rows) own::m_account_magic_weapon_values[row->mw_id][row->_type] = row;
}
// Several players are kept side by side. Nothing is cleared, so values that new rows don't name
// stay as they were.
void SetupOthersMagicWeaponData(const List<Row<t_account_magic_weapon_values>>& rows) {
  for (const auto& row : rows) own::m_others_magic_weapon_values[row->guid][row->mw_id][row->_type] = row;
}

void UpdateQueueMagicWeaponValuesData(const List<Row<t_account_magic_weapon_change_values>>& rows) {
  Replace(own::m_queue_magic_weapon_change_values, rows, &t_account_magic_weapon_change_values::value_order);
}

EquipValues GetAccountMagicWeaponValues(const std::string& guid) {
  EquipValues values{};
  ForMagicValues(guid, [&](const t_account_magic_weapon_values& row) {
    // CalEquipBaseValue returns a changed copy, so the sum has to be assigned back for each row.
    values = CalEquipBaseValue(values, row._type, row._value);
  });
  return values;
}

// Other types are passed over: FIGHT_POINT rows of 120 and 80 beside one of 500 HP give 200. An
// unknown account has 0.
int GetAccountMagicWeaponFightPoints(const std::string& guid) {
  int sum = 0;
  ForMagicValues(guid, [&](const t_account_magic_weapon_values& row) {
    if (row._type == ITEM_EFFECT::FIGHT_POINT) sum += row._value;
  });
  return sum;
}

}  // namespace GameDataSystem
