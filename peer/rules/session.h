// Who plays, and by which clock.
#pragma once

#include "peer/Account.h"

namespace peer {

std::string CodeOf(Account& account);  // by which players and their devices know the account

// Dates are the player's own, and doors open when he reads so on his wall: his local time, in seconds since 1970.
void FollowWall(Account& account, long wall);
// Whoever has never logged in is on his first day, whatever the date, and nothing is kept from him until later.
void BeginNow(Account& account);

}  // namespace peer
