#include "game/inventory/ItemHintOnPress.h"

#include "game/app/GameEventManager.h"
#include "game/inventory/ItemInfoUnit.h"

REGISTER(ItemHintOnPress)

void ItemHintOnPress::OnPress(bool pressed) {
  const auto unit = object().GetComponentInChildren<ItemInfoUnit>();
  const auto item = unit ? unit->refreshVal<t_item_data>() : nullptr;
  if (!item) return;
  dispatchEvent(pressed ? Event::SHOW_HINT_WINDOW : Event::HIDE_HINT_WINDOW,
                {.id = 999, .gameObj = &object(), .iDataArray = std::vector{0, 1, item->guid, 0}});
}
