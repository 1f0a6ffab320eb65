// Presents for those who come, on their real boards.
#include "game/activities/LoginReward.h"
#include "game/data/GameDataSystem_activities.h"
#include "game/data/GameDataSystem_shops.h"
#include "tests/peer/Touched.h"

using namespace GameDataSystem;

namespace {

struct Boards : Touched {
  void SetUp() override {
    Touched::SetUp();
    Ask("GetCumulativeLoginDataHandler");
    Ask("GetAccountDailyGiftHandler");
  }
  void SetClock(const char* time) {
    Visit([time](auto& account) { account.SetClock(time); });
    Ask("ServerTimeSyncHandler");
  }
  static void OpenAgain() {
    Press("cumulative_login/m_ReturnButton");
    EXPECT_FALSE(Shown("cumulative_login"));
    dispatchEvent(Event::CUMULATED_LOGIN_SHOW);
    Finish();
  }
  // 0 waits, 1 is taken, 2 was made up for.
  static std::string Days() {
    std::string flags;
    for (const auto& day : m_account_cumulative_login) flags += std::to_string(day->confirm_flag);
    return flags;
  }
};

TEST_F(Boards, GiveForEachDayOfTheMonth) {
  Open("CalendarScene", Event::CUMULATED_LOGIN_SHOW);
  const int money = game_money();
  Press("btnSignIn");
  EXPECT_EQ(game_money(), money + 5000);
  EXPECT_EQ(Days(), "1");
  EXPECT_FALSE(Shown("btnSignIn"));
  EXPECT_FALSE(Shown("btnSignCost")) << "no day of this month was missed";

  // Days begin at five. The server is asked only on a new one.
  SetClock("2024-01-02 04:59:00");
  const auto asked = server.requests().size();
  OpenAgain();
  EXPECT_EQ(server.requests().size(), asked);
  SetClock("2024-01-02 05:00:00");
  OpenAgain();
  EXPECT_EQ(Days(), "10");
  EXPECT_TRUE(Shown("btnSignIn"));
}

TEST_F(Boards, SellMissedDays) {
  SetClock("2024-01-05 12:00:00");
  Open("CalendarScene", Event::CUMULATED_LOGIN_SHOW);
  m_account_level->vip = 0;
  Press("btnSignCost");
  EXPECT_EQ(boxes.size(), 1u);
  m_account_level->vip = 3;
  Press("btnSignCost");
  const int gold = game_gold();
  Press("Button - OnClick_ConfirmRewardByGold");
  EXPECT_EQ(game_gold(), gold - 10);
  EXPECT_EQ(Days(), "002") << "the first day and today still wait";
  EXPECT_FALSE(Shown("tipWindow"));

  SetAccountResource("game_gold", 19);
  Press("btnSignCost");
  Press("Button - OnClick_ConfirmRewardByGold");
  EXPECT_EQ(Days(), "002");
  EXPECT_FALSE(Shown("cumulative_login"));
}

TEST_F(Boards, AskForTheNextMonthThreeTimes) {
  m_cumulative_login_schedule->end_date = "2023-12-31 23:59:59";
  const auto past = WriteJson(*m_cumulative_login_schedule);
  for (int i = 1; i <= 4; ++i) server.Answer("GetCumulativeLoginDataHandler", R"({"schedule":)" + past + "}", i);
  const auto asked = server.requests().size();
  Open("CalendarScene", Event::CUMULATED_LOGIN_SHOW);
  EXPECT_EQ(server.requests().size(), asked + 3);
  EXPECT_FALSE(Shown("cumulative_login"));
}

TEST_F(Boards, GiveEachSignInOnce) {
  SceneObject::PlaceAll(SceneLoader::Read(
      ReadJson<Json::Value>(R"({"name": "SignIn", "use": "daily_reward", "components": {"DailyRewardUIManager": {}}})"),
      false));
  Run(0.1);
  dispatchEvent(Event::DAILY_REWARD_SHOW, {.id = 2});
  Run(0.1);
  EXPECT_FALSE(UIEvents::PlaceOf(Widget("btnSign"))) << "tomorrow's";
  Press("gridReward/1");
  const int money = game_money();
  Press("btnSign");
  EXPECT_EQ(game_money(), money + 5000);
  EXPECT_FALSE(UIEvents::PlaceOf(Widget("btnSign")));

  // Another board has begun meanwhile.
  m_account_daily_gift_data[0]->reward_confirm_flag = 0;
  Press("gridReward/1");
  server.Spoil("ConfirmAccountDailyGiftHandler", peer::Fault::kRefusal, 1, -6935);
  Press("btnSign");
  ASSERT_EQ(boxes.size(), 1u);
  boxes[0].btn_yes_callback();
  Finish();
  EXPECT_EQ(m_account_daily_gift_data[0]->reward_confirm_flag, 1);
}

TEST_F(Boards, TellWhatIsInAParcel) {
  m_package_reward_dict[7] =
      Rows<t_package_reward_data>({{._type = MARKET_COST_TYPE::CHARACTER, ._cid = "Char_QVMB0003"},
                                   {._type = MARKET_COST_TYPE::CHARACTER, ._cid = "nobody"},
                                   {._type = MARKET_COST_TYPE::GOLD, ._amount = 5},
                                   {._item_id = 321, ._amount = 2}});
  std::vector<int> kinds;
  for (const auto& item : LoginReward(MARKET_COST_TYPE::PACKAGE, 1, 7, "", "").m_items)
    kinds.push_back(item.m_itemType);
  EXPECT_EQ(kinds, (std::vector<int>{RewardItem::Character, RewardItem::Currency, RewardItem::Item}));

  const auto state = [](int flag) {
    return DailyReward(MakeRow<t_daily_gift_def>(), MakeRow(t_account_daily_gift{.reward_confirm_flag = flag})).m_state;
  };
  EXPECT_EQ(state(1), DailyReward::received);
  EXPECT_EQ(state(2), DailyReward::receivable);
}

}  // namespace
