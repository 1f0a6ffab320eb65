// One set of waves that runs: which enemies come next, where, and when.
#pragma once

#include "game/battle/stage/StageWaveContentSet.h"

class StageWaveProcess : public Component {
  COMPONENT(StageWaveProcess, Component)
  Row<StageWaveContentSet> m_curr_stage_wave_set;

  // Nobody comes any more, and nobody of them lives.
  bool IsWaveAllDone() const { return !m_wave_processing_flag && m_total_alive_enemy_cnt <= 0; }
  void WhenStageWaveEnemyDead() { --m_total_alive_enemy_cnt; }
  void Stop() { m_curr_wave_content = nullptr; }

 private:
  void Start() override;
  void Update() override;

  void ChangeNextWave(const std::string& wave_id);
  void NextWaveStart();
  void GenerateWaveEnemies();
  void GenerateWaveEnemy(const StageWaveUnit& unit);
  void SetupNextRule();
  void SetupRule(const StageWaveTriggerData& condition);
  int GetAmountWave() const;

  const StageWaveContent* m_curr_wave_content = nullptr;
  bool m_wave_processing_flag = true;
  int m_total_alive_enemy_cnt = 0;
  int m_curr_wave_num = 0;

  enum class Rule { None, Repeat, Next };
  Rule m_rule = Rule::None;  // what follows once its time is over
  int m_curr_repeat_cnt = 0;
  bool m_check_enemy_before_enable_timer = false;  // its time begins when nobody lives
  float m_repeat_timer = 0;
  float m_repeat_time_max = 0;
};

// An enemy of a wave.
class StageWaveEnemy : public Component {
  COMPONENT(StageWaveEnemy, Component)
  Ref<StageWaveProcess> m_process;
  OPERATION(DeadAndStartFade);
  OPERATION(DeadAndFadeOutDone);
};
