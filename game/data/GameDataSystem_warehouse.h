// What the account owns, and what the other player on view does.
#pragma once

#include "game/data/Stored.h"
#include "game/data/records/account.h"
#include "game/data/records/warehouse.h"

struct t_item_data;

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

// ---- Heroes. The account has one of a cid. Those of the account come first, then those of the player on view.
Row<t_account_warehouse_char> GetChar(const std::string& char_sn);
inline Row<t_account_warehouse_char> GetMyChar(const std::string& char_sn) {
  return Lookup(m_warehouse_chars, char_sn);
}
inline bool InMyWareHouse(const std::string& char_sn) { return m_warehouse_chars.contains(char_sn); }
inline Row<t_account_warehouse_char> GetCharByCid(const std::string& cid) {
  return Lookup(m_warehouse_chars_cids, cid);
}
List<Row<t_account_warehouse_char>> GetWareHouseChars_List();
inline int GetWareHouseChars_DictCount() { return static_cast<int>(m_warehouse_chars.size()); }
void AddWarehouseChar(const List<Row<t_account_warehouse_char>>& char_rows);
void AddWarehouseChar(const std::string& char_sn, const Row<t_account_warehouse_char>& data);
void ReplaceWarehouseChar(const List<Row<t_account_warehouse_char>>& char_rows);
void ReplaceWarehouseChar(const std::string& char_sn, const Row<t_account_warehouse_char>& data);
// Also when the hero has become another one.
void RenewWarehouseChar(const List<Row<t_account_warehouse_char>>& char_rows);
void RenewWarehouseChar(const std::string& char_sn, const Row<t_account_warehouse_char>& data);
void ClearWareHouse();  // before all comes anew
// Heroes of another player, with what they wear.
void SetupOtherPlayerWarehouse(const List<Row<t_account_warehouse_char>>& m_chars,
                               const List<Row<t_account_warehouse_spell_book>>& m_books,
                               const List<Row<t_account_warehouse_equip>>& m_weapons,
                               const List<Row<t_account_warehouse_equip>>& m_armors,
                               const List<Row<t_account_warehouse_equip>>& m_accs,
                               const List<Row<t_account_warehouse_equip>>& m_artifacts,
                               const List<Row<t_account_warehouse_char_evo_slot>>& m_evos);
void SetupObservedWarehouseChars(const List<Row<t_account_warehouse_char>>& m_chars);
void SetupGVGObservedWarehouseChars(const List<Row<t_account_warehouse_char>>& m_chars);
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

void AddWarehouseFusionItemData(const Row<t_account_warehouse_fusion_item>& data);
void AddWarehouseStoreItemData(const Row<t_account_warehouse_store_item>& data);
void AddWarehousePiecesItemData(const Row<t_account_warehouse_pieces>& data);
void AddWarehousePiecesItemAmount(const std::string& item_id, int amount);
inline auto GetFusionItem(const std::string& item_id) { return Lookup(m_warehouse_fusion_items, item_id); }
inline auto GetStoreItem(const std::string& item_id) { return Lookup(m_warehouse_store_items, item_id); }
inline auto GetPiecesItem(const std::string& item_id) { return Lookup(m_warehouse_pieces, item_id); }
int GetWarehouseFusionItemAmount(int item_id);
int GetWarehouseStoreItemAmount(int item_id);
int GetWarehousePiecesItemAmount(const std::string& item_id);
int GetWarehouseSpellBookAmount(int item_id);
int GetItemAmount(int item_id);  // of any kind but equipment
int GetFusionItemCounter();      // without the empty ones
List<Row<t_account_warehouse_fusion_item>> GetFusionItemList();
List<Row<t_account_warehouse_store_item>> GetStoreItemList();
List<Row<t_account_warehouse_pieces>> GetPiecesItemList();
List<Row<t_account_warehouse_pieces>> GetPiecesItemListByType(int sub_type);
Row<t_item_data> GetPiecesItemByType(const std::string& sn, int sub_type);

// ---- What a hero wears, by sub type or by slot. "0" stands for an empty one.
constexpr std::array<int, 5> GetWearEquipTypes() { return {21, 22, 23, 61, 62}; }
bool TryGetSingleEquip(const std::string& char_sn, int sub_type, const EquipTable& equips,
                       Row<t_account_warehouse_equip>& found);
Row<t_account_warehouse_equip> GetSingleEquip(const std::string& char_sn, int sub_type);
std::string GetSingleEquipSn(const std::string& char_sn, int sub_type);
std::array<std::string, 5> GetEquipsOfChar(const std::string& char_sn);
std::array<std::string, 5> GetSpellBooksOfChar(const std::string& char_sn);  // also of the player on view

// ---- All equipment and books
// Goes by the items' own kinds, whatever list they come in.
void AddWarehouseEquips_Mine(const List<Row<t_account_warehouse_equip>>& weapon_datas,
                             const List<Row<t_account_warehouse_equip>>& armor_datas,
                             const List<Row<t_account_warehouse_equip>>& acc_datas,
                             const List<Row<t_account_warehouse_equip>>& artifact_datas);
void AddWarehouseEquips_Others(const List<Row<t_account_warehouse_equip>>& weapon_datas,
                               const List<Row<t_account_warehouse_equip>>& armor_datas,
                               const List<Row<t_account_warehouse_equip>>& acc_datas,
                               const List<Row<t_account_warehouse_equip>>& artifact_datas);
List<Row<t_account_warehouse_equip>> GetWarehouseWeaponList(int sub_type = 21);  // any sub type that heroes wear
inline auto GetWarehouseArmorList() { return GetWarehouseWeaponList(22); }
inline auto GetWarehouseAccList() { return GetWarehouseWeaponList(23); }
List<Row<t_account_warehouse_equip>> GetWarehouseArtifactList();
List<Row<t_account_warehouse_equip>> GetWarehouseArtifactList(int sub_type);
bool IsExistEquipInWarehouse(const EquipTable& equips, int item_id);
bool IsExistEquipInWarehouse(int item_id, int sub_type);
inline bool CheckEquipExist(int item_id, int sub_type) { return IsExistEquipInWarehouse(item_id, sub_type); }
List<Row<t_account_warehouse_spell_book>> GetWarehouseSpellBookList();
Row<t_account_warehouse_spell_book> GetSpellBook(const std::string& spell_sn);
inline void DelWarehouseSpellBook(const Row<t_account_warehouse_spell_book>& data) { DelWarehouseSpellBook(data->sn); }
int CheckEquipsCountMax();         // of the kind that there is most of
bool CheckWarehouseEquipCntMax();  // whether that is as many as the account may have

// ---- Artifacts and their pieces
void AddWarehouseArtifactPiecesItemData(const Row<t_account_warehouse_artifact_pieces>& piece);
inline void UpdateWarehouseArtifactPiecesItemData(const Row<t_account_warehouse_artifact_pieces>& piece) {
  AddWarehouseArtifactPiecesItemData(piece);
}
inline Row<t_account_warehouse_artifact_pieces_data> GetWarehouseArtifactPiecesData(int artifact_id) {
  return Lookup(m_warehouse_artifact_pieces_data, artifact_id);
}
bool CheckWarehouseArtifactPiecesEmpty(int artifact_id);
List<Row<t_item_data>> GetAllArtifactItemData();
List<Row<t_item_data>> GetCanFightArtifactItemData();  // those of rank 4, and those that there are pieces of
OrderedMap<int, Row<t_item_data>> GetAllArtifactPieceData(int artifact_id);  // by position

// ---- What the dots on buttons tell
bool CheckBetterEquipExist(int sub_type, const std::string& char_sn);
bool CompareSingleEquip(int sub_type, const Row<t_account_warehouse_equip>& char_equip,
                        const List<Row<t_account_warehouse_equip>>& equip_data);
bool CheckEquipLevelLess(int sub_type, const std::string& char_sn);
bool m_CheckWAALevelLess(const Row<t_account_warehouse_equip>& now_Equip);
bool m_CheckArtLevelLess(const Row<t_account_warehouse_equip>& now_Equip);
bool CheckEquipLessStar(int sub_type, const std::string& char_sn);
bool CheckPieceEnough(const Row<t_account_warehouse_char>& hero, const Row<t_item_data>& piece);
void GetCharPieceState(bool& can_strengthen, bool& piece_to_hero);
bool CheckAllPieceEnough();
bool CheckAllChestEnough();
std::string GetSourceDisplay(int source);

}  // namespace GameDataSystem
