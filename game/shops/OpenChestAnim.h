// A chest for one thing, as good as the thing.
#pragma once

#include "engine/ui/UISprite.h"
#include "engine/world/Animation.h"
#include "game/data/records/account.h"

class ItemInfoUnit;

class OpenChestAnim : public Component {
  COMPONENT(OpenChestAnim, Component)
  FIELD(Ref<ItemInfoUnit>, itemUnit);
  FIELD(Ref<Animation>, anim);
  FIELD(Ref<UISprite>, spriteBox01);  // closed
  FIELD(Ref<UISprite>, spriteBox02);  // open

  void Play(const Row<t_reward_item>& reward, int rank);

 private:
  void Hide() { object().SetActive(false); }
};
