/*
 * Switches cells off as they leave the panel and on as they come back. A newly arranged grid only
 * sets a flag; LateUpdate then collects the cells and checks them, and later moves of the panel
 * check the same collection. Whoever changes the cells without arranging a grid has to call
 * ResetRegisterClipMove. Apart from this, the side check places its frames anew each time its own
 * grid is arranged.
 */
#include "game/ui/UIScrollViewVisibleCheck.h"

#include "engine/ui/UITapArea.h"

REGISTER(UIScrollViewVisibleUnit)
REGISTER(UIScrollViewVisibleCheck)
REGISTER(UIGridSideCheck)

bool UIScrollViewVisibleUnit::isVisible() {
  // Looks again for a cell that had no panel above it when it awoke.
  if (!m_panel) RefreshPanel();
  return m_panel && m_visibleRect && m_panel->IsVisible(*m_visibleRect);
}

void UIScrollViewVisibleUnit::SetHide(bool hide) {
  m_bHide = hide;
  Show(isVisible());
}

void UIScrollViewVisibleUnit::Show(bool visible) {
  // Tells the two reasons for being off apart: a cell that is scrolled away is marked, one hidden
  // by SetHide is not.
  outOfView = !m_bHide && !visible;
  object().SetActive(!m_bHide && visible);
}

void UIScrollViewVisibleUnit::OnMove() {
  // A cell that is being dragged keeps its state, even where it is carried out of view.
  const bool carried = UIEvents::Dragged() == Ref<SceneObject>(&object());
  if (m_panel && m_visibleRect && !m_bHide && !carried) Show(m_panel->IsVisible(*m_visibleRect));
}

void UIScrollViewVisibleCheck::Start() {
  if (!m_useCheckVisible) return;
  if (!m_scrollView) m_scrollView = object().GetComponent<UIScrollView>();
  const auto panel = m_scrollView ? m_scrollView->panel() : nullptr;
  if (!panel) return;
  panel->AddMoveListener({this, &UIScrollViewVisibleCheck::OnClipMove});
  for (const auto& grid : m_grid) {
    if (grid) grid->AddRepositionListener({this, &UIScrollViewVisibleCheck::OnReposition});
  }
}

// Once, however many of its grids have been arranged in this frame.
void UIScrollViewVisibleCheck::LateUpdate() {
  if (!std::exchange(arranged_, false)) return;
  ResetRegisterClipMove();
  // The flag is set only by listeners that Start adds after it has found the panel, so the scroll
  // view is there.
  OnClipMove(m_scrollView->panel());
}

void UIScrollViewVisibleCheck::OnClipMove(Ref<UIPanel>) {
  if (stopCheckVisible) return;
  // After a disable, the first move only collects the cells; the next one checks them.
  if (!registered_) return ResetRegisterClipMove();
  // Goes through a copy, since switching a cell can run code that collects the cells anew.
  for (const auto& cell : std::vector(m_visibleContents)) {
    if (cell) cell->OnMove();
  }
}

void UIScrollViewVisibleCheck::ResetRegisterClipMove() {
  m_visibleContents.clear();
  registered_ = false;
  Ref<SceneObject> first, last;
  for (const auto& grid : m_grid) {
    // Grids that are switched off or empty give no end cells, so the ends come from the first and
    // the last grid in use.
    const auto cells = grid && grid->object().active() ? grid->cells() : std::vector<Ref<SceneObject>>();
    if (cells.empty()) continue;
    if (!first) first = cells.front();
    last = cells.back();
  }
  if (!first) return;
  // Switched on here because the loop below leaves them out, and no later move would do it. With a
  // single cell both are the same.
  for (auto& end : {first, last}) end->SetActive(true);
  for (const auto& cell : object().GetComponentsInChildren<UIScrollViewVisibleUnit>()) {
    if (&cell->object() == first.get() || &cell->object() == last.get()) continue;
    cell->RefreshPanel();
    m_visibleContents.push_back(cell);
  }
  registered_ = true;
}

// ---- Frames

void UIGridSideCheck::Awake() {
  if (uiGrid) uiGrid->AddRepositionListener({this, &UIGridSideCheck::OnReposition});
}
void UIGridSideCheck::OnDestroy() {
  if (uiGrid) uiGrid->RemoveRepositionListener({this, &UIGridSideCheck::OnReposition});
}
void UIGridSideCheck::Start() {
  for (const auto& side : {topSide, bottomSide, leftSide, rightSide}) {
    // OnReposition gives the middle of each side, which fits only a centred pivot.
    if (side) side->SetPivot(Pivot::Center);
  }
}

void UIGridSideCheck::OnReposition() {
  std::optional<Vec2> low, high;
  for (const auto& cell : object().GetComponentsInChildren<UIScrollViewVisibleUnit>(true)) {
    // Cells that are merely scrolled away are not skipped here; only SetHide takes one out of the
    // frame.
    if (cell->hide()) continue;
    const Vec2 place(cell->object().localPosition());
    // The first cell is both the lowest and the highest, so no made-up start value can widen the
    // frame.
    low = glm::min(low.value_or(place), place);
    high = glm::max(high.value_or(place), place);
  }
  // Share is where the pivot is in its cell, from the lower left corner.
  const Vec2 size(sampleWidth, sampleHeight);
  // Cell places are those of their pivots, so the rest of a cell is added on both sides. With a
  // centred pivot, cells 100 wide at 0 and 200 reach from -50 to 250, with the middle at 100. If
  // no cell is left, the frame surrounds one cell at 0, 0.
  const Vec2 from = low.value_or(Vec2(0)) - Share(pivot) * size;
  const Vec2 to = high.value_or(Vec2(0)) + (Vec2(1) - Share(pivot)) * size;
  const Vec2 middle = (from + to) / 2.0f;
  const auto place = [](const Ref<UIWidget>& side, float x, float y) {
    if (!side) return;
    // Keeps its own z, so the order in depth doesn't change.
    side->object().SetLocalPosition({x, y, side->object().localPosition().z});
    side->object().SetActive(true);
  };
  place(topSide, middle.x, to.y);
  place(bottomSide, middle.x, from.y);
  place(leftSide, from.x, middle.y);
  place(rightSide, to.x, middle.y);
}
