// Pixels, as picture files and screenshots have them.
#pragma once

#include <cstdint>

#include "engine/core/Maths.h"

namespace engine {

class Image {
 public:
  int width = 0;
  int height = 0;
  std::vector<std::uint8_t> pixels;  // red, green, blue and alpha of each, from the upper left corner

  // A PNG or JPEG. What is neither becomes a small grey square, so that there is always something to draw.
  static Image Decode(std::string_view bytes);
  static Image Load(const std::string& file);
  // Read from the head of the picture alone; zero for none.
  static glm::ivec2 SizeOf(std::string_view bytes);
  static glm::ivec2 SizeOfFile(const std::string& file);

  std::string ToPng() const;
  // Colours times alpha, as blending wants them.
  void Premultiply();
};

}  // namespace engine
