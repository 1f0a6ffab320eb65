// What the account owns, and what the other player on view does.
#pragma once

#include "game/data/Stored.h"
#include "game/data/records/account.h"
#include "game/data/records/warehouse.h"

namespace GameDataSystem {

using EquipTable = OrderedMap<std::string, Row<t_account_warehouse_equip>>;  // by sn

// ---- What the account owns
PER_LOGIN(m_warehouse_chars, OrderedMap<std::string, Row<t_account_warehouse_char>>);       // by hero serial
PER_LOGIN(m_warehouse_chars_cids, OrderedMap<std::string, Row<t_account_warehouse_char>>);  // by cid
PER_LOGIN(m_warehouse_chars_group, OrderedMap<std::string, int>);  // hero serial -> the hero's group_id
PER_LOGIN(m_warehouse_spell_books, OrderedMap<std::string, Row<t_account_warehouse_spell_book>>);  // by sn
PER_LOGIN(m_warehouse_equips_weapon, EquipTable);
PER_LOGIN(m_warehouse_equips_armor, EquipTable);
PER_LOGIN(m_warehouse_equips_acc, EquipTable);
PER_LOGIN(m_warehouse_equips_artifact, EquipTable);
PER_LOGIN(m_warehouse_fusion_items, OrderedMap<std::string, Row<t_account_warehouse_fusion_item>>);
PER_LOGIN(m_warehouse_store_items, OrderedMap<std::string, Row<t_account_warehouse_store_item>>);
PER_LOGIN(m_warehouse_pieces, OrderedMap<std::string, Row<t_account_warehouse_pieces>>);
PER_LOGIN(m_warehouse_artifact_pieces, OrderedMap<int, Row<t_account_warehouse_artifact_pieces>>);
PER_LOGIN(m_warehouse_artifact_pieces_data, OrderedMap<int, Row<t_account_warehouse_artifact_pieces_data>>);
PER_LOGIN(m_warehouse_char_karma_data, OrderedMap<std::string, List<std::array<int, 2>>>);

// ---- Evolution and magic weapons, also those of others
PER_LOGIN(m_warehouse_char_evo, OrderedMap<std::string, Row<t_account_warehouse_char_evo>>);
PER_LOGIN(m_others_char_evo, OrderedMap<std::string, Row<t_account_warehouse_char_evo>>);
PER_LOGIN(m_warehouse_char_evo_slot, OrderedMap<std::string, OrderedMap<int, Row<t_account_warehouse_char_evo_slot>>>);
PER_LOGIN(m_others_char_evo_slot, OrderedMap<std::string, OrderedMap<int, Row<t_account_warehouse_char_evo_slot>>>);
PER_LOGIN(m_can_evolution_char_data, OrderedMap<std::string, std::string>);
PER_LOGIN(m_evolutioned_char_data, OrderedMap<std::string, std::string>);
PER_LOGIN(m_account_magic_weapon, OrderedMap<int, Row<t_account_magic_weapon>>);
PER_LOGIN(m_account_magic_weapon_unlock, OrderedMap<int, List<Row<t_account_magic_weapon_unlock>>>);
PER_LOGIN(m_account_magic_weapon_values, OrderedMap<int, OrderedMap<int, Row<t_account_magic_weapon_values>>>);
PER_LOGIN(m_others_magic_weapon_values,
          OrderedMap<std::string, OrderedMap<int, OrderedMap<int, Row<t_account_magic_weapon_values>>>>);
PER_LOGIN(m_queue_magic_weapon_change_values, OrderedMap<int, Row<t_account_magic_weapon_change_values>>);

// ---- The other player on view
PER_LOGIN(m_other_player_master_level, OrderedMap<std::string, Row<t_account_master_level>>);   // by guid
PER_LOGIN(m_other_player_chars, OrderedMap<std::string, Row<t_account_warehouse_char>>);        // by sn
PER_LOGIN(m_other_player_books, OrderedMap<std::string, Row<t_account_warehouse_spell_book>>);  // by sn
PER_LOGIN(m_other_player_equips_weapon, EquipTable);
PER_LOGIN(m_other_player_equips_armor, EquipTable);
PER_LOGIN(m_other_player_equips_acc, EquipTable);
PER_LOGIN(m_other_player_equips_artifact, EquipTable);

// ---- The equipment by its sub type. 60, 61 and 62 are one table.
extern const std::map<int, EquipTable*> m_my_warehouse_equips;
extern const std::map<int, EquipTable*> m_other_warehouse_equips;

// ---- Hints for pieces and better equipment
inline bool m_isPieceTipNeedRefresh = true;  // the pieces have to be counted again
PER_LOGIN(m_isPieceAnyEnough, bool);
PER_LOGIN(m_isWeaponEnough, bool);
PER_LOGIN(m_isArmorEnough, bool);
PER_LOGIN(m_isAccEnough, bool);
PER_LOGIN(m_isRankFusion, bool);

// The hero leaves all teams but those of the escort; his books go with him, his equipment stays.
void DelWarehouseChar(const std::string& sn);

// ---- Equipment and books. Those of the account come first, then those of the player on view.
Row<t_account_warehouse_equip> GetEquip(const std::string& sn, int sub_type);
inline Row<t_account_warehouse_equip> GetWarehouseEquip(const std::string& sn, int sub_type) {
  return GetEquip(sn, sub_type);
}
void AddWarehouseEquip_Mine(const Row<t_account_warehouse_equip>& equip);
void DelWarehouseEquip_Mine(const std::string& sn, int sub_type);
void EquipOnChar(const std::string& equip_sn, int pos, const std::string& char_sn, int sub_type);
void TakeOffEquip(const std::string& sn, int sub_type);
void AddWarehouseSpellBook(const Row<t_account_warehouse_spell_book>& book);
void DelWarehouseSpellBook(const std::string& sn);
void SpellOnChar(const std::string& book_sn, int pos, const std::string& char_sn);
void TakeOffSpell(const std::string& sn);

// ---- Stacks, by item id. An empty one stays.
void AddWarehouseFusionItemAmount(const std::string& sn, const std::string& item_id, int amount);
void DelWarehouseFusionItemAmount(const std::string& item_id, int amount);
void AddWarehouseStoreItemAmount(const std::string& sn, const std::string& item_id, int amount);
void DelWarehouseStoreItemAmount(const std::string& item_id, int amount);

}  // namespace GameDataSystem
