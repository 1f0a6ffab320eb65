#include "game/cards/Thing.h"
#include "game/data/GameDataSystem_heroes.h"
#include "game/data/LanguageStringTable.h"
#include "tests/data/Store.h"

namespace {

TEST_F(Store, KnowsHowEachKindOfThingLooks) {
  using namespace GameDataSystem;
  LanguageStringTable::m_StringDict = {{"HINT_00_PIECE_CHAR", {"{0}'s corner"}},
                                       {"HINT_01_PIECE_ITEM", {"{0} corner"}}};
  own::m_character_data["Char_QVMB0001"] =
      MakeRow(t_character_data{.cid = "Char_QVMB0001", .rank = 4, .c_name = "Ann", .element = 2});
  own::m_package_def_dict[7] =
      MakeRow(t_package_def{.package_id = 7, .package_icon = "box", .package_subject = "Parcel"});
  const auto item = [](int id, int type, int sub_type, const std::string& hero) {
    own::m_item_data[id] = MakeRow(t_item_data{.guid = id,
                                               .c_name = "Ann",
                                               .item_type = type,
                                               .sub_type = sub_type,
                                               .rank = 4,
                                               .icon = "own",
                                               .string_tag = hero});
  };
  item(1, ITEM_TYPE::PIECE, ITEM_TYPE::CHAR_PIECE, "Char_QVMB0001");
  item(2, ITEM_TYPE::PIECE, ITEM_TYPE::RANK_UP_FUSION, "0");
  item(3, ITEM_TYPE::PIECE, ITEM_TYPE::ARTIFACT_PIECE, "0");
  item(4, ITEM_TYPE::EQUIP, ITEM_TYPE::WEAPON, "0");
  ReloadSettings();
  const auto head = GetCharHeadTexName("Char_QVMB0001");
  ASSERT_NE(head, "");

  const struct {
    int type, id;
    const char* cid;
    Thing looks;
  } cases[] = {{MARKET_COST_TYPE::OTHER, 1, "", {"Ann's corner", head, 4, 2, "glass"}},
               {MARKET_COST_TYPE::OTHER, 2, "", {"Ann corner", "own", 4, 0, "glassFragment"}},
               {MARKET_COST_TYPE::OTHER, 3, "", {"Ann", "own", 4, 0, "glass"}},
               {MARKET_COST_TYPE::OTHER, 4, "", {"Ann", "own", 4}},
               {MARKET_COST_TYPE::OTHER, 404, "", {}},
               {MARKET_COST_TYPE::CHARACTER, 0, "Char_QVMB0001", {"Ann", head, 4, 2}},
               {MARKET_COST_TYPE::CHARACTER, 0, "nobody", {}},
               {MARKET_COST_TYPE::PACKAGE, 7, "", {"Parcel", "box"}}};
  for (const auto& one : cases) {
    const auto thing = ThingOf(one.type, one.id, one.cid);
    const auto& looks = one.looks;
    EXPECT_EQ(std::tie(thing.name, thing.picture, thing.rank, thing.element, thing.corner),
              std::tie(looks.name, looks.picture, looks.rank, looks.element, looks.corner))
        << one.type << " " << one.id << one.cid;
  }
  LanguageStringTable::m_StringDict.clear();
}

}  // namespace
