/*
 * Shows one reward band: a title made from its bounds, and two item units filled from its package.
 */
#include "game/events/EventLotteryInterface.h"

#include "game/app/Number.h"
#include "game/data/GameDataSystem_shops.h"
#include "game/data/LanguageStringTable.h"
#include "game/inventory/PackageCells.h"

REGISTER(EventLotteryInterface)

static std::string TitleOf(const t_event_lottery_reward& band) {
  constexpr int kForRank = 1;
  // Types other than 1 get the score title, which uses the low bound alone.
  if (band.reward_type != kForRank) {
    return LanguageStringTable::GetText("EVENT_LOTTERY_SCORE_TITLE", band.low_bound);
  }
  // Ranks 4 to 10 pass 4 and "~10"; a band from 3 to 3 passes 3 and an empty text.
  const auto last = band.low_bound == band.up_bound ? "" : "~" + std::to_string(band.up_bound);
  const auto score = band.score_gap < 1 ? "" : Number(band.score_gap);
  return LanguageStringTable::GetText("EVENT_LOTTERY_RANK_TITLE", band.low_bound, last, score);
}

void EventLotteryInterface::Refresh(const t_event_lottery_reward& band) {
  Title->SetText(TitleOf(band));
  ShowPackage(std::array{m_first, m_second}, Lookup(GameDataSystem::m_package_reward_dict, band.package_id));
}
