// Friends, mail, chat and messages.
#pragma once

#include "game/data/records/account.h"
#include "game/data/records/shops.h"
#include "game/game.h"

// A friend, an enemy (the hatred list), a friend offered as a fight supporter, or a search result; numbers of the
// leader hero are texts.
struct t_account_friends_info {
  RECORD(t_account_friends_info)
  FIELD(std::string, friend_guid);         // the other player's account id
  FIELD(int, mission_order);               // travel mission the friend was sent on
  FIELD(int, mission_state);               // 1 while the friend is on a travel mission
  FIELD(std::string, hatred_guid);         // enemy account id
  FIELD(std::string, main_sn_1);           // leader hero serial
  FIELD(std::string, cid);                 // leader hero definition id
  FIELD(std::string, rank);                // leader rank
  FIELD(std::string, star);                // leader stars
  FIELD(std::string, level);               // leader level
  FIELD(std::string, strengthen);          // leader strengthen
  FIELD(std::string, last_login_time);     // date-time text
  FIELD(std::string, username);            // name
  FIELD(std::string, fight_points) = "0";  // fight points as text
  FIELD(std::string, flag) = "0";          // state as text
};

// What a mail is about: its `mail_tag`.
namespace MAIL_TYPE {
enum {
  NORMAL = 0,
  AKS_FRIEND = 1,
  REWARD_SYSTEM = 2,
  REWARD_RECOUP = 3,
  SYSTEM_RELPY = 4,
  SYSTEM_POST = 5,
  GRAB_ARTIFACT = 6,
  REWARD_PVPB = 7,
  FRIEND_MAIL = 8,
  REWARD_FORCE_MISSION = 9,
  REWARD_EL_SCORE = 10,
  REWARD_EL_RANK = 11,
  REWARD_TOWER = 12,
  REWARD_LORD = 13,
  BACKEND_REWARD = 21,
  CROSS_ARENA_WIN = 31,
  CROSS_ARENA_UP = 32,
  CROSS_ARENA_BET = 33
};
}

// One mail of the account; keyed by `sn`.
struct t_account_mail_info {
  RECORD(t_account_mail_info)
  FIELD(std::string, sn);           // mail id
  FIELD(std::string, sender_guid);  // sender account id
  FIELD(std::string, sender_username);
  FIELD(std::string, mail_time);  // date-time text
  FIELD(int, mail_tag);
  FIELD(int, mail_flag);
  FIELD(std::string, mail_subject);
  FIELD(std::string, mail_content);
  FIELD(std::string, mail_icon);
  FIELD(std::string, mail_gifts);   // gifts as a JSON array of t_package_reward_data
  FIELD(std::string, sender_info);  // sender's leader hero as the JSON of a t_sender_info
  FIELD(int, extra_type);           // extra reward type
  FIELD(int, extra_id);             // extra item id
  FIELD(int, extra_rank);
  FIELD(int, extra_num);   // extra amount
  FIELD(int, package_id);  // reward package
  FIELD(int, read_flag);
  FIELD(int, lock_flag);            // locked
  FIELD(std::string, delete_time);  // date-time text when it is deleted
  // Subject and content in the player's language, filled by the store.
  FIELD(std::string, multiLan_mail_subject);
  FIELD(std::string, multiLan_mail_content);

  Row<t_sender_info> ConvertSenderInfo() const;
  // None without gifts; empty when their text can't be read.
  List<Row<t_package_reward_data>> ConvertPackageInfo() const;
};

// A revenge mail from another player.
struct t_account_revenge_mail_info {
  RECORD(t_account_revenge_mail_info)
  FIELD(std::string, sn);               // mail id
  FIELD(std::string, sender_guid);      // the other player's account id
  FIELD(std::string, sender_username);  // the other player's name
  FIELD(std::string, guid);             // account id
  FIELD(std::string, mail_time);        // date-time text
  FIELD(int, mail_tag);
  FIELD(std::string, mail_subject);
  FIELD(std::string, mail_content);
  FIELD(std::string, mail_icon);
  FIELD(int, int_tag);           // number tag
  FIELD(int, pre_revenge_flag);  // revenge started
  FIELD(int, revenge_flag);      // revenge taken
  FIELD(int, delete_flag);       // deleted
};

// One chat message.
struct t_chatroom_data {
  RECORD(t_chatroom_data)
  FIELD(std::string, guid);  // sender account id
  FIELD(int, force);         // sender's force
  FIELD(int, force_rank);    // sender's rank in the force
  FIELD(int, vip);           // sender's VIP level
  FIELD(std::string, message_sn);
  FIELD(std::string, message);
  FIELD(int, end_time);                  // end time of a system message
  FIELD(int, interval_secs);             // repeat interval of a system message in seconds; -1 = not repeated
  FIELD(std::int64_t, now_time);         // client time now
  FIELD(std::int64_t, last_check_time);  // client time of the last showing
  FIELD(std::string, m_teamName);        // sender name
  FIELD(std::string, m_teamRankName);    // rank title
  FIELD(int, m_type);                    // channel
};

// A marquee message from the server.
struct t_marquee {
  RECORD(t_marquee)
  FIELD(std::string, sn) = "0";  // message id
  FIELD(std::string, announce_date);
  FIELD(std::string, announce_title);
  FIELD(std::string, announce_content);
  FIELD(std::string, announce_icon);
  FIELD(int, flag);
  FIELD(std::string, friend_guid) = "0";  // player account id
};

// A place where a system marquee may show.
struct t_marquee_where_info {
  RECORD(t_marquee_where_info)
  FIELD(int, type);                                 // place kind
  FIELD_NAMED("typename", typename_, std::string);  // place name
  FIELD(std::string, min);                          // lower bound as text
  FIELD(std::string, max);                          // upper bound as text
};

// A scheduled system marquee message.
struct t_system_marquee {
  RECORD(t_system_marquee)
  FIELD(std::string, sn);           // message id
  FIELD(std::string, channel_ids);  // store channels it is for
  FIELD(std::string, start_time);   // date-time text of the start
  FIELD(std::string, end_time);     // date-time text of the end
  FIELD(int, interval_sec);         // seconds between showings
  FIELD(std::string, message);
  FIELD(std::string, where_json);                // JSON array of t_marquee_where_info: the screens where it shows
  List<Row<t_marquee_where_info>> m_where_info;  // kept by where_info
  FIELD(std::int64_t, record_Time);              // client time of the last showing

  // `where_json` is read once. Throws when it is no such list.
  const List<Row<t_marquee_where_info>>& where_info();
};

// One news item.
struct t_announce_list {
  RECORD(t_announce_list)
  FIELD(std::string, sn);  // news id
  FIELD(std::string, announce_date);
  FIELD(std::string, announce_title);
  FIELD(std::string, announce_content);
  FIELD(std::string, announce_icon);

  std::string ToString() const;
};

// The text of a news item in one language.
struct t_announce_description {
  RECORD(t_announce_description)
  FIELD(std::string, _sn);  // news id
  FIELD(std::string, _c);   // country code
  FIELD(std::string, _val);
  FIELD(std::string, _des);  // note
};

// A language offered on the news screen.
struct t_announce_country {
  RECORD(t_announce_country)
  FIELD(std::string, _c);         // country code
  FIELD(std::string, btn_label);  // button label
  FIELD(std::string, order);      // display order as text
};

// A local notification the client schedules.
struct t_push_message {
  RECORD(t_push_message)
  FIELD(int, push_type);          // kind
  FIELD(std::string, push_time);  // time of day, hours and minutes separated by ":"
  FIELD(std::string, push_title);
  FIELD(std::string, push_content);
  FIELD(int, enable_flag);  // enabled

  int push_time_to_sec() const;  // since midnight; 0 for a time without ":"
};

// A server text by id (system and game messages).
struct t_system_message {
  RECORD(t_system_message)
  FIELD(std::string, id) = "0";  // text id
  FIELD(std::string, content);
};

// A message text for an error code; the server's rows go before those of the device.
struct t_string_table {
  RECORD(t_string_table)
  FIELD(int, err_code);  // error code
  FIELD(std::string, err_key);
  FIELD(std::string, err_msg);
};

// One word that chat and names may not contain.
struct t_bad_words_utf {
  RECORD(t_bad_words_utf)
  FIELD(std::string, keyword);  // the word
};

// One text in one language.
struct t_multi_language_table {
  RECORD(t_multi_language_table)
  FIELD(std::string, _id);  // text id
  FIELD(std::string, _c);   // country code
  FIELD(std::string, _val);
  FIELD(std::string, _des);  // note
};

// A country code for which texts exist.
struct t_multi_language_country_set {
  RECORD(t_multi_language_country_set)
  FIELD(std::string, _c);  // country code
};
