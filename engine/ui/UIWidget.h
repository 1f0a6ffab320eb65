// What all widgets have: a rectangle around their object's place, a colour, and a place in the order of drawing.
#pragma once

#include "engine/core/SceneObject.h"

namespace engine {

class UIPanel;

// The corner or edge of the rectangle that stands at the object's place. The numbers are data.
enum class Pivot { TopLeft, Top, TopRight, Left, Center, Right, BottomLeft, Bottom, BottomRight };
// Where it is between the lower left corner, 0, and the upper right one, 1.
Vec2 Share(Pivot pivot);

// Lengths are UI units, of which the screen is 720 high. Three switches are apart: the object is active, the widget is
// enabled (drawn), its UITapArea is enabled (open to touches). Widgets are drawn in the order of the tree, children
// over their parent; among siblings a greater depth is drawn later.
class UIWidget : public Component {
  COMPONENT(UIWidget, Component)
  FIELD(float, m_width) = 100;
  FIELD(float, m_height) = 100;
  FIELD(Pivot, m_pivot) = Pivot::Center;
  FIELD(Colour, m_colour) = Colour(1);
  FIELD(int, m_depth) = 0;

  virtual float width() const { return m_width; }
  virtual float height() const { return m_height; }
  virtual void SetSize(float width, float height);
  void SetWidth(float width) { SetSize(width, m_height); }
  void SetHeight(float height) { SetSize(m_width, height); }

  // The drawn rectangle and the children stay where they are.
  virtual void SetPivot(Pivot pivot);
  // From the object's place to the lower left corner, in the object's own units.
  Vec2 corner() const;
  Rect rect() const { return {corner().x, corner().y, width(), height()}; }

  const Colour& colour() const { return m_colour; }
  void SetColour(const Colour& colour);
  float alpha() const { return m_colour.a; }
  void SetAlpha(float alpha);
  // With the alpha of all widgets and panels above it. A widget's alpha holds for its children, too.
  float finalAlpha() const;
  void SetDepth(int depth);

  // As large as its picture or text is by nature.
  virtual void MakePixelPerfect() {}
  // Something about its look has changed: the picture builds it anew. Every setter calls it.
  void MarkChanged() override { ++changes_; }
  unsigned changes() const { return changes_; }
  // The nearest panel above, or on the same object.
  Ref<UIPanel> panel() const;

 private:
  unsigned changes_ = 1;
};

}  // namespace engine
