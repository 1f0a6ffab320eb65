#include <gtest/gtest.h>

#include <filesystem>
#include <regex>

#include "engine/formats/File.h"
#include "engine/formats/Text.h"
#include "game/game.h"

namespace fs = std::filesystem;

// ARCHITECTURE.md lists them from the ground up.
TEST(Folders, IncludeOnlyWhatStandsBelow) {
  const fs::path house = fs::path(__FILE__).parent_path().parent_path().parent_path();
  std::map<std::string, std::size_t> floors;
  static const std::regex row("\\| `((engine|game)/\\w+)/`.*"), include("#include \"(\\w+/\\w+)/.*");
  std::smatch match;
  for (const auto& line : Split(ReadText(house / "ARCHITECTURE.md").value(), "\n")) {
    if (std::regex_match(line, match, row)) floors.emplace(match[1], floors.size() + 1);
  }
  for (const auto* part : {"engine", "game"}) {
    for (const auto& folder : fs::directory_iterator(house / part)) {
      if (!folder.is_directory()) continue;
      const auto floor = Lookup(floors, std::string(part) + "/" + folder.path().filename().string());
      EXPECT_GT(floor, 0u) << "ARCHITECTURE.md doesn't tell where " << folder.path() << " stands";
      for (const auto& file : fs::recursive_directory_iterator(folder)) {
        if (!file.is_regular_file()) continue;
        for (const auto& line : Split(ReadText(file.path()).value(), "\n")) {
          if (!std::regex_match(line, match, include)) continue;
          EXPECT_LE(Lookup(floors, match[1].str()), floor) << file.path() << " points up: " << line;
        }
      }
    }
  }
}
