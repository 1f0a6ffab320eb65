// Writes index.json: where each picture, model, sound, layout, text and table of the game is, by kind and name.
// index_assets CONTENT INDEX.JSON. The names are in small letters, since capitals make no difference.
#include <simdjson.h>

#include <algorithm>
#include <filesystem>
#include <fstream>
#include <iostream>
#include <map>

namespace fs = std::filesystem;

namespace {

struct Place {
  const char* kind;
  const char* folder;  // with those below it
  const char* ends;
};
// Of two files of one name the first counts.
constexpr Place kPlaces[] = {
    {"texture", "art/models/pictures", ".png"},
    {"texture", "art/models/pictures", ".jpg"},
    {"texture", "art/models/effects", ".png"},
    {"texture", "art/models/stages/grounds", ".jpg"},
    {"texture", "art/ui/backgrounds", ".jpg"},
    {"texture", "art/ui/pictures", ".png"},
    {"texture", "art/ui/pictures", ".jpg"},
    {"texture", "art/ui/icons", ".png"},
    {"texture", "art/ui/logo", ".png"},
    {"model", "art/models", ".glb"},
    {"sound", "art/sound", ".ogg"},
    {"layout", "scenes", ".json"},
    {"layout", "art/ui/layouts", ".json"},
    {"text", "texts", ".txt"},
    {"text", "texts", ".json"},
    {"text", "art/ui/sprites", ".txt"},
    {"table", "tables/settings", ".json"},
    {"table", "tables/answers", ".json"},
    {"table", "art/models", ".json"},
};

std::string Small(std::string name) {
  std::transform(name.begin(), name.end(), name.begin(), [](unsigned char c) { return std::tolower(c); });
  return name;
}

void Run(const fs::path& content, const fs::path& file) {
  std::map<std::string, std::map<std::string, std::string>> kinds;
  for (const auto& [kind, folder, ends] : kPlaces) {
    for (const auto& entry : fs::recursive_directory_iterator(content / folder)) {
      const fs::path& path = entry.path();
      if (path.extension() == ends) kinds[kind].emplace(Small(path.stem()), path.lexically_relative(content));
    }
  }
  // Some pictures have further names.
  simdjson::dom::parser parser;
  for (const simdjson::dom::element icon : parser.load((content / "art/ui/icons/icons.json").string())) {
    kinds["texture"].emplace(Small(icon["name"].get_c_str().value()),
                             std::string("art/ui/") + icon["file"].get_c_str().value());
  }

  std::ofstream out(file);
  out << "{\"files\": " << fs::relative(content, file.parent_path());
  for (const auto& [kind, assets] : kinds) {
    out << ",\n\"" << kind << "\": {";
    const char* between = "\n";
    for (const auto& [name, path] : assets) {
      out << between << '"' << name << "\": \"" << path << '"';
      between = ",\n";
    }
    out << "\n}";
  }
  out << "}\n";
}

}  // namespace

int main(int, char** words) try { Run(words[1], words[2]); } catch (const std::exception& error) {
  std::cerr << "index_assets: " << error.what() << '\n';
  return 1;
}
