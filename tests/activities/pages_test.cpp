// The festival's own screens: the bowl, what can be folded for a while, and the five days of gold.
#include "engine/ui/UITexture.h"
#include "game/activities/GameEventDef_activities.h"
#include "game/app/GameGlobalVariables.h"
#include "game/data/GameDataSystem_activities.h"
#include "game/ui/GameEventDef_ui.h"
#include "game/ui/MenuManager.h"
#include "tests/peer/Touched.h"

using namespace GameDataSystem;

namespace {

struct ActivityPages : Touched {
  void SetUp() override {
    Touched::SetUp();
    // The screens are built from these tables, so they are asked for before a test opens one.
    for (const char* table : {"GetActivityScheduleTableHandler", "CheckAccountActivityScheduleHandler",
                              "GetTreasureBowlDataHandler", "GetActivityPiecesFusionDataHandler"}) {
      Ask(table);
    }
  }
};

TEST_F(ActivityPages, PayAndGiveGold) {
  Open("ActivitiesScene", Event::SHOW_ACTIVITY_TREASURE);
  EXPECT_TRUE(Shown("special_activity"));
  const int most = m_treasure_bowl_max_draw_times;
  for (int draw = 1; draw <= most; ++draw) {
    // Both counters are read before the draw, as the check below compares differences. With a
    // price of 10 and 30 won, the purse must grow by 20, and the sum of winnings by 30.
    const int gold = game_gold(), won = m_treasure_bowl_add_gold;
    // Prices are listed by draw, counted from 1 as the loop does. The row is read before the
    // press, while this draw is still to come.
    const int price = m_treasure_bowl_data.at(m_treasure_bowl_sn).at(draw)[0]->cost_gold;
    Press("m_BtnStart");
    // The back key in the middle of a draw must not close the screen, so one menu has to remain.
    MenuManager::HideShowingMenu();
    EXPECT_EQ(MenuManager::GetShowingMenuCnt(), 1) << "the way home is open, and what he has won gets lost";
    // The bowls appear only after some time. Without them the next press would have nothing to
    // hit, so the test ends here if they stay away.
    ASSERT_TRUE(RunUntil([] { return Shown("m_SelectObj"); }));
    EXPECT_FALSE(Shown("m_BtnStart"));
    Press("Button - OnClick_Bowl2");
    ASSERT_TRUE(RunUntil([] { return Shown("m_BtnStart"); }));
    EXPECT_EQ(game_gold() - gold, m_treasure_bowl_add_gold - won - price);
  }
  const int gold = game_gold();
  // One press more than there are draws brings a message box and costs nothing.
  Press("m_BtnStart");
  EXPECT_EQ(boxes.size(), 1u) << "the bowl is empty";
  EXPECT_EQ(game_gold(), gold);
  // Logging in again brings the account from the server, so equal gold means that both sides have
  // counted the same.
  LogIn();
  EXPECT_EQ(game_gold(), gold);
}

TEST_F(ActivityPages, AreThereAgainAfterARefusedDraw) {
  Open("ActivitiesScene", Event::SHOW_ACTIVITY_TREASURE);
  server.Spoil("DrawTreasureBowlHandler", peer::Fault::kRefusal);
  Press("m_BtnStart");
  EXPECT_TRUE(Shown("m_BtnStart"));
  // Bowls that came late in spite of the refusal would show within this time.
  Run(3);
  EXPECT_FALSE(Shown("m_SelectObj"));
  // Whoever chooses another activity leaves the bowl, and the festival stays.
  dispatchEvent(Event::HIDE_ACTIVITY_TREASURE, {.bFlag = true});
  EXPECT_FALSE(Shown("treasure_bowl"));
  EXPECT_TRUE(Shown("special_activity"));
}

TEST_F(ActivityPages, FoldWhatIsComplete) {
  const auto& event = *m_activity_pieces_fusion_schedule.begin()->second[0];
  const auto recipe = m_activity_pieces_fusion_data.at(event.fusion_type);
  // Gives each part in the amount that the recipe asks for, reduced by the argument, and logs in
  // so that the game sees the new items. With 0 the recipe is exactly complete.
  const auto give = [&](int less) {
    Visit([&](auto& account) {
      for (const auto& part : recipe) account.Give(part->item_id, part->item_amount - less);
    });
    LogIn();
  };
  const auto held = [](int item) { return GetItemAmount(item); };
  // Counted before the parts are given, as folding must use up just what was added: with 2 at
  // first and 5 given there are 7, and 2 again afterwards.
  const int before = held(recipe[0]->item_id);
  give(0);
  Open("ActivitiesScene", Event::SHOW_ACTIVITY_PIECE_FUSION);
  EXPECT_EQ(Text("m_GridPieceFusion/Label - Date"), "") << "it runs for years";
  const int things = held(event.fusion_item_id);
  Press("m_GridPieceFusion/Btn - Confirm");
  EXPECT_EQ(held(event.fusion_item_id), things + 1);
  EXPECT_EQ(held(recipe[0]->item_id), before);
  // The game's own count after folding is compared with what a new login brings, so a change made
  // on one side alone would be noticed.
  const auto told = Held();
  LogIn();
  EXPECT_EQ(told, Held());
}

TEST_F(ActivityPages, CountTheDaysOnWhichGoldWasBought) {
  const auto schedule = "112";
  const int price = GetActivityCondition(schedule)[0]->condition;
  // This is a reference into the game's own records, so whatever the test writes to it later is
  // what the screen reads.
  auto& days = own::m_account_activity_records_dict[schedule];
  const int type = m_activity_schedule_dict.at(schedule)->type_id;
  for (int day = 1; day <= 5; ++day) {
    days[day] = MakeRow(t_account_activity_records{.schedule_sn = schedule, .type_id = type, .c_order = day});
  }
  // Makes a day count as paid by setting its value to exactly the price in the condition. A flag
  // of 1 means that its gift has been taken, 0 that it is still waiting.
  const auto pay = [&](int day, const char* when, int flag) {
    days[day]->c_value = price;
    days[day]->buy_time = when;
    days[day]->flag = flag;
  };
  Open("ActivitiesScene", Event::SHOW_SPEC_ACTIVITY);
  pay(1, "2023-12-30 10:00:00", 1);
  pay(2, "2023-12-31 23:00:00", 0);
  dispatchEvent(Event::SHOW_ACTIVITY_DAILYPAY, {.iData = days[1]->type_id, .strData = schedule});
  // Day 1 is paid and taken, day 2 is paid and waits, and day 3 is not paid yet, so each shows a
  // different box. Two of five days are done, which leaves the 3 in the label.
  EXPECT_TRUE(Shown("m_openBox 1") && Shown("m_todayBox 2") && Shown("m_box 3"));
  EXPECT_TRUE(Shown("m_lightLine 1") && Shown("m_darkLine 2"));
  EXPECT_EQ(Text("m_labelLastDayText"), "Days to go: 3");
  EXPECT_EQ(Text("m_labelTitleText"), "Today's gift");  // the third one
  EXPECT_FALSE(Shown("m_buttonObj"));
  // The button to take a gift appears only once a day with a waiting gift is chosen.
  Press("m_buttonGiftDay/2");
  EXPECT_TRUE(Shown("m_buttonObj"));
  EXPECT_EQ(Text("m_labelTitleText"), "Gift of day 2");

  // These days are paid and taken before the press, so day 2 holds the last gift, and taking it
  // must bring the picture for the finished row.
  for (int day = 3; day <= 5; ++day) pay(day, "2024-01-01 08:00:00", 1);
  // The answer is written by hand. Its log line names schedule 112, day 2 and the flag 1, and the
  // game has to carry that flag into its record.
  server.Answer("ConfirmActivityRewardHandler", R"({"err_code":1,"logs":["confirm_activity_reward,,112,,2,1"]})");
  Press("m_buttonObj");
  EXPECT_EQ(days[2]->flag, 1);
  EXPECT_TRUE(Shown("m_takeOutImage") && Shown("m_lastTakeOutImage") && Shown("m_lightLine 5"));
  EXPECT_FALSE(Shown("m_labelLastDayText"));
}

TEST_F(ActivityPages, ThankForANewEdition) {
  Ask("CheckUpdateRewardHandler");
  Open("CalendarScene", Event::UPDATE_REWARD_SHOW);
  Press("signCost_Btn");
  EXPECT_FALSE(Shown("signCost_Btn"));
  EXPECT_EQ(Text("alreadySign_Label"), LanguageStringTable::GetText("UPDATE_REWARD_04_AFTER_SIGN"));
  // The player comes back with it.
  GameGlobalVariables::m_svn_revision = m_update_reward_schedule->version;
  dispatchEvent(Event::UPDATE_REWARD_SHOW);
  const int gold = game_gold();
  Press("signCost_Btn");
  EXPECT_FALSE(Shown("signCost_Btn"));
  // Adds up the rows whose range holds the team's level, both ends included. Several rows may fit,
  // so their amounts are summed.
  int due = 0;
  for (const auto& band : m_update_reward_data) {
    if (band->range_btm <= team_level() && team_level() <= band->range_top) due += band->_amount;
  }
  // If no row fitted, the comparison of gold below would hold even though nothing was paid.
  EXPECT_GT(due, 0);
  EXPECT_EQ(game_gold(), gold + due);
  Ask("CheckUpdateRewardHandler");
  EXPECT_TRUE(m_update_reward_receive_record);
}

TEST_F(ActivityPages, AskNobodyToSignUpAfterTheLastDay) {
  // The clock is moved by 31 days, which is 2,678,400 seconds, and the schedule is asked for only
  // then.
  Visit([](auto& account) { account.Pass(31 * 86400); });
  Ask("CheckUpdateRewardHandler");
  EXPECT_FALSE(m_update_reward_schedule) << "its button would stay in the lobby for ever";
}

}  // namespace
