// Whatever costs something: a refusal costs nothing, two taps cost once, and what was paid for has come even when
// nobody looks any more.
#include "game/data/GameDataSystem_shops.h"
#include "game/inventory/GameEventDef_inventory.h"
#include "game/shops/GameEventDef_shops.h"
#include "game/ui/GameEventDef_ui.h"
#include "tests/peer/Touched.h"

namespace {

// One thing that can be bought, as a row of the table below: how to reach it and which request
// pays for it.
struct Purchase {
  const char* name;
  const char* operation;
  const char* scene;
  EventName opens;
  int number;                    // of the event
  std::vector<const char*> way;  // what is pressed; the last one pays
};
// GoogleTest finds this by its argument and prints the name when a test fails, instead of the
// bytes of the struct.
void PrintTo(const Purchase& purchase, std::ostream* out) { *out << purchase.name; }

// Both tests run for every row of the table, so they know nothing of a single shop. They walk the
// row's way up to the button that pays, and judge by the number of requests and by a text of what
// the player has.
class Purchases : public Touched, public testing::WithParamInterface<Purchase> {
 protected:
  void SetUp() override {
    Touched::SetUp();
    // This table is static and outlives a test, so records of an earlier player would spoil the
    // comparison.
    GameDataSystem::own::m_team_lv_package_records_dict.clear();  // of whoever was here before
    Gain({{"game_gold", 20000},
          {"game_money", 2000000},
          {"pvp_c_money", 5000},
          {"force_points", 5000},
          {"escort_points", 5000}});
    Ask("ServerTimeSyncHandler");
    Ask("CheckFreeMoneyDrawApHandler");  // the next free thing is not due yet
    for (const auto* scene : {"Rewards", "VipBuy", "BuyMore"}) Open(scene);
    // An empty name starts with the closing zero. Such a purchase is made in a window of the
    // scenes opened above and needs none of its own.
    if (*GetParam().scene) Open(GetParam().scene);
    const int number = GetParam().number;
    // The number goes into both fields, so a listener finds it in whichever of the two it reads.
    dispatchEvent(GetParam().opens, {.id = number, .iData = number});
    Run(0.3);
    Finish();
  }
  const char* payer() const { return GetParam().way.back(); }
  // Walks towards the button that pays without pressing it. A step is skipped once that button has
  // a place on the screen, so this can be called again after a refusal, whether the windows have
  // stayed open or closed.
  Ref<SceneObject> GoToPayer() {
    for (const auto* step : GetParam().way) {
      // These are pointers and not texts being compared. That is enough here, since both come from
      // the same vector.
      if (step != payer() && !UIEvents::PlaceOf(Widget(payer()))) Press(step);
    }
    Run(2);  // windows have opened, and the finger has rested
    return Widget(payer());
  }
  // Counts the requests of this operation since the server began, refused ones too. A test
  // therefore has to compare two counts.
  int Asked() const {
    return static_cast<int>(
        std::ranges::count(server.requests(), GetParam().operation, &peer::Server::Request::operation));
  }
  // Also what can be had only once, or so many times a day.
  static std::string Told() {
    using namespace GameDataSystem;
    // Puts everything that a purchase may change into one text, so one comparison covers money,
    // goods and limits alike. Of the records in the last line just the number counts: a new one
    // shows, a change within one doesn't.
    std::string text = Held();
    for (int item = 1; item <= 10; ++item) text += Join(",", "", GetAccountShopCount(3, item));
    for (const auto& [kind, record] : m_buy_vip_shop_records_dict) text += Join(",", "", kind, record->shop_counter);
    return Join(",", text, m_team_lv_reward_records_dict.size(), m_team_lv_package_records_dict.size(),
                m_account_vip_package_records_dict.size());
  }
  // Logging in again fetches the state anew. If the game had booked something that the server
  // hadn't, or the other way round, the two texts would differ.
  void ExpectToldAgain() {
    const auto told = Told();
    LogIn();
    EXPECT_EQ(told, Told());
  }
};

TEST_P(Purchases, CostsNothingWhenRefusedAndOnceWhenTappedTwice) {
  // Taken before the refusal and used twice: it must still hold after it, and no longer after the
  // purchase.
  const auto before = Told();
  server.Answer(GetParam().operation, R"({"err_code": -111})");
  GoToPayer();
  Press(payer());
  EXPECT_EQ(before, Told());
  // The refusal is told exactly once. A second box would mean that two places had answered to the
  // same error.
  EXPECT_EQ(boxes.size(), 1u);
  EXPECT_FALSE(Shown("chestUIMgr") || Shown("rewardWindowMgr"));
  boxes.clear();

  const auto place = UIEvents::PlaceOf(GoToPayer());
  // Counted after the refusal, so that the request refused above isn't mistaken for one of the two
  // taps.
  const int asked = Asked();
  ASSERT_TRUE(place) << "nobody can try again";
  // Two whole taps on one spot, with a single step between the touches. They are sent as raw input
  // because the second has to arrive while the first is still being dealt with, wherever the
  // button is by then.
  for (const auto phase : {TouchPhase::kBegan, TouchPhase::kEnded, TouchPhase::kBegan, TouchPhase::kEnded}) {
    Input::Send({0, *place, phase});
    Step();
  }
  Finish();
  // One request for two taps. The purse alone wouldn't show a second request that the server had
  // turned down.
  EXPECT_EQ(Asked(), asked + 1);
  EXPECT_NE(before, Told());
  ExpectToldAgain();
}

TEST_P(Purchases, BringsWhatWasPaidForWhenTheScreenHasGone) {
  const auto before = Told();
  // The button is held on to, since its root is needed after the tap.
  const auto button = GoToPayer();
  Tap(button);
  // The screen goes while the answer is still on its way. The goods have to be booked without the
  // help of anything that was on it.
  button->root()->Destroy();
  Finish();
  EXPECT_NE(before, Told());
  ExpectToldAgain();
}

// Several ways end with these two, the confirmation of a purchase and the offer to pay for
// something else.
constexpr auto kConfirm = "Button - OnClickConfirmBuy", kBuy = "Button - OnClick_Buy";

// Each row gives one instance of both tests, named by the function at the end, so the names must
// differ and be fit for a test name. One operation may stand in several rows: MarketBuyApHandler
// is reached from the shop and from the salesman's window, and both ways have to hold. The last
// entry of a way must be the button that pays, as payer() relies on it.
INSTANTIATE_TEST_SUITE_P(
    Each, Purchases,
    testing::Values(
        Purchase{"OneGuest",
                 "MarketDrawCardHandler",
                 "SummonsScene",
                 Event::MARKET_UI_SUMMON_SHOW,
                 0,
                 {"Button - OnClickSummon_3_1"}},
        Purchase{"TenGuests",
                 "MarketDrawCardHandler",
                 "SummonsScene",
                 Event::MARKET_UI_SUMMON_SHOW,
                 0,
                 {"Button - OnClickSummon_3_10"}},
        Purchase{"OneThing",
                 "MarketDrawItemHandler",
                 "SummonsScene",
                 Event::MARKET_UI_SUMMON_SHOW,
                 0,
                 {"Button - OnClickSummon_1_1"}},
        Purchase{"TenThings",
                 "MarketDrawItemHandler",
                 "SummonsScene",
                 Event::MARKET_UI_SUMMON_SHOW,
                 0,
                 {"Button - OnClickSummon_1_10"}},
        Purchase{
            "Breath", "MarketBuyApHandler", "ShopsScene", Event::MARKET_UI_BUYITEM_SHOW, 0, {"Item-3-03", kConfirm}},
        Purchase{"Chest",
                 "MarketBuyChestItemHandler",
                 "ShopsScene",
                 Event::MARKET_UI_BUYITEM_SHOW,
                 0,
                 {"Item-3-09", kConfirm}},
        Purchase{"Pass",
                 "MarketBuyStoreItemHandler",
                 "ShopsScene",
                 Event::MARKET_UI_BUYITEM_SHOW,
                 0,
                 {"Item-3-01", kConfirm}},
        Purchase{"Coppers",
                 "MarketBuyMoneyHandler",
                 "ShopsScene",
                 Event::MARKET_UI_BUYMONEY_SHOW,
                 0,
                 {"Item-2-1", kConfirm}},
        Purchase{"Stock",
                 "BuyAccountMultipleShopHandler",
                 "ShopsScene",
                 Event::MARKET_UI_ONSALE_SHOW,
                 VIP_TYPE::SECRET_SHOP_RESET,
                 {"SecretItem-12-102", kConfirm}},
        Purchase{"NewStock",
                 "AccountShopRefreshItemHandler",
                 "ShopsScene",
                 Event::MARKET_UI_ONSALE_SHOW,
                 VIP_TYPE::SECRET_SHOP_RESET,
                 {"m_RefreshButton", kBuy}},
        Purchase{"TowerStock",
                 "BuyAccountMultipleShopHandler",
                 "TowerScene",
                 Event::TOWER_SHOP_MENU_SHOW,
                 0,
                 {"Good-11-401", kConfirm}},
        Purchase{"ForceStock",
                 "BuyAccountMultipleShopHandler",
                 "ForcesScene",
                 Event::FORCE_SHOP_SHOW,
                 0,
                 {"Good-11-501", kConfirm}},
        Purchase{"EscortStock",
                 "BuyEscortShopItemHandler",
                 "EscortScene",
                 Event::ESCORT_SHOP_SHOW,
                 0,
                 {"Good-11-901", kConfirm}},
        Purchase{"VipParcel",
                 "BuyVipPackageHandler",
                 "ShopsScene",
                 Event::VIP_MENU_SHOW,
                 0,
                 {"Button - OnClickBuyVipPackage"}},
        Purchase{"MoreBreath", "MarketBuyApHandler", "", Event::SALESMAN_BUY_AP, 0, {"SalesmanMenuUI_Ap/m_btnBuy"}},
        Purchase{"MoreInsight",
                 "MarketBuySpellPointsHandler",
                 "",
                 Event::SALESMAN_BUY_SP,
                 0,
                 {"SalesmanMenuUI_SpellPoint/m_btnBuy"}},
        Purchase{"MoreCrowbars",
                 "PVP_AF_BuyPoints_Handler",
                 "",
                 Event::SALESMAN_BUY_BB,
                 0,
                 {"SalesmanMenuUI_BloodBooks/m_btnBuy"}},
        Purchase{"Padlock",
                 "PVP_AF_BuyBlockFight_Handler",
                 "",
                 Event::SALESMAN_BUY_BF,
                 1,
                 {"SalesmanMenuUI_BlockFight/m_btnBuy"}},
        Purchase{"MoreRoom",
                 "MarketExpandWarehouseSizeHandler",
                 "",
                 Event::SALESMAN_WAREHOUSE_EQUIP,
                 0,
                 {"Button - OnClick_BuyWarehouseExpand"}},
        Purchase{"MoreCoppers", "MarketBuyStoreItemHandler", "", Event::VIP_BUY_RESOURCE, VIP_TYPE::BUY_MONEY, {kBuy}},
        Purchase{
            "Present", "ConfirmTeamLevelRewardHandler", "TeamLevel", Event::MAIN_MENU_SHOW, 0, {"btnReceiveReward"}},
        Purchase{"Parcel",
                 "BuyTeamLevelPackageHandler",
                 "TeamLevel",
                 Event::MAIN_MENU_SHOW,
                 0,
                 {"Button - OnClickShowWindow", "10/buttonCollider", "m_buyPackageWindow/button_buy"}}),
    [](const auto& purchase) { return purchase.param.name; });

}  // namespace
