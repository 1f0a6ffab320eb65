/*
 * Adds to the head display what only the player's side needs: money flying up over the steered
 * hero, and a health bar that events show or hide depending on the mode.
 */
#include "game/battle/hud/Player_UI.h"

#include "game/app/GameGlobalMode.h"
#include "game/battle/GameEventDef_battle.h"
#include "game/battle/StageCharSystem.h"
#include "game/data/GameEventDef_data.h"

REGISTER(Player_UI)

void Player_UI::Start() {
  Listen(this, Event::IN_FIGHT_DATA_UPDATE, &Player_UI::OnGathered);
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

// It has flown to the hero whom the player steers.
void Player_UI::OnGathered(GameEvent& evt) {
  const auto stage = StageCharSystem::instance;
  // Each Player_UI hears this event, so the one over the steered hero has to pick itself out.
  if (!evt.bData || !stage || stage->m_roster.GetCurrentPlayerTransform() != m_focus_target) return;
  const auto money = Copy(m_money_template, &object());
  money->SetupNumber(evt.iData, 0, false);
  money->Start_Initial();
}

void Player_UI::OnHidePlayerHp(GameEvent&) {
  // Without auto-hide, UpdateHpDisplay would show the bar again on the next frame if the fighter's
  // flag asks for it. A new blow still brings it up for a while.
  SetAutoHideHpBar(true);
  HideUI_HP();
  HideBubble();
}

void Player_UI::OnShowPlayerHp_Escort(GameEvent&) {
  SetAutoHideHpBar(false);
  ShowUI_HP();
}
