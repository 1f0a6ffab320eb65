/*
 * Lays out the textures of the listed widgets on one sheet and points each widget at its part of
 * it. Arrange settles the places and the sheet's size from the textures' stated sizes alone, so
 * MakeAtlas can hand out the new texture before a pixel is copied. Merge does the copying later,
 * when the sheet's decode function is called.
 */
#include "game/assets/RuntimeAtlas.h"

#include "engine/assets/Image.h"

REGISTER(RuntimeAtlas)

namespace {

constexpr int kGap = 5;  // pixels between two pictures

struct Piece {
  Ref<UITexture> widget;
  TexturePtr texture;
  int x, y;
};

// In rows, the highest ones first.
std::vector<Piece> Arrange(const std::vector<Ref<UITexture>>& widgets, int& width, int& height) {
  std::vector<Piece> pieces;
  for (const auto& widget : widgets) {
    if (widget && widget->texture()) pieces.push_back({widget, widget->texture(), 0, 0});
  }
  const auto higher = [](const Piece& a, const Piece& b) { return a.texture->height > b.texture->height; };
  // Similar heights share a row, which wastes little space; being stable, the sort keeps the
  // widgets' order among equal heights.
  std::stable_sort(pieces.begin(), pieces.end(), higher);
  double area = 0;
  for (const auto& piece : pieces) area += (piece.texture->width + kGap) * (piece.texture->height + kGap);
  // Aims at a sheet a little wider than high. Four pictures of 100 x 100 count as 4 * 105 * 105 =
  // 44100, whose root is 210, so a row may be 253 wide: two fit, the third starts a row at y =
  // 105, and the sheet becomes 205 x 205.
  const int row_width = std::min(static_cast<int>(std::sqrt(area) * 1.2) + 1, RuntimeAtlas::atlas_maxsize);
  int x = 0, y = 0, row = 0;
  width = height = 0;
  std::erase_if(pieces, [&](Piece& piece) {
    const auto& [picture_width, picture_height] = std::pair(piece.texture->width, piece.texture->height);
    // With x at 0 a picture stays even if it is wider than the row; a new row would not help it.
    if (x > 0 && x + picture_width > row_width) {
      x = 0;
      y += std::exchange(row, 0) + kGap;
    }
    // True removes the piece, so its widget is never touched and keeps its own texture.
    if (picture_width > RuntimeAtlas::atlas_maxsize || y + picture_height > RuntimeAtlas::atlas_maxsize) return true;
    piece.x = x;
    piece.y = y;
    x += picture_width + kGap;
    row = std::max(row, picture_height);
    width = std::max(width, piece.x + picture_width);
    height = std::max(height, y + picture_height);
    return false;
  });
  return pieces;
}

Image Merge(const std::vector<Piece>& pieces, int width, int height) {
  Image sheet{width, height, std::vector<std::uint8_t>(static_cast<std::size_t>(width) * height * 4)};
  for (const auto& piece : pieces) {
    const Image picture = piece.texture->decode();
    for (int y = 0; y < std::min(picture.height, height - piece.y); ++y) {
      // Cut off at the sheet's edges, in case a decoded picture is larger than its texture said.
      const int length = std::min(picture.width, width - piece.x) * 4;
      std::copy_n(&picture.pixels[static_cast<std::size_t>(y) * picture.width * 4], length,
                  &sheet.pixels[(static_cast<std::size_t>(piece.y + y) * width + piece.x) * 4]);
    }
  }
  return sheet;
}

}  // namespace

void RuntimeAtlas::MakeAtlas() {
  auto atlas = std::make_shared<Texture>();
  auto pieces = Arrange(UIDict, atlas->width, atlas->height);
  // A single picture would gain nothing from a sheet, so its widget is left alone.
  if (pieces.size() < 2) return;
  atlas->name = object().name;
  for (const auto& piece : pieces) {
    const Vec2 size(atlas->width, atlas->height), from(piece.x, piece.y);
    // The part is given in fractions of the sheet: 100 pixels from x = 105 on a width of 205 run
    // from about 0.51 to 1.
    piece.widget->SetPart(Vec4(from / size, (from + Vec2(piece.texture->width, piece.texture->height)) / size));
    piece.widget->SetTexture(atlas);
  }
  // The decode function below copies the pieces. It needs their textures, but must not hold on to
  // the widgets.
  for (auto& piece : pieces) piece.widget = nullptr;  // the pixels are merged where and when they are drawn
  atlas->decode = [pieces, width = atlas->width, height = atlas->height] { return Merge(pieces, width, height); };
}
