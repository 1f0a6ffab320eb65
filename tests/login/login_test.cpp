// The windows of the first screen: accounts with a password.
#include "engine/core/Log.h"
#include "engine/core/Scenes.h"
#include "engine/device/Credentials.h"
#include "engine/device/Device.h"
#include "engine/formats/Digest.h"
#include "game/app/AppManager.h"
#include "game/app/GameEventDef_app.h"
#include "game/app/GameGlobalVariables.h"
#include "game/assets/GameEventDef_assets.h"
#include "game/data/StringTable.h"
#include "game/login/LoginUI.h"
#include "game/net/ServerSetting.h"
#include "peer/Server.h"
#include "tests/app/App.h"

namespace {

// Runs the real first screen against a server of its own. SetUp goes as far as the choice of ways
// to log in, and each test starts from there. Message boxes and log lines are collected as text,
// so a test can check what the player was told and what must not have been written down.
class Login : public App {
 protected:
  // The port is set here, before SetUp loads the first scene, so that the very first request
  // already goes to this server.
  Login() {
    ServerSetting::Get().port = server.port();
    Device::assume_network = Device::Network::kLocal;
    AddLogListener({&ear, [this](LogKind, const std::string& line) { log += line + "\n"; }});
  }
  void SetUp() override {
    Scenes::Load("AppSplashUI");
    ASSERT_TRUE(OpenDoor());
    // Listens only once the door is open. Each box ends with "|", so two boxes can't be taken for
    // one.
    GameEventManager::addEventListener(GameEventDef::MESSAGE_BOX_SHOW,
                                       {&ear, [this](GameEvent& evt) { boxes += evt.strData + "|"; }}, true);
  }
  // From the news to the ways to log in.
  bool OpenDoor() {
    // The window is looked up at each try, because BackToLoginStage loads the scene anew and ui
    // has to follow it.
    const auto news_shown = [this] {
      ui = SceneObject::FindComponent<LoginUI>();
      return ui && ui->objNews->active();
    };
    if (!Until(news_shown)) return false;
    ui->OnClick_ShowChannelLoginUI();
    return true;
  }
  bool Asked(const std::string& operation) const {
    return std::ranges::count(server.requests(), operation, &peer::Server::Request::operation) > 0;
  }
  // Fills in the whole form each time, so nothing is left over from an earlier try. The address is
  // the same for all.
  void Register(const std::string& name, const std::string& password, const std::string& again) {
    ui->OnClick_ToCreateAccount();
    ui->inputRegisterAccount->SetValue("keeper@ferry.example");
    ui->inputRegisterName->SetValue(name);
    ui->inputRegisterPassword->SetValue(password);
    ui->inputRegisterConfirmPassword->SetValue(again);
    ui->OnClick_RegisterToLogin();
  }

  peer::Server server;
  Listener ear;
  Ref<LoginUI> ui;
  std::string log, boxes;
};

TEST_F(Login, TakesNewAccountsByTheRulesAndRemembersThem) {
  struct Case {
    const char* name;
    const char* password;
    const char* again;
    const char* refusal;
  };
  // Each row breaks one rule: no name, a name of a mere sign, a password that is too simple, and a
  // repetition that differs. "crane" is refused where "crane-7" will pass.
  for (const auto& one : {Case{"", "crane-7", "crane-7", "CHANGE_USENAME_INVALID"},
                          Case{" ! ", "crane-7", "crane-7", "CHANGE_USENAME_INVALID"},
                          Case{"Keeper", "crane", "crane", "PASSWORD_FORMAT_INCORRECT"},
                          Case{"Keeper", "crane-7", "crane-8", "PASSWORD_CONFIRM_INCORRECT"}}) {
    boxes.clear();
    Register(one.name, one.password, one.again);
    EXPECT_TRUE(Until([&] { return !boxes.empty(); }));
    EXPECT_EQ(boxes, StringTable::GetStringByKey(one.refusal) + "|");
  }
  // The refused forms must neither reach HelloWorldHandler nor leave a password behind.
  EXPECT_FALSE(Asked("HelloWorldHandler"));
  EXPECT_FALSE(Credentials::Has("LastLoginPass"));

  Register("Keeper", "crane-7", "crane-7");
  ASSERT_TRUE(Until([] { return Credentials::Has("LastLoginPass"); })) << boxes;
  // What is kept is the digest with "md5:" before it, not the password itself.
  const std::string kept = "md5:" + Md5("crane-7");
  EXPECT_EQ(Credentials::Get("LastLoginPass"), kept);
  // A plain value has to be turned into the digest when the login screen opens again; that is
  // checked below without another login.
  Credentials::Set("LastLoginPass", "crane-7");  // as the first versions kept it
  AppManager::BackToLoginStage();
  // Gives the old scene time to go, so that OpenDoor does not find its window.
  Run(0.2);
  ASSERT_TRUE(OpenDoor());
  EXPECT_TRUE(ui->objLoginBinding->active());
  EXPECT_EQ(ui->labelAccount.at(0)->text(), "keeper@ferry.example");
  EXPECT_EQ(Credentials::Get("LastLoginPass"), kept);
  // The account may stand in the preferences but the password may not, and neither may it appear
  // in the log.
  const auto preferences = ReadText(DataFolder() + "/AppPlayerPrefs/0.txt").value_or("");
  EXPECT_NE(preferences.find("keeper@ferry.example"), preferences.npos);
  for (const auto& text : {preferences, log}) EXPECT_EQ(text.find("crane-7"), text.npos);

  // Only the password is gone while the account is still known. The login has to get to
  // GetAccountDataHandler without a message box. The wait ends at either of the two, and the check
  // after it tells which.
  Credentials::Remove("LastLoginPass");
  AppManager::BackToLoginStage();
  Run(0.2);
  boxes.clear();
  ASSERT_TRUE(OpenDoor());
  ui->OnClick_Login();
  EXPECT_TRUE(Until([&] { return !boxes.empty() || server.requests().back().operation == "GetAccountDataHandler"; }));
  EXPECT_EQ(boxes, "") << "with the file he has lost his account";
}

TEST_F(Login, AsksAgainForANameThatIsRefused) {
  EXPECT_TRUE(SceneObject::Find("Button - ShowNewsUI"));
  ui->objNews->SetActive(true);  // accounts can be changed in front of them
  ui->OnClick_LoginByDeviceID();
  // Behind the news the door would open for a second login.
  EXPECT_FALSE(SceneObject::Find("Button - ShowNewsUI"));
  EXPECT_FALSE(ui->objNews->active());
  ASSERT_TRUE(Until([this] { return ui->objNameWindow->active(); }));
  // This answer reports no error but holds no name. It must not count as success: a box appears,
  // the window stays open and the name stays empty. The next try gets the server's ordinary
  // answer.
  server.Answer("ApplyUsernameHandler", R"({"err_code":0})");
  ui->inputNameByDeviceId->SetValue("Keeper");
  ui->OnClick_ApplyUserName();
  ASSERT_TRUE(Until([this] { return !boxes.empty(); }));
  Run(0.2);
  EXPECT_TRUE(ui->objNameWindow->active());
  EXPECT_EQ(GameGlobalVariables::account_username, "");
  ui->OnClick_ApplyUserName();
  EXPECT_TRUE(Until([] { return GameGlobalVariables::account_username == "Keeper"; }));
  EXPECT_FALSE(ui->objNameWindow->active());
}

TEST_F(Login, LeavesOutWhatIsMissingInThePortalsLists) {
  // Real rows stand between null ones, and rows_des holds nothing but null. The nulls have to be
  // skipped without losing the server, the news or the language button beside them.
  server.Answer("server.php", R"({"rows":[null,{"server_code":"7","server_name":"Pier","server_status":1},null]})");
  server.Answer("news.php", R"({"rows":[null,{"sn":"1","announce_title":"Low tide"}],"rows_des":[null],
                                "rows_country":[null,{"_c":"uk","btn_label":"English"}]})");
  AppManager::BackToLoginStage();
  Run(0.2);
  ASSERT_TRUE(OpenDoor());
  EXPECT_EQ(ui->labelServerInfo.at(0)->text(), "7  Pier");
  EXPECT_NE(ui->labelNewsInfo->text().find("Low tide"), std::string::npos);
  EXPECT_TRUE(SceneObject::Find("0-uk"));
}

TEST_F(Login, TellsHowFarDownloadsAre) {
  // Without a speed only the count is shown. Speed and remaining seconds come from fData and
  // fValue once they are set.
  GameEvent evt(GameEventDef::ASSET_BUNDLE_DOWNLOAD_START, {.iData = 3, .iValue = 20});
  dispatchEvent(evt);
  EXPECT_EQ(ui->m_updater_message->text(), "( 3/20 ) ");
  evt.fData = 512;
  evt.fValue = 7;
  dispatchEvent(evt);
  EXPECT_EQ(ui->m_updater_message->text(), "( 3/20 ) 512.0 KB/s 7 s left");
  const float begun = ui->m_updater_slider->value();
  // With a total of 0 the bar must not divide by it but count the download as complete. Before, it
  // stood at 3/20 = 0.15 of the download's share, so begun / 0.15 is that share in full.
  evt.iValue = 0;
  dispatchEvent(evt);
  EXPECT_GT(begun, 0);
  EXPECT_FLOAT_EQ(ui->m_updater_slider->value(), begun / 0.15f) << "its share of the whole way in";
}

}  // namespace
