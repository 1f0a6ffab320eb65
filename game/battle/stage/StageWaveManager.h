// Lets enemies come in waves where the hero steps on the right ground.
#pragma once

#include "game/game.h"

class StageWaveProcess;

class StageWaveManager : public Component {
  COMPONENT(StageWaveManager, Component)
  static inline Ref<StageWaveManager> instance;

  void StartNewWaveProcess(const std::string& set_id);
  bool IsEnableWaveEnemy() const { return m_process_triggered; }  // whether any have come
  bool IsAllEnemyDead() const;                                    // and nobody follows

 private:
  void Awake() override;
  void WaveEnd();

  Ref<StageWaveProcess> m_curr_process;  // the last one
  bool m_process_triggered = false;
};
