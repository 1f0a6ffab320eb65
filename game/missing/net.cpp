#include "game/missing/net.h"

void StageJsonManager::PreLoadStageBlocksJson(int, int, int, Callback<bool> done) { done(false); }
Row<stage_blocks_info> StageJsonManager::GetStageBlocksInfo() { return nullptr; }
void FightingStageCenter::ClearCharAbLoadingList() {}
void FightingStageCenter::AddToCharAbLoadingList(const std::string&) {}
