// A week goes by while somebody plays: all screens are open once at noon, in the evening, at midnight or when a new day
// begins, and what the days bring can be taken once.
#include "game/activities/GameEventDef_activities.h"
#include "game/app/AppManager.h"
#include "game/app/GameEventDef_app.h"
#include "game/app/GameEventManager.h"
#include "game/data/GameDataSystem_activities.h"
#include "game/data/StringTable.h"
#include "game/events/GameEventDef_events.h"
#include "game/forces/ForceWarUIManager.h"
#include "game/growth/GameEventDef_growth.h"
#include "game/heroes/GameEventDef_heroes.h"
#include "game/inventory/GameEventDef_inventory.h"
#include "game/net/AppNetworkSystem.h"
#include "game/pvp/GameEventDef_pvp.h"
#include "game/social/GameEventDef_social.h"
#include "game/teams/GameEventDef_teams.h"
#include "game/ui/GameEventDef_ui.h"
#include "game/ui/GameUISystem.h"
#include "peer/Account.h"
#include "tests/lobby/Road.h"

namespace {

// Keeps one running text of what goes wrong: logged errors and exceptions as well as message boxes
// add a line to complaints in the order they come. The tests empty it with std::exchange at each
// check, so a line found there belongs to the steps since the check before.
struct Week : Road {
  Week() : Road("full") {
    AddLogListener({&listener, [this](LogKind kind, const std::string& text) {
                      if (kind == LogKind::kError || kind == LogKind::kException) complaints += text + "\n";
                    }});
    // Boxes get the mark "box: ", which keeps them apart from logged errors, so that a test can
    // expect one certain box and still fail on an error with the same text.
    GameEventManager::addEventListener(
        Event::MESSAGE_BOX_SHOW, {&listener, [this](GameEvent& box) { complaints += "box: " + box.strData + "\n"; }},
        true);
  }

  // A screen that stays away is noted with its event's name, but the caller goes on, since EXPECT
  // does not end the test.
  static void Open(EventName screen, const GameEventData& data = {}) {
    GameUISystem::OffOtherMenu();
    dispatchEvent(screen, data);
    Rest();
    EXPECT_TRUE(MenuManager::IsAnyMenuInPopupList()) << "screen " << screen.text;
  }

  // To the next time that it is so late. The clocks of both sides pass it while the screen is open.
  void PassTo(int hour) {
    constexpr int kBefore = 2, kAfter = 60, kDay = 86400;
    server->Visit([&](auto& account) {
      const long midnight = peer::Account::Time(account.Today().substr(0, 10));
      // Stops two seconds short of the hour. At 12:01 on the way to 18 this is 64800 - 43260 =
      // 21540 seconds, less 2. From 18:01 to hour 0 the difference is negative, -64860, and the
      // added day turns it into 21540 again, so the clock goes on to the coming midnight and not
      // back.
      account.Pass((midnight + hour * 3600 - account.Now() + kDay) % kDay - kBefore);
    });
    AppNetworkSystem::RefreshAccountSession();
    Rest();
    // Four seconds, begun two before the hour, so the hour strikes in the middle while frames are
    // drawn and the screen is open.
    Run(2 * kBefore);
    // A minute more, followed by a second refresh, so that callers find themselves clearly behind
    // the hour and not on its edge.
    server->Visit([](auto& account) { account.Pass(kAfter); });
    AppNetworkSystem::RefreshAccountSession();
    Rest();
  }

  // Each thing as often as it is offered.
  void TakeAll() {
    static const std::vector<std::pair<EventName, std::vector<std::string>>> kOffers{
        {Event::CUMULATED_LOGIN_SHOW, {"btnSignIn"}},
        {Event::DAILY_MISSION_SHOW,
         {"Mission-2-1/Node - Cell/m_ButtonObj", "Mission-2-2/Node - Cell/m_ButtonObj",
          "Mission-100-16/Node - Cell/m_ButtonObj"}},
        {Event::SHOW_SPEC_ACTIVITY, {"Step-1/Btn - Confirm", "Step-2/Btn - Confirm", "Step-3/Btn - Confirm"}}};
    for (const auto& [screen, buttons] : kOffers) {
      Open(screen);
      for (const auto& button : buttons) {
        // Asks anew after each press. The loop ends only when the button is gone or cannot be
        // touched, so a gift that is offered twice is counted twice and shows up in the totals.
        while (UIEvents::PlaceOf(SceneObject::Find(button))) {
          ASSERT_TRUE(Press(button));
          Rest();
          ++taken[button];
          // What the gift has opened must go first, or it would lie over the next button, which
          // would then count as not offered.
          MenuManager::HideShowingMenu();
          Run(0.5);
        }
      }
    }
  }

  // Presses by button path, over the whole test. A button gets its entry with its first press, so
  // one that is never offered is missing here rather than 0.
  std::map<std::string, int> taken;
  std::string complaints;
  // Declared after complaints, which its callbacks write to, and therefore destroyed before it.
  Listener listener;
};

// There are 28, as many as seven days with four hours each, so the week opens each once. Further
// ones at the end would not get a turn. The place also decides the hour: the first of each four is
// open at noon, the fourth at 5. SHOW_SPEC_ACTIVITY has to stay first, because its entry is made
// to end on the first noon.
const std::pair<EventName, GameEventData> kScreens[]{{Event::SHOW_SPEC_ACTIVITY, {}},
                                                     {Event::PVP_MENU_SHOW, {}},
                                                     {Event::WAREHOUSE_MENU_SHOW, {}},
                                                     {Event::CUMULATED_LOGIN_SHOW, {}},
                                                     {Event::EVENT_STAGE_SHOW, {}},
                                                     {Event::RICH_MENU_SHOW, {}},
                                                     {Event::ARTIFACT_FIGHT_MENU_SHOW, {}},
                                                     {Event::UPDATE_REWARD_SHOW, {}},
                                                     {Event::DAILY_MISSION_SHOW, {}},
                                                     {Event::ESCORT_MAIN_MENU_SHOW, {}},
                                                     {Event::ADVENTURE_MENU_SHOW, {}},
                                                     {Event::FORCE_SHOW, {}},
                                                     {Event::MAP_MENU_SHOW, {.iData = 1}},
                                                     {Event::SHOW_CROSS_ARENA_MAIN, {}},
                                                     {Event::FORCE_WAR_SHOW, {}},
                                                     {Event::MARKET_UI_ONSALE_SHOW, {}},
                                                     {Event::SHOW_COMMUNITY_MENU, {}},
                                                     {Event::CHAR_LIST_SHOW, {}},
                                                     {Event::MARKET_UI_SUMMON_SHOW, {}},
                                                     {Event::TREASURE_STAGE_SHOW, {}},
                                                     {Event::SHOW_MAIL_MENU, {}},
                                                     {Event::EVOLUTION_SHOW, {}},
                                                     {Event::TEAM_MENU_SHOW, {}},
                                                     {Event::SHOW_TEAM_STAGE_ROOM_MENU, {.iData = 1}},
                                                     {Event::STRENGTHEN_UI_MAIN_SHOW, {}},
                                                     {Event::MAGIC_WEAPON_SHOW, {}},
                                                     {Event::VIP_MENU_SHOW, {}},
                                                     {Event::LIMIT_DRAW_SHOW, {}}};

TEST_F(Week, GoesByUnderAllScreens) {
  ASSERT_TRUE(PressAll(kFirstTime));
  ASSERT_TRUE(InTheLobby());
  auto screen = std::begin(kScreens);
  for (int day = 1; day <= 7; ++day) {
    // In the order in which they come: 0 and 5 already belong to the next date, and 5 is when the
    // game's new day begins.
    for (const int hour : {12, 18, 0, 5}) {
      SCOPED_TRACE(Join(" ", "day", day, "hour", hour));
      // Before the clock moves on, so each round collects what the hour before has brought. What
      // noon brings is taken in the round that then waits for 18.
      TakeAll();
      if (screen == std::end(kScreens)) screen = std::begin(kScreens);
      const auto& [event, data] = *screen++;
      Open(event, data);
      const bool festival = event == Event::SHOW_SPEC_ACTIVITY;
      // Changes the game's own copy of the schedule, so that entry 103 runs out while its list is
      // being looked at.
      if (festival) GameDataSystem::m_activity_schedule_dict.at("103")->end_date = "2024-01-01 12:00:00";
      PassTo(hour);
      if (festival) {
        // The entry that has run out stays in the open list until the player picks another one.
        // Only the press on 101 takes it away.
        EXPECT_TRUE(SceneObject::Find("103")) << "nothing goes under the player's finger";
        EXPECT_TRUE(Press("101"));
        EXPECT_FALSE(SceneObject::Find("103"));
      }
      const auto new_day = "box: " + StringTable::ConvertErrorCode(-9981, "") + "\n";
      // The new day has to bring exactly this one box and no error, and the other hours nothing at
      // all. What TakeAll and the last login have caused is judged here too.
      EXPECT_EQ(std::exchange(complaints, ""), hour == 5 ? new_day : "");
      if (hour != 5) continue;
      // Its chores and gifts come with the next login, and the box leads there.
      ASSERT_TRUE(PressAll({"m_NodeNormalBox/Button - OnClickConfirm", "Button - HideNewsUI 2",
                            "objLoginNotBinding/Door/Button - OnClick_Login"}));
      ASSERT_TRUE(InTheLobby());
    }
  }
  // Compared as whole maps, so a button that was never pressed fails as much as one pressed too
  // often. The daily ones come to 7, since the login after the last 5 o'clock is not followed by
  // another TakeAll. The steps of the activity are given once in the whole week.
  const std::map<std::string, int> due{{"btnSignIn", 7},
                                       {"Mission-2-1/Node - Cell/m_ButtonObj", 7},
                                       {"Mission-2-2/Node - Cell/m_ButtonObj", 7},
                                       {"Mission-100-16/Node - Cell/m_ButtonObj", 7},
                                       {"Step-1/Btn - Confirm", 1},
                                       {"Step-2/Btn - Confirm", 1},
                                       {"Step-3/Btn - Confirm", 1}};
  EXPECT_EQ(taken, due);
}

// Who can only come in the morning, or only in the evening, gets all that these hours have.
TEST_F(Week, GivesEachHabitWhatIsIts) {
  ASSERT_TRUE(PressAll(kFirstTime));
  ASSERT_TRUE(InTheLobby());
  constexpr int kDays = 2;
  // Two visits a day at these hours, and what they must add up to. The cart's road is open at both
  // evening visits, hence 2 * kDays, while the war is on at only one of them.
  const std::pair<std::vector<int>, std::map<std::string, int>> kHabits[]{
      {{8, 12}, {{"lunch", kDays}, {"dinner", 0}, {"cart", 0}, {"war", 0}}},
      {{19, 20}, {{"lunch", 0}, {"dinner", kDays}, {"cart", 2 * kDays}, {"war", kDays}}}};
  for (const auto& [hours, due] : kHabits) {
    // Begins with zeros for all four, because a missing key would differ from the 0 that is due.
    std::map<std::string, int> found{{"lunch", 0}, {"dinner", 0}, {"cart", 0}, {"war", 0}};
    for (int visit = 0; visit < 2 * kDays; ++visit) {
      const int hour = hours[visit % 2];
      SCOPED_TRACE(Join(" ", "visit", visit, "hour", hour));
      server->Visit([&](auto& account) {
        constexpr int kDay = 86400, kLate = 300;
        // Five minutes past the hour. From 8:05 to 12:05 this is 43500 - 29100 = 14400 seconds.
        // From 12:05 to 8:05 it is -14400 + 86400 = 72000, which leads to the next morning.
        account.Pass((hour * 3600 + kLate - account.Now() % kDay + kDay) % kDay);
      });
      // The first visit of a pair begins with a login, as the night before it may have brought a
      // new day. The second stays in the lobby and only refreshes the session.
      if (hour == hours[0]) {
        AppManager::BackToLoginStage();
        ASSERT_TRUE(PressAll({"Button - HideNewsUI 2", "objLoginNotBinding/Door/Button - OnClick_Login"}));
        ASSERT_TRUE(InTheLobby());
      } else {
        AppNetworkSystem::RefreshAccountSession();
        Rest();
      }
      Open(Event::DAILY_MISSION_SHOW);
      for (const auto& [meal, name] : {std::pair{"Mission-2-1", "lunch"}, {"Mission-2-2", "dinner"}}) {
        const auto collect = Join("", meal, "/Node - Cell/m_ButtonObj");
        // Not being offered is no failure here. The count stays as it is, and the comparison at
        // the end decides.
        if (!UIEvents::PlaceOf(SceneObject::Find(collect))) continue;
        ASSERT_TRUE(Press(collect));
        Rest();
        ++found[name];
      }
      Open(Event::PVP_MENU_SHOW);
      found["cart"] += !SceneObject::Find("Node - Hours");  // it hangs there while the road is closed
      found["war"] += ForceWarUIManager::CallCheckForceWarTime() == ForceWarUIManager::FIGHTING;
      EXPECT_EQ(std::exchange(complaints, ""), "");
    }
    EXPECT_EQ(found, due);
  }
}

}  // namespace
