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

// What a star is given for.
enum class StageConditionEnum {
  未定義,
  通關時間,          // a win in so many seconds
  敵全滅,            // no enemy is left
  擊殺特定角色數量,  // so many enemies of one kind fell
  通關角色血量,      // each hero keeps so many percent of the health
  通關隊伍總血量,    // the heroes together keep so many
  隊伍角色存活數量,  // at most so many heroes fell
  特殊性別數量,      // so many heroes of one sex are in the team
  闖關成功           // a win
};

// One condition for a star.
struct StageConditionElement {
  RECORD(StageConditionElement)
  FIELD(std::string, description);
  FIELD(StageConditionEnum, type);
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
