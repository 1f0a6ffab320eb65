/*
 * Lets a gathered amount rise from 60 to 120 above its parent while it shrinks to half its size.
 */
#include "game/battle/hud/GetMoneyUI.h"

#include "game/app/Number.h"

REGISTER(GetMoneyUI)

void GetMoneyUI::Start_Initial() {
  m_pos_from = {0, 60, 0};
  m_pos_bez = {0, 90, 0};
  m_pos_to = {0, 120, 0};
  m_scale_to = {0.5f, 0.5f, 1};
  object().SetLocalPosition(m_pos_from);
  if (m_number < 1) return;
  m_ui_label->SetText("+" + Number(m_number));
  m_ui_label->SetColour({1, 0.92f, 0.016f, 1});
}
