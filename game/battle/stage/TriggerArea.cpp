/*
 * Runs a chain of effects when the first hero enters a box on the ground. Setup hides the enemies
 * who are to appear, and StartWork switches the collider on. OnTriggerEnter then fires aura, door,
 * alarm, music and wave at once, while the hidden enemies and the lesson wait for the story.
 * STORY_END leads on to them, or a story that does not play.
 */
#include "game/battle/stage/TriggerArea.h"

#include "game/app/GameEventManager.h"
#include "game/app/GameGlobalMode.h"
#include "game/app/SoundManager.h"
#include "game/battle/AuraSystem.h"
#include "game/battle/GameEventDef_battle.h"
#include "game/battle/GameEventDef_duels.h"
#include "game/battle/ParticleUnitManager.h"
#include "game/battle/StageCharSystem.h"
#include "game/battle/ai/ArpgAI_CharacterFlagsCenter.h"
#include "game/battle/stage/StageWaveManager.h"
#include "game/battle/stage/TriggerAreaCenter.h"
#include "game/tutorial/GameEventDef_tutorial.h"
#include "game/tutorial/StoryManager.h"
#include "game/tutorial/TeachingManager.h"

REGISTER(TriggerArea)

void TriggerAreaCenter::Setup_AllTriggerArea() {
  for (const auto& area : ObjectPointsCenter::GetObjectPoints<TriggerArea>()) area->Setup();
}
void TriggerAreaCenter::Active_AllTriggerArea() {
  for (const auto& area : ObjectPointsCenter::GetObjectPoints<TriggerArea>()) area->StartWork();
}

void TriggerArea::Awake() {
  ObjectPoint::Awake();
  m_BoxCollider = object().GetOrAdd<BoxCollider>();
  m_BoxCollider->trigger = true;
  // Stays off until StartWork, so a hero placed inside the area does not set it off while the
  // stage is being built.
  m_BoxCollider->SetEnabled(false);
  Listen(this, Event::STORY_END, &TriggerArea::OnStoryEnd);
}

void TriggerArea::BuildParams_ToInst() {
  m_params->id = defaultID();
  // Set before the base method runs, so that it works with the area's id as the name.
  m_params->inst_name = m_params->m_areaId;
  ParamPoint::BuildParams_ToInst();
  m_BoxCollider->size = {m_params->m_fSizeX, 0.25f, m_params->m_fSizeZ};
}

void TriggerArea::Setup() {
  for (const auto& gid : m_params->m_strHideGidList) StageCharSystem::instance->m_roster.HideEnemy(gid);
}
void TriggerArea::StartWork() {
  m_BoxCollider->SetEnabled(true);
  if (!m_params->m_ground.empty()) ShowGround();
}
void TriggerArea::SetTriggered() {
  m_bTriggered = true;
  // Together with the flag this makes the area work once.
  m_BoxCollider->SetEnabled(false);
  if (m_shown_ground) m_shown_ground->ForceExplosion();
}

void TriggerArea::ShowGround() {
  ParticleUnitManager::InstantiateParticle(m_params->m_ground, [area = Ref(this)](const auto& effect) {
    // When the effect arrives, the area may be gone or already used; it would then have nobody to
    // end it.
    if (!area || area->m_bTriggered) return;
    effect->object().AttachTo(&area->object());
    effect->PU_Initial(Vec3(0));
    // Never ends by itself; SetTriggered ends it.
    effect->SetupLifeTime(std::numeric_limits<float>::infinity());
    area->m_shown_ground = effect;
  });
}

void TriggerArea::OnTriggerEnter(Ref<Collider> other) {
  const auto manager = StageCharSystem::instance;
  const auto hero = manager ? manager->m_roster.GetPlayer(0) : nullptr;
  // Other heroes, enemies and objects may cross the area without effect.
  if (m_bTriggered || !hero || &other->object() != hero.get()) return;
  // With a cart only this event is sent. The area is not marked as triggered, so it answers the
  // next entry too.
  if (GameGlobalMode::IsCartMode()) return dispatchEvent(Event::ESCORT_GUARD_EVENT_SHOW);

  const TA_params& area = *m_params;
  const bool has_aura = !area.m_strAuraId.empty();
  if (has_aura) AuraSystem::AddAura_FromTrigger(hero, area.m_strAuraId, 0);
  // The delay counts only together with an aura: without one, a delay of 2 is ignored and the
  // story starts at once.
  if (has_aura && area.m_fDelayTime > 0) {
    CallLater(area.m_fDelayTime, &TriggerArea::OnStoryStart);
  } else {
    OnStoryStart();
  }
  if (area.m_bOpenDoor) dispatchEvent(Event::OPEN_DOOR);
  if (area.m_iAttackByGroupId > 0) ArpgAI_CharacterFlagsCenter::AlarmGroup(area.m_iAttackByGroupId, hero);
  // Music that is already playing is not started again.
  if (!area.m_soundId.empty() && area.m_soundId != SoundManager::GetBGMId()) SoundManager::PlayBGM(area.m_soundId);
  if (!area.m_soundEffectId.empty()) SoundManager::PlayVoice(area.m_soundEffectId, 7);
  if (!area.m_stage_wave_set_id.empty() && StageWaveManager::instance) {
    StageWaveManager::instance->StartNewWaveProcess(area.m_stage_wave_set_id);
  }
  SetTriggered();
}

void TriggerArea::OnStoryStart() {
  // Set before Play, because GoOnAfterStory does nothing without it, and it is called right here
  // when no story plays.
  m_waits_for_story = true;
  if (!StoryManager::Play(m_params->m_storyId)) GoOnAfterStory();
}

void TriggerArea::OnStoryEnd(GameEvent& evt) {
  if (evt.strData == m_params->m_storyId) GoOnAfterStory();
}

void TriggerArea::GoOnAfterStory() {
  // Clears the flag as it reads it, so the end of a story that this area did not start, or a
  // second end, changes nothing.
  if (!std::exchange(m_waits_for_story, false)) return;
  const TA_params& area = *m_params;
  for (const auto& gid : area.m_strHideGidList) StageCharSystem::instance->m_roster.ShowEnemy(gid);
  // The enemies are shown first and alarmed 0.7 seconds later.
  if (!area.m_strHideGidList.empty() && area.m_bAttackByHideGid) CallLater(0.7f, &TriggerArea::GoToAroundBeatup);
  if (area.m_iTeachingId >= 1 && area.m_iTeachingSubId > 0) {
    TeachingManager::Run(area.m_iTeachingId, area.m_iTeachingSubId, true);
  }
}

void TriggerArea::GoToAroundBeatup() {
  const auto hero = StageCharSystem::instance->m_roster.GetPlayer(0);
  if (!hero) return;
  // By now some of them may no longer be found; these are skipped.
  for (const auto& gid : m_params->m_strHideGidList) {
    if (const auto enemy = GetSceneObjectByGid(gid)) ArpgAI_CharacterFlagsCenter::Alarm(enemy, hero);
  }
}
