/*
 * Turns text fields of mails, marquees, news and notifications into usable values. Unreadable JSON
 * in a mail is logged and yields a fallback, while a marquee lets the error reach its caller.
 */
#include "game/data/records/social.h"

#include "engine/core/Log.h"
#include "engine/formats/Json.h"
#include "engine/formats/Text.h"

Row<t_sender_info> t_account_mail_info::ConvertSenderInfo() const try {
  if (sender_info.empty()) return {};
  return ReadJson<Row<t_sender_info>>(sender_info);
} catch (const Json::Error& error) {
  LogWarning("Sender of mail " + sn + ": " + error.what());
  return {};
}

List<Row<t_package_reward_data>> t_account_mail_info::ConvertPackageInfo() const try {
  if (mail_gifts.empty()) return {};
  const auto gifts = ReadJson<List<Row<t_package_reward_data>>>(mail_gifts);
  // JSON null becomes an empty list, so a null result means the gift text was empty.
  return gifts ? gifts : std::vector<Row<t_package_reward_data>>();
} catch (const Json::Error& error) {
  LogWarning("Gifts of mail " + sn + ": " + error.what());
  return std::vector<Row<t_package_reward_data>>();
}

const List<Row<t_marquee_where_info>>& t_system_marquee::where_info() {
  // Once a list is kept, later changes to where_json go unseen.
  if (!m_where_info && !where_json.empty()) m_where_info = ReadJson<List<Row<t_marquee_where_info>>>(where_json);
  return m_where_info;
}

std::string t_announce_list::ToString() const {
  return Join(",", sn, announce_date, announce_title, announce_content, announce_icon);
}

int t_push_message::push_time_to_sec() const {
  const auto parts = Split(push_time, ":");
  // "10:30" gives 10 * 3600 + 30 * 60 = 37800; a seconds part is ignored.
  return parts.size() < 2 ? 0 : ToInt(parts[0]) * 3600 + ToInt(parts[1]) * 60;
}
