/*
 * Presses through the event-stage screen as a player would and compares its labels, masks and
 * client data with what is expected. The fixture fetches the stage data, keeps the events that
 * lead on to other screens, and opens the scene either at the list or at one chapter. Fights
 * aren't fought here: the tests send a start and an end themselves, and the end needs the key that
 * the start has left behind. The account on the server and the client's GameDataSystem are
 * separate, so time passed on the server has to be fetched before the screen is read.
 */
#include "game/battle/stage/AppNetworkSystem_fights.h"
#include "game/data/GameDataSystem_arenas.h"
#include "game/data/GameDataSystem_fights.h"
#include "game/events/EventStageMenuUIManager.h"
#include "game/net/ApTimerObject.h"
#include "game/net/operations/fights.h"
#include "game/shops/GameEventDef_shops.h"
#include "game/teams/GameEventDef_teams.h"
#include "game/ui/GameEventDef_ui.h"
#include "game/ui/MenuManager.h"
#include "game/upgrades/GameEventDef_upgrades.h"
#include "tests/peer/Touched.h"

namespace {

class EventStages : public Touched {
 protected:
  void SetUp() override {
    Touched::SetUp();
    Ask("GetEventStageDataHandler");
    for (const auto event :
         {Event::EVENT_STAGE_CHOOSE_FRIEND_UI_SHOW, Event::VIP_BUY_RESET_STAGE, Event::SHOW_TEAM_STAGE_ROOM_MENU}) {
      // These three events would open screens that aren't part of the test. Each one is copied
      // into told, so a test can see that a press got this far and with which values.
      GameEventManager::addEventListener(event, {&caller, [this](GameEvent& evt) { told.push_back(evt); }}, false);
    }
    // The regular's door is open.
    GameEventManager::addEventListener(
        Event::VIP_CHECK_UNLOCK, +[](GameEvent& evt) { evt.btn_yes_callback(); }, false);
  }
  // Chapter 0 stands for the list of cards; any other number goes straight to the preparation view
  // of that chapter.
  static void Show(int chapter = 0, int data = 0) {
    Open("EventsScene", chapter == 0 ? Event::EVENT_STAGE_SHOW : Event::EVENT_STAGE_PREPARE_SHOW,
         {.id = chapter, .iData = data});
  }
  // UpdateTimers is called by hand after each step, so that network timers and frames advance
  // together.
  static void LetTimersRun() {
    for (int i = 0; i < 130; ++i) {
      Step();
      AppNetworkSystem::UpdateTimers();
    }
  }
  static std::string Cards() {
    std::string names;
    // The prefix "EventStage-" has eleven characters: "EventStage-10_301_01_1" becomes
    // "10_301_01_1 ". A name shorter than that would make substr throw.
    for (const auto& card : Widget("m_StageUIGrid")->GetComponent<UIGrid>()->cells())
      names += card->name.substr(11) + " ";
    return names;
  }
  static Ref<EventStageMenuUIManager> Menu() { return SceneObject::FindComponent<EventStageMenuUIManager>(); }
  std::vector<GameEvent> told;
};

TEST_F(EventStages, ArePlayedRestAndCanBeSentTo) {
  Show();
  // The cards stand in rising order of their first number, which is the level they ask for; the
  // second is the chapter.
  EXPECT_EQ(Cards(), "10_301_01_1 13_302_01_1 18_200_01_1 19_306_01_1 25_201_01_1 27_310_01_1 35_309_01_1 ");
  Press("EventStage-10_301_01_1");
  EXPECT_EQ(Cards(), "10_301_01_1 ");
  EXPECT_EQ(Text("m_labelPlayTimes"), "Left today: 12/12");
  Press("Button-2");
  EXPECT_FALSE(Shown("m_ObjRaid")) << "who has never won there sends nobody";
  Press("Button - OnClick_EnterFight");
  ASSERT_EQ(told.size(), 1u);
  // Chapter, stage and rank: Button-2 has chosen the second stage of chapter 301.
  EXPECT_EQ(*told[0].iDataArray, (std::vector{301, 2, 1}));
  EXPECT_FALSE(Shown("m_nodeTeamWindow")) << "the first step back would close it, under the choice of a helper";

  // The choice of a helper doesn't open here, so the fight is started directly. The start must be
  // finished before the end is sent, because the end repeats its m_stage_key.
  AppNetworkSystem::PlayEventStageStart(301, 2, 1, "0", "0", {});
  Finish();
  Ask("ServerTimeSyncHandler");  // what time is it?
  EXPECT_EQ(Ask<PlayEventStageEndHandler>([](auto& r) {
              r.chapter_id = 301, r.stage_id = 2, r.rank_id = 1, r.win = 1;
              r.stage_key = PlayEventStageStartHandler::m_stage_key;
            }),
            1);
  LetTimersRun();
  EXPECT_EQ(Text("m_labelPlayTimes"), "Left today: 11/12");
  EXPECT_TRUE(Text("m_labelPlayTip").starts_with("Opens again in 00:0")) << Text("m_labelPlayTip");
  // Emptied first, so that the two boxes below can be counted as one refusal for each call. That
  // told stays at one shows that neither call got through during the wait.
  boxes.clear();
  Menu()->OnClick_EnterFight();
  Menu()->OnClick_RaidStage();
  EXPECT_EQ(boxes.size(), 2u);
  EXPECT_EQ(told.size(), 1u);

  // This changes the account on the server. The client's wait ends after the time sync and the
  // timers below have run.
  Visit([](auto& account) {
    account.Pass(300);
    account.template Get<peer::AccountData>().account_level->vip = 15;
  });
  Ask("ServerTimeSyncHandler");
  LetTimersRun();
  Press("Button-2");
  const int money = GameDataSystem::game_money();
  Press("Button - OnClick_RaidStage");
  EXPECT_GT(GameDataSystem::game_money(), money);
  EXPECT_TRUE(Shown("resultUI"));
  // Twelve a day, less one fight and one raid. Playing again from the result takes the next one.
  EXPECT_EQ(GameDataSystem::GetEventStageRemainTimes(301), 10);
  Run(5);
  Press("m_btnPlayAgain");
  EXPECT_EQ(GameDataSystem::GetEventStageRemainTimes(301), 9);
}

// A lock and a day of rest keep the player out; what the day has not left can be bought.
TEST_F(EventStages, StayWhenTheBackKeyClosesTheirRules) {
  Show();
  Press("EventStage-10_301_01_1");
  Press("m_objDescription");
  ASSERT_TRUE(Shown("m_nodeRuleWindow"));
  // The rules have to count as a showing menu, since HideShowingMenu closes what is counted there.
  ASSERT_EQ(MenuManager::GetShowingMenuCnt(), 1) << "the key would close the screen";
  MenuManager::HideShowingMenu();
  EXPECT_FALSE(Shown("m_nodeRuleWindow"));
}

TEST_F(EventStages, OpenForWhoMayCome) {
  // Chapter 302 alone is closed by date, and level 20 is too low for the card that asks for 25.
  // Both are set before the screen opens, so the cards are built with them.
  for (const auto& [key, event] : GameDataSystem::m_event_stage_dict) event->date_state = event->chapter_id != 302;
  GameDataSystem::m_account_level->team_level = 20;
  Show();
  // Tells which masks lie on a card: "level ", "date", both as "level date", or an empty text for
  // an open card.
  const auto covers = [](const char* card) {
    return Join("", Shown(std::string(card) + "/m_objLevelMask") ? "level " : "",
                Shown(std::string(card) + "/m_spriteDateMask") ? "date" : "");
  };
  EXPECT_EQ(covers("EventStage-13_302_01_1"), "date");
  EXPECT_EQ(covers("EventStage-25_201_01_1"), "level ");
  Press("EventStage-13_302_01_1");
  EXPECT_FALSE(Shown("m_nodeFightPrepare"));
  EXPECT_TRUE(boxes.empty());
  // The handler is called with the card itself. A card locked by level answers with a box that
  // names the level, while the one locked by date stayed silent.
  Menu()->OnClickEnterStage(Widget("EventStage-25_201_01_1"));
  ASSERT_EQ(boxes.size(), 1u);
  EXPECT_NE(boxes[0].strData.find("25"), std::string::npos);

  // Thirteen plays are one more than the day allows, and the label must stop at 0 instead of
  // showing -1. They are logged for stage 3, yet they use up the day for the whole chapter.
  GameDataSystem::BeginAccountStageLog("301-3-1")->play_times_per_day = 13;
  Press("EventStage-10_301_01_1");
  EXPECT_EQ(Text("m_labelPlayTimes"), "Left today: 0/12");
  Press("Button-1");
  ASSERT_EQ(told.size(), 1u);
  EXPECT_EQ(told[0].m_name, Event::VIP_BUY_RESET_STAGE);
  EXPECT_FALSE(Shown("m_nodeTeamWindow"));
}

TEST_F(EventStages, PayForWhatTheBossOfTheDayLoses) {
  Show(200);
  EXPECT_EQ(Text("m_stage_tittle_label"), "Today: Simple Interest");
  EXPECT_EQ(Text("m_labelBossPlayTimes"), "Left today: 2/2") << "the bosses of other days don't count";
  Press("Button - OnClick_ShowRewardData");
  EXPECT_EQ(Widget("m_GridReward")->childCount(), 5);
  Press("m_objRewardList/Button - Close");
  Press("Button - OnClickDailyBossRanking");
  // A ranking of -1 means that the player has no place in the list.
  EXPECT_EQ(GameDataSystem::m_ranking_mydata->ranking, -1) << "not yet";
  EXPECT_EQ(Widget("m_rank_grid")->childCount(), 7);

  AppNetworkSystem::PlayEventDailyBossStart(200, 1, 1, "0", "0", {});
  Finish();
  GameDataSystem::ResetFightStage(200, 1, 1);
  // The second value is the damage, which comes back in the ranking below with its digits grouped.
  AppNetworkSystem::PlayEventDailyBossEnd(0, 90000000, 60);
  Finish();
  Press("Button - OnClickCloseRankingList");
  Run(1.1);
  Press("Button - OnClickDailyBossRanking");
  EXPECT_EQ(Menu()->m_daily_rank_boss_mgr->m_RankTopThree[0]->labelScore->text(), "Damage 90,000,000");
  EXPECT_TRUE(Shown("m_rank_grid"));
}

TEST_F(EventStages, SeatThePlayerWhereHeAlreadySits) {
  Show(310);
  Press("Button - OnClickEnterHard");
  ASSERT_EQ(told.size(), 1u);
  EXPECT_EQ(std::pair(told[0].iData, told[0].bData), std::pair(2, false)) << "he has no seat yet: all tables";
  // The first answer seats the player in room 77 of type 1, the second describes that room. With
  // both in place the event carries the room's id and a true bData, where it had asked for the
  // tables of type 2 before.
  server.Answer("TS_GetNowJionRoomHandler", R"({"err_code":1,"types":[1],"room_ids":["77"],"get_ex_rewards":[0]})");
  server.Answer("TS_GetRoomDataHandler", R"({"err_code":1,"guid":"77","type":1,"cid":"Char_QVMB0001","members":[]})");
  Press("Button - OnClickEnterNormal");
  ASSERT_EQ(told.size(), 2u);
  EXPECT_EQ(told[1].strData, "77");
  EXPECT_TRUE(told[1].bData);
}

TEST_F(EventStages, SayOnWhichDaysTheyOpen) {
  using Unit = EventStageUnit;
  // A -1 among the days outweighs the 2 beside it.
  EXPECT_EQ(Unit::GetStageWeekDayText("2,-1"), "Open every day");
  // Two commas mean three days, whatever the days are called.
  EXPECT_EQ(std::ranges::count(Unit::GetStageWeekDayText("1,3,5"), ','), 2);
  EXPECT_EQ(EventSubStageUnit::StagePadColor(9), Colour(1));
}

}  // namespace
