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
  const auto panel = mDrag ? mDrag->panel() : nullptr;
  const auto grid = object().GetComponent<UIGrid>();
  if (grid) {
    grid->SetEnabled(false);  // it would move the cells
    if (!CellSceneObject) CellSceneObject = grid->m_template;
    m_cellWidth = grid->m_cellWidth;
    m_cellHeight = grid->m_cellHeight;
  }
  m_cellWidth = std::max(m_cellWidth, 1.0f);
  m_cellHeight = std::max(m_cellHeight, 1.0f);
  const float columns = panel ? panel->width() / m_cellWidth : 1;
  const float lines = panel ? panel->height() / m_cellHeight : 1;
  const bool flows = grid && grid->m_flow;  // then cells may stand a little closer, as in any grid
  const int most = vertical() ? static_cast<int>(columns + (flows ? 0.2f : 0.05f))
                              : std::min(static_cast<int>(lines), std::max(maxPerLine, 1));
  across_ = std::max(most, 1);
  if (flows && panel && vertical()) m_cellWidth = panel->width() / static_cast<float>(across_);
  along_ = std::max(static_cast<int>(std::ceil(vertical() ? lines : columns)), 1);
  if (!CellSceneObject) return;
  GridPool.resize(across_ * (along_ + 1));
  for (auto& cell : GridPool) {
    cell.go = Copy(CellSceneObject, &object());
    cell.go->SetLocalScale(Vec3(1));
    cell.go->SetLocalPosition(kParked);
  }
  CheckUpdateBound();
}

Ref<SceneObject> CustomGenericGrid::GetChild(int index) const {
  return index >= 0 && index < static_cast<int>(GridPool.size()) ? GridPool[index].go : nullptr;
}

void CustomGenericGrid::Refresh() {
  InitGrid();
  for (auto& cell : GridPool) {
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
  const float rows = static_cast<float>((lastCount + across_ - 1) / across_);
  const Vec4 region = mDrag->panel()->region();
  const Vec2 seen(region.z, region.w);
  const Vec2 size = vertical() ? Vec2(seen.x, rows * m_cellHeight) : Vec2(rows * m_cellWidth, seen.y);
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
  if (std::abs(way) < count) std::rotate(GridPool.begin(), GridPool.begin() + (way + count) % count, GridPool.end());
  lastStartRow = start;

  const int first = start * across_;
  const int end = std::min(static_cast<int>(m_listData.size()), first + count);
  for (int i = first; i < end && OnSetValue; ++i) {
    auto& cell = GridPool[i - first];
    if (!cell.go || cell.StoredData == m_listData[i]) continue;
    cell.StoredData = m_listData[i];
    OnSetValue(cell.go, m_listData[i]);
    cell.go->SetLocalPosition(PlaceOf(i));
  }
}
