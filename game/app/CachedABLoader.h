// Sounds and particles out of bundles: all that a scene needs before it begins, or one by one while it runs.
#pragma once

#include "game/app/AssetBundleLoadingManager.h"

class CachedABLoader {
 public:
  explicit CachedABLoader(std::string category) : m_resource_category(std::move(category)) {}

  void PrepareResource(const std::string& id);
  void PrepareResources(const List<std::string>& ids);
  const std::set<std::string>& GetLoadList() const { return m_load_list; }
  // Loads all that is prepared. A second call before it is done changes nothing.
  void StartLoad(Callback<> done);
  BundleAsset GetResource(const std::string& id) const;
  int GetResourcesCount() const { return static_cast<int>(m_dict_resources.size()); }
  void AddResource(const std::string& id, const BundleAsset& asset);  // the first one of an id stays
  void Release();

 private:
  void OnAssetLoadDone(const std::string& id, const BundlePtr& bundle);
  void CheckAllLoadDone();

  std::string m_resource_category;
  std::set<std::string> m_load_list;
  std::map<std::string, BundleAsset> m_dict_resources;  // by the id in small letters
  Callback<> m_callback;
  bool m_start_loading = false;
  int m_load_counter = 0;  // still to come
  int m_load_counter_total = 0;
};

class DynamicABLoader {
 public:
  using Done = std::function<void(const BundleAsset&)>;
  explicit DynamicABLoader(std::string category) : category(std::move(category)) {}

  void AddBackGroundLoadTask(const std::string& id, Done done);
  BundleAsset GetResource(const std::string& id) const { return Lookup(m_resources_cache, id); }
  void AddResource(const std::string& id, const BundleAsset& asset);
  void Release() { m_background_load_tasks.clear(); }  // whoever still waits hears nothing

 private:
  void OnLoadDone(const std::string& id, const BundleAsset& asset);

  std::string category;
  std::map<std::string, BundleAsset> m_resources_cache;
  std::map<std::string, std::vector<Done>> m_background_load_tasks;
};
