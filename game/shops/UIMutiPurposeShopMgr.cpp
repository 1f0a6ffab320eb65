/*
 * Shows several shops behind one row of tabs and sells from the one in Shop_Type. Choosing a tab
 * or opening the screen requests that shop's stock from the server, and the reply fills the grid
 * and m_ShopDataDict, which maps a slot to its row. A click on a cell looks up its row there and
 * opens the confirm window; a purchase is counted on the row and the stock is requested again.
 * What sets the shops apart sits in the one table inside Find, so the other methods need few
 * special cases.
 */
#include "game/shops/UIMutiPurposeShopMgr.h"

#include "game/app/GameGlobalVariables.h"
#include "game/app/MenuSoundManager.h"
#include "game/app/Number.h"
#include "game/app/UITools.h"
#include "game/assets/SpriteNameTable.h"
#include "game/data/GameDataSystem_account.h"
#include "game/data/GameDataSystem_shops.h"
#include "game/data/GameDataSystem_tables.h"
#include "game/data/LanguageStringTable.h"
#include "game/inventory/GameEventDef_inventory.h"
#include "game/net/AppNetworkSystem_market.h"
#include "game/shops/GameEventDef_shops.h"
#include "game/shops/StallCells.h"
#include "game/shops/UIMarketBuyItemConfirmMgr.h"
#include "game/ui/GameUISystem.h"
#include "game/ui/GridCells.h"
#include "game/ui/MenuManager.h"

REGISTER(UIMutiPurposeShopMgr)

namespace {

using namespace GameDataSystem;

// One row of the shop table. The goods are held by pointer, so a list refilled by the server is
// read afresh each time.
struct Shop {
  int type;  // as the server knows it
  const List<Row<t_multiple_shop_data>>* goods;
  int unlock;  // the feature that opens it, 0: always open
  const char* name;
  int icon;                     // the currency on its tab
  std::vector<int> currencies;  // of its own
  int way;                      // to where they are earned
};

// Looks a shop up by the VIP_TYPE value that the tabs use, which is separate from the type sent to
// the server. The table is built once and lives on, so the returned pointer stays valid. An
// unknown kind gives null, and callers must test for it.
const Shop* Find(int kind) {
  static const std::map<int, Shop> shops{
      {VIP_TYPE::SECRET_SHOP_RESET,
       {MultipleShopType::secret_shop, &m_secret_market_shop_data, 0, "MARKETMENU_24_ShopName_SECRET", 3, {}, 0}},
      {VIP_TYPE::RECYCLE_SHOP_RESET,
       {MultipleShopType::recycle_shop, &m_market_recycle_shop_data, 132, "MARKETMENU_24_ShopName_RECYCLE", 9, {9}, 6}},
      {VIP_TYPE::PVPC_SHOP_RESET,
       {MultipleShopType::pvpc_shop, &m_pvpc_market_shop_data, 122, "MARKETMENU_24_ShopName_PVPC", 20, {20}, 10}},
      {VIP_TYPE::PVPB_SHOP_RESET,
       {MultipleShopType::pvpb_shop, &m_pvpb_market_shop_data, 110, "MARKETMENU_24_ShopName_PVPB", 29, {29}, 8}},
      {VIP_TYPE::SECRET_FORCESHOP_RESET,
       {MultipleShopType::force_shop, &m_market_force_shop_data, 150, "MARKETMENU_24_ShopName_FORCE", 46, {46}, 27}},
      {VIP_TYPE::ARENA_SHOP_RESET,
       {MultipleShopType::arena_shop, &m_market_arena_shop_data, 164, "MARKETMENU_24_ShopName_ARENA", 66, {66, 65}, 0}},
  };
  const auto found = shops.find(kind);
  return found == shops.end() ? nullptr : &found->second;
}

// A null cost_type hides both icon and count, which is how a shop with one currency clears the
// second place.
void ShowCurrency(const Ref<UISprite>& icon, const Ref<UILabel>& count, const int* cost_type) {
  icon->object().SetActive(cost_type);
  count->object().SetActive(cost_type);
  if (!cost_type) return;
  icon->SetSprite(GetMarketCostTypeName(*cost_type));
  count->SetText(Number(GetAccountResource(*cost_type)));
}

}  // namespace

void UIMutiPurposeShopMgr::Awake() {
  Listen(this, Event::MARKET_UI_ONSALE_SHOW, &UIMutiPurposeShopMgr::MarketUI_OnSaleShow);
}

void UIMutiPurposeShopMgr::MarketUI_OnSaleShow(GameEvent& evt) {
  // An event without a positive number keeps the shop that was chosen last.
  if (evt.iData > 0) Shop_Type = evt.iData;
  ShowMenu();
  MenuManager::AddToPopupMenuList(&object());
}
void UIMutiPurposeShopMgr::ShowMenu() {
  object().SetActive(true);
  // Done before the stock is requested, so that the tabs are right even if the reply fails or is
  // slow.
  RefreshButtons();
  RefreshShop();
}

// ---- The stock

void UIMutiPurposeShopMgr::RefreshShop() {
  GetShopData();
  m_NextResetTime->SetText(GetShopNextResetTime());
}

void UIMutiPurposeShopMgr::GetShopData() {
  // The arena shop is the only one without this icon.
  m_hint_icon->SetActive(Shop_Type != VIP_TYPE::ARENA_SHOP_RESET);
  const auto* const shop = Find(Shop_Type);
  if (!shop) return;
  AppNetworkSystem::GetAccountMultipleShop(shop->type, {this, &UIMutiPurposeShopMgr::GetShopDataCallback});
}
void UIMutiPurposeShopMgr::GetShopDataCallback(const Row<WWWResponse>&, int code, const std::string&) {
  // On an error the goods already on show stay in place.
  if (code >= 0) SetOnSalesItemList();
}

void UIMutiPurposeShopMgr::SetOnSalesItemList() {
  // Cleared before the early return, so that slots of the previous shop cannot be found any more.
  m_ShopDataDict.clear();
  const auto* const shop = Find(Shop_Type);
  if (!shop || shop->goods->empty()) return GridCells::End(m_UIGrid, 0);
  // The confirm window serves all these shops and has to know which type it is buying from.
  m_ConfirmBuyWindow->m_market_type = shop->type;
  SetRescourceSprite();
  RefreshButtons();
  int index = 0;
  for (const auto& row : *shop->goods) {
    // Keyed by slot, because OnItemClick and SetShopData know a good by nothing else.
    m_ShopDataDict[row->slot] = row;
    StallCells::Show(GridCells::At(m_UIGrid, index++, m_ItemUnit), "SecretItem", row, &object(), "OnItemClick");
  }
  GridCells::End(m_UIGrid, index);
  m_scrollBar->SetValue(0);
}

void UIMutiPurposeShopMgr::SetRescourceSprite() {
  const auto* const shop = Find(Shop_Type);
  if (!shop) return;
  const auto& currencies = shop->currencies;
  m_resource_Hint->SetActive(!currencies.empty());
  if (currencies.empty()) return;
  ShowCurrency(m_resource_icon, m_resource_count, currencies.data());
  // Only the arena shop has a second currency, 65 beside 66. The secret shop has none and returned
  // above.
  ShowCurrency(m_resource_icon2, m_resource_count2, currencies.size() > 1 ? &currencies[1] : nullptr);
}

// ---- Tabs

bool UIMutiPurposeShopMgr::ButtonUnLock(int kind) const {
  const auto* const shop = Find(kind);
  // Unknown kinds and shops with unlock 0 count as open.
  if (!shop || shop->unlock == 0) return true;
  // Both are needed: the team level must be reached and the feature itself switched on.
  return team_level() >= GetUnlockLevel(shop->unlock) && CheckFunctionOpenFlag(shop->unlock);
}

// The open shops take the buttons in their order.
void UIMutiPurposeShopMgr::RefreshButtons() {
  // One iterator walks the tabs while the loop walks the buttons, so locked shops leave no gap.
  // With three tabs and the second locked, the first button takes tab one, the second takes tab
  // three, and the third is hidden.
  auto next = m_TypeList.begin();
  for (const auto& button : m_ButtonList) {
    next = std::find_if(next, m_TypeList.end(), [&](const auto& tab) { return ButtonUnLock(tab.Shop_Types); });
    button->SetActive(next != m_TypeList.end());
    // Once the tabs have run out, next stays at the end and the remaining buttons are hidden too.
    if (next == m_TypeList.end()) continue;
    const int kind = next->Shop_Types;
    const bool selected = kind == Shop_Type;
    // The icon sits on a child that bears the same name as the button itself.
    SetButton(UITools::GetComponentInChild<UILabel>(button, "LabelName"),
              button->FindChild(button->name)->GetComponent<UISprite>(), kind);
    button->FindChild("UISprite - ButtonLight")->SetActive(selected);
    WidgetExtensionMethods::SetSpriteNameByID(
        UITools::GetComponentInChild<UISprite>(button, "UISprite - Button"),
        selected ? "PopupWindowAtlas_BROWNBUTTON_LIGHT" : "PopupWindowAtlas_BROWNBUTTON_DARK");
    // OnClick_SelectShopType finds the shop by this name, so it is written anew whenever the tabs
    // are laid out.
    next->ButtonName = button->name;
    ++next;
  }
  m_grid_button->RepositionLater();
}

void UIMutiPurposeShopMgr::SetButton(const Ref<UILabel>& label, const Ref<UISprite>& icon, int kind) {
  if (const auto* const shop = Find(kind)) {
    label->SetText(LanguageStringTable::GetText(shop->name));
    icon->SetSprite(GetMarketCostTypeName(shop->icon));
  }
  // Comes after the label is set, as the title copies its text.
  if (kind == Shop_Type) Title_name->SetText(label->text());
}

void UIMutiPurposeShopMgr::OnClick_SelectShopType(Ref<SceneObject> button) {
  for (const auto& tab : m_TypeList) {
    // The new type must be in place before the two refreshes below, which read it for the
    // highlight and for the request.
    if (tab.ButtonName == button->name) Shop_Type = tab.Shop_Types;
  }
  RefreshButtons();
  RefreshShop();
  MenuSoundManager::PlaySound("OPEN");
}

// ---- Buying

void UIMutiPurposeShopMgr::OnItemClick(Ref<SceneObject> cell) {
  const auto row = Lookup(m_ShopDataDict, StallCells::SlotOf(cell));
  // A good already bought has a counter above 0 and no longer reacts, nor does a cell without a
  // row.
  if (!row || row->shop_counter > 0) return;
  MenuSoundManager::PlaySound("SELECT2");
  m_ConfirmBuyWindow->restocked = {this, &UIMutiPurposeShopMgr::RefreshShop};
  m_ConfirmBuyWindow->TurnOnConfirmWindow(row, {this, &UIMutiPurposeShopMgr::SetShopData});
}

void UIMutiPurposeShopMgr::SetShopData(int slot) {
  // Counted here at once, so the good cannot be clicked again while the new stock is on its way.
  if (const auto row = Lookup(m_ShopDataDict, slot)) ++row->shop_counter;
  RefreshShop();
}

void UIMutiPurposeShopMgr::OnClickRefreshShop() {
  GameGlobalVariables::now_shop_id = 0;
  // The stock is requested through the yes callback, so nothing is reloaded from here before the
  // player agrees.
  dispatchEvent(Event::VIP_BUY_REFRESH_SHOP,
                {.id = Shop_Type, .btn_yes_callback = {this, &UIMutiPurposeShopMgr::GetShopData}});
  MenuSoundManager::PlaySound("OPEN");
}

void UIMutiPurposeShopMgr::OnClickGoToUI() {
  GoToUI();
  MenuSoundManager::PlaySound("OPEN");
}
void UIMutiPurposeShopMgr::OnClickMarket() {
  MenuSoundManager::PlaySound("OPEN");
  HideMenu();  // the market's other rooms may lie below this one
  dispatchEvent(Event::MARKET_MENU_SHOW);
}
void UIMutiPurposeShopMgr::GoToUI() {
  const auto* const shop = Find(Shop_Type);
  // The secret and arena shops have way 0 and lead nowhere.
  if (shop && shop->way > 0) GameUISystem::GoToUI(shop->way);
}
