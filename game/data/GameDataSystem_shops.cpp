#include "game/data/GameDataSystem_shops.h"

#include "game/app/GameGlobalVariables.h"

namespace GameDataSystem {

void AddMarketShopDataRecord(const Row<t_market_record_data>& record) {
  const int item = record->shop_item_id;
  switch (record->shop_id) {
    case MARKET_SHOP_ID::BUY_MONEY:
      m_market_money_record_dict[item] = record;
      break;
    case MARKET_SHOP_ID::BUY_ITEM:
      m_market_item_record_dict[item] = record;
      break;
    case MARKET_SHOP_ID::BUY_REVIVE_POINTS:
      m_buy_revive_points_shop_records = record;
      break;
    case MARKET_SHOP_ID::BUY_PVPB_AP:
      m_buy_pvpb_ap_shop_records = record;
      break;
    case MARKET_SHOP_ID::BUY_SKILL_POINT:
      m_buy_spell_points_shop_records = record;
      break;
    case MARKET_SHOP_ID::BUY_BLOOD_BOOKS:
      m_buy_pvp_af_ap_shop_records = record;
      break;
    case MARKET_SHOP_ID::BUY_BLOCK_FIGHT:
      m_buy_block_fight_shop_records_dict[item] = record;
      break;
    case MARKET_SHOP_ID::BUY_VIP_TYPE:
      m_buy_vip_shop_records_dict[item] = record;
      break;
  }
}

void AddAccountBuyVipRecord(const Row<t_account_vip_package_records>& record) {
  m_account_vip_package_records_dict[record->vip_level].push_back(record);
}

void AddAccountBuyVipRecord(int vip_level, int package_id) {
  AddAccountBuyVipRecord(
      MakeRow(t_account_vip_package_records{GameGlobalVariables::account_guid, vip_level, package_id}));
}

}  // namespace GameDataSystem
