/*
 * Files equipment by kind and serial number, with other players' equips in tables of their own,
 * and finds what a hero wears. Who wears an equip stands in the equip's row, so the answer comes
 * from scanning a table for the hero's serial number. GetSingleEquip picks own or foreign tables
 * by the owner of the hero and then the table by sub type; the serial number lookups are built on
 * it.
 */
#include "game/data/GameDataSystem_account.h"
#include "game/data/GameDataSystem_items.h"
#include "game/data/GameDataSystem_warehouse.h"
#include "game/data/Tables.h"

namespace GameDataSystem {

void AddWarehouseEquips_Mine(const List<Row<t_account_warehouse_equip>>& weapon_datas,
                             const List<Row<t_account_warehouse_equip>>& armor_datas,
                             const List<Row<t_account_warehouse_equip>>& acc_datas,
                             const List<Row<t_account_warehouse_equip>>& artifact_datas) {
  for (const auto& rows : {weapon_datas, armor_datas, acc_datas, artifact_datas}) {
    for (const auto& equip : rows) AddWarehouseEquip_Mine(equip);
  }
}

void AddWarehouseEquips_Others(const List<Row<t_account_warehouse_equip>>& weapon_datas,
                               const List<Row<t_account_warehouse_equip>>& armor_datas,
                               const List<Row<t_account_warehouse_equip>>& acc_datas,
                               const List<Row<t_account_warehouse_equip>>& artifact_datas) {
  // A row with a known serial number takes the place of the earlier one, so the same player can be
  // loaded again.
  for (const auto& equip : weapon_datas) own::m_other_player_equips_weapon[equip->sn] = equip;
  for (const auto& equip : armor_datas) own::m_other_player_equips_armor[equip->sn] = equip;
  for (const auto& equip : acc_datas) own::m_other_player_equips_acc[equip->sn] = equip;
  for (const auto& equip : artifact_datas) own::m_other_player_equips_artifact[equip->sn] = equip;
}

List<Row<t_account_warehouse_equip>> GetWarehouseArtifactList() { return Values(m_warehouse_equips_artifact); }

List<Row<t_account_warehouse_equip>> GetWarehouseArtifactList(int sub_type) {
  List<Row<t_account_warehouse_equip>> artifacts = std::vector<Row<t_account_warehouse_equip>>();
  for (const auto& [sn, equip] : m_warehouse_equips_artifact) {
    const auto item = GetItemDef(equip->equip_id);
    // An equip without an item definition has no known sub type and is left out.
    if (item && item->sub_type == sub_type) artifacts.push_back(equip);
  }
  return artifacts;
}

List<Row<t_account_warehouse_equip>> GetWarehouseWeaponList(int sub_type) {
  switch (sub_type) {
    case ITEM_TYPE::WEAPON:
    case ITEM_TYPE::ARMOR:
    case ITEM_TYPE::ACC:
      // These three kinds have a table each, so all of it is the answer. The map needs an entry
      // for each of them, as at() throws without one.
      return Values(*m_my_warehouse_equips.at(sub_type));
    case ITEM_TYPE::ATK_ARTIFACT:
    case ITEM_TYPE::DEF_ARTIFACT:
      // Attack and defence artifacts lie in one table and have to be told apart by their
      // definitions.
      return GetWarehouseArtifactList(sub_type);
    default:
      return nullptr;
  }
}

bool IsExistEquipInWarehouse(const EquipTable& equips, int item_id) {
  return std::any_of(equips.begin(), equips.end(),
                     [&](const auto& entry) { return entry.second->equip_id == item_id; });
}
bool IsExistEquipInWarehouse(int item_id, int sub_type) {
  // Artifacts are attack or defence ones, none is just an artifact.
  if (sub_type == ITEM_TYPE::EQUIP_ARTIFACT) return false;
  const auto* const equips = Lookup(m_my_warehouse_equips, sub_type);
  return equips && IsExistEquipInWarehouse(*equips, item_id);
}

// Finds the first equip that the hero wears in this slot. The output is set either way: to the
// equip, or to null when none fits, so an old value in it does not survive a failed search.
bool TryGetSingleEquip(const std::string& char_sn, int sub_type, const EquipTable& equips,
                       Row<t_account_warehouse_equip>& found) {
  for (const auto& [sn, equip] : equips) {
    if (equip->equip_char_sn != char_sn) continue;
    const auto item = GetItemDef(equip->equip_id);
    // The hero alone does not decide, since one hero may wear both an attack and a defence
    // artifact out of the same table.
    if (item && item->sub_type == sub_type) return found = equip, true;
  }
  found = nullptr;
  return false;
}

Row<t_account_warehouse_equip> GetSingleEquip(const std::string& char_sn, int sub_type) {
  Row<t_account_warehouse_equip> found;
  const auto& tables = InMyWareHouse(char_sn) ? m_my_warehouse_equips : m_other_warehouse_equips;
  const auto* const equips = Lookup(tables, sub_type);
  // Without a table for the sub type the result stays null, as it does for an empty slot.
  if (equips) TryGetSingleEquip(char_sn, sub_type, *equips, found);
  return found;
}

std::string GetSingleEquipSn(const std::string& char_sn, int sub_type) {
  const auto equip = GetSingleEquip(char_sn, sub_type);
  // "0" stands for no equip, the same mark that a free equip has in place of its wearer.
  return equip ? equip->sn : "0";
}

std::array<std::string, 5> GetEquipsOfChar(const std::string& char_sn) {
  std::array<std::string, 5> serials;
  // The order of the serial numbers is that of GetWearEquipTypes, which must have at least five
  // entries.
  for (std::size_t i = 0; i < serials.size(); ++i) serials[i] = GetSingleEquipSn(char_sn, GetWearEquipTypes()[i]);
  return serials;
}

List<Row<t_account_warehouse_spell_book>> GetWarehouseSpellBookList() { return Values(m_warehouse_spell_books); }

int CheckEquipsCountMax() {
  // Takes the fullest table and not the sum: 10 weapons, 40 armours, 5 accessories and 7 artifacts
  // give 40.
  return static_cast<int>(std::max({m_warehouse_equips_weapon.size(), m_warehouse_equips_armor.size(),
                                    m_warehouse_equips_acc.size(), m_warehouse_equips_artifact.size()}));
}
// One kind at the limit is enough, even when the others have room. With a limit of 40, the 40th
// equip of a kind already makes this true.
bool CheckWarehouseEquipCntMax() { return CheckEquipsCountMax() >= GetAccountResource("equip_cnt_max"); }

}  // namespace GameDataSystem
