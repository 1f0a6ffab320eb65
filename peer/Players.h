// The other players: heroes of the largest sample account, as strong as somebody of a given level has them.
#pragma once

#include "peer/Rows.h"

namespace peer {

struct Player {
  std::string guid;
  std::string username;
  Rows<t_account_warehouse_char> heroes;  // five, the leader first
  t_account_team team;
};

// The same number always gives the same player.
Player MakePlayer(int number, int level);
int NumberOf(const std::string& guid);  // -1 for an account that is no such player's

}  // namespace peer
