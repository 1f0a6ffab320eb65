// What the dots on buttons tell: that something can be done with what the account owns.
#include "game/data/GameDataSystem_account.h"
#include "game/data/GameDataSystem_heroes.h"
#include "game/data/GameDataSystem_items.h"
#include "game/data/GameDataSystem_tables.h"
#include "game/data/GameDataSystem_warehouse.h"
#include "game/data/LanguageStringTable.h"

namespace GameDataSystem {

namespace {

// Reduces an equip to the one value that counts for its slot: attack for a weapon, defence for an
// armour, HP for anything else.
int GetMainValue(const EquipValues& values, int sub_type) {
  const int type = sub_type == ITEM_TYPE::WEAPON  ? ITEM_EFFECT::ATK
                   : sub_type == ITEM_TYPE::ARMOR ? ITEM_EFFECT::DEF
                                                  : ITEM_EFFECT::HP;
  int index;
  TryGetEquipValuesIndexByType(type, index);
  return values[index];
}

bool IsArtifact(int sub_type) { return sub_type == ITEM_TYPE::ATK_ARTIFACT || sub_type == ITEM_TYPE::DEF_ARTIFACT; }

// An empty slot or an item without a definition ranks 0, so an artifact of rank 1 already beats
// it.
int GetRank(const Row<t_account_warehouse_equip>& equip) {
  const auto item = equip ? GetItemDef(equip->equip_id) : nullptr;
  return item ? item->rank : 0;
}

// Null covers both an unknown hero and an empty slot, and the level and star checks take it as
// nothing to hint at.
Row<t_account_warehouse_equip> GetWornEquip(int sub_type, const std::string& char_sn) {
  return GetChar(char_sn) ? GetSingleEquip(char_sn, sub_type) : nullptr;
}

}  // namespace

// ---- Equipment

bool CheckBetterEquipExist(int sub_type, const std::string& char_sn) {
  // The hero has to be known, but the slot may be empty. A null equip is then what the others are
  // compared with.
  return GetChar(char_sn) &&
         CompareSingleEquip(sub_type, GetSingleEquip(char_sn, sub_type), GetWarehouseWeaponList(sub_type));
}

bool CompareSingleEquip(int sub_type, const Row<t_account_warehouse_equip>& char_equip,
                        const List<Row<t_account_warehouse_equip>>& equip_data) {
  // Artifacts go by their rank alone.
  const auto worth = [&](const Row<t_account_warehouse_equip>& equip) {
    return IsArtifact(sub_type) ? GetRank(equip) : GetMainValue(GetEquipValue(equip), sub_type);
  };
  const int worn = worth(char_equip);
  // Only equips that nobody wears are candidates, and they must be strictly better: against a worn
  // value of 120, a free equip with 120 gives no hint and one with 121 does.
  return std::any_of(equip_data.begin(), equip_data.end(),
                     [&](const auto& equip) { return equip->equip_char_sn == "0" && worth(equip) > worn; });
}

bool CheckEquipLevelLess(int sub_type, const std::string& char_sn) {
  const auto equip = GetWornEquip(sub_type, char_sn);
  return IsArtifact(sub_type) ? m_CheckArtLevelLess(equip) : m_CheckWAALevelLess(equip);
}
bool m_CheckWAALevelLess(const Row<t_account_warehouse_equip>& now_Equip) {
  // At team level 30 an equip of level 29 gives a hint and one of level 30 does not.
  return now_Equip && now_Equip->equip_level < team_level();
}
bool m_CheckArtLevelLess(const Row<t_account_warehouse_equip>& now_Equip) {
  if (!now_Equip) return false;
  const int exp = now_Equip->strengthen_exp;
  const auto state = Get_Artifact_ItemExpState(now_Equip->Get_id_tag(), exp, exp);
  // Artifacts are held against the limit from their experience state, not directly against the
  // team level.
  return now_Equip->equip_level < state->itemLimitLevel_lockByTeamLevel;
}

bool CheckEquipLessStar(int sub_type, const std::string& char_sn) {
  const auto equip = GetWornEquip(sub_type, char_sn);
  // Two steps: the item's id_tag finds its table of stars, and the star after the present one
  // finds the row there. At the highest star there is no such row, so no hint.
  const auto stars = equip ? Lookup(m_star_up_data_equip_exp, equip->Get_id_tag()) : nullptr;
  const auto next = stars ? Lookup(stars->data_dict, equip->star + 1) : nullptr;
  // The level must be above the lock, not equal to it: a lock_level of 20 is passed from equip
  // level 21 on.
  return next && next->lock_level < equip->equip_level;
}

// ---- Pieces

bool CheckPieceEnough(const Row<t_account_warehouse_char>& hero, const Row<t_item_data>& piece) {
  const auto next = GetNextStar(*hero);
  // Exactly the needed number is enough. A hero without a next star never has enough.
  return next && GetWarehousePiecesItemAmount(std::to_string(piece->guid)) >= next->pieces;
}

// Answers two questions in one pass over the hero pieces: whether an owned hero can be
// strengthened, and whether a missing hero can be had for his pieces.
void GetCharPieceState(bool& can_strengthen, bool& piece_to_hero) {
  can_strengthen = piece_to_hero = false;
  const auto most = GetGameCostData("char_strengthen_max");
  for (const auto& stack : GetPiecesItemListByType(ITEM_TYPE::CHAR_PIECE)) {
    // Not null here, because GetPiecesItemListByType leaves out stacks without a definition.
    const auto piece = GetItemDef(stack->piece_id);
    if (piece->id_tag == 1) continue;
    if (const auto hero = GetCharByCid(piece->string_tag)) {
      // Without the char_strengthen_max row no hero counts as ready. The |= keeps a hint that an
      // earlier stack has set.
      can_strengthen |= most && hero->strengthen < most->_value && CheckPieceEnough(hero, piece);
    } else {
      // For a hero not yet owned, int_tag is the price in pieces: with 50, a stack of 50 is enough
      // and 49 is not. A price below 1 gives no hint.
      piece_to_hero |= piece->int_tag >= 1 && stack->numbers >= piece->int_tag;
    }
    if (can_strengthen && piece_to_hero) return;
  }
}

bool CheckAllPieceEnough() {
  // The stacks are only gone through when a refresh was asked for, and asking is used up by this
  // call. Code that changes pieces must raise the flag, or the old answer stays.
  if (!std::exchange(m_isPieceTipNeedRefresh, false)) return m_isPieceAnyEnough;
  // All hints go down first, since the loop below can only raise them.
  own::m_isPieceAnyEnough = own::m_isWeaponEnough = own::m_isArmorEnough = own::m_isAccEnough = own::m_isRankFusion =
      false;
  const std::map<int, bool*> hints{{ITEM_TYPE::WEAPON, &own::m_isWeaponEnough},
                                   {ITEM_TYPE::ARMOR, &own::m_isArmorEnough},
                                   {ITEM_TYPE::ACC, &own::m_isAccEnough},
                                   {ITEM_TYPE::RANK_UP_FUSION, &own::m_isRankFusion}};
  for (const auto& [id, stack] : m_warehouse_pieces) {
    const auto piece = GetItemDef(stack->piece_id);
    // Pieces of other sub types have no hint of their own and do not count for the common one
    // either.
    bool* const hint = piece ? Lookup(hints, piece->sub_type) : nullptr;
    // No early return here, because each of the four kinds needs its own answer.
    if (hint && piece->int_tag != 0 && stack->numbers >= piece->int_tag) *hint = own::m_isPieceAnyEnough = true;
  }
  return m_isPieceAnyEnough;
}

// ---- Chests

bool CheckAllChestEnough() {
  for (const int id : {314, 315, 316}) {
    const auto chest = GetItemDef(id);
    // Two things must be in store: the chest and the item whose id stands in the chest's id_tag.
    if (chest && GetWarehouseStoreItemAmount(id) > 0 && GetWarehouseStoreItemAmount(chest->id_tag) > 0) return true;
  }
  return false;
}

std::string GetSourceDisplay(int source) {
  // The place in this list is the source number, so the order must stay: 7 gives
  // BAGGAGE_SOURCE_FROM_RECYCLE, and 15 is already outside and gives an empty text.
  static constexpr std::array sources{
      "SOURCE_NONE_TEXT",       "SOURCE_FROM_SECRET_SHOP", "SOURCE_FROM_LIMITED_STAGE", "SOURCE_FROM_MASTER_STAGE",
      "SOURCE_FROM_DAILY_BOSS", "SOURCE_FROM_PVPB_SHOP",   "SOURCE_FROM_TOWER_SHOP",    "SOURCE_FROM_RECYCLE",
      "SOURCE_FROM_FORCESHOP",  "SOURCE_FROM_ARTIFACT",    "SOURCE_FROM_ADVENTURE",     "SOURCE_DAILY_MISSION",
      "SOURCE_ACHIEVEMENT",     "SOURCE_FROM_GOLD_DRAW",   "SOURCE_LIMIT_DRAW"};
  if (source < 0 || source >= static_cast<int>(sources.size())) return "";
  return LanguageStringTable::GetText(std::string("BAGGAGE_") + sources[source]);
}

}  // namespace GameDataSystem
