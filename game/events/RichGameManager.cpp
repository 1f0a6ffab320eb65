/*
 * Opens and closes the board, puts the hero where the server says she is, and keeps the view on
 * her. ShowMenu asks for the records if a turn was broken off or the last ones are too old.
 * GetRichRecordsCallback then draws the icons and calls StandOn, which works out layout, place,
 * road and view from the map and the point. Update brings the view back when the player has
 * stopped looking round, and darkens the points while a block lasts. Most helpers read
 * m_MapCurrentSn and m_CharPos, so these have to be set first.
 */
#include "game/events/RichGameManager.h"

#include "engine/formats/Text.h"
#include "engine/ui/UIRoot.h"
#include "game/app/GameGlobalMode.h"
#include "game/app/MenuSoundManager.h"
#include "game/app/StringUtility.h"
#include "game/data/GameDataSystem_account.h"
#include "game/data/GameDataSystem_teams.h"
#include "game/data/GameDataSystem_warehouse.h"
#include "game/data/LanguageStringTable.h"
#include "game/data/RichDataSystem.h"
#include "game/events/GameEventDef_events.h"
#include "game/events/RichAnimationManager.h"
#include "game/events/RichGameEventManager.h"
#include "game/events/RichMap.h"
#include "game/heroes/GameEventDef_heroes.h"
#include "game/lobby/GameEventDef_lobby.h"
#include "game/net/AppNetworkSystem_journeys.h"

REGISTER(RichGameManager)

using namespace RichDataSystem;

void RichGameManager::Awake() {
  Listen(this, Event::RICH_MENU_SHOW, [this](GameEvent&) {
    MenuManager::AddToPopupMenuList(&object(), true);
    ShowMenu();
  });
  Listen(this, Event::HIDE_RICH_GAME, &RichGameManager::HideMenu);
  Listen(this, Event::RICH_EVENT_TIMEUP, &RichGameManager::CallHideEvent);
  m_CharTexture->GetComponent<TweenPosition>()->Stop();  // until there is a step to take
}

// ---- Coming and going

void RichGameManager::ShowMenu() {
  GameGlobalMode::SetupGameMode(GameMode::RICH_GAME, 1);
  if (const auto sounds = MenuSoundManager::instance) sounds->SetupSpecialBGM("RICH_BGM", true);
  MenuManager::RegisterBackCallback(&object(), {this, &RichGameManager::OnClickShowPause}, true);
  object().SetActive(true);
  SetFakeLoading();
  for (const auto& window : {m_GoldDice, m_PauseBtn, m_nodeRuleWindow, m_rewardInfoWindow}) window->SetActive(false);
  OnClickCloseArrowMission();
  SetDiceCountLabel();
  SetModel();
  // The server knows best where a turn was broken off.
  if (m_isBusy || Time::now >= m_TimeToGetData) LoadRecords();
}

void RichGameManager::HideMenu() {
  if (const auto sounds = MenuSoundManager::instance) sounds->ClearSpecialBGM(true);
  GameGlobalMode::SetupGameMode(GameMode::UI_MODE, 1);
  MenuManager::RegisterClear();
  MenuManager::RegisterBackCallback(nullptr, nullptr);
  dispatchEvent(Event::HIDE_PLAYER_PREVIEW);
  // HIDE_RICH_GAME isn't held back during a turn, and a lock still held would outlast the board.
  m_lock.Release();
  object().SetActive(false);
}

void RichGameManager::OnClickShowPause() {
  // Registered before the returns below, so that the next press comes here too, even if this one
  // only closes a window or falls into a turn.
  MenuManager::RegisterBackCallback(&object(), {this, &RichGameManager::OnClickShowPause}, true);
  if (IsInTurn()) return;
  for (const auto& window : {m_nodeRuleWindow, m_GoldDice, m_ObjShop, m_PauseBtn}) {
    // One press closes one window, the first open one in this order. The mission list and the
    // reward window below don't use up the press.
    if (window->activeSelf()) return window->SetActive(false);
  }
  OnClickCloseArrowMission();
  m_rewardInfoWindow->SetActive(false);
  const int dice = GameDataSystem::GetAccountResource("rich_dice");
  const int lucky_dice = GameDataSystem::GetAccountResource("rich_lucky_dice");
  // With no die of either kind left there is nothing to ask about, so the board closes without the
  // pause window.
  if (dice < 1 && lucky_dice < 1) return OnClickHideRichGame();
  const auto left = LanguageStringTable::GetText("RICH_GAME_UI_03_DICE_LAVE");
  m_lbDiceLaveCount->SetText(StringUtility::StringFormat(left, dice));
  m_lbLuckyDiceLaveCount->SetText(StringUtility::StringFormat(left, lucky_dice));
  m_PauseBtn->SetActive(true);
}
void RichGameManager::OnClickHidePause() { m_PauseBtn->SetActive(false); }
void RichGameManager::OnClickHideRichGame() {
  if (IsInTurn()) return;
  m_PauseBtn->SetActive(false);
  dispatchEvent(Event::HIDE_RICH_GAME);
  if (MenuManager::instance) MenuManager::instance->BackToLastPopupMenu();
}

// The board is there at once. The cover gives its pictures time to come.
void RichGameManager::SetFakeLoading() {
  constexpr float kTime = 2;
  // A call left over from an earlier opening would lift this cover too soon.
  CancelCalls(&RichGameManager::LoadingEffect);
  m_LoadingMask->object().SetActive(false);
  m_LoadingMask->object().SetActive(true);
  m_LoadingMask->ResetToBeginning();
  // Holds the cover at its first frame until LoadingEffect plays it. RichLoadingTweenFinish then
  // takes it away.
  m_LoadingMask->Stop();
  CallLater(kTime, &RichGameManager::LoadingEffect);
}
void RichGameManager::LoadingEffect() { m_LoadingMask->PlayForward(); }
void RichGameManager::RichLoadingTweenFinish() { m_LoadingMask->object().SetActive(false); }

void RichGameManager::SetModel() {
  const auto leader = GameDataSystem::GetChar(GameDataSystem::GetFightTeam(TEAM_TYPE::STAGE_TEAM)->main_sn_1);
  dispatchEvent(Event::SHOW_PLAYER_PREVIEW);
  if (leader) dispatchEvent(Event::CHANGE_PLAYER_PREVIEW, {.iData = ToInt(leader->sn), .strData = leader->cid});
}

void RichGameManager::RefreshActiveUI() {
  SetDiceCountLabel();
  RefreshQuestTotalNumber();
}

// ---- Where the hero stands

void RichGameManager::LoadRecords() {
  constexpr double kTime = 20;
  // Set on asking, not on the answer. A failed answer puts it back to 0, so that the next opening
  // tries again.
  m_TimeToGetData = Time::now + kTime;
  SetBusy(true);
  AppNetworkSystem::GetRichRecords({this, &RichGameManager::GetRichRecordsCallback});
}

void RichGameManager::GetRichRecordsCallback(const Row<WWWResponse>&, int code, const std::string&) {
  // The records replace whatever was going on, so an open question or a choice under way no longer
  // counts.
  m_isSelect = false;
  m_RichGameEventManager->object().SetActive(false);
  if (code < 0 || !m_account_rich_records) {
    m_TimeToGetData = 0;
    return SetBusy(false);
  }
  const auto& records = *m_account_rich_records;
  // Has to be set before StandOn, whose last steps move the view and use this up.
  m_NowShowing = true;
  SetTotalMapIcon();
  StandOn(records.current_map_sn, records.current_grid_order);
  RefreshActiveUI();
  SetBuffNext();
  // A lap's parcel waits until it is taken.
  const auto grid = GetRichGridDataByMap(m_MapCurrentSn, m_CharPos);
  // Only a hero on the start point with a finished lap goes on from here.
  if (records.finish_lap < 1 || !grid || grid->grid_type != RichEvent_GridType::TYPE_START) return;
  // StandOn has just cleared the busy state and the grid type, so both are set again before the
  // event is checked.
  SetBusy(true);
  m_NowGridType = grid->grid_type;
  m_ItemParam = grid->param;
  CheckMoveingPointEvent();
}

int RichGameManager::GetRealMapType() const {
  // Map 3 with sub map type 2 gives layout 2, while map 1 gives the main layout 0 whatever the
  // type is.
  const bool island = m_MapCurrentSn > 1 && (m_RichSubMapType == 1 || m_RichSubMapType == 2);
  return island ? m_RichSubMapType : 0;
}

void RichGameManager::SetTotalMapIcon() {
  const auto& records = *m_account_rich_records;
  const bool island = records.sub_map_sn > 1 && (m_RichSubMapType == 1 || m_RichSubMapType == 2);
  const std::pair<int, int> maps[]{{0, records.main_map_sn}, {island ? m_RichSubMapType : 0, records.sub_map_sn}};
  // Without an island the second pair names layout 0 as well and would draw over the main map, so
  // only the first is taken.
  for (const auto& [layout, map] : std::span(maps, island ? 2 : 1)) {
    for (int i = 0; i < m_ObjParent[layout]->childCount(); ++i) {
      const auto grid = GetRichGridDataByMap(map, i);
      // A point without data counts as TYPE_NOTHING, which also keeps grid->icon from being read
      // through null.
      const int type = grid ? grid->grid_type : RichEvent_GridType::TYPE_NOTHING;
      const bool marked = type != RichEvent_GridType::TYPE_NOTHING;
      m_ObjParent[layout]->child(i)->GetComponent<UISprite>()->SetSprite(marked ? grid->icon : "");
      if (layout == 0 && type == RichEvent_GridType::TYPE_TELEPORT_END) m_BigMapTeleportEnd = i;
    }
  }
}

// Puts the hero on a point without a walk. The tween stops first, or a step under way would carry
// her off again. Map and point come next, since SetMapObject, PlaceOf and SetStartCorner all read
// them. The end of the move equals the point, so no steps are left over.
void RichGameManager::StandOn(int map, int point) {
  m_CharTexture->GetComponent<TweenPosition>()->Stop();
  m_MapCurrentSn = map;
  m_CharPos = m_CharPosEnd = point;
  m_NowGridType = RichEvent_GridType::TYPE_NOTHING;
  m_atFork = false;
  SetMapObject();
  m_CharTexture->SetLocalPosition(PlaceOf(point));
  SetStartCorner();
  SetRunningType(false);
  SetBusy(false);
}

void RichGameManager::SetMapObject() {
  constexpr float kMainWidth = 1280, kIslandWidth = 1024, kHeight = 720;
  const int shown = GetRealMapType();
  for (int i = 0; i < 3; ++i) {
    m_ObjMap[i]->SetActive(i == shown);
    m_ObjMapObject[i]->SetActive(i == shown);
  }
  m_board->panel()->SetRegion({0, 0, shown == 0 ? kMainWidth : kIslandWidth, kHeight});
}

// A point at (100, 20) puts the hero at (100, 84). If the layout has no such point, she stays
// where she is.
Vec3 RichGameManager::PlaceOf(int point) const {
  constexpr float kAbove = 64;
  const auto found = m_ObjParent[GetRealMapType()]->child(point);
  return found ? found->localPosition() + Vec3(0, kAbove, 0) : m_CharTexture->localPosition();
}

void RichGameManager::SetStartCorner() {
  const auto& map = RichMap::Get(GetRealMapType());
  // The first end that isn't behind the hero: with ends at 5, 12 and 20, points 7 and 12 both give
  // index 1, and 21 gives 3, the number of roads.
  const auto next = std::ranges::find_if(map.road_ends, [this](int end) { return m_CharPos <= end; });
  m_RoadIndex = static_cast<int>(next - map.road_ends.begin());
  // On a fork the place alone doesn't tell the way, so the road that the records name is taken.
  // The test for the end of the list comes first because there is nothing to read there.
  if (next != map.road_ends.end() && m_CharPos == *next && RichMap::IsFork(m_RoadIndex)) {
    TakeRoad(m_account_rich_records->select_road);
  }
  // GetSetScrollPos picks its corner by this part, so it has to be set before.
  m_BlockType = map.PartOf(m_CharPos);
  GetSetScrollPos();
}

// ---- The view

void RichGameManager::GetSetScrollPos() {
  constexpr float kSpeed = 2;
  m_SleepTime = 0;
  const auto& map = RichMap::Get(GetRealMapType());
  Vec3 corner = map.corners[m_BlockType];
  // At a width of 1140 this is 140 / 3.5 = 40, which moves a corner at -200 to -240 and one at 200
  // to 240. From 1280 up it is 0.
  const float narrower = (1280 - std::min(UIRoot::width(), 1280.0f)) / 3.5f;  // the ends of the road would be cut off
  corner.x += corner.x < 0 ? -narrower : narrower;
  m_board->SpringTo(corner, std::exchange(m_NowShowing, false) ? 2 * kSpeed : kSpeed);
}

void RichGameManager::Update() {
  constexpr float kPatience = 2;  // with a player who looks round
  const bool looks = m_board->isDragging() || m_GoldDice->activeSelf();
  // Dragging or an open lucky die starts the wait anew. GetSetScrollPos sets it to 0 as well, so
  // an idle board is pulled back every two seconds, not every frame.
  m_SleepTime = looks ? 0 : m_SleepTime + Time::delta;
  if (m_SleepTime >= kPatience) GetSetScrollPos();
  const bool black = m_NowBuff.m_Type == EventTypeData::TYPE_BLOCK && m_NowBuff.m_Times > 0;
  // Recolours only on a change, because SetBlockBlack goes through the points of all three
  // layouts.
  if (std::exchange(m_isSetBlack, black) != black) SetBlockBlack(black);
}

void RichGameManager::SetBlockBlack(bool black) {
  const float light = black ? 0.01f : 1.0f;
  for (const auto& points : m_ObjParent) {
    for (const auto& point : points->children()) {
      point->GetComponent<UISprite>()->SetColour({light, light, light, 1});
    }
  }
}
