// Friends, mails, chat and news.
#pragma once

#include "game/data/Stored.h"
#include "game/data/records/account.h"
#include "game/data/records/shops.h"
#include "game/data/records/social.h"

namespace GameDataSystem {

// ---- Names and leaders
PER_ACCOUNT(m_my_leader_info, Row<t_account_leader_info>);
PER_ACCOUNT(m_leader_info_dict, OrderedMap<std::string, Row<t_account_leader_info>>);  // by guid

// ---- Friends and enemies
PER_ACCOUNT(m_my_friends, List<Row<t_account_friends_info>>);
PER_ACCOUNT(m_my_friends_dict, OrderedMap<std::string, Row<t_account_friends_info>>);  // by friend_guid
PER_ACCOUNT(m_last_search_friend, Row<t_account_friends_info>);
PER_ACCOUNT(m_stage_friends, List<Row<t_account_friends_info>>);
PER_ACCOUNT(m_last_selected_friend, Row<t_account_friends_info>);
KEPT(m_friend_count_limit_data, List<Row<t_friend_count_limit_data>>);
PER_ACCOUNT(m_my_hatreds, List<Row<t_account_friends_info>>);
PER_ACCOUNT(m_my_hatreds_dict, OrderedMap<std::string, Row<t_account_friends_info>>);  // by hatred_guid

// ---- Mails
PER_ACCOUNT(m_account_mail_last_sn, std::int64_t);
PER_LOGIN(m_account_mails_arr, List<Row<t_account_mail_info>>);
PER_LOGIN(m_account_mails, OrderedMap<std::string, Row<t_account_mail_info>>);  // by sn
PER_LOGIN(m_account_revenge_mail_last_sn, std::array<std::int64_t, 3>);
PER_LOGIN(m_account_revenge_mails_list, std::array<List<Row<t_account_revenge_mail_info>>, 3>);
PER_LOGIN(m_account_revenge_mails_dict, std::array<OrderedMap<std::string, Row<t_account_revenge_mail_info>>, 3>);
PER_ACCOUNT(m_now_revenge_opp_name, std::string);

// ---- Chat, marquee and news
PER_ACCOUNT(m_chatroom_data, List<Row<t_chatroom_data>>);
PER_ACCOUNT(m_account_marquee_messsage_once, std::deque<Row<t_marquee>>);
PER_ACCOUNT(m_account_marquee_messages, List<Row<t_marquee>>);
PER_ACCOUNT(m_last_message_queue_sn, std::int64_t);  // the newest of them
KEPT(m_system_marquee_message, List<Row<t_system_marquee>>);
KEPT(m_announce_list, List<Row<t_announce_list>>);
KEPT(m_announce_description, List<Row<t_announce_description>>);
KEPT(m_announce_country, List<Row<t_announce_country>>);
KEPT(m_announce_description_dict, OrderedMap<std::string, Row<t_announce_description>>);  // by _sn
PER_LOGIN(m_bEverReadAnnouncement, bool);

void SetupMyLeaderInfo(const Row<t_account_leader_info>& row);
void SetupLeaderInfoDict(const List<Row<t_account_leader_info>>& rows);
// Each text is the JSON of one message.
void ProcessChatData(const List<std::string>& texts);
// What other players have done. Those that nobody has seen yet wait in a queue, the latest 24 of them.
void AddMarqueeMessages(const List<Row<t_marquee>>& rows);
// Keeps those that are for this player, here and now.
void BuildSystemMarqueeMessage(const List<Row<t_system_marquee>>& rows, int channel);

// ---- Mails, by the order in which they came
void UpdateMail(const Row<t_account_mail_info>& mail);  // a new one, or news of one
void AddMails(const List<Row<t_account_mail_info>>& mails);
bool DeleteMail(const std::string& sn);
int GetMailUnreadCount();
// The account was attacked and may strike back. Each kind (mail_tag, 0 to 2) keeps its latest 100.
void UpdateRevengeMail(const Row<t_account_revenge_mail_info>& mail);
void AddRevengeMails(const List<Row<t_account_revenge_mail_info>>& mails);
void DeleteRevengeMail(int a_type, const std::string& sn);
bool SetRevengeMailBeRevenged(int a_type, const std::string& sn);  // false when there is no such mail

bool IsFriend(const std::string& guid);
bool HasRoomForFriends();
void BuildFriendCountLimitData(const List<Row<t_friend_count_limit_data>>& rows);

inline void SetAnnounceList(const List<Row<t_announce_list>>& rows) { own::m_announce_list = rows; }
inline void SetAnnounceDescription(const List<Row<t_announce_description>>& rows) {
  own::m_announce_description = rows;
}
inline void SetAnnounceCountry(const List<Row<t_announce_country>>& rows) { own::m_announce_country = rows; }
inline const List<Row<t_announce_list>>& AnnounceList() { return m_announce_list; }
std::string AnnounceText();  // all news, one below the other
inline const List<Row<t_announce_country>>& GetAnnounceCountry() { return m_announce_country; }
// Puts the news into a language. News without words in it keep those that they have.
void BuildAnnounceByCountry(const std::string& country_id);
void BuildAnnounceDescriptionByCountry(const std::string& country_id);
inline Row<t_announce_description> GetAnnounceDescription(const std::string& sn) {
  return Lookup(m_announce_description_dict, sn);
}

}  // namespace GameDataSystem
