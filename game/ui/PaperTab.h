// Tabs of paper: the selected one lies on top, and its writing is darker.
#pragma once

#include "engine/ui/UILabel.h"
#include "engine/ui/UISprite.h"
#include "game/game.h"

inline void SelectPaperTab(const Ref<SceneObject>& tab, bool selected, const char* selected_sprite,
                           const char* other_sprite) {
  constexpr Colour kInk{0.122f, 0.141f, 0.188f, 1}, kPencil{0.357f, 0.306f, 0.212f, 1};
  tab->GetComponent<UISprite>()->SetSprite(selected ? selected_sprite : other_sprite);
  tab->GetComponentInChildren<UILabel>()->SetColour(selected ? kInk : kPencil);
}
