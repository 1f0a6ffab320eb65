// Typefaces. HarfBuzz measures them, FreeType draws them, and neither needs a window.
#pragma once

#include <cstdint>
#include <memory>
#include <string_view>
#include <unordered_map>
#include <vector>

struct FT_FaceRec_;
struct hb_font_t;

namespace engine {

// A glyph drawn for the pixels of the screen.
struct GlyphBitmap {
  int width = 0, height = 0;
  int left = 0, top = 0;               // from the pen to the upper left corner: to the right, and up
  std::vector<std::uint8_t> coverage;  // rows from the top
};

// One typeface. Its file is mapped into memory when the first text needs it.
class Font {
 public:
  struct Glyph {
    unsigned id;
    unsigned character;  // its index in the text
    float advance;       // this and the offsets for a font size of 1
    float x, y;
  };

  // By its role in layouts: "title", "body" or "bold". The Chinese one has the characters that the other lacks.
  static const Font& Get(std::string_view role, bool chinese = false);
  // Drops all bitmaps: after the window's size changed, most are of no more use.
  static void ForgetBitmaps();

  bool Has(char32_t character) const;
  // How high the middle of a line stands over the baseline, for a font size of 1.
  float Middle() const { return middle_; }
  // Adds a glyph for each character, without ligatures: texts are typed out letter by letter.
  void Shape(std::u32string_view text, std::vector<Glyph>& glyphs) const;

  // `size` in pixels, `quarter`: the pen stands so many quarters right of a whole pixel. The reference holds until
  // bitmaps are forgotten, and so does its address, as a key.
  const GlyphBitmap& Bitmap(unsigned glyph, float size, int quarter) const;
  // The soft dark edge to draw below it; its width is given in UI units, of `scale` pixels each.
  const GlyphBitmap& EdgeBitmap(unsigned glyph, float size, int quarter, float scale) const;

 private:
  struct Close {
    void operator()(hb_font_t* font) const;
    void operator()(FT_FaceRec_* face) const;
  };
  Font(const char* file, int index);
  const GlyphBitmap& Draw(unsigned glyph, float size, int quarter, float edge) const;

  int index_;
  float units_ = 1;  // of the font's own measure in a font size of 1
  float middle_ = 0;
  std::unique_ptr<hb_font_t, Close> font_;
  mutable std::unique_ptr<FT_FaceRec_, Close> face_;  // opened when it first draws
  mutable std::unordered_map<std::uint64_t, GlyphBitmap> bitmaps_;
};

}  // namespace engine
