/*
 * Leads two ways through the same Facebook sign-in, and both do nothing without an Instance. Login
 * hands the player's id and token to the game by event. OpenInvitation goes on to the game server
 * with FbLoginCheckHandler, and its response brings up the friend screen. Both set their callbacks
 * before they call Init.
 */
#include "game/login/DevFacebookTools.h"

#include "game/login/GameEventDef_login.h"
#include "game/login/NativeSdk.h"
#include "game/net/AppNetworkSystem_progress.h"
#include "game/net/operations/login.h"
#include "game/ui/GameUISystem.h"

REGISTER(DevFacebookTools)
static const bool entered = (GameUISystem::OpenInvitation = DevFacebookTools::OpenInvitation, true);

void DevFacebookTools::Awake() {
  FacebookManagerBase::Awake();
  Instance = this;
  invitableFriendPageEnable = true;
}

void DevFacebookTools::Login() {
  if (!Instance) return;
  Instance->CallOnLoggdIn.Set(OnRequestLoginSuccessCallback);
  Instance->OnLoginFail.Set(OnRequestLoginFailureCallback);
  Instance->Init();
}

void DevFacebookTools::OnRequestLoginSuccessCallback() {
  const auto& token = SocialSdk::CurrentAccessToken();
  // The order matters to listeners: the user id comes first, the token second.
  dispatchEvent(GameEventDef::DEV_FACEBOOK_LOGIN_DONE,
                {.strDataArray = std::vector<std::string>{token.user_id, token.text}});
}
void DevFacebookTools::OnRequestLoginFailureCallback(const std::string& error, const std::string&) {
  NativeSdk::Tell(GameEventDef::DEV_FACEBOOK_LOGIN_FAIL, error);
}

void DevFacebookTools::OpenInvitation() {
  if (!Instance) return;
  Instance->CallOnLoggdIn.Set(CallServerToFbLoginCheckHandler);
  Instance->Init();
}

// A template, so that both request types can be filled through their equally named fields.
template <class T> static void FillIdentity(T& request) {
  const auto& token = SocialSdk::CurrentAccessToken();
  request.fb_token = token.text;
  request.my_fb_uid = token.user_id;
}

void DevFacebookTools::CallServerToFbLoginCheckHandler() {
  AppNetworkSystem::Post<FbLoginCheckHandler>(OnResponse_FbLoginCheckDone,
                                              [](auto& request) { FillIdentity(request); });
}

void DevFacebookTools::OnResponse_FbLoginCheckDone(const Row<WWWResponse>& response, int, const std::string&) {
  const auto* answer = dynamic_cast<const FbLoginCheckHandler::Response*>(response.get());
  // The cast gives null for a missing response or one of another type; then the amounts stay and
  // no screen opens.
  if (!answer) return;
  TodayInviteAmount = answer->invite_amount;
  LimitInviteAmount = answer->invite_limit;
  // Sent after both amounts are stored, so that the screen can read them as it opens.
  dispatchEvent(GameEventDef::FB_INVITE_FRIEND_SHOW);
  AppNetworkSystem::CheckAccountActivityRecords();
}

void DevFacebookTools::CallServerToFbFriendInviteHandler(const std::vector<std::string>& to,
                                                         _OnResponseCallback callback) {
  AppNetworkSystem::Post<FbInviteFriendsHandler>(callback, [&](auto& request) {
    FillIdentity(request);
    request.ta_fb_uids = to;
  });
}
