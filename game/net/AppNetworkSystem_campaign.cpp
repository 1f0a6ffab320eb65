/*
 * Sends requests for playing stages, collecting star rewards and saving teams. Each request goes
 * out through Post, which is given a handler type, the caller's callback and a small function that
 * fills in the request. Some values come from the arguments, others from state shared through
 * GameDataSystem, such as the last adventure record and the current fight team. Saving a team
 * takes an extra step first: SetTeamSpData rebuilds the team's bond text, and AccountTeam then
 * sends the whole record as JSON.
 */
#include "game/net/AppNetworkSystem_campaign.h"

#include "game/data/GameDataSystem_heroes.h"
#include "game/data/GameDataSystem_journeys.h"
#include "game/data/GameDataSystem_social.h"
#include "game/data/GameDataSystem_teams.h"
#include "game/net/operations/fights.h"
#include "game/net/operations/stages.h"
#include "game/net/operations/teams.h"

namespace AppNetworkSystem {

// Rebuilds karma_data from nothing, so calling it again does not pile up entries. With members
// "7", "0" and "9", and bonds "a" for 7 and "b" for 9, the result is "a;b;", closing semicolon
// included.
Row<t_account_team> SetTeamSpData(int now_team) {
  const auto team = GameDataSystem::GetFightTeam(now_team);
  if (!team || team->HasNoLeader()) return nullptr;
  team->karma_data.clear();
  // The bond lookup takes only a member's sn, so the team has to be put in place as the current
  // one first. Both early exits come before this swap and have nothing to restore.
  const auto shown = std::exchange(GameDataSystem::own::m_curr_fight_team, team);  // whose bonds are looked at
  for (const auto& sn : team->team_sns) {
    // The sn "0" gets an empty text without a lookup, and an empty text adds no semicolon below.
    const auto bonds = sn == "0" ? "" : GameDataSystem::GetKarmaAchievesStringByChar(sn);
    if (!bonds.empty()) team->karma_data += bonds + ";";
  }
  // Puts the earlier current team back; without this, asking about one team would leave it
  // selected for the rest of the game.
  GameDataSystem::own::m_curr_fight_team = shown;
  return team;
}

void PlayStageFriend(int team_id, _OnResponseCallback callback) {
  // The friend list and the last choice are dropped before the request is made, so they are gone
  // even if it fails.
  GameDataSystem::own::m_stage_friends = nullptr;
  GameDataSystem::own::m_last_selected_friend = nullptr;
  Post<PlayStageFriendHandler>(callback, [&](auto& request) { request.team_id = team_id; });
}

void PlayTutorialFriend(int team_id, const std::string& other_guid, _OnResponseCallback callback) {
  GameDataSystem::own::m_stage_friends = nullptr;
  GameDataSystem::own::m_last_selected_friend = nullptr;
  Post<PlayTutorialFriendHandler>(callback, [&](auto& request) {
    request.team_id = team_id;
    request.other_guid = other_guid;
  });
}

void PlayStageQuickly(int chapter_id, int stage_id, int rank_id, int team_id, int play_times, int team_fight_points,
                      _OnResponseCallback callback) {
  Post<PlayStageQuicklyHandler>(callback, [&](auto& request) {
    request.chapter_id = chapter_id;
    request.stage_id = stage_id;
    request.rank_id = rank_id;
    request.team_id = team_id;
    request.play_times = play_times;
    request.team_fight_points = team_fight_points;
    // Taken from shared state at the moment of sending and turned into text: a record number of 42
    // goes out as "42".
    request.last_adv_sn = std::to_string(GameDataSystem::m_last_adv_record_sn);
  });
}

void PlayEventStageQuickly(int chapter_id, int stage_id, int rank_id, int team_id, _OnResponseCallback callback) {
  Post<PlayEventStageQuicklyHandler>(callback, [&](auto& request) {
    request.chapter_id = chapter_id;
    request.stage_id = stage_id;
    request.rank_id = rank_id;
    request.team_id = team_id;
    request.last_adv_sn = std::to_string(GameDataSystem::m_last_adv_record_sn);
  });
}

void UpdateTeamFightPoints(int team_id, _OnResponseCallback callback) {
  Post<UpdateTeamFightPointsHandler>(callback, [&](auto& request) { request.team_id = team_id; });
}

void ConfirmStageFullStarReward(int chapter_id, int rank_id, int stage_id, _OnResponseCallback callback) {
  Post<ConfirmStageFullStarRewardHandler>(callback, [&](auto& request) {
    request.chapter_id = chapter_id;
    request.rank_id = rank_id;
    request.stage_id = stage_id;
  });
}

void AccountTeam(int now_team, _OnResponseCallback callback) {
  const auto team = SetTeamSpData(now_team);
  // A team id below 1 also ends the call without a request or a callback, but by then karma_data
  // has already been rebuilt.
  if (!team || team->team_id < 1) return;
  Post<AccountTeamHandler>(callback, [&](auto& request) { request.account_team_data = WriteJson(*team); });
}

}  // namespace AppNetworkSystem
