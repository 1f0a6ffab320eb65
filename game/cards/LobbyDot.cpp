#include "game/cards/LobbyDot.h"

REGISTER(LobbyDot)

void LobbyDot::Awake() {
  m_dot = object().GetComponentInChildren<UISprite>();
  m_dot->SetAlpha(0);
}

void LobbyDot::SetWaits(bool waits) {
  if (std::exchange(m_waits, waits) == waits) return;
  if (m_dot) m_dot->SetAlpha(0);  // also when it wakes again, until its turn comes
  std::erase_if(m_waiting, [this](const auto& dot) { return !dot || dot == this; });
  if (waits) m_waiting.insert(std::ranges::upper_bound(m_waiting, m_order, {}, &LobbyDot::m_order), this);
  ShowFirst();
}

void LobbyDot::ShowAny(bool any) {
  if (std::exchange(m_any, any) != any) ShowFirst();
}

void LobbyDot::SetInSight(bool in_sight) {
  if (std::exchange(m_inSight, in_sight) != in_sight) ShowFirst();
}

void LobbyDot::ShowFirst() {
  constexpr int kMost = 3;
  int place = 0;
  for (const auto& dot : m_waiting) dot->m_dot->SetAlpha(m_any && dot->m_inSight && place++ < kMost);
}
