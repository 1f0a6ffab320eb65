/*
 * Saves mails as files named by their serial and loads them back into the store. After a login
 * SetupAccountMailFolder has to run first: without a folder nothing is found, and saves are
 * dropped.
 */
#include "game/data/MailCacheSystem.h"

#include "game/data/GameDataSystem_social.h"
#include "game/data/LetterFiles.h"

namespace MailCacheSystem {

static LetterFiles files("MailBox");
// A fresh LetterFiles has no folder, so the last account's files are out of reach until the next
// setup.
static const bool closes = GameDataSystem::AtClearAll([] { files = LetterFiles("MailBox"); });

void SetupAccountMailFolder() { files.Open(); }

void ReadAllMails() {
  using namespace GameDataSystem;
  own::m_account_mails.clear();
  own::m_account_mails_arr = nullptr;
  own::m_account_mail_last_sn = 0;
  auto before_lost = std::numeric_limits<std::int64_t>::max();
  const auto lost = [&](const std::string& sn) { before_lost = std::min(before_lost, ToLong(sn) - 1); };
  for (const auto& mail : files.Read<t_account_mail_info>(lost)) UpdateMail(mail);
  // If the last serial is 9 after loading but mail 7 was broken, it drops to 6, so that 7 counts
  // as new again.
  own::m_account_mail_last_sn = std::min(m_account_mail_last_sn, std::max<std::int64_t>(before_lost, 0));
}

void SaveMail(const Row<t_account_mail_info>& mail) { files.Write(mail->sn, WriteJson(*mail)); }
void SaveMails(const List<Row<t_account_mail_info>>& mails) {
  for (const auto& mail : mails) SaveMail(mail);
}
void DeleteMail(const std::string& sn) { files.Delete(sn); }
void DeleteMailFolder(const std::string& server_code, const std::string& account_guid) {
  files.DeleteFolder(server_code, account_guid);
}

}  // namespace MailCacheSystem
