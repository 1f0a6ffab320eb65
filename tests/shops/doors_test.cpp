// Shops that a page of the game leads to: the way back goes through every screen once.
#include "game/inventory/GameEventDef_inventory.h"
#include "game/pvp/GameEventDef_pvp.h"
#include "game/ui/GameEventDef_ui.h"
#include "game/ui/GameUISystem.h"
#include "tests/lobby/Road.h"

namespace {

struct ShopDoors : Road {
  ShopDoors() : Road("full") {}

  // The screens that can be seen.
  static std::set<std::string> Seen() {
    // The names go into a set, so two pages compare equal whatever the order of the roots, and two
    // visible anchors of one name count once.
    std::set<std::string> screens;
    for (const auto& root : SceneObject::Roots()) {
      root->Walk([&](SceneObject& object) {
        if (object.active() && MenuManager::CheckAnchorInMenuList(&object)) screens.insert(object.name);
      });
    }
    return screens;
  }
  // A press that fails is reported with the name of its button, but doesn't end the test, so the
  // steps after it still run.
  static void Touch(const char* name) {
    EXPECT_TRUE(Press(name)) << name;
    Rest();
  }
};

TEST_F(ShopDoors, LeadBackAsTheyHaveLedIn) {
  ASSERT_TRUE(PressAll(kFirstTime));
  ASSERT_TRUE(InTheLobby());
  Rest();
  const struct {
    EventName page;
    GameEventData data;
    const char* door;
  } ways[] = {{Event::PVPB_MAIN_MENU_SHOW, {.bFlag = true}, "m_pvpb_page_btn 3"},
              {Event::TREASURE_STAGE_SHOW, {}, "Button - OnClickPvpcShop"},
              {Event::SHOW_CROSS_ARENA_SIGH, {}, "Button - OnClickedCrossShop"},
              {Event::FORCE_SHOW, {}, "Button - Force shop"}};
  for (const auto& way : ways) {
    SCOPED_TRACE(way.door);
    GameUISystem::OffOtherMenu();
    dispatchEvent(way.page, way.data);
    Rest();
    // What the page shows is noted before its door is touched. The last check compares against
    // this, so the table needn't name the screens of a page.
    const auto page = Seen();
    Touch(way.door);
    EXPECT_EQ(Seen(), std::set<std::string>{"Shop"});
    Touch("Button - OnClickMarket");
    EXPECT_EQ(Seen(), std::set<std::string>{"MarketMenu"});
    Touch("Button - OnClickReturn");
    EXPECT_EQ(Seen(), std::set<std::string>{"Shop"});
    // The first return has led from MarketMenu to Shop, this one has to lead from Shop to the
    // page. A screen remembered twice would turn up again here.
    Touch("Button - OnClickReturn");
    EXPECT_EQ(Seen(), page);
  }
}

}  // namespace
