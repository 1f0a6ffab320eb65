/*
 * Runs the login screen from its opening to the news: it fetches the server list, chooses a
 * server, fetches the news, fills the server options and starts the bundle updater. Each step
 * begins in the callback of the one before, from OnStartLoginUI through OnGettingServerListDone to
 * OnGetNewsResult. Both portal requests share m_hostTestTool, so the news may be asked for only
 * after the list has been read. Without a server list the player is sent back to the start, while
 * missing news does not stop the login. The loading indicator and m_bLock go together and keep
 * input out while an answer is awaited.
 */
#include "game/login/LoginUI.h"

#include "engine/device/Device.h"
#include "engine/device/Window.h"
#include "engine/formats/Json.h"
#include "engine/ui/UIButton.h"
#include "game/app/AppManager.h"
#include "game/app/AppPlayerPrefs.h"
#include "game/app/GameEventDef_app.h"
#include "game/app/GameGlobalVariables.h"
#include "game/app/MenuSoundManager.h"
#include "game/app/MessageBox.h"
#include "game/app/SystemSetting.h"
#include "game/app/TimeStampManager.h"
#include "game/assets/AppResourceDownload.h"
#include "game/assets/AssetBundleUpdater.h"
#include "game/assets/GameEventDef_assets.h"
#include "game/cards/UIStars.h"
#include "game/data/GameDataSystem.h"
#include "game/data/GameDataSystem_social.h"
#include "game/data/GameDataSystem_tables.h"
#include "game/data/LanguageStringTable.h"
#include "game/data/StringTable.h"
#include "game/login/DevLumoSDK.h"
#include "game/login/GameEventDef_login.h"
#include "game/net/AppNetworkSystem_servers.h"
#include "game/net/GameEventDef_net.h"
#include "game/net/MultilanguageManager_switch.h"
#include "game/net/operations/login.h"

REGISTER(LoginUI)

namespace {

// Stands for a server list that did not come, could not be read or holds no server.
constexpr int kHostError = -9950;
constexpr auto kLastServer = "LastLoginServerCode";
constexpr auto kOtherLastServer = "Last2LoginServerCode";

struct HostListResponse : WWWResponse {
  RECORD(HostListResponse, WWWResponse)
  FIELD(List<Row<t_server_list>>, rows);
  FIELD(int, debug);  // above 0, errors show their codes
};

// An empty place in a list costs that place, not the login.
template <class T> void LeaveOutNone(const List<Row<T>>& rows) {
  // Removes the empty rows in place, so later code may use each row without a test. A list that is
  // itself missing is left alone.
  if (rows) std::erase_if(*rows, [](auto& row) { return !row; });
}

// None when no answer came, or one that is none.
template <class T> std::optional<T> Read(int result, const std::string& text) {
  // Only result 1 lets the text be parsed. A Json::Error is logged and ends here, so callers need
  // to test just the optional.
  if (result == 1) try {
      return ReadJson<T>(text);
    } catch (const Json::Error& error) {
      LogError(std::string("the portal's answer: ") + error.what());
    }
  return std::nullopt;
}

// Passes a missing object, child or component on as null, so a caller tests once, at the end.
Ref<UILabel> Label(const Ref<SceneObject>& object, const char* name) {
  const auto child = object ? object->FindChild(name) : nullptr;
  return child ? child->GetComponent<UILabel>() : nullptr;
}
}  // namespace

void LoginUI::Awake() {
  // OnDestroy puts the player's own setting back.
  Window::KeepAwake(true);  // the downloads may take long
  // What an earlier login has loaded must not show up under the next account.
  GameDataSystem::ClearAll();
  TimeStampManager::ClearAll();
  SetAccount("");
  labelDeviceID->SetText(AppManager::GetDeviceID());
  labelDeviceInfo->SetText(Device::OperatingSystem());
  labelVersionInfo->SetText(std::to_string(GameGlobalVariables::m_svn_revision));
  // The scroll bars stand in the windows, not in the lists, so they are joined here; a window
  // without one is left as it is.
  for (const auto& [window, list] : {std::pair(objNews, m_panelNews), {objServerOption, scrollViewServerOption}}) {
    if (const auto bar = window->FindChild("ScrollBar")) list->m_verticalBar = bar->GetComponent<UIScrollBar>();
  }
  m_updater_message->SetText("");
  m_tips_message->SetText(LanguageStringTable::GetText("UI_UPDATER_DOWNLOAD_TIPS_MSG"));
  for (const auto& window : {objUpdaterBar, objUpdaterMsg, objLoginBinding, objLanguageSetting, m_objChannelLogin,
                             objFirstLogin, objLoginNotBinding, objNews, objServerOption, objChangeAccount, objRegister,
                             objFindBackPassword, objNameWindow}) {
    window->SetActive(false);
  }
  // Also switches the network indicator on and shows objSide, so the screen starts from a known
  // state.
  ShowProgressBar(false);
  Listen(this, Event::ASSET_BUNDLE_DOWNLOAD_START, &LoginUI::OnABDownloadStart);
  // The end of a download only brings the numbers up to date; the bar stays until
  // ShowProgressBar(false).
  Listen(this, Event::ASSET_BUNDLE_DOWNLOAD_END, &LoginUI::ShowDownloadDetail);
  Listen(this, Event::DEV_LUMO_LEAVE_PLATFORM, &LoginUI::OnLeavePlatfrom);
  Listen(this, Event::DEV_LUMO_LOGIN_DONE, &LoginUI::OnDevLumoLoginDone);
  Listen(this, Event::DEV_LUMO_GET_APP_CONFIG, &LoginUI::OnDevLumoGetAppConfig);
  Listen(this, Event::DEV_DUNMERE_LOGIN_DONE, &LoginUI::OnDevDunmereLoginDone);
  Listen(this, Event::DEV_FACEBOOK_LOGIN_DONE, &LoginUI::OnDevFacebookLoginDone);
  Listen(this, Event::DEV_BRENLO_LOGIN_DONE, &LoginUI::OnDevBrenloLoginDone);
  for (const auto event :
       {Event::DEV_DUNMERE_LOGIN_FAIL, Event::DEV_FACEBOOK_LOGIN_FAIL, Event::DEV_BRENLO_LOGIN_FAIL}) {
    Listen(this, event, &LoginUI::OnChannelLoginFailed);
  }
  Listen(this, Event::START_GET_HOST_LIST, [this](GameEvent&) { StartGettingServerList(); });
}

void LoginUI::OnDestroy() {
  SystemSetting::ApplyMonitorSleep(SystemSetting::avoid_monitor_sleep);
  AppPlayerPrefsFile::SaveFile();
}
void LoginUI::Update() {
  // Input is looked at in each frame except while an answer is awaited.
  if (!m_bLock) CheckUserInput();
}
void LoginUI::OnLeavePlatfrom(GameEvent&) { Device::Quit(); }
void LoginUI::PlayLoginBGM() { MenuSoundManager::PlayBGM("LOGIN_BGM"); }

void LoginUI::ShowLoadingIndicator() {
  AppManager::ShowLoadingIndicator();
  // A flag, not a count: one HideLoadingIndicator unlocks the screen however often it was locked.
  m_bLock = true;
}
void LoginUI::HideLoadingIndicator() {
  AppManager::HideLoadingIndicator();
  m_bLock = false;
}

void LoginUI::ShowMessage(Text text, const _GameEventCallback& confirmed) { ShowMessageBox(text, confirmed); }

// Takes the place of what the operation may have said itself.
void LoginUI::ShowOnlyWay(Text text, const _GameEventCallback& confirmed) {
  dispatchEvent(Event::MESSAGE_BOX_SHOW, {.strData = text, .bFlag = true, .btn_yes_callback = confirmed});
}

void LoginUI::ShowHostErrorMessage(int code, Text message) {
  // Both indicators go first, for the request that failed may have left either one on.
  HideLoadingIndicator();
  dispatchEvent(GameEventDef::HIDE_NETWORK_INDICATOR);
  ShowOnlyWay(AppNetworkSystem::ConvertErrorCodeToMsg(code, message), AppManager::BackToLoginStage);
}

// ---- Servers

void LoginUI::OnStartLoginUI() {
  HideLoadingIndicator();
  PlayLoginBGM();
  if (!AppNetworkSystem::Instance) return;
  // For this channel the server list is not asked for here; the configuration comes first, and its
  // answer arrives at OnDevLumoGetAppConfig.
  if (GameGlobalVariables::m_Channel_Login == CHANNEL_TYPE::DevLumo) return DevLumoSDK::GetAppConfig();
  dispatchEvent(GameEventDef::START_GET_HOST_LIST);
}

void LoginUI::StartGettingServerList() {
  // Without a network no request is begun, and the message leads back to the login stage.
  if (!AppManager::CheckNetworkReachable()) return OnAbDownloadMgrFailed(kNotReceived);
  ShowLoadingIndicator();
  m_hostTestTool.Setup(AppNetworkSystem::GetServerListUrl(), {this, &LoginUI::OnGettingServerListDone});
  m_hostTestTool.StartWork(WriteForm({{"svn", ToText(GameGlobalVariables::m_svn_revision)},
                                      {"bundle_id", GameGlobalVariables::m_AppName},
                                      {"channel_id", ToText(static_cast<int>(GameGlobalVariables::m_Channel_Login))},
                                      {"channel_pid", GameGlobalVariables::m_Channel_Pid},
                                      {"platform", Device::kPlatform},
                                      {"device_id", AppManager::GetDeviceID()},
                                      {"device_info", WriteJson(ClientSystemInfo::CollectSystemInfo())}}));
}

void LoginUI::OnGettingServerListDone(int result) {
  HideLoadingIndicator();
  const auto answer = Read<HostListResponse>(result, m_hostTestTool.text());
  // Before the test for emptiness, so a list of nothing but empty rows counts as empty, too.
  if (answer) LeaveOutNone(answer->rows);
  if (!answer || answer->rows.empty()) return ShowHostErrorMessage(kHostError);
  // Must be set before ChooseServer, which searches this list and may take its first row.
  AppNetworkSystem::m_server_list_data = answer->rows;
  GameGlobalVariables::show_debug_code = answer->debug;
  ChooseServer();
  StartGetNews();
}

// The one of last time, if it is still there.
void LoginUI::ChooseServer() {
  // The present value is the default when none is saved. If "7" is saved but gone from the list,
  // and the first row is "3", then "3" is chosen and saved in its place.
  m_last_server_code = AppPlayerPrefsFile::GetString(kLastServer, m_last_server_code);
  if (!AppNetworkSystem::FindServer(m_last_server_code)) {
    m_last_server_code = AppNetworkSystem::m_server_list_data[0]->server_code;
  }
  AppPlayerPrefsFile::SetString(kLastServer, m_last_server_code);
  SelectServer(AppNetworkSystem::FindServer(m_last_server_code));
}

void LoginUI::StartGetNews() {
  ShowLoadingIndicator();
  m_hostTestTool.Setup(AppNetworkSystem::GetNewsUrl() + "?svn=" + ToText(GameGlobalVariables::m_svn_revision),
                       {this, &LoginUI::OnGetNewsResult});
  m_hostTestTool.StartWork();
}

void LoginUI::OnGetNewsResult(int result) {
  HideLoadingIndicator();
  const auto news = Read<GetNewsResponse>(result, m_hostTestTool.text());
  // One statement joined by commas, so all three lists are cleaned under the one test.
  if (news) LeaveOutNone(news->rows), LeaveOutNone(news->rows_des), LeaveOutNone(news->rows_country);
  // Set even without news, so that none from before remains.
  GameDataSystem::SetAnnounceList(news ? news->rows : nullptr);
  if (news) {
    GameDataSystem::SetAnnounceDescription(news->rows_des);
    GameDataSystem::SetAnnounceCountry(news->rows_country);
    // Works on what the two calls before it have set, so it comes last.
    GameDataSystem::BuildAnnounceByCountry(GameGlobalVariables::m_currentLanguageId);
  }
  ShowLoginUI();
  CallLater(0.01f, &LoginUI::InitAssetBundleUpdater);
}

void LoginUI::ShowLoginUI() {
  // Rows are copied into the grid and none is removed first: each call adds a full set.
  for (const auto& row : AppNetworkSystem::m_server_list_data) CreateServerOption(row, gridServerOption);
  const auto recent = [this](const std::string& code) {
    CreateServerOption(AppNetworkSystem::FindServer(code), gridLastLoginServerOption);
  };
  recent(m_last_server_code);
  // "1" when nothing is saved. A code that is no longer in the list finds no row, and
  // CreateServerOption then adds nothing.
  const auto other = AppPlayerPrefsFile::GetString(kOtherLastServer, "1");
  // The same server would otherwise stand there twice.
  if (other != m_last_server_code) recent(other);
  // The grids are laid out once all options are in, and the view goes back to its start after
  // that.
  gridServerOption->Reposition();
  gridLastLoginServerOption->Reposition();
  scrollViewServerOption->ResetPosition();
  for (const auto& panel : {objFirstLogin, objLoginBinding, objLoginNotBinding}) panel->SetActive(false);
  ShowNewsUI();
}

void LoginUI::CreateServerOption(const Row<t_server_list>& row, const Ref<UIGrid>& grid) {
  if (!row) return;
  const auto option = Copy(cloneServerOption, &grid->object());
  option->name = row->server_code;
  // An option with flag -2 is made but hidden.
  option->SetActive(row->server_flag != -2);
  if (const auto name = Label(option, "Label - Name")) name->SetText(row->server_name);
  if (const auto number = Label(option, "Label - Number")) number->SetText(row->server_code);
  // A server with status 0 or below can be seen but not chosen.
  if (const auto button = option->GetComponentInChildren<UIButton>()) button->SetClickable(row->server_status > 0);
  ShowServerStatus(option, *row);
}

void LoginUI::ShowServerStatus(const Ref<SceneObject>& option, const t_server_list& row) {
  const auto found = option ? option->FindChild("Sprite - Status") : nullptr;
  const auto sprite = found ? found->GetComponent<UISprite>() : nullptr;
  const bool known = row.server_flag == 1 || row.server_flag == 2;
  // A status below 1 outweighs the flag. Status 0 with flag 2 gives server_3, status 1 with flag 2
  // gives server_2, and status 1 with flag 5 gives server_0.
  if (sprite) sprite->SetSprite("server_" + std::to_string(row.server_status < 1 ? 3 : known ? row.server_flag : 0));
}

// ---- News

void LoginUI::ShowNewsUI() {
  MenuSoundManager::PlaySound("OPEN");
  m_objChannelLogin->SetActive(false);
  objNews->SetActive(true);
  // The window opens all the same, so the player can go on from it without news.
  if (!GameDataSystem::AnnounceList()) return;
  labelNewsInfo->SetText(GameDataSystem::AnnounceText());
  // After the text, whose length decides how far the panel scrolls.
  m_panelNews->ResetPosition();
}

// Closing the news is the step on to the login, not a mere hiding.
void LoginUI::HideNewsUI() { OnClick_ShowChannelLoginUI(); }

// ---- Languages

void LoginUI::LanguageButtonsSet() {
  if (m_language_buttons.Show(obj_LanguageButton, m_languages)) objLanguageSetting->SetActive(true);
}

void LoginUI::OnClick_SettingLanguage(Ref<SceneObject> button) {
  MenuSoundManager::PlaySound("SELECT2");
  const auto code = m_language_buttons.CodeOf(button);
  // A button that belongs to no language gives an empty code and does nothing.
  if (!code.empty()) MultilanguageManager::SwitchLanguage(code, true, {this, &LoginUI::OnSwitchLanguageCallback});
}

void LoginUI::OnSwitchLanguageCallback() {
  AppPlayerPrefsFile::SetString("LANGUAGE", GameGlobalVariables::m_currentLanguageId);
  // Written at once instead of waiting for OnDestroy, so the choice outlasts an early end of the
  // program.
  AppPlayerPrefsFile::SaveFile();
  GameDataSystem::own::username_array = nullptr;  // names come in the new language, too
  dispatchEvent(GameEventDef::UI_MULTILANGUAGE_LABEL_REFRESH);
  objLanguageSetting->SetActive(false);
}

// ---- Bundles

void LoginUI::InitAssetBundleUpdater() {
  AssetBundleUpdater::StartInit({this, &LoginUI::OnAssetBundleUpdater_InitDone});
}
void LoginUI::OnAssetBundleUpdater_InitDone(int) {
  AssetBundleUpdater::SaveAppVersionToCache();
  // The updater was needed for its start alone and is given back here, whatever result came.
  if (const auto updater = AssetBundleUpdater::instance) updater->Release();
}

// It is the one sign that something takes its time.
void LoginUI::ShowProgressBar(bool shown) {
  GameGlobalVariables::EnableNetworkIndicator = !shown;
  objUpdaterMsg->SetActive(shown);
  objUpdaterBar->SetActive(shown);
  objSide->SetActive(!shown);
}

void LoginUI::OnABDownloadStart(GameEvent& evt) {
  ShowProgressBar(true);
  ShowDownloadDetail(evt);
}

void LoginUI::ShowDownloadDetail(GameEvent& evt) {
  m_updater_message->SetText(AppResourceDownload::ProgressText(evt));
  // A whole of 0 is taken as 1 to avoid dividing by zero, and the part never exceeds 1. With 30 of
  // 120 and 8 download steps, 0.25 * 8 = 2 steps are shown.
  const float part = std::min(1.0f, static_cast<float>(evt.iData) / static_cast<float>(std::max(evt.iValue, 1)));
  ShowProgress(part * static_cast<float>(m_download_steps));
}

void LoginUI::OnAbDownloadMgrFailed(int code) {
  ShowOnlyWay(AssetBundleUpdater::FailureText(code), AppManager::BackToLoginStage);
}

// ---- For the makers

void LoginUI::OnClick_DebugInfo() {
  // Two clicks do nothing; the third shows the folder and the count begins again.
  if (++m_debug_info_clicked_cnt < 3) return;
  m_debug_info_clicked_cnt = 0;
  const std::string& folder = GameGlobalVariables::m_ab_cache_folder;
  // The rest is taken from line.size() on, so Cut has to give an unchanged beginning of the
  // folder's name.
  const auto line = Cut(folder, 64);
  ShowMessage(line.size() < folder.size() ? line + "\n" + folder.substr(line.size()) : folder);
}
