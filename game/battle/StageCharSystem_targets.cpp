#include "game/battle/StageCharSystem.h"

int StageCharSystem::GetTargetType(const Fighter&) const { return 0; }
const StageCharSystem::Fighters& StageCharSystem::GetAllTargets(int) const { return m_PlayersOnStage; }
StageCharSystem::Fighter StageCharSystem::GetNearestTargetChar(int, const Vec3&, float) const { return {}; }
StageCharSystem::Fighter StageCharSystem::GetNearestTarget(const Fighters&, const Vec3&, float) const { return {}; }
StageCharSystem::Fighter StageCharSystem::GetNearestChar(const Fighters&, const Vec3&, float) const { return {}; }
StageCharSystem::Fighter StageCharSystem::GetNearestEnemy(float) const { return {}; }
bool StageCharSystem::FindTheNearestTarget() { return false; }
void StageCharSystem::ShowGamePlayingHint() {}
void StageCharSystem::HideGamePlayingHint() {}
void StageCharSystem::ResetNavHintTimer() {}
Ref<SceneObject> StageCharSystem::GetNavHint() { return {}; }
std::optional<Vec3> StageCharSystem::FindNavHintPosition() { return {}; }
void StageCharSystem::RegisterPortal(const Ref<Component>&) {}
void StageCharSystem::OnUpdateFindNearestTarget() {}
void StageCharSystem::UpdatePlayerIdleProcess() {}
