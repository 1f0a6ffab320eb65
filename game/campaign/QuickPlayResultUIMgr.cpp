/*
 * Puts the rewards of all runs into one grid, reusing the cells of earlier calls, and opens and
 * closes the window around it.
 */
#include "game/campaign/QuickPlayResultUIMgr.h"

#include "game/campaign/RewardCells.h"
#include "game/data/StringTable.h"

REGISTER(QuickPlayResultUIMgr)

void QuickPlayResultUIMgr::ShowResult(const List<Row<t_reward_info>>& rewards, int layer) {
  labelDescription->SetText(layer == 0 ? "" : StringTable::GetStringByKey("UI_PVPC_QUICK_PLAY_DESCRIPTION", layer));
  std::size_t shown = 0;
  for (const auto& reward : rewards) {
    FillRewardCells(*reward, [&](int) -> ItemInfoUnit& {
      // The count runs on across the rewards, so it is the next free cell here and the number in
      // use at the end.
      if (shown == m_cache_item.size()) m_cache_item.push_back(Copy(gridReward->m_template, &gridReward->object()));
      const auto& cell = m_cache_item[shown];
      cell->name = "Reward" + std::to_string(shown++);
      cell->SetActive(true);
      return *cell->GetComponentInChildren<ItemInfoUnit>();
    });
  }
  HideAwardUnit(shown);
  nodeScale->SetActive(true);
  gridReward->Reposition();
}

void QuickPlayResultUIMgr::HideAwardUnit(std::size_t start) {
  // With eight cells in the cache and five in use, the last three are hidden.
  for (std::size_t i = start; i < m_cache_item.size(); ++i) m_cache_item[i]->SetActive(false);
}

void QuickPlayResultUIMgr::OnClick_CloseResult() { nodeScale->SetActive(false); }
