/*
 * Runs the whole way into a fight as one routine, in which each step builds on what the earlier
 * ones have stored. Awake prepares the loaders and listens, and the loading screen starts the
 * routine when it is ready. Callbacks and the event of the character system merely set flags, for
 * which the routine waits from frame to frame. A step that fails throws, and Load turns this into
 * a message and the way back.
 */
#include "game/battle/stage/StageLoadingSystem.h"

#include "engine/scenes/SceneReader.h"
#include "game/app/AssetBundleLoadingManager.h"
#include "game/app/GameEventDef_app.h"
#include "game/app/GameGlobalFunctions.h"
#include "game/app/GameGlobalMode.h"
#include "game/app/GameGlobalVariables.h"
#include "game/app/MenuSoundManager.h"
#include "game/app/MessageBox.h"
#include "game/app/SoundManager.h"
#include "game/assets/AppSceneLoader.h"
#include "game/assets/CachedTextureLoader.h"
#include "game/assets/CharacterAssetBundleLoader.h"
#include "game/assets/UIAtlasLoader.h"
#include "game/battle/CharDataLink.h"
#include "game/battle/GameEventDef_battle.h"
#include "game/battle/ParticleEffectSystem.h"
#include "game/battle/ParticleUnitManager.h"
#include "game/battle/StageCharSystem.h"
#include "game/battle/stage/CharacterPoint.h"
#include "game/battle/stage/FightingStageCenter.h"
#include "game/battle/stage/GameEventDef_stage.h"
#include "game/battle/stage/StageConfig.h"
#include "game/battle/stage/StageJsonManager.h"
#include "game/battle/stage/StageLoadingMenu.h"
#include "game/battle/stage/StageLoadingPolicy.h"
#include "game/battle/stage/StartPoint.h"
#include "game/battle/stage/TransportPoint.h"
#include "game/data/GameDataSystem_fights.h"
#include "game/data/StringTable.h"

REGISTER(StageLoadingSystem)

namespace {

// Two steps are told in Load and three in LoadScene. Whoever adds or removes a TellStep there has
// to change this number, or the bar's first part ends too early or too late.
constexpr int kSceneSteps = 5;  // up to the open scene, each told to the loading screen

void TellStep() { dispatchEvent(Event::LOADING_PROGRESS_MSG); }
bool IsFirstBlock() { return GameDataSystem::m_current_block_id == 1; }

}  // namespace

void StageLoadingSystem::Awake() {
  instance = this;
  // The routine runs on this component and has to outlive the change of scenes in LoadScene.
  object().root()->KeepAcrossLoads();
  GameGlobalVariables::EnableNetworkIndicator = false;
  MenuSoundManager::s_AutoPlayBgmOnStart = false;
  if (Time::scale < 0.01f) EngineTimeScale::SetTimeScaleToBase();
  CharacterAssetBundleLoader::Init();
  AssetBundleLoadingManager::SetupHighLoadingThread(-1);
  SoundManager::EnableDynamicLoad(true);
  ParticleEffectSystem::EnableDynamicLoad(true);
  ParticleUnitManager::UpdateSetting();
  StageCharSystem::Init();
  if (IsFirstBlock()) {
    UIAtlasLoader::ReleaseAll();
    CachedTextureLoader::ReleaseAndUnload();
  }
  Listen(this, Event::STAGE_CHAR_SYSTEM_START_DONE, &StageLoadingSystem::OnStageCharSystemStartDone);
  Listen(this, Event::STAGE_READY, &StageLoadingSystem::OnStageReady);
  Listen(this, Event::GAME_START, &StageLoadingSystem::OnGameStart);
}

void StageLoadingSystem::StartLoading_StageData() { StartRoutine(Load()); }

// ---- The way into the fight

// Without a layout, a scene or a figure there is none: the player is told, and comes back to the lobby.
Routine StageLoadingSystem::Load() try {
  // Opens the phase before its first step is told, since a step counts for the phase that was
  // opened last.
  dispatchEvent(Event::LOADING_COUNTER_DATA_A, {.iData = kSceneSteps});
  TellStep();
  LoadLayout();
  TellStep();
  co_await LoadScene();
  co_await LoadCharacters();
  co_await LoadStageStuff();
  ObjectPoint::Clear();
  StageJsonManager::BuildStageDataToObjectPoints();
  SoundManager::PrepareResource(m_scene_sound_id);
  co_await NextFrame();
  CreateSceneObjectsForGame();
  co_await NextFrame();
  StageCharSystem::instance->StartLoadResources();
} catch (const std::exception& error) {
  LogError("the stage \"" + m_stage_name + "\" cannot be loaded: " + error.what());
  // The answer captures nothing, so it doesn't need this loader to be alive when the player closes
  // the box.
  ShowMessageBox(
      StringTable::GetStringByKey("ASSET_BUNDLE_LOADING_ERROR"), +[] {
        StageCharSystem::Release();
        GameGlobalFunctions::ApplicationLoadLevel("ReadyToExitStage");
      });
}

// Copies the ids out of the layout into the static members, from which the later steps and other
// classes read them.
void StageLoadingSystem::LoadLayout() {
  if (!StageJsonManager::UseStage(m_stage_name)) throw std::runtime_error("there is no layout");
  const StageJsonData& layout = *StageJsonManager::m_CurrentStage;
  m_scene_id = layout.m_scene_id;
  m_scene_sound_id = layout.m_scene_sound_id;
  m_scene_end_story_id = layout.m_game_end_story_id;
  // Only the first block falls back to this music. A later block without a sound keeps the id
  // empty, and OnStageReady then starts nothing new.
  if (IsFirstBlock() && m_scene_sound_id.empty()) m_scene_sound_id = "bgm_fight";
}

Routine StageLoadingSystem::LoadScene() {
  // Lowered before the load begins: if the answer came at once and the flag were lowered
  // afterwards, the routine would wait forever. The other two waits keep the same order.
  m_bundles_are_there = false;
  AppSceneLoader::StartLoadSceneAssetBundle(
      m_scene_id, {this, [this](const std::string&, const BundlePtr&) { m_bundles_are_there = true; }});
  TellStep();
  co_await Until([this] { return m_bundles_are_there; });
  TellStep();
  // The callback doesn't look at what it was given, so a scene that didn't arrive is noticed here.
  if (!SceneReader::FindFile(m_scene_id)) throw std::runtime_error("there is no scene " + m_scene_id);
  AppSceneLoader::LoadLevelFromAssetBundle(false);  // who listens to this load goes on listening
  co_await Until([] { return Scenes::Active() == m_scene_id; });
  // The cached bundle is let go only after its scene has become the active one.
  AppSceneLoader::UnloadCachedSceneAB();
  TellStep();
}

Routine StageLoadingSystem::LoadCharacters() {
  // A load that is already running has to end before the list for this fight is put together.
  co_await Until([] { return !CharacterAssetBundleLoader::IsLoading(); });
  auto figures = StageLoadingPolicy::Prepare_Character_Loading_List();
  // merge moves the names instead of copying them. If the teams bring A and B and the block B and
  // C, figures holds A, B and C, and m_CurrentBundleList is left with B until UseStage fills it
  // again. Don't read it as the block's full list after this.
  figures.merge(StageJsonManager::m_CurrentBundleList);
  figures.merge(FightingStageCenter::m_char_ab_loading_list);
  FightingStageCenter::ClearCharAbLoadingList();
  for (const auto& figure : figures) CharacterAssetBundleLoader::PrepareLoadCharAB(figure, true);
  // Sent after the figures are prepared, because their number is the number of steps. With nothing
  // to load, the phase counts as done.
  dispatchEvent(Event::LOADING_COUNTER_DATA_B, {.iData = CharacterAssetBundleLoader::GetLoadListCnt()});
  m_bundles_are_there = false;
  CharacterAssetBundleLoader::StartLoadingProcess({this, [this] { m_bundles_are_there = true; }});
  co_await Until([this] { return m_bundles_are_there; });
}

Routine StageLoadingSystem::LoadStageStuff() {
  const std::string scene = StageLoadingPolicy::GetStageStuffName();
  if (!SceneReader::FindFile(scene)) throw std::runtime_error("there is no scene " + scene);
  // OnStageCharSystemStartDone raises it, once the character system of the added scene has
  // started.
  m_manager_is_there = false;
  Scenes::LoadAdditive(scene);
  co_await Until([this] { return m_manager_is_there; });
}

// ---- Everybody at his place

void StageLoadingSystem::CreateSceneObjectsForGame() {
  const auto starts = ObjectPointsCenter::GetObjectPoints<StartPoint>();
  const auto is_enemy = [](const Ref<StartPoint>& start) { return start->m_params->m_bEnemyCamp; };
  // Asks for the modes in the same order as StageLoadingPolicy::GetStageStuffName, so that the
  // teams fit the scene that was added.
  if (GameGlobalMode::IsPveMode()) {
    for (const auto& point : ObjectPointsCenter::GetObjectPoints<CharacterPoint>()) {
      // Those who are to be summoned don't stand there from the beginning.
      if (!point->m_params->isSummon) point->CreateSceneObject();
    }
    ObjectPointsCenter::CreateSceneObjects<TransportPoint>();
    ObjectPointsCenter::CreateSceneObjects<StartPoint>(1);
  } else if (GameGlobalMode::IsDualMode()) {
    for (const auto& start : starts) {
      is_enemy(start) ? start->CreateEscortRobOpponet() : start->CreateEscortRobPlayer();
    }
  } else if (GameGlobalMode::IsForceWarMode()) {
    for (const auto& start : starts) {
      is_enemy(start) ? start->CreateForceWarRobOpponet() : start->CreateForceWarRobPlayer();
    }
  } else if (GameGlobalMode::IsCartMode()) {
    ObjectPointsCenter::CreateSceneObjects<TransportPoint>();
    // The player and the cart share the first start that isn't the enemy's. Without one, neither
    // is made.
    const auto start = std::ranges::find_if_not(starts, is_enemy);
    if (start == starts.end()) return;
    (*start)->CreateEscortGuardPlayer();
    (*start)->CreateEscortGuardHourse();
  } else if (GameGlobalMode::IsPkMode()) {
    CreateArenaTeams(starts);
  }
}

// Three places for each side, those of the player first.
void StageLoadingSystem::CreateArenaTeams(const std::vector<Ref<StartPoint>>& starts) {
  std::array<Ref<StartPoint>, 6> places;
  for (const auto& start : starts) {
    // The player's indexes 0 to 2 keep their number and those of the enemy move up by 3, so the
    // enemy's index 1 gets place 4. A start outside the six places is passed over, and of two for
    // the same place the later one stays.
    const int place = start->m_params->m_iCharIndex + (start->m_params->m_bEnemyCamp ? 3 : 0);
    if (place >= 0 && place < 6) places[place] = start;
  }
  // Goes by place and not by the order in which the starts were found, so the order of creation
  // doesn't hang on the layout.
  for (const auto& start : places) {
    if (start) start->CreatePvpChar();
  }
  // The supporter comes with the player's first place, and stays away if that is empty.
  if (places[0]) places[0]->CreateSupporter_PvpMode();
}

Template<SceneObject> StageLoadingSystem::GetCharAsset(const std::string& char_asset_id) {
  const auto figure = CharacterAssetBundleLoader::GetCharAssetById(char_asset_id);
  if (!figure) {
    LogWarning("there is no figure " + char_asset_id);
  } else if (const auto link = figure->GetComponent<CharDataLink>()) {
    // Resets the figure itself and not a copy, so what was written into its link before doesn't
    // pass on to copies made after this call.
    link->reset_data();
  }
  return figure;
}

// ---- The fight, and its end

void StageLoadingSystem::OnStageReady(GameEvent&) {
  CharacterAssetBundleLoader::UnloadAllCharAB({}, false);
  if (!m_scene_sound_id.empty()) SoundManager::PlayBGM(m_scene_sound_id);
}

// Awake turned it off for the time of loading.
void StageLoadingSystem::OnGameStart(GameEvent&) { GameGlobalVariables::EnableNetworkIndicator = true; }

// Clears the instance at once, so that nobody reaches a loader that is going away. The next one
// sets it again in Awake.
void StageLoadingSystem::DestroySelf() {
  instance = nullptr;
  object().root()->Destroy();
}

// Goes further than ReadyToLoadNextStage, which leaves the figures and the loading screen for the
// next block. It also gives the menus back their music, which Awake had turned off.
void StageLoadingSystem::Release() {
  CharacterAssetBundleLoader::ReleaseAllCharAB();
  StageLoadingMenu::Release();
  if (const auto loader = instance) loader->DestroySelf();
  MenuSoundManager::s_AutoPlayBgmOnStart = true;
}
