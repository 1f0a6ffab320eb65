/*
 * Answers a request for an effect with a carrier, taken from a pool or made anew, that holds a
 * unit if one can be had. A pooled unit of the same id is used first; failing that a new one is
 * loaded, as long as fewer of that id have been made than the current limit allows. Units and
 * carriers that are done come back through the Collect methods and wait, switched off, for the
 * next request. Everything is static, so pools, counts and limits are shared by the whole game
 * until Release empties them.
 */
#include "game/battle/ParticleUnitManager.h"

#include "engine/assets/Assets.h"
#include "engine/formats/Json.h"
#include "game/app/GameGlobalMode.h"
#include "game/app/SystemSetting.h"
#include "game/battle/ParticleUnit.h"

REGISTER(ParticleUnitManager)
static const bool entered = (SystemSetting::SetupParticleQuality = ParticleUnitManager::SetupParticleQuality, true);

// ---- Limits

void ParticleUnitManager::SetupParticleQuality(int iQualityLevel) {
  struct Limits {
    int pve, pvp, particles;
  };
  // One row for each level from 0 to 3. Level 7 is clamped to 3 and gives 10 effects in PVE, 6 in
  // PVP and 12 particles.
  static constexpr std::array<Limits, 4> kLimits{{{4, 3, 3}, {6, 4, 6}, {8, 5, 9}, {10, 6, 12}}};
  s_ParticleUnitsLimitsLevel = std::clamp(iQualityLevel, 0, 3);
  const Limits& limits = kLimits[s_ParticleUnitsLimitsLevel];
  s_ParticleUnitsLimitsPVE = limits.pve;
  s_ParticleUnitsLimitsPVP = limits.pvp;
  s_EngineParticlesMaxLimits = limits.particles;
  // The current limit is a copy of one of the two above, so it has to be chosen again after they
  // change.
  UpdateSetting();
}

void ParticleUnitManager::UpdateSetting() {
  s_ParticleUnitsLimitsCurrent = GameGlobalMode::IsPveMode() ? s_ParticleUnitsLimitsPVE : s_ParticleUnitsLimitsPVP;
}

// ---- Requests

void ParticleUnitManager::InstantiateParticle(const std::string& particle_id, OnParticleLoadDoneCallback callback,
                                              float fDelayAwake) {
  // Such a request ends before a carrier is taken, and its callback is not called.
  if (!callback || particle_id.empty()) return;
  const auto root = GetParticleUnitRoot();
  root->SetupRequest(particle_id, fDelayAwake);
  if (!s_EnableParticleSystem) return root->Deliver(callback);
  // This comes before the limit, because using a unit again adds nothing to the count.
  if (const auto pu = GetParticleUnitFromCache(particle_id)) return root->StartDelayAwake(pu, std::move(callback));
  // The count covers units in use and in the pool. With a limit of 6 and six units out, the next
  // request is delivered at once without loading.
  if (Lookup(m_pu_counter, particle_id) >= s_ParticleUnitsLimitsCurrent) return root->Deliver(callback);
  root->StartLoadParticleUnitResource(std::move(callback));
}

void ParticleUnitManager::SetupPU_StartRotationY(const Ref<ParticleUnit>& aParticleUnit, float degreeY) {
  if (!aParticleUnit) return;
  for (auto& system : aParticleUnit->m_FixStartRotation_ParticleSystems) {
    // The factor is pi / 180: 90 degrees become about 1.5708 radians.
    if (system) system->m_startRotation = degreeY * 0.017453292f;
  }
}

// ---- Pools

template <class T> static Ref<T> TakeFirst(std::deque<Ref<T>>& pool) {
  // Entries that have become null in the meantime are dropped on the way to the first live one.
  while (!pool.empty()) {
    const auto first = pool.front();
    pool.pop_front();
    if (first) return first;
  }
  return nullptr;
}

Ref<ParticleUnit> ParticleUnitManager::GetParticleUnitFromCache(const std::string& particle_id) {
  // An unknown id gets an empty queue here, which is simply a miss.
  return TakeFirst(m_pu_pool[particle_id]);
}
Ref<ParticleUnitHandler> ParticleUnitManager::GetParticleUnitRootFromCache() { return TakeFirst(m_pr_pool); }

Ref<ParticleUnitHandler> ParticleUnitManager::GetParticleUnitRoot() {
  auto root = GetParticleUnitRootFromCache();
  if (!root) {
    const auto object = SceneObject::Make("ParticleRoot");
    object->KeepAcrossLoads();
    root = object->AddComponent<ParticleUnitHandler>();
    m_pr_memory.push_back(root);
  }
  // Being active marks the carrier as taken; CollectParticleUnitRoot relies on it.
  root->object().SetActive(true);
  return root;
}

// How long an effect lasts is written beside it.
static float SecondsOf(const std::string& particle_id) {
  static const Json::Value effects = Assets::ReadTable("effects");
  return effects[particle_id]["seconds"].Float(2.5f);
}

Ref<ParticleUnit> ParticleUnitManager::InstantiateNewParticleUnit(const Template<SceneObject>& aTemplate) {
  if (!aTemplate) return nullptr;
  auto tree = CopyAsleep(*aTemplate.get());
  tree->SetActive(false);
  auto pu = tree->GetComponent<ParticleUnit>();
  if (!pu) {
    pu = tree->AddComponent<ParticleUnit>();
    // Only a unit added here takes its time from the table; one that came with the template keeps
    // its own.
    pu->m_explosion_time = SecondsOf(tree->name);
  }
  pu->SetParticleId(tree->name);
  pu->SaveRef();
  pu->SetupLimits();
  // The tree is moved away here, so id, references and limits are set before, and only pu is used
  // after.
  SceneObject::Place(std::move(tree))->KeepAcrossLoads();
  m_pu_memory.push_back(pu);
  ++m_pu_counter[pu->GetParticleId()];
  return pu;
}

void ParticleUnitManager::CollectParticle(const Ref<SceneObject>& aParticle) {
  if (!aParticle) return;
  if (const auto root = aParticle->GetComponent<ParticleUnitHandler>()) return root->DestroySelf();
  aParticle->Destroy();
}

void ParticleUnitManager::CollectParticleUnit(const Ref<ParticleUnit>& pu) {
  if (!pu) return;
  // Let go of the carrier first, as the two return to different pools.
  pu->object().SetParent(nullptr);
  pu->object().SetActive(false);
  m_pu_pool[pu->GetParticleId()].push_back(pu);
}

void ParticleUnitManager::CollectParticleUnitRoot(const Ref<ParticleUnitHandler>& pr) {
  if (!pr || !pr->object().activeSelf()) return;  // what is off is in the pool already
  pr->ResetSelf();
  pr->object().SetActive(false);
  m_pr_pool.push_back(pr);
}

void ParticleUnitManager::Release() {
  // The list is emptied before the loop, so nothing that Destroy sets off can change it
  // underneath.
  for (const auto& root : std::exchange(m_pr_memory, {})) {
    if (root) root->object().Destroy();
  }
  for (const auto& pu : std::exchange(m_pu_memory, {})) {
    if (pu) pu->object().Destroy();
  }
  m_pu_counter.clear();
  m_pu_pool.clear();
  m_pr_pool.clear();
}
