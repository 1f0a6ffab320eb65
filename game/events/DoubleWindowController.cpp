/*
 * Offers a doubled reward for an item or for a price. When the item is in stock the callback is
 * answered at once and no window appears; otherwise callback, resource and amount are stored and
 * the window is shown. The confirm button works from those stored values, so a check has to come
 * before it.
 */
#include "game/events/DoubleWindowController.h"

#include "game/app/Number.h"
#include "game/data/GameDataSystem_items.h"
#include "game/data/GameDataSystem_shops.h"
#include "game/data/GameDataSystem_tables.h"
#include "game/data/GameDataSystem_warehouse.h"
#include "game/data/LanguageStringTable.h"
#include "game/events/AdventureEvent_Base.h"

REGISTER(DoubleWindowController)

void DoubleWindowController::Check_DoubleReward_Item(const std::string& kind, const Callback<int>& confirmed) {
  using namespace GameDataSystem;
  // A kind of "adv_type2" reads the constants adv_type2_item_id and adv_type2_cost.
  const auto thing = GetGameCostData(kind + "_item_id"), price = GetGameCostData(kind + "_cost");
  if (!thing) return;
  const auto stack = GetStoreItem(std::to_string(thing->_value));
  if (stack && stack->numbers > 0) return confirmed(kByItem);
  if (!price) return;
  m_confirmed = confirmed;
  m_cost_type = ConvertCostNameToResourceId(price->_resource);
  m_cost = price->_value;
  if (const auto item = GetItemDef(thing->_value)) DoubleWindowUnit->Refresh(item, 1);
  PriceSprite->SetSprite(price->_resource);
  PriceLabel->SetText(Number(m_cost) + LanguageStringTable::GetText("ADVENTURE_UI_HINT_13"));
  object().SetActive(true);
}

void DoubleWindowController::OnClickConfirm() {
  // Closes before the resource check, so a player who has too little also sees the window go, and
  // the callback is not called.
  object().SetActive(false);
  if (AdventureEvent_Base::CheckWarehouseResEnough(m_cost_type, m_cost)) m_confirmed(kByPrice);
}
