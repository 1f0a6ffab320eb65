#include "game/battle/AuraSystem.h"

void AuraSystem::Init() {}
Row<AuraDataMono> AuraSystem::GetAuraDataMono(const std::string&) { return nullptr; }
void AuraSystem::SetInvincible(bool) {}
bool AuraSystem::GetInvincible() { return false; }
int AuraSystem::SetupAuraInChar(const Ref<SceneObject>&, const Ref<SceneObject>&, const std::string&, int, int, float,
                                int) {
  return 0;
}
void AuraSystem::AddAura_FromTrigger(const Ref<SceneObject>&, const std::string&, int, int) {}
void AuraSystem::ProcessAddTriggerAura(const Ref<SceneObject>&, const Ref<SceneObject>&,
                                       const Row<SpellAttackHitParameterObj>&, const AttackResult&) {}
void AuraSystem::ProcessAuraEffect(const Ref<SceneObject>&, const Ref<SceneObject>&,
                                   const Row<SpellAttackHitParameterObj>&, const AttackResult&) {}
void AuraSystem::CheckAttackTriggerDisable(const Ref<SceneObject>&, const Ref<SceneObject>&, const AttackResult&) {}
void AuraSystem::RemoveAura(const Ref<SceneObject>&, const std::string&) {}
void AuraSystem::RemoveAllNegativeAura(const Ref<SceneObject>&) {}
bool AuraSystem::CheckInvincibleAura(const Ref<SceneObject>&) { return false; }
bool AuraSystem::CheckImmunityCritical(const Ref<SceneObject>&) { return false; }
Ref<AuraComponent> AuraSystem::GetAuraComponentByAuraId(const Row<CharData>&, const std::string&) { return nullptr; }
List<std::string> AuraSystem::CollectDefaultSoundIds() { return nullptr; }
List<std::string> AuraSystem::CollectDefaultParticleIds() { return nullptr; }
void AuraSystem::AddCriticalAura(const Ref<SceneObject>&) {}
void AuraSystem::RemoveCriticalAura(const Ref<SceneObject>&) {}
void AuraSystem::AddDefenseAura(const Ref<SceneObject>&) {}
void AuraSystem::RemoveDefenseAura(const Ref<SceneObject>&) {}
void AuraSystem::AddBackHealAura(const Ref<SceneObject>&) {}
void AuraSystem::RemoveBackHealAura(const Ref<SceneObject>&) {}
void AuraSystem::AddFrontHealAura(const Ref<SceneObject>&) {}
void AuraSystem::RemoveFrontHealAura(const Ref<SceneObject>&) {}
void AuraSystem::AddInvincibleAura_Rolling(const Ref<SceneObject>&) {}
void AuraSystem::AddInvincibleAura_ChangeTeamPlayer(const Ref<SceneObject>&) {}
void AuraSystem::AddBurstAura(const Ref<SceneObject>&) {}
void AuraSystem::RemoveBurstAura(const Ref<SceneObject>&) {}
void AuraSystem::AddBurstInvincibleAura(const Ref<SceneObject>&) {}
void AuraSystem::RemoveBurstInvincibleAura(const Ref<SceneObject>&) {}
void AuraSystem::AddBonusATKAura(const Ref<SceneObject>&) {}
void AuraSystem::AddBonusDEFAura(const Ref<SceneObject>&) {}
void AuraSystem::AddBonusRandomATKAura(const Ref<SceneObject>&) {}
void AuraSystem::AddBonusRandomDEFAura(const Ref<SceneObject>&) {}
