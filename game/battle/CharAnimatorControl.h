// Changes what a fighter's animator does, and tells his bus what it has begun.
#pragma once

#include "game/battle/CharAnimatorSpeedControl.h"

// The states are those of CharAnimatorStateCache.
class CharAnimatorControl : public Component {
  COMPONENT(CharAnimatorControl, Component)
  FIELD(float, m_combo_attack_time_threahold) = 0.85f;  // the part of an attack after which the next one can follow

  // Whether the change has begun; it is entered in a later step. Unless it is forced there must be a way from what he
  // does now, and only a forced replay leads to the same state again.
  bool SetToState(int state, bool forcePlay = false, bool forceReplay = false);
  bool SetToState(std::string_view state, bool forcePlay = false, bool forceReplay = false);

  bool IsCurrState(int state) const { return m_current_hash == state; }
  bool IsCurrState(std::string_view state) const { return m_current_hash == StateHash(state); }
  bool IsFightIdle() const { return IsCurrState("fight_idle"); }
  bool IsRun() const { return IsCurrState("run"); }
  bool IsBeHit() const { return IsCurrState("hit"); }
  bool IsRoll() const { return IsCurrState("roll"); }
  bool IsFreeze() const { return IsCurrState("freeze"); }
  bool IsAnimatorAttacking() const;

  // Auras add to these when they begin, and take the same away when they end.
  void AddRunningSpeedRatio_Extra(float speed) { m_speed->m_fRunningSpeedRatio_AuraExtra += speed; }
  void AddAttackingSpeedRatio_Extra(float speed) { m_speed->m_fAttackingSpeedRatio_Extra += speed; }
  float GetRunningSpeedRatio_Extra() const { return m_speed->m_fRunningSpeedRatio_AuraExtra; }
  float GetAttackingSpeedRatio_Extra() const { return m_speed->m_fAttackingSpeedRatio_Extra; }
  // Who runs for long gets faster, if that is on.
  void EnableAutoRunningSpeedUp(bool flag) { m_speed->m_bEnableAutoRunningSpeedUp = flag; }
  void SetupRunningSpeedUpMax(float speed) { m_speed->m_fRunningSpeedUpRatio_Max = speed; }
  void SetupRunningSpeedUpTimeScale(float scale) { m_speed->m_fRunningSpeedUpTimeScale = scale; }
  void ResetIgnoreRunSpeedUpTimer() { m_speed->ResetIgnoreRunSpeedUpTimer(); }

  // Whether the bus hears "A_ReadyNextAttack" when another attack can follow.
  void SetComboAttackEnableFlag(bool flag) { m_combo_attack_enable_flag = flag; }

 private:
  void Awake() override;
  void Update() override;
  void OnStateEnter(int state);

  Ref<Animator> m_animator;
  std::optional<CharAnimatorSpeedControl> m_speed;
  int m_current_hash = 0;  // none before the first state
  bool m_combo_attack_enable_flag = false;
  bool m_combo_attack_event_dispatched = false;
};
