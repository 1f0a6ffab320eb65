// A picture without a window, and a look at its pixels.
#pragma once

#include <epoxy/gl.h>
#include <gtest/gtest.h>

#include "engine/core/SceneObject.h"
#include "engine/device/Window.h"
#include "engine/picture/Picture.h"
#include "engine/ui/UILabel.h"
#include "engine/ui/UIPanel.h"
#include "engine/ui/UIRoot.h"
#include "engine/ui/UISprite.h"
#include "engine/ui/UITexture.h"

namespace engine {

class Screen : public testing::Test {
 protected:
  void SetUp() override {
    if (!Window::Open("", 1280, 720, true)) GTEST_SKIP() << "This machine has no OpenGL.";
    UIRoot::SetPixels({1280, 720});
    root->AddComponent<UIRoot>();
  }
  // The window stays open: what Mesa keeps to its end would look like a leak.
  void TearDown() override { SceneObject::ClearScene(); }

  void Look() {
    image_ = Picture::Take();
    EXPECT_EQ(glGetError(), 0u);
  }
  // What stands at a place, from the middle of the screen in UI units: 'r', 'g', 'b', 'y' (ellow), 'w', 'k' for black,
  // or '?' for something in between.
  char At(float x, float y) const {
    const Vec4 c = ColourAt(x, y);
    for (const auto& [name, colour] : kColours) {
      if (glm::distance(Vec3(c), colour) < 0.1f) return name;
    }
    return '?';
  }
  Vec4 ColourAt(float x, float y) const {
    const float unit = static_cast<float>(image_.height) / 720;
    const int column = static_cast<int>(static_cast<float>(image_.width) / 2 + x * unit);
    const int row = static_cast<int>((360 - y) * unit);
    const auto* pixel = &image_.pixels[4ul * (row * image_.width + column)];
    return Vec4(pixel[0], pixel[1], pixel[2], pixel[3]) / 255.0f;
  }

  // A picture of one letter a block, each so many pixels wide and high; '.' is clear.
  static TexturePtr Draw(std::vector<std::string> rows, int block) {
    auto texture = std::make_shared<Texture>();
    texture->name = rows[0];
    texture->width = static_cast<int>(rows[0].size()) * block;
    texture->height = static_cast<int>(rows.size()) * block;
    texture->decode = [rows, block, width = texture->width, height = texture->height] {
      Image image{width, height, {}};
      for (int y = 0; y < height; ++y) {
        for (int x = 0; x < width; ++x) {
          const char letter = rows[y / block][x / block];
          const auto found = std::ranges::find(kColours, letter, [](auto& pair) { return pair.first; });
          const Vec3 colour = found == kColours.end() ? Vec3(0) : found->second;
          for (int i = 0; i < 3; ++i) image.pixels.push_back(static_cast<std::uint8_t>(colour[i] * 255));
          image.pixels.push_back(letter == '.' ? 0 : 255);
        }
      }
      return image;
    };
    return texture;
  }
  static AtlasPtr MakeAtlas(const std::vector<std::string>& rows, int block) {
    auto atlas = std::make_shared<Atlas>();
    atlas->texture = Draw(rows, block);
    return atlas;
  }

  template <class T> Ref<T> Add(Vec2 place, Vec2 size, Ref<SceneObject> parent = nullptr) {
    auto object = SceneObject::Make("Widget", parent ? parent : root);
    object->SetLocalPosition(Vec3(place, 0));
    auto widget = object->AddComponent<T>();
    widget->SetSize(size.x, size.y);
    return widget;
  }

  Ref<SceneObject> root = SceneObject::Make("UI");

 private:
  static inline const std::vector<std::pair<char, Vec3>> kColours{{'r', {1, 0, 0}}, {'g', {0, 1, 0}}, {'b', {0, 0, 1}},
                                                                  {'y', {1, 1, 0}}, {'w', {1, 1, 1}}, {'k', {0, 0, 0}}};
  Image image_;
};

}  // namespace engine
