// Draws rectangles of one widget into a list of corners for the card.
#pragma once

#include <array>
#include <cstdint>
#include <span>

#include "engine/core/Maths.h"

namespace engine {

// One corner of what a widget shows.
struct Corner {
  Vec2 place{0};    // in pixels of the screen, from the lower left
  Vec2 picture{0};  // in texture coordinates
  Vec2 mask{0};     // the same in the second picture, which gives the outline
  std::array<std::uint8_t, 4> colour{255, 255, 255, 255};
  std::uint8_t layer = 0;
  std::uint8_t mask_layer = 0;
  std::uint8_t grey = 0;   // how little is left of its colours
  std::uint8_t level = 0;  // which of its smaller copies fits
};

// The half of the screen on one side of a line: x * point.x + y * point.y + z >= 0.
using Half = Vec3;
inline Half HalfBeside(Vec2 from, Vec2 to) {  // to the left of the way
  const Vec2 inward(from.y - to.y, to.x - from.x);
  return {inward, -glm::dot(inward, from)};
}

// Where a widget's own units are on the screen.
struct Frame2 {
  Vec2 origin{0}, right{1, 0}, up{0, 1};
  Vec2 operator()(Vec2 p) const { return origin + right * p.x + up * p.y; }
};

class Pen {
 public:
  Pen(std::vector<Corner>& corners, const Frame2& frame, std::span<const Half> clips)
      : corners_(corners), frame_(frame), clips_(clips.begin(), clips.end()) {}
  void SetFrame(const Frame2& frame) { frame_ = frame; }

  Corner look;                          // what all corners have in common
  std::array<std::uint8_t, 4> below{};  // the colour of the lower corners, where it differs
  Vec2 pixel{1, 1};                     // of the picture, in texture coordinates
  bool whole = false;                   // stands on whole pixels of the screen: between them it would get soft
  // Cuts off what lies outside, in the widget's own units. A path around the inside goes to the left.
  void Clip(Vec2 from, Vec2 to);
  void Unclip() { clips_.pop_back(); }

  // Two opposite corners each: lower left and upper right of the place, and what the picture shows there.
  void Quad(Vec2 low, Vec2 high, Vec2 picture_low, Vec2 picture_high, Vec2 mask_low = {}, Vec2 mask_high = {});

 private:
  std::vector<Corner>& corners_;
  Frame2 frame_;
  std::vector<Half> clips_;
  std::vector<Corner> shape_, cut_;
};

}  // namespace engine
