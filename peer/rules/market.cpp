// Shops: the counter, what regulars may buy, and those whose goods change.
#include "game/data/records/missions.h"
#include "peer/Tables.h"
#include "peer/rules/fights.h"

namespace peer {

namespace {

const Table<t_market_shop_data> kGoods("GetMarketShopDataHandler", "market_shop_rows");
const Table<t_vip_def> kRegulars("GetStaticTable_Basic", "vip_def_rows");
const Table<t_team_level_data> kTeamLevels("GetStaticTable_Basic", "team_level_data");

// Finds what the player's standing grants for the n-th use of a privilege, counted from 1, and
// refuses if there is nothing. The row also holds the price of that use, so callers have to pass
// the number of the coming purchase, not of the last.
const t_vip_unlock_data& Allow(Account& account, int kind, int n) {
  const auto* const use = account.Privilege(kind, n);
  Need(use, "ERR_LIMIT_REACHED");
  return *use;
}

// Sells one piece of what regulars may buy. The price depends on how many were bought before, so
// larger amounts have to come through here one by one.
void BuyAsRegular(Account& account, int kind) {
  const auto& goods =
      kGoods.Get(&t_market_shop_data::shop_id, MARKET_SHOP_ID::BUY_VIP_TYPE, &t_market_shop_data::shop_item_id, kind);
  // Two bought so far make this the third purchase, and limit and price are looked up for the
  // third.
  const int times = account.Purchase(MARKET_SHOP_ID::BUY_VIP_TYPE, kind).shop_counter + 1;
  const auto& use = Allow(account, kind, times);
  // Checked before paying, so that no gold is taken for what the purse cannot hold.
  Need(!account.IsFull(goods.exchange_type), "ERR_PURSE_FULL");
  account.Pay("game_gold", use.cost);
  if (kind == VIP_TYPE::BUY_MONEY) {
    const auto& level = kTeamLevels.Get(&t_team_level_data::team_level, account.team_level());
    const int luck = account.Luck(10) ? 2 : 1;
    // Multiplies before dividing, or the percentage would lose its fraction. With 20000 for the
    // level and a param of 150 it is 30000, and 60000 with luck.
    const int money = level.vip_def_money * use.param / 100 * luck;
    account.Gain("game_money", money);
    account.Get<AccountData>().account_buy_money_records.push_back(
        MakeRow(t_account_buy_money_records{account.guid(), times, use.cost, money, luck}));
    account.Log("add_buy_money_record", account.guid(), times, use.cost, money, luck);
  } else if (const int limit = account.LimitOf(goods.exchange_type)) {
    account.Gain(goods.exchange_type, limit);  // what refills is filled once
  } else {
    account.Reward(goods.exchange_type, goods.exchange_item_id, goods.exchange_value, goods.exchange_cid);
  }
  // Raises the counter from which the next round of a larger purchase gets its number, and so its
  // price.
  account.CountPurchase(MARKET_SHOP_ID::BUY_VIP_TYPE, kind, 1);
}

// Breath and money cost once more with each purchase of the day.
int PriceOf(const t_market_shop_data& goods, int bought, int amount) {
  constexpr int kBreath = 3;
  const bool rises = goods.shop_id == MARKET_SHOP_ID::BUY_MONEY ||
                     (goods.shop_id == MARKET_SHOP_ID::BUY_ITEM && goods.shop_item_id == kBreath);
  if (!rises) return goods.shop_item_cost_value * amount;
  int price = 0;
  // The n-th piece of the day costs n times the base price. At a base of 50, with 2 bought
  // already, three more cost 50 * (3 + 4 + 5) = 600.
  for (int i = 1; i <= amount; ++i) price += goods.shop_item_cost_value * (bought + i);
  return price;
}

// Sells an amount of ordinary goods in one go. The checks come first, then the payment, then the
// goods, and the purchase is counted last.
void Buy(Account& account, int shop, int item, int amount) {
  const auto& goods = kGoods.Get(&t_market_shop_data::shop_id, shop, &t_market_shop_data::shop_item_id, item);
  // The whole amount has to fit: with 8 bought and a limit of 10, asking for 3 is refused and not
  // cut down to 2.
  Need(account.Purchase(shop, item).shop_counter + amount <= goods.max_buy_cnt, "ERR_LIMIT_REACHED");
  Need(!account.IsFull(goods.exchange_type), "ERR_PURSE_FULL");
  // The counter still holds the number before this purchase, which is what PriceOf expects.
  account.Pay(goods.shop_item_cost_type, PriceOf(goods, account.Purchase(shop, item).shop_counter, amount));
  account.Reward(goods.exchange_type, goods.exchange_item_id, goods.exchange_value * amount, goods.exchange_cid);
  account.CountPurchase(shop, item, amount);
}

// Reads the request that several messages share and picks the way of selling by the shop. Goods
// for regulars go one at a time, as each piece has its own price and its own limit.
void Buy(Account& account, const Ask& ask) {
  const int shop = ask.Number("shop_id"), item = ask.Number("shop_item_id"), amount = ask.Number("buy_amount", 1, 99);
  if (shop != MARKET_SHOP_ID::BUY_VIP_TYPE) return Buy(account, shop, item, amount);
  for (int i = 0; i < amount; ++i) BuyAsRegular(account, item);
}

}  // namespace

RULE(MarketBuyStoreItemHandler) { Buy(account, ask); }
RULE(MarketBuyApHandler) { Buy(account, ask); }
RULE(MarketBuyMoneyHandler) { Buy(account, ask); }
RULE(MarketBuyChestItemHandler) { Buy(account, ask); }
RULE(MarketExpandWarehouseSizeHandler) { Buy(account, ask); }
RULE(MarketBuySpellPointsHandler) { Buy(account, MARKET_SHOP_ID::BUY_SKILL_POINT, 1, 1); }
RULE(PVP_AF_BuyPoints_Handler) { Buy(account, MARKET_SHOP_ID::BUY_BLOOD_BOOKS, 1, 1); }
RULE(PVP_AF_BuyBlockFight_Handler) { Buy(account, MARKET_SHOP_ID::BUY_BLOCK_FIGHT, ask.Number("buy_type", 1, 2), 1); }

RULE(BuyVipPackageHandler) {
  const int level = ask.Number("vip_level", 1);
  Need(level <= account.vip(), "ERR_LEVEL_TOO_LOW");
  auto& bought = account.Get<AccountData>().vip_package_records_rows;
  const auto& regular = kRegulars.Get(&t_vip_def::vip_level, level);
  for (const auto& row : bought) {
    // Level and package both have to match. If the table gives a level another package, that one
    // can be bought although the former was.
    Need(row->vip_level != level || row->package_id != regular.vip_package_id, "ERR_ALREADY_DONE");
  }
  account.Pay("game_gold", regular.vip_package_cost);
  account.Reward(MARKET_COST_TYPE::PACKAGE, regular.vip_package_id, 1);
  bought.push_back(MakeRow(t_account_vip_package_records{account.guid(), level, regular.vip_package_id}));
  account.Log("+buy_vip_package_records", level, regular.vip_package_id);
  answer.heroes = "reward_char_rows";
  answer.Set("vip_package_id", regular.vip_package_id);
}

// Campaign stages are reset one by one, those of an event all together. The boss changes each day, so the client cannot
// say which one it means.
RULE(MarketResetChallengeStageHandler) {
  const int chapter = ask.Number("chapter_id"), rank = ask.Number("rank");
  // Chapters 201 to 399 count as events, those up to 200 as the campaign.
  const bool boss = chapter == EVENT_STAGE_ID::DAILY_BOSS_STAGE, event = chapter > 200 && chapter < 400;
  const int stage = boss ? BossOfToday(account) : ask.Number("stage_id");
  kStages.Get(&t_stage_data::chapter_id, chapter, &t_stage_data::stage_id, stage, &t_stage_data::rank_id, rank);
  // A campaign stage needs a log, so it has to be open already. An event stage needs none here;
  // OpenStage below supplies the log that is written to.
  Need(event || (chapter <= 200 && account.StageLog(chapter, stage, rank)), "ERR_NOT_OPEN");
  auto& log = account.OpenStage(chapter, stage, rank);
  int resets = log.reset_counter;
  if (event) {
    // Each reset is counted at the stage that was named, though it serves the whole event. The sum
    // over the chapter gives the true number: 1 at one stage and 2 at another make the next one
    // the fourth.
    resets = 0;
    for (const auto& other : account.Get<AccountData>().account_stage_logs) {
      if (other->chapter_id == chapter) resets += other->reset_counter;
    }
  }
  // For an event the chapter number is itself the kind of privilege.
  const int kind = boss ? VIP_TYPE::STAGE_BOSS_RESET : event ? chapter : VIP_TYPE::MAIN_STAGE_RESET;
  account.Pay("game_gold", Allow(account, kind, resets + 1).cost);
  ++log.reset_counter;
  log.play_times_per_day = 0;
  account.Log("+reset_challenge_stage_counter", chapter, stage, rank, log.reset_counter);
  // What follows concerns the whole event; a campaign stage is finished here.
  if (!event) return;
  // Goes through the logs of the chapter, the one named in the request included, so what is
  // written here replaces the 0 set above.
  for (const auto& other : account.Get<AccountData>().account_stage_logs) {
    if (other->chapter_id != chapter) continue;
    const auto& played = kStages.Get(&t_stage_data::chapter_id, chapter, &t_stage_data::stage_id, other->stage_id,
                                     &t_stage_data::rank_id, other->rank_id);
    other->play_times_per_day = played.play_limit_per_day != 0;
  }
  const std::string name = "event_stage_" + std::to_string(chapter);
  // Not every event has a timer. Without one the answer carries no timer_data.
  if (!kTimers.Find(&t_timer_def::timer_name, name)) return;
  auto& timer = account.Timer(name.c_str());
  // Moves the timer back by 24 hours from now.
  timer.timer_value = account.TimeText(account.Now() - 86400);
  answer.Set("timer_data", timer);
}

// ---- Shops whose goods change

namespace {

using Stall = Rows<t_multiple_shop_data>;
constexpr int kEscortShop = 9;  // has messages and rows of its own

// The goods of one shop, and the time when a delivery last filled it. A time of 0 means that it
// has not been filled yet.
struct Shelf {
  RECORD(Shelf)
  FIELD(long, since);
  FIELD(Stall, goods);
};
struct Shelves {
  RECORD(Shelves)
  using ByShop = std::map<int, Shelf>;
  FIELD(ByShop, shelves);
};

// Reads the table of a shop. The escort shop's rows have another type and are brought into the
// common one, so that stocking and buying need to know just one.
Stall ReadGoods(int shop) {
  Stall stall;
  if (shop != kEscortShop) {
    ReadTable("GetAccountMultipleShopDataHandler." + std::to_string(shop), "rows")
        .Fill(engine::KindOf<Stall>(), &stall);
    return stall;
  }
  Rows<t_market_escort_shop_data> rows;
  ReadTable("GetAccountEscortShopDataHandler", "rows").Fill(engine::KindOf<decltype(rows)>(), &rows);
  for (const auto& row : rows) {
    // The values are given by position, so their order has to follow the fields of
    // t_multiple_shop_data.
    stall.push_back(MakeRow(t_multiple_shop_data{
        row->shop_item_id, row->sn, row->shop_item_name, row->shop_item_description, row->shop_item_cost_type,
        row->shop_item_cost_value, row->exchange_type, row->exchange_value, row->exchange_item_id}));
  }
  return stall;
}

// The first goods are the first of the table. Later they are any, at up to a fifth less.
Stall Stock(Account& account, int shop, bool anew) {
  constexpr std::size_t kPlaces = 6;
  const Stall all = ReadGoods(shop);
  std::vector<Row<t_multiple_shop_data>> stall;
  if (anew) {
    // Takes six different rows at random, or the whole table if it has fewer.
    std::ranges::sample(*all, std::back_inserter(stall), kPlaces, account.chance);
  } else {
    stall.assign(all.begin(), all.begin() + std::min(kPlaces, all.size()));
  }
  for (int slot = 0; const auto& goods : stall) {
    // Slots are numbered from 1 in the order of the stall. BuyFrom finds the goods by this number
    // together with their id.
    goods->slot = ++slot;
    // The division cuts off fractions, so 1 at 80 percent would become 0; the least price is
    // therefore 1. A price of 250 at 85 percent becomes 212.
    if (anew) goods->shop_item_cost_value = std::max(1, goods->shop_item_cost_value * account.Draw(80, 101) / 100);
  }
  return stall;
}

// New goods come at nine, noon and nine in the evening.
long LastDelivery(Account& account) {
  constexpr long kHour = 3600, kDay = 24 * kHour;
  // Dividing whole numbers drops the hours of the day, which leaves its beginning.
  const long midnight = account.Now() / kDay * kDay;
  // Before nine the last delivery was yesterday's at nine in the evening, three hours before
  // midnight. At 8:00 the result is 21:00 of the day before, at 13:00 it is noon.
  long last = midnight - 3 * kHour;
  for (const int hour : {9, 12, 21}) {
    if (midnight + hour * kHour <= account.Now()) last = midnight + hour * kHour;
  }
  return last;
}
// Gives the current goods of a shop and fills the shelf first if a delivery has come since.
// Nothing runs at the delivery hours themselves; the first look afterwards does the work. A shelf
// that was filled before gets random goods, a new one the first of the table.
Stall& StallOf(Account& account, int shop) {
  auto& shelf = account.Get<Shelves>().shelves[shop];
  if (shelf.since < LastDelivery(account)) shelf = {account.Now(), Stock(account, shop, shelf.since > 0)};
  return shelf.goods;
}

// Whoever still looks at the last delivery has to look again: prices are new, too.
void BuyFrom(Account& account, int shop, int slot, int item) {
  // Does not go through StallOf, as that would put new goods on the shelf and sell something the
  // player has not seen. A shop he has not looked into has a time of 0 and is refused as well.
  const auto& shelf = account.Get<Shelves>().shelves[shop];
  Need(shelf.since >= LastDelivery(account), "ERR_SHOP_CHANGED");
  for (const auto& goods : shelf.goods) {
    if (goods->slot != slot || goods->shop_item_id != item) continue;
    // Each place on the shelf sells once; the counter goes from 0 to 1 and stays there until new
    // goods come.
    Need(goods->shop_counter++ == 0, "ERR_ALREADY_DONE");
    Need(!account.IsFull(goods->exchange_type), "ERR_PURSE_FULL");
    account.Pay(goods->shop_item_cost_type, goods->shop_item_cost_value);
    return account.Reward(goods->exchange_type, goods->exchange_item_id, goods->exchange_value);
  }
  // Reached when no goods have both this slot and this id, as after a paid refresh in the same
  // delivery period.
  throw Refusal("ERR_SHOP_CHANGED");
}

// Replaces the goods at the player's wish, for a price that depends on how often he has done so.
void PayForNewStock(Account& account, int shop, int privilege) {
  const bool has_just_come = account.Get<Shelves>().shelves[shop].since < LastDelivery(account);
  // A delivery he has not seen yet gives him new goods without payment. If the shelf was filled at
  // 10:00 and he asks at 12:30, the goods of noon are due anyway.
  if (has_just_come) return void(StallOf(account, shop));
  const int times = account.Purchase(MARKET_SHOP_ID::BUY_VIP_TYPE, privilege).shop_counter + 1;
  account.Pay("game_gold", Allow(account, privilege, times).cost);
  account.CountPurchase(MARKET_SHOP_ID::BUY_VIP_TYPE, privilege, 1);
  // The shelf is up to date at this point, so StallOf just hands it out to be overwritten. Its
  // time stays as it was, and the next delivery replaces these goods as usual.
  StallOf(account, shop) = Stock(account, shop, true);
}

int AskShop(const Ask& ask) {
  return ask.Number("shop_id", MultipleShopType::secret_shop, MultipleShopType::rich_inner_shop);
}
// Turns the common rows back into the type of the escort messages. The slot is sent as sn, and the
// client returns it as shop_item_sn when it buys.
void ShowEscortGoods(Account& account, Answer& answer) {
  Rows<t_market_escort_shop_data> rows;
  for (const auto& goods : StallOf(account, kEscortShop)) {
    rows.push_back(MakeRow(t_market_escort_shop_data{.shop_item_id = goods->shop_item_id,
                                                     .sn = goods->slot,
                                                     .shop_item_name = goods->shop_item_name,
                                                     .shop_item_description = goods->shop_item_description,
                                                     .shop_item_cost_type = goods->shop_item_cost_type,
                                                     .shop_item_cost_value = goods->shop_item_cost_value,
                                                     .exchange_type = goods->exchange_type,
                                                     .exchange_value = goods->exchange_value,
                                                     .exchange_item_id = goods->exchange_item_id,
                                                     .shop_counter = goods->shop_counter}));
  }
  answer.Set("rows", rows);
}

}  // namespace

RULE(GetAccountMultipleShopDataHandler) { answer.Set("rows", StallOf(account, AskShop(ask))); }
RULE(BuyAccountMultipleShopHandler) {
  BuyFrom(account, AskShop(ask), ask.Number("shop_item_sn"), ask.Number("shop_item_id"));
}
RULE(AccountShopRefreshItemHandler) {
  static const std::map<int, int> kinds{{MultipleShopType::secret_shop, VIP_TYPE::SECRET_SHOP_RESET},
                                        {MultipleShopType::recycle_shop, VIP_TYPE::RECYCLE_SHOP_RESET},
                                        {MultipleShopType::pvpb_shop, VIP_TYPE::PVPB_SHOP_RESET},
                                        {MultipleShopType::pvpc_shop, VIP_TYPE::PVPC_SHOP_RESET},
                                        {MultipleShopType::force_shop, VIP_TYPE::SECRET_FORCESHOP_RESET},
                                        {MultipleShopType::arena_shop, VIP_TYPE::ARENA_SHOP_RESET}};
  const int shop = AskShop(ask);
  const auto kind = kinds.find(shop);
  // AskShop lets a wider range of shops through than this map has; those without a privilege for
  // it cannot be refreshed.
  Need(kind != kinds.end(), "ERR_NOT_ALLOWED");
  PayForNewStock(account, shop, kind->second);
}

RULE(GetAccountEscortShopDataHandler) { ShowEscortGoods(account, answer); }
RULE(BuyEscortShopItemHandler) {
  BuyFrom(account, kEscortShop, ask.Number("shop_item_sn"), ask.Number("shop_item_id"));
}
RULE(EscortShopRefreshItemHandler) {
  PayForNewStock(account, kEscortShop, VIP_TYPE::ESCORT_SHOP_RESET);
  ShowEscortGoods(account, answer);
}

DAILY(Market) {
  // Sets back the counters of purchases, and with them rising prices and the numbers by which
  // privileges are granted. The shelves are left alone, as they follow the delivery hours.
  for (const auto& record : account.Get<Purchases>().market_shop_records) record->shop_counter = 0;
}

}  // namespace peer
