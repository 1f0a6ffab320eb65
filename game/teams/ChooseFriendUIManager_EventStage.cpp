/*
 * Opens the helper screen for event stages and picks the request that fits the running mode.
 * OnShow takes the stage from the event and sets the wave flag before Open, and SendStart replaces
 * the campaign's request.
 */
#include "game/teams/ChooseFriendUIManager_EventStage.h"

#include "game/app/GameGlobalVariables.h"
#include "game/battle/stage/AppNetworkSystem_fights.h"
#include "game/teams/GameEventDef_teams.h"

REGISTER(ChooseFriendUIManager_EventStage)

void ChooseFriendUIManager_EventStage::Awake() {
  Listen(this, Event::EVENT_STAGE_CHOOSE_FRIEND_UI_SHOW, &ChooseFriendUIManager_EventStage::OnShow);
  ChooseFriendUIManager::Awake();
}

void ChooseFriendUIManager_EventStage::OnShow(GameEvent& evt) {
  constexpr int kWaves = 302;  // the chapter in which enemies come in waves
  // Written on each showing, so chapter 302 turns it on and the next other chapter turns it off
  // again.
  GameGlobalVariables::m_bWaveMode = evt.iDataArray->at(0) == kWaves;
  Open(*evt.iDataArray, GameMode::EVENT_MODE, 1);
}

bool ChooseFriendUIManager_EventStage::SendStart(const std::string& friend_guid, const std::string& hero_sn,
                                                 const _OnResponseCallback& answer) {
  using namespace GameGlobalMode;
  if (IsDailyBossMode()) {
    AppNetworkSystem::PlayEventDailyBossStart(m_NowChapter, m_NowStage, m_NowRank, friend_guid, hero_sn, answer);
    return true;
  }
  // False makes ReadyToFight free the button again, as no request went out.
  if (!IsEventMode() && !IsSurviveMode() && !IsTeamStageMode()) return false;
  AppNetworkSystem::PlayEventStageStart(m_NowChapter, m_NowStage, m_NowRank, friend_guid, hero_sn, answer);
  return true;
}
