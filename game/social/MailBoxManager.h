// The mail box: a list of letters, and what parcels hold.
#pragma once

#include "engine/ui/UILayout.h"
#include "game/app/GameEventManager.h"
#include "game/social/LetterList.h"

// The event brings the menu up, and HideMenu closes both windows before the menu itself.
class MailBoxManager : public LetterList {
  COMPONENT(MailBoxManager, LetterList)
  FIELD(Ref<SceneObject>, nodeViewMailByReward);
  FIELD(Ref<UIGrid>, gridReward);
  FIELD(Ref<UIScrollView>, rewardScrollView);

  OPERATION(ShowMenu);
  OPERATION(HideMenu);
  OPERATION(OnClick_CheckRewardByBackEnd, Ref<SceneObject> button);
  // Claims the parcel opened last, so OnClick_CheckRewardByBackEnd must have run.
  OPERATION(OnClick_ReceiveRewardByBackEnd);
  OPERATION(OnClick_ViewFriendsMAil, Ref<SceneObject> button) { ViewMailContent(button); }
  OPERATION(OnClick_CloseWindow) override;

 private:
  void Awake() override;
  // Leaves the menu inactive, which ShowMenu needs before it will fill the list.
  void Start() override { HideMenu(); }
};
