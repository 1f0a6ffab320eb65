/*
 * Shows the tower as a scrolling column and leads on from it to a floor's guards, its keeper, the
 * rules, the shop, a reset or the quick way up. The stage records are the source of it all:
 * SetTowerStageList counts them into m_CurPvpcStageId, and the scroll position, the quick way and
 * the reset read that number, so it has to run before them. One event shows the column and
 * refreshes it when the server replies; the other waits for the reply and goes straight on to the
 * highest floor reached.
 */
#include "game/tower/TowerMenuUIManager.h"

#include "game/app/MenuSoundManager.h"
#include "game/app/MessageBox.h"
#include "game/data/GameConstant.h"
#include "game/data/GameDataSystem_account.h"
#include "game/data/GameDataSystem_arenas.h"
#include "game/data/GameDataSystem_missions.h"
#include "game/data/GameDataSystem_tables.h"
#include "game/data/GameDataSystem_teams.h"
#include "game/data/GameDataSystem_warehouse.h"
#include "game/data/LanguageStringTable.h"
#include "game/data/StringTable.h"
#include "game/inventory/GameEventDef_inventory.h"
#include "game/net/AppNetworkSystem.h"
#include "game/net/AppNetworkSystem_arenas.h"
#include "game/shops/GameEventDef_shops.h"
#include "game/tower/GameEventDef_tower.h"
#include "game/tower/TowerTeamMemberListMgr.h"
#include "game/ui/GameEventDef_ui.h"
#include "game/ui/GridCells.h"
#include "game/ui/MenuManager.h"
#include "game/ui/stringExtensionMethods.h"

REGISTER(TowerMenuUIManager)

namespace {

// The height of one floor in the layout. The place of the top floor, the area of the grid and the
// scroll position are all multiples of it.
constexpr float kFloorHeight = 170;

// The prefix is added here, so "layer_cost_gold" is looked up as "tower_layer_cost_gold".
int Constant(const std::string& name, int usual) { return GameConstant("tower_" + name, usual); }
template <class Value> void Write(const Ref<UILabel>& label, const char* id, const Value& value) {
  label->SetText(LanguageStringTable::GetText(id, value));
}
int Resets() { return GameDataSystem::GetAccountResource("pvpc_reset_points"); }
int BestFloor() {
  constexpr int kBestFloor = 48;
  return GameDataSystem::GetAccountAchievementValue(kBestFloor);
}

// Heroes under the level limit lose their place in the tower team. A slot that yields no hero is
// passed over.
void DropLowHeroes() {
  const auto team = GameDataSystem::GetFightTeam(TEAM_TYPE::PVPC_TEAM);
  for (int i = 0; i < 5; ++i) {
    const auto hero = GameDataSystem::GetMyChar(team->GetCharSn(i));
    if (hero && hero->level < TowerLevelLimit()) team->RemoveCharSn(i);
  }
}

}  // namespace

void TowerMenuUIManager::Awake() {
  Listen(this, Event::TREASURE_STAGE_SHOW, &TowerMenuUIManager::TreasureStageMenuShow);
  Listen(this, Event::TOWER_NEXT_STAGE_SHOW, &TowerMenuUIManager::NextStageMenuShow);
  m_treasure_stage_panel->SetActive(false);
  object().SetActive(false);
}

// ---- Coming and going

void TowerMenuUIManager::Join() {
  // Asks whether the menu is active, so it has to be called before SetActive(true). A menu that is
  // already open is not added to the popup list a second time.
  if (!object().active()) MenuManager::AddToPopupMenuList(&object(), true);
  PlayMusic();
}
// The way back from a fight opens it before the lobby has its sounds.
void TowerMenuUIManager::PlayMusic() {
  const auto sounds = MenuSoundManager::instance;
  // Tries again every 0.2 seconds until the sounds exist. HideMenu has to cancel the waiting call.
  if (!sounds) return void(CallLater(0.2f, &TowerMenuUIManager::PlayMusic));
  sounds->SetupSpecialBGM("TOWER_BGM", true);
}

void TowerMenuUIManager::TreasureStageMenuShow() {
  Join();
  object().SetActive(true);
  AppNetworkSystem::PVPC_GetData({this, &TowerMenuUIManager::PVPC_GetData_Callback});
}
void TowerMenuUIManager::NextStageMenuShow() {
  Join();
  // The column is not activated here; the reply either opens the floor's window or, if it failed,
  // shows the column.
  AppNetworkSystem::PVPC_GetData({this, &TowerMenuUIManager::PVPC_GetDataAndGoNextStage_Callback});
}

void TowerMenuUIManager::ShowMenu() {
  PlayMusic();
  // Builds from the records at hand, without a request to the server.
  Build();
  object().SetActive(true);
}
void TowerMenuUIManager::HideMenu() {
  // A retry that is still waiting would otherwise start the tower's music after the menu has
  // closed.
  CancelCalls(&TowerMenuUIManager::PlayMusic);
  if (const auto sounds = MenuSoundManager::instance) sounds->ClearSpecialBGM(true);
  dispatchEvent(Event::MAIN_BOTTOM_MENU_RESET);
  for (const auto& part : {m_RuleObject, m_ConfirmWindow, m_treasure_stage_panel}) part->SetActive(false);
  object().SetActive(false);
}

void TowerMenuUIManager::PVPC_GetData_Callback(const Row<WWWResponse>&, int code, const std::string&) {
  if (code >= 0) Build();
}
void TowerMenuUIManager::PVPC_GetDataAndGoNextStage_Callback(const Row<WWWResponse>&, int code, const std::string&) {
  if (code < 0) return object().SetActive(true);  // not nowhere
  Build();
  OpenFloor(m_CurPvpcStageId);
}

// ---- The floors

void TowerMenuUIManager::Build() {
  GameDataSystem::own::m_pvpc_my_warehouse_char_dict.clear();  // the next team asks the server who is bruised
  // Has to come first: it works out m_CurPvpcStageId, which the scroll position and the quick way
  // depend on.
  SetTowerStageList();
  SetupStageListPosition();
  DropLowHeroes();
  Write(m_BestLayer, "TREASURESTAGE_45_HISTORYHIGH",
        stringExtensionMethods::CoverWithYellowBBCode(std::to_string(BestFloor())));
  Write(m_StageResetCountLabel, "TREASURESTAGE_16_TODAYTIME", Resets());
  SetQuickPlayDisplay();
}

void TowerMenuUIManager::SetTowerStageList() {
  const auto& records = GameDataSystem::m_pvpc_stage_records;
  // At least 2, so that the first and the top floor have different numbers and the height of the
  // grid between them cannot become negative.
  const int top = std::max(static_cast<int>(GameDataSystem::m_pvpc_stage_data_dict.size()), 2);
  // The records run from the first floor up to the highest one reached, so their count is that
  // floor's number, and floor n lies at index n - 1.
  m_CurPvpcStageId = static_cast<int>(records.size());
  // The comparison guards the index, so floors without a record are never looked up. With 5
  // records of which the last is not won, floor 5 is the one to be won and floor 6 is locked.
  const auto won = [&](int floor) { return floor <= m_CurPvpcStageId && records[floor - 1]->win == 1; };
  const auto show = [&](const Ref<TowerStageUnit>& unit, int floor) {
    unit->Show(floor, won(floor)                  ? TOWER_STATE::PASS_TOWER
                      : floor <= m_CurPvpcStageId ? TOWER_STATE::ONCLICK_TOWER
                                                  : TOWER_STATE::LOCKED_TOWER);
  };
  show(m_FirstFloorObj, 1);
  show(m_TopFloorObj, top);
  // Counts down because the first cell of the grid is the uppermost. With 10 floors, floor 9 goes
  // to cell 0 and floor 2 to cell 7.
  for (int floor = top - 1; floor > 1; --floor) {
    show(GridCells::At(m_tower_stage_grid, top - 1 - floor)->GetComponentInChildren<TowerStageUnit>(), floor);
  }
  // The layout has room for another number of floors.
  const Vec3 ground = m_FirstFloorObj->object().localPosition();
  const auto above = [&](float floors) { return ground + Vec3(0, floors * kFloorHeight, 0); };
  // Measured from the first floor, which stays where the layout has it. With 10 floors the top one
  // is set 10 * 170 = 1700 above it.
  m_TopFloorObj->object().SetLocalPosition(above(static_cast<float>(top)));
  auto& grid = m_tower_stage_grid->object();
  // For the same 10 floors the grid is set 4.5 * 170 = 765 above the first floor, and its area
  // becomes 8 * 170 = 1360 high for floors 2 to 9.
  grid.SetLocalPosition(above(static_cast<float>(top - 1) / 2));
  if (const auto area = grid.GetComponent<UIWidget>()) area->SetHeight(static_cast<float>(top - 2) * kFloorHeight);
  m_tower_stage_grid->Reposition();
  m_treasure_stage_panel->SetActive(true);
  // The highest floor reached is normally still to be won, so the label shows one less: 4 when
  // floor 5 is open. Only when the top floor is won does it show that floor itself.
  Write(m_CurrentLayer, "TREASURESTAGE_47_CURRENT_LAYER", won(top) ? top : m_CurPvpcStageId - 1);
}

void TowerMenuUIManager::SetupStageListPosition() {
  const auto& list = m_treasure_stage_list;
  // The list goes down by one floor's height for each floor above the first: floor 1 wants 0,
  // floor 5 wants -680. MoveRelative takes a distance, so the present position is subtracted
  // below.
  const float height = static_cast<float>(1 - m_CurPvpcStageId) * kFloorHeight;
  // A spring still running from an earlier scroll would pull the list away from the place it is
  // given here.
  list->StopSpring();
  list->MoveRelative({0, height - list->object().localPosition().y});
  list->RestrictWithinBounds(true);
  // Read after the bounds have corrected the position. Without it Update would take this jump for
  // scrolling and set the stone moving.
  m_curr_list_position = list->object().localPosition().y;
}

// The counterweight goes up when the column comes down.
void TowerMenuUIManager::Update() {
  const float position = m_treasure_stage_list->object().localPosition().y;
  // While a moving animation plays, the reference follows the list. The next movement is thus
  // measured from where the list stood when the animation ended.
  if (m_StoneAnim->IsPlaying("tower_stone_dowm") || m_StoneAnim->IsPlaying("tower_stone_ON")) {
    m_curr_list_position = position;
    return;
  }
  // The reference stays put while the list moves by 50 or less, so slow scrolling adds up over
  // several frames. From 0 to -60 the way is 60 and "tower_stone_dowm" plays; from 0 to 60 it is
  // -60 and "tower_stone_ON" plays.
  const float way = m_curr_list_position - position;
  if (std::abs(way) > 50) return m_StoneAnim->PlayFromStart(way > 0 ? "tower_stone_dowm" : "tower_stone_ON");
  if (!m_StoneAnim->IsPlaying("tower_stone")) m_StoneAnim->Play("tower_stone");
}

void TowerMenuUIManager::OnClickCheckoutThisTowerStage(Ref<SceneObject> floor) {
  const auto unit = floor->GetComponentInParents<TowerStageUnit>();
  const auto& records = GameDataSystem::m_pvpc_stage_records;
  // Only a floor that is reached and not yet won opens. The size is checked before the record is
  // read, because a locked floor has none.
  if (!unit || unit->floor() > static_cast<int>(records.size()) || records[unit->floor() - 1]->win == 1) return;
  MenuSoundManager::PlaySound("SELECT2");
  OpenFloor(unit->floor());
}
void TowerMenuUIManager::OpenFloor(int floor) {
  object().SetActive(false);
  dispatchEvent(Event::TOWER_OPPONENT_DATA_SHOW, {.id = floor});
}

void TowerMenuUIManager::OnClickShowKeeperDetail(Ref<SceneObject> button) {
  MenuSoundManager::PlaySound("SELECT2");
  dispatchEvent(Event::TOWER_KEEPER_DATA_SHOW, {.id = button->GetComponentInParents<TowerStageUnit>()->floor()});
}

// ---- The quick way up

void TowerMenuUIManager::SetQuickPlayDisplay() {
  // The quick way ends a little below the best floor: with a best floor of 20 and a fix value of 2
  // it is floor 18.
  m_iTargetLayer = BestFloor() - Constant("quick_play_fix_value", 2);
  // Either the VIP rank or the team level is enough. The best floor must also reach its own limit,
  // and the target must lie above the present floor: with a best floor of 7 and a target of 5, the
  // button shows on floor 4 but not on floor 5.
  const bool may = GameDataSystem::vip() >= Constant("quick_play_vip_limit", 2) ||
                   GameDataSystem::team_level() >= Constant("quick_play_level_limit", 30);
  m_btnQuickPlay->SetActive(may && BestFloor() >= Constant("quick_play_layer_limit", 7) &&
                            m_CurPvpcStageId < m_iTargetLayer);
}

void TowerMenuUIManager::OnClick_ConfirmQuickPlay() {
  // From floor 3 to floor 18 with a basic cost of 10 and 4 for each floor this is 10 + 15 * 4 =
  // 70. The sum is only for display; the request carries just the present floor.
  const int cost =
      Constant("basic_cost_gold", 10) + (m_iTargetLayer - m_CurPvpcStageId) * Constant("layer_cost_gold", 4);
  Write(m_QuickPlayTarget, "UI_PVPC_QUICK_PLAY_COST", m_iTargetLayer);
  Write(m_QuickPlayCostHint, "UI_PVPC_QUICK_PLAY_GOLD_HINT", cost);
  m_ConfirmWindow->SetActive(true);
}
void TowerMenuUIManager::OnClick_QuickPlay() {
  AppNetworkSystem::PVPC_QuickPlay(m_CurPvpcStageId, {this, &TowerMenuUIManager::PVPC_QuickPlay_Callback});
}
void TowerMenuUIManager::PVPC_QuickPlay_Callback(const Row<WWWResponse>&, int code, const std::string&) {
  if (code < 0) return;
  m_ConfirmWindow->SetActive(false);
  // The floors are counted again before the scroll position and the button, as in Build. The
  // health rows and the team are left alone here.
  SetTowerStageList();
  SetupStageListPosition();
  SetQuickPlayDisplay();
  dispatchEvent(Event::ON_GAME_DATA_UPDATE);
  const auto& rewards = GameDataSystem::GetCacheRewardInfoList();
  // m_CurPvpcStageId has been counted anew above, so the result gets the floor after the climb,
  // not the one it began on.
  if (!rewards.empty()) m_quick_play_result->ShowResult(rewards, m_CurPvpcStageId);
}

// ---- Other buttons

void TowerMenuUIManager::OnClickResetTreasureStage() {
  const auto say = [](const char* text) { AppNetworkSystem::ShowMsgBox(StringTable::GetStringByKey(text)); };
  // Both refusals come before the question: no resets left, or still on the first floor, where
  // there is nothing to start again.
  if (Resets() < 1) return say("PVP_C_FIGHT_RESET_ERROR");
  if (m_CurPvpcStageId <= 1) return say("UI_TOWER_RESET_HINT_TEXT");
  MenuSoundManager::PlaySound("SELECT2");
  ShowYesNoBox(LanguageStringTable::GetText("UI_ASK_START_AGAIN"), {this, &TowerMenuUIManager::StartAgain});
}
void TowerMenuUIManager::StartAgain() {
  AppNetworkSystem::PVPC_ResetData({this, &TowerMenuUIManager::PVPC_ResetTowerData});
}
void TowerMenuUIManager::PVPC_ResetTowerData(const Row<WWWResponse>&, int code, const std::string&) {
  // The column is not rebuilt from this reply. The data is fetched once more, and Build runs when
  // that has arrived.
  if (code >= 0) AppNetworkSystem::PVPC_GetData({this, &TowerMenuUIManager::PVPC_GetData_Callback});
}

void TowerMenuUIManager::OnClickShowRule() {
  MenuSoundManager::PlaySound("SELECT2");
  m_RuleObject->SetActive(true);
}

void TowerMenuUIManager::OnClickPvpcShop() {
  MenuSoundManager::PlaySound("SELECT2");
  constexpr int kTowerShop = 21;
  // The tower's music is ended and the bottom menu reset before the shop is told to open.
  HideMenu();
  dispatchEvent(Event::MARKET_UI_ONSALE_SHOW, {.iData = kTowerShop});
}
