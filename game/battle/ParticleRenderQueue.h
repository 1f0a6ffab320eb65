// Draws an effect later or earlier than its kind: over the interface, for one.
#pragma once

#include "engine/world/Renderer.h"
#include "game/game.h"

class ParticleRenderQueue : public Component {
  COMPONENT(ParticleRenderQueue, Component)
  FIELD(int, rendererQueue) = 4000;
  FIELD(bool, searchParticleRenderer);
  FIELD(bool, searchTrailRenderer);
  FIELD(bool, destroyOnAwake);

 private:
  void Awake() override;
  void OnEnable() override { FindRenderers(); }
  void Update() override { Apply(); }
  void FindRenderers();
  void Apply();

  int m_tempRendererQueue = 0;  // as it is now
  std::vector<Ref<Renderer>> m_renderers;
};

// The same for all flip books below it, and for all others that look the same.
class ParticleDynamicSetupRenderQ : public Component {
  COMPONENT(ParticleDynamicSetupRenderQ, Component)
 private:
  void Start() override;
};
