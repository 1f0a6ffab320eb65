/*
 * Runs one aura from start to end. Setup stores who, what and how strong, and has to come before
 * EnableAura, which enters the aura in the target's record and applies what happens once. Update
 * then keeps the clock: a lasting aura waits for its exit time, an interval aura calls
 * DoAuraEffect after each gap. The end is asked for through the target's record, and DisableAura
 * takes back what StartEffects did to the speeds, so such changes must be kept in the deltas.
 */
#include "game/battle/AuraComponent.h"

#include <cmath>

#include "game/app/GameEventManager.h"
#include "game/app/SoundManager.h"
#include "game/battle/AuraSystem.h"
#include "game/battle/CharData.h"
#include "game/battle/FightComponent.h"
#include "game/battle/FightComponentCenter.h"
#include "game/battle/FightSystem.h"
#include "game/battle/GameEventDef_battle.h"
#include "game/battle/ParticleUnitManager.h"
#include "game/battle/PhysicalEffectBase.h"
#include "game/battle/SpellSystem.h"
#include "game/battle/StageCharSystem.h"
#include "game/battle/hud/StageCameraSystem.h"

REGISTER(AuraComponent)

void AuraComponent::Setup(const Ref<SceneObject>& caster, const Ref<SceneObject>& target,
                          const Row<AuraDataMono>& param, int level, float dot_power, float extra_exit_time,
                          int chain_level) {
  m_aura_name = param->m_AuraName;
  m_param = param;
  m_caster = caster;
  m_casterCharData = StageCharSystem::instance->m_roster.GetCharDataByTransform(caster);
  m_target = target;
  m_targetCharData = StageCharSystem::instance->m_roster.GetCharDataByTransform(target);
  m_fcom = FightComponentCenter::GetComponent(target);
  m_level = level;
  m_iAddDotPower = dot_power;
  // With 5 seconds in the settings and 2 extra, the aura ends after 7.
  m_fAuraExitTime = param->m_exit_time + extra_exit_time;
  m_SpellEffectAndAuraLevel = chain_level;
}

// ---- Its beginning

void AuraComponent::EnableAura() {
  // Without a record, or when the record refuses, nothing has been applied yet and nothing needs
  // taking back. The next Update removes the component.
  m_bCharDataAttached = m_targetCharData && m_targetCharData->AddAuraCom(m_aura_name, m_param, this);
  if (!m_bCharDataAttached) return;
  if (m_param->m_RemoveNegativeAura) m_targetCharData->RemoveAuraCom_NegativeAuras();
  // An interval aura shows its particle with its first effect instead, in DoAuraEffect.
  if (!m_param->m_interval_effect) ShowParticle();
  RefreshAuraEffect();
  StartEffects();
  if (m_param->m_DefineHp > 0 || m_param->m_DefineHpPercentage > 0) DefineHp();
  if (m_param->m_camera_shock_value > 0 && StageCameraSystem::instance) {
    StageCameraSystem::instance->CameraShock(m_param->m_camera_shock_type,
                                             static_cast<float>(m_param->m_camera_shock_value), m_target);
  }
  StartPhysicalEffect();
  if (m_param->m_LockSpell) dispatchEvent(Event::SPELL_LOCK, {.bData = true, .gameObj = m_target});
  if (!m_param->m_StartSound.empty()) SoundManager::PlaySound(m_param->m_StartSound);
  // A time of 0 is valid, as it means no end. Update stays idle only when both times are below 0.
  m_bAuraEnabled = m_fAuraExitTime >= 0 || static_cast<float>(m_param->m_effect_times) * m_param->m_effect_gap >= 0;
}

// Runs once per aura. A later refresh raises the stack but does not come back here, so shield,
// speeds and health bonus keep the amounts from the start.
void AuraComponent::StartEffects() {
  for (int i = 0; i < static_cast<int>(m_param->m_AuraEffect.size()); ++i) {
    const auto& effect = m_param->m_AuraEffect[i];
    const float value = GetAuraEffectValue(m_targetCharData, i);
    if (effect.m_type == AURA_TYPE::Damage_Absoption) {
      m_bAbsoption = true;
      // A value of 100 with 20 more per level gives 160 at level 3, before the stack multiplies
      // it.
      m_iAbsoptionValue =
          std::ceil(effect.m_value + static_cast<float>(m_level) * effect.m_value_lv_gap) * m_fStackCount();
    } else if (effect.m_type == AURA_TYPE::SPD && m_fcom) {
      // A percentage of the ratio as it stands now: 20 on a ratio of 1.5 adds 0.3. The amount
      // itself is kept, because the ratio may be different at the end and the same percentage
      // would then take back too much or too little.
      const float delta = value * 0.01f * m_fcom->GetRunningSpeedRatio_Extra();
      m_fcom->AddRunningSpeedRatio_Extra(delta);
      m_fNewRunningSpeed_Delta += delta;
    } else if (effect.m_type == AURA_TYPE::ATK_SPD && m_fcom) {
      const float delta = value * 0.01f * m_fcom->GetAttackingSpeedRatio_Extra();
      m_fcom->AddAttackingSpeedRatio_Extra(delta);
      m_fNewAttackingSpeed_Delta += delta;
    } else if (effect.m_type == AURA_TYPE::MaxHp) {
      m_hp_max_plus = static_cast<int>(value);
      m_hp_max_plus_p = static_cast<int>(GetAuraEffectPercentage(m_targetCharData, i));
    }
  }
}

// Sets health to a fixed number of points or to a percentage of the maximum, whichever alone is
// above 0; with both set, health stays as it is. The dead are left alone, so this revives nobody.
// A change from 80 to 50 is passed on as 30 damage, a rise as a negative number.
void AuraComponent::DefineHp() {
  const float hp = m_targetCharData->HP();
  if (hp <= 0) return;
  float new_hp = hp;
  if (m_param->m_DefineHpPercentage <= 0) {
    new_hp = static_cast<float>(m_param->m_DefineHp);
  } else if (m_param->m_DefineHp <= 0) {
    new_hp = std::ceil(m_targetCharData->HpMaxFinal() * static_cast<float>(m_param->m_DefineHpPercentage) * 0.01f);
  }
  FightSystem::ShowDamageAndFixTargetHp(!m_param->m_DisableHpUI, m_casterCharData, m_targetCharData, 0, false,
                                        hp - new_hp, new_hp);
  CheckDead();
}

void AuraComponent::CheckDead() {
  if (m_targetCharData->HP() <= 0) StageCharSystem::instance->SetTargetDead(m_target);
}

void AuraComponent::StartPhysicalEffect() {
  if (m_param->m_PhysicalEffect == SpellPhysicalEffectDef::None || !SpellSystem::instance) return;
  const auto effect = SpellSystem::instance->GetPhysicalEffect(m_param->m_PhysicalEffect);
  if (!effect) return;
  // The effect gets its aura first, before it acts on the target.
  effect->SetupAura(this);
  effect->SpellEffectAt(m_target);
}

void AuraComponent::RefreshAuraEffect() {
  if (!m_param->m_CanRefresh) return;
  // The clock starts again even when the stack is full: with a limit of 3, a fourth call leaves 3
  // but gives the whole time anew. When refreshing is off the count stays 0, which m_fStackCount
  // reads as 1.
  if (m_fRealStackCount < static_cast<float>(m_param->m_CanStackCount)) ++m_fRealStackCount;
  m_fAuraTimer = 0;
  m_iIntervalTimes = 0;
}

// ---- Its time

void AuraComponent::Update() {
  if (!m_bCharDataAttached) return Remove();
  if (!m_bAuraEnabled) return;
  if (!m_param->m_interval_effect) {
    // No end by time: it lasts until the record removes it.
    if (m_fAuraExitTime <= 0) return;
    m_fAuraTimer += Time::delta;
    if (m_fAuraTimer >= m_fAuraExitTime) DispatchDisableAura();
    return;
  }
  m_fAuraTimer += Time::delta;
  if (m_fAuraTimer < m_param->m_effect_gap) return;
  // The end takes one more gap after the last effect. With 3 times and a gap of 1 second, it acts
  // at about 1, 2 and 3 seconds and ends at about 4. With 0 times it goes on without end.
  if (m_param->m_effect_times != 0 && m_iIntervalTimes >= m_param->m_effect_times) return DispatchDisableAura();
  m_fAuraTimer = 0;
  ++m_iIntervalTimes;
  DoAuraEffect();
}

void AuraComponent::DoAuraEffect() {
  // The signs of the four base values choose between healing and hurting. Values of 0, 5, 0, 0
  // heal and 0, -5, 0, 0 hurt. Mixed signs or all zeros do neither, but sound, particle and the
  // next aura still follow.
  const auto [least, most] =
      std::minmax({static_cast<float>(m_param->m_TriggerHpValue), static_cast<float>(m_param->m_TriggerHpPercentage),
                   m_param->m_TriggerHpByRev, static_cast<float>(m_param->m_TriggerHpByAtk_P)});
  const bool heals = least >= 0 && most > 0;
  const bool hurts = most <= 0 && least < 0;
  if (!AuraSystem::GetInvincible() && (heals || hurts)) {
    // Both formulas read the caster's record, so without it this round ends here, before the sound
    // and the next aura.
    if (!m_casterCharData) return LogWarning("*** No Aura Caster Data <" + (m_caster ? m_caster->name : "") + "> ***");
    heals ? MakeHealFromAura() : MakeDamageFromAura();
  }
  if (!m_param->m_TriggerSound.empty()) SoundManager::PlaySound(m_param->m_TriggerSound);
  ShowParticle();
  const std::string& next = m_param->m_AutoTriggerAuraId.name;
  // One step deeper each time, which lets AddAura_FromTrigger stop auras that bring each other in
  // a circle.
  if (!next.empty()) AuraSystem::AddAura_FromTrigger(m_caster, next, 0, m_SpellEffectAndAuraLevel + 1);
}

// Of the caster's attack.
float AuraComponent::AttackPart() const {
  // The percentage may be below 0: without dot power, an attack of 200 at -50 gives -100, which
  // hurts.
  const float percent = static_cast<float>(m_param->GetTriggerHpByAtk(*m_casterCharData)) * m_fStackCount();
  return m_casterCharData->m_atk_final * (percent - m_iAddDotPower * 0.01f) * 0.01f;
}

void AuraComponent::MakeHealFromAura() {
  const CharData& caster = *m_casterCharData;
  const CharData& target = *m_targetCharData;
  // The trigger condition is tested on the caster's health, though the percentage is then taken of
  // the target's maximum.
  const float percent = GetTriggerHpPercentage(m_casterCharData);
  // The caster's m_rev_final only strengthens an existing percentage: 5 percent with a m_rev_final
  // of 50 becomes 6, or 60 of a maximum of 1000. At 0 percent it adds nothing.
  const float max_hp_part =
      percent == 0 ? 0 : target.m_hp_max_final_temp * (percent + caster.m_rev_final * 0.02f) * 0.01f;
  // Measured by the caster's own maximum: a recovery of 10 at 50 percent makes 5, and 5 percent of
  // 1000 is 50.
  const float rev_part =
      m_param->m_TriggerHpByRev <= 0
          ? 0
          : caster.GetFinalRecover() * GetTriggerHpByRev(m_casterCharData) * 0.01f * caster.m_hp_max_final_temp * 0.01f;
  const float base = std::ceil(GetTriggerHpValue(m_casterCharData) + max_hp_part + rev_part + AttackPart());
  // The target's own bonuses come last: a base of 100 with 50 percent and 5 points more gives 155.
  const float heal = std::ceil(base * (1 + (target.m_be_heal_p + target.m_be_healed_p_aura) * 0.01f) +
                               target.m_be_heal_f + target.m_be_healed_f_aura);
  if (heal < 1 || target.HP() <= 0) return;
  // FightSystem counts in damage, so healing goes in below 0.
  FightSystem::ShowDamageAndModifyTargetHp(!m_param->m_DisableHpUI, m_casterCharData, m_targetCharData, 0, false,
                                           -heal);
}

void AuraComponent::MakeDamageFromAura() {
  if (m_targetCharData->HP() <= 0) return;
  // The sum is below 0 when it hurts, so rounding up goes toward zero: -10.5 becomes -10 and is
  // passed on as 10 damage.
  const float amount =
      std::ceil(AttackPart() + GetTriggerHpValue(m_casterCharData) +
                m_targetCharData->m_hp_max_final_temp * GetTriggerHpPercentage(m_casterCharData) * 0.01f);
  FightSystem::ShowDamageAndModifyTargetHp(!m_param->m_DisableHpUI, m_casterCharData, m_targetCharData, 0, false,
                                           -amount);
  CheckDead();
}

float AuraComponent::CheckAbsoptionValue(float damage) {
  if (!m_bAbsoption) return damage;
  // A shield of 50 takes a hit of 30 whole and keeps 20. A second hit of 30 brings it to -10, so
  // the shield falls and 10 goes through. At exactly 0 it still counts as up, and the next hit
  // passes in full.
  m_iAbsoptionValue -= damage;
  m_bAbsoption = m_iAbsoptionValue >= 0;
  return m_bAbsoption ? 0 : -m_iAbsoptionValue;
}

// ---- Its end

void AuraComponent::DispatchDisableAura() { m_targetCharData->RemoveAuraCom(m_aura_name); }

void AuraComponent::DisableAura() {
  m_bAuraEnabled = false;
  // An aura that the record refused changed nothing, so there is nothing to undo.
  if (m_bCharDataAttached) {
    if (m_fcom) {
      m_fcom->AddRunningSpeedRatio_Extra(-m_fNewRunningSpeed_Delta);
      m_fcom->AddAttackingSpeedRatio_Extra(-m_fNewAttackingSpeed_Delta);
    }
    m_hp_max_plus = 0;
    m_hp_max_plus_p = 0;
    if (m_param->m_LockSpell) dispatchEvent(Event::SPELL_UNLOCK, {.bData = false, .gameObj = m_target});
    // Sent however the aura ended, whether used up, timed out or removed.
    if (m_aura_name == AuraSystem::MUST_CRI_AURA) dispatchEvent(Event::PLAYER_CHARGE_USED);
  }
  // Empty when the particle never came or has already ended, since OnParticleEnd clears it.
  if (m_Particle_xform) ParticleUnitManager::CollectParticle(&m_Particle_xform->object());
  Remove();
}

// ---- What others ask

float AuraComponent::GetAuraEffectValue(const Row<CharData>& record, int index) const {
  // The health of the record given here decides whether the value counts, and that need not be the
  // one who has the aura.
  return m_param->GetAuraEffectValue(*record, index, m_level) * m_fStackCount();
}
float AuraComponent::GetAuraEffectPercentage(const Row<CharData>& record, int index) const {
  return m_param->GetAuraEffectPercentage(*record, index, m_level) * m_fStackCount();
}
float AuraComponent::GetTriggerHpValue(const Row<CharData>& record) const {
  return m_param->GetTriggerHpValue(*record, m_level) * m_fStackCount();
}
float AuraComponent::GetTriggerHpPercentage(const Row<CharData>& record) const {
  return m_param->GetTriggerHpPercentage(*record, m_level) * m_fStackCount();
}
float AuraComponent::GetTriggerHpByRev(const Row<CharData>& record) const {
  return m_param->GetTriggerHpByRev(*record, m_level) * m_fStackCount();
}

// ---- Its looks

void AuraComponent::ShowParticle() {
  // Interval auras call this at every effect, but only the first call asks for a particle.
  if (std::exchange(m_particle_asked, true)) return;
  ParticleUnitManager::InstantiateParticle(m_param->m_ParticleID, [self = Ref(this)](const auto& particle) {
    // The particle may arrive after the aura is gone.
    if (self) self->OnParticleReady(particle);
  });
}

void AuraComponent::OnParticleReady(const Ref<ParticleUnitHandler>& particle) {
  const auto point = m_fcom ? m_fcom->m_looks.GetEffectPointDummy(m_param->m_ParticleEffectPointer) : m_target;
  if (m_param->m_ParticleFollow) {
    // Once attached, the particle's place is relative to the point, hence zero. Otherwise it stays
    // where the point is now.
    particle->object().AttachTo(point);
    particle->PU_Initial(Vec3(0));
  } else {
    particle->PU_Initial(point->position());
  }
  const float life = m_param->m_interval_effect ? static_cast<float>(m_param->m_effect_times) * m_param->m_effect_gap
                                                : m_fAuraExitTime;
  // A length of 0 means an aura without end, so its particle must not run out by itself.
  particle->SetupLifeTime(life > 0 ? life : std::numeric_limits<float>::infinity());
  particle->SetupExplosionCallback({this, &AuraComponent::OnParticleEnd});
  m_Particle_xform = particle;
}
