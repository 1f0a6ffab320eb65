#include "game/battle/StageCharSystem.h"

void StageCharSystem::On_PVP_Update() {}
void StageCharSystem::On_EscortRob_Update() {}
void StageCharSystem::On_ForceWar_Update() {}
void StageCharSystem::On_PVP_GameStart() {}
void StageCharSystem::On_EscortRob_GameStart() {}
void StageCharSystem::On_ForceWar_GameStart() {}
void StageCharSystem::UpdatePvpViewCenter() {}
void StageCharSystem::OnPVPTimeout() {}
void StageCharSystem::OnEscortRobTimeout() {}
void StageCharSystem::OnForceWarTimeout() {}
void StageCharSystem::SendPVPGameResult() {}
bool StageCharSystem::StartChangeOpponentProcess(int) { return false; }
void StageCharSystem::SetHourseIntoStage(const Fighter&, bool) {}
void StageCharSystem::SetHourseOutOfStage(const Fighter&) {}
void StageCharSystem::OnPVPGameEnding(GameEvent&) {}
void StageCharSystem::OnEscortRobNextFight(GameEvent&) {}
void StageCharSystem::OnResetGameResultForEscortRob(GameEvent&) {}
void StageCharSystem::OnForceWarNextFight(GameEvent&) {}
