/*
 * Clears away what one scene has loaded before the next is opened, and sets the game mode that
 * goes with it. The way to the login saves the preferences and then releases fight and bundles in
 * Start. The way back from a fight releases them only once LoadingHintIsReady is called. The way
 * into the lobby through ReadyToLoadMainMenu saves, may download bundles first, and leaves loaded
 * pictures and figures alone. In each case UnLock comes before SetupGameMode.
 */
#include "game/login/LoadSceneAsync.h"

#include "game/app/AppManager.h"
#include "game/app/AppPlayerPrefs.h"
#include "game/app/GameGlobalFunctions.h"
#include "game/app/GameGlobalMode.h"
#include "game/app/GameGlobalVariables.h"
#include "game/assets/AppMenuTemplateManager.h"
#include "game/assets/AppSceneLoader.h"
#include "game/assets/AssetBundleUpdater.h"
#include "game/assets/CachedTextureLoader.h"
#include "game/assets/CharacterAssetBundleLoader.h"
#include "game/assets/UIAtlasLoader.h"
#include "game/battle/SpellSystem.h"
#include "game/battle/stage/StageLoadingMenu.h"
#include "game/battle/stage/StageLoadingSystem.h"
#include "game/tutorial/TeachingManager.h"
#include "game/ui/MenuManager.h"

REGISTER(LoadSceneAsync)
REGISTER(ReadyToLoginStage)
REGISTER(ReadyToExitStage)
REGISTER(ReadyToLoadMainMenu)

static void SavePreferences() {
  AppPlayerPrefs::Save();
  AppPlayerPrefsFile::SaveFile();
  AccountPrefsFile::SaveFile();
}

void LoadSceneAsync::StartLoading(const std::string& scene) { GameGlobalFunctions::ApplicationLoadLevel(scene); }

void LoadSceneAsync::ReleaseFight() {
  TeachingManager::ClearFuncCache();
  SpellSystem::Clear();
  StageLoadingMenu::Release();
  StageLoadingSystem::Release();
  // Its instance may be missing, unlike the systems above, which are released through static
  // calls.
  if (const auto templates = AppFightStageResource::instance) templates->Release();
}

void LoadSceneAsync::ReleaseLoaded() {
  UIAtlasLoader::ReleaseAll();
  CachedTextureLoader::ReleaseAndUnload();
  CharacterAssetBundleLoader::ReleaseAllCharAB();
  AppSceneLoader::ReleaseAllSceneAB();
}

// ---- To the login

// What is on its way elsewhere would arrive after it.
static void EndOtherWays() {
  StageLoadingSystem::Release();
  AppSceneLoader::ReleaseAllSceneAB();
  if (const auto menus = MenuManager::instance) menus->Release();
  while (const auto way = SceneObject::FindComponent<ReadyToExitStage>()) way->object().root()->Destroy();
}
// Initialising this constant registers EndOtherWays while the program starts, so it does not
// depend on a ReadyToLoginStage being there.
static const bool ends = AppManager::AtBackToLogin({EndOtherWays});

void ReadyToLoginStage::Start() {
  SavePreferences();
  EndOtherWays();  // also the one that has come with it
  ReleaseFight();
  ReleaseLoaded();
  GameGlobalMode::UnLock();  // a fight that was left keeps its mode no longer
  GameGlobalMode::SetupGameMode(GameMode::STAGE_MODE, 1);
}

void ReadyToLoginStage::OnDestroy() {
  AppSceneLoader::ReleaseAllSceneAB();
  CachedTextureLoader::ReleaseLoadingBg();
}

// ---- Into the lobby

void ReadyToExitStage::LoadingHintIsReady() {
  // The covering picture is up by now, so releasing what the old scene shows leaves no gap to be
  // seen.
  ReleaseFight();
  ReleaseLoaded();
  GameGlobalMode::UnLock();
  GameGlobalMode::SetupGameMode(GameMode::UI_MODE, 1);
  StartLoading("AppMainMenu");
}

// Its root is kept across loads, so a change of scene does not bring this about; the object must
// be destroyed, as EndOtherWays does. Until then the background stays loaded.
void ReadyToExitStage::OnDestroy() { CachedTextureLoader::ReleaseLoadingBg(); }

void ReadyToLoadMainMenu::Start() {
  SavePreferences();
  // Without downloads the lobby opens at once; otherwise OnDownloaded opens it, whatever code it
  // gets.
  if (!GameGlobalVariables::m_bDownloadAB) return OpenLobby();
  constexpr int kLoadingPictures = 1;
  AssetBundleUpdater::StartCheckAbProcess(kLoadingPictures, {this, &ReadyToLoadMainMenu::OnDownloaded}, false, false);
}

// Whatever came of it: the lobby does not need them.
void ReadyToLoadMainMenu::OnDownloaded(int) {
  if (const auto updater = AssetBundleUpdater::instance) updater->Release();
  OpenLobby();
}

void ReadyToLoadMainMenu::OpenLobby() {
  GameGlobalMode::UnLock();
  GameGlobalMode::SetupGameMode(GameMode::UI_MODE, 1);
  StartLoading("AppMainMenu");
}
