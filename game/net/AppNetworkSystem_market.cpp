/*
 * Sends the requests for drawing cards and items, buying, exchanging heroes and running the
 * various shops. The handler type given to Post selects the operation, and a lambda fills in the
 * fields, sometimes with fixed shop numbers in place of arguments. The shops mostly follow one
 * pattern of get, refresh and buy, with separate handlers for the PvpB, PvpC, recycle and escort
 * shops. One piece of shared state is written here: GetAccountMultipleShop records the shop being
 * opened in GameGlobalVariables.
 */
#include "game/net/AppNetworkSystem_market.h"

#include "game/app/GameGlobalVariables.h"
#include "game/net/operations/arena.h"
#include "game/net/operations/draws.h"
#include "game/net/operations/escort.h"
#include "game/net/operations/event_lottery.h"
#include "game/net/operations/market.h"
#include "game/net/operations/shops.h"
#include "game/net/operations/tower.h"

namespace AppNetworkSystem {

void GetMarketShopData(_OnResponseCallback callback) { Post<GetMarketShopDataHandler>(callback); }

void GetMarketRecords(_OnResponseCallback callback) { Post<GetMarketShopRecordsHandler>(callback); }

// Has the same signature as MarketDrawItem, so a call to the wrong one compiles and draws from the
// other handler. The four ints are only told apart by their order: free_draw, draw_box,
// draw_count, tutorial_mode.
void MarketDrawCard(int free_draw, int draw_box, int draw_count, int tutorial_mode, _OnResponseCallback callback) {
  Post<MarketDrawCardHandler>(callback, [&](auto& request) {
    request.free_draw = free_draw;
    request.draw_box = draw_box;
    request.draw_count = draw_count;
    request.tutorial_mode = tutorial_mode;
  });
}

void MarketDrawItem(int free_draw, int draw_box, int draw_count, int tutorial_mode, _OnResponseCallback callback) {
  Post<MarketDrawItemHandler>(callback, [&](auto& request) {
    request.free_draw = free_draw;
    request.draw_box = draw_box;
    request.draw_count = draw_count;
    request.tutorial_mode = tutorial_mode;
  });
}

// Event draws carry neither a free_draw nor a tutorial_mode, so only the box and the count are set
// here.
void EventLotteryDrawCard(int draw_box, int draw_count, _OnResponseCallback callback) {
  Post<EventLotteryDrawHandler>(callback, [&](auto& request) {
    request.draw_box = draw_box;
    request.draw_count = draw_count;
  });
}

void GetEventLotteryRankData(_OnResponseCallback callback) { Post<GetEventLotteryRankHandler>(callback); }

void MarketBuyMoney(int shop_id, int shop_item_id, int buy_amount, _OnResponseCallback callback) {
  Post<MarketBuyMoneyHandler>(callback, [&](auto& request) {
    request.shop_id = shop_id;
    request.shop_item_id = shop_item_id;
    request.buy_amount = buy_amount;
  });
}

void MarketBuyStoreItem(int shop_id, int shop_item_id, int buy_amount, _OnResponseCallback callback) {
  Post<MarketBuyStoreItemHandler>(callback, [&](auto& request) {
    request.shop_id = shop_id;
    request.shop_item_id = shop_item_id;
    request.buy_amount = buy_amount;
  });
}

// The purchase is fixed to item 3 of shop 3, so callers give no ids. If that entry moves in the
// shop data, these two numbers have to follow.
void MarketBuyAp(_OnResponseCallback callback) {
  Post<MarketBuyApHandler>(callback, [&](auto& request) {
    request.shop_id = 3;
    request.shop_item_id = 3;
  });
}

// The shop is fixed to 3 as in MarketBuyAp, but the item is left to the caller; passing 3 here
// would name the same shop and item through a different handler.
void MarketBuyChestItem(int shop_item_id, _OnResponseCallback callback) {
  Post<MarketBuyChestItemHandler>(callback, [&](auto& request) {
    request.shop_id = 3;
    request.shop_item_id = shop_item_id;
  });
}

void MarketExpandWarehouseSize(int shop_id, int shop_item_id, int buy_amount, _OnResponseCallback callback) {
  Post<MarketExpandWarehouseSizeHandler>(callback, [&](auto& request) {
    request.shop_id = shop_id;
    request.shop_item_id = shop_item_id;
    request.buy_amount = buy_amount;
  });
}

// Shorthand for the usual expansion: shop 3, item 4, amount 1. The four arguments lead to the
// overload above, so this doesn't call itself. For another amount, call that overload directly.
void MarketExpandWarehouseSize(_OnResponseCallback callback) { MarketExpandWarehouseSize(3, 4, 1, callback); }

void MarketResetChallengeStage(int chapter_id, int stage_id, int rank, _OnResponseCallback callback) {
  Post<MarketResetChallengeStageHandler>(callback, [&](auto& request) {
    request.chapter_id = chapter_id;
    request.stage_id = stage_id;
    request.rank = rank;
    // Resetting a stage is also a purchase: chapter, stage and rank say what to reset, while item
    // 1 of shop 5 is what is bought, whichever stage it is.
    request.shop_id = 5;
    request.shop_item_id = 1;
  });
}

// The list goes out in one request, just as in MarketExchangeHeroToMoney; what the heroes are
// turned into depends on the handler type alone, so the two are easily confused when copied.
void MarketExchangeHeroToPoints(const List<std::string>& sns, _OnResponseCallback callback) {
  Post<MarketExchangeHeroHandler>(callback, [&](auto& request) { request.sns = sns; });
}

void MarketExchangeHeroToMoney(const List<std::string>& sns, _OnResponseCallback callback) {
  Post<MarketExchangeHeroToMoneyHandler>(callback, [&](auto& request) { request.sns = sns; });
}

// The arguments name the store item to be exchanged, as the fields store_item_sn and store_item_id
// show, not the hero that comes out of it.
void MarketExchangePiecesToHero(const std::string& sn, int item_id, _OnResponseCallback callback) {
  Post<MarketExchangePiecesToHero_Handler>(callback, [&](auto& request) {
    request.store_item_sn = sn;
    request.store_item_id = item_id;
  });
}

void RefreshAccountSecretShop(_OnResponseCallback callback) { Post<RefreshAccountSecretShopHandler>(callback); }

void GetAccountSecretShop(_OnResponseCallback callback) { Post<GetAccountSecretShopHandler>(callback); }

// Here, and in the other shop purchases below, the sn and the id are both ints with the sn first.
// Reversed arguments compile and would ask for another item.
void BuyAccountSecretShop(int shop_item_sn, int shop_item_id, _OnResponseCallback callback) {
  Post<BuyAccountSecretShopHandler>(callback, [&](auto& request) {
    request.shop_item_sn = shop_item_sn;
    request.shop_item_id = shop_item_id;
  });
}

void GetAccountMultipleShop(int shop_id, _OnResponseCallback callback) {
  // Set before the request is posted, so it already names the new shop while the response is still
  // to come, and it isn't put back if the request fails. Opening shop 2 and then shop 4 leaves 4,
  // even if the answer for 2 arrives last.
  GameGlobalVariables::now_shop_id = shop_id;
  Post<GetAccountMultipleShopDataHandler>(callback, [&](auto& request) { request.shop_id = shop_id; });
}

// The shop is named by its argument and now_shop_id is neither read nor changed, so a purchase may
// concern a shop other than the one opened last.
void BuyAccountMultipleShop(int shop_id, int shop_item_sn, int shop_item_id, _OnResponseCallback callback) {
  Post<BuyAccountMultipleShopHandler>(callback, [&](auto& request) {
    request.shop_id = shop_id;
    request.shop_item_sn = shop_item_sn;
    request.shop_item_id = shop_item_id;
  });
}

// Serves the shops that are told apart by shop_id; the PvpB, PvpC, recycle and escort shops have
// refresh calls of their own. It leaves now_shop_id as it was.
void RefreshAccountShopItem(int shop_id, _OnResponseCallback callback) {
  Post<AccountShopRefreshItemHandler>(callback, [&](auto& request) { request.shop_id = shop_id; });
}

void RefreshAccountPvpB_Shop(_OnResponseCallback callback) { Post<PVPB_RefreshAccountPvpbShopHandler>(callback); }

void GetAccountPvpB_Shop(_OnResponseCallback callback) { Post<PVPB_GetAccountPvpbShopHandler>(callback); }

// Matches BuyAccountPvpC_Shop field for field. Only the handler type ties the item to this shop,
// so it must change along with the function when one is copied from the other.
void BuyAccountPvpB_Shop(int shop_item_sn, int shop_item_id, _OnResponseCallback callback) {
  Post<PVPB_BuyPvpbShopItemHandler>(callback, [&](auto& request) {
    request.shop_item_sn = shop_item_sn;
    request.shop_item_id = shop_item_id;
  });
}

void RefreshAccountPvpC_Shop(_OnResponseCallback callback) { Post<PVPC_RefreshAccountPvpcShopHandler>(callback); }

void GetAccountPvpC_Shop(_OnResponseCallback callback) { Post<PVPC_GetAccountPvpcShopHandler>(callback); }

void BuyAccountPvpC_Shop(int shop_item_sn, int shop_item_id, _OnResponseCallback callback) {
  Post<PVPC_BuyPvpcShopItemHandler>(callback, [&](auto& request) {
    request.shop_item_sn = shop_item_sn;
    request.shop_item_id = shop_item_id;
  });
}

// The recycle shop is refreshed with a refresh_type from the caller, where the secret, PvpB, PvpC
// and escort shops are refreshed without any argument.
void RefreshAccountRecycleShop(int refresh_type, _OnResponseCallback callback) {
  Post<RecycleShopRefreshItemHandler>(callback, [&](auto& request) { request.refresh_type = refresh_type; });
}

void GetAccountRecycleShop(_OnResponseCallback callback) { Post<GetAccountRecycleShopDataHandler>(callback); }

void BuyAccountRecycleShop(int shop_item_sn, int shop_item_id, _OnResponseCallback callback) {
  Post<BuyRecycleShopItemHandler>(callback, [&](auto& request) {
    request.shop_item_sn = shop_item_sn;
    request.shop_item_id = shop_item_id;
  });
}

void RefreshAccountEscortShop(_OnResponseCallback callback) { Post<EscortShopRefreshItemHandler>(callback); }

void GetAccountEscortShop(_OnResponseCallback callback) { Post<GetAccountEscortShopDataHandler>(callback); }

void BuyAccountEscortShop(int shop_item_sn, int shop_item_id, _OnResponseCallback callback) {
  Post<BuyEscortShopItemHandler>(callback, [&](auto& request) {
    request.shop_item_sn = shop_item_sn;
    request.shop_item_id = shop_item_id;
  });
}

// No shop, item or amount is set here, unlike in MarketBuyAp, where the ids are filled in by the
// function.
void MarketBuySpellPoints(_OnResponseCallback callback) { Post<MarketBuySpellPointsHandler>(callback); }

}  // namespace AppNetworkSystem
