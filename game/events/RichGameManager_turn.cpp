/*
 * Runs a turn of the board game, from the throw to the end of the walk. The server's answer to a
 * throw leads to Move, which sets m_CharPosEnd; DelayToMove then either takes one more point
 * through CharGoToNext, stops for an event, or ends in MoveFinish. At forks, teleports and
 * finished laps the walk waits, and Choose or OnClickOk takes it up again with the steps that are
 * left. m_isBusy keeps a second throw out while a turn runs, and m_isSelect keeps an answer from
 * being sent twice.
 */
#include "engine/formats/Text.h"
#include "game/app/MenuSoundManager.h"
#include "game/app/StringUtility.h"
#include "game/data/GameDataSystem_account.h"
#include "game/data/GameDataSystem_shops.h"
#include "game/data/LanguageStringTable.h"
#include "game/data/RichDataSystem.h"
#include "game/events/GameEventDef_events.h"
#include "game/events/RichAnimationManager.h"
#include "game/events/RichGameEventManager.h"
#include "game/events/RichGameManager.h"
#include "game/events/RichMap.h"
#include "game/lobby/GameEventDef_lobby.h"
#include "game/net/AppNetworkSystem_journeys.h"
#include "game/net/AppNetworkSystem_market.h"
#include "game/net/AsTap.h"
#include "game/rewards/RewardUIManager.h"
#include "game/shops/UIMarketBuyItemConfirmMgr.h"
#include "game/shops/UIRichMarketMgr.h"
#include "game/ui/GameEventDef_ui.h"

using namespace RichDataSystem;
using GameDataSystem::GetAccountResource;
using LanguageStringTable::GetText;

// Whatever has failed, the server knows where the hero stands: LoadRecords, and the next turn begins there.

// Until what has happened at its end is over.
bool RichGameManager::IsInTurn() const { return m_isBusy || m_RichGameEventManager->object().activeSelf(); }

// Takes the lock for the length of a turn and gives it back at the end. The leave callback refuses
// while IsInTurn holds, which includes an open event window after m_isBusy is cleared, but lets go
// once this object is inactive.
void RichGameManager::SetBusy(bool busy) {
  m_isBusy = busy;
  m_BothDiceButton->SetActive(!busy && m_account_rich_records);
  if (!busy) return m_lock.Release();
  m_lock.Take();
  MenuManager::RegisterLeaveCallback({this, [this](bool& leaves) { leaves = !IsInTurn() || !object().active(); }});
}

void RichGameManager::SetDiceCountLabel() {
  const auto count = GetText("RICH_GAME_UI_01_DICE_COUNT");
  m_lbDiceCount->SetText(StringUtility::StringFormat(count, 1, GetAccountResource("rich_dice")));
  m_lbLuckyDiceCount->SetText(StringUtility::StringFormat(count, 1, GetAccountResource("rich_lucky_dice")));
}

void RichGameManager::AskToBuy(int vip_type) {
  // Bought or declined, both answers run the same callback, so the labels show the right counts
  // either way.
  const Callback<> closed(this, &RichGameManager::SetDiceCountLabel);
  dispatchEvent(Event::VIP_BUY_RESOURCE, {.id = vip_type, .btn_yes_callback = closed, .btn_no_callback = closed});
}

// ---- The dice

void RichGameManager::OnClickThrowDice() {
  if (m_isBusy) return;
  m_rewardInfoWindow->SetActive(false);
  OnClickCloseArrowMission();
  if (GetAccountResource("rich_dice") < 1) return AskToBuy(VIP_TYPE::BUY_RICH_DICE);
  // Busy is set before the request goes out, so a second click meanwhile returns at the top and
  // cannot throw again.
  SetBusy(true);
  GetSetScrollPos();
  AppNetworkSystem::RichRollDice({this, &RichGameManager::RichDiceCallback});
}

void RichGameManager::RichDiceCallback(const Row<WWWResponse>&, int code, const std::string&) {
  if (code < 0) return LoadRecords();
  SetDiceCountLabel();
  // m_QueueDiceIndex must hold the throw by the time this runs. A 0 is no throw: the turn ends
  // here with a message, and busy has to be cleared because MoveFinish will not be reached.
  if (m_QueueDiceIndex == 0) {
    AppNetworkSystem::ShowMsgBox(GetText("RICH_GAME_UI_15_ERROR"));
    return SetBusy(false);
  }
  MenuSoundManager::PlaySound("RICH_dice1");
  // The dice show the bare throw; SendToMove applies the buff afterwards, so the hero may walk a
  // different number of points than the dice say.
  m_dice->DicePlay(m_QueueDiceIndex, {this, &RichGameManager::SendToMove});
}

void RichGameManager::SendToMove() {
  Move(CheckBuff(m_QueueDiceIndex));
  RefreshActiveUI();
}

// With an effect of 2, a throw of 4 becomes 8 under TYPE_BUFF_MOVE and 2 under TYPE_BUFF_BAD_MOVE.
// A throw of 1 under the latter would be -1 and is raised to 1, so a throw still moves the hero. A
// buff with no times left changes nothing.
int RichGameManager::CheckBuff(int steps) const {
  if (m_NowBuff.m_Times < 1) return steps;
  if (m_NowBuff.m_Type == EventTypeData::TYPE_BUFF_MOVE) return steps * m_NowBuff.m_Effect;
  if (m_NowBuff.m_Type == EventTypeData::TYPE_BUFF_BAD_MOVE) return std::max(steps - m_NowBuff.m_Effect, 1);
  return steps;
}

void RichGameManager::OnClickGoldDiceOpen() {
  if (m_isBusy) return;
  m_rewardInfoWindow->SetActive(false);
  OnClickCloseArrowMission();
  if (GetAccountResource("rich_lucky_dice") < 1) return AskToBuy(VIP_TYPE::BUY_RICH_LUCKY_DICE);
  m_GoldDice->SetActive(true);
}
void RichGameManager::OnClickGoldDiceClose() { m_GoldDice->SetActive(false); }

void RichGameManager::OnClickSelectGoldDiceGo(Ref<SceneObject> face) {
  // The name of the clicked face is the number of steps; a null face gives 0 and is ignored.
  const int steps = face ? ToInt(face->name) : 0;
  if (m_isBusy || steps < 1) return;
  if (GetAccountResource("rich_lucky_dice") < 1) {
    return AppNetworkSystem::ShowMsgBox(GetText("RICH_GAME_UI_05_DICE_NOT"));
  }
  m_GoldDice->SetActive(false);
  RollLuckyDice(steps, false);
}

// Goes straight from the server's answer to Move, without DicePlay and without CheckBuff, so the
// hero walks exactly the steps asked for. The steps are captured by value because the answer comes
// after this method has returned.
void RichGameManager::RollLuckyDice(int steps, bool of_event) {
  SetBusy(true);
  GetSetScrollPos();
  AppNetworkSystem::RichLuckyDice(steps, of_event, {this, [this, steps](const auto&, int code, const auto&) {
                                                      if (code < 0) return LoadRecords();
                                                      RefreshActiveUI();
                                                      Move(steps);
                                                    }});
}

// ---- Point by point

void RichGameManager::Move(int steps) {
  // The end may lie beyond the last point of the map; CharGoToNext takes a whole round off when
  // the hero gets there.
  m_CharPosEnd = m_CharPos + steps;
  GoOn();
}

// Forgets the type of the point the hero stands on before walking on. Otherwise
// CheckMoveingPointEvent would find the same teleport or start again and stop him once more.
// m_CharPosEnd stays, so the steps left are kept.
void RichGameManager::GoOn() {
  m_NowGridType = RichEvent_GridType::TYPE_NOTHING;
  DelayToMove();
}

void RichGameManager::DelayToMove() {
  const int part = RichMap::Get(GetRealMapType()).PartOf(m_CharPos);
  // The exchange stores the new part and compares the old one, so the map is scrolled only when
  // the hero crosses into another part.
  if (std::exchange(m_BlockType, part) != part) GetSetScrollPos();
  // The fork is tested before the steps are, so a hero whose last step ends on a fork still has to
  // choose a road before MoveFinish.
  if (m_atFork || CheckMoveingPointEvent()) return SetRunningType(false);
  m_CharPos < m_CharPosEnd ? CharGoToNext() : MoveFinish();
}

void RichGameManager::SetRunningType(bool runs) {
  if (runs) MenuSoundManager::PlaySound("RICH_dice3");
  dispatchEvent(Event::RICH_RUNNING, {.bFlag = runs});
}

// The longer axis decides: (30, -10) gives kRight, which is 3. Equal lengths count as vertical,
// and no movement at all gives kUp.
static int DirectionOf(const Vec3& way) {
  enum { kDown, kLeft, kUp, kRight };
  if (std::abs(way.x) > std::abs(way.y)) return way.x > 0 ? kRight : kLeft;
  return way.y >= 0 ? kUp : kDown;
}

void RichGameManager::CharGoToNext() {
  constexpr float kTime = 0.4f;
  SetRunningType(true);
  const int points = m_ObjParent[GetRealMapType()]->childCount();
  // On a map of 50 points, a hero at 49 bound for 52 gets position -1 and end 2, which is still
  // three steps. The road index starts over because the forks lie ahead again.
  if (m_CharPos + 1 >= points) {  // round again
    m_CharPos = -1;
    m_CharPosEnd -= points;
    m_RoadIndex = 0;
  }
  // The next point's type is read before CheckRoadEnd, which may blank it. In the other order the
  // blank would be overwritten, and the hero would react to a point he skips.
  const auto grid = GetRichGridDataByMap(m_MapCurrentSn, m_CharPos + 1);
  m_NowGridType = grid ? grid->grid_type : RichEvent_GridType::TYPE_NOTHING;
  m_ItemParam = grid ? grid->param : 0;
  CheckRoadEnd();
  const Vec3 place = PlaceOf(++m_CharPos);
  dispatchEvent(Event::RICH_CHAR_ROTATION, {.iValue = DirectionOf(place - m_CharTexture->localPosition())});
  TweenPosition::Begin(*m_CharTexture, kTime, place);
}

// m_RoadIndex names the next entry of road_ends to be met. A fork is noticed one step ahead, while
// the end of a branch is noticed when leaving it, since the position may have to jump before the
// step is taken. Past the last entry there is nothing more to check.
void RichGameManager::CheckRoadEnd() {
  const auto& ends = RichMap::Get(GetRealMapType()).road_ends;
  if (m_RoadIndex >= std::ssize(ends)) return;
  const int end = ends[m_RoadIndex];
  if (m_CharPos + 1 == end && RichMap::IsFork(m_RoadIndex)) {
    m_atFork = true;
    dispatchEvent(Event::RICH_SELECT_EVENT, {.bFlag = false});
  } else if (m_CharPos == end) {
    RichMap::IsLeftEnd(m_RoadIndex) ? SkipBranch() : void(++m_RoadIndex);
    m_NowGridType = RichEvent_GridType::TYPE_NOTHING;  // the point after a branch has nothing to say
  }
}

// Past the left branch at a fork, and past the right one at the end of the left.
void RichGameManager::SkipBranch() {
  // On the main map, with ends 17, 21 and 26, the right road at the fork moves the position from
  // 17 to 21, so the next step is 22. At the end of the left branch it moves from 21 to 26, so the
  // next step is 27. The end moves by the same length, which keeps the number of steps left.
  const auto& ends = RichMap::Get(GetRealMapType()).road_ends;
  const int length = ends[m_RoadIndex + 1] - ends[m_RoadIndex];
  m_CharPos += length;
  m_CharPosEnd += length;
  m_RoadIndex += 2;
}

void RichGameManager::TakeRoad(int way) {
  // Way 0 is the left branch, which follows the fork directly, so only the index advances. Any
  // other way jumps over it.
  way == 0 ? void(++m_RoadIndex) : SkipBranch();
  m_atFork = false;
}

// Whether the hero stops here though there may be steps left.
bool RichGameManager::CheckMoveingPointEvent() {
  const auto& records = *m_account_rich_records;
  const bool main = m_MapCurrentSn == records.main_map_sn;
  if (m_NowGridType == RichEvent_GridType::TYPE_TELEPORT_START && main) {
    dispatchEvent(Event::RICH_SELECT_EVENT, {.bFlag = true});
    return true;
  }
  if (m_NowGridType == RichEvent_GridType::TYPE_END && !main) {
    SetFakeLoading();
    // Back from an island to the main map. Returning true keeps DelayToMove from going on to
    // MoveFinish, so SetBuffNext is called here.
    StandOn(records.main_map_sn, m_BigMapTeleportEnd);
    SetBuffNext();
    return true;
  }
  // The start stops the hero only once a lap is finished; m_ItemParam still holds the param of the
  // point he has just stepped on.
  if (m_NowGridType == RichEvent_GridType::TYPE_START && records.finish_lap > 0) {
    dispatchEvent(Event::RICH_REWARD_EVENT, {.iData = m_ItemParam});
    RefreshQuestTotalNumber();
    MenuSoundManager::PlaySound("RICH_goal");
    return true;
  }
  return false;
}

void RichGameManager::MoveFinish() {
  SetBusy(false);
  SetRunningType(false);
  // Must come before the test below, as the event it dispatches may open the window that is
  // tested.
  CheckNormalEvent();
  // What has just happened begins to work when its window closes.
  if (!m_RichGameEventManager->object().activeSelf()) SetBuffNext();
}

void RichGameManager::CheckNormalEvent() {
  // Looks at the last point stepped on. After GoOn with no steps left the type is TYPE_NOTHING, so
  // a declined teleport or a confirmed lap ends the turn without another event.
  switch (m_NowGridType) {
    case RichEvent_GridType::TYPE_ITEM:
    case RichEvent_GridType::TYPE_ITEM_BETTER:
      return RewardUIManager::Show(RewardUIManager::WINDOW, true);
    case RichEvent_GridType::TYPE_EVENT:
      return dispatchEvent(Event::RICH_DIRECT_EVENT, {.id = m_account_rich_records->current_event_order});
    case RichEvent_GridType::TYPE_SHOP:
      return RequestGetRichShopData(MultipleShopType::rich_shop);
    case RichEvent_GridType::TYPE_SHOP_BETTER:
      return RequestGetRichShopData(MultipleShopType::rich_inner_shop);
    default:
      return;
  }
}

// ---- Where the player has a say

void RichGameManager::Choose(int way) {
  if (std::exchange(m_isSelect, true)) return;
  m_RichGameEventManager->StopCountdown();
  // Wraps what both kinds of choice share: reload on failure, else allow the next choice, close
  // the window and run go. The window must be closed before go, because go may reach MoveFinish at
  // once, which holds SetBuffNext back while the window is active.
  const auto answered = [this](auto go) {
    return _OnResponseCallback(this, [this, go](const auto&, int code, const auto&) {
      if (code < 0) return LoadRecords();
      m_isSelect = false;
      m_RichGameEventManager->object().SetActive(false);
      go();
    });
  };
  if (m_RichGameEventManager->eventType() == RichGameEventManager::EventType::TYPE_BYROAD) {
    // By now m_CharPos is the fork itself, even if the hero's picture is still gliding towards it.
    const auto fork = GetRichGridDataByMap(m_MapCurrentSn, m_CharPos);
    AppNetworkSystem::RichSelectRoad(way, fork ? fork->grid_type : 0, answered([this, way] {
                                       constexpr float kPause = 0.5f;
                                       TakeRoad(way);
                                       // Else the step onto the fork goes on by itself.
                                       const auto step = m_CharTexture->GetComponent<TweenPosition>();
                                       if (!step->isPlaying()) CallLater(kPause, &RichGameManager::DelayToMove);
                                     }));
  } else {
    AppNetworkSystem::RichEnterTransport(way, answered([this, way] {
                                           // Way 0 declines, and the hero walks on with his
                                           // remaining steps. Any other way puts him on point 0 of
                                           // the sub map, facing down.
                                           if (way == 0) return GoOn();
                                           SetFakeLoading();
                                           StandOn(m_account_rich_records->sub_map_sn, 0);
                                           dispatchEvent(Event::RICH_CHAR_ROTATION, {.iValue = 0});
                                           SetBuffNext();
                                         }));
  }
}

void RichGameManager::OnClickOk() {
  if (std::exchange(m_isSelect, true)) return;
  m_RichGameEventManager->StopCountdown();
  // The lap is reported first; only when the server has accepted it does the hero walk the steps
  // he has left.
  AppNetworkSystem::RichFinishLap({this, [this](const auto&, int code, const auto&) {
                                     if (code < 0) return LoadRecords();
                                     m_isSelect = false;
                                     m_RichGameEventManager->object().SetActive(false);
                                     GoOn();
                                   }});
}

// ---- The shops on the road

void RichGameManager::RequestGetRichShopData(int shop_id) {
  const AsTap touches_wait;
  AppNetworkSystem::GetAccountMultipleShop(shop_id, {this, [this, shop_id](const auto&, int code, const auto&) {
                                                       if (code < 0) return;
                                                       m_ObjShop->SetActive(true);
                                                       const auto shop = m_ObjShop->GetComponent<UIRichMarketMgr>();
                                                       // Both shops use the same window, so its confirm
                                                       // window is told anew which shop is open before the
                                                       // goods are filled in.
                                                       shop->m_ConfirmBuyWindow->m_market_type = shop_id;
                                                       shop->Refresh(GameDataSystem::m_market_rich_shop_data);
                                                     }});
}
