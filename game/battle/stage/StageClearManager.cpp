/*
 * Watches a block's enemies and decides when the block, and with it the fight, is over. Update
 * asks IsStageClear each frame; StartStageClearProcess then either announces STAGE_CLEAR, for a
 * portal to open, or ends the whole stage. That end runs through slow motion, an optional story
 * and the winner's pose to GAME_WIN, each step started by a delayed call or an event and guarded
 * by a flag. Separately, OnEnemyDead sends rewards flying to the hero, and their arrival triggers
 * the sound, the hit effect and the saving or power gain.
 */
#include "game/battle/stage/StageClearManager.h"

#include "engine/core/Random.h"
#include "game/app/GameEventManager.h"
#include "game/app/GameGlobalMode.h"
#include "game/app/GameGlobalVariables.h"
#include "game/app/MenuSoundManager.h"
#include "game/app/SoundManager.h"
#include "game/battle/FightComponent.h"
#include "game/battle/FightComponentCenter.h"
#include "game/battle/GameEventDef_battle.h"
#include "game/battle/ParticleEffectSystem.h"
#include "game/battle/ParticleUnitManager_emitters.h"
#include "game/battle/StageCharSystem.h"
#include "game/battle/hud/GameEventDef_hud.h"
#include "game/battle/stage/StageJsonManager.h"
#include "game/battle/stage/StageWaveManager.h"
#include "game/data/GameDataSystem_fights.h"
#include "game/net/AppNetworkSystem.h"
#include "game/tutorial/GameEventDef_tutorial.h"
#include "game/tutorial/StoryManager.h"

REGISTER(StageClearManager)

void StageClearManager::Awake() {
  Instance = this;
  Listen(this, Event::GAME_START, [this](GameEvent&) { m_bGameStart = true; });
  Listen(this, Event::ENEMY_DEAD, &StageClearManager::OnEnemyDead);
  Listen(this, Event::SURVIVE_STAGE_CLEAR, &StageClearManager::StartStageClearProcess);
  Listen(this, Event::STORY_END, &StageClearManager::OnStoryEnd);
  Listen(this, Event::CAMERA_SLOW_MOTION_END, [this](GameEvent&) { m_bWaitSlowMotionEnd = false; });
}

// They are to be there when the first enemy dies.
void StageClearManager::Start() {
  std::vector<std::string> particles{m_MoneyHit_Particle, m_ItemHit_Particle, m_PowerHit_Particle};
  for (const auto* more :
       {&m_StageRewardMoney_Particles, &m_StageRewardItem_Particles, &m_StageRewardPower_Particles}) {
    particles.insert(particles.end(), more->begin(), more->end());
  }
  for (const auto& id : particles) {
    // An empty id means that no effect is set, so there is nothing to load.
    if (!id.empty()) ParticleEffectSystem::AddParticleTemplate(id, BundleAsset::Take(id, nullptr).scene_object);
  }
}

void StageClearManager::AddEnemy(const Ref<SceneObject>& enemy, bool key_man) {
  (key_man ? m_KeyMans : m_Enemies).push_back(enemy);
  // The lists shrink as enemies die, the counts never do. That tells a block whose enemies have
  // all died from one that had none.
  ++(key_man ? m_KeyMansCnt : m_EnemyCnt);
}

// ---- Whether it is over

bool StageClearManager::IsStageClear() const {
  // Key men come first: with 2 key men and 5 others, the death of the second key man is enough,
  // whoever of the 5 still lives. Without key men or waves, at least one enemy must have been
  // there and all must be dead, so an empty block isn't cleared at once. Enabled waves must be
  // finished in either case.
  const auto waves = StageWaveManager::instance;
  const bool waves_came = waves && waves->IsEnableWaveEnemy();
  if (m_KeyMansCnt > 0) {
    if (!m_KeyMans.empty()) return false;
  } else if (!waves_came && (m_EnemyCnt == 0 || !m_Enemies.empty())) {
    return false;
  }
  return !waves_came || waves->IsAllEnemyDead();
}

void StageClearManager::Update() {
  // Nothing is judged before GAME_START or while a power spell runs.
  if (!m_bGameStart || FightComponentCenter::m_bPowerSpellWorking) return;
  if (!m_bAllStageClearFlag) {
    // This stays true on later frames too; m_bStageClearProcess lets only the first call through.
    if (IsStageClear()) StartStageClearProcess();
    return;
  }
  // The exchange holds the ending back for one more update after the power spell check above has
  // let it pass.
  if (m_bGameEndingProcess || std::exchange(m_bWaitPowerSkillAnimationEnd, false)) return;
  // A scene without the effect never tells of its end.
  if (!GameGlobalVariables::m_bGamePause) m_slow_motion_timer += Time::real_delta;
  // Goes on when the slow motion has ended, or after ten seconds of unpaused real time.
  if (m_bWaitSlowMotionEnd && m_slow_motion_timer < 10) return;
  // Set before the delayed call, or each further frame would start another ending.
  m_bGameEndingProcess = true;
  CallLater(1, &StageClearManager::StartGameEnding);
}

void StageClearManager::StartStageClearProcess() {
  // SURVIVE_STAGE_CLEAR leads here as well as Update, and whichever comes first wins.
  if (std::exchange(m_bStageClearProcess, true)) return;
  // With a portal only this block is over, and PortalPolicy goes on from STAGE_CLEAR. Without one
  // the fight ends here, unless it is already lost.
  if (StageCharSystem::instance->GetPortal()) {
    CallLater(1, Callback<>(this, [] { dispatchEvent(Event::STAGE_CLEAR); }));
  } else if (!GameGlobalVariables::m_bGameOver) {
    StartAllStageClearProcess();
  }
}

void StageClearManager::StartAllStageClearProcess() {
  m_bWaitPowerSkillAnimationEnd = true;
  // Set before the slow motion starts, so that its end event can't be missed or overwritten.
  m_bWaitSlowMotionEnd = true;
  SoundManager::StopBGM();
  dispatchEvent(Event::ALL_STAGE_CLEAR);
  m_bAllStageClearFlag = true;
  CallLater(0.1f, Callback<>(this, [] { dispatchEvent(Event::CAMERA_SLOW_MOTION_START); }));
}

// ---- The end of the fight: a story, then the winner's pose

static std::string EndStory() {
  // Empty where no stage is loaded or it has no closing story; StartGameEnding then goes straight
  // to the pose.
  const auto& stage = StageJsonManager::m_CurrentStage;
  return stage ? stage->m_game_end_story_id : "";
}

void StageClearManager::StartGameEnding() {
  const bool tells = !EndStory().empty() && StoryManager::CheckCanPlay(EndStory());
  CallLater(0.1f, tells ? &StageClearManager::StartPlayStory : &StageClearManager::PlayWinnerAnimation);
}

void StageClearManager::StartPlayStory() {
  // Set before Play, because OnStoryEnd does nothing without it. A story that fails to start takes
  // the same way out, so the fight still ends.
  m_bWaitStoryEnd = true;
  if (!StoryManager::Play(EndStory())) OnStoryEnd();
}

void StageClearManager::OnStoryEnd() {
  // Ends of other stories find the flag unset and are ignored.
  if (std::exchange(m_bWaitStoryEnd, false)) CallLater(0.1f, &StageClearManager::PlayWinnerAnimation);
}

void StageClearManager::PlayWinnerAnimation() {
  SoundManager::PlaySound("SE_StageClear", 10);
  GameDataSystem::SaveAllThatFlies();  // the purse is hidden with the result
  const auto hero = FightComponentCenter::GetComponent(StageCharSystem::instance->m_roster.GetPlayer(0));
  if (hero) {
    hero->SetTransformForward({0, 0, -1});  // to the camera
    hero->A_to_Ending();
  }
  // The hero gets 1.5 seconds for his pose; without a hero there is nothing to wait for.
  CallLater(hero ? 1.5f : 0.1f, &StageClearManager::PlayWinnerAnimationEnd);
}

void StageClearManager::PlayWinnerAnimationEnd() {
  // PortalPolicy calls this too, after the last block. The global flag makes sure that GAME_WIN is
  // sent once, whoever comes first.
  if (!std::exchange(GameGlobalVariables::m_bGameResult, true)) dispatchEvent(Event::GAME_WIN);
}

// ---- What enemies leave behind

void StageClearManager::OnEnemyDead(GameEvent& evt) {
  const auto& enemy = evt.gameObj;
  if (!enemy) return;
  // An enemy that was never added is in neither list but still leaves rewards. The lists are
  // updated before the mode is checked, so clearing a block works outside PvE too.
  const bool key_man = std::erase(m_KeyMans, enemy) > 0;
  std::erase(m_Enemies, enemy);
  if (!GameGlobalMode::IsPveMode()) return;
  if (key_man) ShowItemRewardProcess(enemy->position());
  // A key man gives three power particles and an item reward, others a single power particle.
  ShowPowerRewardProcess(enemy->position(), key_man ? 3 : 1);
  ShowMoneyRewardProcess(enemy->position());
}

namespace {

void SendToHero(const std::vector<std::string>& particles, std::size_t index, const Vec3& place, float delay,
                float most, const ParticleEventCallback& arrived) {
  const auto& hero = StageCharSystem::instance->GetCurrentPlayerDummy_Center();
  // Without a particle or a hero nothing flies, and the arrival callback isn't handed on.
  if (index >= particles.size() || particles[index].empty() || !hero) return;
  ParticleUnitManager::TracingParticleUnit particle;
  particle.SetupParticle(nullptr, nullptr, particles[index], hero, delay);
  particle.SetupInitPos(place, hero->position());
  particle.SetupLifeTime(10, most);
  particle.SetupMoveType(EmitFromType::Base, ParticleMoveType::PS_MoveToTarget);
  particle.m_callback = arrived;
  particle.Generate();
}

void ShowOnHero(const std::string& particle, const Ref<SceneObject>& point) {
  if (!point) return;
  ParticleUnitManager::SpellParticleEmitterStyleA effect;
  effect.SetupParticle(nullptr, nullptr, particle, point);
  effect.Generate();
}

// Where a fight's scene is opened on its own, nobody says what there is to be had.
bool HasServer() { return AppNetworkSystem::Instance != nullptr; }

}  // namespace

void StageClearManager::ShowItemRewardProcess(const Vec3& place) {
  const int count = HasServer() ? GameDataSystem::GetRewardItemFromRewardBox() : Random::Int(1, 3, Random::looks);
  if (count < 1) return;
  // Counted when the enemy dies, not when the particle lands; the landing only saves.
  if (HasServer()) GameDataSystem::AddFightStageItemCnt(count);
  for (int i = 0; i < count; ++i) {
    SendToHero(m_StageRewardItem_Particles, 0, place, 1.1f, 100,
               {this, &StageClearManager::OnParticleTracingDone_Item});
  }
}

void StageClearManager::ShowMoneyRewardProcess(const Vec3& place) {
  const int amount = HasServer() ? GameDataSystem::GetRewardMoneyFromRewardBox() : Random::Int(1, 200, Random::looks);
  if (amount < 1) return;
  if (HasServer()) GameDataSystem::AddFightStageMoney(amount);
  // Used as the index of the particle: 150 takes the second one, 40 the first. With fewer than two
  // particles the first is used for any amount.
  const bool much = amount >= 100 && m_StageRewardMoney_Particles.size() > 1;
  SendToHero(m_StageRewardMoney_Particles, much, place, 0.9f, 10,
             {this, &StageClearManager::OnParticleTracingDone_Money});
}

void StageClearManager::ShowPowerRewardProcess(const Vec3& place, int count) {
  if (!HasServer()) return;
  for (int i = 0; i < count; ++i) {
    SendToHero(m_StageRewardPower_Particles, 0, place, 1, 100, {this, &StageClearManager::OnParticleTracingDone_Power});
  }
}

void StageClearManager::OnParticleTracingDone_Money() {
  MenuSoundManager::PlaySound("UI_Money");
  ShowOnHero(m_MoneyHit_Particle, StageCharSystem::instance->GetCurrentPlayerDummy());
  GameDataSystem::SaveFightStageMoney();
}

void StageClearManager::OnParticleTracingDone_Item() {
  MenuSoundManager::PlaySound("UI_Treasure2");
  ShowOnHero(m_ItemHit_Particle, StageCharSystem::instance->GetCurrentPlayerDummy());
  GameDataSystem::SaveFightStageItemCnt();
}

void StageClearManager::OnParticleTracingDone_Power() {
  const auto hero = FightComponentCenter::GetComponent(StageCharSystem::instance->m_roster.GetPlayer(0));
  // Runs once for each particle that lands, so a key man's three can add power three times.
  if (hero) hero->ProwerProcess_OnCollectPowerPoint();
  MenuSoundManager::PlaySound("UI_power");
  ShowOnHero(m_PowerHit_Particle, StageCharSystem::instance->GetCurrentPlayerDummy_Center());
}
