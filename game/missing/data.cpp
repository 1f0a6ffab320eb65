#include "game/missing/data.h"

#include "game/data/GameDataSystem_heroes.h"
#include "game/data/GameDataSystem_warehouse.h"

// The next player has learnt nothing yet, and stands at the beginning of the board.
static const bool forgets = GameDataSystem::AtClearAccount([] {
  TeachingManager::passed.clear();
  RichDataSystem::m_account_rich_mission_value_dict.clear();
  RichDataSystem::m_account_rich_mission_records_list = nullptr;
  RichDataSystem::m_rich_mission_reward_logs_list = nullptr;
  RichDataSystem::m_account_rich_records = nullptr;
});
