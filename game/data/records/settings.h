// What the store reads out of the settings.
#pragma once

#include "game/game.h"

struct CharData;

// The heroes' templates for fights.
struct CharSettings {
  RECORD(CharSettings)
  FIELD(std::string, m_name);
  FIELD(List<Row<CharData>>, m_CharList);
};

// One condition for a star.
struct StageConditionElement {
  RECORD(StageConditionElement)
  FIELD(std::string, description);
  FIELD(int, type);
  FIELD(std::string, condition_str);
  FIELD(int, condition_int);
};

struct StageConditionSet {
  RECORD(StageConditionSet)
  FIELD(std::string, stage_description);
  FIELD(int, chapter_id);
  FIELD(int, stage_id);
  FIELD(int, rank_id);
  FIELD(List<Row<StageConditionElement>>, m_conditions);
};

struct StageConditionSettings {
  RECORD(StageConditionSettings)
  FIELD(std::string, m_name);
  FIELD(List<Row<StageConditionSet>>, m_List);
};
