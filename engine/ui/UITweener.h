// Values that glide from one to another in real time, also while the game stands still.
#pragma once

#include "engine/ui/Listeners.h"
#include "engine/ui/UIWidget.h"

namespace engine {

// One glide of one thing of its object. Kinds only say what a factor from 0 to 1 means. It runs while it is enabled.
// Until code plays it, it begins anew whenever its object is switched on.
class UITweener : public Component {
  COMPONENT(UITweener, Component)
  enum class Style { Once, Loop, PingPong };
  enum class Curve { Linear, EaseIn, EaseOut, EaseInOut, Overshoot };
  FIELD(float, m_duration) = 1;
  FIELD(float, m_delay) = 0;
  FIELD(Style, m_style) = Style::Once;
  FIELD(Curve, m_curve) = Curve::Linear;
  FIELD(Ref<SceneObject>, m_target);  // whose operation is called at the end; its own object by default
  FIELD(std::string, m_finished);     // gets this object

  // From where it stands, forwards or backwards.
  void Play(bool forward = true);
  void PlayForward() { Play(true); }
  void PlayReverse() { Play(false); }
  void Stop() { SetEnabled(false); }
  // At the start, at once, and ready to play forwards.
  void ResetToBeginning();
  // At the end, at once, with its notices if they have not come yet.
  void JumpToEnd();
  bool isPlaying() const { return enabled() && !finished_; }
  float factor() const { return factor_; }
  void AddFinishListener(Callback<Ref<UITweener>> listener) { listeners_.Add(std::move(listener)); }

  // Puts the value there, without any notice.
  void Sample(float factor);

 protected:
  virtual void Apply(float) {}
  void OnEnable() override;
  void Animate() override;
  // For kinds that begin by code: all over again, and those who listened to the last glide do not hear of this one. A
  // duration of 0 is the end at once.
  void BeginAnew(float duration);

 private:
  void Finish();
  Listeners<Ref<UITweener>> listeners_;
  float factor_ = 0;
  float waited_ = 0;
  float direction_ = 1;
  bool finished_ = false;
  bool by_code_ = false;
};

// A kind has m_from and m_to, and says how to read and set its value.
template <class Kind, class Value> class Tween : public UITweener {
 public:
  // Takes the tween that the object has, or adds one, and glides from the present value.
  static Ref<Kind> Begin(SceneObject& object, float duration, const Value& to) {
    const auto tween = object.GetOrAdd<Kind>();
    tween->m_from = tween->value();
    tween->m_to = to;
    tween->BeginAnew(duration);
    return tween;
  }

 protected:
  // As long as nobody has said from where to where, all stays as it is.
  void Awake() override {
    auto& kind = static_cast<Kind&>(*this);
    if (kind.m_from == kind.m_to) kind.m_from = kind.m_to = kind.value();
  }
  void Apply(float factor) override {
    auto& kind = static_cast<Kind&>(*this);
    kind.SetValue(glm::mix(kind.m_from, kind.m_to, factor));
  }
};

class TweenPosition : public Tween<TweenPosition, Vec3> {
  COMPONENT(TweenPosition, UITweener)
  FIELD(Vec3, m_from) = Vec3(0);
  FIELD(Vec3, m_to) = Vec3(0);
  Vec3 value() const { return object().localPosition(); }
  void SetValue(const Vec3& place) { object().SetLocalPosition(place); }
};

class TweenScale : public Tween<TweenScale, Vec3> {
  COMPONENT(TweenScale, UITweener)
  FIELD(Vec3, m_from) = Vec3(1);
  FIELD(Vec3, m_to) = Vec3(1);
  Vec3 value() const { return object().localScale(); }
  void SetValue(const Vec3& scale) { object().SetLocalScale(scale); }
};

class TweenRotation : public Tween<TweenRotation, Vec3> {
  COMPONENT(TweenRotation, UITweener)
  FIELD(Vec3, m_from) = Vec3(0);  // degrees
  FIELD(Vec3, m_to) = Vec3(0);
  Vec3 value() const { return object().localAngles(); }
  void SetValue(const Vec3& degrees) { object().SetLocalAngles(degrees); }
};

// Of the panel or the widget on its object.
class TweenAlpha : public Tween<TweenAlpha, float> {
  COMPONENT(TweenAlpha, UITweener)
  FIELD(float, m_from) = 1;
  FIELD(float, m_to) = 1;
  float value() const;
  void SetValue(float alpha);
};

class TweenColour : public Tween<TweenColour, Colour> {
  COMPONENT(TweenColour, UITweener)
  FIELD(Colour, m_from) = Colour(1);
  FIELD(Colour, m_to) = Colour(1);
  Colour value() const;
  void SetValue(const Colour& colour);
};

class TweenWidth : public Tween<TweenWidth, float> {
  COMPONENT(TweenWidth, UITweener)
  FIELD(float, m_from) = 100;
  FIELD(float, m_to) = 100;
  float value() const;
  void SetValue(float width);
};

}  // namespace engine
