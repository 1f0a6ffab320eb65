// Turns the player's touches into orders for the steered hero: attack him, go there, roll there.
#pragma once

#include "game/app/GameEventManager.h"
#include "game/battle/hud/TouchDetector.h"

class ForwardToCamera;

class InputManager : public Component {
  COMPONENT(InputManager, Component)
  static inline Ref<InputManager> instance;
  static inline bool m_JoystickHold = false;
  FIELD(Ref<SceneObject>, m_MouseEffect);       // where he goes to
  FIELD(Ref<ForwardToCamera>, m_TargetEffect);  // whom he attacks

  void HideMouseEffect();
  void HideTargetEffect();

  // The joystick leans so far to the right and forward, from -1 to 1.
  void JoystickMoveStart(Vec2 axes) { MoveByJoystick(axes, 0.5f); }
  void JoystickMove(Vec2 axes) { MoveByJoystick(axes, 2); }
  void JoysticMoveEnd() { m_JoystickHold = false; }

 private:
  void Awake() override;
  void Start() override;
  void Update() override;
  void OnDestroy() override;

  void OnClick(const Ray& ray, bool double_click);
  void OnTutorialWalk();
  void OnTutorialAttackEnemy();
  void AttackEnemy(const Ref<SceneObject>& hit_object);
  void TapGround(const Vec3& point, bool double_click);
  void StartMovingOnStage(const Vec3& point, bool double_click);
  void MoveByJoystick(Vec2 axes, float metres);

  TouchDetector m_touchDetector;
  Ref<SceneObject> m_TargetEnemy;
};
