// Moves the content of a clipping panel: by drags with momentum, by wheel, by bars and by code.
#pragma once

#include "engine/ui/UIPanel.h"

namespace engine {

class UIScrollBar;

// Glides its object to a place, and the list that the object may be.
class UISpring : public Component {
  COMPONENT(UISpring, Component)
  FIELD(Vec3, m_target) = Vec3(0);
  FIELD(float, m_strength) = 8;
  UISpring() { SetEnabled(false); }  // until it is told where to

 private:
  void LateUpdate() override;
};

// It stands on the panel's object and moves it, and the clip region against it. So the local y grows when a list
// scrolls down, and the local x falls when it scrolls right. Switched off it takes no drags and wheels.
class UIScrollView : public Component {
  COMPONENT(UIScrollView, Component)
  enum class Movement { Horizontal, Vertical, Both };
  FIELD(Movement, m_movement) = Movement::Vertical;
  FIELD(Pivot, m_contentPivot) = Pivot::TopLeft;  // this corner of the content is where a list starts
  FIELD(Ref<UIScrollBar>, m_horizontalBar);
  FIELD(Ref<UIScrollBar>, m_verticalBar);

  Ref<UIPanel> panel() const { return panel_ ? panel_ : panel_ = object().GetComponent<UIPanel>(); }
  void Press(bool pressed);
  void Drag(Vec2 delta);
  // A push to the right and down, after which it glides on.
  void Scroll(Vec2 steps);
  bool isDragging() const { return dragging_; }
  void MoveRelative(Vec2 delta);
  // Back to the start.
  OPERATION(ResetPosition);
  // How far the content must move to be inside again: 0 when it is. Content that fits stands at the start.
  Vec2 ConstrainOffset() const;
  void RestrictWithinBounds(bool at_once);  // at once: in both directions, else it glides

  // What there is to scroll, in the panel's units: what the children cover, or this instead.
  Rect bounds() const;
  void SetBounds(Vec2 centre, Vec2 size);

  // Glides until its object stands there.
  void SpringTo(const Vec3& position, float strength = 8);
  void StopSpring();
  bool isSpringing() const;
  void CentreOn(Ref<SceneObject> child, float strength = 8);

  // From 0 to 1, of what can be scrolled.
  Vec2 amount() const;
  void SetAmount(Vec2 amount);
  void UpdateBars();
  void UpdatePosition();  // to where the bars are

  void AddDragFinishedListener(Callback<> listener) { finished_.Add(std::move(listener)); }
  void RemoveDragFinishedListener(const Callback<>& listener) { finished_.Remove(listener); }

 private:
  void LateUpdate() override;
  void OnDisable() override;
  // The ways that bring the lower left corners of content and region together, and the upper right ones.
  struct Ends {
    Vec2 low{0}, high{0};
  };
  Ends ends() const;
  void Stand();
  Vec2 Allowed(Vec2 delta) const;
  Vec2 ToInside() const;
  mutable Ref<UIPanel> panel_;
  Listeners<> finished_;
  mutable Rect bounds_;
  Vec2 speed_{0};  // UI units a second
  bool own_bounds_ = false;
  bool pressed_ = false;
  bool dragging_ = false;
  bool stopped_ = false;  // by this press
};

}  // namespace engine
