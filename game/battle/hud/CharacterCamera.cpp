/*
 * Steers the stand in fixed steps and fades to and from the burst's view in frames. FixedUpdate
 * chooses how near to go, for a shown boss or by the enemies that are fighting, and the base class
 * does the moving. Events start a transition, in which the two effect cameras replace the stand's
 * own and Update thickens or thins the fog. The own camera is switched on again when the way back
 * is complete.
 */
#include "game/battle/hud/CharacterCamera.h"

#include "engine/world/Collider.h"
#include "engine/world/Light.h"
#include "game/battle/StageCharSystem.h"
#include "game/battle/hud/GameEventDef_hud.h"
#include "game/battle/hud/StageCameraSystem.h"

REGISTER(CharacterCamera)

void CharacterCamera::Start() {
  CharacterCameraBase::Start();
  m_PowerEffect_FrontCamera->layers = LayerMask("Player");
  m_PowerEffect_BackGroundCamera->layers = ~LayerMask("Player");
  const auto change = [this](EventName event, bool to_power_effect, bool flies) {
    // The flags are copied into the listener, because the parameters of change are gone when the
    // event arrives.
    Listen(this, event, [=, this](GameEvent&) { StartTransition(to_power_effect, flies); });
  };
  change(Event::TO_POWER_EFFECT_CAMERA, true, false);
  change(Event::TO_POWER_EFFECT_CAMERA_ANI_VERSION, true, true);
  change(Event::TO_NORMAL_CAMERA, false, false);
  change(Event::TO_NORMAL_CAMERA_ANI_VERSION, false, true);
  Listen(this, Event::END_CUT_IN, &CharacterCamera::OnCutInDone);
}

void CharacterCamera::FixedUpdate() {
  if (m_boss) {
    UpdateCameraPos(0.7f, 2.5f);
  } else {
    UpdateAttackingView();
    UpdateCameraPos(m_view_ratio, StageCameraSystem::instance->m_AttackingEnemyCnt > 0 ? 5 : 2.5f);
  }
}

// It comes nearer at once and goes back slowly.
void CharacterCamera::UpdateAttackingView() {
  const auto& stage = *StageCameraSystem::instance;
  // A range of 2.5 or less gives 0 and one of 4 or more gives 1. At 3.25 it is 0.5, so the ratio
  // becomes 0.9; without enemies it is 1.1.
  const float spread = (std::clamp(stage.m_AttackingViewRange, 2.5f, 4.0f) - 2.5f) / 1.5f;
  const float ratio = stage.m_AttackingEnemyCnt > 0 ? 0.8f + 0.2f * spread : 1.1f;
  // Just the goal jumps when it gets smaller; UpdateCameraPos still eases the distance towards it.
  m_view_ratio = ratio < m_view_ratio ? ratio : m_view_ratio + (ratio - m_view_ratio) * Time::kPhysicsStep;
}

void CharacterCamera::UpdateFocusPos() {
  const auto& stage = StageCharSystem::instance;
  // A boss goes before the hero, and without a stage there is no hero to ask for.
  const auto target = m_boss || !stage ? m_boss : stage->m_roster.GetPlayer(0);
  if (!target) return;
  m_FocusPos = target->position();
  if (const auto body = target->GetComponent<Collider>()) m_FocusPos.y = body->bounds().centre.y;
}

// ---- A burst

void CharacterCamera::StartTransition(bool to_power_effect, bool flies) {
  const auto transition = to_power_effect ? Transition::ToPowerEffect : Transition::ToNormal;
  // A repeated event must not start the fade again. The opposite one does, from its own beginning.
  if (m_transition == transition) return;
  m_transition = transition;
  m_transition_timer = 0;
  m_flies = flies;
  // He comes out of the dark into the light of his stage.
  m_PowerEffect_BackGroundCamera->background = to_power_effect ? Colour(0, 0, 0, 1) : StageLight::Current().background;
  ShowPowerEffect(true);
  TurnOffCamera();
}

void CharacterCamera::ShowPowerEffect(bool show) {
  m_PowerEffect_FrontCamera->object().SetActive(show);
  m_PowerEffect_BackGroundCamera->object().SetActive(show);
}

void CharacterCamera::Update() {
  if (m_transition == Transition::None) return;
  constexpr float kSeconds = 0.25f, kThick = 5;
  m_transition_timer += Time::real_delta;
  const float part = std::min(m_transition_timer / kSeconds, 1.0f);
  const bool back = m_transition == Transition::ToNormal;
  // After 0.1 real seconds the part is 0.4: the fog is at 2 on the way in and at 3 on the way
  // back.
  m_PowerEffect_BackGroundCamera->object().GetComponent<GlobalFog>()->globalDensity = kThick * (back ? 1 - part : part);
  if (part < 1) return;
  m_transition = Transition::None;
  // On the way in the effect cameras stay on, since the burst is still to be seen through them.
  if (!back) return;
  ShowPowerEffect(false);
  TurnOnCamera();
}

// From here on the burst's own camera shows him.
void CharacterCamera::OnCutInDone() {
  if (!m_flies) return;
  m_transition = Transition::None;
  // The stand's own camera stays off here; the way back to normal switches it on.
  ShowPowerEffect(false);
}
