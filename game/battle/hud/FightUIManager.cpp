/*
 * Picks the part of the fight's screen that suits the mode and passes Start and Update on to it.
 * The manager itself hides the screen for stories and results, and arranges joystick and power bar
 * after the steering mode.
 */
#include "game/battle/hud/FightUIManager.h"

#include "engine/ui/UITapArea.h"
#include "game/app/GameGlobalMode.h"
#include "game/app/GameGlobalVariables.h"
#include "game/battle/GameEventDef_battle.h"
#include "game/battle/hud/DailyBossStageFightUI.h"
#include "game/battle/hud/GameEventDef_hud.h"
#include "game/tutorial/GameEventDef_tutorial.h"

REGISTER(FightUIManager)

using GameGlobalVariables::m_bVirtualPadMode;

void FightUIManager::Awake() {
  m_block_label->object().SetActive(false);
  m_StageInfo->SetActive(false);
  Listen(this, Event::FIGHT_PAD_CHANGE_UI, &FightUIManager::OnChangePadModeUI);
  Listen(this, Event::GAME_START, [](GameEvent&) { UIEvents::multi_touch = m_bVirtualPadMode; });
  // The whole object goes off, and of these handlers just the one for STORY_END brings it back.
  // That one must therefore be heard while the object is inactive.
  for (const auto event : {Event::STORY_SHOWING, Event::GAME_WIN, Event::GAME_OVER, Event::DAILY_BOSS_TIMES_UP}) {
    Listen(this, event, [this](GameEvent&) { object().SetActive(false); });
  }
  Listen(this, Event::STORY_END, [this](GameEvent&) { object().SetActive(true); });
}

void FightUIManager::Start() {
  // Exactly one branch is taken, so fightUI is set from here on; Update uses it without a check.
  if (GameGlobalMode::IsSurviveMode()) {
    fightUI = std::make_unique<SurviceStageFightUI>(*this);
  } else if (GameGlobalMode::IsTeamStageMode()) {
    fightUI = std::make_unique<TeamStageFightUI>(*this);
  } else if (GameGlobalMode::IsDailyBossMode() || GameGlobalMode::IsForceDungeonMode()) {
    fightUI = std::make_unique<DailyBossStageFightUI>(*this);
  } else {
    fightUI = std::make_unique<NormalStageFightUI>(*this);
  }
  fightUI->Start();
  OnChangePadModeUI();
}

// The switch is global and would outlast this screen.
void FightUIManager::OnDestroy() { UIEvents::multi_touch = false; }

void FightUIManager::OnChangePadModeUI() {
  // Joystick and power bar are left as they stand outside PvE.
  if (!GameGlobalMode::IsPveMode()) return;
  m_joystick->SetActive(m_bVirtualPadMode);
  if (m_bVirtualPadMode) {
    m_powerBarControl->ChangePowerbarMode();
  } else {
    m_powerBarControl->ReturnOriginalMode();
  }
  UIEvents::multi_touch = m_bVirtualPadMode;
  dispatchEvent(Event::VIRTUAL_PAD_MODE);
}
