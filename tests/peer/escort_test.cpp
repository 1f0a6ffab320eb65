// The freight road, from the first cart to what it has brought.
#include "game/net/operations/escort.h"

#include "game/data/GameDataSystem_escort.h"
#include "game/data/GameDataSystem_teams.h"
#include "game/net/operations/escort_guard.h"
#include "game/net/operations/escort_rob.h"
#include "tests/peer/Played.h"

using namespace GameDataSystem;

namespace {

TEST_F(Played, BringsACartToItsEnd) {
  const auto store = [](auto& r) {
    r.mode = 1;
    r.account_team_data = WriteJson(*GetFightTeam(TEAM_TYPE::STAGE_TEAM));
  };
  const auto on_road = [](auto& r) { r.path_id = 2; };
  Refuses<StartEscortGuardHandler>(-118, on_road);
  EXPECT_EQ(Ask<AccountEscortGuardTeamHandler>(store), 1);
  const int cart = Ask<SelectEscortGuardPathHandler>(on_road);
  ASSERT_GE(cart, 1);
  EXPECT_EQ(Ask<SelectEscortGuardPathHandler>(on_road), cart) << "asking again brings no other one";

  Does<RefreshEscortGuardCartHandler>([&](auto& r) { on_road(r), r.cost_gold = 1; });
  EXPECT_EQ(m_escort_guard_refresh_counts.at(2)->refresh_count, 1);

  EXPECT_GE(Ask<GetEscortGuardEventHandler>(on_road), 0);
  EXPECT_EQ(m_escort_guard_event_logs_dict.size(), 3u);
  EXPECT_EQ(m_escort_guard_npc_fight_team_list.size(), 5u);
  Does<StartEscortGuardHandler>(on_road);
  const auto event = [&](auto& r) { on_road(r), r.event_sn = 2; };
  EXPECT_EQ(Ask<EscortGuardEventHandler>(event), 1);
  Refuses<EscortGuardEventHandler>(-114, event);
  Does<StartEscortGuardHandler>(on_road);
  EXPECT_EQ(Ask<EscortGuardEventHandler>(event), 1) << "the last run was given up";
  EXPECT_EQ(Ask<GetEscortGuardFightHandler>(on_road), 1);
  EXPECT_EQ(m_escort_guard_fight_team_list.size(), 1u);
  const auto end = [&](auto& r) { on_road(r), r.npc_robed_count = 1; };
  Does<EndEscortGuardHandler>(end);
  Refuses<EndEscortGuardHandler>(-118, end);
}

TEST_F(Played, PaysForCartsUntilHeHasTheBest) {
  Gain({{"game_gold", 10000}});
  const auto on_road = [](auto& r) { r.path_id = 2; };
  const auto swap = [&](auto& r) { on_road(r), r.cost_gold = 1; };
  const int gold = GetAccountResource("game_gold");
  int swaps = 0;
  for (int cart = Ask<SelectEscortGuardPathHandler>(on_road); cart != 3; ++swaps) {
    cart = Ask<RefreshEscortGuardCartHandler>(swap);
    ASSERT_GE(cart, 1);
  }
  Refuses<RefreshEscortGuardCartHandler>(-123, swap);
  EXPECT_EQ(GetAccountResource("game_gold"), gold - 20 * std::max(swaps - 1, 0)) << "only the first one is free";
}

TEST_F(Played, MeetsWeakerBanditsWithGoodLuck) {
  Gain({{"game_gold", 10000}});
  const auto strength_with = [&](int fortune) {
    while (Ask<RefreshEscortGuardAugurHandler>([](auto& r) { r.path_id = 1, r.cost_gold = 1; }) != fortune) {
    }
    Ask<GetEscortGuardEventHandler>([](auto& r) { r.path_id = 1; });
    return m_escort_guard_npc_fight_team_data_dict.at(m_escort_guard_npc_fight_team_list[0])->fight_points;
  };
  EXPECT_LT(strength_with(1), strength_with(3));
}

TEST_F(Played, StopsOneCartAtATime) {
  const auto of_target = [](auto& r) { r.guard_guid = m_escort_robed_string_data[0]; };
  EXPECT_EQ(Ask<RefreshEscortRobCartHandler>([](auto& r) { r.cost_gold = 0; }), 1);
  const auto driver = m_escort_robed_string_data[0];
  EXPECT_FALSE(m_escort_robed_string_data[1].empty());
  Does<RefreshEscortRobCartHandler>([](auto& r) { r.cost_gold = 1; });
  EXPECT_NE(m_escort_robed_string_data[0], driver);
  EXPECT_EQ(GetAccountResource("escort_rob_cart_points"), 0);
  EXPECT_GE(Ask<RefreshEscortRobAugurHandler>([&](auto& r) { of_target(r), r.cost_gold = 0; }), 1);

  const auto end = [&](auto& r) { of_target(r), r.win_times = 3; };
  Refuses<EndEscortRobHandler>(-118, end);
  Does<StartEscortRobHandler>(of_target);
  EXPECT_EQ(Ask<GetEscortRobedTeamHandler>([](auto& r) { r.robed_guid = m_escort_robed_string_data[0]; }), 1);
  EXPECT_TRUE(GetChar(m_escort_robed_team->main_sn_1));
  EXPECT_TRUE(m_warehouse_char_karma_data.contains(m_escort_robed_team->main_sn_1)) << "he brings his bonds";
  Does<EndEscortRobHandler>(end);
  Refuses<EndEscortRobHandler>(-118, end);
}

}  // namespace
