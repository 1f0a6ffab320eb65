// The roads of the board game's three maps.
#pragma once

#include <array>
#include <vector>

#include "engine/core/Maths.h"

struct RichMap {
  // Three by three: where the road forks, the last point of its left branch, and that of its right one. The left branch
  // begins after the fork, the right one after the left, and the road goes on after the right.
  std::vector<int> road_ends;
  std::array<int, 4> parts;             // points at which another part of the map comes into view
  std::array<engine::Vec3, 4> corners;  // where the map then lies

  static bool IsFork(int road_end) { return road_end % 3 == 0; }
  static bool IsLeftEnd(int road_end) { return road_end % 3 == 1; }
  // The first again after the last.
  int PartOf(int point) const {
    for (int i = 0; i < 4; ++i) {
      if (point < parts[i]) return i;
    }
    return 0;
  }

  // 0 is the main map, 1 and 2 are the islands.
  static const RichMap& Get(int map) {
    constexpr int kNever = 51;
    static const RichMap kMaps[]{
        {{17, 21, 26, 40, 45, 48}, {5, 16, 27, 40}, {{{20, 4, 0}, {20, 308, 0}, {-748, 308, 0}, {-748, 4, 0}}}},
        {{6, 11, 16}, {17, kNever, kNever, kNever}, {{{0, 308, 0}, {0, 4, 0}, {0, 4, 0}, {0, 308, 0}}}},
        {{13, 18, 24}, {12, kNever, kNever, kNever}, {{{0, 308, 0}, {0, 4, 0}, {0, 4, 0}, {0, 308, 0}}}}};
    return kMaps[map];
  }
};
