/*
 * Extends the semi-final's list with a fifth round and with the player's bets, which Stored marks
 * on the stored sides before they are shown.
 */
#include "game/pvp/CrossFinalRaceListMgr.h"

#include "game/data/GameDataSystem_arenas.h"
#include "game/data/GameDataSystem_tables.h"

REGISTER(CrossFinalRaceListMgr)

void CrossFinalRaceListMgr::SetRoundState(int now_round) {
  constexpr int kLast = 5;
  CrossSecondRaceListMgr::SetRoundState(now_round);
  Round5_obj->SetActive(now_round == kLast);
}

CrossSecondRaceListMgr::Sides CrossFinalRaceListMgr::Stored() const {
  const auto& sides = GameDataSystem::m_cross_arena_records_final_match;
  for (const auto& bet : GameDataSystem::m_cross_arena_bet_records) {
    for (const auto& side : sides) {
      // Or-ed, because each side is compared with every bet: a match with the first must survive a
      // mismatch with the second. All three ids have to agree.
      side->alreadyBet |=
          side->round_id == bet->round_id && side->match_id == bet->match_id && side->pos_id == bet->pos_id;
    }
  }
  return sides;
}
