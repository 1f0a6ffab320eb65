#include "game/missing/net.h"

Row<t_account_team> GameDataSystem::GetFightTeam(int kind) { return Lookup(m_team_dict, kind); }
void StageJsonManager::PreLoadStageBlocksJson(int, int, int, Callback<bool> done) { done(false); }
Row<stage_blocks_info> StageJsonManager::GetStageBlocksInfo() { return nullptr; }
void FightingStageCenter::ClearCharAbLoadingList() {}
void FightingStageCenter::AddToCharAbLoadingList(const std::string&) {}
