// The way into a fight: whoever lies down stays here, somebody of another force is found, and both leaders are shown.
#include "engine/core/Random.h"
#include "game/app/GameGlobalVariables.h"
#include "game/app/MenuSoundManager.h"
#include "game/data/GameDataSystem_teams.h"
#include "game/data/GameDataSystem_warehouse.h"
#include "game/data/GameModeManager.h"
#include "game/data/LanguageStringTable.h"
#include "game/forces/ForceWarTeamManager.h"
#include "game/forces/ForceWarUIManager.h"
#include "game/forces/GameEventDef_forces.h"
#include "game/net/AppNetworkSystem_campaign.h"
#include "game/net/AppNetworkSystem_force_war.h"
#include "game/ui/GameEventDef_ui.h"

namespace {

// The pause between the server's yes to the standby and the request for a match, counted down by
// Time::delta.
constexpr float kWait = 3;

// Gives the cid of the hero in the team's first place, or an empty text when there is no team or
// the hero is not found.
std::string LeaderOf(const Row<t_account_team>& team) {
  const auto hero = team ? GameDataSystem::GetChar(team->main_sn_1) : nullptr;
  return hero ? hero->cid : "";
}

}  // namespace

// The first step of a chain: standby, a short wait, the match, the start, and then the show of
// both leaders. m_isEntering is set before the request because the answers take a cleared flag to
// mean that the player has left. The lock taken here is given back in EndEntry.
void ForceWarUIManager::SendFightStandby() {
  if (!IsReady()) return;
  // The team is cleaned and shown again before the message, so even a player with nobody left sees
  // who has gone from it.
  const bool somebody = CheckTeam();
  ReloadTeamData();
  if (!somebody) return AppNetworkSystem::ShowMsgBox(LanguageStringTable::GetText("FORCE_WAR_FULL"));
  MenuSoundManager::PlaySound("UI_fight");
  m_isEntering = true;
  m_lock.Take();
  AppNetworkSystem::GVG_FightStandby({this, &ForceWarUIManager::StandbyCallback});
}

// Takes the fallen out of the five places, then packs the team, and saves and sends it only after
// that, so that what is stored has no fallen in it. This also happens when nobody is left; the
// result tells whether there is somebody to fight.
bool ForceWarUIManager::CheckTeam() {
  const auto team = GameDataSystem::GetFightTeam(TEAM_TYPE::FORCE_WAR_TEAM);
  for (int i = 0; i < 5; ++i) {
    if (m_TeamDead_sn.contains(team->GetCharSn(i))) team->RemoveCharSn(i);
  }
  ForceWarTeamManager::Pack(*team);
  GameDataSystem::SaveTeam();
  GameDataSystem::UpdateStateByEditTeam();
  AppNetworkSystem::AccountTeam(TEAM_TYPE::FORCE_WAR_TEAM);
  return !team->IsEmpty();
}

// Whatever fails on the way, or when the player leaves: he can try again.
void ForceWarUIManager::EndEntry() {
  m_isEntering = m_isStandbyTime = false;
  m_lbWaiting->SetText("");
  m_lock.Release();
}

// The player may have left between request and answer. Then the countdown must not begin, or a
// match would be asked for without him.
void ForceWarUIManager::StandbyCallback(const Answer&, int code, const std::string&) {
  if (code < 0 || !m_isEntering) return EndEntry();
  m_isStandbyTime = true;
  m_WaitTime = kWait;
}

// Does nothing until StandbyCallback has started the wait. The dots grow with the time gone: with
// 3 left there is one, with 1.4 left 1.6 has passed and gives two, and at the end the sum of 4 is
// held at three.
void ForceWarUIManager::CheckTimeToFightDelaySetEffect() {
  if (!m_isStandbyTime) return;
  m_WaitTime -= Time::delta;
  const int dots = std::clamp(static_cast<int>(kWait - m_WaitTime) + 1, 1, 3);
  m_lbWaiting->SetText(LanguageStringTable::GetText("FORCE_WAITING_TIP") + std::string(dots, '.'));
  if (m_WaitTime > 0) return;
  // Cleared before the request, so the next call returns at the top and the match is asked for
  // once.
  m_isStandbyTime = false;
  m_lbWaiting->SetText("");
  AppNetworkSystem::GVG_FightMatch({this, &ForceWarUIManager::OnFightGO});
}

// The opponent's bonuses are counted between match and start, so they are in place before the
// fight can load.
void ForceWarUIManager::OnFightGO(const Answer&, int code, const std::string&) {
  if (code < 0 || !m_isEntering) return EndEntry();
  SetOppBuffState();
  AppNetworkSystem::GVG_FightStart({this, &ForceWarUIManager::OnResponse_GVG_FightStart});
}

// A failure ends the entry even for somebody who has left. The strings go out in a fixed order:
// own leader, own name, the opponent's leader, and the text for the opponent.
void ForceWarUIManager::OnResponse_GVG_FightStart(const Answer&, int code, const std::string&) {
  if (code < 0) return EndEntry();
  if (!m_isEntering) return SendEnterForceWarEvent();  // he has gone home, but for the server he fights
  dispatchEvent(
      Event::ARTIFACT_FIGHT_QUICK_SHOW,
      {.bFlag = true,
       .strDataArray = std::vector{LeaderOf(GameDataSystem::GetFightTeam(TEAM_TYPE::FORCE_WAR_TEAM)),
                                   GameGlobalVariables::account_username, LeaderOf(GameDataSystem::m_gvg_opponent_team),
                                   GameDataSystem::m_force_war_string_data}});
}

// Both leaders have been seen.
void ForceWarUIManager::SendEnterForceWarEvent() {
  // One draw serves both the game mode and the event; a second draw could set up one stage and
  // load another.
  constexpr int kChapter = 903, kStages = 2, kRank = 1;
  const int stage = Random::Int(1, kStages + 1, Random::looks);
  GameDataSystem::own::m_force_war_fight_order = 0;
  GameModeManager::SetupGameMode(kChapter, stage, kRank, GameMode::FORCE_WAR, 1);
  dispatchEvent(Event::READY_TO_LOAD_STAGE, {.iDataArray = std::vector{kChapter, stage, kRank}});
}
