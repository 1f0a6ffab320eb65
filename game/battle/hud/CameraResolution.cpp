/*
 * Cuts the camera's picture to the intended shape once, at the start, and centres it vertically.
 */
#include "game/battle/hud/CameraResolution.h"

#include "engine/ui/UIRoot.h"
#include "engine/world/Camera.h"

REGISTER(CameraResolution)

void CameraResolution::Start() {
  const auto camera = object().GetComponent<Camera>();
  if (!camera) return;
  const Vec2 screen = UIRoot::pixels();
  // On 1024 x 768 the height is 1024 * 720 / 1280 = 576, with bars of 96. Wider screens keep their
  // full height.
  const float height =
      std::min(screen.x * static_cast<float>(manualHeight) / static_cast<float>(manualWidth), screen.y);
  const Rect old = camera->pixels();
  camera->SetPixels({old.x, (screen.y - height) / 2, old.width, height});
}
