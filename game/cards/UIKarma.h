// A heart for each bond of a hero, on his card.
#pragma once

#include "engine/ui/UISprite.h"
#include "game/game.h"

class UIKarma : public Component {
  COMPONENT(UIKarma, Component)
  FIELD(std::vector<Ref<UISprite>>, spriteKarmaBall);

  void SetAchieve(const List<int>& achieves);  // 1 holds, 0 does not, below 0 there is none
};
