/*
 * Ties the settings of a spell to one cast, and makes the emitters and hits of that cast. Setup
 * has to run before the Make methods, since they copy caster and target as they are at that
 * moment. Everything made points back to its cast through m_parent and reads level, category and
 * reach from there.
 */
#include "game/battle/SpellParametersObj.h"

#include "game/battle/SpellSystem.h"

// The types are read through m_src because src has been moved from by then. That works only while
// m_src is declared before them in the struct. src must not be null.
SpellParametersObj::SpellParametersObj(Row<SpellParametersMono> src)
    : m_src(std::move(src)),
      m_SpellAttackTargetType(m_src->m_SpellAttackTargetType),
      m_SpellAttackType(m_src->m_SpellAttackType) {}

void SpellParametersObj::Setup(const SpellCastingParameters& cast) {
  m_caster = cast.m_caster;
  m_caster_type = cast.m_casterType;
  m_target = cast.m_target;
  m_target_type = cast.m_targetType;
  m_Animid = cast.m_attackAnimId;
  m_Level = cast.m_spellLevel;
  m_SpellCategory = cast.m_spellCategory;
  m_SpellAffectParam = cast.m_affectParam;
}

Row<SpellParametersObj> SpellParametersObj::Clone() const {
  // The copy shares the settings row but has its own identity for shared_from_this, so emitters
  // and hits made from it have the copy as their parent, not the original.
  auto copy = std::make_shared<SpellParametersObj>(*this);
  copy->m_attack_hit_counter = 0;
  return copy;
}

float SpellParametersObj::GetAttackDistanceFixed() const {
  // Negative settings count as 0. A casting distance of 2 and a delta of 0.5 give 2.5, and a
  // caster with scale 1.5 reaches 3.75.
  const float distance = std::max(m_src->m_CastingDistance, 0.0f) + std::max(m_src->m_AttackDistanceDelta, 0.0f);
  return distance > 0 && m_caster ? distance * m_caster->localScale().x : distance;
}

const SpellBulletEmitterSet* SpellParametersObj::GetBulletEmitterSet(int hit_number) const {
  const auto& sets = m_src->m_BulletEmitters;
  // Frame 1 takes sets[0]. A counter still at 0, as in a new clone, gives none.
  return hit_number >= 1 && hit_number <= static_cast<int>(sets.size()) ? &sets[hit_number - 1] : nullptr;
}

Row<SpellEmitterParameterObj> SpellParametersObj::MakeEmitter(const Row<SpellEmitterParameterMono>& src) {
  if (!src) return nullptr;
  auto emitter = MakeRow<SpellEmitterParameterObj>();
  // shared_from_this needs a cast that is owned by a shared pointer; on one that lives on the
  // stack it throws.
  emitter->m_parent = shared_from_this();
  emitter->m_src = src;
  emitter->m_caster = m_caster;
  emitter->m_target = m_target;
  return emitter;
}

Row<SpellEmitterParameterObj> SpellParametersObj::MakeEmitter(const SpellBulletEmitterSet& set,
                                                              const Row<SpellAttackHitParameterObj>& hit) {
  auto emitter = MakeEmitter(set.m_AnimationEmitter);
  if (!emitter) return nullptr;
  emitter->m_hitEffectObj = hit;
  emitter->m_iRepeatEmit = set.m_RepeatEmit;
  emitter->m_fRepeatEmit_Interval = set.m_RepeatEmitInterval;
  return emitter;
}

Row<SpellAttackHitParameterObj> SpellParametersObj::MakeHit(const Row<SpellAttackHitParameterMono>& src) {
  if (!src) return nullptr;
  auto hit = MakeRow<SpellAttackHitParameterObj>();
  hit->m_parent = shared_from_this();
  hit->m_src = src;
  hit->m_ParentSpellId = m_src->m_SpellName;
  hit->m_caster = m_caster;
  hit->m_target = m_target;
  hit->m_SpellAttackTargetType = m_SpellAttackTargetType;
  hit->m_SpellAttackType = m_SpellAttackType;
  return hit;
}

Row<SpellAttackHitParameterObj> SpellParametersObj::MakeHit(const SpellBulletEmitterSet& set) {
  auto hit = MakeHit(set.m_HitedEffect);
  if (!hit) return nullptr;
  hit->m_HitShakeType = set.m_HitShakeType;
  hit->m_HitShakeValue = set.m_HitShakeValue;
  hit->m_repeat_count = set.m_RepeatHit;
  hit->m_repeat_interval = set.m_RepeatHitInterval;
  // A set's own types count only for spells that emit by times; sets A and B keep those of the
  // spell even with the flag on.
  if (m_src->m_EmitByTimes && set.m_CustomAttackType) {
    hit->m_SpellAttackTargetType = set.m_SpellAttackTargetType;
    hit->m_SpellAttackType = set.m_SpellAttackType;
  }
  return hit;
}

Row<SpellAttackHitParameterObj> SpellAttackHitParameterObj::Clone() const {
  auto copy = MakeRow(*this);
  copy->m_is_normal_skill = m_parent->m_SpellCategory == SpellCategory::NormalSkill;
  return copy;
}

bool SpellAttackHitParameterObj::CheckTargetInAttackDistance() const {
  const float casting_distance = m_parent->m_src->m_CastingDistance;
  // A casting distance of exactly 0 means no limit, whatever the delta says; a negative one
  // reaches nobody but the caster himself.
  if (!m_target || m_target == m_caster || casting_distance == 0) return true;
  if (casting_distance < 0 || !m_caster) return false;
  const Vec3 way = m_target->position() - m_caster->position();
  const float distance = m_parent->GetAttackDistanceFixed() + SpellSystem::GetGirth(m_target);
  return glm::dot(way, way) <= distance * distance;
}
