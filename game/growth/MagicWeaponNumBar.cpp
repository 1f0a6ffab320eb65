/*
 * Fills one bar with the account's value of one magic weapon effect and the limit that the team
 * level sets for it. RefreshData looks both up anew on every call, so the bar itself keeps only
 * isFull.
 */
#include "game/growth/MagicWeaponNumBar.h"

#include "game/app/Number.h"
#include "game/cards/EquipDesLabel.h"
#include "game/data/GameDataSystem_account.h"
#include "game/data/GameDataSystem_items.h"
#include "game/data/GameDataSystem_warehouse.h"
#include "game/data/LanguageStringTable.h"
#include "game/data/StringTable.h"

REGISTER(MagicWeaponNumBar)

void MagicWeaponNumBar::RefreshData(const t_magic_weapon_unlock_data& line, Change change) {
  using namespace GameDataSystem;
  const auto value = Lookup(m_account_magic_weapon_values, line.mw_id, line.value_type);
  const auto limits = m_magic_weapon_values_limit.find(line.mw_id);
  const auto limit =
      limits == m_magic_weapon_values_limit.end() ? nullptr : Lookup(limits->second, team_level(), line.value_type);
  const int now = value ? value->_value : 0, most = limit ? limit->_value : 0;
  // A missing row counts as 0 on either side, so an effect without a limit counts as full.
  isFull = now >= most;
  m_LabelName->SetText(line.value_type == ITEM_EFFECT::FIGHT_POINT
                           ? LanguageStringTable::GetText("CHARACTER_04_FIGHTPOINT")
                           : StringTable::GetStringByKey(Lookup(EquipDesLabel::m_DesDict, line.value_type)));
  m_LabelNum->SetText(Number(now) + "/" + Number(most));
  m_LabelAddNum->object().SetActive(false);
  // A limit of 0 would divide by zero, so the slider is left alone then. With 30 of 120 it stands
  // at 0.25.
  if (most != 0) m_SliderNum->SetValue(static_cast<float>(now) / static_cast<float>(most));
  m_ObjEffect->SetActive(change != Change::None);
  m_spEffect->SetColour(change == Change::Loss ? Colour(1, 0.76f, 0.7f, 1) : Colour(1));
}
