// Asks the hint window to explain a thing.
#pragma once

#include "game/app/GameEventManager.h"
#include "game/cards/GameEventDef_cards.h"

enum class ItemHint { kBeside = 0, kInTheMiddle = 1 };  // in the middle it stays until it is closed

inline void ShowItemHint(const Ref<SceneObject>& cell, int type, int item_id, int amount,
                         ItemHint place = ItemHint::kBeside) {
  dispatchEvent(
      Event::SHOW_HINT_WINDOW,
      {.id = 999, .gameObj = cell, .iDataArray = std::vector{type, amount, item_id, static_cast<int>(place)}});
}
inline void HideItemHint() { dispatchEvent(Event::HIDE_HINT_WINDOW); }
