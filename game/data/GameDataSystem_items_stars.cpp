/*
 * Files the star, spell, fusion and recycling tables under the keys by which they are later looked
 * up. Each setup empties its map before filling it, so running it again with a new table leaves
 * nothing of the old one. Tables where several rows may share a key go through BuildGroups, while
 * the equipment money and recycling tables take their rows through AddOnce.
 */
#include "game/data/GameDataSystem_heroes.h"
#include "game/data/GameDataSystem_items.h"
#include "game/data/Tables.h"

namespace GameDataSystem {

namespace {

template <class Map, class Rows, class Key> void BuildGroups(Map& groups, const Rows& rows, const char* name, Key key) {
  groups.clear();
  // The warning does not end the call. The map is already empty here, so a missing table leaves no
  // groups instead of outdated ones.
  if (!rows) LogWarning(std::string("There is no table of ") + name);
  for (const auto& row : rows) AddToGroup(groups, key(*row), row);
}

}  // namespace

void SetupStarUpEquipData(const List<Row<t_star_up_equip_set>>& rows) {
  BuildGroups(own::m_star_up_data_equip, rows, "equipment stars",
              [](const auto& row) { return Join("-", row.type_id, row.rank); });
}
void SetupStarUpData_EquipExp(const List<Row<t_star_up_equip_exp_set>>& rows) {
  BuildGroups(own::m_star_up_data_equip_exp, rows, "star experience", [](const auto& row) { return row.exp_type; });
}
// ForAbilities asks for these groups with the rank_tag of an item, so ability_type and rank_tag
// must use the same values.
void SetupStarUpData_EquipAbility(const List<Row<t_star_up_equip_ability_set>>& rows) {
  BuildGroups(own::m_star_up_data_equip_ability, rows, "star abilities",
              [](const auto& row) { return row.ability_type; });
}
void SetupSpellUpMoneyData(const List<Row<t_spell_up_money_set>>& rows) {
  BuildGroups(own::m_spell_up_money_data, rows, "spell costs", [](const auto& row) { return row.char_rank; });
}
void SetupFusionSetData(const List<Row<t_fusion_set>>& rows) {
  BuildGroups(own::m_fusion_data, rows, "hero fusions",
              [](const auto& row) { return Join("-", row.main_char_id, row.main_char_rank); });
}

void SetupStarUpData_EquipMoney(const List<Row<t_star_up_equip_money_data>>& rows) {
  own::m_star_up_data_equip_money.clear();
  for (const auto& row : rows) AddOnce(own::m_star_up_data_equip_money, row->rank, row);
}
void SetupRecycleCostData(const List<Row<t_recycle_cost_data>>& rows) {
  own::m_recycle_cost_data_dict.clear();
  for (const auto& row : rows) AddOnce(own::m_recycle_cost_data_dict, Join("-", row->type, row->rank), row);
}

}  // namespace GameDataSystem
