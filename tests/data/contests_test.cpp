// What the answers of arenas, tower, forces and escort leave in the store.
#include "engine/formats/Text.h"
#include "game/data/GameDataSystem_arenas.h"
#include "game/data/GameDataSystem_escort.h"
#include "game/data/GameDataSystem_forces.h"
#include "game/data/GameDataSystem_shops.h"
#include "game/data/GameDataSystem_teams.h"
#include "game/data/GameDataSystem_warehouse.h"
#include "game/net/operations/arena.h"
#include "game/net/operations/escort_guard.h"
#include "game/net/operations/fights.h"
#include "game/tutorial/TeachingManager.h"
#include "tests/net/Network.h"

using namespace GameDataSystem;

namespace {

// A session against a test server, with the store initialised before it opens. Ask plants one
// answer for an operation, posts the request and lets it finish, so that the store can be read
// right after.
class Contests : public Network {
 protected:
  void SetUp() override {
    Network::SetUp();
    Initial();
    OpenSession();
  }
  // The code that the caller hears.
  int Ask(const std::string& operation, const std::string& answer) {
    // What an earlier call was told must go first, as told[0] is read below. If the caller hears
    // nothing the result is -999, so silence cannot pass for the 0 of success.
    caller.told.clear();
    server.Answer(operation, answer);
    AppNetworkSystem::GetHandler(operation)->Post(caller.Call());
    Finish();
    return caller.told.empty() ? -999 : caller.told[0].code;
  }
};

// A space follows each value, so lists can be joined without running into each other, as "2 3 4 "
// and "6 ".
template <class T, class M> std::string Each(const List<Row<T>>& rows, M T::*member) {
  std::string text;
  for (const auto& row : rows) text += Join("", (*row).*member) + " ";
  return text;
}
// The places are main 1 to 3, then sub 1 and 2; a free place reads 0. Main 1 = 71, main 3 = 72 and
// sub 2 = 73 give "71 0 72 0 73".
std::string Heroes(const Row<t_account_team>& team) {
  return team ? Join(" ", team->team_sns[0], team->team_sns[1], team->team_sns[2], team->team_sns[3], team->team_sns[4])
              : "none";
}

TEST_F(Contests, LeaveTheirAnswersInTheStore) {
  // The group answer below carries no rankings, so the handler counts them from the rank in its
  // request, which has to be set before the post. From 5, the three rows above get 2, 3 and 4, and
  // the one below gets 6.
  AppNetworkSystem::GetHandler<PVPB_GetGroupData_Handler>()->request().my_ranking = 5;
  own::m_account_force = MakeRow(t_account_force{.force_id = 1});
  // Kind 0 is a free area. With the count at 4, of the free areas 1, 2, 5 and 7 only the last two
  // still lie ahead.
  own::m_escort_trigger_area_types = std::vector{1, 0, 0, 3, 1, 0, 1, 0};
  own::m_escort_trigger_area_count = 4;
  // Main 2 and sub 1 are left out, to show which operations keep the gaps and which close them.
  const std::string team = R"("main_sn_1":"71","main_sn_3":"72","sub_sn_2":"73",)";
  const std::string heroes = R"("m_chars":[{"sn":"71","fight_points":10},{"sn":"72","fight_points":20}])";
  std::string fifteen;
  // Serial numbers 80 to 94, so the third team of five starts at 90.
  for (int i = 0; i < 15; ++i) fifteen += Join("", i ? "," : "", "{\"char_sn\":\"", 80 + i, "\"}");

  // The store has to be read after the answer has arrived, so held is a function. The rows share
  // one store and run in order: rank 12 from the first is still there when the opponents come, and
  // the one sent with rank 12 is held with 13.
  struct {
    std::string operation, answer;
    std::function<std::string()> held;
    std::string expected;
  } const cases[] = {
      {"PVPB_GetMyData_Handler", R"("pvp_group":2,"data":{"username":"Ann","pvp_ranking":12})",
       [] { return m_pvpb_me->username + m_pvpb_me->pvp_ranking; }, "Ann12"},
      {"PVPB_GetGroupData_Handler", R"("up10":[{},{},{}],"down10":[{}],"top10":[{},{}])",
       [] {
         return Each(m_pvpb_up10, &t_pvpb_groupdata::pvp_ranking) +
                Each(m_pvpb_down10, &t_pvpb_groupdata::pvp_ranking) + Each(m_pvpb_top10, &t_pvpb_groupdata::ranking);
       },
       "2 3 4 6 1 2 "},
      {"PVPB_GetMyOpponent_Handler",
       R"("match_opponents_data":[{"guid":"7","pvp_ranking":"12","fight_points":"900"},{"pvp_ranking":"11"}])",
       [] { return Each(m_pvpb_match_opponents_data, &t_pvpb_groupdata::pvp_ranking); }, "13 11 "},
      {"PVPB_GetRewardList_Handler", R"("rewards":[{"place_1":"1","place_2":"3","reward_package_id":"5"}])",
       [] { return m_pvpb_rewards_dict.at("1_3")->reward_package_id; }, "5"},
      {"PVPC_GetData_Handler",
       R"("stage_records":[{"stage_id":9,"team_rage_points":4}],"tower_keepers":[{"pvpc_stage_id":2}])",
       [] {
         // A single record for floor 9 is filled up to nine records.
         return Join(" ", m_pvpc_stage_records.size(), m_my_pvpc_team_rage_points, m_pvpc_tower_keeper_dict.size());
       },
       "9 4 1"},
      {"PVPC_GetOpponentCharData_Handler", "\"guid\":\"7\"," + team + heroes,
       [] { return Heroes(m_pvpc_opponent_team); }, "71 0 72 0 73"},
      {"PVPC_GetMyWarehouseCharData_Handler", R"("pvp_c_player_warehouse_chars":[{"char_sn":"5","char_hp":40}])",
       [] { return std::to_string(m_pvpc_my_warehouse_char_dict.at("5")->char_hp); }, "40"},
      {"PVPC_ResetData_Handler", "\"logs\":[]", [] { return std::to_string(m_pvpc_stage_records.size()); }, "0"},
      {"GetArtifactPiecesHandler",
       R"("account_warehouse_artifact_pieces_rows":[{"complete_item_id":913,"piece_pos":2,"piece_id":983,"numbers":3}])",
       [] { return std::to_string(m_warehouse_artifact_pieces.at(983)->numbers); }, "3"},
      {"PVP_AF_GetOpponentCharData_Handler",
       R"("opponent_char_datas":[{"guid":"7","main_sn_1":"71","sub_sn_1":"71","team_name":"Ann"}])",
       [] { return Heroes(m_pvp_af_opponent_teams.at(0).at("7")) + m_pvp_af_opponent_data.at(0).at("7")->team_name; },
       "71 0 0 0 0Ann"},
      {"CA_GetTeamDataHandler", "\"all_team_data\":[" + fifteen + "]",
       [] { return Heroes(GetFightTeam(TEAM_TYPE::CROSS_ARENA_TEAM_C)); }, "90 91 92 93 94"},
      {"CA_GetOthersTeamDataHandler", R"("all_server_codes":[1,2],"all_guids":["7","8"],"all_team_datas":["a;","b;"])",
       [] { return m_cross_arena_now_look_team_data + m_cross_arena_other_team_dic.at("28"); }, "0,0,0;b;a;b;"},
      {"ForceJoinHandler", "\"logs\":[]", [] { return std::to_string(TeachingManager::IsTeached(150)); }, "1"},
      {"CheckForceBalanceHandler", R"("logs":["block-force-id,2"])", [] { return std::to_string(m_BlockForceIds[0]); },
       "2"},
      {"GetForceWorshipRecordHandler", R"("data_rows":[{"worship_guid":"7","worship_flag":1}])",
       [] { return std::to_string(m_acoount_force_worship_record.at("7")); }, "1"},
      {"GetAccountForceShopDataHandler", R"("rows":[{"shop_item_id":6}])",
       [] { return std::to_string(m_market_force_shop_data[0]->shop_item_id); }, "6"},
      {"GVG_FightMatchHandler", "\"opponent_guid\":\"7\"," + team + heroes,
       [] {
         // Here the gaps are closed, with 71 72 73 at the front, and the fight points are the sum
         // 10 + 20.
         return Join(" ", Heroes(m_gvg_opponent_team), m_gvg_opponent_team_index, m_gvg_opponent_team_fight_point);
       },
       "71 72 73 0 0 3 30"},
      {"GVG_GetInspireRecordsHandler", "\"t\":\"\"",
       [] { return std::to_string(m_account_force_command_records->inspire_stack); }, "0"},
      {"AccountEscortGuardTeamHandler", "\"account_new_team\":{\"main_sn_1\":\"9\"}",
       [] { return Heroes(GetFightTeam(TEAM_TYPE::ESCORT_GUARD_TEAM)); }, "9 0 0 0 0"},
      {"GetEscortGuardFightHandler", R"("robed_count":2,"escort_rob_team_datas":[{"guid":"7"},{"guid":"8"}])",
       [] {
         // Two robbing teams take the free areas 5 and 7, which become kind 2; the last 2 is
         // robed_count.
         return Join("", m_escort_trigger_area_types[5], m_escort_trigger_area_types[7], m_escort_robed_succeed_count);
       },
       "222"},
      {"GetEscortRobedTeamHandler", team + heroes, [] { return Heroes(m_escort_robed_team); }, "71 0 72 0 73"},
  };
  for (const auto& c : cases) {
    SCOPED_TRACE(c.operation);
    EXPECT_EQ(Ask(c.operation, "{" + c.answer + "}"), 0);
    EXPECT_EQ(c.held(), c.expected);
  }
  EXPECT_TRUE(boxes.empty());
}

TEST_F(Contests, RefuseAnOpponentWithoutHeroes) {
  // An old team is in the store, so that the test can see whether a refused answer overwrites it.
  own::m_pvpb_opponent_team = MakeRow(t_account_team("7", 0));
  for (const char* operation : {"PVPB_GetOpponentCharData_Handler", "PVPC_GetOpponentCharData_Handler",
                                "GVG_FightMatchHandler", "GetEscortRobedTeamHandler"}) {
    // The answer names hero 71 but brings no m_chars, so it is refused and nothing of it may be
    // stored.
    EXPECT_LT(Ask(operation, R"({"main_sn_1":"71"})"), 0) << operation;
  }
  EXPECT_EQ(boxes.size(), 4u);
  EXPECT_FALSE(m_gvg_opponent_team);
  EXPECT_EQ(m_pvpb_opponent_team->main_sn_1, "0");
}

TEST_F(Contests, TellWhatAnArenaFightHasChanged) {
  // The answer says rank 4, but a sixth field in the log takes its place: 15 wins over 4, while a
  // log of five fields leaves 4.
  const auto result = [&](const std::string& logs) {
    Ask("PVPB_SaveMatchResult_Handler", R"({"pvp_ranking":4,"match_logs":")" + logs + "\"}");
    return static_cast<const PVPB_SaveMatchResult_Handler::Response&>(*caller.told.at(0).response).pvp_ranking;
  };
  EXPECT_EQ(result("a,b,3,7,2,15"), 15);
  EXPECT_EQ(result("a,b,3,7,2"), 4);
}

}  // namespace
