/*
 * Checks the text helpers: filling numbered placeholders, turning numbers into text and back,
 * ordering names, walking UTF-8, and taming texts that come from outside. Inputs and expected
 * results mostly stand in tables run through a short loop, with the input printed when a rejection
 * fails to happen. The Parse functions answer bad input with an empty result, while ToInt falls
 * back to 0.
 */
#include "engine/formats/Text.h"

#include <gtest/gtest.h>

#include <limits>

#include "engine/core/Characters.h"

using namespace engine;

namespace {

TEST(Format, FillsPlaceholders) {
  // misfit stays empty when the format suits its arguments. A positive width aligns right and a
  // negative one left, and neither cuts a longer text. Rounding goes by the shortest decimal
  // digits: 1.005f is stored as slightly less than 1.005, yet gives 1.01.
  const std::pair<Formatted, std::string> cases[] = {
      {Format("{0}:{1:00} {{x}}", 7, 5), "7:05 {x}"},
      {Format("{1}{0}{1}", "a", std::string("英")), "英a英"},
      {Format("[{0,4}|{1,-4}|{2,2}]", 12, "é", "long"), "[  12|é   |long]"},
      {Format("{0:D3} {1:000000} {2:D2}", 5, 42, -7), "005 000042 -07"},
      {Format("{0:0,0} {1:0,0} {2:N0} {3:N0}", 5, 1234567, 999, -1000), "05 1,234,567 999 -1,000"},
      {Format("{0:0.00} {1:0.##} {2:0.##} {3:0.0}", 3, 2.5f, 7.0f, 0.04f), "3.00 2.5 7 0.0"},
      {Format("{0:F1} {1:f1} {2:0} {3:0}", 9.96f, -0.04f, 99.5f, 0.5), "10.0 0.0 100 1"},
      {Format("{0:0.00} {1:0.00} {2:0.00}", 0.125f, 1.005f, 0.004f), "0.13 1.01 0.00"},  // as their digits read
      {Format("{0} {1} {2}", 1.5f, 0.1, std::int64_t{9007199254740993}), "1.5 0.1 9007199254740993"},
  };
  for (const auto& [result, expected] : cases) {
    EXPECT_EQ(result.text, expected);
    EXPECT_EQ(result.misfit, "");
  }
}

// Formats also come from servers.
TEST(Format, ReportsAMisfitAndKeepsWhatWasBuilt) {
  // "a{0}" is already built as "a5" when the bad part is met; the text stops there, so the closing
  // "b" never appears. Huge widths count as misfits too, rather than producing huge texts.
  for (const auto* rest : {"{1}", "{-1}", "{}", "{x}", "{0", "}", "{0:Q}", "{0:D999999999}", "{0,999999999}",
                           "{99999999999}", "{0:0.0.0}"}) {
    const auto result = Format(std::string("a{0}") + rest + "b", 5);
    EXPECT_EQ(result.text, "a5") << rest;
    EXPECT_NE(result.misfit, "") << rest;
  }
}

TEST(Numbers, BecomeTexts) {
  // 9999999 has seven digits and stays plain; 15000000 has eight and changes to the form with an
  // exponent. Minus zero loses its sign.
  const std::pair<float, std::string> cases[] = {{1250, "1250"},        {1250.5f, "1250.5"}, {9999999, "9999999"},
                                                 {15000000, "1.5E+07"}, {0.1f, "0.1"},       {150 * 0.01f, "1.5"},
                                                 {-0.0f, "0"},          {0.00001f, "1E-05"}};
  for (const auto& [number, text] : cases) EXPECT_EQ(ToText(number), text);
}

TEST(Numbers, AreReadFromAnything) {
  EXPECT_EQ(ParseInt(" +12\r\n"), 12);
  EXPECT_EQ(ParseInt("-2147483648"), std::numeric_limits<int>::min());
  for (const auto* text : {"", " ", "12a", "1 2", "+-1", "++1", "0x10", "1.0", "2147483648"}) {
    EXPECT_FALSE(ParseInt(text)) << text;
  }
  EXPECT_EQ(ToLong("9007199254740993"), 9007199254740993);
  EXPECT_EQ(ParseFloat(" 1.5E+07 "), 1.5e7f);
  for (const auto* text : {"", "1,5", "nan", "inf", "1e99", "1.5f"}) EXPECT_FALSE(ParseFloat(text)) << text;
  EXPECT_EQ(ToInt("letters"), 0);
}

TEST(Numbers, RoundAndStayInRange) {
  // Halves go to the even neighbour: 2.5 down to 2, but 3.5 up to 4.
  EXPECT_EQ(RoundToInt(2.5), 2);
  EXPECT_EQ(RoundToInt(3.5), 4);
  EXPECT_EQ(RoundToInt(-0.6), -1);
  EXPECT_EQ(CutToInt(-2.9), -2);
  // Converting a value outside the range of int with a plain cast is undefined, so such values
  // stop at the nearest limit and NaN becomes 0.
  EXPECT_EQ(CutToInt(1e20), std::numeric_limits<int>::max());
  EXPECT_EQ(RoundToInt(-std::numeric_limits<float>::infinity()), std::numeric_limits<int>::min());
  EXPECT_EQ(CutToInt(std::numeric_limits<float>::quiet_NaN()), 0);
}

TEST(Names, StandInOneOrder) {
  std::vector<std::string> names = {"英雄", "b", "é", "B1", "10", "a", "A", "2", "[Top]z", "b1", " x", "B"};
  // Case doesn't count in NameLess: "b" stays before "B" and "B1" before "b1" only because the
  // sort is stable and they came in that order. Digits are compared one by one, so "10" precedes
  // "2".
  std::ranges::stable_sort(names, NameLess);
  EXPECT_EQ(names, (std::vector<std::string>{" x", "[Top]z", "10", "2", "a", "A", "b", "B", "B1", "b1", "é", "英雄"}));
}

TEST(Texts, AreTrimmedSplitAndLowered) {
  EXPECT_EQ(Trim("\t　 a b \u00a0\n"), "a b");
  EXPECT_EQ(Trim(" \n"), "");
  // The number of pieces is one more than the number of separators, so three give four pieces and
  // an empty text still gives one.
  EXPECT_EQ(Split("a;;b;", ";"), (std::vector<std::string>{"a", "", "b", ""}));
  EXPECT_EQ(Split("", ";"), std::vector<std::string>{""});
  EXPECT_EQ(Split("a[BR]b", "[BR]"), (std::vector<std::string>{"a", "b"}));
  EXPECT_EQ(ToLower("Card_GET3 ÉЖ 英"), "card_get3 éж 英");
}

TEST(Texts, AreCountedInUtf16Units) {
  // The first three characters take one unit each and the emoji two: 1 + 1 + 1 + 2 = 5.
  EXPECT_EQ(Length("aé英😀"), 5);
  EXPECT_EQ(Cut("aé英😀b", 3), "aé英");
  EXPECT_EQ(Cut("aé英😀b", 4), "aé英");  // no half emoji
  EXPECT_EQ(Cut("aé英😀b", 5), "aé英😀");
  EXPECT_EQ(Cut("a", -1), "");
}

TEST(Texts, MayHoldBrokenCharacters) {
  const auto read = [](std::string_view text) {
    std::string result;
    // The loop has no step of its own. NextCharacter moves at forward, and must do so on broken
    // bytes as well or the loop would never end.
    for (std::size_t at = 0; at < text.size();) AddCharacter(result, NextCharacter(text, at));
    return result;
  };
  EXPECT_EQ(read("aé英😀"), "aé英😀");
  EXPECT_EQ(read("\xe8\x8b"), "\ufffd\ufffd");            // cut off
  EXPECT_EQ(read("\xc0\xaf"), "\ufffd\ufffd");            // a slash in disguise
  EXPECT_EQ(read("\xed\xa0\x80"), "\ufffd\ufffd\ufffd");  // half of a pair
  // Each of the four bytes is replaced by itself, and reading resumes at the "a". The literal is
  // split because "\x80a" would be taken as one longer hex escape.
  EXPECT_EQ(read("\xf4\x90\x80\x80"
                 "a"),
            "\ufffd\ufffd\ufffd\ufffd"
            "a");
  EXPECT_EQ(read("\xff"), "\ufffd");
}

TEST(OutsideTexts, GiveTerminalsNoOrders) {
  EXPECT_EQ(Printable("\x1b]0;a\a\r\tb\n\xc2\x9b"
                      "2J\x7f 俠客\x9b"),
            "�]0;a��\tb\n�2J� 俠客�");
}

TEST(OutsideTexts, BecomeSafeFileNames) {
  EXPECT_EQ(SafeFileName("S1_Abc-9"), "S1_Abc-9");
  EXPECT_EQ(SafeFileName("../a%"), "%2E%2E%2Fa%25");
  EXPECT_NE(SafeFileName(""), "");
  // Both names are shortened, and they differ only in their very last letter, so merely cutting
  // them off would make them equal.
  const std::string endless(300, 'a');
  EXPECT_LT(SafeFileName(endless).size(), 200u);
  EXPECT_NE(SafeFileName(endless), SafeFileName(endless + "a"));
}

TEST(OutsideTexts, AreCheckedAsPathsAndAddresses) {
  EXPECT_TRUE(IsSafePath("char/qvmz0001.bytes"));
  for (const auto* path : {"", "/etc/passwd", "a/../../b", "..", "a\\b", "a\nb"})
    EXPECT_FALSE(IsSafePath(path)) << path;
  for (const auto* address : {"http://a.b/c?d", "HTTPS://a", "https://[::1]:80/"}) EXPECT_TRUE(IsWebAddress(address));
  for (const auto* address : {"", "http://", "http:///x", "file:///etc/passwd", "javascript:x", " http://a",
                              "https:/a/b", "http://a b", "http://a\n", "-http://a", "httpsx//a"}) {
    EXPECT_FALSE(IsWebAddress(address)) << address;
  }
  // The one Chinese character is three bytes in UTF-8 and becomes three escapes; a blank becomes
  // %20, not a plus sign.
  EXPECT_EQ(EscapeUrl("a-_.!~*'()+&= 英"), "a-_.!~*'()%2B%26%3D%20%E8%8B%B1");
}

}  // namespace
