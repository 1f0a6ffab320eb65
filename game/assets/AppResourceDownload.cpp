/*
 * Runs the download screen from the first check to the callback of whoever opened it. Start
 * listens for progress and starts the updater, or goes straight to Finish when downloads are off.
 * Finish either shows the failure and closes, or reloads the settings, then the game data and
 * texts, and closes after that. Close hands the result code to m_callback and destroys the whole
 * screen. Meanwhile Update changes the background picture at a fixed interval.
 */
#include "game/assets/AppResourceDownload.h"

#include "engine/formats/Text.h"
#include "game/app/AppManager.h"
#include "game/app/GameGlobalVariables.h"
#include "game/app/MessageBox.h"
#include "game/assets/AppGameSettings.h"
#include "game/assets/AssetBundleUpdater.h"
#include "game/assets/GameEventDef_assets.h"
#include "game/data/GameDataSystem.h"
#include "game/data/LanguageStringTable.h"

REGISTER(AppResourceDownload)
REGISTER(ShowDownloadSpeed)

std::string AppResourceDownload::ProgressText(const GameEvent& evt) {
  std::string text = "( " + Join("/", evt.iData, evt.iValue) + " ) ";
  const auto add = [&](const char* words, const std::string& number) {
    text += Format(LanguageStringTable::GetText(words), number).text;
  };
  // Speed and remaining time are added only when above 0, so without them the line is just "( 3/20
  // ) ".
  if (evt.fData > 0) add("UI_UPDATER_SPEED", Format("{0:0.0}", evt.fData).text);
  if (evt.fValue > 0) add("UI_UPDATER_SECONDS", Format("{0:0}", evt.fValue).text);
  return text;
}

void AppResourceDownload::Awake() {
  m_tips_message->SetText("");
  m_updater_message->SetText("");
  m_updater_slider->SetValue(0);
  // The exchange clears the flag as it reads it, so the tips appear once. In a full package it is
  // not evaluated and the flag stays as it was.
  const bool tells = !GameGlobalVariables::m_bSkipTutorial_FullPackage &&
                     std::exchange(GameGlobalVariables::ShowSmallPackageTips, false);
  m_node_teaching_tips->SetActive(tells);
  if (tells) m_label_tips->SetText(LanguageStringTable::GetText("TEACHING_AB_LOADER_TIPS"));
}

void AppResourceDownload::Start() {
  // Listening starts before the updater does, so its first events are not missed.
  for (const auto event : {GameEventDef::ASSET_BUNDLE_MD5_CHECK, GameEventDef::ASSET_BUNDLE_DOWNLOAD_START,
                           GameEventDef::ASSET_BUNDLE_DOWNLOAD_END}) {
    Listen(this, event, &AppResourceDownload::OnProgress);
  }
  ShowNextPicture();
  // Code 1 takes the same way as a finished download, including the reload of the settings.
  if (!GameGlobalVariables::m_bDownloadAB) return Finish(1);
  m_tips_message->SetText(LanguageStringTable::GetText("UI_UPDATER_DOWNLOAD_TIPS_MSG"));
  constexpr int kAll = 9;
  AssetBundleUpdater::StartCheckAbProcess(kAll, {this, &AppResourceDownload::OnUpdated}, false, m_double_check_md5);
}

void AppResourceDownload::Update() {
  m_updater_timer += Time::delta;
  if (m_updater_timer >= m_updater_time_max) ShowNextPicture();
}

void AppResourceDownload::ShowNextPicture() {
  m_updater_timer = 0;
  // Also keeps the modulo below from dividing by zero. The timer is already reset, so an empty
  // list is looked at only once per interval.
  if (m_download_background_pic.empty()) return;
  m_updater_background->Load(m_download_background_pic[m_bkg_index]);
  m_bkg_index = (m_bkg_index + 1) % m_download_background_pic.size();
}

void AppResourceDownload::OnProgress(GameEvent& evt) {
  m_updater_message->SetText(ProgressText(evt));
  // 3 of 20 gives 0.15. A total of 0 is divided as 1, which leaves the bar empty for 0 of 0.
  m_updater_slider->SetValue(static_cast<float>(evt.iData) / static_cast<float>(std::max(evt.iValue, 1)));
}

void AppResourceDownload::OnUpdated(int code) {
  if (const auto updater = AssetBundleUpdater::instance) updater->Release();
  Finish(code);
}

void AppResourceDownload::Finish(int code) {
  m_result_code = code;
  if (code < 0) {
    ShowFailure();
    return Close();
  }
  m_updater_message->SetText("");
  m_updater_slider->SetValue(1);
  CallLater(0.01f, &AppResourceDownload::ReloadSettings);
}

void AppResourceDownload::ReloadSettings() {
  AppGameSettings::instance->StartReloadSettingsFromAB({this, &AppResourceDownload::OnSettingsReloaded});
}

// Game data and texts are renewed before Close, so the caller's callback already works with the
// new ones.
void AppResourceDownload::OnSettingsReloaded() {
  GameDataSystem::ReloadSettings();
  LanguageStringTable::LoadSettingData();
  Close();
}

void AppResourceDownload::ShowFailure() {
  // Both the global switch and the caller's must be on for the message to lead back to the login;
  // otherwise it is only shown.
  const bool leaves = GameGlobalVariables::m_ResetAppWhenAssetBundleFailed && m_reset_app_when_failed;
  ShowMessageBox(AssetBundleUpdater::FailureText(m_result_code),
                 leaves ? _GameEventCallback(AppManager::BackToLoginStage) : nullptr);
}

void AppResourceDownload::Close() {
  // The root is fetched before the callback runs. The callback is taken out of the static member
  // first, so it fires once and may set a new one for a later download.
  const auto screen = object().root();
  std::exchange(m_callback, {})(m_result_code);
  screen->SetActive(false);
  screen->Destroy();
}

void ShowDownloadSpeed::Awake() {
  // Does not listen to the digest check, so this label changes only with the downloads themselves.
  for (const auto event : {GameEventDef::ASSET_BUNDLE_DOWNLOAD_START, GameEventDef::ASSET_BUNDLE_DOWNLOAD_END}) {
    Listen(this, event, &ShowDownloadSpeed::OnProgress);
  }
}
void ShowDownloadSpeed::OnProgress(GameEvent& evt) {
  object().GetComponent<UILabel>()->SetText(AppResourceDownload::ProgressText(evt));
}
