/*
 * Gives children places by grid or by table, at once or in the frame's layout step. Both ways
 * leave a notice, and a shared queue holds the layouts with work or a notice due; RunAll empties
 * it, arranges where that was asked for and then calls the listeners. A hidden layout keeps its
 * flags and joins the queue again when it is enabled. BoundsOf measures what an object covers, and
 * the table builds on it.
 */
#include "engine/ui/UILayout.h"

#include "engine/formats/Text.h"
#include "engine/ui/UIPanel.h"

namespace engine {

REGISTER(UICell)
REGISTER(UILayout)
REGISTER(UIGrid)
REGISTER(UITable)

namespace {
auto& waiting = *new std::vector<Ref<UILayout>>;

// An inactive cell still takes up its place when its UICell says that it is merely out of view.
bool IsLeftOut(const SceneObject& cell) {
  if (cell.activeSelf()) return false;
  const auto unit = cell.GetComponent<UICell>();
  return !unit || !unit->outOfView;
}
}  // namespace

std::vector<Ref<SceneObject>> UILayout::cells() const {
  auto cells = object().children();
  if (m_skipHidden) std::erase_if(cells, [](auto& cell) { return IsLeftOut(*cell); });
  if (m_sorted)
    std::ranges::stable_sort(
        cells, NameLess, [](auto& cell) -> auto& { return cell->name; });
  return cells;
}

void UILayout::Reposition() {
  // Cleared first, so that a request made while arranging is kept.
  wanted_ = false;
  Arrange(cells());
  notice_ = true;
  Wait();
}

void UILayout::RepositionLater() {
  wanted_ = true;
  Wait();
}

void UILayout::Wait() {
  if (waits_ || !object().active()) return;
  waits_ = true;
  waiting.push_back(this);
}

void UILayout::OnEnable() {
  if (wanted_ || notice_) Wait();
}

void UILayout::RunAll() {
  // The queue is taken out whole: a layout that a listener asks for again goes into the next run,
  // and the list does not grow under the loop.
  for (auto& layout : std::exchange(waiting, {})) {
    if (!layout) continue;
    // Before the check below, or a hidden layout could not queue again when it is enabled.
    layout->waits_ = false;
    if (!layout->object().active() || !layout->enabled()) continue;  // it comes back when it is shown
    if (layout->wanted_) {
      layout->wanted_ = false;
      layout->Arrange(layout->cells());
      layout->notice_ = true;
    }
    if (!std::exchange(layout->notice_, false)) continue;
    layout->listeners_.Call("a reposition listener");
  }
}

int UIGrid::perLine() const {
  const auto widget = object().GetComponent<UIWidget>();
  // The 0.2 forgives a widget slightly too narrow: 590 with cells of 200 gives 2.95 and so 3 in a
  // row, while 550 gives 2.
  if (m_flow && widget && m_cellWidth > 0) return std::max(1, static_cast<int>(widget->width() / m_cellWidth + 0.2f));
  return m_maxPerLine;
}

int UIGrid::lines() const {
  const int count = static_cast<int>(cells().size());
  const int per_line = std::max(1, perLine() > 0 ? perLine() : count);
  // Rounds up: 7 cells at 3 per line fill 3 lines, and no cells fill 0.
  return (count + per_line - 1) / per_line;
}

void UIGrid::Arrange(const std::vector<Ref<SceneObject>>& cells) {
  const auto widget = object().GetComponent<UIWidget>();
  // The middle of the first cell.
  Vec2 first(0);
  float cell_width = m_cellWidth;
  const int per_line = perLine();
  if (widget) {
    if (m_flow) cell_width = widget->width() / static_cast<float>(per_line);
    first = widget->corner() + Vec2(cell_width / 2, widget->height() - m_cellHeight / 2);
  }
  for (int i = 0; i < static_cast<int>(cells.size()); ++i) {
    SceneObject& cell = *cells[i];
    Vec3 place = cell.localPosition();
    if (m_arrangement == Arrangement::CellSnap) {
      // With the first middle at 100 and cells 200 wide, 430 is 1.65 cells on, rounds to 2 and
      // lands at 500.
      place.x = first.x + std::round((place.x - first.x) / cell_width) * cell_width;
      place.y = first.y + std::round((place.y - first.y) / m_cellHeight) * m_cellHeight;
    } else {
      // Cell 5 at 3 per line is 2 across and 1 down; Vertical swaps the two.
      int across = per_line > 0 ? i % per_line : i;
      int down = per_line > 0 ? i / per_line : 0;
      if (m_arrangement == Arrangement::Vertical) std::swap(across, down);
      place.x = first.x + static_cast<float>(across) * cell_width;
      place.y = first.y - static_cast<float>(down) * m_cellHeight;
    }
    cell.SetLocalPosition(place);
  }
}

void UITable::Arrange(const std::vector<Ref<SceneObject>>& cells) {
  const int columns = m_columns > 0 ? m_columns : std::max<int>(1, static_cast<int>(cells.size()));
  // Everything is measured before anything moves, because a place depends on the widest cell of
  // each column and the highest of each row before it.
  std::vector<Rect> bounds;
  std::vector<float> widths(columns), heights(cells.size() / columns + 1);
  for (std::size_t i = 0; i < cells.size(); ++i) {
    Rect rect = BoundsOf(*cells[i], *cells[i]).value_or(Rect());
    const Vec3& scale = cells[i]->localScale();
    rect = {rect.x * scale.x, rect.y * scale.y, rect.width * scale.x, rect.height * scale.y};
    widths[i % columns] = std::max(widths[i % columns], rect.width);
    heights[i / columns] = std::max(heights[i / columns], rect.height);
    bounds.push_back(rect);
  }
  const auto widget = object().GetComponent<UIWidget>();
  const Vec2 corner = widget ? widget->corner() + Vec2(0, widget->height()) : Vec2(0);
  Vec2 at = corner;
  for (std::size_t i = 0; i < cells.size(); ++i) {
    if (i > 0 && i % columns == 0) at = {corner.x, at.y - heights[i / columns - 1] - 2 * m_padding.y};
    // The upper left corner of what the cell shows stands at the place, whatever its pivot.
    const Vec3 old = cells[i]->localPosition();
    // At 0 with padding 10, a cell whose left edge is at -50 goes to 60, so that the edge stands
    // at 10.
    cells[i]->SetLocalPosition(
        {at.x + m_padding.x - bounds[i].x, at.y - m_padding.y - bounds[i].y - bounds[i].height, old.z});
    at.x += widths[i % columns] + 2 * m_padding.x;
  }
}

std::optional<Rect> BoundsOf(const SceneObject& object, const SceneObject& space, bool itself) {
  Vec2 low(std::numeric_limits<float>::max()), high(std::numeric_limits<float>::lowest());
  const std::function<void(const SceneObject&, bool)> measure = [&](const SceneObject& from, bool with_own) {
    const auto panel = from.GetComponent<UIPanel>();
    const auto widget = from.GetComponent<UIWidget>();
    // A clipping panel counts as its view and its children are not measured, unless it is the
    // starting object and itself is false.
    const bool clips = with_own && panel && panel->clips();
    if (clips || (with_own && widget && widget->enabled() && !from.GetComponent<UILayout>())) {
      const Rect rect = clips ? panel->view() : widget->rect();
      // All four corners, since a turned object can reach farthest with any of them.
      for (const Vec2 corner : {Vec2(0, 0), Vec2(1, 0), Vec2(0, 1), Vec2(1, 1)}) {
        const Vec3 place(rect.x + corner.x * rect.width, rect.y + corner.y * rect.height, 0);
        const Vec2 point = space.ToLocal(from.ToWorld(place));
        low = glm::min(low, point);
        high = glm::max(high, point);
      }
    }
    for (int i = 0; i < from.childCount() && !clips; ++i) {
      const auto child = from.child(i);
      if (child->activeSelf()) measure(*child, true);
    }
  };
  measure(object, itself);
  if (low.x > high.x) return std::nullopt;
  return Rect{low.x, low.y, high.x - low.x, high.y - low.y};
}

}  // namespace engine
