// The board of the days on which the player signs in: each has a present, and each can be taken once.
#pragma once

#include "engine/ui/UILabel.h"
#include "engine/ui/UILayout.h"
#include "engine/ui/UIScrollView.h"
#include "game/activities/UIReward.h"
#include "game/app/GameEventManager.h"
#include "game/data/records/activities.h"
#include "game/data/records/shops.h"
#include "game/net/WWWResponse.h"

class DailyRewardUIManager : public Component {
  COMPONENT(DailyRewardUIManager, Component)
  FIELD(Ref<UIGrid>, gridReward);
  FIELD(Ref<UIGrid>, gridRewardDetail);  // what the chosen day brings
  FIELD(Ref<SceneObject>, btnSign);
  FIELD(Ref<UISprite>, spriteDailyReward);
  FIELD(Ref<UILabel>, labelInfo);
  FIELD(Ref<UIScrollView>, scrollViewReward);

  OPERATION(OnClick_Reward, Ref<SceneObject> cell);
  OPERATION(OnClick_Sign);
  OPERATION(OnClick_CloseWindow);

 private:
  void Awake() override;
  void Start() override;
  void Init();
  void EventListener_Show(GameEvent& evt);
  void Hide();

  void Refresh_DailyGiftReward();
  void Refresh_AccountDailyGift();
  void SetDailyGiftDetail(int day);
  void Refresh_DailyGiftDetail(const Row<t_daily_gift_def>& gift);
  void SetBtnSign(bool claimable);
  void ShowItemHintWindow(Ref<SceneObject> cell, bool pressed);
  void Response_Sign(const Row<WWWResponse>&, int code, const std::string&);
  void Reload();

  std::vector<UIReward> m_reward_list;               // by the cells' places
  std::vector<Row<t_package_reward_data>> m_detail;  // by the cells' places, too
  OrderedMap<int, int> m_places;                     // of the days; the first one of each counts
  int m_day = 1;                                     // the chosen one
  int m_sent_day = 0;
};
