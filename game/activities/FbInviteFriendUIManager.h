// Friends on the social network who don't play yet, eight to a page. The player ticks some and invites them, and gets
// rewards for it.
#pragma once

#include "engine/ui/UILabel.h"
#include "engine/ui/UIScrollView.h"
#include "game/app/GameEventManager.h"
#include "game/login/DevFacebookTools.h"
#include "game/login/FbFriendPicture.h"
#include "game/ui/CustomGenericGrid.h"

class FbInviteFriendUIManager : public Component {
  COMPONENT(FbInviteFriendUIManager, Component)
  FIELD(Ref<SceneObject>, fbPictureNode);  // a grid of the friends
  FIELD(Template<FbFriendPicture>, fbPictureTemplate);
  FIELD(Ref<UILabel>, currentPageLab);
  FIELD(Ref<UILabel>, maxPageLab);
  FIELD(Ref<SceneObject>, previousTrans);
  FIELD(Ref<SceneObject>, nextTrans);
  FIELD(Ref<CustomGenericGrid>, genericGrid);  // of the rewards
  FIELD(Ref<UIScrollView>, scrollView);
  FIELD(Ref<UILabel>, countLab);  // of today's invitations
  FIELD(Ref<UILabel>, flashWindowHintLab);

  OPERATION(ShowMenu);
  OPERATION(HideMenu);
  OPERATION(OnClick_SelectAll);  // of this page
  OPERATION(OnClick_Send);
  OPERATION(OnClick_Next);
  OPERATION(OnClick_Previous);
  OPERATION(TweenFinishFlashWindowHint);

 private:
  static constexpr int kPageSize = 8;

  void Awake() override;
  void OnDestroy() override;
  void ShowUI(GameEvent&);
  void CloseUI(GameEvent&) { HideMenu(); }

  List<Row<FriendInfo>> GetInvitableFriendList() const;
  std::vector<Row<FriendInfo>> Ticked() const;
  void OnInvitableFriendIsReadyEvent();
  void OnPropertyChangeEvent(const TexturePtr& texture, const std::string& id);
  void ShowPage(int page);

  void OnAppRequestCallbackEvent(const std::vector<std::string>& to, const std::string& request_id);
  void OnResponse_FbFriendInviteDone(const Row<WWWResponse>& response, int code, const std::string& message);
  void OnError(const std::string& message);

  void Refresh_List();
  void Refresh_InviteCount();
  void Refresh_Rewards(Ref<SceneObject> cell, const GridEntry& entry);

  std::vector<Ref<FbFriendPicture>> friendPictureList;
  int m_iCurrentPage = 0;  // from 1 on; 0 without friends
  int m_iMaxPage = 0;
  std::vector<Row<FriendInfo>> m_asked;  // whom the last invitation went to
  bool m_reporting = false;              // the server is told of it
};
