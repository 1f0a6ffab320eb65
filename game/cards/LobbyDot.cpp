#include "game/cards/LobbyDot.h"

#include "engine/core/Time.h"

REGISTER(LobbyDot)

namespace {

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

// A place that was lit within the last minutes and no longer waits has been seen to. Its light rests.
void LobbyDot::ShowFirst() {
  constexpr int kMost = 3, kAlwaysSeen = 2;  // orders up to the latter one are letters and presents
  constexpr double kPeace = 180;
  std::erase(m_waiting, nullptr);  // the town has gone
  std::erase_if(m_lately, [](const auto& place) { return place.second < Time::now - kPeace; });
  auto resting = m_lately;
  for (const auto& dot : m_waiting) resting.erase(PlaceOf(dot->object()));
  int seen = 0, free = kMost - static_cast<int>(resting.size());
  for (const auto& dot : m_waiting) {
    const bool calls = dot->m_order <= kAlwaysSeen;
    const bool lit = m_any && dot->m_inSight && seen < kMost && (calls || free > 0);
    dot->m_dot->SetAlpha(lit);
    if (!lit) continue;
    ++seen;
    if (calls) continue;
    --free;
    m_lately[PlaceOf(dot->object())] = Time::now;
  }
}
