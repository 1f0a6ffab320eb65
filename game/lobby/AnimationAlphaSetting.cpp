/*
 * Gives a word the first word's colour with an alpha of its own.
 */
#include "game/lobby/AnimationAlphaSetting.h"

REGISTER(AnimationAlphaSetting)

void AnimationAlphaSetting::SetAlpha(const Ref<UIWidget>& word, float alpha) {
  Colour colour = m_word1->colour();
  colour.a = alpha;
  word->SetColour(colour);
}
