/*
 * Opens and closes the tab of received letters and can claim all gifts together. Open shows the
 * stored letters first and then asks for newer ones.
 */
#include "game/social/MailUIManager_Incoming.h"

#include "game/app/MenuSoundManager.h"
#include "game/net/AppNetworkSystem_social.h"

REGISTER(MailUIManager_Incoming)

void MailUIManager_Incoming::Open() {
  OnClick_CloseWindow();
  object().SetActive(true);
  Refresh_Mail();
  AskForNewMail();
}
void MailUIManager_Incoming::Close() {
  OnClick_CloseWindow();
  object().SetActive(false);
}

void MailUIManager_Incoming::OnClick_ReceiveAllGift() {
  MenuSoundManager::PlaySound("OPEN");
  // The number "0" stands in place of a single letter's sn.
  AppNetworkSystem::ConfirmGetRewardFromMail("0", {this, &MailUIManager_Incoming::Response_Changed});
}
