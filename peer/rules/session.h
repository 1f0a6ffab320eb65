// Who plays, and by which clock.
#pragma once

#include "peer/Account.h"

namespace peer {

std::string CodeOf(Account& account);  // by which players and their devices know the account

// Doors that open for some hours do so when the player reads these on his own wall, in seconds since midnight.
void FollowWall(Account& account, long wall);
// Whoever has never logged in is on his first day, whatever the date, and nothing is kept from him until later.
void BeginNow(Account& account);

}  // namespace peer
