// Turns the first touch of a frame into a ray through the world.
#pragma once

#include "engine/device/Input.h"
#include "engine/world/Camera.h"
#include "game/game.h"

class TouchDetector {
 public:
  using Click = Callback<const Ray&, bool>;           // and whether it is the second of two quick taps at one place
  using Handler = Callback<const Ray&, const Vec3&>;  // and where the finger is on the screen
  // For fights: each frame with a finger on the screen is a tap.
  void Setup(const Ref<Camera>& camera, const Click& click);
  // For figures on screens: the finger comes, goes and moves.
  void Setup(const Ref<Camera>& camera, const Handler& press, const Handler& release, const Handler& move);

  void ScreenToRayByTouch();  // once a frame
  Ray GetRayToPosition(const Vec3& position) const;

  bool GetControllDown() const { return m_NowTouch.phase == TouchPhase::kBegan; }
  bool GetControllUp() const { return m_NowTouch.phase == TouchPhase::kEnded; }

 private:
  Ref<Camera> m_camera;
  Click m_click;
  Handler m_press, m_release, m_move;
  Touch m_NowTouch{.phase = TouchPhase::kCanceled};
  Vec2 m_ClickScreenPoint{0};  // where the finger was seen last
  float m_fClickGapTime = 0;   // since then
};
