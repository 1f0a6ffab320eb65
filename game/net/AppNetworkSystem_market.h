// The market, draws and shops.
#pragma once

#include "game/net/AppNetworkSystem.h"

namespace AppNetworkSystem {

// The function returns nothing, so an outcome that the caller must act on has to come through the
// callback, which stands last and may be left out.
void GetMarketShopData(_OnResponseCallback callback = {});
void GetMarketRecords(_OnResponseCallback callback = {});
// Four ints stand in a row, so swapped arguments still compile. MarketDrawCard(0, 3, 10, 0) means
// free_draw 0, draw_box 3, draw_count 10 and tutorial_mode 0.
void MarketDrawCard(int free_draw, int draw_box, int draw_count, int tutorial_mode, _OnResponseCallback callback = {});
void MarketDrawItem(int free_draw, int draw_box, int draw_count, int tutorial_mode, _OnResponseCallback callback = {});
// There is no free_draw or tutorial_mode here, so draw_box comes first; an argument list taken
// over from MarketDrawCard would not fit.
void EventLotteryDrawCard(int draw_box, int draw_count, _OnResponseCallback callback = {});
void GetEventLotteryRankData(_OnResponseCallback callback = {});
void MarketBuyMoney(int shop_id, int shop_item_id, int buy_amount, _OnResponseCallback callback = {});
void MarketBuyStoreItem(int shop_id, int shop_item_id, int buy_amount, _OnResponseCallback callback = {});
void MarketBuyAp(_OnResponseCallback callback = {});
void MarketBuyChestItem(int shop_item_id, _OnResponseCallback callback = {});
// The number of ints picks the overload: with all three this one is called, with none the one
// below.
void MarketExpandWarehouseSize(int shop_id, int shop_item_id, int buy_amount, _OnResponseCallback callback = {});
void MarketExpandWarehouseSize(_OnResponseCallback callback = {});
void MarketResetChallengeStage(int chapter_id, int stage_id, int rank, _OnResponseCallback callback = {});
void MarketExchangeHeroToPoints(const List<std::string>& sns, _OnResponseCallback callback = {});
void MarketExchangeHeroToMoney(const List<std::string>& sns, _OnResponseCallback callback = {});
// Here sn is text and item_id a number, so swapping the two does not compile.
void MarketExchangePiecesToHero(const std::string& sn, int item_id, _OnResponseCallback callback = {});
void RefreshAccountSecretShop(_OnResponseCallback callback = {});
void GetAccountSecretShop(_OnResponseCallback callback = {});
// Unlike the hero exchanges, this takes its sn as an int. It is next to shop_item_id, so the
// compiler cannot tell the two apart.
void BuyAccountSecretShop(int shop_item_sn, int shop_item_id, _OnResponseCallback callback = {});
void GetAccountMultipleShop(int shop_id, _OnResponseCallback callback = {});
// The shop_id goes in front of the two arguments that BuyAccountSecretShop takes.
void BuyAccountMultipleShop(int shop_id, int shop_item_sn, int shop_item_id, _OnResponseCallback callback = {});
void RefreshAccountShopItem(int shop_id, _OnResponseCallback callback = {});
void RefreshAccountPvpB_Shop(_OnResponseCallback callback = {});
void GetAccountPvpB_Shop(_OnResponseCallback callback = {});
void BuyAccountPvpB_Shop(int shop_item_sn, int shop_item_id, _OnResponseCallback callback = {});
void RefreshAccountPvpC_Shop(_OnResponseCallback callback = {});
void GetAccountPvpC_Shop(_OnResponseCallback callback = {});
void BuyAccountPvpC_Shop(int shop_item_sn, int shop_item_id, _OnResponseCallback callback = {});
// A refresh_type must be given here, while the secret, PvpB, PvpC and escort refreshes take
// nothing but the callback.
void RefreshAccountRecycleShop(int refresh_type, _OnResponseCallback callback = {});
void GetAccountRecycleShop(_OnResponseCallback callback = {});
void BuyAccountRecycleShop(int shop_item_sn, int shop_item_id, _OnResponseCallback callback = {});
void RefreshAccountEscortShop(_OnResponseCallback callback = {});
void GetAccountEscortShop(_OnResponseCallback callback = {});
void BuyAccountEscortShop(int shop_item_sn, int shop_item_id, _OnResponseCallback callback = {});
void MarketBuySpellPoints(_OnResponseCallback callback = {});

}  // namespace AppNetworkSystem
