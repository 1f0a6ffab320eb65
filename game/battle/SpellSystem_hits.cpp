/*
 * Applies a hit to its target. DoSpellEffct shakes the camera if the hit asks for it, then runs
 * the value effect or, where none is found, the physical one. Setup hands an effect the hit, so it
 * has to come before SpellEffectAt. UpdateValEffect moves on the multi-attacks of the effects in
 * the dictionary.
 */
#include "game/battle/PhysicalEffectBase.h"
#include "game/battle/SpellSystem.h"
#include "game/battle/ValueEffectBase.h"
#include "game/battle/hud/StageCameraSystem.h"

// A hit with a value effect harms or heals, and its targets react to that; one without only pushes.
void SpellSystem::DoSpellEffct(const Row<SpellAttackHitParameterObj>& hit, const Ref<SceneObject>& target) {
  if (!hit) return;
  if (hit->m_HitShakeValue > 0 && StageCameraSystem::instance) {
    StageCameraSystem::instance->CameraShock(hit->m_HitShakeType, hit->m_HitShakeValue, hit->m_caster);
  }
  if (const auto value = GetValueEffect(hit->m_src->m_ValueEffect)) {
    StartValueEffect(value, hit, target);
  } else if (const auto physical = GetPhysicalEffect(hit->m_src->m_PhysicalEffect)) {
    physical->Setup(hit);
    physical->SpellEffectAt(target);
  }
}

void SpellSystem::StartValueEffect(const Ref<ValueEffectBase>& effect, const Row<SpellAttackHitParameterObj>& hit,
                                   const Ref<SceneObject>& target) {
  if (hit->m_repeat_count > 0 && target) {
    // A repeating hit works on a copy of the effect's object, so a later hit's Setup on the
    // looked-up effect leaves its repeats alone. A count of 0 or an empty target takes the plain
    // path below.
    const auto copy = Copy(effect->object())->GetComponent<ValueEffectBase>();
    copy->SetupRepeat(hit, target);
    copy->RepeatSpellEffect();
  } else {
    effect->Setup(hit);
    effect->SpellEffectAt(target);
  }
}

void SpellSystem::DoSpellEffectWithBullet(const Row<SpellAttackHitParameterObj>& hit) {
  DoSpellEffct(hit, hit->m_bullet_hit_target);
}

void SpellSystem::DoPhysicalEffectWithBullet(const Row<SpellAttackHitParameterObj>& hit, bool damage, bool critical) {
  const auto physical = GetPhysicalEffect(hit->m_src->m_PhysicalEffect);
  if (!physical) return;
  physical->Setup(hit);
  physical->SpellEffectAt(hit->m_bullet_hit_target, damage, critical);
}

void SpellSystem::UpdateValEffect() {
  for (const auto& [id, effect] : m_dict_valEffects) effect->UpdateMultiAttack();
}
