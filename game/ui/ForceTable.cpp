/*
 * Shows m_InterfaceList as a column of cells, which are kept between refreshes and hidden when
 * there are fewer entries. Apart from that it works out page bounds from a total count; it doesn't
 * cut the list itself.
 */
#include "game/ui/ForceTable.h"

REGISTER(ForceTable)

void ForceTable::ClearValue() {
  for (const auto& cell : m_CellObjList) cell->Destroy();
  m_CellObjList.clear();
  m_InterfaceList.clear();
}

void ForceTable::SetPage(int count) {
  // Without a page size the division below would be by zero, so the earlier counts stay.
  if (m_MaxOfOnce <= 0) return;
  m_Count = count;
  // Rounds up: 21 entries at 10 a page make 3 pages, and none make 0.
  m_MaxPage = (count + m_MaxOfOnce - 1) / m_MaxOfOnce;
}

void ForceTable::Refresh(int page) {
  while (m_CellObjList.size() < m_InterfaceList.size()) {
    const auto cell = Copy(m_CloneObj, &object());
    cell->SetLocalPosition({0, -static_cast<float>(m_CellObjList.size()) * m_Height, 0});
    m_CellObjList.push_back(cell);
  }
  for (std::size_t i = 0; i < m_CellObjList.size(); ++i) {
    const bool used = i < m_InterfaceList.size();
    m_CellObjList[i]->SetActive(used);
    if (used) SetInitFunction(m_CellObjList[i], m_InterfaceList[i]);
  }
  if (!m_Page) return;
  const bool several = page != 0 && m_MaxPage > 1;
  if (several) m_Page->SetText(std::to_string(page) + "/" + std::to_string(m_MaxPage));
  m_Page->object().SetActive(several);
}
