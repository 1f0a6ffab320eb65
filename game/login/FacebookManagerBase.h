// The player's way to the social network: the login there, the friends, their pictures, and invitations to the game.
#pragma once

#include "engine/ui/Listeners.h"
#include "game/login/FaceBookUtil.h"
#include "game/login/SocialSdk.h"

class FacebookManagerBase : public Component {
  COMPONENT(FacebookManagerBase, Component)

  // ---- Who hears of what. The first three are told once and then forgotten.
  Listeners<> CallOnLoggdIn;
  Listeners<const std::string&, const std::string&> OnLoginFail;  // the error, and the whole answer
  Listeners<> OnInvitableFriendIsReady;                           // all of them are there
  Listeners<> OnInGameFriendIsReady;
  Listeners<> OnQueryMeCallBack;  // FacebookModel is filled
  Listeners<const TexturePtr&> OnMyPictureLoad;
  Listeners<const std::vector<std::string>&, const std::string&> OnAppRequestCallback;  // who is invited, a number
  // "login_failed", "query_invitable_friend_failed", "app_request_failed" or "cancelled".
  Listeners<const std::string&> OnError;

  // Signs the player in, if that is still to be done.
  void Init();

  // ---- Friends, in the order in which they came
  std::map<FriendGroup, List<Row<FriendInfo>>> FriendGroupList;
  Row<FriendInfo> GetFriendInfo(FriendGroup group, const std::string& facebook_id) const;
  bool InvitableFriendIsReady = false;
  bool InGameFriendIsReady = false;
  bool invitableFriendPageEnable = false;  // all pages, not only the first
  void QueryInvitableFriend(const std::vector<std::string>& excludeID = {});
  static std::string BuildExcludedCmd(const std::vector<std::string>& excludeID);
  static std::string LoadUsernameFromCache(const std::string& facebookid);  // of a friend who plays; may be empty

  // Opens the network's own window for it. One at a time.
  void InviteFriend(const std::string& title, const std::string& message, const std::vector<std::string>& to,
                    const std::vector<std::string>& excludeIds);
  bool IsInviting() const { return m_inviting; }
  void Feed(const SocialSdk::Post& post) { SocialSdk::FeedShare(post); }

  // ---- Pictures. Who asks is always answered, with none for what is no picture.
  using PictureLoaded = Callback<const TexturePtr&>;
  void LoadTextureFromInfo(const Row<FriendInfo>& info);
  void LoadPictureURL(const std::string& cache_key, const std::string& url, const PictureLoaded& callback);

 protected:
  void Awake() override;

 private:
  using Result = SocialSdk::Result;
  using Page = void (FacebookManagerBase::*)(const Json::Value& answer);

  void CallOnError(const std::string& message) { OnError.Call("an error of the social network", message); }
  void LoginCallback(const Result& result);
  void OnLoggedIn();
  void LoadMyPictureAPI();
  // Asks again after one, two and four seconds.
  void Query(const std::string& path, Page done, int failures = 0);
  void QueryMeCallBack(const Json::Value& profile);
  void InGameFriendCallBack(const Json::Value& answer);
  void InvitableFriendCallBack(const Result& result);
  void meRquestQueryCallBack(const Result& result);
  void AppRequestCallback(const Result& result);
  Routine LoadPictureYield(std::string key, std::string url, PictureLoaded callback);

  bool m_loggingIn = false;
  bool m_queryingInvitable = false;
  bool m_inviting = false;
  std::vector<std::string> m_requests;  // received invitations, to be deleted
};
