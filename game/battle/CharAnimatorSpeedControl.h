// How fast a fighter's clips run: attacks and running by his auras, and who runs for long gets faster.
#pragma once

#include "engine/world/Animator.h"
#include "game/game.h"

class CharAnimatorSpeedControl {
 public:
  explicit CharAnimatorSpeedControl(const Ref<Animator>& animator) : m_animator(animator) { SetAnimatorSpeed(1); }

  void OnStateEnter(int state);
  void UpdateRunning();  // in each frame in which he runs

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
};
