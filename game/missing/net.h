// What the network layer needs and other folders do not have yet.
#pragma once

#include "game/app/AppExceptionManager.h"
#include "game/app/AppManager.h"
#include "game/app/AppTime.h"
#include "game/app/GameGlobalVariables.h"
#include "game/data/StringTable.h"
#include "game/game.h"

namespace AppNetworkSystem {
void UpdateTimers();
void DoRefreshAccountSession();
}  // namespace AppNetworkSystem

namespace GameDataSystem {
void DbLogProcess(const List<std::string>& logs);
}
