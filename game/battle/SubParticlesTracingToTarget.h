// Draws the single particles of an effect to a target, slowly at first.
#pragma once

#include "game/battle/SatelliteBase.h"

class SubParticlesTracingToTarget : public SatelliteBase {
  COMPONENT(SubParticlesTracingToTarget, SatelliteBase)
  Ref<ParticleUnit> m_pu;
  float m_delay_start_time = 0.1f;

  void SetupParam(const std::vector<float>& param) override;  // the delay

 private:
  void Update() override;
  void TraceToTarget();
  bool m_start_tracing = false;
};
