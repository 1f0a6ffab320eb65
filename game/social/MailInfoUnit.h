// A letter in the list of MailUISystem, which also tells when it was sent.
#pragma once

#include "game/social/MailInfoInterface.h"

class MailInfoUnit : public MailInfoInterface {
  COMPONENT(MailInfoUnit, MailInfoInterface)
  FIELD(Ref<UILabel>, labelSendTime);

  void Refresh(const Row<t_account_mail_info>& mail) override;
};
