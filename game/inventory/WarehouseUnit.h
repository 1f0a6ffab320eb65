// The card of something that the player owns.
#pragma once

#include "engine/ui/UILabel.h"
#include "engine/ui/UISprite.h"
#include "engine/ui/UITexture.h"
#include "game/data/GameDataSystem_items.h"
#include "game/data/records/heroes.h"

class WarehouseUnit : public Component {
  COMPONENT(WarehouseUnit, Component)
  FIELD(Ref<UILabel>, labelName);
  FIELD(Ref<UILabel>, labelLevel);
  FIELD(Ref<UILabel>, labelStrength);  // the level of a hero or book, "+7" of equipment
  FIELD(Ref<UILabel>, labelPotential);
  FIELD(Ref<UILabel>, labelCharStrength);
  FIELD(Ref<UISprite>, spriteElement);
  FIELD(std::vector<Ref<UISprite>>, spriteStars);
  FIELD(std::vector<Ref<UILabel>>, labelPlusName);  // a row for each value, with its name, number and arrows
  FIELD(std::vector<Ref<UILabel>>, labelPlusValue);
  FIELD(std::vector<Ref<SceneObject>>, nodeLabelSlot);
  FIELD(Ref<UILabel>, labelEnchanting);
  FIELD(Ref<UITexture>, textureIcon);
  FIELD(Ref<UILabel>, labelAmount);
  FIELD(Ref<UISprite>, spritePiece);
  FIELD(Ref<UILabel>, labelPieceChange);
  FIELD(Ref<UILabel>, labelHeroPoint);  // what the pieces of a hero are worth
  FIELD(Ref<SceneObject>, nodeHeroPoint);
  FIELD(Ref<SceneObject>, nodeRankFrame);
  FIELD(Ref<SceneObject>, nodeEquip);  // it's worn
  FIELD(Ref<SceneObject>, nodeMultiSelect);

  void Refresh(const Row<t_account_warehouse_char>& hero);
  // Compared with another piece, its values are the differences; with alreadyEquip they are the other one's.
  void Refresh(const Row<t_account_warehouse_equip>& equip,
               const Row<t_account_warehouse_equip>& nowEquipValue = nullptr, bool alreadyEquip = false);
  void Refresh(const Row<t_account_warehouse_spell_book>& book);
  void Refresh(const Row<t_account_warehouse_pieces>& pieces);
  void Refresh(const Row<t_account_warehouse_fusion_item>& item);
  void Refresh(const Row<t_account_warehouse_store_item>& item);
  void Refresh_Multi(const Row<t_account_warehouse_fusion_item>& item);  // with the number that is selected
  void Refresh(const Row<t_character_data>& hero);
  void Refresh(const Row<t_item_data>& item);

  void SetSelect(bool selected);
  void SetIcon(const std::string& name);
  void SetPieceChangeMode(bool on);
  void SetMultiSelectCount(int count) { m_iMultiSelectCount = count; }  // for the next drawing

  const Row<t_item_data>& item_data() const { return m_item_data; }
  const Row<t_character_data>& character_data() const { return m_character_data; }
  int GetItemAmount() const { return m_amount; }
  int GetEquipBaseValue() const { return m_equipValueList.empty() ? 0 : m_equipValueList[0]; }

 private:
  void Awake() override;
  void Draw(const std::string& name, const std::string& icon);
  void Clear();
  bool RefreshStack(int item_id, int amount);
  void ShowEquipValues(const Row<t_item_data>& item, const EquipValues& values, int stars, bool alreadyEquip);
  void ShowValue(int row, int type, int value, const std::string& aura, bool alreadyEquip);
  void WriteValue(int row, const std::string& text, const Colour& colour, int arrow);  // 1 up, -1 down
  void ClearPlusValue();
  void SetElement(int element);  // -1: none
  void SetEnchanting(int item_id);
  void SetAmount(int amount, int selected = 0);

  Ref<UISprite> m_spriteSelect;
  Row<t_item_data> m_item_data;  // what is drawn: this, or a hero
  Row<t_character_data> m_character_data;
  bool m_bIsPieceCanChagne = false;
  std::vector<int> m_equipValueList;  // as shown, from the top
  int m_amount = 0;
  int m_iMultiSelectCount = 0;
};
