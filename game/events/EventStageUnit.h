// An event's card: what it is, on which days it opens, and from which level on.
#pragma once

#include "engine/ui/UILabel.h"
#include "engine/ui/UITexture.h"
#include "game/data/records/stages.h"

class EventStageUnit : public Component {
  COMPONENT(EventStageUnit, Component)
  FIELD(Ref<UILabel>, m_ChapterName);
  FIELD(Ref<UITexture>, m_texChapter);
  FIELD(Ref<UILabel>, m_labelTime);
  FIELD(Ref<SceneObject>, m_objLevelMask);
  FIELD(Ref<UILabel>, m_labelLevel);
  FIELD(Ref<SceneObject>, m_spriteDateMask);

  void Refresh(const Row<t_event_stage_data>& event);
  const Row<t_event_stage_data>& event() const { return m_event; }
  // "Open on day 1,3,5" of the week
  static std::string GetStageWeekDayText(const std::string& week);

 private:
  Row<t_event_stage_data> m_event;
};
