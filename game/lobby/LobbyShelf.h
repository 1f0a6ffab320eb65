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

// On a widget at whose right edge they begin, with what can be taken now. Those for whom there is no room wait out of
// sight until one has gone, and take its place: nothing moves while a finger may be on its way there. They close up
// when the player comes home.
class LobbyShelf : public Component {
  COMPONENT(LobbyShelf, Component)
  FIELD(float, m_step) = 84;
  FIELD(int, m_most) = 4;

 private:
  void Awake() override;
  void LateUpdate() override;
  void CloseUp();
  std::vector<Ref<SceneObject>> m_shown;  // none for a free place
  double m_settles_at = 0;                // they close up until then, or until the first touch
};
