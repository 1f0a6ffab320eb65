// The player's heroes as the tower has left them, to be picked for its team.
#pragma once

#include "engine/ui/UIProgressBar.h"
#include "game/teams/TeamMemberListMgr.h"

class TowerTeamMemberListMgr : public TeamMemberListMgr {
  COMPONENT(TowerTeamMemberListMgr, TeamMemberListMgr)

 private:
  Row<UITeamMemberData> SetUITeamMemberData(const Row<t_account_warehouse_char>& now_char,
                                            const t_character_data& char_data, SORTING_TYPE sort_type) override;
};

// Younger heroes stay down.
int TowerLevelLimit();
