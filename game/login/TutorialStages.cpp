/*
 * Leads a new player into the first fight and out of it again. PreTutorialStage writes the teams
 * and the stage into statics, which outlast its scene, then sees to a loading picture and changes
 * the level. AfterTutorialStage clears up after the fight and fades through titles and pictures
 * until it hands over to the tutorial. When the tutorial calls GoOn, the second half plays and
 * loads the main menu.
 */
#include "game/login/TutorialStages.h"

#include "engine/core/Random.h"
#include "engine/core/Time.h"
#include "game/app/AppManager.h"
#include "game/app/AppPlayerPrefs.h"
#include "game/app/GameGlobalFunctions.h"
#include "game/app/GameGlobalMode.h"
#include "game/app/MenuSoundManager.h"
#include "game/app/SystemSetting.h"
#include "game/assets/AssetBundleUpdater.h"
#include "game/assets/CachedTextureLoader.h"
#include "game/battle/SpellSystem.h"
#include "game/battle/hud/TeamManager.h"
#include "game/battle/stage/StageConfig.h"
#include "game/battle/stage/StageLoadingMenu.h"
#include "game/battle/stage/StageLoadingSystem.h"
#include "game/data/GameDataSystem_fights.h"
#include "game/data/GameDataSystem_stages.h"
#include "game/login/LoadSceneAsync.h"
#include "game/tutorial/TeachingManager.h"

REGISTER(PreTutorialStage)
REGISTER(AfterTutorialStage)

// ---- Into the first fight

void PreTutorialStage::Start() {
  TeachingManager::ForceBegin();
  SetupTeams();
  GameDataSystem::ResetFightStageInfo();
  SystemSetting::auto_attack_on = false;
  SystemSetting::auto_spell_on = false;
  AccountPrefsFile::SaveFile();

  TeamManager::ClearAll();
  // The same 0, 0, 1 goes into the stage name below. Changed in one place only, the fight's data
  // and its scene would belong to different stages.
  GameDataSystem::ResetFightStage(0, 0, 1);
  GameDataSystem::SetupFightStageRank();
  StageLoadingSystem::m_stage_name = StageConfig::GetStageNameWithRank(0, 0, 1, 0);
  StageLoadingSystem::m_is_teaching_stage = true;
  LoadBackground();
}

// Empty entries leave their places as they are.
static void FillNames(std::span<std::string> names, const std::vector<SceneCharacterData>& heroes, int from,
                      int count) {
  // Stops at the smaller of count and the roster's size, so a long roster cannot run into the next
  // group: players have places 0 to 2, the friend has place 3. The heroes "A", "" and "B" from
  // place 0 on change places 0 and 2 and leave 1 alone. The span must hold at least from + count
  // names.
  for (int i = 0; i < std::min(count, static_cast<int>(heroes.size())); ++i) {
    if (!heroes[i].strCid.empty()) names[from + i] = heroes[i].strCid;
  }
}

void PreTutorialStage::SetupTeams() {
  // Must come before the lists are filled. It also happens when there is no roster, and then
  // nothing is filled in afterwards.
  StageConfig::Clear();
  if (!m_sceneCharacterData) return;
  if (!StageConfig::m_sceneCharacterDataStatic) {  // this scene goes before the fight asks for them
    const auto kept = SceneObject::Make("Heroes of the first lesson");
    kept->KeepAcrossLoads();
    StageConfig::m_sceneCharacterDataStatic = kept->AddComponent<SceneEditorChars>();
  }
  // Copies the values into the component that outlives this scene. On a later visit that component
  // is already there and is only overwritten.
  KindOf<SceneEditorChars>().Copy(StageConfig::m_sceneCharacterDataStatic.get(), m_sceneCharacterData.get());
  const auto& roster = *m_sceneCharacterData;
  FillNames(StageConfig::battleNameList, roster.m_PlayerDatas, 0, 3);
  FillNames(StageConfig::battleNameList, roster.m_FriendDatas, 3, 1);
  FillNames(StageConfig::supportNameList, roster.m_SupporterDatas, 0, 2);
  FillNames(StageConfig::opponentNameList, roster.m_OpponentDatas, 0, 3);
  // Takes two skills at most, as many as the target has room for. A shorter list leaves the
  // remaining places as they were.
  const auto copy_skills = [](std::array<int, 2>& to, const std::vector<int>& from) {
    for (std::size_t i = 0; i < std::min<std::size_t>(from.size(), 2); ++i) to[i] = from[i];
  };
  copy_skills(StageConfig::supportSpellIndexList, roster.m_SupporterSpellIndexes);
  copy_skills(StageConfig::opponentSupportSpellIndexList, roster.m_OpponentSupporterSpellIndexes);
}

void PreTutorialStage::LoadBackground() {
  // The way on for both cases: at once when there is no picture to load, otherwise after the
  // texture has been handed to SaveLoadingBg, so that the level does not change before that.
  const auto go_on = [this] { CallLater(0.01f, &PreTutorialStage::OpenStage); };
  const auto& pictures = GameDataSystem::m_stage_loading_pics;
  // An empty list is caught first, as there is no index to draw from it. The draw relies on the
  // upper bound being left out: of 4 pictures the last has index 3.
  const auto picture = pictures.empty() ? nullptr : pictures[Random::Int(0, static_cast<int>(pictures.size()))];
  if (!picture || picture->pic.empty()) return go_on();
  CachedTextureLoader::LoadTexture(picture->pic, {this, [go_on](const std::string&, const TexturePtr& texture) {
                                                    CachedTextureLoader::SaveLoadingBg(texture);
                                                    go_on();
                                                  }});
}
void PreTutorialStage::OpenStage() { GameGlobalFunctions::ApplicationLoadLevel("ReadyToLoadStage"); }

// ---- And out of it

static constexpr int kTaleIsTold = 5001;  // a step of the tutorial

// Registered in Awake, before Start can set the tale going. OnDestroy has to take it back, because
// the callback points at this component.
void AfterTutorialStage::Awake() {
  TeachingManager::RegisterTeachingFuncByID(kTaleIsTold, {this, &AfterTutorialStage::GoOn});
}
void AfterTutorialStage::OnDestroy() { TeachingManager::RemoveTeachingFuncByID(kTaleIsTold); }

void AfterTutorialStage::Start() {
  SpellSystem::Clear();
  StageLoadingMenu::Release();
  StageLoadingSystem::Release();
  LoadSceneAsync::ReleaseLoaded();
  GameGlobalMode::SetupGameMode(GameMode::STAGE_MODE, 1);
  // All four begin hidden, and Fade switches each on when its turn comes. They must all be set in
  // the scene: unlike Fade, this loop does not skip an empty one.
  for (UIWidget* widget :
       std::initializer_list<UIWidget*>{m_BGPic_1.get(), m_BGPic_2.get(), m_Title_1.get(), m_Title_2.get()}) {
    widget->object().SetActive(false);
  }
  AppManager::HideLoadingIndicator();
  MenuSoundManager::PlaySound("INTRO");
  StartRoutine(ShowBeginning());
}

// Speed is the share of the way covered in a second, so 0.5 takes two seconds. Either widget may
// be null and is then skipped. The speed must be above 0, or the share never reaches 1 and the
// routine never ends.
static Routine Fade(Ref<UIWidget> picture, Ref<UIWidget> title, float from, float to, float speed) {
  float part = 0;
  for (float timer = 0; part < 1; timer += Time::delta) {
    // The cap lets the last step land exactly on the target: at speed 0.5 and 2.1 seconds the
    // share would otherwise be 1.05.
    part = std::min(timer * speed, 1.0f);
    for (const auto& widget : {picture, title}) {
      if (!widget) continue;
      widget->object().SetActive(true);
      widget->SetAlpha(glm::mix(from, to, part));
    }
    // No wait after the last step, so the caller goes on in the same frame.
    if (part < 1) co_await NextFrame();
  }
}

// Leaves the first picture fully visible, which is where ShowEnd takes it up again.
Routine AfterTutorialStage::ShowBeginning() {
  co_await Seconds(0.5f);
  co_await Fade(nullptr, m_Title_1, 0, 1, m_fFadeInSpeed_0);
  co_await Seconds(1);
  co_await Fade(nullptr, m_Title_1, 1, 0, m_fFadeOutSpeed_0);
  MenuSoundManager::PlaySound("AMB1", true);
  co_await Fade(m_BGPic_1, nullptr, 0, 1, m_fFadeInSpeed_1);
  TeachingManager::Pass(static_cast<int>(TeachingDef::FIRST_STAGE_PLAY));
  // The routine is over after this. What comes next waits until the tutorial calls the function
  // registered under kTaleIsTold.
  TeachingManager::Run(static_cast<int>(TeachingDef::OPEN_STORY), 1, false);
}

Routine AfterTutorialStage::ShowEnd() {
  co_await Fade(m_BGPic_1, nullptr, 1, 0, m_fFadeOutSpeed_1);
  MenuSoundManager::StopAllSound();
  MenuSoundManager::PlaySound("AMB2", true);
  co_await Fade(m_BGPic_2, m_Title_2, 0, 1, m_fFadeInSpeed_2);
  co_await Seconds(1);
  TeachingManager::ForceEnd();
  AssetBundleUpdater::StopProcess();
  // Loaded in addition to this scene and not in its place, so this component is still there to
  // play the last fade.
  GameGlobalFunctions::ApplicationLoadLevelAdditive("ReadyToLoadMainMenu");
  // Ends at 0.45, so picture and title stay faintly visible instead of vanishing. At speed 2 it
  // takes half a second.
  co_await Fade(m_BGPic_2, m_Title_2, 1, 0.45f, m_fFadeOutSpeed_2);
}
