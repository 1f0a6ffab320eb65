/*
 * Draws an event's card from its record and the stage that it names. The record is stored before
 * the stage is looked up, so event() is current even when the widgets are left as they were.
 */
#include "game/events/EventStageUnit.h"

#include "game/cards/Cards.h"
#include "game/data/GameDataSystem_account.h"
#include "game/data/GameDataSystem_stages.h"
#include "game/data/LanguageStringTable.h"
#include "game/data/StringTable.h"

REGISTER(EventStageUnit)

void EventStageUnit::Refresh(const Row<t_event_stage_data>& event) {
  m_event = event;
  const auto stage = GameDataSystem::GetStageData(event->chapter_id, event->stage_id, event->rank_id);
  if (!stage) return;
  const auto chapter = std::to_string(event->chapter_id);
  const int level = stage->condition_team_level;
  const bool locked = GameDataSystem::team_level() < level;
  m_ChapterName->SetText(LanguageStringTable::GetText("EVENTSTAGE_37_NAME_CHAPTER_" + chapter));
  m_labelTime->SetText(GetStageWeekDayText(event->week));
  m_objLevelMask->SetActive(locked);
  m_labelLevel->SetText(LanguageStringTable::GetText("UI_TEAM_LEVEL_UNLOCK", level));
  // A card locked by level shows only that mask, even if the date is wrong as well.
  m_spriteDateMask->SetActive(!locked && event->date_state != 1);
  Cards::Load(m_texChapter, "STAGE_CH" + chapter);
}

std::string EventStageUnit::GetStageWeekDayText(const std::string& week) {
  std::string days;
  for (const auto& day : Split(week, ",")) {
    // A -1 anywhere in the list stands for the whole week and discards the days gathered so far.
    // Otherwise 1,3 becomes the texts of STR_NUM_1 and STR_NUM_3 with a comma between them.
    if (ToInt(day) == -1) return LanguageStringTable::GetText("UI_WEEK_ALLDAY");
    days += (days.empty() ? "" : ",") + StringTable::GetStringByKey("STR_NUM_" + day);
  }
  return LanguageStringTable::GetText("UI_WEEK_DAY_OPEN_TEXT", days);
}
