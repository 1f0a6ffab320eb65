#include "game/data/GameDataSystem_stages.h"
#include "game/data/GameDataSystem_tables.h"

namespace GameDataSystem {

int GetFightStageAwardOrder(int item_type, int sub_type) {
  const auto order = GetGameCostData(Join("_", "award_order", item_type, sub_type));
  return order ? order->_value : 99;
}

}  // namespace GameDataSystem
