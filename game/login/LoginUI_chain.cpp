/*
 * Runs what precedes a login, and handles the progress bar and the player's first name.
 * StartSocketTest keeps the caller's session step in a member, tests the socket, fetches the
 * language and string tables, then hands the kept step to SessionTest. Once a login has succeeded,
 * GoOnWithName either starts the preload queue or opens the name window, and an accepted name
 * starts that same queue. The step counter behind the bar is shared by these replies and the
 * queue.
 */
#include "engine/device/Device.h"
#include "game/app/AppManager.h"
#include "game/app/GameGlobalVariables.h"
#include "game/app/MenuSoundManager.h"
#include "game/data/CheckWordSystem.h"
#include "game/data/GameDataSystem_tables.h"
#include "game/data/LanguageStringTable.h"
#include "game/data/StringTable.h"
#include "game/login/LoginUI.h"
#include "game/login/TriPartySDKSettings.h"
#include "game/net/AppNetworkSystem_login.h"
#include "game/net/AppNetworkSystem_servers.h"
#include "game/net/operations/login.h"

// ---- Before each login: is the server there, its texts, and a session

void LoginUI::StartSocketTest(_OnResponseCallback session_step) {
  // Kept in a member because the socket test and two table replies come before OnSocketTestStep2
  // uses it.
  m_session_testdone_callback = std::move(session_step);
  const auto& server = AppNetworkSystem::CurrentGameServer();
  const bool reachable = AppManager::CheckNetworkReachable();
  if (!reachable) ShowMessage(StringTable::GetStringByKey("NETWORK_ERROR"));
  // Without a network or a chosen server nothing is started, so the session step is not called.
  if (!reachable || !server) return HideLoadingIndicator();
  ShowLoadingIndicator();
  PrepareLoginProgress();
  m_socketTestTool.Setup(server->server_ip, ToInt(server->server_port), {this, &LoginUI::OnSocketTestStep1});
  m_socketTestTool.StartTest();
}

void LoginUI::OnSocketTestStep1(int) {
  IncreaseLoginProcessValue();
  StartGettingStringTable({this, &LoginUI::OnSocketTestStep2});
}

void LoginUI::StartGettingStringTable(const Callback<>& done) {
  m_callback_after_getting_string_table = done;
  AppNetworkSystem::GetMultilanguageTable(GameGlobalVariables::m_currentLanguageId,
                                          {this, &LoginUI::OnResponse_GetStringTable_Step1});
}
void LoginUI::OnResponse_GetStringTable_Step1(Answer, int code, Text) {
  if (!CheckResponseHasError(code)) AppNetworkSystem::GetStringTable({this, &LoginUI::OnResponse_GetStringTable_Step2});
}
void LoginUI::OnResponse_GetStringTable_Step2(Answer, int code, Text) {
  if (CheckResponseHasError(code)) return;
  m_bStringTableReady = true;
  // The member is emptied before the call, so the callback may start another fetch and store its
  // own follow-up without losing it here.
  std::exchange(m_callback_after_getting_string_table, {})();
}
void LoginUI::OnSocketTestStep2() { AppNetworkSystem::SessionTest(m_session_testdone_callback); }

// Only negative codes count as errors; zero and positive ones let the caller go on.
bool LoginUI::CheckResponseHasError(int code) {
  if (code < 0) ShowHostErrorMessage(code);
  return code < 0;
}

// One code, with a package address known, gets a box of its own; everything else falls through to
// the usual host error.
void LoginUI::ShowSessionErrorMessage(int code, Text message) {
  constexpr int kNewerApplication = -9920;
  const std::string address = GameGlobalVariables::m_app_package_url;
  if (code != kNewerApplication || address.empty()) return ShowHostErrorMessage(code, message);
  HideLoadingIndicator();
  const auto& size = GameGlobalVariables::m_app_package_size;
  // A size of "85" adds "(85 MB)" after the address, an empty one adds nothing. The address is
  // captured by value because the box is answered after this call has returned. The game quits if
  // the link opens, otherwise it goes back to the login stage.
  ShowOnlyWay(AppNetworkSystem::ConvertErrorCodeToMsg(code, message) + "\n" + address +
                  (size.empty() ? "" : "(" + size + " MB)"),
              {this, [address] { Device::OpenUrl(address) ? Device::Quit() : AppManager::BackToLoginStage(); }});
}

// ---- The bar

void LoginUI::PrepareLoginProgress() {
  m_login_progress_step = 0;
  m_updater_message->SetText("");
  m_updater_slider->SetValue(0);
  m_tips_message->SetText(LanguageStringTable::GetText(m_app_relogin_counter > 0 ? "UI_UPDATER_LOGIN_PROCESS_MSG"
                                                                                 : "UI_UPDATER_FIRST_LOGIN_WAIT"));
  // Closing the news would bring back the panels, and a tap on them logs in once more.
  for (const auto& panel :
       {objNews, objFirstLogin, objLoginBinding, objLoginNotBinding, m_objChannelLogin, objRegister}) {
    panel->SetActive(false);
  }
  ShowProgressBar(true);
}

void LoginUI::IncreaseLoginProcessValue() {
  ++m_login_progress_step;
  ShowProgress(0);
}
// The argument adds progress within the current step without moving the counter: step 10 with 5
// more, of 70, sets the bar to 15/70, about 0.21.
void LoginUI::ShowProgress(float steps) {
  m_updater_slider->SetValue((static_cast<float>(m_login_progress_step) + steps) /
                             static_cast<float>(m_login_progress_step_total));
}

// ---- A first name

void LoginUI::GoOnWithName(Answer response) {
  // The cast also gives null for a missing answer or one of another type, and then the name window
  // opens as it does for an empty name.
  const auto* answer = dynamic_cast<const HelloWorldHandler::Response*>(response.get());
  if (answer && !answer->account_username.empty()) {
    InitStartRequestFunc();
    return StartNextReuest();
  }
  HideLoadingIndicator();
  ShowProgressBar(false);
  objNameWindow->SetActive(true);
  inputNameByDeviceId->m_limit = GameGlobalVariables::m_UserNameCharLengthMax;
}

void LoginUI::OnClick_RandomName() {
  MenuSoundManager::PlaySound("SELECT2");
  // The flag swallows further taps until SetRandomName clears it.
  if (std::exchange(m_random_name_process, true)) return;
  if (!GameDataSystem::username_array.empty()) return SetRandomName();
  AppNetworkSystem::RandomUsername({this, &LoginUI::Response_RandomUserName});
}
// The code is not looked at: if no names arrived the array is still empty, and SetRandomName just
// frees the button.
void LoginUI::Response_RandomUserName(Answer, int, Text) { SetRandomName(); }
void LoginUI::SetRandomName() {
  m_random_name_process = false;
  if (!GameDataSystem::username_array.empty()) inputNameByDeviceId->Propose(GameDataSystem::RandomUserName());
}

void LoginUI::OnClick_ApplyUserName() {
  const auto name = CheckWordSystem::NameOf(inputNameByDeviceId->value());
  if (name.empty() || CheckWordSystem::isContainsBadWord(name)) {
    return ShowMessage(StringTable::GetStringByKey("CHANGE_USENAME_INVALID"));
  }
  MenuSoundManager::PlaySound("SELECT2");
  AppNetworkSystem::ApplyUsername(name, {this, &LoginUI::OnResponse_ApplyUsername});
}

void LoginUI::OnResponse_ApplyUsername(Answer, int code, Text message) {
  IncreaseLoginProcessValue();
  // Here success is a positive code, unlike in the login replies, where it is 0. So -9901 is a
  // host error, while -9900 and 0 are refusals.
  if (code < -9900) return ShowHostErrorMessage(code, message);
  if (code <= 0) return HideLoadingIndicator();  // refused: the window stays for another one
  TriPartySDKUtil::LogRegistrationEvent(GameGlobalVariables::account_username, GameGlobalVariables::account_guid);
  objNameWindow->SetActive(false);
  ShowProgressBar(true);
  InitStartRequestFunc();
  StartNextReuest();
}
