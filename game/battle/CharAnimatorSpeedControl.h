// How fast a fighter's clips run: attacks and running by his auras, and who runs for long gets faster.
#pragma once

#include "engine/world/Animator.h"
#include "game/game.h"

class CharAnimatorSpeedControl {
 public:
  explicit CharAnimatorSpeedControl(const Ref<Animator>& animator) : m_animator(animator) { SetAnimatorSpeed(1); }

  void OnStateEnter(int state);
  void UpdateRunning();  // in each frame in which he runs
  void UpdateAttack();   // in each frame in which he attacks

  // The attack that he is about to begin takes so many seconds until its first blow.
  void RaiseArm(int attack, float seconds);

  // Auras add to these when they begin, and take the same away when they end.
  float m_fRunningSpeedRatio_AuraExtra = 1;
  float m_fAttackingSpeedRatio_Extra = 1;

  bool m_bEnableAutoRunningSpeedUp = false;
  float m_fRunningSpeedUpRatio_Max = 2.4f;
  float m_fRunningSpeedUpTimeScale = 3;  // how fast it gets there
  void ResetIgnoreRunSpeedUpTimer();

 private:
  void SetAnimatorSpeed(float speed);

  Ref<Animator> m_animator;
  float m_fRunningSpeedUpRatio = 1;
  float m_fIgnoreRunningSpeedUp_Timer = 1;  // how long he has run since his last order
  float m_fRunningSpeedUpTimer = 0;
  int m_raises_arm_in = 0;
  float m_arm_is_up_for = 0;
  float m_first_blow = 0;  // the part of the clip at which his raised arm comes down; 0: it is not raised
};
