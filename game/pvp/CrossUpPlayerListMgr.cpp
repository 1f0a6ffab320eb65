#include "game/pvp/CrossUpPlayerListMgr.h"

#include "game/app/GameGlobalVariables.h"
#include "game/app/StringUtility.h"
#include "game/data/GameDataSystem_arenas.h"
#include "game/data/LanguageStringTable.h"
#include "game/net/AppNetworkSystem_servers.h"

REGISTER(CrossUpPlayerListInterface)
REGISTER(CrossUpPlayerListMgr)

void CrossUpPlayerListInterface::Refresh(const Row<t_cross_arena_records_pre_match>& info) {
  using LanguageStringTable::GetText;
  using StringUtility::StringFormat;
  m_info = info;
  m_labelPlayerOrder->SetText(std::to_string(info->order));
  m_labelServerName->SetText(AppNetworkSystem::GetServerName(info->server_code));
  m_labelPlayerName->SetText(info->username);
  m_labelPoints->SetText(StringFormat(GetText("CROSS_ARENA_Integral"), info->points));
  m_labelWinLost->SetText(StringFormat(GetText("CROSS_ARENA_TeamRecord"), info->win, info->lose));
  m_userNameLight->SetActive(info->guid == GameGlobalVariables::account_guid);
}

void CrossUpPlayerListMgr::Refresh_List_All_Pre() {
  const auto& players = GameDataSystem::m_cross_arena_records_pre_match;
  if (!players) return;
  GameGlobalVariables::m_passFightPre = false;
  int order = 0;
  for (const auto& player : players) {
    player->order = ++order;
    if (player->guid == GameGlobalVariables::account_guid) GameGlobalVariables::m_passFightPre = true;
  }
  Refresh_List<CrossUpPlayerListInterface>(players);
}
