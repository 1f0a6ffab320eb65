// A seat at the table, and who sits there.
#pragma once

#include "engine/ui/UILabel.h"
#include "engine/ui/UISprite.h"
#include "engine/ui/UITexture.h"
#include "game/data/records/journeys.h"

class TeamStageMainLobbyPlayerInterface : public Component {
  COMPONENT(TeamStageMainLobbyPlayerInterface, Component)
  FIELD(Ref<UILabel>, m_labelPlayerName);
  FIELD(Ref<UILabel>, m_playerCompleteState);
  FIELD(Ref<UITexture>, m_textureHeadIcon);
  FIELD(Ref<UISprite>, m_spriteHeadBg);
  FIELD(Ref<SceneObject>, m_kickButton);

  // Also remembers the look of the member's hero, by which he comes along into the fight.
  void Refresh(const Row<t_team_stage_member_data>& member, bool is_room_leader);
  const Row<t_team_stage_member_data>& info() const { return m_info; }

 private:
  void ShowHead(int rank, const std::string& texture);
  Row<t_team_stage_member_data> m_info;
};
