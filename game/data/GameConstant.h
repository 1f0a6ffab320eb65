// Numbers of the game that a table sets, such as prices and limits, with their usual values where it doesn't.
#pragma once

#include "game/data/GameDataSystem_tables.h"

inline int GameConstant(const std::string& name, int usual = 0) {
  const auto row = GameDataSystem::GetGameCostData(name);
  return row ? row->_value : usual;
}
