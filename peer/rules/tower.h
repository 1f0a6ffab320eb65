// Who has been how high in the tower.
#pragma once

#include "game/data/records/arenas.h"
#include "peer/Players.h"

namespace peer {

void EndLeftFloor(Account& account);  // who ends the game in the middle of a fight has lost it, with all who fought
int FloorOf(const Player& player);    // the highest one that he can win
const Rows<t_pvp_c_tower_keeper>& KeepersOf(Account& account);  // a row for each floor; some have none yet

}  // namespace peer
