/*
 * Reads archives of assets on another thread and makes assets from their files on demand. Open
 * starts the reading, AnswerLater looks again in later frames until it is finished, and the caller
 * then gets a bundle or null. Textures, sounds and templates are made at the first request and
 * kept in the bundle's maps. Living bundles stand in a common list in the order of their making,
 * through which FindInOpen finds files for code that does not know the bundle.
 */
#include "engine/assets/Bundle.h"

#include <filesystem>

#include "engine/assets/Assets.h"
#include "engine/assets/Model.h"
#include "engine/core/Beside.h"
#include "engine/core/Waiting.h"
#include "engine/formats/Archive.h"
#include "engine/formats/Json.h"
#include "engine/formats/Text.h"

namespace engine {

namespace {

using Files = std::vector<Bundle::File>;
using Done = std::function<void(const BundlePtr&)>;

// Raised by Open and lowered when the reading has ended, just before its answer goes out.
int under_way = 0;
// Never destroyed: bundles may live to the end of the program.
auto& open_bundles = *new std::vector<Bundle*>;

// All of it or nothing: half a bundle would fail much later, far from its cause.
Files ReadAll(const std::string& path) {
  const ZipReader archive = ZipReader::OpenFile(path);
  Files files;
  // One budget for the whole archive, not for each file: what a file takes is missing for the
  // next. So many middling files cannot add up to more than the limit.
  std::size_t room = kMostUnpacked;
  for (const auto& name : archive.Names()) {
    auto bytes = archive.Read(name, "", room);
    if (!bytes) return {};
    room -= bytes->size();
    const std::filesystem::path file(name);
    const std::string ending = file.extension();
    // Drops the dot, so ".PNG" becomes "png". The minimum covers names without an ending, where
    // substr(1) on an empty string would throw.
    files.push_back({file.stem(), ToLower(ending.substr(std::min<std::size_t>(ending.size(), 1))),
                     std::make_shared<std::string>(std::move(*bytes))});
  }
  return files;
}

void AnswerLater(const std::shared_ptr<std::future<Files>>& reading, const std::string& path, Done done) {
  Waiting::Next([=] {
    // With a patience of 0 this just looks and does not wait. If the file is not ready, the same
    // question is put again for a later frame.
    if (reading->wait_for(std::chrono::seconds(Bundle::patience)) != std::future_status::ready) {
      return AnswerLater(reading, path, done);
    }
    // Lowered before get, which passes on an exception from the reading thread, and before done,
    // which may ask Busy.
    --under_way;
    auto files = reading->get();
    if (files.empty()) LogError("no bundle in " + path);
    done(files.empty() ? nullptr : std::make_shared<Bundle>(std::move(files)));
  });
}

// What is asked for twice is made once.
template <class T> T Get(std::map<std::string, T>& known, const Bundle::File* file, auto make) {
  if (!file) return {};
  const auto found = known.find(file->name);
  return found != known.end() ? found->second : known[file->name] = make(*file);
}

}  // namespace

void Bundle::Open(const std::string& file, Done done) {
  ++under_way;
  auto reading = Beside::Start([file] { return ReadAll(file); });
  // A future can't be copied, but a std::function must be, hence the shared pointer.
  AnswerLater(std::make_shared<std::future<Files>>(std::move(reading)), file, std::move(done));
}
bool Bundle::Busy() { return under_way > 0; }

Bundle::Bundle(Files files) : files_(std::move(files)) { open_bundles.push_back(this); }
Bundle::~Bundle() { std::erase(open_bundles, this); }

const Bundle::File* Bundle::Find(const std::string& name, std::string_view endings) const {
  for (const auto& file : files_) {
    const bool fits = endings.find(file.ending) != endings.npos;
    // Without a name the first file decides alone: if it is of another kind the answer is null,
    // even when a fitting one follows.
    if (name.empty()) return fits ? &file : nullptr;
    if (fits && ToLower(file.name) == ToLower(name)) return &file;
  }
  return nullptr;
}

TexturePtr Bundle::LoadTexture(const std::string& name) {
  return Get(textures_, Find(name, "png jpg"), [](auto& file) { return Assets::MakeTexture(file.name, file.bytes); });
}
AtlasPtr Bundle::LoadAtlas(const std::string& name) try {
  const auto table = LoadTable(name);
  auto texture = LoadTexture(name);
  // An atlas needs two files of the same name, the picture and the table of its sprites.
  if (!table || !texture) return nullptr;
  auto atlas = std::make_shared<Atlas>(Atlas{name, std::move(texture), {}});
  const auto rows = ReadJson<Json::Value>(*table);
  for (const auto& row : rows["sprites"].list()) atlas->sprites[row["name"].Text()] = Assets::ReadSprite(row);
  return atlas;
} catch (const std::exception& error) {
  LogError("atlas " + name + ": " + error.what());
  return nullptr;
}
std::shared_ptr<const SoundClip> Bundle::LoadSound(const std::string& name) {
  return Get(sounds_, Find(name, "ogg"), [](auto& file) { return engine::LoadSound(file.name, *file.bytes); });
}
Template<SceneObject> Bundle::LoadTemplate(const std::string& name) {
  // read_template starts as null and has to be set before the first template is asked for.
  return Get(templates_, Find(name, "json"), [](auto& file) { return read_template(file.name, *file.bytes); });
}
std::shared_ptr<const Model> Bundle::LoadModel(const std::string& name) const {
  const File* file = Find(name, "glb");
  // The bundle just confirms that it has the file. FindModel then goes by the name, so a model of
  // that name that is still in use is returned as it is.
  return file ? FindModel(file->name) : nullptr;
}
std::optional<std::string> Bundle::LoadText(const std::string& name) const {
  const File* file = Find(name, "txt");
  return file ? std::optional(*file->bytes) : std::nullopt;
}
std::optional<std::string> Bundle::LoadTable(const std::string& name) const {
  const File* file = Find(name, "json");
  return file ? std::optional(*file->bytes) : std::nullopt;
}

void Bundle::Unload(bool with_assets) {
  if (with_assets) {
    // This reaches the textures that are still in the map. It must come before the maps are
    // cleared, or nobody would know which pictures to blank.
    for (auto& [name, texture] : textures_) Assets::Empty(*texture);
  }
  // The bundle stays in the list of open ones, but without files it no longer answers there.
  files_.clear();
  textures_.clear();
  sounds_.clear();
  templates_.clear();
}

const Bundle::File* Bundle::FindInOpen(const std::string& name, std::string_view endings) {
  // Find would take an empty name for "the first file" and return something arbitrary.
  if (name.empty()) return nullptr;
  for (auto bundle = open_bundles.rbegin(); bundle != open_bundles.rend(); ++bundle) {
    if (const File* found = (*bundle)->Find(name, endings)) return found;
  }
  return nullptr;
}

}  // namespace engine
