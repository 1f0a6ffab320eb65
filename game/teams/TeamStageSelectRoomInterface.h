// A table of others with a free seat.
#pragma once

#include "engine/ui/UILabel.h"
#include "engine/ui/UISprite.h"
#include "engine/ui/UITexture.h"
#include "game/data/records/journeys.h"

// Holds the widgets of one table in the list together with the record they were painted from.
// Refresh sets both, and info() gives the record back when the player taps to join.
class TeamStageSelectRoomInterface : public Component {
  COMPONENT(TeamStageSelectRoomInterface, Component)
  FIELD(Ref<UILabel>, m_labelPlayerName);
  FIELD(Ref<UILabel>, m_labelHeroName);
  FIELD(Ref<UILabel>, m_labelTeamPeople);
  FIELD(Ref<UITexture>, m_textureHeadIcon);
  FIELD(Ref<UISprite>, m_spriteHeadBg);

  void Refresh(const Row<t_team_stage_room_list_data>& room);
  const Row<t_team_stage_room_list_data>& info() const { return m_info; }

 private:
  // Not set until the first Refresh.
  Row<t_team_stage_room_list_data> m_info;
};
