/*
 * Keeps ordinary mails and revenge mails, each in a map by sn and in a list that hold the same
 * rows. Store adds to both and the delete functions take from both, so they have to be changed
 * together. Revenge mails are split by tag into separate maps and lists, and AddRevengeMails cuts
 * each of them to its limit after a batch. The highest sn seen is kept beside the mails.
 */
#include "engine/formats/Text.h"
#include "game/app/AppTime.h"
#include "game/data/GameDataSystem_social.h"
#include "game/data/MultilanguageManager.h"
#include "game/data/RevengeMailCacheSystem.h"

namespace GameDataSystem {

namespace {

constexpr std::size_t kMostRevengeMails = 100;

// Into both the map and the list; a newer one takes the place of the old one.
template <class Mails, class T> void Store(Mails& mails, List<Row<T>>& list, const Row<T>& mail) {
  // A reference into the map. For an unknown sn this makes an empty entry, which is how a new mail
  // is told from an update.
  auto& stored = mails[mail->sn];
  if (stored) {
    // Finds the old row in the list and swaps it where it stands, so an update does not move the
    // mail.
    std::ranges::replace(list, stored, mail);
  } else {
    list.push_back(mail);
  }
  // Has to be last, since the search in the list needs the old row.
  stored = mail;
}

// The tag is used as an array index, so it is checked before each access that takes it from
// outside.
bool IsRevengeTag(int tag) { return tag >= 0 && tag < static_cast<int>(m_account_revenge_mails_dict.size()); }

bool IsOver(const t_account_mail_info& mail) {
  const auto end = TimeTool::FindDateTime(mail.delete_time);
  // A mail whose delete_time cannot be read does not run out.
  return end && *end < AppTime::CurrentDateTime();
}

}  // namespace

void UpdateMail(const Row<t_account_mail_info>& mail) {
  mail->multiLan_mail_subject = MultilanguageManager::ConvertText(mail->mail_subject);
  mail->multiLan_mail_content = MultilanguageManager::ConvertText(mail->mail_content);
  // The lock is taken over from the stored mail, which has to happen before Store puts the new one
  // in its place.
  if (const auto stored = Lookup(m_account_mails, mail->sn)) mail->lock_flag = stored->lock_flag;
  Store(own::m_account_mails, own::m_account_mails_arr, mail);
  // An older mail that arrives late does not move this back.
  own::m_account_mail_last_sn = std::max(own::m_account_mail_last_sn, ToLong(mail->sn));
}

void AddMails(const List<Row<t_account_mail_info>>& mails) {
  for (const auto& mail : mails) UpdateMail(mail);
}

bool DeleteMail(const std::string& sn) {
  const auto mail = Lookup(m_account_mails, sn);
  if (!mail) return false;
  if (m_account_mails_arr) std::erase(*m_account_mails_arr, mail);
  own::m_account_mails.erase(sn);
  return true;
}

int GetMailUnreadCount() {
  // Mails past their delete_time are still stored but no longer count as unread.
  return static_cast<int>(std::ranges::count_if(
      m_account_mails_arr, [](const auto& mail) { return mail->read_flag < 1 && !IsOver(*mail); }));
}

void UpdateRevengeMail(const Row<t_account_revenge_mail_info>& mail) {
  const int tag = mail->mail_tag;
  if (!IsRevengeTag(tag)) return LogWarning("The revenge mail " + mail->sn + " has the tag " + std::to_string(tag));
  Store(own::m_account_revenge_mails_dict[tag], own::m_account_revenge_mails_list[tag], mail);
  auto& last_sn = own::m_account_revenge_mail_last_sn[tag];
  last_sn = std::max(last_sn, ToLong(mail->sn));
}

void AddRevengeMails(const List<Row<t_account_revenge_mail_info>>& mails) {
  for (const auto& mail : mails) UpdateRevengeMail(mail);
  // The limit is applied only here, after the whole batch; a single UpdateRevengeMail does not cut
  // anything.
  for (int tag = 0; tag < static_cast<int>(m_account_revenge_mails_dict.size()); ++tag) {
    const auto& kept = m_account_revenge_mails_dict[tag];
    // The map is read by reference and shrinks with each round, so 102 mails take two rounds.
    while (kept.size() > kMostRevengeMails) {
      // This has to be a copy, because the entry that holds the text is gone after the next line,
      // and the cache still needs the sn.
      const std::string oldest = kept.front().first;
      DeleteRevengeMail(tag, oldest);
      RevengeMailCacheSystem::DeleteMail(tag, oldest);  // or it would come back at the next login
    }
  }
}

void DeleteRevengeMail(int a_type, const std::string& sn) {
  if (!IsRevengeTag(a_type)) return;
  auto& mails = own::m_account_revenge_mails_dict[a_type];
  const auto mail = Lookup(mails, sn);
  if (!mail) return;
  std::erase(*m_account_revenge_mails_list[a_type], mail);
  mails.erase(sn);
}

bool SetRevengeMailBeRevenged(int a_type, const std::string& sn) {
  const auto mail = IsRevengeTag(a_type) ? Lookup(m_account_revenge_mails_dict[a_type], sn) : nullptr;
  // Map and list share the row, so the change shows in both.
  if (mail) mail->revenge_flag = 1;
  return static_cast<bool>(mail);
}

}  // namespace GameDataSystem
