/*
 * Brings textures to the card when they are first asked for, and says where they lie. Find starts
 * the decoding and returns null; a later Find that sees it finished uploads the pixels through
 * Bring, so all calls of the card stay with the caller of Find. A copy counts as long as its
 * version and its sheet are still the current ones. Show puts a drawn target in the place of a
 * decoded picture.
 */
#include "engine/picture/Textures.h"

#include "engine/assets/Image.h"
#include "engine/core/Beside.h"
#include "engine/core/Log.h"
#include "engine/ui/UIRoot.h"

namespace engine {

namespace {
constexpr int kAtOnce = 4;
constexpr int kSmall = 512;  // icons and heads
constexpr int kMargin = 4;
}  // namespace

// What the card holds of a texture. It goes with the texture.
struct Textures::Drawn {
  // The sheet may have gone first, and then there is nothing to give back. A place that was never
  // filled has layer -1, which Remove ignores.
  ~Drawn() {
    if (const auto held = sheet.lock()) held->Remove(in_sheet);
  }
  unsigned version = 0;
  bool halved = false;
  std::weak_ptr<Sheet> sheet;  // of the card that it was brought to
  Sheet::Place in_sheet;
  std::unique_ptr<card::OwnTexture> own;
  // Valid from the start of decoding until its result is taken, so each result is uploaded once.
  std::future<Pixels> coming;
  std::optional<Place> place;
};
// Widgets and the world have a copy each: it is rare that both show the same picture.
struct Textures::Copies {
  std::unique_ptr<Drawn> in_widgets, in_world;
};

const Textures::Place* Textures::Find(Texture& texture, Use use, float shrunk) {
  // The theme is made at double size.
  const bool halved = use == Use::kSprites ? UIRoot::pixels().y <= UIRoot::kHeight : shrunk > 1.99f;
  if (!texture.drawn) texture.drawn = std::make_shared<Copies>();
  auto& copies = *std::static_pointer_cast<Copies>(texture.drawn);
  auto& drawn = use <= Use::kSprites ? copies.in_widgets : copies.in_world;
  // A full copy also serves those who want a halved one, but not the reverse. Clearing the flag
  // keeps the version from rising again with each call while all slots are taken.
  if (drawn && drawn->halved && !halved) {  // it comes anew for all who show it
    drawn->halved = false;
    ++texture.version;
  }
  if (!drawn || drawn->version != texture.version || drawn->sheet.lock() != sheet_) {
    if (!texture.decode) return nullptr;
    // running_ itself counts as one, so more than 4 means that four pictures are being decoded.
    if (running_.use_count() > kAtOnce) {
      busy_ = true;
      return nullptr;
    }
    drawn = std::make_unique<Drawn>();
    drawn->version = texture.version;
    drawn->halved = halved;
    drawn->sheet = sheet_;
    // Takes its own copy of decode and nothing else of the texture, which may go before the work
    // ends.
    drawn->coming = Beside::Start([decode = texture.decode, use, halved, running = running_]() mutable {
      const auto until_the_end = std::move(running);  // even if nobody looks at it any more
      Image image = decode();
      if (use == Use::kModel) return Pixels(std::move(image.pixels), image.width, image.height);
      // A picture 2048 wide would not fit into a sheet with its margin, so it goes without.
      const bool room = std::max(image.width, image.height) + 2 * kMargin <= Sheet::kSize;
      Pixels pixels(image.pixels.data(), image.width, image.height, room ? kMargin : 0, halved);
      if (halved && use == Use::kSprites) pixels.Sharpen();
      return pixels;
    });
  }
  if (drawn->coming.valid()) {
    if (drawn->coming.wait_for(std::chrono::seconds(0)) != std::future_status::ready) {
      busy_ = true;
      return nullptr;
    }
    // get() throws again what decode threw. The place then stays empty and Find returns null,
    // without another try until the version or the sheet changes.
    try {
      Bring(drawn->coming.get(), use, *drawn);
    } catch (...) {
      LogException(std::current_exception(), "The picture " + texture.name);
    }
  }
  return drawn->place ? &*drawn->place : nullptr;
}

void Textures::Bring(const Pixels& pixels, Use use, Drawn& drawn) {
  Place place;
  Vec2 corner(pixels.margin);
  Vec2 size(pixels.width, pixels.height);
  const int side = std::max(pixels.width, pixels.height);
  // Sprites go into the sheet up to its full size, other widget pictures up to 520 with their
  // margin. The rest get a texture of their own.
  if (use <= Use::kSprites && side <= (use == Use::kSprites ? Sheet::kSize : kSmall + 2 * kMargin)) {
    drawn.in_sheet = sheet_->Add(pixels);
    place.layer = drawn.in_sheet.layer;
    corner += Vec2(drawn.in_sheet.x, drawn.in_sheet.y);
    size = Vec2(Sheet::kSize);
  } else {
    drawn.own = std::make_unique<card::OwnTexture>();
    place.own = drawn.own->id;
    glBindTexture(GL_TEXTURE_2D, place.own);
    const bool model = use == Use::kModel;
    // A model's picture gets copies down to one pixel, 9 for a side of 256, and the card makes
    // them from the first.
    const int levels = model ? 1 + static_cast<int>(std::log2(side)) : Pixels::kLevels;
    glTexStorage2D(GL_TEXTURE_2D, levels, GL_RGBA8, pixels.width, pixels.height);
    for (int i = 0; i < (model ? 1 : levels); ++i) {
      glTexSubImage2D(GL_TEXTURE_2D, i, 0, 0, pixels.width >> i, pixels.height >> i, GL_RGBA, GL_UNSIGNED_BYTE,
                      pixels.levels[i].data());
    }
    if (model) glGenerateMipmap(GL_TEXTURE_2D);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, model ? GL_LINEAR_MIPMAP_LINEAR : GL_LINEAR_MIPMAP_NEAREST);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, GL_CLAMP_TO_EDGE);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, GL_CLAMP_TO_EDGE);
  }
  place.corner = corner / size;
  place.step = drawn.halved ? 2 : 1;
  // Callers count in pixels of the original. In a sheet a halved picture has 1/4096 for each, so
  // 100 of them span 50 stored ones.
  place.pixel = 1.0f / (size * place.step);
  place.number = ++last_number_;
  place.solid = pixels.solid;
  drawn.place = place;
}

// The version rises first and is then noted, so Find takes this as current. The target's texture
// is only referred to and must outlive its use here.
void Textures::Show(Texture& texture, const card::Target& target) {
  const auto copies = std::make_shared<Copies>();
  auto& drawn = copies->in_widgets = std::make_unique<Drawn>();
  drawn->version = ++texture.version;
  drawn->sheet = sheet_;
  const Vec2 pixel = 1.0f / Vec2(target.width, target.height);
  drawn->place = Place{target.texture(), 0, {0, 1}, {pixel.x, -pixel.y}, ++last_number_};  // the card begins below
  texture.drawn = copies;
}

GLuint Textures::White() {
  if (white_) return white_->id;
  const std::array<std::uint8_t, 4> pixel{255, 255, 255, 255};
  white_ = std::make_unique<card::OwnTexture>();
  glBindTexture(GL_TEXTURE_2D, white_->id);
  glTexImage2D(GL_TEXTURE_2D, 0, GL_RGBA, 1, 1, 0, GL_RGBA, GL_UNSIGNED_BYTE, pixel.data());
  // The usual filter expects smaller copies, and without them the texture would be incomplete.
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_NEAREST);
  return white_->id;
}

}  // namespace engine
