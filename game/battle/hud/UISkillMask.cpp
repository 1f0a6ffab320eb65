/*
 * Counts a rest down and draws the part that is left. InitCD or ResetCD must give the total first,
 * as SetCD ignores calls without one.
 */
#include "game/battle/hud/UISkillMask.h"

REGISTER(UISkillMask)

void UISkillMask::ResetCD(float total) {
  m_total = total;
  m_counts = false;
  SetFill(0);
}

void UISkillMask::SetCD(float left) {
  if (left <= 0 || m_total <= 0) return;
  m_left = left;
  m_counts = true;
  SetFill(left / m_total);
}

void UISkillMask::StartCD() {
  m_left = m_total;
  m_counts = true;
}

void UISkillMask::Update() {
  if (!m_counts) return;
  m_left -= Time::delta;
  m_counts = m_left > 0;
  SetFill(m_counts ? m_left / m_total : 0);
}
