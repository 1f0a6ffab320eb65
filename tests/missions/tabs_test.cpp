// Tabs with a page each, and a count on their buttons.
#include "game/missions/TabController.h"
#include "game/ui/MenuManager.h"
#include "tests/ui/Hand.h"

namespace engine {
namespace {

// Builds a TabController by hand from two buttons and two pages, then shows it, taps the second
// button and sets the notices. The order in m_switches ties button, page and m_tabs entry together
// by index.
TEST_F(Hand, TabsShowOnePageAtATime) {
  const auto object = SceneObject::Make("tabs", root);
  const auto tabs = object->AddComponent<TabController>();
  std::vector<Ref<UISprite>> icons;
  std::vector<Ref<UILabel>> counts;
  std::vector<Ref<SceneObject>> pages;
  // The buttons are 80 wide around -100 and 100, so the tap at 100 can hit only the second.
  for (const float x : {-100, 100}) {
    SceneObject& button = Add("button", {x, 0}, {80, 80}, object)->object();
    icons.push_back(Add<UISprite>("Sprite - Icon", {0, 0}, {40, 40}, &button));
    icons.back()->SetSprite("icon_0");
    counts.push_back(SceneObject::Make("count", &button)->AddComponent<UILabel>());
    pages.push_back(SceneObject::Make("page", object));
    tabs->m_switches.push_back({&button, pages.back()});
  }
  Run();
  EXPECT_FALSE(object->activeSelf());

  tabs->Show();
  EXPECT_TRUE(MenuManager::CheckAnchorInMenuList(object));
  EXPECT_TRUE(pages[0]->activeSelf());
  Run();
  Tap({100, 0});
  EXPECT_FALSE(pages[0]->activeSelf());
  EXPECT_TRUE(pages[1]->activeSelf());
  EXPECT_EQ(icons[1]->spriteName(), "icon_1");
  EXPECT_EQ(icons[0]->spriteName(), "icon_1");  // it was chosen once, and is grey now
  EXPECT_LT(icons[0]->colour().r, icons[1]->colour().r);

  tabs->m_tabs[0].NotifyOn(12);
  tabs->m_tabs[1].NotifyOn();
  // A number is written as it is, and a notice without one as N.
  EXPECT_EQ(counts[0]->text() + counts[1]->text(), "12N");
  // Show entered the tabs in the MenuManager's list, which is shared beyond this test.
  MenuManager::RemoveAllPopupMenu();
}

}  // namespace
}  // namespace engine
