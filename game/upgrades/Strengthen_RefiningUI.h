// Equipment is polished: each point of shine raises all its values. It may fail, and a wheel tells how it went.
#pragma once

#include "engine/ui/UITexture.h"
#include "game/cards/PlusValuesUI.h"
#include "game/net/WWWResponse.h"
#include "game/upgrades/Strengthen_ListUI.h"

class Strengthen_RefiningUI : public Strengthen_ListUI {
  COMPONENT(Strengthen_RefiningUI, Strengthen_ListUI)
  FIELD(Ref<UILabel>, labelName);
  FIELD(Ref<UITexture>, texIcon);
  FIELD(Ref<UILabel>, labelStrength);
  FIELD(Ref<UILabel>, labelValueName);
  FIELD(Ref<UILabel>, labelValue);
  FIELD(Ref<UILabel>, labelForgingValue);
  FIELD(Ref<UILabel>, labelStoneAmount);
  FIELD(std::vector<Ref<UILabel>>, labelRefiningPercent);  // by hand, by a master
  FIELD(Ref<UILabel>, labelCostStoneNormal);
  FIELD(Ref<UILabel>, labelCostMoney);
  FIELD(Ref<UILabel>, labelCostStonePro);
  FIELD(Ref<UILabel>, labelCostGold);
  FIELD(Ref<SceneObject>, nodeMaskRefining);  // it shines as much as it can
  // ---- How it went
  FIELD(Ref<SceneObject>, nodeRefiningWindow);
  FIELD(Ref<UILabel>, labelEquipName);
  FIELD(Ref<UITexture>, texEquipIcon);
  FIELD(Ref<UISprite>, spriteRefiningType);
  FIELD(Ref<UISprite>, spriteRefiningAnvil);
  FIELD(Ref<UILabel>, labelMainValueName);
  FIELD(Ref<UILabel>, labelEquipMainValue);
  FIELD(Ref<UILabel>, labelEquipForgingValue);
  FIELD(std::vector<Ref<UISprite>>, spriteRefiningResult);  // three points, two, one, none
  FIELD(std::vector<Ref<SceneObject>>, animRefining);       // on the wheel, on the piece
  FIELD(Ref<PlusValuesUI>, plusValuesUI);
  FIELD(Ref<UILabel>, labelAmountValue);
  FIELD(Ref<SceneObject>, btnConfirm);
  FIELD(Ref<UISprite>, spriteButtonFrame);
  FIELD(Ref<UIWidget>, spriteButtonText);
  FIELD(Ref<SceneObject>, spriteControlMask);  // while the wheel turns

  void ShowMenu() override;
  void HideMenu() override;
  void OnClick_Unit(const std::string& sn, Ref<SceneObject> cell) override;
  OPERATION(OnClick_Refining, int type);  // 1 for money, 3 for gold
  OPERATION(OnClick_RefiningAgain) { OnClick_Refining(m_iRefiningType); }
  OPERATION(OnClick_CloseRefiningWindow);

 private:
  using Equip = Row<t_account_warehouse_equip>;
  void Awake() override;
  void ShowSelected();
  void ShowResult(int forging);
  void ShowStones();
  int MainValue(int forging) const;
  std::string ValueText(int forging) const;
  std::string ForgingText(int forging) const;
  void HideFlashes();
  Routine PlayRefiningAnim(int before, int after);

  Equip m_selectEquip;
  int m_iRefiningType = 0;
};
