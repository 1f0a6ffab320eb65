/*
 * Holds the stacks of fusion items, store items and pieces, and tells how many of an item the
 * account has. The maps are keyed by the item id written as text, which is why numeric ids are
 * converted on the way in and out. Spell books are not stacked but counted row by row.
 * GetItemAmount is the common entry: it reads the item's type from its definition and asks the
 * matching table.
 */
#include "engine/formats/Text.h"
#include "game/app/GameGlobalVariables.h"
#include "game/data/GameDataSystem_items.h"
#include "game/data/GameDataSystem_warehouse.h"
#include "game/data/Tables.h"

namespace GameDataSystem {

namespace {

// An item that was never received has no stack and counts as 0.
template <class Map> int GetAmount(const Map& stacks, const std::string& item_id) {
  const auto stack = Lookup(stacks, item_id);
  return stack ? stack->numbers : 0;
}

}  // namespace

void AddWarehouseFusionItemData(const Row<t_account_warehouse_fusion_item>& data) {
  // The row replaces the stack, so its number is the new total. To add to what is there, pieces
  // have AddWarehousePiecesItemAmount.
  own::m_warehouse_fusion_items[std::to_string(data->fusion_item_id)] = data;
}
void AddWarehouseStoreItemData(const Row<t_account_warehouse_store_item>& data) {
  own::m_warehouse_store_items[std::to_string(data->store_item_id)] = data;
}
void AddWarehousePiecesItemData(const Row<t_account_warehouse_pieces>& data) {
  own::m_warehouse_pieces[std::to_string(data->piece_id)] = data;
}

void AddWarehousePiecesItemAmount(const std::string& item_id, int amount) {
  // Taken by reference: an unknown id gets an empty entry at once, and the row made below lands in
  // the map through it. The row must exist before the amount is added. A stack of 5 with an amount
  // of 3 becomes 8.
  auto& stack = own::m_warehouse_pieces[item_id];
  if (!stack) {
    stack = MakeRow(t_account_warehouse_pieces{.guid = GameGlobalVariables::account_guid, .piece_id = ToInt(item_id)});
  }
  stack->numbers += amount;
}

int GetWarehouseFusionItemAmount(int item_id) { return GetAmount(m_warehouse_fusion_items, std::to_string(item_id)); }
int GetWarehouseStoreItemAmount(int item_id) { return GetAmount(m_warehouse_store_items, std::to_string(item_id)); }
int GetWarehousePiecesItemAmount(const std::string& item_id) { return GetAmount(m_warehouse_pieces, item_id); }
int GetWarehouseSpellBookAmount(int item_id) {
  // Each book has a row of its own, so three copies of a spell are three rows with the same
  // spell_id.
  return static_cast<int>(std::count_if(m_warehouse_spell_books.begin(), m_warehouse_spell_books.end(),
                                        [&](const auto& entry) { return entry.second->spell_id == item_id; }));
}

int GetItemAmount(int item_id) {
  const auto item = GetItemDef(item_id);
  switch (item ? item->item_type : 0) {
    case ITEM_TYPE::SPELL:
      return GetWarehouseSpellBookAmount(item_id);
    case ITEM_TYPE::FUSION:
      return GetWarehouseFusionItemAmount(item_id);
    case ITEM_TYPE::STORE:
      return GetWarehouseStoreItemAmount(item_id);
    case ITEM_TYPE::PIECE:
      return GetWarehousePiecesItemAmount(std::to_string(item_id));
    // Equips and other types are not counted here and give 0, whatever the account owns of them.
    default:
      return 0;
  }
}

int GetFusionItemCounter() {
  // Counts kinds, not items: stacks of 7, 0 and 2 give 2. A stack that is used up may remain in
  // the map with 0.
  return static_cast<int>(std::count_if(m_warehouse_fusion_items.begin(), m_warehouse_fusion_items.end(),
                                        [](const auto& entry) { return entry.second->numbers != 0; }));
}

List<Row<t_account_warehouse_fusion_item>> GetFusionItemList() { return Values(m_warehouse_fusion_items); }
List<Row<t_account_warehouse_store_item>> GetStoreItemList() { return Values(m_warehouse_store_items); }
List<Row<t_account_warehouse_pieces>> GetPiecesItemList() { return Values(m_warehouse_pieces); }

List<Row<t_account_warehouse_pieces>> GetPiecesItemListByType(int sub_type) {
  List<Row<t_account_warehouse_pieces>> pieces = std::vector<Row<t_account_warehouse_pieces>>();
  for (const auto& [id, stack] : m_warehouse_pieces) {
    const auto item = GetItemDef(stack->piece_id);
    // Stacks without a definition are dropped, so callers can look up the definition of a listed
    // stack without a null check.
    if (item && item->item_type == ITEM_TYPE::PIECE && item->sub_type == sub_type) pieces.push_back(stack);
  }
  return pieces;
}

Row<t_item_data> GetPiecesItemByType(const std::string& sn, int sub_type) {
  for (const auto& stack : GetPiecesItemListByType(sub_type)) {
    // The serial number is that of the stack, while the result is the item's definition. A stack
    // of another sub type is not found, even if its number fits.
    if (stack->sn == sn) return GetItemDef(stack->piece_id);
  }
  return nullptr;
}

}  // namespace GameDataSystem
