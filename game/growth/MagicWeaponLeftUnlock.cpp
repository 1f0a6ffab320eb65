/*
 * Switches the lamps around a weapon between locked and unlocked, one for each entry of the list
 * it is given.
 */
#include "game/growth/MagicWeaponLeftUnlock.h"

REGISTER(MagicWeaponLeftUnlock)

void MagicWeaponLeftUnlock::RefreshData(const std::vector<bool>& met) {
  // Lamps beyond the end of met keep the state they had.
  for (std::size_t i = 0; i < std::min(met.size(), m_AllObjLock.size()); ++i) {
    m_AllObjLock[i]->SetActive(!met[i]);
    m_AllObjUnlock.at(i)->SetActive(met[i]);
  }
  SetUnlockEffect(false);
}

void MagicWeaponLeftUnlock::SetUnlockEffect(bool shown) {
  for (const auto& effect : m_AllObjUnlockEffect) effect->SetActive(shown);
}
