/*
 * Keeps the player's friends and enemies in step with the server. Each of the two is held twice,
 * as a list and as a dictionary by guid, and Keep and Drop change both together so that they never
 * disagree. Fetching replaces everything, while deleting takes out one guid without asking for the
 * list again. Searches store whom they found in one shared place, and answering a friend's letter
 * removes that letter.
 */
#include "game/net/operations/friends.h"

#include "game/data/GameDataSystem_missions.h"
#include "game/data/GameDataSystem_social.h"
#include "game/data/MailCacheSystem.h"
#include "game/net/AppNetworkSystem.h"
#include "game/net/AppNetworkSystem_social.h"

ENTER_HANDLER(116, GetAccountFriendsDataHandler)
ENTER_HANDLER(117, SearchFriendHandler)
ENTER_HANDLER(118, AskAddFriendHandler)
ENTER_HANDLER(119, DelFriendHandler)
ENTER_HANDLER(120, RandomSearchFriendHandler)
ENTER_HANDLER(121, GetAccountHatredsDataHandler)
ENTER_HANDLER(122, AddHatredHandler)
ENTER_HANDLER(123, DelHatredHandler)
ENTER_HANDLER(129, ConfirmAskAddFriendHandler)

using Friends = List<Row<t_account_friends_info>>;
using FriendsByGuid = OrderedMap<std::string, Row<t_account_friends_info>>;
using Guid = std::string t_account_friends_info::*;

// The member pointer picks the guid that becomes the key, friend_guid or hatred_guid, which lets
// one function serve both lists although their rows share a type.
static void Keep(Friends& list, FriendsByGuid& by_guid, Guid guid, const Friends& rows) {
  list = rows;
  by_guid.clear();
  for (const auto& row : rows) by_guid.emplace((*row).*guid, row);
}
// Whoever holds the old list keeps it.
static void Drop(Friends& list, FriendsByGuid& by_guid, Guid guid, const std::string& gone) {
  // A list that was never fetched stays null, and its dictionary is left alone too.
  if (!list) return;
  std::vector<Row<t_account_friends_info>> left;
  for (const auto& row : list) {
    // With rows a, b and c and b gone, left becomes a and c, and Keep rebuilds the dictionary from
    // these two. A guid that is not in the list gives the same rows again.
    if ((*row).*guid != gone) left.push_back(row);
  }
  Keep(list, by_guid, guid, left);
}

// Called after the friends have been stored, so that the count is taken from the new list. Changes
// to the enemies do not call it.
static void RefreshAchievements() {
  constexpr int kFriends = 9;  // the achievements that count them
  GameDataSystem::RefreshAccountAchievementStatus_ByGroup(kFriends, 0);
}

void GetAccountFriendsDataHandler::OnSuccess() {
  Keep(GameDataSystem::own::m_my_friends, GameDataSystem::own::m_my_friends_dict, &t_account_friends_info::friend_guid,
       response().m_friends);
  RefreshAchievements();
}
void DelFriendHandler::OnSuccess() {
  Handler::OnSuccess();
  // The row is found by the guid that was sent, since this handler declares no answer fields that
  // would name it.
  Drop(GameDataSystem::own::m_my_friends, GameDataSystem::own::m_my_friends_dict, &t_account_friends_info::friend_guid,
       sent().friend_guid);
  RefreshAchievements();
}

void GetAccountHatredsDataHandler::OnSuccess() {
  if (!response().m_hatreds) return;
  Keep(GameDataSystem::own::m_my_hatreds, GameDataSystem::own::m_my_hatreds_dict, &t_account_friends_info::hatred_guid,
       response().m_hatreds);
}
void DelHatredHandler::OnSuccess() {
  Handler::OnSuccess();
  Drop(GameDataSystem::own::m_my_hatreds, GameDataSystem::own::m_my_hatreds_dict, &t_account_friends_info::hatred_guid,
       sent().hatred_guid);
}

// A search that finds nobody forgets whom the last one found, or he would be asked instead.
void SearchFriendHandler::HandleResponse() {
  // Stored before the inherited step, so whatever that step sets off already sees the new result.
  // The test comes first because response() has nothing to offer when no answer came.
  if (m_current->response) GameDataSystem::own::m_last_search_friend = response().m_friend;
  Handler::HandleResponse();
}
void RandomSearchFriendHandler::HandleResponse() {
  if (m_current->response) GameDataSystem::own::m_last_search_friend = response().m_friend;
  Handler::HandleResponse();
}

void ConfirmAskAddFriendHandler::OnSuccess() {
  Handler::OnSuccess();
  GameDataSystem::DeleteMail(sent().mail_sn);
  MailCacheSystem::DeleteMail(sent().mail_sn);
  // The letter goes whichever way the player answered, but only a 1 adds a friend and needs the
  // list fetched anew.
  if (sent().answer_flag == 1) AppNetworkSystem::GetAccountFriendsData();
}
