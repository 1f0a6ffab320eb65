// The window that tells of a hero or thing that a bond asks for.
#pragma once

#include "game/cards/ItemInfoUnit.h"

namespace KarmaPopup {

void Show(const Ref<SceneObject>& window, const Ref<ItemInfoUnit>& pressed);

}  // namespace KarmaPopup
