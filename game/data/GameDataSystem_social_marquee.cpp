/*
 * Handles two kinds of running announcements. AddMarqueeMessages translates messages about players
 * and puts each one into both a waiting queue and a list. BuildSystemMarqueeMessage filters the
 * system announcements by time, channel and player conditions and stores those that pass. The
 * static functions are the single tests of that filter.
 */
#include "engine/formats/Json.h"
#include "engine/formats/Text.h"
#include "game/app/AppTime.h"
#include "game/data/GameDataSystem_account.h"
#include "game/data/GameDataSystem_missions.h"
#include "game/data/GameDataSystem_social.h"
#include "game/data/MultilanguageManager.h"

namespace GameDataSystem {

void AddMarqueeMessages(const List<Row<t_marquee>>& rows) {
  for (const auto& row : rows) {
    own::m_last_message_queue_sn = std::max(m_last_message_queue_sn, ToLong(row->sn));
    row->announce_title = MultilanguageManager::ConvertText(row->announce_title);
    row->announce_content = MultilanguageManager::ConvertText(row->announce_content);
    own::m_account_marquee_messsage_once.push_back(row);
    own::m_account_marquee_messages.push_back(row);
  }
  constexpr std::size_t kMost = 24;
  // The oldest leave first: if 30 are waiting, 6 go, and the list below loses one from its front
  // for each.
  while (m_account_marquee_messsage_once.size() > kMost) {
    own::m_account_marquee_messsage_once.pop_front();
    if (!m_account_marquee_messages.empty()) m_account_marquee_messages->erase(m_account_marquee_messages->begin());
  }
}

static bool IsNow(const t_system_marquee& row) {
  const auto now = AppTime::CurrentDateTime();
  const auto start = TimeTool::FindDateTime(row.start_time), end = TimeTool::FindDateTime(row.end_time);
  // A start or end that cannot be read leaves that side open, and both limits belong to the span.
  return (!start || *start <= now) && (!end || now <= *end);
}

static bool IsForChannel(const t_system_marquee& row, int channel) {
  // With "1,,3" the channels 1 and 3 fit and the empty piece is skipped. A row that names no
  // channel is shown in none.
  return std::ranges::any_of(Split(row.channel_ids, ","),
                             [=](const auto& id) { return !id.empty() && ToInt(id) == channel; });
}

static bool IsMet(const t_marquee_where_info& condition) {
  // Both limits count as inside: from 10 to 20, the value 20 holds and 21 does not.
  const auto holds = [&](std::int64_t value) {
    return ToLong(condition.min) <= value && value <= ToLong(condition.max);
  };
  constexpr int kVipExperience = 23;  // a counter
  switch (condition.type) {
    case 1:
      return holds(GetAccountAchievementValue(kVipExperience));
    case 2: {
      const auto registered = TimeTool::FindDateTime(m_account_info ? m_account_info->register_time : "");
      const auto min = TimeTool::FindDateTime(condition.min), max = TimeTool::FindDateTime(condition.max);
      // Without a readable registration time the condition fails, while an unreadable limit leaves
      // its side open.
      return registered && (!min || *min <= *registered) && (!max || *registered <= *max);
    }
    case 3:
      return holds(team_level());
    default:
      // A type without a case does not hold the announcement back.
      return true;
  }
}

void BuildSystemMarqueeMessage(const List<Row<t_system_marquee>>& rows, int channel) {
  // A missing list keeps the announcements chosen before.
  if (!rows) return;
  own::m_system_marquee_message = std::vector<Row<t_system_marquee>>();
  for (const auto& row : rows) {
    try {
      const auto& conditions = row->where_info();
      // The tests run only during this call. A row whose start_time is still to come is left out
      // until the announcements are built again, and one that passes stays after its end_time. A
      // row without a list of conditions is left out too.
      if (conditions && IsNow(*row) && IsForChannel(*row, channel) &&
          std::ranges::all_of(conditions, [](const auto& condition) { return IsMet(*condition); })) {
        own::m_system_marquee_message.push_back(row);
      }
    } catch (const Json::Error& error) {
      // Conditions that cannot be read cost only their own announcement; the loop goes on with the
      // next.
      LogWarning("The announcement " + row->sn + ": " + error.what());
    }
  }
}

}  // namespace GameDataSystem
