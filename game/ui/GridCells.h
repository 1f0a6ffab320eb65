// The cells of grids that hold a few things each: made when they are needed, and hidden while they are not.
#pragma once

#include "engine/ui/UILayout.h"
#include "game/game.h"

namespace GridCells {

inline Ref<SceneObject> At(const Ref<UIGrid>& grid, int index, const AnyTemplate& original) {
  SceneObject& cells = grid->object();
  if (index >= cells.childCount()) CopyItem(original, &cells);
  const auto cell = cells.child(index);
  cell->SetActive(true);
  return cell;
}
inline Ref<SceneObject> At(const Ref<UIGrid>& grid, int index) { return At(grid, index, grid->m_template); }

// Hides the others, and gives these their places.
inline void End(const Ref<UIGrid>& grid, int count) {
  SceneObject& cells = grid->object();
  for (int i = count; i < cells.childCount(); ++i) cells.child(i)->SetActive(false);
  grid->Reposition();
}

}  // namespace GridCells
