// How a text is measured and set. All measures are UI units, so lines break alike at every window size.
#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/Maths.h"
#include "engine/ui/Font.h"

namespace engine {

// What becomes of a line that is wider than the limit.
enum class TextFit { kFree, kWrap, kShrink, kCut };
enum class TextAlign { kLeft, kCentre, kRight };

struct TextStyle {
  std::string font = "body";  // or "title", "bold"
  float size = 20;            // Chinese characters are set at 90 % of it
  float chinese_size = 0;     // instead, for a text that has any; 0: the same
  TextFit fit = TextFit::kFree;
  float width = 0;  // the limit, if any
  TextAlign align = TextAlign::kLeft;
  float lead = 1.3f;   // line height, in sizes
  float spacing = 0;   // between letters
  int max_lines = 0;   // 0: all; the last one then ends in dots
  bool markup = true;  // off: brackets are text
  bool operator==(const TextStyle&) const = default;
};

struct TextColours {
  Colour text{1};              // of what no markup colours; its alpha holds for all
  Colour top{1}, bottom{1};    // a gradient down each line, multiplied with the text's colour
  std::optional<Colour> edge;  // the soft edge behind the letters
};

// One glyph to draw, pixel for pixel.
struct TextQuad {
  const GlyphBitmap* bitmap;
  Vec2 corner;  // the lower left one, in whole pixels
  Colour top, bottom;
};

// A text set in lines. It stands in a block whose width is that of its longest line.
class TextLayout {
 public:
  struct Glyph {
    const Font* font;
    unsigned id;
    float size;
    Vec2 pen;  // on the baseline, from the block's upper left corner; y up, so it is negative
    std::optional<Colour> colour;
  };

  // Does nothing when both are as they were.
  void Set(std::string_view text, const TextStyle& wanted);

  Vec2 Size() const { return size_; }
  // How far the first letters stand below the block's top. Labels that hang from their upper edge are raised by it.
  float Headroom() const { return headroom_; }
  int Lines() const { return lines_; }
  const std::vector<Glyph>& Glyphs() const { return glyphs_; }

  // What to draw, in this order, where the block's upper left corner is at `corner` and a unit has `scale` pixels.
  std::vector<TextQuad> Draw(Vec2 corner, float scale, const TextColours& colours) const;

 private:
  std::string text_;
  TextStyle style_;
  Vec2 size_{0};
  float headroom_ = 0;
  int lines_ = 0;
  std::vector<Glyph> glyphs_;
};

}  // namespace engine
