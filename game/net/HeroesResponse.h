// An answer that brings heroes with all that they wear and know: helpers, opponents, keepers.
#pragma once

#include "game/data/records/account.h"
#include "game/data/records/warehouse.h"
#include "game/net/WWWResponse.h"

struct HeroesResponse : LogsResponse {
  RECORD(HeroesResponse, LogsResponse)
  FIELD(List<Row<t_account_warehouse_char>>, m_chars);
  FIELD(List<Row<t_account_warehouse_spell_book>>, m_books);
  FIELD(List<Row<t_account_warehouse_equip>>, m_weapons);
  FIELD(List<Row<t_account_warehouse_equip>>, m_armors);
  FIELD(List<Row<t_account_warehouse_equip>>, m_accs);
  FIELD(List<Row<t_account_warehouse_equip>>, m_artifacts);
  FIELD(List<Row<t_account_warehouse_char_evo_slot>>, m_evos);
  FIELD(Row<t_account_master_level>, m_master_data);
  FIELD(List<Row<t_account_magic_weapon_values>>, m_magic_weapon_data);
};
