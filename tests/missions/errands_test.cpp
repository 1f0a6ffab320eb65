// Today's missions and the heroes' errands, on their real screen.
#include "game/data/GameDataSystem_journeys.h"
#include "game/inventory/GameEventDef_inventory.h"
#include "game/missions/GameEventDef_missions.h"
#include "game/missions/XiaTravelMissionInterface.h"
#include "game/missions/XiaTravelTeam.h"
#include "game/missions/XiaTravelUIManager.h"
#include "tests/peer/Touched.h"

using namespace GameDataSystem;

namespace {

// Starts with the day's missions and their records fetched from the server, because the tests read
// and change those tables directly.
struct MissionScreen : Touched {
  void SetUp() override {
    Touched::SetUp();
    Ask("GetDailyMissionDataHandler");
    Ask("GetDailyMissionRecordsHandler");
  }
  // Looked up anew at each call, since an answer of the server may have replaced the row. It is
  // null when there is no such errand.
  static Row<t_account_xiatravel_mission> Slot(int order) { return GetAccountXiaTravelMissionByOrder(order); }
  // Fills the first place with whoever fits best.
  static void SendSomebody(int order) {
    Press("Errand-" + std::to_string(order) + "/Button - Enter");
    Press("m_SpIcon 1");
    // The candidate's name is known only once the list is on screen, so the path for the press is
    // built from it.
    const auto candidate = SceneObject::FindComponent<XiaTravelUIManager>()->m_gridXiaTravel->GetChild(0);
    ASSERT_TRUE(candidate);
    Press(candidate->name + "/collider_CharUnit");
    Press("Button - OnClickStartMission");
  }
};

TEST_F(MissionScreen, PaysOnceForEachMission) {
  // Everything that the day asks for is done.
  for (const auto& [key, record] : m_daily_mission_record_dict) record->cur_value = record->condition;
  Open("MissionsScene", Event::DAILY_MISSION_SHOW);
  const auto grid = SceneObject::Find("m_gridDailyMission")->GetComponent<CustomGenericGrid>();
  // The name is kept, and not the place, so that the button pressed belongs to this mission.
  const auto first = grid->GetChild(0)->name;
  // This answer adds 5 to the money, which makes the exact sum known.
  server.Answer("GetDailyMissionRewardHandler", R"({"logs":["ar+,2,5"]})");
  const int money = game_money();
  Press(first + "/m_ButtonObj");
  EXPECT_EQ(game_money(), money + 5);
}

TEST_F(MissionScreen, SendsHeroesAwayForHours) {
  Open("MissionsScene", Event::DAILY_MISSION_SHOW, {.iData = 1});
  ASSERT_TRUE(Slot(1));
  SendSomebody(1);
  ASSERT_EQ(Slot(1)->_state, 1);
  // "0" stands for an empty place, so a hero has to be there now.
  EXPECT_NE(Slot(1)->sn1, "0");
  EXPECT_FALSE(Shown("m_MainInfo"));
  EXPECT_TRUE(Shown("Errand-1"));

  // Whoever is away can't be sent again, and his errand can't be paid yet.
  EXPECT_FALSE(Shown("Errand-1/Button - get"));
  // Three steps are needed: the server's account moves on by an hour, the client fetches the new
  // time, and the event draws the screen again. Without them the button for the reward would not
  // be there.
  server.Visit([](auto& account) { account.Pass(3600); });
  Ask("ServerTimeSyncHandler");
  dispatchEvent(Event::XIA_TRAVEL_REFRESH_MISSION);
  Finish();
  // The reward is not fixed, so it is only checked that the possessions have changed.
  const auto before = Held();
  Press("Errand-1/Button - get");
  EXPECT_NE(Held(), before);
  EXPECT_EQ(Slot(1)->_state, 2);
  EXPECT_FALSE(Shown("Errand-1"));
}

TEST_F(MissionScreen, OffersAnotherErrandForGold) {
  Open("MissionsScene", Event::DAILY_MISSION_SHOW, {.iData = 1});
  const int gold = game_gold();
  // An order whose group was already seen can't be inserted again, and that tells an errand that
  // is not the first of its group. The last such one is used; if there is none, the test ends
  // here.
  std::set<int> offered, groups;
  int order = 0;  // of an errand that is not the first of its group
  for (const auto& mission : m_xiatravel_mission_data) {
    offered.insert(mission->_order);
    if (!groups.insert(mission->mission_group).second) order = mission->_order;
  }
  ASSERT_NE(order, 0);
  SceneObject::FindComponent<XiaTravelUIManager>()->OnEnter(MakeRow(
      XiaTravelMissionData{*std::ranges::find(m_xiatravel_mission_data, order, &t_xiatravel_mission_data::_order)}));
  Tap("Button - OnClickChangeMission");
  // Waits only until the gold has been taken, so that the next click comes as early as possible.
  // It must cost nothing more and bring no message.
  ASSERT_TRUE(Until([&] { return game_gold() < gold; }));
  const int left = game_gold();
  SceneObject::FindComponent<XiaTravelUIManager>()->OnClickChangeMission();  // the other errand is still on its way
  Finish();
  EXPECT_EQ(game_gold(), left);
  EXPECT_TRUE(boxes.empty());
  // An order that was not among those offered at the start is the new errand, and the screen has
  // to have it selected.
  for (const auto& mission : m_xiatravel_mission_data) {
    if (offered.contains(mission->_order)) continue;
    EXPECT_EQ(Text("m_SelectTitle"), XiaTravelMissionInterface::GetTitle(*mission));
  }
  // The errand that was given up must no longer be on the account.
  EXPECT_FALSE(Slot(order));
}

TEST_F(Touched, TeamsFitErrandsByWhatTheyCan) {
  // Begins at the basic 40. A hero on the second place earns one element point, worth 10, which
  // makes 50. One on the first place adds the add_ratio of speciality 1.
  t_xiatravel_mission_data errand{
      .basic_ratio = 40, .element_list = "2,105,0,4", .element_ratio = 10, .speciality_list = "1,120"};
  XiaTravelTeam team(MakeRow(errand));
  ASSERT_EQ(team.places.size(), 2u);
  EXPECT_EQ(team.places[0].wanted, 1);
  EXPECT_EQ(team.places[1].wanted, 15);
  EXPECT_EQ(team.SuccessRate(), 40);
  team.places[1].hero = MakeRow<t_account_warehouse_char>();
  EXPECT_EQ(team.SuccessRate(), 50);
  EXPECT_EQ(team.ElementPoints(), 1);
  team.places[0].hero = MakeRow<t_account_warehouse_char>();
  EXPECT_EQ(team.SuccessRate(), 50 + GetSpecailityDataById(1)->add_ratio);
  // 95 and the 10 for the element would already be 105, but the rate stops at 100. The heroes keep
  // their places when only the mission is exchanged.
  errand.basic_ratio = 95;
  team.mission = MakeRow(errand);
  EXPECT_EQ(team.SuccessRate(), 100);
}

}  // namespace
