// The panel beside the bag's list: a piece of equipment, an artifact or a book, and who has it on.
#pragma once

#include "engine/ui/UILabel.h"
#include "engine/ui/UISprite.h"
#include "game/data/records/items.h"
#include "game/data/records/warehouse.h"

class ItemInfoUnit;

class LongPress_EquipInfo : public Component {
  COMPONENT(LongPress_EquipInfo, Component)
  FIELD(Ref<UILabel>, m_labelName);
  FIELD(Ref<UILabel>, m_labelDes);
  FIELD(std::vector<Ref<UISprite>>, m_spriteStar);
  FIELD(Ref<ItemInfoUnit>, m_textureIcon);
  FIELD(Ref<SceneObject>, m_equipChar);  // holds his card

  // Without a wearer, his place is empty.
  void Refresh(const Row<t_account_warehouse_equip>& equip, const Row<t_item_data>& item_data,
               const Row<t_account_warehouse_char>& equipChar);
  void Refresh(const Row<t_account_warehouse_spell_book>& spellBook, const Row<t_item_data>& item_data,
               const Row<t_account_warehouse_char>& equipChar);
  void Refresh(const Row<t_account_warehouse_char>& equipChar);

 private:
  void SetName(const std::string& name, int level);
  void SetStar(int star);
  void SetDescription(const std::string& text);
  static std::string Describe(const Row<t_account_warehouse_equip>& equip, const Row<t_item_data>& item);
  static std::string GetInfo(int base_type, int base_value, const std::string& aura_id, bool plus);
};
