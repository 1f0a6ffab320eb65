/*
 * Answers whether a feature tied to VIP or team level is open to the player. Listener_CheckUnlock
 * keeps the event's callbacks and hands its kind and number to CheckUnlock, which picks the check
 * for that kind. A check that passes runs the success callback; one that fails opens one of the
 * window's notices instead. The callbacks live in members and are emptied as they are sent, so a
 * new event has to set them again.
 */
#include "game/data/GameDataSystem_account.h"
#include "game/data/GameDataSystem_missions.h"
#include "game/data/GameDataSystem_shops.h"
#include "game/shops/SalesmanMenuUI_Vip.h"

using namespace VIP_TYPE;

// Both callbacks are stored before the check, because the answer may be sent within this very
// call.
void SalesmanMenuUI_Vip::Listener_CheckUnlock(GameEvent& evt) {
  m_buy_success = evt.btn_yes_callback;
  m_buy_fail = evt.btn_no_callback;
  CheckUnlock(evt.id, evt.iData);
}

// The number counts plays and matters to the two quick play checks; the other kinds ignore it. A
// kind not listed here gets neither a callback nor a panel.
void SalesmanMenuUI_Vip::CheckUnlock(int kind, int number) {
  switch (kind) {
    case PLAY_STAGE_TICKET:
    case QUICKLY_PLAY_TIMES:
    case FREE_QUICKLY_PLAY:
      return CheckUnlockQuicklyPlayStage(kind, number);
    case AUTO_STRENGTHEN:
    case PVP_AF_SHOP_QUICKLY_PLAY:
    case AUTO_EQUIP_STAR_FUSION:
      return UnlockVipType(kind);
    case DAILY_REVIVE_POINTS:
    case PVPC_REVIVE_CNT:
      return CheckRevivePeople();
    case EVENT_STAGE_RAID_VIP:
      return CheckUnlockQuicklyPlayEventStage(number);
    case XIA_TRAVEL_REFRESH_COUNT:
      return CheckXiaTravelMissionCount();
  }
}

// Callers print the level after a false answer, so it has to be filled in then too.
bool SalesmanMenuUI_Vip::CheckVipUnLockType(int kind, int& level) {
  return GameDataSystem::GetVipUnlockByType(kind, level);
}

void SalesmanMenuUI_Vip::UnlockVipType(int kind) {
  int vip_level, team_level;
  if (GameDataSystem::GetVipUnlockByType(kind, vip_level, team_level)) return SendSuccessCallBack();
  // The refusal is sent first, so the locked panel opens after whatever the callback does.
  SendFailCallBack();
  SetLocked(kind, vip_level, team_level);
}

// Each trip costs a pass; from some level on they are free.
void SalesmanMenuUI_Vip::CheckUnlockQuicklyPlayStage(int kind, int plays) {
  int vip_level, team_level, pass_level, free_level;
  const int vip = GameDataSystem::vip();
  const bool open = GameDataSystem::GetVipUnlockByType(kind, vip_level, team_level);
  // A single play passes even while the door is shut and goes on to the pass check; 2 or more stop
  // here.
  if (kind == QUICKLY_PLAY_TIMES && !open && plays >= 2) return SetLocked(kind, vip_level, team_level);
  if (GameDataSystem::GetAccountResource("play_stage_ticket") >= plays) return SendSuccessCallBack();
  // The answer is dropped: this call is made for pass_level, which the next steps need.
  CheckVipUnLockType(PLAY_STAGE_TICKET, pass_level);
  bool newcomer = vip == 0;
  const auto gift = Lookup(GameDataSystem::m_daily_mission_record_dict, Join("-", 100, int(PLAY_STAGE_TICKET)));
  if (pass_level < 1 && gift) newcomer &= gift->flag != 1;
  if (!open && newcomer) return SetLocked(PLAY_STAGE_TICKET, pass_level, -1);
  // Reached with too few passes, say 3 for 5 plays: then the trip must be free.
  if (!CheckVipUnLockType(FREE_QUICKLY_PLAY, free_level)) return SetLocked(FREE_QUICKLY_PLAY, free_level, -1);
  SendSuccessCallBack();
}

void SalesmanMenuUI_Vip::CheckUnlockQuicklyPlayEventStage(int plays) {
  int vip_level, team_level, free_level;
  if (!GameDataSystem::GetVipUnlockByType(EVENT_STAGE_RAID_VIP, vip_level, team_level)) {
    return SetLocked(EVENT_STAGE_RAID_VIP, vip_level, team_level);
  }
  const bool has_passes = GameDataSystem::GetAccountResource("play_stage_ticket") >= plays;
  if (!CheckVipUnLockType(FREE_QUICKLY_PLAY, free_level) && !has_passes) {
    return SetLocked(FREE_QUICKLY_PLAY, free_level, -1);
  }
  SendSuccessCallBack();
}

// Whether the fallen may still be called back today. Says so when not.
bool SalesmanMenuUI_Vip::CheckReviveCnt() {
  constexpr int kShop = MARKET_SHOP_ID::BUY_VIP_TYPE;
  if (!GameDataSystem::GetMarketShopData(kShop, PVPC_REVIVE_CNT)) return false;
  const int vip = GameDataSystem::vip(), most = GameDataSystem::GetVipUnlockMaxCnt(vip, PVPC_REVIVE_CNT);
  const int next = GameDataSystem::GetVipNextUnlockLevel(vip, PVPC_REVIVE_CNT);
  const int count = GameDataSystem::GetAccountShopCount(kShop, PVPC_REVIVE_CNT);
  // This test comes first, since a count of 0 against a limit of 0 would otherwise pass for used
  // up.
  if (most < 1) {
    SetLocked(PVPC_REVIVE_CNT, next, -1);
  } else if (count >= most && vip < GameDataSystem::GetVipUnlockMaxLevel(PVPC_REVIVE_CNT)) {
    SetHigherVip(PVPC_REVIVE_CNT, next, count, most);
  } else if (count >= most) {
    SetTopLevel(PVPC_REVIVE_CNT, count, most);
  }
  // True exactly when no panel was opened above: with a limit of 3, a count of 2 passes and 3 does
  // not.
  return most >= 1 && count < most;
}

void SalesmanMenuUI_Vip::CheckRevivePeople() {
  int level;
  // With a point in hand the daily count alone decides. Without one, success is not sent on any
  // path below.
  if (GameDataSystem::GetAccountResource("revive_points") >= 1) {
    if (CheckReviveCnt()) SendSuccessCallBack();
    return;
  }
  if (!CheckVipUnLockType(DAILY_REVIVE_POINTS, level)) return SetContent_Type5(DAILY_REVIVE_POINTS, level);
  // CheckReviveCnt has opened its own panel by now, which must not be replaced.
  if (!CheckReviveCnt()) return;
  const int vip = GameDataSystem::vip(), most = GameDataSystem::GetVipUnlockMaxCnt(vip, PVPC_REVIVE_CNT);
  const int count = GameDataSystem::GetAccountShopCount(MARKET_SHOP_ID::BUY_VIP_TYPE, PVPC_REVIVE_CNT);
  if (vip >= GameDataSystem::GetVipUnlockMaxLevel(DAILY_REVIVE_POINTS)) {
    return SetTopLevel(DAILY_REVIVE_POINTS, count, most);
  }
  SetHigherVip(DAILY_REVIVE_POINTS, GameDataSystem::GetVipNextUnlockLevel(vip, DAILY_REVIVE_POINTS), count, most);
}

void SalesmanMenuUI_Vip::CheckXiaTravelMissionCount() {
  const int vip = GameDataSystem::vip(), next = GameDataSystem::GetVipNextUnlockLevel(vip, XIA_TRAVEL_REFRESH_COUNT);
  if (vip < next) return SetLocked(XIA_TRAVEL_REFRESH_COUNT, next, 0);
  SendSuccessCallBack();
}
