#include "game/data/GameDataSystem_heroes.h"
#include "game/data/GameDataSystem_tables.h"
#include "game/data/GameDataSystem_warehouse.h"
#include "tests/data/Store.h"

using namespace GameDataSystem;

namespace {

t_item_data Item(int guid, const std::string& name, int item_type, int sub_type, int rank = 1) {
  return {.guid = guid, .c_name = name, .item_type = item_type, .sub_type = sub_type, .rank = rank};
}

TEST_F(Store, KnowsItemsAndWhatTheirPiecesMake) {
  m_item_data_list = nullptr;
  EXPECT_FALSE(GetMagicPieceItemData(ITEM_TYPE::MAGIC_PIECE, 3));
  auto piece = Item(12, "piece", ITEM_TYPE::PIECE, ITEM_TYPE::CHAR_PIECE);
  piece.string_tag = "H1";
  piece.id_tag = 0;
  auto later_piece = piece;
  later_piece.guid = 13;
  later_piece.id_tag = 900;
  auto nobodys = piece;
  nobodys.guid = 11;
  nobodys.string_tag = "";
  SetupItemData(Rows<t_item_data>({Item(7, "old", ITEM_TYPE::STORE, ITEM_TYPE::MAGIC_PIECE, 3), piece, later_piece,
                                   nobodys, Item(8, "other", ITEM_TYPE::STORE, ITEM_TYPE::MAGIC_PIECE, 3),
                                   Item(7, "new", ITEM_TYPE::STORE, ITEM_TYPE::MAGIC_PIECE, 3)}));
  EXPECT_EQ(GetItemDefList().size(), 5u);
  EXPECT_EQ(GetItemDefList()[0]->c_name, "new");
  EXPECT_EQ(GetMagicPieceItemData(ITEM_TYPE::MAGIC_PIECE, 3)->c_name, "new");
  EXPECT_EQ(GetItemDef(" 0012"), GetItemDef(12));
  EXPECT_FALSE(GetItemDef("12a"));
  EXPECT_FALSE(GetItemDef(""));
  EXPECT_EQ(GetCharPieceId("H1"), 13);
  EXPECT_EQ(GetCharPieceId(""), 0);
  EXPECT_EQ(m_piece_to_fusion_dict.size(), 1u);
  EXPECT_EQ(m_piece_to_fusion_dict[900]->guid, 13);
}

TEST(ItemValues, HaveAPlaceForWhatFightsKnow) {
  const std::pair<int, int> places[] = {{-1, -1}, {1, -1},  {2, 0},   {14, 12}, {15, -1}, {19, -1},
                                        {20, 13}, {28, 21}, {29, -1}, {40, 22}, {41, -1}, {60, -1}};
  for (const auto& [type, place] : places) {
    int index;
    EXPECT_EQ(TryGetEquipValuesIndexByType(type, index), place >= 0) << type;
    EXPECT_EQ(index, place) << type;
    EquipValues expected{};
    if (place >= 0) expected[place] = 500;
    EXPECT_EQ(CalEquipBaseValue({}, type, 500), expected) << type;
  }
}

}  // namespace
