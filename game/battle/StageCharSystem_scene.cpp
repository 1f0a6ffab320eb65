// Makes the drawn stage ready for a fight.
#include "game/battle/StageCharSystem.h"

void StageCharSystem::FindSceneRoot() {
  const auto roots = SceneObject::Roots();
  const auto found = std::ranges::find_if(roots, [](const auto& root) { return root->tag == "scene_root"; });
  m_SceneRoot = found == roots.end() ? nullptr : *found;
}

void StageCharSystem::FixSceneCollider() {}
void StageCharSystem::FixSceneLights() {}
void StageCharSystem::FixSceneMaterialShaders() {}
