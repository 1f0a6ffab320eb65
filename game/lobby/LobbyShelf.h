// The lobby's presents and events, side by side under the purse, whichever scene each belongs to.
#pragma once

#include "engine/ui/UIWidget.h"

// On each of them.
class LobbyShelfPlace : public Component {
  COMPONENT(LobbyShelfPlace, Component)
  FIELD(int, m_order) = 0;  // from the right

 private:
  void Awake() override;
};

// On a widget at whose right edge they begin. Once a finger is there nothing moves: who goes leaves a gap, who comes
// stands at the end. They close up when the player comes home.
class LobbyShelf : public Component {
  COMPONENT(LobbyShelf, Component)
  FIELD(float, m_step) = 84;

 private:
  void Awake() override;
  void LateUpdate() override;
  void CloseUp();
  std::vector<Ref<LobbyShelfPlace>> m_shown;  // from the right
  double m_settles_at = 0;                    // they close up until then, or until the first touch
};
