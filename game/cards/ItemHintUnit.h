// Explains an item, a currency or a package beside the place where it was pressed.
#pragma once

#include "engine/ui/UILabel.h"
#include "engine/ui/UISprite.h"
#include "engine/ui/UITexture.h"
#include "game/data/GameDataSystem_items.h"

class ItemHintUnit : public Component {
  COMPONENT(ItemHintUnit, Component)
  FIELD(Ref<SceneObject>, m_objSource);
  FIELD(Ref<SceneObject>, m_objPiece);
  FIELD(Ref<UITexture>, m_textureIcon);
  FIELD(Ref<UILabel>, m_labelName);
  FIELD(Ref<UILabel>, m_labelInfo);
  FIELD(Ref<UILabel>, m_labelSource);
  FIELD(Ref<UISprite>, m_spriteFrame);
  FIELD(Ref<UISprite>, m_spriteIconFrame);
  FIELD(Ref<UISprite>, m_spritePiece);
  FIELD(Ref<UILabel>, m_labelAmount);
  FIELD(Ref<UIWidget>, m_labelAmountText);
  FIELD(Ref<UILabel>, m_labelSubType);
  FIELD(std::vector<Ref<UILabel>>, m_labelValueName);
  FIELD(std::vector<Ref<UILabel>>, m_labelValue);

  // The item type is that of rewards: 0 an item, 200 a package, else a currency. dispear_type says where it stands and
  // what closes it: 0 and 3 beside the object, 1 in the middle of the screen, 2 upon the object; 0 until it's told.
  void Refresh(const Ref<SceneObject>& obj, int item_type, int item_id, int amount, int dispear_type);

  // What a new one is worth, a line for each value. Tells how many there are.
  static int ShowValues(const Row<t_item_data>& item, const std::vector<Ref<UILabel>>& names,
                        const std::vector<Ref<UILabel>>& numbers);

 private:
  // The size of the window, and how far it stands from the object by the ways 0 and 3.
  struct Shape {
    Vec2 size, offset, offset_3;
  };
  void SetDefaultDisplay();
  void Refresh_ItemData(const Row<t_item_data>& item);
  void Refresh_Item_Equip(const Row<t_item_data>& item);
  void Refresh_Item_Piece(const Row<t_item_data>& item);
  void Refresh_Package(int package_id);
  void Refresh_MarketCostType(int type);
  void SetItemDescription(const std::string& info, int lines);
  void SetShape(const Shape& shape);

  int dispearType = 0;
  std::string day;  // a cell of the sign-in board is called "7-..."
};
