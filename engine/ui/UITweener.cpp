#include "engine/ui/UITweener.h"

#include "engine/ui/UIPanel.h"

namespace engine {

REGISTER(UITweener)
REGISTER(TweenPosition)
REGISTER(TweenScale)
REGISTER(TweenRotation)
REGISTER(TweenAlpha)
REGISTER(TweenColour)
REGISTER(TweenWidth)

void UITweener::Play(bool forward) {
  direction_ = forward ? 1 : -1;
  finished_ = false;
  SetEnabled(true);
}

void UITweener::ResetToBeginning() {
  factor_ = 0;
  waited_ = 0;
  direction_ = 1;
  finished_ = false;
  Sample(0);
}

void UITweener::OnEnable() {
  if (finished_) ResetToBeginning();
}

void UITweener::JumpToEnd() {
  factor_ = direction_ > 0 ? 1 : 0;
  Sample(factor_);
  Finish();
}

void UITweener::BeginAgain(float duration) {
  m_duration = duration;
  ResetToBeginning();
  SetEnabled(true);
  if (duration <= 0) JumpToEnd();
}

void UITweener::Animate() {
  if (waited_ < m_delay) {
    waited_ += Time::real_delta;
    if (waited_ < m_delay) return;
  }
  factor_ += direction_ * (m_duration > 0 ? Time::real_delta / m_duration : 1);
  const bool past = direction_ > 0 ? factor_ >= 1 : factor_ <= 0;
  if (past && m_style == Style::Loop) {
    factor_ -= std::floor(factor_);
  } else if (past && m_style == Style::PingPong) {
    factor_ = std::clamp(direction_ > 0 ? 2 - factor_ : -factor_, 0.0f, 1.0f);
    direction_ = -direction_;
  }
  factor_ = std::clamp(factor_, 0.0f, 1.0f);
  Sample(factor_);
  if (past && m_style == Style::Once) Finish();
}

void UITweener::Sample(float factor) {
  const float t = std::clamp(factor, 0.0f, 1.0f);
  switch (m_curve) {
    case Curve::Linear:
      return Apply(t);
    case Curve::EaseIn:
      return Apply(t * t);
    case Curve::EaseOut:
      return Apply(1 - (1 - t) * (1 - t));
    case Curve::EaseInOut:
      return Apply(t * t * (3 - 2 * t));
    case Curve::Overshoot: {  // 4 % too far, and back
      const float u = t - 1;
      return Apply(1 + u * u * (2.05f * u + 1.05f));
    }
  }
}

void UITweener::Finish() {
  SetEnabled(false);
  if (std::exchange(finished_, true)) return;
  const Ref<UITweener> self = this;
  if (!m_finished.empty()) (m_target ? *m_target : object()).Send(m_finished, Ref<SceneObject>(&object()));
  for (const auto& listener : std::vector(listeners_)) {
    if (!self) return;
    Guard(*this, "a finish listener", [&] { listener(self); });
  }
}

void UITweener::AddFinishListener(Callback<Ref<UITweener>> listener) {
  if (std::ranges::find(listeners_, listener) == listeners_.end()) listeners_.push_back(std::move(listener));
}

Ref<TweenPosition> TweenPosition::Begin(SceneObject& object, float duration, const Vec3& to) {
  return UITweener::Begin<TweenPosition>(object, duration, object.localPosition(), to);
}
Ref<TweenScale> TweenScale::Begin(SceneObject& object, float duration, const Vec3& to) {
  return UITweener::Begin<TweenScale>(object, duration, object.localScale(), to);
}
Ref<TweenRotation> TweenRotation::Begin(SceneObject& object, float duration, const Vec3& to) {
  return UITweener::Begin<TweenRotation>(object, duration, object.localAngles(), to);
}

Ref<TweenAlpha> TweenAlpha::Begin(SceneObject& object, float duration, float to) {
  const auto panel = object.GetComponent<UIPanel>();
  const auto widget = object.GetComponent<UIWidget>();
  return UITweener::Begin<TweenAlpha>(object, duration, panel ? panel->alpha() : widget ? widget->alpha() : 1.0f, to);
}
void TweenAlpha::Apply(float factor) {
  const float alpha = glm::mix(m_from, m_to, factor);
  if (const auto panel = object().GetComponent<UIPanel>()) return panel->SetAlpha(alpha);
  if (const auto widget = object().GetComponent<UIWidget>()) widget->SetAlpha(alpha);
}

Ref<TweenColour> TweenColour::Begin(SceneObject& object, float duration, const Colour& to) {
  const auto widget = object.GetComponent<UIWidget>();
  return UITweener::Begin<TweenColour>(object, duration, widget ? widget->colour() : Colour(1), to);
}
void TweenColour::Apply(float factor) {
  if (const auto widget = object().GetComponent<UIWidget>()) widget->SetColour(glm::mix(m_from, m_to, factor));
}

Ref<TweenWidth> TweenWidth::Begin(SceneObject& object, float duration, float to) {
  const auto widget = object.GetComponent<UIWidget>();
  return UITweener::Begin<TweenWidth>(object, duration, widget ? widget->width() : to, to);
}
void TweenWidth::Apply(float factor) {
  if (const auto widget = object().GetComponent<UIWidget>()) widget->SetWidth(glm::mix(m_from, m_to, factor));
}

}  // namespace engine
