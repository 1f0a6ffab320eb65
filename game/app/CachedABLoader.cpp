/*
 * Loads assets out of bundles in two ways and keeps them by id. The batch loader collects ids,
 * requests them together, counts down as each answer comes and calls back at zero; ids must be
 * prepared before the start, as none are taken while it loads. The other loader puts callers who
 * want the same id behind a single request. Both keep only assets that exist, so a failed load
 * still finishes but leaves nothing to be found.
 */
#include "game/app/CachedABLoader.h"

#include "engine/formats/Text.h"
#include "game/app/AppExceptionManager.h"
#include "game/app/GameEventDef_app.h"
#include "game/app/GameEventManager.h"
#include "game/app/GameGlobalVariables.h"

void CachedABLoader::PrepareResource(const std::string& id) {
  // An id that comes during a load is dropped, not kept for the next one.
  if (!m_start_loading && !id.empty() && !m_dict_resources.contains(ToLower(id))) m_load_list.insert(id);
}
void CachedABLoader::PrepareResources(const List<std::string>& ids) {
  for (const auto& id : ids) PrepareResource(id);
}

void CachedABLoader::StartLoad(Callback<> done) {
  if (m_start_loading) return LogError(m_resource_category + " still loads");
  m_start_loading = true;
  m_callback = std::move(done);
  const auto ids = std::exchange(m_load_list, {});
  // The full number stands before the first request, so an answer that comes at once can't bring
  // it to 0 early. Outside bundle mode it is 0: the ids are dropped and the callback comes right
  // away.
  m_load_counter = m_load_counter_total = GameGlobalVariables::m_bAssetBundleMode ? static_cast<int>(ids.size()) : 0;
  if (m_load_counter == 0) return CheckAllLoadDone();
  for (const auto& id : ids) {
    AssetBundleLoadingManager::LoadAsset(m_resource_category + "/" + id,
                                         [=, this](const BundlePtr& bundle) { OnAssetLoadDone(id, bundle); });
  }
}

void CachedABLoader::OnAssetLoadDone(const std::string& id, const BundlePtr& bundle) {
  const auto asset = BundleAsset::Take(id, bundle);
  if (!asset) LogWarning("there is nothing in " + m_resource_category + "/" + id);
  AddResource(id, asset);
  // A missing asset counts as well, or the load would never end. Of 5 with 3 left, the progress
  // shows 5 - 3 = 2.
  --m_load_counter;
  const auto loaded = Join("/", m_load_counter_total - m_load_counter, m_load_counter_total);
  dispatchEvent(Event::LOADING_PROGRESS_MSG,
                {.strData = "Load " + m_resource_category + ": " + loaded, .strLog = m_resource_category + "/" + id});
  CheckAllLoadDone();
}

void CachedABLoader::CheckAllLoadDone() {
  if (m_load_counter > 0) return;
  // The flag falls and the callback is taken out before it runs, so it can prepare and start the
  // next load itself.
  m_start_loading = false;
  std::exchange(m_callback, {})();
}

BundleAsset CachedABLoader::GetResource(const std::string& id) const { return Lookup(m_dict_resources, ToLower(id)); }
void CachedABLoader::AddResource(const std::string& id, const BundleAsset& asset) {
  if (asset) m_dict_resources.emplace(ToLower(id), asset);
}
void CachedABLoader::Release() {
  m_load_list.clear();
  m_dict_resources.clear();
}

// ---- One by one

void DynamicABLoader::AddResource(const std::string& id, const BundleAsset& asset) {
  if (asset) m_resources_cache.emplace(id, asset);
}

void DynamicABLoader::AddBackGroundLoadTask(const std::string& id, Done done) {
  if (id.empty()) return;
  auto& callers = m_background_load_tasks[id];
  callers.push_back(std::move(done));
  // Somebody has asked for this id already; its answer will serve this caller, too.
  if (callers.size() > 1) return;
  AssetBundleLoadingManager::LoadAsset(
      category + "/" + id, [=, this](const BundlePtr& bundle) { OnLoadDone(id, BundleAsset::Take(id, bundle)); });
}

void DynamicABLoader::OnLoadDone(const std::string& id, const BundleAsset& asset) {
  const auto found = m_background_load_tasks.find(id);
  // After Release nobody waits any more, and the asset isn't kept either.
  if (found == m_background_load_tasks.end()) return;
  AddResource(id, asset);
  // The list leaves the map before anyone is called: a caller that asks for the same id again
  // starts a new request and doesn't change the list being walked.
  const auto callers = std::move(found->second);
  m_background_load_tasks.erase(found);
  for (const auto& done : callers) AppExceptionManager::Try([&] { done(asset); });
}
