/*
 * Hands out textures by name, from a bundle or from the application's own files, and remembers
 * them until they are released. LoadTexture answers from memory if it can; otherwise it queues the
 * bundle, and Take stores what is found there. ReleaseCached turns the strong references into weak
 * ones, so a picture still in use is found again instead of being loaded twice, while
 * ReleaseAndUnload empties the textures themselves.
 */
#include "game/assets/CachedTextureLoader.h"

#include "engine/assets/Assets.h"
#include "engine/formats/Text.h"
#include "engine/scenes/Frame.h"
#include "game/app/AssetBundleLoadingManager.h"

namespace CachedTextureLoader {

namespace {

constexpr int kMostLoading = 5;
constexpr auto kAlpha = "_alpha";

auto& m_cached_textures = *new std::map<std::string, TexturePtr>;        // by the name in small letters
auto& still_shown = *new std::map<std::string, std::weak_ptr<Texture>>;  // the same, once they have been released
auto& asked_by_widgets = *new std::set<TexturePtr>;                      // each of them goes with its last widget
TexturePtr m_cached_loading_texture;

BundleQueue& Queue() {
  static auto& queue = *new BundleQueue(kMostLoading, kMostLoading);
  return queue;
}

// Many pictures come with the application and need no bundle.
TexturePtr Find(const std::string& name, const BundlePtr& bundle) {
  if (bundle) return bundle->LoadTexture(name);
  const auto path = Assets::Path(Assets::Kind::Texture, name);
  return path ? Assets::MakeTexture(name, *path) : nullptr;
}

TexturePtr Known(const std::string& key) {
  const auto texture = Lookup(m_cached_textures, key);
  return texture ? texture : Lookup(still_shown, key).lock();
}

TexturePtr Take(const std::string& name, const BundlePtr& bundle) {
  const auto key = ToLower(name);
  // Asked again on arrival, because another request for the same picture may have been answered
  // while this one waited.
  if (const auto known = Known(key)) return known;
  const auto texture = Find(name, bundle);
  if (!texture) return nullptr;
  m_cached_textures[key] = texture;
  // "Sword" is kept as "sword" and its second picture as "sword_alpha". GetAlphaTexOfTexture
  // starts no load, so it finds this one once the main picture has come.
  if (const auto alpha = Find(name + kAlpha, bundle)) m_cached_textures[key + kAlpha] = alpha;
  return texture;
}

}  // namespace

void LoadTexture(const std::string& tex_name, std::function<void(const TexturePtr&)> done) {
  const auto name = BundleQueue::NameOf(tex_name);
  const auto known = Known(ToLower(name));
  if (name.empty() || known) return Frame::Next([=] { done(known); });
  Queue().Load("textures/" + name, [=](const BundlePtr& bundle) { done(Take(name, bundle)); });
}
void LoadTexture(const std::string& tex_name, _CachedTextureLoadDoneCallback callback) {
  LoadTexture(tex_name, [=](const TexturePtr& texture) { callback(BundleQueue::NameOf(tex_name), texture); });
}

TexturePtr GetAlphaTexOfTexture(const std::string& tex_name) {
  return Known(ToLower(BundleQueue::NameOf(tex_name)) + kAlpha);
}

void ReleaseCached() {
  if (!Queue().idle()) return;
  // The old map lives until the loop ends; pictures that nobody else holds then expire, and Known
  // has to load them anew.
  for (const auto& [name, texture] : std::exchange(m_cached_textures, {})) still_shown[name] = texture;
  asked_by_widgets.clear();
}
void ReleaseAndUnload() {
  // Forgotten too, so that Known does not hand out a texture that is about to be emptied.
  still_shown.clear();
  for (const auto& [name, texture] : std::exchange(m_cached_textures, {})) {
    if (texture != m_cached_loading_texture && !asked_by_widgets.contains(texture)) Assets::Empty(*texture);
  }
  asked_by_widgets.clear();
}

void SaveLoadingBg(const TexturePtr& texture) {
  // Saving the same picture again must not empty it.
  if (texture != m_cached_loading_texture) ReleaseLoadingBg();
  m_cached_loading_texture = texture;
}
void ReleaseLoadingBg() {
  if (m_cached_loading_texture) Assets::Empty(*m_cached_loading_texture);
  m_cached_loading_texture = nullptr;
}
const TexturePtr& GetLoadingBg() { return m_cached_loading_texture; }

void Initial() {
  Assets::texture_source = [](const std::string& name, Assets::TextureDone done) {
    LoadTexture(name, [=](const TexturePtr& texture) {
      if (!texture) return Assets::LoadOwnTexture(name, done);
      asked_by_widgets.insert(texture);
      done(texture);
    });
  };
}

}  // namespace CachedTextureLoader
