// A piece of equipment with all its values, beside the one that a hero wears.
#pragma once

#include "engine/ui/UILabel.h"
#include "game/data/GameDataSystem_items.h"

class WearEquipInterface : public Component {
  COMPONENT(WearEquipInterface, Component)
  FIELD(Ref<UILabel>, m_labelName);

  struct UIWearEquipData {
    Row<t_account_warehouse_equip> m_equip_data;
    Row<t_item_data> m_equip_item;
    Row<t_account_warehouse_char> m_wear_char;  // who has it on
    bool m_karma_tip = false;                   // it would make a bond
    bool m_ability_plus = false;                // its values are differences
    EquipValues m_display_values{};
    std::vector<int> m_display_type;  // which of them are shown, and beside them the auras
    std::vector<std::string> m_display_aura;
    std::string sortName;  // the best come last
    bool select = false;
  };
  // None for an item that no table knows. Without another piece to compare it with, its own values are shown.
  static Row<UIWearEquipData> Describe(const Row<t_account_warehouse_equip>& equip,
                                       const Row<t_account_warehouse_equip>& compared, bool karma_tip,
                                       bool ability_plus);

  void Refresh(const Row<UIWearEquipData>& data);
  void ShowSelect();
  const Row<UIWearEquipData>& data() const { return m_data; }

 private:
  void ShowValue(const Ref<SceneObject>& row, int type, int value);
  void ShowAura(const Ref<SceneObject>& row, const std::string& aura);
  Row<UIWearEquipData> m_data;
};
