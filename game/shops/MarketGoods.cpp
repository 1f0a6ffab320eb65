/*
 * Fills the cells of a shop with goods: name, description, price, picture and purchase limit. A
 * cell's name holds the shop and item numbers, so that Of can find the row again from the cell
 * alone.
 */
#include "game/shops/MarketGoods.h"

#include "engine/formats/Text.h"
#include "engine/ui/UIButton.h"
#include "engine/ui/UITexture.h"
#include "game/app/UITools.h"
#include "game/cards/Cards.h"
#include "game/cards/ListUITools.h"
#include "game/data/GameDataSystem_shops.h"

namespace MarketGoods {

// Item 7 with three digits ends in 007, which keeps names in the order of their numbers. Of turns
// it back into 7 and returns null for names of fewer than three parts.
std::string CellName(const t_market_shop_data& row, int digits) {
  auto item = std::to_string(row.shop_item_id);
  if (std::ssize(item) < digits) item.insert(0, digits - item.size(), '0');
  return Join("-", "Item", row.shop_id, item);
}

Row<t_market_shop_data> Of(const Ref<SceneObject>& cell) {
  const auto parts = Split(cell->name, "-");
  return parts.size() < 3 ? nullptr : GameDataSystem::GetMarketShopData(ToInt(parts[1]), ToInt(parts[2]));
}

// Breath and coppers cost once more with each purchase of the day.
int PriceOf(const t_market_shop_data& row) {
  const bool rises = row.shop_id == MARKET_SHOP_ID::BUY_MONEY ||
                     (row.shop_id == MARKET_SHOP_ID::BUY_ITEM && row.shop_item_id == kBreath);
  const int bought = rises ? GameDataSystem::GetAccountShopCount(row.shop_id, row.shop_item_id) : 0;
  // At a base of 50, the first purchase costs 50 and the third, with two bought, 150.
  return row.shop_item_cost_value * (bought + 1);
}

void CentrePrice(const Ref<SceneObject>& cell) {
  const auto coin = UITools::GetComponentInChild<UISprite>(cell, "UISprite - MoneyIcon");
  const auto number = UITools::GetComponentInChild<UILabel>(cell, "UILabel - ItemCost");
  if (!coin || !number) return;
  constexpr float kGap = 4;
  // A coin of 30, a gap of 4 and a text of 66 make 100, so left is -50. The coin is placed by its
  // middle at -35, the number by its left edge at -16.
  const float left = -(coin->width() + kGap + number->textSize().x) / 2;
  const auto move = [](SceneObject& object, float x) {
    const Vec3 place = object.localPosition();
    object.SetLocalPosition({x, place.y, place.z});
  };
  move(coin->object(), left + coin->width() / 2);
  move(number->object(), left + coin->width() + kGap);
}

void Show(const Ref<SceneObject>& cell, const t_market_shop_data& row) {
  ListUITools::SetMarketItemName(cell, row.shop_item_name);
  ListUITools::SetMarketItemDescription(cell, row.shop_item_description);
  ListUITools::SetMarketPrice(cell, row.shop_item_cost_type, PriceOf(row));
  CentrePrice(cell);
  Cards::Load(cell->FindChild("Texture - Item")->GetComponent<UITexture>(), row.shop_item_icon);
}

void SetLimit(const Ref<SceneObject>& cell, const t_market_shop_data& row, int vip, const Ref<SceneObject>& screen,
              const char* click) {
  const int bought = GameDataSystem::GetAccountShopCount(row.shop_id, row.shop_item_id);
  ListUITools::SetMarketMoneyBuyCnt(cell, bought, row.max_buy_cnt, vip);
  // At the limit, the button loses its handler.
  cell->GetComponent<UIButton>()->SetClick(screen, bought < row.max_buy_cnt ? click : "");
}

}  // namespace MarketGoods
