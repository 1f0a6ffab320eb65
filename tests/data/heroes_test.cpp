/*
 * Checks how definitions, value tables and owned heroes combine into names, attributes, fight data
 * and bonuses. Most tests set up the definitions first, then the tables and heroes that refer to
 * them by cid, and last ask the getters, which look all of it up in the shared tables of
 * GameDataSystem. Rows are shared as well: a test that keeps a hero's row can change it later, and
 * the next getter sees the change. Unknown heroes, repeated rows and slots out of range are tried
 * along with the normal cases, since the getters answer them with zeros, empty values or null.
 */
#include "game/app/GameGlobalMode.h"
#include "game/battle/CharData.h"
#include "game/data/GameDataSystem_account.h"
#include "game/data/GameDataSystem_heroes.h"
#include "game/data/GameDataSystem_items.h"
#include "game/data/GameDataSystem_tables.h"
#include "game/data/GameDataSystem_teams.h"
#include "game/data/GameDataSystem_warehouse.h"
#include "game/data/LanguageStringTable.h"
#include "game/data/records/settings.h"
#include "tests/data/Store.h"

using namespace GameDataSystem;

namespace {

// Fields not named here keep their defaults; tests set group, spells or growth type on the
// returned row where they need them.
t_character_data Hero(const std::string& cid, int rank, const std::string& name = "") {
  return {.cid = cid, .rank = rank, .c_name = name};
}

TEST_F(Store, KnowsHeroesByTheirFirstRow) {
  LanguageStringTable::m_StringDict = {
      {"CHAR_RANK_COLOR_BLUE", {"[blue]"}}, {"CHAR_RANK_COLOR_RED", {"[red]"}}, {"CHARACTER_24_LEVEL", {"Lv."}}};
  // H1 comes with the ranks 3, 5 and 2. Its first row is the definition, while the info entry
  // spans all three, from 2 to 5.
  SetupCharacterDef(Rows<t_character_data>({Hero("H1", 3, "Ann"), Hero("H2", 7, "Bob"), Hero("H1", 5, "Ann V"),
                                            Hero("H1", 2, "Ann II"), Hero("H3", 6, "Cy")}));
  EXPECT_EQ(GetCharacterDefList().size(), 3u);
  // The key is cut at the dash, so the 5 does not pick the rank 5 row. A key with nothing before
  // the dash finds no hero.
  EXPECT_EQ(GetCharacterDef("H1-5")->rank, 3);
  EXPECT_EQ(GetCharacterDef("H1-5"), GetCharacterDef("H1"));
  EXPECT_FALSE(GetCharacterDef("-H1"));
  EXPECT_FALSE(GetCharacterDef(""));
  EXPECT_EQ(m_character_data_info.at("H1")->rank_min, 2);
  EXPECT_EQ(m_character_data_info.at("H1")->rank_max, 5);
  EXPECT_EQ(GetCharacterName("H1"), "Ann");

  // The colour follows the rank in the definition: 3 is blue, 6 is red, and 7 gets none. The
  // number passed in is shown as a level, and 0 leaves that part out.
  EXPECT_EQ(GetCharNameColorByCidAndRank("H1", 0), "[blue]Ann");
  EXPECT_EQ(GetCharNameColorByCidAndRank("H3", 12), "[red]Lv.12 Cy");
  EXPECT_EQ(GetCharNameColorByCidAndRank("H2", 0), "Bob");
  // Failures come back as text: one for a cid without a definition, another for an empty cid.
  EXPECT_EQ(GetCharNameColorByCidAndRank("H4", 0), "t_character_data Error");
  EXPECT_EQ(GetCharNameColorByCidAndRank("", 0), "input cid Error");
}

TEST(HeroGrowth, FollowsLevelAndStrength) {
  // Growth per level is gap / 100, plus that times up_gap over the whole quotient gap / base. For
  // 100, 250 and 4 this is 2.5 + 2.5 * 4 / 2 = 7.5, and two levels above the first give 100 + 15 =
  // 115. Fractions are cut, so 1029.7 becomes 1029, and a level below 1 counts as 1. With base 0
  // the quotient counts as 1: 1 + 1 * 2 = 3.
  struct {
    int base, gap, up_gap, level, value;
    float growth;
  } const cases[] = {
      {1000, 1500, 0, 1, 1000, 15},
      {1000, 1500, 0, 10, 1135, 15},
      {1000, 1500, 20, 10, 3835, 315},
      {100, 250, 4, 3, 115, 7.5f},
      {1000, 30, 0, 100, 1029, 0.3f},
      {1000, 1500, 20, -5, 1000, 315},
      {0, 100, 2, 2, 3, 3},                      // nothing to divide by
      {-1, INT_MIN, 0, 1, -1, INT_MIN * 0.01f},  // no int holds the quotient
  };
  for (const auto& c : cases) {
    EXPECT_FLOAT_EQ(CalCharGrowthValue(c.base, c.gap, c.up_gap), c.growth) << c.base << " " << c.gap;
    EXPECT_EQ(CalCharAttributeValue(c.base, c.gap, c.up_gap, c.level), c.value) << c.base << " " << c.gap;
  }
}

TEST_F(Store, GivesTheAttributesOfAHero) {
  auto hero = Hero("H1", 3);
  hero.talent = 2;
  SetupCharacterDef(Rows<t_character_data>({hero}));
  // Two rows for H1: the later one counts, or hp would start from 5.
  SetupCharacterBaseValue(Rows<t_character_base_value>({{.cid = "H1", .hp = 5},
                                                        {.cid = "H1",
                                                         .hp = 1000,
                                                         .hp_gap = 1500,
                                                         .atk = 100,
                                                         .atk_gap = 250,
                                                         .def = 10,
                                                         .rev = 7,
                                                         .cri = 4,
                                                         .cdr = 6}}));
  // The key is made of rank, talent and strength. Without a row for a strength there is no extra
  // growth.
  own::m_strengthen_data_char["3-2-10"] = MakeRow(t_strengthen_data_char{.up_gap_value = 20});

  const auto values = GetCharacterValues("", "H1", 3, 10, 10, 2);
  // For hp the growth is 15 + 15 * 20 / 1 = 315, so level 10 gives 1000 + 9 * 315. For atk it is
  // 2.5 + 2.5 * 20 / 2 = 27.5, and 100 + 247.5 is cut to 347.
  EXPECT_EQ(std::tuple(values->rank, values->level, values->hp, values->atk), std::tuple(3, 10, 3835, 347));
  // Strength 9 has no row, which leaves plain growth: 1000 + 9 * 15.
  EXPECT_EQ(GetCharAttributeValue("H1", 3, 10, 9, 2)->hp, 1135);
  EXPECT_EQ(GetCharAttributeValue("H9", 3, 10, 10, 2)->hp, 0);
  // The maximum is taken at level 99 without strengthening, hence 98 steps of 15.
  EXPECT_EQ(GetCharValue_Max("H1", 3)->hp, 1000 + 98 * 15);

  // No talent is passed here; it comes from the definition. The values hp and atk grow, but cri
  // and cdr are handed over from the base row as they are.
  const auto growth = Get_Growth_Values("H1", 3, 10);
  EXPECT_EQ(std::tuple(growth->rank, growth->hp, growth->cri, growth->cdr), std::tuple(3, 315.f, 4, 6));
  EXPECT_EQ(Get_Growth_Values("H9", 3, 10)->rank, 0);
}

TEST_F(Store, CapsTheLevelOfHeroes) {
  own::m_warehouse_chars["7"] = MakeRow(t_account_warehouse_char{.sn = "7", .level = 119});
  // Without a char_level_max entry the limit is 99. An unknown hero gets 0, yet does not count as
  // having reached it.
  EXPECT_EQ(GetCharMaxLevel("7"), 99);
  EXPECT_EQ(GetCharMaxLevel("8"), 0);
  EXPECT_TRUE(CheckCharMaxLevel("7"));
  EXPECT_FALSE(CheckCharMaxLevel("8"));
  // Raising the limit to 120 puts level 119 below it again, and reaching 120 exactly is enough.
  own::m_game_cost_data["char_level_max"] = MakeRow(t_game_cost_data{._name = "char_level_max", ._value = 120});
  EXPECT_FALSE(CheckCharMaxLevel("7"));
  m_warehouse_chars.at("7")->level = 120;
  EXPECT_TRUE(CheckCharMaxLevel("7"));
}

t_account_warehouse_char Owned(const std::string& sn, const std::string& cid, int rank = 1, int level = 1) {
  return {.sn = sn, .cid = cid, .rank = rank, .level = level};
}

TEST_F(Store, KeepsOneHeroOfEachKind) {
  auto a = Hero("A", 1), b = Hero("B", 1);
  a.group_id = 4, b.group_id = 5;
  SetupCharacterDef(Rows<t_character_data>({a, b}));
  // Hero 2 is refused because cid A is already owned. Hero 3 gets in although C has no definition,
  // so two remain.
  AddWarehouseChar(Rows<t_account_warehouse_char>({Owned("1", "A"), Owned("2", "A"), Owned("3", "C")}));
  EXPECT_EQ(GetWareHouseChars_DictCount(), 2);
  EXPECT_FALSE(GetMyChar("2"));
  EXPECT_EQ(m_warehouse_chars_group.at("1"), 4);

  GetMyChar("1")->exist_team_state[2] = true;
  // A renewed row may change the cid. The entry for A must go, B must lead to the same row as the
  // id, and the group must follow, while the team state set above survives.
  RenewWarehouseChar(Rows<t_account_warehouse_char>({Owned("1", "B")}));
  EXPECT_FALSE(GetCharByCid("A"));
  EXPECT_EQ(GetCharByCid("B"), GetMyChar("1"));
  EXPECT_TRUE(GetMyChar("1")->exist_team_state[2]);
  EXPECT_EQ(m_warehouse_chars_group.at("1"), 5);

  // The row that matches the present cid B takes effect; the one for A does not, though it comes
  // later.
  ReplaceWarehouseChar(Rows<t_account_warehouse_char>({Owned("1", "B", 6), Owned("1", "A", 7)}));
  EXPECT_EQ(GetMyChar("1")->rank, 6);

  for (const int pos : {0, 2, 6}) {  // a book that he was born with, in a slot that there may not be
    AddWarehouseSpellBook(
        MakeRow(t_account_warehouse_spell_book{.sn = "own", .innate = 1, .equip_char_sn = "1", .pos = pos}));
  }
  // Positions count from 1, so position 2 is index 1. "0" marks an empty slot, and the positions 0
  // and 6 leave no trace.
  EXPECT_EQ(Join(",", GetMyChar("1")->spell_sns[0], GetMyChar("1")->spell_sns[1]), "0,own");
  // Removed so that the slots compared further down hold nothing but the books set there.
  DelWarehouseSpellBook("own");

  own::m_other_player_chars["9"] = MakeRow(Owned("9", "A"));
  // GetChar also finds heroes of other players, GetMyChar just the account's own.
  EXPECT_TRUE(GetChar("9"));
  EXPECT_FALSE(GetMyChar("9"));
  own::m_warehouse_spell_books["b1"] =
      MakeRow(t_account_warehouse_spell_book{.sn = "b1", .equip_char_sn = "1", .pos = 3});
  own::m_other_player_books["b9"] = MakeRow(t_account_warehouse_spell_book{.sn = "b9", .equip_char_sn = "9", .pos = 1});
  // Position 6 lies beyond the five slots and must not appear in the result.
  own::m_other_player_books["b8"] = MakeRow(t_account_warehouse_spell_book{.sn = "b8", .equip_char_sn = "9", .pos = 6});
  EXPECT_EQ(GetSpellBooksOfChar("1"), (std::array<std::string, 5>{"0", "0", "b1", "0", "0"}));
  EXPECT_EQ(GetSpellBooksOfChar("9"), (std::array<std::string, 5>{"b9", "0", "0", "0", "0"}));

  // Clears the heroes of other players and the lookups by cid and group along with the account's
  // own.
  ClearWareHouse();
  EXPECT_FALSE(GetChar("1") || GetChar("9") || GetCharByCid("B"));
  EXPECT_TRUE(m_warehouse_chars_group.empty());
}

TEST_F(Store, BuildsHeroesForFights) {
  auto hero = Hero("A", 2, "Ann"), best = Hero("A", 5);
  hero.element = 3;
  // The two rows give A a definition of rank 2 and a highest rank of 5.
  SetupCharacterDef(Rows<t_character_data>({hero, best}));
  SetupCharacterBaseValue(Rows<t_character_base_value>({{.cid = "A", .hp = 1000, .hp_gap = 1500}}));
  const auto data = MakeRow<CharData>();
  data->m_id = "A";
  data->m_char_icon = "ann";
  own::m_CharSettings = MakeRow<CharSettings>();
  // The null entry has to be stepped over when the settings are joined with the database.
  m_CharSettings->m_CharList = std::vector<Row<CharData>>{nullptr, data};
  own::m_char_settings_dict["A"] = data;
  SetupCharSettingsWithDatabase();
  own::m_warehouse_chars["7"] = MakeRow(Owned("7", "A", 9, 40));
  m_warehouse_chars.at("7")->star = 4;

  // Without an owned hero, an asked rank of 0 falls back to the 2 of the definition. The UI mode
  // takes the asked rank and level but the owned star. The stage mode takes rank and level from
  // the owned hero, and his rank 9 is held at 5.
  struct {
    const char* sn;
    GameMode mode;
    int asked_rank, rank, level, star;
  } const cases[] = {
      {"", GameMode::UI_MODE, 0, 2, 60, 0},
      {"7", GameMode::UI_MODE, 3, 3, 60, 4},
      {"7", GameMode::STAGE_MODE, 3, 5, 40, 4},
  };
  for (const auto& c : cases) {
    const auto built = BuildCharData("A", c.asked_rank, 60, c.sn, c.mode);
    EXPECT_EQ(std::tuple(built->m_rank, built->m_lv, built->m_star, built->m_char_sn, built->m_element),
              std::tuple(c.rank, c.level, c.star, c.sn, 3));
    // Nothing is strengthened, so growth is 15 a level: 1885 at level 60 and 1585 at level 40.
    EXPECT_EQ(built->m_hp_max_final, 1000 + 15 * (c.level - 1));
    EXPECT_EQ(built->m_name, "Ann");
  }
  // The result is a separate object; the shared settings row must stay as it was.
  EXPECT_EQ(data->m_lv, 0);
  // B has no settings entry, so there is nothing to build from, whatever hero id is passed.
  EXPECT_FALSE(BuildCharData("B", 1, 1, "7", GameMode::STAGE_MODE));
  EXPECT_EQ(GetCharHeadTexName("A"), "ann");
  EXPECT_EQ(GetCharHeadTexName("B"), "");
}

TEST_F(Store, ShowsWhenAHeroCanRise) {
  auto hero = Hero("A", 1);
  hero.star_up_type = 6;
  SetupCharacterDef(Rows<t_character_data>({hero}));
  // The id_tag of a fusion item is the hero level it asks for, here 20.
  SetupItemData(Rows<t_item_data>({{.guid = 5, .item_type = ITEM_TYPE::FUSION, .id_tag = 20}}));
  t_star_up_set step{.type_id = 6, .now_star = 0};
  step.item_ids = std::vector<int>{5, 5, 5, 5, 5, 5};
  step.numbers = std::vector<int>{3, 3, 3, 3, 3};  // none is asked for the last one
  // Names the value row that a filled slot grants; the third slot gives row 2, the others row 1.
  step.value_ids = std::vector<int>{1, 1, 2, 1, 1, 1};
  // Row 3 is granted by the star itself, even before a slot is filled.
  step.now_val_id = 3;
  step.all_star_weight = 8;
  auto next = step;
  next.now_star = 1;
  SetupStarUpData(Rows<t_star_up_set>({step, next}));
  SetupStarUpValue(Rows<t_star_up_value>({{1, 10, 0, 0}, {2, 0, 20, 0}, {3, 0, 0, 5}}));
  const auto owned = MakeRow(Owned("7", "A", 1, 20));
  // The map and the local variable share one row, so the changes to owned below reach the getters.
  own::m_warehouse_chars["7"] = owned;
  EXPECT_FALSE(CheckCharStarFusionState());
  // Three pieces are just what a slot asks for.
  AddWarehouseFusionItemAmount("", "5", 3);
  EXPECT_TRUE(CheckCharStarFusionState());
  owned->level = 19;
  // The level is one short of 20. In the next check the level is enough, but 3 pieces do not cover
  // 4.
  EXPECT_EQ(CheckStarUpFusion(5, 3, 19), FUSION_STATE::LOCK_LEVEL);
  EXPECT_EQ(CheckStarUpFusion(5, 4, 20), FUSION_STATE::NONE);
  EXPECT_FALSE(CheckCharStarFusionState());

  owned->star_ups = std::vector<int>{1, 0, 1, 0, 0, 0};
  const auto values = [&] {
    const auto all = GetStarUpValuesInChar(owned);
    return std::tuple(all[0], all[2], all[4]);
  };
  // Slot 1 gives 10, slot 3 gives 20 and the star itself gives 5.
  EXPECT_EQ(values(), std::tuple(10, 20, 5));
  owned->star = 1;
  // The finished star 0 counts in full, with 5 * 10, 20 and 5. The same two slots on star 1 add
  // 10, 20 and 5 to that.
  EXPECT_EQ(values(), std::tuple(60, 40, 10));
  owned->star_ups = std::vector<int>(6, 1);
  // With all six slots filled the hero can rise, although his level is still 19.
  EXPECT_TRUE(CheckCharStarFusionState());
  owned->star = 2;  // the highest
  EXPECT_FALSE(CheckCharStarFusionState());
  EXPECT_EQ(GetStarWeightByStar("A", 1), 0);
  EXPECT_EQ(GetStarWeightByStar("A", 2), 8);

  // A table for type 0 now exists, and 0 is what a missing definition could be taken for. The
  // empty result shows that it is not used.
  next.type_id = 0;
  SetupStarUpData(Rows<t_star_up_set>({next}));
  owned->cid = "B";  // has no definition, and so no table either
  EXPECT_EQ(GetStarUpValuesInChar(owned), EquipValues{});
}

TEST_F(Store, RaisesAllHeroesWithTheMasterLevel) {
  SetupMasterLevelData(
      Rows<t_master_level_data>({{.lv = 1, .hp = 10, .cdr = 3, .fight_points = 7}, {.lv = 2, .hp = 20}}));
  own::m_account_master_level = MakeRow(t_account_master_level{.guid = "me", .lv = 1});
  // Player "you" is set up twice, and the later level 2 is the one that counts.
  for (const int lv : {1, 2}) SetupOtherPlayerMasterData(MakeRow(t_account_master_level{.guid = "you", .lv = lv}));
  // The account's own level 1 goes before this entry for the same guid.
  SetupOtherPlayerMasterData(MakeRow(t_account_master_level{.guid = "me", .lv = 2}));
  // No row exists for level 99, so this player gets zeros, as an unknown one does.
  SetupOtherPlayerMasterData(MakeRow(t_account_master_level{.guid = "far", .lv = 99}));
  EXPECT_EQ(GetAccountMasterFightPoints("me"), 7);
  EXPECT_EQ(GetAccountMasterValues("me")[0], 10);
  // Index 9 holds cdr, as index 0 holds hp.
  EXPECT_EQ(GetAccountMasterValues("me")[9], 3);
  EXPECT_EQ(GetAccountMasterValues("you")[0], 20);
  for (const auto* guid : {"", "nobody", "far"}) {
    EXPECT_EQ(GetAccountMasterFightPoints(guid), 0);
    EXPECT_EQ(GetAccountMasterValues(guid), EquipValues{});
  }
}

TEST_F(Store, ListsTheSkillsOfAHero) {
  auto hero = Hero("A", 1);
  hero.spell_id_1 = 101, hero.spell_id_2 = 102, hero.spell_id_3 = 103, hero.support_spell_id = 102;
  SetupCharacterDef(Rows<t_character_data>({hero, Hero("B", 1)}));
  // Of the two rows with 1 in the middle, the later 501 replaces 7. The row with 3 adds nothing
  // for this hero of rank 1.
  SetupCharacterPassive(Rows<t_character_passive_data>({{"A", 1, 7}, {"A", 3, 503}, {"A", 1, 501}}));
  own::m_warehouse_chars["7"] = MakeRow(Owned("7", "A"));
  // The three spells come first, then the passive, then the support spell, which is listed again
  // although it is also the second spell.
  EXPECT_EQ(GetCharInnateSkillIds("7"), (std::vector{101, 102, 103, 501, 102}));
  EXPECT_TRUE(GetCharInnateSkillIds("8").empty());
  // Counts from 0, so the support spell 102 is at index 1.
  EXPECT_EQ(GetCharSupportSkillIdx("7"), 1);
  EXPECT_EQ(GetCharSupportSkillIdx(GetCharacterDef("B")), 0);
  // Repeated specialities are kept, in order. Id 5 has no definition and leaves a null at its
  // place, so callers must check the entries.
  SetupCharSpecialityData(Rows<t_character_speciality_data>({{"A", "", 4}, {"A", "", 5}, {"A", "", 4}}));
  SetupSpecialityDefData(Rows<t_speciality_def>({{4}}));
  const auto specialities = GetCharSpecialityByCid("A");
  EXPECT_EQ(specialities.size(), 3u);
  EXPECT_EQ(specialities[2], GetSpecailityDataById(4));
  EXPECT_FALSE(specialities[1]);
  EXPECT_FALSE(GetCharSpecialityByCid("B"));
}

TEST_F(Store, FillsTheExperienceBar) {
  auto hero = Hero("A", 2);
  hero.exp_type = "slow";
  SetupCharacterDef(Rows<t_character_data>({hero}));
  // The second row for level 5 is ignored; with it the bar would end at 1.
  SetupExpData(Rows<t_exp_data>({{"slow", 2, 5, 500, 1200}, {"slow", 2, 5, 1, 1}, {"slow", 2, 6, 0, 8000}}));
  // The experience shown is what was gained less the 1200 for level 5: 1500 leaves 300 of 500, and
  // a remainder of exactly 0 shows a full bar. Level 6 has 0 as its amount, so both numbers become
  // 8000. A missing row or hero gives 1 and 1, which keeps a division by the total possible.
  struct {
    const char* key;
    int level, gained, exp, total;
  } const cases[] = {{"A-9", 5, 1500, 300, 500}, {"A", 5, 1200, 500, 500}, {"A", 5, 0, -1200, 500},
                     {"A", 6, 9000, 8000, 8000}, {"A", 7, 1500, 1, 1},     {"B", 5, 1500, 1, 1}};
  for (const auto& c : cases) {
    int exp, total;
    GetCharExp(c.key, c.level, c.gained, exp, total);
    EXPECT_EQ(std::tuple(exp, total), std::tuple(c.exp, c.total)) << c.key << " " << c.level << " " << c.gained;
  }
}

TEST_F(Store, RaisesEvolvedHeroesByTheirSlots) {
  // The second value names the hero evolved from, and "0" means none. Both rows are stored, but
  // just B makes A able to evolve.
  SetupEvolutionCharacterData(Rows<t_evolution_character_data>({{"A", "0", 1}, {"B", "A", 1}}));
  EXPECT_EQ(m_evolution_character_data.size(), 2u);
  EXPECT_EQ(m_can_evolution_char_data.size(), 1u);
  EXPECT_EQ(m_evolutioned_char_data.at("A"), "B");
  // The first row for a type, slot and level stays, so slot 1 gives 120 and not 999.
  SetupEvolutionTypeSlotData(Rows<t_evolution_type_slot_data>(
      {{1, 1, 3, ITEM_EFFECT::HP, 120}, {1, 2, 3, ITEM_EFFECT::ATK, 35}, {1, 1, 3, ITEM_EFFECT::HP, 999}}));
  SetupEvolutionTypeSlotData(nullptr);  // changes nothing
  // For the account the later row wins: slot 1 goes from level 2 to 3, which has a value. Slot 3
  // has no row in the table and adds nothing.
  SetupAccountCharEvoSlotData(
      Rows<t_account_warehouse_char_evo_slot>({{"7", 1, 2}, {"7", 2, 3}, {"7", 1, 3}, {"7", 3, 1}}));
  // Hero 7 belongs to the account, so the level 1 given here must not replace his own 3.
  UpdateOthersCharEvoSlotData(Rows<t_account_warehouse_char_evo_slot>({{"7", 1, 1}, {"8", 1, 3}}));
  EquipValues both{}, first{};
  // Index 0 is hp and index 2 is atk.
  both[0] = first[0] = 120, both[2] = 35;
  EXPECT_EQ(GetAccountEvoValues("7", "A"), both);
  EXPECT_EQ(GetAccountEvoValues("8", "A"), first);
  EXPECT_EQ(GetAccountEvoValues("7", "C"), EquipValues{});
  EXPECT_EQ(GetAccountEvoValues("", "A"), EquipValues{});
}

// Heroes 1 to 3 of the groups 11 to 13 are the account's, 9 of group 14 is an opponent's.
class Bonds : public Store {
 protected:
  Bonds() {
    std::vector<t_character_data> definitions;
    for (int i = 1; i <= 4; ++i) {
      definitions.push_back(Hero("H" + std::to_string(i), 1));
      definitions.back().group_id = 10 + i;
      definitions.back().spell_id_1 = 100 * i;
    }
    // Must come before the heroes are added, as their groups are taken from the definitions.
    SetupCharacterDef(Rows(definitions));
    for (int i = 1; i <= 3; ++i) {
      const auto n = std::to_string(i);
      // Level and star grow with the number, so hero 2 has 20 and 2, hero 3 has 30 and 3. The
      // limits in the cases build on this.
      auto hero = Owned(n, "H" + n, 1, 10 * i);
      hero.star = i;
      hero.spell_lv_1 = 5;
      AddWarehouseChar(n, MakeRow(hero));
    }
    own::m_other_player_chars["9"] = MakeRow(Owned("9", "H4"));
    SetupItemData(Rows<t_item_data>({{.guid = 50, .item_type = ITEM_TYPE::EQUIP, .sub_type = ITEM_TYPE::ACC}}));
    own::m_warehouse_equips_acc["e"] = MakeRow(
        t_account_warehouse_equip{.sn = "e", .equip_id = 50, .equip_level = 10, .equip_char_sn = "1", .star = 2});
    // "0" leaves a place empty. Hero 1 stands in front; the last two places, with heroes 2 and 3,
    // are the back.
    m_curr_fight_team->ResetTeamSns({"1", "0", "0", "2", "3"});
  }
  static t_karma_data Karma(int kind, std::vector<int> targets, int limit = 0, int id = 1, int sub_id = 1) {
    // Fills the missing targets with 0, which asks for nothing. A karma without any target does
    // not hold, however.
    targets.resize(5);
    return {.id = id,
            .sub_id = sub_id,
            .target_type = kind,
            .target_id_1 = targets[0],
            .target_id_2 = targets[1],
            .target_id_3 = targets[2],
            .target_id_4 = targets[3],
            .target_id_5 = targets[4],
            .target_limit_value = limit,
            .effect_type = ITEM_EFFECT::HP,
            .effect_value = 5};
  }
};

TEST_F(Bonds, HoldByTheirKind) {
  using namespace KARMA_TYPE;
  // All named targets must be met, and reaching the limit exactly is enough: level 10 passes 10
  // but fails 11. A limit of 0 does not excuse a missing target, such as group 14 or a spell the
  // hero does not have. The warehouse kinds check the levels and stars of owned heroes, so star 3
  // fails because hero 2 has 2. The kinds 7 and 18 do not hold.
  struct {
    const char* sn;
    t_karma_data karma;
    bool holds;
  } const cases[] = {
      {"1", Karma(CHAR, {11, 12}), true},
      {"1", Karma(CHAR, {12, 14}), false},
      {"9", Karma(CHAR, {12}), false},  // is not in the team
      {"1", Karma(CHAR, {}), false},
      {"1", Karma(CHAR_BACK, {12, 13}), false},  // stands in front
      {"2", Karma(CHAR_BACK, {13}), true},
      {"2", Karma(CHAR_BACK, {11}), false},
      {"1", Karma(EQUIP, {50}), true},
      {"1", Karma(EQUIP, {50, 51}), false},
      {"2", Karma(ARTIFACT, {50}), false},
      {"1", Karma(EQUIP_STRENGTH, {50}, 10), true},
      {"1", Karma(ARTIFACT_STRENGTH, {50}, 11), false},
      {"1", Karma(EQUIP_STAR, {50}, 2), true},
      {"1", Karma(SPELL, {100}, 5), true},
      {"1", Karma(SPELL, {100}, 6), false},
      {"1", Karma(SPELL, {200}, 0), false},
      {"1", Karma(CHAR_LEVEL, {13}, 30), true},
      {"1", Karma(CHAR_LEVEL, {14}, 0), false},
      {"1", Karma(CHAR_STAR, {12}, 3), false},
      {"1", Karma(WAREHOUSE_CHAR_LEVEL, {12, 13}, 20), true},
      {"1", Karma(WAREHOUSE_CHAR_STAR, {12, 13}, 3), false},
      {"9", Karma(CHAR_LEVEL, {13}, 30), false},  // an opponent gains nothing from the account's heroes
      {"1", Karma(7, {11}), false},
      {"1", Karma(18, {11}), false},
  };
  for (const auto& c : cases) {
    // Replaces the karma of the previous case, which has the same id and sub id.
    SetupKarmaData(Rows<t_karma_data>({c.karma}));
    EXPECT_EQ(CheckKarmaCondition(m_karma_data.at(1).at(1), GetChar(c.sn)), c.holds)
        << c.sn << " " << c.karma.target_type << " " << c.karma.target_id_1;
  }
}

TEST_F(Bonds, TravelWithTheTeam) {
  SetupKarmaData(Rows<t_karma_data>({Karma(KARMA_TYPE::CHAR, {14}, 0, 31), Karma(KARMA_TYPE::CHAR, {12}, 0, 12, 2),
                                     Karma(KARMA_TYPE::CHAR, {14}, 0, 12, 1)}));
  SetupCharacterKarmaData(Rows<t_character_karma_data>({{"H1", 12, 2},
                                                        {"H1", 31, 1},
                                                        {"H1", 12, 2},
                                                        {"H1", 77, 1},
                                                        {"H2", 31, 1},
                                                        {"H2", 31, 1},
                                                        {"H2", 31, 1},
                                                        {"H2", 31, 1},
                                                        {"H3", 31, 1}}));
  // The text starts with the hero's id. Met karmas appear as id and sub id, the others as 0,
  // including 77, which has no definition and is -1 in the list itself.
  EXPECT_EQ(GetKarmaAchievesStringByChar("1"), "1,12-2,0,12-2,0");
  EXPECT_EQ(GetKarmaAchievesStringByChar("2"), "");
  EXPECT_EQ(GetKarmaAchievesStringByChar("3"), "3,0");
  EXPECT_EQ(GetKarmaAchievesByChar(GetChar("1"))[3], -1);
  EXPECT_FALSE(GetKarmaAchievesByChar(GetChar("9")));
  // The met karma 12-2 is listed twice and counts twice, 5 hp each time.
  EXPECT_EQ(GetKarmaValuesInChar(GetChar("1"))[0], 10);

  List<List<Row<t_karma_data>>> groups;
  // A sub id of 1 opens a group. The leading 12-2 is dropped, 31-1 opens the group, the next 12-2
  // joins it, and the undefined 77 opens none.
  EXPECT_TRUE(TryGetKarmaByChar("H1", groups));
  EXPECT_EQ(groups.size(), 1u);  // what comes before a first level belongs to none
  EXPECT_EQ(groups[0].size(), 2u);
  EXPECT_FALSE(TryGetKarmaByChar("H4", groups));

  // Returns the hp for the opponent and checks that the applied flag agrees with it.
  const auto given = [](const std::string& text) {
    SetupKarmaByTeamData(text);
    bool applied;
    const int hp = GetKarmaValuesInChar_ByTeamData(GetChar("9"), applied)[0];
    EXPECT_EQ(applied, hp != 0);
    return hp;
  };
  // Semicolons part the heroes and commas the karmas after the hero's id. The two entries 12-2
  // give 5 each; 0, the bare 31 and the unreadable pieces are passed over.
  EXPECT_EQ(given("9,0,31,12-2,x-1,12-2,7-x;1,0;"), 10);
  EXPECT_EQ(given("9,12-3"), 0);
  EXPECT_EQ(given(";;9;"), 0);
}

TEST_F(Store, ShowsHeroesOfOthersWithTheirBooks) {
  const auto book = [](const char* hero, int pos) {
    return Rows<t_account_warehouse_spell_book>({{.sn = "b", .equip_char_sn = hero, .pos = pos}});
  };
  SetupOtherPlayerWarehouse(Rows<t_account_warehouse_char>({Owned("9", "A")}), book("9", 2), {}, {}, {}, {}, {});
  // These calls bring no hero, so hero 9 has to remain from the first one. Position 3 is added to
  // position 2, while 0 and 6 are outside the slots.
  for (const int pos : {3, 0, 6}) SetupOtherPlayerWarehouse({}, book("9", pos), {}, {}, {}, {}, {});
  // No hero 8 is known, so his book must be passed over without touching hero 9.
  SetupOtherPlayerWarehouse({}, book("8", 1), {}, {}, {}, {}, {});
  EXPECT_EQ(*GetChar("9")->spell_sns, (std::vector<std::string>{"0", "b", "b", "0", "0"}));
}

}  // namespace
