/*
 * Numbers the pre-match records from 1 in stored order, writing into the records themselves, and
 * then has a row shown for each.
 */
#include "game/pvp/CrossUpPlayerListMgr.h"

#include "game/app/GameGlobalVariables.h"
#include "game/data/GameDataSystem_arenas.h"
#include "game/pvp/CrossUpPlayerListInterface.h"

REGISTER(CrossUpPlayerListMgr)

void CrossUpPlayerListMgr::Refresh_List_All_Pre() {
  const auto& players = GameDataSystem::m_cross_arena_records_pre_match;
  // Leaving here keeps the flag and the rows as they were.
  if (!players) return;
  GameGlobalVariables::m_passFightPre = false;
  int order = 0;
  for (const auto& player : players) {
    player->order = ++order;
    if (player->guid == GameGlobalVariables::account_guid) GameGlobalVariables::m_passFightPre = true;
  }
  Refresh_List<CrossUpPlayerListInterface>(players);
}
