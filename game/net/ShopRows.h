// The goods of one kind of shop, as those of any.
#pragma once

#include "game/data/records/shops.h"

template <class T> List<Row<t_multiple_shop_data>> ShopRows(const List<Row<T>>& rows) {
  return std::vector<Row<t_multiple_shop_data>>(rows.begin(), rows.end());
}
