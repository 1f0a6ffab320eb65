// What somebody is called in the force, by the place that his merit has earned.
#pragma once

#include "game/data/GameDataSystem_forces.h"

inline std::string ForceTitle(int place) {
  const auto& titles = GameDataSystem::m_force_rank_name;  // each reaches down to its place
  const auto found = std::ranges::find_if(titles, [&](const auto& title) { return title.first >= place; });
  return found == titles.end() ? "" : found->second->rank_name;
}

// Of those who have no place.
inline std::string LastForceTitle() {
  const auto& reaches = GameDataSystem::m_force_rank_range;
  return reaches.empty() ? "" : ForceTitle(reaches[reaches.size() - 1]);
}
