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

// On a widget at whose right edge they begin, with what can be taken now. Those for whom there is no room wait out of
// sight until one has gone.
class LobbyShelf : public Component {
  COMPONENT(LobbyShelf, Component)
  FIELD(float, m_step) = 84;
  FIELD(int, m_most) = 4;

 private:
  void LateUpdate() override;
};
