#include "game/net/operations/friends.h"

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
