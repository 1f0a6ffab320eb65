// Tells a long press from a short one.
#pragma once

#include "engine/ui/UIButton.h"
#include "game/game.h"

class HoldOnPress : public Component {
  COMPONENT(HoldOnPress, Component)
  FIELD(float, holdTime) = 0.5f;
  FIELD(bool, disableHold);
  using Touched = Callback<Ref<SceneObject>>;  // gets this object
  Touched onHold;
  Touched onRelease;
  Touched onClick;  // a long press is none
  bool WasLong() const { return m_fPressTime >= holdTime; }

 private:
  void OnPress(bool pressed) override;
  void OnClick() override;
  void OnDrag(Vec2) override;
  void OnDisable() override { m_bPress = false; }
  void Update() override;
  bool m_bPress = false;
  float m_fPressTime = 0;
};

// Tells operations which unit on this object is held, and which one no more.
class HoldOnPressUnit : public Component {
  COMPONENT(HoldOnPressUnit, Component)
  FIELD(Ref<SceneObject>, target);
  FIELD(std::string, onHoldFuncName);
  FIELD(std::string, onReleaseFuncName);

  void OnHold(Ref<SceneObject>) { Tell(onHoldFuncName); }
  void OnRelease(Ref<SceneObject>) { Tell(onReleaseFuncName); }

 private:
  void Start() override;
  void Tell(const std::string& operation);
  virtual Ref<Component> Unit() const { return nullptr; }
};

class HoldOnPress_CharInfoUnit : public HoldOnPressUnit {
  COMPONENT(HoldOnPress_CharInfoUnit, HoldOnPressUnit)
 private:
  Ref<Component> Unit() const override;
};

class HoldOnPress_ItemInfoUnit : public HoldOnPressUnit {
  COMPONENT(HoldOnPress_ItemInfoUnit, HoldOnPressUnit)
 private:
  Ref<Component> Unit() const override;
};

// Sends a text along with its message.
class UIButtonMsg_String : public UIButtonMessage {
  COMPONENT(UIButtonMsg_String, UIButtonMessage)
  FIELD(std::string, messageString);

 private:
  Argument Message() override { return messageString; }
};
