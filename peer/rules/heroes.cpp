// Heroes come, grow, learn and dress.

#include "peer/Rule.h"
#include "peer/Tables.h"
#include "peer/rules/missions.h"

namespace peer {

namespace {

const Table<t_spell_up_money_set> kSkillPrices("GetStaticTable_Character", "spell_up_money_rows");
const Table<t_star_up_set> kStars("GetStaticTable_Character", "star_up_set_rows");
const Table<t_market_exchange_hero_data> kCornerPrices("GetMarketShopDataHandler", "market_exchange_hero_data");

// Paying 3 of hero_exp gives the hero 3 * 100 = 300 points.
constexpr int kExpOfLesson = 100;

const t_character_data& DefinitionOf(const t_account_warehouse_char& hero) {
  return kHeroes.Get(&t_character_data::cid, hero.cid);
}
// The row depends on the hero's rank, the talent in his definition and his present strengthen
// value. A row that asks for no pieces ends the ladder, so both rules that call this refuse there.
const t_strengthen_data_char& NextStep(const t_account_warehouse_char& hero) {
  using Step = t_strengthen_data_char;
  const auto& step =
      kSteps.Get(&Step::rank, hero.rank, &Step::talent, DefinitionOf(hero).talent, &Step::strengthen, hero.strengthen);
  Need(step.pieces > 0, "ERR_LIMIT_REACHED");
  return step;
}

}  // namespace

RULE(HeroExpLevelUpCharHandler) {
  auto& hero = account.Hero(ask.Text("now_char_sn"));
  const int lessons = ask.Number("now_hero_exp", 1);
  Need(hero.level < account.HeroLevelLimit(), "ERR_LIMIT_REACHED");
  account.Pay("hero_exp", lessons);
  account.GainHeroExp(hero, kExpOfLesson * lessons);
  answer.Set("now_char_sn", hero.sn);
}

RULE(StrengthenCharHandler) {
  auto& hero = account.Hero(ask.Text("main_char_sn"));
  // Looked up before Strengthen changes the hero, so the money, the pieces and the master_exp
  // below all belong to the same step.
  const auto& step = NextStep(hero);
  account.Pay("game_money", step.money);
  account.Take(CornerOf(hero.cid).guid, step.pieces);
  account.Strengthen(hero);
  account.GainMasterExp(step.master_exp);
  answer.Set("main_char_sn", hero.sn);
  answer.Set("is_success", 1);
}

// Blank corners of his rank become his.
RULE(ChangeMagicPiecesHandler) {
  auto& hero = account.Hero(ask.Text("char_sn"));
  const auto& blank = kItems.Get(&t_item_data::guid, ask.Number("magic_piece_id"));
  Need(blank.sub_type == ITEM_TYPE::MAGIC_PIECE && blank.rank == hero.rank, "ERR_NOT_ALLOWED");
  const auto& step = NextStep(hero);
  const int corner = CornerOf(hero.cid).guid;
  // With total_tag up to ten go at once: of 14 blanks 10 are wanted, of 4 only 4. Without it the
  // wish is for one, and Take has to find it.
  const int wanted = ask.Number("total_tag", 0, 1) ? std::min(10, account.Count(blank.guid)) : 1;
  // The smallest of three limits counts: the wish, the corners still missing for the next step,
  // and what is left of the step's magic_piece_limit. Wanting 10 with 24 of 30 corners and 5 of 20
  // used gives min(10, 6, 15) = 6.
  const int amount =
      std::min({wanted, step.pieces - account.Count(corner), step.magic_piece_limit - hero.magic_piece_usage});
  // Zero or less comes from having enough corners already, from a used up limit, or from total_tag
  // without a single blank.
  Need(amount > 0, "ERR_LIMIT_REACHED");
  account.Take(blank.guid, amount);
  account.Give(corner, amount);
  account.UseMagicPieces(hero, amount);
}

RULE(StrengthenSpellHandler) {
  auto& hero = account.Hero(ask.Text("char_sn"));
  const int slot = ask.Number("spell_pos", 1, 3);
  // Slots count from 1, the array from 0. The level is copied, so that level + 1 in the answer
  // still counts from before the raise.
  const int level = hero.spell_lvs[slot - 1];
  // A skill may reach the hero's level but not pass it: at hero level 20 a skill goes from 19 to
  // 20 and then stops.
  Need(level < hero.level, "ERR_LEVEL_TOO_LOW");
  const auto& price =
      kSkillPrices.Get(&t_spell_up_money_set::char_rank, hero.rank, &t_spell_up_money_set::spell_level, level);
  account.Pay("spell_points", 1);
  account.Pay("game_money", price.money);
  account.RaiseSkill(hero, slot);
  Did(account, deeds::kPractise);
  account.GainMasterExp(price.master_exp);
  answer.Set("char_sn", hero.sn);
  answer.Set("spell_pos", slot);
  answer.Set("spell_lv", level + 1);
}

RULE(ChangePieceToCharHandler) {
  const auto& corner = kItems.Get(&t_item_data::guid, account.ItemOf(ask.Text("piece_sn")));
  Need(corner.sub_type == ITEM_TYPE::CHAR_PIECE, "ERR_NOT_ALLOWED");
  // The corner's own item row tells how many are needed (int_tag) and which hero they make
  // (string_tag).
  account.Take(corner.guid, corner.int_tag);
  account.GiveHero(corner.string_tag);
}

RULE(CharPieceToHeroPointsHandler) {
  const auto sns = ask.Texts("piece_sns");
  std::vector<int> numbers;
  if (ask.Has("numbers")) {
    numbers = ask.Numbers("numbers");
  } else {  // whole stacks
    // Filled in the order of sns, because the loop below pairs sns[i] with numbers[i].
    for (const auto& sn : sns) numbers.push_back(account.Count(account.ItemOf(sn)));
  }
  if (sns.size() != numbers.size()) throw WrongRequest("piece_sns and numbers do not fit");
  int points = 0, money = 0;
  for (std::size_t i = 0; i < sns.size(); ++i) {
    const auto& corner = kItems.Get(&t_item_data::guid, account.ItemOf(sns[i]));
    Need(corner.sub_type == ITEM_TYPE::CHAR_PIECE, "ERR_NOT_ALLOWED");
    account.Take(corner.guid, numbers[i]);
    const auto& price = kCornerPrices.Get(&t_market_exchange_hero_data::crank, corner.rank);
    points += numbers[i] * price.points_base;
    money += numbers[i] * price.money_base;
  }
  account.Gain("hero_points", points);
  account.Gain("game_money", money);
  answer.Set("piece_sns", sns);
  answer.Set("numbers", numbers);
  answer.Set("add_heroPoints", points);
}

RULE(AccountWareHouseEquipHandler) {
  auto& hero = account.Hero(ask.Text("char_sn"));
  const int sub_type = ask.Number("equip_sub_type");
  auto& equip = account.Equip(ask.Text("equip_sn"), sub_type);
  // The lookup above relies on the sub_type that the request names, so it is compared with the one
  // in the item table.
  Need(kItems.Get(&t_item_data::guid, equip.equip_id).sub_type == sub_type, "ERR_NOT_ALLOWED");
  constexpr int kPlaces[]{ITEM_TYPE::WEAPON, ITEM_TYPE::ARMOR, ITEM_TYPE::ACC, ITEM_TYPE::ATK_ARTIFACT,
                          ITEM_TYPE::DEF_ARTIFACT};
  const int pos = ask.Number("equip_pos", 1, 5);
  // A place takes one kind only, in the order of kPlaces: place 1 a weapon, place 5 a
  // DEF_ARTIFACT.
  Need(kPlaces[pos - 1] == sub_type, "ERR_NOT_ALLOWED");
  if (ask.Number("take_off", 0, 1)) {
    account.TakeOff(equip, sub_type);
  } else {
    // First the place is cleared, then the equipment is taken from whoever wears it, and only then
    // is it put on. An equip_char_sn of "0" means that nobody wears it.
    if (auto* const worn = account.Worn(hero, sub_type, pos)) account.TakeOff(*worn, sub_type);
    if (equip.equip_char_sn != "0") account.TakeOff(equip, sub_type);
    account.Wear(equip, sub_type, pos, hero);
  }
  answer.Set("char_sn", hero.sn);
}

// Slots 1 to 6 are filled one by one, -1 is all that can be; 0 is the star that six of them bring.
RULE(StarUpCharHandler) {
  auto& hero = account.Hero(ask.Text("main_char_sn"));
  const int slot = ask.Number("item_slot", -1, 6);
  // Chosen by the star before any raise, so now_master_exp further down still belongs to the star
  // he leaves.
  const auto& star =
      kStars.Get(&t_star_up_set::type_id, DefinitionOf(hero).star_up_type, &t_star_up_set::now_star, hero.star);
  const auto is_empty = [&](int i) { return hero.star_ups[i - 1] == 0; };
  // Checks nothing itself: callers must have made sure that the slot is empty and the hero ripe
  // for it.
  const auto fill = [&](int i) {
    account.Take(star.item_ids[i - 1], star.numbers[i - 1]);
    account.FillStarSlot(hero, i);
    account.GainMasterExp(star.master_exp[i - 1]);
  };
  const auto is_ripe = [&](int i) { return hero.level >= kItems.Get(&t_item_data::guid, star.item_ids[i - 1]).id_tag; };
  if (slot > 0) {
    Need(is_empty(slot), "ERR_ALREADY_DONE");
    Need(is_ripe(slot), "ERR_LEVEL_TOO_LOW");
    fill(slot);
  } else if (slot < 0) {
    for (int i = 1; i <= 6; ++i) {
      // Counted anew for each slot because fill takes items away. If slots 1 and 2 both want 3 of
      // one item and 5 are there, slot 1 is filled and slot 2 sees only 2. Filling nothing is no
      // error.
      if (is_empty(i) && is_ripe(i) && account.Count(star.item_ids[i - 1]) >= star.numbers[i - 1]) fill(i);
    }
  } else {
    for (int i = 1; i <= 6; ++i) Need(!is_empty(i), "ERR_NOT_ENOUGH");
    account.RaiseStar(hero);
    Did(account, deeds::kHeroStar);
    account.GainMasterExp(star.now_master_exp);
  }
  answer.Set("main_char_sn", hero.sn);
  answer.Set("item_slot", slot);
}

}  // namespace peer
