// This month's board: a present for each day on which the player comes. Missed days can be signed for gold.
#pragma once

#include "engine/ui/UILabel.h"
#include "engine/ui/UILayout.h"
#include "engine/ui/UIScrollView.h"
#include "game/activities/UIReward.h"
#include "game/app/GameEventManager.h"
#include "game/data/records/activities.h"
#include "game/net/WWWResponse.h"

class CumulativeLoginMgr : public Component {
  COMPONENT(CumulativeLoginMgr, Component)
  enum class STATE { NONE, WAIT_OPEN, OPEN, CLOSE };
  static STATE CheckSchedule();  // of this month's board
  FIELD(Ref<UIGrid>, gridReward);
  FIELD(Ref<UIScrollView>, scrollViewReward);
  FIELD(Ref<UILabel>, labelLoginTimes);
  FIELD(Ref<SceneObject>, descriptionHint);
  FIELD(Ref<SceneObject>, btnSignIn);
  FIELD(Ref<SceneObject>, btnSignCost);
  FIELD(Ref<SceneObject>, tipWindow);  // asks whether to sign a missed day
  FIELD(Ref<SceneObject>, ResignItem);
  FIELD(Ref<UILabel>, label_signCost_one);

  OPERATION(ShowMenu);
  OPERATION(HideMenu);
  OPERATION(OnClick_Close);
  OPERATION(OnClick_ShowDescription);
  OPERATION(OnClick_Reward, Ref<SceneObject> cell);
  OPERATION(OnClick_Signing);
  OPERATION(OnClick_OpenTip);
  OPERATION(OnClick_CloseTip);
  OPERATION(OnClick_ConfirmRewardByGold);

 private:
  void Awake() override;
  void Show();
  void Request();
  void Response_Data(const Row<WWWResponse>&, int code, const std::string&);

  void Refresh_DailyReward();
  void Refresh_AccountDailyReward();
  void Refresh_Counters(int taken);
  void Response_ConfirmReward(const Row<WWWResponse>& response, int code, const std::string&);

  // A day's present with what regulars get on top.
  struct UIDailyReward : UIReward {
    explicit UIDailyReward(const Ref<SceneObject>& cell);
    void Refresh(const t_cumulative_login_reward& reward);
    void SetWaiting();
    Ref<UISprite> spriteVip;
    Ref<UILabel> labelVip;
  };
  std::vector<UIDailyReward> m_reward_list;  // by the cells' places
  int m_requestScheduleTimes = 0;            // since the last press
  int m_can_confirm_day = -1;                // waits to be taken
  int m_reconfirm_times = 0;                 // days signed for gold
  int m_last_record_day = 0;
};
