/*
 * Signs the player in to the social network, then loads the profile, the friends and the player's
 * picture, and sends invitations. A successful login leads through LoginCallback to OnLoggedIn,
 * which starts the profile query; its answer starts the queries for friends and for received
 * invitations. Answers come back to methods of this component, and m_loggingIn and m_inviting keep
 * a second login or invitation from starting while one is awaited.
 */
#include "game/login/FacebookManagerBase.h"

#include "engine/formats/Text.h"

REGISTER(FacebookManagerBase)

void FacebookManagerBase::Awake() {
  object().KeepAcrossLoads();
  SocialSdk::Init();
}

// ---- Login

void FacebookManagerBase::Init() {
  if (SocialSdk::IsLoggedIn()) return CallOnLoggdIn.Call("after the login");
  if (std::exchange(m_loggingIn, true)) return;
  SocialSdk::LogInWithReadPermissions({"public_profile", "user_friends", "email"},
                                      {this, &FacebookManagerBase::LoginCallback});
}

void FacebookManagerBase::LoginCallback(const Result& result) {
  m_loggingIn = false;
  if (SocialSdk::IsLoggedIn()) return OnLoggedIn();
  // Emptied before the call, so a listener that registers again while being told is kept for the
  // next attempt. Those of CallOnLoggdIn stay registered after a failure.
  std::exchange(OnLoginFail, {}).Call("after a failed login", result.error, result.text);
  CallOnError("login_failed");
}

void FacebookManagerBase::OnLoggedIn() {
  // Pages are appended, so friends of an earlier login would otherwise stand here twice.
  FriendGroupList.clear();
  Query("me?fields=id,name,email", &FacebookManagerBase::QueryMeCallBack);
  LoadMyPictureAPI();
  std::exchange(CallOnLoggdIn, {}).Call("after the login");
}

void FacebookManagerBase::Query(const std::string& path, Page done, int failures) {
  const auto answer = [=, this](const Result& result) {
    if (result.error.empty()) return (this->*done)(result.answer);
    const auto again = [=, this] { Query(path, done, failures + 1); };
    // With failures at 3, after the fourth request, it gives up silently and done is never called.
    if (failures < 3) CallLater(static_cast<float>(1 << failures), Callback<>(this, again));
  };
  SocialSdk::Get(path, {this, answer});
}

void FacebookManagerBase::QueryMeCallBack(const Json::Value& answer) {
  const auto profile = FaceBookUtil::DeserializeJSONProfile(answer);
  FacebookModel::Username = Lookup(profile, "name");
  FacebookModel::email = Lookup(profile, "email");
  FacebookModel::token_for_business = Lookup(profile, "token_for_business");
  Query("me?fields=friends.fields(name,id,picture.width(64).height(64))", &FacebookManagerBase::InGameFriendCallBack);
  m_requests.clear();
  SocialSdk::Get("me/apprequests", {this, &FacebookManagerBase::meRquestQueryCallBack});
  OnQueryMeCallBack.Call("after the profile");
}

// ---- Invitations to the game

void FacebookManagerBase::InviteFriend(const std::string& title, const std::string& message,
                                       const std::vector<std::string>& to, const std::vector<std::string>& excludeIds) {
  if (std::exchange(m_inviting, true)) return;
  SocialSdk::AppRequest(title, message, to, excludeIds, {this, &FacebookManagerBase::AppRequestCallback});
}

void FacebookManagerBase::AppRequestCallback(const Result& result) {
  m_inviting = false;
  if (!result.error.empty()) return CallOnError("app_request_failed");
  const auto& answer = result.answer;
  // A cancelled invitation comes as an answer, not as an error, so it is looked for apart.
  if (answer.Find("cancelled")) return CallOnError("cancelled");
  if (!answer.Find("request") || !answer.Find("to")) return;
  // "to" is one text: "12,34" becomes the two ids 12 and 34.
  OnAppRequestCallback.Call("after an invitation", Split(answer["to"].Text(), ","), answer["request"].Text());
}
