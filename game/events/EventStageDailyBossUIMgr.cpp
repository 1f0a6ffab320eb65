/*
 * Refreshes the daily boss panel for one event stage. Play counts are read by chapter, the stage
 * record by chapter, stage and rank; the stage unit, the fight button and the boss texts are then
 * filled from them.
 */
#include "game/events/EventStageDailyBossUIMgr.h"

#include "game/data/GameDataSystem_stages.h"
#include "game/data/LanguageStringTable.h"
#include "game/data/TwoDigits.h"

REGISTER(EventStageDailyBossUIMgr)

void EventStageDailyBossUIMgr::OnRefreshSubStage(const t_event_stage_data& event) {
  int plays, most;
  GameDataSystem::GetEventStagePlayTimes(event.chapter_id, plays, most);
  const auto stage = GameDataSystem::GetStageData(event.chapter_id, event.stage_id, event.rank_id);
  // An unknown stage leaves the whole panel as it was.
  if (!stage) return;
  m_sub_stage_unit->SetStageDetail(stage);
  m_sub_stage_unit->SetEnterButton(event.stage_id);
  SetupFightButton(plays, most);
  SetupBossInfo(*stage);
}

// Grey once the plays are used up, as at 3 of 3; this changes the sprite alone.
void EventStageDailyBossUIMgr::SetupFightButton(int plays, int most) { m_btn_sprite->SetGrey(plays >= most); }

void EventStageDailyBossUIMgr::SetupBossInfo(const t_stage_data& stage) {
  // Chapter 34, stage 2, rank 1 gives EVENTSTAGE_34_BOSS_34_02_01_W. The text under that key is
  // then set into the outer sentence.
  const auto title =
      "EVENTSTAGE_34_BOSS_" + Join("_", stage.chapter_id, TwoDigits(stage.stage_id), TwoDigits(stage.rank_id), "W");
  m_boss_info->SetText(stage.stage_name);
  m_stage_tittle_label->SetText(
      LanguageStringTable::GetText("EVENTSTAGE_33_DAILY_CHALLANGE", LanguageStringTable::GetText(title)));
}
