/*
 * Turns a text with a style into placed glyphs, and those into quads for the screen. Set does the
 * costly part once: Read picks characters and their fonts, Shape measures them, Break makes lines,
 * Cut and KeepTogether correct these, and the rest places the glyphs. All steps share the
 * character indices, by which lines and glyphs refer to the same list. Positions start at the
 * upper left corner with y pointing up, so lines go into the negative. Draw then only scales,
 * rounds to pixels and colours, and can be called for any corner and scale.
 */
#include "engine/ui/TextLayout.h"

#include <algorithm>
#include <cmath>
#include <limits>

#include "engine/formats/Text.h"
#include "engine/ui/Markup.h"

namespace engine {
namespace {

constexpr float kChineseSize = 0.9f;
constexpr float kSmallSize = 0.8f;
constexpr float kLetterHeight = 0.74f;
constexpr float kTab = 2;  // tab stops, in sizes
constexpr char32_t kDots = U'…';

// The size leaves out kChineseSize, so that line heights do not depend on the script. Shape fills
// in the advance, and Break replaces that of tabs.
struct Character {
  char32_t code;
  bool bold, chinese;
  float size;
  std::optional<Colour> colour;
  float advance = 0;

  bool Blank() const { return code == ' ' || code == '\t' || code == '\n' || code == U'\u3000'; }
  bool SameFont(const Character& other) const {
    return bold == other.bold && chinese == other.chinese && size == other.size;
  }
};

// Characters from begin up to, but without, end. The width has no spacing after the last
// character.
struct Line {
  std::size_t begin, end;
  float width = 0;
  bool dots = false;
};

bool IsOneOf(char32_t code, std::u32string_view set) { return set.find(code) != set.npos; }
// Written alike in both scripts, but wider and in the middle of the line in Chinese.
bool TakesAfterNeighbours(char32_t code) { return IsOneOf(code, U"“”‘’…—·"); }
// KeepTogether also uses this set to recognise punctuation.
bool MayNotBegin(char32_t code) { return IsOneOf(code, U",.!?:;)]}%，。、．！？：；）」』》〉】〕］｝”’…—·～％ー々"); }
bool MayNotEnd(char32_t code) { return IsOneOf(code, U"([{（「『《〈【〔［｛“‘$＄"); }

// Curly quotes, dots and dashes lie below this bound, so a break beside them depends on the other
// character.
bool IsChinese(char32_t code) { return code >= 0x2E80; }

bool HasChinese(std::string_view text) {
  for (std::size_t at = 0; at < text.size();) {
    if (IsChinese(NextCharacter(text, at))) return true;
  }
  return false;
}

// Blanks stay at the end of the line before them. Otherwise one Chinese neighbour is enough for a
// break, unless punctuation would be torn from its word.
bool MayBreakBetween(const Character& a, const Character& b) {
  if (b.Blank()) return false;
  if (a.Blank()) return true;
  return (IsChinese(a.code) || IsChinese(b.code)) && !MayNotBegin(b.code) && !MayNotEnd(a.code);
}

std::vector<Character> Read(std::string_view text, const TextStyle& style) {
  std::vector<Character> characters;
  characters.reserve(text.size());
  const Font& font = Font::Get(style.font);
  Markup markup;
  for (std::size_t at = 0; at < text.size();) {
    if (style.markup && markup.Read(text, at)) continue;
    const char32_t code = NextCharacter(text, at);
    if (code == '\r' || code == U'\u2060') continue;  // the second keeps what players typed from being a symbol
    // Says which font draws the character: the Chinese one only where the style's own lacks it and
    // the other has it. ASCII skips the lookup.
    const bool chinese = code >= 0x80 && !font.Has(code) && Font::Get(style.font, true).Has(code);
    characters.push_back(
        {code, markup.Bold(), chinese, style.size * (markup.Small() ? kSmallSize : 1), markup.GetColour()});
  }
  // The title's own letters and numbers are too small beside Chinese ones.
  if (style.font == "title" && std::any_of(characters.begin(), characters.end(), [](auto& c) { return c.chinese; })) {
    for (auto& character : characters) character.chinese = true;
    return characters;
  }
  // Goes left to right, so in a row of such marks each can take after the one before it, already
  // decided. An opening quote finds its answer in the first other character to its right.
  for (std::size_t i = 0; i < characters.size(); ++i) {
    if (!TakesAfterNeighbours(characters[i].code)) continue;
    auto next = i + 1;
    while (next < characters.size() && TakesAfterNeighbours(characters[next].code)) ++next;
    characters[i].chinese =
        (i > 0 && characters[i - 1].chinese) || (next < characters.size() && characters[next].chinese);
  }
  return characters;
}

// Only "body" has a bold partner; bold changes nothing in other fonts.
const Font& FontOf(const Character& character, const TextStyle& style) {
  return Font::Get(character.bold && style.font == "body" ? "bold" : style.font, character.chinese);
}

// One glyph or more for each character, in their order.
std::vector<Font::Glyph> Shape(std::vector<Character>& characters, const TextStyle& style) {
  std::vector<Font::Glyph> glyphs;
  glyphs.reserve(characters.size());
  std::u32string run;
  // HarfBuzz takes one font at a time, so the text is shaped in runs of equal font and size.
  for (std::size_t begin = 0, end; begin < characters.size(); begin = end) {
    run.clear();
    for (end = begin; end < characters.size() && characters[end].SameFont(characters[begin]); ++end) {
      // Tabs and line breaks become blanks here, one for one, so that the indices still fit.
      run += characters[end].code < ' ' ? U' ' : characters[end].code;
    }
    const auto first = glyphs.size();
    FontOf(characters[begin], style).Shape(run, glyphs);
    const float size = characters[begin].size * (characters[begin].chinese ? kChineseSize : 1);
    for (auto i = first; i < glyphs.size(); ++i) {
      auto& glyph = glyphs[i];
      // Shape counted from the start of the run; this makes it an index into the whole text.
      glyph.character += static_cast<unsigned>(begin);
      glyph.advance *= size, glyph.x *= size, glyph.y *= size;
      characters[glyph.character].advance += glyph.advance;
    }
  }
  return glyphs;
}

// Gives at least one line. The loop also runs with begin at the very end, so "a\n" has an empty
// second line. Lines that wrap touch each other, while a line break leaves a gap of one index.
std::vector<Line> Break(std::vector<Character>& characters, const TextStyle& style, float limit) {
  std::vector<Line> lines;
  std::size_t begin = 0;
  while (begin <= characters.size()) {
    Line line{begin, begin};
    // Zero can mean unknown, since a wrapped line leaves at least one character behind.
    std::size_t next = 0;  // where the next line begins, once that is known
    std::size_t chance = 0;
    float width = 0, width_at_chance = 0, width_before_blanks = 0;
    for (auto i = begin; i < characters.size() && characters[i].code != '\n'; ++i) {
      auto& character = characters[i];
      if (character.code == '\t') {
        const float stop = kTab * style.size;
        // Up to the next stop: at size 20 the stops are 40 apart, so from a width of 50 the tab
        // takes 30. The small addition keeps a width just short of a stop from giving a tab of
        // almost nothing.
        character.advance = (std::floor(width / stop + 0.01f) + 1) * stop - width;
      }
      // Remembers the width without the blanks before the break, as they must not count against
      // the limit.
      if (i > begin && MayBreakBetween(characters[i - 1], character)) chance = i, width_at_chance = width_before_blanks;
      width += character.advance + style.spacing;
      line.end = i + 1;
      if (character.Blank()) continue;
      // A hair more than the limit is no more: labels take the width that they once asked for.
      if (style.fit == TextFit::kWrap && width - style.spacing > limit + 0.01f && i > begin) {
        // Goes back to the last chance, or breaks inside a word that has none. In "good bye", when
        // the y is too much, the line ends before the b.
        next = line.end = chance ? chance : i;
        width = chance ? width_at_chance : width_before_blanks;
        break;
      }
      width_before_blanks = width;
    }
    // Blanks at the end count, since something may stand behind the text, but break no limit.
    if (style.fit == TextFit::kWrap) width = std::min(width, std::max(limit, width_before_blanks));
    line.width = std::max(0.0f, width - style.spacing);
    lines.push_back(line);
    begin = next ? next : line.end + 1;
  }
  return lines;
}

// "Good / bye!" is read twice. Where only one or two Chinese characters of a sentence are left for its last line, they
// take some from the line above along: all since the last comma, or else two.
void KeepTogether(std::vector<Line>& lines, const std::vector<Character>& characters, float spacing) {
  // The last line may hold this many characters besides punctuation, and the line above must have
  // at least kShortest.
  constexpr std::size_t kAlone = 2, kShortest = 6;
  for (std::size_t i = 1; i < lines.size(); ++i) {
    Line &above = lines[i - 1], &last = lines[i];
    const auto length = last.begin - above.begin;
    // Touching indices mean that the line was wrapped; after a line break the two belong to
    // different sentences.
    const bool wrapped = above.end == last.begin && length >= kShortest;
    const bool ends = last.end == characters.size() || characters[last.end].code == '\n';
    if (!wrapped || !ends || last.begin == last.end || !MayNotBegin(characters[last.end - 1].code)) continue;
    const auto begin = characters.begin() + static_cast<std::ptrdiff_t>(last.begin);
    const auto end = characters.begin() + static_cast<std::ptrdiff_t>(last.end);
    const auto letters = std::count_if(begin, end, [](auto& c) { return !MayNotBegin(c.code); });
    if (!IsChinese(begin->code) || letters > static_cast<std::ptrdiff_t>(kAlone)) continue;

    std::size_t from = last.begin;
    // Searches backwards, but leaves the line above at least half of its characters. With ten
    // above, it looks from 9 to 5: a comma at 6 moves 7 to 9 down, and without any comma 8 and 9
    // go.
    for (auto at = last.begin - 1; at >= above.begin + length / 2; --at) {
      if (!MayBreakBetween(characters[at - 1], characters[at])) continue;
      const bool after_comma = MayNotBegin(characters[at - 1].code);
      if (after_comma || (from == last.begin && last.begin - at >= 2)) from = at;
      if (after_comma) break;
    }
    for (auto at = from; at < last.begin; ++at) {
      above.width -= characters[at].advance + spacing;
      last.width += characters[at].advance + spacing;
    }
    above.end = last.begin = from;
  }
}

// Makes room for dots where something is left out. Nobody reads letters that have shrunk to less than half.
void Cut(std::vector<Line>& lines, const std::vector<Character>& characters, const TextStyle& style, float limit,
         float dots_width) {
  constexpr float kSmallest = 0.5f;
  // Set shrinks what remains to the real limit afterwards, so up to twice the width may stay.
  if (style.fit == TextFit::kShrink) limit /= kSmallest;
  const auto most = static_cast<std::size_t>(style.max_lines);
  const bool too_many = most > 0 && lines.size() > most;
  if (too_many) lines.resize(most);
  lines.back().dots = too_many;
  for (auto& line : lines) {
    line.dots |= style.fit != TextFit::kWrap && line.width > limit + 0.01f;
    if (!line.dots) continue;
    line.width = dots_width;
    for (auto i = line.begin; i < line.end; ++i) line.width += characters[i].advance + style.spacing;
    // Drops characters until the dots fit, and blanks too, so that the dots follow a letter. A
    // very narrow limit can leave the dots alone.
    while (line.end > line.begin && (line.width > limit || characters[line.end - 1].Blank())) {
      line.width -= characters[--line.end].advance + style.spacing;
    }
  }
}

}  // namespace

void TextLayout::Set(std::string_view text, const TextStyle& wanted) {
  // Callers can set the same text again and again at no cost; the glyphs stay as they are.
  if (text == text_ && wanted == style_) return;
  text_ = text;
  style_ = wanted;
  TextStyle style = wanted;
  // From here on the local style counts; style_ keeps what was asked for, or the comparison above
  // would fail next time.
  if (style.chinese_size > 0 && HasChinese(text)) style.size = style.chinese_size;
  size_ = Vec2(0);
  headroom_ = 0;
  glyphs_.clear();
  lines_ = 0;
  auto characters = Read(text, style);
  if (characters.empty()) return;
  const auto shaped = Shape(characters, style);
  // Without a limit the width is infinite, so nothing wraps and only max_lines can cut.
  const bool limited = style.fit != TextFit::kFree && style.width > 0;
  const float limit = limited ? style.width : std::numeric_limits<float>::infinity();
  auto lines = Break(characters, style, limit);

  std::vector<Font::Glyph> dots;
  // These are the cases in which a line can get dots, so dots[0] exists wherever it is used below.
  if (style.fit == TextFit::kCut || style.fit == TextFit::kShrink || style.max_lines > 0) {
    Font::Get(style.font).Shape({&kDots, 1}, dots);
    Cut(lines, characters, style, limit, dots[0].advance * style.size);
  }
  KeepTogether(lines, characters, style.spacing);

  for (const auto& line : lines) size_.x = std::max(size_.x, line.width);
  // A title with any Chinese is Chinese throughout, so its first character tells. Other texts keep
  // the middle of their own font, whatever is mixed in.
  const float middle = style.font == "title" && characters[0].chinese ? Font::Get("title", true).Middle() * kChineseSize
                                                                      : Font::Get(style.font).Middle();
  auto glyph = shaped.begin();
  for (const auto& line : lines) {
    // The largest visible character sets the line's height; a line of blanks takes the style's
    // size.
    float size = 0;
    for (auto i = line.begin; i < line.end; ++i) {
      if (!characters[i].Blank()) size = std::max(size, characters[i].size);
    }
    if (size == 0) size = style.size;
    // The empty space above the tall letters of the first line: size 20, lead 1.2 and a middle of
    // 0.3 give 20 * (0.6 + 0.3 - 0.74) = 3.2.
    if (&line == &lines.front()) headroom_ = size * (style.lead / 2 + middle - kLetterHeight);
    const float baseline = -size_.y - size * (style.lead / 2 + middle);
    // The alignment's value counts halves of the free space: 0 adds nothing, 1 half of it, 2 all.
    float x = (size_.x - line.width) * static_cast<float>(style.align) / 2;
    while (glyph != shaped.end() && glyph->character < line.begin) ++glyph;
    for (auto i = line.begin; i < line.end; ++i) {
      const auto& character = characters[i];
      float pen = x;
      for (; glyph != shaped.end() && glyph->character == i; ++glyph) {
        if (!character.Blank()) {
          glyphs_.push_back({&FontOf(character, style),
                             glyph->id,
                             character.size * (character.chinese ? kChineseSize : 1),
                             {pen + glyph->x, baseline + glyph->y},
                             character.colour});
        }
        pen += glyph->advance;
      }
      // Moves by the character's advance, not by its glyphs', because a tab's was changed after
      // shaping.
      x += character.advance + style.spacing;
    }
    if (line.dots) {
      const auto colour = line.end > line.begin ? characters[line.end - 1].colour : std::nullopt;
      glyphs_.push_back({&Font::Get(style.font), dots[0].id, style.size, {x, baseline}, colour});
    }
    size_.y += size * style.lead;
  }
  lines_ = static_cast<int>(lines.size());

  if (style.fit == TextFit::kShrink && size_.x > limit) {
    // All positions count from the corner at zero, so scaling them is enough: a width of 160 in a
    // limit of 100 gives 0.625.
    const float factor = limit / size_.x;
    size_ *= factor;
    headroom_ *= factor;
    for (auto& each : glyphs_) each.pen *= factor, each.size *= factor;
  }
}

// The quads point to bitmaps in the fonts' caches, so they must be used before
// Font::ForgetBitmaps.
std::vector<TextQuad> TextLayout::Draw(Vec2 corner, float scale, const TextColours& colours) const {
  std::vector<TextQuad> quads;
  quads.reserve(glyphs_.size() * (colours.edge ? 2 : 1));
  const auto add = [&](const Glyph& glyph, bool edge) {
    const Vec2 pen = corner + glyph.pen * scale;
    // To the nearest quarter of a pixel sideways, since the eye sees uneven gaps, and to whole ones upwards.
    const auto quarters = static_cast<int>(std::lround(pen.x * 4));
    // Works left of zero too: -0.3 gives -1 quarters, which is quarter 3 of pixel -1. For 10.3 it
    // is quarter 1 of pixel 10.
    const int quarter = quarters & 3;
    const float size = glyph.size * scale;
    const auto& bitmap =
        edge ? glyph.font->EdgeBitmap(glyph.id, size, quarter, scale) : glyph.font->Bitmap(glyph.id, size, quarter);
    if (bitmap.coverage.empty()) return;
    const float top = static_cast<float>(bitmap.top), bottom = top - static_cast<float>(bitmap.height);
    const Vec2 place((quarters - quarter) / 4 + bitmap.left, std::round(pen.y) + bottom);
    if (edge) {
      Colour colour = *colours.edge;
      colour.a *= colours.text.a;
      quads.push_back({&bitmap, place, colour, colour});
      return;
    }
    // A letter without its own colour starts with full opacity, or the text's would be applied
    // twice by the next line.
    Colour colour = glyph.colour ? Markup::Shown(*glyph.colour, colours.text) : Colour(Vec3(colours.text), 1);
    colour.a *= colours.text.a;
    // From the top of the high letters to the foot of the low ones.
    const auto shade = [&](float height) {
      // In parts of the font size: 0.75 above the baseline and higher is all top colour, 0.2 below
      // it all bottom colour.
      const float part = std::clamp((height / size + 0.2f) / 0.95f, 0.0f, 1.0f);
      return colour * glm::mix(colours.bottom, colours.top, part);
    };
    quads.push_back({&bitmap, place, shade(top), shade(bottom)});
  };
  // All edges come first, so that none darkens the letter beside it.
  if (colours.edge) {
    for (const auto& glyph : glyphs_) add(glyph, true);
  }
  for (const auto& glyph : glyphs_) add(glyph, false);
  return quads;
}

}  // namespace engine
