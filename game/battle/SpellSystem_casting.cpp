#include "engine/world/Motion.h"
#include "game/battle/SpellSystem.h"

namespace {

struct CastAnimation {
  std::string message;  // asks the caster for it
  std::string state;
};
const std::map<int, CastAnimation> animations{{1, {"A_Attack1", "attack1"}},  {2, {"A_Attack2", "attack2"}},
                                              {3, {"A_Attack3", "attack3"}},  {4, {"A_Attack4", "attack4"}},
                                              {5, {"A_Attack5", "attack5"}},  {6, {"A_Attack6", "attack6"}},
                                              {7, {"A_Attack7", "attack7"}},  {21, {"A_Start", "start"}},
                                              {22, {"A_Showing", "showing"}}, {23, {"A_End", "end"}}};

}  // namespace

int SpellSystem::AnimatoinStateId_To_AnimatorStateHash(int animation_id) {
  const auto animation = animations.find(animation_id);
  return animation == animations.end() ? -1 : StateHash(animation->second.state);
}

bool SpellSystem::SpellCasting(const Ref<SceneObject>& caster, const Ref<SceneObject>& target,
                               const std::string& spell_id) {
  return SpellCasting({.m_caster = caster, .m_target = target, .m_spellId = spell_id});
}
bool SpellSystem::SpellCasting(const SpellCastingParameters&) { return false; }
bool SpellSystem::SpellCasting(const Row<SpellParametersObj>&) { return false; }
bool SpellSystem::CheckCasterTargetAttackDistance(const SpellParametersObj&) { return true; }
Row<SpellParametersObj> SpellSystem::GetSpellParamForCaster(const Ref<SceneObject>& caster) const {
  return Lookup(m_dict_param_for_caster, caster);
}
void SpellSystem::Clear() {
  if (instance) instance->m_dict_param_for_caster.clear();
}

void SpellSystem::OnAttackAnimationStart(const Row<SpellParametersObj>&) {}
void SpellSystem::OnAttackHitEvent(const Row<SpellParametersObj>&) {}
void SpellSystem::AddAttackHitEventQueue(const Row<SpellParametersObj>& spell) { m_attack_hit_event_queue.push(spell); }
void SpellSystem::DoSpellEffectWithBullet(const Row<SpellAttackHitParameterObj>&) {}
void SpellSystem::DoPhysicalEffectWithBullet(const Row<SpellAttackHitParameterObj>&, bool, bool) {}
void SpellSystem::DrawSpellAttackRange(const Ref<SceneObject>&, const Row<SpellParametersObj>&) {}

void SpellSystem::Update() {}
void SpellSystem::LateUpdate() {}
