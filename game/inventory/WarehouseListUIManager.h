// The list of owned things that all screens share: heroes, equipment, books, pieces and items.
#pragma once

#include <variant>

#include "game/cards/ListUITools.h"
#include "game/data/records/heroes.h"
#include "game/data/records/items.h"
#include "game/data/records/warehouse.h"
#include "game/inventory/Strenthen_ItemSelect.h"
#include "game/ui/CustomGenericGrid.h"

// It tells its owner which things are touched. The owner decides what is selected and says so with OnSelectUI or
// OnSelectUI_Multi. A list that is hidden forgets everything.
class WarehouseListUIManager : public Component {
  COMPONENT(WarehouseListUIManager, Component)
  FIELD(float, PRESS_TIME) = 0.5f;  // seconds that make a long press
  FIELD(Ref<CustomGenericGrid>, customGrid);

  // The key of a thing and its cell. There is none when the list itself selects.
  using TouchDelegate = Callback<const std::string&, Ref<SceneObject>>;
  TouchDelegate onClickCallbackKey;  // a long press is no click
  TouchDelegate onHoldCallbackKey;
  TouchDelegate onReleaseCallbackKey;  // of every press, and of a long one that becomes a drag
  TouchDelegate onClickMinusCallbackKey;
  SORTING_TYPE sorting = SORTING_TYPE::RANK;

  // MULTI: with the number that is selected.
  enum class REFRESH_TYPE {
    NONE = -1,
    CHAR,
    EQUIP,
    SPELL,
    PIECE,
    FUSION,
    STORE,
    FUSION_MULTI,
    EQUIP_MULTI,
    PIECE_MULTI
  };
  struct UIWarehouseData {
    REFRESH_TYPE m_refresh_type = REFRESH_TYPE::NONE;
    std::variant<Row<t_account_warehouse_char>, Row<t_account_warehouse_equip>, Row<t_account_warehouse_spell_book>,
                 Row<t_account_warehouse_pieces>, Row<t_account_warehouse_store_item>,
                 Row<t_account_warehouse_fusion_item>>
        m_refresh_value;
    Row<t_character_data> m_character_data;  // of a hero
    Row<t_item_data> m_item_data;            // of anything else
    bool m_bSelect = false;
    bool m_bPieceChange = false;
    int m_amount = 1;
    int multi_select_count = 0;
    std::string sortName;
    std::string key;
  };

  // ---- Each replaces the whole list. Selections name things by their keys: the serial, or the item's id.
  using Keys = std::vector<std::string>;
  void Refresh(const List<Row<t_account_warehouse_char>>& heroes, const Keys& select_sns);
  void Refresh(const List<Row<t_account_warehouse_equip>>& equips, const Keys& select_sns);
  void Refresh(const List<Row<t_account_warehouse_spell_book>>& books, const Keys& select_sns);
  void Refresh(const List<Row<t_account_warehouse_pieces>>& pieces, const Keys& select_ids, bool isChangeMode);
  void Refresh(const List<Row<t_account_warehouse_store_item>>& items, const Keys& select_ids);
  void Refresh(const List<Row<t_account_warehouse_fusion_item>>& items, const Keys& select_ids);
  void Refresh(const List<Row<t_account_warehouse_store_item>>& items,
               const List<Row<t_account_warehouse_fusion_item>>& list2, const Keys& select_ids);
  // Materials for stars. Their keys: id-0, serial-sub_type, serial-sub_type-item_type.
  void Refresh(const List<Row<t_account_warehouse_equip>>& equip_list,
               const List<Row<t_account_warehouse_fusion_item>>& fusion_list,
               const List<Row<t_account_warehouse_pieces>>& piece_list, const Keys& select_ids);

  // ---- One thing, in its place
  void RefreshUnit(const Row<t_account_warehouse_equip>& equip);
  void OnSelectUI(const std::string& key, bool selected);
  void OnSelectUI_Multi(const std::string& key, int count);
  void SetPieceChangeMode(bool on);

  // ---- All materials of some ranks. The owner keeps these up to date while it is told of one after the other.
  int m_AmountSelect = 0;  // pieces of equipment that are selected
  bool StarUp_Unlock = true;
  bool StarUp_Max = false;
  int StarUp_unlock_Level = 0;
  int m_target_Star = 0;
  int m_LockStar = 0;
  void OnSelect_multiItem(const Ref<Strenthen_ItemSelect>& toggle);
  void Auto_Select();
  void ClearAllSelect() { m_itemrank_list.clear(); }
  bool MultiSelecting() const { return m_MultiSelecting; }  // it's the list that calls, and nobody's finger

  void ClearList();
  int amount() const { return static_cast<int>(m_now_warehouse_unit_dict.size()); }
  bool dragged() const { return m_bDragged; }

 private:
  friend class WarehouseListTouch;
  void Awake() override;
  void OnEnable() override;
  void Update() override;
  void OnDisable() override;

  void Begin();
  template <class T> void Add(REFRESH_TYPE type, const Row<T>& thing, const Keys& selected, bool materials = false);
  void Sort();
  void SetValue(Ref<SceneObject> cell, const GridEntry& entry);
  void Redraw(const Row<UIWarehouseData>& row);

  void OnPress_Unit(const Ref<SceneObject>& cell, const std::string& key, bool pressed);
  void OnClick_Unit(const Ref<SceneObject>& cell, const std::string& key, const TouchDelegate& callback);
  void SelectRanks(const Ref<Strenthen_ItemSelect>& toggle);
  void DeselectRanks(const Ref<Strenthen_ItemSelect>& toggle);

  std::map<std::string, Row<UIWarehouseData>> m_now_warehouse_unit_dict;
  std::vector<Row<UIWarehouseData>> m_item_list_obj;       // in the order in which they came
  std::vector<Ref<Strenthen_ItemSelect>> m_itemrank_list;  // those that are on
  int m_currentTouch = -1;
  Ref<SceneObject> m_hold_press_obj;
  std::string m_hold_press_sn;
  float m_fPressTime = 0;
  bool m_bDragged = false;
  bool m_MultiSelecting = false;
};
