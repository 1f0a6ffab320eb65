/*
 * Fills the first page of the arena, either from what is known (SetPvpbMainMenuData) or by asking
 * the server (PVPB_MenuShow). The requests form a chain: the answer about the player refreshes the
 * page and asks for the rivals, whose answer fills the chooser. CheckPvpbFightCd sets the flag for
 * the wait, and Update runs the clock while it is set.
 */
#include "game/pvp/UIPVPB_MenuManager.h"

#include "game/app/AppTime.h"
#include "game/app/MenuSoundManager.h"
#include "game/app/Number.h"
#include "game/data/FightPoint.h"
#include "game/data/GameDataSystem_account.h"
#include "game/data/GameDataSystem_arenas.h"
#include "game/data/GameDataSystem_teams.h"
#include "game/data/GameDataSystem_warehouse.h"
#include "game/data/LanguageStringTable.h"
#include "game/data/records/shops.h"
#include "game/net/ApTimerObject.h"
#include "game/net/AppNetworkSystem_arenas.h"
#include "game/pvp/GameEventDef_pvp.h"
#include "game/pvp/UIPvPB_RuleManager.h"
#include "game/pvp/UIPvP_ChoosePlayerManager.h"
#include "game/teams/GameEventDef_teams.h"
#include "game/ui/GameEventDef_ui.h"
#include "game/ui/stringExtensionMethods.h"

REGISTER(UIPVPB_MenuManager)

namespace {

using LanguageStringTable::GetText;
int SecondsToWait() { return AppNetworkSystem::GetTimerSeconds("pvpb_match_cd_time"); }

}  // namespace

// Nerve can change while the page is open, so the count is also rewritten on this event.
void UIPVPB_MenuManager::Awake() { Listen(this, Event::PVPB_REFRESH_AP, &UIPVPB_MenuManager::SetPvpAp); }

// ---- What the server says: first of the player, then of his rivals

void UIPVPB_MenuManager::PVPB_MenuShow() {
  // Stays locked until the rivals have arrived. If either request fails with a negative code, the
  // chain stops and the board is not unlocked.
  m_collider_rank_board->SetClickable(false);
  m_choose_player_mgr->Reset();
  AppNetworkSystem::PVPB_GetMyData({this, &UIPVPB_MenuManager::GetMyPvpbData});
}

void UIPVPB_MenuManager::GetMyPvpbData(const Row<WWWResponse>&, int code, const std::string&) {
  if (code < 0) return;
  CheckPvpbFightCd();
  SetPvpRankData();
  LoadTeamData();
  // Asked only now, since the player's own data must come first; the rewards below do not wait for
  // the rivals.
  AppNetworkSystem::PVPB_GetMyOpponent(0, 0, {this, &UIPVPB_MenuManager::GetPvpbOpponentData});
  m_rule_info_mgr->SetRewardData();
}

void UIPVPB_MenuManager::GetPvpbOpponentData(const Row<WWWResponse>&, int code, const std::string&) {
  if (code < 0) return;
  m_choose_player_mgr->SetPlayerData();
  m_choose_player_mgr->SetCdTimer();
  m_collider_rank_board->SetClickable(true);
}

// ---- The page

void UIPVPB_MenuManager::SetPvpbMainMenuData() {
  object().SetActive(true);
  CheckPvpbFightCd();
  SetPvpRankData();
  LoadTeamData();
}

// Without Nerve the buttons stay: they lead to more of it.
void UIPVPB_MenuManager::CheckPvpbFightCd() {
  // With 30 seconds left and 2 pvp_ap the wait holds; with 30 seconds and none it does not.
  m_b_pvpc_cd = SecondsToWait() >= 1 && GameDataSystem::GetAccountResource("pvp_ap") >= 1;
  m_CdTimeLabel->object().SetActive(m_b_pvpc_cd);
  m_choose_player_mgr->SetChallengeable(!m_b_pvpc_cd);
}

void UIPVPB_MenuManager::Update() {
  if (!m_b_pvpc_cd) return;
  m_CdTimeLabel->SetText(
      GetText("PVPB_38_CHALLENGE_AGAIN_TIME_MSG", TimeTool::TotalSecondsToTimeString(SecondsToWait())));
  // Below one second the check clears the flag, hides the clock and frees the buttons, so the next
  // Update returns at once.
  if (SecondsToWait() < 1) CheckPvpbFightCd();
}

void UIPVPB_MenuManager::SetPvpRankData() {
  // Without the player's record neither the rank nor the Nerve is written.
  if (!GameDataSystem::m_pvpb_mydata) return;
  m_labelRank->SetText(Number(GameDataSystem::m_pvpb_mydata->pvp_ranking));
  SetPvpAp();
}

void UIPVPB_MenuManager::SetPvpAp() {
  const int nerve = GameDataSystem::GetAccountResource("pvp_ap");
  // With 3 of 5 left this reads 3 / 5. The button for more shows only at 0.
  const std::string times = Join(" / ", nerve, GameDataSystem::GetAccountResource("pvp_ap_max"));
  m_labelPlayTimes->SetText(GetText("PVPB_37_CHALLENGE_TIMES", stringExtensionMethods::CoverWithGreenBBCode(times)));
  m_AddPvpbApBtn->SetActive(nerve == 0);
}

void UIPVPB_MenuManager::LoadTeamData() {
  const auto team = GameDataSystem::GetFightTeam(TEAM_TYPE::PVPB_TEAM);
  // The strength is worked out anew and stored in the team itself, so other readers of this team
  // see the new number too.
  team->fight_points = FightPoint::GetPvpbTeamFightPoints();
  const std::string points = stringExtensionMethods::CoverWithYellowBBCode(Number(team->fight_points));
  m_labelTeamFightPoint->SetText(GetText("PVPB_35_BATTLE_POINT", points));
  for (int i = 0; i < 5; ++i) m_TeamMember[i]->Refresh(GameDataSystem::GetMyChar(team->GetCharSn(i)));
}

// ---- Buttons

void UIPVPB_MenuManager::OnClickBuyPvpAp() {
  MenuSoundManager::PlaySound("SELECT2");
  // The callback rewrites the count after the purchase.
  dispatchEvent(Event::VIP_BUY_RESOURCE,
                {.id = VIP_TYPE::BUY_PVPB_AP_CNT, .btn_yes_callback = {this, &UIPVPB_MenuManager::SetPvpAp}});
}

void UIPVPB_MenuManager::OnClickEditPvpbTeam() {
  MenuSoundManager::PlaySound("SELECT2");
  // Sent without bFlag, which UIPVPB_PageManager takes as the order to hide. It goes out before
  // the team menu is opened.
  dispatchEvent(Event::PVPB_MAIN_MENU_SHOW);  // hides the pages
  dispatchEvent(Event::TEAM_MENU_SHOW, {.iData = 1});
}
