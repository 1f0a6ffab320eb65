// Packs what the content server brings to players into bundles, and writes their lists. pack_bundles CONTENT FOLDER
// makes FOLDER/textures/clouds.bytes and so on, and for each list N its packed text N.z and the digest of that, N.md5.
// Only what has changed is packed anew.
#include <openssl/evp.h>

#include <algorithm>
#include <filesystem>
#include <fstream>
#include <future>
#include <iostream>
#include <iterator>
#include <map>
#include <set>
#include <vector>

#include "engine/formats/Archive.h"

namespace fs = std::filesystem;

namespace {

struct Source {
  const char* category;
  const char* folder;  // without those below it
  const char* ends;
  std::vector<int> lists;
};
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

std::string Read(const fs::path& path) {
  std::ifstream file(path, std::ios::binary);
  return {std::istreambuf_iterator(file), {}};
}
// The whole file or none: half a bundle would look as new as a whole one, and stay.
void Write(const fs::path& path, const std::string& bytes) {
  const auto beside = path.string() + ".new";
  std::ofstream file(beside, std::ios::binary);
  if (!(file << bytes << std::flush)) throw std::runtime_error("can't write " + path.string());
  fs::rename(beside, path);
}

std::string Md5(const std::string& bytes) {
  unsigned char digest[16];
  EVP_Digest(bytes.data(), bytes.size(), digest, nullptr, EVP_md5(), nullptr);
  std::string text;
  for (const unsigned char byte : digest) text += {"0123456789abcdef"[byte / 16], "0123456789abcdef"[byte % 16]};
  return text;
}
std::string Base64(const std::string& bytes) {
  std::string text((bytes.size() + 2) / 3 * 4, 0);
  EVP_EncodeBlock(reinterpret_cast<unsigned char*>(text.data()), reinterpret_cast<const unsigned char*>(bytes.data()),
                  static_cast<int>(bytes.size()));
  return text;
}

// Answers the bundle's digest.
std::string Pack(const fs::path& source, const fs::path& bundle) {
  static const auto tool = fs::last_write_time("/proc/self/exe");
  if (!fs::exists(bundle) || fs::last_write_time(bundle) < std::max(fs::last_write_time(source), tool)) {
    Write(bundle, engine::Zip(source.filename(), Read(source)).value());
  }
  return Md5(Read(bundle));
}

void Run(const fs::path& content, const fs::path& folder) {
  std::map<int, std::set<std::string>> lists;
  std::map<std::string, std::future<std::string>> packing;  // by bundle
  for (const auto& [category, from, ends, on] : kSources) {
    fs::create_directories(folder / category);
    for (const auto& entry : fs::directory_iterator(content / from)) {
      const fs::path source = entry.path();
      if (source.extension() != ends || source.stem() == kNoContent) continue;
      const auto name = std::string(category) + "/" + Small(source.stem()) + ".bytes";
      if (packing.contains(name)) continue;  // the first one of a name counts
      packing[name] = std::async(std::launch::async, Pack, source, folder / name);
      for (const int id : on) lists[id].insert(name);
    }
  }
  std::map<std::string, std::string> digests;
  for (auto& [name, digest] : packing) digests[name] = digest.get();
  for (const auto& [id, bundles] : lists) {
    std::string text;
    for (const auto& name : bundles) text += name + "," + digests[name] + ";\r\n";
    const auto packed = Base64(engine::Gzip(text));
    Write(folder / (std::to_string(id) + ".z"), packed);
    Write(folder / (std::to_string(id) + ".md5"), Md5(packed));
  }
}

}  // namespace

int main(int, char** words) try { Run(words[1], words[2]); } catch (const std::exception& error) {
  std::cerr << "pack_bundles: " << error.what() << '\n';
  return 1;
}
