// What the settings need and other folders do not have yet.
#pragma once

#include "game/missing/ui.h"

// ---- game/battle
namespace ParticleUnitManager {
inline int m_quality = 0;
inline void SetupParticleQuality(int level) { m_quality = level; }
}  // namespace ParticleUnitManager

// ---- game/shops
namespace RewardUIManager {
enum ChestType { Chest = 1 };
inline std::string shown_chest;
inline void Show(ChestType, bool, const std::string& icon) { shown_chest = icon; }
}  // namespace RewardUIManager
