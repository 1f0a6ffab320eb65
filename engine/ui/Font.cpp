/*
 * Opens typefaces on demand, turns text into glyph numbers with measures, and draws single glyphs
 * as coverage bitmaps. Get hands out one shared Font for each role and script. Shape asks HarfBuzz
 * and gives measures for a font size of 1, so its results can be used at any size. Bitmap and
 * EdgeBitmap both end in Draw, which looks into the font's own cache first and calls FreeType for
 * what is new. The FreeType library, the stroker and the shaping buffer are shared by all fonts
 * and have no lock, so calls must not overlap.
 */
#include "engine/ui/Font.h"

#include <ft2build.h>
#include <hb-ot.h>
#include <hb.h>

#include <algorithm>
#include <array>
#include <cmath>

#include "engine/core/Log.h"
#include FT_FREETYPE_H
#include FT_GLYPH_H
#include FT_STROKER_H

namespace engine {
namespace {

// The order is that of kFiles: the first three files serve these roles, the next three serve the
// same roles in Chinese.
constexpr std::string_view kRoles[] = {"title", "body", "bold"};
constexpr int kRoleCount = 3;
constexpr struct {
  const char* file;
  int index;  // 3: the forms used in Taiwan
} kFiles[] = {
    {"/usr/share/fonts/truetype/fonts-yrsa-rasa/Yrsa-Bold.ttf", 0},
    {"/usr/share/fonts/opentype/cabin/Cabin-SemiBold.otf", 0},
    {"/usr/share/fonts/opentype/cabin/Cabin-Bold.otf", 0},
    {"/usr/share/fonts/opentype/noto/NotoSerifCJK-Black.ttc", 3},
    {"/usr/share/fonts/opentype/noto/NotoSansCJK-Medium.ttc", 3},
    {"/usr/share/fonts/opentype/noto/NotoSansCJK-Bold.ttc", 3},
};

// The soft edge, in UI units.
constexpr float kEdgeWidth = 1.4f;
// The radius of the blur's bell curve; Draw derives the bitmap's margin from it too.
constexpr float kEdgeBlur = 0.9f;
constexpr float kEdgeDown = 1.2f;
constexpr float kEdgeStrength = 0.6f;

// Both stay open until the program ends.
FT_Library Library() {
  static const FT_Library library = [] {
    FT_Library made = nullptr;
    FT_Init_FreeType(&made);
    return made;
  }();
  return library;
}

// One stroker serves all fonts, so Draw sets its width again before each use.
FT_Stroker Stroker() {
  static const FT_Stroker stroker = [] {
    FT_Stroker made = nullptr;
    FT_Stroker_New(Library(), &made);
    return made;
  }();
  return stroker;
}

// Puts a margin of empty pixels around the drawing and moves the corner to match: 10 by 12 pixels
// with a margin of 3 become 16 by 18, with left 3 less and top 3 more. A glyph without pixels,
// such as a blank, keeps an empty coverage.
GlyphBitmap Copy(const FT_Bitmap& from, int left, int top, int margin) {
  GlyphBitmap bitmap{.left = left - margin, .top = top + margin};
  if (!from.width || !from.rows) return bitmap;
  bitmap.width = static_cast<int>(from.width) + 2 * margin;
  bitmap.height = static_cast<int>(from.rows) + 2 * margin;
  bitmap.coverage.resize(static_cast<std::size_t>(bitmap.width) * bitmap.height);
  for (unsigned row = 0; row < from.rows; ++row) {
    // Rows in FreeType's bitmap lie pitch bytes apart, which can be more than the width, so they
    // are copied one by one.
    const auto* line = from.buffer + static_cast<std::ptrdiff_t>(row) * from.pitch;
    std::copy_n(line, from.width, bitmap.coverage.begin() + (row + margin) * bitmap.width + margin);
  }
  return bitmap;
}

// A Gaussian blur, done along one axis at a time. The weights reach 2.5 radii to each side: a
// radius of 0.9 gives a reach of 3 and seven weights. The radius must be above zero, as it is a
// divisor.
void Blur(GlyphBitmap& bitmap, float radius, float strength) {
  const int reach = static_cast<int>(std::ceil(radius * 2.5f));
  std::vector<float> weights;
  float sum = 0;
  for (int i = -reach; i <= reach; ++i) {
    weights.push_back(std::exp(-0.5f * static_cast<float>(i * i) / (radius * radius)));
    sum += weights.back();
  }
  // Two passes that each turn the picture on its side.
  std::vector<float> from(bitmap.coverage.begin(), bitmap.coverage.end()), to(from.size());
  int width = bitmap.width, height = bitmap.height;
  for (int pass = 0; pass < 2; ++pass) {
    for (int y = 0; y < height; ++y) {
      for (int x = 0; x < width; ++x) {
        float value = 0;
        // Neighbours outside the picture are left out but still count in the sum, as if they were
        // empty.
        for (int i = std::max(-reach, -x); i <= std::min(reach, width - 1 - x); ++i) {
          value += from[y * width + x + i] * weights[i + reach];
        }
        // Written with x and y exchanged, so the second pass runs along the columns and also turns
        // the picture upright again.
        to[x * height + y] = value / sum;
      }
    }
    std::swap(from, to);
    std::swap(width, height);
  }
  std::transform(from.begin(), from.end(), bitmap.coverage.begin(),
                 [&](float value) { return static_cast<std::uint8_t>(value * strength + 0.5f); });
}

auto& Fonts() {
  static std::array<std::unique_ptr<Font>, std::size(kFiles)> fonts;
  return fonts;
}

}  // namespace

void Font::Close::operator()(hb_font_t* font) const { hb_font_destroy(font); }
// Members are destroyed in reverse order, so face_ goes before font_, whose file data it reads.
// Keep them declared that way round.
void Font::Close::operator()(FT_Face face) const { FT_Done_Face(face); }

// An unknown role counts as "body". Chinese adds three: "bold" is 2, and 5 in Chinese. The font
// stays for the rest of the program, so layouts may keep its address.
const Font& Font::Get(std::string_view role, bool chinese) {
  const auto found = std::find(std::begin(kRoles), std::end(kRoles), role);
  const auto number = (found == std::end(kRoles) ? 1 : found - kRoles) + (chinese ? kRoleCount : 0);
  auto& font = Fonts()[number];
  if (!font) font.reset(new Font(kFiles[number].file, kFiles[number].index));
  return *font;
}

void Font::ForgetBitmaps() {
  for (auto& font : Fonts()) {
    if (font) font->bitmaps_.clear();
  }
}

// HarfBuzz counts references: the font holds the face and the face holds the blob, so both can be
// let go here and still be used through font_.
Font::Font(const char* file, int index) : index_(index) {
  hb_blob_t* blob = hb_blob_create_from_file_or_fail(file);
  if (!blob) LogError(std::string("missing font ") + file);  // its texts stay empty
  hb_face_t* face = hb_face_create(blob, index);
  font_.reset(hb_font_create(face));
  hb_blob_destroy(blob);
  hb_face_destroy(face);
  // The font's scale is left at its default, the units per em, so dividing by units_ turns every
  // measure into one for size 1.
  units_ = static_cast<float>(hb_face_get_upem(face));
  hb_font_extents_t extents{};
  // The descender is negative, so half the sum is the middle: 880 and -120 of 1000 units give
  // 0.38.
  hb_font_get_h_extents(font_.get(), &extents);
  // Chinese characters fill a square; its middle is the better one for them.
  middle_ = index ? 0.38f : static_cast<float>(extents.ascender + extents.descender) / 2 / units_;
}

bool Font::Has(char32_t character) const {
  hb_codepoint_t glyph = 0;
  return hb_font_get_nominal_glyph(font_.get(), character, &glyph);
}

void Font::Shape(std::u32string_view text, std::vector<Glyph>& glyphs) const {
  static hb_buffer_t* const buffer = hb_buffer_create();
  static const hb_language_t language = hb_language_from_string("en", -1);
  static constexpr hb_feature_t kNoLigatures[] = {
      {HB_TAG('l', 'i', 'g', 'a'), 0, HB_FEATURE_GLOBAL_START, HB_FEATURE_GLOBAL_END},
      {HB_TAG('c', 'l', 'i', 'g'), 0, HB_FEATURE_GLOBAL_START, HB_FEATURE_GLOBAL_END}};
  // This also clears direction, language and script, which is why they are set again for each
  // text.
  hb_buffer_clear_contents(buffer);
  hb_buffer_add_codepoints(buffer, reinterpret_cast<const hb_codepoint_t*>(text.data()), static_cast<int>(text.size()),
                           0, static_cast<int>(text.size()));
  // Set before the guess, which fills in only what is still open. Left to right keeps the glyphs
  // in the order of the characters, and TextLayout::Set relies on that.
  hb_buffer_set_direction(buffer, HB_DIRECTION_LTR);
  hb_buffer_set_language(buffer, language);
  hb_buffer_guess_segment_properties(buffer);
  hb_shape(font_.get(), buffer, kNoLigatures, std::size(kNoLigatures));

  unsigned count = 0;
  const hb_glyph_info_t* infos = hb_buffer_get_glyph_infos(buffer, &count);
  const hb_glyph_position_t* places = hb_buffer_get_glyph_positions(buffer, &count);
  for (unsigned i = 0; i < count; ++i) {
    const auto& place = places[i];
    // After shaping, codepoint holds the glyph's number in the font, and cluster the index of its
    // character in the text.
    glyphs.push_back({infos[i].codepoint, infos[i].cluster, static_cast<float>(place.x_advance) / units_,
                      static_cast<float>(place.x_offset) / units_, static_cast<float>(place.y_offset) / units_});
  }
}

const GlyphBitmap& Font::Bitmap(unsigned glyph, float size, int quarter) const { return Draw(glyph, size, quarter, 0); }

const GlyphBitmap& Font::EdgeBitmap(unsigned glyph, float size, int quarter, float scale) const {
  // At least 0.1, because an edge of zero tells Draw to make the plain glyph.
  return Draw(glyph, size, quarter, std::max(scale, 0.1f));
}

const GlyphBitmap& Font::Draw(unsigned glyph, float size, int quarter, float edge) const {
  // Steps of a quarter and a tenth of a pixel: a text that grows slowly does not fill the memory.
  const auto quarters = std::clamp(std::lround(size * 4), 4L, 4000L);
  const auto tenths = std::min(std::lround(edge * 10), 255L);
  // The key packs glyph, size, edge and quarter into separate bits; the limits above keep each in
  // its own. The entry exists before anything is drawn, so a glyph that fails stays empty and is
  // not tried again. References into this map survive its growth.
  const auto [entry, is_new] =
      bitmaps_.try_emplace(static_cast<std::uint64_t>(glyph) << 32 | quarters << 16 | tenths << 8 | quarter);
  GlyphBitmap& bitmap = entry->second;
  if (!is_new) return bitmap;

  if (!face_) {
    hb_blob_t* blob = hb_face_reference_blob(hb_font_get_face(font_.get()));
    unsigned length = 0;
    const char* data = hb_blob_get_data(blob, &length);
    FT_Face face = nullptr;
    FT_New_Memory_Face(Library(), reinterpret_cast<const FT_Byte*>(data), length, index_, &face);
    hb_blob_destroy(blob);  // the HarfBuzz face keeps it
    face_.reset(face);
    if (!face) return bitmap;
  }
  // FreeType counts in 64ths, so a quarter of a pixel is 16; at 72 dpi a point is a pixel. A size
  // of 16.1 gives 64 quarters, thus 1024, or 16 pixels.
  FT_Set_Char_Size(face_.get(), 0, quarters * 16, 72, 72);
  if (FT_Load_Glyph(face_.get(), glyph, FT_LOAD_NO_BITMAP | FT_LOAD_NO_HINTING)) return bitmap;
  const FT_GlyphSlot slot = face_->glyph;
  FT_Outline_Translate(&slot->outline, quarter * 16, 0);
  if (!tenths) {
    FT_Render_Glyph(slot, FT_RENDER_MODE_NORMAL);
    return bitmap = Copy(slot->bitmap, slot->bitmap_left, slot->bitmap_top, 0);
  }

  const float scale = static_cast<float>(tenths) / 10;
  // The y axis points up, so the edge sinks by a negative shift: 77 of 64ths at a scale of 1.
  FT_Outline_Translate(&slot->outline, 0, -std::lround(kEdgeDown * scale * 64));
  FT_Glyph shape = nullptr;
  if (FT_Get_Glyph(slot, &shape)) return bitmap;
  FT_Stroker_Set(Stroker(), std::lround(kEdgeWidth * scale * 64), FT_STROKER_LINECAP_ROUND, FT_STROKER_LINEJOIN_ROUND,
                 0);
  // Takes the outer border, so the shape grows by the stroker's radius and is filled; the glyph it
  // replaces is freed.
  FT_Glyph_StrokeBorder(&shape, Stroker(), false, true);
  if (!FT_Glyph_To_Bitmap(&shape, FT_RENDER_MODE_NORMAL, nullptr, true)) {
    const auto* drawn = reinterpret_cast<FT_BitmapGlyph>(shape);
    // The same formula as the reach in Blur, so the blur has room to fade out: 5 pixels at a scale
    // of 2.
    const int margin = static_cast<int>(std::ceil(kEdgeBlur * scale * 2.5f));
    bitmap = Copy(drawn->bitmap, drawn->left, drawn->top, margin);
    Blur(bitmap, kEdgeBlur * scale, kEdgeStrength);
  }
  FT_Done_Glyph(shape);
  return bitmap;
}

}  // namespace engine
