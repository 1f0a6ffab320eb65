/*
 * Registers a component whose Refresh takes a hero and does nothing.
 */
#include "game/heroes/CharCapabilityUnit.h"

#include "engine/assets/SceneCompletion.h"

REGISTER(CharCapabilityUnit)
SPARE_WIDGETS(CharCapabilityUnit);

void CharCapabilityUnit::Refresh(const Row<t_account_warehouse_char>&) {}
