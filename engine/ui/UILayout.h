// Grids and tables: they give their children places.
#pragma once

#include "engine/ui/Listeners.h"
#include "engine/ui/UIWidget.h"

namespace engine {

// On cells that long lists switch off while they are out of view: they keep their places.
class UICell : public Component {
  COMPONENT(UICell, Component)
  bool outOfView = false;
};

// What both have. Hidden children are skipped. The notice comes in the frame's own layout step, never inside a call,
// and for a hidden layout once it is shown.
class UILayout : public Component {
  COMPONENT(UILayout, Component)
  FIELD(bool, m_sorted) = false;  // by name, in the one name order
  FIELD(bool, m_skipHidden) = true;

  OPERATION(Reposition);  // now
  // In this frame's layout step.
  void RepositionLater();
  void FinishReposition() {  // now, if it is still to come
    if (wanted_) Reposition();
  }
  void AddRepositionListener(Callback<> listener) { listeners_.Add(std::move(listener)); }  // once each
  void RemoveRepositionListener(const Callback<>& listener) { listeners_.Remove(listener); }
  // In the order of their places.
  std::vector<Ref<SceneObject>> cells() const;

  static void RunAll();

 protected:
  virtual void Arrange(const std::vector<Ref<SceneObject>>&) {}
  void Start() override { RepositionLater(); }
  void OnEnable() override;

 private:
  void Wait();
  Listeners<> listeners_;
  bool wanted_ = false;
  bool notice_ = false;
  bool waits_ = false;
};

// Cells of one size, from the upper left corner of its widget, or from its place when it has none.
class UIGrid : public UILayout {
  COMPONENT(UIGrid, UILayout)
  enum class Arrangement { Horizontal, Vertical, CellSnap };  // rows, columns, or each to the nearest cell
  FIELD(Arrangement, m_arrangement) = Arrangement::Horizontal;
  FIELD(float, m_cellWidth) = 200;
  FIELD(float, m_cellHeight) = 200;
  FIELD(int, m_maxPerLine) = 0;  // 0: all in one line
  FIELD(bool, m_flow) = false;   // as many in a row as fit, evenly spread
  FIELD(Template<SceneObject>, m_template);

  int perLine() const;
  int lines() const;  // that its cells fill
  void Arrange(const std::vector<Ref<SceneObject>>& cells) override;
};

// Rows and columns as wide and high as what stands in them.
class UITable : public UILayout {
  COMPONENT(UITable, UILayout)
  FIELD(int, m_columns) = 0;  // 0: all in one row
  FIELD(Vec2, m_padding) = {0, 0};
  void Arrange(const std::vector<Ref<SceneObject>>& cells) override;
};

// What the active widgets on an object and below it cover, in the units of another one; nothing for none. A grid
// counts by its cells and a list by what is seen of it.
std::optional<Rect> BoundsOf(const SceneObject& object, const SceneObject& space, bool itself = true);

}  // namespace engine
