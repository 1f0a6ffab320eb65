// What the settings need and other folders do not have yet.
#pragma once

#include "game/missing/ui.h"

// ---- game/shops
namespace RewardUIManager {
enum ChestType { Chest = 1 };
inline std::string shown_chest;
inline void Show(ChestType, bool, const std::string& icon) { shown_chest = icon; }
}  // namespace RewardUIManager
