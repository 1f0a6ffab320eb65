/*
 * Fills one condition entry of a weapon: the _unlock flag of the progress row decides whether the
 * locked or the unlocked side shows, and the text built from the table line goes to the name label
 * on that side.
 */
#include "game/growth/MagicWeaponCondition.h"

#include "game/app/Number.h"
#include "game/data/LanguageStringTable.h"

REGISTER(MagicWeaponCondition)

using LanguageStringTable::GetText;

static std::string TextOf(const t_magic_weapon_unlock_data& line) {
  const auto type = static_cast<MagicWeaponCondition::Unlock_Type>(line.unlock_type);
  const bool names_chapter = type == MagicWeaponCondition::Unlock_Type::TYPE_FULL_STAR_GENERAL ||
                             type == MagicWeaponCondition::Unlock_Type::TYPE_FULL_STAR_CHALLENGE;
  // For the two TYPE_FULL_STAR kinds only the last two digits of unlock_value pick the stage text,
  // so 203 gives MAGIC_WEAPON_UNLOCK_STAGE_3; the other kinds put the plain number into the
  // sentence.
  const auto value = names_chapter ? GetText("MAGIC_WEAPON_UNLOCK_STAGE_" + std::to_string(line.unlock_value % 100))
                                   : std::to_string(line.unlock_value);
  return GetText("MAGIC_WEAPON_UNLOCK_TYPE_" + std::to_string(line.unlock_type), value);
}

void MagicWeaponCondition::RefreshData(const t_account_magic_weapon_unlock& progress,
                                       const t_magic_weapon_unlock_data& line) {
  const bool met = progress._unlock != 0;
  m_objNodeLock->SetActive(!met);
  m_objNodeUnlock->SetActive(met);
  (met ? m_UnlockName : m_LockName)->SetText(TextOf(line));
  m_LockRate->SetText(Number(progress._value) + "/" + Number(progress._condition));
}
