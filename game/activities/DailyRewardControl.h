// An older board of the days on which the player signs in. What is left of it can be had at once, for gold.
// Its scene is FirstSignIn; the game opens DailyRewardUIManager.
#pragma once

#include "engine/ui/UIScrollView.h"
#include "game/activities/ConfirmControl.h"
#include "game/activities/DailyRewardSubmitButton.h"
#include "game/activities/GiftGridControl.h"
#include "game/activities/LoginReward.h"
#include "game/activities/YesNoControll.h"
#include "game/net/WWWResponse.h"

class DailyRewardControl : public Component {
  COMPONENT(DailyRewardControl, Component)
  FIELD(std::vector<Ref<GiftGridControl>>, m_giftGridsSceneObject);  // of the first days; others have none
  FIELD(Ref<UIScrollView>, m_displayScrollView);
  FIELD(Ref<UIGrid>, m_displayGrid);  // what the chosen day brings
  FIELD(Ref<SceneObject>, m_tipGO);
  FIELD(Ref<DailyRewardSubmitButton>, m_rewardButton);
  FIELD(Ref<DailyRewardSubmitButton>, m_resignButton);
  FIELD(Ref<SceneObject>, m_state);  // today's present waits
  FIELD(Ref<ConfirmControl>, m_confirmPanel);
  FIELD(Ref<YesNoControll>, m_resignConfirmPanel);

  OPERATION(RewardGridPressed, Ref<SceneObject> cell);
  OPERATION(DisplayGridClick, Ref<SceneObject> cell);
  OPERATION(RewardButtonClick);
  OPERATION(ResignButtonClick);
  OPERATION(ShowConfirmPanel) { m_confirmPanel->ShowConfirmPanel(); }

 private:
  void Start() override;
  void Select(int day);
  void RefreshButtons();
  void HideTip() { m_tipGO->SetActive(false); }
  void Take(int day);
  void Response_Sign(int day);
  void ResignConfrim();
  void ResignCallBack(const Row<WWWResponse>&, int code, const std::string&);

  std::vector<DailyReward> m_dailyRewards;
  int m_currentGridIndex = -1;
};
