#include "game/shops/MarketMenuUIManager.h"

#include "game/app/GameGlobalVariables.h"
#include "game/app/MenuSoundManager.h"
#include "game/data/GameDataSystem_account.h"
#include "game/data/GameDataSystem_tables.h"
#include "game/net/AppNetworkSystem_market.h"
#include "game/tutorial/TeachingManager.h"
#include "game/ui/MenuManager.h"

REGISTER(MarketMenuUIManager)

static bool IsSecretShopOpen() {
  constexpr int kSecretShop = 118;
  return GameDataSystem::team_level() >= GameDataSystem::GetUnlockLevel(kSecretShop);
}

void MarketMenuUIManager::Awake() {
  TeachingManager::RegisterTeachingFuncByID(TeachingFuncID::OPEN_STORE_MENU,
                                            {this, &MarketMenuUIManager::OnTutorialClickStore});
  Listen(this, Event::MARKET_MENU_SHOW, &MarketMenuUIManager::MarketMenuShow);
}

void MarketMenuUIManager::MarketMenuShow(GameEvent&) {
  ShowMenu();
  MenuManager::AddToPopupMenuList(&object());
}

void MarketMenuUIManager::ShowMenu() {
  AppNetworkSystem::GetMarketRecords();
  m_objSecretShopLock->SetActive(!IsSecretShopOpen());
  dispatchEvent(Event::MAIN_TOP_MENU_RESET, {.bData = false});
  object().SetActive(true);
}
void MarketMenuUIManager::HideMenu() {
  dispatchEvent(Event::MAIN_TOP_MENU_RESET, {.bData = true});
  dispatchEvent(Event::MAIN_BOTTOM_MENU_RESET, {.bFlag = false});
  object().SetActive(false);
}

void MarketMenuUIManager::Open(Event screen, int page) {
  constexpr int kLocked = -100;
  if (GameGlobalVariables::m_bLockSystem) return AppNetworkSystem::ShowMsgBox_ByErrorCode(kLocked, "");
  dispatchEvent(screen, {.iData = page});
  HideMenu();
  MenuSoundManager::PlaySound("OPEN");
}
void MarketMenuUIManager::OnClick_OnSales() {
  if (GameGlobalVariables::m_bLockSystem || IsSecretShopOpen()) Open(Event::MARKET_UI_ONSALE_SHOW);
}
void MarketMenuUIManager::OnClick_Summon() { Open(Event::MARKET_UI_SUMMON_SHOW); }
void MarketMenuUIManager::OnClick_BuyItems() { Open(Event::MARKET_UI_BUYITEM_SHOW, 1); }
