/*
 * Fills one row of the list from a pre-match record and lights it when the record's guid is the
 * account's own.
 */
#include "game/pvp/CrossUpPlayerListInterface.h"

#include "engine/ui/Markup.h"
#include "game/app/GameGlobalVariables.h"
#include "game/data/LanguageStringTable.h"
#include "game/net/AppNetworkSystem_servers.h"

REGISTER(CrossUpPlayerListInterface)

void CrossUpPlayerListInterface::Refresh(const Row<t_cross_arena_records_pre_match>& info) {
  using LanguageStringTable::GetText;
  m_info = info;
  // The order is not worked out here: CrossUpPlayerListMgr writes it into the record before it
  // refreshes the list.
  m_labelPlayerOrder->SetText(std::to_string(info->order));
  m_labelServerName->SetText(AppNetworkSystem::GetServerName(info->server_code));
  m_labelPlayerName->SetText(Markup::Harmless(info->username));
  m_labelPoints->SetText(GetText("CROSS_ARENA_Integral", info->points));
  m_labelWinLost->SetText(GetText("CROSS_ARENA_TeamRecord", info->win, info->lose));
  m_userNameLight->SetActive(info->guid == GameGlobalVariables::account_guid);
}
