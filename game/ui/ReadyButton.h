// A button that can't be pressed yet is grey, and its writing pale.
#pragma once

#include "engine/ui/UISprite.h"
#include "game/app/Theme.h"
#include "game/game.h"

inline void ShowReady(const Ref<UISprite>& frame, const Ref<UIWidget>& text, bool ready,
                      const std::string& sprite = "btn_gold") {
  frame->SetSprite(ready ? sprite : sprite + "_off");
  text->SetColour(ready ? Theme::kInk : Theme::kOff);
}
