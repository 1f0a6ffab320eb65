// What answers to a touch: buttons, messages by name, listeners bound in code, toggles.
#pragma once

#include "engine/ui/Listeners.h"
#include "engine/ui/UISprite.h"

namespace engine {

// A click calls an operation by name. A press shows at once.
class UIButton : public Component {
  COMPONENT(UIButton, Component)
  FIELD(Ref<SceneObject>, m_target);  // none: the nearest object above that has the operation
  FIELD(std::string, m_click);        // none does nothing
  FIELD(Ref<SceneObject>, m_sender);  // what it gets: this object by default
  FIELD(std::string, m_text);         // or a text
  FIELD(float, m_number) = 0;         // or a number, 1 for yes. Who wants a number finds 0 in all others
  FIELD(float, m_deaf) = 0;           // so many seconds after another tap at its place: what lay there was meant
  FIELD(std::string, m_normal);  // sprites; those that the theme has by the usual names need no mention
  FIELD(std::string, m_hover);
  FIELD(std::string, m_pressed);
  FIELD(std::string, m_disabled);
  FIELD(Colour, m_hoverColour) = Colour(1);
  FIELD(Colour, m_pressedColour) = Colour(1);
  FIELD(Colour, m_disabledColour) = Colour(1);

  // Refuses clicks and looks like it.
  void SetClickable(bool clickable);
  bool clickable() const { return clickable_; }
  bool IsDeaf() const;
  void SetClick(Ref<SceneObject> target, std::string_view operation);

 protected:
  void Awake() override;
  void OnPress(bool pressed) override;
  void OnHover(bool hovers) override;
  void OnClick() override;
  void OnEnable() override;
  void OnDisable() override;

 private:
  enum class Look { Normal, Hover, Pressed, Disabled };
  bool Hears() const { return clickable_ && !IsDeaf(); }
  Argument Message();
  void Show(Look look);
  void Squeeze(bool squeezed);
  // As the button has set them last.
  std::string shown_sprite_;
  FIELD(Vec3, shown_colour_) = Vec3(1);
  FIELD(Vec3, colour_) = Vec3(1);
  Vec3 scale_{1};
  FIELD(bool, clickable_) = true;
  bool squeezed_ = false;
  double shown_at_ = 0;
};

// A click shows another object, or hides it.
class UIButtonActivate : public Component {
  COMPONENT(UIButtonActivate, Component)
  FIELD(Ref<SceneObject>, m_target);
  FIELD(bool, m_state) = true;

 protected:
  void OnClick() override;
};

// Calls an operation of any object by name when something happens to this one, which can be touched from then on.
class UIButtonMessage : public Component {
  COMPONENT(UIButtonMessage, Component)
  enum class Trigger { OnClick, OnEnter, OnLeave, OnPress, OnRelease, OnDoubleClick };
  FIELD(Trigger, m_trigger) = Trigger::OnClick;
  FIELD(Ref<SceneObject>, m_target);   // itself by default
  FIELD(std::string, m_functionName);  // none: nothing happens
  FIELD(bool, m_includeChildren) = false;

 protected:
  // What goes along: this object, unless a derived class has something better.
  virtual Argument Message() { return Ref<SceneObject>(&object()); }
  void Fire(Trigger trigger);
  void Awake() override;
  void OnClick() override { Fire(Trigger::OnClick); }
  void OnDoubleClick() override { Fire(Trigger::OnDoubleClick); }
  void OnPress(bool pressed) override { Fire(pressed ? Trigger::OnPress : Trigger::OnRelease); }
  void OnHover(bool hovers) override { Fire(hovers ? Trigger::OnEnter : Trigger::OnLeave); }
};

// Tells code of what happens to the object, with whatever the code has left here for itself.
class UIEventListener : public Component {
  COMPONENT(UIEventListener, Component)
  using Touched = Callback<Ref<SceneObject>>;
  using Pressed = Callback<Ref<SceneObject>, bool>;
  std::string parameter;

  // An object that code listens to can be touched from then on.
  static Ref<UIEventListener> Get(SceneObject& object);
  void SetClick(Touched listener) { click_.Set(std::move(listener)); }  // instead of all others
  void AddClick(Touched listener) { click_.Add(std::move(listener)); }  // once each
  void RemoveClick(const Touched& listener) { click_.Remove(listener); }
  void SetPress(Pressed listener) { press_.Set(std::move(listener)); }

 protected:
  void OnClick() override { click_.Call("a click listener", &object()); }
  void OnPress(bool pressed) override { press_.Call("a press listener", &object(), pressed); }

 private:
  Listeners<Ref<SceneObject>> click_;
  Listeners<Ref<SceneObject>, bool> press_;
};

// On or off. Each change is told, also one by code.
class UIToggle : public Component {
  COMPONENT(UIToggle, Component)
  FIELD(bool, m_value) = false;
  FIELD(Ref<UIWidget>, m_mark);  // shown while it is on
  FIELD(Ref<SceneObject>, m_target);
  FIELD(std::string, m_changed);  // gets this object

  bool value() const { return m_value; }
  void SetValue(bool value);
  void AddChangeListener(Callback<> listener) { listeners_.Add(std::move(listener)); }

 protected:
  void Awake() override;
  void OnClick() override { SetValue(!m_value); }

 private:
  Listeners<> listeners_;
};

}  // namespace engine
