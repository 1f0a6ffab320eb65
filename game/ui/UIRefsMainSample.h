// Widgets that blink or turn in step with a sample, which they find by its tag.
#pragma once

#include "engine/ui/UIWidget.h"
#include "game/game.h"

class UIRefsMainSample : public Component {
  COMPONENT(UIRefsMainSample, Component)
  FIELD(std::string, mainTag);  // the first sample of a tag counts

  template <class T> static Ref<T> Get(const std::string& tag) {
    const auto sample = Lookup(dictMainSamples, tag);
    return sample ? sample->object().template GetComponent<T>() : nullptr;
  }

 private:
  void Awake() override;
  void OnDestroy() override;
  static inline std::map<std::string, Ref<UIRefsMainSample>> dictMainSamples;
};

// Blinks.
class UIRefsMainSample_Alpha : public UIRefsMainSample {
  COMPONENT(UIRefsMainSample_Alpha, UIRefsMainSample)
  FIELD(float, speed) = 1;
  float alpha() const { return m_fAlphe; }

 private:
  void Update() override;
  float m_fAlphe = 1;
};

class UIRefsAlpha : public Component {
  COMPONENT(UIRefsAlpha, Component)
  FIELD(std::string, mainSampleTag);

 private:
  void Update() override;
  Ref<UIRefsMainSample_Alpha> refsSampleAlphs;
};

class UIRefsRotate : public Component {
  COMPONENT(UIRefsRotate, Component)
  FIELD(std::string, mainSampleTag);

 private:
  void Update() override;
  Ref<UIWidget> sample_;
};
