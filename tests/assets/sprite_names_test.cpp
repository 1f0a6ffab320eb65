/*
 * Checks the table that turns an id into a sprite's name, once with the theme's own table and once
 * with a small one, for which Assets has to be opened on its folder before Init reads it.
 */
#include "engine/assets/Assets.h"
#include "engine/formats/Text.h"
#include "game/assets/SpriteNameTable.h"
#include "tests/app/App.h"

namespace {

using SpriteNames = App;

TEST_F(SpriteNames, AreSpritesOfTheTheme) {
  SpriteNameTable::Init();
  EXPECT_EQ(SpriteNameTable::GetSpriteName("MainMenuAtlas_FORCE_ICON1"), "FORCE_ICON1");
  const auto sprite = SceneObject::Make("Sprite")->AddComponent<UISprite>();
  for (const auto& line : Split(ReadText(Assets::Path(Assets::Kind::Text, "SpriteNameTable").value()).value(), "\n")) {
    if (line.empty()) continue;
    WidgetExtensionMethods::SetSpriteNameByID(sprite, line.substr(0, line.find('=')));
    EXPECT_TRUE(sprite->sprite()) << line;
  }
  WidgetExtensionMethods::SetSpriteNameByID(sprite, "unknown");
  EXPECT_EQ(sprite->spriteName(), "");
}

TEST_F(SpriteNames, ComeFromWholeLines) {
  WriteFile(DataFolder() + "/index.json", R"({"files": ".", "text": {"spritenametable": "table.txt"}})");
  WriteFile(DataFolder() + "/table.txt", "a=first=Atlas\na=second=Atlas\nshort=none\nhalf==Atlas\nb=more=Atlas=4\r\n");
  Assets::Open(DataFolder());
  SpriteNameTable::Init();
  std::string names;
  // The first line for an id wins. A line needs three parts and further ones are ignored, so
  // "short" gives nothing and "b" gives "more".
  for (const auto* id : {"a", "short", "half", "b"}) names += SpriteNameTable::GetSpriteName(id) + ";";
  EXPECT_EQ(names, "first;;;more;");
}

}  // namespace
