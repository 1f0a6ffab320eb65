// Tabs of paper: the selected one lies on top, and its writing is darker.
#pragma once

#include "engine/ui/UILabel.h"
#include "engine/ui/UISprite.h"
#include "game/app/Theme.h"
#include "game/game.h"

inline void SelectPaperTab(const Ref<SceneObject>& tab, bool selected, const char* selected_sprite,
                           const char* other_sprite) {
  using Theme::kInk, Theme::kPencil;
  tab->GetComponent<UISprite>()->SetSprite(selected ? selected_sprite : other_sprite);
  tab->GetComponentInChildren<UILabel>()->SetColour(selected ? kInk : kPencil);
}
