/*
 * Lays a text out when somebody asks for it, not when it is set. Setters that touch its shape call
 * Reset, which marks the layout stale; the next call of layout() builds it from the fields, and
 * sizes and corner are read from there. Colours need no new layout.
 */
#include "engine/ui/UILabel.h"

#include "engine/ui/TextLayout.h"

namespace engine {

REGISTER(UILabel)

const TextLayout& UILabel::layout() const {
  if (!layout_) layout_ = std::make_shared<TextLayout>();
  if (!std::exchange(stale_, false)) return *layout_;
  // In the order of Overflow, whose value is the index: a new kind needs its entry at the same
  // place here.
  static constexpr TextFit kFits[] = {TextFit::kFree, TextFit::kWrap, TextFit::kShrink, TextFit::kCut};
  static constexpr TextAlign kAligns[] = {TextAlign::kLeft, TextAlign::kCentre, TextAlign::kRight};
  TextStyle style;
  style.font = m_font;
  style.size = m_fontSize;
  style.chinese_size = m_chineseSize;
  style.fit = kFits[static_cast<int>(m_overflow)];
  style.width = m_overflow == Overflow::Free ? 0 : m_width;
  // Pivots count in rows of three, so the remainder is the column: 5 gives 2, which is right.
  style.align = kAligns[static_cast<int>(m_pivot) % 3];
  style.lead = m_lead;
  style.max_lines = m_maxLines;
  style.markup = m_markup;
  layout_->Set(m_text, style);
  return *layout_;
}

void UILabel::SetText(std::string_view text) {
  // The same text costs no new layout, so it may be set in each frame.
  if (m_text == text) return;
  m_text = text;
  Reset();
}
void UILabel::SetFont(std::string_view font) {
  m_font = font;
  Reset();
}
void UILabel::SetFontSize(float size) {
  if (size <= 0 || size == m_fontSize) return;
  m_fontSize = size;
  m_chineseSize = 0;
  Reset();
}
void UILabel::SetOverflow(Overflow overflow) {
  m_overflow = overflow;
  Reset();
}
void UILabel::SetOutline(const Colour& colour) {
  m_outlined = true;
  m_outline = colour;
  MarkChanged();
}
void UILabel::SetGradient(bool on, const Colour& top, const Colour& bottom) {
  m_gradient = on;
  m_top = top;
  m_bottom = bottom;
  MarkChanged();
}
// Who gives a label a width wants its text to keep to it.
void UILabel::SetSize(float width, float height) {
  if (m_overflow == Overflow::Free) m_overflow = Overflow::Wrap;
  UIWidget::SetSize(width, height);
  Reset();
}
void UILabel::SetPivot(Pivot pivot) {
  UIWidget::SetPivot(pivot);
  Reset();
}
void UILabel::Reset() {
  stale_ = true;
  MarkChanged();
}

Vec2 UILabel::textSize() const { return layout().Size(); }
float UILabel::width() const { return m_overflow == Overflow::Free ? textSize().x : m_width; }
// The text decides, whatever height SetSize was given.
float UILabel::height() const { return textSize().y; }

Vec2 UILabel::textCorner() const {
  // Free room is shared out by column: a text of 60 in a width of 100 begins at 0, 20 or 40.
  const float room = width() - textSize().x;
  const int column = static_cast<int>(m_pivot) % 3;
  const bool hangs = m_pivot <= Pivot::TopRight;
  return corner() + Vec2(room * static_cast<float>(column) / 2, height() + (hangs ? layout().Headroom() : 0));
}

}  // namespace engine
