// The account's heroes and what they grow by.
#include <cmath>

#include "peer/Account.h"
#include "peer/Tables.h"
#include "peer/rules/missions.h"

namespace peer {

namespace {

using HeroRow = t_account_warehouse_char;

const Table<t_character_base_value> kValues("GetStaticTable_Character", "character_base_value_rows");
const Table<t_exp_data> kLevels("GetStaticTable_Character", "exp_data_rows");
const Table<t_spell_up_money_set> kSkillPrices("GetStaticTable_Character", "spell_up_money_rows");

constexpr int HeroRow::*kStarSlots[]{&HeroRow::star_up_1, &HeroRow::star_up_2, &HeroRow::star_up_3,
                                     &HeroRow::star_up_4, &HeroRow::star_up_5, &HeroRow::star_up_6};
constexpr int HeroRow::*kSkills[]{&HeroRow::spell_lv_1, &HeroRow::spell_lv_2, &HeroRow::spell_lv_3,
                                  &HeroRow::passive_lv_1, &HeroRow::passive_lv_2};
constexpr int kWorn[]{ITEM_TYPE::WEAPON, ITEM_TYPE::ARMOR, ITEM_TYPE::ACC, ITEM_TYPE::EQUIP_ARTIFACT};

// Rows hold skills and star slots twice, by name and as a list.
void SetStarSlot(HeroRow& hero, std::size_t slot, int value) {
  hero.star_ups[slot] = value;
  hero.*kStarSlots[slot] = value;
}
void SetSkill(HeroRow& hero, std::size_t slot, int level) {
  hero.spell_lvs[slot] = level;
  hero.*kSkills[slot] = level;
}

// The level that costs as much at another rank, or a little more: so the client shows it before a trade.
int SkillAt(int rank, int level, int old_rank) {
  using Price = t_spell_up_money_set;
  const int paid = kSkillPrices.Get(&Price::char_rank, old_rank, &Price::spell_level, level).add_money;
  const auto levels = kSkillPrices.All(&Price::char_rank, rank);
  const auto reached = std::ranges::find_if(levels, [&](auto* price) { return price->add_money >= paid; });
  return reached == levels.end() ? levels.back()->spell_level : (*reached)->spell_level;
}

}  // namespace

HeroRow& Account::Hero(const std::string& sn) {
  for (const auto& hero : Get<Warehouse>().account_warehouse_char_rows) {
    if (hero->sn == sn) return *hero;
  }
  throw Refusal("ERR_NOT_FOUND", "hero " + sn);
}

void Account::GiveHero(const std::string& cid) {
  const auto& definition = kHeroes.Get(&t_character_data::cid, cid);
  auto& heroes = Get<Warehouse>().account_warehouse_char_rows;
  for (const auto& hero : heroes) {
    if (hero->cid != cid) continue;
    const auto& corner = CornerOf(cid);
    const int amount = corner.int_tag / 2;
    Log("+char", hero->sn, cid, definition.rank, "", 0, 1, corner.guid, amount);
    return Give(corner.guid, amount);
  }

  const auto hero = MakeRow<HeroRow>();
  hero->sn = NewSerial();
  hero->guid = guid();
  hero->cid = cid;
  hero->rank = definition.rank;
  hero->level = 1;
  hero->dmg_float_down = 95;
  hero->dmg_float_up = 105;
  hero->karma_lv_1 = hero->karma_lv_2 = hero->karma_lv_3 = hero->karma_lv_4 = 1;
  for (std::size_t slot = 0; slot < std::size(kSkills); ++slot) SetSkill(*hero, slot, 1);
  heroes.push_back(hero);
  new_heroes_.push_back(hero);
  Log("+char", hero->sn, cid, hero->rank, "", 0, 0, 0, 1);
  Measure(*hero);
}

void Account::DropHero(const std::string& sn) {
  Hero(sn);
  auto& house = Get<Warehouse>();
  for (const int sub_type : kWorn) {
    for (const auto& equip : Equips(sub_type)) {
      if (equip->equip_char_sn == sn) TakeOff(*equip, sub_type);
    }
  }
  for (const auto& team : house.account_team_rows) {
    team->BuildTeamSns();
    if (team->CheckInTeam(sn)) team->RemoveCharSn(team->GetCharPos(sn));
  }
  std::erase_if(*house.account_warehouse_char_rows, [&](const auto& hero) { return hero->sn == sn; });
  Log("-char", sn);
}

int Account::HeroLevelLimit() {
  return std::min(team_level(), kConstants.Get(&t_game_cost_data::_name, "char_level_max")._value);
}

void Account::GainHeroExp(HeroRow& hero, int exp) {
  const auto level = [&](int number) { return kLevels.Find(&t_exp_data::rank, hero.rank, &t_exp_data::level, number); };
  hero.add_exp += exp;
  const auto* next = level(hero.level + 1);
  while (next && hero.add_exp >= next->add_exp && hero.level < HeroLevelLimit()) {
    ++hero.level;
    next = level(hero.level + 1);
  }
  // Who may not rise any more stays just below the next level.
  if (next) hero.add_exp = std::min(hero.add_exp, next->add_exp - 1);
  Log("char+exp", hero.sn, "", "", hero.add_exp, "", hero.level);
  Measure(hero);
}

void Account::FillStarSlot(HeroRow& hero, int slot) {
  SetStarSlot(hero, slot - 1, 1);
  Log("star-up-char", hero.sn, slot, 1);
  Measure(hero);
}
void Account::RaiseStar(HeroRow& hero) {
  ++hero.star;
  for (std::size_t slot = 0; slot < std::size(kStarSlots); ++slot) SetStarSlot(hero, slot, 0);
  Log("star-up-char", hero.sn, 0, 0);
  Measure(hero);
}

void Account::RaiseSkill(HeroRow& hero, int slot) {
  SetSkill(hero, slot - 1, hero.spell_lvs[slot - 1] + 1);
  Log("str-spell", hero.sn, slot);
  Measure(hero);
}

void Account::Strengthen(HeroRow& hero) {
  ++hero.strengthen;
  hero.magic_piece_usage = 0;
  Log("str-char", hero.sn);
  Measure(hero);
}
void Account::UseMagicPieces(HeroRow& hero, int amount) {
  hero.magic_piece_usage += amount;
  Log("refresh-magic-pieces", hero.sn, hero.magic_piece_usage);
}

int Account::SpentCorners(const HeroRow& hero) {
  int corners = 0;
  for (const auto* step : kSteps.All(&t_strengthen_data_char::rank, hero.rank)) {
    if (step->strengthen >= 1 && step->strengthen < hero.strengthen) corners += step->pieces;
  }
  return corners;
}

void Account::ResetHero(HeroRow& hero) {
  hero.strengthen = std::min(hero.strengthen, 1);
  hero.level = 1;
  hero.add_exp = hero.star = 0;
  for (std::size_t slot = 0; slot < std::size(kStarSlots); ++slot) SetStarSlot(hero, slot, 0);
  for (std::size_t slot = 0; slot < std::size(kSkills); ++slot) SetSkill(hero, slot, 1);
  Log("recasting-char", hero.sn);
  UseMagicPieces(hero, -hero.magic_piece_usage);  // the next step takes them again
  Measure(hero);
}

// He is on his first step again; the corners of the others come back, as his new ones.
void Account::Unmask(HeroRow& hero, const std::string& cid) {
  const int rank = kHeroes.Get(&t_character_data::cid, cid).rank;
  if (const int corners = SpentCorners(hero)) Give(CornerOf(cid).guid, corners);
  for (std::size_t slot = 0; slot < std::size(kSkills); ++slot) {
    SetSkill(hero, slot, SkillAt(rank, hero.spell_lvs[slot], hero.rank));
  }
  hero.cid = cid;
  hero.rank = rank;
  hero.strengthen = 1;
  hero.magic_piece_usage = 0;
  Measure(hero);
}

// What was paid for skills counts: each hero reaches what he has of it for himself.
void Account::TradeTraining(HeroRow& one, HeroRow& other) {
  std::swap(one.level, other.level);
  std::swap(one.add_exp, other.add_exp);
  std::swap(one.star, other.star);
  for (std::size_t slot = 0; slot < std::size(kStarSlots); ++slot) {
    const int filled = one.star_ups[slot];
    SetStarSlot(one, slot, other.star_ups[slot]);
    SetStarSlot(other, slot, filled);
  }
  for (std::size_t slot = 0; slot < std::size(kSkills); ++slot) {
    const int learned = SkillAt(other.rank, one.spell_lvs[slot], one.rank);
    SetSkill(one, slot, SkillAt(one.rank, other.spell_lvs[slot], other.rank));
    SetSkill(other, slot, learned);
  }
  Measure(one);
  Measure(other);
}

// As content/tables/README.md says.
void Account::Weigh(HeroRow& hero, int gear) {
  const auto& values = kValues.Get(&t_character_base_value::cid, hero.cid);
  const auto* const step =
      kSteps.Find(&t_strengthen_data_char::rank, hero.rank, &t_strengthen_data_char::strengthen, hero.strengthen);
  const auto pledges = std::ranges::count_if(kStarSlots, [&](auto slot) { return hero.*slot > 0; });
  int learned_and_worn = gear / 6;
  for (const auto skill : kSkills) learned_and_worn += hero.*skill;
  const auto points_at = [&](int level) {
    const double growth = (level - 1) * (1 + (step ? step->up_gap_value : 0) / 10.0) / 100;
    const double health = values.hp + values.hp_gap * growth, attack = values.atk + values.atk_gap * growth;
    const double folds = hero.star + pledges / 12.0;  // half of the next one is in its six pledges, half comes with it
    const double body = (health / 10 + attack / 2) * (1 + folds / 10);
    return static_cast<int>(std::lround(body)) + learned_and_worn;
  };
  hero.fight_points = points_at(hero.level);
  hero.next_fight_points = points_at(hero.level + 1);
  hero.skill_fight_points = hero.fight_points / 3;
}
void Account::Measure(HeroRow& hero) {
  int gear = 0;
  for (const int sub_type : kWorn) {
    for (const auto& equip : Equips(sub_type)) gear += equip->equip_char_sn == hero.sn ? equip->fight_points : 0;
  }
  const int before = hero.fight_points;
  Weigh(hero, gear);
  if (hero.fight_points == before) return;
  Log("update-char-fight-points", hero.sn, hero.fight_points, hero.skill_fight_points, hero.next_fight_points);
  CountMight(*this);
}

}  // namespace peer
