// Finds the fighters that a hit reaches, and takes or gives them health. They are served one hit a frame.
#pragma once

#include <queue>

#include "game/battle/SpellEffectBase.h"

class ValueEffectBase : public SpellEffectBase {
  COMPONENT(ValueEffectBase, SpellEffectBase)
  FIELD(SpellValueEffectDef, m_valEffectId);

  // For copies: the same hit again and again on one fighter, then the copy goes.
  void SetupRepeat(const Row<SpellAttackHitParameterObj>& hit, const Ref<SceneObject>& target);
  void RepeatSpellEffect();
  void UpdateMultiAttack();

 protected:
  void MultiAttack(const Ref<SceneObject>& attacker, const std::vector<Ref<SceneObject>>& targets,
                   const Row<SpellAttackHitParameterObj>& hit);

 private:
  struct MultiTargetEffectTask {
    Ref<SceneObject> m_caster;
    std::vector<Ref<SceneObject>> m_targets;
    Row<SpellAttackHitParameterObj> m_paramObj;
  };
  void LateUpdate() override { UpdateMultiAttack(); }
  void CheckRepeat();
  void DestroySelf();
  static void ProcessValueEffect_MultiTargets(const MultiTargetEffectTask& task);
  static bool ProcessValueEffect(const Ref<SceneObject>& attacker, const Ref<SceneObject>& target,
                                 const Row<SpellAttackHitParameterObj>& hit);

  int m_repeat_count = 0;
  float m_repeat_interval = 0.1f;
  Ref<SceneObject> m_repeat_target;
  std::queue<MultiTargetEffectTask> m_multi_target_task_queue;
};
