// For lists that only a finger on their cells moves: a coarse check, after each half cell.
#pragma once

#include "engine/ui/UILayout.h"
#include "engine/ui/UIPanel.h"
#include "game/game.h"

class UIShowByPanelVisible;

// On the grid.
class UIGridCheckVisible : public Component {
  COMPONENT(UIGridCheckVisible, Component)
  void GetAllDragContents();  // once
  void CheckVisibleGrid(bool forward);

 private:
  std::vector<Ref<UIShowByPanelVisible>> m_allDragContents;
};

// On the scroll view.
class UIScrollViewCheckVisible : public Component {
  COMPONENT(UIScrollViewCheckVisible, Component)
  FIELD(Ref<UIGrid>, m_grid);
  FIELD(Ref<UIGridCheckVisible>, m_grid_cv);
  FIELD(float, m_fCheckPower) = 0.5f;  // the part of a cell that counts as a step
  void Drag();

 private:
  int m_iNowCheckCount = 0;
};

// On each cell: shown while it is in view, and some cells before and after.
class UIShowByPanelVisible : public Component {
  COMPONENT(UIShowByPanelVisible, Component)
  FIELD(bool, m_bDisable);  // kept hidden
  void CheckVisible(bool forward);

 private:
  void Start() override;
  void OnDrag(Vec2) override;
  Ref<UIPanel> m_panel;
  Ref<UIGrid> m_grid;
  Vec3 m_ori_panel_pos{0};
};
