// A group of widgets with an alpha of its own, which can clip them to a region.
#pragma once

#include "engine/ui/Listeners.h"
#include "engine/ui/UIWidget.h"

namespace engine {

class UIPanel : public Component {
  COMPONENT(UIPanel, Component)
  FIELD(float, m_alpha) = 1;
  FIELD(bool, m_clips) = false;
  FIELD(Vec4, m_region) = {0, 0, 100, 100};  // middle x and y, width, height, in the panel's own units
  FIELD(Vec2, m_offset) = {0, 0};            // added to the middle: a scroll view moves its panel and this against it

  float alpha() const { return m_alpha; }
  void SetAlpha(float alpha);
  bool clips() const { return m_clips; }
  void SetClips(bool clips);
  const Vec4& region() const { return m_region; }
  void SetRegion(const Vec4& region);
  const Vec2& offset() const { return m_offset; }
  void SetOffset(const Vec2& offset);
  float width() const { return m_region.z; }
  float height() const { return m_region.w; }
  // What is seen of it: lower left corner and size, in the panel's own units.
  Rect view() const;
  // Whether any part of the widget is inside, in its present place.
  bool IsVisible(const UIWidget& widget) const;
  void MarkChanged() override { ++changes_; }
  unsigned changes() const { return changes_; }

  // Called whenever the clip region has moved over the content, by drag, momentum or code.
  void AddMoveListener(Callback<Ref<UIPanel>> listener) { listeners_.Add(std::move(listener)); }
  void RemoveMoveListener(const Callback<Ref<UIPanel>>& listener) { listeners_.Remove(listener); }

 private:
  Listeners<Ref<UIPanel>> listeners_;
  unsigned changes_ = 1;
};

}  // namespace engine
