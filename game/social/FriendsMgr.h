// The friends' screen: the list of friends, and letters to them. Its other tabs tell of enemies and of what they did.
#pragma once

#include "engine/ui/UIInput.h"
#include "engine/ui/UIScrollView.h"
#include "game/cards/ListUITools.h"
#include "game/social/FriendFinder.h"
#include "game/ui/CustomGenericGrid.h"

class CommunityTabManager;

class FriendsMgr : public FriendFinder {
  COMPONENT(FriendsMgr, FriendFinder)
  FIELD(Ref<UILabel>, m_Label_sorting);
  FIELD(Ref<SceneObject>, m_windowSendMail);
  FIELD(Ref<SceneObject>, m_windowHintLimit);
  FIELD(Ref<SceneObject>, m_FriendsList);
  FIELD(Ref<CommunityTabManager>, m_tabManager);
  FIELD(Ref<UIInput>, subject);
  FIELD(Ref<UIInput>, content);
  FIELD(Ref<UIScrollView>, mail_Scroll);
  FIELD(Ref<UILabel>, limit_label);

  OPERATION(CloseWindows) override;
  OPERATION(OnClick_Sorting);
  OPERATION(OnClick_InviteFriend) override;
  // These get the button, which stands on its line.
  OPERATION(OnClick_FriendInfoSetting, Ref<SceneObject> button);
  OPERATION(OnClick_MailShow, Ref<SceneObject> button);
  OPERATION(OnClick_SendMailtoFriend);
  OPERATION(OnClick_LevelUp);
  void Refresh_List() override;

 private:
  void Awake() override;
  void OnOpen() override;
  void Refresh_Friends(Ref<SceneObject> cell, const GridEntry& entry);
  void Response_SendMail(const Row<WWWResponse>&, int code, const std::string&);

  Ref<CustomGenericGrid> genericGrid;
  SORTING_TYPE m_friend_sorting_type = SORTING_TYPE::LV;
  std::string toGuid;  // who gets the letter
};
