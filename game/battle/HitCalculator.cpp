/*
 * Passes on what an attack's colliders touch, and starts the spell's effect on fighters of the
 * camp that it is aimed at. IntialHitData has to supply the hit first, or OnTargetHit refuses each
 * target.
 */
#include "game/battle/HitCalculator.h"

#include "engine/world/Collider.h"
#include "game/battle/CharData.h"
#include "game/battle/ColliderHitUnit.h"
#include "game/battle/FightComponent.h"
#include "game/battle/FightComponentCenter.h"
#include "game/battle/GameTypes.h"
#include "game/battle/SpellSystem.h"

REGISTER(HitCalculator)

void HitCalculator::IntialHitData(const Row<SpellAttackHitParameterObj>& hit, const Ref<SceneObject>& target) {
  m_hitEffectParamObj = hit;
  m_AssignedAttackTarget = target;
}

void HitCalculator::CollectSubColliders() {
  for (const auto& collider : object().GetComponentsInChildren<Collider>()) {
    collider->trigger = m_trigger;
    const auto unit = collider->object().GetOrAdd<ColliderHitUnit>();
    // Ties each child collider's unit to this calculator; OnDestroy undoes it.
    unit->m_main = this;
    m_sub_collider_hit_units.push_back(unit);
  }
}

void HitCalculator::OnTriggerEnter(Ref<Collider> other) {
  // m_trigger picks which of the two kinds of contact counts, so the other is ignored.
  if (m_trigger) OnHitEvent(other);
}
void HitCalculator::OnCollisionEnter(Ref<Collider> other) {
  if (!m_trigger) OnHitEvent(other);
}

bool HitCalculator::OnTargetHit(const Ref<SceneObject>& fighter, const CharData& record) {
  if (!m_hitEffectParamObj) return false;
  const auto& spell = *m_hitEffectParamObj->m_parent;
  const int whom = static_cast<int>(spell.m_SpellAttackTargetType);
  // A caster of type 3 (Player_Team) with AttackToOpponent gives camp 2, so only records of type 2
  // are hit.
  if (record.m_game_type != GameTypes::CalcAttackFilterType(spell.m_caster_type, whom)) return false;
  // Each target gets its own copy, so one hit doesn't overwrite the target of another.
  const auto hit = m_hitEffectParamObj->Clone();
  hit->m_bullet_hit_target = fighter;
  SpellSystem::instance->DoSpellEffectWithBullet(hit);
  return true;
}

Vec3 HitCalculator::GetTargetHitPos(const Ref<SceneObject>& fighter) {
  if (!fighter) return Vec3(0);
  const auto component = FightComponentCenter::GetComponent(fighter);
  return component ? component->m_looks.GetEffectPoint(EmitFromType::Heart) : fighter->position();
}

void HitCalculator::OnDestroy() {
  for (const auto& unit : m_sub_collider_hit_units) {
    // Units may already be gone; those that outlive this object must not keep pointing to it.
    if (unit) unit->m_main = nullptr;
  }
}
