#include "game/missing/ui.h"

#include "game/app/MenuSoundManager.h"
#include "game/data/StringTable.h"
#include "game/net/AppNetworkSystem.h"
#include "game/ui/MenuManager.h"

REGISTER(AutoReleaseAtlas)
REGISTER(MainMenuUIManager)
REGISTER(CharInfoUnit)
REGISTER(ItemHintUnit)
REGISTER(ItemInfoUnit)
REGISTER(AdventureUIManager)
REGISTER(AdventureEvent_Base)

void MainMenuUIManager::OnClickReturn() {
  MenuSoundManager::PlaySound("OPEN");
  if (!MenuManager::ExecuteLeaveMenuCallback()) {
    AppNetworkSystem::ShowMsgBox(StringTable::GetStringByKey("TEAM_MUST_HAVE_LEADER"));
  } else if (!MenuManager::ExecuteMenuCallback()) {
    MenuManager::instance->BackToLastPopupMenu();
  }
}
