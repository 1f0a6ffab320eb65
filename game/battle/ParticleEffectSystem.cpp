/*
 * Hands out effect templates by name from two loaders: one is filled ahead through PrepareResource
 * and LoadResources, the other loads on demand if that is enabled. What is found at once still
 * goes through m_ready_tasks, so a caller is not called back from inside his own request.
 */
#include "game/battle/ParticleEffectSystem.h"

#include "game/battle/ParticleUnitManager.h"

REGISTER(ParticleEffectSystem)

static CachedABLoader& Loader() {
  // Made at first use and never destroyed, so no destructor of it runs at program exit.
  static auto& loader = *new CachedABLoader("Particles");
  return loader;
}
static DynamicABLoader& DynamicLoader() {
  static auto& loader = *new DynamicABLoader("Particles");
  return loader;
}

void ParticleEffectSystem::Awake() { instance = this; }

void ParticleEffectSystem::Update() {
  if (m_ready_tasks.empty()) return;
  // Taken off the queue before it runs, because a task may itself request a template or release
  // everything, and both change the queue.
  const auto task = std::move(m_ready_tasks.front());
  m_ready_tasks.pop_front();
  task();
}

void ParticleEffectSystem::PrepareResource(const std::string& id) { Loader().PrepareResource(id); }
void ParticleEffectSystem::PrepareResources(const List<std::string>& ids) { Loader().PrepareResources(ids); }
int ParticleEffectSystem::GetLoadListCnt() { return static_cast<int>(Loader().GetLoadList().size()); }
void ParticleEffectSystem::LoadResources(const Callback<>& callback) { Loader().StartLoad(callback); }
void ParticleEffectSystem::AddParticleTemplate(const std::string& id, const Template<SceneObject>& aParticleTemplate) {
  Loader().AddResource(id, {nullptr, aParticleTemplate});
}

void ParticleEffectSystem::ReleaseResources() {
  ParticleUnitManager::Release();
  Loader().Release();
  DynamicLoader().Release();
  // Callbacks still waiting here are dropped and get no answer.
  m_ready_tasks.clear();
}

void ParticleEffectSystem::GetParticleTemplate(const std::string& res_id, TemplateCallback callback) {
  auto asset = Loader().GetResource(res_id);
  if (!asset && m_bEnableDynamicLoad) {
    asset = DynamicLoader().GetResource(res_id);
    if (!asset && !res_id.empty()) {
      const auto done = [=](const BundleAsset& loaded) { callback(loaded.scene_object); };
      return DynamicLoader().AddBackGroundLoadTask(res_id, done);
    }
  }
  // An empty name, or a miss while dynamic loading is off, also ends here, so the caller still
  // gets an answer.
  m_ready_tasks.push_back([=] { callback(asset.scene_object); });
}
