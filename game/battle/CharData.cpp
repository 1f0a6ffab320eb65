/*
 * Sets up and copies a fighter's data and keeps count of his health, his power and the numbers
 * waiting to be shown. AddHp and SetHp both end in FixHpValue, which holds health between 0 and
 * the maximum with auras. Power grows until SetPowerFlag starts the burst state through
 * FightComponent, and ResetPower ends it.
 */
#include "game/battle/CharData.h"

#include "game/app/GameGlobalMode.h"
#include "game/battle/FightComponent.h"
#include "game/data/records/heroes.h"
#include "game/data/records/warehouse.h"

namespace {

// Empty power is 0.01 rather than 0, so with the default maximum of 2000.01 it takes gains of 2000
// to fill it.
constexpr float kNoPower = 0.01f;

// Sides share their power there.
bool IsPowerOfSides() {
  return GameGlobalMode::IsPvpbMode() || GameGlobalMode::IsArtifactMode() || GameGlobalMode::IsDualMode() ||
         GameGlobalMode::IsForceWarMode();
}

}  // namespace

// ---- Who he is

Row<CharData> CharData::Clone() const {
  const auto copy = MakeRow<CharData>();
  copy->Copy(*this);
  return copy;
}

// Takes over skills and values whole, then puts back the few values that stay the target's own.
// The auras are not touched, and a member of CharData itself is copied only if it is named in the
// list below.
void CharData::Copy(const CharData& srcObj) {
  const CharValues own = *this;
  static_cast<CharSkills&>(*this) = srcObj;
  static_cast<CharValues&>(*this) = srcObj;
  const auto copy = [&](auto... members) { ((this->*members = srcObj.*members), ...); };
  const auto keep = [&](auto... members) { ((this->*members = own.*members), ...); };
  copy(&Self::m_id, &Self::m_name, &Self::m_char_icon, &Self::m_description, &Self::m_element, &Self::m_dead_particle,
       &Self::m_game_type, &Self::m_instance_sn, &Self::m_lv, &Self::m_rank, &Self::m_strengthen, &Self::m_hp,
       &Self::m_dead_flag);
  keep(&CharValues::m_def, &CharValues::m_cdr, &CharValues::m_cri_init, &CharValues::m_hp_max_final_temp);
  SetupSpellLevels({});
  m_power = kNoPower;
  m_power_on_flag = false;
  m_power_increase_rate = 0;
}

void CharData::SetupValues(const std::string& char_id, const Row<t_character_value>& a_charValue,
                           const Row<t_character_value>& a_charValue_max,
                           const Row<t_character_value_float>& init_value,
                           const Row<t_account_warehouse_char>& a_warehouse_char, const Ref<CharDataLink>& data_link,
                           const Ref<CharDataLinkExtra>& data_link_extra, GameMode gameMode) {
  if (!a_charValue) return;
  m_rank = a_charValue->rank;
  Compute(char_id, *a_charValue, *a_charValue_max, init_value, a_warehouse_char, data_link, data_link_extra, gameMode);
  m_hp = m_hp_max_final;
  if (const auto& hero = a_warehouse_char) {
    SetupSpellLevels({hero->spell_lv_1, hero->spell_lv_2, hero->spell_lv_3, hero->passive_lv_1, hero->passive_lv_2});
  }
}

float CharData::GetFinalRecover() const {
  // Percentages are added before they are applied: a base of 20 with 20 and 30 percent gives 20 *
  // 1.5 = 30.
  return (m_rev_f_aura + (m_rev + m_rev_f)) * ((m_rev_p_aura + m_rev_p) * 0.01f + 1);
}

// ---- Health

bool CharData::AddHp(float delta) {
  // During his burst losses are ignored, while healing still counts.
  if (delta >= 0 || !m_power_explosion_processing_flag) m_hp += delta;
  return FixHpValue();
}

bool CharData::SetHp(float hp_fixed) {
  m_hp = hp_fixed;
  return FixHpValue();
}

bool CharData::FixHpValue() {
  m_hp = std::min(m_hp, HpMaxFinal());
  // Exactly 0 is not below 0: with 30 health, a loss of 30 returns false and a loss of 31 returns
  // true, and both leave 0.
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
  // Only a real change starts or stops the burst state, so repeated calls do no harm.
  if (std::exchange(m_power_on_flag, flag) == flag) return;
  if (flag) {
    FightComponent::StartPowerBurstState(m_linked_transform);
  } else {
    FightComponent::StopPowerBurstState(m_linked_transform);
  }
}

void CharData::AddPower(float p) {
  if (m_power_on_flag || IsPowerOfSides()) return;
  m_power += p;
  if (m_power < m_power_max) return;
  m_power = m_power_max;
  SetPowerFlag(true);
}

void CharData::AddPower_WithIncreaseRate(float p) { AddPower(p * (m_power_increase_rate * 0.01f + 1) + 0.001f); }

void CharData::MinusPower(float p) {
  if (IsPowerOfSides()) return;
  m_power -= p;
  // The flag stays on while some power is left: 2000.01 less 500 is 1500.01, still on, and
  // AddPower adds nothing until it has run down to empty.
  if (m_power <= kNoPower) ResetPower();
}

// ---- Numbers over his head

void CharData::EnqueueDamage(const Row<CharData>&, int iDamage, int iElement, bool bCritical) {
  if (iDamage == 0) return;
  if (iDamage > 0) m_behit_damage_total += iDamage;
  // Healing at full health shows no number.
  if (iDamage < 0 && m_hp >= HpMaxFinal()) return;
  // The three queues are pushed and popped together, so that their fronts belong to the same hit.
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
  // Critical hits are counted when they are taken out, the damage total already when they are put
  // in.
  if (bCritical && iDamage > 0) ++m_criticaled_times;
  return true;
}
