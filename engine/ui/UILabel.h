// A text with markup. Its size is right as soon as the text is set.
#pragma once

#include "engine/ui/UIWidget.h"

namespace engine {

class TextLayout;

class UILabel : public UIWidget {
  COMPONENT(UILabel, UIWidget)
  // What happens to a text that is wider than the label.
  enum class Overflow {
    Free,    // the label is as large as its text
    Wrap,    // breaks at its width, and is as high as its lines
    Shrink,  // smaller letters ("room")
    Cut,     // "..." at the end
  };
  FIELD(std::string, m_text);
  FIELD(std::string, m_textId);                 // from the text tables, by whoever fills them in
  FIELD(std::vector<std::string>, m_wordings);  // in English and in Chinese, where the scene has both
  FIELD(std::string, m_font) = "body";
  FIELD(float, m_fontSize) = 20;
  FIELD(float, m_chineseSize) = 0;  // where it differs from the other size
  FIELD(Overflow, m_overflow) = Overflow::Free;
  FIELD(float, m_lead) = 1.3f;  // line height
  FIELD(bool, m_markup) = true;
  FIELD(bool, m_outlined) = false;
  FIELD(Colour, m_outline) = Colour(0, 0, 0, 1);
  FIELD(bool, m_gradient) = false;
  FIELD(Colour, m_top) = Colour(1);
  FIELD(Colour, m_bottom) = Colour(1);
  FIELD(int, m_maxLines) = 0;  // 0: as many as there are

  const std::string& text() const { return m_text; }
  void SetText(std::string_view text);
  void SetFont(std::string_view font);
  void SetFontSize(float size);  // 0 keeps its own
  void SetOverflow(Overflow overflow);
  void SetOutline(const Colour& colour);
  void SetGradient(bool on, const Colour& top, const Colour& bottom);

  float width() const override;
  float height() const override;
  void SetSize(float width, float height) override;
  void SetPivot(Pivot pivot) override;  // also where its lines begin
  Vec2 textSize() const;                // of the printed text alone
  const TextLayout& layout() const;
  // Where the text's upper left corner stands, from the object's place.
  Vec2 textCorner() const;
  void MakePixelPerfect() override {}

 private:
  void Reset();
  mutable std::shared_ptr<TextLayout> layout_;
  mutable bool stale_ = true;  // to be set anew
};

}  // namespace engine
