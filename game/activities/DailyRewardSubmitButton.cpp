/*
 * Sets the button's word together with whether it can be clicked.
 */
#include "game/activities/DailyRewardSubmitButton.h"

REGISTER(DailyRewardSubmitButton)

void DailyRewardSubmitButton::Show(const char* word, bool clickable) {
  m_word->SetSprite(word);
  m_button->SetClickable(clickable);
}
