// The way to the board game.
#pragma once

#include "game/events/EventSubStageUnit.h"

class EventStageRichGameUIMgr : public Component {
  COMPONENT(EventStageRichGameUIMgr, Component)
  FIELD(Ref<EventSubStageUnit>, m_sub_stage_unit);
  FIELD(Ref<UILabel>, m_boss_info);

  void OnRefreshSubStage(const t_event_stage_data& event);
};
