/*
 * Shows a long list with a small pool of cells that are refilled as it scrolls. InitGrid takes
 * over the measures of a UIGrid, Measure fills the pool, CheckUpdateBound sets the scroll bounds
 * for the whole list, and Validate gives the entries in view to cells. Whoever changes the vector
 * from GetListData calls Refresh; LateUpdate by itself notices only a new count, scrolling or a
 * new panel size.
 */
#include "game/ui/CustomGenericGrid.h"

#include "engine/ui/UILayout.h"

REGISTER(CustomGenericGrid)

static const Vec3 kParked(-999999);

std::vector<GridEntry>& CustomGenericGrid::GetListData() {
  InitGrid();
  return m_listData;
}

void CustomGenericGrid::InitGrid() {
  if (std::exchange(initGrid, true)) return;
  mDrag = object().GetComponentInParents<UIScrollView>();
  if (const auto grid = object().GetComponent<UIGrid>()) {
    grid->SetEnabled(false);  // it would move the cells
    if (!CellSceneObject) CellSceneObject = grid->m_template;
    m_cellWidth = grid->m_cellWidth;
    m_cellHeight = grid->m_cellHeight;
    flows_ = grid->m_flow;
  }
  m_cellWidth = std::max(m_cellWidth, 1.0f);
  m_cellHeight = std::max(m_cellHeight, 1.0f);
  // Kept apart because Measure stretches m_cellWidth, and a later Measure must start from the
  // designed width.
  designed_width_ = m_cellWidth;
  Measure();
  CheckUpdateBound();
}

Vec2 CustomGenericGrid::Seen() const {
  const auto panel = mDrag ? mDrag->panel() : nullptr;
  return panel ? Vec2(panel->width(), panel->height()) : Vec2(designed_width_, m_cellHeight);
}

// How many cells fit into the panel, and as many of them.
void CustomGenericGrid::Measure() {
  measured_ = Seen();
  const float columns = measured_.x / designed_width_, lines = measured_.y / m_cellHeight;
  // In a list that flows, cells may stand a little closer, as in any grid.
  const int most = vertical() ? static_cast<int>(columns + (flows_ ? 0.2f : 0.05f))
                              : std::min(static_cast<int>(lines), std::max(maxPerLine, 1));
  // A panel 770 wide with cells of 200 gives 3.85 columns; in a flowing list 0.2 more makes 4, and
  // each cell becomes 192.5 wide.
  across_ = std::max(most, 1);
  if (flows_ && mDrag && vertical()) m_cellWidth = measured_.x / static_cast<float>(across_);
  along_ = std::max(static_cast<int>(std::ceil(vertical() ? lines : columns)), 1);
  // No list has this size, so the next CheckUpdateBound works the bounds out anew.
  lastCount = std::string::npos;
  // One line more than fits, since a list stopped between two lines shows a part of both.
  const std::size_t wanted = across_ * (along_ + 1);
  while (CellSceneObject && GridPool.size() < wanted) {
    auto& cell = GridPool.emplace_back();
    cell.go = Copy(CellSceneObject, &object());
    cell.go->SetLocalScale(Vec3(1));
    cell.go->SetLocalPosition(kParked);
  }
}

Ref<SceneObject> CustomGenericGrid::GetChild(int index) const {
  return index >= 0 && index < static_cast<int>(GridPool.size()) ? GridPool[index].go : nullptr;
}

void CustomGenericGrid::Refresh() {
  InitGrid();
  for (auto& cell : GridPool) {
    // Forgetting the entries makes Validate hand them out again, even where the data is unchanged.
    // Cells left without an entry stay parked out of sight.
    cell.StoredData = {};
    if (cell.go) cell.go->SetLocalPosition(kParked);
  }
  if (const auto hint = mDrag ? mDrag->object().FindChild("Label - Empty") : nullptr) {
    hint->SetActive(m_listData.empty());
  }
  CheckUpdateBound();
  Validate();
}

void CustomGenericGrid::LateUpdate() {
  if (!mDrag) return;
  if (Seen() != measured_) {  // the window has changed
    Measure();
    Refresh();
  }
  if (Scrolled() != lastScrolled) Validate();
  CheckUpdateBound();
}

// How far the list has gone from its start.
float CustomGenericGrid::Scrolled() const {
  const Vec2 offset = mDrag->panel()->offset();
  return vertical() ? -offset.y : offset.x;
}

void CustomGenericGrid::CheckUpdateBound() {
  if (!mDrag || m_listData.size() == lastCount) return;
  lastCount = m_listData.size();
  // Rounded up: 10 entries at 4 to a line need 3 lines.
  const float rows = static_cast<float>((lastCount + across_ - 1) / across_);
  const Vec4 region = mDrag->panel()->region();
  const Vec2 seen(region.z, region.w);
  const Vec2 size = vertical() ? Vec2(seen.x, rows * m_cellHeight) : Vec2(rows * m_cellWidth, seen.y);
  // Puts the start of the content at the start of the view: with 720 seen of 1200, the middle lies
  // 240 below that of the panel.
  mDrag->SetBounds(Vec2(region) + (size - seen) * Vec2(0.5f, -0.5f), size);
  mDrag->RestrictWithinBounds(true);
  Validate();
}

// The middle of an entry's cell, below this object.
Vec3 CustomGenericGrid::PlaceOf(int entry) const {
  const int row = entry / across_, place = entry % across_;
  const Vec4 region = mDrag->panel()->region();
  const Vec2 cell = vertical() ? Vec2(place, row) : Vec2(row, place);
  const Vec2 middle((cell.x + 0.5f) * m_cellWidth - region.z / 2, region.w / 2 - (cell.y + 0.5f) * m_cellHeight);
  return object().ToLocal(mDrag->object().ToWorld(Vec3(Vec2(region) + middle, 0)));
}

void CustomGenericGrid::Validate() {
  if (!mDrag) return;
  lastScrolled = Scrolled();
  const int start = static_cast<int>(std::max(lastScrolled, 0.0f) / (vertical() ? m_cellHeight : m_cellWidth));
  // Cells that stay in view keep their entries; those that have left it come last, or first.
  const int count = static_cast<int>(GridPool.size());
  const int way = (start - lastStartRow) * across_;
  // With 36 cells, 4 to a line, one line onwards moves the first 4 cells to the end; one line back
  // gives 32 and brings the last 4 to the front. After a longer jump no cell could keep its entry,
  // and an empty pool never reaches the division.
  if (std::abs(way) < count) std::rotate(GridPool.begin(), GridPool.begin() + (way + count) % count, GridPool.end());
  lastStartRow = start;

  const int first = start * across_;
  const int end = std::min(static_cast<int>(m_listData.size()), first + count);
  for (int i = first; i < end && OnSetValue; ++i) {
    auto& cell = GridPool[i - first];
    // A cell that still holds its entry is already in place, so it is neither filled nor moved.
    if (!cell.go || cell.StoredData == m_listData[i]) continue;
    cell.StoredData = m_listData[i];
    OnSetValue(cell.go, m_listData[i]);
    cell.go->SetLocalPosition(PlaceOf(i));
  }
}
