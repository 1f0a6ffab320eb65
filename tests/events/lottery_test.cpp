/*
 * Follows the lottery for a visiting guest from the first free draw to the parcel that comes after
 * he has left. The fixture moves the server a week ahead, brings the client's clock, market and
 * lottery data up to date, adds gold and then opens the screen. The tests press the draw buttons
 * and compare gold, points and labels, so a press that was held back shows in unchanged gold. Some
 * tests alter the client's data directly to make it miss or refuse something.
 */
#include "game/data/GameDataSystem_activities.h"
#include "game/data/GameDataSystem_rewards.h"
#include "game/data/GameDataSystem_social.h"
#include "game/events/EventLotteryChanceUpCharMgr.h"
#include "game/events/EventLotteryManager.h"
#include "game/inventory/GameEventDef_inventory.h"
#include "game/ui/GameEventDef_ui.h"
#include "tests/peer/Touched.h"

namespace {

class GuestInTown : public Touched {
 protected:
  void SetUp() override {
    Touched::SetUp();
    // The client learns of the new time through the sync below, and the lottery data is asked for
    // after that.
    Visit([](auto& account) { account.Pass(7 * 86400); });  // until the next one has come
    Ask("ServerTimeSyncHandler");
    Ask("GetMarketShopDataHandler");
    Ask("GetEventLotteryDataHandler");
    Gain({{"game_gold", 5000}});
    Open("LotteryScene", Event::LIMIT_DRAW_SHOW);
  }
  static Ref<EventLotteryManager> Screen() { return SceneObject::FindComponent<EventLotteryManager>(); }
};

TEST_F(GuestInTown, IsDrawnForAndPaysWhenHeLeaves) {
  EXPECT_TRUE(Text("m_labelCounter").starts_with("Leaves in ")) << Text("m_labelCounter");
  EXPECT_TRUE(Shown("m_FreeObj"));
  const int gold = GameDataSystem::game_gold();
  GameDataSystem::own::m_my_event_lottery_rank_record = nullptr;  // the network is slow
  // Without a record this press draws nothing, and the free draw is still there for the next
  // press. The points below confirm it: one and ten make eleven draws, not twelve.
  Press("Button - OnClick_DrawOne");
  EXPECT_EQ(GameDataSystem::game_gold(), gold);
  Press("Button - OnClick_DrawOne");
  EXPECT_EQ(GameDataSystem::game_gold(), gold) << "the first is free";
  EXPECT_TRUE(Shown("m_OneCostObj"));
  Press("Button - OnClick_DrawTen");
  EXPECT_EQ(GameDataSystem::game_gold(), gold - 2680);
  // Characters and items are logged apart, and together they hold the last ten draws without the
  // single one before.
  EXPECT_EQ(GameDataSystem::m_reward_logs_char().size() + GameDataSystem::m_reward_logs_item().size(), 10u);
  EXPECT_EQ(Text("m_labelSelf"), "Your points: 210") << "eleven draws, and a bonus for ten";
  EXPECT_NE(Text("m_labelTip").find("9"), std::string::npos);

  Visit([](auto& account) { account.Pass(86400); });
  Ask("GetEventLotteryRankHandler");
  EXPECT_EQ(GameDataSystem::m_my_event_lottery_rank_record->score, 210) << "he has not left yet";
  // One day wasn't enough to end the visit; with seven more it is over, and the points are paid by
  // mail.
  Visit([](auto& account) { account.Pass(7 * 86400); });
  Ask("GetAccountMailListHandler");
  int parcels = 0;
  for (const auto& letter : GameDataSystem::m_account_mails_arr)
    parcels += letter->mail_tag == MAIL_TYPE::REWARD_EL_SCORE;
  EXPECT_EQ(parcels, 1) << "for a hundred points";
}

// Nobody draws for a guest whom he hasn't seen.
TEST_F(GuestInTown, MakesRoomForTheNext) {
  server.Visit([](auto& account) { account.Pass(7 * 86400); });
  Ask("ServerTimeSyncHandler");
  Run(1.1);
  EXPECT_EQ(Text("m_labelCounter"), "Leaves in 0 min");
  const int gold = GameDataSystem::game_gold();
  // The first press after the guest's time is up costs nothing and brings in his successor, as the
  // counter shows. The second press draws for the new guest and pays.
  Press("Button - OnClick_DrawTen");
  EXPECT_EQ(GameDataSystem::game_gold(), gold);
  EXPECT_TRUE(Text("m_labelCounter").starts_with("Leaves in 2 d")) << Text("m_labelCounter");
  Press("Button - OnClick_DrawTen");
  EXPECT_EQ(GameDataSystem::game_gold(), gold - 2680);
}

TEST_F(GuestInTown, SendsAwayWhoIsTooYoungOrPoor) {
  GameDataSystem::m_my_event_lottery_rank_record->free_draw = 0;
  GameDataSystem::m_event_lottery_data->lv_limit = 99;
  Press("Button - OnClick_DrawOne");
  EXPECT_TRUE(Shown("m_GoTo"));
  Press("Button - HideGoToPanel");
  // This lowers the client's gold alone. Ten can't cover the 2680 for ten draws, so the press ends
  // in the notice.
  GameDataSystem::own::m_account_warehouse_resources_dict[MARKET_COST_TYPE::GOLD] = 10;
  bool told = false;
  Listen(&caller, Event::SHOW_BUY_GOLD_NOTICE, [&](GameEvent&) { told = true; });
  Press("Button - OnClick_DrawTen");
  EXPECT_TRUE(told);
}

TEST_F(GuestInTown, BringsOthersAlong) {
  Press("Button - OnSelect_Chance_Up");
  Screen()->ChanceUpPanel->GetComponentInChildren<EventLotteryChanceUpCharMgr>()->OnClick_Char(Widget("Char_QVMB0002"));
  Run(1);
  const auto x = [](const char* card) { return Widget(card)->localPosition().x; };
  Press("Char_QVMB0006");
  Run(1);
  // The cards stand 276 apart from -414 on. The chosen second card moves right by 50, the one
  // before it left by 30 and the one after it right by 75, which gives -444, -88 and 213.
  EXPECT_FLOAT_EQ(x("Char_QVMB0002"), -414 - 30);
  EXPECT_FLOAT_EQ(x("Char_QVMB0006"), -414 + 276 + 50);
  EXPECT_FLOAT_EQ(x("Char_QVMB0012"), -414 + 2 * 276 + 75);
  Press("m_KarmaList 1/Button - Skills");
  EXPECT_TRUE(Shown("Panel - Skills"));
  Press("Panel - Skills/Button - OnSelect_Mask");
  EXPECT_FALSE(Shown("Panel - Skills"));
  Press("Button - OnSelect_Chance_Up");
  Press("Button - Ranks");
  EXPECT_TRUE(Shown("Panel - Ranks"));
}

}  // namespace
