/*
 * Sells an extension of storage room through a single panel. An event for one of the kinds leads
 * to Show, which writes the title for that kind and the price from the shop row. The buy button
 * checks the cost and sends the request, and the panel stays open until the answer arrives. Answer
 * closes it on success and leaves it open on failure.
 */
#include "game/shops/SalesmanMenuUI_Warehouse.h"

#include "engine/ui/UILayout.h"
#include "game/app/MenuSoundManager.h"
#include "game/app/MessageBox.h"
#include "game/cards/ListUITools.h"
#include "game/cards/MarketCheckEnoughCostValue.h"
#include "game/data/GameDataSystem_shops.h"
#include "game/data/StringTable.h"
#include "game/inventory/GameEventDef_inventory.h"
#include "game/net/AppNetworkSystem_market.h"
#include "game/shops/GameEventDef_shops.h"
#include "game/ui/GameEventDef_ui.h"

REGISTER(SalesmanMenuUI_Warehouse)

using StringTable::GetStringByKey;

namespace {

// Show and the purchase both read this one row, so the price on the panel and the price checked
// come from the same place.
constexpr int kShop = MARKET_SHOP_ID::BUY_ITEM, kRoom = 4;

// The event that opens the panel, the title keys for a full bag and for a wish for more, and an
// event that announces new room.
struct Kind {
  EventName shown_by;
  const char *full, *more;
  EventName refreshes;
};
const std::map<int, Kind> kKinds{
    {SalesmanMenuUI_Warehouse::CHAR,
     {Event::SALESMAN_WAREHOUSE_CHAR, "UI_SALESMAN_WAREHOUSE_FULL_CHAR", "UI_SALESMAN_WAREHOUSE_EXPAND_CAHR",
      Event::WAREHOUSE_REFRESH_CAHR_MAX}},
    {SalesmanMenuUI_Warehouse::EQUIP,
     {Event::SALESMAN_WAREHOUSE_EQUIP, "UI_SALESMAN_WAREHOUSE_FULL_EQUIP", "UI_SALESMAN_WAREHOUSE_EXPAND_EQUIP",
      Event::WAREHOUSE_REFRESH_EQUIP_MAX}},
    {SalesmanMenuUI_Warehouse::SPELL,
     {Event::SALESMAN_WAREHOUSE_SPELL, "UI_SALESMAN_WAREHOUSE_FULL_SPELL", "UI_SALESMAN_WAREHOUSE_EXPAND_SPELL",
      Event::WAREHOUSE_REFRESH_SPELL_MAX}},
    {SalesmanMenuUI_Warehouse::STORE_ITEM,
     {Event::SALESMAN_WAREHOUSE_STORE_ITEM, "UI_SALESMAN_WAREHOUSE_FULL_STORE",
      "UI_SALESMAN_WAREHOUSE_EXPAND_STORE_ITEM", Event::WAREHOUSE_REFRESH_STORE_ITEM_MAX}},
    {SalesmanMenuUI_Warehouse::TREASURE,
     {Event::SALESMAN_WAREHOUSE_TREASURE, "", "", Event::WAREHOUSE_REFRESH_TREASURE_MAX}},
};

}  // namespace

void SalesmanMenuUI_Warehouse::Awake() {
  for (const auto& [kind, texts] : kKinds) {
    // Each listener holds its own copy of the kind, turned back into the enum because the table is
    // keyed by int. Show thus gets kinds from the table alone, and its at() finds them.
    Listen(this, texts.shown_by, [this, kind = SALE_WAREHOUSE(kind)](GameEvent& evt) { Show(kind, evt.bData); });
  }
  Listen(this, Event::SALESMAN_CLOSE, [this](GameEvent&) { OnClick_Close(); });
  OnClick_Close();
}

void SalesmanMenuUI_Warehouse::Show(SALE_WAREHOUSE kind, bool full) {
  const auto row = GameDataSystem::GetMarketShopData(kShop, kRoom);
  // Without a row there is nothing to sell, and the panel is not opened.
  if (!row) return;
  const auto write = [&](const char* label, const std::string& text) {
    nodeWarehouseExpand->FindChild(label)->GetComponent<UILabel>()->SetText(text);
  };
  const std::string title = full ? kKinds.at(kind).full : kKinds.at(kind).more;
  // TREASURE has no title keys; its title is left blank and no lookup is made.
  write("Label - Title", title.empty() ? "" : GetStringByKey(title));
  write("Label - Confirm", GetStringByKey("UI_SALESMAN_CONFIRM_STR"));
  write("Label - CostItem", GetStringByKey("UI_SALESMAN_COST_STRING", row->shop_item_cost_value, row->shop_item_name));
  const auto icon = nodeWarehouseExpand->FindChild("Sprite - CostIcon");
  icon->GetComponent<UISprite>()->SetSprite(GameDataSystem::GetMarketCostTypeName(row->shop_item_cost_type));
  nodeWarehouseExpand->FindChild("Texture - Icon")->GetComponent<UITexture>()->Load(row->shop_item_icon);
  ListUITools::SetItemRankLight(nodeWarehouseExpand, 4);
  nodeWarehouseExpand->SetActive(true);

  const auto price = nodeWarehouseExpand->FindChild("Node - BuyTip");
  const auto bounds = BoundsOf(*price, *price);
  // The panel is already open and filled here; without bounds just the centring is left out.
  if (!bounds) return;
  const Vec3 at = price->localPosition();
  // Puts the middle of the price at 0. Bounds that begin at 20 and are 100 wide have their middle
  // at 70, so the node moves to -70.
  price->SetLocalPosition({-bounds->x - bounds->width / 2, at.y, at.z});
}

void SalesmanMenuUI_Warehouse::OnClick_BuyWarehouseExpand() {
  MenuSoundManager::PlaySound("OPEN");
  const auto row = GameDataSystem::GetMarketShopData(kShop, kRoom);
  if (!row) return;
  // Too little in hand ends in a message before any request is sent, and the panel stays open.
  if (!MarketCheckEnoughCostValue::MarketCheckEnoughCost(row->shop_item_cost_type, row->shop_item_cost_value)) {
    return ShowMessageBox(GetStringByKey("MARKET_RESOURCE_NOT_ENOUGH"));
  }
  AppNetworkSystem::MarketExpandWarehouseSize(kShop, kRoom, 1, {this, &SalesmanMenuUI_Warehouse::Answer});
}

void SalesmanMenuUI_Warehouse::Answer(const Row<WWWResponse>& response, int code, const std::string&) {
  if (!response || code < 0) return;  // the player knows already, and may try again
  dispatchEvent(kKinds.at(kRoom).refreshes);
  OnClick_Close();
}
