#include "game/data/GameDataSystem_heroes.h"
#include "game/data/GameDataSystem_tables.h"
#include "game/data/GameDataSystem_warehouse.h"
#include "game/data/LanguageStringTable.h"
#include "tests/data/Store.h"

using namespace GameDataSystem;

namespace {

t_character_data Hero(const std::string& cid, int rank, const std::string& name = "") {
  return {.cid = cid, .rank = rank, .c_name = name};
}

TEST_F(Store, KnowsHeroesByTheirFirstRow) {
  LanguageStringTable::m_StringDict = {
      {"CHAR_RANK_COLOR_BLUE", {"[blue]"}}, {"CHAR_RANK_COLOR_RED", {"[red]"}}, {"CHARACTER_24_LEVEL", {"Lv."}}};
  SetupCharacterDef(Rows<t_character_data>({Hero("H1", 3, "Ann"), Hero("H2", 7, "Bob"), Hero("H1", 5, "Ann V"),
                                            Hero("H1", 2, "Ann II"), Hero("H3", 6, "Cy")}));
  EXPECT_EQ(GetCharacterDefList().size(), 3u);
  EXPECT_EQ(GetCharacterDef("H1-5")->rank, 3);
  EXPECT_EQ(GetCharacterDef("H1-5"), GetCharacterDef("H1"));
  EXPECT_FALSE(GetCharacterDef("-H1"));
  EXPECT_FALSE(GetCharacterDef(""));
  EXPECT_EQ(m_character_data_info["H1"]->rank_min, 2);
  EXPECT_EQ(m_character_data_info["H1"]->rank_max, 5);
  EXPECT_EQ(GetCharacterName("H1"), "Ann");

  EXPECT_EQ(GetCharNameColorByCidAndRank("H1", 0), "[blue]Ann");
  EXPECT_EQ(GetCharNameColorByCidAndRank("H3", 12), "[red]Lv.12 Cy");
  EXPECT_EQ(GetCharNameColorByCidAndRank("H2", 0), "Bob");
  EXPECT_EQ(GetCharNameColorByCidAndRank("H4", 0), "t_character_data Error");
  EXPECT_EQ(GetCharNameColorByCidAndRank("", 0), "input cid Error");
}

TEST(HeroGrowth, FollowsLevelAndStrength) {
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
  m_strengthen_data_char["3-2-10"] = MakeRow(t_strengthen_data_char{.up_gap_value = 20});

  const auto values = GetCharacterValues("", "H1", 3, 10, 10, 2);
  EXPECT_EQ(std::tuple(values->rank, values->level, values->hp, values->atk), std::tuple(3, 10, 3835, 347));
  EXPECT_EQ(GetCharAttributeValue("H1", 3, 10, 9, 2)->hp, 1135);
  EXPECT_EQ(GetCharAttributeValue("H9", 3, 10, 10, 2)->hp, 0);
  EXPECT_EQ(GetCharValue_Max("H1", 3)->hp, 1000 + 98 * 15);

  const auto growth = Get_Growth_Values("H1", 3, 10);
  EXPECT_EQ(std::tuple(growth->rank, growth->hp, growth->cri, growth->cdr), std::tuple(3, 315.f, 4, 6));
  EXPECT_EQ(Get_Growth_Values("H9", 3, 10)->rank, 0);
}

TEST_F(Store, CapsTheLevelOfHeroes) {
  m_warehouse_chars["7"] = MakeRow(t_account_warehouse_char{.sn = "7", .level = 119});
  EXPECT_EQ(GetCharMaxLevel("7"), 99);
  EXPECT_EQ(GetCharMaxLevel("8"), 0);
  EXPECT_TRUE(CheckCharMaxLevel("7"));
  EXPECT_FALSE(CheckCharMaxLevel("8"));
  m_game_cost_data["char_level_max"] = MakeRow(t_game_cost_data{._name = "char_level_max", ._value = 120});
  EXPECT_FALSE(CheckCharMaxLevel("7"));
  m_warehouse_chars["7"]->level = 120;
  EXPECT_TRUE(CheckCharMaxLevel("7"));
}

}  // namespace
