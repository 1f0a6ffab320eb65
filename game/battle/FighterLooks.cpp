/*
 * Begin looks up the fighter's model, particles, renderer, shadow source and effect points once,
 * and the other methods switch or read what it found. So it has to run before them. A missing
 * model, particle node or renderer makes the calls that need it do nothing. Fades are set up by
 * StartAlphaFade and moved on by Update, which has to be called each frame.
 */
#include "game/battle/FighterLooks.h"

#include <cmath>

#include "engine/world/Renderer.h"
#include "game/battle/CharRenderer.h"
#include "game/battle/GhostEffect.h"
#include "game/battle/ParticleUnitManager.h"
#include "game/battle/ShadowProjectorSource.h"

void FighterLooks::Begin() {
  SceneObject& fighter = m_fighter.object();
  const auto mesh = fighter.GetComponentInChildren<SkinnedMeshRenderer>();
  // The object that holds the skinned mesh counts as the model; a child called "Model" stands in
  // if there is no such mesh.
  m_model = mesh ? &mesh->object() : fighter.FindChild("Model");
  m_particle = fighter.FindChild("Particle");
  m_charRenderer = fighter.GetComponent<CharRenderer>();
  // Added if he has none, which is why HideShadow and ShowShadow use m_sps without a check.
  m_sps = fighter.GetOrAdd<ShadowProjectorSource>();
  SearchModelEffectPoints();
}

void FighterLooks::HideModel() {
  if (m_model) m_model->SetActive(false);
}

void FighterLooks::ShowModel() {
  if (m_model) m_model->SetActive(true);
}

void FighterLooks::DisableModel() {
  HideModel();
  if (m_particle) m_particle->SetActive(false);
}

void FighterLooks::EnableModel() {
  ShowModel();
  if (m_particle) m_particle->SetActive(true);
}

void FighterLooks::HideShadow() { m_sps->DisableShadow(); }
void FighterLooks::ShowShadow() { m_sps->EnableShadow(); }

void FighterLooks::StartBakeShadow() {
  // The flag makes repeated starts count once, and EndBakeShadow do nothing without a start before
  // it. GhostEffect is looked up only when first needed.
  if (std::exchange(m_bStartBakeShadow, true)) return;
  if (!m_ghostEffect) m_ghostEffect = m_fighter.object().GetComponent<GhostEffect>();
  if (m_ghostEffect) m_ghostEffect->StartEffect();
}

void FighterLooks::EndBakeShadow() {
  if (!std::exchange(m_bStartBakeShadow, false)) return;
  if (m_ghostEffect) m_ghostEffect->StopEffect();
}

void FighterLooks::SetHighLight(bool on) const {
  if (m_model) m_model->Send(on ? "Char_StartHighLight" : "Char_StopHighLight");
}

// ---- How clear he is

void FighterLooks::StartAlphaFade(float from, float to) {
  // Without a renderer the timer stays at its maximum, so UpdateAlphaFade returns before it uses
  // m_charRenderer unchecked.
  if (!m_charRenderer) return;
  m_anim_alpha_value = m_anim_alpha_from = from;
  m_anim_alpha_to = to;
  m_anim_alpha_fade_timer = 0;
}

void FighterLooks::UpdateAlphaFade() {
  constexpr float kFadeTime = 0.2f;
  if (m_anim_alpha_fade_timer >= kFadeTime) return;
  m_anim_alpha_fade_timer += Time::delta;
  // From 1 to 0 with 0.05 s gone: 0.05 / 0.2 = 0.25, so the alpha is 0.75. The limit of 1 lets a
  // long last frame end exactly on m_anim_alpha_to.
  m_anim_alpha_value =
      std::lerp(m_anim_alpha_from, m_anim_alpha_to, std::min(m_anim_alpha_fade_timer / kFadeTime, 1.0f));
  m_charRenderer->SetupMaterialAlpha(m_anim_alpha_value);
}

void FighterLooks::ResetAlphaFade() {
  if (m_anim_alpha_value == 1) return;
  m_anim_alpha_value = 1;
  // Past kFadeTime, so that the next Update leaves the alpha alone.
  m_anim_alpha_fade_timer = std::numeric_limits<float>::max();
  if (m_charRenderer) m_charRenderer->SetupMaterialAlpha(1);
}

// ---- Where effects begin

void FighterLooks::SearchModelEffectPoints() {
  m_dummy_eff_bip01 = m_fighter.object().FindChild("Bip01");
  const auto find = [&](std::string_view name) {
    const auto found = m_fighter.object().FindChild(name);
    // A model without the named point uses its Bip01 instead, which can be null as well.
    return found ? found : m_dummy_eff_bip01;
  };
  m_dummy_eff_center01 = find("eff-center01");
  m_dummy_eff_heart01 = find("eff-heart01");
  m_dummy_eff_head01 = find("eff-head01");
}

// The four named points may be null; other values give the fighter's own object. GetEffectPoint
// turns a null into the fighter's position.
Ref<SceneObject> FighterLooks::GetEffectPointDummy(EmitFromType point) const {
  switch (point) {
    case EmitFromType::Center:
      return m_dummy_eff_center01;
    case EmitFromType::Heart:
      return m_dummy_eff_heart01;
    case EmitFromType::Head:
      return m_dummy_eff_head01;
    case EmitFromType::Bip01:
      return m_dummy_eff_bip01;
    default:
      return &m_fighter.object();
  }
}

Vec3 FighterLooks::GetEffectPoint(EmitFromType point) const {
  const auto dummy = GetEffectPointDummy(point);
  return dummy ? dummy->position() : m_fighter.object().position();
}

void FighterLooks::ShowStatus(const std::string& particle_id) const {
  // The callback holds the head itself and not this object, and checks it along with the unit when
  // it runs. The unit is hung on the head before PU_Initial places it at zero.
  ParticleUnitManager::InstantiateParticle(particle_id, [head = m_dummy_eff_head01](const auto& unit) {
    if (!unit || !head) return;
    unit->object().SetParent(head);
    unit->PU_Initial(Vec3(0));
  });
}
