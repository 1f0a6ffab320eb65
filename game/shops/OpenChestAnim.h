// A small chest that opens by itself, for one thing.
#pragma once

#include "engine/ui/UISprite.h"
#include "engine/world/Animation.h"
#include "game/game.h"

class ItemInfoUnit;

class OpenChestAnim : public Component {
  COMPONENT(OpenChestAnim, Component)
  FIELD(Ref<ItemInfoUnit>, itemUnit);
  FIELD(Ref<Animation>, anim);
  FIELD(Ref<UISprite>, spriteBox01);  // closed
  FIELD(Ref<UISprite>, spriteBox02);  // open

  void Play(int rank);

 private:
  void Hide() { object().SetActive(false); }
};
