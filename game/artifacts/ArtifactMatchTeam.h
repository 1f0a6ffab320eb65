// Somebody who has the corner that is missing: his heroes, his might, and how likely he is to lose it.
#pragma once

#include "engine/ui/UILabel.h"
#include "engine/ui/UISprite.h"
#include "game/teams/TeamMemberInterface.h"

class ArtifactMatchTeam : public Component {
  COMPONENT(ArtifactMatchTeam, Component)
  enum class Pool { Player, Npc, StrongNpc };
  FIELD(Ref<UILabel>, m_labelTeamName);
  FIELD(Ref<UILabel>, m_labelTeamLevel);  // the fight points
  FIELD(Ref<UILabel>, m_labelPro);
  FIELD(Ref<UISprite>, m_spriteDropProBG);
  FIELD(Ref<SceneObject>, m_btnTenFight);
  FIELD(std::array<Ref<TeamMemberInterface>, 5>, m_Members);
  FIELD(Ref<UISprite>, m_IconHatred);

  // False when nothing is known of his team: then the panel is hidden.
  bool Refresh_TeamList(const std::string& guid, int piece, Pool pool);
  void Hide() { object().SetActive(false); }
  const std::string& guid() const { return m_guid; }
  Pool pool() const { return m_pool; }

 private:
  void ShowChance(int rank);
  std::string m_guid;
  Pool m_pool = Pool::Player;
};
