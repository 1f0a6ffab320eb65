/*
 * Tries the packing helpers of MyZarvel and the download list of FileCacheData on real files in
 * the data folder. Texts and files go in and must come out the same, while damaged, missing or
 * misplaced archives must fail without leaving anything behind. The last test runs the cache
 * several times over one folder, and each run builds on the list that the run before it has saved,
 * so the order of its calls matters.
 */
#include <filesystem>

#include "engine/formats/Archive.h"
#include "engine/formats/Digest.h"
#include "game/assets/FileCacheData.h"
#include "game/assets/MyZarvel.h"
#include "tests/app/App.h"

namespace {

class Archives : public App {
 protected:
  static std::string At(const std::string& name) { return DataFolder() + "/" + name; }
  static std::string Read(const std::string& name) { return ReadFile(At(name)).value_or("none"); }
};

TEST_F(Archives, BringsTextsBack) {
  for (const auto* text : {"", "One", "摺紙 and more"}) {
    EXPECT_EQ(MyZarvel::UnZip(MyZarvel::Zip(text)), text);
    EXPECT_EQ(MyZarvel::TryUnZip(MyZarvel::Zip(text)), text);
    for (const auto* password : {"", "俠客"}) {
      ASSERT_TRUE(MyZarvel::Zip_StringToFile(text, At("kept.z"), password));
      EXPECT_EQ(MyZarvel::UnZip_StringFromFile(At("kept.z"), password), text);
    }
  }
  // The file still holds the last text of the loop, packed with the last password, so another
  // password must give nothing.
  EXPECT_EQ(MyZarvel::UnZip_StringFromFile(At("kept.z"), "another"), std::nullopt);
  EXPECT_EQ(MyZarvel::UnZip_StringFromFile(At("missing.z")), std::nullopt);
  EXPECT_FALSE(MyZarvel::Zip_StringToFile("text", "/proc/no.z"));
  // Three kinds of damage: not Base64 at all, Base64 around something that is not gzip, and a good
  // archive cut off after 20 characters.
  for (const auto& damaged :
       {std::string("no Base64!"), ToBase64("no gzip"), MyZarvel::Zip("a long text").substr(0, 20)})
    EXPECT_EQ(MyZarvel::TryUnZip(damaged), std::nullopt) << damaged;
}

TEST_F(Archives, BringsFilesBack) {
  struct Case {
    bool (*pack)(const std::string&);
    bool (*unpack)(const std::string&, bool);
    const char* packed;
  };
  // UnZipAB takes one argument more than the other two. The lambda captures nothing, so it still
  // turns into the plain function pointer that Case holds.
  const auto unzip = [](const std::string& path, bool clean) { return MyZarvel::UnZipAB(path, clean, true); };
  for (const auto& [pack, unpack, packed] :
       {Case{MyZarvel::ZipAB, unzip, "a.z"}, Case{MyZarvel::GZipAB, MyZarvel::UnGZipAB, "a.gz"},
        Case{MyZarvel::BZipAB, MyZarvel::UnBZipAB, "a.bz"}}) {
    WriteFile(At("a.bytes"), "new");
    ASSERT_TRUE(pack(At("a.bytes"))) << packed;
    // With "old" on the disk, "new" can only have come out of the archive.
    WriteFile(At("a.bytes"), "old");
    EXPECT_TRUE(unpack(At(packed), true)) << packed;
    EXPECT_EQ(Read("a.bytes"), "new") << packed;
    // The true passed to unpack removes the archive after use, which is why a second try has to
    // fail.
    EXPECT_EQ(Read(packed), "none");
    EXPECT_FALSE(unpack(At(packed), true)) << packed;
  }
}

TEST_F(Archives, KeepsAnArchiveInItsFolder) {
  // Names that climb out, start at the root, bring a folder of their own or are no file name at
  // all.
  for (const auto* name : {"../out.txt", "/tmp/out.txt", "folder/out.txt", ".."}) {
    WriteFile(At("in/evil.z"), Zip(name, "out").value());
    EXPECT_FALSE(MyZarvel::UnZip(At("in/evil.z"), At("in/"))) << name;
  }
  // The one file left in the folder is the archive itself.
  EXPECT_EQ(ListFiles(At("in")).size(), 1u);
  EXPECT_EQ(Read("out.txt"), "none");
}

TEST_F(Archives, HeadsAreAsLongAsNames) {
  const std::string name = "twenty letters long!";
  const auto head = MyZarvel::GenerateEncryptedHeader(name);
  // An MD5 digest has 16 bytes. A name of 20 letters takes all of them and then the first 4 again;
  // a name of 16 takes them just once.
  EXPECT_EQ(head, Md5Bytes(name) + Md5Bytes(name).substr(0, 4));
  EXPECT_EQ(MyZarvel::GenerateEncryptedHeader("sixteen letters!").size(), 16u);
}

TEST_F(Archives, KeepsAFolderInStepWithAList) {
  // What is asked for in turn; "bad" cannot be had.
  const auto fetch = [](const std::string& list) {
    FileCacheData cache;
    cache.m_cache_folder = DataFolder() + "/files";
    cache.m_cached_info_fname = "list.txt";
    cache.init();
    cache.setup_server_info(list);
    // The order counts: both lists must be there before the download list can be made out of their
    // difference.
    cache.BuildServerFilesList();
    cache.BuildCachedFilesList();
    cache.BuildDownloadList();
    std::string asked;
    if (!cache.StartDownloadTask()) return asked;
    while (const auto name = cache.NextDownloadTask()) {
      // A task stays the next one until OnDownloadDone is called for it, so asking twice gives the
      // same name.
      EXPECT_EQ(cache.NextDownloadTask(), name);
      asked += *name + " ";
      cache.OnDownloadDone(*name, *name != "bad");
    }
    return asked;
  };
  // "b" stands there twice but is asked for once. "short" has too few fields, the empty entry is
  // skipped, and "../out" would leave the folder. Spaces and line breaks around an entry do not
  // matter.
  EXPECT_EQ(fetch("maps/a,1,1;\r\n b,1,1,more; short,1;; bad,1,1; b,2,2; ../out,1,1;"), "maps/a b bad ");
  EXPECT_TRUE(std::filesystem::is_directory(At("files/maps")));
  // The numbers of maps/a have changed and "bad" was never had, so both are asked for again. "b"
  // is as it was.
  EXPECT_EQ(fetch("maps/a,1,2; b,1,1; bad,1,1"), "maps/a bad ");
  EXPECT_EQ(fetch("maps/a,1,2"), "");
  EXPECT_EQ(Read("files/list.txt"), "b,1,1;\r\nmaps/a,1,2;\r\n");  // nobody has taken "b" off it
  // A saved list that names "b" twice is not believed about it: "b" is fetched again, while
  // maps/a, named once, is not.
  WriteFile(At("files/list.txt"), "b,1,1;b,1,1;maps/a,1,2;");
  EXPECT_EQ(fetch("maps/a,1,2; b,1,1"), "b ");
}

}  // namespace
