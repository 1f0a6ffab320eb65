// The mail box: letters are read, answered and thrown away here, and parcels are opened.
#pragma once

#include "engine/ui/UILabel.h"
#include "engine/ui/UILayout.h"
#include "engine/ui/UIScrollView.h"
#include "game/app/GameEventManager.h"
#include "game/data/records/social.h"
#include "game/net/WWWResponse.h"
#include "game/ui/CustomGenericGrid.h"

class MailBoxManager : public Component {
  COMPONENT(MailBoxManager, Component)
  FIELD(Ref<CustomGenericGrid>, genericGrid);
  FIELD(Ref<UIScrollView>, scrollView);
  FIELD(Ref<SceneObject>, nodeViewMailContent);
  FIELD(Ref<SceneObject>, nodeViewMailByReward);
  FIELD(Ref<UILabel>, labelMailDialog);
  FIELD(Ref<UIGrid>, gridReward);
  FIELD(Ref<UIScrollView>, rewardScrollView);

  OPERATION(ShowMenu);
  OPERATION(HideMenu);
  // Each gets the button, which stands on its letter.
  OPERATION(OnClick_AgreeInvite, Ref<SceneObject> button) { AnswerInvite(button, 1); }
  OPERATION(OnClick_RejectInvite, Ref<SceneObject> button) { AnswerInvite(button, 0); }
  OPERATION(OnClick_ReceiveGift, Ref<SceneObject> button);
  OPERATION(OnClick_CheckRewardByBackEnd, Ref<SceneObject> button);
  OPERATION(OnClick_ReceiveRewardByBackEnd);
  OPERATION(OnClick_ViewSystemReply, Ref<SceneObject> button) { ViewMailContent(button); }
  OPERATION(OnClick_ViewSystemPost, Ref<SceneObject> button) { ViewMailContent(button); }
  OPERATION(OnClick_ViewFriendsMAil, Ref<SceneObject> button) { ViewMailContent(button); }
  OPERATION(OnClick_Confirm, Ref<SceneObject> button) { OnClick_DeleteMail(button); }
  OPERATION(OnClick_DeleteMail, Ref<SceneObject> button);
  OPERATION(OnClick_DeleteViewContentMail);
  OPERATION(OnClick_GrabArtifact, Ref<SceneObject> button);
  OPERATION(OnClick_CloseWindow);

 private:
  using Mail = Row<t_account_mail_info>;
  void Awake() override;
  void Start() override { HideMenu(); }
  void Refresh_Mail();
  void Refresh_MailContent(Ref<SceneObject> cell, const GridEntry& entry);
  void OpenWindow(const Ref<SceneObject>& window, const std::string& text);
  void ViewMailContent(const Ref<SceneObject>& button);
  void AnswerInvite(const Ref<SceneObject>& button, int answer);
  void Claim(const Mail& mail);
  void Request_DeleteMail(const Mail& mail);

  void Response_Schedule(const Row<WWWResponse>&, int, const std::string&);
  void Response_Changed(const Row<WWWResponse>&, int, const std::string&) { Refresh_Mail(); }
  void Response_Claim(const Row<WWWResponse>&, int code, const std::string&);
  void Response_Grab(const Row<WWWResponse>&, int code, const std::string&);

  Mail m_viewContent;  // the one that lies open
  std::vector<Ref<SceneObject>> m_cache_reward_unit;
};
