// Players who come through the social network, and what the game server has to know of that.
#pragma once

#include "game/login/FacebookManagerBase.h"
#include "game/net/MyWebRequest.h"

class DevFacebookTools : public FacebookManagerBase {
  COMPONENT(DevFacebookTools, FacebookManagerBase)
  static inline Ref<FacebookManagerBase> Instance;  // only in builds for this channel
  static inline int TodayInviteAmount = 0;          // how many friends the player has invited today
  static inline int LimitInviteAmount = 0;          // how many may be

  static void Login();     // from the login scene
  static void Logout() {}  // the network keeps its players signed in

  // Leads to the screen, once the server has told how many friends may be invited.
  static void OpenInvitation();
  static void CallServerToFbFriendInviteHandler(const std::vector<std::string>& to, _OnResponseCallback callback);

 private:
  void Awake() override;
  static void OnRequestLoginSuccessCallback();
  static void OnRequestLoginFailureCallback(const std::string& error, const std::string& result);
  static void CallServerToFbLoginCheckHandler();
  static void OnResponse_FbLoginCheckDone(const Row<WWWResponse>& response, int code, const std::string& message);
};
