/*
 * Checks how bundles are opened, searched and released, and how settings are read into linked
 * records. A bundle comes from a file a frame after it was asked for, or is built in place from
 * named bytes; its assets are then found by name and type. What becomes of a loaded picture
 * depends on whether its bundle was first unloaded with false or with true. The settings half
 * replaces one document by name and sees which versions are taken over.
 */
#include "engine/assets/Bundle.h"

#include <gtest/gtest.h>

#include "engine/assets/Image.h"
#include "engine/assets/Settings.h"
#include "engine/formats/Archive.h"
#include "engine/formats/File.h"
#include "engine/scenes/Frame.h"
#include "engine/scenes/SceneLoader.h"

using namespace engine;

namespace {

std::shared_ptr<std::string> Bytes(std::string text) { return std::make_shared<std::string>(std::move(text)); }

// Opens a file and counts the frames until the answer.
struct Opened {
  // Everything happens within the constructor: the request, one frame, the answer. The callback
  // holds "this", so the answer must have come before a temporary Opened is gone.
  explicit Opened(const std::string& file) {
    Bundle::patience = 10;
    Bundle::Open(file, [this](const BundlePtr& answer) { bundle = answer, answers += 1; });
    // No answer may come from within Open itself, not even for a missing file.
    EXPECT_TRUE(Bundle::Busy() && answers == 0);
    Frame::Run(0.01f);
    EXPECT_TRUE(!Bundle::Busy() && answers == 1);
  }
  BundlePtr bundle;
  int answers = 0;
};

TEST(Bundle, OpensInALaterFrameOrNotAtAll) {
  const std::string folder = testing::TempDir(), whole = folder + "whole.bytes", half = folder + "half.bytes";
  const std::string archive = Zip("Hint.txt", std::string(5000, 'x') + "!").value();
  // A Zip archive keeps its directory at the end, so the first half alone cannot be read.
  ASSERT_TRUE(WriteFile(whole, archive) && WriteFile(half, archive.substr(0, archive.size() / 2)));
  EXPECT_FALSE(Opened(half).bundle);
  EXPECT_FALSE(Opened(folder + "missing.bytes").bundle);

  // The same file opened twice gives two bundles. Unloading one must not take the text from the
  // other.
  const auto one = Opened(whole).bundle, other = Opened(whole).bundle;
  ASSERT_TRUE(one && other && one != other);
  one->Unload(true);
  EXPECT_FALSE(one->LoadText());
  // 5000 letters and the "!" make 5001. The name is found without its extension and in lower case.
  EXPECT_EQ(other->LoadText("hint")->size(), 5001);
}

TEST(Bundle, GivesItsAssetsByNameAndType) {
  const std::string dot = Image{1, 1, {255, 0, 0, 255}}.ToPng();
  Bundle bundle({{"Clouds", "png", Bytes(dot)},
                 {"Clouds_Alpha", "png", Bytes(dot)},
                 {"Clouds", "txt", Bytes("white")},
                 {"Lamp", "json", Bytes(R"({"name": "Lamp", "children": [{"name": "Light"}]})")}});
  const auto clouds = bundle.LoadTexture();  // the first one
  ASSERT_TRUE(clouds);
  EXPECT_EQ(clouds->name, "Clouds");
  EXPECT_EQ(bundle.LoadTexture("clouds"), clouds);
  EXPECT_NE(bundle.LoadTexture("Clouds_Alpha"), clouds);
  // The picture and the text are both called "Clouds"; the type asked for decides between them.
  EXPECT_EQ(bundle.LoadText("Clouds"), "white");
  EXPECT_FALSE(bundle.LoadText());  // the first one is a picture
  EXPECT_FALSE(bundle.LoadSound("Clouds"));
  EXPECT_EQ(Copy(bundle.LoadTemplate("Lamp"))->childCount(), 1);
  EXPECT_TRUE(SceneLoader::Make("lamp"));  // scenes are found in open bundles
  bundle.Unload(false);
  // Unload(false) also takes the bundle out of the places where scenes are looked for.
  EXPECT_FALSE(SceneLoader::Make("lamp"));
}

TEST(Bundle, WhatWasKeptSurvivesALaterRelease) {
  const std::string dot = Image{1, 1, {255, 0, 0, 255}}.ToPng();
  Bundle first({{"Sky", "png", Bytes(dot)}}), second({{"Sky", "png", Bytes(dot)}});
  const auto kept = first.LoadTexture(), lost = second.LoadTexture();
  first.Unload(false);
  // The picture was let go by the first call, so the true that follows no longer reaches it.
  first.Unload(true);
  second.Unload(true);
  EXPECT_EQ(kept->decode().pixels[0], 255);
  // Byte 3 is the alpha of the only pixel. It was 255, and 0 shows that the picture has been
  // emptied.
  EXPECT_EQ(lost->decode().pixels[3], 0);
}

// ---- Settings

struct Charm;
// Cast and Charm point at each other by name. Both need a Find, through which a name in the JSON
// leads to the shared row.
struct Cast {
  RECORD(Cast)
  FIELD(std::string, m_name);
  FIELD(Link<Charm>, m_charm);
  static Row<Cast> Find(const std::string& name);
};
struct Charm {
  RECORD(Charm)
  FIELD(std::string, m_name);
  FIELD(Link<Cast>, m_cast);
  static Row<Charm> Find(const std::string& name);
};
struct CastSettings {
  RECORD(CastSettings)
  FIELD(std::vector<Row<Cast>>, m_casts);
  FIELD(std::vector<Row<Charm>>, m_charms);
};
template <class T> Row<T> FindIn(const std::vector<Row<T>>& list, const std::string& name) {
  // Rows may be null, as the first cast in the test is, so the row is checked before its name is
  // read. An unknown name gives null.
  const auto found = std::ranges::find_if(list, [&](auto& row) { return row && row->m_name == name; });
  return found == list.end() ? nullptr : *found;
}
Row<Cast> Cast::Find(const std::string& name) { return FindIn(Settings::Get<CastSettings>("casts")->m_casts, name); }
Row<Charm> Charm::Find(const std::string& name) { return FindIn(Settings::Get<CastSettings>("casts")->m_charms, name); }

TEST(Settings, AreSharedAndNameEachOther) {
  EXPECT_FALSE(Settings::Get<CastSettings>("Casts"));
  // Stored as "Casts" and then asked for as "CASTS" and "casts": the name is matched without
  // regard to case, and the same object comes back.
  Settings::Replace("Casts", R"({"m_casts": [null, {"m_name": "Gale", "m_charm": "Calm"}, {"m_name": "Lull"}],
                                 "m_charms": [{"m_name": "Calm", "m_cast": "Gale"}]})");
  const auto settings = Settings::Get<CastSettings>("CASTS");
  ASSERT_TRUE(settings);
  EXPECT_EQ(settings, Settings::Get<CastSettings>("casts"));
  EXPECT_FALSE(settings->m_casts[0]);
  // From Gale to Calm and back again: the link ends at the very same row, not at a copy.
  EXPECT_EQ(settings->m_casts[1]->m_charm->m_cast.get(), settings->m_casts[1]);
  EXPECT_FALSE(settings->m_casts[2]->m_charm);

  // Text that is no JSON leaves the old settings in place. Good JSON of the wrong shape, as below,
  // does replace them, and then they cannot be read as CastSettings.
  Settings::Replace("casts", "{broken");
  EXPECT_EQ(settings, Settings::Get<CastSettings>("casts"));
  Settings::Replace("casts", R"({"m_casts": 5})");
  EXPECT_FALSE(Settings::Get<CastSettings>("casts"));
  EXPECT_TRUE(Settings::Get<Json::Value>("CharSettings"));  // the application's own
}

}  // namespace
