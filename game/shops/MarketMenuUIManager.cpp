/*
 * Shows the menu that leads to the shops and hides it again once one of them is opened. An event
 * brings it up and puts it among the popup menus; ShowMenu then asks the server for the market's
 * records and sets out the door or the lock of the secret shop. The click handlers pass what they
 * want opened to Leave, which holds the check for the closed house in one place.
 */
#include "game/shops/MarketMenuUIManager.h"

#include "game/app/GameGlobalVariables.h"
#include "game/app/MenuSoundManager.h"
#include "game/data/GameDataSystem_account.h"
#include "game/data/GameDataSystem_tables.h"
#include "game/inventory/GameEventDef_inventory.h"
#include "game/net/AppNetworkSystem_market.h"
#include "game/shops/GameEventDef_shops.h"
#include "game/shops/ModeShop.h"
#include "game/tutorial/TeachingManager.h"
#include "game/ui/GameEventDef_ui.h"
#include "game/ui/MenuManager.h"

REGISTER(MarketMenuUIManager)

static bool IsSecretShopOpen() { return GameDataSystem::IsOpen(TeachingDef::STORE); }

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
  // Lock and door go by the same test, so exactly one of the two is active.
  m_objSecretShopDoor->SetActive(IsSecretShopOpen());
  const auto change = object().FindChild("Button - OnClick_BuyMoney");
  // With the secret shop open, this button mirrors its door about the middle: a door at x = -150
  // puts the button at 150. The y stays as it was laid out.
  change->SetLocalPosition({IsSecretShopOpen() ? -m_objSecretShopDoor->localPosition().x : 0,  // alone in the middle
                            change->localPosition().y, 0});
  dispatchEvent(Event::MAIN_TOP_MENU_RESET, {.bData = false});
  object().SetActive(true);
}
void MarketMenuUIManager::HideMenu() {
  dispatchEvent(Event::MAIN_TOP_MENU_RESET, {.bData = true});
  dispatchEvent(Event::MAIN_BOTTOM_MENU_RESET, {.bFlag = false});
  object().SetActive(false);
}

// Nobody goes anywhere while the house is closed.
template <class F> void MarketMenuUIManager::Leave(F open) {
  constexpr int kLocked = -100;
  // Returning before open() keeps this menu up, so the player still has a screen under the
  // message.
  if (GameGlobalVariables::m_bLockSystem) return AppNetworkSystem::ShowMsgBox_ByErrorCode(kLocked, "");
  open();
  HideMenu();
  MenuSoundManager::PlaySound("OPEN");
}
void MarketMenuUIManager::OnClick_OnSales() {
  // While the house is closed this goes on to Leave, which tells the player so. In an open house
  // with the secret shop still locked, the press does nothing.
  if (!GameGlobalVariables::m_bLockSystem && !IsSecretShopOpen()) return;
  Leave([] { dispatchEvent(Event::MARKET_UI_ONSALE_SHOW, {.iData = VIP_TYPE::SECRET_SHOP_RESET}); });
}
void MarketMenuUIManager::OnClick_SecretShop() {
  Leave([this] { m_SecretShop->Open(); });
}
void MarketMenuUIManager::OnClick_Summon() {
  Leave([] { dispatchEvent(Event::MARKET_UI_SUMMON_SHOW); });
}
void MarketMenuUIManager::OnClick_BuyItems() {
  Leave([] { dispatchEvent(Event::MARKET_UI_BUYITEM_SHOW, {.iData = 1}); });
}
void MarketMenuUIManager::OnClick_BuyMoney() {
  Leave([] { dispatchEvent(Event::MARKET_UI_BUYMONEY_SHOW); });
}
