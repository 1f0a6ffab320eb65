// Rewards for staying online, and the gift for the first gold that is bought: their buttons in the lobby, and what they
// bring.
#pragma once

#include "engine/ui/UIButton.h"
#include "engine/ui/UILabel.h"
#include "engine/ui/UILayout.h"
#include "game/activities/OnlineRewardUnit.h"
#include "game/net/WWWResponse.h"

class ItemInfoUnit;
class RewardWindowManager;

class OnlineRewardMgr : public Component {
  COMPONENT(OnlineRewardMgr, Component)
  FIELD(Template<OnlineRewardUnit>, cloneOnlineRewardUnit);
  FIELD(Ref<UIGrid>, gridOnlineRewardUnit);
  FIELD(Ref<SceneObject>, panelMainMenuButton);  // the first gift has a place of its own
  FIELD(Ref<RewardWindowManager>, rewardWindowManager);
  // ---- The first gift
  FIELD(Ref<SceneObject>, firstStoredValueWindow);
  FIELD(Ref<ItemInfoUnit>, firstStoredValueChar);
  FIELD(std::vector<Ref<ItemInfoUnit>>, firstStoredValueRewards);
  FIELD(Ref<SceneObject>, firstStoredValueCharDetail);
  FIELD(Ref<SceneObject>, Karmas);  // its pages, named after their tabs

  OPERATION(OnClick_OnlineRewardUnit, Ref<SceneObject> button);
  OPERATION(OnClick_ConfirmReward);
  OPERATION(OnClick_LookDetail, Ref<SceneObject> tab);
  OPERATION(OnClick_CloseDetail);
  OPERATION(OnClick_CloseWindow);

 private:
  void Awake() override;
  void Start() override;
  void Update() override;
  void Refresh();
  Ref<OnlineRewardUnit> GetUnit(int index, int type);
  void CloseWindows();
  // ---- A step
  void SetOnlineRewardWindow(const Ref<OnlineRewardUnit>& unit);
  void SetClaimable(bool claimable);
  // ---- The first gift
  void SetFirstStoredValueInfo();
  void SetHero(const std::string& cid);
  void ShowFirstStoredValueWindow();

  void Response_Data(const Row<WWWResponse>&, int code, const std::string&);
  void Response_Confirm(const Row<WWWResponse>&, int code, const std::string&);

  std::vector<Ref<OnlineRewardUnit>> m_cache_unit;
  Ref<OnlineRewardUnit> m_first_store_unit;
  Ref<OnlineRewardUnit> m_selectOnlineRewardUnit;
  bool m_canReceiveOnlineReward = false;  // as the open window says
  std::string m_shown_time;               // that it counts down
};
