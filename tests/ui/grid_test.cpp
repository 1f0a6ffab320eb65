/*
 * Checks a grid that shows long lists with a few reused cells, and a table that shows one page at
 * a time. Make builds a scrolling list around the grid, Fill gives it numbered entries, and Bind
 * names each cell after its entry and counts the calls. Seen then reads back from the cells'
 * positions which numbers are in view, so the tests compare plain strings after scrolling,
 * refilling or resizing. The count of bindings shows that cells are not filled more often than
 * needed.
 */
#include "engine/ui/UILabel.h"
#include "engine/ui/UIRoot.h"
#include "game/ui/ForceTable.h"
#include "tests/app/App.h"

using Arrangement = CustomGenericGrid::Arrangement;

namespace {

struct Number {
  int value;
};
int bound = 0;
void Bind(Ref<SceneObject> cell, const GridEntry& entry) {
  // Counts work, not cells: a cell that is used again for another entry counts again.
  ++bound;
  cell->name = std::to_string(entry.As<Number>()->value);
}

class Grid : public App {
 protected:
  // A list of 600 x 500 with cells of 300 x 100, or of 200 x 200 when it scrolls sideways.
  void Make(Arrangement arrangement, int lines = 0) {
    auto list = SceneObject::MakeAsleep("List");
    list->AddComponent<UIPanel>()->m_region = {10, 20, 600, 500};
    scroll = list->AddComponent<UIScrollView>();
    const bool vertical = arrangement == Arrangement::Vertical;
    scroll->m_movement = vertical ? UIScrollView::Movement::Vertical : UIScrollView::Movement::Horizontal;
    list->AddChild(SceneObject::MakeAsleep("Label - Empty"));
    auto& holder = list->AddChild(SceneObject::MakeAsleep("Grid"));
    holder.SetLocalPosition({40, -30, 0});
    grid = holder.AddComponent<CustomGenericGrid>();
    grid->arrangement = arrangement;
    grid->CellSceneObject = Template<SceneObject>(SceneObject::MakeAsleep("Cell"));
    grid->m_cellWidth = vertical ? 300 : 200;
    grid->m_cellHeight = vertical ? 100 : 200;
    grid->maxPerLine = lines;
    grid->OnSetValue = Bind;
    SceneObject::Place(std::move(list));
    // Set back after the list is placed, so a test counts only what its own filling and scrolling
    // cause.
    bound = 0;
  }
  void Fill(int count) {
    auto& entries = grid->GetListData();
    entries.clear();
    for (int i = 0; i < count; ++i) entries.push_back(MakeRow(Number{i}));
    // The entries are changed in place, and the grid takes notice of them through this call.
    grid->Refresh();
  }
  // Which entries stand where in what is seen: from the upper left corner, row by row. "-" where there is none.
  std::string Seen() const {
    const Rect view = scroll->panel()->view();
    std::map<std::pair<float, float>, std::string> cells;
    for (const auto& cell : grid->object().children()) {
      const Vec3 at = scroll->object().ToLocal(cell->position());
      // Goes by the cell's position, with both edges counted as inside. A cell cut by the edge is
      // seen only if that point is in view.
      if (at.x < view.x || at.x > view.x + view.width || at.y < view.y || at.y > view.y + view.height) continue;
      // The key is row first, then column, and y is turned round because it grows upwards.
      // Rounding keeps the cells of a row together. Two cells on the same place both show up in
      // the text and so fail the comparison.
      cells[{std::round(-at.y), std::round(at.x)}] += cell->name + " ";
    }
    std::string seen;
    for (const auto& [place, names] : cells) seen += names;
    return seen;
  }
  void ScrollTo(Vec2 way) {
    // The way is absolute, measured from the unscrolled list, so only the difference to the
    // present position is moved. Larger y goes further down a list, smaller x further along a
    // sideways one.
    scroll->MoveRelative(way - Vec2(scroll->object().localPosition()));
    Run(0.02);
  }
  Ref<UIScrollView> scroll;
  Ref<CustomGenericGrid> grid;
};

TEST_F(Grid, ShowsALongListWithAHandfulOfCells) {
  Make(Arrangement::Vertical);
  Fill(2000);
  // Five rows of two fill the height of 500; one more row is kept ready, which makes 12.
  EXPECT_EQ(grid->object().childCount(), 12);
  // 2000 entries in two columns are 1000 rows of 100, though only a few cells exist.
  EXPECT_EQ(scroll->bounds().height, 100000);
  EXPECT_EQ(Seen(), "0 1 2 3 4 5 6 7 8 9 ");
  ScrollTo({0, 100});
  EXPECT_EQ(Seen(), "2 3 4 5 6 7 8 9 10 11 ");
  // The first 12, and 2 more for the one row that came in at the end. The other cells keep their
  // entries.
  EXPECT_EQ(bound, 14);  // only what came into view
  ScrollTo({0, 250});
  // The view reaches from 250 to 750. The middles of rows 2 and 7 lie exactly on its edges and
  // count, so six rows are seen.
  EXPECT_EQ(Seen(), "4 5 6 7 8 9 10 11 12 13 14 15 ");
  ScrollTo({0, 99500});  // far away, to the end
  EXPECT_EQ(Seen(), "1990 1991 1992 1993 1994 1995 1996 1997 1998 1999 ");
  ScrollTo({0, 99400});
  EXPECT_EQ(Seen(), "1988 1989 1990 1991 1992 1993 1994 1995 1996 1997 ");
  // 80 of the height are empty above the first row, so the middle of the fifth row, at 450, lies
  // below the edge at 420.
  ScrollTo({0, -80});  // pulled over its start
  EXPECT_EQ(Seen(), "0 1 2 3 4 5 6 7 ");

  Fill(3);
  EXPECT_EQ(Seen(), "0 1 2 ");
  const auto hint = scroll->object().FindChild("Label - Empty");
  EXPECT_FALSE(hint->active());
  Fill(0);
  EXPECT_EQ(Seen(), "");
  // The hint is looked up by its name in the list and shows only while there are no entries.
  EXPECT_TRUE(hint->active());
  EXPECT_EQ(scroll->bounds().height, 0);
}

TEST_F(Grid, ScrollsSideways) {
  Make(Arrangement::Horizontal);
  Fill(50);
  EXPECT_EQ(Seen(), "0 1 2 ");
  // Two cells of 200 have gone out to the left.
  ScrollTo({-400, 0});
  EXPECT_EQ(Seen(), "2 3 4 ");
}

TEST_F(Grid, ScrollsSidewaysInSeveralLines) {
  Make(Arrangement::Horizontal, 2);
  Fill(50);
  // Entries run down each column first, 0 above 1 and 2 above 3, whereas Seen reads along the
  // rows.
  EXPECT_EQ(Seen(), "0 2 4 1 3 5 ");
  ScrollTo({-200, 0});
  EXPECT_EQ(Seen(), "2 4 6 3 5 7 ");
}

TEST_F(Grid, KeepsAllWithinReachInANarrowerWindow) {
  Make(Arrangement::Vertical);
  Fill(8);
  EXPECT_EQ(Seen(), "0 1 2 3 4 5 6 7 ");
  // Only one column of 300 fits now. The eight entries need eight rows, so the height must grow
  // from 400 to 800 without a call to Refresh.
  scroll->panel()->m_region = {10, 20, 300, 500};
  Run(0.02);
  EXPECT_EQ(Seen(), "0 1 2 3 4 ");
  EXPECT_EQ(scroll->bounds().height, 800);
}

TEST_F(Grid, BindsAgainOnlyWhenAsked) {
  Make(Arrangement::Vertical);
  Fill(4);
  const int before = bound;
  Run(0.5);
  EXPECT_EQ(bound, before);
  grid->Refresh();  // the rows are the same, their values may not be
  // All four cells are bound again, although the same rows are in the list.
  EXPECT_EQ(bound, before + 4);
}

TEST_F(Grid, TablesShowOnePage) {
  const auto table = SceneObject::Make("Table")->AddComponent<ForceTable>();
  table->m_CloneObj = Template<SceneObject>(SceneObject::MakeAsleep("Cell"));
  table->m_Page = SceneObject::Make("Page")->AddComponent<UILabel>();
  table->m_MaxOfOnce = 10;
  table->SetInitFunction = Bind;
  // 25 entries at 10 to a page make three pages, the last with 5.
  table->SetPage(25);
  const auto show = [&](int page) {
    table->GetDataList().clear();
    // The list holds only the rows of the asked page. Pages count from 1 and the end is not
    // included: page 3 runs from 20 to 24.
    for (int i = table->GetStartIndex(page); i < table->GetEndIndex(page); ++i) {
      table->GetDataList().push_back(MakeRow(Number{i}));
    }
    table->Refresh(page);
    int active = 0;
    // Cells left over from a fuller page may stay as inactive children, so only the active ones
    // are counted.
    for (const auto& cell : table->object().children()) active += cell->active();
    return table->m_Page->text() + ": " + std::to_string(active) + " from " + table->object().child(0)->name;
  };
  EXPECT_EQ(show(1), "1/3: 10 from 0");
  EXPECT_EQ(show(3), "3/3: 5 from 20");
  // After the short page the full number of cells must be active again.
  EXPECT_EQ(show(2), "2/3: 10 from 10");
  // Page 0 stands for no page at all, so the label is hidden.
  table->Refresh(0);
  EXPECT_FALSE(table->m_Page->object().active());
}

}  // namespace
