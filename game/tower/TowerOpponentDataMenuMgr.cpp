/*
 * Shows the guards of one floor with their health and the floor's pay, and starts the fight
 * against them. The event sets m_CurPvpcStageId, ShowMenu checks it against the stage records and
 * asks for the guards, and the reply fills the rest. That reply also prepares the fight, since the
 * dead are taken out of the shared opponent team. The preparation screen is called only after the
 * server has accepted the start of the match.
 */
#include "game/tower/TowerOpponentDataMenuMgr.h"

#include "engine/ui/Markup.h"
#include "game/app/Number.h"
#include "game/cards/ItemInfoUnit.h"
#include "game/data/GameDataSystem_arenas.h"
#include "game/data/GameDataSystem_warehouse.h"
#include "game/data/LanguageStringTable.h"
#include "game/net/AppNetworkSystem_arenas.h"
#include "game/tower/GameEventDef_tower.h"
#include "game/tower/TowerHealth.h"
#include "game/ui/GridCells.h"
#include "game/ui/MenuManager.h"
#include "game/ui/stringExtensionMethods.h"

REGISTER(TowerOpponentDataMenuMgr)

using LanguageStringTable::GetText;

void TowerOpponentDataMenuMgr::Awake() {
  Listen(this, Event::TOWER_OPPONENT_DATA_SHOW, &TowerOpponentDataMenuMgr::OpponentDataShow);
  object().SetActive(false);
}

void TowerOpponentDataMenuMgr::OpponentDataShow(GameEvent& evt) {
  m_CurPvpcStageId = evt.id;
  MenuManager::AddToPopupMenuList(&object(), true);
  ShowMenu();
}

void TowerOpponentDataMenuMgr::ShowMenu() {
  const auto& records = GameDataSystem::m_pvpc_stage_records;
  // The floor must have a record. The code below, and the reply later, read index m_CurPvpcStageId
  // - 1 without another check.
  if (m_CurPvpcStageId < 1 || m_CurPvpcStageId > static_cast<int>(records.size())) return;
  object().SetActive(true);
  m_treasure_stage_list->SetActive(false);  // until the guards are known
  const bool won = records[m_CurPvpcStageId - 1]->win == 1;
  m_StageIdLabel->SetText(GetText("TREASURESTAGE_12_LEVEL", m_CurPvpcStageId));
  m_BtnSprite->SetSprite(won ? "tower_btn_enterboss_pass" : "tower_btn_enterboss");
  // A floor that is won can still be looked at, but its button takes no clicks.
  m_BtnCollider->SetClickable(!won);
  AppNetworkSystem::PVPC_GetOpponentCharData(m_CurPvpcStageId,
                                             {this, &TowerOpponentDataMenuMgr::PVPC_GetOpponemtCharData_CallBack});
}

void TowerOpponentDataMenuMgr::PVPC_GetOpponemtCharData_CallBack(const Row<WWWResponse>&, int code,
                                                                 const std::string&) {
  if (code < 0) {  // without them there is nothing to see here
    // The window may have been hidden while the request was on its way. Going back then would take
    // the player out of some other menu.
    if (object().active()) MenuManager::instance->BackToLastPopupMenu();
    return;
  }
  const auto& record = GameDataSystem::m_pvpc_stage_records[m_CurPvpcStageId - 1];
  m_StagePlayerLabel->SetText(GetText("TREASURESTAGE_40_OPPONENT", Markup::Harmless(record->username)));
  m_OppoFightPointsLabel->SetText(GetText("TREASURESTAGE_07_TEAMPWR", stringExtensionMethods::CoverWithYellowBBCode(
                                                                          Number(record->opponent_team_fight_points))));
  SetOpponentCharData();
  SetPvpcRewardData();
  m_treasure_stage_list->SetActive(true);
}

// The dead leave the team, so that nobody of them comes to the fight, and nobody helps the dead.
void TowerOpponentDataMenuMgr::SetOpponentCharData() {
  const auto& team = *GameDataSystem::m_pvpc_opponent_team;
  int fallen = 0;
  for (int i = 0; i < 5; ++i) {
    const auto guard = GameDataSystem::GetChar(team.GetCharSn(i));
    m_opponent_char[i]->Refresh(guard);
    if (!guard) continue;
    // The three fighters come first in the loop, so their count is complete before the helpers in
    // slots 3 and 4 are reached. With fighters at 0, 0 and 0.4 a helper keeps his own health; with
    // all three at 0 both helpers count as dead, whatever their rows say.
    const float health = fallen == 3 ? 0 : GuardHealth(*guard);
    m_opponent_char[i]->SetHealth(health);
    if (health > 0) continue;
    if (i < 3) ++fallen;
    // The cell has been filled by now, so a dead guard remains visible in the window with his dead
    // marks although he has left the team.
    GameDataSystem::m_pvpc_opponent_team->RemoveCharSn(i);
  }
}

void TowerOpponentDataMenuMgr::SetPvpcRewardData() {
  const auto floor = GameDataSystem::GetPVPC_StageDataById(m_CurPvpcStageId);
  if (!floor) return;
  constexpr int kMoney = 2, kBricks = 20;
  // Each pair is a reward type and its amount, and its position is the index of its cell.
  const std::array pays{std::pair(kMoney, floor->reward_money), std::pair(kBricks, floor->pvp_c_money)};
  for (int i = 0; i < std::ssize(pays); ++i) {
    GridCells::At(gridReward, i)->GetComponentInChildren<ItemInfoUnit>()->Refresh(pays[i].first, 0, pays[i].second);
  }
  GridCells::End(gridReward, static_cast<int>(pays.size()));
}

// ---- In: only once the server has opened the door

void TowerOpponentDataMenuMgr::OnClickEnterTreasurePrepare() {
  // Only the newest record can be fought: with 5 records that is floor 5, and a lower floor sends
  // no request.
  if (m_CurPvpcStageId != static_cast<int>(GameDataSystem::m_pvpc_stage_records.size())) return;
  AppNetworkSystem::PVPC_StartMatch(m_CurPvpcStageId, {this, &TowerOpponentDataMenuMgr::PVPC_StartMatch_CallBack});
}
void TowerOpponentDataMenuMgr::PVPC_StartMatch_CallBack(const Row<WWWResponse>&, int code, const std::string&) {
  if (code < 0) return;
  // The window is hidden only on success, so after a refused start the player is still here and
  // can press again.
  object().SetActive(false);
  dispatchEvent(Event::TREASURE_FIGHT_PREPARE_SHOW, {.id = m_CurPvpcStageId});
}
