// The other players: four hundred who live in the town. A person's number says who he is, and so he has the same name,
// face, house and heroes on every screen.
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
  int vip = 0;
};

constexpr int kPeople = 400;
// His level is the town's, or a little more or less. It grows from morning to morning.
Player Person(Account& account, int number);
Player Person(Account& account, const std::string& guid);  // refused when nobody is called so
int NumberOf(const std::string& guid);                     // -1 for an account that is no such player's
int DaysOfTown(Account& account);                          // mornings since the account began

// As lists of friends show him.
t_account_friends_info AsFriend(Account& account, const Player& player);

int Strength(const Rows<t_account_warehouse_char>& heroes);  // when all of them fight

void NamePlayersFor(Account& account);  // from now on, in the language he reads, and none as he is

// The heroes of the largest sample account, as strong as somebody of a given level has them.
Player MakePlayer(int number, int level);
Player MakePlayerWith(int number, int fight_points);  // of the lowest level that has them

// Whom the account meets in arenas, wars and on the road: forty people, the strongest first. A third is a little
// weaker than the account, a third is like it, a third is stronger.
constexpr int kRivals = 40;
Player Rival(Account& account, int number);
Player Rival(Account& account, const std::string& guid);  // refused when there is none
Player Self(Account& account, int team_id);               // the account with this team, as the others meet it
void Bring(Answer& answer, const Player& player);         // his team and its heroes, to be looked at
void BringToFight(Answer& answer, const Player& player);  // the same with what they wear, to be fought

}  // namespace peer
