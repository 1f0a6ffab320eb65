/*
 * Fills the board game's panel from the stage that the event record names; if there is no such
 * stage, the old contents stay.
 */
#include "game/events/EventStageRichGameUIMgr.h"

#include "game/data/GameDataSystem_stages.h"

REGISTER(EventStageRichGameUIMgr)

void EventStageRichGameUIMgr::OnRefreshSubStage(const t_event_stage_data& event) {
  const auto stage = GameDataSystem::GetStageData(event.chapter_id, event.stage_id, event.rank_id);
  if (!stage) return;
  m_sub_stage_unit->SetStageDetail(stage);
  m_sub_stage_unit->SetEnterButton(event.stage_id);
  m_boss_info->SetText(stage->stage_name);
}
