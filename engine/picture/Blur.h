// Makes a small soft copy of a picture, once.
#pragma once

#include "engine/picture/Textures.h"

namespace engine {

class Blur {
 public:
  // The part between two corners, in texture coordinates, as a texture of that size. `radius` in its pixels.
  std::shared_ptr<card::Target> Make(const Textures::Place& picture, GLuint sheet, Vec2 low, Vec2 high, glm::ivec2 size,
                                     float radius);

 private:
  std::unique_ptr<card::Program> from_sheet_, from_own_;
  std::shared_ptr<card::Target> half_;  // blurred sideways
};

}  // namespace engine
