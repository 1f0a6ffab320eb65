// A player's three teams for the fair: the own ones, those of somebody else, or one side of a bout.
#pragma once

#include "engine/ui/UILabel.h"
#include "game/data/GameDataSystem_arenas.h"

class CrossArenaMemberUnit;

class CrossArenaTeamMgr : public Component {
  COMPONENT(CrossArenaTeamMgr, Component)
  FIELD(std::array<Ref<CrossArenaMemberUnit>, 5>, m_Team1_Member);
  FIELD(std::array<Ref<CrossArenaMemberUnit>, 5>, m_Team2_Member);
  FIELD(std::array<Ref<CrossArenaMemberUnit>, 5>, m_Team3_Member);
  FIELD(Ref<UILabel>, m_labelTeamFightPointTeam01);
  FIELD(Ref<UILabel>, m_labelTeamFightPointTeam02);
  FIELD(Ref<UILabel>, m_labelTeamFightPointTeam03);
  FIELD(Ref<UILabel>, m_labelTeamFightPointAll);
  FIELD(Ref<UILabel>, m_labelPlayerName);
  FIELD(Ref<UILabel>, m_labelLevel);
  FIELD(Ref<UILabel>, m_labelVip);
  FIELD(std::vector<Ref<SceneObject>>, m_winSprite);  // of each team, where a bout is shown
  FIELD(std::vector<Ref<SceneObject>>, m_loseSprite);

  void LoadAccountTeamData();
  // Texts as the server writes them: see GameDataSystem_arenas.h. One that doesn't fit shows nobody.
  void LoadOppTeamData(const std::string& text, const std::string& name, int level, int vip);
  void LoadOppTeamData_Second(const std::string& text, const std::string& name, int level, int vip);
  void LoadLeftTeamData(const std::string& text, const std::string& name) { LoadSide(text, name, 0); }
  void LoadRightTeamData(const std::string& text, const std::string& name) { LoadSide(text, name, 1); }

 private:
  using Members = List<Row<t_cross_arena_team_data>>;
  void LoadSide(const std::string& text, const std::string& name, int side);
  void ShowPlayer(const std::string& name, int level, int vip);
  void ShowTeams(const Members& members, int first);
  void SetFightPoints(const std::array<int, 3>& points);
  auto& Cells(int team) { return team == 0 ? m_Team1_Member : team == 1 ? m_Team2_Member : m_Team3_Member; }
};
