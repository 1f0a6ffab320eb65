/*
 * Works out what equipment, artifacts and hero stars add to a hero's values, and what equipment
 * and pieces sell for. EquipValues has a slot for each known effect type, chosen by
 * TryGetEquipValuesIndexByType, and single effects are added through CalEquipBaseValue. Equipment
 * goes through base values, strengthening, forging and star abilities in that order, while
 * artifacts add up the rows of their levels. The tables must be set up first, since a row that is
 * not found simply adds nothing.
 */
#include <cmath>

#include "engine/formats/Text.h"
#include "game/data/GameDataSystem_heroes.h"
#include "game/data/GameDataSystem_items.h"
#include "game/data/GameDataSystem_warehouse.h"

namespace GameDataSystem {

namespace {

// The rows of the levels 0 to `last`. An answer may name any level, so the table is walked where it is shorter.
template <class T, class Key, class F>
void ForLevels(const OrderedMap<std::string, Row<T>>& table, int T::*level, int last, Key key, F add) {
  // Must come before the cast below, which would turn -1 into a huge number.
  if (last < 0) return;
  // With 300 rows, a last level of 20 takes 21 lookups, but a last level of a million walks the
  // 300 rows instead.
  if (static_cast<std::size_t>(last) < table.size()) {
    for (int i = 0; i <= last; ++i) {
      if (const auto row = Lookup(table, key(i))) add(*row);
    }
    return;
  }
  for (const auto& [name, row] : table) {
    const int at = (*row).*level;
    // The table also holds rows of other items or ranks. Building the key from the row's own level
    // and comparing it with the row's name leaves those out. Rows may come in another order than
    // their levels, so `add` must not depend on it.
    if (at >= 0 && at <= last && name == key(at)) add(*row);
  }
}

// What the stars of an equipment have brought it.
template <class F> void ForAbilities(const t_item_data& item, int star, F add) {
  const auto abilities = Lookup(m_star_up_data_equip_ability, item.rank_tag);
  if (!abilities) return;
  for (const auto& [now_star, row] : abilities->data_dict) {
    // Abilities add up: three stars bring the rows of the stars below as well as that of the
    // third.
    if (now_star <= star) add(*row);
  }
}

// Skips empty slots and equipment without a definition, so `use` may read both arguments without
// testing them.
template <class F> void ForWornEquips(const std::string& char_sn, F use) {
  for (const int sub_type : GetWearEquipTypes()) {
    const auto equip = GetSingleEquip(char_sn, sub_type);
    if (const auto item = equip ? GetItemDef(equip->equip_id) : nullptr) use(*item, equip);
  }
}

Row<t_star_up_data> GetStarUpData(const std::string& cid) { return Lookup(m_star_up_data, GetStarUpDataByCharId(cid)); }

}  // namespace

// The first block of effects starts at slot 0, the second at 13, and AURA_ASSET has slot 22. New
// effects must not make the first block longer than 13 or the second longer than 9, or two types
// would share a slot. For an unknown type index becomes -1 and the answer is false.
bool TryGetEquipValuesIndexByType(int value_type, int& index) {
  if (value_type >= ITEM_EFFECT::HP && value_type <= ITEM_EFFECT::SPD) {
    index = value_type - ITEM_EFFECT::HP;
  } else if (value_type >= ITEM_EFFECT::DMG && value_type <= ITEM_EFFECT::BREAK_ARMOR) {
    index = value_type - ITEM_EFFECT::DMG + 13;
  } else {
    index = value_type == ITEM_EFFECT::AURA_ASSET ? 22 : -1;
  }
  return index >= 0;
}

// Works on a copy, so the caller has to store the result. A type without a slot changes nothing.
EquipValues CalEquipBaseValue(EquipValues equip_values, int plus_type, int plus_value) {
  if (int index; TryGetEquipValuesIndexByType(plus_type, index)) equip_values[index] += plus_value;
  return equip_values;
}

// Raises one value, chosen by the type of the item, by the gap as a percentage of its base for
// each level. With a gap of 5, a base of 200 and level 3, percent is 1000 and floor(3 * 10) adds
// 30, which makes 230. Rounding comes after the multiplication by the level, so fractions of
// single levels still count.
EquipValues CalEquipValueByStrengthen(EquipValues base_values, int rank, int level, int type) {
  static const std::map<int, int> main_values{
      {ITEM_TYPE::WEAPON, ITEM_EFFECT::ATK}, {ITEM_TYPE::ARMOR, ITEM_EFFECT::DEF}, {ITEM_TYPE::ACC, ITEM_EFFECT::HP}};
  if (int index; TryGetEquipValuesIndexByType(Lookup(main_values, type), index)) {
    const int percent = GetEquipStrengthenGap(type, rank) * base_values[index];
    base_values[index] += CutToInt(std::floor(level * (percent * 0.01f)));
  }
  return base_values;
}

// Each point of forging adds a quarter of a percent to all values, rounded down one by one.
// Forging 100 gives the factor 1.25, so 101 becomes 126.
EquipValues CalEquipValueByForgingAndStar(EquipValues equip_values, int equip_forging) {
  const float factor = equip_forging * 0.0025f + 1;
  for (int& value : equip_values) value = CutToInt(std::floor(factor * value));
  return equip_values;
}

// Each level's row holds an increase and not a total. If levels 0, 1 and 2 bring 10, 5 and 5 of
// one type, level 2 adds 20.
EquipValues CalArtifactStrengthenValues(EquipValues values, int item_id, int now_level) {
  ForLevels(
      m_strengthen_artifact_value, &t_strengthen_artifact_value::lv, now_level,
      [&](int level) { return Join("-", item_id, level); },
      [&](const t_strengthen_artifact_value& row) {
        values = CalEquipBaseValue(values, row.type_1, row.value_1);
        values = CalEquipBaseValue(values, row.type_2, row.value_2);
      });
  return values;
}

int GetEquipStrengthenGap(int equip_type, int rank) {
  const auto row = Lookup(m_strengthen_equip_gap_dict, Join("-", equip_type, rank));
  return row ? row->gap : 0;
}

EquipValues GetEquipBaseValue(const Row<t_item_data>& item_data) {
  if (!item_data) return {};
  // An artifact has its base in the table row of level 0, not in the item's own columns.
  if (item_data->item_type == ITEM_TYPE::ARTIFACT) return CalArtifactStrengthenValues({}, item_data->guid, 0);
  if (item_data->item_type != ITEM_TYPE::EQUIP) return {};
  auto values = CalEquipBaseValue({}, item_data->base_type, item_data->base_value);
  values = CalEquipBaseValue(values, item_data->plus_type_1, item_data->plus_value_1);
  return CalEquipBaseValue(values, item_data->plus_type_2, item_data->plus_value_2);
}

EquipValues GetEquipValue(const Row<t_account_warehouse_equip>& nowEquips) {
  const auto item = nowEquips ? GetItemDef(nowEquips->equip_id) : nullptr;
  if (!item) return {};
  if (item->item_type == ITEM_TYPE::ARTIFACT) {
    return CalArtifactStrengthenValues({}, item->guid, nowEquips->equip_level);
  }
  if (item->item_type != ITEM_TYPE::EQUIP) return {};
  // The order matters: forging multiplies the strengthened values, and star abilities come last so
  // that they are not multiplied.
  auto values = CalEquipValueByStrengthen(GetEquipBaseValue(item), item->rank, nowEquips->equip_level, item->sub_type);
  values = CalEquipValueByForgingAndStar(values, nowEquips->forging);
  ForAbilities(*item, nowEquips->star, [&](const t_star_up_equip_ability_set& row) {
    values = CalEquipBaseValue(values, row.effect_type, row.effect_value);
  });
  return values;
}

EquipValues GetEquipValue(const std::string& a_sn, int a_sub_type) { return GetEquipValue(GetEquip(a_sn, a_sub_type)); }

// Expects an existing hero. Enchantments are added here and not in GetEquipValue, so the value of
// a single item does not include them.
EquipValues GetEquipValuesInChar(const Row<t_account_warehouse_char>& a_warehouse_char) {
  EquipValues sum{};
  ForWornEquips(a_warehouse_char->sn, [&](const t_item_data&, const Row<t_account_warehouse_equip>& equip) {
    auto values = GetEquipValue(equip);
    if (const auto enchanting = GetItemDef(equip->enchanting)) {
      values = CalEquipBaseValue(values, enchanting->base_type, enchanting->base_value);
    }
    for (std::size_t i = 0; i < sum.size(); ++i) sum[i] += values[i];
  });
  return sum;
}

// An item names its own aura once, even if both plus types are auras, and then one more for each
// aura ability it has reached. Equal auras of different items stay in the list repeatedly.
std::vector<std::string> GetEquipAurasInChar(const std::string& a_char_sn) {
  std::vector<std::string> auras;
  ForWornEquips(a_char_sn, [&](const t_item_data& item, const Row<t_account_warehouse_equip>& equip) {
    if (item.plus_type_1 == ITEM_EFFECT::AURA_ASSET || item.plus_type_2 == ITEM_EFFECT::AURA_ASSET) {
      auras.push_back(item.string_tag);
    }
    ForAbilities(item, equip->star, [&](const t_star_up_equip_ability_set& row) {
      if (row.effect_type == ITEM_EFFECT::AURA_ASSET) auras.push_back(row.string_tag);
    });
  });
  return auras;
}

// Returns the star_up_type of the hero, the key into m_star_up_data, and not the data itself.
// Heroes of the same type share their steps.
int GetStarUpDataByCharId(const std::string& cid) {
  const auto hero = GetCharacterDef(cid);
  return hero ? hero->star_up_type : -1;  // no table has this number
}

void AddStarUpValues(EquipValues& now_values, int value_id) {
  const auto row = Lookup(m_star_up_value, value_id);
  if (!row) return;
  now_values = CalEquipBaseValue(now_values, ITEM_EFFECT::HP, row->hp);
  now_values = CalEquipBaseValue(now_values, ITEM_EFFECT::ATK, row->atk);
  now_values = CalEquipBaseValue(now_values, ITEM_EFFECT::DEF, row->def);
}

// Flags and value ids belong together by position. Where one list is longer, its surplus is
// ignored.
void AddStarUpValuesByEquipSlot(EquipValues& now_values, const List<int>& equip_slot, const List<int>& value_ids) {
  for (std::size_t i = 0; i < std::min(equip_slot.size(), value_ids.size()); ++i) {
    if (equip_slot[i] > 0) AddStarUpValues(now_values, value_ids[i]);
  }
}

// Stars already passed count with all their slots, the current star just with those filled. At
// star 2 with star_ups 1, 0, 1, the steps 0 and 1 add each slot and step 2 adds the first and
// third. The now_val_id of each of these steps is added besides.
EquipValues GetStarUpValuesInChar(const Row<t_account_warehouse_char>& a_warehouse_char) {
  EquipValues values{};
  const auto steps = a_warehouse_char ? GetStarUpData(a_warehouse_char->cid) : nullptr;
  if (!steps) return values;
  // Has as many slots as star_ups, so that length also limits what the passed stars can add.
  const List<int> all = std::vector<int>(a_warehouse_char->star_ups.size(), 1);
  for (const auto& [now_star, step] : steps->data_dict) {
    const bool current = now_star == a_warehouse_char->star;
    if (!current && (now_star < 0 || now_star > a_warehouse_char->star)) continue;
    AddStarUpValuesByEquipSlot(values, current ? a_warehouse_char->star_ups : all, step->value_ids);
    AddStarUpValues(values, step->now_val_id);
  }
  return values;
}

float GetStarWeightByStar(const std::string& cid, int now_star) {
  float sum = 0;
  if (const auto steps = GetStarUpData(cid)) {
    for (const auto& [star, step] : steps->data_dict) {
      // Star 0 and the current star are left out: for now_star 4 the weights of 1, 2 and 3 are
      // summed.
      if (star > 0 && star < now_star) sum += step->all_star_weight;
    }
  }
  return sum;
}

// The two lists run in parallel, so they may only grow together. For a type that is already
// listed, the first aura stays.
void AddEquipValuesType(int base_type, const std::string& aura_asset, std::vector<int>& type_list,
                        std::vector<std::string>& aura_list) {
  if (std::find(type_list.begin(), type_list.end(), base_type) != type_list.end()) return;
  type_list.push_back(base_type);
  aura_list.push_back(aura_asset);
}

void AssignEquipBaseValuesType(const Row<t_item_data>& item_data, std::vector<int>& value_type,
                               std::vector<std::string>& aura_asset) {
  if (item_data->item_type != ITEM_TYPE::EQUIP) return;
  for (const int type : {item_data->base_type, item_data->plus_type_1, item_data->plus_type_2}) {
    AddEquipValuesType(type, item_data->string_tag, value_type, aura_asset);
  }
}

void AssignEquipStarValuesType(const Row<t_item_data>& item_data, int now_star, std::vector<int>& value_type,
                               std::vector<std::string>& aura_asset) {
  if (item_data->item_type != ITEM_TYPE::EQUIP) return;
  ForAbilities(*item_data, now_star, [&](const t_star_up_equip_ability_set& row) {
    int index;
    // Effects without a slot in EquipValues are not listed.
    if (TryGetEquipValuesIndexByType(row.effect_type, index)) {
      AddEquipValuesType(row.effect_type, row.string_tag, value_type, aura_asset);
    }
  });
}

void AssignArtifactValuesType(int level, const Row<t_item_data>& item_data, std::vector<int>& value_type,
                              std::vector<std::string>& aura_asset) {
  // Reads just the row of this level, whereas CalArtifactStrengthenValues adds up the levels from
  // 0.
  if (const auto row = Lookup(m_strengthen_artifact_value, Join("-", item_data->guid, level))) {
    for (const int type : {row->type_1, row->type_2}) AddEquipValuesType(type, "", value_type, aura_asset);
  }
}

// Adds to the item's price the money of the strengthening steps behind it. Level 3 takes the rows
// 0, 1 and 2, so a price of 100 with steps of 10, 20 and 30 gives 160. Level 0 asks for rows up to
// -1 and adds nothing.
int GetSellEquipMoney(const Row<t_account_warehouse_equip>& nowEquip, const Row<t_item_data>& nowItem) {
  if (!nowEquip || !nowItem) return 0;
  int money = nowItem->sell_money;
  ForLevels(
      m_strengthen_data_equip, &t_strengthen_data::strengthen, nowEquip->equip_level - 1,
      [&](int level) { return Join("-", nowItem->rank, level, nowItem->sub_type); },
      [&](const t_strengthen_data& row) { money += row.money; });
  return money;
}
int GetSellEquipMoney(const std::string& equip_sn, int sub_type) {
  const auto equip = GetEquip(equip_sn, sub_type);
  return equip ? GetSellEquipMoney(equip, GetItemDef(equip->equip_id)) : 0;
}

int GetSellEquipPieceMoney(const Row<t_account_warehouse_pieces>& nowPiece, const Row<t_item_data>& nowItem) {
  return nowPiece && nowItem ? nowItem->sell_money * nowPiece->numbers : 0;
}
int GetSellEquipPieceMoney(const std::string& piece_id) {
  const auto piece = GetPiecesItem(piece_id);
  return piece ? GetSellEquipPieceMoney(piece, GetItemDef(piece->piece_id)) : 0;
}
int GetSellEquipPieceUnitPrice(const std::string& piece_id) {
  const auto piece = GetPiecesItem(piece_id);
  const auto item = piece ? GetItemDef(piece->piece_id) : nullptr;
  return item ? item->sell_money : 0;
}

}  // namespace GameDataSystem
