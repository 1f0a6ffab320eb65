// Presents for those who come, on their real boards.
#include "game/activities/LoginReward.h"
#include "game/activities/SignInAnimation.h"
#include "game/data/GameDataSystem_activities.h"
#include "game/data/GameDataSystem_shops.h"
#include "game/ui/GameEventDef_ui.h"
#include "game/ui/MenuManager.h"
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
  EXPECT_EQ(game_gold(), gold - 5);
  EXPECT_EQ(Days(), "002") << "the first day and today still wait";
  EXPECT_FALSE(Shown("tipWindow"));

  SetAccountResource("game_gold", 9);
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
  auto menus = SceneObject::MakeAsleep("MenuManager");
  menus->AddComponent<MenuManager>()->m_EnableLoadBackground3D = false;
  SceneObject::Place(std::move(menus));
  SceneObject::PlaceAll(SceneLoader::Read(
      ReadJson<Json::Value>(R"({"name": "Lobby", "size": [300, 300], "components": {"DailyGiftButton": {}}})"), false));
  Open("CalendarScene");
  dispatchEvent(Event::MAIN_MENU_SHOW);
  Finish();
  EXPECT_TRUE(Shown("stateCountUnit")) << "today's waits";
  Press("Lobby/OnClickDailyGift");
  Press("gridReward/2");
  EXPECT_FALSE(UIEvents::PlaceOf(Widget("btnSign"))) << "tomorrow's";
  Press("gridReward/1");
  const int money = game_money();
  Press("btnSign");
  EXPECT_EQ(game_money(), money + 5000);
  EXPECT_FALSE(UIEvents::PlaceOf(Widget("btnSign")));
  EXPECT_FALSE(Shown("btnDailyGift")) << "the lobby's button lay over the board";

  // Another board has begun meanwhile.
  m_account_daily_gift_data[0]->reward_confirm_flag = 0;
  Press("gridReward/1");
  server.Spoil("ConfirmAccountDailyGiftHandler", peer::Fault::kRefusal, 1, -6935);
  Press("btnSign");
  ASSERT_EQ(boxes.size(), 1u);
  boxes[0].btn_yes_callback();
  Finish();
  EXPECT_EQ(m_account_daily_gift_data[0]->reward_confirm_flag, 1);

  bool back = false;
  Listen(&caller, Event::MAIN_MENU_SHOW, [&back](GameEvent&) { back = true; });
  Press("daily_reward/m_ReturnButton");
  EXPECT_TRUE(back) << "the lobby stayed without its buttons";
  dispatchEvent(Event::MAIN_MENU_SHOW);
  EXPECT_TRUE(Shown("btnDailyGift"));
  m_daily_gift_def->resize(1);
  dispatchEvent(Event::MAIN_MENU_SHOW);
  EXPECT_FALSE(Shown("btnDailyGift")) << "all are taken";
}

TEST_F(Boards, TellWhatIsInAParcel) {
  own::m_package_reward_dict[7] =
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

// ---- The older boards

TEST_F(Boards, SellAllDaysThatAreLeft) {
  SetClock("2024-01-02 12:00:00");
  Ask("GetAccountDailyGiftHandler");
  Gain({{"game_gold", 500}});
  Open("FirstSignIn");
  const auto sent = server.requests().size();
  for (const char* other : {"1", "3"}) {  // the day that was missed, and tomorrow
    Press("m_giftGridsSceneObject " + std::string(other));
    Press("m_rewardButton/m_button");
  }
  EXPECT_EQ(server.requests().size(), sent);
  Press("m_giftGridsSceneObject 2");
  Press("m_displayGrid/m_CharacterTemplate");
  EXPECT_TRUE(Shown("m_tipGO"));
  server.Spoil("ConfirmAccountDailyGiftHandler", peer::Fault::kRefusal);
  Press("m_rewardButton/m_button");
  EXPECT_FALSE(Shown("m_giftGridsSceneObject 2/Signed"));
  Press("m_rewardButton/m_button");
  EXPECT_TRUE(Shown("m_giftGridsSceneObject 2/Signed"));
  EXPECT_FALSE(Shown("m_state"));

  // A refusal leaves them as they are, though today's has been taken.
  m_account_daily_gift_data[0]->reward_confirm_flag = 1;
  server.Spoil("ConfirmAccountDailyGiftHandler", peer::Fault::kRefusal);
  Press("m_resignButton/m_button");
  Press("Button - Confirm");
  EXPECT_FALSE(Shown("m_giftGridsSceneObject 3/Signed"));
  Press("m_resignButton/m_button");
  EXPECT_EQ(Text("m_backfix"), " X 50") << "five days";
  const int gold = game_gold();
  Press("Button - Confirm");
  EXPECT_EQ(game_gold(), gold - 50 + 80) << "some of them bring gold";
  EXPECT_TRUE(Shown("m_giftGridsSceneObject 7/Signed"));
  Press("m_resignButton/m_button");
  EXPECT_FALSE(Shown("m_resignConfirmPanel"));
}

TEST_F(Boards, LayWhatWasInAChestOnCards) {
  Open("FirstSignIn");
  const auto show = Widget("FirstSignIn/m_animationPanel")->GetComponent<SignInAnimation>();
  const std::vector things(show->m_cards.size() + 1, Widget("m_giftGridsSceneObject 1"));
  int ends = 0;
  show->PlayAnimation("ICON_C_B044", things, {show.get(), [&] { ++ends; }});
  Run(1.5);
  EXPECT_EQ(show->m_chestOpen->spriteName(), "Fbox_open");
  EXPECT_TRUE(Shown("m_cards 10/m_giftGridsSceneObject 1"));
  EXPECT_EQ(ends, 0);
  Run(1);
  EXPECT_FALSE(Shown("m_animationPanel"));
  EXPECT_EQ(ends, 1);
}

TEST_F(Boards, OpenWhenTheirTimeBegins) {
  SetClock("2024-01-01 11:59:57");
  m_cumulative_login_schedule->start_date = "2024-01-01 12:00:00";
  Open("GiftGrid");
  dispatchEvent(Event::CUMULATED_LOGIN_SHOW);
  Finish();
  EXPECT_FALSE(Shown("m_mainSprite"));
  ASSERT_TRUE(RunUntil([] { return Shown("m_mainSprite"); }, 10));
  const int money = game_money();
  const auto sent = server.requests().size();
  Press("m_giftGrids 2");
  EXPECT_EQ(server.requests().size(), sent) << "tomorrow's";
  server.Spoil("ConfirmCumulativeLoginRewardHandler", peer::Fault::kRefusal);
  Press("m_giftGrids 1");
  EXPECT_FALSE(Shown("m_giftGrids 1/signed"));
  Press("m_giftGrids 1");
  EXPECT_TRUE(Shown("m_giftGrids 1/signed"));
  EXPECT_EQ(game_money(), money + 5000);

  Press("Button - ShowConfirmPanel");
  EXPECT_FALSE(Shown("m_mainSprite"));
  Press("Button - OnClickCallBack");
  Press("m_ReturnButton");
  EXPECT_FALSE(Shown("m_mainSprite"));
}

}  // namespace
