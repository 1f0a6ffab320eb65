// Equipment grows.
#include "engine/formats/Text.h"
#include "peer/Rule.h"
#include "peer/Tables.h"
#include "peer/rules/missions.h"

namespace peer {

namespace {

// A row holds the price of a single step: it is found by the item's rank, the level the step
// starts from and the sub_type.
const Table<t_strengthen_data> kLevelPrices("GetStaticTable_Character", "strengthen_data_equip");
const Table<t_strengthen_forging_equip> kForgingPrices("GetStaticTable_Character", "strengthen_forging_equip");
const Table<t_star_up_equip_money_data> kStarPrices("GetStaticTable_Character", "star_up_set_equip_money_rows");
const Table<t_strengthen_data_artifact> kFood("GetStaticTable_Character", "strengthen_data_artifact");

constexpr int kEnchantingPrice = 1000;

const t_item_data& DefinitionOf(const t_account_warehouse_equip& equip) {
  return kItems.Get(&t_item_data::guid, equip.equip_id);
}
int Constant(const char* name) { return kConstants.Get(&t_game_cost_data::_name, name)._value; }

// Price of the step from `level` to `level + 1`. Going from 3 to 6 therefore adds up the rows of
// 3, 4 and 5.
int LevelPrice(const t_account_warehouse_equip& equip, int level) {
  using Price = t_strengthen_data;
  const auto& item = DefinitionOf(equip);
  return kLevelPrices.Get(&Price::rank, item.rank, &Price::strengthen, level, &Price::sub_type, item.sub_type).money;
}

}  // namespace

// One key raises it as far as the money lasts.
RULE(StrengthenEquipHandler) {
  const int sub_type = ask.Number("sub_type");
  auto& equip = account.Equip(ask.Text("main_equip_sn"), sub_type);
  const bool all = ask.Number("keyToStrengthen", 0, 1);
  // Without a target_level the wish is one level more. With keyToStrengthen it is the team's
  // level, and the loop below decides how far that gets.
  const int wanted = all ? account.team_level() : ask.Number("target_level", equip.equip_level + 1);
  Need(equip.equip_level < account.team_level() && wanted <= account.team_level(), "ERR_LIMIT_REACHED");
  int level = equip.equip_level, price = 0;
  // With keyToStrengthen, 100 in money and steps of 40, 50 and 60, this stops after two levels and
  // a price of 90. With a plain target the money isn't looked at here, and the whole sum goes to
  // Pay().
  for (; level < wanted; ++level) {
    const int next = LevelPrice(equip, level);
    if (all && price + next > account.Amount("game_money")) break;
    price += next;
  }
  // No step was made: either the money didn't cover the first one, or the target was not above the
  // present level.
  Need(level > equip.equip_level, "ERR_NOT_ENOUGH");
  account.Pay("game_money", price);
  account.SetEquipLevel(equip, sub_type, level);
  Did(account, deeds::kStrengthenEquip);
  answer.Set("main_equip_sn", equip.sn);
}

RULE(ForgingEquipHandler) {
  // kNormal and kMaster take the same path below. kGold alone pays in game_gold and reads the
  // other percentage.
  enum { kNormal = 1, kMaster = 2, kGold = 3 };
  const int sub_type = ask.Number("sub_type"), type = ask.Number("forging_type", kNormal, kGold);
  auto& equip = account.Equip(ask.Text("main_equip_sn"), sub_type);
  const int most = Constant("equip_forging_max");
  Need(equip.forging < most, "ERR_LIMIT_REACHED");
  // The row is that of the present forging value, so the price has to be looked up before Forge()
  // changes it.
  const auto& price = kForgingPrices.Get(&t_strengthen_forging_equip::forging, equip.forging);
  // Stones and money go before the luck is drawn, so a failure costs as much as a success.
  account.Pay("forging_stones", price.cost_stones);
  account.Pay(type == kGold ? "game_gold" : "game_money", type == kGold ? price.cost_gold : price.cost_money);
  const bool takes = account.Luck(Constant(type == kGold ? "master_refining_percent" : "normal_refining_percent"));
  // Draw() leaves out its upper bound, so this gains 1 to 3. The rest up to the maximum caps it:
  // at 19 of 20 a draw of 3 still adds 1. The check above makes sure that at least 1 is left.
  if (takes) account.Forge(equip, sub_type, std::min(account.Draw(1, 4), most - equip.forging));
  answer.Set("main_equip_sn", equip.sn);
  answer.Set("is_success", takes ? 1 : 0);
  Did(account, deeds::kPolish);
}

RULE(EnchantingEquipHandler) {
  const int sub_type = ask.Number("sub_type");
  auto& equip = account.Equip(ask.Text("main_equip_sn"), sub_type);
  const auto& oil = kItems.Get(&t_item_data::guid, engine::ToInt(ask.Text("main_enchanting_id")));
  // The id comes from the request and could name another kind of item, so its type is checked
  // before anything is paid or taken.
  Need(oil.sub_type == ITEM_TYPE::ENCHANT, "ERR_NOT_ALLOWED");
  account.Pay("game_money", kEnchantingPrice);
  account.Take(oil.guid, 1);
  account.Enchant(equip, sub_type, oil.guid);
  answer.Set("main_equip_sn", equip.sn);
  answer.Set("sub_type", sub_type);
  answer.Set("main_enchanting_id", std::to_string(oil.guid));
}

// Dust, pieces and spare equipment become its stars.
RULE(StarUpEquipHandler) {
  const int sub_type = ask.Number("sub_type");
  auto& equip = account.Equip(ask.Text("main_equip_sn"), sub_type);
  const auto sns = ask.Texts("item_sns");
  const auto types = ask.Numbers("item_types"), numbers = ask.Numbers("item_numbers");
  // The lists are read by a common index below, so they must be equally long.
  if (sns.size() != types.size() || sns.size() != numbers.size()) throw WrongRequest("the three lists do not fit");
  int exp = 0;
  for (std::size_t i = 0; i < sns.size(); ++i) {
    // Equipment counts once, whatever its entry in item_numbers says. Other things are taken in
    // that quantity.
    if (types[i] >= ITEM_TYPE::WEAPON && types[i] <= ITEM_TYPE::ACC) {
      Need(sns[i] != equip.sn, "ERR_NOT_ALLOWED");
      // The definition has to be read before DropEquip(), while the piece can still be looked up.
      exp += DefinitionOf(account.Equip(sns[i], types[i])).int_tag;
      account.DropEquip(sns[i], types[i]);
    } else {
      const auto& item = kItems.Get(&t_item_data::guid, account.ItemOf(sns[i]));
      // Three pieces with a rank_tag of 10 give 30; for other items int_tag takes that part.
      exp += numbers[i] * (item.item_type == ITEM_TYPE::PIECE ? item.rank_tag : item.int_tag);
      account.Take(item.guid, numbers[i]);
    }
  }
  // The fee depends on the rank of what is raised, not of what it eats: 200 points at 5 each cost
  // 1000.
  account.Pay("game_money", exp * kStarPrices.Get(&t_star_up_equip_money_data::rank, DefinitionOf(equip).rank).money);

  const int before = equip.star;
  account.GainEquipStarExp(equip, sub_type, exp);
  Need(exp > 0 || equip.star > before, "ERR_NOT_ENOUGH");  // a star may be paid for and have waited for its level
  Did(account, deeds::kEquipStar);
  answer.Set("main_equip_sn", equip.sn);
  answer.Set("sub_type", sub_type);
}

// Artifacts eat others.
RULE(StrengthenArtifactHandler) {
  auto& artifact = account.Equip(ask.Text("main_equip_sn"), ITEM_TYPE::EQUIP_ARTIFACT);
  Need(artifact.equip_level < Constant("equip_artifact_max_lv"), "ERR_LIMIT_REACHED");
  int exp = 0, price = 0;
  for (const auto& sn : ask.Texts("sub_sns")) {
    if (sn == "0") continue;  // an empty place
    Need(sn != artifact.sn, "ERR_NOT_ALLOWED");
    const auto& food = account.Equip(sn, ITEM_TYPE::EQUIP_ARTIFACT);
    const auto& item = DefinitionOf(food);
    // Such an item is worth a fixed int_tag, and id_tag is its price for one point: 100 points at
    // 3 cost 300.
    if (item.sub_type == ITEM_TYPE::ARTIFACT_EXP) {
      exp += item.int_tag;
      price += item.id_tag * item.int_tag;
    } else {
      const auto& worth = kFood.Get(&t_strengthen_data_artifact::rank, DefinitionOf(artifact).rank,
                                    &t_strengthen_data_artifact::sub_rank, item.rank);
      // Part of what the eaten one had gained passes on, rounded down: 50 of its own, 80 percent
      // and a strengthen_exp of 99 make 50 + 79 = 129.
      const int gained = worth.exp + worth.inherit_exp * food.strengthen_exp / 100;
      exp += gained;
      price += worth.money * gained;
    }
    // `food` is read up to here, so the drop comes last.
    account.DropEquip(sn, ITEM_TYPE::EQUIP_ARTIFACT);
  }
  account.Pay("game_money", price);
  account.GainArtifactExp(artifact, exp);
  answer.Set("main_equip_sn", artifact.sn);
}

}  // namespace peer
