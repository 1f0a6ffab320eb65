#include "game/shops/MarketGoods.h"

#include "engine/formats/Text.h"
#include "engine/ui/UIButton.h"
#include "engine/ui/UITexture.h"
#include "game/data/GameDataSystem_shops.h"
#include "game/ui/Cards.h"
#include "game/ui/ListUITools.h"

namespace MarketGoods {

std::string CellName(const t_market_shop_data& row, int digits) {
  auto item = std::to_string(row.shop_item_id);
  if (std::ssize(item) < digits) item.insert(0, digits - item.size(), '0');
  return Join("-", "Item", row.shop_id, item);
}

Row<t_market_shop_data> Of(const Ref<SceneObject>& cell) {
  const auto parts = Split(cell->name, "-");
  return parts.size() < 3 ? nullptr : GameDataSystem::GetMarketShopData(ToInt(parts[1]), ToInt(parts[2]));
}

void Show(const Ref<SceneObject>& cell, const t_market_shop_data& row, int price) {
  ListUITools::SetMarketItemName(cell, row.shop_item_name);
  ListUITools::SetMarketItemDescription(cell, row.shop_item_description);
  ListUITools::SetMarketItemCost(cell, price);
  ListUITools::SetMarketItemCostType(cell, row.shop_item_cost_type);
  Cards::Load(cell->FindChild("Texture - Item")->GetComponent<UITexture>(), row.shop_item_icon);
}

void SetLimit(const Ref<SceneObject>& cell, const t_market_shop_data& row, int vip, const Ref<SceneObject>& screen,
              const char* click) {
  const int bought = GameDataSystem::GetAccountShopCount(row.shop_id, row.shop_item_id);
  ListUITools::SetMarketMoneyBuyCnt(cell, bought, row.max_buy_cnt, vip);
  cell->GetComponent<UIButton>()->SetClick(screen, bought < row.max_buy_cnt ? click : "");
}

}  // namespace MarketGoods
