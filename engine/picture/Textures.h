// Brings pictures to the card when something draws them, once for all. They are decoded beside the frames.
#pragma once

#include <future>
#include <optional>

#include "engine/assets/Texture.h"
#include "engine/picture/Sheet.h"

namespace engine {

class Textures {
 public:
  // Where a picture is: in the sheet, or in a texture of its own when it is large.
  struct Place {
    GLuint own = 0;  // 0: in the sheet
    int layer = 0;
    Vec2 corner{0};  // the upper left one, in texture coordinates
    Vec2 pixel{0};   // the size of one pixel
  };

  // None while it is on its way: ask again in the next frame.
  const Place* Find(Texture& texture);
  // The sprites of an atlas come together, but each has a place of its own with a clean margin.
  const Place* Find(const Atlas& atlas, const Sprite& sprite);
  // Whether something asked for is still being decoded.
  bool Busy() const { return running_.use_count() > 1; }
  const std::shared_ptr<Sheet>& sheet() const { return sheet_; }

 private:
  struct Drawn;
  using Cuts = std::vector<std::pair<const Sprite*, Rect>>;
  const Place* Find(Texture& texture, const Sprite* sprite, const std::function<Cuts()>& cuts);
  Place Bring(const Pixels& pixels, const Sprite* sprite, Drawn& drawn);
  std::shared_ptr<Sheet> sheet_ = std::make_shared<Sheet>();
  std::shared_ptr<int> running_ = std::make_shared<int>();  // held by each picture on its way
};

}  // namespace engine
