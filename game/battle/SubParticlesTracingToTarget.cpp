/*
 * Pulls an effect's particles onto a target. Update first waits for the delay, then moves them
 * each frame until all have arrived or the time is up.
 */
#include "game/battle/SubParticlesTracingToTarget.h"

#include "game/battle/ParticleUnit.h"

REGISTER(SubParticlesTracingToTarget)

void SubParticlesTracingToTarget::SetupParam(const std::vector<float>& param) {
  m_max_working_time = 3;
  if (!param.empty()) m_delay_start_time = param.front();
}

void SubParticlesTracingToTarget::Update() {
  if (!m_working || !m_target) return;
  m_working_timer += Time::delta;
  if (!m_start_tracing) {
    if (m_working_timer < m_delay_start_time) return;
    m_start_tracing = true;
    // Restarted so that the pull grows from zero, whatever the delay was.
    m_working_timer = 0;
    return;
  }
  TraceToTarget();
  if (m_working_timer >= m_max_working_time) StopWorking();
}

void SubParticlesTracingToTarget::TraceToTarget() {
  if (!m_pu || m_pu->GetDelayTracingPSS().empty()) return;
  const Vec3 goal = m_target->position();
  const float part = m_working_timer / m_max_working_time;
  bool all_arrived = true;
  for (const auto& system : m_pu->GetDelayTracingPSS()) {
    // Only world space positions can be compared with the target's.
    if (!system || !system->m_worldSpace) continue;
    for (auto& particle : system->particles()) {
      // The share is of the way that is left, per frame: after 1.5 of 3 seconds it is 0.5 * 0.18 =
      // 9 percent. At the end particles jump to the goal.
      particle.position = part >= 1 ? goal : glm::mix(particle.position, goal, part * 0.18f);
      const Vec3 way = goal - particle.position;
      // Particles without size hold nothing up. The limit is squared, so 0.1 away counts as
      // arrived.
      if (particle.size > 0 && glm::dot(way, way) > 0.01f) all_arrived = false;
    }
  }
  if (all_arrived) StopWorking();
}
