// Moves the content of a clipping panel: by drags with momentum, by wheel, by bars and by code.
#pragma once

#include "engine/ui/UIPanel.h"

namespace engine {

class UIScrollBar;

// It stands on the panel's object and moves it, and the clip region against it. So the local y grows when a list
// scrolls down, and the local x falls when it scrolls right.
class UIScrollView : public Component {
  COMPONENT(UIScrollView, Component)
  enum class Movement { Horizontal, Vertical, Both };
  FIELD(Movement, m_movement) = Movement::Vertical;
  FIELD(bool, m_momentum) = true;
  FIELD(bool, m_restrict) = true;  // springs back when the content has left the region
  FIELD(Ref<UIScrollBar>, m_horizontalBar);
  FIELD(Ref<UIScrollBar>, m_verticalBar);

  Ref<UIPanel> panel() const { return panel_ ? panel_ : panel_ = object().GetComponent<UIPanel>(); }
  void Press(bool pressed);
  void Drag(Vec2 delta);
  void Scroll(float notches);
  bool isDragging() const { return dragging_; }
  void MoveRelative(Vec2 delta);
  // Back to the start: the upper left corner of the content in that of the region.
  OPERATION(ResetPosition);
  // How far the content must move to be inside again: 0 when it is.
  Vec2 ConstrainOffset() const;
  void RestrictWithinBounds(bool at_once);

  // What there is to scroll, in the panel's units: what the children cover, or this instead.
  Rect bounds() const;
  void SetBounds(Vec2 centre, Vec2 size);
  void MeasureBounds() { own_bounds_ = false; }

  // Glides until its object stands there.
  void SpringTo(const Vec3& position, float strength = 8);
  void StopSpring() { spring_ = std::nullopt; }
  bool isSpringing() const { return spring_.has_value(); }
  void CentreOn(Ref<SceneObject> child, float strength = 8);

  // From 0 to 1, of what can be scrolled.
  Vec2 amount() const;
  void SetAmount(Vec2 amount);
  void UpdateBars();

  void AddDragFinishedListener(Callback<> listener) { finished_.push_back(std::move(listener)); }
  void RemoveDragFinishedListener(const Callback<>& listener) { std::erase(finished_, listener); }

 private:
  struct Spring {
    Vec3 target;
    float strength;
  };
  void LateUpdate() override;
  Vec2 Allowed(Vec2 delta) const;
  mutable Ref<UIPanel> panel_;
  std::vector<Callback<>> finished_;
  std::optional<Spring> spring_;
  Rect bounds_;
  Vec2 speed_{0};  // UI units a second
  bool own_bounds_ = false;
  bool pressed_ = false;
  bool dragging_ = false;
};

}  // namespace engine
