/*
 * Loads what the game needs after a login, as a queue of steps run one after another.
 * InitStartRequestFunc fills the queue with server requests, local work, bundle downloads and a
 * settings reload, and StartNextReuest takes out one step and runs it. A step has to lead back to
 * StartNextReuest, directly or through its reply, or the queue stands still. The last step picks
 * the tutorial state and then the next scene. The bar moves with the queue through the shared step
 * counter.
 */
#include "game/app/GameGlobalFunctions.h"
#include "game/app/GameGlobalMode.h"
#include "game/app/GameGlobalVariables.h"
#include "game/app/SoundManager.h"
#include "game/assets/AppGameSettings.h"
#include "game/assets/AssetBundleUpdater.h"
#include "game/data/GameDataSystem.h"
#include "game/data/GameDataSystem_activities.h"
#include "game/data/GameDataSystem_shops.h"
#include "game/data/GameDataSystem_social.h"
#include "game/data/GameDataSystem_stages.h"
#include "game/data/LanguageStringTable.h"
#include "game/data/MailCacheSystem.h"
#include "game/data/RevengeMailCacheSystem.h"
#include "game/login/LoginUI.h"
#include "game/net/AppNetworkSystem_arenas.h"
#include "game/net/AppNetworkSystem_contests.h"
#include "game/net/AppNetworkSystem_evolution.h"
#include "game/net/AppNetworkSystem_journeys.h"
#include "game/net/AppNetworkSystem_login.h"
#include "game/net/AppNetworkSystem_market.h"
#include "game/net/AppNetworkSystem_modes.h"
#include "game/net/AppNetworkSystem_polling.h"
#include "game/net/AppNetworkSystem_progress.h"
#include "game/net/AppNetworkSystem_social.h"
#include "game/net/AppNetworkSystem_warehouse.h"
#include "game/tutorial/TeachingManager.h"
#include "game/ui/MenuManager_return.h"

namespace Net = AppNetworkSystem;

namespace {

using Request = void (*)(_OnResponseCallback);

// The tables first, then what the account has.
constexpr Request kBeforeMail[] = {
    [](_OnResponseCallback done) { Net::GetMultilanguageTable(GameGlobalVariables::m_currentLanguageId, done); },
    Net::GetStaticData_Basic,
    Net::GetStaticData_Char,
    Net::GetStaticData_Stage,
    Net::GetStaticData_CrossArena,
    Net::GetStaticMsgs,
    Net::GetGameTips,
    Net::GetEscortTips,
    Net::GetAchievementData,
    Net::GetAccountData,
    Net::GetAccountWareHouse,
    Net::GetEventSatgeData,
    Net::GetDailyBossData,  // leaves only today's boss of all that came before
    Net::GetDailyMissionData,
    Net::GetDailyMissionRecord,
    Net::PVPC_BuildStageDef,
    Net::GetMarketShopData,
    Net::GetNewbieMissionData,
    Net::CheckRewardSchedule,
    Net::CheckSystemMailSchedule,
};
// Asked after the cached mails have been read from their folders, which happens between the two
// lists.
constexpr Request kAfterMail[] = {
    Net::GetAccountMailList,
    Net::GetAccountRevengeMailList,
    Net::GetCumulativeLoginData,
    [](_OnResponseCallback done) {
      // The refresh is not given the callback. If both calls answered to OnRequestDone, the queue
      // would advance twice for one step and two chains would run side by side.
      Net::RefreshMarqueeMessage();
      Net::GetSystemMarqueeList(done);
    },
    Net::PVPB_GetRewardList,
    Net::GetMarketRecords,
    Net::GetAccountAchievementValues,
    [](_OnResponseCallback done) { Net::GetActivityScheduleTable(0, done); },
    Net::CheckAccountActivitySchedule,
    Net::GetEventLotteryData,
    Net::GetTreasureBowlDataHandler,
    Net::GetAccountAdventureData,
    Net::GetAccountForceData,
    Net::CheckUpdateReward,
    Net::CheckCelebrityTitle,
    Net::GetAccountFriendsData,
    Net::GetAccountHatredsData,
    Net::GetRichData,
    Net::MW_GetAccountValues,
    Net::EVO_GetAccountEvoData,
};

// All that is downloaded takes about as long as so many requests.
constexpr int kDownloadSteps = 20;

}  // namespace

// Rebuilds the queue from nothing. An error in a reply leaves the remaining steps behind, and
// without the clear a second login would run them ahead of the new ones.
void LoginUI::InitStartRequestFunc() {
  m_objChannelLogin->SetActive(false);  // a tap on it would log in once more
  m_request_list.clear();
  // Wraps a request whose reply, through OnRequestDone, starts the next step. The request is
  // copied into the step, since the step runs after this function has returned.
  const auto ask = [this](Request request) {
    m_request_list.push_back([=](LoginUI& self) { request({&self, &LoginUI::OnRequestDone}); });
  };
  // Wraps local work that has no reply, so the step itself has to move the queue on.
  const auto next = [this](auto step) {
    m_request_list.push_back([=](LoginUI& self) {
      step();
      self.StartNextReuest();
    });
  };
  for (const auto request : kBeforeMail) ask(request);
  next([] {
    MailCacheSystem::SetupAccountMailFolder();
    MailCacheSystem::ReadAllMails();
    RevengeMailCacheSystem::SetupAccountMailFolder();
    RevengeMailCacheSystem::ReadAllMails();
  });
  for (const auto request : kAfterMail) ask(request);
  next(GameDataSystem::InitVipData);
  // Counted before the bundles, so a login that fails while downloading already shows the relogin
  // text on the next try.
  next([] { ++m_app_relogin_counter; });
  m_request_list.push_back([](LoginUI& self) { self.CheckAssetBundle_LoadingTex(); });
  m_request_list.push_back([](LoginUI& self) { self.CheckAccountAndAssetBundle(); });
  m_request_list.push_back([](LoginUI& self) {
    AppGameSettings::instance->StartReloadSettingsFromAB({&self, &LoginUI::OnGameSettingsReloadDone});
  });
  m_request_list.push_back([](LoginUI& self) { self.OnLoginProcessFinal(); });
  // The 3 covers what was counted before the queue: socket test, session reply and login reply.
  // The queue holds 20 + 20 requests and 7 other steps, so the total is 47 + 3 + 20 = 70.
  m_login_progress_step_total = static_cast<int>(m_request_list.size()) + 3 + kDownloadSteps;
}

// The step is moved out and removed before it runs, because it may call this method again before
// it returns; left at the front, it would be run a second time. Progress is counted when a step
// starts, not when it ends.
void LoginUI::StartNextReuest() {
  if (m_request_list.empty()) return;
  const auto step = std::move(m_request_list.front());
  m_request_list.pop_front();
  IncreaseLoginProcessValue();
  step(*this);
}

// On a negative code the error is shown and the queue stops where it is.
void LoginUI::OnRequestDone(Answer, int code, Text) {
  if (!CheckResponseHasError(code)) StartNextReuest();
}

// ---- Bundles

void LoginUI::CheckAssetBundle_LoadingTex() {
  // With downloads off the step still has to pass control on.
  if (!GameGlobalVariables::m_bDownloadAB) return StartNextReuest();
  constexpr int kLoadingPictures = 1;
  AssetBundleUpdater::StartCheckAbProcess(kLoadingPictures, {this, &LoginUI::OnDownloadAbDone_LoadingTex}, false,
                                          false);
}

// A new player needs little at first.
void LoginUI::CheckAccountAndAssetBundle() {
  if (!GameGlobalVariables::m_bDownloadAB) return StartNextReuest();
  constexpr int kAll = 9, kFirst = 0, kFirstPackage = 2;
  m_download_steps = kDownloadSteps;
  // Placed after the account requests because the choice reads the account's stage log. With that
  // log entry the list is 9; without it, 2 if the first package is enabled, else 0.
  const int list = GameDataSystem::GetAccountStageLog(2, 1, 1)      ? kAll
                   : GameGlobalVariables::m_bDownloadFirstPackageAB ? kFirstPackage
                                                                    : kFirst;
  AssetBundleUpdater::StartCheckAbProcess(list, {this, &LoginUI::OnDownloadAbDone}, false, false);
}
void LoginUI::OnDownloadAbDone(int code) {
  if (const auto updater = AssetBundleUpdater::instance) updater->Release();
  m_updater_message->SetText("");
  // Adds the whole weight of the download at once and resets it to 1: with 20 set, a bar at step
  // 48 of 70 goes to 68. This happens before the code is checked, so a failed download moves the
  // counter too.
  m_login_progress_step += std::exchange(m_download_steps, 1);
  code < 0 ? OnAbDownloadMgrFailed(code) : StartNextReuest();
}

void LoginUI::OnGameSettingsReloadDone() { StartNextReuest(); }

// ---- On to the lobby, or to the first lesson

void LoginUI::OnLoginProcessFinal() {
  using Menu = MenuManager::MENU;
  GameDataSystem::ReloadSettings();
  LanguageStringTable::LoadSettingData();
  // Maps a due lesson to the menu that opens first. Lesson 6 forces teaching to begin and sets the
  // second stage fight; lesson 1 forces it too but sets no menu, as StartLoadNextScene sends it to
  // a scene of its own. A number not listed, such as 2, changes nothing here.
  static const std::map<int, Menu> fights{{1, Menu::NONE},
                                          {6, Menu::PLAY_SECOND_STAGE_TEACHING_FIGHT},
                                          {9, Menu::PLAY_THIRD_STAGE_TEACHING_FIGHT},
                                          {12, Menu::PLAY_FOURTH_STAGE_TEACHING_FIGHT},
                                          {14, Menu::PLAY_FIFTH_STAGE_TEACHING_FIGHT},
                                          {1003, Menu::PLAY_CHALLENGE_STAGE_TEACHING_FIGHT}};
  if (const auto fight = fights.find(TeachingManager::CheckNowShouldBeTeaching()); fight != fights.end()) {
    GameGlobalVariables::m_bVirtualPadMode = false;
    TeachingManager::ForceBegin();
    if (fight->second != Menu::NONE) MenuManager::SetInitMenu(fight->second);
  }
  m_updater_slider->SetValue(1);
  // The scene is loaded from a later call, after this one has returned with the bar set to full.
  CallLater(0.01f, &LoginUI::StartLoadNextScene);
}

void LoginUI::StartLoadNextScene() {
  GameGlobalMode::SetupGameMode(GameMode::UI_MODE, 1);
  const int due = TeachingManager::CheckNowShouldBeTeaching();
  const bool forced = GameGlobalVariables::m_bForceTutorial;
  // Skipping wins over forcing. Otherwise lesson 1, lesson 2 or the force flag keeps the player
  // from the main menu, so lesson 6 still goes there, with its initial menu already set.
  if (GameGlobalVariables::m_bSkipTutorial || (due != 1 && due != 2 && !forced)) {
    return GameGlobalFunctions::ApplicationLoadLevelAdditive("ReadyToLoadMainMenu");
  }
  SoundManager::StopBGM();
  // Lesson 2 resumes after the tutorial stage and stays in UI mode. Lesson 1, or a forced tutorial
  // with whatever lesson is due, switches to stage mode and starts from the beginning.
  if (due == 2 && !forced) return GameGlobalFunctions::ApplicationLoadLevel("AfterTutorialStage");
  GameGlobalMode::SetupGameMode(GameMode::STAGE_MODE, 1);
  GameGlobalFunctions::ApplicationLoadLevel("PreTutorialStage");
}
