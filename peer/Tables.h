// The tables that several topics read.
#pragma once

#include "game/data/records/heroes.h"
#include "game/data/records/items.h"
#include "game/data/records/shops.h"
#include "game/data/records/stages.h"
#include "peer/Table.h"

namespace peer {

inline const Table<t_item_data> kItems("GetStaticTable_Basic", "item_data_rows");
inline const Table<t_game_cost_data> kConstants("GetStaticTable_Basic", "game_cost_data");
inline const Table<t_timer_def> kTimers("GetStaticTable_Basic", "timer_def");
inline const Table<t_vip_unlock_data> kPrivileges("GetStaticTable_Basic", "vip_unlock_data_rows");
inline const Table<t_character_data> kHeroes("GetStaticTable_Character", "character_data_rows");
inline const Table<t_strengthen_data_char> kSteps("GetStaticTable_Character", "strengthen_data_char");
inline const Table<t_stage_data> kStages("GetStaticTable_Stage", "stage_data");
inline const Table<t_game_parameters> kParameters("GetStaticTable_Stage", "game_parameters");

// The corners of a hero's ticket.
inline const t_item_data& CornerOf(const std::string& cid) {
  return kItems.Get(&t_item_data::sub_type, ITEM_TYPE::CHAR_PIECE, &t_item_data::string_tag, cid);
}

}  // namespace peer
