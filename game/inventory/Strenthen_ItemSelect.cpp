/*
 * Sorts a toggle's ranks highest first, starts it unselected, and keeps the tick in step with the
 * state.
 */
#include "game/inventory/Strenthen_ItemSelect.h"

REGISTER(Strenthen_ItemSelect)

void Strenthen_ItemSelect::Awake() {
  std::ranges::sort(m_rank, std::greater());
  Set(false);
}

void Strenthen_ItemSelect::Set(bool selected) {
  Selected = selected;
  if (m_ticks) m_ticks->SetActive(selected);
}
