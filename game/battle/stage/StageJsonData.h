// The layout of one block of a stage: its scene, its music, and all points that stand in it.
#pragma once

#include "game/battle/stage/CP_params.h"

// The way to the next block.
struct TP_params : Transform_params {
  RECORD(TP_params, Transform_params)
};

// Where a fighter of the team, or of the other one, begins.
struct SP_params : Transform_params {
  RECORD(SP_params, Transform_params)
  FIELD(bool, m_bEnemyCamp);
  FIELD(int, m_iCharIndex);
};

// Where something happens to those who step on it.
struct TA_params : Transform_params {
  RECORD(TA_params, Transform_params)
  FIELD(std::string, m_areaId);
  FIELD(std::string, m_storyId);
  FIELD(std::string, m_soundId);
  FIELD(std::string, m_soundEffectId);
  FIELD(float, m_fSizeX) = 1;
  FIELD(float, m_fSizeY) = 1;
  FIELD(float, m_fSizeZ) = 1;
  FIELD(bool, m_bOpenDoor);
  FIELD(int, m_iAttackByGroupId);
  FIELD(List<std::string>, m_strHideGidList);  // who shows up after the area's story
  FIELD(bool, m_bAttackByHideGid) = true;
  FIELD(int, m_iTeachingId);
  FIELD(int, m_iTeachingSubId);
  FIELD(std::string, m_strAuraId);
  FIELD(float, m_fDelayTime);
  FIELD(std::string, m_ground);       // an effect that lies there until somebody has stepped on it
  FIELD(bool, m_trigger_stage_wave);  // its wave is counted and loaded with the stage
  FIELD(std::string, m_stage_wave_set_id);
};

// Where the enemies of waves appear.
struct Spawn_params : Transform_params {
  RECORD(Spawn_params, Transform_params)
  FIELD(bool, m_bEnemyCamp) = true;
  FIELD(int, m_iCharIndex);
};

// Somebody who calls others when he is hurt.
struct SummonCondition {
  RECORD(SummonCondition)
  enum class Logic { MORE, LESS, EQUAL };
  enum class Field { HP };
  enum class Unit { POINT, PERCENTAGE };
  FIELD(Logic, m_Logic);
  FIELD(Field, m_Field);
  FIELD(int, m_Value);
  FIELD(Unit, m_Unit);
};
struct SummonUnit {
  RECORD(SummonUnit)
  enum class Way { ORIGINAL, AROUND_TARGET, AROUND_PLAYER };
  FIELD(std::string, m_Char);
  FIELD(int, m_Count);
  FIELD(Way, m_SummonWay);
  FIELD(float, m_AroundDistance);
};
struct SummonPointParam : Transform_params {
  RECORD(SummonPointParam, Transform_params)
  FIELD(std::string, m_Target);
  FIELD(List<SummonCondition>, m_Conditions);
  FIELD(List<SummonUnit>, m_SummonUnits);
  FIELD(std::string, m_says);  // whoever calls
};

struct FriendPointParams : Transform_params {
  RECORD(FriendPointParams, Transform_params)
};

struct StageJsonData {
  RECORD(StageJsonData)
  FIELD(std::string, m_stage_name);
  FIELD(std::string, m_scene_description);
  FIELD(std::string, m_scene_id);
  FIELD(int, m_scene_lv);
  FIELD(std::string, m_scene_sound_id);
  FIELD(std::string, m_game_end_story_id);
  FIELD(List<Row<CP_params>>, m_cp_params);
  FIELD(List<Row<TP_params>>, m_tp_params);
  FIELD(List<Row<SP_params>>, m_sp_params);
  FIELD(List<Row<TA_params>>, m_ta_params);
  FIELD(List<Row<Spawn_params>>, m_spawn_params);
  FIELD(List<Row<SummonPointParam>>, m_SummonPointParam);
  FIELD(List<Row<FriendPointParams>>, m_FriendPointParam);
  FIELD(List<std::string>, m_aura_list);  // loaded with the stage
};
