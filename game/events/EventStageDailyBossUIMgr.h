// The boss of the day.
#pragma once

#include "game/events/EventSubStageUnit.h"

// The menu manager switches this panel on only while the daily boss chapter is open, and hands it
// the event record through OnRefreshSubStage.
class EventStageDailyBossUIMgr : public Component {
  COMPONENT(EventStageDailyBossUIMgr, Component)
  FIELD(Ref<EventSubStageUnit>, m_sub_stage_unit);
  FIELD(Ref<UILabel>, m_boss_info);
  FIELD(Ref<UILabel>, m_stage_tittle_label);
  FIELD(Ref<UISprite>, m_btn_sprite);

  void OnRefreshSubStage(const t_event_stage_data& event);

 private:
  void SetupFightButton(int plays, int most);
  void SetupBossInfo(const t_stage_data& stage);
};
