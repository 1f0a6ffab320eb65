// Weapons that belong to the whole table: each gives something to all heroes, once the account has proved itself, and
// more of it when it is polished.
#pragma once

#include "engine/world/Animation.h"
#include "game/growth/MagicWeaponCondition.h"
#include "game/growth/MagicWeaponInterface.h"
#include "game/growth/MagicWeaponLeftUnlock.h"
#include "game/growth/MagicWeaponNumBar.h"
#include "game/net/WWWResponse.h"
#include "game/ui/CustomGenericGrid.h"

class MagicWeaponManager : public Component {
  COMPONENT(MagicWeaponManager, Component)
  enum class Practice_Type { TYPE_EASY = 1, TYPE_NORMAL, TYPE_HIGH };
  FIELD(std::vector<Ref<MagicWeaponNumBar>>, m_NumBar);
  FIELD(std::vector<Ref<UILabel>>, m_UpValue);  // by how much each has changed
  FIELD(Ref<UITexture>, m_picMagicWeapon);
  FIELD(std::vector<Ref<SceneObject>>, m_ObjParticle);  // behind each weapon
  FIELD(Ref<UILabel>, m_lbName);
  FIELD(Ref<UILabel>, m_lbOrigin);
  FIELD(Ref<CustomGenericGrid>, m_gridMagicWeapon);
  FIELD(Ref<UIScrollView>, m_scrollMagicWeapon);
  FIELD(std::vector<Ref<MagicWeaponCondition>>, m_Condition);
  FIELD(std::vector<Ref<MagicWeaponLeftUnlock>>, m_LeftCondition);  // of each weapon
  FIELD(Ref<SceneObject>, m_BigConditionEffect);
  FIELD(Ref<Animation>, m_AniMagicWeapon);  // it hovers once it is taken down
  FIELD(Ref<SceneObject>, m_ObjLock);
  FIELD(Ref<SceneObject>, m_ObjUnlock);
  FIELD(Ref<UILabel>, m_LableHold);
  // What one polish takes, and ten.
  FIELD(std::vector<Ref<UILabel>>, m_LabelCost_Gem);
  FIELD(std::vector<Ref<UILabel>>, m_LabelCost_Money);
  FIELD(std::vector<Ref<UISprite>>, m_spCostType);
  FIELD(Ref<SceneObject>, m_ObjChain);
  FIELD(Ref<SceneObject>, m_ObjChanging);
  FIELD(std::vector<Ref<SceneObject>>, m_ObjBtnLight);
  FIELD(Ref<SceneObject>, m_ObjEffectLight);
  FIELD(Ref<SceneObject>, m_ObjEffectBigLight);
  FIELD(Ref<SceneObject>, m_ObjButtonOff);
  FIELD(Ref<UIWidget>, m_spHint);

  OPERATION(ShowMenu);
  OPERATION(HideMenu) { object().SetActive(false); }
  OPERATION(SetModeEasy) { SetMode(Practice_Type::TYPE_EASY); }
  OPERATION(SetModeNormal) { SetMode(Practice_Type::TYPE_NORMAL); }
  OPERATION(SetModeHigh) { SetMode(Practice_Type::TYPE_HIGH); }
  OPERATION(OnClickChain_1) { Polish(1); }
  OPERATION(OnClickChain_10) { Polish(10); }
  OPERATION(OnClickSave);
  OPERATION(OnClickCancel);
  OPERATION(OnClickUnlock);
  OPERATION(OnClickGoTo);
  void ShowHint(const std::string& text, const Vec3& place);
  bool AsksWhatToKeep();  // and says that this comes first

 private:
  using Answer = void (MagicWeaponManager::*)();
  void Awake() override;
  void Start() override { object().SetActive(false); }
  void SetMagicWeaponSelect(GameEvent& event);
  // What comes next once the server has agreed.
  _OnResponseCallback Then(Answer next);

  void LoadValues();
  void LoadUnlocks();
  void RefreshLockData();
  void RefreshMagicWeaponData();
  void ShowConditions(bool unlocked);
  void RefreshNumBar();
  void RefreshHold();
  void SetStatus(bool changing);
  void SetMode(Practice_Type mode);
  void RefreshCostUI();

  void Polish(int times);
  bool CheckAllCost(int times) const;
  void CheckChangeValue();
  void OnCancelled();
  void OnUnlocked();
  bool CheckAllCondition() const;
  const List<Row<t_magic_weapon_unlock_data>>& lines() const;
  const List<Row<t_magic_weapon_cost_data>>& costs() const;

  std::vector<MagicWeaponNumBar::Change> m_NeedRefreshEffect;
  Practice_Type m_practiceType = Practice_Type::TYPE_EASY;
  int m_SelectMagicWeapon = 1;
  double m_NetworkCD = 0;   // until then the store is new enough
  bool isChaining = false;  // a request is under way
};
