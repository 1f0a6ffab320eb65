/*
 * Fills the row of one finalist, joining two tables: name, server and order come from the final's
 * record, wins and losses from the semi-final's.
 */
#include "game/pvp/CrossUpPlayerListSecInterface.h"

#include "engine/ui/Markup.h"
#include "game/app/GameGlobalVariables.h"
#include "game/data/GameDataSystem_arenas.h"
#include "game/data/LanguageStringTable.h"
#include "game/net/AppNetworkSystem_servers.h"

REGISTER(CrossUpPlayerListSecInterface)

void CrossUpPlayerListSecInterface::Refresh(const Row<t_cross_arena_records_final_match>& info) {
  m_info = info;
  int wins = 0, losses = 0;
  for (const auto& bout : GameDataSystem::m_cross_arena_records_semifinal_match) {  // the last one counts them all
    // Both guid and server_code have to match. The totals are overwritten, not added: rows of 1-0,
    // 1-1 and 2-1 give 2 and 1. Without a match both stay 0.
    if (bout->guid != info->guid || bout->server_code != info->server_code) continue;
    wins = bout->win_times;
    losses = bout->lose_times;
  }
  m_labelPlayerOrder->SetText(std::to_string(info->order));
  m_labelServerName->SetText(AppNetworkSystem::GetServerName(info->server_code));
  m_labelPlayerName->SetText(Markup::Harmless(info->username));
  m_labelWinLost->SetText(LanguageStringTable::GetText("CROSS_ARENA_TeamRecord", wins, losses));
  m_userNameLight->SetActive(info->guid == GameGlobalVariables::account_guid);
}
