#include "game/lobby/LobbyShelf.h"

#include "game/cards/LobbyDot.h"

REGISTER(LobbyShelfPlace)
REGISTER(LobbyShelf)

static std::vector<Ref<LobbyShelfPlace>> places;

void LobbyShelfPlace::Awake() {
  std::erase_if(places, [](const auto& place) { return !place; });
  const auto next = std::ranges::find_if(places, [this](const auto& place) { return place->m_order > m_order; });
  places.insert(next, this);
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
  float x = (object().GetComponent<UIWidget>()->width() - m_step) / 2;
  for (int i = 0; i < std::ssize(things); ++i, x -= m_step) {
    const Vec3 place = object().ToWorld({x, i < m_most ? 0 : kOutOfSight, 0});
    things[i]->SetPosition({place.x, place.y, things[i]->position().z});
  }
}
