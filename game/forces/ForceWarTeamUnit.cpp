/*
 * Shows a team member's war health; an empty place counts as full health, so it gets no mask.
 */
#include "game/forces/ForceWarTeamUnit.h"

#include "game/forces/ForceWarHealth.h"

REGISTER(ForceWarTeamUnit)

void ForceWarTeamUnit::Show(const Row<t_account_warehouse_char>& hero) {
  Refresh(hero);
  const float health = hero ? WarHealth(*hero) : 1;
  ShowWarHealth(m_hp, health);
  m_mask->SetActive(health <= 0);
  m_labelState->SetActive(health <= 0);
}

void ForceWarTeamUnit::Replay(const Ref<SceneObject>& effect) {
  // Switching it off first restarts an effect that is still active.
  effect->SetActive(false);
  effect->SetActive(true);
}
