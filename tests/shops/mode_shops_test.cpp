/*
 * Buys from the shops of three modes, each with the money of its mode. For each shop one round
 * goes through the same steps: buy the first thing, find it sold out, pay gold for new stock and
 * find it on sale again. The rounds share one account, so the fixture's gifts have to last for all
 * three.
 */
#include "game/app/Number.h"
#include "game/data/GameDataSystem_shops.h"
#include "game/shops/GameEventDef_shops.h"
#include "game/shops/ModeShop.h"
#include "tests/peer/Touched.h"

namespace {

using ModeShops = Touched;

// Each sells for its own money, once until new stock comes.
TEST_F(ModeShops, SellForWhatTheirModePays) {
  struct Case {
    const char* scene;
    EventName opens;
    const char* shop;
    const char* money;
  };
  Gain({{"game_gold", 1000}, {"pvp_c_money", 5000}, {"force_points", 5000}, {"escort_points", 5000}});
  Open("VipBuy");
  for (const auto& [scene, opens, shop, money] :
       {Case{"TowerScene", Event::TOWER_SHOP_MENU_SHOW, "tower_shop", "pvp_c_money"},
        {"ForcesScene", Event::FORCE_SHOP_SHOW, "force_shop", "force_points"},
        {"EscortScene", Event::ESCORT_SHOP_SHOW, "escort_shop", "escort_points"}}) {
    SCOPED_TRACE(shop);
    Open(scene, opens);
    const auto screen = SceneObject::Find(shop)->GetComponent<ModeShop>();
    // This cell is kept and pressed again after the sale and after the refresh, so it has to stay
    // the same object while its goods change.
    const auto first = screen->m_UIGrid->cells().front();
    const int before = GameDataSystem::GetAccountResource(money);
    Press(first);
    Press("Button - OnClickConfirmBuy");
    EXPECT_LT(GameDataSystem::GetAccountResource(money), before);
    // The label is compared with the purse as it is now, so it must have been redrawn after the
    // sale.
    EXPECT_EQ(screen->m_labelMoney->text(), Number(GameDataSystem::GetAccountResource(money)));
    ExpectRemembered();
    Press(first);
    EXPECT_FALSE(Shown("Button - OnClickConfirmBuy")) << "it's gone";

    const int gold = GameDataSystem::game_gold();
    Press("Button - OnClickRefreshShop");
    Press("Button - OnClick_Buy");
    EXPECT_LT(GameDataSystem::game_gold(), gold);
    // Pressing sold goods may have brought up a hint. The next press waits up to 3 seconds for it
    // to go; a shop that has no hint goes on at once.
    RunUntil([&] { return !screen->nodeSoldHint || !screen->nodeSoldHint->active(); }, 3);
    Press(first);
    EXPECT_TRUE(Shown("Button - OnClickConfirmBuy")) << "there is new stock";
    // The shops use the same button names. The scene has to go, or the next round could press a
    // button of this one.
    screen->object().root()->Destroy();
    boxes.clear();
  }
}

}  // namespace
