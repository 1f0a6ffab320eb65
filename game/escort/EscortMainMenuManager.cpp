/*
 * Leads from the freight road's entrance to the team screen, for guards or for robbers. One event
 * shows or hides it, and while it is active, Update changes the spoken tip from time to time,
 * fading label and bubble together. Both choices go through Enter, which checks the hours and may
 * start a cart animation. OnDartAnimeEnd then hands the trade to the team screen and closes this
 * one.
 */
#include "game/escort/EscortMainMenuManager.h"

#include "engine/core/Random.h"
#include "engine/ui/UITweener.h"
#include "game/app/AppTime.h"
#include "game/app/MenuSoundManager.h"
#include "game/data/GameDataSystem_escort.h"
#include "game/data/LanguageStringTable.h"
#include "game/data/TwoDigits.h"
#include "game/escort/EscortRoad.h"
#include "game/escort/GameEventDef_escort.h"
#include "game/net/AppNetworkSystem.h"
#include "game/pvp/UIPvPMainManager.h"
#include "game/shops/GameEventDef_shops.h"
#include "game/ui/GameEventDef_ui.h"
#include "game/ui/MenuManager.h"

REGISTER(EscortMainMenuManager)

void EscortMainMenuManager::Awake() {
  Listen(this, Event::ESCORT_MAIN_MENU_SHOW, &EscortMainMenuManager::EscortMainMenuShow);
  // The timer starts full, so the first tip is due as soon as the table is there, without waiting
  // out the gap.
  m_fTipsGapTime = m_fTipsTimer = static_cast<float>(EscortRoad::Constant("menu_talking_time", 5));
  m_rule->SetActive(false);
  object().SetActive(false);
}

void EscortMainMenuManager::EscortMainMenuShow(GameEvent& evt) {
  if (evt.bFlag) return HideMenu();
  ShowMenu();
  MenuManager::AddToPopupMenuList(&object());
}

void EscortMainMenuManager::ShowMenu() {
  object().SetActive(true);
  // Enter leaves the mask and a cart switched on when the way goes on, so they must be cleared
  // before the screen is used again.
  for (const auto& part : {m_animeGuardDart, m_animeRobDart, m_animeMask}) part->SetActive(false);
  SetRuleDisplay();
  // Brings the bubble back at once, in case the screen was closed in the middle of a fade.
  Fade(1, 0);
}
void EscortMainMenuManager::HideMenu() {
  object().SetActive(false);
  dispatchEvent(Event::MENU_UI_BG_HIDE);
}

// ---- Hours

bool EscortMainMenuManager::CheckEscortOpenTime() {
  return UIPvPMainManager::IsOpen(EscortRoad::Constant("start_time", 1260), EscortRoad::Constant("end_time", 1320),
                                  AppTime::CurrentDateTime());
}

void EscortMainMenuManager::SetRuleDisplay() {
  const auto clock = [](int hour) { return TwoDigits(hour) + ":00"; };
  // Minutes of the day become whole hours. An end after midnight counts on past 24: 1560 / 60 is
  // 26, and 26 % 24 gives 2 o'clock.
  const int start = EscortRoad::Constant("start_time", 7 * 60) / 60,
            end = EscortRoad::Constant("end_time", 26 * 60) / 60;
  m_labelRule->SetText(LanguageStringTable::GetText("ESCORTMAINMENU_01_RULE", clock(start) + "~" + clock(end % 24)));
}

// ---- What people say

void EscortMainMenuManager::Update() {
  if (!GameDataSystem::m_escort_tips) return;
  m_fTipsTimer += Time::delta;
  if (m_fTipsTimer < m_fTipsGapTime) return;
  m_fTipsTimer = 0;
  StartRoutine(ChangeTips());
}

Routine EscortMainMenuManager::ChangeTips() {
  constexpr float kSeconds = 0.5f;
  // The text is swapped only when the fade has run out, so that nobody sees it jump. One change
  // takes 1.5 seconds in all, and menu_talking_time has to be longer to keep two changes apart.
  Fade(0.005f, kSeconds);
  co_await Seconds(kSeconds);
  ShowTips();
  co_await Seconds(kSeconds);
  Fade(1, kSeconds);
}
void EscortMainMenuManager::Fade(float alpha, float seconds) {
  TweenAlpha::Begin(m_labelTips->object(), seconds, alpha);
  TweenAlpha::Begin(m_spritePop->object(), seconds, alpha);
}

void EscortMainMenuManager::ShowTips() {
  const auto& tips = GameDataSystem::m_escort_tips;
  if (tips.empty()) return;
  m_labelTips->SetText(tips[Random::Int(0, static_cast<int>(tips.size()), Random::looks)]->tip_content);
}

void EscortMainMenuManager::OnClickChangeTalkPop() {
  if (GameDataSystem::m_escort_tips.empty()) return;
  // A tap starts the wait anew, so the tip just called up stays for a full gap.
  m_fTipsTimer = 0;
  ShowTips();
}

// ---- Onwards

void EscortMainMenuManager::Enter(Trade trade) {
  constexpr int kClosed = -8499;
  // Asked at the click, as the hours may end while the screen is open.
  if (!CheckEscortOpenTime()) return AppNetworkSystem::ShowMsgBox_ByErrorCode(kClosed, "");
  m_iDartType = trade;
  if (!m_bHaveDart) return OnDartAnimeEnd();
  m_animeMask->SetActive(true);
  (trade == kGuard ? m_animeGuardDart : m_animeRobDart)->SetActive(true);
}

// Stays in the list of screens, so that the way back leads here.
void EscortMainMenuManager::OnDartAnimeEnd() {
  // 0 guards and 1 robs; the team screen reads the number in just this way.
  dispatchEvent(Event::ESCORT_TEAM_SHOW, {.iData = m_iDartType});
  object().SetActive(false);
}

void EscortMainMenuManager::OnClickEscortShop() {
  MenuSoundManager::PlaySound("SELECT2");
  dispatchEvent(Event::ESCORT_SHOP_SHOW);
}
