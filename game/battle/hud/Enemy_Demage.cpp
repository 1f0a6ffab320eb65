/*
 * Gives the numbers over enemies their path and colours, larger when critical, and returns them to
 * the pool in Enemy_UI.
 */
#include "game/battle/hud/Enemy_Demage.h"

#include "game/app/Theme.h"
#include "game/battle/hud/Enemy_UI.h"

REGISTER(Enemy_Demage)

void Enemy_Demage::Start_Initial() {
  SetupPath({0, 15}, {0, 120}, 1);
  SetupLook(Theme::kPaper, Theme::kGoldLight, Theme::kOffLight);
  if (m_critical) m_ui_label->SetFontSize(35);
}

void Enemy_Demage::Start_Collect() { Enemy_UI::m_pool.Collect(this); }
