/*
 * Opens the hint window when a finger goes down on the object and closes it when the finger lifts.
 * What to explain is read from the child ItemInfoUnit at that moment.
 */
#include "game/inventory/ItemHintOnPress.h"

#include "game/cards/ItemInfoUnit.h"
#include "game/inventory/ItemHint.h"

REGISTER(ItemHintOnPress)

void ItemHintOnPress::OnPress(bool pressed) {
  if (!pressed) return HideItemHint();
  const auto unit = object().GetComponentInChildren<ItemInfoUnit>();
  if (!unit) return;
  constexpr int kAnyAmount = 0;  // the cell itself says how many
  if (const auto item = unit->refreshVal<t_item_data>()) ShowItemHint(&object(), 0, item->guid, kAnyAmount);
  if (const auto currency = unit->refreshVal<t_reward_currency>()) {
    ShowItemHint(&object(), currency->type, 0, currency->amount);
  }
}
