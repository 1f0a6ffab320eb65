#include "game/events/EventLotteryInterface.h"

#include "game/app/StringUtility.h"
#include "game/data/GameDataSystem_shops.h"
#include "game/data/LanguageStringTable.h"

REGISTER(EventLotteryInterface)

static std::string TitleOf(const t_event_lottery_reward& band) {
  constexpr int kForRank = 1;
  if (band.reward_type != kForRank) {
    return StringUtility::StringFormat(LanguageStringTable::GetText("EVENT_LOTTERY_SCORE_TITLE"), band.low_bound);
  }
  const auto last = band.low_bound == band.up_bound ? "" : "~" + std::to_string(band.up_bound);
  const auto score = band.score_gap < 1 ? "" : std::to_string(band.score_gap);
  return StringUtility::StringFormat(LanguageStringTable::GetText("EVENT_LOTTERY_RANK_TITLE"), band.low_bound, last,
                                     score);
}

void EventLotteryInterface::Refresh(const t_event_lottery_reward& band) {
  Title->SetText(TitleOf(band));
  const auto rewards = Lookup(GameDataSystem::m_package_reward_dict, band.package_id);
  const std::array cells{m_first, m_second};
  for (std::size_t i = 0; i < cells.size(); ++i) {
    cells[i]->object().SetActive(i < rewards.size());
    if (i >= rewards.size()) continue;
    cells[i]->Refresh(rewards[i]->_type, rewards[i]->_item_id, rewards[i]->_amount, rewards[i]->_cid);
  }
}
