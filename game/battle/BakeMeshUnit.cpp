/*
 * After StartBake, every Update tints the materials grey and lowers their alpha from 0.8 towards
 * 0, until the time is up and the object is destroyed.
 */
#include "game/battle/BakeMeshUnit.h"

#include "engine/world/Renderer.h"

REGISTER(BakeMeshUnit)

void BakeMeshUnit::StartBake(float seconds) {
  m_bStartBake = true;
  m_fBakeTime = seconds;
  m_fTimer = 0;
}

void BakeMeshUnit::Update() {
  if (!m_bStartBake) return;
  m_fTimer += Time::delta;
  if (m_fTimer > m_fBakeTime) return object().Destroy();
  const auto renderer = object().GetComponent<Renderer>();
  if (!renderer) return;
  // After 1 of 4 seconds this is 0.8 * 0.75 = 0.6.
  const float alpha = 0.8f * (1 - m_fTimer / m_fBakeTime);
  for (auto& material : renderer->materials()) material->values["_Color"] = {0.5f, 0.5f, 0.5f, alpha};
}
