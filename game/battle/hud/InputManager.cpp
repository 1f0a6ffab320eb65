/*
 * Turns taps, the joystick and a lesson's wishes into orders for the hero, sent as messages to his
 * character. A tap becomes a ray, and what it hits decides: ground means walk or roll, an enemy
 * means attack. Both ways meet in StartMovingOnStage and AttackEnemy, which also place the marker
 * on the ground and the ring around the enemy. In joystick mode the detector rests, and the ring
 * follows the nearest enemy.
 */
#include "game/battle/hud/InputManager.h"

#include "engine/world/Collider.h"
#include "game/app/GameGlobalMode.h"
#include "game/app/GameGlobalVariables.h"
#include "game/battle/CharGameEventMgr.h"
#include "game/battle/GameEventDef_battle.h"
#include "game/battle/NavMeshAgentTool.h"
#include "game/battle/StageCharSystem.h"
#include "game/battle/hud/ForwardToCamera.h"
#include "game/battle/hud/GameEventDef_hud.h"
#include "game/battle/hud/StageCameraSystem.h"
#include "game/battle/hud/StageTouchPad.h"
#include "game/battle/stage/StageConfig.h"
#include "game/tutorial/TeachingManager.h"

REGISTER(InputManager)

namespace {

Ref<SceneObject> Hero() {
  return StageCharSystem::instance ? StageCharSystem::instance->m_roster.GetPlayer(0) : Ref<SceneObject>();
}

void Order(const std::string& message, const Argument& argument) {
  GlobalCharGameEventMgr::DispatchMessage(Hero(), message, argument);
}

// The ground, and what is around each enemy for fingers.
std::optional<RayHit> DoRayCasting(const Ray& ray) {
  return Physics::CastRay(ray, 100, LayerMask("Stage") | LayerMask("Enemy-Touch"));
}

// Who taps the open gate, or the ground that is seen through it, wants to go in.
Vec3 IntoGate(const Vec3& point) {
  const auto& gate = StageCharSystem::instance->GetPortal();
  const auto threshold = gate ? gate->GetComponent<Collider>() : nullptr;
  // A gate that is missing or whose collider is off leaves the point as it was.
  if (!threshold || !threshold->enabled()) return point;
  const Vec3 way = point - gate->position();
  // A box around the gate, 1.2 to either side and from -1.5 to 4.5 along z. With the gate at (0,
  // 0, 10), a tap at (1, 0, 14) means the gate, one at (2, 0, 10) the ground.
  const bool meant = std::abs(way.x) <= 1.2f && way.z >= -1.5f && way.z <= 4.5f;
  return meant ? gate->position() : point;
}

}  // namespace

void InputManager::Awake() {
  instance = this;
  // The ground is there for fingers alone: it would end every flight.
  for (int layer = 0; layer < 32; ++layer) Physics::SetLayersTouch(Layer("Stage"), layer, false);
  HideMouseEffect();
  HideTargetEffect();
  Listen(this, Event::MOUSE_EFFECT_HIDE, &InputManager::HideMouseEffect);
  Listen(this, Event::TARGET_EFFECT_HIDE, &InputManager::HideTargetEffect);
  // These callbacks point to this object, so OnDestroy has to take them back before a lesson calls
  // them again.
  TeachingManager::RegisterTeachingFuncByID(TeachingFuncID::WALK, {this, &InputManager::OnTutorialWalk});
  TeachingManager::RegisterTeachingFuncByID(TeachingFuncID::ATTACK, {this, &InputManager::OnTutorialAttackEnemy});
}

void InputManager::OnDestroy() {
  for (const auto id : {TeachingFuncID::WALK, TeachingFuncID::ATTACK}) {
    TeachingManager::RemoveTeachingFuncByID(static_cast<int>(id));
  }
}

void InputManager::Start() {
  // Done here and not in Awake, when the camera system may not have set its instance yet.
  m_touchDetector.Setup(StageCameraSystem::instance->m_3D_Camera, {this, &InputManager::OnClick});
}

void InputManager::Update() {
  if (!Hero() || GameGlobalVariables::m_bLockControl) return;
  if (GameGlobalVariables::m_bVirtualPadMode) {
    // If there is no enemy to pick, Show hides the ring.
    m_TargetEffect->Show(StageCharSystem::instance->PickupNearestEnemy(-1, false));
  } else {
    m_touchDetector.ScreenToRayByTouch();
  }
}

void InputManager::OnClick(const Ray& ray, bool double_click) {
  if (StageTouchCenter::m_touch_released || GameGlobalMode::IsPkMode() || GameGlobalMode::IsCartMode()) return;
  const auto hit = DoRayCasting(ray);
  if (!hit || GameGlobalVariables::m_bGameResult || !StageCharSystem::instance->CheckGamePlaying()) return;
  // The ray meets just two layers, so whatever is not ground belongs to an enemy.
  if (hit->object->layer == Layer("Stage")) {
    TapGround(IntoGate(hit->point), double_click);
  } else {
    AttackEnemy(hit->object);
  }
}

void InputManager::AttackEnemy(const Ref<SceneObject>& hit_object) {
  // The ray hits the collider for fingers; the enemy himself is the root above it.
  const auto enemy = hit_object->root();
  // A second tap on the same enemy repeats the order but not the event.
  if (m_TargetEnemy != enemy) {
    m_TargetEnemy = enemy;
    dispatchEvent(Event::TARGET_CHANGED, {.gameObj = enemy});
  }
  m_TargetEffect->Show(enemy);
  Order("AI_MoveToAutoAttack", enemy);
}

void InputManager::TapGround(const Vec3& point, bool double_click) {
  StageCharSystem::instance->AddUserInputEvent();
  Navigation::Path way;  // and not his own, on which he may still run
  // A single tap on ground that cannot be reached changes nothing: marker, ring and order stay. A
  // double tap skips this test and has its point corrected below instead.
  if (!double_click && !NavMeshAgentTool::CalculatePath(Hero()->position(), point, way)) return;
  HideTargetEffect();
  StartMovingOnStage(double_click ? NavMeshAgentTool::FindSafeNavMeshPoint(point) : point, double_click);
}

void InputManager::StartMovingOnStage(const Vec3& point, bool double_click) {
  if (double_click) {
    // A roll has no marker, and the one from an earlier walk would point to the wrong place.
    HideMouseEffect();
    return Order("AI_Roll", point);
  }
  // The joystick sets a new point near the hero again and again; a marker there would run ahead of
  // him.
  if (!GameGlobalVariables::m_bVirtualPadMode) {
    // Just above the ground, and below the ring, which lies at 0.02.
    m_MouseEffect->SetPosition({point.x, 0.01f, point.z});
    m_MouseEffect->SetActive(true);
  }
  Order("AI_MoveToPoint", point);
}

void InputManager::HideMouseEffect() { m_MouseEffect->SetActive(false); }
void InputManager::HideTargetEffect() { m_TargetEffect->Hide(); }

void InputManager::MoveByJoystick(Vec2 axes, float metres) {
  const auto hero = Hero();
  // A stick at rest gives no order, so the last one still holds.
  if (axes == Vec2(0) || !hero) return;
  m_JoystickHold = true;
  const auto& camera = StageCameraSystem::instance->m_3D_Camera->object();
  // The directions are the camera's, not the hero's: axes (0, 1) with 2 metres lead two metres
  // along its forward.
  const Vec3 way = (camera.right() * axes.x + camera.forward() * axes.y) * metres;
  StartMovingOnStage(NavMeshAgentTool::FindSafeNavMeshPoint(hero->position() + way), false);
}

// ---- What a lesson taps for the player

void InputManager::OnTutorialWalk() {
  // Goes past OnClick and its checks of mode and play, and does not draw the point into a gate.
  const auto hit = DoRayCasting(m_touchDetector.GetRayToPosition(TeachingManager::GetCurTeachingTargetPos()));
  if (hit) StartMovingOnStage(hit->point, false);
}

void InputManager::OnTutorialAttackEnemy() {
  // Unlocked first, so the player has control again even if no enemy is found below.
  GameGlobalVariables::m_bLockControl = false;
  const auto enemy = StageConfig::SceneGetCharacterObjectByGid(TeachingManager::GetCurTeachingTargetGid());
  const auto hit = enemy ? DoRayCasting(m_touchDetector.GetRayToPosition(enemy->position())) : std::nullopt;
  if (!hit) return;
  // Ground may be hit instead of the enemy; the hero then walks there.
  if (hit->object->layer == Layer("Stage")) {
    StartMovingOnStage(hit->point, false);
  } else {
    AttackEnemy(hit->object);
  }
}
