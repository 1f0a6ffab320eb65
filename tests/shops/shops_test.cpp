/*
 * Buys across the counter, from the changing stock, from the back door, from the page for regulars
 * and from the salesman's windows, and compares purse and counters with what the shop data say. A
 * test opens its page by an event, presses the widgets a player would press, and reads the result
 * from GameDataSystem. Widgets are found by names built from shop and item numbers, so the layout
 * of the names is part of what is relied on.
 */
#include "game/app/Number.h"
#include "game/data/GameDataSystem_shops.h"
#include "game/inventory/GameEventDef_inventory.h"
#include "game/rewards/RewardWindowManager.h"
#include "game/shops/GameEventDef_shops.h"
#include "game/shops/UIMarketBuyItemConfirmMgr.h"
#include "game/shops/UIMarketBuyItemMgr.h"
#include "game/shops/UIMutiPurposeShopMgr.h"
#include "game/shops/VipMenuUIManager.h"
#include "game/ui/MenuManager.h"
#include "tests/peer/Touched.h"

namespace {

class Shops : public Touched {
 protected:
  void SetUp() override {
    Touched::SetUp();
    Gain({{"game_gold", 5000}, {"game_money", 500000}});
    Open("Rewards");
    Open("BuyMore");
    Open("ShopsScene");
  }
  static int Gold() { return GameDataSystem::game_gold(); }
};

TEST_F(Shops, SellEachThingOfTheStockOnce) {
  dispatchEvent(Event::MARKET_UI_ONSALE_SHOW, {.iData = VIP_TYPE::SECRET_SHOP_RESET});
  Finish();
  const auto& stock = GameDataSystem::m_secret_market_shop_data;
  ASSERT_GT(stock.size(), 0u);
  const auto goods = stock[0];
  // The price may be in any currency, so the purse to watch is taken from the goods themselves.
  const int cost = goods->shop_item_cost_value, before = GameDataSystem::GetAccountResource(goods->shop_item_cost_type);
  // The name carries the slot plus 10 and then the item: slot 2 with item 102 is
  // "SecretItem-12-102".
  const auto cell = "SecretItem-" + std::to_string(goods->slot + 10) + "-" + std::to_string(goods->shop_item_id);
  Press(cell);
  Tap("Button - OnClickConfirmBuy");
  Finish();
  EXPECT_EQ(GameDataSystem::GetAccountResource(goods->shop_item_cost_type), before - cost);
  EXPECT_EQ(boxes.size(), 1u);
  EXPECT_EQ(MenuManager::GetShowingMenuCnt(), 0) << "the bar at the top stays asleep";
  // Read from the table again and not through goods, so this holds even if the answer has put a
  // new row there.
  EXPECT_EQ(GameDataSystem::m_secret_market_shop_data[0]->shop_counter, 1);
  ExpectRemembered();
  // The window is fetched before the press, so that its staying closed can be seen on the object
  // itself.
  const auto window = SceneObject::FindComponent<UIMutiPurposeShopMgr>()->m_ConfirmBuyWindow;
  Press(cell);
  EXPECT_FALSE(window->object().active()) << "it's gone";

  // New stock for gold.
  Open("VipBuy");
  const int gold = Gold();
  Press("m_RefreshButton");
  Press("Button - OnClick_Buy");
  EXPECT_LT(Gold(), gold);
  // New stock starts with its counter at 0, so the slot that was sold out can be bought from
  // again.
  EXPECT_EQ(GameDataSystem::m_secret_market_shop_data[0]->shop_counter, 0);
}

TEST_F(Shops, ARefusalSellsNothing) {
  dispatchEvent(Event::MARKET_UI_ONSALE_SHOW, {.iData = VIP_TYPE::SECRET_SHOP_RESET});
  Finish();
  const auto goods = GameDataSystem::m_secret_market_shop_data[1];
  const auto before = Held();
  server.Answer("BuyAccountMultipleShopHandler", R"({"err_code": -6602})");
  Press("SecretItem-" + std::to_string(goods->slot + 10) + "-" + std::to_string(goods->shop_item_id));
  Press("Button - OnClickConfirmBuy");
  EXPECT_EQ(before, Held());
  // The row from before the press is asked: the refusal mustn't have counted the sale on it
  // either.
  EXPECT_EQ(goods->shop_counter, 0);
}

TEST_F(Shops, TheCounterSellsAsOftenAsItSays) {
  dispatchEvent(Event::MARKET_UI_ONSALE_SHOW);
  Finish();
  Press("Button - OnClickMarket");
  EXPECT_FALSE(Shown("Shop")) << "it would lie over other rooms";
  Press("Button - OnClick_BuyItems");
  // The two numbers are those in the name of the cell, "Item-3-03".
  const auto breath = GameDataSystem::GetMarketShopData(3, 3);
  const int gold = Gold();
  for (int i = 0; i < 2; ++i) {
    Press("Item-3-03");
    Press("Button - OnClickConfirmBuy");
    boxes.clear();
  }
  // The price rises with each purchase: once the listed cost for the first and twice for the
  // second make three times.
  EXPECT_EQ(Gold(), gold - 3 * breath->shop_item_cost_value) << "the second costs twice as much";
  ExpectRemembered();
  const auto chest = GameDataSystem::GetMarketShopData(3, 9);
  // Buys up to the limit that the shop data give, so that the next try is the first one too many.
  for (int i = 0; i < chest->max_buy_cnt; ++i) {
    Press("Item-3-09");
    Press("Button - OnClickConfirmBuy");
    boxes.clear();
  }
  EXPECT_TRUE(SceneObject::Find("Item-3-09/UISprite - mask")->active());
  Tap("Item-3-09");
  // The window isn't merely hidden: at the limit there must be no button to confirm with.
  EXPECT_EQ(SceneObject::Find("Button - OnClickConfirmBuy"), nullptr);
}

TEST_F(Shops, HaveABackDoorAndSmallChange) {
  Open("VipBuy");
  dispatchEvent(Event::MARKET_MENU_SHOW);
  Finish();
  Press("m_objSecretShopDoor");
  const auto good = Widget("secret_shop/m_UIGrid")->child(0);
  // The first round buys. In the second the goods are sold out and no confirmation opens, hence
  // the condition.
  for (int i = 0; i < 2; ++i) {
    Press(good);
    if (Shown("Button - OnClickConfirmBuy")) Press("Button - OnClickConfirmBuy");
    boxes.clear();
  }
  // Still 1 after two tries, so the second press has bought nothing.
  EXPECT_EQ(GameDataSystem::m_secret_market_shop_data[0]->shop_counter, 1);
  EXPECT_TRUE(Shown("secret_shop/nodeSoldHint")) << "who asks for it again is told why not";
  ExpectRemembered();

  // The back room is closed first, so that the market opens again without it on top.
  SceneObject::Find("secret_shop")->Send("HideMenu");
  dispatchEvent(Event::MARKET_MENU_SHOW);
  Finish();
  Press("Button - OnClick_BuyMoney");
  const int money = GameDataSystem::game_money();
  Press("Item-2-1");
  Press("Button - OnClickConfirmBuy");
  EXPECT_GT(GameDataSystem::game_money(), money);
}

TEST_F(Shops, RegularsUnwrapTheirParcelsOnce) {
  dispatchEvent(Event::VIP_MENU_SHOW);
  Finish();
  const auto vip = SceneObject::FindComponent<VipMenuUIManager>();
  Press("ButtonPackge_info");
  MenuManager::HideShowingMenu();  // the back key closes what is in it, and not the screen
  EXPECT_FALSE(vip->packageWindow->object().active());
  EXPECT_TRUE(vip->object().active());
  // The price belongs to the rank the player has now, which is also the parcel that the page
  // offers.
  const int gold = Gold(), price = GameDataSystem::GetVipDef(GameDataSystem::vip())->vip_package_cost;
  server.Answer("BuyVipPackageHandler", R"({"err_code": -111})");
  Press("Button - OnClickBuyVipPackage");
  EXPECT_EQ(Gold(), gold);
  // After a refusal the button has to stay, or the parcel would be lost without having been paid
  // for.
  EXPECT_TRUE(vip->ButtonBuyPackage->active());
  boxes.clear();
  Press("Button - OnClickBuyVipPackage");
  EXPECT_EQ(Gold(), gold - price);
  // A parcel can be had once per rank, so this time the button goes.
  EXPECT_FALSE(vip->ButtonBuyPackage->active());
  ExpectRemembered();
}

TEST_F(Shops, TurnTheirPagesInACircle) {
  dispatchEvent(Event::VIP_MENU_SHOW);
  const auto vip = SceneObject::FindComponent<VipMenuUIManager>();
  const auto page = vip->Label_VIPRank_info->text();
  // vip_max() steps to the right must end on the page where they began. Within the circle each
  // step has to change the number on the right button, which would stand still if the turning
  // stopped at the last page.
  for (int i = 0; i < GameDataSystem::vip_max(); ++i) {
    const auto next = vip->Label_VIPBtnNumberR->text();
    vip->OnClickShowVipDetail_Right();
    EXPECT_NE(next, vip->Label_VIPBtnNumberR->text());
  }
  EXPECT_EQ(page, vip->Label_VIPRank_info->text());
}

TEST_F(Shops, SellMoreRoomAndBreathOverAnyScreen) {
  const int gold = Gold(), room = GameDataSystem::GetAccountResource("equip_cnt_max");
  dispatchEvent(Event::SALESMAN_WAREHOUSE_EQUIP, {.bData = true});
  Press("Button - OnClick_BuyWarehouseExpand");
  EXPECT_GT(GameDataSystem::GetAccountResource("equip_cnt_max"), room);
  dispatchEvent(Event::SALESMAN_BUY_AP);
  Press("m_btnBuy");
  EXPECT_LT(Gold(), gold);
  // The window has to be gone, or the name would fit two buttons when the next one opens.
  EXPECT_EQ(SceneObject::Find("m_btnBuy"), nullptr);
  dispatchEvent(Event::SALESMAN_BUY_AP);
  // Taken after the first purchase. The label is read before paying, so the check below compares
  // the price that was promised with the gold that really went.
  const int dearer = Gold();
  const auto price = Text("m_cost_value_label");
  Press("m_btnBuy");
  EXPECT_EQ(price, Number(dearer - Gold()));
  ExpectRemembered();
}

}  // namespace
