// A hero in the list for the war, with how he is.
#pragma once

#include "engine/ui/UIProgressBar.h"
#include "game/teams/TeamMemberInterface.h"

class ForceWarTeamMemberInterface : public TeamMemberInterface {
  COMPONENT(ForceWarTeamMemberInterface, TeamMemberInterface)
  FIELD(Ref<UIProgressBar>, spriteHp);
  FIELD(Ref<SceneObject>, LabelState);
  FIELD(Ref<UILabel>, Label_State);  // why a healthy hero can't be picked
  FIELD(Ref<SceneObject>, LabelDead);
  FIELD(Ref<SceneObject>, m_DieTipSp);

  void Refresh(const Row<UITeamMemberData>& ui_data) override;
};
