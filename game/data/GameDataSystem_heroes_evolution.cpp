/*
 * Keeps the tables for evolving heroes and sums what a hero's evolution slots add to his values.
 * The definition tables are replaced as a whole, while the Update functions merge rows of owned
 * heroes, or of other players' heroes, into what is there. GetAccountEvoValues needs both sides:
 * the definitions give the evolution type, the stored slots give the levels reached.
 */
#include "game/data/GameDataSystem_heroes.h"
#include "game/data/GameDataSystem_items.h"
#include "game/data/GameDataSystem_warehouse.h"

namespace GameDataSystem {

namespace {

// What an answer leaves out stays as it was.
template <class Map, class Rows, class Key> void Build(Map& table, const Rows& rows, Key key) {
  if (!rows) return;
  table.clear();
  // The key is a pointer to a member, so one template serves tables keyed by different fields.
  for (const auto& row : rows) AddOnce(table, (*row).*key, row);
}

}  // namespace

void SetupGameEvolutionData(const List<Row<t_game_evolution_data>>& data_rows) {
  Build(own::m_game_evolution_data, data_rows, &t_game_evolution_data::_name);
}

void SetupEvolutionCharacterData(const List<Row<t_evolution_character_data>>& data_rows) {
  if (!data_rows) return;
  Build(own::m_evolution_character_data, data_rows, &t_evolution_character_data::cid);
  own::m_can_evolution_char_data.clear();
  own::m_evolutioned_char_data.clear();
  // Both directions are derived from the table just built, not from the raw rows, so they agree
  // with it.
  for (const auto& [cid, row] : m_evolution_character_data) {
    // An evo_cid of "0" marks a hero who evolves no further.
    if (row->evo_cid == "0") continue;
    own::m_can_evolution_char_data[cid] = row->evo_cid;
    AddOnce(own::m_evolutioned_char_data, row->evo_cid, cid);
  }
}

void SetupEvolutionCostData(const List<Row<t_evolution_cost_data>>& data_rows) {
  Build(own::m_evolution_cost_data, data_rows, &t_evolution_cost_data::cid);
}
void SetupEvolutionSlot(const List<Row<t_evolution_slot>>& data_rows) {
  Build(own::m_evolution_slot, data_rows, &t_evolution_slot::evo_level);
}
void SetupEvolutionSlotCostData(const List<Row<t_evolution_slot_cost>>& data_rows) {
  Build(own::m_evolution_slot_cost, data_rows, &t_evolution_slot_cost::slot_level);
}

void SetupEvolutionTypeSlotData(const List<Row<t_evolution_type_slot_data>>& data_rows) {
  if (!data_rows) return;
  own::m_evolution_type_slot_data.clear();
  for (const auto& row : data_rows) {
    AddOnce(own::m_evolution_type_slot_data[row->type_id][row->slot_order], row->slot_level, row);
  }
}

void SetupAccountCharEvoData(const List<Row<t_account_warehouse_char_evo>>& data_rows) {
  own::m_warehouse_char_evo.clear();
  UpdateAccountCharEvoData(data_rows);
}
void UpdateAccountCharEvoData(const List<Row<t_account_warehouse_char_evo>>& data_rows) {
  // A newer row for the same hero replaces the older one.
  for (const auto& row : data_rows) own::m_warehouse_char_evo[row->char_sn] = row;
}
void SetupAccountCharEvoSlotData(const List<Row<t_account_warehouse_char_evo_slot>>& data_rows) {
  own::m_warehouse_char_evo_slot.clear();
  UpdateAccountCharEvoSlotData(data_rows);
}
void UpdateAccountCharEvoSlotData(const List<Row<t_account_warehouse_char_evo_slot>>& data_rows) {
  for (const auto& row : data_rows) own::m_warehouse_char_evo_slot[row->char_sn][row->slot_order] = row;
}
void UpdateOthersCharEvoSlotData(const List<Row<t_account_warehouse_char_evo_slot>>& data_rows) {
  // Other players' slots stay in a table of their own, so that they don't mix with the account's.
  for (const auto& row : data_rows) own::m_others_char_evo_slot[row->char_sn][row->slot_order] = row;
}

std::array<int, 23> GetAccountEvoValues(const std::string& char_sn, const std::string& cid) {
  EquipValues values{};
  const auto evolution = Lookup(m_evolution_character_data, cid);
  if (!evolution) return values;
  // The account's own slots win if a hero's sn is in both tables.
  const auto& all_slots =
      m_warehouse_char_evo_slot.contains(char_sn) ? m_warehouse_char_evo_slot : m_others_char_evo_slot;
  const auto type = m_evolution_type_slot_data.find(evolution->evo_type);
  const auto slots = all_slots.find(char_sn);
  if (slots == all_slots.end() || type == m_evolution_type_slot_data.end()) return values;
  for (const auto& [order, slot] : slots->second) {
    // A slot of order 3 at level 4 reads the row under type, 3, 4. Rows of lower levels are not
    // added, so slot_value has to stand for the level as a whole.
    const auto row = Lookup(type->second, order, slot->slot_level);
    if (row) SetupMasterValuesByType(row->slot_type, row->slot_value, values);
  }
  return values;
}

}  // namespace GameDataSystem
