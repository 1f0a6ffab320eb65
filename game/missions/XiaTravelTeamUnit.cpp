#include "game/missions/XiaTravelTeamUnit.h"

#include "game/data/GameDataSystem_heroes.h"

REGISTER(XiaTravelTeamUnit)
REGISTER(XiaTravelSpIconUnit)
REGISTER(XiaTravelTeamInterface)

void XiaTravelTeamUnit::Refresh(const Row<t_account_warehouse_char>& hero) {
  object().SetActive(bool(hero));
  if (!hero) return;
  charInfoUnit->Refresh(hero);
  m_CharName->SetText(GameDataSystem::GetCharacterName(hero->cid));
}

void XiaTravelSpIconUnit::Refresh(int speciality, bool filled) {
  m_LightObj->SetActive(filled);
  const auto row = GameDataSystem::GetSpecailityDataById(speciality);
  m_CharIcon->object().SetActive(bool(row));
  if (row) m_CharIcon->Load(row->icon_name);
}

void XiaTravelTeamInterface::Refresh(const Row<UIXiaTeamMemberData>& data) {
  m_data = data;
  charInfoUnit->Refresh(data->now_char);
  lbCharName->SetText(GameDataSystem::GetCharacterName(data->now_char->cid));
  spriteInTeam->SetActive(data->inTeam);
  collider_CharUnit->SetEnabled(!data->inOtherTeam);
  Obj_InMission->SetActive(data->inOtherTeam);
  Obj_InMissionMask->SetActive(data->inOtherTeam);
  const std::array icons{textureSpecialtyIcon1, textureSpecialtyIcon2};
  for (std::size_t i = 0; i < icons.size(); ++i) {
    icons[i]->object().SetActive(!data->m_Icon[i].empty());
    if (!data->m_Icon[i].empty()) icons[i]->Load(data->m_Icon[i]);
  }
}
