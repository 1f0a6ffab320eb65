// The tab of MailUISystem with the letters that have come.
#pragma once

#include "game/social/LetterList.h"

class MailUIManager_Incoming : public LetterList {
  COMPONENT(MailUIManager_Incoming, LetterList)
  void Open();
  void Close();

  OPERATION(OnClick_ReceiveAllGift);
};
