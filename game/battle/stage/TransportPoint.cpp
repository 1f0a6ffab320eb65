/*
 * Puts a copy of the portal's model on walkable ground near the point, with the point's rotation
 * and scale, and has the point itself removed five seconds later.
 */
#include "game/battle/stage/TransportPoint.h"

#include "game/battle/NavMeshAgentTool.h"
#include "game/battle/stage/StageLoadingSystem.h"

REGISTER(TransportPoint)

Ref<SceneObject> TransportPoint::CreateSceneObject() {
  object().DestroyLater(5);
  const auto portal = StageLoadingSystem::GetCharAsset("Char/" + m_params->id);
  if (!portal) {
    ShowErrorMessage_AssetBundleLoadingFailed();
    return nullptr;
  }
  m_go = engine::Copy(portal);
  m_go->SetPosition(NavMeshAgentTool::FindSafeNavMeshPoint(object().position()));
  m_go->SetRotation(object().rotation());
  m_go->SetLocalScale(object().localScale());
  return m_go;
}
