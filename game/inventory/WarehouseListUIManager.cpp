/*
 * Shows what the player owns as a list of cards and passes touches on them to the owner's
 * callbacks. Each Refresh empties the list with Begin, turns owned things into rows with Add, and
 * lets Sort order and draw them; the grid then calls SetValue for its cells. The dictionary, the
 * grid and m_item_list_obj share the same rows, so a change to a row needs only Redraw to be seen.
 * Selecting by rank runs the owner's click callbacks once per piece of material, as if the player
 * had touched the cards.
 */
#include "game/inventory/WarehouseListUIManager.h"

#include "engine/formats/Text.h"
#include "engine/ui/UIButton.h"
#include "engine/ui/UITapArea.h"
#include "game/app/MessageBox.h"
#include "game/data/GameDataSystem_heroes.h"
#include "game/data/GameDataSystem_items.h"
#include "game/data/LanguageStringTable.h"
#include "game/data/StringTable.h"
#include "game/inventory/WarehouseUnit.h"
#include "game/tutorial/TeachingManager.h"

REGISTER(WarehouseListUIManager)

// Tells the list of touches on the card in a cell, or on its minus button.
class WarehouseListTouch : public Component {
  COMPONENT(WarehouseListTouch, Component)
  Ref<WarehouseListUIManager> list;
  Ref<SceneObject> cell;
  bool minus = false;
  // SetValue sets this on the card's own touch only; the one on the minus button keeps it empty.
  Row<WarehouseListUIManager::UIWarehouseData> shown;  // on the card

  static Ref<WarehouseListTouch> Of(const Ref<SceneObject>& cell) {
    return cell->GetComponentInChildren<WarehouseListTouch>();
  }
  std::string key() const { return shown ? shown->key : ""; }

 private:
  void OnPress(bool pressed) override {
    // The minus button reports no presses, so holding it does not start the timer of a long press.
    if (!minus) list->OnPress_Unit(cell, key(), pressed);
  }
  void OnClick() override {
    // The key is taken from the touch that Of finds in the cell, because the minus button's own
    // row is empty.
    list->OnClick_Unit(cell, Of(cell)->key(), minus ? list->onClickMinusCallbackKey : list->onClickCallbackKey);
  }
};
REGISTER(WarehouseListTouch)

namespace {

using Type = WarehouseListUIManager::REFRESH_TYPE;
using Data = WarehouseListUIManager::UIWarehouseData;

// What is the same for all kinds of things that are owned.
struct Thing {
  Row<t_item_data> item;  // none: a hero
  std::string id;         // the serial, or that of the item for what comes in stacks
  int level = 0, star = 0;
  int amount = 1;
  bool worn = false;
};

std::string IconOf(const Thing& thing) { return thing.item ? thing.item->icon : ""; }

Thing Stack(int item_id, int amount) {
  return {.item = GameDataSystem::GetItemDef(item_id), .id = std::to_string(item_id), .amount = amount};
}
Thing Look(const t_account_warehouse_equip& equip) {
  // A serial of "0" for the wearer means that nobody wears it.
  return {.item = GameDataSystem::GetItemDef(equip.equip_id),
          .id = equip.sn,
          .level = equip.equip_level,
          .star = equip.star,
          .worn = equip.equip_char_sn != "0"};
}
Thing Look(const t_account_warehouse_spell_book& book) {
  return {.item = GameDataSystem::GetItemDef(book.spell_id),
          .id = book.sn,
          .level = book.spell_level,
          .worn = book.equip_char_sn != "0"};
}
Thing Look(const t_account_warehouse_pieces& pieces) { return Stack(pieces.piece_id, pieces.numbers); }
Thing Look(const t_account_warehouse_store_item& item) { return Stack(item.store_item_id, item.numbers); }
Thing Look(const t_account_warehouse_fusion_item& item) { return Stack(item.fusion_item_id, item.numbers); }

// The best come first, and before them all what is worn or can be used at once.
std::string SortName(Type type, const Thing& thing, SORTING_TYPE sorting) {
  const auto& item = *thing.item;
  const auto number = ListUITools::SortingMethod(thing.level, item.rank, 0, thing.star, 0, sorting);
  std::string first = thing.worn ? "[E]" : "";
  // With int_tag 30, a stack of 45 gets "0" and one of 12 gets "1", so stacks that can be used now
  // come first. A piece with int_tag 0 gets "1" whatever its amount.
  if (type == Type::PIECE) first = item.int_tag >= 1 && thing.amount >= item.int_tag ? "0" : "1";
  // Icon and id settle the order of things with equal numbers, so the list looks the same after
  // each fill.
  return Join("-", first + number, IconOf(thing), thing.id);
}

int MaterialGroup(const t_item_data& item) {
  return item.sub_type >= ITEM_TYPE::WEAPON && item.sub_type <= ITEM_TYPE::ACC ? item.sub_type - 20 : 9;
}

// Cheap materials come first.
std::string MaterialName(Type type, const Thing& thing) {
  const int group = type == Type::FUSION_MULTI ? 0 : MaterialGroup(*thing.item);
  const auto number = ListUITools::SortingMethod_material(thing.level, thing.item->rank, 0, thing.star, 0, group);
  return Join("-", (thing.worn ? "[E]" : "") + number, IconOf(thing), thing.id);
}

// Fusion item 55 becomes "55-0", an equip with serial 9001 and sub type 21 "9001-21", and a piece
// with serial 77 "77-5-3" for sub type 5 and item type 3. The endings help to tell the kinds
// apart, since all three share one dictionary.
std::string MaterialKey(Type type, const std::string& id, const t_item_data& item) {
  if (type == Type::FUSION_MULTI) return id + "-0";
  return type == Type::EQUIP_MULTI ? Join("-", id, item.sub_type) : Join("-", id, item.sub_type, item.item_type);
}

// Rests on the order of REFRESH_TYPE: a kind placed after FUSION_MULTI counts as one that is taken
// in numbers.
bool IsCounted(Type type) { return type >= Type::FUSION_MULTI; }
bool IsPiece(Type type) { return type == Type::PIECE || type == Type::PIECE_MULTI; }

bool Has(const std::vector<std::string>& keys, const std::string& key) {
  return std::ranges::find(keys, key) != keys.end();
}

}  // namespace

void WarehouseListUIManager::Awake() { customGrid->OnSetValue = {this, &WarehouseListUIManager::SetValue}; }

// The lesson means the list that the player sees.
void WarehouseListUIManager::OnEnable() {
  const auto click_first = [this] {
    // The first cell is looked up when the lesson clicks, not when it is registered, as the list
    // may have been filled anew by then. An empty grid does nothing.
    const auto first = customGrid->GetChild(0);
    const auto touch = first ? WarehouseListTouch::Of(first) : nullptr;
    if (touch) OnClick_Unit(first, touch->key(), onClickCallbackKey);
  };
  TeachingManager::RegisterTeachingFuncByID(TeachingFuncID::SELET_STRENGTH_EQUIP_1, {this, click_first});
}

void WarehouseListUIManager::OnDisable() {
  // Forgets the held card, so that Update does not go on timing it when the list is shown again.
  m_hold_press_obj = nullptr;
  ClearList();
  ClearAllSelect();
}

void WarehouseListUIManager::ClearList() {
  Begin();
  if (customGrid) customGrid->Refresh();
}

// ---- Filling

void WarehouseListUIManager::Begin() {
  // The three containers are emptied together because Add fills them together. Nothing is drawn
  // until the grid is refreshed.
  if (customGrid) customGrid->GetListData().clear();
  m_now_warehouse_unit_dict.clear();
  m_item_list_obj.clear();
}

// Makes one row from an owned thing, or none if the thing is null, its definition is unknown or
// its amount is zero or less. Heroes take their own branch, since they have no item. The other
// kinds go through Look, which brings them to one form.
template <class T>
void WarehouseListUIManager::Add(REFRESH_TYPE type, const Row<T>& owned, const Keys& selected, bool materials) {
  if (!owned) return;
  Data data{.m_refresh_type = type, .m_refresh_value = owned};
  if constexpr (std::same_as<T, t_account_warehouse_char>) {
    const auto def = data.m_character_data = GameDataSystem::GetCharacterDef(owned->cid);
    if (!def) return;
    const auto number =
        ListUITools::SortingMethod(owned->level, owned->rank, owned->strengthen, owned->star, def->element, sorting);
    data.key = owned->sn;
    data.sortName = Join("-", number, owned->cid, owned->sn);
    data.m_bSelect = Has(selected, owned->sn);
  } else {
    const auto thing = Look(*owned);
    if (!thing.item || thing.amount <= 0) return;
    std::string id = thing.id;
    if constexpr (std::same_as<T, t_account_warehouse_pieces>) {
      // As a material a piece is known by its serial, not by its piece id.
      if (materials) id = owned->sn;
    }
    data.m_item_data = thing.item;
    data.m_amount = thing.amount;
    data.key = materials ? MaterialKey(type, id, *thing.item) : id;
    data.sortName = materials ? MaterialName(type, thing) : SortName(type, thing, sorting);
    // Compares the id without the ending that MaterialKey adds, so callers pass plain serials or
    // item ids in the selection.
    data.m_bSelect = Has(selected, id);
  }
  const auto row = MakeRow(std::move(data));
  // A second thing with the same key is dropped here, before it reaches the two lists; the first
  // one stays.
  if (!m_now_warehouse_unit_dict.emplace(row->key, row).second) return;
  customGrid->GetListData().push_back(row);
  m_item_list_obj.push_back(row);
}

void WarehouseListUIManager::Sort() {
  // Only the grid's list is put in order. m_item_list_obj keeps the order in which things were
  // added, and selecting by rank follows that.
  std::ranges::stable_sort(customGrid->GetListData(), NameLess,
                           [](const GridEntry& entry) { return entry.As<UIWarehouseData>()->sortName; });
  customGrid->Refresh();
  if (const auto view = customGrid->object().GetComponentInParents<UIScrollView>()) view->ResetPosition();
}

void WarehouseListUIManager::Refresh(const List<Row<t_account_warehouse_char>>& heroes, const Keys& select_sns) {
  Begin();
  for (const auto& hero : heroes) Add(REFRESH_TYPE::CHAR, hero, select_sns);
  Sort();
}
void WarehouseListUIManager::Refresh(const List<Row<t_account_warehouse_equip>>& equips, const Keys& select_sns) {
  Begin();
  for (const auto& equip : equips) Add(REFRESH_TYPE::EQUIP, equip, select_sns);
  Sort();
}
void WarehouseListUIManager::Refresh(const List<Row<t_account_warehouse_spell_book>>& books, const Keys& select_sns) {
  Begin();
  for (const auto& book : books) Add(REFRESH_TYPE::SPELL, book, select_sns);
  Sort();
}
void WarehouseListUIManager::Refresh(const List<Row<t_account_warehouse_pieces>>& pieces, const Keys& select_ids,
                                     bool isChangeMode) {
  Begin();
  for (const auto& piece : pieces) Add(REFRESH_TYPE::PIECE, piece, select_ids);
  for (const auto& row : m_item_list_obj) row->m_bPieceChange = isChangeMode;
  Sort();
}
void WarehouseListUIManager::Refresh(const List<Row<t_account_warehouse_store_item>>& items, const Keys& select_ids) {
  Begin();
  for (const auto& item : items) Add(REFRESH_TYPE::STORE, item, select_ids);
  Sort();
}
void WarehouseListUIManager::Refresh(const List<Row<t_account_warehouse_fusion_item>>& items, const Keys& select_ids) {
  Begin();
  for (const auto& item : items) Add(REFRESH_TYPE::FUSION, item, select_ids);
  Sort();
}

void WarehouseListUIManager::Refresh(const List<Row<t_account_warehouse_store_item>>& items,
                                     const List<Row<t_account_warehouse_fusion_item>>& list2, const Keys& select_ids) {
  Begin();
  for (const auto& item : items) Add(REFRESH_TYPE::STORE, item, select_ids);
  // Runs between the two fills, so only store items can get the mark, and before Sort, which reads
  // it.
  for (const auto& row : m_item_list_obj) {  // the bag uses these at once
    const int kind = row->m_item_data->sub_type;
    if (kind == ITEM_TYPE::ADD_AP || kind == ITEM_TYPE::MONTHLY_COUPON) row->sortName = "[Top]" + row->sortName;
  }
  for (const auto& item : list2) Add(REFRESH_TYPE::FUSION, item, select_ids);
  Sort();
}

void WarehouseListUIManager::Refresh(const List<Row<t_account_warehouse_equip>>& equip_list,
                                     const List<Row<t_account_warehouse_fusion_item>>& fusion_list,
                                     const List<Row<t_account_warehouse_pieces>>& piece_list, const Keys& select_ids) {
  Begin();
  // Fusion items are added first and equips second, and SelectRanks walks the rows in that order,
  // so fusion items are used up before equips.
  for (const auto& item : fusion_list) Add(REFRESH_TYPE::FUSION_MULTI, item, select_ids, true);
  for (const auto& equip : equip_list) Add(REFRESH_TYPE::EQUIP_MULTI, equip, select_ids, true);
  for (const auto& piece : piece_list) Add(REFRESH_TYPE::PIECE_MULTI, piece, select_ids, true);
  // Comes after all rows exist, because it selects among them, and before Sort, so that the
  // drawing already shows the counts.
  Auto_Select();
  Sort();
}

// ---- Drawing

void WarehouseListUIManager::SetValue(Ref<SceneObject> cell, const GridEntry& entry) {
  const auto row = entry.As<UIWarehouseData>();
  const auto unit = cell->GetComponentInChildren<WarehouseUnit>();
  auto touch = WarehouseListTouch::Of(cell);
  // A cell gets its touches once. When the grid gives it another row later, only shown changes,
  // and the touches pass on the new key.
  if (!touch) {
    // Its buttons tell the list, and nobody else.
    const auto listen = [&](SceneObject& object, bool minus) {
      if (const auto button = object.GetComponent<UIButton>()) button->m_click.clear();
      const auto made = object.AddComponent<WarehouseListTouch>();
      made->list = this;
      made->cell = cell;
      made->minus = minus;
      return made;
    };
    touch = listen(unit->object(), false);
    if (unit->nodeMultiSelect) listen(*unit->nodeMultiSelect, true);
  }
  touch->shown = row;

  const auto type = row->m_refresh_type;
  unit->SetMultiSelectCount(IsCounted(type) ? row->multi_select_count : 0);
  if (type == REFRESH_TYPE::FUSION_MULTI) {
    // The type and the kind of value must agree, since std::get throws on another kind.
    // RefreshUnit sets both together for that reason.
    unit->Refresh_Multi(std::get<Row<t_account_warehouse_fusion_item>>(row->m_refresh_value));
  } else {
    std::visit([&](const auto& owned) { unit->Refresh(owned); }, row->m_refresh_value);
  }
  unit->SetPieceChangeMode(IsPiece(type) && row->m_bPieceChange);
  unit->SetSelect(row->m_bSelect);
}

// None: all that is shown.
void WarehouseListUIManager::Redraw(const Row<UIWarehouseData>& row) {
  // Visits only the cells that the grid has now, up to the first missing one. A row without a cell
  // needs nothing, as SetValue draws its present state when it gets one.
  for (int i = 0; const auto cell = customGrid->GetChild(i); ++i) {
    const auto touch = WarehouseListTouch::Of(cell);
    if (touch && (!row || touch->shown == row)) SetValue(cell, touch->shown);
  }
}

void WarehouseListUIManager::RefreshUnit(const Row<t_account_warehouse_equip>& equip) {
  // Looks by the plain serial, which is the key in a list of equips but not in one of materials.
  // Key and sort name stay as they were, so the card keeps its place until the next fill.
  const auto row = Lookup(m_now_warehouse_unit_dict, equip->sn);
  const auto item = GameDataSystem::GetItemDef(equip->equip_id);
  if (!row || !item) return;
  row->m_refresh_type = REFRESH_TYPE::EQUIP;
  row->m_refresh_value = equip;
  row->m_item_data = item;
  row->multi_select_count = 0;
  Redraw(row);
}

void WarehouseListUIManager::OnSelectUI(const std::string& key, bool selected) {
  const auto row = Lookup(m_now_warehouse_unit_dict, key);
  if (!row) return;
  row->m_bSelect = selected;
  Redraw(row);
}

void WarehouseListUIManager::OnSelectUI_Multi(const std::string& key, int count) {
  const auto row = Lookup(m_now_warehouse_unit_dict, key);
  if (!row) return;
  // A count takes the place of the simple mark, so the two are not shown together.
  row->m_bSelect = false;
  row->multi_select_count = count;
  Redraw(row);
}

void WarehouseListUIManager::SetPieceChangeMode(bool on) {
  for (const auto& row : m_item_list_obj) row->m_bPieceChange = on;
  Redraw(nullptr);
}

// ---- Touches: a press ends before its click comes, and the time of the press is known until the next frame

void WarehouseListUIManager::OnPress_Unit(const Ref<SceneObject>& cell, const std::string& key, bool pressed) {
  if (pressed) {
    if (m_hold_press_obj) return;  // by another finger
    m_currentTouch = UIEvents::Current();
    m_hold_press_obj = cell;
    m_hold_press_sn = key;
    return;
  }
  const auto held = std::exchange(m_hold_press_obj, nullptr);
  // True only while the callback runs, so the owner can tell a drag from a plain release by
  // reading it there.
  m_bDragged = held && UIEvents::Dragged(m_currentTouch);
  // The key stored at the press is used rather than the present one, because the cell may have
  // been given another row meanwhile. If no press is remembered, the touched cell and its key are
  // passed.
  onReleaseCallbackKey(held ? std::exchange(m_hold_press_sn, "") : key, held ? held : cell);
  m_bDragged = false;
}

void WarehouseListUIManager::Update() {
  if (!m_hold_press_obj) {
    // The time is reset here and not at the release, so a click in the same frame can still see
    // that the press was long.
    m_fPressTime = 0;
    return;
  }
  const bool drags = static_cast<bool>(UIEvents::Dragged(m_currentTouch)), held = m_fPressTime >= PRESS_TIME;
  // A drag after a hold ends the hold for the owner with a release. The time goes back to 0, so
  // while the finger keeps dragging neither branch runs again.
  if (drags && held) {
    m_fPressTime = 0;
    m_bDragged = true;
    onReleaseCallbackKey(m_hold_press_sn, m_hold_press_obj);
    m_bDragged = false;
  } else if (!drags && !held) {
    m_fPressTime += Time::delta;
    // Called once per hold, because held is true from the next frame on. Were PRESS_TIME 0.5 and
    // each frame 0.2, it would come in the third frame, at 0.6.
    if (m_fPressTime >= PRESS_TIME) onHoldCallbackKey(m_hold_press_sn, m_hold_press_obj);
  }
}

void WarehouseListUIManager::OnClick_Unit(const Ref<SceneObject>& cell, const std::string& key,
                                          const TouchDelegate& callback) {
  // The click that follows a long press is dropped, and so is one on a card without a row.
  if (m_fPressTime < PRESS_TIME && !key.empty()) callback(key, cell);
}

// ---- All of some ranks

void WarehouseListUIManager::OnSelect_multiItem(const Ref<Strenthen_ItemSelect>& toggle) {
  toggle->Select();
  if (toggle->select()) {
    SelectRanks(toggle);
  } else {
    DeselectRanks(toggle);
  }
  // Set before each callback of a batch and cleared here, after all early returns, so the owner
  // can tell a batch from a single touch.
  m_MultiSelecting = false;
}

void WarehouseListUIManager::SelectRanks(const Ref<Strenthen_ItemSelect>& toggle) {
  // The order decides which message is seen: the highest star first, then the locked star, whose
  // text depends on whether other toggles are already on, and last the limit of ten.
  std::string refusal;
  if (StarUp_Max) {
    refusal = StringTable::GetStringByKey("UI_EQUIP_STARUP_MAX_HINT");
  } else if (!StarUp_Unlock && m_itemrank_list.empty()) {
    refusal = StringTable::GetStringByKey("UI_EQUIP_STARUP_LOCK_LEVEL_HINT", std::to_string(StarUp_unlock_Level));
  } else if (!StarUp_Unlock) {
    refusal = LanguageStringTable::GetText("UI_EQUIP_STARUP_WILL_LOCK_LEVEL_HINT", std::to_string(m_target_Star),
                                           std::to_string(m_LockStar), std::to_string(StarUp_unlock_Level));
  } else if (m_AmountSelect > 9) {
    refusal = StringTable::GetStringByKey("SELECT_EQUIP_COUNT_MAX");
  }
  if (!refusal.empty()) {
    // Flips the toggle back, as nothing was selected for it.
    toggle->Select();
    return ShowMessageBox(refusal);
  }

  m_itemrank_list.push_back(toggle);
  // Works on a copy, because the callbacks belong to the owner, and a fill during one of them
  // would empty the list under the loop.
  const auto rows = m_item_list_obj;
  for (const auto& row : rows) {
    if (m_AmountSelect > 9) return;
    const auto& item = row->m_item_data;
    if (!item || !toggle->Has(item->rank) || item->item_type == ITEM_TYPE::PIECE ||
        item->sub_type == ITEM_TYPE::RANK_UP_FUSION || row->multi_select_count >= row->m_amount) {
      continue;
    }
    // For an amount of 3 the callback comes with counts 0, 1, 2 and 3, and the last call finds all
    // of them taken. The star flags are read each time, since the owner may change them in the
    // callback.
    for (int n = 0; n <= row->m_amount; ++n) {  // the owner stops at what there is
      if (StarUp_Max || !StarUp_Unlock) return;
      row->multi_select_count = n;
      m_MultiSelecting = true;
      onClickCallbackKey(row->key, nullptr);
    }
  }
}

void WarehouseListUIManager::DeselectRanks(const Ref<Strenthen_ItemSelect>& toggle) {
  std::erase(m_itemrank_list, toggle);
  const auto rows = m_item_list_obj;
  for (const auto& row : rows) {
    if (!row->m_item_data || !toggle->Has(row->m_item_data->rank)) continue;
    // Counts down from what is selected: for 2, the callback comes with 2 and then with 1.
    for (int count = row->multi_select_count; count > 0; --count) {
      row->multi_select_count = count;
      m_MultiSelecting = true;
      onClickMinusCallbackKey(row->key, nullptr);
    }
  }
}

// After the list was filled anew. The lowest ranks go first.
void WarehouseListUIManager::Auto_Select() {
  if (m_AmountSelect > 9) return;
  // The list is emptied first because SelectRanks adds each toggle again; otherwise they would be
  // in it twice.
  auto toggles = std::exchange(m_itemrank_list, {});
  std::erase(toggles, nullptr);
  // The first rank of a toggle is its highest, as its Awake sorts them. A toggle without ranks
  // would make at throw.
  std::ranges::stable_sort(toggles, {}, [](const auto& toggle) { return toggle->m_rank.at(0); });
  for (const auto& toggle : toggles) {
    // Switched off first, because OnSelect_multiItem flips the toggle and has to end with it on.
    if (toggle->select()) toggle->Select();
    // These are the conditions under which SelectRanks refuses, tested here so that a new fill
    // brings up no message. A toggle that is passed over stays off and out of the list.
    if (m_AmountSelect <= 9 && StarUp_Unlock && !StarUp_Max) OnSelect_multiItem(toggle);
  }
}
