/*
 * Shows a ranking board with one tab for each table. Choosing a tab sends a request and puts the
 * waiting text up; the answer then fills the three fixed rows and hands the remaining players to
 * the grid. The arena table takes two requests in a row, since the second needs the player's own
 * group, points and place. m_rankingType ties it together: it is set before a request, the
 * callbacks use it to drop answers that came too late, and it decides which record type a row is
 * read as.
 */
#include "game/pvp/UIPvPB_RankInfoManager.h"

#include "game/app/MenuSoundManager.h"
#include "game/data/GameDataSystem_arenas.h"
#include "game/net/AppNetworkSystem_arenas.h"
#include "game/net/AppNetworkSystem_social.h"
#include "game/net/operations/arena.h"
#include "game/net/operations/chat.h"
#include "game/pvp/OpponentTeamWindow.h"
#include "game/ui/GameEventDef_ui.h"
#include "game/ui/MenuManager.h"

REGISTER(UIPvPB_RankInfoManager)

void UIPvPB_RankInfoManager::Awake() {
  // The grid knows its entries just as GridEntry, so the cell goes through Refresh, which picks
  // the record type from m_rankingType.
  m_rank_grid->OnSetValue = {this, [this](Ref<SceneObject> cell, const GridEntry& player) {
                               Refresh(cell->GetComponentInChildren<PlayerRankingUnit>(), player);
                             }};
  Listen(this, Event::PVPB_RANKLIST_SHOW, &UIPvPB_RankInfoManager::PVP_RankInfoShow);
  object().SetActive(false);
}

// ---- Coming and going

void UIPvPB_RankInfoManager::PVP_RankInfoShow(GameEvent& event) {
  // Ids 1 to 4 choose the table of that number. Zero, negative ids and anything from 5 up fall
  // back to the arena, which keeps the at() in ShowMenu within the five tabs.
  const bool known = event.id > 0 && event.id < std::ssize(m_rankTabs);
  m_rankingType = known ? static_cast<RankingType>(event.id) : RankingType::PVPB;
  ShowMenu();
}

void UIPvPB_RankInfoManager::ShowMenu() {
  // The board may be in the menu list already when it is shown again, and must not be entered
  // twice.
  if (!MenuManager::CheckAnchorInMenuList(&object())) MenuManager::AddToPopupMenuList(&object());
  object().SetActive(true);
  // Selecting the tab also sends its request, so the table is asked for anew at each opening.
  OnSelectRankTab(m_rankTabs.at(static_cast<std::size_t>(m_rankingType)));
}
void UIPvPB_RankInfoManager::HideMenu() {
  m_opponentTeamWindow->object().SetActive(false);
  object().SetActive(false);
}

void UIPvPB_RankInfoManager::OnSelectRankTab(Ref<SceneObject> tab) {
  MenuSoundManager::PlaySound("CLICK_PAGE");
  // The mask lies over the tabs that are not selected. A tab that isn't in the array would mask
  // all five and request nothing.
  for (int i = 0; i < std::ssize(m_rankTabs); ++i) {
    const bool selected = m_rankTabs[i] == tab;
    m_rankTabs[i]->FindChild("Sprite - Mask")->SetActive(!selected);
    if (selected) Request_GetRankingDataByType(static_cast<RankingType>(i));
  }
}

// ---- What the server says. It may have been asked for another table meanwhile.

void UIPvPB_RankInfoManager::Request_GetRankingDataByType(RankingType type) {
  // Set before the request goes out, because the callbacks compare their answer with it.
  m_rankingType = type;
  Display(false);
  if (type == RankingType::PVPB) {
    AppNetworkSystem::PVPB_GetMyData({this, &UIPvPB_RankInfoManager::GetMyPvpbData});
  } else {
    AppNetworkSystem::GetRankingData(static_cast<int>(type), {this, &UIPvPB_RankInfoManager::GetRankingDataCallback});
  }
}

void UIPvPB_RankInfoManager::GetMyPvpbData(const Answer&, int code, const std::string&) {
  const auto& me = GameDataSystem::m_pvpb_mydata;
  // Without the player's own record there is nothing to ask the group with, and the waiting text
  // stays up.
  if (code < 0 || !me) return;
  AppNetworkSystem::PVPB_GetGroupData(me->pvp_group, me->pvp_game_points, me->pvp_ranking,
                                      {this, &UIPvPB_RankInfoManager::GetPvpbGruopDataCallback});
}
void UIPvPB_RankInfoManager::GetPvpbGruopDataCallback(const Answer& response, int code, const std::string&) {
  // If another tab was chosen while the two arena requests were under way, the answer is dropped
  // here and that tab's rows stay untouched.
  if (code < 0 || m_rankingType != RankingType::PVPB) return;
  const auto row = m_MyRankData->GetComponentInChildren<PlayerRankingUnit>();
  row->Refresh(GameDataSystem::m_pvpb_mydata);
  row->spriteCheck->SetActive(false);  // he knows his team
  // Kept beyond this call because OnClickShowOpponentTeamInfo looks up the leader's name, fight
  // points and character in it.
  m_pvp_top10_data_arr = static_cast<const PVPB_GetGroupData_Handler::Response&>(*response).top10;
  SetRankingList(m_pvp_top10_data_arr);
}

void UIPvPB_RankInfoManager::GetRankingDataCallback(const Answer& response, int code, const std::string&) {
  if (code < 0 || m_rankingType == RankingType::PVPB) return;
  m_MyRankData->GetComponentInChildren<PlayerRankingUnit>()->Refresh(GameDataSystem::m_ranking_mydata, m_rankingType);
  SetRankingList(static_cast<const GetRankingDataHandler::Response&>(*response).top10);
}

// ---- The board

template <class T> void UIPvPB_RankInfoManager::SetRankingList(const List<Row<T>>& players) {
  // This is the grid's own list, changed in place; the grid's Refresh below must follow. Of ten
  // players, indices 0 to 2 go to the fixed rows and 3 to 9 to the grid. With two players the
  // third fixed row stays hidden and the grid is empty.
  auto& others = m_rank_grid->GetListData();
  others.clear();
  for (const auto& row : m_RankTopThree) row->object().SetActive(false);
  for (std::size_t i = 0; i < players.size(); ++i) {
    if (i >= m_RankTopThree.size()) {
      others.push_back(players[i]);
      continue;
    }
    m_RankTopThree[i]->object().SetActive(true);
    Refresh(m_RankTopThree[i], players[i]);
  }
  Display(true);
  m_rank_grid->Refresh();
  m_rank_grid->object().GetComponentInParents<UIScrollView>()->ResetPosition();
}

void UIPvPB_RankInfoManager::Refresh(const Ref<PlayerRankingUnit>& row, const GridEntry& player) {
  // The cast has to fit the list that is being shown, so m_rankingType and the list must belong
  // together.
  if (m_rankingType == RankingType::PVPB) {
    row->Refresh(player.As<t_pvpb_groupdata>());
  } else {
    row->Refresh(player.As<t_ranking_groupdata>(), m_rankingType);
  }
}

void UIPvPB_RankInfoManager::Display(bool counted) {
  m_labelDefaultText->object().SetActive(!counted);
  m_rank_grid->object().SetActive(counted);
  m_MyRankData->SetActive(counted);
  // When the table is ready the three fixed rows are left alone, since SetRankingList has already
  // shown just those that have a player.
  if (!counted) {
    for (const auto& row : m_RankTopThree) row->object().SetActive(false);
  }
}

// ---- The team of somebody in the arena

void UIPvPB_RankInfoManager::OnClickShowOpponentTeamInfo(Ref<SceneObject> button) {
  const auto& guid = button->GetComponentInParents<PlayerRankingUnit>()->guid;
  const auto found = std::ranges::find(m_pvp_top10_data_arr, guid, [](const auto& player) { return player->guid; });
  // The leader's details come from the arena's list, so a guid that isn't in it opens nothing.
  if (found == m_pvp_top10_data_arr.end()) return;
  const auto& player = **found;
  m_opponentTeamWindow->SetLeader(player.username, player.fight_points, player.cid);
  // A new team with this guid takes the place of the last one looked at before the request leaves;
  // the callback shows what m_pvpb_observe_team holds when the answer comes.
  GameDataSystem::own::m_pvpb_observe_team = MakeRow(t_account_team(guid, 0));
  AppNetworkSystem::PVPB_GetOpponentTeadData(guid, {this, &UIPvPB_RankInfoManager::GetPvpbOpponentTeamDataCallback});
}
void UIPvPB_RankInfoManager::GetPvpbOpponentTeamDataCallback(const Answer&, int code, const std::string&) {
  if (code != 0) return;
  m_opponentTeamWindow->Show(*GameDataSystem::m_pvpb_observe_team, GameDataSystem::m_pvpb_observed_chars);
}
void UIPvPB_RankInfoManager::OnClickCloseTeamWindow() { m_opponentTeamWindow->object().SetActive(false); }
