/*
 * Fills the shop tables of GameDataSystem from the server's answers and adds steps to two of the
 * purchases. GetMarketShopDataHandler stores lists and builds dictionaries over them for lookup.
 * The player's records come in a separate answer and are added one by one. The remaining purchases
 * and exchanges are only entered under a number here and leave success to the base.
 */
#include "game/net/operations/market.h"

#include "game/app/GameEventManager.h"
#include "game/data/GameDataSystem_shops.h"
#include "game/data/MultilanguageManager.h"
#include "game/net/ApTimerObject.h"
#include "game/net/AppNetworkSystem.h"
#include "game/net/GameEventDef_net.h"

ENTER_HANDLER(64, GetMarketShopDataHandler)
ENTER_HANDLER(65, GetMarketShopRecordsHandler)
ENTER_HANDLER(66, MarketBuyStoreItemHandler)
ENTER_HANDLER(67, MarketBuyApHandler)
ENTER_HANDLER(68, MarketBuyChestItemHandler)
ENTER_HANDLER(69, MarketBuyMoneyHandler)
ENTER_HANDLER(70, MarketExchangeHeroHandler)
ENTER_HANDLER(71, MarketExchangePiecesToHero_Handler)
ENTER_HANDLER(72, MarketExpandWarehouseSizeHandler)
ENTER_HANDLER(73, MarketResetChallengeStageHandler)
ENTER_HANDLER(74, MarketBuySpellPointsHandler)
ENTER_HANDLER(346, MarketExchangeHeroToMoneyHandler)

using namespace GameDataSystem;

void GetMarketShopDataHandler::OnSuccess() {
  InitMarketShopData(response().market_shop_rows);
  for (const auto& row : response().market_shop_rows) AddMarketShopData(row);
  own::m_market_exchange_hero_data = response().market_exchange_hero_data;
  // Emptied first, so keys from an earlier answer don't linger beside the new list.
  own::m_market_exchange_hero_data_dict.clear();
  for (const auto& row : m_market_exchange_hero_data) {
    // The key joins both values: crank 3 with talent 2 gives "3-2". The dash keeps 1 and 12 apart
    // from 11 and 2.
    AddOnce(own::m_market_exchange_hero_data_dict, Join("-", row->crank, row->talent), row);
  }
  own::m_package_def = response().package_def_rows;
  own::m_package_def_dict.clear();
  for (const auto& row : m_package_def) {
    // Replaces the subject with its text in the row itself, so the list and the dictionary both
    // show the translated one.
    row->package_subject = MultilanguageManager::GetStringValue(row->package_subject);
    AddOnce(own::m_package_def_dict, row->package_id, row);
  }
  own::m_package_reward_data = response().package_reward_data_rows;
  own::m_package_reward_dict.clear();
  // Several rows may share an _id. Rows with 7, 7 and 9 become two under 7 and one under 9, in the
  // order received.
  for (const auto& row : m_package_reward_data) own::m_package_reward_dict[row->_id].push_back(row);
  own::m_draw_box_cost_data = response().draw_box_cost_rows;
  // When a box_type comes twice, the later row wins.
  for (const auto& row : m_draw_box_cost_data) own::m_draw_box_cost_dict[row->box_type] = row;
}

void GetMarketShopRecordsHandler::OnSuccess() {
  for (const auto& record : response().market_shop_records) AddMarketShopDataRecord(record);
}

void MarketBuyStoreItemHandler::OnSuccess() {
  Handler::OnSuccess();
  // The answer doesn't name the shop, so it is read from the request. Other shops end here without
  // the event.
  if (sent().shop_id != MARKET_SHOP_ID::BUY_VIP_TYPE) return;
  dispatchEvent(Event::BUY_VIP_ITEM_SUCCESS, {.id = sent().shop_item_id});
}

void MarketResetChallengeStageHandler::OnSuccess() {
  Handler::OnSuccess();
  AppNetworkSystem::SetupTimer(response().timer_data);
}
