/*
 * Adds health and the level limit to a team member's cell, and masks heroes who cannot be chosen.
 */
#include "game/tower/TowerTeamMemberInterface.h"

#include "game/data/LanguageStringTable.h"
#include "game/tower/TowerTeamMemberListMgr.h"

REGISTER(TowerTeamMemberInterface)

void TowerTeamMemberInterface::Refresh(const Row<UITeamMemberData>& ui_data) {
  TeamMemberInterface::Refresh(ui_data);
  const float hp = static_cast<const UITowerTeamMemberData&>(*ui_data).hp;
  const bool dead = hp <= 0, young = ui_data->now_char->level < TowerLevelLimit();
  // Health comes as a percentage, so 45 fills 0.45 of the bar.
  m_hpBar->SetValue(hp / 100);
  m_stateSprite->SetActive(dead);
  m_labelDead->SetActive(dead);
  m_mask->SetActive(dead || young || ui_data->inTeam);
  // Death hides this text, and the level limit takes precedence over being in the team.
  m_labelLevelLimit->object().SetActive(!dead && (young || ui_data->inTeam));
  m_labelLevelLimit->SetText(
      LanguageStringTable::GetText(young ? "TREASURESTAGE_56_LIMIT_LEVEL_TIP" : "TREASURESTAGE_57_CHAR_IN_TEAM"));
}
