/*
 * Fills the arena's reward page from the player's own record and the reward table: his place now,
 * his best one, the band his place falls into, and a grid cell for each band.
 */
#include "game/pvp/UIPvPB_RuleManager.h"

#include "engine/formats/Text.h"
#include "game/app/Number.h"
#include "game/data/GameDataSystem_arenas.h"
#include "game/ui/GridCells.h"

REGISTER(UIPvPB_RuleManager)

Row<t_pvpb_rewards> UIPvPB_RuleManager::CheckCurrPvpbReward(int cur_rank) {
  for (const auto& [places, band] : GameDataSystem::m_pvpb_rewards_dict) {
    // Both ends belong to the band: one from 11 to 20 takes place 11 as well as 20.
    if (ToInt(band->place_1) <= cur_rank && cur_rank <= ToInt(band->place_2)) return band;
  }
  const auto& bands = GameDataSystem::m_pvpb_rewards;
  return bands.empty() ? nullptr : bands->back();
}

void UIPvPB_RuleManager::SetRewardData() {
  const auto& mine = GameDataSystem::m_pvpb_mydata;
  if (!mine) return;
  // A best place of 0 means none is recorded, and would otherwise win the min. Best 40 and now 25
  // gives 25; best 0 and now 25 also gives 25.
  const int best = mine->best_pvp_ranking > 0 ? std::min(mine->best_pvp_ranking, mine->pvp_ranking) : mine->pvp_ranking;
  m_curr_score_label->SetText(Number(mine->pvp_ranking));
  m_highest_score_label->SetText(Number(best));
  if (const auto band = CheckCurrPvpbReward(mine->pvp_ranking)) m_cur_reward->SetPvpbReward(band);

  int count = 0;
  for (const auto& band : GameDataSystem::m_pvpb_rewards) {
    GridCells::At(m_grid, count++)->GetComponent<PvpBRewardUnit>()->SetPvpbReward(band);
  }
  GridCells::End(m_grid, count);
}
