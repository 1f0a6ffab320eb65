// Rides on the first particle of another system, and goes out with it.
#pragma once

#include "engine/world/ParticleSystem.h"
#include "game/game.h"

class FollowSingleParticle : public Component {
  COMPONENT(FollowSingleParticle, Component)
  FIELD(Ref<ParticleSystem>, m_TargetParticleSystem);
  FIELD(bool, m_HideBySize) = true;
  OPERATION(Reset);

 private:
  void Start() override { Reset(); }
  void Update() override;
  bool m_hide_flag = false;
};
