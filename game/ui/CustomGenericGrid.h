// A list of any length with a handful of cells: those that scroll out of view come back with the next entries.
#pragma once

#include "engine/ui/UIScrollView.h"
#include "game/game.h"

// A row of any kind. Two are equal when they are the same row, whatever it holds.
class GridEntry : public AnyShared {
 public:
  GridEntry() = default;
  template <class T> GridEntry(const Row<T>& row) { held_ = row.owner(); }
  template <class T> Row<T> As() const {
    Row<T> row;
    row.Hold(held_);
    return row;
  }
  bool operator==(const GridEntry& other) const { return held_ == other.held_; }
};

// Stands below a scroll view, whose region it fills from the upper left corner on. What it leaves open, it takes from a
// UIGrid on the same object. While there are no entries, the scroll view's "Label - Empty" says so.
class CustomGenericGrid : public Component {
  COMPONENT(CustomGenericGrid, Component)
  enum class Arrangement { Horizontal, Vertical };  // which way it scrolls
  FIELD(Arrangement, arrangement) = Arrangement::Vertical;
  FIELD(Template<SceneObject>, CellSceneObject);
  FIELD(float, m_cellWidth) = 300;
  FIELD(float, m_cellHeight) = 60;
  FIELD(int, maxPerLine);  // lines of a list that scrolls sideways

  // Puts an entry into a cell. Set once, before there are entries.
  Callback<Ref<SceneObject>, const GridEntry&> OnSetValue;

  // To be changed at will. Refresh shows it, also entries that are the same rows with other values.
  std::vector<GridEntry>& GetListData();
  void Refresh();
  // From the first one in view on; none past the last one.
  Ref<SceneObject> GetChild(int index) const;

 private:
  struct Cell {
    Ref<SceneObject> go;
    GridEntry StoredData;
  };
  void Awake() override { InitGrid(); }
  void LateUpdate() override;
  void InitGrid();
  Vec2 Seen() const;
  void Measure();
  void CheckUpdateBound();
  void Validate();
  bool vertical() const { return arrangement == Arrangement::Vertical; }
  float Scrolled() const;
  Vec3 PlaceOf(int entry) const;

  bool initGrid = false;
  Ref<UIScrollView> mDrag;
  std::vector<Cell> GridPool;  // in the order of the entries in view
  std::vector<GridEntry> m_listData;
  bool flows_ = false;
  float designed_width_ = 1;  // of a cell
  Vec2 measured_{0};          // what was seen of the list when its cells were counted
  int across_ = 1;            // cells in each row, or in each column of a list that scrolls sideways
  int along_ = 1;             // rows in view
  float lastScrolled = -1;
  int lastStartRow = 0;
  std::size_t lastCount = std::string::npos;  // of entries, when the list was measured
};
