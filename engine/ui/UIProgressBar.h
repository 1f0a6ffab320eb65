// Bars that show a value from 0 to 1, and those that a finger can set.
#pragma once

#include "engine/ui/Listeners.h"
#include "engine/ui/UISprite.h"

namespace engine {

class UIProgressBar : public Component {
  COMPONENT(UIProgressBar, Component)
  FIELD(float, m_value) = 1;
  FIELD(Ref<UISprite>, m_foreground);  // "Sprite - Fill"
  FIELD(int, m_steps) = 0;             // 0: any value, else so many places to stop
  FIELD(Ref<SceneObject>, m_target);   // whose operation hears of each change, also by code
  FIELD(std::string, m_changed);

  float value() const { return m_value; }
  void SetValue(float value);
  void AddChangeListener(Callback<> listener) { listeners_.Add(std::move(listener)); }

 protected:
  void Awake() override;
  virtual void Redraw();

 private:
  Listeners<> listeners_;
};

// A press or drag along it sets the value.
class UISlider : public UIProgressBar {
  COMPONENT(UISlider, UIProgressBar)
  FIELD(Ref<SceneObject>, m_thumb);
  FIELD(bool, m_vertical) = false;

  void AddDragFinishedListener(Callback<> listener) { finished_.Add(std::move(listener)); }

 protected:
  void Awake() override;
  void OnPress(bool pressed) override;
  void OnDrag(Vec2) override { Follow(); }
  virtual void Follow();
  void Redraw() override;
  // Where the finger is along the bar, from 0 to 1.
  float FingerPlace() const;

 private:
  Listeners<> finished_;
};

// How far a list is scrolled, and how much of it is seen. Its foreground is "Sprite - Thumb", if it has no other.
class UIScrollBar : public UISlider {
  COMPONENT(UIScrollBar, UISlider)
  FIELD(float, m_size) = 1;
  FIELD(bool, m_hidesWhenWhole) = true;

  float size() const { return m_size; }
  // By the scroll view: nobody is told.
  void Show(float value, float size);

 protected:
  void Awake() override;
  void Follow() override;
  void Redraw() override;
};

}  // namespace engine
