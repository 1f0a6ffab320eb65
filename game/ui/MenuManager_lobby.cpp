/*
 * Brings the lobby up in a fixed order and takes it down again. Awake sets the global switches and
 * adds the helper components, Start fetches the background if one is wanted, and BeginLobby then
 * starts the StartLobby routine. That routine waits until MenuTemplateLoader has made its screens,
 * opens the screen that was asked for, lets the automatic windows come, starts the network polling
 * and at last loads the main menu scenes. The flags m_goto_fight_stage and m_goto_other_menu, set
 * by InitMenu, decide which of these steps wait or are left out.
 */
#include "engine/ui/UITapArea.h"
#include "game/app/AppManager.h"
#include "game/app/GameGlobalFunctions.h"
#include "game/app/GameGlobalVariables.h"
#include "game/app/SoundManager.h"
#include "game/app/TimeStampManager.h"
#include "game/assets/AppResourceDownload.h"
#include "game/battle/ParticleEffectSystem.h"
#include "game/battle/ParticleUnitManager.h"
#include "game/data/GameDataSystem_journeys.h"
#include "game/net/ApTimerObject.h"
#include "game/net/AppNetworkSystem.h"
#include "game/net/AppNetworkSystem_polling.h"
#include "game/tutorial/GameEventDef_tutorial.h"
#include "game/tutorial/TeachingManager.h"
#include "game/ui/FightEntrance.h"
#include "game/ui/GameEventDef_ui.h"
#include "game/ui/MenuManager.h"
#include "game/ui/MenuScenes.h"
#include "game/ui/MenuTemplateLoader.h"

namespace {

constexpr auto kBackground = "Lobby";  // the room that the player sees
constexpr auto kStuff = "AppMainMenu_Stuff";
constexpr auto kSounds = "AppMainMenu_Sound";

// What steps of the tutorial do here.
constexpr int kDownload = 1358;
constexpr int kTutorialAfterDownload = 22;

}  // namespace

void MenuManager::Awake() {
  // Start replaces the whole scene with the background, and this object has to outlive that to
  // hear OnSceneLoaded.
  object().root()->KeepAcrossLoads();
  // Set before the components are added, since MenuScenes reads MenuManager::instance in its own
  // Awake.
  instance = this;
  AppManager::m_memory_check_points = 0;
  GameGlobalVariables::EnableNetworkIndicator = true;
  GameGlobalVariables::s_bInTheLobby = true;
  EngineTimeScale::SetTimeScaleToBase();
  SoundManager::EnableDynamicLoad(true);
  ParticleEffectSystem::EnableDynamicLoad(true);
  ParticleUnitManager::UpdateSetting();
  GameDataSystem::SetStageFightingTimerEnable(false);
  ForgetScreens();
  object().AddComponent<MenuScenes>();
  object().AddComponent<FightEntrance>();
  Listen(this, Event::SPEC_ACTIVITY_TURN_OFF, &MenuManager::Listener_SpecActivityTurnOff);
  Listen(this, Event::CUMULATED_LOGIN_TURN_OFF, &MenuManager::Listener_CumulateLoginTurnOff);
  TeachingManager::RegisterTeachingFuncByID(kDownload, {this, &MenuManager::DownloadResources});
}

void MenuManager::OnDestroy() {
  // The registered function holds a pointer to this object, so it must go when the object goes.
  TeachingManager::RemoveTeachingFuncByID(kDownload);
  instance = nullptr;
  GameGlobalVariables::s_bInTheLobby = false;
  ForgetScreens();
  ForgetCallbacks();
  GameDataSystem::ClearAfterStageAdvRecords();
}

void MenuManager::Start() {
  if (!m_EnableLoadBackground3D) return BeginLobby();
  AppManager::ShowLoadingIndicator();
  Scenes::Load(kBackground);
}

void MenuManager::OnSceneLoaded(const std::string& scene) {
  // Other scenes report here as well, such as the two that LoadMainMenu adds; without the test on
  // the name each of them would begin the lobby again.
  if (m_EnableLoadBackground3D && scene == kBackground) BeginLobby();
}

void MenuManager::BeginLobby() {
  AppManager::HideLoadingIndicator();
  StartRoutine(StartLobby());
}

Routine MenuManager::StartLobby() {
  GameDataSystem::StartUpdate();
  // The test stands at the end, so at least one frame passes even when the screens are already
  // made.
  do co_await EndOfFrame();
  while (!MenuTemplateLoader::s_bInstantiateFinished);
  // The lobby begins also when a screen fails to open.
  Guard(*this, "InitMenu", [this] { InitMenu(); });
  // The flag is cleared as it is read, so one request leads to one check.
  if (std::exchange(m_CheckForAdventureEvent, false)) Guard(*this, "Check_Adventure_Event", Check_Adventure_Event);
  // InitMenu has just set m_goto_other_menu. The windows that open by themselves come only if no
  // screen was asked for and none is showing.
  if (!m_goto_other_menu && GetShowingMenuCnt() == 0) {
    co_await EndOfFrame();
    Guard(*this, "AutoDisplayActivityMenu", [this] { AutoDisplayActivityMenu(); });
  }
  AppNetworkSystem::StartUpdate();
  if (TimeStampManager::CheckTimePass("LoadLobby", 300)) CallLater(0.9f, &MenuManager::StartLobbyNetwork);
  while (m_goto_fight_stage) co_await EndOfFrame();
  // Reached once no fight is pending. When a fight was to start but the player stays, StayInLobby
  // clears the flag and so lets the loop above end.
  co_await LoadMainMenu();
}

void MenuManager::StayInLobby() {
  // Reading and clearing in one step makes a second call do nothing.
  if (std::exchange(m_goto_fight_stage, false)) ReturnToMainMenu();
}

// Whoever goes from fight to fight is seldom here when the clocks ask.
void MenuManager::StartLobbyNetwork() {
  AppNetworkSystem::DoRefreshAccountSession();
  AppNetworkSystem::CheckGameAp();
  AppNetworkSystem::CheckFreeGoldDrawAp();
  AppNetworkSystem::CheckFreeMoneyDrawAp();
  AppNetworkSystem::CheckAccountLatestMail();
  AppNetworkSystem::CheckSpellPoints();
  AppNetworkSystem::CheckBloodBooks();
}

Routine MenuManager::LoadMainMenu() {
  // One after the other: the mask and the cover are taken away below only when both scenes have
  // been let in.
  co_await LoadHeldScene(kStuff);
  co_await LoadHeldScene(kSounds);
  dispatchEvent(GameEventDef::MAIN_MENU_TOP_MASK_HIDE);
  dispatchEvent(GameEventDef::MAIN_MENU_TOP_UI_CO_HIDE);
  UIEvents::multi_touch = false;
  dispatchEvent(GameEventDef::CHAT_ROOM_MAIN_BTN_SHOW);
}

// Lets the frame in which it is ready go by, so that what is made does not come on top of it.
Routine MenuManager::LoadHeldScene(std::string scene) {
  AppManager::ShowLoadingIndicator();
  // The scene is loaded on hold, so the loop waits for a progress of 0.9 and not for the end;
  // dropping the hold lets the scene in.
  const auto loading = Scenes::LoadAdditive(scene, true);
  while (loading->progress < 0.9f) co_await EndOfFrame();
  co_await EndOfFrame();
  loading->hold = false;
  AppManager::HideLoadingIndicator();
}

// ---- What the tutorial asks for

void MenuManager::DownloadResources() {
  // A step of the tutorial may call this again while the download runs. The flag stays set until
  // EndDownload, so a second call starts nothing.
  if (std::exchange(m_bAppResourceDownloading, true)) return;
  AppResourceDownload::m_double_check_md5 = false;
  AppResourceDownload::m_reset_app_when_failed = true;
  // The settings and the callback are in place before the scene that uses them is loaded.
  AppResourceDownload::m_callback = {this, &MenuManager::EndDownload};
  Scenes::LoadAdditive("AppResourceDownload");
}

// The result is not looked at: the tutorial goes on whatever number comes in.
void MenuManager::EndDownload(int) {
  m_bAppResourceDownloading = false;
  TeachingManager::Run(kTutorialAfterDownload, 2, false);
}
