#include "game/battle/StageCharSystem.h"

void StageCharSystem::SetPlayerIntoStage(const Fighter&, bool) {}
void StageCharSystem::SetPlayerOutOfStage(const Fighter&) {}
void StageCharSystem::SetOpponentIntoStage(const Fighter&, bool) {}
void StageCharSystem::SetOpponentOutOfStage(const Fighter&) {}
void StageCharSystem::SetSupporterIntoStage(const Fighter&, bool) {}
void StageCharSystem::SetSupporterOutOfStage(const Fighter&, bool) {}
bool StageCharSystem::ChangePlayerRequest(int) { return false; }
bool StageCharSystem::ChangePlayerTeam1() { return false; }
bool StageCharSystem::ChangePlayerTeamToIndex(int) { return false; }
bool StageCharSystem::ChangePlayerToNext() { return false; }
bool StageCharSystem::ChangePlayerToPrev() { return false; }
bool StageCharSystem::ChangePlayerTo(const std::string&) { return false; }
int StageCharSystem::GetPlayerIndex(const std::string&) const { return 0; }
bool StageCharSystem::StartChangePlayerProcess(int) { return false; }
void StageCharSystem::ShiftPlayers(int) {}
void StageCharSystem::SwapPlayer(int, int) {}
int StageCharSystem::GetTeamPlayerCountMax() const { return 0; }
StageCharSystem::Fighter StageCharSystem::GetTeamLeader(bool) const { return {}; }
void StageCharSystem::RefreshSpellPanelForCurrentPlayer_WithGCD() {}
bool StageCharSystem::HasFriendTransform(int) const { return false; }
bool StageCharSystem::IsFriendShown(int) const { return false; }
bool StageCharSystem::IsFriendShowing(int) const { return false; }
float StageCharSystem::GetFriendCDTime(int) const { return 0; }
bool StageCharSystem::ShowFriend(int, const Ref<SceneObject>&) { return false; }
void StageCharSystem::HideFriend(int) {}
bool StageCharSystem::CallFriendFight(int, const Ref<SceneObject>&) { return false; }
void StageCharSystem::FriendTimeUp() {}
void StageCharSystem::OnPowerExplosion_HideFriendModel() {}
void StageCharSystem::OnPowerExplosion_ShowFriendModel() {}
bool StageCharSystem::CheckAttackValid() const { return false; }
bool StageCharSystem::CallPlayerTeamSupporterToFight(int) { return false; }
bool StageCharSystem::ShowSupporterToFight(const Fighter&, bool) { return false; }
bool StageCharSystem::ShowSupporterToFight(int, bool) { return false; }
void StageCharSystem::HideSupporter(const Fighter&) {}
void StageCharSystem::HideSupporter(int, bool, bool) {}
void StageCharSystem::HideSupporter_Delay(const Fighter&, float) {}
void StageCharSystem::HideSupporter_Delay_Process() {}
bool StageCharSystem::IsSupporterSpellIsAttackToSelf(const Fighter&) const { return false; }
bool StageCharSystem::IsSupporterAttackSelfOrMyTeam(int) const { return false; }
void StageCharSystem::OnPlayerChangeChar(GameEvent&) {}
void StageCharSystem::OnOpponentChangeChar(GameEvent&) {}
void StageCharSystem::AutoCallFriend(GameEvent&) {}
void StageCharSystem::OnDisappearSupporter(GameEvent&) {}
void StageCharSystem::OnPvpCallSupporter(GameEvent&) {}
