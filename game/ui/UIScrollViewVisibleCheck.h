// Lists with a cell for each entry: those that are out of view are switched off, and so cost nothing.
#pragma once

#include "engine/ui/UILayout.h"
#include "engine/ui/UIScrollView.h"
#include "game/game.h"

// On each cell.
class UIScrollViewVisibleUnit : public UICell {
  COMPONENT(UIScrollViewVisibleUnit, UICell)
  FIELD(Ref<UIWidget>, m_visibleRect);  // what has to be in view

  bool isVisible();
  bool hide() const { return m_bHide; }
  void SetHide(bool hide);  // kept out of the list, wherever that is scrolled
  void RefreshPanel() { m_panel = object().GetComponentInParents<UIPanel>(); }
  void OnMove();

 private:
  void Awake() override { RefreshPanel(); }
  void Show(bool visible);
  Ref<UIPanel> m_panel;
  bool m_bHide = false;
};

// On the scroll view. The first and the last cell stay on, so that the list keeps its length.
class UIScrollViewVisibleCheck : public Component {
  COMPONENT(UIScrollViewVisibleCheck, Component)
  Ref<UIScrollView> m_scrollView;  // the one on its object by default
  FIELD(std::vector<Ref<UIGrid>>, m_grid);
  FIELD(bool, m_useCheckVisible) = true;
  bool stopCheckVisible = false;  // while the list changes

  void ResetRegisterClipMove();  // there are other cells
  OPERATION(OnCheckContentVisible) { ResetRegisterClipMove(); }

 private:
  void Start() override;
  void OnDisable() override { registered_ = false; }
  void OnClipMove(Ref<UIPanel>);
  void OnReposition() { arranged_ = true; }
  void LateUpdate() override;

  std::vector<Ref<UIScrollViewVisibleUnit>> m_visibleContents;
  bool registered_ = false;
  bool arranged_ = false;
};

// Puts frames around what a grid shows.
class UIGridSideCheck : public Component {
  COMPONENT(UIGridSideCheck, Component)
  FIELD(Ref<UIGrid>, uiGrid);
  FIELD(int, sampleWidth);  // of a cell
  FIELD(int, sampleHeight);
  FIELD(Pivot, pivot) = Pivot::Center;
  FIELD(Ref<UIWidget>, topSide);
  FIELD(Ref<UIWidget>, bottomSide);
  FIELD(Ref<UIWidget>, leftSide);
  FIELD(Ref<UIWidget>, rightSide);

  void OnReposition();

 private:
  void Awake() override;
  void Start() override;
  void OnDestroy() override;
};
