// Packs what the content server brings to players into bundles, and writes their lists. pack_bundles CONTENT FOLDER
// makes FOLDER/textures/clouds.bytes and so on, and for each list N its packed text N.z and the digest of that, N.md5.
// Only what has changed is packed anew.
#include <algorithm>
#include <filesystem>
#include <future>
#include <iostream>
#include <map>
#include <set>
#include <vector>

#include "engine/formats/Archive.h"
#include "engine/formats/Digest.h"
#include "engine/formats/File.h"

namespace fs = std::filesystem;

namespace {

struct Source {
  const char* category;
  const char* folder;  // without those below it
  const char* ends;
  std::vector<int> lists;
};
// Folders, each a bundle with all its files, of what the application itself lacks.
constexpr auto kFolders = "bundles";
const std::set kFoldersOn{0, 2, 9};
// What a new player needs is on 0, or 2 where a first package came along; loading screens are on 1, and all is on 9.
const Source kSources[] = {
    {"textures", "art/ui/backgrounds", ".jpg", {1, 9}},  {"textures", "art/ui/pictures", ".jpg", {9}},
    {"textures", "art/ui/pictures", ".png", {9}},        {"sound", "art/sound", ".ogg", {9}},
    {"settings", "tables/settings", ".json", {0, 2, 9}},
};
// Where the servers are, and their keys, is no content.
constexpr auto kNoContent = "ServerSetting";

std::string Small(std::string name) {
  std::transform(name.begin(), name.end(), name.begin(), [](unsigned char c) { return std::tolower(c); });
  return name;
}

void Write(const fs::path& path, const std::string& bytes) {
  if (!engine::WriteFile(path, bytes)) throw std::runtime_error("can't write " + path.string());
}

std::vector<fs::path> FilesOf(const fs::path& source) {
  if (!fs::is_directory(source)) return {source};
  return {fs::directory_iterator(source), {}};
}

// Answers the bundle's digest.
std::string Pack(const fs::path& source, const fs::path& bundle) {
  auto newest = std::max(fs::last_write_time("/proc/self/exe"), fs::last_write_time(source));
  const auto files = FilesOf(source);
  for (const auto& file : files) newest = std::max(newest, fs::last_write_time(file));
  if (!fs::exists(bundle) || fs::last_write_time(bundle) < newest) {
    std::map<std::string, std::string> all;
    for (const auto& file : files) all[file.filename()] = engine::ReadFile(file).value();
    Write(bundle, engine::Zip(all).value());
  }
  return engine::Md5File(bundle).value();
}

void Run(const fs::path& content, const fs::path& folder) {
  std::map<int, std::set<std::string>> lists;
  std::map<std::string, std::future<std::string>> packing;  // by bundle
  const auto pack = [&](const std::string& category, const fs::path& source, const auto& on) {
    const auto name = category + "/" + Small(source.stem()) + ".bytes";
    if (packing.contains(name)) return;  // the first one of a name counts
    packing[name] = std::async(std::launch::async, Pack, source, folder / name);
    for (const int id : on) lists[id].insert(name);
  };
  std::error_code none;
  for (const auto& category : fs::directory_iterator(content / kFolders, none)) {
    const auto name = category.path().filename().string();
    fs::create_directories(folder / name);
    for (const auto& entry : fs::directory_iterator(category)) pack(name, entry.path(), kFoldersOn);
  }
  for (const auto& [category, from, ends, on] : kSources) {
    fs::create_directories(folder / category);
    for (const auto& entry : fs::directory_iterator(content / from)) {
      const fs::path source = entry.path();
      if (source.extension() == ends && source.stem() != kNoContent) pack(category, source, on);
    }
  }
  std::map<std::string, std::string> digests;
  for (auto& [name, digest] : packing) digests[name] = digest.get();
  for (const auto& [id, bundles] : lists) {
    std::string text;
    for (const auto& name : bundles) text += name + "," + digests[name] + ";\r\n";
    const auto packed = engine::ToBase64(engine::Gzip(text));
    Write(folder / (std::to_string(id) + ".z"), packed);
    Write(folder / (std::to_string(id) + ".md5"), engine::Md5(packed));
  }
}

}  // namespace

int main(int, char** words) try { Run(words[1], words[2]); } catch (const std::exception& error) {
  std::cerr << "pack_bundles: " << error.what() << '\n';
  return 1;
}
