#include "game/cards/HoldOnPress.h"
#include "game/ui/UIScrollViewVisibleCheck.h"
#include "tests/ui/Hand.h"

using namespace engine;

namespace {

std::string heard;

TEST_F(Hand, HoldsOrClicks) {
  const auto button = AddButton("Thing", {0, 0}, {100, 100});
  const auto hold = button->object().AddComponent<HoldOnPress>();
  hold->onHold = +[](Ref<SceneObject>) { heard += "hold "; };
  hold->onRelease = +[](Ref<SceneObject>) { heard += "release "; };
  hold->onClick = +[](Ref<SceneObject>) { heard += "click "; };
  const auto press = [&](float seconds) {
    Press({0, 0});
    Run(seconds);
    Release({0, 0});
    return std::exchange(heard, "");
  };
  EXPECT_EQ(press(0.2f), "release click ");
  EXPECT_EQ(press(0.7f), "hold release ");
  hold->disableHold = true;
  EXPECT_EQ(press(0.7f), "release click ");
}

// A list of lines that shows three of them.
class LongList : public Hand {
 protected:
  void Fill(const std::vector<std::string>& names) {
    const auto panel = list->object().AddComponent<UIPanel>();
    panel->m_region = {0, 0, 100, 300};
    panel->m_clips = true;
    scroll = list->object().AddComponent<UIScrollView>();
    grid->m_cellHeight = grid->m_cellWidth = 100;
    grid->m_maxPerLine = 1;
    for (const auto& name : names) {
      const auto widget = Add(name, {0, 0}, {90, 90}, &grid->object());
      cells.push_back(widget->object().AddComponent<UIScrollViewVisibleUnit>());
      cells.back()->m_visibleRect = widget;
    }
    check = list->object().AddComponent<UIScrollViewVisibleCheck>();
    check->m_grid = {grid};
    Run(0.1f);
  }

  const Ref<UIWidget> list = Add("List", {0, 0}, {100, 300});
  const Ref<UIGrid> grid = Add("Grid", {0, 0}, {100, 300}, &list->object())->object().AddComponent<UIGrid>();
  Ref<UIScrollView> scroll;
  Ref<UIScrollViewVisibleCheck> check;
  std::vector<Ref<UIScrollViewVisibleUnit>> cells;
};

TEST_F(LongList, CellsOutOfViewAreOff) {
  grid->m_skipHidden = false;
  Fill({"0", "1", "2", "3", "4", "5", "6", "7"});
  const auto seen = [&] {
    std::string text;
    for (const auto& cell : cells) text += cell->object().activeSelf() ? cell->object().name : "-";
    return text;
  };
  const auto scroll_to = [&](float way) {
    scroll->MoveRelative({0, way - list->object().localPosition().y});
    return seen();
  };
  scroll_to(1);  // the first move finds the cells
  EXPECT_EQ(scroll_to(2), "012----7");
  EXPECT_EQ(scroll_to(350), "0--34567");
  cells[4]->SetHide(true);
  EXPECT_EQ(scroll_to(300), "0--3-5-7");
  check->stopCheckVisible = true;
  scroll_to(0);
  EXPECT_EQ(scroll_to(2), "0--3-5-7");
}

TEST_F(LongList, SortedListsKeepTheirEndsAndTheirLength) {
  grid->m_sorted = true;
  Fill({"e", "a", "h", "c", "b", "g", "d", "f"});
  const auto length = [&] { return BoundsOf(grid->object(), grid->object(), false)->height; };
  EXPECT_EQ(length(), 790);
  for (const float way : {1.0f, 2.0f}) scroll->MoveRelative({0, way});
  EXPECT_FALSE(cells[0]->object().activeSelf());
  const Vec3 place = cells[7]->object().localPosition();
  grid->Reposition();
  EXPECT_EQ(cells[7]->object().localPosition(), place) << "those out of view leave no gap";
  EXPECT_EQ(length(), 790);
  cells[7]->SetHide(true);
  grid->Reposition();
  check->ResetRegisterClipMove();
  EXPECT_EQ(length(), 690) << "what is left out does";
}

}  // namespace
