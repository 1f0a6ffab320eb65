// Figures that a fight's start has asked for: also those of later blocks, so that they are there in time.
#pragma once

#include <set>

#include "game/game.h"

namespace FightingStageCenter {

inline std::set<std::string> m_char_ab_loading_list;

inline void ClearCharAbLoadingList() { m_char_ab_loading_list.clear(); }
inline void AddToCharAbLoadingList(const std::string& name) { m_char_ab_loading_list.insert(name); }

}  // namespace FightingStageCenter
