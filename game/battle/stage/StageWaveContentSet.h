// Enemies that come in waves, one wave after the other, as the settings have them.
#pragma once

#include "game/game.h"

// When the next ones come.
struct StageWaveTriggerData {
  RECORD(StageWaveTriggerData)
  FIELD(int, m_delay_time);  // in seconds; with one of the flags, since nobody of them lives
  FIELD(bool, m_all_enemy_killed) = true;
  FIELD(bool, m_all_key_enemy_killed) = true;
};

struct StageWaveUnit {
  RECORD(StageWaveUnit)
  FIELD(std::string, m_cid);
  FIELD(int, m_position_id);  // of a spawn point
  FIELD(int, m_unit_amount);
  FIELD(bool, m_is_key_man);
  FIELD(std::string, m_ai_roadmap);
  FIELD(int, m_level);
  FIELD(int, m_hp_lv);
  FIELD(int, m_atk_lv);
  FIELD(int, m_def_lv);
  FIELD(int, m_spd_lv);
  FIELD(std::string, m_says);  // a message's id
};

struct StageWaveContent {
  RECORD(StageWaveContent)
  FIELD(std::string, m_wave_id);
  FIELD(float, m_delay_start);
  FIELD(std::string, m_start_story_id);
  FIELD(std::string, m_start_bgm_id);
  FIELD(List<StageWaveUnit>, m_wave_units);
  FIELD(bool, m_enable_repeat);
  FIELD(int, m_repeat_times);
  FIELD(StageWaveTriggerData, m_repeat_condition);
  FIELD(bool, m_trigger_next);
  FIELD(std::string, m_next_wave_id);
  FIELD(StageWaveTriggerData, m_trigger_condition);
};

struct StageWaveContentSet {
  RECORD(StageWaveContentSet)
  FIELD(std::string, description);
  FIELD(List<StageWaveContent>, m_wave_content);
};

struct StageWaveSet {
  RECORD(StageWaveSet)
  FIELD(std::string, name);  // trigger areas mean it by this
  FIELD(Row<StageWaveContentSet>, m_wave_set);
};
struct StageWaveSettings {
  RECORD(StageWaveSettings)
  FIELD(std::string, m_name);
  FIELD(List<Row<StageWaveSet>>, m_List);
};
