/*
 * Drives two effects by the time of each frame: the alpha of a mesh's first material, and the grey
 * of a screen picture that game events switch on and off. Both mix a start and an end value by the
 * share of the time that has passed, capped at 1.
 */
#include "game/assets/MaterialEffects.h"

#include "engine/world/Renderer.h"
#include "game/assets/GameEventDef_assets.h"

REGISTER(HightLightController)
REGISTER(MaterialAlphaFader)
REGISTER(BlackWhiteShaderController)

void MaterialAlphaFader::Start() {
  const auto renderer = object().GetComponent<MeshRenderer>();
  const auto materials = renderer ? renderer->materials() : std::vector<MaterialPtr>();
  // Without "_Color" m_mat stays empty, and ChangeMaterialAlpha then does nothing.
  if (!materials.empty() && materials[0]->Has("_Color")) m_mat = materials[0];
  Reset();
}

void MaterialAlphaFader::Reset() {
  m_alpha_timer = 0;
  m_alpha_from = m_AlphaStart;
  m_alpha_to = m_AlphaEnd;
}

void MaterialAlphaFader::ChangeMaterialAlpha(float alpha) {
  if (m_mat) m_mat->values["_Color"].a = alpha;
}

void MaterialAlphaFader::Update() {
  m_alpha_timer += Time::delta;
  ChangeMaterialAlpha(glm::mix(m_alpha_from, m_alpha_to, std::min(m_alpha_timer / m_AlphaTimerMax, 1.0f)));
  if (m_alpha_timer < m_AlphaTimerMax) return;
  m_alpha_timer = 0;
  // Swapped ends make the next round run backwards, 0 to 1 and then 1 to 0. Otherwise each round
  // starts again from m_AlphaStart.
  if (m_TweenMode) std::swap(m_alpha_from, m_alpha_to);
}

void BlackWhiteShaderController::Awake() {
  Listen(this, GameEventDef::START_GRAY_SCREEN_EFFECT, &BlackWhiteShaderController::OnEvent_StartGrayScreenEffect);
  Listen(this, GameEventDef::STOP_GRAY_SCREEN_EFFECT, &BlackWhiteShaderController::OnEvent_StopGrayScreenEffect);
}

// One that runs goes on from the time that it has reached.
void BlackWhiteShaderController::Blend(float from, float to) {
  if (!std::exchange(m_effect_working, true)) m_lerp_timer = 0;
  m_lerp_from = from;
  m_lerp_to = to;
}

void BlackWhiteShaderController::Update() {
  if (!m_effect_working) return;
  constexpr float kTime = 0.5f;
  m_lerp_timer += Time::delta;
  const float grey = glm::mix(m_lerp_from, m_lerp_to, std::min(m_lerp_timer / kTime, 1.0f));
  if (const auto screen = object().GetComponent<UITexture>()) {
    screen->SetGrey(true);
    screen->SetLerp(grey);
  }
  // Falls only after this frame's value is set, so the last one set is exactly m_lerp_to.
  m_effect_working = m_lerp_timer < kTime;
}
