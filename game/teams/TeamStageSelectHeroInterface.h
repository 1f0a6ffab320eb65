// The card of a hero for whom a table can be opened.
#pragma once

#include "engine/ui/UILabel.h"
#include "engine/ui/UISprite.h"
#include "engine/ui/UITexture.h"
#include "game/data/records/journeys.h"

class TeamStageSelectHeroInterface : public Component {
  COMPONENT(TeamStageSelectHeroInterface, Component)
  FIELD(Ref<UILabel>, m_labelHeroName);
  FIELD(Ref<UILabel>, m_haveNoHero);
  FIELD(Ref<UITexture>, m_heroTexture);
  FIELD(Ref<UISprite>, m_heroClassIcon);
  FIELD(Ref<SceneObject>, m_mask);
  FIELD(Ref<SceneObject>, m_selectLight);
  FIELD(Ref<SceneObject>, m_searchTeam);  // finds the tables of others for him
  FIELD(Ref<SceneObject>, m_scaleUnit);

  void Refresh(const Row<t_team_stage_char_data>& hero);
  void Select(bool selected);
  const Row<t_team_stage_char_data>& info() const { return m_info; }

 private:
  Row<t_team_stage_char_data> m_info;
};
