/*
 * Turns the arena's answers into the state kept in GameDataSystem: the player's own row, the
 * ranking lists, opponents, teams, rewards and the shop. PVPB_GetMyData_Handler builds the own row
 * whose place PVPB_GetMyOpponent_Handler later compares with the opponents', so it has to succeed
 * first for that check to act. Fetching an opponent's heroes also sets the stage key for
 * PlayStageStartHandler. An OnSuccess here replaces the base handling unless it calls
 * Handler::OnSuccess itself.
 */
#include "game/net/operations/arena.h"

#include "engine/formats/Text.h"
#include "game/app/AppTime.h"
#include "game/data/FightPoint.h"
#include "game/data/GameDataSystem_arenas.h"
#include "game/data/GameDataSystem_missions.h"
#include "game/data/GameDataSystem_shops.h"
#include "game/data/GameDataSystem_teams.h"
#include "game/data/MultilanguageManager.h"
#include "game/net/ApTimerObject.h"
#include "game/net/AppNetworkSystem.h"
#include "game/net/Opponents.h"
#include "game/net/ShopRows.h"
#include "game/net/operations/fights.h"

ENTER_HANDLER(135, PVPConferenceSignUpHandler)
ENTER_HANDLER(139, PVPB_GetMyData_Handler)
ENTER_HANDLER(140, PVPB_GetGroupData_Handler)
ENTER_HANDLER(141, PVPB_GetOpponentTeamData_Handler)
ENTER_HANDLER(142, PVPB_GetMyOpponent_Handler)
ENTER_HANDLER(143, PVPB_SaveMatchResult_Handler)
ENTER_HANDLER(144, PVPB_BuyPoints_Handler)
ENTER_HANDLER(145, PVPB_GetOpponentCharData_Handler)
ENTER_HANDLER(146, PVPB_UpdateMyTeam_Handler)
ENTER_HANDLER(147, PVPB_GetRewardList_Handler)
ENTER_HANDLER(148, PVPB_GetAccountPvpbShopHandler)
ENTER_HANDLER(149, PVPB_RefreshAccountPvpbShopHandler)
ENTER_HANDLER(150, PVPB_BuyPvpbShopItemHandler)

// For a while after a fight nobody can be challenged.
static void RestAfterFight(const std::string& match_time) {
  // An empty time starts no timer and leaves one already running as it is.
  if (!match_time.empty()) AppNetworkSystem::SetupTimer("pvpb_match_cd_time", match_time);
}

void PVPB_GetMyData_Handler::OnSuccess() {
  const auto& data = response().data;
  // Without data nothing is stored, not even the group, and no rest timer starts.
  if (!data) return;
  GameDataSystem::own::m_pvpb_group = response().pvp_group;
  GameDataSystem::own::m_pvpb_mydata = data;
  // The player's own row takes the shape of the ranking rows. Points and place are text there, so
  // both numbers are converted.
  GameDataSystem::own::m_pvpb_me = MakeRow(t_pvpb_groupdata{.guid = data->guid,
                                                            .pvp_game_points = std::to_string(data->pvp_game_points),
                                                            .main_sn_1 = data->main_sn_1,
                                                            .username = data->username,
                                                            .cid = data->cid,
                                                            .rank = data->rank,
                                                            .level = data->level,
                                                            .pvp_ranking = std::to_string(data->pvp_ranking)});
  RestAfterFight(response().match_time);
}

// Works out the places from the order of the rows. up10 has to end with the row right above the
// player, and down10 has to start with the one right below.
void PVPB_GetGroupData_Handler::OnSuccess() {
  const auto& [best, better, worse] = std::tie(response().top10, response().up10, response().down10);
  // The member pointer picks the field to fill, so one loop serves ranking for the top list and
  // pvp_ranking for the two lists around the player.
  const auto number = [](const auto& rows, std::string t_pvpb_groupdata::*place, int first) {
    for (const auto& row : rows) (*row).*place = std::to_string(first++);
  };
  // The place comes from the request, so the caller must have set my_ranking for the numbers to
  // fit.
  const int mine = sent().my_ranking;
  number(best, &t_pvpb_groupdata::ranking, 1);
  // Counts up to the place just above the player. With my_ranking 50 and three rows they get 47,
  // 48 and 49, and the worse rows go on from 51.
  number(better, &t_pvpb_groupdata::pvp_ranking, mine - static_cast<int>(better.size()));
  number(worse, &t_pvpb_groupdata::pvp_ranking, mine + 1);
  GameDataSystem::own::m_pvpb_top10 = best;
  GameDataSystem::own::m_pvpb_up10 = better;
  GameDataSystem::own::m_pvpb_down10 = worse;
}

void PVPB_GetOpponentTeamData_Handler::OnSuccess() {
  GameDataSystem::SetupObservedWarehouseChars(response().m_chars);
  // Only a team already set up for observing is filled. Without one the heroes are still stored,
  // but the line-up is dropped.
  if (const auto& team = GameDataSystem::m_pvpb_observe_team) TakeTeam(response(), *team);
}

void PVPB_GetMyOpponent_Handler::OnSuccess() {
  const auto& opponents = GameDataSystem::own::m_pvpb_match_opponents = response().match_opponents;
  const auto& rows = GameDataSystem::own::m_pvpb_match_opponents_data = response().match_opponents_data;
  if (opponents) {
    // A negative interval becomes 0, because std::clamp below needs an upper bound that is not
    // under the lower one.
    const std::int64_t wait = std::max(0, response().refresh_timer_interval);
    const std::int64_t end = wait > 0 ? TimeTool::DateTimeStringToLong(opponents->refresh_time) + wait : 0;
    // With an interval of 300, a refresh at 1000 and a clock at 1100, end is 1300 and 200 remain.
    // A clock at 900 would give 400, which is cut to 300, and one past 1300 gives 0.
    GameDataSystem::own::m_pvpb_refresh_player_remain_time =
        static_cast<int>(std::clamp<std::int64_t>(end - AppTime::CurrentTime(), 0, wait));
  }
  // Two never share a place. Only the first ten are exact.
  const auto& me = GameDataSystem::m_pvpb_me;
  // Without an own row this is 0, and the loop then changes nothing.
  const int mine = me ? ToInt(me->pvp_ranking) : 0;
  for (const auto& row : rows) {
    // If the player is at 57, an opponent also sent as 57 is shown at 58. Places up to 10 stay as
    // sent.
    if (mine > 10 && ToInt(row->pvp_ranking) == mine) row->pvp_ranking = std::to_string(mine + 1);
  }
}

void PVPB_SaveMatchResult_Handler::OnSuccess() {
  // The third to sixth parts overwrite the answer's own fields: "a,b,120,4,2,57" gives 120 coins,
  // counter 4, 2 wins in a row and place 57. With fewer parts the fields stay as they came, and no
  // index runs past the end.
  if (const auto parts = Split(response().match_logs, ","); parts.size() >= 6) {
    response().match_points = 0;
    response().arena_coins = ToInt(parts[2]);
    response().match_counter = ToInt(parts[3]);
    response().win_in_a_row = ToInt(parts[4]);
    response().pvp_ranking = ToInt(parts[5]);
  }
  // Comes after the fields are filled in, so the base handling sees the final numbers. The two
  // refreshes follow it to take in whatever it changed.
  Handler::OnSuccess();
  GameDataSystem::RefreshAccountNewbieMissionStatus();
  GameDataSystem::RefreshAccountAchievementStatus();
  RestAfterFight(response().match_time);
}

void PVPB_GetOpponentCharData_Handler::OnSuccess() {
  // An answer that HasHeroes turns down ends here, before karma, heroes, team or stage key are
  // touched.
  if (!HasHeroes(*m_current, response().m_chars, "PVP_C_OPPONENT_TEAM_DATA_ERROR")) return;
  GameDataSystem::SetupKarmaByTeamData(response().m_karma_data);
  TakeHeroes(response());
  if (const auto& team = GameDataSystem::m_pvpb_opponent_team) {
    TakeTeam(response(), *team);
    // Has to follow TakeTeam, since the score is worked out from the members just put into the
    // team.
    team->fight_points = FightPoint::GetTeamFinalFightPoint(team, false);  // whoever calls for revenge is no rival
  }
  Handler::OnSuccess();
  PlayStageStartHandler::m_stage_key = response().stage_key;
}

void PVPB_UpdateMyTeam_Handler::OnSuccess() {
  if (const auto& team = response().account_new_team) {
    // The sns are built before the sync, so the team handed over already has them. Teams with an
    // id above FORCE_WAR_TEAM are not synced.
    team->BuildTeamSns();
    if (team->team_id <= TEAM_TYPE::FORCE_WAR_TEAM) GameDataSystem::SyncTeam(team->team_id, team);
  }
  // Runs even when the answer held no team.
  GameDataSystem::RebuildAllTeamSns();
}

void PVPB_GetRewardList_Handler::OnSuccess() {
  GameDataSystem::own::m_pvpb_rewards = response().rewards;
  for (const auto& row : response().rewards) {
    // The field arrives as a text key and is overwritten with the text itself. The rows are
    // shared, so the list stored above shows the text too.
    row->reward_description = MultilanguageManager::GetStringValue(row->reward_description);
    // The key is the range of places: "1" and "10" give "1_10". Of two rows with the same range
    // the later one wins.
    GameDataSystem::own::m_pvpb_rewards_dict[row->place_1 + "_" + row->place_2] = row;
  }
}

void PVPB_GetAccountPvpbShopHandler::OnSuccess() {
  // A missing list keeps the shop data from before.
  if (const auto& rows = response().rows) GameDataSystem::own::m_pvpb_market_shop_data = ShopRows(rows);
}
