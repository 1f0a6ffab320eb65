/*
 * Moves a list's content within its clipping panel and brings it back when it passes an end.
 * Fingers, wheel, bars and code all end in MoveRelative, which shifts the object and, the other
 * way, the panel's clip offset. After a throw LateUpdate carries the movement on, and a UISpring
 * on the same object glides it to a given place. Measured bounds are frozen during all this, so
 * Stand ends the last movement and measures before a new one starts.
 */
#include "engine/ui/UIScrollView.h"

#include "engine/ui/UILayout.h"
#include "engine/ui/UIProgressBar.h"
#include "engine/ui/UIRoot.h"

namespace engine {

REGISTER(UISpring)
REGISTER(UIScrollView)

void UISpring::LateUpdate() {
  const Vec3 way = m_target - object().localPosition();
  const bool there = glm::length(way) < 0.5f;
  // The share of the way taken depends on time, not on the frame rate: strength 13 at 60 frames a
  // second takes 1 - exp(-13 / 60), about a fifth. The last half unit goes in one step, as shares
  // alone would never arrive.
  const Vec3 move = there ? way : way * (1 - std::exp(-m_strength * std::min(Time::real_delta, 0.1f)));
  if (there) SetEnabled(false);
  const auto scroll = object().GetComponent<UIScrollView>();
  scroll ? scroll->MoveRelative(move) : object().SetLocalPosition(object().localPosition() + move);
}

Vec2 UIScrollView::Allowed(Vec2 delta) const {
  if (m_movement == Movement::Horizontal) delta.y = 0;
  if (m_movement == Movement::Vertical) delta.x = 0;
  return delta;
}

// Measuring a long list is slow, and its cells hardly change under the finger.
Rect UIScrollView::bounds() const {
  const bool moves = pressed_ || speed_ != Vec2(0) || isSpringing();
  if (!own_bounds_ && !moves) bounds_ = BoundsOf(object(), object(), false).value_or(Rect());
  return bounds_;
}
void UIScrollView::SetBounds(Vec2 centre, Vec2 size) {
  own_bounds_ = true;
  bounds_ = {centre.x - size.x / 2, centre.y - size.y / 2, size.x, size.y};
  UpdateBars();
}

// Ends all movement, and measures what there is now.
void UIScrollView::Stand() {
  pressed_ = false;
  speed_ = Vec2(0);
  StopSpring();
  if (!own_bounds_) {
    for (auto& layout : object().GetComponentsInChildren<UILayout>()) {
      if (layout->enabled()) layout->FinishReposition();
    }
  }
  // Called for its side effect: now that nothing moves, it refreshes the cache that the next
  // movement works with.
  bounds();
}

void UIScrollView::Press(bool pressed) {
  if (pressed && !enabled()) return;
  if (pressed) {
    constexpr float kCreeps = 150;  // then what lies under the finger is what was meant
    // Read before Stand clears both. Catching a glide of 200 units a second counts as a drag at
    // once, so the release will not click; at 100 it only stops the list.
    stopped_ = isSpringing() || speed_ != Vec2(0);
    dragging_ = glm::length(speed_) > kCreeps;
    Stand();
    pressed_ = true;
    return;
  }
  pressed_ = false;
  // Inside its ends this does nothing, and the speed of the drag stays for LateUpdate to glide on.
  // Outside, SpringTo clears it.
  if (dragging_ || stopped_) RestrictWithinBounds(false);
  if (std::exchange(dragging_, false)) finished_.Call("a drag listener");
}

void UIScrollView::Drag(Vec2 delta) {
  if (!enabled()) return;
  dragging_ = true;
  const auto parent = object().parent();
  delta = Allowed(delta) * (parent ? UIRoot::kScale / parent->scale().x : 1);  // it stays under the finger
  if (ConstrainOffset() != Vec2(0)) delta *= 0.5f;                             // and holds back at its ends
  MoveRelative(delta);
  // One uneven frame does not decide the throw: from 0, a steady drag at 1000 units a second gives
  // 600, then 840.
  if (Time::real_delta > 0) speed_ = glm::mix(speed_, delta / Time::real_delta, 0.6f);
}

void UIScrollView::Scroll(Vec2 steps) {
  if (!enabled()) return;
  if (isSpringing() || speed_ == Vec2(0)) Stand();
  speed_ += Allowed({-steps.x, steps.y}) * 300.0f;  // each takes it some 100 units
}

void UIScrollView::MoveRelative(Vec2 delta) {
  if (delta == Vec2(0)) return;
  object().SetLocalPosition(object().localPosition() + Vec3(delta, 0));
  // By the same amount the other way, so the region stays where it is while the content passes
  // through it.
  if (const auto p = panel()) p->SetOffset(p->offset() - delta);
  UpdateBars();
}

UIScrollView::Ends UIScrollView::ends() const {
  if (!panel()) return {};
  const Rect view = panel()->view();
  const Rect content = bounds();
  // With a view from 0 to 100 in y and content from -200 to 100, low is 200 and high is 0: it
  // stands at its top and can move up by 200. Content that fits has low below high.
  const Vec2 low(view.x - content.x, view.y - content.y);
  return {low, low + Vec2(view.width - content.width, view.height - content.height)};
}

Vec2 UIScrollView::ToInside() const {
  const auto [low, high] = ends();
  const Vec2 start = glm::mix(low, high, Share(m_contentPivot));
  Vec2 move(0);
  // Larger content is inside while 0 lies between high and low. With low 230 and high 30 its top
  // has come 30 too far down, and the move is 30.
  for (int i = 0; i < 2; ++i) move[i] = low[i] <= high[i] ? start[i] : std::clamp(0.0f, high[i], low[i]);
  return glm::length(move) < 0.01f ? Vec2(0) : move;
}
Vec2 UIScrollView::ConstrainOffset() const { return Allowed(ToInside()); }

void UIScrollView::RestrictWithinBounds(bool at_once) {
  const Vec2 move = at_once ? ToInside() : ConstrainOffset();
  if (move == Vec2(0)) return;
  if (!at_once) return SpringTo(object().localPosition() + Vec3(move, 0), 13);
  speed_ = Vec2(0);
  MoveRelative(move);
}

void UIScrollView::ResetPosition() {
  Stand();
  const auto [low, high] = ends();
  MoveRelative(Allowed(glm::mix(low, high, Share(m_contentPivot))));
  UpdateBars();
}

void UIScrollView::SpringTo(const Vec3& position, float strength) {
  Stand();
  const auto spring = object().GetOrAdd<UISpring>();
  spring->m_target = position;
  spring->m_strength = strength;
  spring->SetEnabled(true);
}
void UIScrollView::StopSpring() {
  if (const auto spring = object().GetComponent<UISpring>()) spring->SetEnabled(false);
}
bool UIScrollView::isSpringing() const {
  const auto spring = object().GetComponent<UISpring>();
  return spring && spring->enabled();
}

void UIScrollView::CentreOn(Ref<SceneObject> child, float strength) {
  if (!panel() || !child) return;
  const Rect view = panel()->view();
  const Vec2 way = Vec2(view.x + view.width / 2, view.y + view.height / 2) - Vec2(object().ToLocal(child->position()));
  SpringTo(object().localPosition() + Vec3(Allowed(way), 0), strength);
}

void UIScrollView::LateUpdate() {
  const float time = std::min(Time::real_delta, 0.1f);
  if (pressed_) {
    speed_ *= std::exp(-9 * time);  // a finger that rests before it lets go throws nothing
  } else if (speed_ != Vec2(0) && glm::length(speed_) < 4) {
    speed_ = Vec2(0);
    RestrictWithinBounds(false);
  } else if (speed_ != Vec2(0)) {
    MoveRelative(speed_ * time);
    // At rate 3 a push of 300 runs out after about 300 / 3 = 100 units. Beyond an end, rate 16
    // stops it much sooner.
    speed_ *= std::exp(-(ConstrainOffset() != Vec2(0) ? 16 : 3) * time);
  }
}

// What was thrown does not fly on when it is shown again. It only comes back to its end.
void UIScrollView::OnDisable() {
  // Below 4 but not 0, so the next LateUpdate clears it and calls RestrictWithinBounds.
  if (speed_ != Vec2(0)) speed_ = Vec2(0.001f);
}

Vec2 UIScrollView::amount() const {
  const auto [low, high] = ends();
  const Vec2 room = low - high;
  return {room.x > 0 ? std::clamp(low.x / room.x, 0.0f, 1.0f) : 0,
          room.y > 0 ? std::clamp(-high.y / room.y, 0.0f, 1.0f) : 0};
}

void UIScrollView::SetAmount(Vec2 amount) {
  Stand();
  const auto [low, high] = ends();
  const Vec2 way = glm::clamp(amount, Vec2(0), Vec2(1)) * glm::max(low - high, Vec2(0));
  // Amount 0 is left and top, so x counts from low and y from high: with low 200 and high 0 in y,
  // 0.5 moves by 100.
  MoveRelative(Allowed({low.x - way.x, high.y + way.y}));
}

void UIScrollView::UpdateBars() {
  if (!m_horizontalBar && !m_verticalBar) return;
  const Rect view = panel() ? panel()->view() : Rect();
  const Rect content = bounds();
  const Vec2 now = amount();
  const auto show = [this](const Ref<UIScrollBar>& bar, float value, float seen, float all) {
    if (!bar) return;
    bar->AddChangeListener(Callback<>(this, &UIScrollView::UpdatePosition));
    bar->Show(value, all > 0 ? std::min(1.0f, seen / all) : 1);
  };
  show(m_horizontalBar, now.x, view.width, content.width);
  show(m_verticalBar, now.y, view.height, content.height);
}

void UIScrollView::UpdatePosition() {
  SetAmount({m_horizontalBar ? m_horizontalBar->value() : 0, m_verticalBar ? m_verticalBar->value() : 0});
}

}  // namespace engine
