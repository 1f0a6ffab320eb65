// Makes the drawn stage ready for a fight.
#include "engine/world/Collider.h"
#include "engine/world/Light.h"
#include "engine/world/Stage.h"
#include "engine/world/StageSet.h"
#include "game/battle/StageCharSystem.h"
#include "game/battle/stage/StageLoadingSystem.h"

void StageCharSystem::FindSceneRoot() {
  const auto roots = SceneObject::Roots();
  const auto found = std::ranges::find_if(roots, [](const auto& root) { return root->tag == "scene_root"; });
  m_SceneRoot = found == roots.end() ? nullptr : *found;
}

// Walls end flights, also high ones.
void StageCharSystem::FixSceneCollider() {
  if (!m_SceneRoot) return;
  for (auto& collider : m_SceneRoot->GetComponentsInChildren<Collider>(true)) {
    SceneObject& object = collider->object();
    if (object.name == "Collider") {
      object.SetLocalScale(object.localScale() * Vec3(1, 3, 1));
    } else if (object.name.starts_with("G_Collider") || object.name.starts_with("NaviMesh")) {
      collider->SetEnabled(false);
    }
  }
}

// The time of day and what stands there belong to the fight, which the scene's file doesn't know.
void StageCharSystem::FixSceneLights() {
  const auto stage = m_SceneRoot ? m_SceneRoot->GetComponent<Stage>() : nullptr;
  if (!stage || StageLoadingSystem::m_stage_name.empty()) return;
  m_SceneRoot->GetComponent<StageLight>()->Choose(stage->m_scene, StageLoadingSystem::m_stage_name);
  PutUpSet(*m_SceneRoot, StageLoadingSystem::m_stage_name);
  constexpr float kThings = 17;  // farther on they stand across the way, and would hide who fights behind them
  stage->EndWayAt(kThings);
}
