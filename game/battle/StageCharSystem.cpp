// The course of a fight, from the scene's beginning to the way out.
#include "game/battle/StageCharSystem.h"

#include "engine/world/Collider.h"
#include "game/app/AppManager.h"
#include "game/app/EngineExtension.h"
#include "game/app/GameGlobalFunctions.h"
#include "game/app/GameGlobalMode.h"
#include "game/app/GameGlobalVariables.h"
#include "game/app/SoundManager.h"
#include "game/assets/AssetBundleUpdater.h"
#include "game/assets/CharacterAssetBundleLoader.h"
#include "game/battle/AuraSystem.h"
#include "game/battle/CharData.h"
#include "game/battle/CharGameEventMgr.h"
#include "game/battle/FightComponent.h"
#include "game/battle/FightComponentCenter.h"
#include "game/battle/FightSystem.h"
#include "game/battle/GameEventDef_battle.h"
#include "game/battle/GameEventDef_duels.h"
#include "game/battle/ParticleEffectSystem.h"
#include "game/battle/PowerManager.h"
#include "game/battle/ai/ArpgAI_CharacterFlagsCenter.h"
#include "game/battle/ai/ArpgAI_Process.h"
#include "game/battle/hud/GameEventDef_hud.h"
#include "game/battle/hud/PlayerAttackingDirectionDummy.h"
#include "game/battle/hud/TeamManager.h"
#include "game/battle/hud/VirtualPadAttackingView.h"
#include "game/battle/stage/FriendPoint.h"
#include "game/battle/stage/GameEventDef_stage.h"
#include "game/battle/stage/ObjectPointsCenter.h"
#include "game/battle/stage/StageLoadingSystem.h"
#include "game/battle/stage/StageWaveManager.h"
#include "game/battle/stage/TriggerAreaCenter.h"
#include "game/data/GameDataSystem.h"
#include "game/data/GameDataSystem_fights.h"
#include "game/tutorial/GameEventDef_tutorial.h"
#include "game/tutorial/TeachingManager.h"

REGISTER(StageCharSystem)
static const bool ends = AppManager::AtBackToLogin({StageCharSystem::Release});

using Fighter = StageCharSystem::Fighter;

namespace {

// Keeps blows and auras in step: StopFight switches both to invincible and OnGameStart switches
// both back.
void SetInvincible(bool invincible) {
  FightSystem::SetInvincible(invincible);
  AuraSystem::SetInvincible(invincible);
}

}  // namespace

// The answers are kept in static flags. Awake calls this before it decides on the player's dummy,
// which duels do without.
void StageCharSystem::Init() {
  m_pk_mode = GameGlobalMode::IsPkMode();
  m_force_dungeon_mode = GameGlobalMode::IsForceDungeonMode();
  m_refresh_boss_hp = GameGlobalMode::IsRefreshForceBossHp();
}

void StageCharSystem::Awake() {
  // DestroySelf empties instance and the next line fills it again. If the old manager's OnDestroy
  // runs after that, it finds another manager here and leaves the shared centres alone.
  if (instance) instance->DestroySelf();
  instance = this;
  GameGlobalVariables::m_bGamePause = false;  // a fight may have been left while it rested
  // Block 1 begins a new stage, so a team saved in an earlier fight is dropped. From block 2 on
  // the saved team stays for RestoreFromStaticData.
  if (GameDataSystem::m_current_block_id <= 1) ReleaseSavedData();
  object().AddComponent<StageWaveManager>();
  Init();
  CharacterAssetBundleLoader::Init();
  AuraSystem::Init();
  PowerManager::Init();

  Listen(this, Event::SCREEN_START_FADE_IN, &StageCharSystem::OnScreenStartFadeIn);
  Listen(this, Event::SCREEN_FADE_IN_DONE, &StageCharSystem::OnScreenFadeInDone);
  Listen(this, Event::STAGE_READY, &StageCharSystem::OnStageReady);
  Listen(this, Event::GAME_START, &StageCharSystem::OnGameStart);
  Listen(this, Event::GAME_WIN, &StageCharSystem::OnGameWin);
  Listen(this, Event::GAME_OVER, &StageCharSystem::OnGameOver);
  Listen(this, Event::PVP_GAME_ENDING, [this](GameEvent& evt) { m_duels.OnPVPGameEnding(evt); });
  Listen(this, Event::STAGE_RESOURCES_LOAD_DONE, &StageCharSystem::OnStageResourcesLoadDone);
  Listen(this, Event::PLAYER_CHANGE_CHAR, [this](GameEvent& evt) { m_hero_change.OnPlayerChangeChar(evt); });
  Listen(this, Event::PLAYER_ENTER_PORTAL, &StageCharSystem::OnPlayerEnterPortal);
  Listen(this, Event::PLAYER_ENTER_PORTAL_DONE, &StageCharSystem::OnPlayerEnterPortalDone);
  Listen(this, Event::OPPONENT_CHANGE_CHAR, [this](GameEvent& evt) { m_duels.OnOpponentChangeChar(evt); });
  Listen(this, Event::STAGE_CLEAR, &StageCharSystem::OnStageClear);
  Listen(this, Event::ALL_STAGE_CLEAR, &StageCharSystem::OnAllStageClear);
  Listen(this, Event::DAILY_BOSS_TIMES_UP, &StageCharSystem::OnDailyBossEnd);
  Listen(this, Event::READY_TO_LOAD_NEXT_STAGE, &StageCharSystem::OnReadyToLoadNextStage);
  Listen(this, Event::FIGHT_PAUSE, &StageCharSystem::OnFightPause);
  Listen(this, Event::FIGHT_RESUME, &StageCharSystem::OnFightResume);
  Listen(this, Event::GAME_GIVE_UP, &StageCharSystem::OnGameGiveUp);
  Listen(this, Event::POWER_SPELL_START, &StageCharSystem::OnPowerSpellStart);
  Listen(this, Event::POWER_SPELL_END, &StageCharSystem::OnPowerSpellEnd);
  Listen(this, Event::ESCORT_ROB_NEXT_FIGHT, [this](GameEvent& evt) { m_duels.OnEscortRobNextFight(evt); });
  Listen(this, Event::ESCORT_ROB_RESET_GAME_RESULT, [this](GameEvent&) { m_duels.OnResetGameResultForEscortRob(); });
  Listen(this, Event::FORCE_WAR_NEXT_FIGHT, [this](GameEvent& evt) { m_duels.OnForceWarNextFight(evt); });
  if (!m_pk_mode) InitPlayerDummy();
  if (GameGlobalMode::IsTeamStageMode()) Listen(this, Event::STAGE_READY, &StageCharSystem::AutoCallFriend);
  Listen(this, Event::TARGET_CHANGED, &StageCharSystem::OnTargetChanged);
  Listen(this, Event::ENEMY_DEAD, &StageCharSystem::OnEnemyDead);
  Listen(this, Event::PLAYER_DEAD, &StageCharSystem::OnPlayerDead);
  Listen(this, Event::SUPPORTER_DISAPPEAR,
         [this](GameEvent& evt) { m_helpers.HideSupporter_Delay(evt.gameObj, 0.5f); });
  Listen(this, Event::SUPPORTER_PVP_CALL, [this](GameEvent& evt) { m_helpers.OnPvpCallSupporter(evt.bData); });

  // These functions are kept by id outside the manager and point back to it, so OnDestroy has to
  // remove them. It removes by id alone, which would also hit those that a newer manager has
  // registered.
  TeachingManager::RegisterTeachingBeginFuncByID(TeachingFuncID::CLEAR_SUB_SPELL_CD,
                                                 {this, &StageCharSystem::OnTutorial_ClearSubSpellCD});
  TeachingManager::RegisterTeachingBeginFuncByID(TeachingFuncID::CLEAR_TEAM_MEMBER_CD,
                                                 {this, &StageCharSystem::OnTutorial_ClearTeamMemberCD});
  EngineTimeScale::s_frame_rate = 60;
}

void StageCharSystem::DestroySelf() {
  // A manager that has already been replaced must not wipe out its successor.
  if (instance.get() == this) instance = nullptr;
  object().Destroy();
}

void StageCharSystem::OnDestroy() {
  if (instance && instance.get() != this) return;  // all of this is the next one's already
  TeachingManager::RemoveTeachingBeginFuncByID(static_cast<int>(TeachingFuncID::CLEAR_SUB_SPELL_CD));
  TeachingManager::RemoveTeachingBeginFuncByID(static_cast<int>(TeachingFuncID::CLEAR_TEAM_MEMBER_CD));
  TriggerAreaCenter::Clear();
  ObjectPointsCenter::Clear();
}

void StageCharSystem::Start() {
  if (GameGlobalVariables::m_bAssetBundleMode) m_AssetBundleMode = true;
  StartRoutine(StageCharSystem_StartProcess());
}

// Whoever hears STAGE_CHAR_SYSTEM_START_DONE can count on PrepareResources having been called and
// the AI's group list having been reset.
Routine StageCharSystem::StageCharSystem_StartProcess() {
  co_await Seconds(0.01);
  PrepareResources();
  ArpgAI_CharacterFlagsCenter::ResetGroupList();
  dispatchEvent(Event::STAGE_CHAR_SYSTEM_START_DONE);
}

// ---- Each frame

void StageCharSystem::Update() {
  // Duels have an update of their own and no dummy, since Awake makes none for them. In other
  // fights the dummy follows the player even before the fight begins, while the team's clock waits
  // for m_bGamePlaying.
  if (m_pk_mode) return m_duels.Update();
  UpdatePlayerDummy();
  SpreadFoes();
  if (m_bGamePlaying) TeamManager::UpdateTime();
  m_hero_change.UpdateCheckChangePlayer();
  OnUpdateFindNearestTarget();
  UpdatePlayerIdleProcess();
}

// Builds the marker that follows the steered fighter on the ground, with its centre point, arrow
// and empty target as children. Without a view template a bare object takes its place. A second
// call changes nothing.
void StageCharSystem::InitPlayerDummy() {
  if (m_CurrPlayerDummy) return;
  m_CurrPlayerDummy = m_Template_PlayerAttackingView ? Copy(m_Template_PlayerAttackingView) : SceneObject::Make("");
  m_CurrPlayerDummy->name = "0CurrentPlayerDummy";
  m_CurrPlayerDummy->SetPosition(Vec3(0));
  m_CurrPlayerDummy_Center = SceneObject::Make("eff-center01", m_CurrPlayerDummy);
  m_CurrPlayerDummy_Center->SetLocalPosition({0, 0.2f, 0});
  if (m_Template_PlayerAttackDirDummy) {
    const auto arrow = Copy(m_Template_PlayerAttackDirDummy, m_CurrPlayerDummy);
    arrow->SetLocalPosition(Vec3(0));
    m_PlayerAttackDirDummy = arrow->GetComponent<PlayerAttackingDirectionDummy>();
  }
  m_EmptyTargetDummy = SceneObject::Make("eff-target01", m_CurrPlayerDummy);
  // The empty target gets a FightComponent marked as a virtual enemy, so that it can stand in for
  // a foe where nobody is.
  m_EmptyTargetDummy->AddComponent<FightComponent>()->SetVirtualEnemy();
  m_VirtualPadAttackingView = m_CurrPlayerDummy->GetComponentInChildren<VirtualPadAttackingView>();
  if (!m_VirtualPadAttackingView) LogWarning("[error] m_VirtualPadAttackingView is null !");
}

void StageCharSystem::UpdatePlayerDummy() {
  if (!m_CurrPlayerDummy) return;
  // The collider is read only when the steered fighter changes. If the middle of its bounds lies
  // at height 0.9, the centre point gets y 0.9 and keeps its x and z. Without a collider the
  // former height stays.
  if (const Fighter player = m_roster.GetPlayer(0); player != m_CurrPlayerObj) {
    m_CurrPlayerObj = player;
    const auto body = player ? player->GetComponent<Collider>() : nullptr;
    if (body) {
      const Vec3 place = m_CurrPlayerDummy_Center->localPosition();
      m_CurrPlayerDummy_Center->SetLocalPosition({place.x, body->bounds().centre.y, place.z});
    }
  }
  if (m_CurrPlayerObj) {
    const Vec3 place = m_CurrPlayerObj->position();
    // The height is fixed at 0.01 instead of taken from the fighter, so the marker stays on the
    // ground when he leaves it.
    m_CurrPlayerDummy->SetPosition({place.x, 0.01f, place.z});
    m_CurrPlayerDummy->SetForward(m_CurrPlayerObj->forward());
  }
  if (!m_PlayerAttackDirDummy) return;
  // ClearNearestTarget is enough to make the arrow vanish, as this line hides it in the next
  // frame.
  if (!m_NearestEnemyOrTarget) return m_PlayerAttackDirDummy->Hide();
  m_PlayerAttackDirDummy->SetDirection(m_NearestEnemyOrTarget->position() - m_CurrPlayerDummy->position());
  m_PlayerAttackDirDummy->Show();
}

bool StageCharSystem::CheckGamePlaying() const {
  // m_bGamePlaying alone does not do: OnPlayerEnterPortal leaves it as it was until the fighter is
  // through, and m_leaves_block covers that time.
  return m_bGamePlaying && !m_leaves_block && !GameGlobalVariables::m_bGamePause && !GameGlobalVariables::m_bGameOver;
}

bool StageCharSystem::CheckAttackValid() const { return CheckGamePlaying() && !m_bPowerSpellWorking; }

// The burst's state lies in static members that outlive this manager. Without this reset, a burst
// cut off by the end of one block would still count as working in the next.
void StageCharSystem::ClearPowerExplosionProcess() {
  FightComponentCenter::m_bPowerSpellWorking = false;
  FightComponentCenter::m_PowerSpellWorkingTransform = nullptr;
  if (const auto fcom = FightComponentCenter::GetComponent(m_roster.GetPlayer(0))) fcom->SetPowerSkillProcessEnd();
  GlobalCharGameEventMgr::DispatchMessage(m_roster.GetPlayer(0), "RecoverPowerSpellState");
}

// ---- From the first picture to the first blow

void StageCharSystem::OnScreenStartFadeIn(GameEvent&) {
  FindSceneRoot();
  FixSceneCollider();
  FixSceneLights();
  // Everybody stands still from here until OnGameStart sets them going again.
  m_roster.StopAllPlayer();
  m_roster.StopAllEnemy();
  m_helpers.StopFriend();
  TriggerAreaCenter::Setup_AllTriggerArea();
  // Without a loading system the scene was opened on its own and counts as block 1. This has to
  // come before the block is asked for below. Nobody reports the end of the fade either, so the
  // last line of this function does.
  if (!StageLoadingSystem::instance) GameDataSystem::own::m_current_block_id = 1;
  if (!m_pk_mode) {
    m_starting_player = m_roster.GetPlayer(0);
    const auto fcom = FightComponentCenter::GetComponent(m_starting_player);
    if (fcom && GameDataSystem::m_current_block_id == 1) {
      // Hidden already during the fade, or he would be seen standing there before he makes his
      // entrance.
      fcom->m_looks.HideModel();
      fcom->m_looks.HideShadow();
    }
  }
  if (!StageLoadingSystem::instance) dispatchEvent(Event::SCREEN_FADE_IN_DONE);
}

void StageCharSystem::OnScreenFadeInDone(GameEvent&) {
  m_pk_mode ? EngineTimeScale::SetTimeScaleToBase() : EngineTimeScale::SetTimeScaleToFighting();
  dispatchEvent(Event::STAGE_READY);
}

void StageCharSystem::OnStageReady(GameEvent&) {
  if (!m_pk_mode) return OnStageCharStarting();
  // The screens of duels start the fight once both have been shown.
  dispatchEvent(GameGlobalMode::IsDualMode()       ? Event::ESCORT_ROB_FIGHT_START
                : GameGlobalMode::IsForceWarMode() ? Event::FORCE_WAR_FIGHT_START
                                                   : Event::GAME_START);
}

// The entrance belongs to block 1. From block 2 on, or without a FightComponent, the fight starts
// at once.
void StageCharSystem::OnStageCharStarting() {
  const auto fcom = FightComponentCenter::GetComponent(m_starting_player);
  if (!fcom || GameDataSystem::m_current_block_id != 1) return dispatchEvent(Event::GAME_START);
  fcom->m_looks.HideModel();
  fcom->A_to_Starting();
  // The wait means that only an A_FightIdle sent after it can end the entrance.
  CallLater(0.01f, &StageCharSystem::OnStageCharShowingNextFrame);
}

// The fight begins when he stands ready.
void StageCharSystem::OnStageCharShowingNextFrame() {
  const auto bus = m_starting_player ? m_starting_player->GetComponent<CharGameEventMgr>() : nullptr;
  if (bus) bus->RegisterFunction("A_FightIdle", {this, &StageCharSystem::OnStageCharStartingAnimationDone});
}

void StageCharSystem::OnStageCharStartingAnimationDone(const Argument&) {
  const auto bus = m_starting_player ? m_starting_player->GetComponent<CharGameEventMgr>() : nullptr;
  // Heard once and then taken off. Left in place, it would send GAME_START again each time he
  // falls back to idling during the fight.
  if (bus) bus->UnRegisterFunction("A_FightIdle", {this, &StageCharSystem::OnStageCharStartingAnimationDone});
  m_starting_player = nullptr;
  dispatchEvent(Event::GAME_START);
}

void StageCharSystem::OnGameStart(GameEvent&) {
  GameDataSystem::SetStageFightingTimerEnable(true);
  LogInfo("The fight begins");
  // Undoes what StopFight did when the block before was left, and has to be done anew in each
  // block because both flags live outside this manager.
  SetInvincible(false);
  m_roster.StartAllPlayer();
  m_roster.StartAllEnemy();
  m_helpers.StartFriend();
  m_roster.StartAllSupporter();
  m_hero_change.CacheCurrentPlayerFightComponent();
  TriggerAreaCenter::Active_AllTriggerArea();
  // Has to be set before ChangeAutoPlayerAI below, which returns at once while the fight is not
  // playing.
  m_bGamePlaying = true;
  if (m_pk_mode) {
    m_duels.OnGameStart();
  } else {
    m_hero_change.RefreshSpellPanelForCurrentPlayer();
    ClearPowerExplosionProcess();
    if (GameGlobalMode::IsPveMode()) ChangeAutoPlayerAI(GameGlobalVariables::m_bVirtualPadMode);
  }
  // The updater runs beside the fight in the first block of the opening chapter, if the game is
  // online and may download. OnAllAbUpdateDone releases it when it is through, and OnGameEnd stops
  // it if the fight ends sooner.
  const bool early = GameDataSystem::m_current_chapter_id <= 1 && GameDataSystem::m_current_block_id == 1;
  if (early && !GameGlobalVariables::m_bOfflineMode && GameGlobalVariables::m_bDownloadAB) {
    AssetBundleUpdater::StartCheckAbProcess(9, {this, &StageCharSystem::OnAllAbUpdateDone}, true, false);
  }
  CheckAllCharHP();
}

// Each friend at his own point of the stage.
void StageCharSystem::AutoCallFriend(GameEvent&) {
  // The index moves on only after a friend has been shown. With two friends and four points,
  // points 0 and 1 are filled, the call for index 2 fails, and the loop ends.
  int index = 0;
  for (const auto& point : ObjectPointsCenter::GetObjectPoints<FriendPoint>()) {
    if (!m_helpers.ShowFriend(index, &point->object())) break;
    const auto fcom = FightComponentCenter::GetComponent(m_roster.GetFriend(index++));
    if (fcom) fcom->A_to_Starting();
  }
  // One call is enough, so it takes itself off the event.
  GameEventManager::removeEventListener(
      Event::STAGE_READY, GameEventManager::FGameEventCallbackFunc(this, &StageCharSystem::AutoCallFriend));
}

void StageCharSystem::OnAllAbUpdateDone(int) {
  if (const auto updater = AssetBundleUpdater::instance) updater->Release();
}

// Gives each of the team the road map for the pad or for automatic play. If the steered one, index
// 0, cannot take it, nothing changes for the others. If a later one cannot, his running is still
// set up.
void StageCharSystem::ChangeAutoPlayerAI(bool bVirtualPadMode) {
  if (!m_bGamePlaying) return;
  const std::string road_map = bVirtualPadMode ? "ArpgAI_PlayerAutoAttackWithPad" : "ArpgAI_PlayerAutoAttack";
  const int count = static_cast<int>(m_roster.m_curr_players.size());
  for (int i = 0; i < count; ++i) {
    // The others follow the steered one.
    if (!ChangePlayerAI(i, road_map) && i == 0) return;
    SetupPlayerAnimatorController(i, bVirtualPadMode);
  }
}

// False if there is no such fighter, if he has no ArpgAI_Process, or if that refuses the road map.
bool StageCharSystem::ChangePlayerAI(int player_index, const std::string& road_map_name) {
  const Fighter player = m_roster.GetPlayer(player_index);
  const auto mind = player ? player->GetComponent<ArpgAI_Process>() : nullptr;
  return mind && mind->ChangeRoadMap(road_map_name);
}

void StageCharSystem::SetupPlayerAnimatorController(int player_index, bool bVirtualPadMode) {
  const auto fcom = FightComponentCenter::GetComponent(m_roster.GetPlayer(player_index));
  if (!fcom) return;
  // With the pad in use, fighters no longer speed up by themselves while running.
  fcom->EnableAutoRunningSpeedUp(!bVirtualPadMode);
  fcom->ResetIgnoreRunSpeedUpTimer();
}

void StageCharSystem::PlayAddTutorialAura(int a_idx) {
  if (const Fighter player = m_roster.GetPlayer(a_idx)) AuraSystem::AddAura_FromTrigger(player, "Tutorial", 0);
}

// In the first fights nobody can lose, and only those buttons show that were explained.
void StageCharSystem::Tutorial() {
  struct Lesson {
    int id, chapter, stage;
    int heroes;
  };
  // A row applies only if lesson, chapter and stage all fit. {9, 1, 2, 3} means that lesson 9, in
  // stage 2 of chapter 1, gives the tutorial aura to the first three heroes; in another stage it
  // does nothing.
  static constexpr std::array<Lesson, 6> kLessons{
      {{1, 0, 0, 1}, {6, 1, 1, 3}, {9, 1, 2, 3}, {12, 1, 3, 4}, {14, 1, 4, 4}, {1003, 101, 1, 4}}};
  const int now = TeachingManager::CheckNowShouldBeTeaching();
  const auto lesson = std::ranges::find_if(kLessons, [&](const Lesson& one) {
    return one.id == now && one.chapter == GameDataSystem::m_current_chapter_id &&
           one.stage == GameDataSystem::m_current_stage_id;
  });
  if (lesson == kLessons.end()) return;
  const bool first_block = GameDataSystem::m_current_block_id == 1;
  if (first_block && lesson->id == 6) {
    dispatchEvent(Event::TEAM_MEMBER_UI_HIDE);
    dispatchEvent(Event::CHAR_ICON_SHOW_BLOCK, {.iData = 1});
    dispatchEvent(Event::CHAR_ICON_SHOW_BLOCK, {.iData = 2});
  }
  // The auras are given in block 1 only. The count may exceed the team, because
  // PlayAddTutorialAura passes over an empty place.
  for (int i = 0; first_block && i < lesson->heroes; ++i) PlayAddTutorialAura(i);
  // Later lessons hide the function buttons and show automatic play in every block. Lesson 1 hides
  // nearly everything, but only in block 1.
  if (lesson->id != 1) {
    dispatchEvent(Event::FUNCTION_UI_HIDE);
    dispatchEvent(Event::AUTO_PLAY_UI_SHOW);
  } else if (first_block) {
    for (const EventName event :
         {Event::FUNCTION_UI_HIDE, Event::SPELL_UI_HIDE, Event::TEAM_MEMBER_UI_HIDE, Event::AUTO_PLAY_UI_HIDE}) {
      dispatchEvent(event);
    }
    for (const int button : {0, 1}) dispatchEvent(Event::SUPPORT_UI_HIDE, {.iData = button});
  }
}

// ---- While it lasts

void StageCharSystem::OnFightPause(GameEvent& evt) {
  // A second pause ends the first. It must not go on to the lines below, which would store the
  // stopped scale of 0 as the one to return to.
  if (GameGlobalVariables::m_bGamePause) return OnFightResume(evt);
  LogInfo("The fight pauses");
  GameGlobalVariables::m_bGamePause = true;
  m_scale_before_pause = Time::scale;  // the last blow, or a burst's picture, may slow the world down
  EngineTimeScale::SetupEngineTimeScale(0);
}

void StageCharSystem::OnFightResume(GameEvent&) {
  // OnGameGiveUp calls this without asking whether there is a pause. Going on without one would
  // bring back the scale of some earlier pause.
  if (!GameGlobalVariables::m_bGamePause) return;
  LogInfo("The fight goes on");
  GameGlobalVariables::m_bGamePause = false;
  EngineTimeScale::SetupEngineTimeScale(m_scale_before_pause);
}

void StageCharSystem::OnPowerExplosionStarting() {
  // Runs over a copy, so that a message which changes the list of enemies cannot upset the loop.
  for (const Fighter& enemy : Fighters(m_roster.m_EnemiesOnStage)) {
    if (!enemy) continue;
    enemy->Send("StopCharacter");
    enemy->Send("A_to_FightIdle", 0);
  }
}

// The counterpart of OnPowerExplosionStarting, which brought the enemies to a halt.
void StageCharSystem::OnPowerExplosionEnding() { m_roster.StartAllEnemy(); }

// ---- Its end

void StageCharSystem::StopFight() {
  SetInvincible(true);
  m_roster.StopAllPlayer();
  m_roster.StopAllEnemy();
  m_helpers.StopFriend();
  m_bGamePlaying = false;
}

void StageCharSystem::OnGameEnd() {
  if (!GameGlobalVariables::m_bOfflineMode) AssetBundleUpdater::StopProcess();
}

// Winning does not stop the fighters. That comes with ALL_STAGE_CLEAR or DAILY_BOSS_TIMES_UP.
void StageCharSystem::OnGameWin(GameEvent&) { OnGameEnd(); }

void StageCharSystem::OnGameOver(GameEvent&) {
  StopFight();
  OnGameEnd();
  EngineTimeScale::SetTimeScaleToBase();
}

void StageCharSystem::OnStageClear(GameEvent&) { ClearNearestTarget(); }

void StageCharSystem::OnAllStageClear(GameEvent& evt) {
  // The clock stops before the closing scenes, which should not count as fighting time.
  GameDataSystem::SetStageFightingTimerEnable(false);
  ClearNearestTarget();
  OnDailyBossEnd(evt);
}

void StageCharSystem::OnDailyBossEnd(GameEvent&) {
  StopFight();
  ResetNavHintTimer();
  EngineTimeScale::SetTimeScaleToBase();
}

void StageCharSystem::OnGameGiveUp(GameEvent& evt) {
  // The order may come out of a pause, so time and the pause flag are put right first.
  OnFightResume(evt);
  StopFight();
  OnGameEnd();
  CallLater(0, &StageCharSystem::ReadyToExitStage);  // others have yet to hear of it
}

// ---- On to the next block

void StageCharSystem::OnPlayerEnterPortal(GameEvent&) {
  // StopFight clears the flag, so it is kept and put back. IsGamePlaying then still answers as
  // before, while CheckGamePlaying already says no because of m_leaves_block.
  const bool playing = m_bGamePlaying;
  StopFight();
  m_bGamePlaying = playing;  // until he is through
  m_leaves_block = true;
  GameDataSystem::SetStageFightingTimerEnable(false);  // a slow device loses no time by loading
  m_roster.StopAllSupporter();
  // Saved last, when the team and its helpers have been stopped.
  SaveToStaticData();
}

void StageCharSystem::OnPlayerEnterPortalDone(GameEvent&) { m_bGamePlaying = false; }

void StageCharSystem::OnReadyToLoadNextStage(GameEvent& evt) {
  // Only foes and bystanders go. The team stays, as it fights on in the next block.
  m_roster.ReleaseEnemies();
  m_roster.ReleaseNpc();
  StageLoadingSystem::m_stage_name = evt.strData;
  StageLoadingSystem::m_is_teaching_stage = false;
  // Going from 1 to 2 makes the next manager's Awake keep the saved team, and OnStageCharStarting
  // skip the entrance.
  GameDataSystem::own::m_current_block_id += 1;
  GameGlobalFunctions::ApplicationLoadLevel("ReadyToLoadStage");
}

// ---- The way out

void StageCharSystem::ReadyToExitStage() {
  // Release also destroys this manager, so what follows keeps to static calls and touches no
  // member.
  Release();
  EngineTimeScale::SetTimeScaleToBase();
  GameGlobalFunctions::ApplicationLoadLevel("ReadyToExitStage");
}

// Differs from ReadyToExitStage only in the level it loads.
void StageCharSystem::AfterTutorialStage() {
  Release();
  EngineTimeScale::SetTimeScaleToBase();
  GameGlobalFunctions::ApplicationLoadLevel("AfterTutorialStage");
}

// Also runs on the way back to the login, when there may be no manager. The saved team and the
// static caches outlive the manager, so they are cleared in either case.
void StageCharSystem::Release() {
  GameGlobalVariables::m_bGamePause = false;
  ReleaseSavedData();
  // The roster belongs to the manager, so its fighters are released before DestroySelf. The local
  // reference keeps hold of the manager when DestroySelf empties instance.
  if (const auto manager = instance) {
    manager->m_roster.ReleaseEnemies();
    manager->m_roster.ReleaseNpc();
    manager->m_roster.ReleaseTeam();
    manager->DestroySelf();
  }
  FightComponentCenter::Clear();
  ClearStaticCache_CharData();
  ParticleEffectSystem::ReleaseResources();
  SoundManager::ReleaseResources();
  GlobalCharGameEventMgr::Release();
}
