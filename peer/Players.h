// The other players: heroes of the largest sample account, as strong as somebody of a given level has them.
#pragma once

#include "game/data/records/social.h"
#include "peer/Rule.h"

namespace peer {

struct Player {
  std::string guid;
  std::string username;
  Rows<t_account_warehouse_char> heroes;  // five, the leader first
  t_account_team team;
  int level = 0;
  int force = 0;  // 1 to 3
};

// As lists of friends show him.
t_account_friends_info AsFriend(const Player& player, const std::string& last_login_time);

int Strength(const Rows<t_account_warehouse_char>& heroes);  // when all of them fight

void NamePlayersFor(const Account& account);  // from now on, in the language he reads

// The same number always gives the same player.
Player MakePlayer(int number, int level);
int NumberOf(const std::string& guid);  // -1 for an account that is no such player's

// Whom the account meets in arenas, wars and on the road: there are 40 of them. A third is a little weaker than the
// account, a third is like it, a third is stronger.
constexpr int kRivals = 40;
Player Rival(Account& account, int number);
Player Rival(Account& account, const std::string& guid);  // refused when there is none
Player Self(Account& account, int team_id);               // the account with this team, as the others meet it
void Bring(Answer& answer, const Player& player);         // his team and its heroes, to be looked at
void BringToFight(Answer& answer, const Player& player);  // the same, to be fought

}  // namespace peer
