// The recycle menu: heroes and equipment start again, and heroes trade what they learned.
#pragma once

#include "engine/ui/UILabel.h"
#include "engine/ui/UISprite.h"
#include "game/app/GameEventManager.h"
#include "game/data/GameDataSystem_rewards.h"
#include "game/inventory/WarehouseListUIManager.h"
#include "game/rewards/RewardWindowManager.h"

class RecastingManager;

// One of its panels. The list beside it serves them all.
class Recasting_BaseUI : public Component {
  COMPONENT(Recasting_BaseUI, Component)
  FIELD(Ref<WarehouseListUIManager>, uiListGenerator);
  FIELD(Ref<RecastingManager>, recastingMgr);

  virtual void ShowMenu();
  virtual void HideMenu();
  virtual void OnClick_Unit(const std::string&, Ref<SceneObject>) {}
  virtual bool Confirm() { return false; }  // what the preview has shown; false: nothing was sent
  struct Tip {
    std::string text;
    std::size_t caption = 0;
  };
  virtual Tip tip() const { return {}; }  // what it does

 protected:
  static void SetReady(const Ref<SceneObject>& button, bool ready);
  bool m_bLock = false;  // something is on its way
};

class RecastingManager : public Component {
  COMPONENT(RecastingManager, Component)
  FIELD(std::vector<Ref<SceneObject>>, tabs);  // heroes, equipment, trade
  FIELD(std::vector<Ref<Recasting_BaseUI>>, panels);
  FIELD(Ref<UISprite>, m_SpExchangeLock);
  FIELD(Ref<SceneObject>, nodeTips);                 // says what the panel does, and opens
  FIELD(std::vector<Ref<SceneObject>>, captions);    // one of these
  FIELD(Ref<RewardWindowManager>, noticeWindow);  // what would come back
  FIELD(Ref<UISprite>, m_spHint);

  OPERATION(ShowMenu);
  OPERATION(HideMenu) { object().SetActive(false); }
  OPERATION(OnSelect_Tab, Ref<SceneObject> tab);
  OPERATION(OnClick_ConfirmRecasting);
  OPERATION(OnClick_CancelRecasting);
  OPERATION(OnClickRecastingShop);

  void ShowPreview(t_reward_info returns, const char* title, int cost, bool destroy);
  void ShowHint(const std::string& text, const Vec3& place);

 private:
  void Awake() override;
  void Start() override { HideMenu(); }
  void OnDisable() override;
  void Select(std::size_t tab);
  void ShowTip();

  std::size_t m_tab = 0;
  Ref<Recasting_BaseUI> m_curr_recasting_ui;
};
