// What the store needs and other folders do not have yet.
#pragma once

#include "game/game.h"

struct t_item_data;

namespace GameDataSystem {
Row<t_item_data> GetItemDef(int id);
}  // namespace GameDataSystem
