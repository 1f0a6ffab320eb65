#include <gtest/gtest.h>
#include <simdjson.h>

#include <algorithm>
#include <filesystem>
#include <fstream>
#include <map>
#include <set>

namespace {

using simdjson::dom::element;

// What the layouts may name, by the member that names it; pictures, models and parts in small letters.
std::map<std::string, std::set<std::string>, std::less<>> known;

void Check(const std::string& layout, const element& node) {
  if (node.is_array()) {
    for (const element child : node.get_array()) Check(layout, child);
  } else if (node.is_object()) {
    for (const auto& [key, value] : node.get_object()) {
      if (key == "switchSprites") continue;  // its sprites are widgets
      const auto names = known.find(key);
      if (names == known.end() || !value.is_string()) {
        Check(layout, value);
        continue;
      }
      std::string name = value.get_c_str().value();
      if (key != "sprite" && key != "mask" && key != "id")
        std::transform(name.begin(), name.end(), name.begin(), tolower);
      EXPECT_TRUE(names->second.contains(name)) << layout << ": no " << key << " " << name;
    }
  }
}

TEST(Layouts, NameOnlyWhatThereIs) {
  const auto packed = std::filesystem::canonical("/proc/self/exe").parent_path() / "content";
  simdjson::dom::parser sprites, index, layouts;
  for (const element sprite : sprites.load((packed / "sprites.json").string())["sprites"]) {
    known["sprite"].insert(sprite["name"].get_c_str().value());
  }
  known["mask"] = known["sprite"];
  const element assets = index.load((packed / "index.json").string());
  const auto files = packed / assets["files"].get_c_str().value();
  const auto add = [&](const char* member, const char* kind) {
    for (const auto& [name, path] : assets[kind].get_object()) known[member].emplace(name);
  };
  add("texture", "texture");
  add("zhTexture", "texture");
  add("model", "model");
  add("use", "layout");
  std::ifstream texts(files / assets["text"]["ui.uk"].get_c_str().value());
  for (std::string line; std::getline(texts, line);) known["id"].insert(line.substr(0, line.find('=')));

  for (const auto& [name, path] : assets["layout"].get_object()) {
    Check(std::string(name), layouts.load((files / path.get_c_str().value()).string()));
  }
}

}  // namespace
