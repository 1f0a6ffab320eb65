// Cells of goods that are always there. A cell's name says what it sells: "Item-3-05".
#pragma once

#include "game/data/records/shops.h"
#include "game/game.h"

namespace MarketGoods {

inline constexpr int kBreath = 3;  // among the counter's goods
std::string CellName(const t_market_shop_data& row, int digits);
Row<t_market_shop_data> Of(const Ref<SceneObject>& cell);
int PriceOf(const t_market_shop_data& row);  // of the next one
// However long the number is, it stands in the middle with its coin.
void CentrePrice(const Ref<SceneObject>& cell);
void Show(const Ref<SceneObject>& cell, const t_market_shop_data& row);
// How many are left today. What is sold out can't be pressed.
void SetLimit(const Ref<SceneObject>& cell, const t_market_shop_data& row, int vip, const Ref<SceneObject>& screen,
              const char* click);

}  // namespace MarketGoods
