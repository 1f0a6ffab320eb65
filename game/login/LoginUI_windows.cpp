/*
 * Handles the login panels, their buttons and the ways to sign in: by account, by device, by
 * registration or through a publisher. A button handler fills the shared account, password hash
 * and name members, then starts the socket test with a session step that reads them once the
 * replies are in. What was used is remembered after the server accepts it, and control then passes
 * to the name check or the preload queue. A publisher's sign-in first leaves its id and token in
 * AppNetworkSystem, and the token is checked before that same chain starts.
 */
#include "engine/device/Credentials.h"
#include "engine/device/Input.h"
#include "engine/ui/UITapArea.h"
#include "game/app/AppManager.h"
#include "game/app/AppPlayerPrefs.h"
#include "game/app/GameGlobalVariables.h"
#include "game/app/MenuSoundManager.h"
#include "game/data/CheckWordSystem.h"
#include "game/data/GameDataSystem_social.h"
#include "game/data/StringTable.h"
#include "game/login/AppNetworkSystem_channels.h"
#include "game/login/DevBrenloSDKTools.h"
#include "game/login/DevFacebookTools.h"
#include "game/login/DevLumoSDK.h"
#include "game/login/LoginUI.h"
#include "game/net/AppNetworkSystem_login.h"
#include "game/net/AppNetworkSystem_servers.h"
#include "game/net/AppSecurity.h"
#include "game/net/operations/login.h"
#include "game/ui/MenuManager.h"

namespace {

// How the player came in last time.
constexpr auto KEY_LAST_LOGIN_METHOD = "LastLoginMethod";
// This and the next one are values stored under KEY_LAST_LOGIN_METHOD, not keys of their own.
constexpr auto KEY_LOGIN_BY_ACCOUNT = "LoginByAccount";
constexpr auto KEY_LOGIN_BY_DEVICE_ID = "LoginByDeviceID";
constexpr auto KEY_LAST_ACCOUNT = "LastLoginEmail";
constexpr auto KEY_LAST_PASSWORD = "LastLoginPass";  // in the protected store: "md5:" and the digest
constexpr auto KEY_LAST_LOGIN_SERVER_CODE = "LastLoginServerCode";

void KeepPassword(const std::string& hash) { Credentials::Set(KEY_LAST_PASSWORD, "md5:" + hash); }
// None once its file is lost: then the device alone says who knocks. The first versions kept the password itself.
std::string KeptPassword() {
  // An entry with the prefix is returned without its first 4 characters. An older one is hashed
  // the same way as a typed password, written back in the new form and returned, so the conversion
  // happens once.
  const auto kept = Credentials::Get(KEY_LAST_PASSWORD);
  if (!kept) return "";
  if (kept->starts_with("md5:")) return kept->substr(4);
  const auto hash = TvSecurity::Md5Sum(*kept);
  KeepPassword(hash);
  return hash;
}

void PlayClick() { MenuSoundManager::PlaySound("SELECT2"); }

}  // namespace

// ---- Panels

void LoginUI::SetAccount(Text account) {
  // Not always a mail address: device login sets it empty, and a publisher login puts the
  // channel's user id here.
  m_email = account;
  for (const auto& label : labelAccount) label->SetText(account);
}

// Picks the panel from the last successful login method. An account login also restores the
// account and its hash, so the player can go in without typing; an unknown or missing method ends
// at the first-login panel.
void LoginUI::ShowServerListUI(bool channel_mode) {
  const auto method = AppPlayerPrefsFile::GetString(KEY_LAST_LOGIN_METHOD);
  if (channel_mode) {
    ShowPanel(m_objChannelLogin);
  } else if (method == KEY_LOGIN_BY_ACCOUNT) {
    SetAccount(AppPlayerPrefsFile::GetString(KEY_LAST_ACCOUNT));
    m_password_hash = KeptPassword();
    ShowPanel(objLoginBinding);
  } else {
    ShowPanel(method == KEY_LOGIN_BY_DEVICE_ID ? objLoginNotBinding : objFirstLogin);
  }
  // A code that is no longer in the list finds no row, and SelectServer then takes the first one.
  SelectServer(AppNetworkSystem::FindServer(m_last_server_code));
  const auto language = AppPlayerPrefsFile::GetString("LANGUAGE");
  // A saved language that matches none of the announced countries, or none saved yet, leads to
  // LanguageButtonsSet.
  const bool known =
      std::ranges::any_of(GameDataSystem::GetAnnounceCountry(), [&](auto& row) { return row->_c == language; });
  if (!known) LanguageButtonsSet();
}

// The old panel is hidden before the new one is shown; the other way round, showing the same panel
// again would leave it hidden. The remembered panel is what closing a window or a failed publisher
// login brings back.
void LoginUI::ShowPanel(const Ref<SceneObject>& panel) {
  if (m_mainPanel) m_mainPanel->SetActive(false);
  m_mainPanel = panel;
  m_mainPanel->SetActive(true);
}

// Also makes the row the current game server, which StartSocketTest reads. With an empty list
// labels and server stay as they were. Falling back to the first row does not change
// m_last_server_code.
void LoginUI::SelectServer(const Row<t_server_list>& row) {
  const auto& rows = AppNetworkSystem::m_server_list_data;
  if (rows.empty()) return;
  const auto server = row ? row : rows[0];
  for (const auto& label : labelServerInfo) {
    label->SetText(server->server_code + "  " + server->server_name);
    ShowServerStatus(label->object().parent(), *server);
  }
  ShowServerStatus(m_objChannelServer, *server);
  AppNetworkSystem::SetupGameServer(server);
}

void LoginUI::Save_LastServerCode() {
  AppPlayerPrefsFile::SetString(KEY_LAST_LOGIN_SERVER_CODE, m_last_server_code);
  AppPlayerPrefsFile::SaveFile();
}

// ---- Buttons

void LoginUI::OnClick_Login() {
  Save_LastServerCode();
  // True means a token check is under way and OnResponse_CheckToken carries on; without a
  // publisher the account login follows at once.
  if (StartChannelTokenLogin()) return ShowLoadingIndicator();
  PlayClick();
  Request_LoginByAccount();
}
void LoginUI::OnClick_LoginByDeviceID() {
  PlayClick();
  Save_LastServerCode();
  Request_LoginByDeviceID();
}
void LoginUI::OnClick_ChangeLoginMethod() {
  PlayClick();
  ShowPanel(objFirstLogin);
}
void LoginUI::OnClick_ChooseServer() {
  PlayClick();
  objServerOption->SetActive(true);
}
// The tap may land on a child of a row, so the search climbs the parents until an object's name is
// a known server code. A tap outside the rows ends at null and is ignored.
void LoginUI::OnClick_ServerOption(Ref<SceneObject> option) {
  while (option && !AppNetworkSystem::FindServer(option->name)) option = option->parent();
  if (!option) return;
  PlayClick();
  // Held in memory here; the login buttons write it to the prefs file through Save_LastServerCode.
  m_last_server_code = option->name;
  SelectServer(AppNetworkSystem::FindServer(m_last_server_code));
  objServerOption->SetActive(false);
}

void LoginUI::OnClick_ChangeAccount() {
  PlayClick();
  inputChangeAccount->SetValue("");
  inputChangePassword->SetValue("");
  objChangeAccount->SetActive(true);
}
void LoginUI::OnClick_ChangeAccountToLogin() {
  PlayClick();
  // An empty account field means playing by device, whatever was typed as password.
  if (inputChangeAccount->value().empty()) return Request_LoginByDeviceID();
  SetAccount(inputChangeAccount->value());
  m_password_hash = TvSecurity::Md5Sum(inputChangePassword->value());
  Request_LoginByAccount();
}

void LoginUI::OnClick_ToCreateAccount() {
  PlayClick();
  for (const auto& input :
       {inputRegisterAccount, inputRegisterPassword, inputRegisterConfirmPassword, inputRegisterName}) {
    input->SetValue("");
  }
  inputRegisterName->m_limit = GameGlobalVariables::m_UserNameCharLengthMax;
  objRegister->SetActive(true);
}
// The rules speak in texts that only the server has.
void LoginUI::OnClick_RegisterToLogin() {
  // The tables are fetched once. If fetching fails, the error is shown, the rules are not run and
  // the next tap tries again.
  if (m_bStringTableReady) return CheckRegisterRule();
  StartGettingStringTable({this, &LoginUI::CheckRegisterRule});
}
// The first broken rule decides the message: name, then length, then the repeated password. A
// length of 5 is refused, 6 passes. The members are filled after all checks, so a refused form
// leaves the previous account and hash in place.
void LoginUI::CheckRegisterRule() {
  const auto refuse = [this](const char* key) { ShowMessage(StringTable::GetStringByKey(key)); };
  const auto name = CheckWordSystem::NameOf(inputRegisterName->value());
  const auto& password = inputRegisterPassword->value();
  if (name.empty() || CheckWordSystem::isContainsBadWord(name)) return refuse("CHANGE_USENAME_INVALID");
  if (Length(password) < 6) return refuse("PASSWORD_FORMAT_INCORRECT");
  if (password != inputRegisterConfirmPassword->value()) return refuse("PASSWORD_CONFIRM_INCORRECT");
  SetAccount(inputRegisterAccount->value());
  m_password_hash = TvSecurity::Md5Sum(password);
  m_name = name;
  PlayClick();
  Request_Register();
}

void LoginUI::OnClick_ForgotPassword() {
  PlayClick();
  inputSearchAccount->SetValue("");
  objChangeAccount->SetActive(false);
  objFindBackPassword->SetActive(true);
}
// No server sends passwords back.
void LoginUI::OnClick_FindBackPassword() {
  if (!inputSearchAccount->value().empty()) PlayClick();
}

// Closes one layer per call. Leaving the register or account window uncovers the main panel, while
// leaving the password search goes back to the account window it was opened from.
void LoginUI::OnClick_CloseRegisterWindow() {
  PlayClick();
  if (objRegister->active() || objChangeAccount->active()) {
    objRegister->SetActive(false);
    objChangeAccount->SetActive(false);
    if (m_mainPanel) m_mainPanel->SetActive(true);
  } else if (objServerOption->active()) {
    objServerOption->SetActive(false);
  } else if (objFindBackPassword->active()) {
    objFindBackPassword->SetActive(false);
    objChangeAccount->SetActive(true);
  }
}

// Escape acts on the topmost thing and stops there: an open menu, the news, a window, then the
// first-login panel. The order matters, since a lower layer would otherwise close beneath the one
// the player sees. With none of these showing, only a DevLumo login reacts, by logging out.
void LoginUI::CheckUserInput() {
  if (!Input::Pressed(Key::kEscape) || !UIEvents::GateIsOpen()) return;
  if (MenuManager::GetShowingMenuCnt() > 0) return MenuManager::HideShowingMenu();  // a box lies over all of it
  if (objNews->active()) return HideNewsUI();
  for (const auto& window : {objRegister, objChangeAccount, objServerOption, objFindBackPassword}) {
    if (window->active()) return OnClick_CloseRegisterWindow();
  }
  if (objFirstLogin->active()) return ShowServerListUI(false);  // the account of last time
  if (GameGlobalVariables::m_Channel_Login == CHANNEL_TYPE::DevLumo) DevLumoSDK::Logout();
}

// ---- The three ways in

void LoginUI::Request_LoginByAccount() {
  StartSocketTest({this, &LoginUI::OnSessionResponse_LoginByAccount});
  // PrepareLoginProgress does not hide this window, so it is closed here, even when the test could
  // not start.
  objChangeAccount->SetActive(false);
}
void LoginUI::Request_LoginByDeviceID() {
  SetAccount("");
  // Clears what an earlier publisher sign-in may have left, before the device login starts.
  AppNetworkSystem::ChannelId = 0;
  AppNetworkSystem::ChannelToken.clear();
  StartSocketTest({this, &LoginUI::OnSessionResponse_LoginByDevice});
  objChangeAccount->SetActive(false);
}
// The register window is hidden by PrepareLoginProgress, so without a network it stays open with
// its input.
void LoginUI::Request_Register() { StartSocketTest({this, &LoginUI::OnSessionResponse_RegisterAccount}); }

void LoginUI::OnSessionResponse_LoginByAccount(Answer, int code, Text message) {
  IncreaseLoginProcessValue();
  if (code != 0) return ShowSessionErrorMessage(code, message);
  // With a channel token present the token stands in for the password, and an empty hash is sent.
  const auto hash = AppNetworkSystem::ChannelToken.empty() ? m_password_hash : "";
  AppNetworkSystem::LoginByAccount(m_email, hash, false, {this, &LoginUI::OnResponse_LoginByAccount});
}
void LoginUI::OnSessionResponse_LoginByDevice(Answer, int code, Text message) {
  IncreaseLoginProcessValue();
  if (code != 0) return ShowSessionErrorMessage(code, message);
  AppNetworkSystem::LoginByDeviceID({this, &LoginUI::OnResponse_LoginByDeviceID});
}
void LoginUI::OnSessionResponse_RegisterAccount(Answer, int code, Text message) {
  IncreaseLoginProcessValue();
  if (code != 0) return ShowSessionErrorMessage(code, message);
  AppNetworkSystem::RegisterByAccount(m_email, m_password_hash, m_name, {this, &LoginUI::OnResponse_RegisterAccount});
}

// Counts the login reply as a step whether it succeeded or not; any code but 0, positive ones
// included, is shown and ends the chain.
bool LoginUI::LoginFailed(int code, Text message) {
  IncreaseLoginProcessValue();
  if (code != 0) ShowHostErrorMessage(code, message);
  return code != 0;
}

// Called after the server's yes, so a mistyped password does not replace the stored one.
void LoginUI::RememberAccount() {
  AppPlayerPrefsFile::SetString(KEY_LAST_ACCOUNT, m_email);
  AppPlayerPrefsFile::SetString(KEY_LAST_LOGIN_METHOD, KEY_LOGIN_BY_ACCOUNT);
  KeepPassword(m_password_hash);
}

// Also receives the reply to the publisher's login, where the account is the channel's user id.
void LoginUI::OnResponse_LoginByAccount(Answer response, int code, Text message) {
  if (LoginFailed(code, message)) return;
  RememberAccount();
  AccountPrefsFile::SetString(KEY_LAST_LOGIN_SERVER_CODE, GameGlobalVariables::server_code);
  GoOnWithName(response);
}
void LoginUI::OnResponse_LoginByDeviceID(Answer response, int code, Text message) {
  if (LoginFailed(code, message)) return;
  AppPlayerPrefsFile::SetString(KEY_LAST_LOGIN_METHOD, KEY_LOGIN_BY_DEVICE_ID);
  GoOnWithName(response);
}
void LoginUI::OnResponse_RegisterAccount(Answer, int code, Text message) {
  if (LoginFailed(code, message)) return;
  RememberAccount();
  // Registration already sent a name, so the name check is skipped.
  InitStartRequestFunc();
  StartNextReuest();
}

// ---- Through a publisher: its own window signs the player in, and the game server asks it whether that is true

void LoginUI::OnClick_ShowChannelLoginUI() {
  // With a publisher, no panel is opened here: that waits for a login event, which ends in
  // OpenChannelPanel. Without one, the game's own panels are shown directly.
  PlayClick();
  switch (GameGlobalVariables::m_Channel_Login) {
    case CHANNEL_TYPE::DevLumo:
      return DevLumoSDK::Login();
    case CHANNEL_TYPE::Dunmere:
      GameGlobalVariables::m_bDunmereInit = true;
      return;
    case CHANNEL_TYPE::Brenlo:
      // The flag is raised by the same call that tests it, so repeated taps initialize the SDK
      // once and go straight to its login.
      if (!std::exchange(GameGlobalVariables::m_bBrenloInit, true)) DevBrenloSDKTools::BrenloInitial();
      return DevBrenloSDKTools::BrenloLogin();
    case CHANNEL_TYPE::Facebook:
      return DevFacebookTools::Login();
    case CHANNEL_TYPE::Harbo:
      GameGlobalVariables::m_bHarboInit = true;
      return;
    default:
      break;
  }
  objNews->SetActive(false);
  ShowServerListUI(false);
}

// The id and token are only stored here; the server is asked about the token when OnClick_Login
// runs.
void LoginUI::OpenChannelPanel(int channel_id, Text token) {
  AppNetworkSystem::ChannelId = channel_id;
  AppNetworkSystem::ChannelToken = token;
  objNews->SetActive(false);
  ShowServerListUI(true);
}
void LoginUI::OnDevLumoLoginDone(GameEvent& evt) {
  AppNetworkSystem::ChannelToken = evt.strDataArray[0];
  OnDevLumoGetAppConfig(evt);
}
void LoginUI::OnDevLumoGetAppConfig(GameEvent&) {
  // Passes a copy of the token, because OpenChannelPanel assigns to the very string it would
  // otherwise be reading from. The id is the channel's configured pid, where the handlers below
  // use the channel type.
  OpenChannelPanel(ToInt(GameGlobalVariables::m_Channel_Pid), std::string(AppNetworkSystem::ChannelToken));
}
void LoginUI::OnDevBrenloLoginDone(GameEvent& evt) {
  OpenChannelPanel(static_cast<int>(CHANNEL_TYPE::Brenlo), evt.strData);
}
void LoginUI::OnDevDunmereLoginDone(GameEvent& evt) {
  // The first entry is the user id, which becomes the account name once the token is accepted; the
  // second is the token.
  AppNetworkSystem::ChannelUid = evt.strDataArray[0];
  OpenChannelPanel(static_cast<int>(CHANNEL_TYPE::Dunmere), evt.strDataArray[1]);
}
void LoginUI::OnDevFacebookLoginDone(GameEvent& evt) {
  AppNetworkSystem::ChannelUid = evt.strDataArray[0];
  OpenChannelPanel(static_cast<int>(CHANNEL_TYPE::Facebook), evt.strDataArray[1]);
}
void LoginUI::OnChannelLoginFailed(GameEvent&) { AppManager::BackToLoginStage(); }

bool LoginUI::StartChannelTokenLogin() {
  const _OnResponseCallback done(this, &LoginUI::OnResponse_CheckToken);
  switch (GameGlobalVariables::m_Channel_Login) {
    case CHANNEL_TYPE::DevLumo:
      AppNetworkSystem::CheckChannelTokenLumo(done);
      return true;
    case CHANNEL_TYPE::Dunmere:
      AppNetworkSystem::CheckChannelTokenDunmere(done);
      return true;
    case CHANNEL_TYPE::Brenlo:
      AppNetworkSystem::CheckChannelTokenBrenlo(done);
      return true;
    case CHANNEL_TYPE::Facebook:
      AppNetworkSystem::CheckChannelTokenFacebook(done);
      return true;
    default:
      return false;
  }
}

void LoginUI::OnResponse_CheckToken(Answer, int code, Text message) {
  // Ends the indicator shown by OnClick_Login; StartSocketTest shows it again if the login goes
  // on.
  HideLoadingIndicator();
  if (code >= 0) {
    SetAccount(AppNetworkSystem::ChannelUid);
    m_password_hash = TvSecurity::Md5Sum("");
    return Request_LoginByAccount_SDK();
  }
  // For DevLumo, answering the message opens the publisher's login again; for the others it just
  // closes the token check.
  const bool again = GameGlobalVariables::m_Channel_Login == CHANNEL_TYPE::DevLumo;
  ShowMessage(StringTable::ConvertErrorCode(code, message), again ? _GameEventCallback(DevLumoSDK::Login) : nullptr);
}

void LoginUI::Request_LoginByAccount_SDK() {
  StartSocketTest({this, &LoginUI::OnResponse_LoginByAccount_SessionTest_SDK});
}
// Unlike the other session steps, a positive code passes here too. On failure the bar goes away
// and the channel panel, hidden when the test started, is put back.
void LoginUI::OnResponse_LoginByAccount_SessionTest_SDK(Answer, int code, Text message) {
  if (code >= 0) return AppNetworkSystem::LoginByAccount_SDK({this, &LoginUI::OnResponse_LoginByAccount});
  HideLoadingIndicator();
  ShowProgressBar(false);
  m_mainPanel->SetActive(true);  // for another try
  ShowMessage(StringTable::ConvertErrorCode(code, message));
}
