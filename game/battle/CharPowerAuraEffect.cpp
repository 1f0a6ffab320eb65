/*
 * Fetches a glow by its id and keeps at most one copy of it following the fighter until it is
 * switched off.
 */
#include "game/battle/CharPowerAuraEffect.h"

#include "game/battle/CharParticles.h"
#include "game/battle/ParticleEffectSystem.h"

REGISTER(CharPowerAuraEffect)

void CharPowerAuraEffect::EnablePowerAuraParticle() {
  DisablePowerAuraParticle();
  m_EnableFlag = true;
  if (m_PowerAuraParticleId.empty()) return;
  ParticleEffectSystem::GetParticleTemplate(m_PowerAuraParticleId, [self = Ref(this)](const auto& glow) {
    // The template may arrive late. By then the component may be gone or switched off, or an
    // earlier request may have made the glow already.
    if (!self || !self->m_EnableFlag || self->m_PowerAuraParticleTransform || !glow) return;
    self->m_PowerAuraParticleTransform = CharParticles::BindTransform(self->object(), glow, "", false);
  });
}

void CharPowerAuraEffect::DisablePowerAuraParticle() {
  m_EnableFlag = false;
  if (m_PowerAuraParticleTransform) m_PowerAuraParticleTransform->Destroy();
}
