#include "game/battle/hud/Player_UI.h"

#include "game/app/GameGlobalMode.h"

REGISTER(Player_UI)

void Player_UI::Start() {
  if (GameGlobalMode::IsPveMode()) Listen(this, Event::GAME_START, &Player_UI::OnShowPlayerHp);
  if (!GameGlobalMode::IsCartMode()) return;
  Listen(this, Event::ESCORT_GUARD_SHOW_FIGHT_LOGS, &Player_UI::OnHidePlayerHp);
  Listen(this, Event::ESCORT_GUARD_HIDE_FIGHT_LOGS, &Player_UI::OnShowPlayerHp_Escort);
  Listen(this, Event::ESCORT_GUARD_EVENT_SHOW, &Player_UI::OnHideBuble);
}

void Player_UI::Update() {
  Player3DUI_Interface::Update();
  UpdateTargetDemageUI(m_pool);
}

void Player_UI::OnHidePlayerHp(GameEvent&) {
  SetAutoHideHpBar(true);
  HideUI_HP();
  HideBubble();
}

void Player_UI::OnShowPlayerHp_Escort(GameEvent&) {
  SetAutoHideHpBar(false);
  ShowUI_HP();
}
