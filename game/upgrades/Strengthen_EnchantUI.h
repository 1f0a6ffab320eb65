// Something is folded into a piece of equipment: it has one more value from then on, in place of the one before.
#pragma once

#include "engine/ui/UITexture.h"
#include "game/net/WWWResponse.h"
#include "game/upgrades/Strengthen_ListUI.h"

class Strengthen_EnchantUI : public Strengthen_ListUI {
  COMPONENT(Strengthen_EnchantUI, Strengthen_ListUI)
  FIELD(Ref<UITexture>, equipIcon);
  FIELD(Ref<UILabel>, targetName);
  FIELD(std::vector<Ref<UILabel>>, labelName);  // its values
  FIELD(std::vector<Ref<UILabel>>, labelValue);
  FIELD(Ref<UITexture>, enchantIcon);
  FIELD(Ref<UILabel>, enchantName);
  FIELD(Ref<UILabel>, enchantType);
  FIELD(Ref<UILabel>, enchantValue);
  FIELD(Ref<UILabel>, enchantCost);
  FIELD(Ref<SceneObject>, nodeBtnStrengthen);
  FIELD(Ref<SceneObject>, noticeWindow);  // the old one would go

  void ShowMenu() override;
  void OnClick_Unit(const std::string& key, Ref<SceneObject> cell) override;
  void OnHold_Unit(const std::string& key, Ref<SceneObject> cell) override;
  OPERATION(OnClick_ReSelectTargetEquip) { ShowList(SELECT_TYPE::EQUIP); }
  OPERATION(OnClick_ReSelectEnchantItem) { ShowList(SELECT_TYPE::FUSION); }
  OPERATION(OnClick_Strengthen);
  OPERATION(OnClick_ConfirmEnchant);
  OPERATION(OnClickClose_Window);

 private:
  enum class SELECT_TYPE { EQUIP, FUSION };
  void ShowList(SELECT_TYPE type);
  void ShowEquip();
  void ShowEnchant(const Row<t_item_data>& item);  // none: nothing is folded in
  void ShowEffect(const Row<t_item_data>& item, const Colour& colour);
  void Request();
  void OnAnswer(const Row<WWWResponse>& response, int code, const std::string& message);

  SELECT_TYPE m_Select = SELECT_TYPE::EQUIP;
  Row<t_account_warehouse_equip> m_selectEquip;
  std::string m_selectEnchant_id;
};
