/*
 * Answers the calls that reach a fighter by name over his bus. SetupEventMgr registers them; clips
 * then report hit frames, steps and sounds, and others ask for states, which m_cac may refuse.
 * Between A_to_Freeze and A_to_UnFreeze, m_bAnimationFreezed bars attacks, rolls, runs and
 * entrances, while a running burst makes him ignore flinch, freeze and chaos. A flinch, freeze,
 * chaos or death that takes hold releases the attack's spell, so that its later hit frames do
 * nothing.
 */
#include "engine/core/Random.h"
#include "engine/world/Motion.h"
#include "game/app/GameGlobalMode.h"
#include "game/app/SoundManager.h"
#include "game/battle/AuraSystem.h"
#include "game/battle/CharAnimatorControl.h"
#include "game/battle/CharGameEventMgr.h"
#include "game/battle/CharSound.h"
#include "game/battle/FightComponent.h"
#include "game/battle/PowerExplosionProcess.h"
#include "game/battle/SpellParametersObj.h"
#include "game/battle/SpellSystem.h"

// All that he can do by name he also does when his bus asks for it.
void FightComponent::SetupEventMgr() {
  m_charEvtMgr = object().GetComponent<CharGameEventMgr>();
  if (!m_charEvtMgr) return;
  for (const auto& [name, call] : GetType().operations) {
    // The call is copied into the lambda, since the loop's own binding is gone by the time a
    // message comes.
    m_charEvtMgr->RegisterFunction(name, {this, [this, call](const Argument& argument) { call(*this, argument); }});
  }
}

// ---- What his clips tell

bool FightComponent::IsOfNextAttack(int state) const {
  // A late frame of a clip that has been left carries another state and is turned away here.
  return m_NextAttackSpellParamCache && m_NextAttackSpellParamCache->m_animatorStateHash == state;
}

void FightComponent::A_AttackAnimationStart(int state) {
  if (!IsOfNextAttack(state)) return;
  if (const auto burst = object().GetComponent<PowerExplosionProcess>()) burst->OnPowerBurstAnimationStart(state);
  SpellSystem::instance->OnAttackAnimationStart(m_NextAttackSpellParamCache);
}

void FightComponent::A_AttackHit(int state) {
  if (IsOfNextAttack(state)) StartNewSpellAttackHitEvent();
}

void FightComponent::A_RunStep(int foot) {
  if (!m_sound_setting || m_bIsFlying) return;
  if (foot == 1) PlaySound(m_sound_setting->m_run_step1, 0);
  if (foot == 2) PlaySound(m_sound_setting->m_run_step2, 0);
}

void FightComponent::A_PlaySound() {
  // Counts on past the end: with two ids, the third sound mark of a clip is silent.
  const std::size_t number = m_PlaySoundEventCounter++;
  if (number < m_SpellSoundEventIds_arr.size()) PlaySound(m_SpellSoundEventIds_arr[number], 2);
}

void FightComponent::A_FightIdle() {
  if (m_bAnimationFreezed) m_cac->SetToState("freeze");  // a blow, or who came to him, had moved him
  EndBakeShadow();
  m_looks.ResetAlphaFade();
}

// ---- What his animator shall do

void FightComponent::A_Attack(int number) {
  // The cry follows only if the animator took the state.
  if (!m_bAnimationFreezed && m_cac->SetToState("attack" + std::to_string(number))) PS_Attack(number);
}

void FightComponent::A_to_Starting() {
  if (m_bAnimationFreezed) return;
  m_cac->SetToState("start", true);
  CallLater(0.1f, &FightComponent::ShowModelAndShadow);  // not in the pose that he had before
}

void FightComponent::A_to_Showing() {
  if (m_bAnimationFreezed) return;
  m_cac->SetToState("showing", true);
  CallLater(0.1f, &FightComponent::ShowModelAndShadow);
}

void FightComponent::A_to_Ending() {
  if (!m_bAnimationFreezed) m_cac->SetToState("end", true);
}

void FightComponent::A_to_LobbyAction() {
  if (!m_bAnimationFreezed) m_cac->SetToState("lobby", true);
}

void FightComponent::A_to_StarUpAction() {
  if (!m_bAnimationFreezed) m_cac->SetToState("starup", true);
}

void FightComponent::A_to_Idle() { m_cac->SetToState("idle"); }
// The dead stay down, also when a spell on them ends.
void FightComponent::A_to_FightIdle() {
  if (!m_char_data || !IsDead()) m_cac->SetToState("fight_idle");
}

void FightComponent::A_to_Roll() {
  if (m_bAnimationFreezed) return;
  if (GameGlobalMode::IsStageMode() && m_bIsPlayer) AuraSystem::AddInvincibleAura_Rolling(&object());
  if (!m_cac->SetToState("roll")) return;
  if (m_sound_setting) PlaySound(m_sound_setting->m_roll_sound, 1);
  // Makes his rolling spell the current one, if he has one. If not, the old spell stays, but hit
  // frames of the roll do not match its state.
  OnAnimationStateBegin(StateHash("roll"));
}

void FightComponent::A_to_Move() {
  if (!m_bAnimationFreezed) m_cac->SetToState("run");
}

// An attack that goes on keeps its hits.
void FightComponent::A_to_BeHit() {
  if (IsPowerExplosionProcessing() || !m_cac->SetToState("hit")) return;
  if (m_sound_setting) PlaySound(m_sound_setting->m_hit_sound, 1);
  ReleaseAttackHit();
}

void FightComponent::A_to_Freeze() {
  if (IsPowerExplosionProcessing()) return;
  m_bAnimationFreezed = true;
  ReleaseAttackHit();
  m_cac->SetToState("freeze");
}

void FightComponent::A_to_UnFreeze() {
  m_bAnimationFreezed = false;
  if (!IsPowerExplosionProcessing()) A_to_FightIdle();  // a burst was not held up either
}

void FightComponent::A_to_Chaos() {
  // Unlike a freeze, this leaves the animator alone: the clip runs on, but without hits.
  if (!IsPowerExplosionProcessing()) ReleaseAttackHit();
}

void FightComponent::A_to_Die() {
  ReleaseAttackHit();
  m_cac->SetToState("dead");
  if (!m_sound_setting) return;
  // Both calls go by the object's name, so the cancel has to come before the death sound.
  SoundManager::CancelSound(object().name);
  PlaySound(m_sound_setting->m_dead_sound, 1);
}

// ---- What he sounds like

void FightComponent::PlaySound(const std::string& id, int priority) const {
  if (!id.empty()) SoundManager::PlaySound(id, priority, object().name);
}

// One of his cries. For the great attacks there is a third, which also stands in for a missing one.
void FightComponent::PS_Attack(int number) const {
  // The table below has six rows, so a seventh attack must not reach it.
  if (!m_sound_setting || number == 7) return;
  const CharSoundSetting& sounds = *m_sound_setting;
  const std::string* const cries[6][2] = {
      {&sounds.m_attack1_sound1, &sounds.m_attack1_sound2}, {&sounds.m_attack2_sound1, &sounds.m_attack2_sound2},
      {&sounds.m_attack3_sound1, &sounds.m_attack3_sound2}, {&sounds.m_attack4_sound1, &sounds.m_attack4_sound2},
      {&sounds.m_attack5_sound1, &sounds.m_attack5_sound2}, {&sounds.m_attack6_sound1, &sounds.m_attack6_sound2},
  };
  const bool great = number > 3;
  const int choice = Random::Int(0, great ? 3 : 2, Random::looks);
  // Attack 5 with choice 1 takes row 4, its second cry; choice 2 takes the shared one.
  const std::string& cry = choice < 2 ? *cries[number - 1][choice] : sounds.m_attack_critical;
  // An empty cry of attacks 1 to 3 is passed on as it is, and PlaySound keeps silent.
  PlaySound(great && cry.empty() ? sounds.m_attack_critical : cry, 2);
}
