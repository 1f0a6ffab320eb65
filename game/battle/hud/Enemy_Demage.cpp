#include "game/battle/hud/Enemy_Demage.h"

#include "game/battle/hud/Enemy_UI.h"

REGISTER(Enemy_Demage)

// Each leans another way, or those of one blow could not be read.
void Enemy_Demage::Start_Initial() {
  static int turn = 0;
  constexpr std::array lean{0.0f, 45.0f, -45.0f, 80.0f, -80.0f};
  const float side = lean[turn++ % lean.size()];
  SetupPath({side, 15}, {side, 120}, 1);
  SetupLook({1, 1, 1, 1}, {1, 1, 0, 1}, {0.8f, 0.8f, 0, 1});
  if (m_critical) m_ui_label->SetFontSize(35);
}

void Enemy_Demage::Start_Collect() { Enemy_UI::m_pool.Collect(this); }
