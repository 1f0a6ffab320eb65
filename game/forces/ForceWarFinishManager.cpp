/*
 * Tells the player how the day ended and whether his seat changes. Place earned and rank held are
 * compared: if they differ, both seats are shown, from old to new; if not, a single line is.
 */
#include "game/forces/ForceWarFinishManager.h"

#include "game/app/Number.h"
#include "game/data/LanguageStringTable.h"
#include "game/forces/ForceTitle.h"

REGISTER(ForceWarFinishManager)

// Who has no merit sits at the end.
static std::string SeatOf(const t_account_force& member, int place) {
  // An unknown title, place 0 or no merit all lead to the last seat.
  const auto title = place > 0 && member.force_feat_point > 0 ? ForceTitle(place) : "";
  return title.empty() ? LastForceTitle() : title;
}

void ForceWarFinishManager::Show() {
  const auto& mine = *GameDataSystem::m_account_force;
  const int earned = mine.force_battle_ranking, now = mine.force_rank;
  m_ForceRank->SetText(Number(earned));
  m_ForceFightPoint->SetText(Number(mine.force_feat_point));
  const bool moves = earned != now;
  m_ForceDisable->SetActive(moves);
  m_ForceRanking_End->SetText(moves ? SeatOf(mine, earned) : "");
  // Earned 3 and held 5 shows the seat of 5 here. Equal places say "no change", but 0 in both says
  // that he has none.
  m_ForceRanking_Start->SetText(moves         ? SeatOf(mine, now)
                                : earned == 0 ? LanguageStringTable::GetText("FORCE_WAR_FINISH_NO_ANY")
                                              : SeatOf(mine, earned) +
                                                    LanguageStringTable::GetText("FORCE_WAR_FINISH_NO_CHANGE"));
}
