// The large textures out of which nearly all widgets are drawn in one call: atlases, icons and letters side by side.
#pragma once

#include <cstdint>

#include "engine/picture/Card.h"

namespace engine {

// Pixels ready for the card: multiplied by their alpha, with smaller copies for smaller screens, and with a margin
// that keeps the neighbours out when they are drawn small.
struct Pixels {
  static constexpr int kLevels = 4;
  Pixels() = default;
  // From 4 bytes a pixel. Halved, it begins with the second copy.
  Pixels(const std::uint8_t* colours, int width, int height, int margin, bool halved = false);
  // As they are.
  Pixels(std::vector<std::uint8_t> colours, int width, int height) : width(width), height(height) {
    levels[0] = std::move(colours);
  }

  // Makes good what a halved picture loses where its pixels do not meet those of the screen.
  void Sharpen();

  int width = 0, height = 0;  // with the margin, in steps of 8
  int margin = 0;
  bool solid = false;  // no pixel is clear
  std::vector<std::uint8_t> levels[kLevels];
};

class Sheet {
 public:
  static constexpr int kSize = 2048;
  static constexpr int kUsualLayers = 12;       // for the theme and what most screens add to it
  static constexpr int kUsualLayersHalved = 5;  // the same on a small screen
  struct Place {
    int layer = -1;
    int x = 0, y = 0, width = 0, height = 0;
  };
  Sheet() = default;
  Sheet(const Sheet&) = delete;
  ~Sheet();

  Place Add(const Pixels& pixels);
  void Remove(const Place& place);
  GLuint texture() const { return texture_; }
  int layers() const { return static_cast<int>(free_.size()); }

 private:
  Place Find(int width, int height);
  void AddLayers();

  GLuint texture_ = 0;
  int room_ = 0;                          // how many layers the texture has
  std::vector<std::vector<Place>> free_;  // of each layer in use
  const unsigned age_ = card::Age();
};

}  // namespace engine
