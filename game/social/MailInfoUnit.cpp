/*
 * Fills the cell as its base does, then adds the mail_time exactly as stored.
 */
#include "game/social/MailInfoUnit.h"

REGISTER(MailInfoUnit)

void MailInfoUnit::Refresh(const Row<t_account_mail_info>& mail) {
  MailInfoInterface::Refresh(mail);
  labelSendTime->SetText(mail->mail_time);
}
