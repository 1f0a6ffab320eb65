/*
 * Shows a growing part of the text, one letter more after each interval.
 */
#include "game/ui/UILabelAnimStyle.h"

#include "engine/formats/Text.h"

REGISTER(UILabelAnimStyle)

void UILabelAnimStyle::OnEnable() {
  if (!m_label) m_label = object().GetComponent<UILabel>();
  if (!m_label) return;
  // Read only once, because on later calls the label may hold a text cut short.
  if (!std::exchange(known_, true)) m_orig_text = m_label->text();
  m_index = 0;
  m_label->SetText("");
}

void UILabelAnimStyle::Update() {
  if (!m_label || m_orig_text.empty()) return;
  m_update_timer += Time::real_delta;
  if (m_update_timer < m_char_display_interval) return;
  m_update_timer = 0;
  if (m_index < Length(m_orig_text)) {
    m_label->SetText(Cut(m_orig_text, ++m_index));
  } else {
    // The label isn't touched here, so the whole text stays for two intervals.
    m_index = 0;
  }
}
