/*
 * Fills one cell of the list with the level a present waits for and its item; without a row the
 * cell stays as it was.
 */
#include "game/teams/TeamLevelRewardInterface.h"

#include "game/cards/ItemInfoUnit.h"
#include "game/data/StringTable.h"

REGISTER(TeamLevelRewardInterface)

void TeamLevelRewardInterface::Refresh(const Row<t_team_level_reward_data>& row) {
  if (!row) return;
  m_labelLv->SetText(StringTable::GetStringByKey("LEVEL_REWARD_WAIT_RECEIVE", row->team_level));
  m_itemInfoUnit->Refresh(row->_type, row->_item_id, row->_amount);
}
