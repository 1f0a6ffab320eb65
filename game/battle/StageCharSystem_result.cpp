#include "game/battle/StageCharSystem.h"

bool StageCharSystem::SetTargetDead(const Fighter&) { return false; }
void StageCharSystem::CheckGameResult(bool) {}
bool StageCharSystem::IsAllPlayerDead() const { return false; }
bool StageCharSystem::IsAllEnemyDead() const { return false; }
void StageCharSystem::SetAllEnemyDead() {}
void StageCharSystem::SendMessage_GameOver() {}
void StageCharSystem::SendMessage_GameWin() {}
void StageCharSystem::AddKilledEnemyCnt() {}
void StageCharSystem::AddKilledEnemyCntByCid(const std::string&) {}
void StageCharSystem::AddKilledPlayerCnt() {}
void StageCharSystem::CheckAllCharHP() {}
void StageCharSystem::SetupDeadProcess_Enemy(const Fighter&, const Ref<FightComponent>&) {}
void StageCharSystem::SetupDeadProcess_Player(const Fighter&, const Ref<FightComponent>&) {}
bool StageCharSystem::PVE_CheckChangeTeamPlayer(const Fighter&, const Ref<FightComponent>&) { return false; }
int StageCharSystem::PVE_CheckOtherPlayerCanChange() const { return 0; }
void StageCharSystem::PVE_ForceChangeTeamPlayer(const Fighter&, const Ref<FightComponent>&) {}
void StageCharSystem::OnTargetChanged(GameEvent&) {}
void StageCharSystem::OnEnemyDead(GameEvent&) {}
void StageCharSystem::OnPlayerDead(GameEvent&) {}
