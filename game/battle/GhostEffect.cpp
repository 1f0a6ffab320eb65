/*
 * Swaps the fighter's materials to their " Ghost" shaders and feeds these the way back to four
 * earlier positions.
 */
#include "game/battle/GhostEffect.h"

#include "engine/world/Renderer.h"

REGISTER(GhostEffect)

void GhostEffect::Awake() {
  for (auto& renderer : object().GetComponentsInChildren<MeshRenderer>()) {
    for (auto& material : renderer->materials()) {
      mats.push_back(material);
      // Same index as in mats; both Start and Stop rely on that pairing.
      m_normalShaders.push_back(material->shader);
    }
  }
  SetEnabled(false);
}

void GhostEffect::StartEffect() {
  for (std::size_t i = 0; i < mats.size(); ++i) {
    // Built from the stored name, so a second start doesn't append " Ghost" twice.
    mats[i]->shader = m_normalShaders[i] + " Ghost";
    for (int copy = 0; copy < 4; ++copy) mats[i]->values["_Offset" + std::to_string(copy)] = Vec4(0);
  }
  // All four copies begin where he stands now, not at places from an earlier run.
  offsets.fill(object().position());
  m_updateTimer = 0;
  SetEnabled(true);
}

void GhostEffect::StopEffect() {
  for (std::size_t i = 0; i < mats.size(); ++i) mats[i]->shader = m_normalShaders[i];
  SetEnabled(false);
}

void GhostEffect::Update() {
  m_updateTimer += Time::delta;
  if (m_updateTimer < delayTime) return;
  m_updateTimer = 0;
  const Vec3 here = object().position();
  for (auto& material : mats) {
    // The newest place goes to _Offset0. At a steady 1 unit a step along x, the four are -1, -2,
    // -3 and -4.
    for (int i = 0; i < 4; ++i) material->values["_Offset" + std::to_string(i)] = Vec4(offsets[3 - i] - here, 0);
  }
  // Moves the oldest place to the end, where the present one overwrites it.
  std::ranges::rotate(offsets, offsets.begin() + 1);
  offsets.back() = here;
}
