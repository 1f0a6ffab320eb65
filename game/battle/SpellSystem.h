// Turns casts into animations, emitters and hits.
#pragma once

#include <queue>

#include "game/battle/SpellParametersObj.h"

class PhysicalEffectBase;
class SpellEmitterBase;
class ValueEffectBase;

// One in every fight. The emitters and effects that it knows lie below its object, in a child that is switched off.
class SpellSystem : public Component {
  COMPONENT(SpellSystem, Component)
  static inline Ref<SpellSystem> instance;

  // ---- What the settings say. Unknown spells have no time, no reach and no icon.
  static float GetSpellCD(const std::string& spell_id);
  static float GetSpellCastingDistance(const std::string& spell_id);
  static float GetSpellCastingDistanceOfCaster(const std::string& spell_id, const Ref<SceneObject>& caster);
  static float GetGirth(const Ref<SceneObject>& target);  // who is wide is reached from so much farther away
  static std::string GetSpellIconId(const std::string& spell_id);
  static SpellAttackTargetType GetSpellAttackTargetType(const std::string& spell_id);
  static Row<SpellParametersObj> GenSpellParamObj(const std::string& spell_id);
  static int AnimatoinStateId_To_AnimatorStateHash(int animation_id);  // -1 for an unknown one

  // ---- Emitters and effects, or none
  Ref<SpellEmitterBase> GetSpellEmitterBase(SpellEmitterDef id) const;
  Ref<PhysicalEffectBase> GetPhysicalEffect(SpellPhysicalEffectDef id) const;  // ready for its next hit
  Ref<ValueEffectBase> GetValueEffect(SpellValueEffectDef id) const;

  // ---- Casting. True when the caster may.
  bool SpellCasting(const Ref<SceneObject>& caster, const Ref<SceneObject>& target, const std::string& spell_id);
  bool SpellCasting(const SpellCastingParameters& cast);
  bool SpellCasting(const Row<SpellParametersObj>& spell);
  static bool CheckCasterTargetAttackDistance(const SpellParametersObj& spell);
  // The latest cast of a fighter, or none.
  Row<SpellParametersObj> GetSpellParamForCaster(const Ref<SceneObject>& caster) const;
  static void Clear();  // forgets these

  // ---- The caster's animation begins, and comes to a hit frame. Each hit frame has a copy of the cast.
  void OnAttackAnimationStart(const Row<SpellParametersObj>& spell);
  void OnAttackHitEvent(const Row<SpellParametersObj>& spell);

  // ---- Hits
  void DoSpellEffectWithBullet(const Row<SpellAttackHitParameterObj>& hit);
  void DoPhysicalEffectWithBullet(const Row<SpellAttackHitParameterObj>& hit, bool damage, bool critical);

  // Shows on the ground how far a boss reaches.
  static void DrawSpellAttackRange(const Ref<SceneObject>& caster, const Row<SpellParametersObj>& spell);

  // ---- What spells and auras sound and look like, each id once: for who loads it before the fight.
  static List<std::string> CollectSoundIdsFromSpells(const List<std::string>& spell_ids);
  static List<std::string> CollectParticleIdsFromSpells(const List<std::string>& spell_ids);
  static List<std::string> CollectAuraSoundIdsFromAuraIds(const List<std::string>& aura_ids);
  static List<std::string> CollectParticleIdsFromAruaIds(const List<std::string>& aura_ids);

 private:
  void Awake() override;
  void Update() override { UpdateAttackHitEventProcess(); }
  void LateUpdate() override { UpdateValEffect(); }

  static void SetLayer();
  void InitSpellDict();
  void UpdateAttackHitEventProcess();
  void OnAttackHitEventProcess(const Row<SpellParametersObj>& spell);
  void StartEmitterEffect_Immediately(const Row<SpellParametersObj>& spell);
  void StartEmitterEffect_OnEvent(const Row<SpellParametersObj>& spell, const SpellBulletEmitterSet& set);
  void Emit(const Row<SpellEmitterParameterObj>& emitter);
  void DoSpellEffct(const Row<SpellAttackHitParameterObj>& hit, const Ref<SceneObject>& target);
  void StartValueEffect(const Ref<ValueEffectBase>& effect, const Row<SpellAttackHitParameterObj>& hit,
                        const Ref<SceneObject>& target);
  void UpdateValEffect();

  std::map<SpellEmitterDef, Ref<SpellEmitterBase>> m_dict_emitters;
  std::map<SpellPhysicalEffectDef, Ref<PhysicalEffectBase>> m_dict_phyEffects;
  std::map<SpellValueEffectDef, Ref<ValueEffectBase>> m_dict_valEffects;
  std::queue<Row<SpellParametersObj>> m_attack_hit_event_queue;
  std::unordered_map<Ref<SceneObject>, Row<SpellParametersObj>> m_dict_param_for_caster;
};
