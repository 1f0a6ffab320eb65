// Lets enemies come in waves where the team steps on the right ground.
#pragma once

#include "game/game.h"

class StageWaveManager : public Component {
  COMPONENT(StageWaveManager, Component)
  static inline Ref<StageWaveManager> instance;
  bool m_process_triggered = false;

  bool IsEnableWaveEnemy() const { return m_process_triggered; }
  bool IsAllEnemyDead() const { return false; }
  void StartNewWaveProcess(const std::string&) {}

 private:
  void Awake() override { instance = this; }
};
