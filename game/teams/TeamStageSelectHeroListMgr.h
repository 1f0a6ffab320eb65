// The heroes for whom tables can be opened, in a row that is drawn sideways. Whoever comes to rest at a line left of its
// middle is chosen; a tap on another card takes the line there.
#pragma once

#include "game/teams/TeamStageSelectHeroInterface.h"
#include "game/ui/CustomGenericGrid.h"

class TeamStageSelectHeroListMgr : public Component {
  COMPONENT(TeamStageSelectHeroListMgr, Component)
  FIELD(Ref<CustomGenericGrid>, m_genericGrid);
  FIELD(Ref<UIScrollView>, m_scrollView);

  OPERATION(SelectHeroOnClick, Ref<TeamStageSelectHeroInterface> card);

  void Initial();
  void Refresh_List_All(int mode);
  void Refresh_List_By_Tab(int element);  // 0: all of them
  // Empty when no card is at the line, "0" when the player does not have the hero.
  const std::string& GetNowSelectHeroCid() const { return m_nowSelectHeroCid; }

 private:
  void Update() override;
  void Refresh_ListData(Ref<SceneObject> cell, const GridEntry& entry);
  void OnDragFinished() { Recenter(true); }
  void Recenter(bool moves);
  float PlaceOf(const SceneObject& card) const;

  List<Row<t_team_stage_char_data>> m_info_list;
  float m_nowLightSelect = 0;
  std::string m_nowSelectHeroCid;
};
