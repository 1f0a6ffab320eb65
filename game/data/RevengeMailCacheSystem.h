// Letters about who attacked the player, on the device. Each of the three kinds (a_type, 0 to 2) has serials of its own.
#pragma once

#include "game/game.h"

struct t_account_revenge_mail_info;

namespace RevengeMailCacheSystem {

void SetupAccountMailFolder();
void ReadAllMails();  // into the store, which forgets what it had
void SaveMail(const Row<t_account_revenge_mail_info>& mail);
void SaveMails(const List<Row<t_account_revenge_mail_info>>& mails);
void DeleteMail(int a_type, const std::string& sn);
void DeleteMailFolder(const std::string& server_code, const std::string& account_guid);

}  // namespace RevengeMailCacheSystem
