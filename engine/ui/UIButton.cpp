/*
 * Turns touches into looks and calls. A button shows each state by tinting its widget, swapping
 * its sprite and squeezing its scale, and remembers what it set last, so that a later difference
 * tells it that other code has changed the widget. Presses and clicks count only while it is
 * clickable and not deaf. The other components pass a touch on as a switched object, a named
 * message or a changed value.
 */
#include "engine/ui/UIButton.h"

#include "engine/assets/Assets.h"
#include "engine/core/Time.h"
#include "engine/ui/SendToNearest.h"
#include "engine/ui/UITapArea.h"

namespace engine {

REGISTER(UIButton)
REGISTER(UIButtonActivate)
REGISTER(UIButtonMessage)
REGISTER(UIEventListener)
REGISTER(UIToggle)

void UIButton::Awake() {
  // A copy made while pressed has the tinted colour in both places, so colour_ keeps the untinted
  // one.
  const auto widget = object().GetComponent<UIWidget>();
  // A copy knows its normal look already.
  if (widget && Vec3(widget->colour()) != shown_colour_) colour_ = shown_colour_ = widget->colour();
  const auto sprite = object().GetComponent<UISprite>();
  if (!sprite) return;
  shown_sprite_ = sprite->spriteName();
  if (m_normal.empty()) m_normal = shown_sprite_;
}

void UIButton::Show(Look look) {
  const auto widget = object().GetComponent<UIWidget>();
  if (!widget) return;
  const auto pick = [look](const auto& normal, const auto& hover, const auto& pressed, const auto& disabled) {
    return look == Look::Hover ? hover : look == Look::Pressed ? pressed : look == Look::Disabled ? disabled : normal;
  };
  // What code has given the widget since is its normal look from now on.
  if (Vec3(widget->colour()) != shown_colour_) colour_ = widget->colour();
  // A normal 0.8 with a pressed 0.5 shows 0.4. If the widget still has 0.4 at the next call, 0.8
  // remains the base.
  shown_colour_ = colour_ * Vec3(pick(Colour(1), m_hoverColour, m_pressedColour, m_disabledColour));
  widget->SetColour(Colour(shown_colour_, widget->alpha()));

  const auto sprite = object().GetComponent<UISprite>();
  if (!sprite) return;
  if (sprite->spriteName() != shown_sprite_) m_normal = sprite->spriteName();
  shown_sprite_ = pick(m_normal, m_hover, m_pressed, m_disabled);
  if (shown_sprite_.empty()) {
    // With "ok" as the normal sprite and no m_pressed, a press tries "ok_pressed". Hover has no
    // ending, so it falls back to "ok".
    const std::string usual = m_normal + pick("", "", "_pressed", "_off");
    shown_sprite_ = Assets::AtlasOf(usual) ? usual : m_normal;
  }
  sprite->SetSprite(shown_sprite_);
}

// A press squeezes the paper a little.
void UIButton::Squeeze(bool squeezed) {
  if (std::exchange(squeezed_, squeezed) == squeezed) return;
  if (squeezed) scale_ = object().localScale();
  // Grows back only if the scale is still the squeezed one; what an animation has set meanwhile
  // stays.
  if (squeezed || object().localScale() == scale_ * 0.96f) object().SetLocalScale(scale_ * (squeezed ? 0.96f : 1.0f));
}

void UIButton::SetClickable(bool clickable) {
  if (std::exchange(clickable_, clickable) == clickable) return;
  // Must happen here, as OnPress ignores the release once clickable_ is false.
  Squeeze(false);
  Show(clickable ? Look::Normal : Look::Disabled);
}

void UIButton::SetClick(Ref<SceneObject> target, std::string_view operation) {
  m_target = target;
  m_click = operation;
}

bool UIButton::IsDeaf() const {
  constexpr float kJustCome = 0.35f;  // a second tap was meant for what lay here before
  return Time::real_now - shown_at_ < kJustCome || UIEvents::Rest() < m_deaf;
}

void UIButton::OnPress(bool pressed) {
  if (!Hears()) return;
  Squeeze(pressed);
  Show(pressed ? Look::Pressed : Look::Normal);
}

void UIButton::OnHover(bool hovers) {
  // A finger that moves while pressing does not wipe out the pressed look.
  if (clickable_ && !squeezed_) Show(hovers ? Look::Hover : Look::Normal);
}

void UIButton::OnEnable() { shown_at_ = Time::real_now; }
void UIButton::OnDisable() {
  Squeeze(false);
  if (clickable_) Show(Look::Normal);
}

// Text wins over number, number over sender. A number of 0 counts as not set, so an object goes
// along instead.
Argument UIButton::Message() {
  if (!m_text.empty()) return m_text;
  if (m_number != 0) return m_number;
  return m_sender ? m_sender : Ref<SceneObject>(&object());
}

void UIButton::OnClick() {
  if (!Hears() || m_click.empty()) return;
  m_target ? void(m_target->Send(m_click, Message())) : SendToNearest(object(), m_click, Message());
}

void UIButtonActivate::OnClick() {
  if (m_target) m_target->SetActive(m_state);
}

void UIButtonMessage::Awake() { object().GetOrAdd<UITapArea>(); }

void UIButtonMessage::Fire(Trigger trigger) {
  // Each handler passes its own trigger, and just the chosen one gets through.
  if (trigger != m_trigger || m_functionName.empty()) return;
  SceneObject& target = m_target ? *m_target : object();
  m_includeChildren ? target.SendDown(m_functionName, Message()) : void(target.Send(m_functionName, Message()));
}

Ref<UIEventListener> UIEventListener::Get(SceneObject& object) {
  object.GetOrAdd<UITapArea>();
  return object.GetOrAdd<UIEventListener>();
}

void UIToggle::Awake() {
  if (m_mark) m_mark->SetEnabled(m_value);
}

void UIToggle::SetValue(bool value) {
  if (m_value == value) return;
  // Stored before anyone is told, so a receiver reads the new value, and setting the same again
  // from there ends at once.
  m_value = value;
  if (m_mark) m_mark->SetEnabled(value);
  if (!m_changed.empty()) (m_target ? *m_target : object()).Send(m_changed, Ref<SceneObject>(&object()));
  listeners_.Call("a change listener");
}

}  // namespace engine
