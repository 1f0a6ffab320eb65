/*
 * Fills the game's data store with hand-made tables and checks what its queries answer about
 * items, equipment, artifacts, pieces, recipes and prices. Rows go in through Setup and Add calls
 * or straight into the maps under own::, and the unqualified names read the same data. Several
 * tables hold two rows with one key or skip a level, so that the expected number tells which row
 * counts and how a gap is treated. Steps inside a test build on each other, so their order
 * matters.
 */
#include "game/app/GameGlobalVariables.h"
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
  own::m_item_data_list = nullptr;
  EXPECT_FALSE(GetMagicPieceItemData(ITEM_TYPE::MAGIC_PIECE, 3));
  auto piece = Item(12, "piece", ITEM_TYPE::PIECE, ITEM_TYPE::CHAR_PIECE);
  piece.string_tag = "H1";
  piece.id_tag = 0;
  // Both pieces name the hero H1, and the later one, 13, must win over 12. It is also the one with
  // an id_tag, so it alone enters m_piece_to_fusion_dict, under 900.
  auto later_piece = piece;
  later_piece.guid = 13;
  later_piece.id_tag = 900;
  auto nobodys = piece;
  nobodys.guid = 11;
  nobodys.string_tag = "";
  // Six rows hold five guids, as 7 comes twice. The second 7 replaces the first but keeps its
  // place at the front, so "new" is at index 0 and is found before 8, which has the same sub type
  // and rank.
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
  EXPECT_EQ(m_piece_to_fusion_dict.at(900)->guid, 13);
}

TEST(ItemValues, HaveAPlaceForWhatFightsKnow) {
  // The pairs are the ends of each run of types and their neighbours. Types 2 and 14 lie at 0 and
  // 12, 20 and 28 at 13 and 21, and 40 at 22, so the places go on where the last run stopped.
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

// The values as pairs of type and amount.
std::map<int, int> Given(const EquipValues& values) {
  std::map<int, int> given;
  for (int type = 0, index; type <= ITEM_EFFECT::FIGHT_POINT; ++type) {
    // Values of 0 are left out, so an expected map names just what is raised, and an extra value
    // makes the comparison fail.
    if (TryGetEquipValuesIndexByType(type, index) && values[index] != 0) given[type] = values[index];
  }
  return given;
}

// Weapon 1 with stars, artifact 2, material 3, accessory 4 and armour 5, which raises HP.
class Equipment : public Store {
 protected:
  Equipment() {
    using namespace ITEM_EFFECT;
    auto weapon = Item(1, "", ITEM_TYPE::EQUIP, ITEM_TYPE::WEAPON, 3);
    weapon.base_type = ATK, weapon.base_value = 120, weapon.plus_type_1 = ATK_P, weapon.plus_value_1 = 300;
    weapon.rank_tag = 8, weapon.sell_money = 50;
    auto enchanting = Item(3, "", ITEM_TYPE::FUSION, ITEM_TYPE::ENCHANT);
    enchanting.base_type = CRI, enchanting.base_value = 11;
    auto acc = Item(4, "", ITEM_TYPE::EQUIP, ITEM_TYPE::ACC, 3);
    acc.base_type = HP, acc.base_value = 70, acc.plus_type_2 = AURA_ASSET, acc.string_tag = "glow";
    auto armor = Item(5, "", ITEM_TYPE::EQUIP, ITEM_TYPE::ARMOR, 3);
    armor.base_type = HP, armor.base_value = 70;
    SetupItemData(
        Rows<t_item_data>({weapon, Item(2, "", ITEM_TYPE::ARTIFACT, ITEM_TYPE::ATK_ARTIFACT), enchanting, acc, armor}));
    // For weapons, level 0 costs 5, level 2 costs 7 and level 3 costs 9, with no row for level 1.
    // The first row of a level counts, so 999 is ignored. The last table gives a growth step to
    // weapons and armour of rank 3, and none to accessories.
    SetupStrengthenData({}, Rows<t_strengthen_data>({{3, 0, 21, 5}, {3, 2, 21, 7}, {3, 2, 21, 999}, {3, 3, 21, 9}}), {},
                        {}, {}, Rows<t_strengthen_equip_gap>({{21, 3, 5}, {22, 3, 5}}));
    // Here the last row of a level counts, so level 0 gives DEF 1 and DMG 10 and not DEF 99. Level
    // 2 is missing, and the row of item 9 must be ignored.
    SetupStrengthenArtifactValue(Rows<t_strengthen_artifact_value>(
        {{2, 0, DEF, 99}, {2, 0, DEF, 1, DMG, 10}, {2, 1, DEF, 2}, {2, 3, DEF, 4}, {9, 0, DEF, 50}}));
    SetupStarUpData_EquipAbility(Rows<t_star_up_equip_ability_set>(
        {{8, 1, SPD, 1}, {8, 2, AURA_ASSET, 2, "fire"}, {8, 3, SPD, 40}, {8, 1, SPD, 1000}}));
  }
  static std::map<int, int> Values(t_account_warehouse_equip equip) { return Given(GetEquipValue(MakeRow(equip))); }
};

TEST_F(Equipment, GrowsWithLevelForgingAndStars) {
  using namespace ITEM_EFFECT;
  using Given = std::map<int, int>;
  // Levels raise the base value alone: 120 grows by 10 times 5 percent to 180. Forging then raises
  // both values, here by a tenth for 40, to 198 and 330. Stars add up to the one reached, so star
  // 2 leaves out the SPD 40 of star 3. Artifacts sum their levels, 1 + 2 + 4 = 7 at level 3,
  // skipping the missing one; level -1 gives nothing, and INT_MAX ends at the last row.
  const std::pair<t_account_warehouse_equip, Given> cases[] = {
      {{.equip_id = 1}, {{ATK, 120}, {ATK_P, 300}}},
      {{.equip_id = 1, .equip_level = 10}, {{ATK, 180}, {ATK_P, 300}}},
      {{.equip_id = 1, .equip_level = 10, .forging = 40}, {{ATK, 198}, {ATK_P, 330}}},
      {{.equip_id = 1, .star = 2}, {{ATK, 120}, {ATK_P, 300}, {SPD, 1}, {AURA_ASSET, 2}}},
      {{.equip_id = 4, .equip_level = 10}, {{HP, 70}}},  // no step for its rank
      {{.equip_id = 5, .equip_level = 10}, {{HP, 70}}},  // only its defence would grow
      {{.equip_id = 2, .equip_level = -1}, {}},
      {{.equip_id = 2, .equip_level = 0}, {{DEF, 1}, {DMG, 10}}},
      {{.equip_id = 2, .equip_level = 3}, {{DEF, 7}, {DMG, 10}}},
      {{.equip_id = 2, .equip_level = INT_MAX}, {{DEF, 7}, {DMG, 10}}},
      {{.equip_id = 3}, {}},
      {{.equip_id = 77}, {}},
  };
  for (const auto& [equip, values] : cases) {
    EXPECT_EQ(Values(equip), values) << equip.equip_id << " " << equip.equip_level;
  }
  EXPECT_EQ(GetEquipBaseValue(2), GetEquipValue(MakeRow(t_account_warehouse_equip{.equip_id = 2})));
}

TEST_F(Equipment, CountsForTheHeroWhoWearsIt) {
  using namespace ITEM_EFFECT;
  const auto hero = MakeRow(t_account_warehouse_char{.sn = "7", .cid = "H1"});
  own::m_warehouse_chars["7"] = hero;
  AddWarehouseEquips_Mine(
      Rows<t_account_warehouse_equip>({{.sn = "a", .equip_id = 2, .equip_char_sn = "7"}}), {}, {},
      Rows<t_account_warehouse_equip>({{.sn = "w", .equip_id = 1, .equip_char_sn = "7", .enchanting = 3, .star = 2},
                                       {.sn = "acc", .equip_id = 4, .equip_char_sn = "7"},
                                       {.sn = "other", .equip_id = 5, .equip_char_sn = "8"},
                                       {.sn = "none", .equip_id = 77, .equip_char_sn = "7"}}));
  AddItem(6, ITEM_TYPE::EQUIP, ITEM_TYPE::DEF_ARTIFACT);  // neither equipment nor an artifact
  AddWarehouseEquip_Mine(MakeRow(t_account_warehouse_equip{.sn = "odd", .equip_id = 6, .equip_char_sn = "7"}));
  // The weapon, accessory and attack artifact take places 0, 2 and 3, and a place with nothing
  // worn reads "0". Item 77 is unknown, so "none" gets no place.
  EXPECT_EQ(GetEquipsOfChar("7"), (std::array<std::string, 5>{"w", "0", "acc", "a", "0"}));
  // Material 3 gives its CRI 11 here as the enchanting of "w", though it has no values when taken
  // as equipment. The accessory's aura has no amount and adds nothing to the 2 of the weapon's
  // star.
  EXPECT_EQ(Given(GetEquipValuesInChar(hero)),
            (std::map<int, int>{
                {HP, 70}, {ATK, 120}, {ATK_P, 300}, {DEF, 1}, {CRI, 11}, {SPD, 1}, {DMG, 10}, {AURA_ASSET, 2}}));
  EXPECT_EQ(GetEquipAurasInChar("7"), (std::vector<std::string>{"fire", "glow"}));
}

TEST_F(Equipment, SellsForWhatItsLevelsCost) {
  // The price is sell_money plus the cost of the levels already paid: 50 + 5 + 7 = 62 at level 3,
  // where the 9 of level 3 itself is still to come. INT_MAX takes in that 9 too and stops at 71.
  const auto price = [](int level) {
    return GetSellEquipMoney(MakeRow(t_account_warehouse_equip{.equip_id = 1, .equip_level = level}), GetItemDef(1));
  };
  EXPECT_EQ(price(0), 50);
  EXPECT_EQ(price(3), 62);
  EXPECT_EQ(price(INT_MAX), 71);
  EXPECT_EQ(GetSellEquipMoney("nobody's", ITEM_TYPE::WEAPON), 0);
  AddWarehousePiecesItemAmount("1", 12);
  EXPECT_EQ(GetSellEquipPieceMoney("1"), 600);
  EXPECT_EQ(GetSellEquipPieceUnitPrice("1"), 50);
  EXPECT_EQ(GetSellEquipPieceMoney("2"), 0);
}

TEST_F(Store, TellsHowFarAnArtifactIs) {
  EXPECT_EQ(Get_Artifact_ItemExpState(1, 0, 0)->now_level, 0);
  // The first one is of another type.
  Build_Artifact_Strengthen_DataRows(Rows<t_strengthen_data_artifact_level>(
      {{2, 5, 10, 900, 1}, {1, 0, 100, 0, 1}, {1, 1, 200, 100, 1}, {1, 2, 300, 300, 10}, {1, 3, 0, 600, 20}}));
  // The rows of type 1 start level 1 at a total of 100, level 2 at 300 and level 3 at 600. Levels
  // 2 and 3 also wait for team levels 10 and 20.
  struct {
    int team_level, now, total;
    int level, exp, next, next_lock, target, target_lock, limit;
    float percent;
  } const cases[] = {
      {1, 0, 0, 0, 0, 1, 1, 0, 1, 1, 0},         {1, 100, 150, 1, 50, 2, 10, 1, 1, 1, 0.25f},
      {1, 300, 600, 1, 500, 2, 10, 3, 20, 1, 1}, {10, 300, 300, 2, 0, 3, 20, 2, 10, 2, 0},
      {20, 600, 600, 3, 0, 0, 0, 3, 20, 3, 1},
  };
  // A total of 150 lies 50 into level 1, whose step is 200, hence 0.25. With 600 at team level 1
  // the target is 3 but the level stays 1, so 500 pile up and percent stops at 1. At the last row
  // there is no next level: it and its lock are 0, and percent is 1.
  for (const auto& c : cases) {
    m_account_level->team_level = c.team_level;
    const auto state = Get_Artifact_ItemExpState(1, c.now, c.total);
    EXPECT_EQ(
        std::tuple(state->now_level, state->now_exp, state->next_level, state->next_lockLevel, state->target_level,
                   state->target_LockLevel, state->itemLimitLevel_lockByTeamLevel, state->percent),
        std::tuple(c.level, c.exp, c.next, c.next_lock, c.target, c.target_lock, c.limit, c.percent))
        << c.team_level << " " << c.now;
  }
  own::m_game_cost_data["equip_artifact_max_lv"] = MakeRow(t_game_cost_data{._value = 1});
  EXPECT_EQ(Get_Artifact_ItemExpState(1, 100, 100)->next_level, 1);
}

TEST_F(Store, MakesMaterialsOutOfOthers) {
  auto piece = Item(90, "", ITEM_TYPE::PIECE, ITEM_TYPE::SUNDRIES);
  piece.id_tag = 3, piece.int_tag = 10;
  SetupItemData(Rows<t_item_data>({piece}));
  const auto recipe = [](int id, std::vector<int> from, std::vector<int> numbers) {
    t_merge_fusion_data row{.id = id};
    row.fusion_ids = from, row.numbers = numbers;
    return row;
  };
  // 5 and 6 need each other, so a search that followed recipes without remembering its way would
  // not end.
  std::vector<t_merge_fusion_data> recipes{recipe(1, {2, 3}, {2, 1}), recipe(5, {6}, {1}), recipe(6, {5}, {1})};
  // Each needs the next one twice over: too many ways to try them all.
  for (int id = 100; id < 100000; ++id) recipes.push_back(recipe(id, {id + 1, id + 1}, {1, 1}));
  SetupFusionData(Rows(recipes));
  AddWarehouseFusionItemAmount("", "2", 7);
  AddWarehousePiecesItemAmount("90", 30);
  // Three take six of 2, from a stock of 7, and three of 3, which the 30 pieces just cover at ten
  // for one. A fourth would need eight of 2.
  EXPECT_TRUE(CheckMergeFuison(1, 3));
  EXPECT_FALSE(CheckMergeFuison(1, 4));
  EXPECT_TRUE(ShowGreenHintByCheckFusion_Piece(3, 3));
  EXPECT_FALSE(CheckMergeFuison(2, 0));
  EXPECT_FALSE(CheckMergeFuison(5, 1));
  // Nothing at the end of the chain is in stock, so the answer is no. Trying both ingredients each
  // time would double the work at each of nearly 100000 steps.
  EXPECT_FALSE(CheckMergeFuison(100, 1));
  EXPECT_FALSE(CheckMergeFusion(nullptr, 0));
}

TEST_F(Store, TakesPiecesOfHeroesForTokensAndMoney) {
  int points = 1, rest = 1;
  EXPECT_FALSE(TryGetExcCharPieceUnitPrice(3, 2, points, rest));  // the shop has not opened yet
  // The key joins the first two columns. One piece costs 7 and 100 here, so 12 of them take 84 and
  // 1200.
  own::m_market_exchange_hero_data_dict["3-2"] = MakeRow(t_market_exchange_hero_data{3, 2, 7, 5, 100});
  own::m_market_exchange_hero_data_dict["3-1"] = MakeRow(t_market_exchange_hero_data{3, 1, 0, 5, 0});
  EXPECT_TRUE(TryGetExcCharPieceValues(3, 2, 12, points, rest));
  EXPECT_EQ(std::pair(points, rest), std::pair(84, 1200));
  // points comes back as 7, not multiplied by the 10 passed in, and rest as 0, so these outputs
  // cannot be read like those of TryGetExcCharPieceValues.
  EXPECT_EQ(CalcExchangeHeroPoints(3, 2, 10, points, rest), 150);
  EXPECT_EQ(std::pair(points, rest), std::pair(7, 0));
  EXPECT_EQ(CalcExchangeHeroPoints(2, 3, 10, points, rest), 0);
  EXPECT_FALSE(TryGetExcCharPieceValues(3, 1, 12, points, rest));
  EXPECT_EQ(points, 0);
}

TEST_F(Store, FeedsEquipmentForItsStars) {
  EXPECT_EQ(*GetEquipStarUpExpFusion(), (std::vector{877, 878, 879, 880, 881}));
  ClearAll();
  const auto cost = [](const char* name, int value) {
    own::m_game_cost_data[name] = MakeRow(t_game_cost_data{._value = value});
  };
  // equip_star_fusion_cnt says how many numbered entries to read, and the ids keep the order of
  // those numbers, 31 before 30.
  cost("equip_star_fusion_cnt", 2), cost("equip_star_fusion_1", 31), cost("equip_star_fusion_2", 30);
  EXPECT_EQ(*GetEquipStarUpExpFusion(), (std::vector{31, 30}));
}

TEST_F(Equipment, NamesTheKindsOfValuesToShow) {
  using namespace ITEM_EFFECT;
  std::vector<int> types;
  std::vector<std::string> auras;
  // Each call appends to the same two lists, which stay in step: one aura name, mostly empty,
  // beside each type. The weapon's unused plus_type_2 appears as 0, "fire" stands beside
  // AURA_ASSET, and the material adds nothing. The two artifact calls together add DEF and DMG
  // once.
  AssignEquipBaseValuesType(GetItemDef(1), types, auras);
  AssignEquipStarValuesType(GetItemDef(1), 2, types, auras);
  AssignArtifactValuesType(0, GetItemDef(2), types, auras);
  AssignArtifactValuesType(2, GetItemDef(2), types, auras);
  AssignEquipBaseValuesType(GetItemDef(3), types, auras);
  EXPECT_EQ(types, (std::vector<int>{ATK, ATK_P, 0, SPD, AURA_ASSET, DEF, DMG}));
  EXPECT_EQ(auras, (std::vector<std::string>{"", "", "", "", "fire", "", ""}));
}

TEST_F(Equipment, HintsAtWhatIsBetterOrCanGrow) {
  own::m_warehouse_chars["7"] = MakeRow(t_account_warehouse_char{.sn = "7"});
  const auto weapon =
      MakeRow(t_account_warehouse_equip{.sn = "w", .equip_id = 1, .equip_level = 9, .equip_char_sn = "8"});
  own::m_warehouse_equips_weapon["w"] = weapon;
  EXPECT_FALSE(CheckBetterEquipExist(ITEM_TYPE::WEAPON, "7"));
  weapon->equip_char_sn = "0";
  EXPECT_TRUE(CheckBetterEquipExist(ITEM_TYPE::WEAPON, "7"));
  EXPECT_FALSE(CheckBetterEquipExist(ITEM_TYPE::WEAPON, "nobody"));
  EXPECT_FALSE(CheckEquipLevelLess(ITEM_TYPE::WEAPON, "7"));
  weapon->equip_char_sn = "7";
  // Copies the weapon into a row of its own. With the same pointer under "x", the next line would
  // take the worn weapon off hero 7 too.
  own::m_warehouse_equips_weapon["x"] = MakeRow(*weapon);
  m_warehouse_equips_weapon.at("x")->equip_char_sn = "0";
  EXPECT_FALSE(CheckBetterEquipExist(ITEM_TYPE::WEAPON, "7"));  // is only as good
  m_account_level->team_level = 10;
  // Equipment can rise as far as the team level: 9 is below 10 and gets a hint, 9 at team level 9
  // does not.
  EXPECT_TRUE(CheckEquipLevelLess(ITEM_TYPE::WEAPON, "7"));
  m_account_level->team_level = 9;
  EXPECT_FALSE(CheckEquipLevelLess(ITEM_TYPE::WEAPON, "7"));

  SetupStarUpData_EquipExp(Rows<t_star_up_equip_exp_set>({{0, 1, 0, 0, 8}, {0, 1, 0, 0, 99}}));
  EXPECT_TRUE(CheckEquipLessStar(ITEM_TYPE::WEAPON, "7"));
  weapon->equip_level = 8;
  EXPECT_FALSE(CheckEquipLessStar(ITEM_TYPE::WEAPON, "7"));
  weapon->star = 1;
  EXPECT_FALSE(CheckEquipLessStar(ITEM_TYPE::WEAPON, "7"));
}

TEST_F(Store, HintsAtPiecesAndChests) {
  auto hero_piece = Item(42, "", ITEM_TYPE::PIECE, ITEM_TYPE::CHAR_PIECE), new_piece = hero_piece, any = hero_piece;
  hero_piece.string_tag = "A";
  new_piece.guid = 43, new_piece.string_tag = "B", new_piece.int_tag = 10;
  any.guid = 44, any.id_tag = 1, any.int_tag = 1;
  auto weapon_piece = Item(21, "", ITEM_TYPE::PIECE, ITEM_TYPE::WEAPON), chest = Item(315, "", ITEM_TYPE::STORE, 43);
  weapon_piece.int_tag = 5;
  chest.id_tag = 400;
  SetupItemData(Rows<t_item_data>({hero_piece, new_piece, any, weapon_piece, chest}));
  SetupCharacterDef(Rows<t_character_data>({{.cid = "A", .talent = 2}}));
  SetupStrengthenData(Rows<t_strengthen_data_char>({{.rank = 3, .talent = 2, .strengthen = 5, .pieces = 4}}), {}, {},
                      {}, {}, {});
  own::m_warehouse_chars_cids["A"] = MakeRow(t_account_warehouse_char{.cid = "A", .rank = 3, .strengthen = 5});
  const auto hints = [] {
    bool can_strengthen, piece_to_hero;
    GetCharPieceState(can_strengthen, piece_to_hero);
    return std::pair(can_strengthen, piece_to_hero);
  };
  for (const auto* id : {"42", "43", "44"}) AddWarehousePiecesItemAmount(id, 9);
  EXPECT_EQ(hints(), std::pair(false, false));  // nothing says how strong heroes may get
  // The limit now lies above hero A's 5, and 9 pieces cover the 4 needed. Hero B needs 10 and has
  // 9, so there is no new hero yet.
  own::m_game_cost_data["char_strengthen_max"] = MakeRow(t_game_cost_data{._value = 6});
  EXPECT_EQ(hints(), std::pair(true, false));
  AddWarehousePiecesItemAmount("43", 1);
  m_game_cost_data.at("char_strengthen_max")->_value = 5;
  EXPECT_EQ(hints(), std::pair(false, true));

  EXPECT_FALSE(CheckAllPieceEnough());
  AddWarehousePiecesItemAmount("21", 5);
  EXPECT_FALSE(CheckAllPieceEnough());  // not counted again yet
  // The answer is kept until this flag asks for a new count. Then the five pieces held reach the
  // weapon piece's int_tag of 5, while no armour piece is there.
  m_isPieceTipNeedRefresh = true;
  EXPECT_TRUE(CheckAllPieceEnough());
  EXPECT_TRUE(m_isWeaponEnough);
  EXPECT_FALSE(m_isArmorEnough);

  AddWarehouseStoreItemAmount("", "315", 2);
  EXPECT_FALSE(CheckAllChestEnough());
  AddWarehouseStoreItemAmount("", "400", 1);
  EXPECT_TRUE(CheckAllChestEnough());
  EXPECT_EQ(GetSourceDisplay(15), "");
}

TEST_F(Store, FightsForArtifactsThatItHasPiecesOf) {
  auto piece = Item(70, "", ITEM_TYPE::PIECE, ITEM_TYPE::ARTIFACT_PIECE), twin = piece;
  piece.id_tag = 61, piece.int_tag = 2;
  // Copied again after the tags are set, so that both pieces claim position 2 of artifact 61. The
  // first one, 70, keeps it.
  twin = piece, twin.guid = 71;
  SetupItemData(Rows<t_item_data>({Item(60, "", ITEM_TYPE::ARTIFACT, ITEM_TYPE::ATK_ARTIFACT, 4), piece, twin,
                                   Item(61, "", ITEM_TYPE::ARTIFACT, ITEM_TYPE::DEF_ARTIFACT, 3),
                                   Item(63, "", ITEM_TYPE::ARTIFACT, ITEM_TYPE::ARTIFACT_EXP, 4)}));
  EXPECT_EQ(GetAllArtifactItemData().size(), 2u);
  EXPECT_EQ(GetCanFightArtifactItemData().size(), 1u);
  EXPECT_EQ(GetAllArtifactPieceData(61)[2]->guid, 70);
  EXPECT_TRUE(GetAllArtifactPieceData(60).empty());
  const auto held = MakeRow(
      t_account_warehouse_artifact_pieces{.complete_item_id = 61, .piece_pos = 2, .piece_id = 70, .numbers = 1});
  AddWarehouseArtifactPiecesItemData(held);
  EXPECT_EQ(GetCanFightArtifactItemData().size(), 2u);
  // The store holds this very row, so the change is seen at once, and a row with number 0 counts
  // as no piece.
  held->numbers = 0;
  EXPECT_TRUE(CheckWarehouseArtifactPiecesEmpty(61));
  EXPECT_EQ(GetCanFightArtifactItemData().size(), 1u);
}

TEST_F(Store, AddsTheMagicWeaponsOfAnAccount) {
  using namespace ITEM_EFFECT;
  GameGlobalVariables::account_guid = "me";
  EXPECT_EQ(GetAccountMagicWeaponValues("me"), EquipValues{});
  // Within one weapon and type the last row counts, so HP is 300 + 200 = 500 and the 999 is gone.
  // FIGHT_POINT is kept apart from the other values.
  const auto rows = Rows<t_account_magic_weapon_values>(
      {{"", 1, HP, 999}, {"", 1, HP, 300}, {"", 2, HP, 200}, {"", 2, FIGHT_POINT, 150}});
  BuildAccountMagicWeaponValuesData(rows);
  // The row for "me" must not touch the player's own values, and the row without an account is
  // dropped.
  SetupOthersMagicWeaponData(
      Rows<t_account_magic_weapon_values>({{"me", 1, HP, 1}, {"you", 1, ATK, 7}, {"", 1, FIGHT_POINT, 9}}));
  EXPECT_EQ(Given(GetAccountMagicWeaponValues("me")), (std::map<int, int>{{HP, 500}}));
  EXPECT_EQ(GetAccountMagicWeaponFightPoints("me"), 150);
  EXPECT_EQ(Given(GetAccountMagicWeaponValues("you")), (std::map<int, int>{{ATK, 7}}));
  EXPECT_EQ(GetAccountMagicWeaponFightPoints(""), 0);

  BuildAccountMagicWeaponUnlockData(Rows<t_account_magic_weapon_unlock>({{"", 1, 1, 5}, {"", 1, 2, 5}}));
  UpdateAccountMagicWeaponUnlockData(Rows<t_account_magic_weapon_unlock>({{"", 1, 3, 5}, {"", 1, 1, 6}}));
  EXPECT_EQ(m_account_magic_weapon_unlock.at(1).size(), 3u);
  EXPECT_EQ(m_account_magic_weapon_unlock.at(1)[0]->_value, 6);
}

TEST_F(Store, CountsWhatItHolds) {
  SetupItemData(Rows<t_item_data>({Item(1, "", ITEM_TYPE::SPELL, 11), Item(2, "", ITEM_TYPE::FUSION, 31),
                                   Item(3, "", ITEM_TYPE::STORE, 43), Item(4, "", ITEM_TYPE::PIECE, 42),
                                   Item(5, "", ITEM_TYPE::EQUIP, 21)}));
  for (const auto* sn : {"a", "b"})
    own::m_warehouse_spell_books[sn] = MakeRow(t_account_warehouse_spell_book{.sn = sn, .spell_id = 1});
  for (const int id : {2, 6})
    AddWarehouseFusionItemData(MakeRow(t_account_warehouse_fusion_item{.fusion_item_id = id, .numbers = 7}));
  AddWarehouseStoreItemData(MakeRow(t_account_warehouse_store_item{.store_item_id = 3, .numbers = 8}));
  AddWarehousePiecesItemData(MakeRow(t_account_warehouse_pieces{.sn = "p", .piece_id = 4, .numbers = 9}));
  own::m_warehouse_equips_weapon["w"] = MakeRow(t_account_warehouse_equip{.sn = "w", .equip_id = 5});
  // The index is the guid. Spell books count by row, which makes 2. Equipment 5 gives 0 although
  // one is held, and so does 6, whose 7 have no item definition.
  const int amounts[] = {0, 2, 7, 8, 9, 0, 0};
  for (int id = 0; id <= 6; ++id) EXPECT_EQ(GetItemAmount(id), amounts[id]) << id;
  // Taking more than is held leaves nothing of the item: its row stays in the list of two but is
  // no longer counted.
  DelWarehouseFusionItemAmount("2", 99);
  EXPECT_EQ(GetFusionItemCounter(), 1);
  EXPECT_EQ(GetFusionItemList().size(), 2u);
  EXPECT_EQ(GetPiecesItemByType("p", ITEM_TYPE::CHAR_PIECE), GetItemDef(4));
  EXPECT_FALSE(GetPiecesItemByType("p", ITEM_TYPE::WEAPON));

  AddCurrency(54, "equip_cnt_max", 500);
  SetAccountResource("equip_cnt_max", 2);
  // The limit of 2 is per kind: two accessories reach it, while one weapon and one accessory, also
  // two in all, do not. Null rows will do, as the entries are counted and not looked into.
  own::m_warehouse_equips_acc["x"] = own::m_warehouse_equips_acc["y"] = nullptr;
  EXPECT_TRUE(CheckWarehouseEquipCntMax());
  own::m_warehouse_equips_acc.erase("x");  // one of each kind is left
  EXPECT_FALSE(CheckWarehouseEquipCntMax());
}

}  // namespace
