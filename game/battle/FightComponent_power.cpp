/*
 * Decides when a fighter dodges, fills his power over time and guards the way into the power
 * burst. UpdatePower is the tick: it drives UpdateOP, which carries out the roll that CheckOpValue
 * has asked for, and then counts seconds towards the next power points. The burst is handed to
 * PowerExplosionProcess, and its running state is a flag in the fighter's CharData.
 */
#include "engine/core/Random.h"
#include "game/battle/CharData.h"
#include "game/battle/CharacterMoveSystem.h"
#include "game/battle/FightComponent.h"
#include "game/battle/FightComponentCenter.h"
#include "game/battle/PowerExplosionProcess.h"
#include "game/battle/PowerManager.h"

// ---- Dodging

bool FightComponent::CheckOpValue(const Ref<SceneObject>& attacker, bool bSkillHit) {
  // Less than one second after the last roll, or with a roll already asked for, he cannot dodge
  // again.
  if (m_op_rolling_flag || m_op_rolling_timer < 1 || IsRolling() || IsNormalSkillAttacking()) return false;
  const auto other = FightComponentCenter::GetComponent(attacker);
  if (other && other->m_bPlayerTeam == m_bPlayerTeam) return false;
  const int chance = bSkillHit ? m_char_data->m_op_flag_spell : m_char_data->m_op_flag_normal;
  if (chance < 1 || Random::Int(0, 100) > chance) return false;
  m_op_rolling_flag = true;
  if (bSkillHit) m_op_rolling_timer = 0;
  return true;
}

void FightComponent::UpdateOP() {
  m_op_rolling_timer += Time::delta;
  // Reading the request also clears it, so one successful check gives one roll.
  if (!std::exchange(m_op_rolling_flag, false)) return;
  m_op_rolling_timer = 0;
  // The side follows the parity of the whole seconds: 12.7 becomes 12 and rolls right, 13.2
  // becomes 13 and rolls left.
  const bool right = static_cast<long>(Time::now) % 2 == 0;
  if (m_cms) m_cms->StartRolling(right ? object().right() : -object().right());
}

// ---- Power

void FightComponent::SetupPowerSkill(bool bEnablePowerSkill, bool bEnablePowerTimer) {
  m_enable_power_skill = bEnablePowerSkill;
  m_enable_power_timer = bEnablePowerTimer;
}

void FightComponent::UpdatePower() {
  if (!m_char_data || IsDead()) return;
  UpdateOP();
  if (!m_enable_power_timer) return;
  m_power_timer += Time::delta;
  if (m_power_timer < 1) return;
  // Set to 0, not lowered by 1, so what ran over the second is dropped.
  m_power_timer = 0;
  if (m_bIsPlayer && !m_char_data->m_power_on_flag) PowerManager::AddPower(*m_char_data, 10);
}

void FightComponent::ProwerProcess_OnCollectPowerPoint() {
  if (m_bIsPlayer && m_enable_power_timer) PowerManager::AddPower(*m_char_data, 150);
}

// ---- The burst

bool FightComponent::StartPreparePowerExplosionSkill() {
  if (!m_enable_power_skill || m_bAnimationFreezed) return false;
  // The first flag is shared by all fighters: one working power spell blocks everybody's burst.
  if (FightComponentCenter::m_bPowerSpellWorking || IsPowerExplosionProcessing()) return false;
  if (!m_char_data->m_power_on_flag || IsDead() || IsBeHit()) return false;
  if (!m_cms || !m_cms->GetCanMoveFlag()) return false;
  const auto burst = object().GetComponent<PowerExplosionProcess>();
  return burst && burst->StartPreparePowerExplosionSkill();
}

void FightComponent::SetPowerSkillProcessFlag(bool processing) {
  if (m_char_data) m_char_data->m_power_explosion_processing_flag = processing;
}

bool FightComponent::IsPowerExplosionProcessing() const {
  return m_char_data && m_char_data->m_power_explosion_processing_flag;
}

void FightComponent::StartPowerBurstState(const Ref<SceneObject>& fighter) {
  if (const auto com = FightComponentCenter::GetComponent(fighter)) com->m_looks.SetHighLight(true);
}

void FightComponent::StopPowerBurstState(const Ref<SceneObject>& fighter) {
  if (const auto com = FightComponentCenter::GetComponent(fighter)) com->m_looks.SetHighLight(false);
}
