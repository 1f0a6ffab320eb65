/*
 * Marks a tutorial as passed once the server has accepted it, and after the last one fetches the
 * online reward data so that its display can be refreshed.
 */
#include "game/net/operations/tutorial.h"

#include "game/app/GameEventManager.h"
#include "game/data/TeachingManager_learnt.h"
#include "game/net/AppNetworkSystem.h"
#include "game/net/AppNetworkSystem_journeys.h"
#include "game/net/GameEventDef_net.h"

ENTER_HANDLER(182, AccountTutorialStartHandler)
ENTER_HANDLER(183, AccountTutorialPartHandler)
ENTER_HANDLER(184, UpdateAccountTutorialHandler)

void UpdateAccountTutorialHandler::OnSuccess() {
  Handler::OnSuccess();
  TeachingManager::Pass(sent().tutorial_id);
  if (sent().tutorial_id != static_cast<int>(TeachingDef::FINISH)) return;
  // The event goes out from the callback, not right after the call, and whatever arguments the
  // callback gets.
  AppNetworkSystem::GetOnlineRewardData(
      {this, [](const Row<WWWResponse>&, int, const std::string&) { dispatchEvent(Event::REFRESH_ONLINE_REWARD); }});
}
