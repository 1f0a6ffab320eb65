// The account's force: its people, its merit, and what they do for each other.
#pragma once

#include "game/data/records/forces.h"
#include "peer/Players.h"

namespace peer {

struct Force : LoginAnswer {
  RECORD(Force, LoginAnswer)
  static constexpr auto kAnswers = "GetAccountForceDataHandler";
  FIELD(Row<t_account_force>, force_data);
  FIELD(bool, win_times_reward_record);
  FIELD(bool, ranking_reward_record);
};

t_account_force& MembershipOf(Account& account);  // refused for who has no force
int OwnMerit(Account& account);                   // 0 without a force
void GainMerit(Account& account, int merit);
int PlaceOf(Account& account);  // by merit; 0 before there is any
int PlaceOf(Account& account, const Player& player);
int MeritOf(Account& account, const Player& player);
Player Member(Account& account, int force);         // any of those who have merit
Rows<t_force_ranking> MembersOf(Account& account);  // who have merit, the account among them, the best first
// How the three forces stand in their war, the best first.
Rows<t_force_battle_ranking> StandingOfForces(Account& account);

// What the account does counts for the chores on its force's board (kinds of daily missions), and in the war for its
// own ones.
void HelpForce(Account& account, int kind, int times);
int PercentOf(int rank);  // of what a chore pays
enum WarDeed { kFightInWar = 25, kWinInWar = 26 };
void DidInWar(Account& account, WarDeed deed);
void EndLeftFight(Account& account);  // who leaves the war's field in the middle has lost, with his whole team

}  // namespace peer
