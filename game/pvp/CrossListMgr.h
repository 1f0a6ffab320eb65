// A list of the fair. It begins at its top whenever it is filled.
#pragma once

#include "game/ui/CustomGenericGrid.h"

class CrossListMgr : public Component {
  COMPONENT(CrossListMgr, Component)
  FIELD(Ref<CustomGenericGrid>, m_genericGrid);
  FIELD(Ref<UIScrollView>, m_scrollView);

 protected:
  // Cells show a row by their Refresh.
  template <class Cell, class T> void Refresh_List(const List<Row<T>>& rows) {
    m_genericGrid->OnSetValue = {this, [](Ref<SceneObject> cell, const GridEntry& entry) {
                                   cell->GetComponent<Cell>()->Refresh(entry.As<T>());
                                 }};
    m_genericGrid->GetListData().assign(rows.begin(), rows.end());
    m_genericGrid->Refresh();
    m_scrollView->ResetPosition();
  }
};
