/*
 * Makes a copy of each listed effect at the start and destroys the copies with the component.
 * BindTransform also serves callers without this component, who then have to destroy what they
 * get.
 */
#include "game/battle/CharParticles.h"

#include "game/battle/SpellEffectBase.h"

REGISTER(CharParticles)

void CharParticles::Start() {
  for (auto& entry : m_particles_params) {
    if (!entry.m_transform) continue;
    m_particles.push_back(BindTransform(object(), entry.m_transform, entry.m_target_at, entry.m_attach_flag));
  }
}

void CharParticles::OnDestroy() {
  for (auto& particle : m_particles) {
    // A copy may have gone before its figure, so each is checked.
    if (particle) particle->Destroy();
  }
}

Ref<SceneObject> CharParticles::BindTransform(SceneObject& figure, const Template<SceneObject>& particle,
                                              const std::string& target_at, bool attach_flag) {
  Ref<SceneObject> node = target_at.empty() ? nullptr : figure.FindChild(target_at);
  if (!node) node = &figure;
  // Attached, the copy is a child of the node and sits at its origin; otherwise it has no parent,
  // starts at the node's position and is made to follow.
  const auto made = Copy(particle, attach_flag ? node : nullptr);
  if (attach_flag) {
    made->SetLocalPosition(Vec3(0));
  } else {
    made->SetPosition(node->position());
    SpellEffectBase::AddSatelliteFollowing(made, node);
  }
  return made;
}
