#include "game/battle/StageCharSystem.h"

bool StageCharSystem::PlayerAttack1(bool) { return false; }
bool StageCharSystem::PlayerSpellAttack1(bool, bool) { return false; }
bool StageCharSystem::PlayerSpellAttack2(bool, bool) { return false; }
bool StageCharSystem::PlayerSpellAttack3(bool, bool) { return false; }
bool StageCharSystem::PlayerRolling() { return false; }
bool StageCharSystem::CharacterGeneralAttack(const Fighter&, int, bool) { return false; }
bool StageCharSystem::CharacterSpellAttack(const Fighter&, int, bool, bool) { return false; }
void StageCharSystem::CallAIMoveToAttack(const Fighter&, int, const Fighter&) {}
void StageCharSystem::CallAIMoveToSpell(const Fighter&, int, const Fighter&) {}
bool StageCharSystem::StartPreparePowerExplosionSkill() { return false; }
void StageCharSystem::ForceStartPowerExplosionSkill() {}
void StageCharSystem::AddUserInputEvent() {}
StageCharSystem::Fighter StageCharSystem::PickupNearestEnemy(float, bool) { return {}; }
std::string StageCharSystem::GetChar_NormalSkill_SpellId(const Fighter&, int) const { return {}; }
float StageCharSystem::GetChar_NormalSkill_SpellCD(const Fighter&, int) const { return 0; }
void StageCharSystem::OnTutorial_ClearSubSpellCD() {}
void StageCharSystem::OnTutorial_ClearTeamMemberCD() {}
void StageCharSystem::OnPowerSpellStart(GameEvent&) {}
void StageCharSystem::OnPowerSpellEnd(GameEvent&) {}
