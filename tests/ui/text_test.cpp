/*
 * Feeds short strings to the markup reader and the layout and compares what comes back: stripped
 * text, glyph colours and fonts, pen positions, sizes and quads. A style and a string go into a
 * fresh layout, whose glyphs and size can be read at once, with nothing to wait for. Line breaks
 * can't be read off the glyphs as text, so one helper walks the source string beside them and
 * rebuilds it line by line. The expected numbers depend on the metrics of the fonts in use, so
 * another font or default size moves them.
 */
#include "engine/formats/Text.h"

#include <gtest/gtest.h>

#include "engine/ui/Markup.h"
#include "engine/ui/TextLayout.h"

using namespace engine;

namespace {

TextLayout Set(std::string_view text, const TextStyle& style = {}) {
  TextLayout layout;
  layout.Set(text, style);
  return layout;
}

// The text as its lines show it, with a bar between them and without blanks.
std::string Lines(std::string_view text, const TextStyle& style) {
  // Glyphs say where they stand but not which characters they came from, so the source text is
  // walked in step with them. Blanks and markup have no glyph here and must be passed over before
  // each one, or the two get out of step.
  const auto layout = Set(text, style);
  std::string lines;
  std::size_t at = 0;
  float height = 0;
  for (const auto& glyph : layout.Glyphs()) {
    while (Markup::Skip(text, at) || text[at] == ' ' || text[at] == '\n') at += text[at] == ' ' || text[at] == '\n';
    // The pen's y falls from line to line. A drop of more than one unit is a new line, less counts
    // as the same one. Zero stands for no glyph yet, so the first line gets no bar.
    if (height != 0 && glyph.pen.y < height - 1) lines += '|';
    height = glyph.pen.y;
    const auto begin = at;
    NextCharacter(text, at);
    lines += text.substr(begin, at - begin);
  }
  return lines;
}

TEST(Markup, IsTakenOutAndAllElseStays) {
  // Six or eight hex digits make a colour, and a closing tag goes even if nothing is open. An
  // unknown word, four digits or a G are plain text, and so is a bracket right before a tag.
  const std::pair<const char*, const char*> cases[] = {
      {"[FFcc00]gold[-] [b]b[/b][00ff0080]x[-]", "gold bx"},
      {"[sub]small[/sub][-]", "small"},
      {"[br] [FF00] [GG0000] [] [", "[br] [FF00] [GG0000] [] ["},
      {"[[FF0000]名字[-]]", "[名字]"},
  };
  for (const auto& [text, plain] : cases) EXPECT_EQ(Markup::Strip(text), plain);
}

TEST(Markup, TypedTextOpensNothing) {
  for (const std::string typed : {"[FF0000]red", "[[b]", "b", "FF0000] hello", "-"}) {
    // The brackets around it turn innocent input into a tag: "b" would become "[b]" and "-" would
    // become "[-]".
    const auto shown = "[" + Markup::Harmless(typed) + "]";
    EXPECT_EQ(Markup::Strip(shown), shown);
    // Equal size to the same text with markup off means that whatever Harmless puts in takes up no
    // room.
    EXPECT_EQ(Set(shown).Size(), Set("[" + typed + "]", {.markup = false}).Size()) << typed;
  }
  EXPECT_EQ(Markup::Harmless("王小明 :)"), "王小明 :)");
}

TEST(Markup, TypesOutOneVisibleCharacterAtATime) {
  const std::string text = "[FF0000]走[-]a[b]\xFFé";
  std::vector<std::string> shown;
  for (std::size_t at = 0; at < text.size();) {
    // Several tags may stand in a row, so Skip runs until it finds none. A closing tag thus comes
    // with the character after it, and no step ends on a tag alone. The stray byte \xFF counts as
    // one character.
    while (Markup::Skip(text, at)) {
    }
    NextCharacter(text, at);
    shown.push_back(text.substr(0, at));
  }
  EXPECT_EQ(shown, (std::vector<std::string>{"[FF0000]走", "[FF0000]走[-]a", "[FF0000]走[-]a[b]\xFF", text}));
}

TEST(TextLayout, ColoursAndWeightsNest) {
  const auto layout = Set("a[FF0000]b[0000FF80]c[-][b]d[/b]e[-]f[b]g[-]h");
  const Colour red(1, 0, 0, 1), blue(0, 0, 1, 128 / 255.0f);
  // No value means the glyph has no colour of its own. After c the inner [-] brings red back, and
  // after e the outer one brings back none. The [-] after g closes the [b], so h is not bold.
  const std::optional<Colour> colours[] = {{}, red, blue, red, red, {}, {}, {}};
  ASSERT_EQ(layout.Glyphs().size(), std::size(colours));
  for (std::size_t i = 0; i < std::size(colours); ++i) {
    EXPECT_EQ(layout.Glyphs()[i].colour, colours[i]) << i;
    EXPECT_EQ(layout.Glyphs()[i].font == &Font::Get("bold"), i == 3 || i == 6) << i;
  }
}

TEST(TextLayout, BreaksLinesWhereReadersExpectIt) {
  // A Chinese character is 18 wide in the default style, so 54.5 holds three and 163 holds nine.
  // Of the ten in the seventh text's neighbour with two exclamation marks, one is too many, yet
  // three go down together. A word wider than the line is cut inside.
  const struct {
    const char* text;
    float width;
    const char* lines;
  } cases[] = {
      {"one two three", 75, "onetwo|three"},
      {"one\ntwo", 500, "one|two"},
      {"Donaudampfschiff", 86, "Donauda|mpfschiff"},
      {"一二三四五六", 54.5f, "一二三|四五六"},
      {"一二三。四五", 54.5f, "一二|三。四|五"},      // no full stop begins a line
      {"一二「三四」五", 54.5f, "一二|「三|四」五"},  // and no opening bracket ends one
      {"[FF0000]走吧Keeper[-]在", 75, "走吧|Keeper|在"},
      {"什麼都沒看見！再見！", 163, "什麼都沒看見！|再見！"},  // nobody is left alone in the last line
      {"一二三四五六七八九。", 146, "一二三四五六|七八九。"},
  };
  for (const auto& [text, width, lines] : cases) {
    EXPECT_EQ(Lines(text, {.fit = TextFit::kWrap, .width = width}), lines);
  }
  EXPECT_EQ(Lines("走吧 Keeper", {.font = "title", .fit = TextFit::kWrap, .width = 80}), "走吧|Keeper");
}

TEST(TextLayout, KnowsItsSizeAtOnce) {
  const auto price = Set("Price");
  EXPECT_GT(price.Size().x, 30);
  EXPECT_FLOAT_EQ(price.Size().y, 26);
  EXPECT_GT(Set("Price ").Size().x, price.Size().x);  // something may stand behind it
  EXPECT_EQ(Set("").Size(), Vec2(0));
  // The empty line in the middle is as high as the others: 3 * 26 = 78.
  EXPECT_FLOAT_EQ(Set("a\n\nb").Size().y, 3 * 26);
  EXPECT_FLOAT_EQ(Set("中文").Size().x, 2 * 18);
  EXPECT_FLOAT_EQ(Set("中文", {.chinese_size = 30}).Size().x, 2 * 27);
  // A label that takes the width it asked for still has one line.
  for (const char* text : {"Half a pawnshop has changed hands", "半間當鋪換人了。", "Lv. 45 戰力 6,420 "}) {
    const auto free = Set(text);
    // The width is exactly the free one, with no slack, so a rounding error in the sum would push
    // the last word down.
    const auto wrapped = Set(text, {.fit = TextFit::kWrap, .width = free.Size().x});
    EXPECT_EQ(wrapped.Lines(), 1) << text;
    EXPECT_FLOAT_EQ(wrapped.Size().x, free.Size().x) << text;
  }
}

TEST(TextLayout, StaysWithinItsLimit) {
  const char* text = "A line that is much too long for its place";
  const auto shrunk = Set(text, {.fit = TextFit::kShrink, .width = 150});
  EXPECT_FLOAT_EQ(shrunk.Size().x, 150);
  EXPECT_LT(shrunk.Glyphs()[0].size, 20);

  const auto cut = Set(text, {.fit = TextFit::kCut, .width = 150});
  EXPECT_LE(cut.Size().x, 150);
  // The lower bound keeps the cut from giving away more than 25 units of the room.
  EXPECT_GT(cut.Size().x, 125);
  const auto dots = Set("…").Glyphs()[0].id;
  EXPECT_EQ(cut.Glyphs().back().id, dots);

  // Letters don't become too small to read.
  const auto smallest = Set(std::string(text) + text + text, {.fit = TextFit::kShrink, .width = 150});
  EXPECT_LE(smallest.Size().x, 150);
  EXPECT_GE(smallest.Glyphs()[0].size, 10);
  EXPECT_EQ(smallest.Glyphs().back().id, dots);

  const auto two = Set(text, {.fit = TextFit::kWrap, .width = 150, .max_lines = 2});
  EXPECT_EQ(two.Lines(), 2);
  EXPECT_LE(two.Size().x, 150);
  EXPECT_EQ(two.Glyphs().back().id, dots);
  // The whole mark has to fit, not just the pen where it begins.
  EXPECT_LE(two.Glyphs().back().pen.x + Set("…").Size().x, 150);
}

TEST(TextLayout, DrawsSharpLettersInTheirBlockAtAnyScale) {
  const auto layout = Set("Tag 近道", {.font = "title", .size = 30});
  for (const float scale : {0.75f, 1.0f, 2.5f}) {
    const Vec2 corner(100, 500), size = layout.Size() * scale;
    // The text's alpha also fades the edge: 1 * 0.5 gives the 0.5 expected below.
    const auto quads = layout.Draw(corner, scale, {.text = {1, 1, 1, 0.5f}, .edge = Colour(0, 0, 0, 1)});
    ASSERT_EQ(quads.size(), 2 * layout.Glyphs().size());  // the soft edges first
    EXPECT_EQ(quads[0].top, Colour(0, 0, 0, 0.5f));
    for (const auto& quad : quads) {
      // A quad's corner is its lower left one, while the text hangs down from the corner given to
      // Draw. Five scaled units of leeway leave room for the soft edge.
      const Vec2 end = quad.corner + Vec2(quad.bitmap->width, quad.bitmap->height);
      EXPECT_EQ(quad.corner, glm::round(quad.corner));
      EXPECT_GT(quad.corner.x, corner.x - 5 * scale);
      EXPECT_LT(end.x, corner.x + size.x + 5 * scale);
      EXPECT_GT(quad.corner.y, corner.y - size.y - 5 * scale);
      EXPECT_LT(end.y, corner.y);
    }
    // Edges fill the first half of the quads, so this index is the T. Its bitmap grows with the
    // scale, from about 15 pixels high at 0.75 to about 51 at 2.5, instead of being stretched.
    const auto& letter = *quads[layout.Glyphs().size()].bitmap;
    EXPECT_NEAR(static_cast<float>(letter.height), 30 * 0.9f * 0.75f * scale, 2);
    EXPECT_EQ(*std::max_element(letter.coverage.begin(), letter.coverage.end()), 255);
  }
}

}  // namespace
