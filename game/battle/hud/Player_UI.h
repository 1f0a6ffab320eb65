/*
 * Extends the head display for the player's side with gathered money, a number pool and the choice
 * of event that reports a fighter's health.
 */
#pragma once

#include "game/battle/GameEventDef_duels.h"
#include "game/battle/hud/GetMoneyUI.h"
#include "game/battle/hud/Player3DUI_Interface.h"

// Over the heads of the player's side.
class Player_UI : public Player3DUI_Interface {
  COMPONENT(Player_UI, Player3DUI_Interface)
  FIELD(Template<GetMoneyUI>, m_money_template);
  // Shared by all instances, so a number can go back without knowing over whom it flew.
  static inline FlyingNumberPool m_pool;
  void GenerateSpellBreakUI() { Player3DUI_Interface::GenerateSpellBreakUI(m_pool); }

  // Both flags fill the same slot, so the later call wins.
  void SetupEscortFlag() { SetupBroadcast(Event::ESCORT_ROB_PLAYER_DAMAGE); }
  void SetupForceWarFlag() { SetupBroadcast(Event::FORCE_WAR_PLAYER_DAMAGE); }

 private:
  void Start() override;
  void Update() override;
  void OnGathered(GameEvent& evt);
  void OnShowPlayerHp(GameEvent&) { ShowUI_HP(); }
  void OnShowPlayerHp_Escort(GameEvent&);
  void OnHidePlayerHp(GameEvent&);
  void OnHideBuble(GameEvent&) { HideBubble(); }
};
