#include "game/cards/LobbyDot.h"

#include "engine/core/Time.h"

REGISTER(LobbyDot)

namespace {

constexpr int kMost = 3;

std::string PlaceOf(const SceneObject& object) {
  const auto parent = object.parent();
  return parent ? PlaceOf(*parent) + "/" + object.name : object.name;
}

}  // namespace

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
  m_any = any;
  ShowFirst();
}

void LobbyDot::SetInSight(bool in_sight) {
  if (std::exchange(m_inSight, in_sight) != in_sight) ShowFirst();
}

// No more than a few places ask for something within these minutes.
bool LobbyDot::MayBeSeen() {
  constexpr int kAlwaysSeen = 2;  // orders up to this one: letters and presents
  constexpr double kPeace = 180;
  if (m_order <= kAlwaysSeen) return true;
  std::erase_if(m_lately, [](const auto& place) { return place.second < Time::now - kPeace; });
  const auto place = PlaceOf(object());
  if (!m_lately.contains(place) && std::ssize(m_lately) >= kMost) return false;
  m_lately[place] = Time::now;
  return true;
}

void LobbyDot::ShowFirst() {
  std::erase(m_waiting, nullptr);  // the town has gone
  int seen = 0;
  for (const auto& dot : m_waiting) {
    const bool lit = m_any && dot->m_inSight && seen < kMost && dot->MayBeSeen();
    dot->m_dot->SetAlpha(lit);
    seen += lit;
  }
}
