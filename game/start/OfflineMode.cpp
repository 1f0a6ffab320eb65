/*
 * Loads the texts, sprite names and game data that a scene needs when it runs offline, and tells
 * whether four groups of static data are ready. SystemStuff starts the loading when it awakes, if
 * the offline flag is set.
 */
#include "game/start/OfflineMode.h"

#include "game/app/GameGlobalVariables.h"
#include "game/assets/SpriteNameTable.h"
#include "game/data/GameDataSystem.h"
#include "game/data/StringTable.h"
#include "game/net/operations/static_tables.h"

REGISTER(SystemStuff)

void OfflineMode::SetOffLineMode() {
  static bool s_bInited = false;
  // The flag is set before the work begins, so later calls return here, even if the first one was
  // broken off.
  if (std::exchange(s_bInited, true)) return;
  StringTable::Init();
  SpriteNameTable::Init();
  GameDataSystem::Initial();
  GameDataSystem::ReloadSettings();
  LogInfo("offline: there is what the application brings along, and none of the server's tables");
}

bool OfflineMode::IsOfflineModeReady() {
  return GetStaticTable_Basic::s_bDataReady && GetStaticTable_Character::s_bDataReady &&
         GetStaticTable_Stage::s_bDataReady && GetStaticMessageHandler::s_bDataReady;
}

void SystemStuff::Awake() {
  if (GameGlobalVariables::m_bOfflineMode) OfflineMode::SetOffLineMode();
}
