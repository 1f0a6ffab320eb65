/*
 * Remembers how an effect was made so that it can be used again. SaveRef has to run first: it
 * takes the pose that Reset restores and fills the lists that the other methods go through.
 */
#include "game/battle/ParticleUnit.h"

#include "game/battle/ParticleUnitManager.h"

REGISTER(ParticleUnit)

void ParticleUnit::SaveRef() {
  m_orig_rotation = object().localRotation();
  m_orig_scale = object().localScale();
  m_pss = object().GetComponentsInChildren<ParticleSystem>();
  m_anims = object().GetComponentsInChildren<Animator>();
}

void ParticleUnit::SetupLimits() {
  for (auto& animator : m_anims) animator->m_rootMotion = false;
  if (m_IgnoreGlobalParticleLimits) return;
  for (auto& system : m_pss) {
    // This only lowers: under a limit of 50, a system of 200 gets 50 and one of 20 keeps 20.
    system->m_maxParticles = std::min(system->m_maxParticles, ParticleUnitManager::s_EngineParticlesMaxLimits);
    system->m_castsShadow = false;
    system->m_receivesShadow = false;
  }
}

void ParticleUnit::Reset() {
  object().SetLocalRotation(m_orig_rotation);
  object().SetLocalScale(m_orig_scale);
}

void ParticleUnit::ActiveParticleSystem(bool bFlag) {
  for (auto& system : m_pss) {
    // Inactive systems are passed over at the start, but the stop reaches them too.
    if (bFlag && !system->object().activeSelf()) continue;
    if (bFlag) system->Restart();
    system->SetEmission(bFlag);
  }
  for (auto& animator : m_anims) animator->SetEnabled(bFlag);
}
