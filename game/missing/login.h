// What the way between login, lobby and fight needs and other folders do not have yet.
#pragma once

// ---- game/battle
namespace SpellSystem {
inline void Clear() {}
}  // namespace SpellSystem
namespace StageLoadingMenu {
inline void Release() {}
}  // namespace StageLoadingMenu
namespace StageLoadingSystem {
inline void Release() {}
}  // namespace StageLoadingSystem
