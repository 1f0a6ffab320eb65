/*
 * Drives the bundle updater against a small web server held by the fixture and looks at what it
 * downloads, reports and leaves on the disk. Publish puts bundles and their list on the server,
 * Check runs one whole update and returns its code, and Downloads, Open and Events tell what came
 * of it. Restart drops the lists held in memory, so the next check depends on the record on the
 * disk. The last tests look at how often progress is logged and at what the download screen shows.
 */
#include <signal.h>
#include <sys/resource.h>
#include <unistd.h>

#include <algorithm>

#include "engine/device/Web.h"
#include "engine/formats/Archive.h"
#include "engine/formats/Digest.h"
#include "game/app/AssetBundleLoadingManager.h"
#include "game/app/GameEventDef_app.h"
#include "game/app/GameEventManager.h"
#include "game/app/GameGlobalVariables.h"
#include "game/assets/AppGameSettings.h"
#include "game/assets/AppResourceDownload.h"
#include "game/assets/AssetBundleUpdater.h"
#include "game/assets/GameEventDef_assets.h"
#include "game/assets/MyZarvel.h"
#include "game/assets/StreamingAssetsTool.h"
#include "game/net/AppNetworkSystem_servers.h"
#include "tests/net/Network.h"

namespace {

constexpr int kNone = 99;  // no answer

class Updater : public App {
 protected:
  using Bundles = std::map<std::string, std::string>;  // what is in them, by name

  Updater() {
    // Going past the limit on file size would end the process by this signal. Ignored, it lets the
    // write fail instead, which the case "a full disk" needs.
    signal(SIGXFSZ, SIG_IGN);
    StreamingAssetsTool::package = DataFolder() + "/package";
    AppNetworkSystem::SetupCDN("http://127.0.0.1:" + std::to_string(server.port()) + "/arpg0930/resources");
    for (const auto event : {GameEventDef::ASSET_BUNDLE_MD5_CHECK, GameEventDef::ASSET_BUNDLE_DOWNLOAD_START,
                             GameEventDef::ASSET_BUNDLE_DOWNLOAD_END, GameEventDef::CLIENT_EXCEPTION_REPORT}) {
      GameEventManager::addEventListener(event, {&caller->object(), [this](GameEvent& evt) { events.push_back(evt); }},
                                         true);
    }
  }

  static std::string Pack(const std::string& text) { return Zip("Text.txt", text).value(); }
  static std::string FileOf(const std::string& name) { return AssetBundleDownloadManager::MakeSavePath(name); }
  // The digest is that of the packed bytes as they are served, not of the list's text. A check
  // fetches it first and leaves the list alone if it has not changed.
  void PublishList(const std::string& list, int id = 9) {
    const auto packed = MyZarvel::Zip(list);
    server.Serve(std::to_string(id) + ".z", packed);
    server.Serve(std::to_string(id) + ".md5", Md5(packed));
  }
  // More lines may stand between them.
  void Publish(const Bundles& bundles, std::string list = "# all of it;\r\n") {
    for (const auto& [name, text] : bundles) {
      auto file = name;
      std::ranges::replace(file, '@', '_');
      server.Serve(file, Pack(text));
      // This packs a second time, so the digest is right only as long as Zip gives the same bytes
      // for the same text.
      list += " " + name + "," + Md5(Pack(text)) + ",more;\r\n";
    }
    PublishList(list);
  }

  // Takes a reference in order to see the callback change the code. Given kNone itself it sees no
  // change and runs all 1000 rounds, which tests use to let everything come to rest.
  static void Finish(const int& code) {
    for (int i = 0; i < 1000 && code == kNone; ++i) {
      StepOnline();
      usleep(1000);  // what is written beside the frames may wait for a busy machine
    }
  }
  // Runs one update to its end. Afterwards events holds only what this run has sent, and kNone
  // comes back if there was no answer in time. An updater that still exists is released, and a few
  // more frames pass before the next step of the test.
  int Check(bool background = false, bool double_check = false) {
    events.clear();
    int code = kNone;
    AssetBundleUpdater::StartCheckAbProcess(9, {&caller->object(), [&](int result) { code = result; }}, background,
                                            double_check);
    Finish(code);
    if (const auto updater = AssetBundleUpdater::instance) updater->Release();
    Run(0.1);
    return code;
  }
  // The next run of the game reads its lists anew.
  static void Restart() { AssetBundleUpdater::ResetAppVersionFlag(); }
  // Tells only what has come since the last call, so a call whose result is dropped skips what is
  // of no interest. Only the new names are sorted; those told before keep their places.
  std::string Downloads() {
    auto all = server.downloads();
    std::sort(all.begin() + static_cast<long>(seen), all.end());  // two come at once
    std::string names;
    for (; seen < all.size(); ++seen) names += all[seen] + " ";
    return names;
  }
  // What a bundle holds, as far as the game finds it.
  static std::string Open(const std::string& key) {
    // "none" means that the game knows of no such bundle, "broken" that it has a file from which
    // Text.txt cannot be read.
    const auto file = FindBundleFile(key);
    return file ? ZipReader::OpenFile(*file).Read("Text.txt").value_or("broken") : "none";
  }
  std::string Events(EventName kind) {
    std::string text;
    for (const auto& event : events) {
      if (event.m_name == kind) text += Join("/", event.iData, event.iValue) + " ";
    }
    return text;
  }

  peer::Server server;
  std::size_t seen = 0;
  std::vector<GameEvent> events;
  Ref<Component> caller = SceneObject::Make("Caller")->AddComponent<Component>();
};

TEST_F(Updater, FetchesWhatHasChanged) {
  Publish({{"textures/a.bytes", "a"}, {"textures/b.bytes", "b"}, {"motions/run@hero.bytes", "run"}});
  EXPECT_EQ(Check(), 0);
  EXPECT_EQ(Downloads(), "9.md5 9.z motions/run_hero.bytes textures/a.bytes textures/b.bytes ");
  EXPECT_EQ(Open("textures/a") + Open("textures/b") + Open("motions/run@hero"), "abrun");
  EXPECT_EQ(Events(GameEventDef::ASSET_BUNDLE_DOWNLOAD_START), "0/3 ");

  // The first round relies on the lists in memory, the second on those read from the disk after
  // Restart.
  for (int i = 0; i < 2; ++i) {
    EXPECT_EQ(Check(), 0);
    EXPECT_EQ(Downloads(), "9.md5 ");
    EXPECT_TRUE(events.empty());
    Restart();
  }
  Publish({{"textures/a.bytes", "a"}, {"textures/b.bytes", "new"}});
  EXPECT_EQ(Check(), 0);
  EXPECT_EQ(Downloads(), "9.md5 9.z textures/b.bytes ");
  EXPECT_EQ(Open("textures/a") + Open("textures/b") + Open("motions/run@hero"), "anewrun");
  // One of the two listed bundles was right already. The third is no longer listed, yet its file
  // stays and opens.
  EXPECT_EQ(Events(GameEventDef::ASSET_BUNDLE_DOWNLOAD_START), "1/2 ");
}

TEST_F(Updater, LosesNothingWhateverGoesWrong) {
  const std::string a = "textures/a.bytes", b = "textures/b.bytes";
  const Bundles old{{a, "old"}, {b, "old"}}, fresh{{a, std::string(5000, 'a')}, {b, std::string(5000, 'b')}};
  const auto list = [&] {
    return MyZarvel::Zip(a + "," + Md5(Pack(fresh.at(a))) + ";" + b + "," + Md5(Pack(fresh.at(b))) + ";");
  };
  // harm runs after the fresh bundles are published and spoils something; code is what Check has
  // to give then.
  struct Case {
    std::string what;
    int code;
    std::function<void()> harm;
  };
  std::vector<Case> cases{
      {"a wrong digest", -1, [&] { server.Serve(a, Pack("something else")); }},
      {"an error page", -1, [&] { server.Serve(b, "<html>not found</html>"); }},
      {"no list", -1, [&] { server.Serve("9.md5", ""), server.Serve("9.z", "x", 0); }},
      {"a damaged list", -1, [&] { server.Serve("9.md5", "x"), server.Serve("9.z", list().substr(0, 50)); }},
      {"a full disk", -2,
       [] {
         // Only the soft limit is 20 bytes. The hard one stays open, so that the test can raise
         // the limit again below.
         const rlimit full{20, RLIM_INFINITY};
         setrlimit(RLIMIT_FSIZE, &full);
       }},
      {"names that lead elsewhere", 0,
       [&] {
         // Each name is served with its right digest, so nothing but the name can keep it off the
         // disk. Such names are passed over without failing the update, hence the code 0.
         std::string names;
         for (const auto* name : {"../out.bytes", "/tmp/out.bytes", "a/../../out.bytes", "a\\out.bytes", "ver.txt"}) {
           names += std::string(name) + "," + Md5("out") + ";";
           server.Serve(name, "out");
         }
         Publish(fresh, names);
       }},
  };
  const auto size = Pack(fresh.at(a)).size();
  for (const std::size_t at : {std::size_t{0}, std::size_t{1}, size / 2, size - 1}) {
    // The position is copied, since harm runs only after this loop has ended.
    cases.push_back({"a bundle that breaks off", -1, [=, this] { server.Serve(a, Pack(fresh.at(a)), at); }});
  }
  for (const std::size_t at : {std::size_t{0}, std::size_t{4}, list().size() - 1}) {
    cases.push_back({"a list that breaks off", -1, [=, this] { server.Serve("9.z", list(), at); }});
  }

  for (const auto& [what, code, harm] : cases) {
    SCOPED_TRACE(what);
    Publish(old);
    ASSERT_EQ(Check(), 0);
    Publish(fresh);
    harm();
    EXPECT_EQ(Check(), code);
    const rlimit free{RLIM_INFINITY, RLIM_INFINITY};
    setrlimit(RLIMIT_FSIZE, &free);

    Restart();
    Publish(fresh);
    int built = kNone;
    AssetBundleUpdater::StartInit({&caller->object(), [&](int result) { built = result; }});
    Finish(built);
    for (const auto& [name, text] : fresh) {
      // Before the next check a bundle may be old or new, but it has to be whole: "none" and
      // "broken" both fail here.
      const auto found = Open(name.substr(0, name.find('.')));
      EXPECT_TRUE(found == "old" || found == text) << found;
    }
    EXPECT_EQ(Check(), 0);
    for (const auto& [name, text] : fresh) EXPECT_EQ(Open(name.substr(0, name.find('.'))), text);
    // These are the complete contents of both folders, so half-written files and those with names
    // that lead elsewhere would show up here.
    EXPECT_EQ(ListFiles(DataFolder()), (std::vector<std::string>{"9.z", "ab.txt", "ver.txt"}));
    EXPECT_EQ(ListFiles(DataFolder() + "/textures"), (std::vector<std::string>{"a.bytes", "b.bytes"}));
  }
}

TEST_F(Updater, StopsAtAFailureUnlessInTheBackground) {
  for (const bool background : {false, true}) {
    Publish({{"a.bytes", "1"}, {"b.bytes", "1"}, {"c.bytes", "1"}, {"d.bytes", "1"}});
    for (const auto* name : {"a.bytes", "b.bytes"}) server.Serve(name, "broken");
    EXPECT_EQ(Check(background), -1);
    // In the foreground the first broken bundle ends the run, and d does not arrive. In the
    // background both failures are reported and the rest still comes. The code is -1 either way.
    EXPECT_EQ(Open("d"), background ? "1" : "none");
    const auto failures =
        std::ranges::count(events, GameEventDef::CLIENT_EXCEPTION_REPORT, [](auto& e) { return e.m_name; });
    EXPECT_EQ(failures, background ? 2 : 1);
  }
}

TEST_F(Updater, FetchesAnewWhatIsBrokenOnTheDevice) {
  const Bundles all{{"a.bytes", "a"}, {"b.bytes", "b"}, {"c.bytes", "c"}};
  Publish(all);
  ASSERT_EQ(Check(), 0);
  Downloads();
  // The record still holds the right digest for this file, so a plain check sees nothing wrong.
  // Only with double_check are the files themselves read.
  WriteFile(FileOf("a.bytes"), "broken");
  EXPECT_EQ(Check(), 0);
  EXPECT_EQ(Downloads(), "9.md5 ");  // nobody has looked
  EXPECT_EQ(Check(false, true), 0);
  EXPECT_EQ(Downloads(), "9.md5 a.bytes ");
  EXPECT_EQ(Events(GameEventDef::ASSET_BUNDLE_MD5_CHECK), "3/3 ");

  WriteFile(FileOf("c.bytes"), "broken");
  server.Serve("c.bytes", "not now");
  EXPECT_EQ(Check(false, true), -1);
  Restart();
  Publish(all);
  Downloads();
  // A plain check this time, after a Restart: c has to be missing from the record on the disk, or
  // it would not be fetched.
  EXPECT_EQ(Check(), 0);
  EXPECT_EQ(Downloads(), "9.md5 c.bytes ");  // what was found broken is not forgotten

  WriteFile(FileOf("b.bytes"), "broken");
  ForgetBundleFile("b");  // as who could not open it does
  EXPECT_EQ(Open("b"), "none");
  Restart();
  EXPECT_EQ(Check(), 0);
  EXPECT_EQ(Downloads(), "9.md5 b.bytes ");
  EXPECT_EQ(Open("a") + Open("b") + Open("c"), "abc");

  DeleteFile(FileOf("a.bytes"));
  // Writing a file below it makes a.bytes a folder, which the update has to clear away before the
  // bundle can take its place.
  WriteFile(FileOf("a.bytes") + "/a", "a folder in its place");
  EXPECT_EQ(Check(false, true), 0);
  EXPECT_EQ(Open("a"), "a");
}

TEST_F(Updater, MendsAListThatWasWrittenHalf) {
  Publish({{"a.bytes", "a"}, {"b.bytes", "b"}});
  ASSERT_EQ(Check(), 0);
  const auto list = ReadFile(DataFolder() + "/ab.txt").value();
  // Cuts the record at every third byte, starting with an empty one. The first check mends it; the
  // second, after another Restart, has to find nothing to do.
  for (std::size_t at = 0; at < list.size(); at += 3) {
    WriteFile(DataFolder() + "/ab.txt", list.substr(0, at));
    Restart();
    ASSERT_EQ(Check(), 0) << at;
    Restart();
    Downloads();
    ASSERT_EQ(Check(), 0) << at;
    ASSERT_TRUE(events.empty()) << at;  // all is known again
    ASSERT_EQ(Open("a") + Open("b"), "ab") << at;
  }
}

TEST_F(Updater, DeletesWhatWasWrittenHalf) {
  // The name carries the number of the process that writes the file. No process has the number
  // 999999999, so that file is a leftover and goes. This process is still running, so its own file
  // stays, as does the one without a number.
  const auto folder = DataFolder() + "/textures/", mine = folder + "." + std::to_string(getpid()) + "-1.new";
  for (const auto& file : {folder + ".999999999-1.new", folder + ".new", mine}) WriteFile(file, "half");
  Publish({});
  ASSERT_EQ(Check(), 0);
  EXPECT_FALSE(FileExists(folder + ".999999999-1.new"));
  EXPECT_TRUE(FileExists(folder + ".new") && FileExists(mine));  // still being written, or something else
}

TEST_F(Updater, KnowsWhatTheApplicationBringsAlong) {
  WriteFile(StreamingAssetsTool::BuildStreamingAssetFilePath("0.txt", true), "a.bytes,1;b.bytes,2;");
  WriteFile(StreamingAssetsTool::BuildStreamingAssetFilePath("a.bytes", true), Pack("packaged"));
  // Entries may be parted by a semicolon with or without a line break, and b.bytes stands here
  // twice, first with 0 and then with 4.
  WriteFile(DataFolder() + "/ab.txt", "b.bytes,0;\r\nc.bytes,3; b.bytes,4");
  WriteFile(FileOf("unlisted.bytes"), Pack("unlisted"));
  int answers = 0;
  const Callback<int> count(&caller->object(), [&](int) { ++answers; });
  AssetBundleUpdater::StartInit(count);
  Finish(kNone);
  AssetBundleUpdater::SaveAppVersionToCache();
  AssetBundleUpdater::StartInit(count);
  Finish(kNone);
  EXPECT_EQ(answers, 1);
  // unlisted.bytes lies on the disk but in no list, so it counts as not there.
  EXPECT_EQ(Open("a") + Open("unlisted"), "packagednone");
  EXPECT_TRUE(AssetBundleUpdater::CheckAbInfoExists(" B.bytes "));
  // The last entry wins, so b.bytes has 4, and the record also goes before the 2 of the package.
  // What only the package lists, a.bytes with 1, is added at the end.
  EXPECT_EQ(ReadFile(DataFolder() + "/ab.txt"), "b.bytes,4;\r\nc.bytes,3;\r\na.bytes,1;\r\n");
}

TEST_F(Updater, DropsTheSettingsOfAnOlderApplication) {
  GameGlobalVariables::m_svn_revision = 2;
  Publish({{"settings/a.bytes", "old"}, {"a.bytes", "a"}});
  ASSERT_EQ(Check(), 0);
  Downloads();
  AssetBundleUpdater::SaveAppVersionToCache();
  AssetBundleUpdater::CheckAndDeleteOldSettings();
  EXPECT_EQ(Open("settings/a"), "old");

  GameGlobalVariables::m_svn_revision = 3;
  AssetBundleUpdater::CheckAndDeleteOldSettings();
  EXPECT_FALSE(FileExists(FileOf("settings/a.bytes")));
  EXPECT_EQ(Check(), 0);
  EXPECT_EQ(Downloads(), "9.md5 settings/a.bytes ");

  // Revision 3 has not been saved, so the clean-up runs once more. It finds the file gone already
  // and still has to drop its entry from the record, or the check would not fetch it.
  DeleteFile(FileOf("settings/a.bytes"));  // the game ended while it did this
  AssetBundleUpdater::CheckAndDeleteOldSettings();
  EXPECT_EQ(Check(), 0);
  EXPECT_EQ(Downloads(), "9.md5 settings/a.bytes ");
}

TEST_F(Updater, GivesWayToTheNextRun) {
  Publish({{"a.bytes", "a"}});
  std::string answers;
  const auto call = [&](const std::string& name) {
    return Callback<int>(&caller->object(), [&, name](int code) { answers += name + std::to_string(code) + " "; });
  };
  AssetBundleUpdater::StartInit(call("init"));
  Frame::Run(1 / 60.0f);  // the record is still being built
  AssetBundleUpdater::StartCheckAbProcess(9, call("first"), false, false);
  for (int i = 0; i < 5; ++i) Frame::Run(1 / 60.0f);
  AssetBundleUpdater::StartCheckAbProcess(9, call("second"), false, false);
  // Starting the third run ends the second at once: it is answered with 0 although no frame has
  // passed since it began.
  AssetBundleUpdater::StartCheckAbProcess(9, call("third"), false, false);
  EXPECT_EQ(answers, "init0 first0 second0 ");
  Finish(kNone);
  EXPECT_EQ(answers, "init0 first0 second0 third0 ");
  AssetBundleUpdater::StopProcess();
  EXPECT_FALSE(AssetBundleUpdater::instance);
  EXPECT_EQ(Open("a"), "a");
}

// ---- What is told of it

using DownloadLog = Network;

TEST_F(DownloadLog, GrowsRareWithTime) {
  OpenSession();
  GameGlobalVariables::m_ab_cache_folder = DataFolder();
  AppNetworkSystem::SetupCDN("http://127.0.0.1:" + std::to_string(server.port()) + "/arpg0930/resources");
  const std::string bytes(2000, 'x');
  std::string list;
  for (int i = 10; i < 40; ++i) {
    const auto name = std::to_string(i) + ".bytes";
    server.Serve(name, bytes);
    list += name + "," + Md5(bytes) + ";";
  }
  server.Serve("9.z", MyZarvel::Zip(list));
  int code = kNone;
  AssetBundleUpdater::StartCheckAbProcess(9, {&caller, [&](int result) { code = result; }}, true, false);
  for (int i = 0; i < 1000 && code == kNone; ++i) {
    Web::Wait(1);
    Beside::Finish();
    usleep(1000);
    Frame::Run(5);  // so each bundle takes fifteen seconds or more
  }
  EXPECT_EQ(code, 0);
  Finish();
  std::string counts;
  Json::Value last;
  for (const auto& request : server.requests()) {
    if (request.operation != "AddDlLogHandler") continue;
    last = request.json;
    counts += std::to_string(last["dl_cnt"].Int()) + " ";
  }
  // The first eleven bundles are logged one by one and the later ones only now and then, but the
  // log still ends with the full count.
  EXPECT_TRUE(counts.starts_with("1 2 3 4 5 6 7 8 9 10 11 ") && counts.ends_with(" 30 ")) << counts;
  EXPECT_LE(std::ranges::count(counts, ' '), 22) << "then two for each three bundles, or fewer: " << counts;
  EXPECT_EQ(last["dl_type"].Int(), 9);
  EXPECT_EQ(last["dl_cnt_max"].Int(), 30);
  // Whole kilobytes: 60000 / 1024 gives 58.
  EXPECT_EQ(last["dl_kb"].Int(), 30 * 2000 / 1024);
}

TEST_F(Updater, ShowsHowItGoes) {
  SceneObject::Make("Settings")->AddComponent<AppGameSettings>();
  std::vector<GameEvent> boxes;
  GameEventManager::addEventListener(GameEventDef::MESSAGE_BOX_SHOW,
                                     {&caller->object(), [&](GameEvent& evt) { boxes.push_back(evt); }}, true);
  struct Case {
    bool downloads;
    const char* served;
    int code;
    bool reset;
  };
  // The answer is 1 with downloads switched off, -1 for a broken bundle and 0 when all went well.
  // After a failure, reset decides whether the message box has a callback for yes.
  for (const auto& [downloads, served, code, reset] : {Case{false, "", 1, true}, Case{true, "broken", -1, false},
                                                       Case{true, "broken", -1, true}, Case{true, nullptr, 0, true}}) {
    boxes.clear();
    Publish({{"a.bytes", "a"}});
    if (served) server.Serve("a.bytes", served);
    GameGlobalVariables::m_bDownloadAB = downloads;
    GameGlobalVariables::ShowSmallPackageTips = true;
    int result = kNone;
    // Both are static and have to be set before the scene is loaded, since the screen that it
    // brings works with them.
    AppResourceDownload::m_reset_app_when_failed = reset;
    AppResourceDownload::m_callback = {&caller->object(), [&](int got) { result = got; }};
    Scenes::LoadAdditive("AppResourceDownload");
    Frame::Run(1 / 60.0f);
    const auto screen = SceneObject::FindComponent<AppResourceDownload>();
    EXPECT_TRUE(screen->m_node_teaching_tips->active());
    EXPECT_FALSE(GameGlobalVariables::ShowSmallPackageTips);
    Finish(result);
    EXPECT_EQ(result, code);
    // The reference turns false because the screen has gone by the time of the answer.
    EXPECT_FALSE(screen);
    ASSERT_EQ(boxes.size(), code < 0 ? 1u : 0u);
    for (const auto& box : boxes) EXPECT_EQ(static_cast<bool>(box.btn_yes_callback), reset);
  }
  GameEvent evt(GameEventDef::ASSET_BUNDLE_DOWNLOAD_END);
  evt.iData = 3;
  EXPECT_EQ(AppResourceDownload::ProgressText(evt), "( 3/0 ) ");
  evt.fData = 512.04f;
  evt.fValue = 6.6f;
  // 512.04 is shown with one decimal and 6.6 s becomes 7; without these two values only the count
  // appears, as above.
  EXPECT_EQ(AppResourceDownload::ProgressText(evt), "( 3/0 ) 512.0 KB/s 7 s left");
}

}  // namespace
