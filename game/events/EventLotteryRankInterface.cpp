/*
 * Fills one row of the ranking with medal or number, name, score and the points still lacking for
 * the place.
 */
#include "game/events/EventLotteryRankInterface.h"

#include "engine/ui/Markup.h"
#include "game/app/Number.h"
#include "game/data/GameDataSystem_activities.h"
#include "game/data/LanguageStringTable.h"

REGISTER(EventLotteryRankInterface)

// The points that a place asks for.
static int RequiredFor(int rank) {
  for (const int last : GameDataSystem::m_event_lottery_rank_range) {
    // Takes the first range end that reaches the rank, so the ends must rise: with 1, 3 and 10,
    // rank 5 uses the entry for 10. Ranks past the last end ask for 0.
    if (last >= rank) return Lookup(GameDataSystem::m_event_lottery_require, last);
  }
  return 0;
}

void EventLotteryRankInterface::Refresh(const t_account_event_lottery_record& player) {
  static constexpr std::array kMedals{"1st", "2nt", "3rd"};
  const auto text = [](const char* id, int number) { return LanguageStringTable::GetText(id, number); };
  const bool medal = player.rank >= 1 && player.rank <= std::ssize(kMedals);
  m_medal->object().SetActive(medal);
  if (medal) m_medal->SetSprite(kMedals[player.rank - 1]);
  m_place->SetActive(!medal);
  m_rank->SetText(Number(player.rank));
  // Labels read codes such as [b], so a player's name goes through Markup first.
  Name_Label->SetText(Markup::Harmless(player.user_name));
  Score->SetText(text("EVENT_LOTTERY_SCORE", player.score));
  // A score of 800 where 1000 is asked shows 200; at 1000 or more the text is empty.
  const int lacks = RequiredFor(player.rank) - player.score;
  Need->SetText(lacks <= 0 ? "" : text("EVENT_LOTTERY_REQUIRE", lacks));
}
