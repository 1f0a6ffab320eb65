/*
 * Lights the place when it is filled, and loads the speciality's icon or hides it if the id is
 * unknown.
 */
#include "game/missions/XiaTravelSpIconUnit.h"

#include "game/data/GameDataSystem_heroes.h"

REGISTER(XiaTravelSpIconUnit)

void XiaTravelSpIconUnit::Refresh(int speciality, bool filled) {
  m_LightObj->SetActive(filled);
  const auto row = GameDataSystem::GetSpecailityDataById(speciality);
  m_CharIcon->object().SetActive(bool(row));
  if (row) m_CharIcon->Load(row->icon_name);
}
