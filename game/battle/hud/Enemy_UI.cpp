/*
 * Drives the flying numbers over an enemy from the shared pool, and hides the display when he is
 * destroyed.
 */
#include "game/battle/hud/Enemy_UI.h"

REGISTER(Enemy_UI)

void Enemy_UI::Update() {
  Player3DUI_Interface::Update();
  UpdateTargetDemageUI(m_pool);
}

void Enemy_UI::SetActive(bool active) {
  // Placed before it is shown, or it could appear where it last was.
  if (active) UpdateScreenPoint();
  object().SetActive(active);
}

void Enemy_UI::OnCharacterDestroy() {
  ReleaseFocusTarget();
  SetActive(false);
}
