/*
 * Fills one cell of the goal list with a goal's description, progress and points.
 */
#include "game/events/RichMissionDataUnit.h"

#include "game/data/LanguageStringTable.h"
#include "game/data/RichDataSystem.h"

REGISTER(RichMissionDataUnit)

void RichMissionDataUnit::Refresh(const t_rich_mission_data& mission) {
  using namespace RichDataSystem;
  const bool achieved = CheckRichMissionAchieve(mission.mission_group, mission.mission_order);
  // An achieved goal shows its whole condition, 10 of 10 for instance, and no longer depends on
  // its group's counter.
  const int value = achieved ? mission._condition : Lookup(m_account_rich_mission_value_dict, mission.mission_group);
  m_achieveFrame->object().SetActive(achieved);
  m_questName->SetText(mission.description);
  m_questNum->SetText(
      LanguageStringTable::GetText("RICH_GAME_UI_08_ACTIVITY_QUESTNUM", value, mission._condition, mission.point));
}
