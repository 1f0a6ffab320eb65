/*
 * Moves a factor between 0 and 1 in real time, bends it by the chosen curve and hands it to the
 * kind's Apply, which sets the mixed value. Each step waits out the delay, advances, treats the
 * ends by style, samples and then finishes. Until code calls Play, switching the tween on starts
 * it over; afterwards it keeps its place and disables itself when it finishes.
 */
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
  // Must come before SetEnabled, or the OnEnable that this sets off would throw the factor back to
  // 0.
  by_code_ = true;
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
  if (!by_code_) ResetToBeginning();
}

void UITweener::JumpToEnd() {
  factor_ = direction_ > 0 ? 1 : 0;
  Sample(factor_);
  Finish();
}

void UITweener::BeginAnew(float duration) {
  m_duration = duration;
  m_style = Style::Once;
  listeners_.Set(nullptr);
  ResetToBeginning();
  Play();
  if (duration <= 0) JumpToEnd();
}

void UITweener::Animate() {
  if (finished_) return;
  if (waited_ < m_delay) {
    waited_ += Time::real_delta;
    if (waited_ < m_delay) return;
  }
  factor_ += direction_ * (m_duration > 0 ? Time::real_delta / m_duration : 1);
  const bool past = direction_ > 0 ? factor_ >= 1 : factor_ <= 0;
  if (past && m_style == Style::Loop) {
    // Keeps what went over the end: 1.3 goes on at 0.3, and backwards -0.2 at 0.8.
    factor_ -= std::floor(factor_);
  } else if (past && m_style == Style::PingPong) {
    // Mirrors at the end: 1.2 becomes 0.8, and -0.2 becomes 0.2. The clamp catches a step longer
    // than the whole way.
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
      // Begins at 0, since u = -1 gives 1 - 1, and ends at 1, with a peak of about 1.04 near t =
      // 0.66.
      const float u = t - 1;
      return Apply(1 + u * u * (2.05f * u + 1.05f));
    }
  }
}

void UITweener::Finish() {
  // Set before anybody is told, so a second Finish tells nobody. The disabling comes first, too,
  // so a listener can play the tween anew without that being undone.
  if (std::exchange(finished_, true)) return;
  if (by_code_) SetEnabled(false);  // else it stays ready for the next time that it is shown
  if (!m_finished.empty()) (m_target ? *m_target : object()).Send(m_finished, Ref<SceneObject>(&object()));
  listeners_.Call("a finish listener", this);
}

float TweenAlpha::value() const {
  const auto panel = object().GetComponent<UIPanel>();
  const auto widget = object().GetComponent<UIWidget>();
  return panel ? panel->alpha() : widget ? widget->alpha() : 1;
}
void TweenAlpha::SetValue(float alpha) {
  if (const auto panel = object().GetComponent<UIPanel>()) return panel->SetAlpha(alpha);
  if (const auto widget = object().GetComponent<UIWidget>()) widget->SetAlpha(alpha);
}

Colour TweenColour::value() const {
  const auto widget = object().GetComponent<UIWidget>();
  return widget ? widget->colour() : Colour(1);
}
void TweenColour::SetValue(const Colour& colour) {
  if (const auto widget = object().GetComponent<UIWidget>()) widget->SetColour(colour);
}

float TweenWidth::value() const {
  const auto widget = object().GetComponent<UIWidget>();
  return widget ? widget->width() : 0;
}
void TweenWidth::SetValue(float width) {
  if (const auto widget = object().GetComponent<UIWidget>()) widget->SetWidth(width);
}

}  // namespace engine
