#include "game/tower/TowerTeamMemberListMgr.h"

#include "engine/assets/SceneCompletion.h"
#include "game/data/GameDataSystem_tables.h"
#include "game/data/LanguageStringTable.h"
#include "game/tower/TowerHealth.h"

REGISTER(TowerTeamMemberListMgr)
REGISTER(TowerTeamMemberInterface)
SPARE_WIDGETS(TowerTeamMemberInterface);

int TowerLevelLimit() {
  const auto limit = GameDataSystem::GetGameCostData("tower_char_level_limit");
  return limit ? limit->_value : 20;
}

Row<UITeamMemberData> TowerTeamMemberListMgr::SetUITeamMemberData(const Row<t_account_warehouse_char>& now_char,
                                                                  const t_character_data& char_data,
                                                                  SORTING_TYPE sort_type) {
  auto entry = MakeRow(UITowerTeamMemberData());
  static_cast<UITeamMemberData&>(*entry) =
      *TeamMemberListMgr::SetUITeamMemberData(now_char, char_data, sort_type);
  entry->hp = 100 * ClimberHealth(*now_char);
  return entry;
}

void TowerTeamMemberInterface::Refresh(const Row<UITeamMemberData>& ui_data) {
  TeamMemberInterface::Refresh(ui_data);
  const float hp = static_cast<const UITowerTeamMemberData&>(*ui_data).hp;
  const bool dead = hp <= 0, young = ui_data->now_char->level < TowerLevelLimit();
  m_hpBar->SetValue(hp / 100);
  m_stateSprite->SetActive(dead);
  m_labelDead->SetActive(dead);
  m_mask->SetActive(dead || young || ui_data->inTeam);
  m_labelLevelLimit->object().SetActive(!dead && (young || ui_data->inTeam));
  m_labelLevelLimit->SetText(LanguageStringTable::GetText(young ? "TREASURESTAGE_56_LIMIT_LEVEL_TIP"
                                                                : "TREASURESTAGE_57_CHAR_IN_TEAM"));
}
