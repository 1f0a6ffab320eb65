#include "engine/assets/Image.h"

#include <stb_image.h>
#include <stb_image_write.h>

#include <memory>

#include "engine/formats/File.h"

namespace engine {

namespace {
constexpr int kLargest = 8192;  // a side of a picture; larger ones come from nobody who means well

const stbi_uc* Data(std::string_view bytes) { return reinterpret_cast<const stbi_uc*>(bytes.data()); }
}  // namespace

glm::ivec2 Image::SizeOf(std::string_view bytes) {
  glm::ivec2 size(0);
  int channels;
  const bool known = stbi_info_from_memory(Data(bytes), static_cast<int>(bytes.size()), &size.x, &size.y, &channels);
  return known && size.x <= kLargest && size.y <= kLargest ? size : glm::ivec2(0);
}

glm::ivec2 Image::SizeOfFile(const std::string& file) {
  glm::ivec2 size(0);
  int channels;
  const bool known = stbi_info(file.c_str(), &size.x, &size.y, &channels);
  return known && size.x <= kLargest && size.y <= kLargest ? size : glm::ivec2(0);
}

Image Image::Decode(std::string_view bytes) {
  Image image;
  if (SizeOf(bytes).x > 0) {
    const std::unique_ptr<stbi_uc, void (*)(void*)> pixels(
        stbi_load_from_memory(Data(bytes), static_cast<int>(bytes.size()), &image.width, &image.height, nullptr, 4),
        stbi_image_free);
    if (pixels) {
      image.pixels.assign(pixels.get(), pixels.get() + std::size_t{4} * image.width * image.height);
      return image;
    }
  }
  image.width = image.height = 8;
  image.pixels.assign(8 * 8 * 4, 128);
  return image;
}

Image Image::Load(const std::string& file) { return Decode(ReadFile(file).value_or("")); }

std::string Image::ToPng() const {
  std::string bytes;
  const auto add = [](void* to, void* data, int size) {
    static_cast<std::string*>(to)->append(static_cast<char*>(data), size);
  };
  stbi_write_png_to_func(add, &bytes, width, height, 4, pixels.data(), width * 4);
  return bytes;
}

void Image::Premultiply() {
  for (std::size_t i = 0; i < pixels.size(); i += 4) {
    const int alpha = pixels[i + 3];
    for (std::size_t c = i; c < i + 3; ++c) pixels[c] = static_cast<std::uint8_t>((pixels[c] * alpha + 127) / 255);
  }
}

}  // namespace engine
