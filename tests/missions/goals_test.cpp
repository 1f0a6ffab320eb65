// Achievements and the first weeks' missions, on their real screens.
#include "game/data/GameDataSystem_shops.h"
#include "game/data/StringTable.h"
#include "game/inventory/GameEventDef_inventory.h"
#include "game/lobby/GameEventDef_lobby.h"
#include "game/missions/UIAchieveDataUnit.h"
#include "game/net/AppNetworkSystem_social.h"
#include "game/ui/CustomGenericGrid.h"
#include "game/ui/GameEventDef_ui.h"
#include "game/ui/GameUISystem.h"
#include "tests/peer/Touched.h"

using namespace GameDataSystem;

namespace {

struct Goals : Touched {
  void SetUp() override {
    Touched::SetUp();
    Ask("GetAchievementData_Handler");
    Ask("GetAccountAchievementValues_Handler");
    Ask("GetNewbieMissionDataHandler");
  }
  static Row<t_newbie_mission_list> Mission(const char* key) { return m_account_newbie_mission_list.at(key); }
};

TEST_F(Goals, PayOnceWhenReached) {
  Open("MissionsScene", Event::ACHIEVEMENT_MENU_SHOW);
  const auto grid = Widget("m_NodeAchieveGrid")->GetComponent<CustomGenericGrid>();
  // A reference to the grid's own list: after the press list[0] is the new head, while first still
  // holds the old row.
  const auto& list = grid->GetListData();
  const auto is_met = [](const GridEntry& entry) { return entry.As<t_achievement_list>()->m_condition_flag; };
  EXPECT_TRUE(std::ranges::is_partitioned(list, is_met)) << "what waits stands first";
  EXPECT_FALSE(is_met(list.back())) << "the next goals follow";

  const auto first = list[0].As<t_achievement_list>();
  // The name is taken before the press, because claiming moves another entry to the front.
  const auto cell = grid->GetChild(0)->name;
  const int gold = game_gold();
  Press(cell + "/Button- receive");
  EXPECT_EQ(game_gold(), gold + 20);
  EXPECT_TRUE(first->m_already_got_rewards);
  EXPECT_NE(list[0].As<t_achievement_list>(), first);
  ExpectRemembered();
}

// Strengthening counts at once, not only with the next fight.
TEST_F(Goals, NoticeWorkInTheLobby) {
  constexpr int kStrengthened = 15;
  Open("MissionsScene", Event::ACHIEVEMENT_MENU_SHOW);
  const auto& steps = m_achievement_group_list.at(kStrengthened);
  // Dereferenced without a check, so the group must still have a step that isn't met.
  const auto next = *std::ranges::find(steps, false, [](const auto& step) { return step->m_condition_flag; });
  // Adds the whole condition instead of the missing rest, so the goal is reached from whatever
  // count there was: with 4 of 10 done, 14 is enough.
  AddAccountAchievementValue(kStrengthened, next->achieve_condition);
  // The screen is already open; showing it again has to bring the flag up to date.
  dispatchEvent(Event::ACHIEVEMENT_MENU_SHOW);
  EXPECT_TRUE(next->m_condition_flag);
}

TEST_F(Goals, CountWhoHasBecomeAFriendMeanwhile) {
  constexpr int kFriends = 9;
  const auto& steps = m_achievement_group_list.at(kFriends);
  const int before = steps[0]->m_current_achieve_value;
  AppNetworkSystem::AskAddFriend("200007");
  Finish();
  Ask("CheckSystemMailScheduleHandler");  // with the next letters he says yes
  Open("MissionsScene", Event::ACHIEVEMENT_MENU_SHOW);
  // No achievement data is asked for after SetUp, so the new friend must get into this row through
  // the mail check and the opening of the screen.
  EXPECT_EQ(steps[0]->m_current_achieve_value, before + 1);
}

TEST_F(Goals, OfTheFirstDaysOpenOneByOne) {
  Open("MissionsScene", Event::NEWBIE_MISSION_SHOW, {.bFlag = true});
  EXPECT_FALSE(Shown("nodeDialog"));
  Press("Mission-2");
  // On a mission that is met, btnGoTo takes the reward instead of leading away, so the press below
  // means nothing unless this holds.
  ASSERT_TRUE(Mission("2-1-5")->m_condition_flag);
  Press("Condition-1-5/btnGoTo");
  EXPECT_TRUE(Mission("2-1-5")->m_already_got_rewards);
  EXPECT_TRUE(Shown("Condition-1-5/spirteGotReward"));
  EXPECT_EQ(Widget("gridRewardList")->child(2)->name, "Condition-1-5") << "what is done stands last";
  ExpectRemembered();

  // Tomorrow's can be seen, but not taken.
  Press("buttonDay 2/2");
  EXPECT_TRUE(Shown("Condition-1-2/nodeLock"));
  EXPECT_FALSE(Shown("Condition-1-2/btnGoTo"));
  // Eight days in seconds, 691200, which opens the second day's missions.
  Visit([](auto& account) { account.Pass(8 * 86400); });
  Ask("ServerTimeSyncHandler");
  dispatchEvent(Event::NEWBIE_MISSION_SHOW, {.bFlag = true});
  EXPECT_TRUE(Shown("nodeDialog"));
  // Without the counted values the missions fall back to unmet when they are refreshed, and the
  // button leads somewhere again.
  own::m_account_achievement_values.clear();
  RefreshAccountNewbieMissionStatus();
  Press("buttonDay 2/2");
  EXPECT_TRUE(Shown("Condition-1-2/btnGoTo"));

  // What hasn't been reached closes before the player's eyes.
  Visit([](auto& account) { account.Pass(91 * 86400); });
  Ask("ServerTimeSyncHandler");
  // No event is sent this time: the open page has to notice the end by itself within these frames.
  Run(1.5);
  EXPECT_FALSE(Shown("Condition-1-2/btnGoTo"));
  EXPECT_TRUE(Shown("Condition-1-2/labelEnd"));
}

TEST_F(Goals, OfTheFirstDaysLeadToWhereTheyAreReached) {
  std::string heard;
  // Each listener appends its word, so the final text proves both the order and that neither
  // screen was called up twice. The name is captured by value, as the parameter is gone when the
  // event comes.
  const auto hear = [&](EventName event, const char* name) {
    GameEventManager::addEventListener(event, {&caller, [&heard, name](GameEvent&) { heard += name; }}, true);
  };
  hear(Event::MAP_MENU_SHOW, "map ");
  hear(Event::PVPB_MAIN_MENU_SHOW, "arena ");
  // With no stage logged, the stage missions are unmet after the refresh, and their buttons lead
  // to the map instead of paying.
  own::m_account_stage_logs = nullptr;
  own::m_dict_account_stage_logs.clear();
  RefreshAccountNewbieMissionStatus();
  Visit([](auto& account) { account.Pass(5 * 86400); });
  Ask("ServerTimeSyncHandler");
  Open("MissionsScene", Event::NEWBIE_MISSION_SHOW, {.bFlag = true});
  Press("buttonDay 1/1");
  Press("Condition-1-1/btnGoTo");
  EXPECT_FALSE(Shown("newbie_missions"));

  // Following the first mission closed the panel, so it has to be shown again.
  dispatchEvent(Event::NEWBIE_MISSION_SHOW, {.bFlag = true});
  Press("buttonDay 5/5");
  // Too low a level gives a message box and no event; with 99 the same button goes through.
  m_account_level->team_level = 1;
  Press("Condition-1-30/btnGoTo");
  EXPECT_EQ(boxes.size(), 1u);
  m_account_level->team_level = 99;
  Press("Condition-1-30/btnGoTo");
  EXPECT_EQ(heard, "map arena ");
}

// As soon as the event is open to the player.
TEST_F(Goals, OfTheDayLeadToTheEventThatTheyAreAbout) {
  Ask("GetStaticTable_Basic");
  Ask("GetDailyMissionDataHandler");
  int opened = 0;
  Listen(
      &caller, Event::EVENT_STAGE_PREPARE_SHOW, [&](GameEvent& evt) { opened = evt.id; }, true);
  for (const auto& [mission, event] : {std::pair{"11-1", 301}, {"12-1", 302}}) {
    const auto data = m_daily_mission_data_dict.at(mission);
    // Exactly the limit, so the level that the mission names must itself be enough.
    m_account_level->team_level = data->team_lv_limit;
    EXPECT_TRUE(GameUISystem::GoToUI(data->goto_ui)) << mission;
    EXPECT_EQ(opened, event) << mission;
  }
}

struct Newcomers : Touched {
  Newcomers() : Touched("new") {}
};
// Uses the "new" account. The row itself must be on show first, so that the hidden button below
// speaks of the button and not of a missing row.
TEST_F(Newcomers, FindNoButtonThatLeadsNowhereAmongTheChores) {
  Ask("GetDailyMissionDataHandler");
  Ask("GetDailyMissionRecordsHandler");
  CheckVipDailyMission();
  Open("MissionsScene", Event::DAILY_MISSION_SHOW);
  ASSERT_TRUE(Shown("Mission-100-0"));
  EXPECT_FALSE(Shown("Mission-100-0/m_ButtonObj"));
  EXPECT_TRUE(Shown("Mission-5-1/m_ButtonObj"));
}

}  // namespace
