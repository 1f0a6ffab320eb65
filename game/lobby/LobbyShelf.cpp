#include "game/lobby/LobbyShelf.h"

REGISTER(LobbyShelfPlace)
REGISTER(LobbyShelf)

static std::vector<Ref<LobbyShelfPlace>> places;

void LobbyShelfPlace::Awake() {
  std::erase_if(places, [](const auto& place) { return !place; });
  const auto next = std::ranges::find_if(places, [this](const auto& place) { return place->m_order > m_order; });
  places.insert(next, this);
}

void LobbyShelf::LateUpdate() {
  const auto widget = object().GetComponent<UIWidget>();
  const int columns = std::max(static_cast<int>(widget->width() / m_cell.x), 1);
  const auto put = [this](SceneObject& thing, float x, float y) {
    const Vec3 place = object().ToWorld({x, y, 0});
    thing.SetPosition({place.x, place.y, thing.position().z});
  };
  const float right = (widget->width() - m_cell.x) / 2;
  int column = 0;
  float y = 0;
  for (const auto& place : places) {
    if (!place || !place->object().active()) continue;
    if (column == columns) {
      column = 0;
      y -= m_cell.y;
    }
    put(place->object(), right - m_cell.x * static_cast<float>(column++), y);
  }
  if (m_below) put(*m_below, object().ToLocal(m_below->position()).x, y - m_distance);
}
