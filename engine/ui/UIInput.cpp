#include "engine/ui/UIInput.h"

#include "engine/ui/Markup.h"
#include "engine/ui/UIRoot.h"
#include "engine/ui/UITapArea.h"

namespace engine {

REGISTER(UIInput)

void UIInput::Awake() {
  if (!m_label) m_label = object().GetComponentInChildren<UILabel>();
  if (m_label) {
    colour_ = m_label->colour();
    if (m_defaultText.empty()) m_defaultText = m_label->text();
  }
  Show();
}

void UIInput::SetValue(const std::string& value) {
  edit_ = {value, value.size(), value.size()};
  Show();
}

void UIInput::SetSelection(std::size_t start, std::size_t end) {
  edit_.anchor = std::min(start, edit_.text.size());
  edit_.caret = std::min(end, edit_.text.size());
}

void UIInput::OnSelect(bool selected) {
  selected_ = selected;
  if (selected) {
    const auto widget = object().GetComponent<UIWidget>();
    const Vec2 place = UIRoot::ToPixels(Vec2(object().position()));
    Input::StartTyping({place.x, place.y, widget ? widget->width() : 0, widget ? widget->height() : 0});
  } else {
    Input::StopTyping();
  }
  Show();
}

void UIInput::OnDisable() {
  if (selected_) UIEvents::Select(nullptr);
}

void UIInput::Update() {
  if (!selected_) return;
  const std::string before = edit_.text;
  const bool submitted = Input::Type(edit_, m_limit);
  Show();
  const Ref<UIInput> self = this;
  if (edit_.text != before) {
    for (const auto& listener : std::vector(listeners_)) listener();
  }
  if (!submitted || !self) return;
  UIEvents::Select(nullptr);
  if (self && !m_submit.empty()) (m_target ? *m_target : object()).Send(m_submit, Ref<SceneObject>(&object()));
}

void UIInput::Show() {
  if (!m_label) return;
  std::string shown = edit_.text;
  if (m_password) {
    shown.clear();
    for (const char c : edit_.text) {
      if ((c & 0xC0) != 0x80) shown += "•";  // one for each character
    }
  }
  if (selected_) {
    const bool blink = static_cast<long>(Time::real_now * 2) % 2 == 0;
    shown.insert(m_password ? shown.size() : edit_.caret, Input::Composing() + (blink ? "|" : " "));
  }
  const bool empty = shown.empty();
  m_label->SetColour(empty ? m_defaultColour : colour_);
  m_label->SetText(empty ? m_defaultText : Markup::Harmless(shown));
}

}  // namespace engine
