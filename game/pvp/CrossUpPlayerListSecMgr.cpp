/*
 * Takes the first four records of the final in stored order, numbers them 1 to 4 in place and
 * shows them.
 */
#include "game/pvp/CrossUpPlayerListSecMgr.h"

#include "game/app/GameGlobalVariables.h"
#include "game/data/GameDataSystem_arenas.h"
#include "game/pvp/CrossUpPlayerListSecInterface.h"

REGISTER(CrossUpPlayerListSecMgr)

void CrossUpPlayerListSecMgr::Refresh_List_All() {
  constexpr std::size_t kFinalists = 4;
  GameGlobalVariables::m_passFightSec = false;
  List<Row<t_cross_arena_records_final_match>> players;
  for (const auto& player : GameDataSystem::m_cross_arena_records_final_match) {
    // Tested before the row is added, so a fifth record is neither numbered nor able to set the
    // flag.
    if (players.size() == kFinalists) break;
    players.push_back(player);
    player->order = static_cast<int>(players.size());
    if (player->guid == GameGlobalVariables::account_guid) GameGlobalVariables::m_passFightSec = true;
  }
  Refresh_List<CrossUpPlayerListSecInterface>(players);
}
