// A column with a cell for each entry of one page.
#pragma once

#include "engine/ui/UILabel.h"
#include "game/ui/CustomGenericGrid.h"

class ForceTable : public Component {
  COMPONENT(ForceTable, Component)
  FIELD(Template<SceneObject>, m_CloneObj);
  FIELD(Ref<UILabel>, m_Page);  // "2/3"
  FIELD(int, m_Height) = 100;
  FIELD(int, m_MaxOfOnce);  // entries on a page

  Callback<Ref<SceneObject>, const GridEntry&> SetInitFunction;  // puts an entry into a cell

  void SetValue(std::vector<GridEntry> entries) { m_InterfaceList = std::move(entries); }
  std::vector<GridEntry>& GetDataList() { return m_InterfaceList; }
  void ClearValue();
  void Refresh(int page);  // with the entries as they are; the number is only shown

  // Pages of a longer list, of which this shows one. They count from 1; the end is the first one of the next page.
  void SetPage(int count);
  int GetStartIndex(int page) const { return m_MaxOfOnce * (page - 1); }
  int GetEndIndex(int page) const { return page < m_MaxPage ? page * m_MaxOfOnce : m_Count; }

 private:
  std::vector<Ref<SceneObject>> m_CellObjList;
  std::vector<GridEntry> m_InterfaceList;
  int m_MaxPage = 0;
  int m_Count = 0;
};
