#include "game/battle/StageCharSystem.h"

bool StageCharSystem::InitPlayerObj(const Fighter&, const std::string&, const std::string&, bool) { return false; }
bool StageCharSystem::InitFriendObj(const Fighter&, const std::string&, const std::string&, bool) { return false; }
bool StageCharSystem::InitSupportObj(const Fighter&, int, const std::string&, bool, const std::string&, bool) { return false; }
bool StageCharSystem::InitEnemyObj(const Fighter&, bool, const std::string&) { return false; }
bool StageCharSystem::InitOpponentObj(const Fighter&, const std::string&, const std::string&) { return false; }
bool StageCharSystem::InitEscortGuardPlayerObj(const Fighter&, const std::string&, const std::string&, bool) { return false; }
bool StageCharSystem::InitEscortGuardHourseObj(const Fighter&, const std::string&) { return false; }
bool StageCharSystem::InitNpcObj(const Fighter&, const Row<CP_params>&) { return false; }
Row<CharData> StageCharSystem::GetCharData(int) const { return {}; }
Row<CharData> StageCharSystem::GetCharData_FromStaticCache(const std::string&) { return {}; }
void StageCharSystem::InitTriggerAruas() {}
void StageCharSystem::ClearTeamAuraDatas() {}
void StageCharSystem::SetEnemyIntoStage(const Fighter&, bool, bool) {}
StageCharSystem::Fighter StageCharSystem::ShowEnemy(const std::string&) { return {}; }
void StageCharSystem::HideEnemy(const std::string&) {}
void StageCharSystem::SetNpcIntoStage(const Fighter&) {}
void StageCharSystem::SetNpcOutOfStage(const Fighter&) {}
void StageCharSystem::EnableCharacters(const Fighters&, bool) {}
void StageCharSystem::EnableCharacter(const Fighter&, bool) {}
void StageCharSystem::StartCharactersPause() {}
void StageCharSystem::StopCharactersPause() {}
void StageCharSystem::StartCharacterPause(const Fighter&) {}
void StageCharSystem::StopCharacterPause(const Fighter&) {}
StageCharSystem::Fighter StageCharSystem::GetBoss() { return {}; }
float StageCharSystem::GetBossHitedDamage() { return 0; }
bool StageCharSystem::Show_Robber() { return false; }
void StageCharSystem::CreateChar_EditorMode() {}
bool StageCharSystem::ChangePlayerAI(int, const std::string&) { return false; }
void StageCharSystem::SetupPlayerAnimatorController(int, bool) {}
void StageCharSystem::OnAllAbUpdateDone(int) {}
bool StageCharSystem::FindFightComponent(const Fighter&, Ref<FightComponent>&, Row<CharData>&) const { return false; }
Ref<FightComponent> StageCharSystem::BindFightComponent(const Fighter&, const Row<CharData>&, bool) { return {}; }
Row<CharData> StageCharSystem::Init_Player_Data(const Ref<CharDataLink>&, const std::string&) { return {}; }
Row<CharData> StageCharSystem::Init_Enemy_Data(const Ref<CharDataLink>&, const Ref<CharDataLinkExtra>&, bool) { return {}; }
Row<CharData> StageCharSystem::Init_Opponent_Data(const Ref<CharDataLink>&, const std::string&) { return {}; }
Row<CharData> StageCharSystem::Init_Npc_Data(const Ref<CharDataLink>&) { return {}; }
Row<CharData> StageCharSystem::InitCharData(const Ref<CharDataLink>&, const Ref<CharDataLinkExtra>&, const std::string&, GameMode) { return {}; }
void StageCharSystem::CacheCharDataInstance(const Fighter&, const Row<CharData>&) {}
void StageCharSystem::AddToStaticCache_CharData(const Row<CharData>&) {}
void StageCharSystem::AddToStaticCache_PlayerCharData(const Row<CharData>&) {}
void StageCharSystem::SetupPassiveSpell(const Fighter&, const Row<CharData>&, bool, bool, bool) {}
void StageCharSystem::CheckTeamEffect(bool, bool, bool, const std::string&, int) {}
void StageCharSystem::SetupEquipAuras(const Fighter&, const std::string&) {}
void StageCharSystem::SetupEscortAuras(const Fighter&, int) {}
void StageCharSystem::SetBounsEffect_Friend(const Fighter&) {}
void StageCharSystem::OnStageCharShowingNextFrame() {}
void StageCharSystem::OnStageCharStartingAnimationDone(const Argument&) {}
