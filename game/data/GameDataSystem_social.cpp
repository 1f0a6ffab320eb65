/*
 * Stores leaders, chat messages and friend limits, and puts the news into words. The setters
 * replace what was there before. For the news, BuildAnnounceByCountry first gathers the
 * descriptions of one country and then writes them into the stored news, from which AnnounceText
 * makes a single text.
 */
#include "game/data/GameDataSystem_social.h"

#include "engine/formats/Json.h"
#include "game/app/StringUtility.h"
#include "game/data/GameDataSystem_account.h"

namespace GameDataSystem {

void SetupMyLeaderInfo(const Row<t_account_leader_info>& row) {
  if (row) own::m_my_leader_info = row;
}

void SetupLeaderInfoDict(const List<Row<t_account_leader_info>>& rows) {
  own::m_leader_info_dict.clear();
  for (const auto& row : rows) own::m_leader_info_dict[row->guid] = row;
}

// One line that cannot be read takes no others with it.
void ProcessChatData(const List<std::string>& texts) {
  // Starts a new list, so messages from an earlier call do not stay.
  own::m_chatroom_data = std::vector<Row<t_chatroom_data>>();
  for (const auto& text : texts) {
    try {
      own::m_chatroom_data.push_back(MakeRow(ReadJson<t_chatroom_data>(text)));
    } catch (const Json::Error& error) {
      LogWarning(std::string("A chat message: ") + error.what());
    }
  }
}

bool IsFriend(const std::string& guid) {
  // Without a friend list nobody is a friend, and empty rows are passed over.
  return m_my_friends && std::ranges::any_of(*m_my_friends, [&](auto& row) { return row && row->friend_guid == guid; });
}

// The limit itself is already full: with 30 allowed, the 30th friend still fits and the 31st does
// not.
bool HasRoomForFriends() { return static_cast<int>(m_my_friends.size()) < GetAccountResource("friends_cnt_max"); }

void BuildFriendCountLimitData(const List<Row<t_friend_count_limit_data>>& rows) {
  if (rows) own::m_friend_count_limit_data = rows;
}

std::string AnnounceText() {
  std::string text;
  for (const auto& row : m_announce_list) {
    text += row->announce_title + "\n\t[sub]" + row->announce_content + "[/sub]\n\n";
  }
  // Done on the finished text, so it covers titles and contents alike.
  StringUtility::Replace(text, "[br]", "\n");
  return text;
}

void BuildAnnounceDescriptionByCountry(const std::string& country_id) {
  own::m_announce_description_dict.clear();
  for (const auto& row : m_announce_description) {
    if (row->_c == country_id) AddOnce(own::m_announce_description_dict, row->_sn, row);
  }
}

void BuildAnnounceByCountry(const std::string& country_id) {
  // Has to come first, because GetAnnounceDescription below reads the map that this fills.
  BuildAnnounceDescriptionByCountry(country_id);
  for (const auto& news : m_announce_list) {
    const auto words = GetAnnounceDescription(news->sn);
    if (!words) continue;
    // Changes the stored news itself, so AnnounceText shows the new words from the next call on.
    news->announce_title = words->_val;
    news->announce_content = words->_des;
  }
}

}  // namespace GameDataSystem
