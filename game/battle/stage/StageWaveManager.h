// Lets enemies come in waves where the hero steps on the right ground.
#pragma once

#include "game/game.h"

class StageWaveProcess;

class StageWaveManager : public Component {
  COMPONENT(StageWaveManager, Component)
  static inline Ref<StageWaveManager> instance;

  void StartNewWaveProcess(const std::string& set_id);
  bool IsEnableWaveEnemy() const { return m_process_triggered; }  // whether any have come
  bool IsAllEnemyDead() const;                                    // of all sets, and nobody follows

 private:
  void Awake() override;
  void WaveEnd();

  std::vector<Ref<StageWaveProcess>> m_sets;  // each from its own area
  bool m_process_triggered = false;
};
