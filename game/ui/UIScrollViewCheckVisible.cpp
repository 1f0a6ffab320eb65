/*
 * A drag on a cell goes up to the scroll view, which counts how many steps the list has moved.
 * Only when that count changes does it tell the grid's cells the direction, and each cell then
 * switches itself on or off by its place.
 */
#include "game/ui/UIScrollViewCheckVisible.h"

REGISTER(UIGridCheckVisible)
REGISTER(UIScrollViewCheckVisible)
REGISTER(UIShowByPanelVisible)

using Arrangement = UIGrid::Arrangement;

void UIGridCheckVisible::GetAllDragContents() {
  // Cells added after the first successful search are not checked.
  if (m_allDragContents.empty()) m_allDragContents = object().GetComponentsInChildren<UIShowByPanelVisible>();
}
void UIGridCheckVisible::CheckVisibleGrid(bool forward) {
  GetAllDragContents();
  for (const auto& cell : m_allDragContents) {
    if (cell) cell->CheckVisible(forward);
  }
}

void UIScrollViewCheckVisible::Drag() {
  if (!m_grid || !m_grid_cv || m_grid->m_arrangement == Arrangement::CellSnap) return;
  // A grid with the Vertical arrangement is scrolled along x, the others along y.
  const bool sideways = m_grid->m_arrangement == Arrangement::Vertical;
  const Vec3 place = object().localPosition();
  const float way = sideways ? place.x : place.y;
  const float cell = sideways ? m_grid->m_cellWidth : m_grid->m_cellHeight;
  // With cells of 100 and a power of 0.5 a step is 50 long: 120 gives 2, and -10 gives -1.
  // Rounding towards zero would make the step around 0 twice as long.
  const int step = static_cast<int>(std::floor(way / (cell * m_fCheckPower)));
  const int last = std::exchange(m_iNowCheckCount, step);
  if (step != last) m_grid_cv->CheckVisibleGrid(last < step);
}

void UIShowByPanelVisible::Start() {
  m_panel = object().GetComponentInParents<UIPanel>();
  m_grid = object().GetComponentInParents<UIGrid>();
  // Later movement is measured from here, so the list should not be scrolled yet when its cells
  // start.
  if (m_panel) m_ori_panel_pos = m_panel->object().localPosition();
}

void UIShowByPanelVisible::OnDrag(Vec2) {
  if (const auto list = object().GetComponentInParents<UIScrollViewCheckVisible>()) list->Drag();
}

void UIShowByPanelVisible::CheckVisible(bool forward) {
  if (m_bDisable) return object().SetActive(false);
  if (!m_panel || !m_grid) return;
  // Spare cells kept on at either end, with more of them after the view when moving forward.
  const float before = forward ? 2 : 4, after = forward ? 3 : 0;  // cells
  const Vec3 moved = m_panel->object().localPosition() - m_ori_panel_pos;
  const auto within = [&](float place, float start, float seen, float cell) {
    // Forward, with cells of 100, a view of 500 and 300 moved, places between 99 and 1101 are on.
    // The extra 1 keeps in a cell that lies exactly on the limit.
    return start - before * cell - 1 < place && place < start + seen + after * cell + 1;
  };
  const Vec3 at = object().localPosition();
  switch (m_grid->m_arrangement) {
    case Arrangement::Horizontal:
      // Rows go down to negative y while the panel moves up, so the sign is turned to compare
      // them.
      return object().SetActive(within(-at.y, moved.y, m_panel->height(), m_grid->m_cellHeight));
    case Arrangement::Vertical:
      return object().SetActive(within(at.x, moved.x, m_panel->width(), m_grid->m_cellWidth));
    case Arrangement::CellSnap:
      return object().SetActive(false);
  }
}
