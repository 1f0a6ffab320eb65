// What was spent on heroes and equipment comes back, and heroes trade what they learned.
#include <cmath>

#include "peer/Rule.h"
#include "peer/Tables.h"

namespace peer {

namespace {

using HeroRow = t_account_warehouse_char;

const Table<t_spell_up_money_set> kSkillPrices("GetStaticTable_Character", "spell_up_money_rows");
const Table<t_star_up_set> kStars("GetStaticTable_Character", "star_up_set_rows");
const Table<t_merge_fusion_data> kRecipes("GetStaticTable_Character", "merge_fusion_data_rows");
const Table<t_recycle_cost_data> kPrices("GetStaticTable_Character", "recycle_cost_data_rows");
const Table<t_char_exc_hero_point_data> kThanks("GetStaticTable_Character", "char_exc_hero_point_data_rows");
const Table<t_exchange_train_cost_data> kExchangePrices("GetStaticTable_Character", "exchange_train_cost_data_rows");
const Table<t_strengthen_data> kEquipLevels("GetStaticTable_Character", "strengthen_data_equip");
const Table<t_strengthen_forging_equip> kForgings("GetStaticTable_Character", "strengthen_forging_equip");
const Table<t_star_up_equip_money_data> kEquipStars("GetStaticTable_Character", "star_up_set_equip_money_rows");
const Table<t_market_exchange_hero_data> kCorners("GetMarketShopDataHandler", "market_exchange_hero_data");

// The numbers are the sub_id under which recast_return_ratio keeps its rows, so they must stay in
// step with that table.
enum Kind { kOfEquip = 1, kOfHeroes = 2 };

// The share of what was spent, rounded up.
int Share(Kind kind, float spent) {
  // The table gives a percentage. At a ratio of 80, a spending of 101 comes to 80.8 and 81 is
  // returned; nothing spent gives nothing back. As the sum is a float, whole numbers above
  // 16777216 may already be rounded before the share is taken.
  const auto& ratio = kParameters.Get(&t_game_parameters::main_id, "recast_return_ratio", &t_game_parameters::sub_id,
                                      static_cast<int>(kind));
  return static_cast<int>(std::ceil(ratio._value1 / 100.0f * spent));
}

// The row of a level holds the price of the step up from it, so the level reached is left out:
// level 4 adds rows 1, 2 and 3, while levels 0 and 1 come to nothing.
int SkillMoney(int rank, int level) {
  int money = 0;
  for (const auto* price : kSkillPrices.All(&t_spell_up_money_set::char_rank, rank)) {
    if (price->spell_level >= 1 && price->spell_level < level) money += price->money;
  }
  return money;
}

// For the pledges in his folds.
int ThanksFor(const HeroRow& hero, int table) {
  // A hero of star 2 counts the rows of stars 0 and 1 as a whole, since those were completed. From
  // the row of star 2 he gets just the pledges whose slots are filled.
  int thanks = 0;
  for (const auto* star : kStars.All(&t_star_up_set::type_id, table)) {
    if (star->now_star < hero.star) thanks += star->dragon_points;
    if (star->now_star != hero.star) continue;
    // The same index means the same slot in item_ids, numbers and star_ups, so the three have to
    // be equally long and in the same order.
    for (std::size_t i = 0; i < star->item_ids.size(); ++i) {
      // An item without a recipe has no worth in points and is passed over.
      const auto* const recipe = kRecipes.Find(&t_merge_fusion_data::id, star->item_ids[i]);
      if (recipe && hero.star_ups[i] > 0) thanks += star->numbers[i] * recipe->dragon_points;
    }
  }
  return thanks;
}

// The sums are reckoned from the hero's row as it stands, so both ways of recasting call this
// before they reset or drop him.
void GiveBack(Account& account, const HeroRow& hero) {
  const auto& definition = kHeroes.Get(&t_character_data::cid, hero.cid);
  int money = 0;
  // Skills are priced by the rank in the hero's definition, whereas the corners below are looked
  // up by the rank in his own row.
  for (const int level : {hero.spell_lv_1, hero.spell_lv_2, hero.spell_lv_3, hero.passive_lv_1, hero.passive_lv_2}) {
    money += SkillMoney(definition.rank, level);
  }
  account.Gain("game_money", Share(kOfHeroes, static_cast<float>(money)));
  // A hundredth of the experience is what the share is taken of, and rounding comes last. With a
  // ratio of 80, 260 points become 2.6, then 2.08, and 3 are given; even a single point gives 1.
  account.Gain("hero_exp", Share(kOfHeroes, hero.add_exp / 100.0f));
  const int corners = Account::SpentCorners(hero);
  // Where no row fits the rank and talent, the corners bring neither points nor money. Otherwise
  // the points come back in full and the money by share.
  const auto* const worth = kCorners.Find(&t_market_exchange_hero_data::crank, hero.rank,
                                          &t_market_exchange_hero_data::talent, definition.talent);
  if (worth) {
    account.Gain("hero_points", corners * worth->points_base);
    account.Gain("game_money", Share(kOfHeroes, static_cast<float>(corners * worth->money_base)));
  }
  const auto& thanks = kConstants.Get(&t_game_cost_data::_name, "recasting_char_star_up");
  account.Gain(thanks._resource.c_str(), ThanksFor(hero, definition.star_up_type));
}

// Skills don't count: they are no way back to the first day.
bool HasGrown(const HeroRow& hero) {
  // An untouched hero has strengthen 1 and zeros in the rest, hence the different bounds.
  return hero.strengthen > 1 || hero.add_exp > 0 || hero.star > 0 ||
         std::ranges::any_of(hero.star_ups, [](int slot) { return slot > 0; });
}
bool IsTraining(Account& account, const std::string& sn) {
  return std::ranges::any_of(account.Get<Warehouse>().account_training_room_rows,
                             [&](const auto& room) { return room->char_sn == sn; });
}
// Pagoda and war keep a place for whoever has fallen there, though no screen shows it, and the road lets everybody go.
bool FightsInATeam(Account& account, const std::string& sn) {
  for (const auto& row : account.Get<Warehouse>().account_team_rows) {
    // This skips a whole range of the enumeration, both ends included, so a team type inserted
    // between the two would be ignored as well.
    if (row->team_id >= TEAM_TYPE::PVPC_TEAM && row->team_id <= TEAM_TYPE::ESCORT_GUARD_TEAM) continue;
    // The serials are built in a copy, which leaves the stored row as it is.
    t_account_team team = *row;
    team.BuildTeamSns();
    if (team.CheckInTeam(sn)) return true;
  }
  return false;
}

}  // namespace

RULE(RecastingCharHandler) {
  const bool destroy = ask.Number("destroy", 0, 1);
  for (const auto& sn : ask.Texts("main_char_sns")) {
    // A serial of "0" names no hero and is skipped before the lookup.
    if (sn == "0") continue;
    auto& hero = account.Hero(sn);
    Need(!FightsInATeam(account, sn) && !IsTraining(account, sn), "ERR_NOT_ALLOWED");
    // A reset needs something to undo, but a hero who has not grown may still be destroyed.
    Need(destroy || HasGrown(hero), "ERR_NOT_ALLOWED");
    GiveBack(account, hero);
    if (destroy) {
      const auto& definition = kHeroes.Get(&t_character_data::cid, hero.cid);
      const auto* const thanks = kThanks.Find(&t_char_exc_hero_point_data::talent, definition.talent);
      if (thanks) account.Gain("hero_points", thanks->hero_point);
      // The hero is dropped last, because the reference to his row is read up to here.
      account.DropHero(sn);
    } else {
      account.Pay(
          "game_gold",
          kPrices.Get(&t_recycle_cost_data::type, int{RECYCLE_TYPE::CHAR}, &t_recycle_cost_data::rank, hero.rank).cost);
      account.ResetHero(hero);
    }
  }
}

// ---- Heroes are given up for thanks, or for coppers

static void GiveUp(Account& account, const Ask& ask, bool for_money) {
  // Training is not refunded here. The price is fixed by rank and talent, and only money looks at
  // the level: a base of 1000 and 50 a level make 1500 at level 10.
  for (const auto& sn : ask.Texts("sns")) {
    const auto& hero = account.Hero(sn);
    Need(!FightsInATeam(account, sn) && !IsTraining(account, sn), "ERR_NOT_ALLOWED");
    const auto& worth =
        kCorners.Get(&t_market_exchange_hero_data::crank, hero.rank, &t_market_exchange_hero_data::talent,
                     kHeroes.Get(&t_character_data::cid, hero.cid).talent);
    if (for_money) {
      account.Gain("game_money", worth.money_base + hero.level * worth.exp_level_base);
    } else {
      account.Gain("hero_points", worth.points_base);
    }
    account.DropHero(sn);
  }
}
RULE(MarketExchangeHeroHandler) { GiveUp(account, ask, false); }
RULE(MarketExchangeHeroToMoneyHandler) { GiveUp(account, ask, true); }

// ---- Equipment

RULE(RecastingEquipHandler) {
  using Level = t_strengthen_data;
  const int sub_type = ask.Number("sub_type");
  auto& equip = account.Equip(ask.Text("main_equip_sn"), sub_type);
  // An equip_char_sn of "0" means that nobody wears the piece.
  Need(equip.equip_char_sn == "0", "ERR_NOT_ALLOWED");
  const auto& item = kItems.Get(&t_item_data::guid, equip.equip_id);
  account.Pay(
      "game_gold",
      kPrices.Get(&t_recycle_cost_data::type, int{RECYCLE_TYPE::EQUIP}, &t_recycle_cost_data::rank, item.rank).cost);
  int money = 0;
  for (const auto* level : kEquipLevels.All(&Level::rank, item.rank, &Level::sub_type, item.sub_type)) {
    if (level->strengthen < equip.equip_level) money += level->money;
  }
  account.Gain("game_money", Share(kOfEquip, static_cast<float>(money)));
  if (const auto* forging = kForgings.Find(&t_strengthen_forging_equip::forging, equip.forging)) {
    account.Gain("forging_stones", forging->return_stones);
  }
  int exp = equip.star_exp;
  // The dusts must run from the dearest to the cheapest, since each takes what it can and leaves
  // the remainder to the next. With worths of 100 and 10, 250 points give 2 of the first and 5 of
  // the second. What is less than the last one's worth is lost.
  for (const int dust : {881, 880, 879, 878}) {
    const int worth = kItems.Get(&t_item_data::guid, dust).int_tag;
    if (exp >= worth) account.Give(dust, exp / worth);
    exp %= worth;
  }
  const int price = kEquipStars.Get(&t_star_up_equip_money_data::rank, item.rank).money;
  // This needs star_exp itself, as the loop above has used up its copy.
  account.Gain("game_money", Share(kOfEquip, static_cast<float>(price * equip.star_exp)));
  account.ResetEquip(equip, sub_type);
}

// Level, star and skills change hands.
RULE(ExchangeTrainHandler) {
  auto& one = account.Hero(ask.Text("char_sn1"));
  auto& other = account.Hero(ask.Text("char_sn2"));
  Need(one.sn != other.sn, "ERR_NOT_ALLOWED");
  // The higher of the two ranks sets the price, whichever hero is named first.
  const int rank = std::max(one.rank, other.rank);
  account.Pay("game_gold", kExchangePrices.Get(&t_exchange_train_cost_data::max_rank, rank).cost);
  account.TradeTraining(one, other);
  answer.Set("account_warehouse_char_rows", std::vector{one, other});
}

}  // namespace peer
