/*
 * Gives the widget empty behaviour: Refresh draws nothing, and no star fusion is ever reported.
 */
#include "game/growth/StarUpFusionUnit.h"

#include "engine/assets/SceneCompletion.h"

REGISTER(StarUpFusionUnit)
SPARE_WIDGETS(StarUpFusionUnit);

void StarUpFusionUnit::Refresh(const Row<t_account_warehouse_char>&) {}
bool StarUpFusionUnit::IsExistStarFusion(int, int) { return false; }
