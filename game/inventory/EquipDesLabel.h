// How the values of items are called and shown.
#pragma once

#include "game/data/records/items.h"

struct EquipDesLabel {
  static const std::map<int, std::string> m_DesDict;  // the message with a value's name, by ITEM_EFFECT
  static bool CheckPercentage(int type);
};
