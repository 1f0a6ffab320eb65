/*
 * Sends the requests that improve equipment. Only a star-up needs more than the base class: it
 * also refreshes the achievements that depend on it.
 */
#include "game/net/operations/equipment.h"

#include "game/app/GameEventManager.h"
#include "game/data/GameDataSystem_missions.h"
#include "game/data/GameEventDef_data.h"
#include "game/net/AppNetworkSystem.h"

ENTER_HANDLER(30, StrengthenEquipHandler)
ENTER_HANDLER(32, StrengthenArtifactHandler)
ENTER_HANDLER(43, ForgingEquipHandler)
ENTER_HANDLER(44, StarUpEquipHandler)
ENTER_HANDLER(45, EnchantingEquipHandler)

void StarUpEquipHandler::OnSuccess() {
  constexpr int kStars = 16;  // the group of achievements for them
  Handler::OnSuccess();
  // Runs after the base class has taken in the answer, and before the event, so that listeners
  // find the new status.
  GameDataSystem::RefreshAccountAchievementStatus_ByGroup(kStars, response().sub_type);
  dispatchEvent(Event::REFRESH_ACHIEVEMENT);
}
