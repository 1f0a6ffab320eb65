// What all lists of friends can do: find somebody new by his code or by chance, ask him, and say goodbye.
#pragma once

#include "game/app/GameEventManager.h"
#include "game/data/records/social.h"
#include "game/net/WWWResponse.h"

class FriendFinder : public Component {
  COMPONENT(FriendFinder, Component)
  FIELD(Ref<SceneObject>, m_windowFriendInfo);
  FIELD(Ref<SceneObject>, m_windowSearchFriend);
  FIELD(Ref<SceneObject>, m_windowSearchSuccessed);

  OPERATION(ShowMenu);
  OPERATION(HideMenu);
  OPERATION(CloseWindows);
  OPERATION(OnClick_RandomFriend);
  OPERATION(OnClick_InviteFriend);
  OPERATION(OnClick_SearchID);
  OPERATION(OnClick_AddFriend);
  OPERATION(OnClick_Delete);
  OPERATION(OnClick_TutorialRandomFriend) { OnClick_RandomFriend(); }
  OPERATION(OnClick_TutorialAddFriend) { OnClick_AddFriend(); }

 protected:
  void Awake() override;
  void Start() override;
  virtual void Refresh_List() {}  // from the store
  virtual void OnOpen() {}
  void OpenWindow(const Ref<SceneObject>& window);
  void ShowRankLight(const Ref<SceneObject>& window, const t_account_friends_info& person);
  void OnShow_FailedInfo(const std::string& message_key);

  Row<t_account_friends_info> m_last_ctrl_friend;  // whose window was opened last

 private:
  void Response_GetFriends(const Row<WWWResponse>&, int, const std::string&) { Refresh_List(); }
  void Response_SearchFriend(const Row<WWWResponse>& answer, int, const std::string&);
  void Response_AskFriend(const Row<WWWResponse>&, int code, const std::string&);
  void Response_DelFriend(const Row<WWWResponse>& answer, int code, const std::string&);
};
