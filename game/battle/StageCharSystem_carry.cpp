#include "game/battle/StageCharSystem.h"

void StageCharSystem::SaveToStaticData() {}
void StageCharSystem::RestoreFromStaticData(const Ref<SceneObject>&) {}
void StageCharSystem::ClearSavedData() {}
void StageCharSystem::ReleaseSavedData() {}
void StageCharSystem::ClearStaticCache_CharData() {}
void StageCharSystem::InitCharData_ExpeditionMode() {}
