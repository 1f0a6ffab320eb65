/*
 * Carries a fighter along navigation paths by the motion in his clips; no speed is set here.
 * Orders come over his bus or by direct calls. CheckAndMoveTo finds a path and tells the bus
 * "A_to_Move"; OnAnimatorMoving then applies each step of the clip and lets NavUpdate watch
 * corners and goal, until ForceEndingReachGoal reports the end. LateUpdate turns him separately.
 * m_bCanMove gates new ways and turns, m_held keeps the states that hold him, and m_bReachGoal is
 * true while he has no way.
 */
#include "game/battle/CharacterMoveSystem.h"

#include "engine/world/Animator.h"
#include "game/app/GameGlobalMode.h"
#include "game/app/GameGlobalVariables.h"
#include "game/battle/CharGameEventMgr.h"
#include "game/battle/FightComponent.h"
#include "game/battle/FightComponentCenter.h"
#include "game/battle/NavMeshAgentTool.h"
#include "game/battle/hud/InputManager.h"

REGISTER(CharacterMoveSystem)

namespace {

constexpr float kNear = 0.15f;  // to a point or corner

// Drops the height. A direction straight up or down gives zero, since normalizing it would divide
// by zero; SetTransformForward_Lerp tests for that zero and keeps his present look.
Vec3 Level(const Vec3& direction) {
  const Vec3 level(direction.x, 0, direction.z);
  return level == Vec3(0) ? level : glm::normalize(level);
}

}  // namespace

void CharacterMoveSystem::Awake() {
  m_self_forward_from = m_self_forward_to = object().forward();
  m_fcom = FightComponentCenter::GetComponent(&object());
  m_animator = object().GetComponentInChildren<Animator>();
  if (m_animator) {
    m_animator->m_updateMode = Animator::UpdateMode::AnimatePhysics;
    m_animator->on_move = {this, &CharacterMoveSystem::OnAnimatorMoving};
  }
  RegisterFunctions();
}

void CharacterMoveSystem::RegisterFunctions() {
  const auto bus = object().GetComponent<CharGameEventMgr>();
  if (!bus) return;
  const auto hear = [&](const char* name, auto&& call) {
    bus->RegisterFunction(name, {this, [call](const Argument& argument) { call(argument); }});
  };
  hear("A_FightIdle", [this](auto&) {
    // Standing ready ends a roll or a LockMove, but not a freeze, a stun or a burst that still
    // holds him.
    SetMayMove(m_held == 0);
    GoOn();  // a hit may have held him up
  });
  hear("A_AttackAnimationStart", [this](auto&) { EndWay(); });  // an attack ends his way, as a roll does
  hear("A_to_Die", [this](auto&) { m_bIsDead = true; });
  hear("LockMove", [this](auto&) { SetMayMove(false); });
  hear("NoMoveState", [this](auto&) { NoMoveState(); });
  hear("MoveState_ToPosition", [this](const Argument& argument) {
    const auto way = argument.As<CharMoveStateParam>();
    CheckAndMoveTo(way.targetPoint, way.offsetFactor);
  });
  hear("MoveState_ToTarget", [this](const Argument& argument) {
    const auto way = argument.As<CharMoveStateParam>();
    CheckAndMoveTo(way.targetTransform, way.validAttackDist);
  });
  hear("RollState", [this](const Argument& argument) { StartRolling(argument.As<Vec3>()); });
  hear("SetLook", [this](const Argument& argument) { SetLook(argument.As<Vec3>()); });
  hear("SetLookQuick", [this](const Argument& argument) { SetLookQuick(argument.As<Vec3>()); });

  // States that hold him, each until its own end.
  hear("FreezeState", [this](auto&) {
    Hold(kFrozen);
    Tell("A_to_Freeze");
  });
  hear("ChaosState", [this](auto&) {
    if (!m_bReachGoal) NoMoveState();  // there is no clip for it that would end his run
    // Must follow NoMoveState, which does nothing once he can't move.
    Hold(kStunned);
    Tell("A_to_Chaos");
  });
  hear("PowerSpellState", [this](auto&) { Hold(kBursting); });
  hear("RecoverFreezeState", [this](auto&) {
    Tell("A_to_UnFreeze");
    Release(kFrozen);
  });
  hear("RecoverChaosState", [this](auto&) { Release(kStunned); });
  hear("RecoverPowerSpellState", [this](auto&) { Release(kBursting); });
}

void CharacterMoveSystem::Hold(int state) {
  // Each state has its own bit, so they may overlap: frozen (1) and stunned (2) make 3, and ending
  // the freeze leaves 2, which still holds him. The same state twice counts once.
  m_held |= state;
  SetMayMove(false);
}

void CharacterMoveSystem::Release(int state) {
  m_held &= ~state;
  if (m_held != 0) return;
  // Must come before NoMoveState, which returns early while he can't move. The way he had before
  // is dropped, not resumed.
  SetMayMove(true);
  NoMoveState();
}

void CharacterMoveSystem::Start() {
  m_TargetDir = object().forward();
  StandOnGround();
}

void CharacterMoveSystem::EnableComponent() {
  StandOnGround();
  SetEnabled(true);
}

void CharacterMoveSystem::DisableComponent() {
  NoMoveState();
  SetEnabled(false);
}

void CharacterMoveSystem::Tell(const std::string& name, const Argument& argument) const {
  GlobalCharGameEventMgr::DispatchMessage(&object(), name, argument);
}

bool CharacterMoveSystem::CheckCanMove() const { return m_bCanMove && m_fcom && !m_fcom->m_bIsFlying; }

// ---- Ways

void CharacterMoveSystem::CheckAndMoveTo(const Vec3& point, const Vec3& offset) {
  // In flight the order is refused below, so it is kept here for GoOn to repeat after landing. A
  // later order replaces it.
  if (m_fcom && m_fcom->m_bIsFlying) m_after_flight = [=, this] { CheckAndMoveTo(point, offset); };
  if (!CheckCanMove()) return;
  if (m_PlayerMode && GameGlobalVariables::m_bVirtualPadMode && GameGlobalMode::IsPveMode()) SetLook(point);
  m_bHaveTargetTransform = false;
  m_TargetTrans = nullptr;
  m_goal_distance = kNear;
  SetupMoveTo(point, offset);
  // If he is there already or no path leads there, the way ends at once: "AI_ReachGoal" is told
  // without any "A_to_Move".
  if (DistanceTo(m_final_goal_pos) < kNear || !StartPath()) return ForceEndingReachGoal();
  Tell("A_to_Move");
}

void CharacterMoveSystem::CheckAndMoveTo(const Ref<SceneObject>& target, float validDist) {
  if (m_fcom && m_fcom->m_bIsFlying) m_after_flight = [=, this] { CheckAndMoveTo(target, validDist); };
  if (!target || !CheckCanMove()) return;
  m_bHaveTargetTransform = true;
  m_TargetTrans = target;
  m_goal_distance = validDist;
  SetupMoveTo(target->position(), m_OffsetFactor_ForFollow);
  if (!StartPath()) return ForceEndingReachGoal();
  // He sets off only if the target is out of reach. With a validDist of 2 and the target 1.5 away,
  // he turns to it and reports the end at once.
  if (validDist > 0 && DistanceTo(m_TargetPosition) > validDist) return Tell("A_to_Move");
  SetLookQuick(m_TargetPosition - object().position());
  ForceEndingReachGoal();
}

void CharacterMoveSystem::SetupMoveTo(const Vec3& goal, const Vec3& offset) {
  m_TargetPosition = goal;
  m_OffsetFactor_ForFollow = offset;
  // The offset follows his own axes as he stands now, so the same offset gives another point once
  // he has turned.
  m_final_goal_pos = goal + object().right() * offset.x + object().forward() * offset.z;
}

bool CharacterMoveSystem::CalcNavPathTo(const Vec3& point) {
  return NavMeshAgentTool::CalculatePath(object().position(), point, m_NavPath);
}

bool CharacterMoveSystem::StartPath() {
  // A path that leads only part of the way is refused. It needs two corners, because
  // ReachGoal_Corner goes straight to index 1.
  const bool found = CalcNavPathTo(m_final_goal_pos) && m_NavPath.status == Navigation::Path::Status::Complete &&
                     m_NavPath.corners.size() > 1;
  if (!found) return false;
  m_bReachGoal = false;
  m_iNowCornerCount = 0;
  ReachGoal_Corner();
  return true;
}

// Counts up first: corner 0 is where the path starts, so he heads for corner 1. Callers make sure
// that another corner follows, or at() would throw.
void CharacterMoveSystem::ReachGoal_Corner() { SetLook(m_NavPath.corners.at(++m_iNowCornerCount)); }

void CharacterMoveSystem::EndWay() {
  m_bReachGoal = true;
  m_after_flight = nullptr;
}

void CharacterMoveSystem::ForceEndingReachGoal() {
  EndWay();
  // Cleared before the messages go out, so that a listener who answers with a new order doesn't
  // have it wiped.
  m_bHaveTargetTransform = false;
  m_TargetTrans = nullptr;
  m_OffsetFactor_ForFollow = Vec3(0);
  Tell("A_to_FightIdle");
  Tell("AI_ReachGoal", false);
  if (m_PlayerMode && InputManager::instance) InputManager::instance->HideMouseEffect();
}

void CharacterMoveSystem::NoMoveState() {
  // While he can't move his way is kept, which lets GoOn take it up again afterwards.
  if (!m_bCanMove) return;
  EndWay();
  Tell("A_to_FightIdle");
}

void CharacterMoveSystem::GoOn() {
  if (m_bIsDead || !CheckCanMove()) return;
  // Emptied before the call: the order may end in EndWay, which clears m_after_flight and would
  // destroy the function while it runs.
  if (const auto ordered = std::exchange(m_after_flight, nullptr)) return ordered();
  if (m_bReachGoal) return;
  // Gives the old order again, which finds a new path from where he stands now.
  if (m_bHaveTargetTransform) {
    CheckAndMoveTo(m_TargetTrans, m_goal_distance);
  } else {
    CheckAndMoveTo(m_TargetPosition, m_OffsetFactor_ForFollow);
  }
}

bool CharacterMoveSystem::StartRolling(const Vec3& direction) {
  if (m_bIsDead || !m_bCanRoll || (m_fcom && m_fcom->IsFreeze())) return false;
  // Must come before SetMayMove(false), since a turn is refused once he can't move. LateUpdate
  // doesn't ask for that and completes it.
  SetLookQuick(direction);
  SetMayMove(false);  // until he stands ready again
  EndWay();
  Tell("A_to_Roll");
  return true;
}

// ---- Steps

void CharacterMoveSystem::OnAnimatorMoving() {
  if (GameGlobalVariables::m_bGamePause || m_bIsDead || (m_fcom && m_fcom->m_bIsFlying)) return;
  const Vec3& step = m_animator->deltaPosition();
  // The clip's height is left out; StandOnGround sets it from the navigation mesh.
  object().SetPosition(object().position() + Vec3(step.x, 0, step.z));
  StandOnGround();
  NavUpdate();
}

void CharacterMoveSystem::NavUpdate() {
  if (m_bReachGoal) return;
  if (m_bHaveTargetTransform) {
    if (!m_TargetTrans) return ForceEndingReachGoal();
    // A new path is sought just when the target has moved since the last one.
    if (m_TargetTrans->position() != m_TargetPosition) {
      SetupMoveTo(m_TargetTrans->position(), m_OffsetFactor_ForFollow);
      if (!StartPath()) return ForceEndingReachGoal();
    }
    if (DistanceTo(m_TargetPosition) <= m_goal_distance) return ForceEndingReachGoal();
  }
  const Vec3 corner = m_NavPath.corners.at(m_iNowCornerCount);
  if (DistanceTo(corner) <= kNear) {
    // Of three corners the last has index 2, and 2 + 1 equals the size, so the way ends there.
    if (m_iNowCornerCount + 1 == m_NavPath.corners.size()) return ForceEndingReachGoal();
    return ReachGoal_Corner();
  }
  // Others may have pushed him off his line.
  if (glm::dot(Level(corner - object().position()), m_TargetDir) < 0.99f) SetLook(corner);
}

float CharacterMoveSystem::DistanceTo(const Vec3& point) const {
  const Vec3 way = point - object().position();
  return glm::length(Vec2(way.x, way.z));
}

void CharacterMoveSystem::StandOnGround() {
  object().SetPosition(NavMeshAgentTool::FindSafeNavMeshPoint(object().position()));
}

// ---- Looks

void CharacterMoveSystem::SetLook(const Vec3& point) {
  const Vec3 direction = Level(point - object().position());
  // Asking again for the same direction doesn't start the turn anew.
  if (direction == m_TargetDir) return;
  m_TargetDir = direction;
  SetTransformForward_Lerp(direction, 0);
}

void CharacterMoveSystem::SetLookQuick(const Vec3& direction) {
  m_TargetDir = Level(direction);
  SetTransformForward_Lerp(direction, 1);
}

void CharacterMoveSystem::SetTransformForward_Lerp(const Vec3& direction, float start) {
  const Vec3 level = Level(direction);
  if (!m_bCanMove || level == Vec3(0)) return;
  // From a start of 1 on, both ends are the same, so the next LateUpdate finishes the turn in one
  // go.
  m_self_forward_from = start >= 1 ? level : object().forward();
  m_self_forward_to = level;
  m_self_forward_lerp_timer = start;
  m_turning = true;
}

void CharacterMoveSystem::LateUpdate() {
  if (!m_turning || m_bIsDead || (m_fcom && m_fcom->m_bIsFlying)) return;
  // At 60 frames a second each adds about 0.37, so a turn from 0 is done in three.
  m_self_forward_lerp_timer = std::min(m_self_forward_lerp_timer + Time::delta * 22, 1.0f);
  object().SetForward(glm::mix(m_self_forward_from, m_self_forward_to, m_self_forward_lerp_timer));
  m_turning = m_self_forward_lerp_timer < 1;
}
