// Small tools for the people who make and look after bundles.
#pragma once

#include "engine/assets/Bundle.h"
#include "engine/ui/UILabel.h"
#include "game/game.h"

struct AbCategoryInfo {
  RECORD(AbCategoryInfo)
  FIELD(std::string, folder);
  FIELD(int, count);
  FIELD(std::int64_t, file_size);  // of all together
};
struct AbListXmlPathPair {
  RECORD(AbListXmlPathPair)
  FIELD(std::string, description);
  FIELD(std::string, path);
};

// Marks in scenes. What they name is read by people.
class AssetBundleCacheClear : public Component {
  COMPONENT(AssetBundleCacheClear, Component)
  FIELD(std::vector<std::string>, m_DeleteTargetFolders);
};
class CopyResourceToCache : public Component {
  COMPONENT(CopyResourceToCache, Component)
  FIELD(std::vector<std::string>, m_ResourceFiles);
};
class DebugDownloadFilename : public Component {
  COMPONENT(DebugDownloadFilename, Component)
  FIELD(Ref<UILabel>, m_label);
};
class AppUpdater : public Component {
  COMPONENT(AppUpdater, Component)
};
class AssetBundleRenameTool : public Component {
  COMPONENT(AssetBundleRenameTool, Component)
};
class AssetBundleExportRuntime : public Component {
  COMPONENT(AssetBundleExportRuntime, Component)
};

// Shows what is in a bundle.
class AssetBundleTest : public Component {
  COMPONENT(AssetBundleTest, Component)
  FIELD(std::string, m_asset_path);
  void OnSceneAssetLoadDone(const std::string& asset_name, const BundlePtr& assetBundle);

 private:
  void Start() override;
};
