#include "game/missing/app.h"

#include "engine/assets/Assets.h"
#include "engine/core/Frame.h"
#include "engine/formats/Archive.h"
#include "engine/formats/File.h"
#include "engine/formats/Text.h"

void AssetBundleLoadingManager::LoadAsset(const std::string& asset_name,
                                          Callback<const std::string&, const std::shared_ptr<ZipReader>&> callback) {
  Frame::Next([=] { callback(asset_name, nullptr); });
}

static std::shared_ptr<const SoundClip> LoadClip(const std::string& id) {
  const auto path = Assets::Path(Assets::Kind::Sound, id);
  auto bytes = path ? ReadFile(*path) : std::nullopt;
  return bytes ? LoadSound(id, std::move(*bytes)) : nullptr;
}

void CachedABLoader::StartLoad(Callback<> done) {
  for (const auto& id : ids_) clips_[ToLower(id)] = LoadClip(id);
  Frame::Next([=] { done(); });
}
std::shared_ptr<const SoundClip> CachedABLoader::GetResource(const std::string& id) const {
  const auto found = clips_.find(ToLower(id));
  return found == clips_.end() ? nullptr : found->second;
}

void DynamicABLoader_Sound::AddBackGroundLoadTask(const std::string& id,
                                                  std::function<void(const std::shared_ptr<const SoundClip>&)> done) {
  Frame::Next([=, this] { done(clips_[id] = LoadClip(id)); });
}
std::shared_ptr<const SoundClip> DynamicABLoader_Sound::GetResource(const std::string& id) const {
  const auto found = clips_.find(id);
  return found == clips_.end() ? nullptr : found->second;
}

REGISTER(AssetBundleUpdater)
REGISTER(PowerExplosionProcess)
