/*
 * Runs the game from its first scene to the login and back and checks what survives the changes of
 * scene. The tests also take away the server, pause the game for a while and ask for scene bundles
 * that overlap. Listeners and callbacks write into the globals news, boxes and loaded, which
 * outlive a test, so they are cleared before they are used again.
 */
#include "engine/device/Device.h"
#include "engine/device/Web.h"
#include "engine/ui/UILabel.h"
#include "game/app/AppExceptionManager.h"
#include "game/app/AppManager.h"
#include "game/app/AppPlayerPrefs.h"
#include "game/app/AppTime.h"
#include "game/app/GameEventDef_app.h"
#include "game/app/GameEventManager.h"
#include "game/app/GameGlobalVariables.h"
#include "game/app/SoundManager.h"
#include "game/app/WWWTestTool.h"
#include "game/assets/AppGameSettings.h"
#include "game/assets/AppSceneLoader.h"
#include "game/data/LanguageStringTable.h"
#include "game/data/StringTable.h"
#include "game/net/AppNetworkSystem_servers.h"
#include "game/net/GameEventDef_net.h"
#include "game/net/ServerSetting.h"
#include "game/ui/MessageBoxManager.h"
#include "peer/Server.h"
#include "tests/app/App.h"

namespace {

class Start : public App {
 protected:
  static bool AtLogin() { return Scenes::Active() == "AppLoginUI"; }
  static bool StartGame() {
    Scenes::Load("AppSplashUI");
    return RunUntil(AtLogin);
  }
};

TEST_F(Start, LeadsFromTheFirstSceneToTheLogin) {
  // Written before the first scene loads, because the start reads the language and the music
  // switch from it.
  WriteFile(DataFolder() + "/AppPlayerPrefs/0.txt", "LANGUAGE,tw\nMusicOn,0\n");
  Scenes::Load("AppSplashUI");
  ASSERT_TRUE(RunUntil([] { return Scenes::Active() == "AppStartup"; }));
  EXPECT_TRUE(SceneObject::Find("UI Root (2D) - SplashUI"));
  ASSERT_TRUE(RunUntil(AtLogin));
  EXPECT_FALSE(SceneObject::Find("UI Root (2D) - SplashUI"));

  EXPECT_FALSE(GameGlobalVariables::m_bOfflineMode);
  EXPECT_TRUE(GameGlobalVariables::m_bInGameService);
  EXPECT_GE(GameGlobalVariables::m_reserveMenuResCnt, 4);
  EXPECT_EQ(GameGlobalVariables::m_currentLanguageId, "tw");
  EXPECT_EQ(LanguageStringTable::GetText("ACTIVITIES_25_BUTTON_BUY"), "購買");
  const auto question = SceneObject::FindComponent<MessageBoxManager>()->m_NodeYesNoBox;
  EXPECT_EQ(question->FindChild("Button - OnClickConfirm")->GetComponentInChildren<UILabel>()->text(), "好");
  EXPECT_NE(StringTable::GetStringByKey("NETWORK_ERROR"), "UNDEFINED");
  EXPECT_FALSE(SoundManager::GetMusicOn());
  EXPECT_TRUE(AppGameSettings::instance);  // lives on, with what else the whole run needs
  EXPECT_TRUE(AppExceptionManager::Instance);
}

std::string news;
void Tell(GameEvent& evt) { news += evt.m_name == GameEventDef::MESSAGE_BOX_SHOW ? "box " : "resume "; }
void Fail(GameEvent&) { throw std::runtime_error("on purpose"); }

TEST_F(Start, FindsTheWayBackToTheLoginFromAPausedFight) {
  ASSERT_TRUE(StartGame());
  // The last argument lets a listener outlive the scene: Tell is added with false and must be gone
  // after the way back. Fail throws whenever its event is sent, which must not stop the return.
  GameEventManager::addEventListener(GameEventDef::CHAT_ROOM_INITIAL, &Fail, true);
  GameEventManager::addEventListener(GameEventDef::LOADING_PROGRESS_MSG_DEBUG, &Tell, false);
  // At scale 0 game time stands still, so a way back that waited for it would never arrive.
  Time::scale = 0;
  AppManager::BackToLoginStage();
  ASSERT_TRUE(RunUntil([] { return Scenes::Active() == "ReadyToLoginStage"; }));
  EXPECT_TRUE(RunUntil(AtLogin));
  dispatchEvent(GameEventDef::LOADING_PROGRESS_MSG_DEBUG);
  EXPECT_EQ(news, "");  // the old scene's listeners are gone
}

std::vector<GameEvent> boxes;
void Keep(GameEvent& evt) { boxes.push_back(evt); }

TEST_F(Start, LosesItsServerAndReturnsToTheLogin) {
  // Held by pointer so that it can vanish in the middle of the test and come back on the same
  // port, which keeps the address in the settings valid.
  auto server = std::make_unique<peer::Server>();
  ServerSetting::Get().port = server->port();
  ASSERT_TRUE(StartGame());
  GameEventManager::addEventListener(GameEventDef::MESSAGE_BOX_SHOW, &Keep, true);
  // 1 stands for no answer yet; the callback overwrites it, and 0 means that the session is open.
  // It is set back for the second pass.
  int code = 1;
  const _OnResponseCallback open(AppGameSettings::instance.get(),
                                 [&](const auto&, int answer, auto&) { code = answer; });
  const auto wait = [](const std::function<bool()>& done) { return RunUntil([&] { return Web::Wait(1) && done(); }); };
  for (const float speed : {1.0f, 0.0f}) {  // the second time out of a paused fight
    if (!server) server = std::make_unique<peer::Server>(ServerSetting::Get().port);
    WWWTestTool portal;
    portal.Setup(AppNetworkSystem::GetServerListUrl(), {});
    portal.StartWork();
    ASSERT_TRUE(wait([&] { return !portal.IsWorking(); }));
    const auto row = WriteJson(ReadJson<Json::Value>(portal.text())["rows"][0]);
    AppNetworkSystem::SetupGameServer(MakeRow(ReadJson<t_server_list>(row)));
    AppNetworkSystem::SessionTest(open);
    ASSERT_TRUE(wait([&] { return code == 0; }));

    // Has to go before the refresh, whose request then finds nobody and brings up the box.
    server.reset();
    Time::scale = speed;
    AppNetworkSystem::RefreshAccountSession();
    ASSERT_TRUE(wait([] { return !boxes.empty(); }));
    EXPECT_EQ(boxes[0].strData, StringTable::ConvertErrorCode(-9993, ""));
    EXPECT_TRUE(AtLogin());
    boxes[0].btn_yes_callback();
    ASSERT_TRUE(RunUntil([] { return Scenes::Active() == "ReadyToLoginStage"; }));
    EXPECT_TRUE(RunUntil(AtLogin));
    boxes.clear();
    code = 1;
  }
}

TEST_F(Start, MeasuresHowLongThePlayerWasAway) {
  const peer::Server portal;
  ServerSetting::Get().port = portal.port();
  ASSERT_TRUE(StartGame());
  GameEventManager::addEventListener(GameEventDef::ON_APPLICATION_PAUSE_RESUME, &Tell, true);
  GameEventManager::addEventListener(GameEventDef::MESSAGE_BOX_SHOW, &Tell, true);
  // Gives what was heard while the player was away for so many seconds, followed by the scene he
  // ends up in.
  const auto leave = [](float seconds, Device::Network network) {
    news.clear();
    Device::assume_network = network;
    // Leaves the file dirty, so that the check after the pause shows that pausing writes it.
    AppPlayerPrefsFile::SetString("changed", ToText(seconds));
    Frame::Pause(true);
    EXPECT_FALSE(AppPlayerPrefsFile::IsDirty());
    // The clock jumps eight hours ahead, yet 4 seconds away still count as 4: nothing is heard.
    AppTime::SetupCurrentTime(AppTime::CurrentTime() + 8 * 3600);  // an answer brings the server's clock
    Frame::Run(seconds);
    Frame::Pause(false);
    Run(0.1);
    return news + Scenes::Active();
  };
  using enum Device::Network;
  EXPECT_EQ(leave(3600, kLocal), "AppLoginUI");
  Scenes::Load("stage_menu");
  Run(0.1);
  EXPECT_EQ(leave(4, kLocal), "stage_menu");
  // Just under ten minutes the player stays in the scene, with a resume event or, without a
  // network, a box. Just over it he is taken to the login.
  EXPECT_EQ(leave(599, kOther), "resume stage_menu");
  EXPECT_EQ(leave(599, kNone), "box stage_menu");
  EXPECT_EQ(leave(601, kNone), "box AppLoginUI");
}

std::string loaded;
void OnLoaded(const std::string& bundle, const BundlePtr&) {
  loaded += bundle + " ";
  // Asks for "c" from inside the callback of "a". That works, while "b", asked for when "a" was
  // still on its way, never arrives.
  if (bundle == "scene/a") AppSceneLoader::StartLoadSceneAssetBundle("c", &OnLoaded);
}

TEST_F(Start, LoadsOneSceneBundleAtATime) {
  AppSceneLoader::StartLoadSceneAssetBundle("a", &OnLoaded);
  AppSceneLoader::StartLoadSceneAssetBundle("b", &OnLoaded);
  Run(0.1);
  EXPECT_EQ(loaded, "scene/a scene/c ");

  loaded.clear();
  AppSceneLoader::StartLoadSceneAssetBundle("d", &OnLoaded);
  // Drops "d", so its callback never comes and "e" need not wait for it.
  AppSceneLoader::ReleaseAllSceneAB();  // the player goes back to the login meanwhile
  AppSceneLoader::StartLoadSceneAssetBundle("e", &OnLoaded);
  Run(0.1);
  EXPECT_EQ(loaded, "scene/e ");
}

}  // namespace
