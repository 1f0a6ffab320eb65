/*
 * Prepares pictures for the card and packs them into the layers of one array texture. Pixels
 * multiplies by alpha, adds the margin and makes the smaller copies; Add then finds a free
 * rectangle and uploads every copy to it. Free space is kept as a list of rectangles for each
 * layer: Find splits them, Remove joins them again. When no layer has room a new one is opened,
 * and the texture is replaced if it has none left, so its number can change with any Add.
 */
#include "engine/picture/Sheet.h"

#include "engine/ui/UIRoot.h"

namespace engine {

namespace {

// Averages blocks of two by two pixels, rounded: 0, 0, 255, 255 give 128. The inner loops step
// over the second pixel and the second row, so an odd width would shift the rows against each
// other.
std::vector<std::uint8_t> Halve(const std::vector<std::uint8_t>& colours, int width, int height) {
  const int row = 4 * width;
  std::vector<std::uint8_t> half(4ul * (width / 2) * (height / 2));
  const auto* from = colours.data();
  auto* to = half.data();
  for (int y = 0; y < height / 2; ++y, from += row) {
    for (int x = 0; x < width / 2; ++x, from += 4) {
      for (int i = 0; i < 4; ++i, ++from, ++to) {
        *to = static_cast<std::uint8_t>((from[0] + from[4] + from[row] + from[row + 4] + 2) / 4);
      }
    }
  }
  return half;
}

}  // namespace

Pixels::Pixels(const std::uint8_t* colours, int w, int h, int margin, bool halved) : margin(margin) {
  // Steps of 8 let the size be halved three times without a remainder. What is halved first needs
  // 16 and twice the margin: 50 pixels with margin 4 become 66, then 80, and 40 after halving.
  const int step = halved ? 16 : 8, edge = halved ? 2 * margin : margin;
  width = (w + 2 * edge + step - 1) / step * step;
  height = (h + 2 * edge + step - 1) / step * step;
  levels[0].resize(4ul * width * height);
  std::uint8_t least = 255;
  auto* to = levels[0].data();
  for (int y = 0; y < height; ++y) {
    // Places outside the picture repeat its nearest edge pixel, in the margin as well as in what
    // rounding up has added. So smoothing at the edge meets the same colour and not a neighbour.
    const auto* row = colours + 4l * w * std::clamp(y - edge, 0, h - 1);
    for (int x = 0; x < width; ++x, to += 4) {
      const auto* from = row + 4l * std::clamp(x - edge, 0, w - 1);
      // Multiplied before any averaging, so that the colour of clear pixels doesn't bleed into the
      // smaller copies.
      for (int i = 0; i < 3; ++i) to[i] = static_cast<std::uint8_t>((from[i] * from[3] + 127) / 255);
      to[3] = from[3];
      least = std::min(least, from[3]);
    }
  }
  solid = least == 255;
  if (halved) {
    levels[0] = Halve(levels[0], width, height);
    width /= 2;
    height /= 2;
  }
  for (int i = 1; i < kLevels; ++i) levels[i] = Halve(levels[i - 1], width >> (i - 1), height >> (i - 1));
}

// Moves each byte of the first copy away from the mean of its four neighbours: 100 among 80s
// becomes 103. It reads from an untouched copy, or pixels already sharpened would influence the
// next ones. The outermost pixels stay as they are.
void Pixels::Sharpen() {
  constexpr float kMuch = 0.15f;
  const auto soft = levels[0];
  const long row = 4l * width;
  for (long y = 1; y < height - 1; ++y) {
    for (long at = y * row + 4; at < (y + 1) * row - 4; ++at) {
      const auto around = soft[at - 4] + soft[at + 4] + soft[at - row] + soft[at + row];
      const float sharp = soft[at] + kMuch * (soft[at] - around / 4.0f);
      levels[0][at] = static_cast<std::uint8_t>(std::clamp(sharp + 0.5f, 0.0f, 255.0f));
    }
  }
}

// After the card has forgotten its contents the old number may name another texture, so it is
// deleted only at the same age.
Sheet::~Sheet() {
  if (age_ == card::Age()) glDeleteTextures(1, &texture_);
}

// Find comes before binding, since it may replace the texture. Sizes and places in steps of 8 stay
// exact when shifted for the smaller copies.
Sheet::Place Sheet::Add(const Pixels& pixels) {
  const Place place = Find(pixels.width, pixels.height);
  glBindTexture(GL_TEXTURE_2D_ARRAY, texture_);
  for (int i = 0; i < Pixels::kLevels; ++i) {
    glTexSubImage3D(GL_TEXTURE_2D_ARRAY, i, place.x >> i, place.y >> i, place.layer, place.width >> i,
                    place.height >> i, 1, GL_RGBA, GL_UNSIGNED_BYTE, pixels.levels[i].data());
  }
  return place;
}

// The free rectangle that leaves the least of its shorter side; the rest is cut in two.
Sheet::Place Sheet::Find(int width, int height) {
  std::vector<Place>* best_layer = nullptr;
  std::size_t best = 0;
  int least = kSize + 1;
  for (auto& layer : free_) {
    for (std::size_t i = 0; i < layer.size(); ++i) {
      const int left = layer[i].width - width;
      const int below = layer[i].height - height;
      if (left < 0 || below < 0 || std::min(left, below) >= least) continue;
      least = std::min(left, below);
      best_layer = &layer;
      best = i;
    }
  }
  // The first call comes here too, as there are no layers yet. Neither side may exceed kSize, or
  // no new layer would ever fit and this would not end.
  if (!best_layer) {
    if (layers() == room_) AddLayers();
    free_.push_back({{layers(), 0, 0, kSize, kSize}});
    return Find(width, height);
  }
  const Place from = (*best_layer)[best];
  best_layer->erase(best_layer->begin() + static_cast<long>(best));
  Place right{from.layer, from.x + width, from.y, from.width - width, height};
  Place below{from.layer, from.x, from.y + height, from.width, from.height - height};
  // 512 x 256 out of an empty layer leaves 1536 on the right and 1792 below, so the lower rest
  // keeps the full width of 2048 and the right one is only 256 high.
  if (from.width - width > from.height - height) {  // the larger rest stays whole
    right.height = from.height;
    below.width = width;
  }
  for (const Place& rest : {right, below}) {
    if (rest.width && rest.height) best_layer->push_back(rest);
  }
  return {from.layer, from.x, from.y, width, height};
}

void Sheet::Remove(const Place& place) {
  if (place.layer < 0) return;
  auto& layer = free_[place.layer];
  Place whole = place;
  // Joins free neighbours that share a whole side. Each join starts the search again, because the
  // grown rectangle may now match one that was passed over.
  for (bool grown = true; grown;) {
    grown = false;
    for (std::size_t i = 0; i < layer.size(); ++i) {
      const Place& other = layer[i];
      const bool row = other.y == whole.y && other.height == whole.height;
      const bool column = other.x == whole.x && other.width == whole.width;
      if (row && (other.x + other.width == whole.x || whole.x + whole.width == other.x)) {
        whole = {whole.layer, std::min(whole.x, other.x), whole.y, whole.width + other.width, whole.height};
      } else if (column && (other.y + other.height == whole.y || whole.y + whole.height == other.y)) {
        whole = {whole.layer, whole.x, std::min(whole.y, other.y), whole.width, whole.height + other.height};
      } else {
        continue;
      }
      layer.erase(layer.begin() + static_cast<long>(i));
      grown = true;
      break;
    }
  }
  layer.push_back(whole);
}

// A texture cannot grow, so a larger one takes over what the old one holds.
void Sheet::AddLayers() {
  const int old = room_;
  // At least two more each time, so that the copying below stays rare: 12, then 14, or 5, then 7.
  room_ = std::max(UIRoot::pixels().y > UIRoot::kHeight ? kUsualLayers : kUsualLayersHalved, room_ + 2);
  GLuint larger = 0;
  glGenTextures(1, &larger);
  glBindTexture(GL_TEXTURE_2D_ARRAY, larger);
  glTexStorage3D(GL_TEXTURE_2D_ARRAY, Pixels::kLevels, GL_RGBA8, kSize, kSize, room_);
  glTexParameteri(GL_TEXTURE_2D_ARRAY, GL_TEXTURE_MIN_FILTER, GL_LINEAR_MIPMAP_NEAREST);
  glTexParameteri(GL_TEXTURE_2D_ARRAY, GL_TEXTURE_MAG_FILTER, GL_LINEAR);
  if (old) {
    // The copy needs a frame of its own to read from; the one bound before is put back afterwards.
    GLint before = 0;
    GLuint frame = 0;
    glGetIntegerv(GL_READ_FRAMEBUFFER_BINDING, &before);
    glGenFramebuffers(1, &frame);
    glBindFramebuffer(GL_READ_FRAMEBUFFER, frame);
    for (int layer = 0; layer < old; ++layer) {
      for (int i = 0; i < Pixels::kLevels; ++i) {
        glFramebufferTextureLayer(GL_READ_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, texture_, i, layer);
        glCopyTexSubImage3D(GL_TEXTURE_2D_ARRAY, i, 0, 0, layer, 0, 0, kSize >> i, kSize >> i);
      }
    }
    glBindFramebuffer(GL_READ_FRAMEBUFFER, static_cast<GLuint>(before));
    glDeleteFramebuffers(1, &frame);
    glDeleteTextures(1, &texture_);
  }
  texture_ = larger;
}

}  // namespace engine
