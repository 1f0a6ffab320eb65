/*
 * Sets the drawing order of particle effects and looks up children by name for cells.
 */
#include "game/app/UITools.h"

#include "engine/world/ParticleSystem.h"
#include "engine/world/Renderer.h"

REGISTER(UI_WidgetsCache)

void UITools::SetParticleRendererQueue(const Ref<SceneObject>& object, int queue) {
  if (!object) return;
  for (const auto& renderer : object->GetComponentsInChildren<Renderer>()) {
    if (!dynamic_cast<ParticleSystem*>(renderer.get()) && !dynamic_cast<TrailRenderer*>(renderer.get())) continue;
    for (const auto& material : renderer->materials()) {
      if (material) material->queue = queue;
    }
  }
}

Ref<SceneObject> UI_WidgetsCache::FindTransformRecusive(const std::string& name) {
  // A new name enters the map before the search, so a miss is kept too. A child added later under
  // that name is not found.
  const auto [found, is_new] = m_trans.try_emplace(name);
  if (is_new) found->second = object().FindChild(name);
  return found->second;
}
