/*
 * Follows a login through outside channels at three levels. The first test plays it from the
 * splash scene to the chosen player name, once for each channel and against a server of its own.
 * The second group hands the game answers as the native kits would give them and compares the
 * events that follow. The last one feeds the token checks with prepared server answers. The latter
 * two groups share the text told, which therefore has to be emptied between the cases.
 */
#include "game/net/operations/channels.h"

#include "engine/core/Log.h"
#include "engine/device/Device.h"
#include "engine/device/Input.h"
#include "engine/ui/UIInput.h"
#include "engine/ui/UITapArea.h"
#include "game/login/AppNetworkSystem_channels.h"
#include "game/login/DevFennSDKTools.h"
#include "game/login/DevLumoSDK.h"
#include "game/login/DevYurnSDKTools.h"
#include "game/login/GameEventDef_login.h"
#include "game/login/NativeSdk.h"
#include "game/net/GameEventDef_net.h"
#include "game/start/AppStartup.h"
#include "tests/net/Network.h"

namespace {

// One run of the login test. The name serves twice: it is a part of the operation that the server
// is asked for, "CheckChannelToken" + name + "Handler", and it ends the test's own name, where
// googletest takes only letters, digits and underscores.
struct Channel {
  const char* name;
  CHANNEL_TYPE type;
  const char* uid;  // how the player's name there begins
};

class ChannelLogin : public App, public testing::WithParamInterface<Channel> {
 protected:
  ChannelLogin() {
    ServerSetting::Get().port = server.port();
    Device::assume_network = Device::Network::kLocal;
    // Scenes are built as usual, but an AppStartup among their root objects gets the channel of
    // this run before the scene is handed on. This has to be in place before the test loads its
    // first scene.
    Scenes::make = [](const std::string& name) {
      auto objects = SceneLoader::Make(name);
      for (auto& tree : *objects) {
        if (const auto start = tree->GetComponent<AppStartup>()) start->m_ChannelLogin = GetParam().type;
      }
      return objects;
    };
    // Takes lines of all kinds, not just errors, since the test later searches them for the token.
    AddLogListener({&ear, [this](LogKind, const std::string& line) { log += line + "\n"; }});
  }
  static bool Shows(const char* name) { return SceneObject::Find(name) != nullptr; }
  // Finds the first request with this operation, or null. The pointer leads into the member
  // requests, which each call fills anew, so it holds only until the next call.
  const peer::Server::Request* Asked(const std::string& operation) {
    requests = server.requests();
    const auto found = std::ranges::find(requests, operation, &peer::Server::Request::operation);
    return found == requests.end() ? nullptr : &*found;
  }

  peer::Server server;
  std::vector<peer::Server::Request> requests;
  Listener ear;
  std::string log;
};

// The first login is refused on purpose and the second goes through, so the way back to the
// channel's panel is walked as well.
TEST_P(ChannelLogin, LeadsFromTheFirstSceneToTheServersWelcome) {
  const auto& channel = GetParam();
  Scenes::Load("AppSplashUI");
  ASSERT_TRUE(Until([] { return Shows("objNews"); }));
  SceneObject::Find("AppLoginUI")->Send("OnClick_ShowChannelLoginUI");
  ASSERT_TRUE(Until([] { return Shows("m_objChannelLogin"); }));
  // The refusal meets the session, a step behind the token check, so the token is checked once in
  // vain and once more for the next try.
  server.Spoil("SessionHandler", peer::Fault::kRefusal);
  SceneObject::Find("AppLoginUI")->Send("OnClick_Login");
  // First the bar has to appear, then to go. Waiting only for its absence would be over at once,
  // before the login has begun.
  ASSERT_TRUE(Until([] { return Shows("objUpdaterBar"); }));
  ASSERT_TRUE(Until([] { return !Shows("objUpdaterBar"); }));
  EXPECT_TRUE(Shows("m_objChannelLogin"));  // for another try
  // Taps whatever of the three can be touched at the moment, so the order in which box, "0-uk" and
  // login button appear does not matter. Until calls it again and again, and it is done when the
  // server has given an account.
  const auto knocks_on = [] {
    for (const auto* button : {"m_NodeNormalBox/Button - OnClickConfirm", "0-uk", "Button - OnClick_Login"}) {
      if (const auto place = UIEvents::PlaceOf(SceneObject::Find(button))) Tap(*place);
    }
    return !GameGlobalVariables::account_guid.empty();
  };
  ASSERT_TRUE(Until(knocks_on)) << log;

  const auto* check = Asked(std::string("CheckChannelToken") + channel.name + "Handler");
  ASSERT_TRUE(check);
  // Counts in the list that Asked has just fetched. Two means one check for the refused login and
  // one for the other, so a login that asks twice fails here.
  EXPECT_EQ(std::ranges::count(requests, check->operation, &peer::Server::Request::operation), 2);  // one a login
  EXPECT_EQ(check->json["channel_id"].Int(), static_cast<int>(channel.type));
  EXPECT_TRUE(AppNetworkSystem::ChannelUid.starts_with(channel.uid)) << AppNetworkSystem::ChannelUid;
  // The token opens the player's account, so no line of the log may contain it.
  EXPECT_EQ(log.find(check->json["channel_token"].Text()), log.npos);

  // Nobody has invited anybody yet, and advertisers hear of new players only in their own network.
  EXPECT_FALSE(Asked("FbLoginCheckHandler"));
  ASSERT_TRUE(Until([] { return Shows("inputNameByDeviceId"); }));
  SceneObject::Find("inputNameByDeviceId")->GetComponent<UIInput>()->SetValue("Keeper");
  SceneObject::Find("AppLoginUI")->Send("OnClick_ApplyUserName");
  EXPECT_TRUE(Until([] { return GameGlobalVariables::account_username == "Keeper"; }));
  EXPECT_FALSE(Shows("m_objChannelLogin"));
  // Lets requests under way come to their end. Otherwise a missing "graph/activities" could just
  // mean that it has not been sent yet.
  Until([] { return !Web::Busy(); });
  EXPECT_EQ(Asked("graph/activities") != nullptr, channel.type == CHANNEL_TYPE::Facebook);
}

INSTANTIATE_TEST_SUITE_P(By, ChannelLogin,
                         testing::Values(Channel{"Lumo", CHANNEL_TYPE::DevLumo, "lumo"},
                                         Channel{"Brenlo", CHANNEL_TYPE::Brenlo, "brenlo"},
                                         Channel{"Facebook", CHANNEL_TYPE::Facebook, "5001"}),
                         [](const auto& info) { return std::string(info.param.name); });

// ---- The kits

std::string told;  // "DEV_FENN_LOGIN_DONE(token) "
// Writes an event as its name with its text in brackets, each entry of the array followed by ";".
// An empty strData with the entries "abc" and "" becomes "NAME(abc;;) ". Several events stand one
// behind the other, so their order is compared too.
void Hear(GameEvent& evt) {
  told += std::string(evt.m_name.text) + "(" + evt.strData;
  for (const auto& text : evt.strDataArray) told += text + ";";
  told += ") ";
}

class Kits : public App {
 protected:
  Kits() {
    // Only these are heard. DEV_LUMO_GET_APP_CONFIG is among them though no case expects it, so it
    // would be noticed if it came.
    for (const auto event : {Event::DEV_LUMO_LOGIN_DONE, Event::DEV_LUMO_GET_APP_CONFIG, Event::DEV_LUMO_LEAVE_PLATFORM,
                             Event::DEV_LUMO_CHANGE_ACCOUNT, Event::DEV_FENN_LOGIN_DONE, Event::DEV_YURN_LOGIN_DONE,
                             Event::DEV_BRENLO_LOGIN_DONE, Event::DEV_BRENLO_LOGIN_FAIL, Event::DEV_HARBO_LOGIN_DONE,
                             Event::DEV_HARBO_LOGIN_FAIL, Event::START_GET_HOST_LIST, Event::FORCE_TO_LOGIN}) {
      Listen(event);
    }
  }
  static void Listen(EventName event) { GameEventManager::addEventListener(event, Hear, false); }
  // As the kit does it.
  static std::string Answer(const char* object, const char* operation, const std::string& text) {
    // The component has the same name as its object. An object made for one case stays for the
    // later ones of the same test.
    if (!SceneObject::Find(object)) SceneObject::Make(object)->AddComponent(object);
    NativeSdk::Answer(object, operation, text);
    Run(0.1);
    // Hands over what was heard and empties it, so the next case begins with nothing.
    return std::exchange(told, "");
  }
};

TEST_F(Kits, TellTheGameOfThePlayer) {
  struct Case {
    const char* object;
    const char* operation;
    const char* text;
    const char* told;
  };
  for (const auto& one : {
           // With or without a hyphen, the event carries just the part before it: "abc-xyz" and
           // "abc" both tell "abc".
           Case{"DevLumoSDKTools", "kLumoCPLoginNotification", "abc-xyz", "DEV_LUMO_LOGIN_DONE(abc;;) "},
           Case{"DevLumoSDKTools", "kLumoCPLoginNotification", "abc", "DEV_LUMO_LOGIN_DONE(abc;;) "},
           Case{"DevLumoSDKTools", "kLumoCPLogoutNotification", "", "DEV_LUMO_LEAVE_PLATFORM() "},
           Case{"DevLumoSDKTools", "kLumoCPChangeAccountNotification", "new-1",
                "DEV_LUMO_CHANGE_ACCOUNT(new;;) FORCE_TO_LOGIN() "},
           Case{"DevLumoSDKTools", "kLumoCPGetAppConfigNotification", "12-34", "START_GET_HOST_LIST() "},
           Case{"DevBrenloSDKTools", "OnRequestLoginFailureCallback", "no", "DEV_BRENLO_LOGIN_FAIL(no) "},
           Case{"DevHarboSDKTools", "OnRequestLoginSuccessCallback", "token", "DEV_HARBO_LOGIN_DONE(token) "},
           Case{"DevFennSDKTools", "U3D_fennLoginSuccessCallBack", "token", "DEV_FENN_LOGIN_DONE(token) "},
           Case{"DevYurnSDKTools", "U3D_loginCallBack", "token", "DEV_YURN_LOGIN_DONE(token) "},
       }) {
    EXPECT_EQ(Answer(one.object, one.operation, one.text), one.told) << one.operation << " " << one.text;
  }
  // These values are left behind by the cases above: "new" by "new-1", 12 and "34" by "12-34".
  EXPECT_EQ(GameGlobalVariables::relogin_channel_token, "new");
  EXPECT_EQ(AppNetworkSystem::GameId, 12);
  EXPECT_EQ(GameGlobalVariables::m_Channel_Pid, "34");
  // An answer that cannot be read still leads on to the host list. "x" has no number, so GameId
  // becomes 0, and no second part, so the "34" from before stays.
  EXPECT_EQ(Answer("DevLumoSDKTools", "kLumoCPGetAppConfigNotification", "x"),
            "START_GET_HOST_LIST() ");  // else nobody could log in
  EXPECT_EQ(AppNetworkSystem::GameId, 0);
  EXPECT_EQ(GameGlobalVariables::m_Channel_Pid, "34");
}

// Without their native side the kits can be called all the same: no event comes, and the questions
// for state, uid and token get fixed answers.
TEST_F(Kits, MayBeMissing) {
  DevFennSDKTools::InitSDK();
  DevYurnSDKTools::Login(0);
  Run(0.1);
  EXPECT_EQ(told, "");
  EXPECT_EQ(DevFennSDKTools::LoginState(), 1);
  EXPECT_EQ(DevYurnSDKTools::GetUid() + DevYurnSDKTools::GetToken(), "00");
}

// ---- What the game server says of a token

class TokenCheck : public Network {};

TEST_F(TokenCheck, TakesThePlayersNameFromTheServerOrSaysWhyNot) {
  using namespace AppNetworkSystem;
  // One answer of the server and what has to come of it: the code for the caller, the uid that is
  // kept afterwards, the passing message and the number of boxes.
  struct Case {
    void (*check)(_OnResponseCallback);
    const char* operation;
    const char* answer;
    int code;
    const char* uid;
    const char* shown;  // in passing
    int boxes;
  };
  constexpr auto kLumo = "CheckChannelTokenLumoHandler";
  constexpr auto kBrenlo = "CheckChannelTokenBrenloHandler";
  constexpr auto kFacebook = "CheckChannelTokenFacebookHandler";
  constexpr auto kUnreadable = static_cast<int>(MyWebRequest::kUnreadable);
  GameGlobalVariables::account_guid = "77";
  // A lambda that captures nothing, turned by the + into a plain function pointer. It can reach
  // told because that is no member.
  GameEventManager::addEventListener(
      GameEventDef::SHOW_MESSAGE_INDICATOR, +[](GameEvent& evt) { told = evt.strData; }, true);
  OpenSession();
  // Only err_code 1 is a success and sets ChannelUid, even to nothing if the answer names none.
  // With 0 or -7 the old uid stays and "error" is shown, with err_msg on a second line. An
  // unreadable answer shows no passing message, and for Facebook it opens a box. That case has to
  // be last, since the loop ends after a box.
  for (const auto& one : {
           Case{CheckChannelTokenLumo, kLumo, R"({"err_code":1,"channel_uid":"a"})", 1, "a", "", 0},
           Case{CheckChannelTokenFacebook, kFacebook, R"({"err_code":1})", 1, "", "", 0},
           Case{CheckChannelTokenLumo, kLumo, R"({"err_code":0,"channel_uid":"b"})", 0, "old", "error", 0},
           Case{CheckChannelTokenBrenlo, kBrenlo, R"({"err_code":-7,"err_msg":"late"})", -7, "old", "error\nlate", 0},
           Case{CheckChannelTokenLumo, kLumo, "<html>", kUnreadable, "old", "", 0},
           Case{CheckChannelTokenFacebook, kFacebook, "<html>", kUnreadable, "old", "", 1},
       }) {
    told.clear();
    boxes.clear();
    caller.told.clear();
    // A mark to tell a uid that was left alone from one that was overwritten with nothing.
    ChannelUid = "old";
    server.Answer(one.operation, one.answer);
    one.check(caller.Call());
    Finish();
    // Exactly one answer for each call, whether good or bad. The next line could not read the
    // first one otherwise.
    ASSERT_EQ(caller.told.size(), 1u);
    EXPECT_EQ(caller.told[0].code, one.code) << one.operation << one.answer;
    EXPECT_EQ(ChannelUid, one.uid) << one.operation << one.answer;
    EXPECT_EQ(told, one.shown) << one.operation << one.answer;
    EXPECT_EQ(static_cast<int>(boxes.size()), one.boxes) << one.operation << one.answer;
    const auto guid = server.requests().back().json["account_guid"].Text();
    // The Lumo check goes out without the account, the two others name it. The comparison is one
    // of addresses, which works because the cases use these same constants. A literal written into
    // a case might not match.
    EXPECT_EQ(guid, one.operation == kLumo ? "" : "77");
    EXPECT_EQ(server.requests().back().json["brenlo_channel_id"].Int(), one.operation == kBrenlo ? 800 : 0);
    if (one.boxes > 0) break;  // the game is on its way back to the login
  }
}

}  // namespace
