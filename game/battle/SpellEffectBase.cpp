/*
 * Picks a particle's layer from the caster's side and the spell's target type.
 */
#include "game/battle/SpellEffectBase.h"

REGISTER(SpellEffectBase)

void SpellEffectBase::SetParticleLayer(const SpellParametersObj& spell, const Ref<SceneObject>& particle) {
  if (!spell.m_caster) return;
  const bool player = spell.m_caster->layer == Layer("Player");
  // Casters of neither side leave the layer as it is.
  if (!player && spell.m_caster->layer != Layer("Enemy")) return;
  // Particles of a side's own layer touch the other side.
  switch (spell.m_SpellAttackTargetType) {
    case SpellAttackTargetType::Opponent:
    case SpellAttackTargetType::OpponentTeam:
      return particle->SetLayer(Layer(player ? "Player-Spell" : "Enemy-Spell"));
    case SpellAttackTargetType::Myself:
    case SpellAttackTargetType::MyTeam:
      // A player's spell for his own team takes the enemy's spell layer, since that one touches
      // players.
      return particle->SetLayer(Layer(player ? "Enemy-Spell" : "Player-Spell"));
    case SpellAttackTargetType::None:
      return;
  }
}
