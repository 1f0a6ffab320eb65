/*
 * Replaces the stored adventure records with the rows of each good answer.
 */
#include "game/net/operations/adventures.h"

#include "game/data/GameDataSystem_journeys.h"
#include "game/net/AppNetworkSystem.h"

ENTER_HANDLER(178, GetAccountAdventureDataHandler)
ENTER_HANDLER(179, ConfirmAdventureRecordHandler)

void GetAccountAdventureDataHandler::OnSuccess() {
  // Without the clearing, records missing from the new answer would stay behind.
  GameDataSystem::own::m_account_adventure_records_dict.clear();
  GameDataSystem::AddAccountAdvRecordRows(response().record_rows, false);
}
