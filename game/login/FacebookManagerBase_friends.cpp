/*
 * Loads the friends who already play, the friends who can be invited and the received invitations,
 * page by page. Each answer is added to a list, and the address that NextPage takes from it
 * decides whether the same callback is asked again or the list is finished. Only then is a ready
 * flag set and the listeners told, or the invitations deleted. The names of playing friends are
 * also written to small files, which LoadUsernameFromCache reads without any query.
 */
#include "engine/formats/File.h"
#include "engine/formats/Text.h"
#include "game/login/FacebookManagerBase.h"

namespace {

constexpr auto kWeek = std::chrono::hours(7 * 24);

std::string NameFile(const std::string& id) {
  // Writer and reader both take the path from here; the id passes through SafeFileName because it
  // becomes part of a file name.
  return CacheFolder() + "/facebook_cache/" + SafeFileName(id + "_username");
}

// The network gives the whole address of the next page, of which only the path is asked for.
std::optional<std::string> NextPage(const Json::Value& page) {
  const std::string& next = page["paging"]["next"].Text();
  const std::string api = SocialSdk::ApiUrl();
  // No next address, or one outside the API, ends the paging.
  if (!next.starts_with(api)) return std::nullopt;
  return next.substr(api.size());
}

}  // namespace

Row<FriendInfo> FacebookManagerBase::GetFriendInfo(FriendGroup group, const std::string& facebook_id) const {
  for (const auto& info : Lookup(FriendGroupList, group)) {
    if (info->id == facebook_id) return info;
  }
  return nullptr;
}

std::string FacebookManagerBase::LoadUsernameFromCache(const std::string& facebookid) {
  const auto written = LastWriteTime(NameFile(facebookid));
  // No file and one older than 168 hours count alike: the name is unknown.
  if (!written || std::chrono::system_clock::now() - *written > kWeek) return "";
  return ReadText(NameFile(facebookid)).value_or("");
}

// ---- Who plays already

void FacebookManagerBase::InGameFriendCallBack(const Json::Value& answer) {
  const Json::Value& page = answer.Find("friends") ? answer["friends"] : answer;  // only the first one is inside
  for (const auto& entry : page["data"].list()) {
    const auto info = FaceBookUtil::GetFriendInfo(entry);
    // Each fetch rewrites the file and so starts its week anew.
    WriteFile(NameFile(info->id), info->name, Readers::kOwner);
    FriendGroupList[FriendGroup::遊戲中好友].push_back(info);
  }
  if (const auto next = NextPage(page)) return Query(*next, &FacebookManagerBase::InGameFriendCallBack);
  InGameFriendIsReady = true;
  OnInGameFriendIsReady.Call("after the friends who play");
}

// ---- Who can be invited

// The network's ids for them are long; others are none of its own.
std::string FacebookManagerBase::BuildExcludedCmd(const std::vector<std::string>& excludeID) {
  std::string ids;
  for (const auto& id : excludeID) {
    // An id shorter than 56 is left out: of a long A, a short B and a long C remains ['A','C'],
    // and of short ones alone [].
    if (!Trim(id).empty() && Length(id) > 55) ids += (ids.empty() ? "'" : ",'") + id + "'";
  }
  return "&excluded_ids=[" + ids + "]";
}

void FacebookManagerBase::QueryInvitableFriend(const std::vector<std::string>& excludeID) {
  if (std::exchange(m_queryingInvitable, true)) return;
  SocialSdk::Get("me/invitable_friends?fields=name,id,picture.width(64).height(64)" +
                     (excludeID.empty() ? "" : BuildExcludedCmd(excludeID)),
                 {this, &FacebookManagerBase::InvitableFriendCallBack});
}

void FacebookManagerBase::InvitableFriendCallBack(const Result& result) {
  m_queryingInvitable = false;
  // The ready listeners stay registered and are told when a later query succeeds.
  if (!result.error.empty()) return CallOnError("query_invitable_friend_failed");
  const auto& answer = result.answer;
  const Json::Value& page = answer.Find("invitable_friends") ? answer["invitable_friends"] : answer;
  for (const auto& entry : page["data"].list()) {
    FriendGroupList[FriendGroup::可邀請的朋友].push_back(FaceBookUtil::GetInvitableFriendInfo(entry));
  }
  const auto next = NextPage(page);
  if (next && invitableFriendPageEnable) {
    // Cleared above, so it is set again; otherwise a new query could start between two pages and
    // mix its friends in.
    m_queryingInvitable = true;
    return SocialSdk::Get(*next, {this, &FacebookManagerBase::InvitableFriendCallBack});
  }
  InvitableFriendIsReady = true;
  std::exchange(OnInvitableFriendIsReady, {}).Call("after the friends to invite");
}

// ---- Invitations that others have sent: nobody reads them here, so they are deleted, once all pages are known

void FacebookManagerBase::meRquestQueryCallBack(const Result& result) {
  // Ids from earlier pages then stay undeleted; QueryMeCallBack clears them before the next round.
  if (!result.error.empty()) return;
  const auto& page = result.answer;
  if (!page["data"].IsList()) return;
  for (const auto& request : page["data"].list()) {
    if (!request["id"].Text().empty()) m_requests.push_back(request["id"].Text());
  }
  if (const auto next = NextPage(page)) {
    return SocialSdk::Get(*next, {this, &FacebookManagerBase::meRquestQueryCallBack});
  }
  for (const auto& id : std::exchange(m_requests, {})) SocialSdk::Delete(EscapeUrl(id));
}
