/*
 * Decides whether an aura reaches a fighter and hands it to an AuraComponent. Hits, chained auras
 * and the game's named ones all go through SetupAuraInChar, which finds the settings, checks
 * immunity and refreshes an aura already there before it adds a new component. The fighter's
 * CharData record keeps track of its auras, so removal goes through that record too. The
 * dictionary of settings is filled at the first lookup if Init has not run before.
 */
#include "game/battle/AuraSystem.h"

#include "engine/core/Random.h"
#include "game/app/GameGlobalVariables.h"
#include "game/assets/AppGameSettings.h"
#include "game/battle/AuraComponent.h"
#include "game/battle/CharData.h"
#include "game/battle/FightSystem.h"
#include "game/battle/SpellParametersObj.h"
#include "game/battle/StageCharSystem.h"

namespace AuraSystem {

static bool s_invincible = false;

void Init() {
  static Row<AuraSettings> known;
  const auto settings = AppGameSettings::GetSettings<AuraSettings>("AuraSettings");
  // The same settings as last time need no second reading. Missing ones are not skipped here on a
  // first call, so they reach the error below.
  if (settings && settings == known) return;
  known = settings;
  m_AuraDataDict.clear();
  if (!settings) return LogError("AuraSettings is null ! ");
  for (const auto& aura : settings->m_AuraDataList) {
    // Of two auras with the same name, the later one in the list wins.
    if (aura) m_AuraDataDict[aura->m_AuraName] = aura;
  }
}

Row<AuraDataMono> GetAuraDataMono(const std::string& id) {
  if (m_AuraDataDict.empty()) Init();  // spells name auras before the first fight, too
  return Lookup(m_AuraDataDict, id);
}
void SetInvincible(bool invincible) { s_invincible = invincible; }
bool GetInvincible() { return s_invincible; }

static Row<CharData> RecordOf(const Ref<SceneObject>& fighter) {
  // Outside a stage there are no records, and the callers then do nothing.
  return StageCharSystem::instance ? StageCharSystem::instance->m_roster.GetCharDataByTransform(fighter) : nullptr;
}

int SetupAuraInChar(const Ref<SceneObject>& caster, const Ref<SceneObject>& receiver, const std::string& id, int level,
                    float dot_power, float extra_exit_time, int chain_level) {
  if (id.empty()) return kNotAdded;
  const auto aura = GetAuraDataMono(id);
  if (!aura) {
    LogWarning("=== No This Aura Id !!! === " + id);
    return kNotAdded;
  }
  const auto record = RecordOf(receiver);
  if (!record) return kNotAdded;
  // Tested before the refresh, so a fighter who has become immune cannot have a negative aura
  // prolonged either. Auras that are not negative skip this test.
  if (aura->m_IsNegative && (record->m_Immunity_All_Neagtive_AuraFlag || record->CheckAuraImmunity(id))) {
    return kImmune;
  }
  if (record->m_aura_components.contains(id)) {
    // The running aura keeps its first caster, level and extra time; those of this call are
    // dropped. The answer is kAdded even if the aura does not allow a refresh.
    if (const auto component = record->GetAuraCom(id)) component->RefreshAuraEffect();
    return kAdded;
  }
  const auto component = receiver->AddComponent<AuraComponent>();
  // Setup must come first, since EnableAura works on the settings and records it stores.
  component->Setup(caster, receiver, aura, level, dot_power, extra_exit_time, chain_level);
  component->EnableAura();
  return kAdded;
}

void AddAura_FromTrigger(const Ref<SceneObject>& receiver, const std::string& id, int level, int chain_level) {
  // With a maximum of 4, an aura from a hit starts at 2, may bring one at 3 and that one another
  // at 4; the next, at 5, is refused.
  if (GameGlobalVariables::m_MaxSpellEffectAndAuraLevel < chain_level) return;
  SetupAuraInChar(receiver, receiver, id, level, 0, 0, chain_level);
}

// ---- Hits

void ProcessAddTriggerAura(const Ref<SceneObject>& attacker, const Ref<SceneObject>& target,
                           const Row<SpellAttackHitParameterObj>& hit, const AttackResult& result) {
  if (!result.m_bDamage || result.m_bHeal) return;
  const int level = hit->m_parent->m_Level;
  // The wearer is the fighter whose own auras are being asked, so the two calls below swap the
  // parties. m_OnOther is therefore seen from the wearer's side, not the attacker's.
  const auto roll = [&](const std::vector<Row<Aura_Trigger_Info>>& auras, const auto& wearer, const auto& other) {
    for (const auto& aura : auras) {
      // A probability of 20 with 5 more per level is 35 at level 3, and a draw above that fails.
      // At 100 no draw can fail.
      if (Random::Int(0, 100) > aura->m_Probability + aura->m_Probability_Lv_Gap * level) continue;
      AddAura_FromTrigger(aura->m_OnOther ? other : wearer, aura->m_AuraId.name, level);
    }
  };
  if (const auto record = RecordOf(attacker)) roll(record->GetAttackTriggerInfos(), attacker, target);
  if (const auto record = RecordOf(target)) roll(record->GetBeAttackTriggerInfos(), target, attacker);
}

void ProcessAuraEffect(const Ref<SceneObject>& attacker, const Ref<SceneObject>& target,
                       const Row<SpellAttackHitParameterObj>& hit, const AttackResult& result) {
  const auto record = RecordOf(target);
  // The dead neither gain nor lose auras here, and the attacker's negative auras stay as well.
  if (result.m_bDead || !record || record->HP() <= 0) return;
  const auto& effect = *hit->m_src;
  const auto& spell = *hit->m_parent;
  if (effect.m_RemoveAllNegativeAura) RemoveAllNegativeAura(attacker);
  // Done before the hit's own auras are given, so that one added below is not ended by the very
  // hit that brought it.
  if (result.m_bDamage) CheckAttackTriggerDisable(attacker, target, result);
  // These removals need no luck and happen even when m_TriggerFlag is off.
  for (const auto& aura : {effect.m_DisableEffectBuffer1, effect.m_DisableEffectBuffer2}) {
    if (!aura.name.empty()) record->RemoveAuraCom(aura.name);
  }
  if (GetInvincible() || !effect.m_TriggerFlag) return;

  struct Buffer {
    const Link<AuraDataMono>& aura;
    bool for_caster;
  };
  const std::array<Buffer, 3> buffers{{{effect.m_TriggerEffectBuffer1, effect.m_CasterTrigger1},
                                       {effect.m_TriggerEffectBuffer2, effect.m_CasterTrigger2},
                                       {effect.m_TriggerEffectBuffer3, effect.m_CasterTrigger3}}};
  const int chance = effect.m_TriggerProbability + effect.m_TriggerProbability_Lv_Gap * spell.m_Level;
  // Without spell bonuses, a default set stands in, so the call below needs no second form.
  const auto bonus = spell.m_SpellAffectParam ? *spell.m_SpellAffectParam : SpellAffectParameter();
  for (const auto& [aura, for_caster] : buffers) {
    // Each aura has its own draw, cut to a whole number: at a chance of 35, a draw of 35.9 still
    // passes and 36 fails.
    if (static_cast<int>(Random::Float(0, 100)) > chance || aura.name.empty()) continue;
    if (record->m_CharInvincible_AuraFlag && aura && aura->m_IsNegative) return;
    // The attacker is the caster even when the target receives the aura, so later healing or
    // damage is reckoned from the attacker's values.
    SetupAuraInChar(attacker, for_caster ? attacker : target, aura.name, spell.m_Level, bonus.m_auraDotPower,
                    bonus.m_auraExitTime);
  }
}

void CheckAttackTriggerDisable(const Ref<SceneObject>& attacker, const Ref<SceneObject>& target,
                               const AttackResult& result) {
  // A hit that left health unchanged does not use up auras that end after attacking or being
  // attacked.
  if (result.m_bNoHpChange) return;
  if (const auto record = RecordOf(attacker)) record->RemoveAuraCom_AfterAttack();
  if (const auto record = RecordOf(target)) record->RemoveAuraCom_AfterBeAttack();
}

// ---- Records

void RemoveAura(const Ref<SceneObject>& fighter, const std::string& id) {
  if (const auto record = RecordOf(fighter)) record->RemoveAuraCom(id);
}
void RemoveAllNegativeAura(const Ref<SceneObject>& fighter) {
  if (const auto record = RecordOf(fighter)) record->RemoveAuraCom_NegativeAuras();
}

List<std::string> CollectDefaultSoundIds() { return std::vector<std::string>(); }
List<std::string> CollectDefaultParticleIds() { return std::vector<std::string>(); }

// ---- The game's own

static void AddOwn(const Ref<SceneObject>& fighter, const std::string& id) { SetupAuraInChar(fighter, fighter, id, 0); }

// No caster is given here or for the defense aura. When this aura ends, AuraComponent reports the
// charge as used.
void AddCriticalAura(const Ref<SceneObject>& fighter) { SetupAuraInChar(nullptr, fighter, MUST_CRI_AURA, 0); }
void AddDefenseAura(const Ref<SceneObject>& fighter) { SetupAuraInChar(nullptr, fighter, DEFENCE_AURA, 0); }
void RemoveDefenseAura(const Ref<SceneObject>& fighter) { RemoveAura(fighter, DEFENCE_AURA); }
// AddOwn makes the fighter its own caster, which gives the aura the record that its healing is
// reckoned from.
void AddBackHealAura(const Ref<SceneObject>& fighter) { AddOwn(fighter, BACK_HEAL_AURA); }
void RemoveBackHealAura(const Ref<SceneObject>& fighter) { RemoveAura(fighter, BACK_HEAL_AURA); }
void AddFrontHealAura(const Ref<SceneObject>& fighter) { AddOwn(fighter, FRONT_HEAL_AURA); }
void RemoveFrontHealAura(const Ref<SceneObject>& fighter) { RemoveAura(fighter, FRONT_HEAL_AURA); }
void AddInvincibleAura_Rolling(const Ref<SceneObject>& fighter) { AddOwn(fighter, ROLLING_INVIN_AURA); }
void AddInvincibleAura_ChangeTeamPlayer(const Ref<SceneObject>& fighter) { AddOwn(fighter, CHANGE_PLAYER_INVIN_AURA); }

}  // namespace AuraSystem
