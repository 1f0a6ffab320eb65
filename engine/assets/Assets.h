// What the game is made of, by name: pictures, sprites, models, sounds, layouts, texts. Capitals make no difference.
#pragma once

#include <optional>

#include "engine/assets/Texture.h"

namespace engine::Json {
class Value;
}

namespace engine::Assets {

enum class Kind { Texture, Model, Sound, Layout, Text, Table };

// The folder that the build packs content into. The one of this build by default.
void Open(const std::string& folder);
// Where an asset's file is; none when there is none of that name.
std::optional<std::string> Path(Kind kind, std::string_view name);
// A table as it stands; null, and a line in the log, where it cannot be read.
Json::Value ReadTable(const std::string& name);

// The atlas of the theme that holds a sprite, or has that name; else none.
AtlasPtr AtlasOf(std::string_view sprite);
AtlasPtr AtlasNamed(std::string_view name);
const std::vector<TexturePtr>& Sheets();    // all that they lie on
Sprite ReadSprite(const Json::Value& row);  // as the build writes it

// Answers once, in a later frame, with none when there is no such picture. All who ask for one name share it. The game
// replaces the source when its pictures come out of bundles.
using TextureDone = std::function<void(TexturePtr)>;
void LoadTexture(const std::string& name, TextureDone done);
inline std::function<void(const std::string& name, TextureDone done)> texture_source;
void LoadOwnTexture(const std::string& name, TextureDone done);  // of the application itself
// A picture from a file or from bytes; what is no picture becomes a small placeholder.
TexturePtr MakeTexture(std::string name, std::string file);
TexturePtr MakeTexture(std::string name, std::shared_ptr<std::string> bytes);
// Lets go of its pixels: where it is still shown, nothing is seen any more.
void Empty(Texture& texture);

}  // namespace engine::Assets
