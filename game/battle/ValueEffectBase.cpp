/*
 * Deals a spell's hits to its targets. MultiAttack queues a group of targets with the spell's
 * parameters, and each UpdateMultiAttack takes one group and runs every target through
 * ProcessValueEffect, which settles damage, auras, particles and death. Repeated spells call
 * SpellEffectAt on a timer and destroy themselves after the last round.
 */
#include "game/battle/ValueEffectBase.h"

#include "game/app/SoundManager.h"
#include "game/battle/AuraSystem.h"
#include "game/battle/CharGameEventMgr.h"
#include "game/battle/FightComponent.h"
#include "game/battle/FightComponentCenter.h"
#include "game/battle/FightSystem.h"
#include "game/battle/ParticleUnitManager_emitters.h"
#include "game/battle/SpellSystem.h"
#include "game/battle/StageCharSystem.h"

REGISTER(ValueEffectBase)

namespace {

using Hit = Row<SpellAttackHitParameterObj>;

void GenerateHitParticle(const Hit& hit, const Ref<SceneObject>& target) {
  const auto show = [&](const std::string& id, ParticleMoveType move_type) {
    if (id.empty()) return;
    ParticleUnitManager::AttackHitParticleUnit particle;
    particle.m_SpellAttackHitParamObj = hit;
    particle.SetupParticle(nullptr, nullptr, id, target);
    particle.SetupMoveType(EmitFromType::Base, move_type);
    particle.Generate();
  };
  show(hit->m_src->m_Particle_A, hit->m_src->m_Particle_A_movetype);
  show(hit->m_src->m_Particle_B, hit->m_src->m_Particle_B_movetype);
}

void TargetHitProcess(const Hit& hit, const Ref<SceneObject>& target, const AttackResult& result) {
  GenerateHitParticle(hit, target);
  // The parameters are shared by all targets of a group, so the target is written into a copy.
  const auto own_hit = hit->Clone();
  own_hit->m_target = target;
  own_hit->m_bullet_hit_target = target;
  SpellSystem::instance->DoPhysicalEffectWithBullet(own_hit, result.m_bDamage, result.m_bCritical);
}

// Whether the hit did what it was meant to.
bool ProcessValueEffect(const Hit& hit, const Ref<SceneObject>& target) {
  if (!target) return false;
  const auto& attacker = hit->m_caster;
  if (const auto fighter = FightComponentCenter::GetComponent(target)) {
    if (fighter->IsPowerExplosionProcessing()) return false;
    // Nobody has to pass this check against himself, so a spell on the caster skips it.
    if (target != attacker && fighter->CheckOpValue(attacker, hit->m_is_normal_skill)) return false;
  }
  // Comes first because auras, particles and death all depend on its result.
  const auto result = FightSystem::ProcessSpellValueEffect(attacker, target, *hit);
  AuraSystem::ProcessAddTriggerAura(attacker, target, hit, result);
  TargetHitProcess(hit, target, result);
  if (result.m_bDead) {
    StageCharSystem::instance->SetTargetDead(target);
  } else {
    // Only for those who survived the hit.
    AuraSystem::ProcessAuraEffect(attacker, target, hit, result);
  }
  GlobalCharGameEventMgr::DispatchMessage(target, "AI_BeHit", attacker);
  // Damage thrown back can kill the attacker, whether or not the target died.
  if (result.m_bDead_Rebound) StageCharSystem::instance->SetTargetDead(attacker);
  // Decides about the hit sound. False does not mean that nothing happened, since auras have been
  // handled by then.
  return result.m_bDamage;
}

}  // namespace

void ValueEffectBase::SetupRepeat(const Hit& hit, const Ref<SceneObject>& target) {
  Setup(hit);
  m_repeat_target = target;
  // Counts the rounds after the first, so the limit of 20 allows 21 in all.
  m_repeat_count = std::min(hit->m_repeat_count, 20);
  // Without a positive interval the present one is kept.
  if (hit->m_repeat_interval > 0) m_repeat_interval = hit->m_repeat_interval;
}

void ValueEffectBase::RepeatSpellEffect() {
  if (!m_paramObj->m_caster) return DestroySelf();
  SpellEffectAt(m_repeat_target);
  // Tested before it is lowered: a count of 2 gives three rounds, at 2, 1 and 0.
  if (m_repeat_count-- > 0) {
    CallLater(m_repeat_interval, &ValueEffectBase::RepeatSpellEffect);
  } else {
    // The second of delay leaves time for groups still queued in this object.
    CallLater(1, &ValueEffectBase::DestroySelf);
  }
}

void ValueEffectBase::MultiAttack(std::vector<Ref<SceneObject>> targets) {
  if (targets.empty()) return;  // a miss delays nobody's hit
  // Floods of hits are cut off.
  if (m_multi_target_task_queue.size() <= 100) m_multi_target_task_queue.push({m_paramObj, std::move(targets)});
}

void ValueEffectBase::AttackOne(const Ref<SceneObject>& target) {
  const auto whom = m_paramObj->m_SpellAttackTargetType;
  // Both types hit the caster alone here, whatever target was passed.
  if (whom == SpellAttackTargetType::Myself || whom == SpellAttackTargetType::MyTeam) {
    MultiAttack({m_paramObj->m_caster});
  } else {
    MultiAttack({target ? target : m_paramObj->m_target});
  }
}

void ValueEffectBase::UpdateMultiAttack() {
  if (m_multi_target_task_queue.empty()) return;
  // Copied and removed before the hits are dealt, so that a hit which queues another group cannot
  // disturb this one.
  const auto task = m_multi_target_task_queue.front();
  m_multi_target_task_queue.pop();
  bool hit_somebody = false;
  // The |= does not stop at the first success, so every target is processed. The sound is played
  // once for the group.
  for (const auto& target : task.m_targets) hit_somebody |= ProcessValueEffect(task.m_paramObj, target);
  if (hit_somebody) SoundManager::PlaySound(task.m_paramObj->m_src->m_HitSound, 1);
}
