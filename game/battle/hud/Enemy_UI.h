/*
 * Adapts the display over a fighter's head to the enemy side. One static pool of flying numbers
 * serves all enemies, and Enemy_Demage puts its numbers back there.
 */
#pragma once

#include "game/battle/GameEventDef_duels.h"
#include "game/battle/hud/GameEventDef_hud.h"
#include "game/battle/hud/Player3DUI_Interface.h"

// Over the heads of the other side.
class Enemy_UI : public Player3DUI_Interface {
  COMPONENT(Enemy_UI, Player3DUI_Interface)
  static inline FlyingNumberPool m_pool;
  void GenerateSpellBreakUI() { Player3DUI_Interface::GenerateSpellBreakUI(m_pool); }

  // Each of these three names the event to broadcast for a special opponent.
  void SetupBossFlag() { SetupBroadcast(Event::BOSS_DAMAGE); }
  void SetupOpponentFlag() { SetupBroadcast(Event::ESCORT_ROB_OPPONENT_DAMAGE); }
  void SetupForceWarOpponentFlag() { SetupBroadcast(Event::FORCE_WAR_OPPONENT_DAMAGE); }
  void SetActive(bool active);
  void OnCharacterDestroy() override;

 private:
  void Update() override;
};
