// Training rooms, evolution, magic weapons and the master level.
#include "peer/Rule.h"
#include "peer/Tables.h"
#include "peer/rules/missions.h"
#include "peer/rules/teams.h"

namespace peer {

namespace {

// Raises the master level, trains and evolves heroes, and opens and refines magic weapons. The
// handlers look up the next step in static tables, check what it asks, and change the stored rows.
// Evolution goes in rounds: six slots are filled to the limit of the current level, then the level
// rises and sets a new limit. Weapons need an order of calls: MW_CheckUnlockHandler records
// progress, MW_UnlockHandler opens a weapon on that record and creates its values, and only then
// can these be refined or a refinement be taken back.
const Table<t_master_level_data> kMasterLevels("GetStaticTable_Basic", "master_level_data_rows");
const Table<t_evolution_slot> kEvolutions("GetStaticTable_Character", "evolution_slot_rows");
const Table<t_evolution_slot_cost> kSlotPrices("GetStaticTable_Character", "evolution_slot_cost_rows");
const Table<t_evolution_character_data> kForms("GetStaticTable_Character", "evolution_character_data_rows");
const Table<t_evolution_cost_data> kFormPrices("GetStaticTable_Character", "evolution_cost_data_rows");
const Table<t_game_evolution_data> kEvolutionConstants("GetStaticTable_Character", "game_evolution_data_rows");
const Table<t_magic_weapon_unlock_data> kLines("GetStaticTable_Basic", "magic_weapon_unlock_data_rows");
const Table<t_magic_weapon_cost_data> kWeaponPrices("GetStaticTable_Basic", "magic_weapon_cost_data_rows");
const Table<t_magic_weapon_values_limit> kWeaponLimits("GetStaticTable_Basic", "magic_weapon_values_limit_rows");

}  // namespace

// ---- The master level

RULE(ConfirmAccountMasterLevelUpHandler) {
  auto& master = *account.Get<AccountData>().account_master_level;
  // No row for lv + 1 means that the top is reached; the null pointer must be refused before next
  // is used.
  const auto* const next = kMasterLevels.Find(&t_master_level_data::lv, master.lv + 1);
  Need(next, "ERR_LIMIT_REACHED");
  // add_exp is compared but not spent, so the thresholds are totals. With 620 earned and 500
  // asked, the level rises, exp becomes 500 and add_exp stays 620.
  Need(master.add_exp >= next->add_exp, "ERR_NOT_ENOUGH");
  account.Pay("game_money", next->game_money);
  account.Pay("master_points", next->master_points);
  ++master.lv;
  master.exp = next->add_exp;
  // Comes after the level has risen, because MightFromHouse looks up its points by lv.
  CountMight(account);
  answer.Set("account_master_level", master);
}

// ---- Training rooms

constexpr int kTrainingHours = 8;
constexpr int kImpatience = 20;  // in Gold Leaf, as the window says

// Eight hours bring about as much as eight fights.
static int TrainingExp(int level) { return kTrainingHours * (100 + 10 * level); }

RULE(TrainingRoomInHandler) {
  const int room = ask.Number("room_id", 1, 4);
  const auto& hero = account.Hero(ask.Text("char_sn"));
  auto& rooms = account.Get<Warehouse>().account_training_room_rows;
  // A row exists only while its room is occupied, so one pass shows both that the room is free and
  // that the hero trains nowhere else.
  for (const auto& other : rooms) Need(other->room_id != room && other->char_sn != hero.sn, "ERR_ALREADY_DONE");
  const auto end = account.TimeText(account.Now() + kTrainingHours * 3600);
  rooms.push_back(MakeRow(t_account_training_room{account.guid(), room, hero.sn, account.Today(), end}));
  account.Log("training-room", account.guid(), room, hero.sn, account.Today(), end);
}
RULE(TrainingRoomOutHandler) {
  const int room_id = ask.Number("room_id");
  auto& hero = account.Hero(ask.Text("char_sn"));
  auto& rooms = *account.Get<Warehouse>().account_training_room_rows;
  const auto room = std::ranges::find_if(rooms, [&](auto& row) { return row->room_id == room_id; });
  // Room and hero must belong together, or one hero could collect what another has trained.
  Need(room != rooms.end() && (*room)->char_sn == hero.sn, "ERR_NOT_FOUND");
  // Leaving early costs the same whether a minute or seven hours are missing, and still brings the
  // full experience.
  if (account.Now() < Account::Time((*room)->out_time)) {
    Need(ask.Number("use_gold", 0, 1), "ERR_NOT_OPEN");
    account.Pay("game_gold", kImpatience);
  }
  rooms.erase(room);
  // The row is erased by now, so the room is named by the number asked for and not through the
  // iterator.
  account.Log("training-room", account.guid(), room_id, "0", "", "");
  // The level at leaving counts: at level 10 this is 8 * (100 + 10 * 10) = 1600.
  account.GainHeroExp(hero, TrainingExp(hero.level));
}

// ---- Evolution

namespace {

// Rows come into being when they are first asked for, one per hero in evo_rows and one per hero
// and slot in slot_rows.
struct Evolutions : LoginAnswer {
  RECORD(Evolutions, LoginAnswer)
  static constexpr auto kAnswers = "EVO_GetAccountEvoDataHandler";
  FIELD(Rows<t_account_warehouse_char_evo>, evo_rows);
  FIELD(Rows<t_account_warehouse_char_evo_slot>, slot_rows);
};

// Creates a missing row at level 0, so callers need no case for a new hero. What they change
// through the returned Row stays in the record.
Row<t_account_warehouse_char_evo> EvolutionOf(Account& account, const std::string& sn) {
  auto& rows = account.Get<Evolutions>().evo_rows;
  for (const auto& row : rows) {
    if (row->char_sn == sn) return row;
  }
  rows.push_back(MakeRow(t_account_warehouse_char_evo{sn, 0}));
  return rows->back();
}
Row<t_account_warehouse_char_evo_slot> SlotOf(Account& account, const std::string& sn, int order) {
  auto& rows = account.Get<Evolutions>().slot_rows;
  for (const auto& row : rows) {
    if (row->char_sn == sn && row->slot_order == order) return row;
  }
  rows.push_back(MakeRow(t_account_warehouse_char_evo_slot{sn, order, 0}));
  return rows->back();
}
// The limit hangs on the hero's evolution level and not on the slot, so it is the same for all
// six.
int SlotLimit(Account& account, const std::string& sn) {
  return kEvolutions.Get(&t_evolution_slot::evo_level, EvolutionOf(account, sn)->evo_level).slot_max_level;
}
int Constant(const char* name) { return kEvolutionConstants.Get(&t_game_evolution_data::_name, name)._value; }

}  // namespace

RULE(EVO_SlotUpHandler) {
  const auto& hero = account.Hero(ask.Text("char_sn"));
  const auto slot = SlotOf(account, hero.sn, ask.Number("slot_order", 1, 6));
  Need(hero.level >= Constant("evo_char_level"), "ERR_LEVEL_TOO_LOW");
  Need(slot->slot_level < SlotLimit(account, hero.sn), "ERR_LIMIT_REACHED");
  // The price stands at the level being reached, hence the increment first: going from 3 to 4 pays
  // the row for 4.
  const auto& price = kSlotPrices.Get(&t_evolution_slot_cost::slot_level, ++slot->slot_level);
  account.Pay(price.slot_cost_type, price.slot_cost_value);
  answer.Set("data_rows", std::vector{slot});
}
// Each slot once, as far as the Dew lasts.
RULE(EVO_SlotAllUpHandler) {
  const auto& hero = account.Hero(ask.Text("char_sn"));
  Need(hero.level >= Constant("evo_char_level"), "ERR_LEVEL_TOO_LOW");
  std::vector<Row<t_account_warehouse_char_evo_slot>> raised;
  for (int order = 1; order <= 6; ++order) {
    const auto slot = SlotOf(account, hero.sn, order);
    if (slot->slot_level >= SlotLimit(account, hero.sn)) continue;
    const auto& price = kSlotPrices.Get(&t_evolution_slot_cost::slot_level, slot->slot_level + 1);
    // Asks before paying, so a slot that is too dear is passed over instead of ending the request;
    // a later one at a lower level may cost less. With 250 in hand and 100 asked for each, slots 1
    // and 2 rise.
    if (account.Amount(price.slot_cost_type) < price.slot_cost_value) continue;
    account.Pay(price.slot_cost_type, price.slot_cost_value);
    ++slot->slot_level;
    raised.push_back(slot);
  }
  // Also met when all six slots are at their limit, not only when means are short.
  Need(!raised.empty(), "ERR_NOT_ENOUGH");
  answer.Set("data_rows", raised);
}
RULE(EVO_LevelUpHandler) {
  const auto& hero = account.Hero(ask.Text("char_sn"));
  const auto evolution = EvolutionOf(account, hero.sn);
  Need(evolution->evo_level < Constant("evo_max_level"), "ERR_LIMIT_REACHED");
  // Must run before evo_level rises below: SlotLimit reads that level and would otherwise ask for
  // the limit of the next one.
  for (int order = 1; order <= 6; ++order) {
    Need(SlotOf(account, hero.sn, order)->slot_level >= SlotLimit(account, hero.sn), "ERR_NOT_ENOUGH");
  }
  // The hero is measured against the row of the new level: going from 2 to 3 asks for the
  // char_level of row 3.
  Need(hero.level >= kEvolutions.Get(&t_evolution_slot::evo_level, ++evolution->evo_level).char_level,
       "ERR_LEVEL_TOO_LOW");
  answer.Set("data_rows", std::vector{evolution});
}
// The hero takes off the mask and is somebody else.
RULE(EVO_EvolutionHandler) {
  auto& hero = account.Hero(ask.Text("char_sn"));
  Need(EvolutionOf(account, hero.sn)->evo_level >= Constant("evo_condition_level"), "ERR_LEVEL_TOO_LOW");
  const auto& form = kForms.Get(&t_evolution_character_data::cid, hero.cid);
  // An evo_cid of "0" marks a hero without another form.
  Need(form.evo_cid != "0", "ERR_NOT_ALLOWED");
  for (const auto& other : account.Get<Warehouse>().account_warehouse_char_rows) {
    Need(other->cid != form.evo_cid, "ERR_ALREADY_DONE");  // nobody sits at the table twice
  }
  // Form and price are both found by the cid the hero still has, so they are looked up before
  // Unmask.
  const auto& price = kFormPrices.Get(&t_evolution_cost_data::cid, hero.cid);
  account.Take(price.evo_cost_id, price.evo_cost_value);
  account.Unmask(hero, form.evo_cid);
  answer.Set("data_rows", std::vector{hero});
}

// ---- Magic weapons

namespace {

// data_rows holds the weapons shown so far, unlock_rows the state of their conditions, keyed by
// mw_id and value_order.
struct Weapons : LoginAnswer {
  RECORD(Weapons, LoginAnswer)
  static constexpr auto kAnswers = "MW_GetAccountUnlockHandler";
  FIELD(Rows<t_account_magic_weapon>, data_rows);
  FIELD(Rows<t_account_magic_weapon_unlock>, unlock_rows);
};
struct WeaponValues : LoginAnswer {
  RECORD(WeaponValues, LoginAnswer)
  static constexpr auto kAnswers = "MW_GetAccountValuesHandler";
  FIELD(Rows<t_account_magic_weapon_values>, data_rows);
};
// As they were before the last refinement, which the player may still take back.
struct OldWeaponValues {
  RECORD(OldWeaponValues)
  FIELD(std::vector<t_account_magic_weapon_values>, rows);
};

// How far the account is with a condition, and how far it has to be.
std::pair<int, int> Progress(Account& account, const t_magic_weapon_unlock_data& line) {
  enum { kTeamLevel = 1, kChapter, kBackOfChapter, kStars, kHeroStar, kHeroStep, kRank5, kRank6 };
  const auto stars = [&](int chapter) {
    int sum = 0;
    for (const auto& log : account.Get<AccountData>().account_stage_logs) {
      // Chapter 0 stands for the total over chapters below 200, whatever the rank; a single
      // chapter counts only its stages of rank 1.
      if (chapter == 0 ? log->chapter_id < 200 : log->chapter_id == chapter && log->rank_id == 1)
        sum += log->stage_star;
    }
    return sum;
  };
  const auto heroes = [&](auto count) {
    int result = 0;
    for (const auto& hero : account.Get<Warehouse>().account_warehouse_char_rows) result = count(result, *hero);
    return result;
  };
  // Only the last two digits name the chapter, and its back lies 100 higher: 5 means chapter 5 or
  // 105.
  const int chapter = line.unlock_value % 100 + (line.unlock_type == kBackOfChapter ? 100 : 0);
  switch (line.unlock_type) {
    case kTeamLevel:
      return {account.team_level(), line.unlock_value};
    case kChapter:
    case kBackOfChapter: {
      // Full marks are asked for, three stars a stage: a chapter with 10 stages of rank 1 needs
      // 30.
      const auto stages = kStages.All(&t_stage_data::chapter_id, chapter, &t_stage_data::rank_id, 1);
      return {stars(chapter), 3 * static_cast<int>(stages.size())};
    }
    case kStars:
      return {stars(0), line.unlock_value};
    case kHeroStar:
      return {heroes([](int most, auto& hero) { return std::max(most, hero.star); }), line.unlock_value};
    case kHeroStep:
      return {heroes([](int most, auto& hero) { return std::max(most, hero.strengthen); }), line.unlock_value};
    default: {
      // The rank must match exactly, so a hero of rank 6 does not help with the condition for rank
      // 5.
      const int rank = line.unlock_type == kRank5 ? 5 : 6;
      return {heroes([&](int count, auto& hero) { return count + (hero.rank == rank); }), line.unlock_value};
    }
  }
}

}  // namespace

// Adds to the master level's points only those weapon values that give fight points: 300 from the
// level and values of 25 and 40 make 365.
int MightFromHouse(Account& account) {
  int might =
      kMasterLevels.Get(&t_master_level_data::lv, account.Get<AccountData>().account_master_level->lv).fight_points;
  for (const auto& value : account.Get<WeaponValues>().data_rows) {
    if (value->_type == ITEM_EFFECT::FIGHT_POINT) might += value->_value;
  }
  return might;
}

namespace {

// Refuses instead of returning an empty row, so callers may use the result at once.
Row<t_account_magic_weapon> WeaponOf(Account& account, int id) {
  for (const auto& weapon : account.Get<Weapons>().data_rows) {
    if (weapon->mw_id == id) return weapon;
  }
  throw Refusal("ERR_NOT_OPEN");
}
std::vector<Row<t_account_magic_weapon_values>> ValuesOf(Account& account, int id) {
  std::vector<Row<t_account_magic_weapon_values>> values;
  for (const auto& value : account.Get<WeaponValues>().data_rows) {
    if (value->mw_id == id) values.push_back(value);
  }
  return values;
}

}  // namespace

// A weapon is shown once the one before it is the player's.
RULE(MW_CheckUnlockHandler) {
  auto& weapons = account.Get<Weapons>();
  bool reached = true;
  // The lines of a weapon must begin with value_order 1, since that line creates the row which
  // WeaponOf asks for below.
  for (const auto& line : kLines.rows()) {
    const auto is_weapon = [&](const auto& weapon) { return weapon->mw_id == line.mw_id; };
    if (line.value_order == 1 && std::ranges::none_of(weapons.data_rows, is_weapon)) {
      // Here reached still speaks of the weapon before this one. It begins as true, so the first
      // weapon needs no other.
      if (!reached) return;
      weapons.data_rows.push_back(MakeRow(t_account_magic_weapon{account.guid(), line.mw_id, 0}));
    }
    reached = WeaponOf(account, line.mw_id)->_unlock;
    const auto [value, needed] = Progress(account, line);
    t_account_magic_weapon_unlock row{account.guid(), line.mw_id, line.value_order, value, needed, value >= needed};
    const auto old = std::ranges::find_if(weapons.unlock_rows, [&](const auto& known) {
      return known->mw_id == line.mw_id && known->value_order == line.value_order;
    });
    // A fulfilled condition is no longer overwritten and stays so even if the value falls later.
    // Until then each check replaces the row, say 4 of 5 by 5 of 5.
    if (old == weapons.unlock_rows.end()) {
      weapons.unlock_rows.push_back(MakeRow(row));
    } else if (!(*old)->_unlock) {
      **old = row;
    }
  }
}

RULE(MW_UnlockHandler) {
  const int id = ask.Number("mw_id", 1);
  const auto weapon = WeaponOf(account, id);
  Need(!weapon->_unlock, "ERR_ALREADY_DONE");
  std::vector<Row<t_account_magic_weapon_unlock>> conditions;
  for (const auto& condition : account.Get<Weapons>().unlock_rows) {
    if (condition->mw_id != id) continue;
    // Trusts the stored row, so progress made since the last MW_CheckUnlockHandler does not count
    // yet.
    Need(condition->_unlock, "ERR_NOT_OPEN");
    conditions.push_back(condition);
  }
  weapon->_unlock = 1;
  // Each line starts with a value of 0. Refining only changes rows that exist, and the check for
  // _unlock above keeps them from being added twice.
  for (const auto* line : kLines.All(&t_magic_weapon_unlock_data::mw_id, id)) {
    account.Get<WeaponValues>().data_rows.push_back(
        MakeRow(t_account_magic_weapon_values{account.guid(), id, line->value_type, 0}));
  }
  answer.Set("weapon_data_rows", std::vector{weapon});
  answer.Set("unlock_data_rows", conditions);
  answer.Set("values_data_rows", ValuesOf(account, id));
}

// Each time every line moves a little, mostly up. The dearer the practice, the less it goes down.
RULE(MW_SuccinctHandler) {
  const int id = ask.Number("mw_id", 1), mode = ask.Number("cost_type", 1, 3), times = ask.Number("times", 1, 10);
  Need(WeaponOf(account, id)->_unlock, "ERR_NOT_OPEN");
  CountMight(account);  // with the last refinement: nobody tells that it was kept
  for (const auto* price :
       kWeaponPrices.All(&t_magic_weapon_cost_data::mw_id, id, &t_magic_weapon_cost_data::cost_type, mode)) {
    account.Pay(price->_resource_id, price->_value * times);
  }
  auto& old = account.Get<OldWeaponValues>().rows;
  // Only the latest refinement can be taken back.
  old.clear();
  std::vector<t_account_magic_weapon_change_values> changes;
  for (const auto* line : kLines.All(&t_magic_weapon_unlock_data::mw_id, id)) {
    for (const auto& value : ValuesOf(account, id)) {
      if (value->_type != line->value_type) continue;
      old.push_back(*value);
      const auto& limit =
          kWeaponLimits.Get(&t_magic_weapon_values_limit::mw_id, id, &t_magic_weapon_values_limit::team_level,
                            account.team_level(), &t_magic_weapon_values_limit::_type, value->_type);
      int change = 0;
      // The lowest step is 3 * mode - 8: -5, -2 or 1, so mode 3 does not lower a value. The steps
      // are summed before the limits apply.
      for (int i = 0; i < times; ++i) change += account.Draw(3 * mode - 8, 11);
      // With a limit of 100, 96 and a change of 9 end at 100, and 4 is reported; 3 and a change of
      // -5 end at 0. A value already above its limit is not cut down to it.
      const int next = std::clamp(value->_value + change, 0, std::max(limit._value, value->_value));
      changes.push_back({account.guid(), id, line->value_order, next - value->_value});
      value->_value = next;
    }
  }
  answer.Set("change_rows", changes);
  answer.Set("data_rows", ValuesOf(account, id));
}
RULE(MW_SuccinctCancelHandler) {
  const int id = ask.Number("mw_id", 1);
  // Empties the record while reading it, so a second cancel finds nothing to restore. The price
  // paid is not given back.
  for (const auto& old : std::exchange(account.Get<OldWeaponValues>().rows, {})) {
    for (const auto& value : ValuesOf(account, id)) {
      if (old.mw_id == id && value->_type == old._type) value->_value = old._value;
    }
  }
  answer.Set("data_rows", ValuesOf(account, id));
}

}  // namespace peer
