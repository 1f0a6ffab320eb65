// The present for a new edition of the game: one signs up before it, and collects after it.
#pragma once

#include "engine/ui/UILabel.h"
#include "engine/ui/UILayout.h"
#include "engine/ui/UIScrollView.h"
#include "game/activities/UIReward.h"
#include "game/app/GameEventManager.h"
#include "game/data/records/activities.h"
#include "game/net/WWWResponse.h"

class UpdateRewardUIManager : public Component {
  COMPONENT(UpdateRewardUIManager, Component)
  FIELD(Ref<UIGrid>, gridReward);
  FIELD(Ref<UIScrollView>, scrollView);
  FIELD(Ref<SceneObject>, signCost_Btn);
  FIELD(Ref<UILabel>, signCost_Label);
  FIELD(Ref<UILabel>, alreadySign_Label);
  FIELD(Ref<UILabel>, UpdateRewardHint);

  OPERATION(ShowMenu);
  OPERATION(HideMenu) { object().SetActive(false); }
  OPERATION(OnClick_Reward, Ref<SceneObject> cell);
  OPERATION(OnClick_SignCost);  // signs up, or collects

 private:
  void Awake() override;
  void Start() override { HideMenu(); }
  void Refresh_UpdateReward();
  void Refresh_AccountUpdateReward();
  void Response_Preorder(const Row<WWWResponse>&, int, const std::string&) { Refresh_UpdateReward(); }
  void Response_Receive(const Row<WWWResponse>&, int code, const std::string&);
};
