/*
 * Fills Markup's table of shades once, while the program's statics are set up. A colour code found
 * in a text then leads to a pair of shades, the first for paper and the second for dark grounds.
 * Several codes share one pair.
 */
#include "game/app/Theme.h"

#include "engine/ui/Markup.h"

using namespace Theme;

// The plain colours that texts name, and what stands for them.
static const bool entered = [] {
  const auto show = [](std::initializer_list<int> codes, const engine::Markup::Shades& shades) {
    for (const int code : codes) engine::Markup::shades[code] = shades;
  };
  show({0xFFFFFF, 0xFFF6E2}, {kInk, kPaper});
  show({0x00FF00, 0x24FF00, 0xBAFF00, 0xC4E88E, 0xC4E08A, 0x4F8A3A}, {kGood, kGoodLight});
  show({0xFF0000, 0xFF9A82, 0xB8402F, 0xB23A2E}, {kBad, kBadLight});
  show({0xFFFF00, 0xFFD24A, 0xFFC45A, 0xA0701A, 0xA8671C}, {kGold, kGoldLight});
  show({0x00BAFF, 0x1070FF, 0x8CC8F5, 0x2F6FA0}, {kRiver, Rgb(0xA5D6FA)});
  show({0xC600FF, 0xA330D9, 0xD9B0EE, 0x7E3FA0}, {Rgb(0x7E3FA0), Rgb(0xE6C8F5)});
  show({0xFF7E00}, {Rgb(0x8F4A0C), Rgb(0xFFC896)});
  return true;
}();
