// Scenes out of bundles: stages and what lies around a fight. One bundle at a time is kept.
#pragma once

#include "engine/assets/Bundle.h"
#include "game/game.h"

namespace AppSceneLoader {

using _SceneLoadingDoneCallbackFunc = Callback<const std::string&, const BundlePtr&>;

// While one loads, another one is refused and its callback never comes.
void StartLoadSceneAssetBundle(const std::string& scene_asset_name, _SceneLoadingDoneCallbackFunc callback);
// Opens the scene that was loaded last.
void LoadLevelFromAssetBundle(bool bClearGameEvent);
void UnloadCachedSceneAB();  // the running scene stays
// On the way to another part of the game: also forgets a load whose caller goes.
void ReleaseAllSceneAB();

}  // namespace AppSceneLoader
