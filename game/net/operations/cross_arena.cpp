/*
 * Keeps the local picture of the cross-server tournament: sign-up, own teams, match records, bets
 * and rewards. Most of the OnSuccess methods just replace one global with what came. Two do more:
 * one cuts a flat list of heroes into three teams, the other joins the texts of other players'
 * teams into one text to look at.
 */
#include "game/net/operations/cross_arena.h"

#include "game/data/GameDataSystem_arenas.h"
#include "game/data/GameDataSystem_teams.h"
#include "game/net/AppNetworkSystem.h"

ENTER_HANDLER(291, CA_SignUpHandler)
ENTER_HANDLER(292, CA_CheckSignUpHandler)
ENTER_HANDLER(293, CA_UpdatTeamHandler)
ENTER_HANDLER(294, CA_GetTeamDataHandler)
ENTER_HANDLER(295, CA_GetAllMatchRecordsHandler)
ENTER_HANDLER(296, CA_GetPreMatchRecordsHandler)
ENTER_HANDLER(297, CA_GetSemiFinalMatchRecordsHandler)
ENTER_HANDLER(298, CA_GetFinalMatchRecordsHandler)
ENTER_HANDLER(299, CA_GetChampionHandler)
ENTER_HANDLER(300, CA_BetHandler)
ENTER_HANDLER(301, CA_CheckBetBonusHandler)
ENTER_HANDLER(302, CA_GetBetRecordsHandler)
ENTER_HANDLER(303, CA_CheckMatchRewardHandler)
ENTER_HANDLER(304, CA_GetMatchRewardHandler)
ENTER_HANDLER(305, CA_GetOthersTeamDataHandler)

void CA_CheckSignUpHandler::OnSuccess() { GameDataSystem::own::m_cross_arena_sign_up = response().err_code == 1; }

// Three teams of five, one after the other.
void CA_GetTeamDataHandler::OnSuccess() {
  const auto& rows = response().all_team_data;
  // Any other count is dropped whole and the stored teams stay. With fifteen rows the highest
  // index below is 2 * 5 + 4 = 14, so no further check is needed.
  if (rows.size() != 15) return;
  for (int i = 0; i < 3; ++i) {
    // For i = 1, place(0) is row 5 and place(4) is row 9. The order of the rows is thus the order
    // within the team.
    const auto place = [&](int k) { return rows[i * 5 + k]->char_sn; };
    const auto team = MakeRow<t_account_team>();
    team->ResetTeamSns({place(0), place(1), place(2), place(3), place(4)});
    // The total is read from the first row of each team, that is rows 0, 5 and 10.
    team->fight_points = rows[i * 5]->team_fight_points;
    // Adding i relies on the team types after CROSS_ARENA_TEAM_A being consecutive.
    GameDataSystem::SyncTeam(TEAM_TYPE::CROSS_ARENA_TEAM_A + i, team);
  }
  // Once is enough, after all three teams have been synced.
  GameDataSystem::RebuildAllTeamSns();
}

void CA_GetAllMatchRecordsHandler::OnSuccess() {
  GameDataSystem::own::m_cross_arena_records_all_match = response().all_match_records;
}
void CA_GetPreMatchRecordsHandler::OnSuccess() {
  GameDataSystem::own::m_cross_arena_records_pre_match = response().pre_match_records;
}
void CA_GetSemiFinalMatchRecordsHandler::OnSuccess() {
  GameDataSystem::own::m_cross_arena_records_semifinal_match = response().semifinal_match_records;
}
void CA_GetFinalMatchRecordsHandler::OnSuccess() {
  GameDataSystem::own::m_cross_arena_records_final_match = response().final_match_records;
}
void CA_GetChampionHandler::OnSuccess() { GameDataSystem::own::m_cross_arena_champion = response().now_champion; }
void CA_GetBetRecordsHandler::OnSuccess() {
  GameDataSystem::own::m_cross_arena_bet_records = response().bet_record_data;
}

void CA_CheckMatchRewardHandler::OnSuccess() {
  GameDataSystem::own::m_cross_arena_pre_match_result = response().pre_match_result;
  GameDataSystem::own::m_cross_arena_semifinal_match_result = response().semifinal_match_result;
  GameDataSystem::own::m_cross_arena_final_match_result = response().final_match_result;
  // The three results are stored first, so they are in place when the base class deals with the
  // rest of the answer.
  Handler::OnSuccess();
}

void CA_GetMatchRewardHandler::OnSuccess() {
  GameDataSystem::own::m_cross_arena_reward_records = response().reward_record_data;
}

// The text is that of a final, without its results: "0,0,0;" and both sides.
void CA_GetOthersTeamDataHandler::OnSuccess() {
  const auto& r = response();
  std::string both;
  // Sides from an earlier look must not remain among the new ones.
  GameDataSystem::own::m_cross_arena_other_team_dic.clear();
  // Counts down, so the last side comes first: texts A and B give "0,0,0;" followed by B and then
  // A. The test comes before the decrement, so the body sees size - 1 down to 0 and an empty list
  // skips it.
  for (std::size_t i = r.all_team_datas.size(); i-- > 0;) {
    both += r.all_team_datas[i];
    // The key is the server code with the guid right behind it, so code 12 and guid "345" give
    // "12345". Whoever looks a team up has to build the key the same way.
    GameDataSystem::own::m_cross_arena_other_team_dic[std::to_string(r.all_server_codes[i]) + r.all_guids[i]] =
        r.all_team_datas[i];
  }
  GameDataSystem::own::m_cross_arena_now_look_team_data = "0,0,0;" + both;
}
