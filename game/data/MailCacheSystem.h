// The player's letters on the device, so that after a login only newer ones travel.
#pragma once

#include "game/game.h"

struct t_account_mail_info;

namespace MailCacheSystem {

void SetupAccountMailFolder();
void ReadAllMails();  // into the store, which forgets what it had
void SaveMail(const Row<t_account_mail_info>& mail);
void SaveMails(const List<Row<t_account_mail_info>>& mails);
void DeleteMail(const std::string& sn);
void DeleteMailFolder(const std::string& server_code, const std::string& account_guid);

}  // namespace MailCacheSystem
