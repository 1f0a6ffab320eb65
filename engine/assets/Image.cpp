/*
 * Decodes PNG and JPEG into four bytes for each pixel, and writes PNG. Read picks the decoder by
 * the first bytes and can stop after the size, so the size functions and Decode share the same
 * checks. Pictures above the pixel limit are refused before memory is taken for them. Failure
 * shows as a size of zero or as the grey square, not as an exception.
 */
#include "engine/assets/Image.h"

#include <png.h>
#include <turbojpeg.h>

#include <fstream>

#include "engine/formats/File.h"

namespace engine {

namespace {

// A small file can unpack to anything. No picture has more pixels than a full sheet of sprites.
constexpr std::int64_t kMost = 2048 * 2048;

// Multiplied in 64 bits: 65536 * 65536 would overflow an int. The limit is on the product, so a
// strip of 8192 by 512 still fits.
bool Fits(const Image& image) { return std::int64_t{image.width} * image.height <= kMost; }
void MakeRoom(Image& image) { image.pixels.resize(std::size_t{4} * image.width * image.height); }

// Each of these reads the size, and the pixels too if they are wanted. False where the file is damaged.

bool ReadPng(std::string_view bytes, Image& image, bool pixels) {
  png_image png{.version = PNG_IMAGE_VERSION};
  bool good = png_image_begin_read_from_memory(&png, bytes.data(), bytes.size());
  image.width = static_cast<int>(png.width);
  image.height = static_cast<int>(png.height);
  good = good && Fits(image);
  if (good && pixels) {
    MakeRoom(image);
    png.format = PNG_FORMAT_RGBA;
    // A row stride of 0 means rows without gaps, which is how MakeRoom has measured the buffer.
    good = png_image_finish_read(&png, nullptr, image.pixels.data(), 0, nullptr);
  }
  // Also needed when just the size was read, as libpng holds its state until the picture is
  // finished or freed.
  png_image_free(&png);
  return good;
}

bool ReadJpeg(std::string_view bytes, Image& image, bool pixels) {
  const auto* data = reinterpret_cast<const std::uint8_t*>(bytes.data());
  const tjhandle jpeg = tjInitDecompress();
  int samples, colours;
  bool good = tjDecompressHeader3(jpeg, data, bytes.size(), &image.width, &image.height, &samples, &colours) == 0 &&
              Fits(image);
  if (good && pixels) {
    MakeRoom(image);
    const int flags = TJFLAG_LIMITSCANS;  // else a small file may take minutes
    good = tjDecompress2(jpeg, data, bytes.size(), image.pixels.data(), image.width, 0, image.height, TJPF_RGBA,
                         flags) == 0 ||
           tjGetErrorCode(jpeg) == TJERR_WARNING;
  }
  tjDestroy(jpeg);
  return good;
}

bool Read(std::string_view bytes, Image& image, bool pixels) {
  // What does not begin as a PNG is tried as a JPEG, whose header check turns away everything
  // else.
  return bytes.starts_with("\x89PNG") ? ReadPng(bytes, image, pixels) : ReadJpeg(bytes, image, pixels);
}

}  // namespace

glm::ivec2 Image::SizeOf(std::string_view bytes) {
  Image image;
  return Read(bytes, image, false) ? glm::ivec2(image.width, image.height) : glm::ivec2(0);
}

glm::ivec2 Image::SizeOfFile(const std::string& file) {
  // 64 KB are read, enough to spare loading the whole file for its size. Shorter files leave zeros
  // behind them, and a missing one leaves nothing but zeros, which gives a size of zero.
  std::string head(1 << 16, '\0');
  std::ifstream(file, std::ios::binary).read(head.data(), static_cast<std::streamsize>(head.size()));
  return SizeOf(head);
}

Image Image::Decode(std::string_view bytes) {
  Image image;
  if (Read(bytes, image, true)) return image;
  // 8 by 8, the same size that Assets::MakeTexture assumes for a picture whose size is zero.
  return {8, 8, std::vector<std::uint8_t>(8 * 8 * 4, 128)};
}

Image Image::Load(const std::string& file) { return Decode(ReadFile(file).value_or("")); }

std::string Image::ToPng() const {
  png_image png{.version = PNG_IMAGE_VERSION};
  png.width = static_cast<png_uint_32>(width);
  png.height = static_cast<png_uint_32>(height);
  png.format = PNG_FORMAT_RGBA;
  // This is an upper bound. Writing sets size to what was really used, and the string is cut to
  // it.
  png_alloc_size_t size = PNG_IMAGE_PNG_SIZE_MAX(png);
  std::string bytes(size, '\0');
  if (!png_image_write_to_memory(&png, bytes.data(), &size, 0, pixels.data(), 0, nullptr)) return "";
  bytes.resize(size);
  return bytes;
}

void Image::Premultiply() {
  for (std::size_t i = 0; i < pixels.size(); i += 4) {
    const int alpha = pixels[i + 3];
    // Adding 127 rounds to the nearest value: 200 at alpha 128 gives 25727 / 255 = 100. Alpha 255
    // changes nothing. A second call would darken the picture again.
    for (std::size_t c = i; c < i + 3; ++c) pixels[c] = static_cast<std::uint8_t>((pixels[c] * alpha + 127) / 255);
  }
}

}  // namespace engine
