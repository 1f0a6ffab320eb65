/*
 * Loads one scene bundle at a time, keeps it, and opens the scene by the name remembered from the
 * request. A set m_callback means that a load is under way.
 */
#include "game/assets/AppSceneLoader.h"

#include "game/app/AssetBundleLoadingManager.h"
#include "game/app/GameEventManager.h"
#include "game/app/GameGlobalFunctions.h"

namespace AppSceneLoader {

namespace {

std::string m_load_scene_id;
BundlePtr m_current_scene_assetbundle;
_SceneLoadingDoneCallbackFunc m_callback;  // only while one loads

std::string BundleOf(const std::string& scene) { return "scene/" + scene; }

void OnSceneAssetLoadDone(const std::string& asset_name, const BundlePtr& assetBundle) {
  // An answer for a scene other than the last one requested is dropped, so it cannot replace the
  // bundle being waited for.
  if (asset_name != BundleOf(m_load_scene_id)) return;  // nobody waits for it any more
  m_current_scene_assetbundle = assetBundle;
  std::exchange(m_callback, {})(asset_name, assetBundle);  // it may start the next one
}

}  // namespace

void StartLoadSceneAssetBundle(const std::string& scene_asset_name, _SceneLoadingDoneCallbackFunc callback) {
  if (m_callback) return;
  // The old bundle is let go before the new one is requested, so the two are not both held here.
  UnloadCachedSceneAB();
  m_callback = std::move(callback);
  m_load_scene_id = scene_asset_name;
  AssetBundleLoadingManager::LoadAsset(BundleOf(scene_asset_name), &OnSceneAssetLoadDone);
}

void LoadLevelFromAssetBundle(bool bClearGameEvent) {
  if (bClearGameEvent) GameEventManager::ResetCallbackPool();
  ApplicationTool::LoadLevel(m_load_scene_id);
}

void UnloadCachedSceneAB() { m_current_scene_assetbundle = nullptr; }
void ReleaseAllSceneAB() {
  UnloadCachedSceneAB();
  // Without this, StartLoadSceneAssetBundle would go on refusing requests because of the abandoned
  // load.
  m_callback = {};
}

}  // namespace AppSceneLoader
