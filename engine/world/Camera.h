// Looks at the world from its object's place, along its forward direction.
#pragma once

#include "engine/assets/Texture.h"
#include "engine/world/Physics.h"

namespace engine {

// Points on the screen are pixels from its lower left corner; their z is the distance in front of the camera.
class Camera : public Component {
  COMPONENT(Camera, Component)
  enum class Clear { Nothing, Depth, Colour };  // what goes before it draws: a colour takes the depth with it
  FIELD(bool, orthographic) = false;
  FIELD(float, fieldOfView) = 60;  // from bottom to top, in degrees
  FIELD(float, size) = 1;          // half the height that an orthographic one sees; 1 fits the UI
  FIELD(float, near) = 0.3f;
  FIELD(float, far) = 1000;
  FIELD(Clear, clear) = Clear::Colour;
  FIELD(Colour, background) = {0, 0, 0, 1};
  FIELD(unsigned, layers) = ~0u;     // the mask of those that it draws
  FIELD(float, depth) = 0;           // a greater one is drawn later
  FIELD(Rect, area) = {0, 0, 1, 1};  // its part of the screen
  TexturePtr target;                 // draws into this and not on the screen

  static inline Vec2 screen{1280, 720};  // in pixels

  // All that are on, in the order of drawing.
  static std::vector<Ref<Camera>> All();
  // The first that shows the world on the screen: in perspective, and without a target.
  static Ref<Camera> Main();

  Rect pixels() const;
  void SetPixels(const Rect& pixels);

  // Both are left-handed. The view knows nothing of scales: a camera may sit under a scale of zero.
  Mat4 view() const;
  Mat4 projection() const;

  Vec3 ToScreen(const Vec3& world) const;
  Vec3 ToWorld(const Vec3& screen) const;
  Ray RayThrough(Vec2 screen) const;  // begins at the near plane

 private:
  void OnEnable() override;
  void OnDisable() override;
  Vec2 SeenAt(float distance) const;  // half the width and height of what it sees there
};

}  // namespace engine
