// What the whole run knows of itself: its start flags, the device, the account, and what battle and lobby share.
#pragma once

#include "engine/formats/File.h"
#include "game/game.h"

// Who signs the player in. The numbers go to the server.
enum class CHANNEL_TYPE {
  None = 0,
  DevLumo = 1,
  Fenn = 3,
  Yurn = 10,
  Dunmere = 2001,
  Brenlo = 2002,
  GooglePlay = 3001,
  AppStore = 3002,
  Facebook = 4001,
  Harbo = 7001,
  Pelmora = 7002,
};

namespace GameGlobalVariables {

inline constexpr auto m_AppName = "net.fivefold.client";
inline constexpr float m_time_scale_base = 1;

// ---- Start flags. AppStartup sets them; a scene that is started without it runs with these.
inline std::string m_ab_cache_folder = DataFolder();  // bundles, mails and logs
inline bool m_bAssetBundleMode = false;
inline bool m_bOfflineMode = true;
inline bool m_FPSDebug = false;
inline bool m_MemInfoDebug = false;
inline bool s_lessons = true;  // off where somebody goes straight to a screen
inline bool m_bStoryEnable = true;
inline bool m_bStoryReview = false;
inline bool m_bForceTutorial = false;
inline bool m_bSkipTutorial = false;
inline bool m_bSkipTutorial_FullPackage = false;  // nothing is left to be downloaded, so nothing has to be explained
inline bool m_bDownloadAB = false;
inline bool m_bDownloadFirstPackageAB = false;
inline bool m_ResetAppWhenAssetBundleFailed = true;
inline CHANNEL_TYPE m_Channel_Login = CHANNEL_TYPE::None;
inline int m_UserNameCharLengthMax = 9;
inline int m_MailContextLengthMax = 100;
inline bool m_bInGameService = false;  // else the service button opens a web page
inline bool m_AutoResetAtlas = false;  // what hangs on lobby figures waits for its pictures

// ---- The device and this build
inline int m_systemMemorySize = 0;  // MB
inline bool m_bUseLocalResource = false;
inline int m_reserveMenuResCnt = 6;  // screens that the menu history keeps
inline int m_svn_revision = 1;
inline std::string m_app_package_url;  // a newer application, and its size as shown
inline std::string m_app_package_size;
inline std::string m_currentLanguageId;

// ---- Lobby and fights
inline bool s_bInTheLobby = false;
inline bool m_bGameResult = false;  // the fight is decided
inline bool m_bGamePause = false;
inline bool m_bGameOver = false;
inline bool m_bLockControl = false;
inline bool m_bLockSystem = false;
inline bool m_bVirtualPadMode = false;
inline bool m_bWaveMode = false;
inline bool m_bNewbieMissionOver = false;
inline bool m_bRevengeModeFlag = false;
inline std::string m_nowRevengeMailSN;
inline bool m_passFightPre = false;
inline bool m_passFightSec = false;
inline int latest_msg_sn = 0;
inline int latest_sys_sn = 0;
inline int pastest_msg_sn = 0;
inline int now_shop_id = 0;
inline float m_time_scale_fighting = 1;
inline int m_MaxSpellEffectAndAuraLevel = 4;

// ---- The account and its server, since the last login
inline std::string server_code;
inline std::string server_guid;
inline std::string account_guid;
inline std::string account_code;  // the one that players see
inline std::string account_username;
inline int show_debug_code = 0;  // from 1 up, error texts show their code

// ---- The login channel
inline std::string m_Channel_Pid = "0";
inline std::string relogin_channel_token;  // in memory only
inline bool m_bDunmereInit = false;
inline bool m_bBrenloInit = false;
inline bool m_bHarboInit = false;

// ---- What may show
inline bool EnableNetworkIndicator = true;
inline bool ShowSmallPackageTips = false;

}  // namespace GameGlobalVariables
