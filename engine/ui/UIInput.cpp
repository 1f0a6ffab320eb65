/*
 * Edits one text and shows it in a label. While the field is selected, each Update hands the text
 * to the device's typing, redraws it with the caret and the letters still being composed, then
 * tells the listeners, and at Return sends the submit operation. A value set by code goes to the
 * label the same way but calls no listener.
 */
#include "engine/ui/UIInput.h"

#include "engine/formats/Text.h"
#include "engine/ui/Markup.h"
#include "engine/ui/SendToNearest.h"
#include "engine/ui/TextLayout.h"
#include "engine/ui/UIRoot.h"
#include "engine/ui/UITapArea.h"

namespace engine {

REGISTER(UIInput)

// What a line has room for while it is written: the end of what stands before the caret, and what follows.
static std::string AroundCaret(const std::string& text, std::size_t caret, const UILabel& label) {
  const TextStyle style{
      .font = label.m_font, .size = label.m_fontSize, .chinese_size = label.m_chineseSize, .markup = false};
  TextLayout layout;
  const auto fits = [&](std::size_t from, std::size_t to) {
    layout.Set(text.substr(from, to - from), style);
    return layout.Size().x <= label.m_width;
  };
  // Steps over UTF-8 continuation bytes (10xxxxxx), so that no cut falls inside a character.
  const auto next = [&](std::size_t at, int way) {  // where a character begins
    do at += way;
    while (at < text.size() && (text[at] & 0xC0) == 0x80);
    return at;
  };
  // The front goes first, until the caret fits, then the end. With room for five letters,
  // "abcdefgh" with the caret after g becomes "cdefg".
  std::size_t from = 0, to = text.size();
  while (from < caret && !fits(from, caret)) from = next(from, 1);
  while (to > caret && !fits(from, to)) to = next(to, -1);
  return text.substr(from, to - from);
}

void UIInput::Awake() {
  if (!m_label) m_label = object().GetComponentInChildren<UILabel>();
  Show();
}

void UIInput::SetValue(const std::string& value) {
  edit_.text = m_limit > 0 ? Cut(value, m_limit) : value;
  edit_.anchor = edit_.caret = edit_.text.size();
  Show();
}

void UIInput::Propose(const std::string& value) {
  SetValue(value);
  // Anchor at 0 and caret at the end select the whole text. SetValue puts both at the end, so this
  // has to follow it.
  edit_.anchor = 0;
}

void UIInput::OnSelect(bool selected) {
  selected_ = selected;
  if (selected) {
    const auto widget = object().GetComponent<UIWidget>();
    const Rect rect = widget ? widget->rect() : Rect();
    const Vec2 low = UIRoot::ToPixels(Vec2(object().ToWorld({rect.x, rect.y, 0})));
    const Vec2 high = UIRoot::ToPixels(Vec2(object().ToWorld({rect.x + rect.width, rect.y + rect.height, 0})));
    Input::StartTyping({low.x, low.y, high.x - low.x, high.y - low.y});
  } else {
    Input::StopTyping();
  }
  Show();
}

// Who is off hears of nothing any more, so it lets go by itself.
void UIInput::OnDisable() {
  if (!selected_) return;
  OnSelect(false);
  UIEvents::Select(nullptr);
}

void UIInput::Update() {
  if (!selected_) return;
  const std::string before = edit_.text;
  const bool submitted = Input::Type(edit_, m_limit);
  Show();
  if (edit_.text != before) listeners_.Call("a change listener");
  if (!submitted) return;
  // Lets go before sending, so that a field which the receiver selects stays selected.
  if (!m_goesOn) UIEvents::Select(nullptr);
  if (!m_submit.empty()) SendToNearest(m_target ? *m_target : object(), m_submit, Ref<SceneObject>(&object()));
}

void UIInput::Show() {
  if (!m_label) return;
  // A negative alpha means that the label's own look is not read yet. This must come before the
  // first SetColour and SetText below, which overwrite it.
  if (colour_.a < 0) {
    colour_ = m_label->colour();
    if (m_defaultText.empty()) m_defaultText = m_label->text();
  }
  std::string shown = edit_.text;
  if (m_password) {
    shown.clear();
    for (const char c : edit_.text) {
      if ((c & 0xC0) != 0x80) shown += "•";  // one for each character
    }
  }
  if (selected_) {
    const bool blink = static_cast<long>(Time::real_now * 2) % 2 == 0;
    const std::string written = Input::Composing() + (blink ? "|" : " ");
    // A dot takes three bytes, so the caret's place in the text does not hold here; it stands at
    // the end.
    const std::size_t caret = m_password ? shown.size() : edit_.caret;
    shown.insert(caret, written);
    if (m_label->m_overflow == UILabel::Overflow::Shrink) shown = AroundCaret(shown, caret + written.size(), *m_label);
  }
  // Never so while selected, since the caret or its blank is in it: the default text goes at
  // selection.
  const bool empty = shown.empty();
  m_label->SetColour(empty ? m_defaultColour : colour_);
  m_label->SetText(empty ? m_defaultText : Markup::Harmless(shown));
}

}  // namespace engine
