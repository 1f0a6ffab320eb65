/*
 * Starts the pack_bundles tool as a process of its own, first with too little room for its files
 * and then without that limit, and expects the second run to leave a readable bundle and list.
 */
#include <filesystem>

#include "engine/formats/Archive.h"
#include "game/assets/MyZarvel.h"
#include "tests/app/App.h"

namespace {

using PackBundles = App;

TEST_F(PackBundles, StartsAnewAfterAFullDisk) {
  for (const auto* folder : {"art/ui/backgrounds", "art/ui/pictures", "art/sound", "tables/settings"}) {
    MakeFolder(DataFolder() + "/content/" + folder);
  }
  std::string text;
  for (int i = 0; i < 5000; ++i) text += std::to_string(i * i);
  WriteFile(DataFolder() + "/content/tables/settings/Big.json", text);
  const auto tool = std::filesystem::canonical("/proc/self/exe").parent_path() / "tools/pack_bundles";
  const auto pack = "'" + tool.string() + "' '" + DataFolder() + "/content' '" + DataFolder() + "/packed'";
  // With the signal ignored, a write past the one block that ulimit allows fails with an error
  // instead of ending the tool.
  EXPECT_NE(std::system(("trap '' XFSZ; ulimit -f 1; " + pack + " 2>/dev/null").c_str()), 0);
  EXPECT_EQ(std::system(pack.c_str()), 0);
  EXPECT_TRUE(ZipReader::OpenFile(DataFolder() + "/packed/settings/big.bytes").Read("Big.json") == text);
  EXPECT_EQ(MyZarvel::UnZip(ReadFile(DataFolder() + "/packed/9.z").value()).find("settings/big.bytes,"), 0u);
}

}  // namespace
