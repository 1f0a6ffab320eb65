/*
 * Works out the rewards for a hero or a piece of equipment that starts again, by adding up table
 * prices for the levels it has reached. OfHero and OfEquip only read the record they are given and
 * return a fresh t_reward_info, so they can be called for a mere preview. Money, experience and
 * destiny points pass through Share, while other returns are given in full. A price row that is
 * not found adds nothing.
 */
#include "game/growth/RecastReturns.h"

#include <cmath>

#include "game/data/GameDataSystem_heroes.h"
#include "game/data/GameDataSystem_items.h"
#include "game/data/GameDataSystem_tables.h"
#include "game/data/GameDataSystem_warehouse.h"
#include "game/data/records/shops.h"

namespace RecastReturns {

namespace {

// The values are indexes into the recast_return_ratio parameters, so their order is fixed by that
// table.
enum Kind { kOfEquip, kOfHeroes };

// The share of what was spent, rounded up. In single precision, as the server reckons.
int Share(Kind kind, float spent) {
  const auto parameters = GameDataSystem::GetGameParameters("recast_return_ratio");
  const bool known = parameters && parameters->size() > static_cast<std::size_t>(kind);
  // The table holds percent. At 80, a spending of 101 gives 80.8 and so 81. If the row is missing,
  // 0.8 is used.
  const float ratio = known ? static_cast<float>(parameters[kind]->_value1) / 100 : 0.8f;
  return static_cast<int>(std::ceil(ratio * spent));
}

int SkillMoney(const t_account_warehouse_char& hero, int rank) {
  const auto prices = Lookup(GameDataSystem::m_spell_up_money_data, rank);
  int money = 0;
  for (const int reached : {hero.spell_lv_1, hero.spell_lv_2, hero.spell_lv_3, hero.passive_lv_1, hero.passive_lv_2}) {
    // The row of a level holds the price of leaving it. A skill at level 4 adds rows 1, 2 and 3,
    // and one at level 1 adds nothing.
    for (int level = 1; prices && level < reached; ++level) {
      if (const auto price = Lookup(prices->data_dict, level)) money += price->money;
    }
  }
  return money;
}

int Corners(const t_account_warehouse_char& hero, int talent) {
  int corners = 0;
  for (int i = 1; i < hero.strengthen; ++i) {  // the first step stays
    const auto step = Lookup(GameDataSystem::m_strengthen_data_char, Join("-", hero.rank, talent, i));
    if (step) corners += step->pieces;
  }
  return corners;
}

// Eight points for each of the first five levels, ten for each of the next five, and so on.
int DestinyPoints(int level) {
  // Sums the full groups of five in closed form, then adds the rest at the rate of the group
  // begun. Level 7 gives 5 + 35 + 2 * 10 = 60, the same as 5 * 8 + 2 * 10.
  const int fives = level / 5, rest = level % 5;
  return 5 * fives * fives + 35 * fives + rest * (2 * fives + 8);
}

int MoonSilver(const t_account_warehouse_char& hero, int star_up_type) {
  const auto stars = Lookup(GameDataSystem::m_star_up_data, star_up_type);
  int silver = 0;
  for (int star = 0; stars && star <= hero.star; ++star) {
    const auto step = Lookup(stars->data_dict, star);
    if (!step) continue;
    // Stars already passed count with the whole step. At star 2, rows 0 and 1 are added in full
    // and row 2 only for the places that are filled.
    if (star < hero.star) {
      silver += step->dragon_points;
      continue;
    }
    for (std::size_t i = 0; i < step->item_ids.size(); ++i) {
      const auto recipe = Lookup(GameDataSystem::m_merge_fusion_data, step->item_ids[i]);
      // star_ups is read by the same index as item_ids, so it needs an entry for each item of the
      // step.
      if (recipe && hero.star_ups[i] > 0) silver += step->numbers[i] * recipe->dragon_points;
    }
  }
  return silver;
}

}  // namespace

int CostOf(int recycle_type, int rank) {
  const auto row = Lookup(GameDataSystem::m_recycle_cost_data_dict, Join("-", recycle_type, rank));
  return row ? row->cost : 0;
}

t_reward_info OfHero(const t_account_warehouse_char& hero, bool destroy) {
  t_reward_info returns;
  const auto definition = GameDataSystem::GetCharacterDef(hero.cid);
  if (!definition) return returns;
  returns.AddAccountResource("game_money", Share(kOfHeroes, static_cast<float>(SkillMoney(hero, definition->rank))));
  // The division is done in floating point before rounding. At 80 percent, 12350 becomes 123.5,
  // then 98.8, and 99 is returned.
  returns.AddAccountResource("hero_exp", Share(kOfHeroes, static_cast<float>(hero.add_exp) / 100));
  // Only heroes that have a piece give back their corners. The points come back whole, the money
  // as a share.
  if (GameDataSystem::GetCharPieceId(hero.cid) != 0) {
    int points = 0, money = 0;
    GameDataSystem::TryGetExcCharPieceValues(hero.rank, definition->talent, Corners(hero, definition->talent), points,
                                             money);
    returns.AddAccountResource("hero_points", points);
    returns.AddAccountResource("game_money", Share(kOfHeroes, static_cast<float>(money)));
  }
  for (const int level : {hero.destiny_hp, hero.destiny_atk, hero.destiny_def, hero.destiny_cdr, hero.destiny_cri,
                          hero.destiny_anti_cri}) {
    // Each of the six is rounded up by itself. Six at level 1 give 6 * 7 = 42 at 80 percent, where
    // one sum of 48 would give 39.
    returns.AddAccountResource("destiny_points", Share(kOfHeroes, static_cast<float>(DestinyPoints(level))));
  }
  if (const auto silver = GameDataSystem::GetGameCostData("recasting_char_star_up")) {
    returns.AddAccountResource(silver->_resource, MoonSilver(hero, definition->star_up_type));
  }
  // A destroyed hero leaves points according to his talent. Otherwise the hero himself is in the
  // returns.
  if (destroy) {
    const auto thanks = Lookup(GameDataSystem::m_char_exc_herp_point_data, definition->talent);
    if (thanks) returns.AddAccountResource("hero_points", thanks->hero_point);
  } else {
    returns.m_reward_chars.push_back(MakeRow<t_reward_char>({.char_id = hero.cid, .char_amount = 1}));
  }
  return returns;
}

t_reward_info OfEquip(const t_account_warehouse_equip& equip) {
  t_reward_info returns;
  const auto item = GameDataSystem::GetItemDef(equip.equip_id);
  if (!item) return returns;
  const auto give = [&](int id, int amount) {
    returns.m_reward_items.push_back(MakeRow<t_reward_item>({.item_id = std::to_string(id), .item_amount = amount}));
  };
  int money = 0;
  // Rows start at 0 here, unlike those of the skills. Level 3 adds rows 0, 1 and 2.
  for (int level = 0; level < equip.equip_level; ++level) {
    const auto price = Lookup(GameDataSystem::m_strengthen_data_equip, Join("-", item->rank, level, item->sub_type));
    if (price) money += price->money;
  }
  returns.AddAccountResource("game_money", Share(kOfEquip, static_cast<float>(money)));
  if (const auto polish = Lookup(GameDataSystem::m_strengthen_forging_equip, equip.forging)) {
    // One row already holds the stones for the forging reached, so nothing is summed.
    returns.AddAccountResource("forging_stones", polish->return_stones);
  }
  int exp = equip.star_exp;
  // Pays out in this order, each kind taking as much as fits. With worths of 100 and 10, an exp of
  // 230 gives two of the first and three of the next. What is too small for the last kind is
  // dropped, and a worth below 1 is skipped before it can divide.
  for (const int id : {881, 880, 879, 878}) {
    const auto dust = GameDataSystem::GetItemDef(id);
    if (!dust || dust->int_tag < 1 || exp < dust->int_tag) continue;
    give(id, exp / dust->int_tag);
    exp %= dust->int_tag;
  }
  if (const auto price = Lookup(GameDataSystem::m_star_up_data_equip_money, item->rank)) {
    // Takes star_exp from the record, because exp has been used up by the loop above.
    returns.AddAccountResource("game_money", Share(kOfEquip, static_cast<float>(price->money * equip.star_exp)));
  }
  give(equip.equip_id, 1);
  return returns;
}

}  // namespace RecastReturns
