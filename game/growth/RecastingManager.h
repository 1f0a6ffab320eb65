// The recycle menu: heroes and equipment start again, and heroes trade what they learned.
#pragma once

#include "engine/ui/UILabel.h"
#include "engine/ui/UISprite.h"
#include "game/app/GameEventManager.h"
#include "game/data/GameDataSystem_rewards.h"
#include "game/growth/Recasting_BaseUI.h"
#include "game/inventory/WarehouseListUIManager.h"
#include "game/rewards/RewardWindowManager.h"

class RecastingManager : public Component {
  COMPONENT(RecastingManager, Component)
  FIELD(std::vector<Ref<SceneObject>>, tabs);  // heroes, equipment, trade
  FIELD(std::vector<Ref<Recasting_BaseUI>>, panels);
  FIELD(Ref<UISprite>, m_SpExchangeLock);
  FIELD(Ref<SceneObject>, nodeTips);               // says what the panel does, and opens
  FIELD(std::vector<Ref<SceneObject>>, captions);  // one of these
  FIELD(Ref<RewardWindowManager>, noticeWindow);   // what would come back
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
