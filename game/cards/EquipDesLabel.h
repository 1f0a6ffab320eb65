// How the values of items are called and shown.
#pragma once

#include "game/data/records/items.h"

struct EquipDesLabel {
  static const std::map<int, std::string> m_DesDict;  // the message with a value's name, by ITEM_EFFECT
  static std::string Name(int type);
  static bool CheckPercentage(int type);
  static std::string Number(int type, int value);  // 150 is "150", or "1.5%"
  static std::string Aura(const std::string& aura_id);
};
