// One goal of the board game: how far it has come and how many points it brings.
#pragma once

#include "engine/ui/UILabel.h"
#include "engine/ui/UISprite.h"
#include "game/data/records/journeys.h"

class RichMissionDataUnit : public Component {
  COMPONENT(RichMissionDataUnit, Component)
  FIELD(Ref<UILabel>, m_questName);
  FIELD(Ref<UILabel>, m_questNum);
  FIELD(Ref<UISprite>, m_achieveFrame);

  void Refresh(const t_rich_mission_data& mission);
};
