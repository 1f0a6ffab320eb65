// Equipment takes in dust, corners and other equipment, and gets stars for it. First the piece itself is chosen, then
// what it is fed with.
#pragma once

#include "game/cards/PlusValuesUI.h"
#include "game/cards/UIBarValue.h"
#include "game/net/WWWResponse.h"
#include "game/ui/SwitchTabUI.h"
#include "game/upgrades/Strengthen_ListUI.h"

class FlashWindowUnit;
class WarehouseUnit;

class Strengthen_StarUpUI : public Strengthen_ListUI {
  COMPONENT(Strengthen_StarUpUI, Strengthen_ListUI)
  FIELD(std::vector<Ref<SceneObject>>, tabs);  // weapons, armour, accessories
  FIELD(Ref<WarehouseUnit>, nowEquip);
  FIELD(Ref<UILabel>, labelEquipName);
  FIELD(Ref<UILabel>, labelCurrStar);
  FIELD(Ref<UISprite>, spriteArrow);
  FIELD(Ref<UILabel>, labelNewStar);
  FIELD(Ref<UILabel>, labelValueName);
  FIELD(Ref<UILabel>, labelCurrValue);
  FIELD(Ref<UISprite>, spriteValueArrow);
  FIELD(Ref<UILabel>, labelNewValue);
  FIELD(Ref<UILabel>, labelExpRatio);
  FIELD(Ref<UIBarValue>, barExpRatio);
  FIELD(Ref<PlusValuesUI>, plusValuesUI2);              // what the selection adds
  FIELD(std::vector<Ref<SwithStarEffectUI>>, effects);  // what each star brings
  FIELD(std::vector<Ref<SceneObject>>, objEffectStarAnime);
  FIELD(std::vector<Ref<SceneObject>>, objEffectShowAnime);
  FIELD(Ref<SceneObject>, objStarUpAnime);
  FIELD(Ref<UILabel>, labelCost);
  FIELD(Ref<SceneObject>, btnStarUp);
  FIELD(Ref<SceneObject>, Node_NoStarUpItems);
  FIELD(Ref<FlashWindowUnit>, m_HintAutoMode);
  FIELD(Ref<FlashWindowUnit>, m_HintMaxCount);

  void ShowMenu() override;
  void HideMenu() override;
  void OnClick_Unit(const std::string& key, Ref<SceneObject> cell) override;
  void OnHold_Unit(const std::string& key, Ref<SceneObject> cell) override;
  void OnRelease_Unit(const std::string& key, Ref<SceneObject> cell) override;
  OPERATION(OnSelect_Tab, Ref<SceneObject> tab);
  OPERATION(OnSelect_Rank, Ref<Strenthen_ItemSelect> toggle) { uiListGenerator->OnSelect_multiItem(toggle); }
  OPERATION(OnClick_ReSelectTargetEquip) { OnClick_ChangeSelectEquip(); }
  OPERATION(OnClick_ChangeSelectEquip);
  OPERATION(OnClick_EquipStarkUp);
  OPERATION(OnClick_JumpToHuntStarUpItems);
  OPERATION(EndStarUp);  // the bar has run

 private:
  enum class EQUIP_STATUS { NORMAL, LOCK_LEVEL, CAN_UP_BY_EXP };
  struct Material {
    std::string key;  // in the list
    std::string sn;
    int type = 0;  // as the server wants it: dust, corners, or the kind of equipment
    int exp = 0;   // of one
    int held = 0;
    int count = 0;  // selected
    bool is_equip() const { return type >= ITEM_TYPE::WEAPON && type <= ITEM_TYPE::ACC; }
  };

  void Awake() override;
  void Update() override;
  void SelectTarget(const std::string& sn);
  void ShowTargets();
  void ShowMaterials();
  void ShowTarget();
  void ShowStars();
  void ShowValue();
  void ShowAbilities();
  void ShowSelection();  // what it would bring and cost
  void SetStarUpBtn();

  Row<t_star_up_equip_exp_set> Step(int star) const;  // of the piece
  int Reached() const;                                // the highest star that its level allows
  Material Find(const std::string& key) const;
  int SelectedExp() const;
  int SelectedEquips() const;
  void Add(const std::string& key);
  void Remove(const std::string& key);
  bool CheckEquipStarUnlock();
  void ForgetSelection();
  float ShareOf(int exp) const;
  void OnAnswer(const Row<WWWResponse>& response, int code, const std::string& message);

  Row<t_account_warehouse_equip> m_now_equip;  // none: it's still to be chosen
  Row<t_item_data> m_equip_item;
  EQUIP_STATUS m_EquipStatus = EQUIP_STATUS::NORMAL;
  std::vector<Material> m_selected;
  int m_iCostMoney = 0;
  int m_shown_exp = 0;
  int m_iOldEquipStar = 0;  // before the last request
  float m_fStartExpRatio = 0;
  bool m_bLockTouch = false;  // the bar runs
  std::string m_held_key;     // dust, under a finger
  float m_held_time = 0;
};
