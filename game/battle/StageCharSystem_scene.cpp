#include "game/battle/StageCharSystem.h"

void StageCharSystem::FindSceneRoot() {}
void StageCharSystem::FixSceneCollider() {}
void StageCharSystem::FixSceneLights() {}
void StageCharSystem::FixSceneMaterialShaders() {}
void StageCharSystem::Awake() {}
void StageCharSystem::Start() {}
void StageCharSystem::Update() {}
void StageCharSystem::OnDestroy() {}
