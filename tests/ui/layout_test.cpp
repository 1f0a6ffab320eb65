#include "engine/scenes/SceneLoader.h"
#include "engine/ui/UIAnchor.h"
#include "engine/ui/UILayout.h"
#include "engine/ui/UIPanel.h"
#include "engine/ui/UIScrollView.h"
#include "tests/ui/Hand.h"

namespace engine {
namespace {

class Arranging : public Hand {
 protected:
  Ref<UIGrid> MakeGrid(const std::vector<std::string>& cells) {
    auto& object = Add("grid", {0, 0}, {300, 200})->object();
    const auto grid = object.AddComponent<UIGrid>();
    grid->m_cellWidth = grid->m_cellHeight = 100;
    grid->m_maxPerLine = 3;
    for (const auto& name : cells) Add(name, {0, 0}, {90, 90}, &object);
    Run();
    return grid;
  }
  // "a(0,0) b(1,0)": column and row of each, in the order of the children.
  static std::string Places(const UIGrid& grid) {
    std::string places;
    for (auto& cell : grid.object().children()) {
      const Vec2 at = Vec2(cell->localPosition()) - grid.object().GetComponent<UIWidget>()->corner();
      places +=
          cell->name + '(' + std::to_string(int(at.x / 100)) + ',' + std::to_string(int((200 - at.y) / 100)) + ") ";
    }
    return places;
  }
};

TEST_F(Arranging, PutCellsInTheirOrder) {
  const auto grid = MakeGrid({"b-10", "[1]", "b-9", "a"});
  EXPECT_EQ(Places(*grid), "b-10(0,0) [1](1,0) b-9(2,0) a(0,1) ");
  grid->m_sorted = true;
  grid->Reposition();
  EXPECT_EQ(Places(*grid), "b-10(2,0) [1](0,0) b-9(0,1) a(1,0) ") << "blanks and signs, digits, letters";
  grid->object().FindChild("a")->SetActive(false);
  grid->Reposition();
  EXPECT_EQ(Places(*grid), "b-10(1,0) [1](0,0) b-9(2,0) a(1,0) ");
  EXPECT_EQ(grid->cells().front()->name, "[1]");
  grid->m_arrangement = UIGrid::Arrangement::Vertical;
  grid->m_maxPerLine = 2;
  grid->Reposition();
  EXPECT_EQ(Places(*grid), "b-10(0,1) [1](0,0) b-9(1,0) a(1,0) ");
}

TEST_F(Arranging, TellOfTheirWorkLater) {
  const auto grid = MakeGrid({"a"});
  const Callback<> listener(&*root, [] { Diary::Write("laid out"); });
  grid->AddRepositionListener(listener), grid->AddRepositionListener(listener);
  grid->Reposition();
  EXPECT_EQ(Diary::Take(), "") << "not inside the call";
  Run();
  EXPECT_EQ(Diary::Take(), "laid out");
  Run();
  EXPECT_EQ(Diary::Take(), "");

  grid->object().SetActive(false);
  grid->Reposition();
  Run();
  EXPECT_EQ(Diary::Take(), "") << "a hidden grid waits until it is shown";
  grid->object().SetActive(true);
  EXPECT_EQ(Diary::Take(), "");
  Run();
  EXPECT_EQ(Diary::Take(), "laid out");
}

TEST_F(Arranging, MakeTableRowsAsHighAsTheirCells) {
  auto& object = Add("table", {0, 0}, {0, 0})->object();
  const auto table = object.AddComponent<UITable>();
  table->m_columns = 1;
  table->m_padding = {0, 5};
  for (const float height : {40.0f, 100.0f, 60.0f}) Add("row", {0, 0}, {200, height}, &object);
  Run();
  std::vector<float> places;
  for (auto& row : object.children()) places.push_back(row->localPosition().y);
  EXPECT_EQ(places, (std::vector<float>{-25, -105, -195}));
}

TEST_F(Arranging, LeaveWidgetsInPlaceWhenTheirPivotChanges) {
  const auto widget = Add("a", {50, 20}, {100, 40});
  const auto child = Add("child", {10, 0}, {10, 10}, &widget->object());
  widget->object().SetLocalAngles({0, 0, 90});
  const auto corners = [&] {
    const Vec2 low = Vec2(widget->object().ToWorld(Vec3(widget->corner(), 0))) / UIRoot::kScale;
    const Vec2 at = Vec2(child->object().position()) / UIRoot::kScale;
    return Vec4(low, at);
  };
  const Vec4 before = corners();
  for (const Pivot pivot : {Pivot::TopLeft, Pivot::Bottom, Pivot::Right, Pivot::Center}) {
    widget->SetPivot(pivot);
    EXPECT_LT(glm::distance(corners(), before), 0.01f);
  }
}

TEST_F(Arranging, FitTapAreasToWhatIsShown) {
  auto& price = Add("price", {0, 0}, {10, 10})->object();
  const auto area = price.AddComponent<UITapArea>();
  Add("icon", {-40, 0}, {30, 30}, &price);
  Add("off", {500, 0}, {30, 30}, &price)->object().SetActive(false);
  auto& amount = Add("amount", {35, 0}, {50, 20}, &price)->object();
  amount.SetLocalScale(Vec3(2));
  area->FitToWidgets();
  EXPECT_NEAR(area->m_size.x, 140, 0.01f);
  EXPECT_NEAR(area->m_centre.x, 15, 0.01f);
}

// Where the widgets of screens stand and how large they are, from the middle of the screen, at each width.
TEST_F(Arranging, KeepToTheEdgesOfEveryScreen) {
  struct Case {
    const char *layout, *widget;
    Vec4 usual, narrow, wide;
  };
  const std::vector<Case> cases{
      {"hero_list", "Panel - List", {-5, -55, 1180, 540}, {-5, -55, 860, 540}, {-5, -55, 1460, 540}},
      {"hero_list", "nodeOwnCharacter", {-5, -6, 1180, 20}, {-5, -162, 860, 20}, {-5, -6, 1460, 20}},
      {"battle", "m_RollingBtn", {400, -306, 96, 96}, {273.6f, -313.6f, 82.6f, 82.6f}, {540, -306, 96, 96}},
      {"battle",
       "m_MemberBtn 2",
       {-528.2f, 244, 171.8f, 59.3f},
       {-379.4f, 255.6f, 154.6f, 53.4f},
       {-668.2f, 244, 171.8f, 59.3f}},
      {"shop", "m_BuyItemPanel", {54, 6, 1024, 512}, {80, 6, 744, 512}, {54, 6, 1304, 512}},
  };
  for (const float width : {1280.0f, 960.0f, 1560.0f, 1280.0f}) {
    for (const auto& [layout, name, usual, narrow, wide] : cases) {
      // Made on that screen, or there when it changes.
      for (const bool changes : {false, true}) {
        UIRoot::SetPixels({changes ? 1280 : width, 720});
        auto trees = SceneLoader::Make(layout);
        ASSERT_TRUE(trees) << layout;
        SceneObject::PlaceAll(std::move(*trees));
        UIRoot::SetPixels({width, 720});
        Run();
        const auto widget = SceneObject::Roots().back()->FindChild(name)->GetComponent<UIWidget>();
        const Rect rect = widget->rect();
        const Vec3 middle = widget->object().ToWorld({rect.x + rect.width / 2, rect.y + rect.height / 2, 0});
        const Vec2 size = Vec2(rect.width, rect.height) * Vec2(widget->object().scale());
        const Vec4 place = Vec4(middle.x, middle.y, size.x, size.y) / UIRoot::kScale;
        const Vec4& wanted = width < 1280 ? narrow : width > 1280 ? wide : usual;
        EXPECT_LT(glm::distance(place, wanted), 0.3f)
            << name << " at " << width << ": " << place.x << ' ' << place.y << ' ' << place.z << ' ' << place.w;
        SceneObject::Roots().back()->Destroy();
      }
    }
  }
}

// Lists that reuse their cells count them when they wake.
class Measurer : public Component {
  COMPONENT(Measurer, Component)
  void Awake() override { width = object().parent()->GetComponent<UIWidget>()->width(); }
  static inline float width = 0;
};
REGISTER(Measurer)

TEST_F(Arranging, KnowsItsSizeBeforeItsContentWakes) {
  UIRoot::SetPixels({960, 720});
  auto list = SceneObject::MakeAsleep("list");
  list->AddComponent<UIWidget>()->SetSize(1200, 500);
  const auto anchor = list->AddComponent<UIAnchor>();
  anchor->m_size = {1200, 500};
  anchor->m_parentSize = {1280, 720};
  anchor->m_left = anchor->m_right = true;
  list->AddChild(SceneObject::MakeAsleep("grid")).AddComponent<Measurer>();
  root->AddChild(std::move(list));
  EXPECT_EQ(Measurer::width, 880);
}

TEST_F(Arranging, CopiesAnchoredWidgetsAsTheyStand) {
  UIRoot::SetPixels({960, 720});
  const auto widget = Add("a", {500, 0}, {100, 100});
  const auto anchor = widget->object().AddComponent<UIAnchor>();
  anchor->SetEnabled(false);
  anchor->m_at = {500, 0};
  anchor->m_parentSize = {1280, 720};
  anchor->m_right = true;
  anchor->m_applied = 0;
  anchor->SetEnabled(true);
  EXPECT_EQ(widget->object().localPosition().x, 340);
  const auto copy = Copy(widget->object(), root);
  EXPECT_EQ(copy->localPosition().x, 340);
  UIRoot::SetPixels({1280, 720});
  Run();
  EXPECT_EQ(copy->localPosition().x, 500);
}

// Screens put a list back by setting its place and its clip offset to zero.
TEST_F(Arranging, BeginListsAtZero) {
  auto trees = SceneLoader::Make("mail");
  ASSERT_TRUE(trees);
  SceneObject::PlaceAll(std::move(*trees));
  Run();
  const auto list = SceneObject::FindComponent<UIScrollView>();
  EXPECT_EQ(list->object().name, "scrollView");
  EXPECT_EQ(list->object().localPosition(), Vec3(0));
  EXPECT_EQ(list->panel()->region(), Vec4(0, 0, 712, 566));
}

}  // namespace
}  // namespace engine
