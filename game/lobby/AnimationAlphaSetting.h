// Lets a clip fade words in, all in the colour of the first.
#pragma once

#include "engine/ui/UIWidget.h"
#include "game/game.h"

class AnimationAlphaSetting : public Component {
  COMPONENT(AnimationAlphaSetting, Component)
  FIELD(Ref<UIWidget>, m_word1);
  FIELD(Ref<UIWidget>, m_word2);
  FIELD(Ref<UIWidget>, m_word3);

  OPERATION(SetWord1_Alpha, float alpha) { SetAlpha(m_word1, alpha); }
  OPERATION(SetWord2_Alpha, float alpha) { SetAlpha(m_word2, alpha); }
  OPERATION(SetWord3_Alpha, float alpha) { SetAlpha(m_word3, alpha); }

 private:
  void SetAlpha(const Ref<UIWidget>& word, float alpha);
};
