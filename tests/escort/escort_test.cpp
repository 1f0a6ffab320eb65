// The freight road by touches, from its door to the fights that begin there.
#include "engine/ui/UITexture.h"
#include "game/app/Number.h"
#include "game/data/GameDataSystem_escort.h"
#include "game/data/GameDataSystem_teams.h"
#include "game/escort/EscortMainMenuManager.h"
#include "game/escort/EscortRoad.h"
#include "game/escort/GameEventDef_escort.h"
#include "game/net/operations/escort_guard.h"
#include "game/net/operations/escort_rob.h"
#include "game/teams/TeamMemberInterface.h"
#include "game/ui/GameEventDef_ui.h"
#include "tests/peer/Touched.h"

using namespace GameDataSystem;

namespace {

// Plays the escort screens by name against the test server. The listeners are plain functions
// without captures, so what they note down goes into static variables such as stage, which holds
// the two numbers of the fight that was asked for.
class FreightRoad : public Touched {
 protected:
  void OpenAt(const char* time) {
    // The server's clock is set first and then asked for, so that both sides agree on the time
    // before the screen opens. The opening hours depend on it.
    Visit([time](auto& account) { account.SetClock(time); });
    Ask("ServerTimeSyncHandler");
    GameEventManager::addEventListener(
        Event::READY_TO_LOAD_STAGE, +[](GameEvent& evt) { stage = Join("-", evt.iDataArray[0], evt.iDataArray[1]); },
        true);
    Open("EscortScene", Event::ESCORT_MAIN_MENU_SHOW);
  }
  // What comes after some clips and answers.
  static void Await(const char* screen) {
    // Each round plays a second and then lets the answers in, as one often waits for the other. It
    // ends as soon as the screen shows, or fails after eight rounds.
    for (int i = 0; i < 8 && !Shown(screen); ++i) {
      Run(1);
      Finish();
    }
    EXPECT_TRUE(Shown(screen)) << screen;
  }
  // Finds the cell of a hero in the member list. Cells without data are passed over, and a hero
  // who is not listed gives null.
  static Ref<SceneObject> InPicker(const std::string& sn) {
    for (const auto& cell : Widget("m_memberListMgr")->GetComponentsInChildren<TeamMemberInterface>(true)) {
      if (cell->ui_data() && cell->ui_data()->now_char->sn == sn) return &cell->charInfoUnit->object();
    }
    return nullptr;
  }
  static std::string Guard() { return Widget("m_textureCharIcon")->GetComponent<UITexture>()->wanted(); }
  static inline std::string stage;
};

TEST_F(FreightRoad, HasADoorBesideTheArena) {
  static int shown = 0;
  // Counts only the events whose bFlag is not set.
  GameEventManager::addEventListener(
      Event::ESCORT_MAIN_MENU_SHOW, +[](GameEvent& evt) { shown += evt.bFlag ? 0 : 1; }, true);
  Open("ArenasScene", Event::PVP_MENU_SHOW);
  Press("m_objs 4");
  EXPECT_EQ(shown, 1);
}

TEST_F(FreightRoad, IsOpenInTheEvening) {
  OpenAt("2024-01-02 12:00:00");
  EXPECT_NE(Text("m_labelRule").find("19:00~23:00"), std::string::npos);
  // At noon the road is closed, so the press brings up a message box and not the animation.
  Press("Button - OnClickGuardEscort");
  EXPECT_EQ(boxes.size(), 1u);
  EXPECT_FALSE(Shown("m_animeGuardDart"));
  struct Case {
    const char* now;
    bool open;
  };
  // Both ends belong to the opening hours: 23:00:00 is still open, and one second later is not.
  for (const auto& [now, open] :
       {Case{"18:59:59", false}, {"19:00:00", true}, {"23:00:00", true}, {"23:00:01", false}}) {
    AppTime::SetupCurrentTime(TimeTool::DateTimeStringToLong(std::string("2024-1-3 ") + now));
    EXPECT_EQ(EscortMainMenuManager::CheckEscortOpenTime(), open) << now;
  }
}

TEST_F(FreightRoad, HasOtherCartsEachHour) {
  // The time left is an hour less what has passed of it: at 19:10:30 that is 49 min 30 s. On the
  // full hour it reads 60 minutes and not 0.
  for (const auto& [now, left] : {std::pair("19:00:00", "New in 60 min 0 s"),
                                  {"19:10:30", "New in 49 min 30 s"},
                                  {"19:59:59", "New in 0 min 1 s"}}) {
    AppTime::SetupCurrentTime(TimeTool::DateTimeStringToLong(std::string("2024-1-3 ") + now));
    EXPECT_EQ(EscortRoad::UntilNextHour(), left);
  }
}

TEST_F(FreightRoad, SendsATeamOffWithACart) {
  OpenAt("2024-01-02 20:00:00");
  Press("Button - OnClickGuardEscort");
  Await("escort_team");
  EXPECT_TRUE(m_escort_guard_team->IsFull()) << "who fights otherwise has come along";
  Await("m_CharListUI");
  // Noted before the press on his place takes him out of the team, so that he can be found again
  // in the picker.
  const auto last = m_escort_guard_team->sub_sn_2;
  Press(Widget("m_Grids 5")->child(0));
  Press("Button - OnStartEscort");
  EXPECT_EQ(boxes.size(), 1u) << "somebody is missing";
  Press(InPicker(last));
  EXPECT_TRUE(m_escort_guard_team->IsFull());
  Press("Button - OnStartEscort");

  Await("escortPaths 2");
  Press("escortPaths 2");
  Await("CartUnit 3");
  EXPECT_TRUE(Shown("m_objCartLightArray " + std::to_string(m_escort_guard_cart_id)));
  Press("Button - OnClick_ChangeCart");
  // The mask covers the screen while the cart changes, so the new light can be checked only once
  // it is gone.
  EXPECT_TRUE(RunUntil([] { return !Shown("m_objAllMask"); }, 10));
  EXPECT_TRUE(Shown("m_objCartLightArray " + std::to_string(m_escort_guard_cart_id)))
      << "the light stays on the new one";
  Press("escort_cart/Button - OnClick_StartGuard");
  Await("m_objAllConfirm");

  // The first confirmation is refused and starts no fight. The second press has to get through, so
  // a refusal must leave the button usable.
  server.Spoil("StartEscortGuardHandler", peer::Fault::kRefusal);
  Press("Button - OnClick_EndAugur");
  EXPECT_EQ(stage, "");
  Press("Button - OnClick_EndAugur");
  EXPECT_EQ(stage, "401-2");
  EXPECT_EQ(std::ranges::count(m_escort_trigger_area_types, ESCORT_AREA::EVENT), 3);
  // A new login fetches the account again, so the points checked next are those that the server
  // holds.
  LogIn();
  EXPECT_EQ(GetAccountResource("escort_guard_points"), 1);
}

TEST_F(FreightRoad, KeepsACartThatWasPaidFor) {
  // Picks the same path in each of eight hours and counts the different carts that come up.
  // Without payment there is more than one, and after a paid swap exactly one.
  const auto carts_of_an_evening = [this] {
    std::set<int> carts;
    for (int hour = 0; hour < 8; ++hour) {
      server.Visit([](auto& account) { account.Pass(3600); });
      carts.insert(Ask<SelectEscortGuardPathHandler>([](auto& r) { r.path_id = 2; }));
    }
    return carts.size();
  };
  EXPECT_GT(carts_of_an_evening(), 1u);
  const auto swap = [](auto& r) { r.path_id = 2, r.cost_gold = 1; };
  while (Ask<RefreshEscortGuardCartHandler>(swap) < 0) carts_of_an_evening();  // the best one stays until it is late
  EXPECT_EQ(carts_of_an_evening(), 1u);
}

TEST_F(FreightRoad, FindsACartToStop) {
  OpenAt("2024-01-02 20:00:00");
  Press("Button - OnClickRobEscort");
  Await("m_CharListUI");
  Press("Button - OnStartEscort");
  // Entry 2 names the head that is shown, and entry 0 the driver, whose team carries it as guid at
  // the end of this test.
  EXPECT_EQ(Guard(), GetCharHeadTexName(m_escort_robed_string_data[2]) + "_h");
  const auto driver = m_escort_robed_string_data[0];
  Press("escort_target/Button - OnClick_ChangeCart");
  const auto second = m_escort_robed_string_data[0];
  EXPECT_NE(second, driver);
  EXPECT_EQ(Guard(), GetCharHeadTexName(m_escort_robed_string_data[2]) + "_h");
  // Lets an hour pass on the server and asks again without paying. The answer tells whether the
  // driver is kept.
  const auto after_an_hour = [this] {
    Visit([](auto& account) { account.Pass(3600); });
    Ask<RefreshEscortRobCartHandler>([](auto& r) { r.cost_gold = 0; });
    return m_escort_robed_string_data[0];
  };
  EXPECT_NE(after_an_hour(), second) << "he was free";
  // The first change was free and lapsed with the hour. This one costs gold, and its driver stays.
  Press("escort_target/Button - OnClick_ChangeCart");
  const auto third = m_escort_robed_string_data[0];
  EXPECT_EQ(after_an_hour(), third) << "he has been paid for";
  Press("escort_target/Button - OnClick_StartGuard");
  Await("m_objAllConfirm");
  // Refuses the step that fetches the robbed team. The try is already used up by then, so the
  // second press must reach the fight without taking another.
  server.Spoil("GetEscortRobedTeamHandler", peer::Fault::kRefusal);
  const int tries = GetAccountResource("escort_rob_points");
  for (const char* told : {"", "402-1"}) {
    Press("Button - OnClick_EndAugur");
    EXPECT_EQ(stage, told);
    EXPECT_EQ(GetAccountResource("escort_rob_points"), tries - 1) << "he pays once";
  }
  EXPECT_EQ(m_escort_robed_team->guid, m_escort_robed_string_data[0]);
}

TEST_F(FreightRoad, BringsACartHomeWithoutALook) {
  OpenAt("2024-01-02 20:00:00");
  SetupEscortFightTeam(TEAM_TYPE::ESCORT_GUARD_TEAM);
  // The server keeps a team of its own and needs a hero in it too. No screen has sent one, as this
  // test goes past them.
  Visit([](auto& account) { account.Team(TEAM_TYPE::ESCORT_GUARD_TEAM).main_sn_1 = "10003000001"; });
  const auto on_road = [](auto& r) { r.path_id = 3; };
  own::m_escort_guard_path_id = 3;
  Ask<SelectEscortGuardPathHandler>(on_road);
  ASSERT_EQ(Ask<StartEscortGuardHandler>(on_road), 1);
  // Read after the start and before the ride, so the difference is what the ride brought in.
  const int money = game_money();
  dispatchEvent(Event::FAKE_ESCORT_GUARD_START);
  // After 59 seconds the ride is still on. Await then allows up to eight more, so the result has
  // to come by second 67.
  Run(59);
  EXPECT_FALSE(Shown("m_panelResult"));
  Await("m_panelResult");
  EXPECT_EQ(Text("m_panelResult/m_labelMoney"), Number(game_money() - money));
  Press("Button - OnClickEndFakeResult");
  EXPECT_FALSE(Shown("escort_waiting"));
}

}  // namespace
