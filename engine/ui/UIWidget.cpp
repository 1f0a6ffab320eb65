/*
 * Keeps a widget's size, pivot, colour and depth. The setters return early on an equal value, so
 * they count a change only for a real difference. The final alpha is not stored but multiplied up
 * the tree at each call.
 */
#include "engine/ui/UIWidget.h"

#include "engine/ui/UIPanel.h"

namespace engine {

REGISTER(UIWidget)

Vec2 Share(Pivot pivot) {
  const int i = static_cast<int>(pivot);
  // Column and row of a 3 by 3 grid, top row first: BottomLeft is 6, so x is 0 and y is 1 - 2 *
  // 0.5 = 0.
  return {i % 3 * 0.5f, 1 - i / 3 * 0.5f};
}

void UIWidget::SetSize(float width, float height) {
  if (m_width == width && m_height == height) return;
  m_width = width;
  m_height = height;
  MarkChanged();
}

void UIWidget::SetPivot(Pivot pivot) {
  if (m_pivot == pivot) return;
  const Vec2 shift = (Share(pivot) - Share(m_pivot)) * Vec2(width(), height());
  m_pivot = pivot;
  const Vec3 move(shift, 0);
  // From Center to TopLeft at 100 by 100 the move is (-50, 50). The object's place is in its
  // parent's units, so the move is scaled and turned first; the children take it back unscaled.
  object().SetLocalPosition(object().localPosition() + object().localRotation() * (object().localScale() * move));
  for (auto& child : object().children()) child->SetLocalPosition(child->localPosition() - move);
  MarkChanged();
}

Vec2 UIWidget::corner() const { return -Share(m_pivot) * Vec2(width(), height()); }

void UIWidget::SetColour(const Colour& colour) {
  if (m_colour == colour) return;
  m_colour = colour;
  MarkChanged();
}
void UIWidget::SetAlpha(float alpha) { SetColour(Colour(Vec3(m_colour), alpha)); }

float UIWidget::finalAlpha() const {
  float alpha = 1;
  for (Ref<SceneObject> above = &object(); above; above = above->parent()) {
    for (auto& component : above->components()) {
      if (auto* widget = dynamic_cast<const UIWidget*>(component.get())) alpha *= widget->alpha();
      if (auto* panel = dynamic_cast<const UIPanel*>(component.get())) alpha *= panel->alpha();
    }
  }
  return alpha;
}

void UIWidget::SetDepth(int depth) {
  if (m_depth == depth) return;
  m_depth = depth;
  MarkChanged();
}

Ref<UIPanel> UIWidget::panel() const { return object().GetComponentInParents<UIPanel>(); }

}  // namespace engine
