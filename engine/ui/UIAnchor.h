// Keeps a widget's distances to its parent's edges on screens of other shapes.
#pragma once

#include "engine/ui/UIWidget.h"

namespace engine {

class UIGrid;

// Holds the place that the widget has on a screen of 1280 x 720. When the screen changes it is moved by the difference,
// so what code has moved meanwhile stays moved. Parents come before their children.
class UIAnchor : public Component {
  COMPONENT(UIAnchor, Component)
  // From the parent's middle to the pivot, and the sizes of both, as designed.
  FIELD(Vec2, m_at) = {0, 0};
  FIELD(Vec2, m_size) = {0, 0};
  FIELD(float, m_scale) = 1;
  FIELD(Vec2, m_parentSize) = {0, 0};
  // The edges to which the distance stays. Two opposite ones stretch; none: the distance to the middle stays.
  FIELD(bool, m_left) = false;
  FIELD(bool, m_right) = false;
  FIELD(bool, m_top) = false;
  FIELD(bool, m_bottom) = false;
  FIELD(bool, m_cover) = false;  // grows with screens wider than designed
  // What it is on a 4:3 screen; in between it changes evenly.
  FIELD(float, m_narrowScale) = 1;
  FIELD(bool, m_narrowMoves) = false;
  FIELD(Vec2, m_narrowAt) = {0, 0};
  FIELD(bool, m_narrowResizes) = false;
  FIELD(Vec2, m_narrowSize) = {0, 0};
  FIELD(Ref<UIGrid>, m_below);  // moves down by what this grid needs more than its height
  // What has been applied. A copy starts from there, too.
  FIELD(unsigned, m_applied) = 0;  // the screen's number
  FIELD(Vec2, m_appliedAt) = {0, 0};
  FIELD(float, m_appliedScale) = 1;

  // Once for each shape of the screen.
  void Apply();
  // All whose screen has changed. Called in the frame's layout step.
  static void ApplyAll();

 private:
  void Awake() override { Apply(); }  // before what stands in it wakes and asks for its size
  void OnEnable() override;
  void OnDisable() override;
  void Move();
};

}  // namespace engine
