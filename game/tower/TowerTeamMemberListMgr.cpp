/*
 * Builds the entries of the tower's hero list: the base class fills in what all team lists share,
 * then the hero's remaining health is added as a percentage.
 */
#include "game/tower/TowerTeamMemberListMgr.h"

#include "engine/scenes/SceneCompletion.h"
#include "game/data/GameConstant.h"
#include "game/data/GameDataSystem_tables.h"
#include "game/tower/TowerHealth.h"
#include "game/tower/TowerTeamMemberInterface.h"

REGISTER(TowerTeamMemberListMgr)
SPARE_WIDGETS(TowerTeamMemberInterface);

int TowerLevelLimit() { return GameConstant("tower_char_level_limit", 20); }

Row<UITeamMemberData> TowerTeamMemberListMgr::SetUITeamMemberData(const Row<t_account_warehouse_char>& now_char,
                                                                  const t_character_data& char_data,
                                                                  SORTING_TYPE sort_type) {
  auto entry = MakeRow(UITowerTeamMemberData());
  // Assigning through the base reference fills just the shared part, so the entry stays a tower
  // entry.
  static_cast<UITeamMemberData&>(*entry) = *TeamMemberListMgr::SetUITeamMemberData(now_char, char_data, sort_type);
  // ClimberHealth is a share of full health: 0.35 becomes 35.
  entry->hp = 100 * ClimberHealth(*now_char);
  return entry;
}
