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
    if (const auto held = sheet.lock()) held->Remove(in_sheet);
  }
  unsigned version = 0;
  std::weak_ptr<Sheet> sheet;  // of the card that it was brought to
  Sheet::Place in_sheet;
  std::unique_ptr<card::OwnTexture> own;
  std::future<Pixels> coming;
  std::shared_ptr<int> running;
  std::optional<Place> place;
};

const Textures::Place* Textures::Find(Texture& texture, bool with_sprites) {
  auto drawn = std::static_pointer_cast<Drawn>(texture.drawn);
  if (!drawn || drawn->version != texture.version || drawn->sheet.lock() != sheet_) {
    if (!texture.decode || running_.use_count() > kAtOnce) return nullptr;
    texture.drawn = drawn = std::make_shared<Drawn>();
    drawn->version = texture.version;
    drawn->sheet = sheet_;
    drawn->running = running_;
    drawn->coming = std::async(std::launch::async, [decode = texture.decode] {
      const Image image = decode();
      const bool room = std::max(image.width, image.height) + 2 * kMargin <= Sheet::kSize;
      return Pixels(image.pixels.data(), image.width, image.height, room ? kMargin : 0);
    });
  }
  if (drawn->coming.valid()) {
    if (drawn->coming.wait_for(std::chrono::seconds(0)) != std::future_status::ready) return nullptr;
    drawn->running = nullptr;
    try {
      Bring(drawn->coming.get(), with_sprites, *drawn);
    } catch (...) {
      LogException(std::current_exception(), "The picture " + texture.name);
    }
  }
  return drawn->place ? &*drawn->place : nullptr;
}

void Textures::Bring(const Pixels& pixels, bool with_sprites, Drawn& drawn) {
  Place place;
  Vec2 corner(pixels.margin);
  Vec2 size(pixels.width, pixels.height);
  const int side = std::max(pixels.width, pixels.height);
  if (side <= kSmall + 2 * kMargin || (with_sprites && side <= Sheet::kSize)) {
    drawn.in_sheet = sheet_->Add(pixels);
    place.layer = drawn.in_sheet.layer;
    corner += Vec2(drawn.in_sheet.x, drawn.in_sheet.y);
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
  drawn.place = place;
}

}  // namespace engine
