/*
 * Shows the player's resources at the top of the lobby and switches the small parts around the
 * main menu. ReadResources copies the values into members and ShowLabels draws from those,
 * prompted by events and, about once a second, by Update. Buttons that open a screen go through
 * Open, which first closes whatever is open and then sends the screen's event. The other
 * components mostly wait for a pair of events that turn their objects on and off.
 */
#include "game/lobby/MainMenu.h"

#include "engine/core/Time.h"
#include "engine/ui/UITapArea.h"
#include "game/app/MenuSoundManager.h"
#include "game/app/Number.h"
#include "game/app/Theme.h"
#include "game/data/GameDataSystem_account.h"
#include "game/data/GameEventDef_data.h"
#include "game/data/LanguageStringTable.h"
#include "game/data/TwoDigits.h"
#include "game/data/records/shops.h"
#include "game/inventory/GameEventDef_inventory.h"
#include "game/net/ApTimerObject.h"
#include "game/net/AppNetworkSystem.h"
#include "game/net/AppNetworkSystem_progress.h"
#include "game/shops/GameEventDef_shops.h"
#include "game/tutorial/TeachingManager.h"
#include "game/ui/GameEventDef_ui.h"
#include "game/ui/GameUISystem.h"
#include "game/ui/MenuManager.h"

REGISTER(MainMenu)
REGISTER(MainMenuBGManager)
REGISTER(MainMenuOnly)
REGISTER(MainMenuTopMask)
REGISTER(MainMenuTopUICollider)
REGISTER(MainGameSetting)

namespace {

constexpr auto kFriendPoints = Theme::kGoodLight;
const Colour kHeroPoints{1, 0.87f, 0.53f, 1};

// The handlers hold a reference to the component, not a copy, so they may run only while it lives.
void SwitchBy(Component& component, EventName show, EventName hide) {
  for (const auto& [event, active] : {std::pair(show, true), {hide, false}}) {
    Listen(&component, event, [&component, active](GameEvent&) { component.object().SetActive(active); });
  }
}

}  // namespace

// Has to run before the event of a new screen is sent, or it could close that screen as well.
void CloseOpenMenu() {
  MenuManager::TurnOffLastPopupMenu(true);
  MenuManager::TurnOffLastPopupMenu(false);  // pages of the festival lie over it
  MenuManager::EndLocks();
  GameUISystem::HideMainMenu();
}

// ---- The purse

void MainMenu::Awake() {
  // Listens from Awake on, so the values can be refreshed even before Start has drawn them.
  Listen(this, GameEventDef::ON_GAME_AP_UPDATE, &MainMenu::OnUpdateGameData);
  Listen(this, GameEventDef::MAIN_TOP_MENU_RESET, &MainMenu::SetMenuTopResourseData);
  TeachingManager::RegisterTeachingFuncByID(TeachingFuncID::OPEN_OPTION, {this, &MainMenu::OnClickOption});
}
void MainMenu::Start() {
  ReadResources();
  ShowLabels();
}

void MainMenu::OnUpdateGameData(GameEvent&) {
  ReadResources();
  // The members are refreshed in any case; Update draws them within about a second once the menu
  // is active again.
  if (object().active()) ShowLabels();
}

void MainMenu::Update() {
  m_update_timer += Time::delta;
  // Whatever exceeds the second is dropped, so the interval is slightly longer than one second.
  // Here only the recovery time is read anew; the other values wait for an event.
  if (m_update_timer <= 1) return;
  m_update_timer = 0;
  ReadRecoveryTime();
  ShowLabels();
}

void MainMenu::ReadResources() {
  m_current_ap = GameDataSystem::game_ap();
  m_max_ap = GameDataSystem::game_ap_max();
  m_money = GameDataSystem::game_money();
  m_gold = GameDataSystem::game_gold();
  m_friend_coins = GameDataSystem::GetAccountResource("friend_points");
  m_hero_points = GameDataSystem::GetAccountResource("hero_points");
  ReadRecoveryTime();
}
void MainMenu::ReadRecoveryTime() {
  // Without a network instance the last known time stays.
  if (AppNetworkSystem::Instance) m_recovery_time = AppNetworkSystem::GetApRecoveryTime();
}

void MainMenu::ShowLabels() {
  m_ApLabel->SetText(Join("/", m_current_ap, m_max_ap));
  // The casts keep the fraction: 30 of 150 fills 0.2, where whole numbers would give 0. A maximum
  // of 0 leaves the sprite empty.
  m_ApSprite->SetFillAmount(m_max_ap > 0 ? static_cast<float>(m_current_ap) / static_cast<float>(m_max_ap) : 0);
  // A full bar shows the text for the maximum, even if a recovery time is left. Otherwise 125
  // seconds are split into 2 minutes and 5 seconds.
  m_RecoveryTimeLabel->SetText(m_current_ap >= m_max_ap ? LanguageStringTable::GetText("MAINMENU_08_MAX")
                               : m_recovery_time < 1
                                   ? "0:0"
                                   : TwoDigits(m_recovery_time / 60) + ":" + TwoDigits(m_recovery_time % 60));
  m_MoneyLabel->SetText(ShortNumber(m_money));
  m_GoldLabel->SetText(ShortNumber(m_gold));
  // The exchange stores the new amount before anything is sent, so a handler that leads back here
  // does not set it off again. m_shown_gold starts at -1, which makes the first drawing count as a
  // change.
  if (std::exchange(m_shown_gold, m_gold) != m_gold && AppNetworkSystem::Instance) {
    AppNetworkSystem::CheckAccountActivityRecords();  // spending may have earned something
    dispatchEvent(GameEventDef::REFRESH_BUY_GOLD);
  }
  m_FriendCoinLabel->SetText(ShortNumber(m_isShowFriendCoins ? m_friend_coins : m_hero_points));
  m_FriendCoinLabel->SetColour(m_isShowFriendCoins ? kFriendPoints : kHeroPoints);
}

void MainMenu::SetMenuTopResourseData(GameEvent& evt) {
  // The label has room for one of two currencies: true picks friend points, false hero points.
  // ShowLabels keeps to this choice until the next such event.
  m_isShowFriendCoins = evt.bData;
  if (m_isShowFriendCoins) {
    m_friend_coins = GameDataSystem::GetAccountResource("friend_points");
  } else {
    m_hero_points = GameDataSystem::GetAccountResource("hero_points");
  }
  m_FriendCoinSprite->SetSprite(m_isShowFriendCoins ? "cur_icon_01" : "cur_icon_05");
  ShowLabels();
}

void MainMenu::Open(EventName screen) {
  // A refusal comes before the sound and before anything is closed, so the click has no effect at
  // all.
  if (!GameUISystem::MayLeaveMenu()) return;
  MenuSoundManager::PlaySound("OPEN");
  CloseOpenMenu();
  dispatchEvent(GameEvent(screen));
}
void MainMenu::OnClickOption() { Open(GameEventDef::GAME_SETTING_SHOW); }
void MainMenu::OnClickVip() { Open(GameEventDef::VIP_MENU_SHOW); }

// Its window lies over what is open.
void MainMenu::Buy(int kind) {
  // Differs from Open in that nothing is closed; the kind travels as the event's id.
  if (!GameUISystem::MayLeaveMenu()) return;
  dispatchEvent(GameEventDef::VIP_BUY_RESOURCE, {.id = kind});
  MenuSoundManager::PlaySound("OPEN");
}
void MainMenu::OnClickBuyMoney() { Buy(VIP_TYPE::BUY_MONEY); }
void MainMenu::OnClickBuyAp() { Buy(VIP_TYPE::BUY_AP); }

// ---- Around it

void MainMenuOnly::Awake() { SwitchBy(*this, GameEventDef::MAIN_MENU_SHOW, GameEventDef::MAIN_MENU_HIDE); }

void MainMenuBGManager::Start() { SwitchBy(*this, GameEventDef::MAIN_MENU_BG_SHOW, GameEventDef::MAIN_MENU_BG_HIDE); }
void MainMenuBGManager::OnPress(bool pressed) {
  // A reference to the member, so one event object per kind is used again and again; its position
  // must be set before each dispatch.
  auto& evt = pressed ? press_ : release_;
  evt.pos = Vec3(UIEvents::Finger(), 0);
  dispatchEvent(evt);
}

void MainMenuTopMask::Awake() {
  SwitchBy(*this, GameEventDef::MAIN_MENU_TOP_MASK_SHOW, GameEventDef::MAIN_MENU_TOP_MASK_HIDE);
}
void MainMenuTopMask::OnClick_CloseWindows() {
  MenuSoundManager::PlaySound("OPEN");
  MenuManager::HideShowingMenu();
}
void MainMenuTopUICollider::Awake() {
  SwitchBy(*this, GameEventDef::MAIN_MENU_TOP_UI_CO_SHOW, GameEventDef::MAIN_MENU_TOP_UI_CO_HIDE);
  // Starts switched off, after its listeners are in place, and waits for the show event.
  object().SetActive(false);
}
