#include "engine/ui/UIScrollView.h"

#include "engine/ui/UILayout.h"
#include "engine/ui/UIProgressBar.h"

namespace engine {

REGISTER(UIScrollView)

Vec2 UIScrollView::Allowed(Vec2 delta) const {
  if (m_movement == Movement::Horizontal) delta.y = 0;
  if (m_movement == Movement::Vertical) delta.x = 0;
  return delta;
}

Rect UIScrollView::bounds() const { return own_bounds_ ? bounds_ : BoundsOf(object(), object()).value_or(Rect()); }
void UIScrollView::SetBounds(Vec2 centre, Vec2 size) {
  own_bounds_ = true;
  bounds_ = {centre.x - size.x / 2, centre.y - size.y / 2, size.x, size.y};
  UpdateBars();
}

void UIScrollView::Press(bool pressed) {
  if (!enabled()) return;
  pressed_ = pressed;
  if (pressed) {
    speed_ = Vec2(0);
    StopSpring();
    return;
  }
  if (!std::exchange(dragging_, false)) return;
  if (m_restrict) RestrictWithinBounds(false);
  for (const auto& listener : std::vector(finished_)) Guard(*this, "a drag listener", [&] { listener(); });
}

void UIScrollView::Drag(Vec2 delta) {
  if (!enabled()) return;
  dragging_ = true;
  delta = Allowed(delta);
  const Vec2 outside = ConstrainOffset();
  if (m_restrict && glm::length(outside) > 0.01f) delta *= 0.5f;  // it holds back
  MoveRelative(delta);
  if (Time::real_delta > 0) speed_ = glm::mix(speed_, delta / Time::real_delta, 0.6f);
}

void UIScrollView::Scroll(float notches) {
  if (!enabled()) return;
  StopSpring();
  speed_ += Allowed(m_movement == Movement::Horizontal ? Vec2(notches, 0) : Vec2(0, -notches)) * 600.0f;
}

void UIScrollView::MoveRelative(Vec2 delta) {
  if (delta == Vec2(0)) return;
  const Vec3 move(delta, 0);
  object().SetLocalPosition(object().localPosition() + move);
  if (const auto p = panel()) p->SetOffset(p->offset() - delta);
  UpdateBars();
}

Vec2 UIScrollView::ConstrainOffset() const {
  if (!panel()) return Vec2(0);
  const Rect view = panel()->view();
  const Rect content = bounds();
  Vec2 move(0);
  // Content that fits stands at the start; else neither end may leave a gap.
  const float right = view.x + view.width - (content.x + content.width);
  const float left = view.x - content.x;
  move.x = content.width <= view.width ? left : left < 0 ? left : right > 0 ? right : 0;
  const float top = view.y + view.height - (content.y + content.height);
  const float bottom = view.y - content.y;
  move.y = content.height <= view.height ? top : top > 0 ? top : bottom < 0 ? bottom : 0;
  return Allowed(move);
}

void UIScrollView::RestrictWithinBounds(bool at_once) {
  const Vec2 move = ConstrainOffset();
  if (glm::length(move) < 0.01f) return;
  speed_ = Vec2(0);
  if (at_once) return MoveRelative(move);
  SpringTo(object().localPosition() + Vec3(move, 0), 13);
}

void UIScrollView::ResetPosition() {
  StopSpring();
  speed_ = Vec2(0);
  if (!panel()) return;
  const Rect view = panel()->view();
  const Rect content = bounds();
  MoveRelative(Allowed({view.x - content.x, view.y + view.height - (content.y + content.height)}));
  UpdateBars();
}

void UIScrollView::SpringTo(const Vec3& position, float strength) { spring_ = Spring{position, strength}; }

void UIScrollView::CentreOn(Ref<SceneObject> child, float strength) {
  if (!panel() || !child) return;
  const Vec2 place = object().ToLocal(child->position());
  const Rect view = panel()->view();
  const Vec2 move = Allowed(Vec2(view.x + view.width / 2, view.y + view.height / 2) - place);
  SpringTo(object().localPosition() + Vec3(move, 0), strength);
}

void UIScrollView::LateUpdate() {
  const float time = std::min(Time::real_delta, 0.1f);
  if (spring_) {
    const Vec2 way(spring_->target - object().localPosition());
    const bool there = glm::length(way) < 0.5f;
    MoveRelative(there ? way : way * (1 - std::exp(-spring_->strength * time)));
    if (there) StopSpring();
    return;
  }
  if (pressed_) {
    speed_ *= std::exp(-9 * time);  // a finger that rests before it lets go throws nothing
    return;
  }
  if (speed_ == Vec2(0)) return;
  if (!m_momentum || glm::length(speed_) < 4) {
    speed_ = Vec2(0);
    if (m_restrict) RestrictWithinBounds(false);
    return;
  }
  MoveRelative(speed_ * time);
  speed_ *= std::exp(-(m_restrict && glm::length(ConstrainOffset()) > 0.01f ? 16 : 3) * time);
}

Vec2 UIScrollView::amount() const {
  if (!panel()) return Vec2(0);
  const Rect view = panel()->view();
  const Rect content = bounds();
  const Vec2 room(content.width - view.width, content.height - view.height);
  return {room.x > 0 ? std::clamp((view.x - content.x) / room.x, 0.0f, 1.0f) : 0,
          room.y > 0 ? std::clamp((content.y + content.height - view.y - view.height) / room.y, 0.0f, 1.0f) : 0};
}

void UIScrollView::SetAmount(Vec2 wanted) {
  if (!panel()) return;
  const Rect view = panel()->view();
  const Rect content = bounds();
  const Vec2 room = glm::max(Vec2(content.width - view.width, content.height - view.height), Vec2(0));
  const Vec2 change = (glm::clamp(wanted, Vec2(0), Vec2(1)) - amount()) * room;
  MoveRelative(Allowed({-change.x, change.y}));
}

void UIScrollView::UpdateBars() {
  if (!m_horizontalBar && !m_verticalBar) return;
  const Rect view = panel() ? panel()->view() : Rect();
  const Rect content = bounds();
  const Vec2 now = amount();
  const auto show = [](const Ref<UIScrollBar>& bar, float value, float seen, float all) {
    if (bar) bar->Show(value, all > 0 ? std::min(1.0f, seen / all) : 1);
  };
  show(m_horizontalBar, now.x, view.width, content.width);
  show(m_verticalBar, now.y, view.height, content.height);
}

}  // namespace engine
