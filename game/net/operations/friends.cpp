#include "game/net/operations/friends.h"

#include "game/data/GameDataSystem_missions.h"
#include "game/data/GameDataSystem_social.h"
#include "game/net/AppNetworkSystem.h"

ENTER_HANDLER(116, GetAccountFriendsDataHandler)
ENTER_HANDLER(117, SearchFriendHandler)
ENTER_HANDLER(118, AskAddFriendHandler)
ENTER_HANDLER(119, DelFriendHandler)
ENTER_HANDLER(120, RandomSearchFriendHandler)
ENTER_HANDLER(121, GetAccountHatredsDataHandler)
ENTER_HANDLER(122, AddHatredHandler)
ENTER_HANDLER(123, DelHatredHandler)
ENTER_HANDLER(129, ConfirmAskAddFriendHandler)

void GetAccountFriendsDataHandler::OnSuccess() {
  GameDataSystem::m_my_friends = response().m_friends;
  GameDataSystem::m_my_friends_dict.clear();
  for (const auto& row : response().m_friends) GameDataSystem::m_my_friends_dict[row->friend_guid] = row;
  constexpr int kFriends = 9;  // the achievements that count them
  GameDataSystem::RefreshAccountAchievementStatus_ByGroup(kFriends, 0);
}

void GetAccountHatredsDataHandler::OnSuccess() {
  if (!response().m_hatreds) return;
  GameDataSystem::m_my_hatreds = response().m_hatreds;
  GameDataSystem::m_my_hatreds_dict.clear();
  for (const auto& row : response().m_hatreds) GameDataSystem::m_my_hatreds_dict[row->hatred_guid] = row;
}
