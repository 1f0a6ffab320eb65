// A hero in the list for the tower, with how he is.
#pragma once

#include "engine/ui/UIProgressBar.h"
#include "game/teams/TeamMemberInterface.h"

class TowerTeamMemberInterface : public TeamMemberInterface {
  COMPONENT(TowerTeamMemberInterface, TeamMemberInterface)
  FIELD(Ref<UIProgressBar>, m_hpBar);
  FIELD(Ref<SceneObject>, m_mask);
  FIELD(Ref<SceneObject>, m_stateSprite);
  FIELD(Ref<SceneObject>, m_labelDead);
  FIELD(Ref<UILabel>, m_labelLevelLimit);  // why a healthy hero can't be picked

  void Refresh(const Row<UITeamMemberData>& ui_data) override;
};
