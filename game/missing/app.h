// What the application core needs and other folders do not have yet.
#pragma once

#include "engine/core/Scenes.h"
#include "engine/device/Sound.h"
#include "game/game.h"

// ---- game/tutorial, game/battle, game/events
namespace TeachingManager {
inline void SetEnable(bool) {}
inline void ForceBegin() {}
inline void ForceEnd() {}
inline void ForceClear() {}
inline void Close() {}
inline void ClearFuncCache() {}
}  // namespace TeachingManager
namespace RichDataSystem {
inline void Initial() {}
}  // namespace RichDataSystem
