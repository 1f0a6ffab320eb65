/*
 * Plays the star animation for a rank and calls back when the event for its end arrives, or at
 * once if that rank has no animation.
 */
#include "game/shops/UISummonCharStarMgr.h"

#include "engine/world/Animation.h"
#include "game/app/MenuSoundManager.h"
#include "game/shops/GameEventDef_shops.h"

REGISTER(UISummonCharStarMgr)

void UISummonCharStarMgr::Awake() { Listen(this, Event::RANK_STAR_ENDIND, &UISummonCharStarMgr::PlayStarSound); }

void UISummonCharStarMgr::SetRank(int rank, const Callback<>& done) {
  m_rank_star_anim_callback = done;
  const int first = 3, index = rank - first;
  // Rank 3 takes entry 0 and rank 5 entry 2; ranks 2 and 6 fall outside.
  if (index < 0 || index >= std::ssize(m_star_aniamtion)) return done();  // nothing will end
  m_star_aniamtion[index]->SetActive(true);
  m_star_aniamtion[index]->GetComponent<Animation>()->PlayFromStart();
}
void UISummonCharStarMgr::ActiveRankStar(bool shown) {
  for (const auto& stars : m_star_aniamtion) stars->SetActive(shown);
}
void UISummonCharStarMgr::PlayStarSound(GameEvent&) {
  MenuSoundManager::PlaySound("CARD_STAR");
  m_rank_star_anim_callback();
}
