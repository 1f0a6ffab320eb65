/*
 * Connects the handlers for stock, sales and piece exchange with their numbers and turns the big
 * stock answer into local data. RebuildData clears the old stock and then runs its steps in a
 * fixed order: heroes come before teams, because remembered teams are checked against the heroes
 * owned. FillTeams and TellServerOfTeams read the same server rows, first to fill gaps in the
 * local teams, at the end to find out which teams the server has differently. The treasure sale
 * and the used item add a little work of their own around the shared handling.
 */
#include "game/net/operations/warehouse.h"

#include "game/app/MessageBox.h"
#include "game/data/GameDataSystem_items.h"
#include "game/data/GameDataSystem_teams.h"
#include "game/data/GameDataSystem_training.h"
#include "game/data/GameDataSystem_warehouse.h"
#include "game/data/StringTable.h"
#include "game/net/AppNetworkSystem_campaign.h"
#include "game/net/StoreSteps.h"

ENTER_HANDLER(23, GetAccountWareHouseHandler)
ENTER_HANDLER(39, ChangePieceToEquipHandler)
ENTER_HANDLER(40, ChangePieceToSpellHandler)
ENTER_HANDLER(41, ChangePieceToFusionHandler)
ENTER_HANDLER(48, SellEquipHandler)
ENTER_HANDLER(49, SellSpellBookHandler)
ENTER_HANDLER(50, SellCharHandler)
ENTER_HANDLER(51, SellPieceHandler)
ENTER_HANDLER(52, SellTreasureHandler)
ENTER_HANDLER(59, UseStoreItemHandler)

// What the device remembers of a team counts before what the server does, as long as its heroes are still there.
static void FillTeams(const List<Row<t_account_team>>& server_teams) {
  using namespace GameDataSystem;
  ReadTeamFromClient();
  // Of the remembered teams, these three are held against the stock. One that names a hero no
  // longer owned is emptied, which lets the server's row fill it below.
  for (const int type : {TEAM_TYPE::STAGE_TEAM, TEAM_TYPE::PVPB_TEAM, TEAM_TYPE::PVPC_TEAM}) {
    const auto team = GetFightTeam(type);
    if (team && !CheckTeamCharInWarehouse(team)) team->ClearCharSn();
  }
  for (const auto& row : server_teams) {
    if (!row) continue;
    // The rows are shared with TellServerOfTeams, so what is built here is also what that later
    // comparison sees.
    row->BuildTeamSns();
    const auto team = GetFightTeam(row->team_id);
    // A team that still has members keeps them, even if the server's row differs.
    if (team && team->IsEmpty()) team->Copy(*row);
  }
}

// Whoever is shown in a team is to learn in it, and the last changes may never have reached the server.
static void TellServerOfTeams(const List<Row<t_account_team>>& server_teams) {
  using namespace GameDataSystem;
  // Counts through the types, so their numbers must stay consecutive between these two.
  for (int type = TEAM_TYPE::STAGE_TEAM; type <= TEAM_TYPE::FORCE_WAR_TEAM; ++type) {
    const auto team = GetFightTeam(type);
    const auto known = std::ranges::find_if(server_teams, [&](auto& row) { return row && row->team_id == type; });
    const bool knows = known != server_teams.end();
    // Without a server row, knows is false and known must not be read; the order of the tests sees
    // to that.
    if (!team || (knows && CheckNowFightTeam(*known, type))) continue;
    // A local team without a leader is not reported while the server has a row for it; SyncTeam
    // gets that row instead.
    if (knows && team->HasNoLeader()) {
      SyncTeam(type, *known);
    } else {
      AppNetworkSystem::AccountTeam(type);
    }
  }
}

Routine GetAccountWareHouseHandler::RebuildData(Row<WWWResponse> response) {
  using namespace GameDataSystem;
  const StoreSteps<GetAccountWareHouseHandler> steps{
      [](auto&) { ClearWareHouse(); },
      [](auto& r) { AddWarehouseChar(r.account_warehouse_char_rows); },
      [](auto& r) { FillTeams(r.account_team_rows); },
      [](auto& r) { own::m_account_training_rooms = r.account_training_room_rows; },
      [](auto& r) {
        for (const auto& row : r.account_warehouse_spell_book_rows) AddWarehouseSpellBook(row);
      },
      [](auto& r) {
        AddWarehouseEquips_Mine(r.account_warehouse_equip_weapon_rows, r.account_warehouse_equip_armor_rows,
                                r.account_warehouse_equip_acc_rows, r.account_warehouse_equip_artifact_rows);
      },
      [](auto& r) {
        for (const auto& row : r.account_warehouse_fusion_item_rows) AddWarehouseFusionItemData(row);
      },
      [](auto& r) {
        for (const auto& row : r.account_warehouse_store_item_rows) AddWarehouseStoreItemData(row);
      },
      [](auto& r) {
        for (const auto& row : r.account_warehouse_pieces_rows) AddWarehousePiecesItemData(row);
      },
      [](auto& r) {
        for (const auto& row : r.account_warehouse_artifact_pieces_rows) AddWarehouseArtifactPiecesItemData(row);
      },
      [](auto& r) { TellServerOfTeams(r.account_team_rows); },  // whose bonds count what heroes wear
  };
  // The response is moved away here, so nothing may read it after this call.
  return FillAtOnce<GetAccountWareHouseHandler>(std::move(response), steps);
}

void SellTreasureHandler::HandleResponse() {
  // The test for an answer comes first, as a failed connection may leave nothing to read logs
  // from.
  if (m_current->response && !Succeeded()) GameDataSystem::DbLogProcess(response().logs);
  Handler::HandleResponse();
}

void UseStoreItemHandler::OnSuccess() {
  // The answer does not name the item, so it is looked up by the id that was sent; an unknown id
  // just shows no message.
  const auto item = GameDataSystem::GetItemDef(sent().item_id);
  if (item && item->sub_type == ITEM_TYPE::MONTHLY_COUPON) {
    ShowMessageBox(StringTable::GetStringByKey("USED_MONTHLY_COUPON"));
  }
  Handler::OnSuccess();
}
