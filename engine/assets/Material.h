// How something in the world is drawn: a shader by its name, and properties by theirs. The name's words count: "Unlit"
// meshes have their light in their colours, "Transparent" ones show the alpha of their picture, "Ghost" ones also stand
// where "_Offset0" to "_Offset3" lead, and "Additive" effects glow.
#pragma once

#include "engine/assets/Texture.h"

namespace engine {

class Material {
 public:
  std::string name;
  std::string shader;
  int queue = 2000;  // greater ones are drawn later; 4000 lies over the interface
  bool two_sided = false;
  std::map<std::string, Vec4, std::less<>> values{{"_Color", Vec4(1)}};  // colours, vectors, and numbers as their x
  std::map<std::string, TexturePtr, std::less<>> textures;               // "_MainTex"

  bool IsClear() const { return shader.find("Transparent") != std::string::npos; }
  bool Has(std::string_view property) const { return values.contains(property) || textures.contains(property); }
  // Zero where it is missing.
  Vec4 Value(std::string_view property) const {
    const auto found = values.find(property);
    return found == values.end() ? Vec4(0) : found->second;
  }
  TexturePtr Picture(std::string_view property) const {
    const auto found = textures.find(property);
    return found == textures.end() ? nullptr : found->second;
  }
};
using MaterialPtr = std::shared_ptr<Material>;

}  // namespace engine
