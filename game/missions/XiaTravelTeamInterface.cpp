/*
 * Draws one candidate and keeps his row for data(). A hero on another errand is masked and can't
 * be tapped, while one in this team is only marked.
 */
#include "game/missions/XiaTravelTeamInterface.h"

#include "game/data/GameDataSystem_heroes.h"

REGISTER(XiaTravelTeamInterface)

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
    // An empty name hides the icon, and nothing is loaded.
    icons[i]->object().SetActive(!data->m_Icon[i].empty());
    if (!data->m_Icon[i].empty()) icons[i]->Load(data->m_Icon[i]);
  }
}
