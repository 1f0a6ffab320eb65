#include "game/missing/data.h"

#include "game/data/GameDataSystem_heroes.h"
#include "game/data/GameDataSystem_warehouse.h"

REGISTER(CharDataLink)
REGISTER(CharDataLinkExtra)
REGISTER(FightComponent)

// The next player has learnt nothing yet, and stands at the beginning of the board.
static const bool forgets = GameDataSystem::AtClearAccount([] {
  TeachingManager::passed.clear();
  RichDataSystem::m_account_rich_mission_value_dict.clear();
  RichDataSystem::m_account_rich_mission_records_list = nullptr;
  RichDataSystem::m_rich_mission_reward_logs_list = nullptr;
  RichDataSystem::m_account_rich_records = nullptr;
});

void CharData::SetupValues(const std::string&, const Row<t_character_value>& now, const Row<t_character_value>&,
                           const Row<t_character_value_float>&, const Row<t_account_warehouse_char>&,
                           const Ref<CharDataLink>&, const Ref<CharDataLinkExtra>&, GameMode) {
  m_hp_max_final = now->hp;
  m_atk_final = now->atk;
  m_def_final = now->def;
  m_rev_final = now->rev;
}
