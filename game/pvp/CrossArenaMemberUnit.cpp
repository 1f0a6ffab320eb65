/*
 * Copies a fair member into a warehouse hero, so that the cell is drawn by the Refresh inherited
 * from ArenaMember, and adds the element bonus.
 */
#include "game/pvp/CrossArenaMemberUnit.h"

#include "game/data/LanguageStringTable.h"
#include "game/data/records/warehouse.h"

REGISTER(CrossArenaMemberUnit)

void CrossArenaMemberUnit::Refresh(const t_cross_arena_team_data& member) {
  const auto hero = MakeRow<t_account_warehouse_char>();
  hero->cid = member.cid;
  hero->level = member.level;
  hero->star = member.star;
  hero->strengthen = member.strengthen;
  Refresh(hero);
  SetElementBonus(member.element_bonus);
}

void CrossArenaMemberUnit::SetElementBonus(int bonus) {
  if (!m_element_win) return;
  // A bonus of 0 hides the whole label; cells without one are skipped above.
  m_element_win->object().SetActive(bonus != 0);
  m_element_win->SetText(LanguageStringTable::GetText("CROSS_ARENA_ELEMENT_WIN", bonus));
}
