// Lets a fighter leave pale copies of himself behind where he moves.
#pragma once

#include "engine/assets/Material.h"
#include "game/game.h"

class GhostEffect : public Component {
  COMPONENT(GhostEffect, Component)
  FIELD(float, delayTime) = 0.033f;  // seconds from one copy to the next

  void StartEffect();
  void StopEffect();

 private:
  void Awake() override;
  void Update() override;

  std::vector<MaterialPtr> mats;  // his own
  std::vector<std::string> m_normalShaders;
  std::array<Vec3, 4> offsets{};  // where he was, the oldest first
  float m_updateTimer = 0;
};
