// A fight of two teams of three, as it stands in the scene "FightYard".
#pragma once

#include "game/app/GameGlobalMode.h"
#include "game/battle/GameEventDef_battle.h"
#include "game/battle/StageCharSystem.h"
#include "game/battle/ai/ArpgAI_Process.h"
#include "tests/app/App.h"

class Yard : public App {
 protected:
  using Fighter = StageCharSystem::Fighter;

  // Until the first blow can fall.
  static void Open(GameMode mode = GameMode::STAGE_MODE) {
    GameGlobalMode::m_gameMode = mode;
    Scenes::Load("FightYard");
    if (mode == GameMode::DUAL_MODE || mode == GameMode::FORCE_WAR) {  // their screens would start it
      Run(1);
      dispatchEvent(Event::GAME_START);
    }
    ASSERT_TRUE(RunUntil([] { return StageCharSystem::instance && StageCharSystem::instance->IsGamePlaying(); }));
  }
  static StageCharSystem& Manager() { return *StageCharSystem::instance; }
  // Nobody does anything by himself any more.
  static void TakeMinds() {
    for (const auto* team : {&Manager().m_roster.m_curr_players, &Manager().m_roster.m_EnemiesOnStage}) {
      for (const auto& fighter : *team) fighter->GetComponent<ArpgAI_Process>()->SetEnabled(false);
    }
  }
};
