// Single pictures out of bundles: icons, portraits, loading screens. Each is loaded once while it is remembered.
#pragma once

#include "engine/assets/Texture.h"
#include "game/game.h"

namespace CachedTextureLoader {

using _CachedTextureLoadDoneCallback = Callback<const std::string&, const TexturePtr&>;
// Of the name only the file's counts, without its folders and ending: the caller gets it back so, with none when there
// is no such picture. Always in a later frame.
void LoadTexture(const std::string& tex_name, _CachedTextureLoadDoneCallback callback);
void LoadTexture(const std::string& tex_name, std::function<void(const TexturePtr&)> done);
// The second picture that some have for their alpha.
TexturePtr GetAlphaTexOfTexture(const std::string& tex_name);

void ReleaseCached();     // nothing happens while something loads; what is shown stays
void ReleaseAndUnload();  // what is shown goes blank, but for what widgets have asked for by name

// The picture of the loading screen outlives both.
void SaveLoadingBg(const TexturePtr& texture);
void ReleaseLoadingBg();
const TexturePtr& GetLoadingBg();

// From now on, widgets find their pictures here as well.
void Initial();

}  // namespace CachedTextureLoader
