/*
 * Leads a fighter through his power spell. The cast only arms a flag; the process begins when the
 * clip attack7 starts, and slows the world down while his picture is shown. END_CUT_IN then leads
 * either to a camera flight steered by events of the clip, or to a plain return on a timer. Both
 * ways finish in EndPowerSkillProcess. The working flag in FightComponentCenter is shared by the
 * fighters, so one such process runs at a time.
 */
#include "game/battle/PowerExplosionProcess.h"

#include "engine/world/Animator.h"
#include "engine/world/Light.h"
#include "game/app/GameGlobalFunctions.h"
#include "game/app/SoundManager.h"
#include "game/app/UITools.h"
#include "game/battle/CharData.h"
#include "game/battle/CharGameEventMgr.h"
#include "game/battle/FightComponent.h"
#include "game/battle/FightComponentCenter.h"
#include "game/battle/GameEventDef_battle.h"
#include "game/battle/SpellParametersObj.h"
#include "game/battle/StageCharSystem.h"
#include "game/battle/hud/GameEventDef_hud.h"
#include "game/battle/hud/StageCameraSystem.h"

REGISTER(PowerExplosionProcess)

namespace {

// The cast plays this animation, and OnPowerBurstAnimationStart waits for the state of the same
// name; the two must be changed together.
constexpr int kAnimation = static_cast<int>(AmimationStateID::Attack7);
// In real seconds, while the world is slowed.
constexpr float kLongestCutIn = 5;
constexpr float kLongestFlight = 8;

std::string DefaultSpell(int element) {
  if (element == ElementEffect::Speed) return "Burst_Speed";
  // Whatever is neither Speed nor Skill gets the power spell.
  return element == ElementEffect::Skill ? "Burst_Skill" : "Burst_Power";
}

void SetFog(bool on) {
  const auto camera = StageCameraSystem::instance->m_MainCamera;
  if (const auto fog = camera ? camera->object().GetComponent<GlobalFog>() : nullptr) fog->SetEnabled(on);
}

}  // namespace

void PowerExplosionProcess::Awake() {
  m_fcom = object().GetComponent<FightComponent>();
  m_char_data = m_fcom ? m_fcom->GetCharData() : nullptr;
  if (m_char_data) {
    const auto spell = m_char_data->PowerBurstSpell.get();
    // A spell in his own data goes before the default of his element.
    m_power_spell_id = spell ? spell->m_SpellName : DefaultSpell(m_char_data->m_element);
  }
  // A child of this name decides, once for his lifetime, which of the two camera ways is taken.
  m_New_Power_CameraAnimation = UITools::FindTransformRecusive(&object(), "eff-camera") != nullptr;
  m_charEvtMgr = object().GetComponent<CharGameEventMgr>();
  if (!m_charEvtMgr) return;
  const auto on = [this](const char* name, void (PowerExplosionProcess::*handler)(const Argument&)) {
    m_charEvtMgr->RegisterFunction(name, {this, handler});
  };
  on("A_AttackEnd", &PowerExplosionProcess::A_AttackEnd_callback);
  on("Camera_Return", &PowerExplosionProcess::Camera_Return_callback);
  on("Camera_Stay", &PowerExplosionProcess::Ani_Camera_stay);
  on("Camera_ComeBack", &PowerExplosionProcess::Ani_Camera_comeBack);
  on("Camera_HideEnemy", &PowerExplosionProcess::Ani_Camera_HideEnemy);
  on("Camera_ShowEnemy", &PowerExplosionProcess::Ani_Camera_ShowEnemy);
}

// ---- The spell

bool PowerExplosionProcess::StartPreparePowerExplosionSkill() {
  // Refused while anybody's power spell is working. True means only that the cast was accepted:
  // the process waits for the clip.
  if (FightComponentCenter::m_bPowerSpellWorking) return false;
  const auto level = m_char_data->GetPowerBurstAffectParameter();
  const int type = m_fcom->GetMyType();
  const bool cast = m_fcom->m_skills.SpellCasting({.m_caster = &object(),
                                                   .m_casterType = type,
                                                   .m_target = &object(),
                                                   .m_targetType = type,
                                                   .m_spellId = m_power_spell_id,
                                                   .m_attackAnimId = kAnimation,
                                                   .m_spellLevel = level->level,
                                                   .m_spellCategory = SpellCategory::NormalSkill,
                                                   .m_affectParam = level});
  if (cast) m_wait_for_animation_start = true;
  return cast;
}

// Called with the state that begins. Other clips are ignored, and so is attack7 when no cast is
// waiting for it.
void PowerExplosionProcess::OnPowerBurstAnimationStart(int state_hash) {
  if (!m_wait_for_animation_start || state_hash != StateHash("attack7")) return;
  // Used up at once, so that one cast starts at most one process.
  m_wait_for_animation_start = false;
  // Somebody else may have begun between the cast and the clip. The clip then plays as a plain
  // attack.
  if (FightComponentCenter::m_bPowerSpellWorking) return;
  m_power_skill_animation_playing = true;
  StartPowerSkillProcess();
}

// ---- His picture, while the world stands still

void PowerExplosionProcess::StartPowerSkillProcess() {
  // Shared state comes first, so that listeners of POWER_SPELL_START already find it set.
  FightComponentCenter::m_bPowerSpellWorking = true;
  FightComponentCenter::m_PowerSpellWorkingTransform = &object();
  m_fcom->SetPowerSkillProcessFlag(true);
  dispatchEvent(Event::POWER_SPELL_START, {.strData = m_power_spell_id, .gameObj = &object()});
  // The power is reset here and not at the cast, so a cast whose clip never starts doesn't get
  // this far.
  m_char_data->ResetPower();
  SoundManager::PlaySound("SE_Skill_F_03", 4, object().name);
  PlayPowerExplosionVoice();
  dispatchEvent(m_New_Power_CameraAnimation ? Event::TO_POWER_EFFECT_CAMERA_ANI_VERSION
                                            : Event::TO_POWER_EFFECT_CAMERA);
  // Almost still, but not 0: Update counts nothing at 0, and the limit for the picture would never
  // be reached.
  EngineTimeScale::SetupEngineTimeScale(0.001f);
  // Listener and counter are ready before the picture is asked for, so an answer that comes during
  // START_CUT_IN is not lost.
  Listen(this, Event::END_CUT_IN, &PowerExplosionProcess::OnCutInDone);
  m_cut_in_time = 0;
  dispatchEvent(Event::START_CUT_IN, {.iData = m_char_data->m_element, .strData = m_char_data->m_id});
  m_charEvtMgr->DispatchFunction("PowerSpellState");
}

void PowerExplosionProcess::PlayPowerExplosionVoice() {
  SoundManager::PlaySound(m_char_data->m_id + "_vo1", 6, object().name);
}

// Without a picture nobody would tell that it's over.
void PowerExplosionProcess::Update() {
  // Below 0 there is no picture to wait for.
  if (m_cut_in_time < 0 || Time::scale == 0) return;
  // Real time is needed: at a scale of 0.001, five scaled seconds would take 5000 real ones.
  m_cut_in_time += Time::real_delta;
  // Sent as the ordinary event, so this takes the same way as a picture that ends by itself.
  // OnCutInDone sets the counter to -1, which stops it.
  if (m_cut_in_time >= kLongestCutIn) dispatchEvent(Event::END_CUT_IN);
}

void PowerExplosionProcess::OnCutInDone(GameEvent&) {
  m_cut_in_time = -1;
  // Otherwise he would also react to the end of another fighter's picture.
  GameEventManager::removeEventListener(Event::END_CUT_IN, {this, &PowerExplosionProcess::OnCutInDone});
  if (m_New_Power_CameraAnimation) {
    m_Camera_Return_callback_Safe = false;
    // Should the clip never report the camera's return, this brings it back;
    // Camera_Return_callback cancels it.
    CallLater(kLongestFlight, &PowerExplosionProcess::BringCameraBack);
    StageCameraSystem::instance->Attach_Play_PowerCamera();
    SetFog(false);
  } else {
    // Without a flight timers lead to the end: 1.25 s here and 0.4 s in PowerSkillProcessEnding,
    // 1.65 s together.
    CallLater(1.25f, &PowerExplosionProcess::PowerSkillProcessEnding);
  }
  EngineTimeScale::SetTimeScaleToFighting();
}

// ---- The camera flies

void PowerExplosionProcess::Ani_Camera_stay(const Argument&) { StageCameraSystem::instance->ani_camera_stay(); }
void PowerExplosionProcess::Ani_Camera_comeBack(const Argument&) {
  StageCameraSystem::instance->ani_camera_come_back();
}
void PowerExplosionProcess::Ani_Camera_HideEnemy(const Argument&) {
  StageCameraSystem::instance->ani_camera_hide_enemy();
  // His helpers vanish and return together with the enemies.
  StageCharSystem::instance->m_helpers.OnPowerExplosion_HideFriendModel();
}
void PowerExplosionProcess::Ani_Camera_ShowEnemy(const Argument&) {
  StageCameraSystem::instance->ani_camera_show_enemy();
  StageCharSystem::instance->m_helpers.OnPowerExplosion_ShowFriendModel();
}

// Stands in for a return event that didn't come. After a regular return the playing flag is down,
// and this does nothing.
void PowerExplosionProcess::A_AttackEnd_callback(const Argument& argument) {
  if (m_power_skill_animation_playing && !m_Camera_Return_callback_Safe) Camera_Return_callback(argument);
}

// Something has broken off the animation.
void PowerExplosionProcess::BringCameraBack() { A_AttackEnd_callback({}); }

void PowerExplosionProcess::Camera_Return_callback(const Argument&) {
  // A call left waiting could otherwise cut into his next power spell.
  CancelCalls(&PowerExplosionProcess::BringCameraBack);
  m_Camera_Return_callback_Safe = true;
  // The playing flag is cleared below, so a second return event doesn't end the process twice.
  // Without a camera flight only the flags change here, and the timers do the rest.
  if (m_power_skill_animation_playing && m_New_Power_CameraAnimation) {
    dispatchEvent(Event::TO_NORMAL_CAMERA_ANI_VERSION);
    StageCameraSystem::instance->Stop_PowerCamera();
    SetFog(true);
    EndPowerSkillProcess();
  }
  m_power_skill_animation_playing = m_wait_for_animation_start = false;
}

// ---- The end

void PowerExplosionProcess::PowerSkillProcessEnding() {
  dispatchEvent(Event::TO_NORMAL_CAMERA);
  // The working flag stays up for this time, so nobody else starts a power spell while the camera
  // is on its way back.
  CallLater(0.4f, &PowerExplosionProcess::EndPowerSkillProcess);
}

void PowerExplosionProcess::EndPowerSkillProcess() {
  // Lowered before POWER_SPELL_END goes out, so a listener may start the next power spell at once.
  FightComponentCenter::m_bPowerSpellWorking = false;
  FightComponentCenter::m_PowerSpellWorkingTransform = nullptr;
  m_fcom->SetPowerSkillProcessEnd();
  dispatchEvent(Event::POWER_SPELL_END, {.strData = m_power_spell_id, .gameObj = &object()});
  // The counterpart of PowerSpellState, sent when the process began.
  m_charEvtMgr->DispatchFunction("RecoverPowerSpellState");
}
