// The colours that code gives to texts. Each can be read on its ground.
#pragma once

#include "engine/core/Maths.h"

namespace Theme {

constexpr engine::Colour Rgb(int code) {
  return {(code >> 16) / 255.0f, (code >> 8 & 255) / 255.0f, (code & 255) / 255.0f, 1};
}

// On paper
constexpr auto kInk = Rgb(0x1F2430);
constexpr auto kPencil = Rgb(0x40351F);  // what is less important, and tabs that are not selected
constexpr auto kOff = Rgb(0x625A4C);     // what can't be pressed
constexpr auto kGood = Rgb(0x336B24);
constexpr auto kBad = Rgb(0xA8342A);
constexpr auto kGold = Rgb(0x7E5210);
constexpr auto kRiver = Rgb(0x265E8E);  // a stage of middle difficulty

// On dark grounds
constexpr auto kPaper = Rgb(0xFFF6E2);
constexpr auto kOffLight = Rgb(0xD9CBA8);
constexpr auto kGoodLight = Rgb(0xC4E08A);
constexpr auto kBadLight = Rgb(0xFFC0B0);
constexpr auto kGoldLight = Rgb(0xFFD24A);

}  // namespace Theme
