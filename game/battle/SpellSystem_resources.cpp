/*
 * Gathers the ids of the sounds and particles that lists of spells or auras refer to. Each
 * collector fills a Resources, whose Add overloads walk from a spell down through its emitters and
 * hits to the auras they bring. Named then turns one of the two sets into a list. Ids that several
 * spells share come out once, because they pass through a set.
 */
#include "game/battle/AuraDataMono.h"
#include "game/battle/SpellSystem.h"

namespace {

struct Resources {
  std::set<std::string> sounds;
  std::set<std::string> particles;

  void Add(const Row<SpellEmitterParameterMono>& emitter) {
    if (!emitter) return;
    sounds.insert(emitter->m_EmitterSoundId);
    for (const auto& particle : emitter->m_particles) particles.insert(particle.m_Particle_id);
  }
  void Add(const Row<SpellAttackHitParameterMono>& hit) {
    if (!hit) return;
    sounds.insert(hit->m_HitSound);
    particles.insert({hit->m_Particle_A, hit->m_Particle_B});
    Add(hit->m_TriggerEffectBuffer1);
    Add(hit->m_TriggerEffectBuffer2);
    Add(hit->m_TriggerEffectBuffer3);
  }
  void Add(const SpellBulletEmitterSet& set) {
    Add(set.m_AnimationEmitter);
    Add(set.m_HitedEffect);
  }
  // With the auras that it can bring, but not those that these bring: auras can go round in circles.
  void Add(const Link<AuraDataMono>& link, bool brought = false) {
    const auto aura = link.get();
    if (!aura) return;
    sounds.insert({aura->m_StartSound, aura->m_TriggerSound});
    particles.insert(aura->m_ParticleID);
    if (brought) return;
    // If aura A triggers B and B triggers A, collecting A adds the ids of A and B and stops there,
    // since B is added as brought.
    Add(aura->m_AttackTriggerAuraId, true);
    Add(aura->m_BeattackedTriggerAuraId, true);
    Add(aura->m_AutoTriggerAuraId, true);
  }
  void Add(const SpellParametersMono& spell) {
    Add(spell.m_SpellEmitter);
    Add(spell.m_SpellEffect);
    Add(spell.m_OnAttackHit_EmitterSetA);
    Add(spell.m_OnAttackHit_EmitterSetB);
    // Bullet sets count only for spells that emit by times; for others their ids are left out.
    if (spell.m_EmitByTimes) {
      for (const auto& set : spell.m_BulletEmitters) Add(set);
    }
    sounds.insert(spell.m_SpellSoundEventIds.begin(), spell.m_SpellSoundEventIds.end());
  }
};

Resources OfSpells(const List<std::string>& spell_ids) {
  Resources resources;
  for (const auto& id : spell_ids) {
    // An id without a spell is skipped and adds nothing.
    if (const auto spell = SpellParametersMono::Find(id)) resources.Add(*spell);
  }
  return resources;
}

Resources OfAuras(const List<std::string>& aura_ids) {
  Resources resources;
  for (const auto& id : aura_ids) resources.Add(Link<AuraDataMono>{id});
  return resources;
}

List<std::string> Named(std::set<std::string> ids) {
  // The Add functions insert names without looking whether they are empty, so the empty one is
  // dropped here, once for the whole set.
  ids.erase("");
  return std::vector(ids.begin(), ids.end());
}

}  // namespace

List<std::string> SpellSystem::CollectSoundIdsFromSpells(const List<std::string>& spell_ids) {
  return Named(OfSpells(spell_ids).sounds);
}
List<std::string> SpellSystem::CollectParticleIdsFromSpells(const List<std::string>& spell_ids) {
  return Named(OfSpells(spell_ids).particles);
}
List<std::string> SpellSystem::CollectAuraSoundIdsFromAuraIds(const List<std::string>& aura_ids) {
  return Named(OfAuras(aura_ids).sounds);
}
List<std::string> SpellSystem::CollectParticleIdsFromAruaIds(const List<std::string>& aura_ids) {
  return Named(OfAuras(aura_ids).particles);
}
