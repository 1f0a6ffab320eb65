/*
 * Moves a UI object over its target each frame. The head's place in the world goes through the
 * stage camera to a screen point, and from there through the UI's camera back to a place in the
 * UI. Without a target the object stays where it was last put.
 */
#include "game/battle/hud/TransformScreenPointCapture.h"

#include "game/battle/FightComponent.h"
#include "game/battle/FightComponentCenter.h"
#include "game/battle/hud/StageCameraSystem.h"

REGISTER(TransformScreenPointCapture)

void TransformScreenPointCapture::SetupFocusTarget(const Ref<SceneObject>& target) {
  m_focus_target = target;
  const auto fighter = FightComponentCenter::GetComponent(target);
  // Looked up once for each target; somebody without a FightComponent has no head point.
  m_head_dummy = fighter ? fighter->m_looks.GetEffectPointDummy(EmitFromType::Head) : nullptr;
}

void TransformScreenPointCapture::ReleaseFocusTarget() {
  m_focus_target = nullptr;
  m_head_dummy = nullptr;
}

void TransformScreenPointCapture::UpdateScreenPoint() {
  if (!m_focus_target) return;
  if (!m_widget_camera) m_widget_camera = object().GetComponentInParents<Camera>();
  const auto& stage = StageCameraSystem::instance;
  const auto camera = stage && stage->m_MainCamera ? stage->m_MainCamera : Camera::Main();
  if (!camera || !m_widget_camera) return;
  const Vec3 head =
      m_head_dummy ? m_head_dummy->position() + Vec3(0, 0.1f, 0) : m_focus_target->position() + Vec3(0, 0.9f, 0);
  Vec3 point = camera->ToScreen(head);
  if (point.z <= 0) point.x = -10'000;  // behind the camera: else he would be seen mirrored
  const Vec3 place = m_widget_camera->ToWorld(point);
  // Keeps its own depth, so its order among the other UI pieces doesn't change.
  object().SetPosition({place.x, place.y, object().position().z});
}
