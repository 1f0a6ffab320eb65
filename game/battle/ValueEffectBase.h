// Finds the fighters that a hit reaches, and takes or gives them health. They are served one hit a frame.
#pragma once

#include <queue>

#include "game/battle/SpellEffectBase.h"

class ValueEffectBase : public SpellEffectBase {
  COMPONENT(ValueEffectBase, SpellEffectBase)
  FIELD(SpellValueEffectDef, m_valEffectId) = SpellValueEffectDef::None;

  // For copies: the same hit again and again on one fighter, then the copy goes.
  void SetupRepeat(const Row<SpellAttackHitParameterObj>& hit, const Ref<SceneObject>& target);
  void RepeatSpellEffect();
  void UpdateMultiAttack();

 protected:
  // The current hit, on all of these.
  void MultiAttack(std::vector<Ref<SceneObject>> targets);
  // On the caster when it is meant for his side, else on this fighter or the hit's target.
  void AttackOne(const Ref<SceneObject>& target);

 private:
  struct MultiTargetEffectTask {
    Row<SpellAttackHitParameterObj> m_paramObj;
    std::vector<Ref<SceneObject>> m_targets;
  };
  void LateUpdate() override { UpdateMultiAttack(); }
  void DestroySelf() { object().Destroy(); }

  std::queue<MultiTargetEffectTask> m_multi_target_task_queue;
  int m_repeat_count = 0;
  float m_repeat_interval = 0.1f;
  Ref<SceneObject> m_repeat_target;
};
