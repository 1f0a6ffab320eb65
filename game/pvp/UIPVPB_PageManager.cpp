/*
 * Opens and closes the arena's window and turns its pages. PVPB_MAIN_MENU_SHOW does both,
 * depending on bFlag. On opening, Turn first shows what is already known, and then the main page
 * asks the server for fresh data. The shop has a button but no page here: it closes the window and
 * opens the market.
 */
#include "game/pvp/UIPVPB_PageManager.h"

#include "engine/ui/UILabel.h"
#include "engine/ui/UISprite.h"
#include "game/app/MenuSoundManager.h"
#include "game/app/Theme.h"
#include "game/inventory/GameEventDef_inventory.h"
#include "game/social/GameEventDef_social.h"
#include "game/ui/GameEventDef_ui.h"
#include "game/ui/MenuManager.h"

REGISTER(UIPVPB_PageManager)

void UIPVPB_PageManager::Awake() {
  Listen(this, Event::PVPB_MAIN_MENU_SHOW, &UIPVPB_PageManager::PVPB_MenuShow);
  // From here on the listener registered above is what brings the window back.
  object().SetActive(false);
}

void UIPVPB_PageManager::PVPB_MenuShow(GameEvent& evt) {
  if (!evt.bFlag) return HideMenu();
  ShowMenu();
  m_main_info_mgr->PVPB_MenuShow();
  constexpr int kShop = 2;
  // With id 2 the window opens and at once leaves for the shop, just as a click would.
  if (evt.id == kShop) OnClickPvpbShop();
}

void UIPVPB_PageManager::ShowMenu() {
  // Tested before the object is switched on, so showing an open window again does not list it
  // twice.
  if (!object().active()) MenuManager::AddToPopupMenuList(&object(), true);
  object().SetActive(true);
  dispatchEvent(Event::MAIN_MARQUEE_SHOW, {.iData = 2});
  Turn(MAIN_PAGE);
}
void UIPVPB_PageManager::HideMenu() {
  dispatchEvent(Event::PVPB_MAIN_MENU_HIDEING);
  object().SetActive(false);
}

void UIPVPB_PageManager::Turn(Page page) {
  // The page values are also the button indexes: 0, 1 and 2.
  for (int i = MAIN_PAGE; i <= SHOP_PAGE; ++i) {
    const bool pressed = i == page;
    m_pvpb_page_btn[i]
        ->FindChild("Sprite - bg")
        ->GetComponent<UISprite>()
        ->SetSprite(pressed ? "btn_09_pressed" : "btn_09_normal");
    m_pvpb_page_btn[i]
        ->FindChild("UILabel - text")
        ->GetComponent<UILabel>()
        ->SetColour(pressed ? Theme::kInk : Theme::kPencil);
  }
  m_main_info_mgr->object().SetActive(page == MAIN_PAGE);
  m_rule_info_mgr->object().SetActive(page == RULE_PAGE);
  // Coming back to the main page refills it from known data, without a request.
  if (page == MAIN_PAGE) m_main_info_mgr->SetPvpbMainMenuData();
}

void UIPVPB_PageManager::OnClickPvpbMain() {
  MenuSoundManager::PlaySound("CLICK_PAGE");
  Turn(MAIN_PAGE);
}
void UIPVPB_PageManager::OnClickPvpbRule() {
  MenuSoundManager::PlaySound("CLICK_PAGE");
  Turn(RULE_PAGE);
}

// The market sells what the arena's coins buy.
void UIPVPB_PageManager::OnClickPvpbShop() {
  MenuSoundManager::PlaySound("CLICK_PAGE");
  constexpr int kArenaShop = 22;
  HideMenu();
  dispatchEvent(Event::MARKET_UI_ONSALE_SHOW, {.iData = kArenaShop});
}
void UIPVPB_PageManager::OnClickShowRanking() {
  MenuSoundManager::PlaySound("SELECT2");
  dispatchEvent(Event::PVPB_RANKLIST_SHOW);
  HideMenu();
}
