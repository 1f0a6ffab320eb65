#include "game/battle/StageCharSystem.h"

void StageCharSystem::PrepareResources() {}
void StageCharSystem::PrepareResourcesFromAuraIds(const List<std::string>&) {}
void StageCharSystem::CollectResourcesFromCharacter(const Fighter&, const Row<CharData>&) {}
void StageCharSystem::StartLoadResources() {}
void StageCharSystem::OnAllResourcesLoadDone() {}
void StageCharSystem::DispatchStageResourceLoadDone() {}
void StageCharSystem::OnStageResourcesLoadDone(GameEvent&) {}
void StageCharSystem::DispatchStartSceneFadeInEvent() {}
