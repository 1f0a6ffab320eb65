// What others do on the ranked arena's places.
#pragma once

#include "peer/Players.h"

namespace peer {

// The best of those behind the account has beaten it and stands on its place now; nobody, if none are behind it.
std::optional<Player> LosePlace(Account& account);
void EnterDuel(Account& account);                               // against who was challenged last
void EndLeftDuel(Account& account);                             // who ends the game in the middle of one has lost it
void ExpectRevenge(Account& account, const std::string& guid);  // one fight against him, wherever he stands

}  // namespace peer
