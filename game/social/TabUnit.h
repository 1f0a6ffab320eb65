// A tab with two looks: the chosen one, and the other.
#pragma once

#include "engine/ui/UISprite.h"
#include "game/game.h"

// Shows one of two pairs of sprites, each a frame with its text, by switching the sprites' objects
// on and off. A sprite that is not set is passed over, so a tab may lack one.
struct TabUnit {
  RECORD(TabUnit)
  FIELD(Ref<UISprite>, sprite_DisableFrame);
  FIELD(Ref<UISprite>, sprite_DisableText);
  FIELD(Ref<UISprite>, sprite_EnableFrame);
  FIELD(Ref<UISprite>, sprite_EnableText);

  void Select(bool selected) const {
    for (const auto& sprite : {sprite_EnableFrame, sprite_EnableText}) {
      if (sprite) sprite->object().SetActive(selected);
    }
    for (const auto& sprite : {sprite_DisableFrame, sprite_DisableText}) {
      if (sprite) sprite->object().SetActive(!selected);
    }
  }
};
