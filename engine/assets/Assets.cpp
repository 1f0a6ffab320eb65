/*
 * Turns names of assets into files, textures and sprites. An index read from the content folder
 * maps each kind and name to a file, and Path looks there for the rest. Textures are made with
 * their size known and their pixels still packed: a decode function, kept in the texture, unpacks
 * them when it is called. The sprite theme is read once, at the first question about it, and then
 * serves all lookups of atlases and sheets. Pictures asked for by name are answered through
 * Waiting and shared as long as somebody holds them.
 */
#include "engine/assets/Assets.h"

#include <filesystem>

#include "engine/assets/Image.h"
#include "engine/core/Log.h"
#include "engine/core/Waiting.h"
#include "engine/formats/File.h"
#include "engine/formats/Json.h"

namespace engine::Assets {

namespace {

Json::Value ReadTree(const std::string& file) try {
  // A missing file makes value() throw, so it ends in the same log line and null as a file that
  // cannot be parsed.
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
  // The default folder lies beside the executable, wherever the program was started from. It is
  // read at the first use, even if that use is Open replacing it.
  static Index index(std::filesystem::read_symlink("/proc/self/exe").parent_path() / "content");
  return index;
}

TexturePtr MakeTexture(std::string name, glm::ivec2 size, std::function<Image()> decode) {
  auto texture = std::make_shared<Texture>();
  texture->name = std::move(name);
  // A size of zero means that the picture could not be read. Image::Decode then returns a square
  // of 8 by 8, and the texture has to agree with it.
  texture->width = size.x > 0 ? size.x : 8;
  texture->height = size.y > 0 ? size.y : 8;
  texture->decode = std::move(decode);
  return texture;
}

}  // namespace

void Open(const std::string& folder) { Current() = Index(folder); }

std::optional<std::string> Path(Kind kind, std::string_view name) {
  // In the order of Kind, whose value is the index here. A new kind needs its word in the same
  // place.
  static constexpr const char* kKinds[] = {"texture", "model", "sound", "layout", "text", "table"};
  const auto& [folder, files] = Current();
  std::string small(name);
  // The index is searched in small letters. The parameter is unsigned because std::tolower is
  // undefined for negative characters.
  std::ranges::transform(small, small.begin(), [](unsigned char c) { return std::tolower(c); });
  const auto* file = files[kKinds[static_cast<int>(kind)]].Find(small);
  if (!file) return std::nullopt;
  return folder + '/' + files["files"].Text() + '/' + file->Text();
}

// A name that the index does not know is tried as a path. If that fails too, the log names it as
// it was asked for.
Json::Value ReadTable(const std::string& name) { return ReadTree(Path(Kind::Table, name).value_or(name)); }

TexturePtr MakeTexture(std::string name, std::string file) {
  const auto size = Image::SizeOfFile(file);
  return MakeTexture(std::move(name), size, [file = std::move(file)] { return Image::Load(file); });
}
TexturePtr MakeTexture(std::string name, std::shared_ptr<std::string> bytes) {
  const auto size = Image::SizeOf(*bytes);
  // The function holds a share of the bytes, so they live as long as it does, even if their bundle
  // is gone.
  return MakeTexture(std::move(name), size, [bytes = std::move(bytes)] { return Image::Decode(*bytes); });
}
void Empty(Texture& texture) {
  // One clear pixel replaces the picture, while width and height stay as they were. Replacing the
  // function also lets go of the packed bytes that it held.
  texture.decode = [] { return Image{1, 1, {0, 0, 0, 0}}; };
  texture.drawn = nullptr;
  ++texture.version;
}

// ---- Sprites

namespace {

Rect ReadRect(const Json::Value& numbers) {
  return {numbers[0].Float(), numbers[1].Float(), numbers[2].Float(), numbers[3].Float()};
}

// The theme's atlases, by their names and by those of their sprites. Many atlases lie on one sheet.
using Atlases = std::map<std::string, AtlasPtr, std::less<>>;
struct Theme {
  Atlases by_name, by_sprite;
  std::vector<TexturePtr> sheets;
};
Theme ReadSprites() {
  const std::string& folder = Current().folder;
  const Json::Value file = ReadTree(folder + "/sprites.json");
  Theme theme;
  for (const auto& sheet : file["sheets"].list()) {
    theme.sheets.push_back(Assets::MakeTexture(sheet.Text(), folder + '/' + sheet.Text()));
  }
  for (const auto& row : file["sprites"].list()) {
    // The first row of an atlas creates it and decides its sheet; later rows just add sprites. A
    // sheet number outside the list throws.
    AtlasPtr& atlas = theme.by_name[row["atlas"].Text()];
    if (!atlas) {
      atlas = std::make_shared<Atlas>();
      atlas->name = row["atlas"].Text();
      atlas->texture = theme.sheets.at(row["sheet"].Int());
    }
    atlas->sprites[row["name"].Text()] = ReadSprite(row);
    // Where two atlases have a sprite of the same name, the later row wins.
    theme.by_sprite[row["name"].Text()] = atlas;
  }
  return theme;
}

const Theme& CurrentTheme() {
  // Read once and kept, so a later Open does not change the sprites. Open has to come before the
  // first question about one.
  static const auto theme = ReadSprites();
  return theme;
}
AtlasPtr Find(const Atlases& atlases, std::string_view name) {
  const auto found = atlases.find(name);
  return found == atlases.end() ? nullptr : found->second;
}

}  // namespace

AtlasPtr AtlasOf(std::string_view sprite) { return Find(CurrentTheme().by_sprite, sprite); }
const std::vector<TexturePtr>& Sheets() { return CurrentTheme().sheets; }
AtlasPtr AtlasNamed(std::string_view name) { return Find(CurrentTheme().by_name, name); }

Sprite ReadSprite(const Json::Value& row) {
  Sprite sprite{.place = ReadRect(row["place"]), .size = {row["ui"][0].Float(), row["ui"][1].Float()}};
  if (const auto* border = row.Find("border")) border->Fill(KindOf<Vec4>(), &sprite.border);
  const std::string& fill = row["fill"].Text();
  // Other words, or none, leave the middle as Sprite has it by default.
  if (fill == "tile") sprite.middle = Sprite::Middle::kTile;
  if (fill == "tile_x") sprite.middle = Sprite::Middle::kTileAcross;
  return sprite;
}

// ---- Pictures by name

void LoadTexture(const std::string& name, TextureDone done) {
  texture_source ? texture_source(name, std::move(done)) : LoadOwnTexture(name, std::move(done));
}

void LoadOwnTexture(const std::string& name, TextureDone done) {
  // Even a picture that is already there is answered later, so callers can rely on done not
  // running inside their own call.
  Waiting::Next([name, done = std::move(done)] {
    static std::map<std::string, std::weak_ptr<Texture>> shown;  // all who ask for one name share it
    auto texture = shown[name].lock();
    if (!texture) {
      // Where there is no such picture nothing is noted down, done gets null, and the next call
      // looks again.
      if (const auto path = Path(Kind::Texture, name)) shown[name] = texture = MakeTexture(name, *path);
    }
    done(texture);
  });
}

}  // namespace engine::Assets
