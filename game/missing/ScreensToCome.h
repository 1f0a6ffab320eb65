// Buttons of features to come raise their events, and the player stays in the main menu.
#pragma once

#include "game/app/GameEventManager.h"

class ScreensToCome : public Component {
  COMPONENT(ScreensToCome, Component)

 private:
  void Awake() override;
  void Update() override;
  void OnHide(GameEvent&);
  int m_frames = 0;        // since the main menu went, without a screen in its place
  bool m_pressed = false;  // the player wanted it, and is told why nothing opens
};
