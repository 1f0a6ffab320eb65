// The other players: heroes of the largest sample account, as strong as somebody of a given level has them.
#pragma once

#include "game/data/records/social.h"
#include "peer/Rows.h"

namespace peer {

struct Player {
  std::string guid;
  std::string username;
  Rows<t_account_warehouse_char> heroes;  // five, the leader first
  t_account_team team;
};

// As lists of friends show him.
t_account_friends_info AsFriend(const Player& player, const std::string& last_login_time);

// The same number always gives the same player.
Player MakePlayer(int number, int level);
int NumberOf(const std::string& guid);  // -1 for an account that is no such player's

}  // namespace peer
