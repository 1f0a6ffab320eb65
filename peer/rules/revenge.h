// What others have done to the account while its player was away.
#pragma once

#include "peer/Players.h"

namespace peer {

// The cart that a letter tells of was robbed by him.
void TellOfRobbery(Account& account, const Player& robber);
void LockDoor(Account& account, bool locked);  // until the next morning nobody comes for the corners of artifacts

}  // namespace peer
