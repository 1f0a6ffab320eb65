// What the application core needs and other folders do not have yet.
#pragma once

#include "engine/core/Scenes.h"
#include "engine/device/Sound.h"
#include "game/game.h"

namespace engine {
class ZipReader;
}

// ---- game/data
namespace GameDataSystem {
inline bool IsReady() { return false; }  // the static tables
}  // namespace GameDataSystem

// ---- game/assets
namespace SpriteNameTable {
inline void Init() {}
}  // namespace SpriteNameTable
class AssetBundleUpdater : public Component {
  COMPONENT(AssetBundleUpdater, Component)
  static inline Ref<AssetBundleUpdater> instance;
  static void CheckAndDeleteOldSettings() {}
  static void StartCheckAbProcess(int, const Callback<int>& done, bool, bool) { done(0); }
  void Release() {}
};
namespace AssetBundleLoadingManager {
// There are no bundles yet.
void LoadAsset(const std::string& asset_name, Callback<const std::string&, const std::shared_ptr<ZipReader>&> callback);
}  // namespace AssetBundleLoadingManager

struct CachedABLoader {
  void PrepareResource(const std::string& id) { ids_.insert(id); }
  const std::set<std::string>& GetLoadList() const { return ids_; }
  void StartLoad(Callback<> done);
  std::shared_ptr<const SoundClip> GetResource(const std::string& id) const;
  void Release() { ids_.clear(), clips_.clear(); }

 private:
  std::set<std::string> ids_;
  std::map<std::string, std::shared_ptr<const SoundClip>> clips_;
};
struct DynamicABLoader_Sound {
  void AddBackGroundLoadTask(const std::string& id, std::function<void(const std::shared_ptr<const SoundClip>&)> done);
  std::shared_ptr<const SoundClip> GetResource(const std::string& id) const;
  void Release() {}

 private:
  std::map<std::string, std::shared_ptr<const SoundClip>> clips_;
};

// ---- game/tutorial, game/battle, game/events
namespace TeachingManager {
inline void SetEnable(bool) {}
inline void ForceEnd() {}
inline void ForceClear() {}
inline void Close() {}
inline void ClearFuncCache() {}
}  // namespace TeachingManager
namespace StageCharSystem {
inline void Release() {}
inline void EnableCollectResourceFromChar(bool) {}
}  // namespace StageCharSystem
class PowerExplosionProcess : public Component {
  COMPONENT(PowerExplosionProcess, Component)
  FIELD(bool, m_New_Power_CameraAnimation) = true;
};
namespace ParticleEffectSystem {
inline void EnableDynamicLoad(bool) {}
}  // namespace ParticleEffectSystem
namespace TeamManager {
inline void Init() {}
}  // namespace TeamManager
namespace RichDataSystem {
inline void Initial() {}
}  // namespace RichDataSystem
