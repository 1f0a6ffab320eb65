// Moves a fighter: along paths, as fast as his clips carry him, and turns him to where he goes.
#pragma once

#include "engine/world/Navigation.h"
#include "game/game.h"

namespace engine {
class Animator;
}
class FightComponent;

// What "MoveState_ToPosition" and "MoveState_ToTarget" want.
struct CharMoveStateParam {
  Ref<SceneObject> targetTransform;
  Vec3 targetPoint{0};
  float validAttackDist = 0;  // near enough to the target
  Vec3 offsetFactor{0};       // from the point, to the fighter's right and forward
};

// Hears on his bus where to go, and answers with "A_to_Move", "A_to_FightIdle" and, at the end of each way,
// "AI_ReachGoal".
class CharacterMoveSystem : public Component {
  COMPONENT(CharacterMoveSystem, Component)

  OPERATION(EnableComponent);
  OPERATION(DisableComponent);
  OPERATION(StartCharacter) { StandOnGround(); }
  OPERATION(StopCharacter) { NoMoveState(); }
  OPERATION(StartPause) { SetEnabled(false); }
  OPERATION(StopPause) { SetEnabled(true); }
  OPERATION(OnCharFlyingDone) { GoOn(); }

  void SetPlayerMode(bool player) { m_PlayerMode = player; }  // the player steers him
  bool GetCanMoveFlag() const { return m_bCanMove; }
  bool CheckCanMove() const;

  void CheckAndMoveTo(const Vec3& point, const Vec3& offset = Vec3(0));
  void CheckAndMoveTo(const Ref<SceneObject>& target, float validDist);
  void NoMoveState();
  bool StartRolling(const Vec3& direction);

  // Turns him, unless he can't move. From a start of 1 on he looks there at once, else within a few frames.
  void SetTransformForward_Lerp(const Vec3& direction, float start);
  void SetLook(const Vec3& point);
  void SetLookQuick(const Vec3& direction);

  // Whether there is a way to the point, which is then the path.
  bool CalcNavPathTo(const Vec3& point);
  const Navigation::Path& navMeshPath() const { return m_NavPath; }

 private:
  void Awake() override;
  void Start() override;
  void LateUpdate() override;
  void RegisterFunctions();

  void OnAnimatorMoving();
  void NavUpdate();
  void GoOn();  // to where he was sent last
  void SetupMoveTo(const Vec3& goal, const Vec3& offset);
  bool StartPath();
  void ReachGoal_Corner();
  void EndWay();
  void ForceEndingReachGoal();  // and tells his mind

  float DistanceTo(const Vec3& point) const;  // over the ground
  void StandOnGround();
  void SetMayMove(bool may) { m_bCanMove = m_bCanRoll = may; }
  void Hold(int state);
  void Release(int state);
  void Tell(const std::string& name, const Argument& argument = {}) const;

  Ref<Animator> m_animator;
  Ref<FightComponent> m_fcom;
  bool m_PlayerMode = false;
  bool m_bIsDead = false;
  bool m_bCanMove = true;
  bool m_bCanRoll = true;
  enum { kFrozen = 1, kStunned = 2, kBursting = 4 };
  int m_held = 0;  // by these

  std::function<void()> m_after_flight;  // where he was sent meanwhile

  // The way that he is on.
  bool m_bReachGoal = true;  // none
  bool m_bHaveTargetTransform = false;
  Ref<SceneObject> m_TargetTrans;
  Vec3 m_TargetPosition{0};  // where the target was when the path was found
  Vec3 m_OffsetFactor_ForFollow{0};
  Vec3 m_final_goal_pos{0};
  float m_goal_distance = 0;  // near enough
  Navigation::Path m_NavPath;
  std::size_t m_iNowCornerCount = 0;  // the corner that he goes to

  // Where he looks.
  Vec3 m_TargetDir{0};
  Vec3 m_self_forward_from{0, 0, 1};
  Vec3 m_self_forward_to{0, 0, 1};
  float m_self_forward_lerp_timer = 1;
  bool m_turning = false;
};
