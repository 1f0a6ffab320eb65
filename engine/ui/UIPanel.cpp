/*
 * Holds a group's alpha and clip region, and tells whether a widget shows inside that region.
 * Setters count a change only for a new value; a new offset also calls the move listeners.
 */
#include "engine/ui/UIPanel.h"

namespace engine {

REGISTER(UIPanel)

void UIPanel::SetAlpha(float alpha) {
  if (m_alpha == alpha) return;
  m_alpha = alpha;
  MarkChanged();
}
void UIPanel::SetClips(bool clips) {
  if (m_clips == clips) return;
  m_clips = clips;
  MarkChanged();
}
void UIPanel::SetRegion(const Vec4& region) {
  if (m_region == region) return;
  m_region = region;
  MarkChanged();
}
void UIPanel::SetOffset(const Vec2& offset) {
  if (m_offset == offset) return;
  m_offset = offset;
  MarkChanged();
  listeners_.Call("a move listener", this);
}

Rect UIPanel::view() const {
  // Middle 0, width 100 and offset 30 are seen from -20 to 80.
  return {m_region.x + m_offset.x - m_region.z / 2, m_region.y + m_offset.y - m_region.w / 2, m_region.z, m_region.w};
}

bool UIPanel::IsVisible(const UIWidget& widget) const {
  if (!m_clips) return true;
  const Rect rect = widget.rect();
  const Rect seen = view();
  // A turned widget is judged by the upright box around its corners, in the panel's units.
  Vec2 low(std::numeric_limits<float>::max()), high(std::numeric_limits<float>::lowest());
  for (const Vec2 corner : {Vec2(0, 0), Vec2(1, 0), Vec2(0, 1), Vec2(1, 1)}) {
    const Vec3 local(rect.x + corner.x * rect.width, rect.y + corner.y * rect.height, 0);
    const Vec2 point = object().ToLocal(widget.object().ToWorld(local));
    low = glm::min(low, point);
    high = glm::max(high, point);
  }
  // A widget that merely touches the edge is not visible.
  return high.x > seen.x && high.y > seen.y && low.x < seen.x + seen.width && low.y < seen.y + seen.height;
}

}  // namespace engine
