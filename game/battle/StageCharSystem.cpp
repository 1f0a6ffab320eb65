#include "game/battle/StageCharSystem.h"

REGISTER(StageCharSystem)

void StageCharSystem::Init() {}
void StageCharSystem::DestroySelf() {}
bool StageCharSystem::CheckGamePlaying() const { return false; }
bool StageCharSystem::m_bFriendCalling() const { return false; }
void StageCharSystem::m_bFriendCalling(bool) {}
bool StageCharSystem::m_bFriendTimeUp() const { return false; }
void StageCharSystem::m_bFriendTimeUp(bool) {}
StageCharSystem::Fighter StageCharSystem::GetPlayer(int) const { return {}; }
StageCharSystem::Fighter StageCharSystem::GetOpponent(int) const { return {}; }
StageCharSystem::Fighter StageCharSystem::GetPlayerSupporter(int) const { return {}; }
StageCharSystem::Fighter StageCharSystem::GetEnemySupporter(int) const { return {}; }
StageCharSystem::Fighter StageCharSystem::GetSupporter(int, bool) const { return {}; }
StageCharSystem::Fighter StageCharSystem::GetFirstPlayer() const { return {}; }
StageCharSystem::Fighter StageCharSystem::GetFirstEnemy() const { return {}; }
Row<CharData> StageCharSystem::GetCharDataByTransform(const Fighter&) const { return {}; }
void StageCharSystem::StartFriend() {}
void StageCharSystem::StopFriend() {}
void StageCharSystem::TriggerAreaActive() {}
void StageCharSystem::CacheCurrentPlayerFightComponent() {}
void StageCharSystem::RefreshSpellPanelForCurrentPlayer() {}
void StageCharSystem::ClearPowerExplosionProcess() {}
void StageCharSystem::ChangeAutoPlayerAI(bool) {}
void StageCharSystem::PlayAddTutorialAura(int) {}
void StageCharSystem::Tutorial() {}
void StageCharSystem::ReadyToExitStage() {}
void StageCharSystem::AfterTutorialStage() {}
void StageCharSystem::OnABLoadDone_ReadyToLoadStage(const std::string&, const std::shared_ptr<Bundle>&) {}
void StageCharSystem::Release() {}
void StageCharSystem::ReleaseChar(const Fighter&) {}
void StageCharSystem::ReleaseEnemies() {}
void StageCharSystem::ReleaseNpc() {}
Routine StageCharSystem::StageCharSystem_StartProcess() { co_return; }
void StageCharSystem::InitPlayerDummy() {}
void StageCharSystem::UpdatePlayerDummy() {}
void StageCharSystem::UpdateCheckChangePlayer() {}
void StageCharSystem::StopFight() {}
void StageCharSystem::OnGameEnd() {}
void StageCharSystem::OnPowerExplosionStarting() {}
void StageCharSystem::OnPowerExplosionEnding() {}
void StageCharSystem::OnStageCharStarting() {}
void StageCharSystem::OnScreenStartFadeIn(GameEvent&) {}
void StageCharSystem::OnScreenFadeInDone(GameEvent&) {}
void StageCharSystem::OnStageReady(GameEvent&) {}
void StageCharSystem::OnGameStart(GameEvent&) {}
void StageCharSystem::OnGameWin(GameEvent&) {}
void StageCharSystem::OnGameOver(GameEvent&) {}
void StageCharSystem::OnPlayerEnterPortal(GameEvent&) {}
void StageCharSystem::OnPlayerEnterPortalDone(GameEvent&) {}
void StageCharSystem::OnStageClear(GameEvent&) {}
void StageCharSystem::OnAllStageClear(GameEvent&) {}
void StageCharSystem::OnDailyBossEnd(GameEvent&) {}
void StageCharSystem::OnReadyToLoadNextStage(GameEvent&) {}
void StageCharSystem::OnFightPause(GameEvent&) {}
void StageCharSystem::OnFightResume(GameEvent&) {}
void StageCharSystem::OnGameGiveUp(GameEvent&) {}
