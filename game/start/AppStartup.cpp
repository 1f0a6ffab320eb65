/*
 * Carries the flags set on the component into the global variables, readies the services one after
 * the other, and last copies in the tools of the chosen login channel. Awake does all of it in a
 * fixed order: the flags are in place before a service is readied, and the saved language is known
 * before the texts are.
 */
#include "game/start/AppStartup.h"

#include "engine/device/Device.h"
#include "engine/scenes/SceneLoader.h"
#include "game/app/AppPlayerPrefs.h"
#include "game/app/GameGlobalFunctions.h"
#include "game/app/SystemSetting.h"
#include "game/assets/CachedTextureLoader.h"
#include "game/assets/CharacterAssetBundleLoader.h"
#include "game/data/StringTable.h"
#include "game/net/AppSecurity.h"
#include "game/tutorial/TeachingManager.h"

REGISTER(AppStartup)

void AppStartup::Awake() {
  CopyFlags();
  EngineTimeScale::SetTimeScaleToBase();
  EngineTimeScale::s_frame_rate = 60;
  AppSecurity::Init();
  const int memory = GameGlobalVariables::m_systemMemorySize = Device::MemoryMb();
  // Three steps by memory in MB: 3000 gives 8, 1500 gives 6 and 512 gives 4. The bounds belong to
  // the higher step, so 2048 gives 8 and 2047 gives 6.
  GameGlobalVariables::m_reserveMenuResCnt = memory >= 2048 ? 8 : memory >= 1024 ? 6 : 4;
  AppPlayerPrefs::Reset();
  AccountPrefsFile::Init();
  AppPlayerPrefsFile::Init();
  // Needs the prefs file, readied just above, and must come before StringTable::Init, which would
  // otherwise start without the saved language.
  GameGlobalVariables::m_currentLanguageId = AppPlayerPrefsFile::GetString("LANGUAGE");
  StringTable::Init();
  SystemSetting::ApplyGraphicsLevel(SystemSetting::graphicsLevel);
  CachedTextureLoader::Initial();
  CharacterAssetBundleLoader::Initial();
  InitChannelTools();
}

void AppStartup::CopyFlags() const {
  namespace Global = GameGlobalVariables;
  Global::m_ab_cache_folder = DataFolder();
  Global::m_bAssetBundleMode = true;
  Global::m_bOfflineMode = false;
  Global::m_FPSDebug = m_FPSDebug;
  Global::m_MemInfoDebug = m_MemInfoDebug;
  Global::m_bStoryEnable = m_bStoryEnable;
  Global::m_bStoryReview = m_bStoryReview;
  // Both must be true. A run to a given screen sets s_lessons from --lessons, so without that word
  // teaching stays off there, whatever the component says.
  TeachingManager::SetEnable(m_bTeachingEnable && Global::s_lessons);
  Global::m_bForceTutorial = m_bForceTutorial;
  Global::m_bSkipTutorial = m_bSkipTutorial;
  Global::m_bSkipTutorial_FullPackage = m_bSkipTutorial_FullPackage;
  Global::m_bDownloadAB = m_bDownloadAB;
  Global::m_bDownloadFirstPackageAB = m_bDownloadFirstPackageAB;
  Global::m_ResetAppWhenAssetBundleFailed = m_ResetAppWhenABFailed;
  Global::m_Channel_Login = m_ChannelLogin;
  Global::m_UserNameCharLengthMax = m_UserNameCharLengthMax;
  Global::m_MailContextLengthMax = m_MailContextLengthMax;
  Global::m_bInGameService = m_bInGameService;
  Global::m_AutoResetAtlas = m_AutoResetAtlas;
}

void AppStartup::InitChannelTools() const {
  for (const auto& unit : m_ChannelTools) {
    // The loop goes on after a match, so two units of the same channel bring in both their
    // templates.
    if (unit.m_Type != m_ChannelLogin || unit.m_Tools.empty()) continue;
    if (const auto tools = SceneLoader::LoadTemplate(unit.m_Tools)) Copy(tools);
  }
}
