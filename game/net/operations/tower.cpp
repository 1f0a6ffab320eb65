/*
 * Keeps the tower's state in GameDataSystem in step with the server: its floors, the guards and
 * keepers, the player's heroes and the shop. Loading the tower fills floors, guards and keepers;
 * asking for an opponent or a keeper then brings a team with its heroes. Starting a match stores a
 * stage key, and saving the fight refreshes missions and achievements. Several handlers also call
 * Handler::OnSuccess, some before their own changes and some after, and that order decides what
 * the base step finds.
 */
#include "game/net/operations/tower.h"

#include "game/app/GameGlobalMode.h"
#include "game/data/FightPoint.h"
#include "game/data/GameDataSystem_arenas.h"
#include "game/data/GameDataSystem_heroes.h"
#include "game/data/GameDataSystem_missions.h"
#include "game/data/GameDataSystem_shops.h"
#include "game/data/GameDataSystem_teams.h"
#include "game/net/AppNetworkSystem.h"
#include "game/net/Opponents.h"
#include "game/net/ShopRows.h"
#include "game/net/operations/fights.h"

ENTER_HANDLER(151, PVPC_GetStageDef_Handler)
ENTER_HANDLER(152, PVPC_GetData_Handler)
ENTER_HANDLER(153, PVPC_ResetData_Handler)
ENTER_HANDLER(154, PVPC_GetOpponentCharData_Handler)
ENTER_HANDLER(155, PVPC_GetKeeperData_Handler)
ENTER_HANDLER(156, PVPC_UpdateMyTeam_Handler)
ENTER_HANDLER(157, PVPC_GetMyWarehouseCharData_Handler)
ENTER_HANDLER(158, PVPC_SaveFightResult_Handler)
ENTER_HANDLER(159, PVPC_StartMatch_Handler)
ENTER_HANDLER(160, PVPC_ReviveChar_Handler)
ENTER_HANDLER(161, PVPC_GetReward_Handler)
ENTER_HANDLER(162, PVPC_GetAccountPvpcShopHandler)
ENTER_HANDLER(163, PVPC_RefreshAccountPvpcShopHandler)
ENTER_HANDLER(164, PVPC_BuyPvpcShopItemHandler)
ENTER_HANDLER(165, PVPC_QuickPlay_Handler)

void PVPC_StartMatch_Handler::OnSuccess() {
  // The key is kept in the static of the ordinary stage start, so both kinds of fight share one
  // place and the latest start wins. It is set before the base step, which can thus already rely
  // on it.
  PlayStageStartHandler::m_stage_key = response().stage_key;
  Handler::OnSuccess();
}

void PVPC_GetStageDef_Handler::OnSuccess() { GameDataSystem::BuildPVPC_StageData(response().stage_data); }

void PVPC_GetData_Handler::OnSuccess() {
  if (const auto& records = response().stage_records) {
    // Starts over with a row that has win at 1 and defaults elsewhere, but just when the answer
    // brings records.
    GameDataSystem::own::m_pvpc_stage_records_clone = MakeRow(t_pvp_c_stage_records{.win = 1});
    GameDataSystem::BuildPVPC_StageRecords(records);
  }
  GameDataSystem::SetupPVPC_OpponentCharData(response().opponent_warehouse_chars);
  GameDataSystem::SetupPVPC_TowerKeeper(response().tower_keepers);
}

void PVPC_ResetData_Handler::HandleResponse() {
  const auto& answer = m_current->response;
  // Negative codes are shown here, before the base handling: -3 brings up a message, 0 doesn't.
  // The answer is tested first because it may be missing.
  if (answer && answer->err_code < 0) AppNetworkSystem::ShowErrorMessage(answer->err_code, "");
  Handler::HandleResponse();
}
void PVPC_ResetData_Handler::OnSuccess() {
  GameDataSystem::ResetPVPC_RelatedData();
  Handler::OnSuccess();
}

void PVPC_GetOpponentCharData_Handler::OnSuccess() {
  // Without heroes the handler stops before it touches anything, and the former opponent team
  // stays.
  if (!HasHeroes(*m_current, response().m_chars, "PVP_C_OPPONENT_TEAM_DATA_ERROR")) return;
  TakeHeroes(response());
  // The row starts with the guid and 0 and must be in place before TakeTeam, which fills it
  // through the pointer.
  GameDataSystem::own::m_pvpc_opponent_team = MakeRow(t_account_team(response().guid, 0));
  TakeTeam(response(), *GameDataSystem::m_pvpc_opponent_team);
}

void PVPC_GetKeeperData_Handler::OnSuccess() {
  const auto& r = response();
  if (!HasHeroes(*m_current, r.m_chars, "PVP_C_OPPONENT_TEAM_DATA_ERROR")) return;
  TakeHeroes(r);
  GameDataSystem::BuildPVPC_TowerKeeperTeam(r.guid, r.main_sn_1, r.main_sn_2, r.main_sn_3, r.sub_sn_1, r.sub_sn_2,
                                            r.fight_points);
}

void PVPC_UpdateMyTeam_Handler::OnSuccess() {
  const auto& records = GameDataSystem::m_pvpc_stage_records;
  const auto& guards = GameDataSystem::m_pvpc_opponent_team;
  if (records.empty() || !guards) return;
  const int floor = sent().stage_id;
  // Floors count from 1 and records from 0, so floor 1 reads records[0]. With 48 records, floor 48
  // reads records[47], while 0 or 49 leaves the guards' points as they are; the points are still
  // shown then.
  if (floor >= 1 && floor <= static_cast<int>(records.size())) {
    guards->fight_points = records[floor - 1]->opponent_team_fight_points;
  }
  GameDataSystem::SetFightPoints(FightPoint::GetPvpcTeamFightPoints(), guards->fight_points);
}

void PVPC_GetMyWarehouseCharData_Handler::OnSuccess() {
  for (const auto& hero : response().pvp_c_player_warehouse_chars) {
    // Merges by char_sn: a hero in the answer replaces the stored row, and heroes it doesn't
    // mention keep theirs.
    GameDataSystem::own::m_pvpc_my_warehouse_char_dict[hero->char_sn] = hero;
  }
}

// When it doesn't count, the guards are as the server remembers them. The screen is gone if the player has given up.
void PVPC_SaveFightResult_Handler::HandleResponse() {
  // Cleared before the base handling, so whatever that sets off no longer finds the guards of the
  // failed report.
  if (!Succeeded()) GameDataSystem::own::m_pvpc_opponent_warehouse_char_dict.clear();
  Handler::HandleResponse();
}
void PVPC_SaveFightResult_Handler::OnSuccess() {
  Handler::OnSuccess();
  // Nothing here looks at sent().win, so a lost fight that was saved refreshes these too.
  GameDataSystem::RefreshAccountNewbieMissionStatus();
  constexpr int kBestFloor = 48;  // the achievements for it
  GameDataSystem::RefreshAccountAchievementStatus_ByGroup(kBestFloor, 0);
}

void PVPC_ReviveChar_Handler::OnSuccess() {
  Handler::OnSuccess();
  const auto hero = GameDataSystem::GetMyChar(response().revive_char_sn);
  // Without this test the assignment below would add a row for a hero who had none.
  if (!hero || !GameDataSystem::m_pvpc_my_warehouse_char_dict.contains(hero->sn)) return;
  // The whole row is replaced: the hero gets full health as counted for EXPEDITION_MODE, and
  // fields not named here fall back to their defaults.
  GameDataSystem::own::m_pvpc_my_warehouse_char_dict[hero->sn] =
      MakeRow(t_pvp_c_warehouse_char{.char_sn = hero->sn,
                                     .guid = hero->guid,
                                     .char_hp = GameDataSystem::GetCharHpMax(*hero, GameMode::EXPEDITION_MODE)});
}

void PVPC_GetAccountPvpcShopHandler::OnSuccess() {
  // An answer without rows leaves the goods as they were.
  if (const auto& rows = response().rows) GameDataSystem::own::m_pvpc_market_shop_data = ShopRows(rows);
}

void PVPC_QuickPlay_Handler::OnSuccess() {
  // Floors and guards are updated before the base step, so it already finds the tower as it is
  // after the quick play.
  if (const auto& records = response().stage_records) GameDataSystem::BuildPVPC_StageRecords(records);
  GameDataSystem::SetupPVPC_OpponentCharData(response().opponent_warehouse_chars);
  Handler::OnSuccess();
}
