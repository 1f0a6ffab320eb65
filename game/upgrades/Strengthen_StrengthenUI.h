// Equipment gets stronger for money, up to the team's level. A tap gives one level. Who keeps holding sees more of
// them, and gets all that he can pay when he lets go.
#pragma once

#include "engine/ui/UITexture.h"
#include "game/net/WWWResponse.h"
#include "game/upgrades/Strengthen_ListUI.h"

class FlashWindowUnit;

class Strengthen_StrengthenUI : public Strengthen_ListUI {
  COMPONENT(Strengthen_StrengthenUI, Strengthen_ListUI)
  FIELD(Ref<SceneObject>, nodeBtnStrengthen);
  FIELD(Ref<SceneObject>, nodeGrow);    // the prices of the next levels
  FIELD(Ref<SceneObject>, nodeAtMost);  // or what stands there when there are none
  FIELD(Ref<SceneObject>, animStrengthen);
  FIELD(Ref<SceneObject>, animStrengthenMax);
  FIELD(Ref<SceneObject>, levelUpAnim);
  FIELD(Ref<SceneObject>, m_animMask);
  FIELD(Ref<UILabel>, labelName);
  FIELD(Ref<UITexture>, texIcon);
  FIELD(std::vector<Ref<UISprite>>, spriteStar);
  FIELD(std::vector<Ref<UILabel>>, labelValueName);  // the level, and what it brings
  FIELD(std::vector<Ref<UILabel>>, labelOldValue);
  FIELD(std::vector<Ref<UISprite>>, spriteArrow);
  FIELD(std::vector<Ref<UILabel>>, labelNewValue);
  FIELD(Ref<UILabel>, labelCost);
  FIELD(Ref<UILabel>, labelCostMore);
  FIELD(Ref<FlashWindowUnit>, m_HintNoMoney_LvMax);
  FIELD(Ref<FlashWindowUnit>, m_HintAutoMode);

  void ShowMenu() override;
  void HideMenu() override;
  void OnClick_Unit(const std::string& sn, Ref<SceneObject> cell) override;
  OPERATION(OnPress_Strengthen);
  OPERATION(OnRelease_Strengthn);
  OPERATION(OnClick_KeyToStrengthen);

 private:
  enum class ReleaseMode { DEFAULT_Release, AUTO_Release, AUTO_Release_NoMoney, AUTO_Release_EqMax };
  using Equip = Row<t_account_warehouse_equip>;

  void Awake() override;
  void OnShowEvent(GameEvent& evt);
  void LateUpdate() override;

  Equip selected() const;
  void FillList();
  void RefreshDetail();
  void ShowValues(const Equip& now, const Equip& next);
  void ShowLine(std::size_t line, const std::string& name, const std::string& now, const std::string& next);
  int CalStrengthenEquipCost(int target) const;  // from the present level on
  void AutoStep();
  void Request(int target, int cost, bool all_levels);
  void Response_Strengthen(const Row<WWWResponse>& response, int code, const std::string& message);
  Routine PlayStrengthen();
  Routine FlashLevelUp();

  std::string m_select_sn;
  ReleaseMode m_currentReleaseMode = ReleaseMode::DEFAULT_Release;
  bool m_bOnPress_StrBtn = false;
  bool m_bPlay = false;
  bool m_bAllLevels = false;  // the last request's
  float m_Timer_Pressing = 0;
  float m_Timer_IntoAutoMode = 0;  // short taps add up
  int m_LvCounter = 1;
  int m_RequestLv = 0;  // the highest one that can be paid
};
