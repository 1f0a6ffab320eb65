/*
 * Gives derived classes the steps of a fighter's end. StartDeadProcess chooses the length of the
 * fade and starts it, Update then lowers the alpha each frame, and OnFadeOutDone is called when
 * the time is up. EndDeadProcess stands apart from the fade and releases the fight component once.
 */
#include "game/battle/CharDeadProcess.h"

#include "game/app/GameGlobalMode.h"
#include "game/battle/CharData.h"
#include "game/battle/CharRenderer.h"
#include "game/battle/FightComponent.h"
#include "game/battle/ParticleUnitManager_emitters.h"
#include "game/battle/hud/Player3DUI_Interface.h"

REGISTER(CharDeadProcess)

void CharDeadProcess::Awake() {
  m_crcom = object().GetComponentInChildren<CharRenderer>();
  m_fcom = object().GetComponent<FightComponent>();
  // Kept as a copy, so PlayDeadParticle does not need the fight component any more.
  if (m_fcom) m_dead_particle = m_fcom->GetCharData()->m_dead_particle;
}

void CharDeadProcess::Update() {
  if (!m_start_fadeout) return;
  if (m_fadeout_timer < m_fadeout_time_max) {
    m_fadeout_timer += Time::delta;
    // The last step may overshoot: 3.1 of 3 seconds is held at 1, which gives alpha 0 and not
    // less. OnFadeOutDone follows on the next update.
    if (m_crcom) m_crcom->SetupMaterialAlpha(1 - std::min(m_fadeout_timer / m_fadeout_time_max, 1.0f));
  } else {
    m_start_fadeout = false;
    OnFadeOutDone();
  }
}

void CharDeadProcess::StartDeadProcess() {
  m_fadeout_time_max = GameGlobalMode::IsPkMode() ? 4 : 3;
  if (!m_start_fadeout) StartFadeOutProcess();
}

void CharDeadProcess::StartFadeOutProcess() {
  m_start_fadeout = true;
  m_fadeout_timer = 0;
  object().Send("DeadAndStartFade");
}

bool CharDeadProcess::EndDeadProcess() {
  // The mark is set before anything is released, so a call that comes back during Release returns
  // false.
  if (std::exchange(m_bDeadEnd, true)) return false;
  if (m_fcom) {
    m_fcom->m_looks.HideShadow();
    m_fcom->Release();
  }
  return true;
}

void CharDeadProcess::PlayDeadParticle() const {
  if (m_dead_particle.empty()) return;
  ParticleUnitManager::SpellParticleEmitterStyleB emitter;
  emitter.SetupParticle(nullptr, &object(), m_dead_particle, &object());
  emitter.m_fFixedY = object().position().y;
  emitter.m_fScale = 1;
  emitter.Generate();
}

void CharDeadProcess::TellDisplay() const {
  if (const auto display = m_fcom ? m_fcom->GetUI() : nullptr) display->OnCharacterDead();
}
