/*
 * Asks the player to confirm one purchase and then makes it. Each way in goes through Open, which
 * stores the shop, the ids and the callback, and then draws the good as a counter good or a stock
 * good. A confirmation lets Ask choose the request from the stored values, and the window closes
 * without waiting. The answer reaches Bought, which works with copies taken at the click, since
 * the window may be showing another good by then.
 */
#include "game/shops/UIMarketBuyItemConfirmMgr.h"

#include "game/app/GameEventManager.h"
#include "game/app/MenuSoundManager.h"
#include "game/app/MessageBox.h"
#include "game/app/Number.h"
#include "game/cards/Cards.h"
#include "game/cards/EquipDesLabel.h"
#include "game/cards/ListUITools.h"
#include "game/cards/MarketCheckEnoughCostValue.h"
#include "game/cards/Thing.h"
#include "game/data/GameDataSystem_heroes.h"
#include "game/data/GameDataSystem_items.h"
#include "game/data/GameDataSystem_rewards.h"
#include "game/data/GameDataSystem_warehouse.h"
#include "game/data/LanguageStringTable.h"
#include "game/data/StringTable.h"
#include "game/net/AppNetworkSystem_market.h"
#include "game/shops/GameEventDef_shops.h"
#include "game/shops/MarketGoods.h"
#include "game/ui/MenuManager.h"

REGISTER(UIMarketBuyItemConfirmMgr)

using LanguageStringTable::GetText;

namespace {
using MarketGoods::kBreath;
// Items 7, 8 and 9 are bought through a request of their own, see Ask.
bool IsChest(int item) { return item >= 7 && item <= 9; }
}  // namespace

// ---- Opening

void UIMarketBuyItemConfirmMgr::Open(Shop shop, int id, int item_id, const _RefreshMarket& bought) {
  // The id means different things: a shop at the counter, a slot in the stock, a serial number
  // with the escort. It can be read only together with shop_.
  shop_ = shop;
  m_iShopId = id;
  m_iItemId = item_id;
  m_refresh_callback = bought;
  // An earlier good may have left the button hidden and the hint shown. This reset must come
  // before ShowStockGood, which may turn both round again.
  m_btnBuy->SetActive(true);
  m_objHintMsg->SetActive(false);
  // The menu is filed under the object's name, and OnClickCancle takes it out by the same name.
  MenuManager::AddShowingMenu(object().name, {this, &UIMarketBuyItemConfirmMgr::OnClickCancle});
  object().SetActive(true);
}

void UIMarketBuyItemConfirmMgr::TurnOnConfirmWindow(int shop_id, const Row<t_market_shop_data>& row,
                                                    const _RefreshMarket& bought) {
  Open(Shop::kCounter, shop_id, row->shop_item_id, bought);
  // The item's own name is preferred; the name in the shop row serves when no item is found.
  const auto item = GameDataSystem::GetItemDef(row->exchange_item_id);
  ShowCounterGood(*row, item ? item->c_name : row->shop_item_name);
}
void UIMarketBuyItemConfirmMgr::TurnOnConfirmBuyApWindow(int shop_id, const Row<t_market_shop_data>& row,
                                                         const _RefreshMarket& bought) {
  // Unlike TurnOnConfirmWindow, this takes the name straight from the shop row.
  Open(Shop::kCounter, shop_id, row->shop_item_id, bought);
  ShowCounterGood(*row, row->shop_item_name);
}
void UIMarketBuyItemConfirmMgr::TurnOnConfirmBuyMoneyWindow(int shop_id, const Row<t_market_shop_data>& row,
                                                            const _RefreshMarket& bought) {
  TurnOnConfirmBuyApWindow(shop_id, row, bought);
}
void UIMarketBuyItemConfirmMgr::TurnOnConfirmWindow(const Row<t_multiple_shop_data>& row,
                                                    const _RefreshMarket& bought) {
  Open(Shop::kStock, row->slot, row->shop_item_id, bought);
  ShowStockGood(row->shop_item_cost_type, row->shop_item_cost_value, row->exchange_type, row->exchange_item_id,
                row->exchange_value);
}
void UIMarketBuyItemConfirmMgr::TurnOnConfirmWindow(const Row<t_market_escort_shop_data>& row,
                                                    const _RefreshMarket& bought) {
  Open(Shop::kEscort, row->sn, row->shop_item_id, bought);
  ShowStockGood(row->shop_item_cost_type, row->shop_item_cost_value, row->exchange_type, row->exchange_item_id,
                row->exchange_value);
}

// ---- What it shows

void UIMarketBuyItemConfirmMgr::ShowCounterGood(const t_market_shop_data& row, const std::string& name) {
  // The item id counts only for exchange type 0; with other types it is not looked up.
  const auto item = row.exchange_type == 0 ? GameDataSystem::GetItemDef(row.exchange_item_id) : nullptr;
  ListUITools::ResetWidgetsByOther(m_BuyItem);
  // Counter goods show their price even if it is 0; the word for free belongs to stock goods.
  m_costObj->SetActive(true);
  m_freeWordObj->SetActive(false);
  ListUITools::SetMarketPrice(m_BuyItem, row.shop_item_cost_type, MarketGoods::PriceOf(row));
  ListUITools::SetMarketItemName(m_BuyItem, name);
  SetRankLight(row.exchange_type, item);
  SetPiece(false);
  Write("Label - Amount", "x " + Number(row.exchange_value));
  if (item) {
    SetWarehouseAmount(item);
  } else {
    // Without an item, the exchange type itself names the resource whose amount is shown.
    SetWarehouseAmount(row.exchange_type);
  }
  SetPicture(row.shop_item_icon);
}

// Draws goods of the stock and of the escort shop. Unlike a counter good, these are also checked
// against what the player has, and the buy button goes away when it is too little.
void UIMarketBuyItemConfirmMgr::ShowStockGood(int cost_type, int cost, int exchange_type, int item_id, int amount) {
  const auto item = exchange_type == 0 ? GameDataSystem::GetItemDef(item_id) : nullptr;
  const auto thing = ThingOf(exchange_type, item_id);
  DrawThing(m_BuyItem, UITools::GetComponentInChild<UITexture>(m_BuyItem, "Texture - Item"),
            UITools::GetComponentInChild<UISprite>(m_BuyItem, "Sprite - Piece"), thing);
  ListUITools::SetMarketItemName(m_BuyItem, thing.name);
  // For type 0 the item overload is called even when the item is null, which leaves the held
  // amount hidden.
  exchange_type == 0 ? SetWarehouseAmount(item) : SetWarehouseAmount(exchange_type);
  SetRankLight(exchange_type, item);
  // A cost of 0 swaps the price for the word for free.
  m_costObj->SetActive(cost != 0);
  m_freeWordObj->SetActive(cost == 0);
  ListUITools::SetMarketPrice(m_BuyItem, cost_type, cost);
  Write("Label - Amount", "x " + Number(amount));
  CheckResourceEnoughOrNot(cost_type, cost);
}

void UIMarketBuyItemConfirmMgr::Write(const char* label, const std::string& text) {
  if (const auto found = m_BuyItem->FindChild(label)) Cards::Write(found->GetComponent<UILabel>(), text);
}
void UIMarketBuyItemConfirmMgr::SetPicture(const std::string& texture) {
  if (const auto found = m_BuyItem->FindChild("Texture - Item")) Cards::Load(found->GetComponent<UITexture>(), texture);
}
void UIMarketBuyItemConfirmMgr::SetPiece(bool shown) { Cards::Switch(m_BuyItem->FindChild("Sprite - Piece"), shown); }

void UIMarketBuyItemConfirmMgr::SetRankLight(int exchange_type, const Row<t_item_data>& item) {
  // Resources get light 4, items the light of their rank, and an item that was not found gets 5.
  ListUITools::SetItemRankLight(m_BuyItem, exchange_type != 0 ? 4 : item ? item->rank : 5);
}

// The callers pass what is bought, not what it costs: the amount written is how much of that the
// player has.
void UIMarketBuyItemConfirmMgr::SetWarehouseAmount(int cost_type) {
  constexpr int kPass = 17, kWhetstone = 22;
  WriteHeld(Number(GameDataSystem::GetAccountResource(cost_type)),
            cost_type == kWhetstone ? GetText("UI_ITEM_DESCRIPTION_FORGE_STONE")
            : cost_type == kPass    ? GetText("UI_ITEM_DESCRIPTION_QUICKPLAY_TICKET")
                                    : "");
}

// Works out how many the player holds and what they are good for. Types without a case leave both
// texts empty, and WriteHeld then hides the amount.
void UIMarketBuyItemConfirmMgr::SetWarehouseAmount(const Row<t_item_data>& item) {
  using namespace ITEM_TYPE;
  std::string held, description;
  switch (item ? item->item_type : 0) {
    case FUSION:
    case RANK_UP_FUSION:
      held = Number(GameDataSystem::GetWarehouseFusionItemAmount(item->guid));
      description = item->description;
      break;
    case STORE:
      held = Number(GameDataSystem::GetWarehouseStoreItemAmount(item->guid));
      break;
    case PIECE: {
      // Pieces are counted under the guid as a string, while fusion and store items use the guid
      // itself.
      held = Number(GameDataSystem::GetWarehousePiecesItemAmount(std::to_string(item->guid)));
      if (item->sub_type == CHAR_PIECE) {
        const auto hero = GameDataSystem::GetCharByCid(item->string_tag);
        const auto star = hero ? GameDataSystem::GetNextStar(*hero) : nullptr;
        // A hero who is not found gets the text for exchanging pieces, with int_tag as its number.
        // One who is found gets the pieces for the next star, or no description if there is no
        // next star or it needs none.
        if (!hero) description = GetText("UI_PIECE_EXCHANGE_CHAR_TEXT", item->int_tag);
        if (star && star->pieces > 0) description = GetText("UI_PIECE_EXCHANGE_STAR_TEXT", star->pieces);
        break;
      }
      const auto whole = GameDataSystem::GetItemDef(item->id_tag);
      // The held count is already set, so it is still shown when the whole item is unknown.
      if (!whole) break;
      // Sub types 21 to 23 are described as equipment further down; the others make a fusion item
      // or an artifact.
      if (item->sub_type < 21 || item->sub_type > 23) {
        const bool of_artifact = item->sub_type == ARTIFACT_PIECE;  // which takes one of each
        if (of_artifact) {
          // The parts of an artifact are counted apart, by int_tag, in the record of the whole.
          // That number replaces the count above, and a part without an entry counts as 0.
          const auto parts = GameDataSystem::GetWarehouseArtifactPiecesData(whole->guid);
          const auto part = parts ? Lookup(parts->data_dict, item->int_tag) : nullptr;
          held = Number(part ? part->numbers : 0);
        }
        // For an artifact the number in the text is the rank of the whole, so rank 4 writes 4; for
        // other pieces it is int_tag.
        description =
            GetText("UI_PIECE_EXCHANGE_FUSION_TEXT", of_artifact ? whole->rank : item->int_tag, whole->c_name);
      } else if (EquipDesLabel::m_DesDict.contains(whole->base_type)) {
        const auto value = EquipDesLabel::Name(whole->base_type);
        description = GetText("UI_PIECE_EXCHANGE_EQUIP_TEXT", item->int_tag, value, whole->base_value);
      }
      break;
    }
    default:
      break;
  }
  WriteHeld(held, description);
}

void UIMarketBuyItemConfirmMgr::WriteHeld(const std::string& held, const std::string& description) {
  Write("Label - OwnValue", held);
  Write("Label - Description", description);
  // An empty text means that there is no count to tell, which is not the same as holding none.
  Cards::Switch(m_BuyItem->FindChild("Label - Own"), !held.empty());
}

void UIMarketBuyItemConfirmMgr::CheckResourceEnoughOrNot(int cost_type, int price) {
  const bool enough = MarketCheckEnoughCostValue::MarketCheckEnoughCost(cost_type, price);
  // The hint is written just when it will be seen; otherwise it is hidden below and its old text
  // does no harm.
  if (!enough) m_labelHint->SetText(MarketCheckEnoughCostValue::NotEnoughText(cost_type));
  m_btnBuy->SetActive(enough);
  m_objHintMsg->SetActive(!enough);
}

// ---- Buying

void UIMarketBuyItemConfirmMgr::OnClickCancle() {
  // Closes the window after a purchase as well as on cancel, so the sound is heard in both cases.
  MenuManager::RemoveShowingMenu(object().name);
  MenuSoundManager::PlaySound("OPEN");
  object().SetActive(false);
}

void UIMarketBuyItemConfirmMgr::OnClickConfirmBuy() {
  // Whoever asked hears of this purchase, whatever is asked for until the answer comes.
  const int lowest_success = shop_ == Shop::kCounter && m_iShopId == MARKET_SHOP_ID::BUY_MONEY ? 1 : 0;
  // lowest_success is 1 for money at the counter, where a code of 0 is no success, and 0
  // elsewhere. The shop has to be tested along with the id, because a slot or serial number could
  // happen to equal BUY_MONEY.
  Ask({this, [this, shop = m_iShopId, refresh = m_refresh_callback, lowest_success](const Row<WWWResponse>& response,
                                                                                    int code, const std::string&) {
         Bought(shop, refresh, lowest_success, response, code);
       }});
  // Comes after Ask, which reads the members, and does not wait for the answer.
  OnClickCancle();
}

// Escort and stock are dealt with first, as their id is no shop id and must not reach the
// comparisons below.
void UIMarketBuyItemConfirmMgr::Ask(const _OnResponseCallback& callback) {
  if (shop_ == Shop::kEscort) return AppNetworkSystem::BuyAccountEscortShop(m_iShopId, m_iItemId, callback);
  if (shop_ == Shop::kStock) {
    // Open does not set m_market_type, so it has to be right by the time of the click.
    return AppNetworkSystem::BuyAccountMultipleShop(m_market_type, m_iShopId, m_iItemId, callback);
  }
  if (m_iShopId == MARKET_SHOP_ID::BUY_MONEY) {
    AppNetworkSystem::MarketBuyMoney(m_iShopId, m_iItemId, 1, callback);
  } else if (m_iShopId != MARKET_SHOP_ID::BUY_ITEM) {
    return;  // nobody sells that here
  } else if (IsChest(m_iItemId)) {
    AppNetworkSystem::MarketBuyChestItem(m_iItemId, callback);
  } else if (m_iItemId == kBreath) {
    AppNetworkSystem::MarketBuyAp(callback);
  } else {
    AppNetworkSystem::MarketBuyStoreItem(m_iShopId, m_iItemId, 1, callback);
  }
}

void UIMarketBuyItemConfirmMgr::Bought(int shop, const _RefreshMarket& refresh, int lowest_success,
                                       const Row<WWWResponse>& response, int code) {
  constexpr int kShopChanged = -6602;
  // This code is negative, so the signal must go out before the return below.
  if (code == kShopChanged) restocked();
  if (!response || code < 0) return;  // the player knows already
  // With a lowest success of 1, a code of 0 ends here with its message, and the callback is not
  // run.
  if (code < lowest_success) return ShowMessageBox(StringTable::ConvertErrorCode(code, ""));
  dispatchEvent(Event::ON_GAME_DATA_UPDATE);
  // Breath and Coppers are no rewards: what is told of those is of an earlier purchase.
  const bool books = dynamic_cast<const RewardsResponse*>(response.get()) && GameDataSystem::HaveCharPiecesToEvoBook;
  const auto text =
      books ? GetText("EVOLUTION_MARKET_BUY_ITEM_26") : StringTable::GetStringByKey("MARKET_BUY_ITEM_SUCCESS");
  // The callback gets the id stored at the click, which for stock goods is the slot and for escort
  // goods the serial number.
  refresh(shop);
  ShowMessageBox(text);
}
