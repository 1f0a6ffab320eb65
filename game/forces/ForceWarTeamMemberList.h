// The player's heroes as the war has left them, to be picked for its team or for a rest.
#pragma once

#include "engine/ui/UIProgressBar.h"
#include "game/tower/TowerTeamMemberListMgr.h"

class ForceWarTeamMemberList : public TeamMemberListMgr {
  COMPONENT(ForceWarTeamMemberList, TeamMemberListMgr)
  bool m_fallen_first = false;

 private:
  Row<UITeamMemberData> SetUITeamMemberData(const Row<t_account_warehouse_char>& now_char,
                                            const t_character_data& char_data, SORTING_TYPE sort_type) override;
};

class ForceWarTeamMemberInterface : public TeamMemberInterface {
  COMPONENT(ForceWarTeamMemberInterface, TeamMemberInterface)
  FIELD(Ref<UIProgressBar>, spriteHp);
  FIELD(Ref<SceneObject>, LabelState);
  FIELD(Ref<UILabel>, Label_State);  // why a healthy hero can't be picked
  FIELD(Ref<SceneObject>, LabelDead);
  FIELD(Ref<SceneObject>, m_DieTipSp);

  void Refresh(const Row<UITeamMemberData>& ui_data) override;
};

// Younger heroes stay at home.
int ForceWarLevelLimit();
