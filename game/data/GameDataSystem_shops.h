// Shops, packages and VIP ranks.
#pragma once

#include "game/data/Stored.h"
#include "game/data/records/account.h"
#include "game/data/records/heroes.h"
#include "game/data/records/shops.h"

namespace GameDataSystem {

// ---- Currencies
KEPT(m_market_cost_type, OrderedMap<int, Row<t_market_cost_type>>);  // by cost_type
KEPT(m_market_cost_names, OrderedMap<std::string, int>);             // cost field name -> cost type

// ---- Fixed shops and what the account bought there
KEPT(m_market_shop_data, List<Row<t_market_shop_data>>);
PER_LOGIN(m_market_money_shop_dict, OrderedMap<int, Row<t_market_shop_data>>);
PER_LOGIN(m_market_money_record_dict, OrderedMap<int, Row<t_market_record_data>>);
PER_LOGIN(m_market_item_shop_dict, OrderedMap<int, Row<t_market_shop_data>>);
PER_LOGIN(m_market_item_record_dict, OrderedMap<int, Row<t_market_record_data>>);
PER_LOGIN(m_reset_chal_stage_shop_data, Row<t_market_shop_data>);
PER_LOGIN(m_buy_revive_points_shop_data, Row<t_market_shop_data>);
PER_LOGIN(m_buy_revive_points_shop_records, Row<t_market_record_data>);
PER_LOGIN(m_buy_pvpb_ap_shop_data, Row<t_market_shop_data>);
PER_LOGIN(m_buy_pvpb_ap_shop_records, Row<t_market_record_data>);
PER_LOGIN(m_buy_pvp_af_ap_shop_data, Row<t_market_shop_data>);
PER_LOGIN(m_buy_pvp_af_ap_shop_records, Row<t_market_record_data>);
PER_LOGIN(m_buy_spell_points_shop_data, Row<t_market_shop_data>);
PER_LOGIN(m_buy_spell_points_shop_records, Row<t_market_record_data>);
PER_LOGIN(m_buy_block_fight_shop_data_dict, OrderedMap<int, Row<t_market_shop_data>>);
PER_LOGIN(m_buy_block_fight_shop_records_dict, OrderedMap<int, Row<t_market_record_data>>);
PER_LOGIN(m_buy_vip_shop_data_dict, OrderedMap<int, Row<t_market_shop_data>>);
PER_LOGIN(m_buy_vip_shop_records_dict, OrderedMap<int, Row<t_market_record_data>>);
PER_LOGIN(m_account_buy_money_records, List<Row<t_account_buy_money_records>>);

// ---- Refreshing shops
PER_ACCOUNT(m_multiple_shop_data, List<Row<t_multiple_shop_data>>);
PER_ACCOUNT(m_secret_market_shop_data, List<Row<t_multiple_shop_data>>);
PER_LOGIN(m_market_recycle_shop_data, List<Row<t_multiple_shop_data>>);
PER_ACCOUNT(m_market_rich_shop_data, List<Row<t_multiple_shop_data>>);
PER_ACCOUNT(m_market_escort_shop_data, List<Row<t_market_escort_shop_data>>);
PER_ACCOUNT(m_market_force_shop_data, List<Row<t_multiple_shop_data>>);
PER_ACCOUNT(m_market_arena_shop_data, List<Row<t_multiple_shop_data>>);
PER_ACCOUNT(m_pvpb_market_shop_data, List<Row<t_multiple_shop_data>>);
PER_ACCOUNT(m_pvpc_market_shop_data, List<Row<t_multiple_shop_data>>);

// ---- Packages, draws and exchanges
KEPT(m_package_def, List<Row<t_package_def>>);
KEPT(m_package_def_dict, OrderedMap<int, Row<t_package_def>>);
KEPT(m_package_reward_data, List<Row<t_package_reward_data>>);
KEPT(m_package_reward_dict, OrderedMap<int, List<Row<t_package_reward_data>>>);
KEPT(m_draw_box_cost_data, List<Row<t_draw_box_cost_data>>);
KEPT(m_draw_box_cost_dict, OrderedMap<int, Row<t_draw_box_cost_data>>);  // by box_type
KEPT(m_market_exchange_hero_data, List<Row<t_market_exchange_hero_data>>);
KEPT(m_market_exchange_hero_data_dict, OrderedMap<std::string, Row<t_market_exchange_hero_data>>);
PER_LOGIN(m_draw_card_fake_random_data, OrderedMap<int, List<int>>);

// ---- VIP
KEPT(m_vip_max, int);
PER_LOGIN(m_vip_def_dict, OrderedMap<int, Row<t_vip_def>>);                // by vip_level
PER_LOGIN(m_vip_unlock_set_dict, OrderedMap<int, Row<t_vip_unlock_set>>);  // by vip_type
PER_LOGIN(m_vip_type_dict, OrderedMap<int, Row<t_vip_type>>);              // by vip_type
PER_LOGIN(m_account_vip_package_records_dict, OrderedMap<int, List<Row<t_account_vip_package_records>>>);

void AddMarketShopDataRecord(const Row<t_market_record_data>& record);
void AddAccountBuyVipRecord(const Row<t_account_vip_package_records>& record);
void AddAccountBuyVipRecord(int vip_level, int package_id);

}  // namespace GameDataSystem
