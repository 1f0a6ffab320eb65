#include "game/battle/AuraComponent.h"

REGISTER(AuraComponent)

void AuraComponent::Setup(const Ref<SceneObject>&, const Ref<SceneObject>&, const Row<AuraDataMono>&, int, int, float,
                          int) {}
void AuraComponent::EnableAura() {}
void AuraComponent::RefreshAuraEffect() {}
void AuraComponent::DisableAura() {}
void AuraComponent::DispatchDisableAura() {}
void AuraComponent::Update() {}
float AuraComponent::CheckAbsoptionValue(float damage) { return damage; }
float AuraComponent::GetAuraEffectValue(const Row<CharData>&, int) const { return 0; }
float AuraComponent::GetAuraEffectPercentage(const Row<CharData>&, int) const { return 0; }
float AuraComponent::GetTriggerHpValue(const Row<CharData>&) const { return 0; }
float AuraComponent::GetTriggerHpPercentage(const Row<CharData>&) const { return 0; }
float AuraComponent::GetTriggerHpByRev(const Row<CharData>&) const { return 0; }
