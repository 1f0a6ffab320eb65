/*
 * Loads atlases by name into a cache that screens share, and counts how many screens need each.
 * AutoReleaseAtlas groups a screen's sprites by atlas, adds a reference for each one and starts
 * the loads; the last answer restarts the screen and reports to the caller. Its destruction only
 * lowers the counts: the cache lets go of an atlas at the next ReleaseAtlas.
 */
#include "game/assets/UIAtlasLoader.h"

#include "engine/assets/Assets.h"
#include "engine/formats/Text.h"
#include "engine/scenes/Frame.h"
#include "game/app/AssetBundleLoadingManager.h"

REGISTER(AutoReleaseAtlas)
REGISTER(DynamicLoadAtlas)

namespace UIAtlasLoader {

namespace {

// Never destroyed, so nothing that still runs while the program ends can find the maps gone.
auto& m_cached_atlas = *new std::map<std::string, AtlasPtr>;
auto& m_cached_atlas_reference = *new std::map<std::string, int>;

std::string KeyOf(const std::string& name) { return ToLower(Trim(name)); }

BundleQueue& Queue() {
  static auto& queue = *new BundleQueue(1, 1);
  return queue;
}

}  // namespace

void LoadAtlas(const std::string& asked, const std::vector<Ref<UISprite>>& sprites, _UIAtlasLoadDoneCallBack callback) {
  const auto name = BundleQueue::NameOf(asked);
  const auto key = KeyOf(name);
  const auto answer = [=](const AtlasPtr& atlas) {
    for (const auto& sprite : sprites) {
      // Who has it from the theme still finds the theme's other atlases.
      if (atlas && sprite && sprite->atlas() != atlas) sprite->SetAtlas(atlas);
    }
    callback(name, atlas);
  };
  const auto known = Lookup(m_cached_atlas, key);
  // Even a known atlas answers a frame later, so callers can finish their own set-up first. An
  // empty name is answered with no atlas.
  if (known || key.empty()) return Frame::Next([=] { answer(known); });
  Queue().Load("uiatlas/" + key, [=](const BundlePtr& bundle) {
    auto atlas = bundle ? bundle->LoadAtlas(name) : Assets::AtlasNamed(name);
    // If two loads of one name overlap, the first atlas stays and both get it. A failure is not
    // stored, so the next call tries again.
    if (atlas) atlas = m_cached_atlas.emplace(key, atlas).first->second;
    answer(atlas);
  });
}

void AddAtlasReference(const std::string& name) { ++m_cached_atlas_reference[KeyOf(name)]; }
void RemoveAtlasReference(const std::string& name) {
  int& count = m_cached_atlas_reference[KeyOf(name)];
  count = std::max(count - 1, 0);
}
void ReleaseAtlas() {
  for (const auto& [key, count] : m_cached_atlas_reference) {
    // Only names that were counted at some time are looked at; an atlas loaded without a reference
    // stays until ReleaseAll.
    if (count < 1) m_cached_atlas.erase(key);
  }
}
void ReleaseAll() {
  m_cached_atlas.clear();
  m_cached_atlas_reference.clear();
}

}  // namespace UIAtlasLoader

void AutoReleaseAtlas::FindAllAtlasTextures(const Callback<>& done) {
  for (const auto& sprite : object().GetComponentsInChildren<UISprite>()) {
    if (!sprite->atlasName().empty()) m_sprite_set[sprite->atlasName()].push_back(sprite);
  }
  m_callback = done;
  // The full number is set before any load starts, since each answer, with or without an atlas,
  // takes one off.
  m_Count = static_cast<int>(m_sprite_set.size());
  if (m_Count == 0) return Finish();
  for (const auto& [name, sprites] : m_sprite_set) {
    // Counted before it is loaded, so that another screen's ReleaseAtlas cannot drop it in the
    // meantime.
    UIAtlasLoader::AddAtlasReference(name);
    UIAtlasLoader::LoadAtlas(name, sprites, {this, &AutoReleaseAtlas::OnArrived});
  }
}

void AutoReleaseAtlas::OnArrived(const std::string&, const AtlasPtr&) {
  if (--m_Count > 0) return;
  if (object().active()) {  // it begins anew, now with all its pictures
    object().SetActive(false);
    object().SetActive(true);
  }
  Finish();
}

void AutoReleaseAtlas::Finish() {
  // Emptied before the call, so it runs only once, and a new callback set during the call is not
  // lost.
  std::exchange(m_callback, {})();
  UIAtlasLoader::ReleaseAtlas();
}

void AutoReleaseAtlas::OnDestroy() {
  for (const auto& [name, sprites] : m_sprite_set) UIAtlasLoader::RemoveAtlasReference(name);
}

void DynamicLoadAtlas::OnEnable() {
  // Comes straight from Assets, past the cache above, so the reference counts have no say in it.
  if (sprite) sprite->SetAtlas(Assets::AtlasNamed(atlasName));
}
void DynamicLoadAtlas::OnDisable() {
  if (sprite) sprite->SetAtlas(nullptr);
}
