/*
 * Writes a draw queue number into the materials of renderers below an object. ParticleRenderQueue
 * checks for a changed number in each Update, while ParticleDynamicSetupRenderQ writes once, at
 * Start.
 */
#include "game/battle/ParticleRenderQueue.h"

#include "engine/world/ParticleSystem.h"

REGISTER(ParticleRenderQueue)
REGISTER(ParticleDynamicSetupRenderQ)

void ParticleRenderQueue::Awake() {
  // The renderers must be known before Apply, and Apply must come before Remove, since with
  // destroyOnAwake this is the only write.
  FindRenderers();
  Apply();
  if (destroyOnAwake) Remove();
}

void ParticleRenderQueue::FindRenderers() {
  m_renderers.clear();
  for (const auto& renderer : object().GetComponentsInChildren<Renderer>()) {
    const bool particles = searchParticleRenderer && dynamic_cast<ParticleSystem*>(renderer.get());
    const bool trail = searchTrailRenderer && dynamic_cast<TrailRenderer*>(renderer.get());
    if (particles || trail) m_renderers.push_back(renderer);
  }
}

void ParticleRenderQueue::Apply() {
  // The exchange stores the new number and yields the old one, so materials are touched only after
  // a change.
  if (std::exchange(m_tempRendererQueue, rendererQueue) == rendererQueue) return;
  for (const auto& renderer : m_renderers) {
    if (!renderer) continue;
    for (const auto& material : renderer->materials()) material->queue = rendererQueue;
  }
}

void ParticleDynamicSetupRenderQ::Start() {
  for (const auto& system : object().GetComponentsInChildren<ParticleSystem>(true)) {
    for (const auto& material : system->sharedMaterials()) material->queue = 4000;
  }
}
