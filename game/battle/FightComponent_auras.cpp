/*
 * Adds up a fighter's auras when they have changed, then keeps his health in step and announces
 * what has begun or ended. The old flags and maximum are read before SumUpAuras, for the
 * comparison afterwards.
 */
#include "game/battle/CharData.h"
#include "game/battle/CharGameEventMgr.h"
#include "game/battle/FightComponent.h"

void FightComponent::UpdateAuraFlags() {
  if (!m_char_data || !m_char_data->IsAuraDirty()) return;
  const Row<CharData> record = m_char_data;
  const bool frozen = record->m_Freeze_AuraFlag, in_chaos = record->m_ChaosState_AuraFlag,
             locked = record->m_LockSpell_AuraFlag;
  const float old_max = record->HpMaxFinal();
  record->SumUpAuras(record);

  // His health goes up and down with its maximum, but nobody dies of an aura's end.
  const float change = record->HpMaxFinal() - old_max;
  // When the maximum falls from 150 to 100, a health of 120 becomes 70, but one of 30 loses just
  // 29 and stays at 1.
  if (change != 0 && !record->m_dead_flag) record->AddHp(std::max(change, std::min(1 - record->HP(), 0.0f)));

  const auto tell = [&](bool before, bool now, const char* begins, const char* ends) {
    if (before == now) return;
    if (const char* message = now ? begins : ends) GlobalCharGameEventMgr::DispatchMessage(&object(), message);
  };
  tell(frozen, record->m_Freeze_AuraFlag, "FreezeState", "RecoverFreezeState");
  tell(in_chaos, record->m_ChaosState_AuraFlag, "ChaosState", "RecoverChaosState");
  tell(locked, record->m_LockSpell_AuraFlag, "A_to_LockSpell", nullptr);
}
