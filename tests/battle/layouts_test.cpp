/*
 * Checks how stage layouts are read from JSON and turned into counts, lists of figures and points
 * in the scene. One test walks through the layouts that ship with the game; the StageLayouts
 * fixture puts small ones in place of settings, with gaps and nulls that reading must survive.
 * UseStage has to come before BuildStageDataToObjectPoints, since it chooses the current stage
 * that the points are built from. The last two tests need no layout: they cover the register of
 * ids and the rest times of teams.
 */
#include <gtest/gtest.h>

#include <filesystem>

#include "engine/assets/Assets.h"
#include "engine/assets/Settings.h"
#include "engine/scenes/Frame.h"
#include "game/battle/hud/TeamManager.h"
#include "game/battle/stage/CharacterPoint.h"
#include "game/battle/stage/SpawnPoint.h"
#include "game/battle/stage/StageConfig.h"
#include "game/battle/stage/StageJsonManager.h"
#include "game/battle/stage/StartPoint.h"
#include "game/battle/stage/TriggerArea.h"

namespace {

TEST(AllLayouts, OfTheGameCanAllBeRead) {
  // One layout known to exist leads to the folder that holds them all.
  const auto first = Assets::Path(Assets::Kind::Table, "1_1_1_A");
  ASSERT_TRUE(first);
  int count = 0;
  for (const auto& file : std::filesystem::directory_iterator(std::filesystem::path(*first).parent_path())) {
    const std::string name = file.path().stem();
    // Only names that begin with a digit are taken for layouts; other tables may lie in the same
    // folder.
    if (!std::isdigit(name[0])) continue;
    ++count;
    // Stops at the first failure, because the current stage read below would not be the one named.
    ASSERT_TRUE(StageJsonManager::UseStage(name)) << name;
    const auto& stage = *StageJsonManager::m_CurrentStage;
    EXPECT_FALSE(stage.m_scene_id.empty()) << name;
    EXPECT_FALSE(stage.m_sp_params.empty()) << name;
    for (const auto& area : stage.m_ta_params) {
      const std::string& waves = area->m_stage_wave_set_id;
      EXPECT_TRUE(waves.empty() || StageJsonManager::GetStageWaveSet(waves)) << name << " wants " << waves;
    }
  }
  // Without this, a folder with no layouts would pass unnoticed.
  EXPECT_GT(count, 0);
}

// Two blocks; the fourth does not belong to them, since there is no third.
class StageLayouts : public testing::Test {
 protected:
  StageLayouts() {
    Settings::Replace("7_7_1", R"({"m_scene_id": "stage_yard", "m_stage_name": "other", "unknown": 1,
      "m_cp_params": [{"id": "Char_A", "inst_gid": "101", "inst_name": "Bandit", "px": 2, "pz": 3, "ry": 1, "rw": 0},
                      null, {"id": "Char_B", "inst_gid": "102", "isKeyMan": false}, {"isNpc": true}],
      "m_tp_params": [{"id": "Char_Portal"}],
      "m_ta_params": [{"m_areaId": "gate", "m_trigger_stage_wave": true, "m_stage_wave_set_id": "waves"},
                      {"m_stage_wave_set_id": "waves"}, null],
      "m_sp_params": [{"px": -3}, {"m_bEnemyCamp": true}], "m_spawn_params": [{"m_iCharIndex": 2}, {"m_iCharIndex": 5}]})");
    Settings::Replace("7_7_2", R"({"m_cp_params": [{"id": "Char_A", "isEnemy": false}]})");
    Settings::Replace("7_7_4", R"({"m_cp_params": [{"id": "Char_D"}]})");
    // The waves are named by two trigger areas of the first block, but only one of them sets
    // m_trigger_stage_wave.
    Settings::Replace("StageWaveSettings", R"({"m_List": [null, {"name": "waves", "m_wave_set": {"m_wave_content": [
      {"m_repeat_times": 2, "m_wave_units": [{"m_cid": "Char_C", "m_unit_amount": 3, "m_is_key_man": true},
                                             {"m_cid": "Char_E", "m_unit_amount": 0}]},
      {"m_wave_units": [{"m_cid": "Char_A", "m_unit_amount": 1}]}]}}]})");
  }
};

TEST_F(StageLayouts, TellWhoIsToBeLoadedAndFought) {
  const auto info = StageJsonManager::GetStageBlocksInfo(7, 7, 1);
  ASSERT_TRUE(info);
  EXPECT_EQ(info->m_total_block_cnt, 2);
  EXPECT_EQ(info->m_total_trigger_area_cnt, 2);
  // The 2 are Char_A and Char_B of the first block; the NPC and the Char_A with isEnemy false do
  // not count. Char_C comes three at a time, once and then two repeats, which makes 9. The single
  // Char_A of the second wave is the last 1.
  EXPECT_EQ(info->m_total_enemies_cnt, 2 + 9 + 1);
  EXPECT_EQ(info->m_total_key_man_cnt, 2 + 9);
  // Each figure is listed once, however often it appears. Char_E is left out because its amount is
  // 0, and Char_D because the search for blocks ends at the missing 7_7_3.
  EXPECT_EQ(info->m_bundle_list, (std::vector<std::string>{"Char_A", "Char_B", "Char_C", "Char_Portal"}));
  EXPECT_FALSE(StageJsonManager::GetStageBlocksInfo(7, 8, 1));

  EXPECT_TRUE(StageJsonManager::UseStage("7_7_1"));
  EXPECT_FALSE(StageJsonManager::UseStage("7_7_3"));
  // The failed call left the former stage in place. The name is that of the layout, not the
  // "other" written inside it.
  EXPECT_EQ(StageJsonManager::m_CurrentStage->m_stage_name, "7_7_1");
  EXPECT_EQ(StageJsonManager::m_CurrentBundleList.size(), 4u);
}

TEST_F(StageLayouts, BecomePointsThatAreFoundByTheirKind) {
  StageJsonManager::UseStage("7_7_1");
  StageJsonManager::BuildStageDataToObjectPoints();
  const auto enemies = ObjectPointsCenter::GetObjectPoints<CharacterPoint>();
  // The null entry makes no point, but the NPC does.
  ASSERT_EQ(enemies.size(), 3u);
  EXPECT_EQ(enemies[0]->object().name, "Bandit - Char_A (101)");
  EXPECT_EQ(enemies[0]->object().position(), Vec3(2, 0, 3));
  // A quaternion with y 1 and w 0 is a half turn about the vertical axis, so forward goes from +z
  // to -z.
  EXPECT_LT(glm::distance(enemies[0]->object().forward(), Vec3(0, 0, -1)), 0.001f);
  EXPECT_EQ(ObjectPointsCenter::FindObjectPointByGID<CharacterPoint>("102"), enemies[1]);
  EXPECT_FALSE(ObjectPointsCenter::FindObjectPointByGID<StartPoint>("102"));
  // The 5 is the m_iCharIndex from the layout, not a place in the list.
  EXPECT_EQ(ObjectPointsCenter::FindObject<SpawnPoint>(5), ObjectPointsCenter::GetObjectPoints<SpawnPoint>().at(1));
  EXPECT_EQ(ObjectPointsCenter::GetObjectPoints<TriggerArea>().at(0)->object().name.substr(0, 18),
            "gate - TriggerArea");

  const auto copy = SceneObject::Make("copy")->AddComponent<CharacterPoint>();
  copy->Copy(*enemies[0]);
  EXPECT_EQ(copy->object().name, "Bandit - Char_A (101)");
  EXPECT_EQ(copy->object().position(), Vec3(2, 0, 3));
  enemies[0]->DestroySelf();
  Frame::Run(0.1f);
  // Three were built, the copy made four, and one was destroyed.
  EXPECT_EQ(ObjectPointsCenter::GetObjectPoints<CharacterPoint>().size(), 3u);
}

TEST(ObjectPoints, KeepWhatTheyMadeUnderIdsOfItsOwn) {
  const auto one = SceneObject::Make("one"), other = SceneObject::Make("other");
  const std::string number = std::to_string(one->id());
  EXPECT_EQ(ObjectPoint::GenerateNewGid(one), number);
  EXPECT_TRUE(ObjectPoint::AddGid(number, one));
  EXPECT_FALSE(ObjectPoint::AddGid(number, other));
  EXPECT_FALSE(ObjectPoint::AddGid("", other));
  EXPECT_TRUE(ObjectPoint::AddGid(number + "_2", other));
  // The bare number and the one ending in _2 are taken, so the next free ending is 3.
  EXPECT_EQ(ObjectPoint::GenerateNewGid(one), number + "_3");
  // A refused rename leaves the old id in force, which is why the next rename can still start from
  // it.
  EXPECT_FALSE(ObjectPoint::RenameGid(number, number + "_2", one));
  EXPECT_TRUE(ObjectPoint::RenameGid(number, "gate", one));
  EXPECT_FALSE(ObjectPoint::GetSceneObjectByGid(number));
  EXPECT_FALSE(ObjectPoint::RenameGid("gate", "door", other)) << "it is not his";
  EXPECT_EQ(StageConfig::SceneGetCharacterObjectByGid("gate"), one);
  // The rename above returned false and left "gate" with its owner, yet the other object can now
  // be found under "door".
  EXPECT_EQ(StageConfig::SceneGetCharacterObjectByGid("door"), other);
}

TEST(Teams, RestAfterTheirTurnAndNeverComeBackFromDeath) {
  using namespace TeamManager;
  EXPECT_TRUE(Add("a"));
  EXPECT_FALSE(Add("a"));
  Add("b");
  StartCDTime("a");
  SetDead("b");
  // A dead team gets no rest time, so this call must leave it at 0.
  StartCDTime("b");
  Time::delta = 14.95f;
  UpdateTime();
  // A rest lasts 15 s: 15 - 14.95 leaves 0.05. The next step of 0.1 would go below zero and is
  // stopped at 0.
  EXPECT_NEAR(GetCDTime("a"), 0.05f, 0.001f);
  EXPECT_EQ(GetCDTime("b"), 0);
  Time::delta = 0.1f;
  UpdateTime();
  EXPECT_EQ(GetCDTime("a"), 0);
  // Negative answers are codes, not times: -2 for an empty name, -3 for a team that was never
  // added. The latter also counts as dead.
  EXPECT_EQ(GetCDTime(""), -2);
  EXPECT_EQ(GetCDTime("c"), -3);
  EXPECT_TRUE(GetDead("b") && GetDead("c") && !GetDead("a"));
}

}  // namespace
