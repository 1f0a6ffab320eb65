// The window that tells of a hero or thing that a bond asks for.
#pragma once

#include "game/inventory/ItemInfoUnit.h"

namespace KarmaPopup {

// Shows what was pressed, and whether the account has it.
void Show(const Ref<SceneObject>& window, const Ref<ItemInfoUnit>& pressed);
bool IsOwned(const Ref<ItemInfoUnit>& cell);

}  // namespace KarmaPopup
