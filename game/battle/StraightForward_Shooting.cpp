/*
 * Fires a spell's particles from the caster in one or more directions. Each class only chooses a
 * way of moving and a set of angles; ShootAll turns the caster's view by each angle and lets
 * Shooting emit the particles. Sound and repeat check follow once for the whole set.
 */
#include "game/battle/StraightForward_Shooting.h"

#include "game/battle/ParticleUnitManager_emitters.h"
#include "game/battle/SpellParametersObj.h"

REGISTER(StraightForward_Shooting)
REGISTER(StraightForward_Target)
REGISTER(FanAttack_Shooting3)
REGISTER(Around_8_Shooting)

bool StraightForward_Shooting::SpellEmitting() { return ShootAll(ParticleMoveType::MoveForward, {0}); }
bool StraightForward_Target::SpellEmitting() { return ShootAll(ParticleMoveType::MoveToTarget, {0}); }
bool FanAttack_Shooting3::SpellEmitting() { return ShootAll(ParticleMoveType::MoveForward, {0, 15, -15}); }
bool Around_8_Shooting::SpellEmitting() {
  // Steps of 45 degrees close the circle; 360 would repeat the first shot.
  return ShootAll(ParticleMoveType::MoveForward, {0, 45, 90, 135, 180, 225, 270, 315});
}

bool StraightForward_Shooting::ShootAll(ParticleMoveType move_type, std::initializer_list<float> angles) {
  const Vec3 ahead = m_paramObj->m_caster->forward();
  // Turns about the vertical axis: looking along (0, 0, 1), an angle of 90 gives (1, 0, 0).
  for (const float angle : angles) Shooting(move_type, glm::angleAxis(glm::radians(angle), Vec3(0, 1, 0)) * ahead);
  PlaySound();
  CheckRepeat();
  return true;
}

void StraightForward_Shooting::Shooting(ParticleMoveType move_type, const Vec3& direction) const {
  const float reach = m_paramObj->m_parent->GetAttackDistanceFixed();
  for (const auto& entry : m_paramObj->m_src->m_particles) {
    EmitParticle(entry, m_paramObj->m_caster, m_paramObj->m_target, direction, move_type, reach);
  }
}
