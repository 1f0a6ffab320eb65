/*
 * Runs the lobby: ShowMenu draws what is already known, then sends requests whose answers redraw
 * parts of the screen. Most of them form a chain, in which CountToSendNetwork sends one request
 * and its callback calls it again for the next, so a refusal halts the chain there. m_IsUIReady
 * and m_isEntering keep the team window shut until the team is loaded and while a fight is being
 * looked for. The phase from CallCheckForceWarTime decides in GetForceCallback which masks are
 * shown, and whether the board or the final result is.
 */
#include "game/forces/ForceWarUIManager.h"

#include "game/app/MenuSoundManager.h"
#include "game/app/Number.h"
#include "game/assets/SpriteNameTable.h"
#include "game/data/FightPoint.h"
#include "game/data/GameDataSystem_account.h"
#include "game/data/GameDataSystem_teams.h"
#include "game/data/GameDataSystem_warehouse.h"
#include "game/data/GameEventDef_data.h"
#include "game/data/LanguageStringTable.h"
#include "game/forces/ForceWarHealth.h"
#include "game/forces/ForceWarTeamManager.h"
#include "game/forces/GameEventDef_forces.h"
#include "game/forces/IsDue.h"
#include "game/net/AppNetworkSystem_evolution.h"
#include "game/net/AppNetworkSystem_force_war.h"
#include "game/ui/GameEventDef_ui.h"

REGISTER(ForceWarUIManager)

void ForceWarUIManager::Awake() {
  ForceWarOrders::ReadBonus();
  Listen(this, Event::FORCE_WAR_SHOW, &ForceWarUIManager::ForceWar_Show);
  Listen(this, Event::FORCE_WAR_ANIMATION_END, &ForceWarUIManager::SendEnterForceWarEvent);
  Listen(this, Event::FORCE_WAR_BROADCAST_COMMAND, &ForceWarUIManager::GetCommandData);
  Listen(this, Event::FORCE_WAR_MISSION_REWARD, &ForceWarUIManager::GiftRewardCallback);
  m_gridMission->OnSetValue = {this, &ForceWarUIManager::SetUIMissionData};
  object().SetActive(false);
}

void ForceWarUIManager::ForceWar_Show() {
  // Only a hidden lobby is added to the popup list, so a second FORCE_WAR_SHOW just refreshes the
  // open one.
  if (!object().active()) MenuManager::AddToPopupMenuList(&object(), true);
  ShowMenu();
}

void ForceWarUIManager::ShowMenu() {
  object().SetActive(true);
  m_Main->SetActive(true);
  for (const auto& window : {m_ForceWarTip, m_CommandPushObj, m_BuyItemTimes, m_GiftReward, m_NewTipWindow}) {
    window->SetActive(false);
  }
  if (!m_IsUIReady) {  // nobody stands there until the answer says who
    for (const auto& member : m_TeamMember) member->Show(nullptr);
  }
  // Starts the chain of questions from the beginning, even if the last one stopped halfway.
  m_CountToSend = 0;
  SetInspired();
  SetText();
  SetForceWarTopRank();  // as far as it is known
  // Standing, fast data and slow data each have their own time, so reopening the lobby quickly
  // doesn't repeat all the requests.
  if (IsDue(m_TimeToGetForceAcc, 10)) {
    AppNetworkSystem::GetAccountForceData({this, &ForceWarUIManager::SetAllState});
  } else {
    // No request is due, so the stored standing is drawn as if a good answer had come. SetAllState
    // never reads the answer itself, which is why nullptr will do here.
    SetAllState(nullptr, 0, "");
  }
  if (IsDue(m_TimeDelayToGetFastData, 10)) CountToSendNetwork();
  if (IsDue(m_TimeDelayToGetSlowData, 60)) {
    AppNetworkSystem::GVG_GetRankCommandReleaseRecords();
    AppNetworkSystem::GVG_GetInspireRecords({this, &ForceWarUIManager::GetInspireRecordsCallback});
  }
  // The call is needed in every phase: it also sets the hours and the countdown that
  // UpdateForceWarTime shows. Only the regular broadcast requests are limited to the fighting.
  if (CallCheckForceWarTime() == FIGHTING) SetBroadcastStart();
}

void ForceWarUIManager::HideMenu() {
  EndEntry();
  if (m_Team->object().active()) m_Team->HideMenu();
  object().SetActive(false);
}

void ForceWarUIManager::Update() {
  CheckTimeToFightDelaySetEffect();
  UpdateForceWarTime();
  UpdateCountDown();
  WatchOrders();
}

// What the lobby wants to know, one after the other. Each good answer asks for the next, also one that came for another
// reason.
void ForceWarUIManager::CountToSendNetwork() {
  using Self = ForceWarUIManager;
  if (m_isEntering) return;  // the next answer after a failed entry goes on here
  // Counts on before the answer is there, so an extra answer moves to the next step instead of
  // repeating this one. While a fight is being looked for, the return above leaves the count alone
  // and no step is lost. From 6 on no case matches, and further answers ask for nothing.
  switch (m_CountToSend++) {
    case 0:
      return AppNetworkSystem::GVG_GetBroadcastRecords({this, &Self::GetBroadcastRecordsCallback});
    case 1:
      return AskForTeam();
    case 2:
      return AppNetworkSystem::GetForceBattleRanking({this, &Self::GetForceCallback});
    case 3:
      return AppNetworkSystem::GVG_GetRankCommandRecords({this, &Self::SetForceSkillState});
    case 4:
      return AppNetworkSystem::GetAccountForceMissionRecords({this, &Self::Check_MissionDataReward});
    case 5:
      return AppNetworkSystem::GetAccountForceResourceUseTimes();
  }
}

void ForceWarUIManager::GetBroadcastRecordsCallback(const Answer&, int code, const std::string&) {
  // Both the chain and UpdateCountDown end up here. A refusal neither moves the chain on nor
  // announces new broadcasts.
  if (code < 0) return;
  CountToSendNetwork();
  dispatchEvent(Event::FORCE_WAR_BROADCAST);
}

// ---- The player's standing

void ForceWarUIManager::SetAllState(const Answer&, int code, const std::string&) {
  const auto& mine = GameDataSystem::m_account_force;
  if (code < 0 || !mine) return;
  WidgetExtensionMethods::SetSpriteNameByID(ForceIcon, "MainMenuAtlas_FORCE_ICON" + std::to_string(mine->force_id));
  const auto write = [&](const Ref<UILabel>& label, const char* id, int number) {
    // Without any feat points all four labels show the "no fight yet" text, the ranking and the
    // wins included.
    const bool has_fought = mine->force_feat_point != 0;
    label->SetText(LanguageStringTable::GetText(
        id, has_fought ? Number(number) : LanguageStringTable::GetText("FORCE_WAR_NO_ANY_FIGHT")));
  };
  write(m_lbRanking, "FORCE_WAR_RANKING", mine->force_battle_ranking);
  write(m_lbScore, "FORCE_WAR_SCORE", mine->force_feat_point);
  write(m_lbWinTimes, "FORCE_WAR_WINTIMES", mine->total_win_times);
  write(m_lbWinStreak, "FORCE_WAR_WINSTREAK", mine->win_times);
  SetCommandPushPanelContent();
}

void ForceWarUIManager::SetText() {
  const auto write = [](const Ref<UILabel>& label, const char* id, const char* resource) {
    label->SetText(LanguageStringTable::GetText(id, GameDataSystem::GetAccountResource(resource)));
  };
  write(m_GowNum, "FORCE_GOW_NUM", "force_inspire");
  write(m_GoldPelletNum, "FORCE_GOLDPELLET_NUM", "force_recovery");
}

// ---- His team

// The server takes this question for the end of a fight, so nobody asks it on the way into one.
void ForceWarUIManager::AskForTeam() {
  if (!m_isEntering) AppNetworkSystem::GVG_GetWarehouseCharData({this, &ForceWarUIManager::LoadTeamData});
}

// The answer may have been a refusal: then a tap asks again.
bool ForceWarUIManager::IsReady() {
  // The tap that finds no team only sends the question; OpenTeam then does nothing, and a later
  // tap opens the window once LoadTeamData has succeeded.
  if (!m_IsUIReady) AskForTeam();
  return m_IsUIReady && !m_isEntering;
}

void ForceWarUIManager::LoadTeamData(const Answer&, int code, const std::string&) {
  if (code < 0) return;
  CountToSendNetwork();
  ReloadTeamData();
}

// Redraws the team from the stored data without asking the server. The fight team has to be set up
// first, because the count, the fight points and each WarHealth below are taken after it.
void ForceWarUIManager::ReloadTeamData() {
  GameDataSystem::SetupCurrentFightTeam(TEAM_TYPE::FORCE_WAR_TEAM);  // their health goes by its bonds
  const auto team = GameDataSystem::m_curr_fight_team;
  GameDataSystem::own::m_gvg_self_team_index = team->GetTeamCount();
  team->fight_points = FightPoint::GetGVGTeamFightPoints();
  m_labelTeamFightPoint->SetText(LanguageStringTable::GetText("FORCE_WAR_ALL_FIVE", team->fight_points));
  // Built anew each time, so that heroes who have got up or left the team drop out.
  m_TeamDead_sn.clear();
  for (int i = 0; i < std::ssize(m_TeamMember); ++i) {
    const auto hero = GameDataSystem::GetMyChar(team->GetCharSn(i));
    m_TeamMember[i]->Show(hero);
    if (hero && WarHealth(*hero) <= 0) m_TeamDead_sn.insert(hero->sn);
  }
  GetTeamUseTimes();
  // Takes the flag back while reading it, so one recovery refreshes the team window once and not
  // at every later reload.
  if (std::exchange(m_UseGold, false)) m_Team->RefreshTeamData();
  m_IsUIReady = true;
}

// How many of those who are old enough can stand.
void ForceWarUIManager::GetTeamUseTimes() {
  constexpr int kOldEnough = 30;
  int all = 0, standing = 0;
  for (const auto& hero : GameDataSystem::GetWareHouseChars_List()) {
    if (hero->level < kOldEnough) continue;
    const auto state = Lookup(GameDataSystem::m_force_warehouse_char_dict, hero->sn);
    ++all;
    // A hero without an entry in the war's data counts as standing; only a stored char_hp of 0
    // means fallen. With 12 heroes of level 30 or more and 3 of them at 0, the label gets 9 and
    // 12.
    standing += !state || state->char_hp != 0;
  }
  m_TotalTeamUseTimes->SetText(Join("/", standing, all));
}

void ForceWarUIManager::OpenTeam(bool recovery) {
  if (!IsReady()) return;
  MenuSoundManager::PlaySound("UI_open");
  m_Main->SetActive(false);
  m_Team->Open(recovery);
}

// ---- What the hour shows

void ForceWarUIManager::GetForceCallback(const Answer&, int code, const std::string&) {
  // A refusal only stops the chain. The phase is still worked out below, because this is also
  // where UpdateForceWarTime's request ends up when a phase has run out.
  if (code >= 0) CountToSendNetwork();
  // Has to come before the hours are written, since it sets the dates that GetForceStartTime and
  // GetForceEndTime read. It also starts the countdown of the new phase.
  const int phase = CallCheckForceWarTime();
  m_StandbyMask->SetActive(phase == COUNTING);
  m_Mask->SetActive(phase == WAITING);
  m_lbWarHours->SetText(LanguageStringTable::GetText("FORCE_WAR_HOURS", GetForceStartTime(), GetForceEndTime()));
  // The panel isn't switched off but moved 2000 units away when the war isn't over.
  m_FinishPanel->SetLocalPosition({0, phase == OVER ? 0.0f : 2000.0f, 0});
  phase == OVER ? RefreshForceWarFinish() : SetForceWarTopRank();
}

void ForceWarUIManager::OnClickForceWarTip() {
  m_ForceWarTip->SetActive(true);
  // Shows the hours as the last CallCheckForceWarTime left them; ShowMenu has made that call by
  // the time the lobby is open.
  m_ForceWarStartTip->SetText(
      LanguageStringTable::GetText("FORCE_WAR_TIP_START_TIME", GetForceStartTime(), GetForceEndTime()));
}
