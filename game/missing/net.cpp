#include "game/missing/net.h"

Row<t_account_team> GameDataSystem::GetFightTeam(int) { return nullptr; }
void StageJsonManager::PreLoadStageBlocksJson(int, int, int, Callback<bool> done) { done(false); }
Row<stage_blocks_info> StageJsonManager::GetStageBlocksInfo() { return nullptr; }
void FightingStageCenter::ClearCharAbLoadingList() {}
void FightingStageCenter::AddToCharAbLoadingList(const std::string&) {}
