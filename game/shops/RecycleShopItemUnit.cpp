/*
 * Draws one cell of the recycle shop from its row: the price with its currency, the name and
 * picture of what is given, and the mask once it has been bought.
 */
#include "game/shops/RecycleShopItemUnit.h"

#include "game/data/GameDataSystem_items.h"
#include "game/data/GameDataSystem_shops.h"
#include "game/ui/Cards.h"
#include "game/ui/ListUITools.h"

REGISTER(RecycleShopItemUnit)

void RecycleShopItemUnit::Refresh(const Row<t_market_recycle_shop_data>& row) {
  ListUITools::SetMarketItemCost(&object(), row->shop_item_cost_value);
  ListUITools::SetMarketItemCostType(&object(), row->shop_item_cost_type);
  // Any type but 0 means a currency, and exchange_item_id is then ignored. At 0 the good is an
  // item; an unknown id leaves the name and picture as they were.
  if (row->exchange_type != 0) {
    const auto currency = Lookup(GameDataSystem::m_market_cost_type, row->exchange_type);
    if (currency) labelName->SetText(currency->cost_description);
    Cards::Load(textureIcon, GameDataSystem::GetMarketCostTypeIcon(row->exchange_type));
  } else if (const auto item = GameDataSystem::GetItemDef(row->exchange_item_id)) {
    ListUITools::SetMarketItemName(&object(), item->c_name);
    Cards::Load(textureIcon, item->icon);
  }
  spriteMask->object().SetActive(row->shop_counter >= 1);
}
