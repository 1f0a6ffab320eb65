/*
 * Registers small scene components and lets AssetBundleTest log what a loaded bundle holds and put
 * a copy of its template into the scene.
 */
#include "game/assets/BundleTools.h"

REGISTER(AssetBundleCacheClear)
REGISTER(CopyResourceToCache)
REGISTER(DebugDownloadFilename)
REGISTER(AppUpdater)
REGISTER(AssetBundleRenameTool)
REGISTER(AssetBundleExportRuntime)
REGISTER(AssetBundleTest)

void AssetBundleTest::Start() {
  if (!m_asset_path.empty()) LogInfo("m_asset_path=" + m_asset_path);
}

// Without a bundle, or with one that has no files, the logged file name is empty; without a
// template nothing is placed.
void AssetBundleTest::OnSceneAssetLoadDone(const std::string& asset_name, const BundlePtr& assetBundle) {
  const auto file = assetBundle && !assetBundle->files().empty() ? assetBundle->files()[0].name : "";
  LogInfo("OnSceneAssetLoadDone..assetBundle=" + file + "," + asset_name);
  const auto asset = assetBundle ? assetBundle->LoadTemplate() : Template<SceneObject>();
  if (!asset) return;
  const auto made = Copy(asset);
  made->SetPosition(Vec3(0));
  made->SetRotation(Quat(1, 0, 0, 0));
  LogInfo("[debug] instantiate_assetObj .. " + made->name);
}
