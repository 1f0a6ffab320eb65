/*
 * Saves revenge mails as files named by kind and serial, because the same serial can occur in more
 * than one kind. ReadAllMails empties the store, loads the files and then lowers the last serial
 * of each kind that lost a letter. The folder has to be set up first, as reads and writes do
 * nothing without it.
 */
#include "game/data/RevengeMailCacheSystem.h"

#include "game/data/GameDataSystem_social.h"
#include "game/data/LetterFiles.h"

namespace RevengeMailCacheSystem {

static LetterFiles files("RevengeMailBox");
static const bool closes = GameDataSystem::AtClearAll([] { files = LetterFiles("RevengeMailBox"); });

static std::string NameOf(int a_type, const std::string& sn) { return Join("-", a_type, sn); }

void SetupAccountMailFolder() { files.Open(); }

void ReadAllMails() {
  using namespace GameDataSystem;
  own::m_account_revenge_mails_dict = {};
  own::m_account_revenge_mails_list = {};
  own::m_account_revenge_mail_last_sn = {};
  std::map<int, std::int64_t> before_lost;
  const auto lost = [&](const std::string& name) {
    const auto parts = Split(name, "-");
    if (parts.size() < 2) return;
    const auto before = std::max<std::int64_t>(ToLong(parts[1]) - 1, 0);
    // The first loss of a kind makes the entry and later ones can only lower it: broken "2-12" and
    // "2-9" leave 8 for kind 2.
    const auto [found, first] = before_lost.emplace(ToInt(parts[0]), before);
    found->second = std::min(found->second, before);
  };
  for (const auto& mail : files.Read<t_account_revenge_mail_info>(lost)) UpdateRevengeMail(mail);
  for (const auto& [type, sn] : before_lost) {
    // The kind was read from a file name and may be any number, so it is checked before it serves
    // as an index.
    if (type < 0 || type >= static_cast<int>(m_account_revenge_mail_last_sn.size())) continue;
    own::m_account_revenge_mail_last_sn[type] = std::min(m_account_revenge_mail_last_sn[type], sn);
  }
}

void SaveMail(const Row<t_account_revenge_mail_info>& mail) {
  files.Write(NameOf(mail->mail_tag, mail->sn), WriteJson(*mail));
}
void SaveMails(const List<Row<t_account_revenge_mail_info>>& mails) {
  for (const auto& mail : mails) SaveMail(mail);
}
void DeleteMail(int a_type, const std::string& sn) { files.Delete(NameOf(a_type, sn)); }
void DeleteMailFolder(const std::string& server_code, const std::string& account_guid) {
  files.DeleteFolder(server_code, account_guid);
}

}  // namespace RevengeMailCacheSystem
