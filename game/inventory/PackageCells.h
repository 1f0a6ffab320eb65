// The first things of a package, in cells that are there already.
#pragma once

#include "game/cards/ItemInfoUnit.h"
#include "game/data/records/shops.h"

template <class Cells> void ShowPackage(const Cells& cells, const List<Row<t_package_reward_data>>& things) {
  for (std::size_t i = 0; i < cells.size(); ++i) {
    cells[i]->object().SetActive(i < things.size());
    if (i >= things.size()) continue;
    const auto& thing = *things[i];
    cells[i]->Refresh(thing._type, thing._item_id, thing._amount, thing._cid);
  }
}
