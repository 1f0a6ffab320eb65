/*
 * Draws one cell of the weapon list and turns a tap on it into a MAGIC_WEAPON_SELECT event. The
 * cells listen to that event too, so the chosen one lights up and the others go dark without
 * knowing of each other.
 */
#include "game/growth/MagicWeaponInterface.h"

#include "game/app/MenuSoundManager.h"
#include "game/data/GameDataSystem_items.h"
#include "game/data/LanguageStringTable.h"
#include "game/growth/GameEventDef_growth.h"
#include "game/growth/MagicWeaponManager.h"

REGISTER(MagicWeaponInterface)

void MagicWeaponInterface::Awake() {
  m_ObjLight->SetActive(false);
  Listen(this, Event::MAGIC_WEAPON_SELECT, &MagicWeaponInterface::SetMagicWeaponSelect);
}

void MagicWeaponInterface::Refresh(const MagicWeaponData& data) {
  // The two special ids are no weapons, so m_index becomes 0 for them. Real ids start at 1, which
  // keeps such a cell from lighting up for a selected weapon.
  const bool placeholder = data.mw_id == kNobodysYet || data.mw_id == kEmptyHook;
  isNone = data.mw_id == kEmptyHook;
  m_index = placeholder ? 0 : data.mw_id;
  const auto look = Lookup(GameDataSystem::m_magic_weapon_icon_data, data.mw_id);
  m_IconMagicWeapon->Load(look ? look->_icon : isNone ? "ICON_C_B033" : "ICON_C_B032");
  m_ObjLock->SetActive(!isNone && !data.unlocked);
  m_ObjMask->SetActive(placeholder);
}

void MagicWeaponInterface::SetMagicWeaponSelect(GameEvent& event) {
  // An id of 0 names no weapon and leaves the lights as they were.
  if (event.id != 0) m_ObjLight->SetActive(event.id == m_index);
}

void MagicWeaponInterface::OnClickMagicWeapon() {
  const auto screen = object().GetComponentInParents<MagicWeaponManager>();
  // While a polish waits for its answer the tap ends here, with the hint that AsksWhatToKeep has
  // shown.
  if (screen && screen->AsksWhatToKeep()) return;
  dispatchEvent(Event::MAGIC_WEAPON_SELECT, {.id = m_index});
  MenuSoundManager::PlaySound("UI_OPEN");
}

void MagicWeaponInterface::OnClickMask() {
  const auto screen = object().GetComponentInParents<MagicWeaponManager>();
  const char* text = isNone ? "MAGIC_WEAPON_NONE_15" : "MAGIC_WEAPON_UNLOCK_14";
  if (screen) screen->ShowHint(LanguageStringTable::GetText(text), {-165, -100, 0});
}
