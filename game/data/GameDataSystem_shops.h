// Shops, packages and VIP ranks.
#pragma once

#include "engine/formats/Json.h"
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
PER_ACCOUNT(m_account_monthly_card_data, Json::Value);  // none without a card

// ---- Currencies. The registry knows a few before any table has come, and answers 0 or an empty text for others.
void InitMarketDef();
void SetMarketCostType(const List<Row<t_market_cost_type>>& rows);
void SetupMarketCostType(const Row<t_market_cost_type>& row);
inline int ConvertCostNameToResourceId(const std::string& name) { return Lookup(m_market_cost_names, name); }
std::string GetMarketCostTypeName(int cost_type);
std::string GetMarketCostTypeIcon(int cost_type);
std::string GetResourceDesByCostType(int cost_type);
inline std::string ConvetResourceIdToCostName(int cost_type) { return GetMarketCostTypeName(cost_type); }
inline std::string GetResourceIconByCostType(int cost_type) { return GetMarketCostTypeIcon(cost_type); }

// ---- Shops
void InitMarketShopData(const List<Row<t_market_shop_data>>& rows);
void AddMarketShopData(const Row<t_market_shop_data>& row);
void AddMarketShopDataRecord(const Row<t_market_record_data>& record);
// Shops with a single row have it for every item.
Row<t_market_shop_data> GetMarketShopData(int shop_id, int item_id);
Row<t_market_record_data> GetAccountShopRecord(int shop_id, int item_id);
int GetAccountShopCount(int shop_id, int item_id);  // how often the player bought it
int GetShopDataCost(int shop_id, int item_id);
List<Row<t_market_shop_data>> GetMarketShopItemList();
List<Row<t_market_shop_data>> GetMarketShopMoneyList();
Row<t_market_shop_data> GetMarketShopDataByShopId(int shop_id);
Row<t_market_shop_data> GetMarketShopDataByExcItemId(int item_id);
void RefreshMultipleShopById(int shop_id, const List<Row<t_multiple_shop_data>>& rows);
std::string GetShopNextResetTime();  // when refreshing shops get new goods

// ---- Draws
void BuildDrawCardFakeRandomData(const List<Row<t_draw_card_fake_random_data>>& rows);
int GetNextGoldCardCount();  // how many draws until a golden hero is sure to come

// ---- VIP. A privilege that no row tells of is open to everybody.
void BuildVipData(const List<Row<t_vip_def>>& levels, const List<Row<t_vip_unlock_data>>& unlocks,
                  const List<Row<t_vip_type>>& types);
void InitVipData();  // once the account is there
inline int vip_max() { return m_vip_max; }
int add_vip_exp();  // all gold that the account ever got
inline Row<t_vip_def> GetVipDef(int vip_level) { return Lookup(m_vip_def_dict, vip_level); }
List<Row<t_vip_def>> GetVipDefList();
inline Row<t_vip_type> GetVipType(int vip_type) { return Lookup(m_vip_type_dict, vip_type); }
int GetVipUnlockMaxCnt(int vip_level, int vip_type);
int GetAccountVipUnlockMaxCnt(int vip_type);
int GetVipUnlockMaxLevel(int vip_type);
int GetVipUnlockCostByCount(int vip_type, int count);
void GetVipUnlockCostByCount(int vip_type, int count, int& cost, int& param);
int GetVipUnlockLevel(int vip_type);
void GetVipUnlockCondition(int vip_type, int& vip_level, int& team_level);
bool GetVipUnlockByType(int vip_type, int& unlock_vip_level);
// A high team level may do instead of the VIP level.
bool GetVipUnlockByType(int vip_type, int& unlock_vip_level, int& unlock_team_level);
int GetVipNextUnlockLevel(int vip_level, int vip_type);
int GetVipDefMoney();                          // what money packs hold at the player's team level
int GetRemainReviveTimes();                    // in the tower, today
int CheckCumulateLoginVipLevelByDay(int day);  // -1 when that day has nothing more for VIPs

// ---- What the account bought
bool CanBuyVipPackage(int vip_level, int package_id);
void BuildAccountVipPackageRecords(const List<Row<t_account_vip_package_records>>& rows);
void AddAccountBuyVipRecord(const Row<t_account_vip_package_records>& record);
void AddAccountBuyVipRecord(int vip_level, int package_id);
void BuildAccountBuyMoneyRecord(const List<Row<t_account_buy_money_records>>& rows);
bool CheckAccountInMonthly();  // whether the monthly card still runs

}  // namespace GameDataSystem
