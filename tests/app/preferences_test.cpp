/*
 * Checks the preferences kept as text files: how lines are read and written, which table a key
 * belongs to before and after a login, and what becomes of the files when the disk or the process
 * fails. One table serves the device and the other the account, and both are static, so a test
 * calls Init to read them from the disk again. The last tests kill a second process while it
 * saves, and pack texts.
 */
#include "game/app/AppPlayerPrefs.h"
#include "game/app/GameGlobalVariables.h"
#include "game/start/ApplicationPauseChecker.h"
#include "tests/app/App.h"
#include "tests/app/Child.h"

namespace {

class Preferences : public App {
 protected:
  static std::string Path(const std::string& name) { return DataFolder() + "/AppPlayerPrefs/" + name; }
  // The code and the account must be set before the two Init calls, which choose and read the
  // files by them.
  static void Login(const std::string& code, const std::string& account) {
    GameGlobalVariables::account_code = code;
    AppPlayerPrefs::SetAccount(account);
    AccountPrefsFile::Init();
    AppPlayerPrefsFile::Init();
  }
};

TEST_F(Preferences, AreLinesThatPeopleCanRead) {
  // The text mixes a byte order mark, spaces and three kinds of line ends. A line is split at its
  // first comma only, so the value of team keeps its own. Lines without a comma or without a key
  // are dropped.
  WriteFile(Path("0.txt"), "\xef\xbb\xbf b , 2 \r\nteam,{\"a\":1,\"b\":[1,2]}\rno comma\n,nobody\nempty,\nb,3");
  AppPlayerPrefsFile::Init();
  // The key b occurs twice, and the later line wins.
  EXPECT_EQ(AppPlayerPrefsFile::GetInt("b"), 3);
  EXPECT_EQ(AppPlayerPrefsFile::GetString("team"), "{\"a\":1,\"b\":[1,2]}");
  EXPECT_TRUE(AppPlayerPrefsFile::HasKey("empty"));
  EXPECT_EQ(AppPlayerPrefsFile::GetInt("empty", 5), 5);
  // A text that is no number reads as 0, while an empty one gives the default.
  EXPECT_EQ(AppPlayerPrefsFile::GetInt("team", 5), 0);

  AppPlayerPrefsFile::SetString("a", "  two\nlines ");
  AppPlayerPrefsFile::SetFloat("volume", 0.5f);
  AppPlayerPrefsFile::SaveFile();
  // Keys are written in order, and the line break inside a value has become a space, as it would
  // otherwise begin a new line.
  EXPECT_EQ(ReadFile(Path("0.txt")), "0,\na,two lines\nb,3\nempty,\nteam,{\"a\":1,\"b\":[1,2]}\nvolume,0.5\n");
  EXPECT_EQ(AppPlayerPrefsFile::GetFloat("volume"), 0.5f);

  // An empty key is refused, so there is nothing to save.
  AppPlayerPrefsFile::SetString("", "nothing");
  EXPECT_FALSE(AppPlayerPrefsFile::IsDirty());
}

TEST_F(Preferences, OfBothTablesOutliveTheLogin) {
  AccountPrefsFile::Init();
  AppPlayerPrefsFile::Init();
  AppPlayerPrefsFile::SetString("LANGUAGE", "tw");
  AccountPrefsFile::SetString("early", "1");  // there is no account yet
  AppPlayerPrefs::Save();
  // This value exists only in memory when the login reads the tables again, and it must not get
  // lost.
  AppPlayerPrefsFile::SetString("LastLoginServerCode", "7");  // not saved yet

  Login("ABC", "guid-1");
  AccountPrefsFile::SetInt("Team1_2", 3);
  EXPECT_FALSE(AccountPrefsFile::HasKey("LANGUAGE"));
  Login("DEF", "guid-2");
  EXPECT_FALSE(AccountPrefsFile::HasKey("Team1_2"));
  Login("ABC", "guid-1");
  EXPECT_EQ(AccountPrefsFile::GetInt("Team1_2"), 3);
  EXPECT_EQ(AccountPrefsFile::GetString("ABC"), "guid-1");
  for (const auto* key : {"LANGUAGE", "early", "LastLoginServerCode", "ABC"}) {
    EXPECT_TRUE(AppPlayerPrefsFile::HasKey(key)) << key;
  }
}

TEST_F(Preferences, StayInTheirFolderAndWaitForSpace) {
  // The code becomes part of a file name, so it must not lead out of the folder. Both files have
  // to be found inside it.
  Login("../../outside", "guid");
  AccountPrefsFile::SetString("a", "1");
  EXPECT_TRUE(AccountPrefsFile::SaveFile());
  EXPECT_EQ(ListFiles(Path("")).size(), 2u);

  AccountPrefsFile::SetString("a", "2");
  DeleteFolder(Path(""));
  // A file in the folder's place makes saving fail. The change must stay pending, so that the next
  // attempt writes it once the way is free.
  WriteFile(DataFolder() + "/AppPlayerPrefs", "in the way");
  EXPECT_FALSE(AccountPrefsFile::SaveFile());
  DeleteFile(DataFolder() + "/AppPlayerPrefs");
  EXPECT_TRUE(AccountPrefsFile::SaveFile());
  EXPECT_EQ(ListFiles(Path("")).size(), 1u);
}

TEST_F(Preferences, AreSavedSoonWithoutLosingAFileThatCannotBeRead) {
  // What cannot be read is moved aside under another name before a new file is saved in its place.
  WriteFile(Path("0.txt/old"), "old");  // a folder where the file should be
  AppPlayerPrefsFile::Init();
  EXPECT_EQ(ReadFile(Path("0.txt.unreadable/old")), "old");
  const auto saving = SceneObject::Make("saving");
  saving->AddComponent<ApplicationPauseChecker>();
  AppPlayerPrefsFile::SetString("LANGUAGE", "tw");
  Run(1.1);
  EXPECT_EQ(ReadFile(Path("0.txt")), "0,\nLANGUAGE,tw\n");
}

TEST_F(Preferences, OutliveAKillWhileTheyAreSaved) {
  if (Child::IsOne()) {
    // The child has a data folder of its own at first. It must turn to the parent's before it
    // reads, so that both use the same file and LANGUAGE is carried along.
    setenv("FIVEFOLD_DATA", Child::Word().c_str(), 1);
    AppPlayerPrefsFile::Init();
    while (true) {
      AppPlayerPrefsFile::SetString("team", std::string(20'000, 'y'));
      AppPlayerPrefsFile::SaveFile();
    }
  }
  AppPlayerPrefsFile::SetString("LANGUAGE", "tw");
  for (int i = 0; i < 40; ++i) {
    // The parent writes x in each round, so a y in the file can only come from this round's child.
    AppPlayerPrefsFile::SetString("team", std::string(20'000, 'x'));
    AppPlayerPrefsFile::SaveFile();
    const Child game(DataFolder());
    const auto has_saved = [] { return ReadFile(Path("0.txt"))->find("team,y") != std::string::npos; };
    while (!game.IsDone() && !has_saved()) usleep(1000);
    // The kill comes from 0 to 1,950 microseconds later, in steps of 50, to hit different moments
    // of a save.
    usleep(i * 50);
    game.Kill();
    // Waits until the process is really gone, so that it cannot write while the file is read.
    game.Wait();
    AppPlayerPrefsFile::Init();
    ASSERT_EQ(AppPlayerPrefsFile::GetString("LANGUAGE"), "tw");
    // A half-written file would have lost LANGUAGE or part of the 20,000 letters.
    ASSERT_EQ(AppPlayerPrefsFile::GetString("team"), std::string(20'000, 'y'));
  }
}

TEST_F(Preferences, PackTexts) {
  for (const std::string text : {"", "a", "折 and 折"}) {
    EXPECT_EQ(AppPlayerPrefsFile::FromZipBase(AppPlayerPrefsFile::ToZipBase(text)), text);
  }
  EXPECT_EQ(AppPlayerPrefsFile::FromZipBase(""), "");
  // Input that cannot be unpacked gives an empty text and does not throw.
  EXPECT_EQ(AppPlayerPrefsFile::FromZipBase("no gzip"), "");
}

}  // namespace
