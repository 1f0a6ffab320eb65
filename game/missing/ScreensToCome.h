// Buttons of features to come say so, and the player stays where he is.
#pragma once

#include "game/app/GameEventManager.h"

// Whether nothing opens at this event yet. Then the player has been told, and the caller leaves all as it is.
bool IsStillToCome(Event screen);

class ScreensToCome : public Component {
  COMPONENT(ScreensToCome, Component)

 private:
  void Awake() override;
  void Update() override;
  void OnHide(GameEvent&);
  int m_frames = 0;        // since the main menu went, without a screen in its place
  bool m_pressed = false;  // the player wanted it, and is told why nothing opens
};
