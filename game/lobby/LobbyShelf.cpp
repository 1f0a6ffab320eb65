/*
 * Lines up the active places from right to left. Places enter a shared list, sorted by m_order, as
 * they wake; the shelf picks the active ones from it into m_shown and sets their positions anew in
 * LateUpdate.
 */
#include "game/lobby/LobbyShelf.h"

#include "engine/core/Time.h"
#include "engine/device/Input.h"
#include "game/app/GameEventManager.h"
#include "game/ui/GameEventDef_ui.h"

REGISTER(LobbyShelfPlace)
REGISTER(LobbyShelf)

static std::vector<Ref<LobbyShelfPlace>> places;

void LobbyShelfPlace::Awake() {
  // Places that are gone must leave first, since the search below reads m_order from those in the
  // list.
  std::erase_if(places, [](const auto& place) { return !place; });
  // Stops at the first greater order, so a place with an equal order goes behind those already
  // there.
  const auto next = std::ranges::find_if(places, [this](const auto& place) { return place->m_order > m_order; });
  places.insert(next, this);
}

void LobbyShelf::Awake() {
  Listen(this, Event::MAIN_MENU_SHOW, [this](GameEvent&) { CloseUp(); });
  CloseUp();
}

void LobbyShelf::CloseUp() {
  constexpr float kUntilAllAreThere = 10;  // seconds
  m_shown.clear();
  m_settles_at = Time::now + kUntilAllAreThere;
}

void LobbyShelf::LateUpdate() {
  if (!Input::Touches().empty()) m_settles_at = 0;
  // While this clears the list, it is rebuilt in order without gaps. Afterwards it only grows at
  // the end until CloseUp.
  if (Time::now < m_settles_at) m_shown.clear();
  for (const auto& place : places) {
    const bool is_new = place && place->object().active() && std::ranges::find(m_shown, place) == m_shown.end();
    if (is_new) m_shown.push_back(place);
  }
  // Centre of the first place: a width of 500 and a step of 84 give 208, then 124, then 40.
  float x = (object().GetComponent<UIWidget>()->width() - m_step) / 2;
  for (const auto& shown : m_shown) {
    const Vec3 place = object().ToWorld({x, 0, 0});
    if (shown) shown->object().SetPosition({place.x, place.y, shown->object().position().z});
    // Also done for a place that is hidden or gone, which keeps its gap.
    x -= m_step;
  }
}
