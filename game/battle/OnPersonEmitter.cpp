/*
 * Starts the spell's particle entries on one fighter, the caster or the target, and gives them the
 * caster's facing as direction.
 */
#include "game/battle/OnPersonEmitter.h"

#include "game/battle/SpellParametersObj.h"

REGISTER(OnPersonEmitter)
REGISTER(OnTargetEmitter)

bool OnPersonEmitter::SpellEmitting() { return EmitOnTarget(m_paramObj->m_caster); }
bool OnTargetEmitter::SpellEmitting() { return EmitOnTarget(m_paramObj->m_target); }

bool OnPersonEmitter::EmitOnTarget(const Ref<SceneObject>& fighter) {
  // Without a fighter no effect starts, but the sound and the repeat check still run.
  if (fighter) {
    for (const auto& entry : m_paramObj->m_src->m_particles) {
      EmitParticle(entry, fighter, fighter, m_paramObj->m_caster->forward(), entry.m_Particle_movetype, 10);
    }
  }
  PlaySound();
  CheckRepeat();
  return true;
}
