/*
 * Puts its object where the target's first particle is on each Update; with m_HideBySize, a size
 * of exactly 0 ends that.
 */
#include "game/battle/FollowSingleParticle.h"

REGISTER(FollowSingleParticle)

void FollowSingleParticle::Reset() {
  m_hide_flag = false;
  object().SetLocalPosition(Vec3(0));
}

void FollowSingleParticle::Update() {
  if (m_hide_flag || !m_TargetParticleSystem || m_TargetParticleSystem->particles().empty()) return;
  const Particle& first = m_TargetParticleSystem->particles().front();
  object().SetPosition(m_TargetParticleSystem->PlaceOf(first));
  if (!m_HideBySize || first.size != 0) return;
  // Stops both the following and the emission; Update then returns early until Reset clears the
  // flag.
  m_hide_flag = true;
  for (const auto& system : object().GetComponentsInChildren<ParticleSystem>(true)) system->SetEmission(false);
}
