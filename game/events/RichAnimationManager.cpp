/*
 * Plays a throw as two animations, sets the face between them and then calls back whoever asked
 * for it. After DicePlay, DicePartOneFinish has to come before DicePartTwoFinish.
 */
#include "game/events/RichAnimationManager.h"

#include "game/app/MenuSoundManager.h"
#include "game/assets/SpriteNameTable.h"

REGISTER(RichAnimationManager)

void RichAnimationManager::Hide() {
  m_AniDice->object().SetActive(false);
  m_AniDice2->object().SetActive(false);
}

void RichAnimationManager::DicePlay(int points, const Callback<>& thrown) {
  Hide();
  m_DiceCount = points;
  m_thrown = thrown;
  m_AniDice->object().SetActive(true);
  m_AniDice->PlayFromStart("DiceRun");
}
void RichAnimationManager::DicePartOneFinish() {
  Hide();
  // A throw of 5 takes the sprite that ends in Result05.
  WidgetExtensionMethods::SetSpriteNameByID(m_DiceResult, "DiceAtlas_Dice_Result0" + std::to_string(m_DiceCount));
  m_AniDice2->object().SetActive(true);
  m_AniDice2->PlayFromStart("DiceRun02");
  MenuSoundManager::PlaySound("RICH_dice2");
}
void RichAnimationManager::DicePartTwoFinish() {
  Hide();
  // Emptied before the call, so that a throw started from inside it keeps its own callback.
  std::exchange(m_thrown, nullptr)();
}
