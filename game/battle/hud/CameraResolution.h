// Keeps the picture of a camera as wide as it is meant to be: narrower screens get bars above and below.
#pragma once

#include "game/game.h"

class CameraResolution : public Component {
  COMPONENT(CameraResolution, Component)
  FIELD(int, manualWidth) = 1280;
  FIELD(int, manualHeight) = 720;

 private:
  void Start() override;
};
