/*
 * Plays a hero's motions and blends his alpha. A fade only notes its two ends and resets a clock;
 * Update then does the blending frame by frame and, after a fade to 0, switches the object off.
 * StartFadin switches it on again and puts him back to idling.
 */
#include "game/lobby/SoloComponent.h"

#include "engine/world/Animator.h"
#include "game/app/GameGlobalMode.h"
#include "game/app/SoundManager.h"
#include "game/battle/CharAnimatorControl.h"
#include "game/battle/CharDataLink.h"
#include "game/battle/CharRenderer.h"
#include "game/battle/CharStrengthenParticles.h"
#include "game/battle/ShadowProjectorSource.h"
#include "game/data/GameDataSystem_heroes.h"
#include "game/data/GameDataSystem_warehouse.h"

REGISTER(SoloComponent)

void SoloComponent::Awake() {
  if (const auto animator = object().GetComponentInChildren<Animator>()) animator->m_rootMotion = false;
  m_cac = object().GetOrAdd<CharAnimatorControl>();
  object().SetLayer(Layer("Player"));
  if (const auto shadow = object().GetComponent<ShadowProjectorSource>()) shadow->m_size = 0.7f;
  // He is invisible until the first StartFadin.
  object().Send("SetupMaterialAlpha", 0.0f);
}

// ---- Coming and going

void SoloComponent::Fade(float from, float to) {
  m_fFadingFrom = from;
  m_fFadingTo = to;
  m_fFadingTime = 0;
  m_bFadingDone = false;
}

void SoloComponent::StartFadin() {
  object().SetActive(true);
  // The particles are added here if he has none, so this comes before the message that enables
  // them.
  SetupGlow();
  ShowShadowAndGlow(true);
  Fade(0, 1);
  StartMotion_Idle();
}

void SoloComponent::StartFadout() { Fade(1, 0); }

void SoloComponent::ShowShadowAndGlow(bool show) {
  const auto shadow = object().GetComponent<ShadowProjectorSource>();
  // With m_bShowShadow off, the shadow is left as it is both ways, while the glow still gets its
  // message.
  if (shadow && m_bShowShadow) show ? shadow->EnableShadow() : shadow->DisableShadow();
  object().Send(show ? "EnableStrengthenParticle" : "DisableStrengthenParticle");
}

void SoloComponent::SetupGlow() {
  const auto hero = GameDataSystem::GetMyChar(m_char_sn);
  if (!hero) return;
  object().GetOrAdd<CharStrengthenParticles>()->SetupCharData(
      GameDataSystem::BuildCharData(hero->cid, hero->rank, hero->level, m_char_sn, GameMode::UI_MODE));
}

void SoloComponent::Update() {
  constexpr float kFade = 0.45f;
  // This runs down before the early return, since he can be asked to act when no fade is running.
  m_solo_timer -= Time::delta;
  if (m_bFadingDone) return;
  m_fFadingTime += Time::delta;
  // Halfway, at 0.225 seconds, a fade from 0 to 1 gives 0.5. The cap makes a late last frame end
  // exactly on the target.
  object().Send("SetupMaterialAlpha", glm::mix(m_fFadingFrom, m_fFadingTo, std::min(m_fFadingTime / kFade, 1.0f)));
  m_bFadingDone = m_fFadingTime >= kFade;
  if (!m_bFadingDone || m_fFadingTo > 0) return;
  ShowShadowAndGlow(false);
  object().SetActive(false);
}

// ---- What he does

void SoloComponent::StartMotion_Idle() { m_cac->SetToState("idle", true); }

void SoloComponent::A_to_Solo(int action) {
  if (m_solo_timer > 0) return;
  // The lock lasts one second, however long the motion is.
  m_solo_timer = 1;
  m_cac->SetToState(action == 1 ? "starup" : "lobby", true);
  if (!m_cid.empty()) SoundManager::PlayVoice(m_cid + "_vo2", 6);
}
