/*
 * Lets the events of a fighter's bus switch his dust on and off. Dust is emitted only while the
 * component is enabled and he moves, each held in its own flag. The smoke is fetched at the first
 * move and then kept, with only its emission switched.
 */
#include "game/battle/CharRunningSmoke.h"

#include "engine/world/ParticleSystem.h"
#include "game/battle/CharGameEventMgr.h"
#include "game/battle/ParticleEffectSystem.h"

REGISTER(CharRunningSmoke)

// His bus is younger than what his template brings, and there when he comes onto the stage.
void CharRunningSmoke::EnableComponent() {
  Switch(m_bEnableFlag, true);
  // The callbacks are registered once. If there was no bus yet, the next call tries again.
  if (m_events) return;
  m_events = object().GetComponent<CharGameEventMgr>();
  if (!m_events) return;
  for (const char* name : {"A_to_Move", "A_to_Roll"}) m_events->RegisterFunction(name, {this, &CharRunningSmoke::Move});
  for (const char* name : {"A_FightIdle", "AI_ReachGoal", "A_to_Freeze", "A_to_Die"}) {
    m_events->RegisterFunction(name, {this, &CharRunningSmoke::Stop});
  }
}

void CharRunningSmoke::Move(const Argument&) {
  Switch(m_bEmitFlag, true);
  if (m_particle) return;
  ParticleEffectSystem::GetParticleTemplate("Ev_Smoke_01", [self = Ref(this)](const Template<SceneObject>& smoke) {
    if (!self || self->m_particle || !smoke) return;
    self->m_particle = Copy(smoke, &self->object());
    // The flags may have changed while the smoke was loading. Passing the flag its own value
    // alters neither and applies both to the new copy.
    self->Switch(self->m_bEmitFlag, self->m_bEmitFlag);
  });
}

void CharRunningSmoke::Switch(bool& flag, bool on) {
  flag = on;
  if (!m_particle) return;
  for (auto& system : m_particle->GetComponentsInChildren<ParticleSystem>()) {
    system->SetEmission(m_bEnableFlag && m_bEmitFlag);
  }
}
