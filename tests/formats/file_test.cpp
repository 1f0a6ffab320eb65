/*
 * Exercises reading, writing, locking, listing and deleting files on the real file system,
 * together with the credentials stored there. The fixture makes a new temporary folder for each
 * test, names it in FIVEFOLD_DATA and deletes DataFolder() at the end, so a test can count on
 * finding nothing but what it wrote itself. Failures are expected as false or empty results, not
 * as exceptions.
 */
#include "engine/formats/File.h"

#include <gtest/gtest.h>
#include <sys/stat.h>

#include <filesystem>

#include "engine/device/Credentials.h"
#include "engine/formats/Archive.h"
#include "engine/formats/Digest.h"
#include "engine/formats/Safekeeping.h"

using namespace engine;

namespace {

struct Files : testing::Test {
  Files() {
    std::string folder = testing::TempDir() + "filesXXXXXX";
    // mkdtemp writes the chosen name over the six X's, so it needs the string's own buffer. setenv
    // copies the value, which lets the string die here.
    setenv("FIVEFOLD_DATA", mkdtemp(folder.data()), 1);
  }
  ~Files() override { DeleteFolder(DataFolder()); }
};

TEST_F(Files, AreReplacedWholeOrNotAtAll) {
  const auto folder = DataFolder() + "/a/b", path = folder + "/c.txt";
  EXPECT_FALSE(ReadFile(path));
  EXPECT_TRUE(WriteFile(path, "a longer text"));
  // Shorter than the text before it, so a mere overwrite would leave a tail. The length 3 is
  // needed because a plain literal would end at the zero byte.
  EXPECT_TRUE(WriteFile(path, std::string_view("a\0b", 3)));
  EXPECT_EQ(ReadFile(path), std::string("a\0b", 3));

  EXPECT_FALSE(WriteFile(folder, "x"));       // a folder stands there
  EXPECT_FALSE(WriteFile(path + "/d", "x"));  // no folder can
  EXPECT_FALSE(ReadFile(folder));
  EXPECT_EQ(ReadFile(path), std::string("a\0b", 3));
  EXPECT_TRUE(ListFiles(DataFolder() + "/a").empty());  // nor is anything left over
}

TEST_F(Files, AreListedAndDeleted) {
  const auto folder = DataFolder() + "/mails/";
  EXPECT_TRUE(ListFiles(folder).empty());
  // Written out of order and with one file a level deeper: the list has to come back sorted and
  // without what lies in subfolders.
  for (const auto* name : {"b", "a", "below/c"}) WriteFile(folder + name, "x");
  EXPECT_EQ(ListFiles(folder), (std::vector<std::string>{"a", "b"}));
  EXPECT_TRUE(DeleteFile(folder + "a"));
  // Deleting what is already gone counts as success; only the folder below is refused.
  EXPECT_TRUE(DeleteFile(folder + "a"));
  EXPECT_FALSE(DeleteFile(folder + "below"));
  EXPECT_EQ(ListFiles(folder), std::vector<std::string>{"b"});
  EXPECT_TRUE(DeleteFolder(folder));
  EXPECT_FALSE(FileExists(folder + "below/c"));
  EXPECT_TRUE(DeleteFolder(folder));
}

TEST_F(Files, BelongToWhoeverLocksThemFirst) {
  EXPECT_TRUE(LockFile(DataFolder() + "/server/new.lock"));
  EXPECT_FALSE(LockFile(DataFolder() + "/server/new.lock"));
  EXPECT_TRUE(LockFile(DataFolder() + "/server/full.lock"));
}

TEST_F(Files, AreForNobodyElseButInAFolderThatAllShare) {
  using std::filesystem::perms;
  const auto after = [](perms before) {
    const auto folder = DataFolder() + "/of somebody";
    MakeFolder(folder);
    std::filesystem::permissions(folder, before);
    // With the mask cleared first, the 077 found afterwards can only come from KeepFromOthers. The
    // second umask call both reads that value and restores the old one.
    const auto mask = umask(0);
    KeepFromOthers(folder);
    EXPECT_EQ(umask(mask), 077u);
    return std::filesystem::status(folder).permissions();
  };
  EXPECT_EQ(after(perms(0755)), perms(0700));
  EXPECT_EQ(after(perms(01777)), perms(01777));
}

TEST_F(Files, TellTheirAge) {
  const auto path = DataFolder() + "/a";
  EXPECT_FALSE(LastWriteTime(path));
  WriteFile(path, "x");
  const auto age = std::chrono::system_clock::now() - LastWriteTime(path).value();
  EXPECT_LT(std::chrono::abs(age), std::chrono::minutes(1));
}

TEST_F(Files, MayBeginWithAMark) {
  // The three leading bytes are the UTF-8 byte order mark, which ReadText drops.
  WriteFile(DataFolder() + "/a", "\xef\xbb\xbfkey,value\n");
  EXPECT_EQ(ReadText(DataFolder() + "/a"), "key,value\n");
}

TEST_F(Files, HaveDigestsAndEntries) {
  WriteFile(DataFolder() + "/a.z", Zip("a", "text").value());
  EXPECT_EQ(ZipReader::OpenFile(DataFolder() + "/a.z").Read("a"), "text");
  EXPECT_EQ(Md5File(DataFolder() + "/a.z"), Md5(ReadFile(DataFolder() + "/a.z").value()));
}

TEST_F(Files, KeepCredentialsForTheirOwnerAlone) {
  EXPECT_FALSE(Credentials::Get("LastLoginPass"));
  EXPECT_TRUE(Credentials::Set("LastLoginPass", "old"));
  EXPECT_TRUE(Credentials::Set("a key", ""));
  EXPECT_TRUE(Credentials::Set("LastLoginPass", "two\nlines 密碼"));
  EXPECT_EQ(Credentials::Get("LastLoginPass"), "two\nlines 密碼");
  EXPECT_EQ(Credentials::Get("a key"), "");

  const auto files = ListFiles(DataFolder());
  // All keys share one file, so checking the mode of files[0] covers every credential.
  ASSERT_EQ(files.size(), 1u);
  struct stat facts {};
  stat((DataFolder() + "/" + files[0]).c_str(), &facts);
  EXPECT_EQ(facts.st_mode & 0777, 0600u);

  EXPECT_TRUE(Credentials::Remove("LastLoginPass"));
  EXPECT_FALSE(Credentials::Has("LastLoginPass"));
  EXPECT_TRUE(Credentials::Has("a key"));
}

}  // namespace
