// An older board for those who keep coming: a touch takes a day's present. Its scene is GiftGrid;
// the game opens CumulativeLoginMgr.
#pragma once

#include "game/activities/ConfirmControl.h"
#include "game/activities/GiftGridControl.h"
#include "game/activities/LoginReward.h"
#include "game/app/GameEventManager.h"
#include "game/net/WWWResponse.h"

struct CumlatedReward : LoginReward {
  enum CumlatedState { received, receivable, notYet };
  explicit CumlatedReward(const t_cumulative_login_reward& reward);

  int m_id;
  int m_day;
  CumlatedState m_state;
};

class CumlatedLogin : public Component {
  COMPONENT(CumlatedLogin, Component)
  FIELD(std::vector<Ref<GiftGridControl>>, m_giftGrids);
  FIELD(Ref<SceneObject>, m_mainSprite);
  FIELD(Ref<ConfirmControl>, m_confirmPanel);
  FIELD(Ref<UILabel>, m_datePeriod);
  FIELD(Ref<UILabel>, m_descriptionUI);
  FIELD(Ref<UILabel>, m_loginRemindUI);
  FIELD(int, m_countDownStartBySec) = 6 * 3600;  // it waits for no later time

  OPERATION(ShowMenu);
  OPERATION(HideMenu) { object().SetActive(false); }
  OPERATION(OnClick_Close);
  OPERATION(GiftClick, Ref<SceneObject> cell);
  OPERATION(ShowConfirmPanel);  // what the day touched last brings

 private:
  void Awake() override;
  void Wait();
  void Show();
  void Response_Data(const Row<WWWResponse>&, int, const std::string&);
  void Refresh();
  void ShowBoard() { m_mainSprite->SetActive(true); }
  void Response_Confirm(int place, int code);

  std::vector<CumlatedReward> m_cumlatedRewards;
  int m_currentReward = 0;
};
