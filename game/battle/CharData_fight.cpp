// Health, power and the numbers over a fighter's head.
#include "game/app/GameGlobalMode.h"
#include "game/battle/CharData.h"
#include "game/battle/FightComponent.h"

namespace {

// Power counts as empty at or below this value, and an emptied fighter is set to it rather than to
// 0.
constexpr float kNoPower = 0.01f;

// Sides share their power there.
bool IsPowerOfSides() {
  return GameGlobalMode::IsPvpbMode() || GameGlobalMode::IsArtifactMode() || GameGlobalMode::IsDualMode() ||
         GameGlobalMode::IsForceWarMode();
}

}  // namespace

// ---- Health

bool CharData::AddHp(float delta) {
  // While the explosion flag is set, losses are dropped but gains still count.
  if (delta >= 0 || !m_power_explosion_processing_flag) m_hp += delta;
  return FixHpValue();
}

bool CharData::SetHp(float hp_fixed) {
  m_hp = hp_fixed;
  return FixHpValue();
}

// Cuts the health to its maximum and then to 0. True means that it had fallen below 0: with 30
// left, a loss of 40 gives -10, which is stored as 0.
bool CharData::FixHpValue() {
  m_hp = std::min(m_hp, HpMaxFinal());
  if (m_hp >= 0) return false;
  m_hp = 0;
  return true;
}

bool CharData::SetDead() {
  if (m_power_explosion_processing_flag) return false;
  m_hp = 0;
  m_dead_flag = true;
  return true;
}

// ---- Power

void CharData::Reset() {
  m_op_flag_normal = 0;
  m_op_flag_spell = 0;
  ResetPower();
}

void CharData::ResetPower() {
  m_power = kNoPower;
  SetPowerFlag(false);
}

void CharData::SetPowerFlag(bool flag) {
  // The burst state is started or stopped only when the flag really changes, so repeated calls do
  // no more.
  if (std::exchange(m_power_on_flag, flag) == flag) return;
  if (flag) {
    FightComponent::StartPowerBurstState(m_linked_transform);
  } else {
    FightComponent::StopPowerBurstState(m_linked_transform);
  }
}

void CharData::AddPower(float p) {
  // Once the power is full and the flag is on, further gains are ignored until ResetPower switches
  // it off.
  if (m_power_on_flag || IsPowerOfSides()) return;
  m_power += p;
  if (m_power < m_power_max) return;
  m_power = m_power_max;
  SetPowerFlag(true);
}

// The rate is in percent: at 50, a gain of 10 is passed on as 10 * 1.5 + 0.001 = 15.001.
void CharData::AddPower_WithIncreaseRate(float p) { AddPower(p * (m_power_increase_rate * 0.01f + 1) + 0.001f); }

void CharData::MinusPower(float p) {
  if (IsPowerOfSides()) return;
  m_power -= p;
  // A burst lasts while the power drains; only when it runs empty does the flag go off.
  if (m_power <= kNoPower) ResetPower();
}

// ---- Numbers over his head

void CharData::EnqueueDamage(const Row<CharData>&, int iDamage, int iElement, bool bCritical) {
  if (iDamage == 0) return;
  if (iDamage > 0) m_behit_damage_total += iDamage;
  // Negative values are healing, and at full health they show no number.
  if (iDamage < 0 && m_hp >= HpMaxFinal()) return;
  // The three queues run in step, one entry in each for a number, as DequeueDamage takes from all
  // three at once.
  m_damage_value_queue.push(iDamage);
  m_damage_element_queue.push(iElement);
  m_damage_critical_queue.push(bCritical);
}

bool CharData::DequeueDamage(int& iDamage, int& iElement, bool& bCritical) {
  iDamage = iElement = bCritical = 0;
  if (m_damage_value_queue.empty()) return false;
  const auto take = [](auto& queue) {
    const auto first = queue.front();
    queue.pop();
    return first;
  };
  iDamage = take(m_damage_value_queue);
  iElement = take(m_damage_element_queue);
  bCritical = take(m_damage_critical_queue);
  // Criticals are counted when their number is taken out, not when it is queued, and healing is
  // left out.
  if (bCritical && iDamage > 0) ++m_criticaled_times;
  return true;
}
