/*
 * Fills the yes/no box with a count and a price and shows it. Confirm hands Answer the stored
 * callback, Cancel an empty one, and Answer then hides the box.
 */
#include "game/activities/YesNoControll.h"

#include "game/app/MenuSoundManager.h"
#include "game/app/Number.h"
#include "game/data/LanguageStringTable.h"

REGISTER(YesNoControll)

void YesNoControll::Ask(int times, int cost, const Callback<>& yes) {
  m_prefix->SetText(LanguageStringTable::GetText("UI_DAILY_REWARD_MISSED", times));
  m_backfix->SetText(" X " + Number(cost));
  m_yes = yes;
  object().SetActive(true);
}

void YesNoControll::Answer(const Callback<>& callback) {
  MenuSoundManager::PlaySound("SELECT2");
  callback();
  object().SetActive(false);
}
