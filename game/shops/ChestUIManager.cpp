/*
 * Passes rewards straight to the window and shows it; the chest's name and the draw flag have no
 * effect here.
 */
#include "game/shops/ChestUIManager.h"

#include "game/rewards/RewardWindowManager.h"

REGISTER(ChestUIManager)

void ChestUIManager::Refresh(const List<Row<t_reward_currency>>& currencies, const List<Row<t_reward_item>>& items,
                             const List<Row<t_reward_char>>& heroes, const std::string&, bool) {
  rewardWindowMgr->Refresh(currencies, items, heroes);
}

void ChestUIManager::Show() { rewardWindowMgr->Show(); }
