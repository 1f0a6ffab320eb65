// Teams of heroes.
#pragma once

#include "game/game.h"

// One team of heroes: three main and two support heroes.
struct t_account_team {
  RECORD(t_account_team)
  FIELD(std::string, guid);             // account id of the team's owner
  FIELD(int, team_id);                  // team kind, a TEAM_TYPE value
  FIELD(std::string, main_sn_1) = "0";  // slot 0: main hero, the team leader
  FIELD(std::string, main_sn_2) = "0";  // slot 1: main hero
  FIELD(std::string, main_sn_3) = "0";  // slot 2: main hero
  FIELD(std::string, sub_sn_1) = "0";   // slot 3: support hero
  FIELD(std::string, sub_sn_2) = "0";   // slot 4: support hero
  FIELD(int, sub_sk_1);  // skill chosen for the support hero of slot 3 (the battle set-up hands it on with that hero)
  FIELD(int, sub_sk_2);  // skill chosen for the support hero of slot 4
  FIELD(int, fight_points);  // the team's fight points as the server computed them
  // Text of the bond (karma) achievements of the team's heroes, built by the store when it prepares a fight team.
  FIELD(std::string, karma_data);
  FIELD(int, exp_bonus);    // server value, carried and copied only
  FIELD(int, money_bonus);  // server value, carried and copied only
  // The five slots in order main 1, main 2, main 3, support 1, support 2; always five entries.
  List<std::string> team_sns = std::vector<std::string>{"0", "0", "0", "0", "0"};
  // The five slot serials joined with "," in slot order, so an empty team's pattern is five "0" joined by four commas;
  // two teams with equal patterns hold the same heroes in the same slots.
  FIELD(std::string, team_sns_pattern);
};
