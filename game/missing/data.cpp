#include "game/missing/data.h"

namespace GameDataSystem {
Row<t_item_data> GetItemDef(int) { return {}; }
}  // namespace GameDataSystem
