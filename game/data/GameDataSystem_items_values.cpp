#include "game/data/GameDataSystem_items.h"

namespace GameDataSystem {

bool TryGetEquipValuesIndexByType(int value_type, int& index) {
  if (value_type >= ITEM_EFFECT::HP && value_type <= ITEM_EFFECT::SPD) {
    index = value_type - ITEM_EFFECT::HP;
  } else if (value_type >= ITEM_EFFECT::DMG && value_type <= ITEM_EFFECT::BREAK_ARMOR) {
    index = value_type - ITEM_EFFECT::DMG + 13;
  } else {
    index = value_type == ITEM_EFFECT::AURA_ASSET ? 22 : -1;
  }
  return index >= 0;
}

EquipValues CalEquipBaseValue(EquipValues equip_values, int plus_type, int plus_value) {
  if (int index; TryGetEquipValuesIndexByType(plus_type, index)) equip_values[index] += plus_value;
  return equip_values;
}

}  // namespace GameDataSystem
