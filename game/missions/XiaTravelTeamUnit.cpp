/*
 * Shows a hero with his name, or hides the whole object when there is none.
 */
#include "game/missions/XiaTravelTeamUnit.h"

#include "game/data/GameDataSystem_heroes.h"

REGISTER(XiaTravelTeamUnit)

void XiaTravelTeamUnit::Refresh(const Row<t_account_warehouse_char>& hero) {
  object().SetActive(bool(hero));
  if (!hero) return;
  charInfoUnit->Refresh(hero);
  m_CharName->SetText(GameDataSystem::GetCharacterName(hero->cid));
}
