// Cells of goods out of a stock that changes. A cell's name says its slot: "SecretItem-12-501" is slot 2.
#pragma once

#include "engine/core/Random.h"
#include "engine/formats/Text.h"
#include "engine/ui/UIButton.h"
#include "game/data/StringTable.h"
#include "game/data/records/shops.h"
#include "game/shops/MarketShopItemUnit.h"

namespace StallCells {

inline void Show(const Ref<SceneObject>& cell, const char* kind, const Row<t_multiple_shop_data>& row,
                 const Ref<SceneObject>& screen, const char* click) {
  cell->SetActive(true);
  cell->name = Join("-", kind, row->slot + 10, row->shop_item_id);
  if (const auto unit = cell->GetComponentInChildren<MarketShopItemUnit>()) unit->Refresh(row);
  if (const auto button = cell->GetComponent<UIButton>()) button->SetClick(screen, click);
}
inline int SlotOf(const Ref<SceneObject>& cell) {
  const auto parts = Split(cell->name, "-");
  return parts.size() < 2 ? -1 : ToInt(parts[1]) - 10;
}

// To whoever wants to buy it again.
inline std::string SoldRemark() {
  constexpr int kFirst = 712, kEnd = 718;
  return StringTable::GetStringByCode(Random::Int(kFirst, kEnd, Random::looks));
}

}  // namespace StallCells
