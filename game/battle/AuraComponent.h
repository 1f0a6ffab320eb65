// One aura on one fighter: its clock, what it does when it starts, each time, and what it takes back at its end.
#pragma once

#include "game/battle/AuraDataMono.h"

class FightComponent;
class ParticleUnitHandler;

class AuraComponent : public Component {
  COMPONENT(AuraComponent, Component)

  std::string m_aura_name;
  Ref<SceneObject> m_caster;  // may be none
  Row<CharData> m_casterCharData;
  Ref<SceneObject> m_target;  // who has it
  Row<CharData> m_targetCharData;
  int m_level = 0;
  int m_hp_max_plus = 0;  // whole numbers, taken when it starts
  int m_hp_max_plus_p = 0;

  void Setup(const Ref<SceneObject>& caster, const Ref<SceneObject>& target, const Row<AuraDataMono>& param, int level,
             float dot_power, float extra_exit_time, int chain_level);
  void EnableAura();
  void RefreshAuraEffect();  // begins anew, with one more on the stack
  OPERATION(DisableAura);    // ends it; the fighter's record calls it, and death by name
  void DispatchDisableAura();

  // What is left of the damage behind the shield.
  float CheckAbsoptionValue(float damage);

  // By this aura's level, times its stack.
  float GetAuraEffectValue(const Row<CharData>& record, int index) const;
  float GetAuraEffectPercentage(const Row<CharData>& record, int index) const;
  float GetTriggerHpValue(const Row<CharData>& record) const;
  float GetTriggerHpPercentage(const Row<CharData>& record) const;
  float GetTriggerHpByRev(const Row<CharData>& record) const;
  const Row<AuraDataMono>& GetAuraData() const { return m_param; }
  float m_fStackCount() const { return m_fRealStackCount == 0 ? 1 : m_fRealStackCount; }

 private:
  void Update() override;
  void StartEffects();
  void DefineHp();
  void StartPhysicalEffect();
  void DoAuraEffect();
  void MakeHealFromAura();
  void MakeDamageFromAura();
  float AttackPart() const;
  void CheckDead();
  void ShowParticle();
  void OnParticleReady(const Ref<ParticleUnitHandler>& particle);
  void OnParticleEnd() { m_Particle_xform = nullptr; }

  Row<AuraDataMono> m_param;
  Ref<FightComponent> m_fcom;
  Ref<ParticleUnitHandler> m_Particle_xform;
  bool m_particle_asked = false;
  float m_fNewRunningSpeed_Delta = 0;
  float m_fNewAttackingSpeed_Delta = 0;
  float m_fRealStackCount = 0;
  bool m_bAbsoption = false;  // the shield is up
  float m_iAbsoptionValue = 0;
  bool m_bAuraEnabled = false;
  bool m_bCharDataAttached = false;
  float m_fAuraTimer = 0;
  int m_iIntervalTimes = 0;
  float m_fAuraExitTime = 0;
  float m_iAddDotPower = 0;
  int m_SpellEffectAndAuraLevel = 2;
};
