/*
 * Turns a UI_DEF number into the event that opens a screen, by the table in Ways. GetGoToUIState
 * checks the conditions, asks whether the open screen may be left, clears away what is open and
 * then sends the event; GoToUI reduces the answer to yes or no. The reward checks at the end only
 * read what GameDataSystem holds.
 */
#include "game/ui/GameUISystem.h"

#include "game/app/GameEventManager.h"
#include "game/app/GameGlobalMode.h"
#include "game/app/StringUtility.h"
#include "game/data/GameConstant.h"
#include "game/data/GameDataSystem_account.h"
#include "game/data/GameDataSystem_activities.h"
#include "game/data/GameDataSystem_missions.h"
#include "game/data/GameDataSystem_shops.h"
#include "game/data/GameDataSystem_stages.h"
#include "game/data/GameDataSystem_tables.h"
#include "game/data/LanguageStringTable.h"
#include "game/data/StringTable.h"
#include "game/net/AppNetworkSystem.h"
#include "game/ui/GameEventDef_ui.h"
#include "game/ui/MenuManager.h"

namespace GameUISystem {

namespace {

// What becomes of the open screens first: kClose shuts them and hides the main menu, kReturn shuts
// them and leaves the main menu in view, kNothing keeps them, so the player isn't asked whether he
// may leave.
enum class Before { kClose, kReturn, kNothing };
struct Way {
  EventName event;
  GameEventData data;  // most screens need nothing
  Before before = Before::kClose;
  // Handed back by GetGoToUIState. It must be above 0, or GoToUI would report that nothing opened.
  int state = 1;
};

const std::map<int, Way>& Ways() {
  using enum Before;
  // Built at the first call. An id that is missing here leads nowhere, apart from
  // FB_INVITE_FRIEND, which has no event and is handled before the lookup.
  static const std::map<int, Way> ways{
      {UI_DEF::CHAR_STAR_UP, {Event::CHAR_INFO_SHOW}},
      {UI_DEF::EQUIP_STRENTHEN, {Event::STRENGTHEN_UI_MAIN_SHOW, {.iData = 2}}},
      {UI_DEF::SPELL_UP, {Event::CHAR_INFO_SHOW}},
      {UI_DEF::EVENT_STAGE_MONEY, {Event::EVENT_STAGE_PREPARE_SHOW, {.id = 302}}},
      {UI_DEF::EVENT_STAGE_EXP, {Event::EVENT_STAGE_PREPARE_SHOW, {.id = 301}}},
      {UI_DEF::RECYCLE, {Event::RECASTING_UI_SHOW}},
      {UI_DEF::PVP_AF, {Event::ARTIFACT_FIGHT_MENU_SHOW}},
      {UI_DEF::PVP_B, {Event::PVPB_MAIN_MENU_SHOW, {.bFlag = true}}},
      {UI_DEF::EQUIP_FORGING, {Event::STRENGTHEN_UI_MAIN_SHOW, {.id = 1, .iData = 21}}},
      {UI_DEF::PVP_C, {Event::TREASURE_STAGE_SHOW}},
      {UI_DEF::DAILY_BOSS, {Event::EVENT_STAGE_PREPARE_SHOW, {.id = 200}}},
      {UI_DEF::EQUIP_STAR_UP, {Event::STRENGTHEN_UI_MAIN_SHOW, {.id = 3}}},
      {UI_DEF::CHALL_STAGE, {Event::MAP_MENU_SHOW, {.iData = 2}}},
      {UI_DEF::EVENT_STAGE, {Event::EVENT_STAGE_PREPARE_SHOW}},
      {UI_DEF::MAIN_STAGE, {Event::MAP_MENU_SHOW, {.iData = 1}}},
      {UI_DEF::DRAW_CARD, {Event::MARKET_UI_SUMMON_SHOW}},
      {UI_DEF::ESCORT, {Event::ESCORT_MAIN_MENU_SHOW}},
      {UI_DEF::NEWBIE_MISSION, {Event::NEWBIE_MISSION_SHOW, {.bFlag = true}}},
      {UI_DEF::CUMULATIVE_LOGIN, {Event::CUMULATED_LOGIN_SHOW, {}, kReturn}},
      {UI_DEF::DAILY_REWARD, {Event::SHOW_SPEC_ACTIVITY, {.id = 3}}},
      {UI_DEF::SPEC_ACTIVITY, {Event::SHOW_SPEC_ACTIVITY}},
      {UI_DEF::CHAR_LIST, {Event::CHAR_LIST_SHOW}},
      {UI_DEF::FORCE_UI, {Event::FORCE_SHOW}},
      {UI_DEF::RANKING_BOARD, {Event::PVPB_RANKLIST_SHOW}},
      {UI_DEF::LIMIT_DRAW, {Event::LIMIT_DRAW_SHOW}},
      {UI_DEF::ACTIVITY_TREASURE, {Event::SHOW_ACTIVITY_TREASURE, {}, kNothing}},
      {UI_DEF::ACTIVITY_DAILY_PAY, {Event::SHOW_ACTIVITY_DAILYPAY, {}, kNothing}},
      {UI_DEF::BUY_MONEY, {Event::VIP_BUY_RESOURCE, {.id = 1}, kNothing, 2}},
      {UI_DEF::BUY_AP, {Event::VIP_BUY_RESOURCE, {.id = 4}, kNothing, 2}},
      {UI_DEF::ACTIVITY_PIECE_FUSION, {Event::SHOW_ACTIVITY_PIECE_FUSION, {}, kNothing}},
  };
  return ways;
}

void ReturnToMainMenu() {
  if (const auto menus = MenuManager::instance) menus->ReturnToMainMenu();
}

}  // namespace

int GetGoToUIState(int id) {
  if (!KnowsScreens()) return 0;
  if (id == UI_DEF::FB_INVITE_FRIEND) {
    if (CheckGoToCondition(id, true)) OpenInvitation();
    // Also 0 when the invitation has been opened, so GoToUI returns false for it.
    return 0;
  }
  const auto found = Ways().find(id);
  // The event stages open with the first of them.
  if (found == Ways().end() || !CheckGoToCondition(id == UI_DEF::EVENT_STAGE ? UI_DEF::EVENT_STAGE_MONEY : id, true)) {
    return 0;
  }
  const Way& way = found->second;
  // Asked before anything is closed, so a refusal leaves the screens as they are.
  if (way.before != Before::kNothing && !MayLeaveMenu()) return 0;
  // Has to come before the event: ReturnToMainMenu sends "HideMenu" to all that is on the stack
  // and empties it, which would take the new screen away again.
  if (way.before == Before::kClose) OffOtherMenu();
  if (way.before == Before::kReturn) ReturnToMainMenu();
  dispatchEvent(way.event, way.data);
  return way.state;
}

bool GoToUI(int id) { return GetGoToUIState(id) > 0; }

bool MayLeaveMenu() {
  // The screen's own callback decides. Outside the rich game mode each refusal shows the same
  // text, whichever screen it came from.
  if (MenuManager::ExecuteLeaveMenuCallback()) return true;
  if (GameGlobalMode::IsRichGameMode()) return false;  // the hero is still walking
  AppNetworkSystem::ShowMsgBox(StringTable::GetStringByKey("TEAM_MUST_HAVE_LEADER"));
  return false;
}

void HideMainMenu() {
  dispatchEvent(GameEventDef::MAIN_BOTTOM_MENU_RESET);
  dispatchEvent(GameEventDef::MAIN_MENU_HIDE);
}

void OffOtherMenu() {
  // ReturnToMainMenu brings the main menu up, so hiding it has to follow.
  ReturnToMainMenu();
  HideMainMenu();
  dispatchEvent(GameEventDef::SALESMAN_CLOSE);
}

// ---- Whether a reward waits

bool CheckCumulativeLoginCanReceive() {
  for (const auto& [key, day] : GameDataSystem::m_account_cumulative_login_dict) {
    if (!day) continue;
    // A day holds two rewards with a flag each. The first waits for anybody; the second needs a
    // VIP level, and a negative level rules it out. If the day asks for 3, a player with 2 gets
    // nothing more, one with 3 does.
    if (day->confirm_flag < 1) return true;
    const int vip = GameDataSystem::CheckCumulateLoginVipLevelByDay(day->day);
    if (day->confirm_vip_flag < 1 && vip >= 0 && GameDataSystem::vip() >= vip) return true;
  }
  return false;
}

// Counts the gifts that are taken, or those that are not. Null rows belong to neither.
static int CountDailyGifts(bool taken) {
  int count = 0;
  for (const auto& gift : GameDataSystem::m_account_daily_gift_data) {
    count += gift && (gift->reward_confirm_flag > 0) == taken;
  }
  return count;
}

bool CheckDailyRewardCanReceive() { return CountDailyGifts(false) > 0; }

bool CheckDailyRewardValid(bool show_msg) {
  const int gifts = static_cast<int>(GameDataSystem::m_daily_gift_def.size());
  // Over once as many gifts are taken as are defined: with 4 defined, 3 taken still leave it
  // valid. Without definitions it counts as valid, and no box appears.
  if (gifts == 0 || CountDailyGifts(true) < gifts) return true;
  if (show_msg) AppNetworkSystem::ShowMsgBox(LanguageStringTable::GetText("ACTIVITY_FINISHED"));
  return false;
}

}  // namespace GameUISystem
