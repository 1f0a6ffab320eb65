// Numbers of the forces and their war that a table sets, with their usual values where it doesn't.
#pragma once

#include "game/data/GameDataSystem_forces.h"

inline int ForceConstant(const std::string& name, int usual = 0) {
  const auto row = Lookup(GameDataSystem::m_game_force_data, name);
  return row ? row->_value : usual;
}

inline constexpr int kWarMission = 3;  // the type of missions that belong to the war, and not to the board
