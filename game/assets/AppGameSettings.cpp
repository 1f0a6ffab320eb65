/*
 * Brings the settings assets up to date and then starts the game's data. Awake keeps the first
 * instance and settles the language; shortly after Start, a bundle is requested for each name in
 * m_Settings. OnAssetLoadDone replaces what a bundle holds and counts down, and the last answer
 * fires the stored callback. On the first run that callback sets up the tables and sends the
 * splash screen on; later callers pass their own. Count and callback are shared, so one reload
 * must end before the next begins.
 */
#include "game/assets/AppGameSettings.h"

#include "engine/formats/Text.h"
#include "game/app/AppExceptionManager.h"
#include "game/app/AppManager.h"
#include "game/app/AssetBundleLoadingManager.h"
#include "game/app/GameEventManager.h"
#include "game/app/GameGlobalVariables.h"
#include "game/assets/AssetBundleUpdater.h"
#include "game/assets/GameEventDef_assets.h"
#include "game/assets/SpriteNameTable.h"
#include "game/data/GameDataSystem.h"
#include "game/data/LanguageStringTable.h"
#include "game/data/RichDataSystem.h"
#include "game/net/MultilanguageManager_switch.h"

REGISTER(AppGameSettings)

static constexpr std::string_view kFolder = "settings/";

void AppGameSettings::Awake() {
  // A second copy switches itself off and leaves the first one as the instance.
  if (instance) return object().SetActive(false);
  instance = this;
  GameGlobalVariables::m_svn_revision = SVN_NUMBER;
  AssetBundleUpdater::CheckAndDeleteOldSettings();
  m_languageId = MultilanguageManager::InitLanguage(m_languageId);
}

void AppGameSettings::Start() { CallLater(0.01f, &AppGameSettings::StartReloadGameSettings); }
void AppGameSettings::StartReloadGameSettings() {
  dispatchEvent(GameEventDef::UI_MULTILANGUAGE_LABEL_REFRESH);  // what came before the language was known
  StartReloadSettingsFromAB({this, &AppGameSettings::OnFirstGameSettingsReloadDone});
}

void AppGameSettings::StartReloadSettingsFromAB(Callback<> callback) {
  m_reload_done_callback = std::move(callback);
  // The full count is set before the first request. Counting up along the way would let an answer
  // that comes at once reach 0 too early.
  m_loading_done_cnt = static_cast<int>(m_Settings.size());
  // With no names no answer would ever come, so the callback is called here.
  if (m_loading_done_cnt == 0) return std::exchange(m_reload_done_callback, {})();
  for (const auto& name : m_Settings) {
    AssetBundleLoadingManager::LoadAsset(std::string(kFolder) + ToLower(name),
                                         {this, &AppGameSettings::OnAssetLoadDone});
  }
}

// A bundle holds the asset and the text files that it names.
void AppGameSettings::OnAssetLoadDone(const std::string& asset_name, const BundlePtr& assetBundle) {
  // A load that failed has no bundle and replaces nothing, but it is still counted below, so one
  // missing asset does not hold up the rest.
  for (const auto& file : assetBundle ? assetBundle->files() : std::vector<Bundle::File>()) {
    if (file.ending == "json") ReplaceSettingSo(asset_name.substr(kFolder.size()), *file.bytes);
    if (file.ending == "txt") Settings::ReplaceText(file.name, *file.bytes);
  }
  // The member is emptied before the call, so the callback may itself start another reload.
  if (--m_loading_done_cnt == 0) std::exchange(m_reload_done_callback, {})();
}

void AppGameSettings::OnFirstGameSettingsReloadDone() {
  AppExceptionManager::Try([] {
    SpriteNameTable::Init();
    LanguageStringTable::Init();
  });
  AppExceptionManager::Try([] {
    GameDataSystem::Initial();
    RichDataSystem::Initial();
  });
  AppStaticSceneObjects::SendMessage("UI Root (2D) - SplashUI", "StartLoadNextLevel");
}

void AppGameSettings::SwitchLanguage() {
  MultilanguageManager::SwitchLanguage(m_languageId, m_switchLanguageOffline, {});
}
