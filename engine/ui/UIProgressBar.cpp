/*
 * Draws a value as a fill, as a thumb's place or as a thumb's place and length. Finger input goes
 * through Follow to SetValue, which clamps, rounds to a step, redraws and then tells the target
 * and the listeners. A scroll view uses Show instead, which stores what it is given and redraws.
 */
#include "engine/ui/UIProgressBar.h"

#include "engine/ui/UIRoot.h"
#include "engine/ui/UITapArea.h"

namespace engine {

REGISTER(UIProgressBar)
REGISTER(UISlider)
REGISTER(UIScrollBar)

void UIProgressBar::Awake() {
  if (!m_foreground) {
    if (const auto fill = object().FindChild("Sprite - Fill")) m_foreground = fill->GetComponent<UISprite>();
  }
  Redraw();
}

void UIProgressBar::SetValue(float value) {
  value = value >= 0 ? std::min(value, 1.0f) : 0;  // what is no number is 0, too
  if (m_steps > 1) {
    const auto last = static_cast<float>(m_steps - 1);
    // With 5 steps, 0.6 becomes 2.4 of 4, rounds to 2 and gives 0.5.
    value = std::round(value * last) / last;
  }
  // An unchanged value ends here, so a listener that sets it again starts no endless round.
  if (m_value == value) return;
  m_value = value;
  Redraw();
  if (!m_changed.empty()) (m_target ? *m_target : object()).Send(m_changed, Ref<SceneObject>(&object()));
  listeners_.Call("a change listener");
}

void UIProgressBar::Redraw() {
  if (m_foreground) m_foreground->SetFillAmount(m_value);
}

float UISlider::FingerPlace() const {
  const auto widget = object().GetComponent<UIWidget>();
  if (!widget) return m_value;
  const Vec2 place = object().ToLocal(Vec3(UIRoot::ToWorld(UIEvents::Finger()), 0));
  const Rect rect = widget->rect();
  // Below 0 or above 1 when the finger slides past the ends; SetValue clamps it.
  return m_vertical ? (place.y - rect.y) / rect.height : (place.x - rect.x) / rect.width;
}

// A finger on it moves no list around it.
void UISlider::Awake() {
  UIProgressBar::Awake();
  if (const auto area = object().GetComponent<UITapArea>()) area->m_scrolls = false;
}

void UISlider::OnPress(bool pressed) { pressed ? Follow() : finished_.Call("a drag listener"); }
void UISlider::Follow() { SetValue(FingerPlace()); }

void UISlider::Redraw() {
  UIProgressBar::Redraw();
  const auto widget = object().GetComponent<UIWidget>();
  if (!m_thumb || !widget) return;
  const Rect rect = widget->rect();
  Vec3 place = m_thumb->localPosition();
  (m_vertical ? place.y : place.x) = m_vertical ? rect.y + rect.height * m_value : rect.x + rect.width * m_value;
  m_thumb->SetLocalPosition(place);
}

void UIScrollBar::Awake() {
  // Before the base Awake, which would otherwise look for a fill sprite.
  if (const auto thumb = m_foreground ? nullptr : object().FindChild("Sprite - Thumb")) {
    m_foreground = thumb->GetComponent<UISprite>();
  }
  if (const auto widget = object().GetComponent<UIWidget>()) m_vertical |= widget->height() > widget->width();
  // The tap area has to exist before UISlider::Awake, which turns its scrolling off.
  object().GetOrAdd<UITapArea>();
  UISlider::Awake();
}

void UIScrollBar::Show(float value, float size) {
  m_value = value;
  m_size = size;
  Redraw();
}

void UIScrollBar::Follow() {
  // A vertical bar counts from the top, while FingerPlace counts from the bottom.
  const float finger = m_vertical ? 1 - FingerPlace() : FingerPlace();
  const float room = 1 - m_size;
  // Brings the thumb's middle under the finger: at size 0.25 a finger at 0.5 gives 0.375 / 0.75 =
  // 0.5. A thumb as long as the bar has no room to move, so the value is 0.
  SetValue(room > 0 ? (finger - m_size / 2) / room : 0);
}

void UIScrollBar::Redraw() {
  const auto widget = object().GetComponent<UIWidget>();
  if (!m_foreground || !widget) return;
  const bool drawn = !m_hidesWhenWhole || m_size < 1;
  widget->SetEnabled(drawn);
  m_foreground->SetEnabled(drawn);
  const Rect rect = widget->rect();
  // At value 1 the thumb ends with the bar: size 0.25 then starts at 0.75.
  const float start = (1 - m_size) * m_value;
  const Vec3 old = m_foreground->object().localPosition();
  if (m_vertical) {
    m_foreground->SetHeight(rect.height * m_size);
    const float middle = rect.y + rect.height * (1 - start - m_size / 2);
    m_foreground->object().SetLocalPosition({old.x, middle, old.z});
  } else {
    m_foreground->SetWidth(rect.width * m_size);
    const float middle = rect.x + rect.width * (start + m_size / 2);
    m_foreground->object().SetLocalPosition({middle, old.y, old.z});
  }
}

}  // namespace engine
