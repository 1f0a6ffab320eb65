// The lobby's presents and events, side by side under the purse, whichever scene each belongs to.
#pragma once

#include "engine/ui/UIWidget.h"

// On each of them. While one is hidden, the others close up.
class LobbyShelfPlace : public Component {
  COMPONENT(LobbyShelfPlace, Component)
  FIELD(int, m_order) = 0;  // from the right

 private:
  void Awake() override;
};

// On a widget as wide as the room for them. They begin at its right edge, and go on below when a row is full.
class LobbyShelf : public Component {
  COMPONENT(LobbyShelf, Component)
  FIELD(Vec2, m_cell) = {84, 100};
  FIELD(Ref<SceneObject>, m_below);  // keeps clear of the last row
  FIELD(float, m_distance) = 88;     // to the middle of that row

 private:
  void LateUpdate() override;
};
