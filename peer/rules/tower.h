// Who has been how high in the tower.
#pragma once

#include "game/data/records/arenas.h"
#include "peer/Players.h"

namespace peer {

int FloorOf(const Player& player);                              // the highest one that he can win
const Rows<t_pvp_c_tower_keeper>& KeepersOf(Account& account);  // a row for each floor; some have none yet

}  // namespace peer
