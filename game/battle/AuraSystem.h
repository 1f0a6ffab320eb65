// Gives fighters their auras: from hits, by chance, from what they wear, and the game's own by name.
#pragma once

#include "game/battle/AuraDataMono.h"

class AuraComponent;
struct AttackResult;
struct SpellAttackHitParameterObj;

namespace AuraSystem {

// clang-format off
inline const std::string
    DEFENCE_AURA = "Defense", MUST_CRI_AURA = "MustCritical",
    BACK_HEAL_AURA = "BackHeal", FRONT_HEAL_AURA = "FrontHeal",
    ROLLING_INVIN_AURA = "Roll_Invincible", CHANGE_PLAYER_INVIN_AURA = "Change_Invincible";
// clang-format on

inline OrderedMap<std::string, Row<AuraDataMono>> m_AuraDataDict;  // by id

void Init();  // reads the settings, again when there are newer ones
Row<AuraDataMono> GetAuraDataMono(const std::string& id);

// While it is on, no hit brings an aura, and none heals or hurts.
void SetInvincible(bool invincible);
bool GetInvincible();

enum Result { kNotAdded, kAdded, kImmune };
// An aura that the receiver has already is refreshed.
int SetupAuraInChar(const Ref<SceneObject>& caster, const Ref<SceneObject>& receiver, const std::string& id, int level,
                    float dot_power = 0, float extra_exit_time = 0, int chain_level = 2);
// The receiver counts as the caster. Auras that bring auras end at a chain of m_MaxSpellEffectAndAuraLevel.
void AddAura_FromTrigger(const Ref<SceneObject>& receiver, const std::string& id, int level, int chain_level = 2);

// What a hit brings by chance, then what it brings by itself.
void ProcessAddTriggerAura(const Ref<SceneObject>& attacker, const Ref<SceneObject>& target,
                           const Row<SpellAttackHitParameterObj>& hit, const AttackResult& result);
void ProcessAuraEffect(const Ref<SceneObject>& attacker, const Ref<SceneObject>& target,
                       const Row<SpellAttackHitParameterObj>& hit, const AttackResult& result);
void CheckAttackTriggerDisable(const Ref<SceneObject>& attacker, const Ref<SceneObject>& target,
                               const AttackResult& result);

void RemoveAura(const Ref<SceneObject>& fighter, const std::string& id);
void RemoveAllNegativeAura(const Ref<SceneObject>& fighter);

List<std::string> CollectDefaultSoundIds();
List<std::string> CollectDefaultParticleIds();

// ---- The game's own
void AddCriticalAura(const Ref<SceneObject>& fighter);
void AddDefenseAura(const Ref<SceneObject>& fighter);
void RemoveDefenseAura(const Ref<SceneObject>& fighter);
void AddBackHealAura(const Ref<SceneObject>& fighter);
void RemoveBackHealAura(const Ref<SceneObject>& fighter);
void AddFrontHealAura(const Ref<SceneObject>& fighter);
void RemoveFrontHealAura(const Ref<SceneObject>& fighter);
void AddInvincibleAura_Rolling(const Ref<SceneObject>& fighter);
void AddInvincibleAura_ChangeTeamPlayer(const Ref<SceneObject>& fighter);

}  // namespace AuraSystem
