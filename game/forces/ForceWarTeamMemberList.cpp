/*
 * Builds the rows of the war's hero list by adding health to what the base list prepares, and
 * sorts the fallen apart from the rest.
 */
#include "game/forces/ForceWarTeamMemberList.h"

#include "engine/scenes/SceneCompletion.h"
#include "game/data/GameDataSystem_tables.h"
#include "game/data/records/TeachingDef.h"
#include "game/forces/ForceWarHealth.h"
#include "game/forces/ForceWarTeamMemberInterface.h"

REGISTER(ForceWarTeamMemberList)
SPARE_WIDGETS(ForceWarTeamMemberInterface);

int ForceWarLevelLimit() { return GameDataSystem::LevelOf(TeachingDef::FORCE_WAR); }

Row<UITeamMemberData> ForceWarTeamMemberList::SetUITeamMemberData(const Row<t_account_warehouse_char>& now_char,
                                                                  const t_character_data& char_data,
                                                                  SORTING_TYPE sort_type) {
  auto entry = MakeRow(UITowerTeamMemberData());
  // Copies only the base part into the larger row, so hp has to be filled in afterwards.
  static_cast<UITeamMemberData&>(*entry) = *TeamMemberListMgr::SetUITeamMemberData(now_char, char_data, sort_type);
  entry->hp = 100 * WarHealth(*now_char);
  const bool fallen = entry->hp <= 0;
  // The prefix outweighs the base's sort name. With m_fallen_first false, a hero at 0 gets "1-"
  // and one at 60 gets "0-"; true swaps them.
  entry->sortName = (fallen == m_fallen_first ? "0-" : "1-") + entry->sortName;
  return entry;
}
