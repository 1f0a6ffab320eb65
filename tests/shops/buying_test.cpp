/*
 * Buys things in the shop window and checks what is paid, what is shown and how often the buyer is
 * told. A purchase begins with an event that names the goods and brings a callback, which opens a
 * panel of the window. The button then sends the request, and the callback runs when it is
 * granted. Finish() lies between a purchase and the checks that need its answer. The last test
 * looks at the window in which rewards are shown.
 */
#include "engine/scenes/SceneLoader.h"
#include "game/app/GameEventManager.h"
#include "game/cards/ItemInfoUnit.h"
#include "game/data/GameDataSystem_rewards.h"
#include "game/data/GameDataSystem_shops.h"
#include "game/data/StringTable.h"
#include "game/rewards/RewardUIManager.h"
#include "game/rewards/RewardWindowManager.h"
#include "game/shops/SalesmanMenuUI_Vip.h"
#include "game/ui/GameEventDef_ui.h"
#include "game/upgrades/GameEventDef_upgrades.h"
#include "tests/peer/Played.h"

namespace {

class Buying : public Played {
 protected:
  void SetUp() override {
    Played::SetUp();
    // The goods have to be known before anything can be offered, so they are asked for ahead of
    // the window.
    Ask("GetMarketShopDataHandler");
    SceneObject::PlaceAll(std::move(*SceneLoader::Make("VipBuy")));
    window = SceneObject::FindComponent<SalesmanMenuUI_Vip>();
    Finish();
  }
  // Which of the four panels is to be seen, or -1.
  int Panel() const {
    for (int i = 0; i < 4; ++i) {
      if (window->m_typeContent[i]->active()) return i;
    }
    return -1;
  }
  void Want(int kind) {
    // The plus turns the lambda into a plain function, which can hold nothing of the test. That is
    // why the counter is static.
    dispatchEvent(Event::VIP_BUY_RESOURCE, {.id = kind, .btn_yes_callback = +[] { ++bought; }});
  }

  Ref<SalesmanMenuUI_Vip> window;
  static inline int bought = 0;
};

TEST_F(Buying, PaysOnceHoweverOftenOneTaps) {
  Gain({{"game_gold", 2000}});  // more would make him a better customer, with no room for all that Breath
  EXPECT_EQ(Panel(), -1);
  Want(VIP_TYPE::BUY_AP);
  EXPECT_EQ(Panel(), 0);
  const int gold = GameDataSystem::game_gold();
  int price, param;
  // Asked before the purchase, as it is the price of the first one today.
  GameDataSystem::GetVipUnlockCostByCount(VIP_TYPE::BUY_AP, 1, price, param);
  Tap("Button - OnClick_Buy");
  // The second tap comes before the answer to the first, and must not buy again.
  Tap("Button - OnClick_Buy");
  Finish();
  EXPECT_EQ(bought, 1);
  EXPECT_EQ(GameDataSystem::game_gold(), gold - price);
  EXPECT_EQ(Panel(), -1);
  const int most = GameDataSystem::GetAccountVipUnlockMaxCnt(VIP_TYPE::BUY_AP);
  // One has been bought already, so the count starts at 1. If three are allowed, two more are
  // bought here.
  for (int i = 1; i < most; ++i) {
    Want(VIP_TYPE::BUY_AP);
    window->OnClick_Buy();
    Finish();
  }
  Want(VIP_TYPE::BUY_AP);
  // Beyond the limit another panel comes up in place of the one that sells.
  EXPECT_GT(Panel(), 0) << "used up for today";
}

TEST_F(Buying, ARefusalOrAnEmptyPurseBuysNothing) {
  Gain({{"game_gold", 1000}});
  Want(VIP_TYPE::BUY_MONEY);
  // The refusal is prepared before the button is used. The next try has no such answer and goes
  // through.
  server.Answer("MarketBuyStoreItemHandler", R"({"err_code": -100})");
  window->OnClick_Buy();
  Finish();
  boxes.clear();
  EXPECT_EQ(bought, 0);
  EXPECT_EQ(Panel(), 0) << "he may try again";
  window->OnClick_Buy();
  Finish();
  EXPECT_EQ(bought, 1);
  EXPECT_TRUE(window->m_buyMoneySuccess->active());
  // The purse is emptied at the client alone, which has to notice it before it asks the server.
  GameDataSystem::own::m_account_warehouse_resources_dict[MARKET_COST_TYPE::GOLD] = 0;
  Want(VIP_TYPE::BUY_MONEY);
  window->OnClick_Buy();
  EXPECT_EQ(Panel(), -1);
}

TEST_F(Buying, SaysWhatHasRunOut) {
  // The name takes the place of {0} at the very start, so the text can be checked by how it
  // begins.
  StringTable::BuildStringMsgMap("VIP_TEXT_NOT_TIP", "{0} used up", true);
  for (const int kind : {VIP_TYPE::BUY_RICH_DICE, VIP_TYPE::BUY_TEAM_STAGE_HARD, VIP_TYPE::KEY_FOR_COPPER_CHEST}) {
    const auto goods = GameDataSystem::GetMarketShopData(MARKET_SHOP_ID::BUY_VIP_TYPE, kind);
    // Each of these has its own means of payment, so the one that belongs to the goods is set to
    // nothing.
    GameDataSystem::own::m_account_warehouse_resources_dict[goods->exchange_type] = 0;
    Want(kind);
    const auto text = window->m_typeContent[0]->FindChild("Label - NotTip")->GetComponent<UILabel>()->text();
    EXPECT_TRUE(text.starts_with(goods->shop_item_name)) << text;
  }
}

TEST_F(Buying, DoorsOpenFromTheirLevelOn) {
  // Tells whether the callback ran while the event was sent. It compares with the count before, so
  // earlier purchases do not matter.
  const auto ask = [&](int kind, int number) {
    const int before = bought;
    dispatchEvent(Event::VIP_CHECK_UNLOCK, {.id = kind, .iData = number, .btn_yes_callback = +[] { ++bought; }});
    return bought > before;
  };
  GameDataSystem::m_account_level->vip = 0;
  GameDataSystem::m_account_level->team_level = 1;
  EXPECT_FALSE(ask(VIP_TYPE::AUTO_STRENGTHEN, 0));
  EXPECT_EQ(Panel(), 3);
  // The team is still at level 1, so it is the VIP level that opens the door here.
  GameDataSystem::m_account_level->vip = 15;
  EXPECT_TRUE(ask(VIP_TYPE::AUTO_STRENGTHEN, 0));
  EXPECT_TRUE(ask(VIP_TYPE::FREE_QUICKLY_PLAY, 10));
}

TEST_F(Buying, RewardsStandInTheirOrder) {
  SceneObject::PlaceAll(std::move(*SceneLoader::Make("Rewards")));
  Finish();
  const auto& rewards = RewardUIManager::instance;
  const int item = GameDataSystem::GetItemDefList()[0]->guid;
  GameDataSystem::ResetRewardLogs();
  // The higher number goes in first on purpose. The window has to put 2 before 68.
  GameDataSystem::CacheRewardLogs_AddAccountResource(68, 1);
  GameDataSystem::CacheRewardLogs_AddAccountResource(2, 500);
  // The same item twice, to see whether the two become one cell.
  for (int i = 0; i < 2; ++i) GameDataSystem::CacheRewardLogs_Item(std::to_string(item), 3);
  GameDataSystem::BuildRewardLogs();
  static int closed = 0;
  RewardUIManager::RegisterWindowCloseCallback(+[] { ++closed; });
  RewardUIManager::Show(RewardUIManager::WINDOW, true);
  Run(0.1);
  EXPECT_TRUE(rewards->rewardWindowMgr->object().active());
  const auto names = [&] {
    std::string all;
    // Seven characters hold the kind and the number, as in [3]-002. What follows in the name is
    // left out.
    for (const auto& cell : rewards->rewardWindowMgr->gridItems->cells()) all += cell->name.substr(0, 7) + " ";
    return all;
  };
  EXPECT_TRUE(names().starts_with("[3]-002 [3]-068 [4]-")) << names();
  EXPECT_EQ(rewards->rewardWindowMgr->gridItems->cells().size(), 3u) << "equal things are one";
  RewardUIManager::Show(RewardUIManager::WINDOW, false);
  // Shown this way, equal things stay apart: two resources and twice the item make four cells.
  EXPECT_EQ(rewards->rewardWindowMgr->gridItems->cells().size(), 4u);
  rewards->rewardWindowMgr->OnClose();
  EXPECT_EQ(closed, 1);
  EXPECT_FALSE(rewards->rewardWindowMgr->object().active());
}

}  // namespace
