/*
 * Lists the items that a stage can drop, one grid cell for each item with a definition, and
 * scrolls back to the start whenever the grid is laid out.
 */
#include "game/campaign/StageRewardUIManager.h"

#include "game/cards/ItemInfoUnit.h"
#include "game/data/GameDataSystem_items.h"
#include "game/data/GameDataSystem_stages.h"
#include "game/ui/GridCells.h"

REGISTER(StageRewardUIManager)

void StageRewardUIManager::Awake() {
  gridList->AddRepositionListener({this, [this] { scrollView->ResetPosition(); }});
}

void StageRewardUIManager::Refresh(int chapter, int stage, int rank) {
  object().SetActive(true);
  gridList->RepositionLater();
  const std::string key = Join("-", chapter, stage, rank);
  // The new key is stored while the old one is compared, so asking again for the stage on show,
  // such as "3-5-1", keeps its cells.
  if (std::exchange(m_temp_reward_key, key) == key) return;
  stage_reward_display display;
  GameDataSystem::TryGetStageRewardDisplayData(key, display);
  equip_rank_w->SetActive(display.exist_equip_rank_w > 0);
  equip_rank_g->SetActive(display.exist_equip_rank_g > 0);

  int shown = 0;
  for (const int id : display.item_ids) {
    const auto item = GameDataSystem::GetItemDef(id);
    if (!item) continue;
    const auto cell = GridCells::At(gridList, shown++);
    // In text order this name puts higher ranks first: rank 5 begins with 95, rank 3 with 97.
    cell->name = Join("-", 100 - item->rank, item->item_type, item->sub_type, id);
    cell->GetComponentInChildren<ItemInfoUnit>()->Refresh(item, 1);
  }
  GridCells::End(gridList, shown);
}
