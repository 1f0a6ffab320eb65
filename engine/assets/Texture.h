// Pictures as widgets and models show them, and the atlases that hold many small ones.
#pragma once

#include <map>

#include "engine/core/Maths.h"
#include "engine/core/object.h"

namespace engine {

class Image;

// Knows its size at once; its pixels are decoded only where something draws them.
class Texture {
 public:
  std::string name;
  int width = 0;
  int height = 0;
  std::function<Image()> decode;        // from a file or from bytes; called by the picture, not always on its thread
  unsigned version = 1;                 // grows when the pixels change
  mutable std::shared_ptr<void> drawn;  // the picture's own copy
};
using TexturePtr = std::shared_ptr<Texture>;

// One small picture in an atlas. Lengths in pixels of the atlas, from its upper left corner.
struct Sprite {
  enum class Middle { kStretch, kTile, kTileAcross };  // what the middle of a nine-slice does
  Rect place;
  Vec4 border{0};  // left, top, right, bottom
  Middle middle = Middle::kStretch;
  Vec2 size{0};  // its natural size in UI units
};

class Atlas {
 public:
  std::string name;
  TexturePtr texture;
  std::map<std::string, Sprite, std::less<>> sprites;

  const Sprite* Find(std::string_view sprite) const {
    const auto found = sprites.find(sprite);
    return found == sprites.end() ? nullptr : &found->second;
  }
};
using AtlasPtr = std::shared_ptr<Atlas>;

}  // namespace engine
