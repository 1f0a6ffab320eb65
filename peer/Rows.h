// What the login's answers tell of the account, member by member, and what only the server knows of it. Every part is
// kept by the name of its operation or, without one, by its own.
#pragma once

#include "engine/formats/Json.h"
#include "game/data/records/account.h"
#include "game/data/records/journeys.h"
#include "game/data/records/missions.h"
#include "game/data/records/shops.h"
#include "game/data/records/stages.h"
#include "game/data/records/team.h"
#include "game/data/records/warehouse.h"

namespace peer {

template <class T> using Rows = List<Row<T>>;

struct LoginAnswer {
  RECORD(LoginAnswer)
  FIELD(int, err_code);
};

struct AccountData : LoginAnswer {
  RECORD(AccountData, LoginAnswer)
  static constexpr auto kAnswers = "GetAccountDataHandler";
  FIELD(Row<t_account_info>, account_info_row);
  FIELD(Row<t_account_level>, account_level);
  FIELD(Row<t_account_master_level>, account_master_level);
  FIELD(Rows<t_account_stage_log>, account_stage_logs);
  FIELD(Rows<t_account_tutorial_logs>, account_tutorial_logs);
  FIELD(Rows<t_account_warehouse_resources>, account_warehouse_resources);
  FIELD(Rows<t_account_warehouse_timer>, account_warehouse_timer);
  FIELD(Rows<t_account_chapter_reward>, account_chapter_reward);
  FIELD(Rows<t_achievement_records>, achievement_records);
  FIELD(Rows<t_account_warehouse_achievement>, achievement_values);
  FIELD(Rows<t_account_vip_package_records>, vip_package_records_rows);
  FIELD(Rows<t_account_team_lv_reward_records>, account_team_lv_reward_records);
  FIELD(Rows<t_account_newbie_mission_records>, account_newbie_mission_records);
  FIELD(Rows<t_account_buy_money_records>, account_buy_money_records);
  FIELD(Rows<t_account_team_lv_package_records>, account_team_lv_package_records);
  FIELD(Rows<t_account_xiatravel_change_mission>, account_xiatravel_change_mission_rows);
  FIELD(Rows<t_account_rich_mission_records>, account_rich_mission_records);
  FIELD(Rows<t_account_rich_mission_value>, account_rich_mission_value);
  FIELD(Rows<t_account_rich_mission_reward_logs>, account_rich_mission_reward_logs);
  FIELD(Rows<t_account_first_clear_reward_records>, account_first_clear_reward_records);
  FIELD(engine::Json::Value, account_monthly_card_data);  // none without a card
};

struct Warehouse : LoginAnswer {
  RECORD(Warehouse, LoginAnswer)
  static constexpr auto kAnswers = "GetAccountWareHouseHandler";
  FIELD(Rows<t_account_team>, account_team_rows);
  FIELD(Rows<t_account_warehouse_char>, account_warehouse_char_rows);
  FIELD(Rows<t_account_warehouse_spell_book>, account_warehouse_spell_book_rows);
  FIELD(Rows<t_account_warehouse_equip>, account_warehouse_equip_weapon_rows);
  FIELD(Rows<t_account_warehouse_equip>, account_warehouse_equip_armor_rows);
  FIELD(Rows<t_account_warehouse_equip>, account_warehouse_equip_acc_rows);
  FIELD(Rows<t_account_warehouse_equip>, account_warehouse_equip_artifact_rows);
  FIELD(Rows<t_account_warehouse_fusion_item>, account_warehouse_fusion_item_rows);
  FIELD(Rows<t_account_warehouse_store_item>, account_warehouse_store_item_rows);
  FIELD(Rows<t_account_warehouse_pieces>, account_warehouse_pieces_rows);
  FIELD(Rows<t_account_warehouse_artifact_pieces>, account_warehouse_artifact_pieces_rows);
  FIELD(Rows<t_account_training_room>, account_training_room_rows);
};

struct Purchases : LoginAnswer {
  RECORD(Purchases, LoginAnswer)
  static constexpr auto kAnswers = "GetMarketShopRecordsHandler";
  FIELD(Rows<t_market_record_data>, market_shop_records);
};

// What no answer of the login tells.
struct Life {
  RECORD(Life)
  FIELD(std::string, username);
  FIELD(std::string, password_digest);
  FIELD(long, began);  // the clock of this machine when the account was new
  FIELD(int, day);     // the last one that began with a login
  FIELD(long, seen);   // the latest time that a session has had
  FIELD(int, serials);
  FIELD(bool, has_logged_in);
};

}  // namespace peer
