/*
 * Takes a cast from the request to its emitters and hits. SpellCasting remembers the cast for its
 * caster, then either starts the effects at once or asks the caster for an animation. In the
 * second case OnAttackAnimationStart and OnAttackHitEvent carry on when they are called for that
 * animation. Hit frames wait in a queue that Update works off bit by bit, so caster, target and
 * distance can have changed by the time a frame is served, and some checks are made again.
 */
#include "engine/world/Motion.h"
#include "game/battle/CharGameEventMgr.h"
#include "game/battle/FightComponent.h"
#include "game/battle/FightComponentCenter.h"
#include "game/battle/ParticleEffectSystem.h"
#include "game/battle/ParticleUnitManager_emitters.h"
#include "game/battle/SpellEmitterBase.h"
#include "game/battle/SpellSystem.h"

namespace {

struct CastAnimation {
  std::string message;  // asks the caster for it
  std::string state;
};
// The keys are the values of m_Animid. An id that is not listed gets the hash -1 and sends no
// message, yet the cast still counts as done.
const std::map<int, CastAnimation> animations{{1, {"A_Attack1", "attack1"}},     {2, {"A_Attack2", "attack2"}},
                                              {3, {"A_Attack3", "attack3"}},     {4, {"A_Attack4", "attack4"}},
                                              {5, {"A_Attack5", "attack5"}},     {6, {"A_Attack6", "attack6"}},
                                              {7, {"A_Attack7", "attack7"}},     {21, {"A_to_Starting", "start"}},
                                              {22, {"A_to_Showing", "showing"}}, {23, {"A_to_Ending", "end"}}};

bool IsNormalSkill(const SpellParametersObj& spell) { return spell.m_SpellCategory == SpellCategory::NormalSkill; }

}  // namespace

int SpellSystem::AnimatoinStateId_To_AnimatorStateHash(int animation_id) {
  const auto animation = animations.find(animation_id);
  return animation == animations.end() ? -1 : StateHash(animation->second.state);
}

// ---- Casting

bool SpellSystem::SpellCasting(const Ref<SceneObject>& caster, const Ref<SceneObject>& target,
                               const std::string& spell_id) {
  // Level and category keep their defaults, 1 and None, so a cast made this way is not a normal
  // skill and skips the distance check.
  return SpellCasting({.m_caster = caster,
                       .m_casterType = FightComponent::GetTargetType(caster),
                       .m_target = target,
                       .m_spellId = spell_id});
}

bool SpellSystem::SpellCasting(const SpellCastingParameters& cast) {
  const auto spell = GenSpellParamObj(cast.m_spellId);
  // Stored before anything is checked: an unknown spell replaces the caster's earlier cast with
  // none, and a cast refused for its distance is still his latest.
  m_dict_param_for_caster[cast.m_caster] = spell;
  if (!spell) return false;
  spell->Setup(cast);
  return SpellCasting(spell);
}

bool SpellSystem::SpellCasting(const Row<SpellParametersObj>& spell) {
  if (!spell) return false;
  if (IsNormalSkill(*spell) && !CheckCasterTargetAttackDistance(*spell)) return false;
  if (spell->m_Animid == 0) spell->m_Animid = static_cast<int>(spell->m_src->m_AnimationStateId);
  if (spell->m_Animid <= 0) {  // nothing to wait for
    // Only m_SpellEmitter and m_SpellEffect start here; the sets for hit frames are not touched.
    StartEmitterEffect_Immediately(spell);
    return true;
  }
  spell->m_animatorStateHash = AnimatoinStateId_To_AnimatorStateHash(spell->m_Animid);
  if (const auto animation = animations.find(spell->m_Animid); animation != animations.end()) {
    GlobalCharGameEventMgr::DispatchMessage(spell->m_caster, animation->second.message);
  }
  return true;
}

bool SpellSystem::CheckCasterTargetAttackDistance(const SpellParametersObj& spell) {
  float distance = spell.GetAttackDistanceFixed();
  // No reach means no limit here, and a missing caster or target does not stop the cast either.
  if (distance <= 0 || !spell.m_caster || !spell.m_target) return true;
  distance += GetGirth(spell.m_target);
  const Vec3 way = spell.m_target->position() - spell.m_caster->position();
  // Squares are compared, which saves the root, and the small extra forgives rounding at the very
  // edge. A reach of 2 and a girth of 0.52 allow a squared distance of 6.3504 + 0.001.
  return glm::dot(way, way) <= distance * distance + 0.001f;
}

Row<SpellParametersObj> SpellSystem::GetSpellParamForCaster(const Ref<SceneObject>& caster) const {
  return Lookup(m_dict_param_for_caster, caster);
}

void SpellSystem::Clear() {
  if (instance) instance->m_dict_param_for_caster.clear();
}

// ---- From the animation to the hits

void SpellSystem::OnAttackAnimationStart(const Row<SpellParametersObj>& spell) {
  if (!spell || !spell->m_caster) return;
  spell->m_caster->Send(spell->m_src->m_BakeAnimShadow ? "StartBakeShadow" : "EndBakeShadow");
  StartEmitterEffect_Immediately(spell);
}

void SpellSystem::OnAttackHitEvent(const Row<SpellParametersObj>& spell) {
  // A normal skill whose target has moved out of reach loses the whole frame, its emitters
  // included. Other categories are queued without this check.
  if (!IsNormalSkill(*spell) || CheckCasterTargetAttackDistance(*spell)) m_attack_hit_event_queue.push(spell);
}

// One hit frame at a time, and more when many wait.
void SpellSystem::UpdateAttackHitEventProcess() {
  if (m_attack_hit_event_queue.empty()) return;
  // With 5 waiting one is served, with 25 three. The number is fixed before the loop, so frames
  // pushed meanwhile wait for the next update, and it never exceeds what is in the queue.
  for (std::size_t left = m_attack_hit_event_queue.size() / 10 + 1; left > 0; --left) {
    // This has to be a copy: pop destroys the element in the queue, and a reference to it would
    // dangle.
    const auto spell = m_attack_hit_event_queue.front();
    m_attack_hit_event_queue.pop();
    OnAttackHitEventProcess(spell);
  }
}

void SpellSystem::OnAttackHitEventProcess(const Row<SpellParametersObj>& spell) {
  // The frame may have waited for some updates, and the caster can be gone since.
  if (!spell->m_caster) return;
  // Nobody else hits a fighter while his burst runs.
  const auto& target = spell->m_target;
  if (FightComponentCenter::m_bPowerSpellWorking && target && target != spell->m_caster &&
      target == FightComponentCenter::m_PowerSpellWorkingTransform) {
    return;
  }
  if (!spell->m_src->m_EmitByTimes) {
    StartEmitterEffect_OnEvent(spell, spell->m_src->m_OnAttackHit_EmitterSetA);
    StartEmitterEffect_OnEvent(spell, spell->m_src->m_OnAttackHit_EmitterSetB);
  } else if (const auto* set = spell->GetBulletEmitterSet(spell->m_attack_hit_counter)) {
    StartEmitterEffect_OnEvent(spell, *set);
  }
}

void SpellSystem::StartEmitterEffect_Immediately(const Row<SpellParametersObj>& spell) {
  Emit(spell->MakeEmitter(spell->m_src->m_SpellEmitter));
  DoSpellEffct(spell->MakeHit(spell->m_src->m_SpellEffect), spell->m_target);
}

void SpellSystem::StartEmitterEffect_OnEvent(const Row<SpellParametersObj>& spell, const SpellBulletEmitterSet& set) {
  // The hit is made first because the emitter keeps it: bullets and the direct hit below work with
  // the same object.
  const auto hit = spell->MakeHit(set);
  Emit(spell->MakeEmitter(set, hit));
  // When bullets carry the hit, it must not be dealt here as well. A set with the flag but no
  // emitter has no bullets, so its hit is dealt directly.
  const bool with_bullets = set.m_AnimationEmitter && set.m_LongTermSkill;
  if (hit && !with_bullets && hit->CheckTargetInAttackDistance()) DoSpellEffct(hit, hit->m_target);
}

void SpellSystem::Emit(const Row<SpellEmitterParameterObj>& emitter) {
  if (!emitter) return;
  // An emitter kind that has no object in the scene throws nothing, and the hit goes on without
  // it.
  if (const auto base = GetSpellEmitterBase(emitter->m_src->m_SpellEmitterDef)) base->DoEmit(emitter);
}

void SpellSystem::DrawSpellAttackRange(const Ref<SceneObject>& caster, const Row<SpellParametersObj>& spell) {
  using Whom = SpellAttackTargetType;
  if (!spell || !ParticleEffectSystem::instance) return;
  const float distance = spell->GetAttackDistanceFixed();
  const bool helps = spell->m_SpellAttackTargetType == Whom::Myself || spell->m_SpellAttackTargetType == Whom::MyTeam;
  // Spells for the caster or his team get no marker, nor do those without a reach.
  if (helps || distance <= 0) return;
  ParticleUnitManager::SpellParticleEmitterStyleB marker;
  marker.SetupParticle(nullptr, caster, ParticleEffectSystem::instance->m_boss_attack_range_a, caster);
  marker.m_announces = FightComponentCenter::GetComponent(caster);
  marker.m_fFixedY = 0.019f;
  // A reach of 5 gives a scale of 8. The reach already includes the caster's own scale.
  marker.m_fScale = 2 * distance * 0.8f;
  marker.Generate();
}
