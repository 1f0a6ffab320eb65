#include "engine/picture/Textures.h"

#include "engine/assets/Image.h"
#include "engine/core/Log.h"

namespace engine {

namespace {
constexpr int kAtOnce = 4;
constexpr int kSmall = 512;  // icons and heads
constexpr int kMargin = 4;
}  // namespace

// What the card holds of a texture. It goes with the texture.
struct Textures::Drawn {
  ~Drawn() {
    const auto held = sheet.lock();
    for (auto& place : in_sheet) {
      if (held) held->Remove(place);
    }
  }
  unsigned version = 0;
  std::weak_ptr<Sheet> sheet;  // of the card that it was brought to
  std::vector<Sheet::Place> in_sheet;
  std::unique_ptr<card::OwnTexture> own;
  std::future<std::vector<std::pair<const Sprite*, Pixels>>> coming;
  std::shared_ptr<int> running;
  std::unordered_map<const Sprite*, Place> places;  // under none: the whole picture
};

const Textures::Place* Textures::Find(Texture& texture) {
  return Find(texture, nullptr, [] { return Cuts{{nullptr, {}}}; });
}

const Textures::Place* Textures::Find(const Atlas& atlas, const Sprite& sprite) {
  if (!atlas.texture) return nullptr;
  return Find(*atlas.texture, &sprite, [&] {
    Cuts cuts;
    for (auto& [name, cut] : atlas.sprites) cuts.emplace_back(&cut, cut.place);
    return cuts;
  });
}

const Textures::Place* Textures::Find(Texture& texture, const Sprite* sprite, const std::function<Cuts()>& cuts) {
  auto drawn = std::static_pointer_cast<Drawn>(texture.drawn);
  if (!drawn || drawn->version != texture.version || drawn->sheet.lock() != sheet_) {
    if (!texture.decode || running_.use_count() > kAtOnce) return nullptr;
    texture.drawn = drawn = std::make_shared<Drawn>();
    drawn->version = texture.version;
    drawn->sheet = sheet_;
    drawn->running = running_;
    drawn->coming = std::async(std::launch::async, [decode = texture.decode, cuts = cuts()] {
      const Image image = decode();
      std::vector<std::pair<const Sprite*, Pixels>> all;
      for (auto& [cut, place] : cuts) {
        const int x = std::clamp(static_cast<int>(place.x), 0, image.width);
        const int y = std::clamp(static_cast<int>(place.y), 0, image.height);
        const int width = std::min(cut ? static_cast<int>(place.width) : image.width, image.width - x);
        const int height = std::min(cut ? static_cast<int>(place.height) : image.height, image.height - y);
        if (width <= 0 || height <= 0) continue;
        const auto* start = image.pixels.data() + 4l * (static_cast<long>(y) * image.width + x);
        all.emplace_back(cut, Pixels(start, image.width, width, height, kMargin));
      }
      return all;
    });
  }
  if (drawn->coming.valid()) {
    if (drawn->coming.wait_for(std::chrono::seconds(0)) != std::future_status::ready) return nullptr;
    drawn->running = nullptr;
    try {
      for (auto& [cut, pixels] : drawn->coming.get()) drawn->places[cut] = Bring(pixels, cut, *drawn);
    } catch (...) {
      LogException(std::current_exception(), "The picture " + texture.name);
    }
  }
  const auto place = drawn->places.find(sprite);
  return place == drawn->places.end() ? nullptr : &place->second;
}

Textures::Place Textures::Bring(const Pixels& pixels, const Sprite* sprite, Drawn& drawn) {
  Place place;
  Vec2 corner(pixels.margin);
  Vec2 size(pixels.width, pixels.height);
  if (Sheet::Fits(pixels) && (sprite || std::max(pixels.width, pixels.height) <= kSmall + 2 * kMargin)) {
    const auto& in_sheet = drawn.in_sheet.emplace_back(sheet_->Add(pixels));
    place.layer = in_sheet.layer;
    corner += Vec2(in_sheet.x, in_sheet.y);
    size = Vec2(Sheet::kSize);
  } else {
    drawn.own = std::make_unique<card::OwnTexture>();
    place.own = drawn.own->id;
    glBindTexture(GL_TEXTURE_2D, place.own);
    glTexStorage2D(GL_TEXTURE_2D, Pixels::kLevels, GL_RGBA8, pixels.width, pixels.height);
    for (int i = 0; i < Pixels::kLevels; ++i) {
      glTexSubImage2D(GL_TEXTURE_2D, i, 0, 0, pixels.width >> i, pixels.height >> i, GL_RGBA, GL_UNSIGNED_BYTE,
                      pixels.levels[i].data());
    }
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_LINEAR_MIPMAP_NEAREST);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, GL_CLAMP_TO_EDGE);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, GL_CLAMP_TO_EDGE);
  }
  place.corner = corner / size;
  place.pixel = 1.0f / size;
  return place;
}

}  // namespace engine
