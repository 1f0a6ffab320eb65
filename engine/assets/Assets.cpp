#include "engine/assets/Assets.h"

namespace engine::Assets {

AtlasPtr AtlasOf(std::string_view) { return nullptr; }
void LoadTexture(const std::string&, TextureDone) {}

}  // namespace engine::Assets
