// Chests, the keys to them, and things that are used up.
#include "engine/formats/Text.h"
#include "engine/ui/UISprite.h"
#include "game/app/MenuSoundManager.h"
#include "game/app/MessageBox.h"
#include "game/app/Number.h"
#include "game/app/UITools.h"
#include "game/cards/Cards.h"
#include "game/cards/ItemInfoUnit.h"
#include "game/cards/ListUITools.h"
#include "game/cards/MarketCheckEnoughCostValue.h"
#include "game/data/GameDataSystem_account.h"
#include "game/data/GameDataSystem_items.h"
#include "game/data/GameDataSystem_shops.h"
#include "game/data/GameDataSystem_warehouse.h"
#include "game/data/LanguageStringTable.h"
#include "game/data/StringTable.h"
#include "game/inventory/BaggageMenuUIManager.h"
#include "game/inventory/GameEventDef_inventory.h"
#include "game/net/AppNetworkSystem_market.h"
#include "game/net/AppNetworkSystem_warehouse.h"
#include "game/rewards/RewardUIManager.h"
#include "game/ui/GameEventDef_ui.h"

namespace {

// KeysBought looks up the account's purchases under this shop, while the purchase itself names the
// shop_id of the offer.
constexpr int kKeyShop = 11;

// A missing row counts as 0, so callers can compare amounts without a check for null.
int Held(int item_id) {
  const auto row = GameDataSystem::GetStoreItem(std::to_string(item_id));
  return row ? row->numbers : 0;
}
using Cards::Write;
using LanguageStringTable::GetText;

}  // namespace

void BaggageMenuUIManager::RefreshChests() {
  for (std::size_t i = 0; i < CHEST_IDS.size(); ++i) {
    const int held = Held(CHEST_IDS[i]);
    const auto chest = GameDataSystem::GetItemDef(CHEST_IDS[i]);
    labelChestAmount.at(i)->SetText(Number(held));
    // Lit only when a chest can be opened right now, which takes the chest and its key. The key is
    // the item that the chest's id_tag names.
    m_ChestGreenBallTip.at(i)->SetActive(held > 0 && chest && Held(chest->id_tag) > 0);
  }
}

// A chest's button has its id as a name.
void BaggageMenuUIManager::OnClick_Chest(Ref<SceneObject> chest) {
  OpenChestStep(GameDataSystem::GetItemDef(ToInt(chest->name)));
}

void BaggageMenuUIManager::OpenChestStep(const Row<t_item_data>& chest) {
  // Turns away an unknown id and a chest the account doesn't have, so the buttons may pass on
  // whatever they find.
  if (!chest || Held(chest->guid) < 1) return;
  // With 3 chests and 1 key the opening window comes up; with 3 chests and no key, the one that
  // sells keys.
  Held(chest->id_tag) > 0 ? ShowOpenWindow(chest) : ShowKeyWindow(chest);
}

// ---- Opening

void BaggageMenuUIManager::ShowOpenWindow(const Row<t_item_data>& chest) {
  // Kept for OnClick_OpenChest, which gets nothing but the button.
  m_select_store_itemData = chest;
  const auto key = GameDataSystem::GetItemDef(chest->id_tag);
  // At most ten are opened at a time, and each takes a chest and a key: 14 chests and 6 keys give
  // 6.
  const int chests = Held(chest->guid), keys = Held(chest->id_tag), most = std::min({10, chests, keys});
  windowOpenChest->SetActive(true);
  chestItemInfo->SetIcon(chest->icon);
  ListUITools::SetItemRankLight(windowOpenChest, chest->rank);
  Write(windowOpenChest, "Label - Tip",
        GetText("UI_OPEN_CHEST_TIP_FORMAT", chest->c_name, Number(chests), key ? key->c_name : "", Number(keys)));
  const auto several = windowOpenChest->FindChild("Btn - OpenTen");
  Write(several, "Label - Text", GetText("BAGGAGE_CHEST_OPEN_TEN", Number(most)));
  // The button is only dimmed when fewer than two can be opened. It is not locked here, and
  // OnClick_OpenChest deals with a touch on it.
  for (const auto& widget : several->GetComponentsInChildren<UIWidget>()) widget->SetAlpha(most > 1 ? 1 : 0.45f);
}

void BaggageMenuUIManager::OnClick_OpenChest(Ref<SceneObject> button) {
  MenuSoundManager::PlaySound("SELECT2");
  const auto chest = m_select_store_itemData;
  if (!chest) return;
  int times = 1;
  // Any button not called "Btn - OpenOne" opens several.
  if (button->name != "Btn - OpenOne") {
    // Counted again from what is held now, not taken from the number written on the button when
    // the window opened.
    const int chests = Held(chest->guid), keys = Held(chest->id_tag);
    if (chests < 2) return;
    // There are chests enough but not keys, so the player is led to buy some. The window is closed
    // first so the two don't lie over each other.
    if (keys < 2) {
      windowOpenChest->SetActive(false);
      return ShowKeyWindow(chest);
    }
    times = std::min({10, chests, keys});
  }
  AppNetworkSystem::OpenChest(chest->guid, times, {this, &BaggageMenuUIManager::Response_OpenChest});
}

void BaggageMenuUIManager::Response_OpenChest(const Row<WWWResponse>&, int code, const std::string&) {
  // Taken out whether the opening worked or not, so another touch sends nothing until a chest is
  // chosen again. The local copy still provides the icon for the rewards.
  const auto chest = std::exchange(m_select_store_itemData, nullptr);
  m_select_maket_shop_data = nullptr;
  windowOpenChest->SetActive(false);
  if (code < 0) return;
  RewardUIManager::Show(RewardUIManager::CHEST, false, chest ? chest->icon : "");
  // Chests and keys are both used up, so the list and the counts on the chest buttons are renewed.
  Refresh_List();
  RefreshChests();
}

// ---- Keys. Each one costs more than the last, and there are so many a day.

int BaggageMenuUIManager::KeysBought() const {
  const auto record = GameDataSystem::GetAccountShopRecord(kKeyShop, m_select_maket_shop_data->shop_item_id);
  // No record means that nothing has been bought yet.
  return record ? record->shop_counter : 0;
}
int BaggageMenuUIManager::KeysLeft() const {
  const int type = m_select_maket_shop_data->shop_item_id;
  // An allowance of 10 with 3 bought leaves 7. If more were bought than the allowance now gives,
  // the result is 0 and not negative.
  return std::max(GameDataSystem::GetVipUnlockMaxCnt(GameDataSystem::vip(), type) - KeysBought(), 0);
}
int BaggageMenuUIManager::KeyPrice(int amount) const {
  const int bought = KeysBought();
  int price = 0;
  // Adds up the price of each key by its own number: with 3 bought, 2 more cost the price of the
  // 4th plus that of the 5th. A negative price from the table counts as 0, so it can't make the
  // others cheaper.
  for (int n = bought + 1; n <= bought + amount; ++n) {
    price += std::max(GameDataSystem::GetVipUnlockCostByCount(m_select_maket_shop_data->shop_item_id, n), 0);
  }
  return price;
}

void BaggageMenuUIManager::ShowKeyWindow(const Row<t_item_data>& chest) {
  // Stored in the member before KeysLeft and KeyPrice are called, as both work from it. If no
  // offer sells this key, nothing opens.
  const auto offer = m_select_maket_shop_data = GameDataSystem::GetMarketShopDataByExcItemId(chest->id_tag);
  if (!offer) return;
  const int left = KeysLeft();
  // With no allowance left there is nothing to sell, so the event goes out in place of the window.
  if (left == 0) return dispatchEvent(Event::VIP_BUY_RESOURCE, {.id = offer->shop_item_id});
  labelTitle->SetText(GetText("UI_PLEASE_BUY") + offer->shop_item_name);
  buyItemInfo->SetIcon(offer->shop_item_icon);
  if (const auto key = GameDataSystem::GetItemDef(chest->id_tag)) {
    ListUITools::SetItemRankLight(windowShop, key->rank);
  }
  m_BuyNTimesKey->SetText(GetText("BAGGAGE_KEY_BUY_TEN", std::to_string(left)));
  const auto currency = GameDataSystem::GetMarketCostTypeName(offer->shop_item_cost_type);
  // The second button buys all that are left, whatever its name says: with 4 left, it shows the
  // cost of 4 keys and buys 4.
  for (const auto& [name, amount] : {std::pair("Btn - BuyOne", 1), std::pair("Btn - BuyTen", left)}) {
    const auto button = windowShop->FindChild(name);
    Write(button, "Label - Cost", Number(KeyPrice(amount)));
    if (const auto icon = UITools::GetComponentInChild<UISprite>(button, "Sprite - CostType"))
      icon->SetSprite(currency);
  }
  windowShop->SetActive(true);
}

void BaggageMenuUIManager::OnClick_Shop(Ref<SceneObject> button) {
  const auto offer = m_select_maket_shop_data;
  if (!offer) return;
  // Worked out again at the touch, so amount and cost follow the purchases known by now.
  const int left = KeysLeft();
  if (left == 0) return dispatchEvent(Event::VIP_BUY_RESOURCE, {.id = offer->shop_item_id});
  MenuSoundManager::PlaySound("CLICK_PAGE");
  const int amount = button->name == "Btn - BuyOne" ? 1 : left;
  // When the cost can be paid, the window stays open until Response_BuyKey closes it.
  if (MarketCheckEnoughCostValue::MarketCheckEnoughCost(offer->shop_item_cost_type, KeyPrice(amount))) {
    return AppNetworkSystem::MarketBuyStoreItem(offer->shop_id, offer->shop_item_id, amount,
                                                {this, &BaggageMenuUIManager::Response_BuyKey});
  }
  // The cost can't be paid. For money and gold the player is led to where more can be had; any
  // other currency only gets a message.
  windowShop->SetActive(false);
  if (offer->shop_item_cost_type == MARKET_COST_TYPE::MONEY) {
    dispatchEvent(Event::VIP_BUY_RESOURCE, {.id = 1});
  } else if (offer->shop_item_cost_type == MARKET_COST_TYPE::GOLD) {
    dispatchEvent(Event::SHOW_BUY_GOLD_NOTICE);
  } else {
    ShowMessageBox(MarketCheckEnoughCostValue::NotEnoughText(offer->shop_item_cost_type));
  }
}

void BaggageMenuUIManager::Response_BuyKey(const Row<WWWResponse>&, int code, const std::string&) {
  windowShop->SetActive(false);
  // A failed purchase closes the window but changes nothing else.
  if (code < 0) return;
  AppNetworkSystem::GetMarketRecords();
  ShowMessageBox(StringTable::GetStringByKey("BUY_SUCCESS"));
  // The new keys may turn a chest's mark on, so the chests are counted again along with the list.
  Refresh_List();
  RefreshChests();
}

void BaggageMenuUIManager::OnClick_GoToMarket() {
  windowBuyChest->SetActive(false);
  dispatchEvent(Event::MARKET_UI_BUYITEM_SHOW);
  HideMenu();
}

// ---- What is used up: dinners, and the monthly card

void BaggageMenuUIManager::ShowUseWindow(const Row<t_item_data>& item) {
  if (Held(item->guid) < 1) return;
  const bool coupon = item->sub_type == ITEM_TYPE::MONTHLY_COUPON;
  // A second coupon is refused while the first month still runs. This is checked before the item
  // is stored, so a refused coupon doesn't become the chosen one.
  if (coupon && GameDataSystem::CheckAccountInMonthly()) {
    return ShowMessageBox(StringTable::GetStringByKey("CHANGE_MONTHLY_COUPON_IN_MONTHLY"));
  }
  m_select_store_itemData = item;
  const auto gain = windowUseStoreItem->FindChild("Title - Exc"), text = windowUseStoreItem->FindChild("Title - Text");
  // The window has two halves, one for what is gained and one for plain text, and just one of them
  // is shown.
  gain->SetActive(!coupon);
  text->SetActive(coupon);
  if (coupon) {
    Write(text, "Label - Tip", item->description);
  } else {
    // int_tag is how much is gained and id_tag is the type of currency, whose name is also the
    // name of its sprite.
    Write(gain, "Label - Value", Number(item->int_tag));
    const auto icon = UITools::GetComponentInChild<UISprite>(gain, "Sprite - Icon");
    if (icon) icon->SetSprite(GameDataSystem::GetMarketCostTypeName(item->id_tag));
  }
  storeItemInfo->SetIcon(item->icon);
  windowUseStoreItem->SetActive(true);
}

void BaggageMenuUIManager::OnClick_UseStoreItem() {
  if (!m_select_store_itemData) return;
  AppNetworkSystem::UseStoreItem(m_select_store_itemData->guid, {this, &BaggageMenuUIManager::Response_UseStoreItem});
}

void BaggageMenuUIManager::Response_UseStoreItem(const Row<WWWResponse>&, int code, const std::string&) {
  // On failure the window stays open and the item stays chosen, so a new touch sends the request
  // again.
  if (code < 0) return;
  windowUseStoreItem->SetActive(false);
  Refresh_List();
}
