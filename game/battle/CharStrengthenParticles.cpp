/*
 * Keeps the glow on a hero in step with his strengthening. Update compares the level in his data
 * with the one handled last and, on a change, destroys the old glow and asks for the template of
 * the new one, which a callback binds to him. Setting m_strengthen to 0 makes the next enabled
 * Update look afresh.
 */
#include "game/battle/CharStrengthenParticles.h"

#include "game/battle/CharData.h"
#include "game/battle/CharParticles.h"
#include "game/battle/FightComponent.h"
#include "game/battle/ParticleEffectSystem.h"

REGISTER(CharStrengthenParticles)

namespace {

// Levels 0 and 1 have no glow, 2 and 3 the first style, 4 and 5 the second, 6 the third, 7 and
// above the fourth.
std::string GlowOf(int strengthen) {
  const auto& standard = ParticleEffectSystem::instance;
  if (strengthen < 2 || !standard) return "";
  if (strengthen < 4) return standard->m_level_upgrade_style1;
  if (strengthen < 6) return standard->m_level_upgrade_style2;
  return strengthen == 6 ? standard->m_level_upgrade_style3 : standard->m_level_upgrade_style4;
}

}  // namespace

void CharStrengthenParticles::Start() {
  const auto fight = object().GetComponent<FightComponent>();
  if (!m_charData && fight) m_charData = fight->GetCharData();
}

void CharStrengthenParticles::Update() {
  if (!m_EnableFlag || !m_charData || m_charData->m_strengthen == m_strengthen) return;
  m_strengthen = m_charData->m_strengthen;
  ReleaseParticle();
  const std::string id = GlowOf(m_strengthen);
  if (id.empty()) return;
  ParticleEffectSystem::GetParticleTemplate(id, [self = Ref(this), id](const Template<SceneObject>& glow) {
    // He may have changed since the request: asked for at level 3 and answered at level 4, the
    // first style no longer fits and is dropped.
    if (!self || self->m_ParticleTransform || !glow || GlowOf(self->m_strengthen) != id) return;
    self->m_ParticleTransform = CharParticles::BindTransform(self->object(), glow, "", false);
    self->m_ParticleTransform->SetLayer(self->object().layer);
  });
}

void CharStrengthenParticles::DisableStrengthenParticle() {
  m_EnableFlag = false;
  OnDisable();
}

void CharStrengthenParticles::OnDisable() {
  m_strengthen = 0;
  ReleaseParticle();
}

void CharStrengthenParticles::ReleaseParticle() {
  if (m_ParticleTransform) m_ParticleTransform->Destroy();
}
