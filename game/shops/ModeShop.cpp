/*
 * Runs the shops whose stock changes, all with one class: m_kind picks an entry of the table in
 * Find, which gives the goods, the money and the event that opens the shop. Opening draws the
 * goods already held and asks the server for the current ones, whose arrival draws them again. A
 * press on a cell leads to the confirm window, and a purchase comes back through OnBought, which
 * raises the good's count and redraws. The escort's shop has rows and requests of its own, so it
 * is turned into the common form for drawing and handled apart when buying.
 */
#include "game/shops/ModeShop.h"

#include <optional>

#include "engine/scenes/SceneCompletion.h"
#include "engine/ui/UIScrollView.h"
#include "game/app/GameEventManager.h"
#include "game/app/MenuSoundManager.h"
#include "game/app/Number.h"
#include "game/cards/Cards.h"
#include "game/data/GameDataSystem_account.h"
#include "game/data/GameDataSystem_shops.h"
#include "game/net/AppNetworkSystem_market.h"
#include "game/shops/GameEventDef_shops.h"
#include "game/shops/StallCells.h"
#include "game/shops/UIMarketBuyItemConfirmMgr.h"
#include "game/ui/GridCells.h"
#include "game/ui/MenuManager.h"

REGISTER(ModeShop)
SPARE_WIDGETS(ModeShop);

namespace {

using namespace GameDataSystem;

struct Shop {
  int type;  // as the server knows it
  // Points at the list itself, so a new stock is seen without touching the table. Null for the
  // escort, whose rows GoodsOf converts.
  const List<Row<t_multiple_shop_data>>* goods;
  const char* money;
  const char* tickets;             // for new stock
  std::optional<EventName> opens;  // others are opened by the screen that they belong to
};
constexpr int kEscort = 0;  // has messages of its own

// A kind that is not in the table makes at() throw, so a new shop needs its entry here before a
// ModeShop can carry its kind.
const Shop& Find(int kind) {
  static const std::map<int, Shop> shops{
      {VIP_TYPE::SECRET_SHOP_RESET,
       {MultipleShopType::secret_shop, &m_secret_market_shop_data, "friend_points", "secret_refresh_points", {}}},
      {VIP_TYPE::PVPB_SHOP_RESET,
       {MultipleShopType::pvpb_shop, &m_pvpb_market_shop_data, "arena_coin", "pvpb_shop_refresh_points", {}}},
      {VIP_TYPE::PVPC_SHOP_RESET,
       {MultipleShopType::pvpc_shop, &m_pvpc_market_shop_data, "pvp_c_money", "pvpc_shop_refresh_points",
        Event::TOWER_SHOP_MENU_SHOW}},
      {VIP_TYPE::SECRET_FORCESHOP_RESET,
       {MultipleShopType::force_shop, &m_market_force_shop_data, "force_points", "", Event::FORCE_SHOP_SHOW}},
      {VIP_TYPE::ESCORT_SHOP_RESET,
       {kEscort, nullptr, "escort_points", "escort_refresh_points", Event::ESCORT_SHOP_SHOW}},
  };
  return shops.at(kind);
}

// The escort's goods are rows of another kind, with the same values.
List<Row<t_multiple_shop_data>> GoodsOf(const Shop& shop) {
  if (shop.goods) return *shop.goods;
  List<Row<t_multiple_shop_data>> goods;
  for (const auto& row : m_market_escort_shop_data) {
    // The values are listed in the order of the record's fields. The sn takes the place of the
    // slot, by which EscortGood finds the row again.
    goods.push_back(MakeRow(t_multiple_shop_data{
        row->shop_item_id, row->sn, row->shop_item_name, row->shop_item_description, row->shop_item_cost_type,
        row->shop_item_cost_value, row->exchange_type, row->exchange_value, row->exchange_item_id, row->shop_counter}));
  }
  return goods;
}
// Gives the escort's own row and not the converted copy; null if no row has that slot.
Row<t_market_escort_shop_data> EscortGood(int slot) {
  for (const auto& row : m_market_escort_shop_data) {
    if (row->sn == slot) return row;
  }
  return nullptr;
}

}  // namespace

// ---- Coming and going

void ModeShop::Awake() {
  // Shops without an event are opened by a direct call to Open.
  if (const auto event = Find(m_kind).opens) Listen(this, *event, &ModeShop::Open);
  object().SetActive(false);
}

void ModeShop::Open() {
  ShowMenu();
  MenuManager::AddToPopupMenuList(&object(), true);
}

void ModeShop::ShowMenu() {
  object().SetActive(true);
  m_labelNextResetTime->SetText(GetShopNextResetTime());
  // Draws what is already held, so the shop is not blank while the request is under way.
  ShowGoods();
  RequestGoods();
}

void ModeShop::HideMenu() {
  if (nodeSoldHint) nodeSoldHint->SetActive(false);
  object().SetActive(false);
}

// ---- The stock

void ModeShop::RequestGoods() {
  const _OnResponseCallback came{this, [this](const Row<WWWResponse>&, int code, const std::string&) {
                                   // After a failed request the goods already on show stay.
                                   if (code >= 0) ShowGoods();
                                 }};
  const int type = Find(m_kind).type;
  type == kEscort ? AppNetworkSystem::GetAccountEscortShop(came) : AppNetworkSystem::GetAccountMultipleShop(type, came);
}

void ModeShop::ShowGoods() {
  const auto& shop = Find(m_kind);
  m_labelMoney->SetText(Number(GetAccountResource(shop.money)));
  Cards::Write(m_RefreshPointsLabel, "x " + Number(GetAccountResource(shop.tickets)));
  // Slots of the former stock must go, or a press could still find a good that is no longer there.
  m_goods.clear();
  int shown = 0;
  for (const auto& row : GoodsOf(shop)) {
    m_goods[row->slot] = row;
    StallCells::Show(GridCells::At(m_UIGrid, shown++), "Good", row, &object(), "OnItemClick");
  }
  GridCells::End(m_UIGrid, shown);
  m_UIGrid->object().GetComponentInParents<UIScrollView>()->ResetPosition();
}

// ---- Buying

void ModeShop::OnItemClick(Ref<SceneObject> cell) {
  const int slot = StallCells::SlotOf(cell);
  const auto row = Lookup(m_goods, slot);
  // The stock may have changed since the cell was drawn, so the slot need not be there any more.
  if (!row) return;
  // A good that was bought does not reach the confirm window. The hint comes up instead, if this
  // shop has one and it is not already showing.
  if (row->shop_counter > 0) {
    if (!nodeSoldHint || nodeSoldHint->activeSelf()) return;
    labelSoldHint->SetText(StallCells::SoldRemark());
    return nodeSoldHint->SetActive(true);
  }
  MenuSoundManager::PlaySound("SELECT2");
  const int type = Find(m_kind).type;
  const UIMarketBuyItemConfirmMgr::_RefreshMarket bought{this, &ModeShop::OnBought};
  m_ConfirmBuyWindow->restocked = {this, &ModeShop::RequestGoods};
  // The window gets the escort's own row, because the one in m_goods is a converted copy. This way
  // leaves m_market_type untouched.
  if (type == kEscort) return m_ConfirmBuyWindow->TurnOnConfirmWindow(EscortGood(slot), bought);
  m_ConfirmBuyWindow->m_market_type = type;
  m_ConfirmBuyWindow->TurnOnConfirmWindow(row, bought);
}

void ModeShop::OnBought(int slot) {
  if (Find(m_kind).type == kEscort) {
    // ShowGoods converts the escort's rows afresh each time, so a count raised in the copy would
    // be lost with the next drawing.
    ++EscortGood(slot)->shop_counter;
  } else if (const auto row = Lookup(m_goods, slot)) {
    ++row->shop_counter;
  }
  ShowGoods();
}

void ModeShop::OnClickRefreshShop() {
  MenuSoundManager::PlaySound("OPEN");
  // Only asks: the VIP window takes the event, settles the price, and calls back after a
  // successful refresh, which fetches the new stock.
  dispatchEvent(Event::VIP_BUY_REFRESH_SHOP, {.id = m_kind, .btn_yes_callback = {this, &ModeShop::RequestGoods}});
}
