/*
 * Answers lookups for the spell system: by name, from the settings, and by id, from the emitters
 * and effects below its object. The name maps are shared by the whole program and are refilled
 * when the settings change, so the static questions work without a SpellSystem. The id maps belong
 * to the instance and are filled once, in Awake; what is added below the object later is not
 * found.
 */
#include "game/battle/SpellSystem.h"

#include "engine/world/Collider.h"
#include "engine/world/Physics.h"
#include "game/battle/PhysicalEffectBase.h"
#include "game/battle/SpellEmitterBase.h"
#include "game/battle/ValueEffectBase.h"

REGISTER(SpellSystem)

namespace {

std::unordered_map<std::string, Row<SpellParametersMono>> spells;
std::unordered_map<std::string, Row<SpellGrowthParameterMono>> growths;

// Of two with the same name the first counts.
void LoadSpellSettings() {
  static unsigned changes = 0;
  // exchange stores the present count and returns the one before, so the maps are rebuilt only if
  // the count has moved since the last call. Each Find can therefore call this cheaply.
  if (std::exchange(changes, Settings::Changes()) == Settings::Changes()) return;
  spells.clear();
  growths.clear();
  const auto settings = Settings::Get<SpellSettings>("SpellSettings");
  // The maps are already empty here and the count is stored, so without settings every name stays
  // unknown until the next change.
  if (!settings) return;
  for (const auto& spell : settings->m_Spell_List) {
    if (spell) spells.emplace(spell->m_SpellName, spell);
  }
  for (const auto& growth : settings->m_Growth_List) {
    if (growth) growths.emplace(growth->m_name, growth);
  }
}

}  // namespace

Row<SpellParametersMono> SpellParametersMono::Find(const std::string& name) {
  LoadSpellSettings();
  return Lookup(spells, name);
}
Row<SpellGrowthParameterMono> SpellGrowthParameterMono::Find(const std::string& name) {
  LoadSpellSettings();
  return Lookup(growths, name);
}

void SpellSystem::Awake() {
  instance = this;
  SetLayer();
  InitSpellDict();
}

// A spell's particle touches only the other side, and never what is there for the player's finger.
void SpellSystem::SetLayer() {
  const auto part = [](const char* a, const char* b) { Physics::SetLayersTouch(Layer(a), Layer(b), false); };
  part("Player", "Player-Spell");
  part("Enemy", "Enemy-Spell");
  for (const char* touch : {"Player-Touch", "Enemy-Touch"}) {
    part(touch, "Player-Spell");
    part(touch, "Enemy-Spell");
  }
}

void SpellSystem::InitSpellDict() {
  for (const auto& emitter : object().GetComponentsInChildren<SpellEmitterBase>()) {
    // Here the last one with the same id wins, unlike the spells above, where the first does.
    m_dict_emitters[emitter->m_emitter_id] = emitter;
  }
  for (const auto& effect : object().GetComponentsInChildren<PhysicalEffectBase>()) {
    m_dict_phyEffects[effect->m_phyEffectId] = effect;
  }
  for (const auto& effect : object().GetComponentsInChildren<ValueEffectBase>()) {
    m_dict_valEffects[effect->m_valEffectId] = effect;
  }
}

// ---- What the settings say

float SpellSystem::GetSpellCD(const std::string& spell_id) {
  const auto spell = SpellParametersMono::Find(spell_id);
  return spell ? spell->m_SpellCdTime : 0;
}

float SpellSystem::GetSpellCastingDistance(const std::string& spell_id) {
  const auto spell = SpellParametersMono::Find(spell_id);
  return spell ? spell->m_CastingDistance : 0;
}

float SpellSystem::GetSpellCastingDistanceOfCaster(const std::string& spell_id, const Ref<SceneObject>& caster) {
  // The attack distance delta is not part of this, so it can be less than what
  // GetAttackDistanceFixed gives for the same spell.
  return GetSpellCastingDistance(spell_id) * (caster ? caster->localScale().x : 1);
}

float SpellSystem::GetGirth(const Ref<SceneObject>& target) {
  constexpr float kUsual = 0.48f;
  const auto body = target ? target->GetComponent<CapsuleCollider>() : nullptr;
  // Only what goes beyond the usual radius counts. A radius of 0.5 at scale 2 gives 1.0 - 0.48 =
  // 0.52, while 0.4 at scale 1 gives 0. A target without a capsule adds nothing.
  return body ? std::max(body->radius * target->localScale().x - kUsual, 0.0f) : 0;
}

std::string SpellSystem::GetSpellIconId(const std::string& spell_id) {
  const auto spell = SpellParametersMono::Find(spell_id);
  return spell ? spell->m_SpellIcon : "";
}

SpellAttackTargetType SpellSystem::GetSpellAttackTargetType(const std::string& spell_id) {
  const auto spell = SpellParametersMono::Find(spell_id);
  return spell ? spell->m_SpellAttackTargetType : SpellAttackTargetType::None;
}

Row<SpellParametersObj> SpellSystem::GenSpellParamObj(const std::string& spell_id) {
  const auto spell = SpellParametersMono::Find(spell_id);
  // Each call makes a new object, so casts of the same spell share only the settings. Caster and
  // target are empty until Setup.
  return spell ? std::make_shared<SpellParametersObj>(spell) : nullptr;
}

// ---- Emitters and effects

Ref<SpellEmitterBase> SpellSystem::GetSpellEmitterBase(SpellEmitterDef id) const { return Lookup(m_dict_emitters, id); }
Ref<PhysicalEffectBase> SpellSystem::GetPhysicalEffect(SpellPhysicalEffectDef id) const {
  auto effect = Lookup(m_dict_phyEffects, id);
  // There is one effect for each id, shared by all hits, so it is cleared at every request. Ask
  // for it when a hit begins, not while an earlier one still needs it.
  if (effect) effect->Clear();
  return effect;
}
Ref<ValueEffectBase> SpellSystem::GetValueEffect(SpellValueEffectDef id) const { return Lookup(m_dict_valEffects, id); }
