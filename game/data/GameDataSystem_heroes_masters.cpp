/*
 * Works out what an account gains from its master level. The own account's level comes from
 * m_account_master_level, that of another player from rows stored under his guid, and the level
 * then picks a row of the level table. Points and values both take this path, so without a level
 * row they come out as 0.
 */
#include "game/data/GameDataSystem_account.h"
#include "game/data/GameDataSystem_heroes.h"
#include "game/data/GameDataSystem_items.h"
#include "game/data/GameDataSystem_warehouse.h"

namespace GameDataSystem {

namespace {

// The row of the level that the account or another player has reached.
Row<t_master_level_data> GetMasterLevel(const std::string& guid) {
  // The own row goes before one that is stored for other players under the same guid.
  const bool own = m_account_master_level && m_account_master_level->guid == guid;
  const auto account = own ? m_account_master_level : Lookup(m_other_player_master_level, guid);
  if (!account) LogWarning("No master level is known of the account " + guid);
  return account ? Lookup(m_master_level_data_dict, account->lv) : nullptr;
}

}  // namespace

void SetupMasterLevelData(const List<Row<t_master_level_data>>& master_level_data) {
  own::m_master_level_data_dict.clear();
  for (const auto& row : master_level_data) own::m_master_level_data_dict[row->lv] = row;
}

// Adds or replaces one player and leaves the others as they are. A null row changes nothing.
void SetupOtherPlayerMasterData(const Row<t_account_master_level>& master_data) {
  if (master_data) own::m_other_player_master_level[master_data->guid] = master_data;
}

int GetAccountMasterFightPoints(const std::string& guid) {
  const auto level = GetMasterLevel(guid);
  return level ? level->fight_points : 0;
}

EquipValues GetAccountMasterValues(const std::string& guid) {
  EquipValues values{};
  if (const auto level = GetMasterLevel(guid)) {
    // values is passed by reference and grows from call to call, starting from zeros.
    SetupMasterValuesByType(ITEM_EFFECT::HP, level->hp, values);
    SetupMasterValuesByType(ITEM_EFFECT::ATK, level->atk, values);
    SetupMasterValuesByType(ITEM_EFFECT::DEF, level->def, values);
    SetupMasterValuesByType(ITEM_EFFECT::CRI, level->cri, values);
    SetupMasterValuesByType(ITEM_EFFECT::ANTI_CRI, level->anti_cri, values);
    SetupMasterValuesByType(ITEM_EFFECT::CDR, level->cdr, values);
    SetupMasterValuesByType(ITEM_EFFECT::BREAK_ARMOR, level->break_armor, values);
  }
  return values;
}

void SetupMasterValuesByType(int type, int set_value, EquipValues& master_values) {
  master_values = CalEquipBaseValue(master_values, type, set_value);
}

}  // namespace GameDataSystem
