// The cells of grids that hold a few things each: made when they are needed, and hidden while they are not.
#pragma once

#include "engine/ui/UILayout.h"
#include "game/game.h"

namespace GridCells {

inline Ref<SceneObject> At(const Ref<UIGrid>& grid, int index) {
  SceneObject& cells = grid->object();
  const auto cell = index < cells.childCount() ? cells.child(index) : Copy(grid->m_template, &cells);
  cell->SetActive(true);
  return cell;
}
// Hides the others, and gives these their places.
inline void End(const Ref<UIGrid>& grid, int count) {
  SceneObject& cells = grid->object();
  for (int i = count; i < cells.childCount(); ++i) cells.child(i)->SetActive(false);
  grid->Reposition();
}

}  // namespace GridCells
