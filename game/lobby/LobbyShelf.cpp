#include "game/lobby/LobbyShelf.h"

#include "engine/core/Time.h"
#include "engine/device/Input.h"
#include "game/app/GameEventManager.h"
#include "game/cards/LobbyDot.h"
#include "game/ui/GameEventDef_ui.h"

REGISTER(LobbyShelfPlace)
REGISTER(LobbyShelf)

static std::vector<Ref<LobbyShelfPlace>> places;

void LobbyShelfPlace::Awake() {
  std::erase_if(places, [](const auto& place) { return !place; });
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
  constexpr float kOutOfSight = 1000;
  std::vector<SceneObject*> things, later;
  for (const auto& place : places) {
    if (!place || !place->object().active()) continue;
    const auto dot = place->object().GetComponentInChildren<LobbyDot>();
    (dot && dot->waits() ? things : later).push_back(&place->object());
  }
  things.insert(things.end(), later.begin(), later.end());
  const auto put = [this](SceneObject& thing, float x, float y) {
    if (const auto dot = thing.GetComponentInChildren<LobbyDot>()) dot->SetInSight(y == 0);
    const Vec3 place = object().ToWorld({x, y, 0});
    thing.SetPosition({place.x, place.y, thing.position().z});
  };
  const auto first_later = things.begin() + std::min<long>(m_most, std::ssize(things));
  for (const auto& thing : std::ranges::subrange(first_later, things.end())) put(*thing, 0, kOutOfSight);
  things.erase(first_later, things.end());
  const auto order = [](SceneObject* thing) { return thing->GetComponent<LobbyShelfPlace>()->m_order; };
  std::ranges::stable_sort(things, {}, order);  // so that each is found where it was the last time

  if (!Input::Touches().empty()) m_settles_at = 0;
  if (Time::now < m_settles_at) m_shown.clear();
  m_shown.resize(m_most);
  for (auto& shown : m_shown) {
    if (!shown || std::ranges::find(things, shown.get()) == things.end()) shown = nullptr;
  }
  for (auto* const thing : things) {
    if (std::ranges::find(m_shown, thing) == m_shown.end()) *std::ranges::find(m_shown, nullptr) = thing;
  }
  float x = (object().GetComponent<UIWidget>()->width() - m_step) / 2;
  for (const auto& shown : m_shown) {
    if (shown) put(*shown, x, 0);
    x -= m_step;
  }
}
