#include "engine/ui/UIButton.h"

#include "engine/assets/Assets.h"
#include "engine/ui/UITweener.h"

namespace engine {

REGISTER(UIButton)
REGISTER(UIButtonMessage)
REGISTER(UIEventListener)
REGISTER(UIToggle)

void UIButton::Awake() {
  scale_ = object().localScale();
  const auto widget = object().GetComponent<UIWidget>();
  if (widget) colour_ = widget->colour();
  const auto sprite = object().GetComponent<UISprite>();
  if (!sprite) return;
  if (m_normal.empty()) m_normal = sprite->spriteName();
  const auto usual = [&](std::string& field, const char* ending) {
    if (field.empty() && Assets::AtlasOf(m_normal + ending)) field = m_normal + ending;
  };
  usual(m_pressed, "_pressed");
  usual(m_disabled, "_off");
}

void UIButton::Show(Look look) {
  const auto widget = object().GetComponent<UIWidget>();
  if (!widget) return;
  const Colour tint = look == Look::Hover      ? m_hoverColour
                      : look == Look::Pressed  ? m_pressedColour
                      : look == Look::Disabled ? m_disabledColour
                                               : Colour(1);
  widget->SetColour(Colour(Vec3(colour_ * tint), widget->alpha()));
  const auto sprite = object().GetComponent<UISprite>();
  const std::string& name = look == Look::Hover      ? m_hover
                            : look == Look::Pressed  ? m_pressed
                            : look == Look::Disabled ? m_disabled
                                                     : m_normal;
  if (sprite) sprite->SetSprite(name.empty() ? m_normal : name);
}

void UIButton::SetClickable(bool clickable) {
  if (std::exchange(clickable_, clickable) != clickable) Show(clickable ? Look::Normal : Look::Disabled);
}

void UIButton::SetClick(Ref<SceneObject> target, std::string_view operation) {
  m_target = target;
  m_click = operation;
}

// A press squeezes the paper a little.
void UIButton::OnPress(bool pressed) {
  if (!clickable_) return;
  Show(pressed ? Look::Pressed : Look::Normal);
  if (pressed && !squeezed_) scale_ = object().localScale();
  if (pressed || squeezed_) TweenScale::Begin(object(), 0.06f, scale_ * (pressed ? 0.96f : 1.0f));
  squeezed_ = pressed;
}

void UIButton::OnHover(bool hovers) {
  if (clickable_ && !squeezed_) Show(hovers ? Look::Hover : Look::Normal);
}

void UIButton::OnDisable() {
  if (std::exchange(squeezed_, false)) object().SetLocalScale(scale_);
  if (clickable_) Show(Look::Normal);
}

void UIButton::OnClick() {
  if (!clickable_ || m_click.empty()) return;
  const Argument self = Ref<SceneObject>(&object());
  if (m_target) {
    m_target->Send(m_click, self);
    return;
  }
  for (Ref<SceneObject> above = &object(); above; above = above->parent()) {
    if (above->Send(m_click, self) > 0) return;
  }
}

void UIButtonMessage::Fire(Trigger trigger) {
  if (trigger != m_trigger || m_functionName.empty()) return;
  SceneObject& target = m_target ? *m_target : object();
  m_includeChildren ? target.SendDown(m_functionName, Message()) : void(target.Send(m_functionName, Message()));
}

void UIEventListener::AddClick(Touched listener) {
  if (std::ranges::find(click_, listener) == click_.end()) click_.push_back(std::move(listener));
}
void UIEventListener::AddPress(Pressed listener) {
  if (std::ranges::find(press_, listener) == press_.end()) press_.push_back(std::move(listener));
}
void UIEventListener::OnClick() {
  const Ref<SceneObject> self = &object();
  for (const auto& listener : std::vector(click_)) listener(self);
}
void UIEventListener::OnPress(bool pressed) {
  const Ref<SceneObject> self = &object();
  for (const auto& listener : std::vector(press_)) listener(self, pressed);
}

namespace {
auto& toggles = *new std::vector<Ref<UIToggle>>;
}

void UIToggle::Awake() {
  toggles.push_back(this);
  if (m_mark) m_mark->SetEnabled(m_value);
}
void UIToggle::OnDestroy() {
  std::erase_if(toggles, [this](auto& toggle) { return !toggle || toggle.get() == this; });
}

void UIToggle::OnClick() {
  if (m_group == 0 || !m_value) SetValue(!m_value);
}

void UIToggle::SetValue(bool value) {
  if (m_value == value) return;
  m_value = value;
  if (m_mark) m_mark->SetEnabled(value);
  const Ref<UIToggle> self = this;
  if (value && m_group != 0) {
    for (auto& other : std::vector(toggles)) {
      if (other && other.get() != this && other->m_group == m_group) other->SetValue(false);
    }
  }
  if (!self) return;
  if (!m_changed.empty()) (m_target ? *m_target : object()).Send(m_changed, Ref<SceneObject>(&object()));
  for (const auto& listener : std::vector(listeners_)) {
    if (self) Guard(*this, "a change listener", [&] { listener(); });
  }
}

}  // namespace engine
