/*
 * Sets up texts, sprite names and game data once for a run without a server, started by
 * SystemStuff when offline mode is on.
 */
#include "game/app/OfflineMode.h"

#include "game/app/GameGlobalVariables.h"
#include "game/data/GameDataSystem.h"
#include "game/data/StringTable.h"
#include "game/assets/SpriteNameTable.h"
#include "game/missing/app.h"

REGISTER(SystemStuff)

void OfflineMode::SetOffLineMode() {
  static bool s_bInited = false;
  // The flag is set before the work begins, so each later call returns at once.
  if (std::exchange(s_bInited, true)) return;
  StringTable::Init();
  SpriteNameTable::Init();
  GameDataSystem::Initial();
  GameDataSystem::ReloadSettings();
  LogInfo("offline: there is what the application brings along, and none of the server's tables");
}

bool OfflineMode::IsOfflineModeReady() { return GameDataSystem::IsReady(); }

void SystemStuff::Awake() {
  if (GameGlobalVariables::m_bOfflineMode) OfflineMode::SetOffLineMode();
}
