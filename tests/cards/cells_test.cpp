#include "engine/scenes/SceneLoader.h"
#include "engine/ui/UISprite.h"
#include "game/battle/SpellParametersMono.h"
#include "game/cards/ListUITools.h"
#include "game/data/GameDataSystem_heroes.h"
#include "game/data/GameDataSystem_warehouse.h"
#include "game/data/LanguageStringTable.h"
#include "game/data/StringTable.h"
#include "tests/data/Store.h"

using namespace ListUITools;

namespace {

TEST(Cells, KnowRanksAndNamesThatSort) {
  EXPECT_EQ(GetCharRankColor(1) + GetCharRankColor(2) + GetCharRankColor(6) + GetCharRankColor(7), "wgrw");
  EXPECT_EQ(GetCharRankTintColor(6), Colour(1, 0, 0, 1));
  struct Case {
    SORTING_TYPE type;
    const char* name;
  };
  for (const auto& one : {Case{SORTING_TYPE::LV, "95479471"}, Case{SORTING_TYPE::STAR, "94779541"},
                          Case{SORTING_TYPE::ELEMENT, "17947954"}, Case{SORTING_TYPE::RANK, "79549471"},
                          Case{static_cast<SORTING_TYPE>(5), ""}}) {
    EXPECT_EQ(SortingMethod(45, 3, 2, 5, 1, one.type), one.name);
  }
  EXPECT_EQ(SortingMethod_material(45, 3, 2, 5, 1, 1), "13954571");
}

// "Sprite - RankPad: char_pad_g, ..."
std::string Looks(const Ref<SceneObject>& cell) {
  std::string looks;
  for (const auto& sprite : cell->GetComponentsInChildren<UISprite>()) {
    if (sprite->object().activeSelf() && sprite->alpha() > 0) looks += sprite->spriteName() + " ";
  }
  return looks;
}

TEST(Cells, AreHeroesPiecesAndThings) {
  const auto made = SceneLoader::LoadTemplate("hero_cell");
  ASSERT_TRUE(made);
  const auto cell = Copy(made);
  SetCharInTeam(cell, false);
  SetStrengthLevel(cell, 2);
  ResetWidgetsByChar(cell, 2, 3, false);
  EXPECT_EQ(Looks(cell), "char_pad_g char_frame_g char_frame_g_up icon_type_03 star_i star_i ");
  ResetWidgetsByChar(cell, 5, 3, true);
  EXPECT_EQ(Looks(cell), "char_pad_y icon_frame_y star_i star_i ");
  ResetWidgetsByOther(cell);
  SetStrengthLevel(cell, 0);
  EXPECT_EQ(Looks(cell), "");
  // What neither the cell nor the store has changes nothing.
  EXPECT_EQ(SetLevelAndStar(cell, "nobody"), 0);
  SetCharName(cell, "nobody");
  SetItemIcon(cell, Row<t_item_data>());
  SetMarketPrice(cell, MARKET_COST_TYPE::MONEY, 5);
  SceneObject::ClearScene();
}

TEST(Cells, TellWhatSkillsDo) {
  LanguageStringTable::m_StringDict["POINT"] = {" points"};
  LanguageStringTable::m_StringDict["SKILL_HEAL_UP"] = {"heals more"};
  StringTable::BuildStringMsgMap("PERIOD", ".", true);
  StringTable::BuildStringMsgMap("COMMA", ", ", true);
  StringTable::BuildStringMsgMap("WHEN_BATTLE", "in fights", true);
  StringTable::BuildStringMsgMap("CD_TIME_SPELL_PLUS", " Rests {0} s", true);
  t_item_data book;
  book.description = "Hits[D][DP]";
  book.sub_description = "Heals[HP][CD]";
  SpellParametersMono spell;
  spell.m_SpellCdTime = 8;
  auto told = GetSkillDescription(book, spell, 2, true, true);
  EXPECT_EQ(told.main, "Hits. Rests 8.00 s.");
  EXPECT_EQ(told.level_up, "");

  Settings::Replace("SpellSettings", R"({"m_Growth_List": [{"m_name": "blow", "spellGrothParameterSet": [
      {"level": 1, "type": 1, "value": 30}, {"level": 2, "type": 2, "value": 150},
      {"level": 2, "type": 7, "value": 1.5}, {"level": 3, "type": 3, "value": 40}]}]})");
  spell.m_SpellGrowthParam.name = "blow";
  told = GetSkillDescription(book, spell, 2, true, true);
  EXPECT_EQ(told.main, "Hits([00FF00]+30 points[-])([00FF00]+1.50%[-]). Rests 6.50 s.");
  EXPECT_EQ(told.sub, "Heals. Rests 6.50 s.");
  EXPECT_EQ(told.level_up, "heals more");

  book.description = book.sub_description = "[B]adds @10#2@ health[H]\r\nand @x#1@ more";
  told = GetSkillDescription(book, spell, 3, false, true);
  EXPECT_EQ(told.main, "in fights, adds [FFFFFF]6[-] health, and [FFFFFF]3[-] more.");
  EXPECT_EQ(told.sub, "adds [00FF00]16[-] health\r\nand [00FF00]3[-] more");
}

}  // namespace
