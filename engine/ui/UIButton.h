// What answers to a touch: buttons, messages by name, listeners bound in code, toggles.
#pragma once

#include "engine/ui/UISprite.h"

namespace engine {

// A click calls an operation by name. A press shows at once.
class UIButton : public Component {
  COMPONENT(UIButton, Component)
  FIELD(Ref<SceneObject>, m_target);  // none: the nearest object above that has the operation
  FIELD(std::string, m_click);        // gets this object; none does nothing
  FIELD(std::string, m_normal);       // sprites; those that the theme has by the usual names need no mention
  FIELD(std::string, m_hover);
  FIELD(std::string, m_pressed);
  FIELD(std::string, m_disabled);
  FIELD(Colour, m_hoverColour) = Colour(1);
  FIELD(Colour, m_pressedColour) = Colour(1);
  FIELD(Colour, m_disabledColour) = Colour(1);

  // Refuses clicks and looks like it.
  void SetClickable(bool clickable);
  bool clickable() const { return clickable_; }
  void SetClick(Ref<SceneObject> target, std::string_view operation);

 protected:
  void Awake() override;
  void OnPress(bool pressed) override;
  void OnHover(bool hovers) override;
  void OnClick() override;
  void OnDisable() override;

 private:
  enum class Look { Normal, Hover, Pressed, Disabled };
  void Show(Look look);
  Colour colour_{1};
  Vec3 scale_{1};
  bool clickable_ = true;
  bool squeezed_ = false;
};

// Calls an operation of any object by name when something happens to this one.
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

  static Ref<UIEventListener> Get(SceneObject& object) { return object.GetOrAdd<UIEventListener>(); }
  void SetClick(Touched listener) { click_ = {std::move(listener)}; }  // instead of all others
  void AddClick(Touched listener);                                     // once each
  void RemoveClick(const Touched& listener) { std::erase(click_, listener); }
  void SetPress(Pressed listener) { press_ = {std::move(listener)}; }
  void AddPress(Pressed listener);
  void RemovePress(const Pressed& listener) { std::erase(press_, listener); }

 protected:
  void OnClick() override;
  void OnPress(bool pressed) override;

 private:
  std::vector<Touched> click_;
  std::vector<Pressed> press_;
};

// On or off; of a group at most one is on.
class UIToggle : public Component {
  COMPONENT(UIToggle, Component)
  FIELD(bool, m_value) = false;
  FIELD(int, m_group) = 0;       // 0: on its own
  FIELD(Ref<UIWidget>, m_mark);  // shown while it is on
  FIELD(Ref<SceneObject>, m_target);
  FIELD(std::string, m_changed);  // gets this object

  bool value() const { return m_value; }
  void SetValue(bool value);
  void AddChangeListener(Callback<> listener) { listeners_.push_back(std::move(listener)); }
  void RemoveChangeListener(const Callback<>& listener) { std::erase(listeners_, listener); }

 protected:
  void Awake() override;
  void OnClick() override;
  void OnDestroy() override;

 private:
  std::vector<Callback<>> listeners_;
};

}  // namespace engine
