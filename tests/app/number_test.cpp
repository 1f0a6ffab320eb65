/*
 * Checks how numbers are written out or shortened in two languages, and that coloured texts keep
 * enough contrast on a light and on a dark ground. The language is a global switch, which the test
 * turns on and off around each Chinese case.
 */
#include "game/app/Number.h"

#include <gtest/gtest.h>

#include "engine/scenes/SceneLoader.h"
#include "engine/ui/Markup.h"
#include "game/app/StringUtility.h"
#include "game/app/Theme.h"

namespace {

TEST(Numbers, AreReadAtAGlance) {
  EXPECT_EQ(Number(999), "999");
  EXPECT_EQ(Number(-1234567), "-1,234,567");
  EXPECT_EQ(Number(5240.5f), "5,240.5");
  EXPECT_EQ(StringUtility::StringFormat("Might {0}, {1}%, {2:00}", 24860, 1.5f, 7), "Might 24,860, 1.5%, 07");

  struct Case {
    std::int64_t number;
    const char *english, *chinese;
  };
  // Shortening starts at 100,000 and cuts digits off without rounding: 486,999 becomes 486K.
  // Chinese counts in ten thousands and hundred millions, so the same number is 48.6999 of the
  // first and shows 48.6.
  const Case cases[] = {{99'999, "99,999", "99,999"},     {100'000, "100K", "10萬"},
                        {486'999, "486K", "48.6萬"},      {999'999, "999K", "99.9萬"},
                        {12'399'999, "12.3M", "1,239萬"}, {2'147'483'647, "2,147M", "21.4億"}};
  for (const auto& one : cases) {
    EXPECT_EQ(ShortNumber(one.number), one.english);
    engine::SceneLoader::chinese = true;
    EXPECT_EQ(ShortNumber(one.number), one.chinese);
    engine::SceneLoader::chinese = false;
  }
}

// Relative luminance, as in the guidelines for readable pages.
double Light(const engine::Colour& colour) {
  const auto part = [](double c) { return c <= 0.03928 ? c / 12.92 : std::pow((c + 0.055) / 1.055, 2.4); };
  // The 0.05 is already added here, so dividing two results gives the contrast directly: white on
  // black is 1.05 / 0.05 = 21.
  return 0.2126 * part(colour.r) + 0.7152 * part(colour.g) + 0.0722 * part(colour.b) + 0.05;
}

TEST(Colours, OfTextsCanBeReadOnPaperAndOnTheDark) {
  const auto paper = Theme::Rgb(0xF4E8D0), teal = Theme::Rgb(0x2F5D73);
  // An empty table would let the loop pass without checking a colour.
  EXPECT_GT(engine::Markup::shades.size(), 10);
  for (const auto& [code, shades] : engine::Markup::shades) {
    const auto named = Theme::Rgb(code);
    EXPECT_GT(Light(paper) / Light(engine::Markup::Shown(named, Theme::kInk)), 4.5) << std::hex << code;
    EXPECT_GT(Light(engine::Markup::Shown(named, Theme::kPaper)) / Light(teal), 4.5) << std::hex << code;
  }
}

}  // namespace
