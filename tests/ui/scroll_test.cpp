#include "engine/ui/UILayout.h"
#include "engine/ui/UIProgressBar.h"
#include "engine/ui/UIScrollView.h"
#include "tests/ui/Hand.h"

namespace engine {
namespace {

class Scrolling : public Hand {
 protected:
  // 400 x 300 in the middle of the screen, with so many buttons below each other or side by side, 100 x 100.
  Ref<UIScrollView> MakeList(int cells, UIScrollView::Movement movement = UIScrollView::Movement::Vertical) {
    auto& object = Add("list", {0, 0}, {400, 300})->object();
    const auto panel = object.AddComponent<UIPanel>();
    panel->SetClips(true);
    panel->SetRegion({0, 0, 400, 300});
    const auto list = object.AddComponent<UIScrollView>();
    list->m_movement = movement;
    object.AddComponent<UITapArea>();
    for (int i = 0; i < cells; ++i) {
      const float far = static_cast<float>(i) * 100;
      const bool across = movement == UIScrollView::Movement::Horizontal;
      AddButton(std::to_string(i), across ? Vec2(far - 150, 100) : Vec2(-150, 100 - far), {100, 100}, &object);
    }
    return list;
  }
  static float Y(const Ref<UIScrollView>& list) { return list->object().localPosition().y; }
  static float X(const Ref<UIScrollView>& list) { return list->object().localPosition().x; }
};

TEST_F(Scrolling, FollowsTheFingerAndStaysInside) {
  const auto list = MakeList(10);
  Drag({-150, -100}, {-150, 50});
  EXPECT_NEAR(Y(list), 134, 0.2f) << "what began the drag does not move it";
  EXPECT_EQ(Diary::Take(), "") << "a drag is no click";
  Tap({-150, 100});
  EXPECT_EQ(Diary::Take(), "1");

  // In a gap between the cells, too, however far it has scrolled.
  list->SetAmount({0, 0.5f});
  EXPECT_NEAR(Y(list), 350, 0.1f);
  Drag({100, 0}, {100, -50});
  EXPECT_NEAR(Y(list), 316, 0.2f);

  // Over the end it holds back, and returns.
  list->ResetPosition();
  Press({100, 0}), Move({100, -20}), Move({100, -120});
  EXPECT_LT(Y(list), -40);
  EXPECT_GT(Y(list), -110);
  EXPECT_TRUE(list->isDragging());
  Release({100, -120});
  EXPECT_FALSE(list->isDragging());
  Press({100, 0}), Release({100, 0});  // also when somebody stops it half way
  Run(1);
  EXPECT_NEAR(Y(list), 0, 0.01f);
}

TEST_F(Scrolling, GoesOnAfterAThrow) {
  const auto list = MakeList(30);
  Press({100, -100});
  for (int i = 1; i <= 10; ++i) Move({100, -100 + 15 * static_cast<float>(i)});
  Release({100, 50});
  const float released = Y(list);
  Run(0.2f);
  EXPECT_GT(Y(list), released + 50);
  Diary::Take();
  Tap({-150, 0});
  EXPECT_EQ(Diary::Take(), "") << "it is stopped, and what comes by is not meant";
  Tap({-150, 0});
  EXPECT_NE(Diary::Take(), "");

  Press({100, -100});
  for (int i = 1; i <= 10; ++i) Move({100, -100 + 15 * static_cast<float>(i)});
  Release({100, 50});
  Run(5);
  const float rest = Y(list);
  EXPECT_LT(rest, 2700);
  Run(1);
  EXPECT_EQ(Y(list), rest);

  Tap({100, 0});
  Input::SendWheel(-1);
  Run(5);
  EXPECT_NEAR(Y(list), rest + 100, 10) << "a notch down";

  list->SetEnabled(false);
  const float locked = Y(list);
  Drag({100, -100}, {100, 100});
  EXPECT_EQ(Y(list), locked);
  list->SpringTo({0, 500, 0});
  Run(2);
  EXPECT_NEAR(Y(list), 500, 0.01f) << "code moves a locked list, too";
  EXPECT_FALSE(list->isSpringing());
}

TEST_F(Scrolling, StandsStillWhenItIsShownAgain) {
  const auto list = MakeList(30);
  for (const bool code_resets : {true, false}) {
    Press({100, -100});
    for (int i = 1; i <= 10; ++i) Move({100, -100 + 15 * static_cast<float>(i)});
    Release({100, 50});
    list->object().SetActive(false);
    if (code_resets) {
      list->object().SetLocalPosition(Vec3(0));
      list->panel()->SetOffset(Vec2(0));
    }
    const float before = Y(list);
    list->object().SetActive(true);
    Run(1);
    EXPECT_EQ(Y(list), before);
  }
}

TEST_F(Scrolling, StartsWhereItsContentDoes) {
  struct Case {
    int cells;
    Pivot start;
    float y;
  };
  // A short list stands at its start, a long one begins there.
  for (const auto& [cells, start, y] : {Case{2, Pivot::TopLeft, 0},
                                        {2, Pivot::BottomRight, -100},
                                        {10, Pivot::TopLeft, 0},
                                        {10, Pivot::BottomRight, 700}}) {
    const auto list = MakeList(cells);
    list->m_contentPivot = start;
    list->MoveRelative({0, 33});
    list->ResetPosition();
    EXPECT_NEAR(Y(list), y, 0.01f) << cells;
    EXPECT_EQ(list->ConstrainOffset(), Vec2(0));
    list->MoveRelative({0, -900});
    EXPECT_NEAR(list->ConstrainOffset().y, 900 + (cells == 10 ? -y : 0), 0.01f);
    list->RestrictWithinBounds(true);
    EXPECT_NEAR(Y(list), cells == 10 ? 0 : y, 0.01f);
    list->object().Destroy();
  }
}

TEST_F(Scrolling, StartsRightAlsoBeforeItsCellsHavePlaces) {
  const auto list = MakeList(0);
  auto& object = Add("grid", {0, 0}, {400, 300}, &list->object())->object();
  const auto grid = object.AddComponent<UIGrid>();
  grid->m_cellWidth = grid->m_cellHeight = 100;
  grid->m_maxPerLine = 4;
  Run();
  for (int i = 0; i < 30; ++i) Add("cell", {0, 0}, {100, 100}, &object);
  grid->RepositionLater();
  list->ResetPosition();
  Run();
  EXPECT_EQ(list->object().localPosition(), Vec3(0));
}

TEST_F(Scrolling, TakesBoundsFromCodeAndTellsOfEachMove) {
  const auto list = MakeList(3);
  const auto cell = list->object().FindChild("0")->GetComponent<UIWidget>();
  const auto panel = list->panel();
  panel->AddMoveListener({&*root, [cell](Ref<UIPanel> p) { Diary::Write(p->IsVisible(*cell) ? "seen" : "gone"); }});
  Drag({100, -100}, {100, 100});
  Run(2);
  EXPECT_NEAR(Y(list), 0, 0.01f) << "three cells fit";
  Diary::Take();

  list->SetBounds({0, -350}, {400, 1000});  // as a list that moves a few cells knows it
  list->MoveRelative({0, 99});
  list->MoveRelative({0, 2});
  EXPECT_EQ(Diary::Take(), "seen gone");
  EXPECT_NEAR(list->amount().y, 101 / 700.0f, 0.001f);
  list->MoveRelative({0, 5000});
  list->SetBounds({0, 50}, {400, 200});  // most entries have gone
  list->RestrictWithinBounds(true);
  EXPECT_NEAR(Y(list), 0, 0.01f);
}

TEST_F(Scrolling, MovesWithItsBar) {
  const auto list = MakeList(10, UIScrollView::Movement::Horizontal);
  const auto bar = Add("bar", {0, -200}, {400, 20});
  const auto fill = Add<UISprite>("Sprite - Fill", {0, 0}, {400, 20}, &bar->object());
  bar->object().AddComponent<UITapArea>();
  list->m_horizontalBar = bar->object().AddComponent<UIScrollBar>();
  list->SetEnabled(false);
  const auto copy = Copy(list->object(), root)->GetComponent<UIScrollView>();  // wakes with its bar
  list->object().Destroy();
  copy->UpdateBars();
  EXPECT_NEAR(fill->width(), 160, 0.01f);
  EXPECT_NEAR(fill->object().localPosition().x, -120, 0.01f);

  copy->m_horizontalBar->AddDragFinishedListener({&*root, [] { Diary::Write("finished"); }});
  Tap({80, -200});  // the middle of the fill goes there
  EXPECT_NEAR(copy->m_horizontalBar->value(), (200 + 80 - 80) / 240.0f, 0.001f);
  EXPECT_NEAR(X(copy), -600 * 200 / 240.0f, 0.1f);
  EXPECT_EQ(Diary::Take(), "finished");
  copy->m_horizontalBar->SetValue(0.5f);
  EXPECT_NEAR(X(copy), -300, 0.1f) << "also when code sets it";
  copy->MoveRelative({300, 0});
  EXPECT_NEAR(fill->object().localPosition().x, -120, 0.01f);
}

// As drawn layouts have it: a screen only says which list it belongs to.
TEST_F(Scrolling, KnowsABarByItsShape) {
  const auto list = MakeList(10);
  auto& object = Add("bar", {300, 0}, {12, 300})->object();
  const auto thumb = Add<UISprite>("Sprite - Thumb", {0, 0}, {12, 100}, &object);
  list->m_verticalBar = object.AddComponent<UIScrollBar>();
  Run();
  list->ResetPosition();
  EXPECT_NEAR(thumb->height(), 90, 0.01f);
  EXPECT_NEAR(thumb->object().localPosition().y, 105, 0.01f);
  Tap({300, 0});
  EXPECT_NEAR(Y(list), 350, 0.1f);
}

TEST_F(Scrolling, CentresOnACellAndStopsWhenTold) {
  const auto list = MakeList(10);
  list->CentreOn(list->object().FindChild("5"));
  EXPECT_TRUE(list->isSpringing());
  Run(2);
  EXPECT_NEAR(Y(list), 400, 0.01f);
  list->SpringTo({0, 0, 0}, 16);
  Run(0.05f);
  list->StopSpring();
  const float stopped = Y(list);
  EXPECT_LT(stopped, 400);
  Run(1);
  EXPECT_EQ(Y(list), stopped);
}

// A strip that scrolls sideways in a list that scrolls down.
TEST_F(Scrolling, NestsAndClips) {
  const auto list = MakeList(10);
  auto& strip = Add("strip", {50, 100}, {200, 100}, &list->object())->object();
  const auto panel = strip.AddComponent<UIPanel>();
  panel->SetClips(true);
  panel->SetRegion({0, 0, 200, 100});
  const auto inner = strip.AddComponent<UIScrollView>();
  inner->m_movement = UIScrollView::Movement::Horizontal;
  strip.AddComponent<UITapArea>();
  for (int i = 0; i < 8; ++i) AddButton("s" + std::to_string(i), {i * 100 - 50, 0}, {100, 100}, &strip);

  EXPECT_EQ(list->bounds(), (Rect{-200, -850, 350, 1000})) << "only what is seen of the strip counts";
  Drag({0, 100}, {-100, 100});
  EXPECT_NEAR(X(inner), 50 - 84, 0.2f);
  EXPECT_EQ(Y(list), 0);
  Tap({190, 100});
  EXPECT_EQ(Diary::Take(), "") << "the rest of the strip is cut off, also for fingers";
  list->MoveRelative({0, 40});
  Tap({100, 145});
  EXPECT_EQ(Diary::Take(), "s2");
  Tap({100, 160});
  EXPECT_EQ(Diary::Take(), "");

  // A cell can be told which list it moves.
  list->object().FindChild("5")->GetComponent<UITapArea>()->m_scrollView = inner;
  const float before = X(inner);
  list->SetAmount({0, 0.5f});
  Drag({-150, -50}, {-190, -50});
  EXPECT_LT(X(inner), before - 20);
}

}  // namespace
}  // namespace engine
