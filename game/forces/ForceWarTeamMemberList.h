// The player's heroes as the war has left them, to be picked for its team or for a rest.
#pragma once

#include "engine/ui/UIProgressBar.h"
#include "game/teams/TeamMemberListMgr.h"

class ForceWarTeamMemberList : public TeamMemberListMgr {
  COMPONENT(ForceWarTeamMemberList, TeamMemberListMgr)
  bool m_fallen_first = false;

 private:
  Row<UITeamMemberData> SetUITeamMemberData(const Row<t_account_warehouse_char>& now_char,
                                            const t_character_data& char_data, SORTING_TYPE sort_type) override;
};

// Younger heroes stay at home.
int ForceWarLevelLimit();
