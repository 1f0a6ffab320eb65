/*
 * Sends a number along a random path beside the head and returns it to the pool that Player_UI
 * shares.
 */
#include "game/battle/hud/Player_Demage.h"

#include "engine/core/Random.h"
#include "game/battle/hud/Player_UI.h"

REGISTER(Player_Demage)

void Player_Demage::Start_Initial() {
  const auto between = [](float a, float b) { return Random::Float(a, b, Random::looks); };
  // One sign serves both points of the path, so a number stays on the side where it began.
  const float side = Random::Int(0, 2, Random::looks) == 0 ? -1 : 1;
  const float control_x = between(20, 40), end_x = between(40, 60);
  const float control_y = between(120, 180), end_y = between(5, 20);
  SetupPath({side * control_x, control_y}, {side * end_x, end_y}, 1.5f);
  SetupLook({0.8f, 0.4f, 0.4f, 1}, {1, 0.5f, 0, 1}, {1, 0.5f, 0, 1});
  if (m_number < 0) m_ui_label->SetFontSize(35);
}

void Player_Demage::Start_Collect() { Player_UI::m_pool.Collect(this); }
