/*
 * Stores what the server tells of the lottery event: texts, event data, rewards, heroes to show
 * and rankings. The order of calls matters: the descriptions come first because the event data and
 * the heroes are translated with them, and the event data comes before the heroes, which are
 * filtered by its event_sn.
 */
#include "game/data/GameDataSystem_activities.h"

namespace GameDataSystem {

void BuildEventLotteryDescription(const std::string& countryId, const List<Row<t_event_lottery_description>>& rows) {
  own::m_event_lottery_description_dict.clear();
  for (const auto& row : rows) {
    if (row->_c == countryId) AddOnce(own::m_event_lottery_description_dict, row->_id, row);
  }
}

std::string GetEventLotteryDescription(const std::string& key) {
  const auto text = Lookup(m_event_lottery_description_dict, key);
  // A key without a text is returned as it is, so the caller has something to show.
  return text ? text->_des : key;
}

void SetupEventLotteryData(const Row<t_event_lottery_data>& data) {
  if (!data) return;
  data->description = GetEventLotteryDescription(data->description);
  own::m_event_lottery_data = data;
}

// Rewards of earlier events stay, under their own ids.
void BuildEventLotteryRewardData(const List<Row<t_event_lottery_reward>>& rows) {
  if (!rows) return;
  constexpr int kForRank = 1;
  // Only the range starts over; without this, the bounds of a second call would be appended to
  // those of the first.
  own::m_event_lottery_rank_range = nullptr;
  for (const auto& row : rows) {
    own::m_event_lottery_reward_dict[Join("-", row->reward_id, row->reward_sn)] = row;
    if (row->reward_type != kForRank) continue;
    own::m_event_lottery_require[row->up_bound] = row->score_gap;
    own::m_event_lottery_rank_range.push_back(row->up_bound);
  }
}

void SetEventLotteryShowCharacters(const List<Row<t_event_lottery_show_characters>>& rows) {
  // Without event data there is no event_sn to filter by, so the former heroes stay.
  if (!rows || !m_event_lottery_data) return;
  std::vector<Row<t_event_lottery_show_characters>> heroes;
  for (const auto& row : rows) {
    if (row->event_sn != m_event_lottery_data->event_sn) continue;
    row->description = GetEventLotteryDescription(row->description);
    heroes.push_back(row);
  }
  // Heroes with the same char_sequence keep the order in which they came.
  std::ranges::stable_sort(heroes, {}, [](const auto& hero) { return hero->char_sequence; });
  own::m_event_lottery_show_characters = heroes;
}

void BuildEventLotteryRankRecords(const Row<t_account_event_lottery_record>& my_record,
                                  const List<Row<t_account_event_lottery_record>>& rows) {
  // Either part may be missing and then leaves its stored value as it was.
  if (my_record) own::m_my_event_lottery_rank_record = my_record;
  if (rows) own::m_event_lottery_rank_records = rows;
}

}  // namespace GameDataSystem
