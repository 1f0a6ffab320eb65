#include "engine/assets/Assets.h"

#include <filesystem>

#include "engine/assets/Image.h"
#include "engine/core/Log.h"
#include "engine/formats/File.h"
#include "engine/formats/Json.h"

namespace engine::Assets {

namespace {

Json::Value ReadTree(const std::string& file) try {
  return ReadJson<Json::Value>(ReadText(file).value());
} catch (const std::exception& error) {
  LogError("no table in " + file + ": " + error.what());
  return nullptr;
}

// What lies where, as the build has written it down.
struct Index {
  explicit Index(const std::string& folder) : folder(folder), files(ReadTree(folder + "/index.json")) {}
  std::string folder;
  Json::Value files;
};
Index& Current() {
  static Index index(std::filesystem::read_symlink("/proc/self/exe").parent_path() / "content");
  return index;
}

TexturePtr MakeTexture(std::string name, glm::ivec2 size, std::function<Image()> decode) {
  auto texture = std::make_shared<Texture>();
  texture->name = std::move(name);
  texture->width = size.x > 0 ? size.x : 8;
  texture->height = size.y > 0 ? size.y : 8;
  texture->decode = std::move(decode);
  return texture;
}

}  // namespace

void Open(const std::string& folder) { Current() = Index(folder); }

std::optional<std::string> Path(Kind kind, std::string_view name) {
  static constexpr const char* kKinds[] = {"texture", "model", "sound", "layout", "text", "table"};
  const auto& [folder, files] = Current();
  std::string small(name);
  std::ranges::transform(small, small.begin(), [](unsigned char c) { return std::tolower(c); });
  const auto* file = files[kKinds[static_cast<int>(kind)]].Find(small);
  if (!file) return std::nullopt;
  return folder + '/' + files["files"].Text() + '/' + file->Text();
}

Json::Value ReadTable(const std::string& name) { return ReadTree(Path(Kind::Table, name).value_or(name)); }

TexturePtr MakeTexture(std::string name, std::string file) {
  const auto size = Image::SizeOfFile(file);
  return MakeTexture(std::move(name), size, [file = std::move(file)] { return Image::Load(file); });
}
TexturePtr MakeTexture(std::string name, std::shared_ptr<std::string> bytes) {
  const auto size = Image::SizeOf(*bytes);
  return MakeTexture(std::move(name), size, [bytes = std::move(bytes)] { return Image::Decode(*bytes); });
}

AtlasPtr AtlasOf(std::string_view) { return nullptr; }
void LoadTexture(const std::string&, TextureDone) {}

}  // namespace engine::Assets
