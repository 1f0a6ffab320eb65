// Values that glide from one to another in real time, also while the game stands still.
#pragma once

#include "engine/ui/UIWidget.h"

namespace engine {

// One glide of one thing of its object. Kinds only say what a factor from 0 to 1 means. It runs while it is enabled,
// and begins anew when its object is switched off and on.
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
  float factor() const { return factor_; }
  void AddFinishListener(Callback<Ref<UITweener>> listener);
  void RemoveFinishListener(const Callback<Ref<UITweener>>& listener) { std::erase(listeners_, listener); }

  // Puts the value there, without any notice.
  void Sample(float factor);

 protected:
  virtual void Apply(float) {}
  void OnEnable() override;
  void Animate() override;
  // Takes the tween of a kind that the object has, or adds one, and begins. A duration of 0 is the end at once.
  template <class T> static Ref<T> Begin(SceneObject& object, float duration, auto from, auto to) {
    auto tween = object.GetOrAdd<T>();
    tween->m_from = from;
    tween->m_to = to;
    tween->BeginAgain(duration);
    return tween;
  }

 private:
  void BeginAgain(float duration);
  void Finish();
  std::vector<Callback<Ref<UITweener>>> listeners_;
  float factor_ = 0;
  float waited_ = 0;
  float direction_ = 1;
  bool finished_ = false;
};

class TweenPosition : public UITweener {
  COMPONENT(TweenPosition, UITweener)
  FIELD(Vec3, m_from) = Vec3(0);
  FIELD(Vec3, m_to) = Vec3(0);
  static Ref<TweenPosition> Begin(SceneObject& object, float duration, const Vec3& to);
  void Apply(float factor) override { object().SetLocalPosition(glm::mix(m_from, m_to, factor)); }
};

class TweenScale : public UITweener {
  COMPONENT(TweenScale, UITweener)
  FIELD(Vec3, m_from) = Vec3(1);
  FIELD(Vec3, m_to) = Vec3(1);
  static Ref<TweenScale> Begin(SceneObject& object, float duration, const Vec3& to);
  void Apply(float factor) override { object().SetLocalScale(glm::mix(m_from, m_to, factor)); }
};

class TweenRotation : public UITweener {
  COMPONENT(TweenRotation, UITweener)
  FIELD(Vec3, m_from) = Vec3(0);  // degrees
  FIELD(Vec3, m_to) = Vec3(0);
  static Ref<TweenRotation> Begin(SceneObject& object, float duration, const Vec3& to);
  void Apply(float factor) override { object().SetLocalAngles(glm::mix(m_from, m_to, factor)); }
};

// Of the widget or the panel on its object.
class TweenAlpha : public UITweener {
  COMPONENT(TweenAlpha, UITweener)
  FIELD(float, m_from) = 1;
  FIELD(float, m_to) = 1;
  static Ref<TweenAlpha> Begin(SceneObject& object, float duration, float to);
  void Apply(float factor) override;
};

class TweenColour : public UITweener {
  COMPONENT(TweenColour, UITweener)
  FIELD(Colour, m_from) = Colour(1);
  FIELD(Colour, m_to) = Colour(1);
  static Ref<TweenColour> Begin(SceneObject& object, float duration, const Colour& to);
  void Apply(float factor) override;
};

class TweenWidth : public UITweener {
  COMPONENT(TweenWidth, UITweener)
  FIELD(float, m_from) = 100;
  FIELD(float, m_to) = 100;
  static Ref<TweenWidth> Begin(SceneObject& object, float duration, float to);
  void Apply(float factor) override;
};

}  // namespace engine
