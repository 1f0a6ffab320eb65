// What the last start of each kind of fight was. Its end tells the server of it.
#pragma once

#include "game/data/records/stages.h"
#include "game/game.h"

// The fight being prepared or fought. Other modes keep their stage and its key here, too.
struct StartedStage {
  static inline int m_chapter_id = 0;
  static inline int m_stage_id = 0;
  static inline int m_rank_id = 0;
  static inline int m_team_id = 0;
  static inline std::string m_friend_guid;
  static inline std::string m_friend_main_char_sn;
  static inline std::string m_stage_key;  // the end of the fight sends it back
  static inline Row<t_stage_data> m_stage_data;
};

struct StartedChapterLord {
  static inline int m_chapter_id = 0;
  static inline int m_stage_id = 0;
  static inline std::string m_friend_guid;
  static inline std::string m_friend_main_char_sn;
  static inline std::string m_stage_key;
};

struct StartedEventStage {
  static inline int m_chapter_id = 0;
  static inline int m_stage_id = 0;
  static inline int m_rank_id = 0;
  static inline std::string m_friend_guid;
  static inline std::string m_friend_main_char_sn;
  static inline std::string m_stage_key;
  static inline Row<t_stage_data> m_stage_data;
};

struct StartedDailyBoss {
  static inline int m_chapter_id = 0;
  static inline int m_stage_id = 0;
  static inline int m_rank_id = 0;
  static inline std::string m_friend_guid;
  static inline std::string m_friend_main_char_sn;
  static inline std::string m_stage_key;
  static inline Row<t_stage_data> m_stage_data;
  static inline std::string m_damage_logs;
};

struct StartedAdvStage {
  static inline std::string m_stage_key;
};

struct StartedForceStage {
  static inline int m_chapter_id = 0;
  static inline int m_stage_id = 0;
  static inline int m_rank_id = 0;
  static inline std::string m_stage_key;
  static inline Row<t_stage_data> m_stage_data;
  static inline std::string m_damage_logs;
};

struct StartedTeamStage {
  static inline std::string m_stage_key;
  static inline std::string m_damage_logs;
};

struct StartedForceWarFight {
  static inline std::string m_stage_key;
};
