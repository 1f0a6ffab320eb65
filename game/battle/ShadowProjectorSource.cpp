/*
 * Keeps a projector over the fighter's body and sizes it by the body's height above the ground.
 * The projector is a separate object, made when the shadow is first shown, so OnDestroy has to
 * remove it too.
 */
#include "game/battle/ShadowProjectorSource.h"

#include "engine/world/Light.h"
#include "game/battle/NavMeshAgentTool.h"

REGISTER(ShadowProjectorSource)

void ShadowProjectorSource::Awake() {
  m_eff_bip01 = object().FindChild("Bip01");
  if (!m_eff_bip01) m_eff_bip01 = &object();
  m_standing = m_eff_bip01->position().y - object().position().y;
}

void ShadowProjectorSource::OnDestroy() {
  if (m_shadow_projector) m_shadow_projector->Destroy();
}

void ShadowProjectorSource::EnableComponent() {
  FindGroundHeight();
  EnableShadow();
}

void ShadowProjectorSource::SetShown(bool shown) {
  if (shown && !m_shadow_projector) {
    m_shadow_projector = SceneObject::Make(object().name + " - Shadow");
    m_shadow_projector->AddComponent<Projector>()->aspectRatio = m_scale;
  }
  if (m_shadow_projector) m_shadow_projector->SetActive(shown);
}

void ShadowProjectorSource::FindGroundHeight() {
  // Asked only at the start and on request, not in each frame, so a jump leaves the ground height
  // as it was.
  m_ground_height = NavMeshAgentTool::FindSafeNavMeshPoint(m_eff_bip01->position()).y;
}

void ShadowProjectorSource::LateUpdate() {
  if (!m_shadow_projector || !m_shadow_projector->activeSelf()) return;
  const Vec3& body = m_eff_bip01->position();
  m_shadow_projector->SetPosition({body.x, m_ground_height + 1, body.z});
  // If the body stands at 1 metre, half is 0.5: at 0.25 the shadow has half its size, and never
  // less than 0.3 of it.
  m_shadow_projector->GetComponent<Projector>()->size = SizeAt(body.y - m_ground_height);
}
