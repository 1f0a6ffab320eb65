/*
 * Fills the reward grid, shows the panel, and on the closing click plays a sound, runs the stored
 * callback and only then hides the panel.
 */
#include "game/activities/ConfirmControl.h"

#include "game/app/MenuSoundManager.h"

REGISTER(ConfirmControl)

void ConfirmControl::AddDataIntoConfirmGrid(const std::vector<RewardItem>& items) {
  ShowContents(m_grid, items);
  m_scrollView->ResetPosition();
}

void ConfirmControl::ShowConfirmPanel(const Callback<>& finished) {
  if (finished) m_callBack = finished;
  object().SetActive(true);
}

void ConfirmControl::OnClickCallBack() {
  MenuSoundManager::PlaySound("SELECT2");
  m_callBack();
  object().SetActive(false);
}
