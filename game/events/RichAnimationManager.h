// The die that rolls over the board, and the face on which it comes to rest.
#pragma once

#include "engine/ui/UISprite.h"
#include "engine/world/Animation.h"
#include "game/game.h"

class RichAnimationManager : public Component {
  COMPONENT(RichAnimationManager, Component)
  FIELD(Ref<Animation>, m_AniDice);
  FIELD(Ref<Animation>, m_AniDice2);
  FIELD(Ref<UISprite>, m_DiceResult);

  void DicePlay(int points, const Callback<>& thrown);
  void Hide();

  OPERATION(DicePartOneFinish);
  OPERATION(DicePartTwoFinish);

 private:
  int m_DiceCount = 0;
  Callback<> m_thrown;
};
