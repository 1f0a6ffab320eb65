// The account's warehouse as each login fills it.
#include "game/data/GameDataSystem_heroes.h"
#include "game/data/GameDataSystem_items.h"
#include "game/data/GameDataSystem_teams.h"
#include "game/data/GameDataSystem_warehouse.h"
#include "game/net/AppNetworkSystem_login.h"
#include "tests/net/Network.h"

using namespace GameDataSystem;

namespace {

// The item definitions decide where a warehouse row ends up. The rows sent below use 21 as a
// weapon, 61 as an artifact and 70 as a store item, while 99 has no definition at all.
class Warehouse : public Network {
 protected:
  void SetUp() override {
    Network::SetUp();
    GameDataSystem::Initial();
    OpenSession();
    SetupCharacterDef(Rows<t_character_data>({{.cid = "A"}, {.cid = "B"}, {.cid = "C"}}));
    SetupItemData(
        Rows<t_item_data>({{.guid = 21, .item_type = ITEM_TYPE::EQUIP, .sub_type = ITEM_TYPE::WEAPON},
                           {.guid = 61, .item_type = ITEM_TYPE::ARTIFACT, .sub_type = ITEM_TYPE::ATK_ARTIFACT},
                           {.guid = 70, .item_type = ITEM_TYPE::STORE, .sub_type = ITEM_TYPE::SUNDRIES}}));
  }
  // What the caller is told.
  int Load(const std::string& json) {
    // The answer has to be in place before the request goes out, and Finish has to run before
    // caller.told is read.
    server.Answer("GetAccountWareHouseHandler", json);
    AppNetworkSystem::GetAccountWareHouse(caller.Call());
    Finish();
    EXPECT_EQ(caller.told.size(), 1u);
    // The exchange empties told, so a second Load in the same test again finds exactly one entry.
    return std::exchange(caller.told, {}).at(0).code;
  }
  // Five places joined by commas, in which an empty place reads 0.
  static std::string Heroes(int type) { return GetFightTeam(type)->team_sns_pattern; }
};

const std::string kHeroes =
    R"("account_warehouse_char_rows":[{"sn":"1","cid":"A"},{"sn":"2","cid":"B"},{"sn":"3","cid":"A"}])";

TEST_F(Warehouse, HoldsWhatTheServerSends) {
  // A row put in by hand before the login. The count of 2 below shows that the answer replaces the
  // old rows and is not added to them.
  own::m_warehouse_chars["99"] = MakeRow<t_account_warehouse_char>();
  EXPECT_EQ(Load(R"({"err_code":0,)" + kHeroes + R"(,
      "account_warehouse_spell_book_rows":[{"sn":"b","innate":1,"equip_char_sn":"1","pos":2}],
      "account_warehouse_equip_weapon_rows":[{"sn":"w","equip_id":21,"equip_level":1},{"sn":"a","equip_id":61},
                                             {"sn":"x","equip_id":70},{"sn":"y","equip_id":99}],
      "account_warehouse_equip_armor_rows":[{"sn":"w","equip_id":21,"equip_level":2}],
      "account_warehouse_fusion_item_rows":[{"fusion_item_id":5,"numbers":50}],
      "account_warehouse_store_item_rows":[{"store_item_id":6,"numbers":60}],
      "account_warehouse_pieces_rows":[{"piece_id":7,"numbers":70}],
      "account_warehouse_artifact_pieces_rows":[{"complete_item_id":61,"piece_pos":1,"piece_id":8},
                                                {"complete_item_id":61,"piece_pos":2,"piece_id":9}]})"),
            0);
  EXPECT_EQ(m_warehouse_chars.size(), 2u);  // one of each kind
  // Heroes 1 and 3 are both of kind A, and the first one sent is kept.
  EXPECT_EQ(GetCharByCid("A")->sn, "1");
  EXPECT_EQ(GetChar("1")->spell_sns[1], "b");
  // Of the four weapon rows only w stays here: a is an artifact, x a store item and y is unknown.
  ASSERT_EQ(m_warehouse_equips_weapon.size(), 1u);
  // The armor table sends w again with level 2. The definition of 21 says weapon, so the row lands
  // in the weapon map and takes the place of the one with level 1.
  EXPECT_EQ(m_warehouse_equips_weapon.at("w")->equip_level, 2);
  EXPECT_EQ(GetWarehouseArtifactList().size(), 1u);
  EXPECT_TRUE(m_warehouse_equips_armor.empty());
  EXPECT_EQ(GetWarehouseFusionItemAmount(5), 50);
  EXPECT_EQ(GetWarehouseStoreItemAmount(6), 60);
  EXPECT_EQ(GetWarehousePiecesItemAmount("7"), 70);
  // Both rows name 61 as the complete item, so they are gathered in one entry with two pieces.
  EXPECT_EQ(GetWarehouseArtifactPiecesData(61)->data_dict.size(), 2u);

  EXPECT_EQ(Load(R"({"err_code":-5})"), -5);  // a refusal takes nothing away
  EXPECT_EQ(m_warehouse_chars.size(), 2u);
  // A success without any tables means an empty warehouse, unlike the refusal before it.
  EXPECT_EQ(Load(R"({"err_code":0})"), 0);
  EXPECT_TRUE(m_warehouse_chars.empty() && m_warehouse_equips_weapon.empty() && m_warehouse_pieces.empty());
}

TEST_F(Warehouse, LosesNoOtherRowsToABrokenTable) {
  EXPECT_EQ(Load(R"({"err_code":0,"account_warehouse_char_rows":[null],"account_warehouse_spell_book_rows":[null],
      "account_warehouse_pieces_rows":[{"piece_id":7,"numbers":70}]})"),
            0);
  EXPECT_EQ(GetWarehousePiecesItemAmount("7"), 70);
}

TEST_F(Warehouse, LeavesTeamsToTheDeviceWhileAllTheirHeroesAreThere) {
  const auto set = [](int type, const t_account_team::Slots& sns) { GetFightTeam(type)->ResetTeamSns(sns); };
  set(TEAM_TYPE::STAGE_TEAM, {"1", "9"});  // 9 was sold elsewhere
  set(TEAM_TYPE::PVPB_TEAM, {"2"});
  set(TEAM_TYPE::FORCE_WAR_TEAM, {"9"});
  // Three teams are saved here. The PVPC team is filled afterwards, so its 9 stands in memory only
  // and is gone after the login.
  SaveTeam();
  set(TEAM_TYPE::PVPC_TEAM, {"9"});
  EXPECT_EQ(Load(R"({"err_code":0,)" + kHeroes + R"(,"account_team_rows":[
      {"team_id":1,"main_sn_1":"2","main_sn_2":"1","main_sn_3":"2","sub_sn_1":""},{"team_id":2,"main_sn_1":"1"},
      {"team_id":4,"main_sn_1":"1"},{"team_id":99,"main_sn_1":"1"}]})"),
            0);
  // Hero 9 is not among those sent, so the server's team is taken instead of the saved one. Its
  // second 2 is dropped as a duplicate and the empty sn leaves a 0.
  EXPECT_EQ(Heroes(TEAM_TYPE::STAGE_TEAM), "2,1,0,0,0");
  EXPECT_EQ(m_curr_fight_team->main_sn_1, "2");
  // Hero 2 is still there, so the saved team stands against the server's rows, which name hero 1.
  EXPECT_EQ(Heroes(TEAM_TYPE::PVPB_TEAM), "2,0,0,0,0");
  EXPECT_EQ(Heroes(TEAM_TYPE::PVPC_TEAM), "0,0,0,0,0");
  EXPECT_EQ(Heroes(TEAM_TYPE::FORCE_WAR_TEAM), "9,0,0,0,0");  // only the first three are looked through

  set(TEAM_TYPE::STAGE_TEAM, {});
  SaveTeam();
  // The saved team is empty and the only row sent has the id 99. The stage team still gets hero 1,
  // and keeps its own team_id.
  Load(R"({"err_code":0,)" + kHeroes + R"(,"account_team_rows":[{"team_id":99,"main_sn_1":"1"}]})");
  EXPECT_EQ(Heroes(TEAM_TYPE::STAGE_TEAM), "1,0,0,0,0");
  EXPECT_EQ(GetFightTeam(TEAM_TYPE::STAGE_TEAM)->team_id, TEAM_TYPE::STAGE_TEAM);
}

}  // namespace
