/*
 * Opens bundles in the background for many callers and turns a bundle into the asset it is named
 * after. Load only puts a request in line; a step in a later frame first answers the callers of
 * finished bundles, then begins waiting requests, and books itself again until nothing is left.
 * The namespace functions share one common queue. BundleAsset::Take stands apart from it and works
 * on whatever bundle it is given.
 */
#include "game/app/AssetBundleLoadingManager.h"

#include <filesystem>

#include "engine/assets/Assets.h"
#include "engine/formats/File.h"
#include "engine/formats/Json.h"
#include "engine/formats/Text.h"
#include "engine/scenes/Frame.h"
#include "engine/scenes/SceneLoader.h"
#include "engine/scenes/SceneReader.h"
#include "engine/world/Animator.h"
#include "engine/world/ParticleSystem.h"
#include "game/app/AppExceptionManager.h"

void BundleQueue::Load(const std::string& key, Done done) {
  // Lower case makes requests that differ only in case share one loading.
  waiting_.emplace_back(ToLower(key), std::move(done));
  Arm();
}

std::string BundleQueue::NameOf(const std::string& path) {
  return Trim(std::filesystem::path(Trim(path)).stem().string());
}

void BundleQueue::Arm() {
  if (std::exchange(armed_, true)) return;
  Frame::Next([this] {
    // Cleared before the step, so a callback that calls Load can book the next frame itself; the
    // Arm below then does nothing.
    armed_ = false;
    Step();
    if (!idle()) Arm();
  });
}

void BundleQueue::Step() {
  // Counted before finished ones are removed, so a place freed now counts only in the next step.
  // The limit decides whether to start, not how many run: with a limit of 10 and 9 under way, up
  // to 10 more may begin.
  const int under_way = static_cast<int>(loading_.size());
  for (int i = 0; i < most_ending_; ++i) {
    const auto found = std::find_if(loading_.begin(), loading_.end(), [](const auto& one) { return one->ended; });
    if (found == loading_.end()) break;
    // This copy of the pointer keeps the entry alive after it leaves the list.
    const auto ended = *found;
    loading_.erase(found);
    // A callback that throws is reported, and the others still get their answer.
    for (const auto& done : ended->callers) AppExceptionManager::Try([&] { done(ended->bundle); });
  }
  for (int i = 0; under_way < most_loading && i < most_loading && !waiting_.empty(); ++i) {
    auto [key, done] = std::move(waiting_.front());
    waiting_.pop_front();
    Begin(key, std::move(done));
  }
}

void BundleQueue::Begin(const std::string& key, Done done) {
  for (const auto& one : loading_) {
    if (one->key == key) return one->callers.push_back(std::move(done));
  }
  const auto loading = loading_.emplace_back(std::make_shared<Loading>(Loading{key, {std::move(done)}}));
  const auto file = FindBundleFile(key);
  if (!file) {
    // Marked as ended with no bundle, so a later step answers the callers with none.
    loading->ended = true;
    return;
  }
  // The captures are copies, because key refers to a local of Step that may be gone when the
  // answer comes.
  Bundle::Open(*file, [=](const BundlePtr& bundle) {
    loading->ended = true;
    loading->bundle = bundle;
    if (!bundle) ForgetBundleFile(key);
  });
}

// ---- The game's common queue

static BundleQueue& Queue() {
  // Never deleted, so a booked frame cannot meet a destroyed queue at exit.
  static auto& queue = *new BundleQueue(AssetBundleLoadingManager::DEFAULT_MAX_LOADING_THREAD, 1);
  return queue;
}

void AssetBundleLoadingManager::LoadAsset(const std::string& asset_name, BundleQueue::Done done) {
  Queue().Load(asset_name, std::move(done));
}
void AssetBundleLoadingManager::LoadAsset(const std::string& asset_name, FAssetBundleLoadDoneCallback callback) {
  LoadAsset(asset_name, [=](const BundlePtr& bundle) { callback(asset_name, bundle); });
}
void AssetBundleLoadingManager::SetupHighLoadingThread(int count) {
  Queue().most_loading = count < 1 ? DEFAULT_MAX_LOADING_THREAD : count;
}
bool AssetBundleLoadingManager::IsLoading() { return !Queue().idle(); }

BundleAsset BundleAsset::Take(const std::string& name, const BundlePtr& bundle) {
  if (bundle) {
    BundleAsset asset{bundle->LoadSound(), bundle->LoadTemplate(name), bundle->LoadModel(name), bundle};
    // A model without a table of its name becomes a scene object as well; with one it stays a bare
    // model, and the asset tests as false.
    if (asset.model && !bundle->LoadTable(name)) {
      asset.scene_object = Template<SceneObject>(MakeModel(asset.model->name));
    }
    if (asset.sound && !asset.scene_object && !asset.model) asset.bundle = nullptr;  // it has taken all with it
    return asset;
  }
  // Without a bundle the application's own files are tried in order: a sound, then a scene file,
  // then a model or an entry in the effects table.
  if (const auto path = Assets::Path(Assets::Kind::Sound, name)) {
    auto bytes = ReadFile(*path);
    return {bytes ? LoadSound(name, std::move(*bytes)) : nullptr};
  }
  const ModelPtr model = Assets::Path(Assets::Kind::Model, name) ? FindModel(name) : nullptr;
  if (const auto text = SceneReader::FindFile(name)) return {nullptr, SceneLoader::ReadTemplate(name, *text), model};
  static const auto effects = Assets::ReadTable("effects");
  if (!model && !effects.Find(name)) return {};
  return {nullptr, Template<SceneObject>(MakeEffect(name)), model};
}
