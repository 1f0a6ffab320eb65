// The top of all widgets. 720 UI units are as high as the screen, and 2 units of the world.
#pragma once

#include "engine/core/SceneObject.h"

namespace engine {

class UIRoot : public Component {
  COMPONENT(UIRoot, Component)
  FIELD(int, m_depth) = 0;  // of several roots, the one with the greater depth lies on top
  static constexpr float kHeight = 720;
  static constexpr float kScale = 1 / 360.0f;

  // How many UI units the screen is wide: 1280 at 16:9, 960 at 4:3.
  static float width();
  static float height() { return kHeight; }
  // The window's size in pixels. Without a window it is 1280 x 720. Anchored widgets follow in the same frame.
  static Vec2 pixels();
  static void SetPixels(Vec2 pixels);
  static unsigned resizes();  // grows with each change

  // Between pixels from the lower left corner and the world of the UI.
  static Vec2 ToWorld(Vec2 pixels);
  static Vec2 ToPixels(Vec2 world);

 private:
  void Awake() override;
};

}  // namespace engine
