/*
 * Registers the component; its Refresh has an empty body and draws nothing.
 */
#include "game/inventory/ItemHintUnit.h"

REGISTER(ItemHintUnit)

void ItemHintUnit::Refresh(const Ref<SceneObject>&, int, int, int, int) {}
