// What items are and how they grow.
#pragma once

#include "game/data/Stored.h"
#include "game/data/records/items.h"

// What a hero gains in all: a sum for each ITEM_EFFECT that fights know. Those in percent count hundredths.
using EquipValues = std::array<int, 23>;

namespace GameDataSystem {

// ---- Definitions
PER_LOGIN(m_item_data, OrderedMap<int, Row<t_item_data>>);  // by guid
KEPT(m_item_data_list, List<Row<t_item_data>>);
KEPT(m_item_data_by_rank, std::map<std::pair<int, int>, Row<t_item_data>>);  // the first of a sub_type and rank
PER_LOGIN(m_char_piece_data, OrderedMap<int, std::string>);                  // item guid -> string_tag
PER_LOGIN(m_char_piece_ids, OrderedMap<std::string, int>);                   // and back, the last one of a hero
PER_LOGIN(m_fusion_data, OrderedMap<std::string, Row<t_fusion_data>>);
KEPT(m_merge_fusion_data, OrderedMap<int, Row<t_merge_fusion_data>>);  // by id
KEPT(m_piece_to_fusion_dict, OrderedMap<int, Row<t_item_data>>);       // by id_tag
PER_LOGIN(m_equip_star_up_exp_fusion, List<int>);

// ---- Growth
KEPT(m_strengthen_data_equip, OrderedMap<std::string, Row<t_strengthen_data>>);
KEPT(m_strengthen_data_spell_book, OrderedMap<std::string, Row<t_strengthen_data>>);
KEPT(m_strengthen_data_artifact, OrderedMap<std::string, Row<t_strengthen_data_artifact>>);
KEPT(m_strengthen_artifact_value, OrderedMap<std::string, Row<t_strengthen_artifact_value>>);
KEPT(m_strengthen_forging_equip, OrderedMap<int, Row<t_strengthen_forging_equip>>);
KEPT(m_recycle_cost_data_dict, OrderedMap<std::string, Row<t_recycle_cost_data>>);
KEPT(m_strengthen_equip_gap_dict, OrderedMap<std::string, Row<t_strengthen_equip_gap>>);
KEPT(artifact_level_data, List<Row<t_strengthen_data_artifact_level>>);
KEPT(dict_artifact_level_data, OrderedMap<std::string, Row<t_strengthen_data_artifact_level>>);
PER_LOGIN(m_star_up_data_equip, OrderedMap<std::string, Row<t_star_up_equip_data>>);
PER_LOGIN(m_star_up_data_equip_exp, OrderedMap<int, Row<t_star_up_equip_exp_data>>);
PER_LOGIN(m_star_up_data_equip_ability, OrderedMap<int, Row<t_star_up_equip_ability_data>>);
PER_LOGIN(m_star_up_data_equip_money, OrderedMap<int, Row<t_star_up_equip_money_data>>);  // by rank
PER_LOGIN(m_spell_up_money_data, OrderedMap<int, Row<t_spell_up_money_data>>);

// ---- Magic weapons
PER_LOGIN(m_magic_weapon_unlock_data, OrderedMap<int, List<Row<t_magic_weapon_unlock_data>>>);  // by mw_id
PER_LOGIN(m_magic_weapon_cost_data, OrderedMap<int, OrderedMap<int, List<Row<t_magic_weapon_cost_data>>>>);
PER_LOGIN(m_magic_weapon_values_limit,
          OrderedMap<int, OrderedMap<int, OrderedMap<int, Row<t_magic_weapon_values_limit>>>>);
PER_LOGIN(m_magic_weapon_icon_data, OrderedMap<int, Row<t_magic_weapon_icon_data>>);

void SetupItemData(const List<Row<t_item_data>>& rows);
inline Row<t_item_data> GetItemDef(int item_id) { return Lookup(m_item_data, item_id); }
Row<t_item_data> GetItemDef(const std::string& item_id);
inline List<Row<t_item_data>> GetItemDefList() { return m_item_data_list; }
inline Row<t_item_data> GetMagicPieceItemData(int sub_type, int rank) {
  return Lookup(m_item_data_by_rank, {sub_type, rank});
}
std::string GetItemColorCodeByRank(int rank);

// ---- Values. Operations that begin with Cal give a changed copy. Types that have no place add nothing.
bool TryGetEquipValuesIndexByType(int value_type, int& index);  // -1 without a place
EquipValues CalEquipBaseValue(EquipValues equip_values, int plus_type, int plus_value);

}  // namespace GameDataSystem
