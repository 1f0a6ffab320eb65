// What the way between login, lobby and fight needs and other folders do not have yet.
#pragma once

// ---- game/assets
namespace UIAtlasTextureLoader {
inline void ReleaseAll() {}
}  // namespace UIAtlasTextureLoader
namespace CachedTextureLoader {
inline void ReleaseAndUnload() {}
inline void ReleaseLoadingBg() {}
}  // namespace CachedTextureLoader
namespace CharacterAssetBundleLoader {
inline void ReleaseAllCharAB() {}
}  // namespace CharacterAssetBundleLoader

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
