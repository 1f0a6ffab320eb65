/*
 * Reads the first touch once a frame and hands it on as a ray, either to one click callback or to
 * separate handlers for press, release and move. Setup must supply the camera before the first
 * touch.
 */
#include "game/battle/hud/TouchDetector.h"

#include "engine/ui/UIRoot.h"

void TouchDetector::Setup(const Ref<Camera>& camera, const Click& click) {
  m_camera = camera;
  m_click = click;
}

// Leaves m_click alone; while that is set, these handlers aren't called.
void TouchDetector::Setup(const Ref<Camera>& camera, const Handler& press, const Handler& release,
                          const Handler& move) {
  m_camera = camera;
  m_press = press;
  m_release = release;
  m_move = move;
}

void TouchDetector::ScreenToRayByTouch() {
  constexpr float kDoubleClickTime = 0.25f;
  constexpr float kDoubleClickDistance = 0.05f;  // of the screen's height
  // Takes the time up to this frame and lets the clock run on, touch or no touch. At 0.02 a frame,
  // a press ten frames after the last touch has a gap of 0.2 and is still quick enough.
  const float gap = std::exchange(m_fClickGapTime, m_fClickGapTime + Time::delta);
  if (Input::Touches().empty()) return;
  m_NowTouch = Input::Touches().front();
  const Vec2 point = m_NowTouch.position;
  const Ray ray = m_camera->RayThrough(point);
  if (m_click) {
    // On a height of 1000 pixels the second tap may land up to 50 away.
    const bool near = glm::distance(point, m_ClickScreenPoint) <= kDoubleClickDistance * UIRoot::pixels().y;
    const bool second = GetControllDown() && gap < kDoubleClickTime && near;
    if (!second) {
      // A held finger renews place and clock each frame, so the gap counts from when it was last
      // seen, not from its press.
      m_ClickScreenPoint = point;
      m_fClickGapTime = Time::delta;
    }
    return m_click(ray, second);
  }
  // A finger that rests gets the empty handler, and nothing is called.
  const auto& handler = GetControllDown()                        ? m_press
                        : GetControllUp()                        ? m_release
                        : m_NowTouch.phase == TouchPhase::kMoved ? m_move
                                                                 : Handler();
  if (handler) handler(ray, Vec3(point, m_camera->near));
}

Ray TouchDetector::GetRayToPosition(const Vec3& position) const {
  return m_camera->RayThrough(Vec2(m_camera->ToScreen(position)));
}
