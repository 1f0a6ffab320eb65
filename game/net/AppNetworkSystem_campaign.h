// Campaign stages and teams.
#pragma once

#include "game/data/records/team.h"
#include "game/net/AppNetworkSystem.h"

namespace AppNetworkSystem {

void PlayStageFriend(int team_id, _OnResponseCallback callback = {});
void PlayTutorialFriend(int team_id, const std::string& other_guid, _OnResponseCallback callback = {});
void PlayStageQuickly(int chapter_id, int stage_id, int rank_id, int team_id, int play_times, int team_fight_points,
                      _OnResponseCallback callback = {});
void PlayEventStageQuickly(int chapter_id, int stage_id, int rank_id, int team_id, _OnResponseCallback callback = {});
void UpdateTeamFightPoints(int team_id, _OnResponseCallback callback = {});
void ConfirmStageFullStarReward(int chapter_id, int rank_id, int stage_id, _OnResponseCallback callback = {});
// Saves the player's team of this kind. Without a leader nothing is sent, and nobody called back.
void AccountTeam(int now_team, _OnResponseCallback callback = {});

// The player's team of this kind, ready to be sent; none when it has no leader.
Row<t_account_team> SetTeamSpData(int now_team);

}  // namespace AppNetworkSystem
