/*
 * Blocks the roll button for a second once StartCountDown is called, under a mask that shrinks
 * with the time left.
 */
#include "game/battle/hud/RollingBtnUI.h"

#include <cmath>

#include "engine/ui/UIButton.h"

REGISTER(RollingBtnUI)

void RollingBtnUI::StartCountDown() {
  m_cd_timer_current = m_cd_timer_max;
  SetCDMask(true);
}

void RollingBtnUI::Update() {
  if (m_cd_timer_current <= 0) return;
  m_cd_timer_current -= Time::delta;
  // Rounded up, the label reads 1 until the time is over; cut off, it would read 0 almost
  // throughout.
  m_cd_time_label->SetText(std::to_string(static_cast<int>(std::ceil(m_cd_timer_current))));
  m_BtnCDMask->SetFillAmount(m_cd_timer_current / m_cd_timer_max);
  if (m_cd_timer_current <= 0) SetCDMask(false);
}

void RollingBtnUI::SetCDMask(bool shown) {
  m_BtnCDMask->object().SetActive(shown);
  m_cd_time_label->object().SetActive(shown);
  object().GetComponent<UIButton>()->SetClickable(!shown);
}
