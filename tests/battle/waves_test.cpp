/*
 * Checks waves of enemies described in settings, and hidden enemies that a trigger area brings
 * out. The fixture loads the figures, stops the yard's own fighters and remembers how many enemies
 * there are, so that only newcomers are counted. The wave test then steps through the delays and
 * deaths of a set of waves. The area test moves fighters in and out of a zone and counts the doors
 * it opens.
 */
#include "engine/assets/Settings.h"
#include "game/app/GameGlobalVariables.h"
#include "game/assets/CharacterAssetBundleLoader.h"
#include "game/battle/CharData.h"
#include "game/battle/FightComponent.h"
#include "game/battle/GameEventDef_battle.h"
#include "game/battle/hud/GameEventDef_hud.h"
#include "game/battle/stage/ObjectPoint.h"
#include "game/battle/stage/SpawnPoint.h"
#include "game/battle/stage/StageWaveManager.h"
#include "game/battle/stage/TriggerArea.h"
#include "game/battle/stage/TriggerAreaCenter.h"
#include "tests/battle/Yard.h"

namespace {

// The six of the yard do nothing; what else comes and goes is counted.
class Waves : public Yard {
 protected:
  void SetUp() override {
    Open();
    GameGlobalVariables::m_bAssetBundleMode = true;
    for (const char* figure : {"Char_QVMG0001", "Char_QVMG0002"}) {
      CharacterAssetBundleLoader::PrepareLoadCharAB(figure, true);
    }
    CharacterAssetBundleLoader::StartLoadingProcess(+[] {});
    // The waves use these two figures, so loading has to be over before a test starts one.
    ASSERT_TRUE(RunUntil([] { return !CharacterAssetBundleLoader::IsLoading(); }));
    Manager().m_roster.StopAllPlayer();
    Manager().m_roster.StopAllEnemy();
    AddEvents(Event::STAGE_WAVE_SHOW_ROUND);
    // This is the spawn point for position 3 in the settings below.
    const auto spawn = MakeRow<Spawn_params>();
    spawn->m_iCharIndex = 3;
    spawn->pz = 8;
    BuildObjectPoint<SpawnPoint>(spawn);
    // Taken last, once the yard is complete: everything beyond this number came with a wave.
    there_ = Manager().m_roster.m_EnemiesOnStage.size();
  }
  // Writes each announced round as wave/total, with "last" added when the flag is set, as in "3/3
  // last".
  void AddEvents(EventName event) {
    Listen(Manager().m_roster.m_curr_players[0].get(), event, [this](GameEvent& evt) {
      rounds.push_back(Join("/", evt.iDataArray[0], evt.iDataArray[1]) + (evt.bFlag ? " last" : ""));
    });
  }
  std::size_t Alive() { return Manager().m_roster.m_EnemiesOnStage.size() - there_; }
  // Kills only the newcomers, which stand behind the yard's own in the list. It walks over a copy,
  // so the list on stage may change while they die.
  void KillAll() {
    const auto on_stage = Manager().m_roster.m_EnemiesOnStage;
    for (std::size_t i = there_; i < on_stage.size(); ++i) {
      Manager().m_roster.GetCharDataByTransform(on_stage[i])->m_hp = 0;
      Manager().SetTargetDead(on_stage[i]);
    }
  }

  std::vector<std::string> rounds;

 private:
  std::size_t there_ = 0;
};

TEST_F(Waves, ComeOneAfterTheOther) {
  // Wave a comes after 1 second, is repeated once 2 seconds after its enemies are dead, and leads
  // on to b: three rounds in all. The fixture builds no spawn point for position 4, so the nine
  // asked for there do not appear and a brings just two.
  Settings::Replace("StageWaveSettings", R"({"m_List": [{"name": "gate", "m_wave_set": {"m_wave_content": [
    {"m_wave_id": "a", "m_delay_start": 1, "m_enable_repeat": true, "m_repeat_times": 1,
     "m_repeat_condition": {"m_delay_time": 2}, "m_trigger_next": true, "m_next_wave_id": "b",
     "m_trigger_condition": {"m_all_enemy_killed": false, "m_all_key_enemy_killed": false},
     "m_wave_units": [{"m_cid": "Char_QVMG0001", "m_position_id": 3, "m_unit_amount": 2, "m_level": 5},
                      {"m_cid": "Char_QVMG0001", "m_position_id": 4, "m_unit_amount": 9}]},
    {"m_wave_id": "b", "m_wave_units": [{"m_cid": "Char_QVMG0002", "m_position_id": 3, "m_unit_amount": 1}]}]}},
    {"name": "empty", "m_wave_set": {"m_wave_content": []}}]})");
  auto& waves = *StageWaveManager::instance;
  // A name that the settings do not have must leave the waves switched off.
  waves.StartNewWaveProcess("nobody");
  EXPECT_FALSE(waves.IsEnableWaveEnemy());
  waves.StartNewWaveProcess("gate");
  EXPECT_TRUE(waves.IsEnableWaveEnemy());
  Run(0.9f);
  EXPECT_EQ(Alive(), 0u);
  Run(0.3f);
  EXPECT_EQ(Alive(), 2u);
  EXPECT_EQ(Manager().m_roster.GetCharDataByTransform(Manager().m_roster.m_EnemiesOnStage.back())->m_lv, 5);
  Run(3);
  EXPECT_EQ(Alive(), 2u) << "the next ones wait for their deaths";
  KillAll();
  // The 2 seconds count from the deaths: at 1.8 nobody is there, and at 2.4 the two of a and the
  // one of b are.
  Run(1.8f);
  EXPECT_EQ(Alive(), 0u);
  Run(0.6f);
  EXPECT_EQ(Alive(), 3u) << "the same again, and the last wave at once";
  EXPECT_EQ(rounds, (std::vector<std::string>{"1/3", "2/3", "3/3 last"}));
  waves.StartNewWaveProcess("empty");
  Run(0.1f);
  EXPECT_FALSE(waves.IsAllEnemyDead()) << "the first set goes on beside the second";
  KillAll();
  Run(3);
  EXPECT_TRUE(waves.IsAllEnemyDead());
}

TEST_F(Waves, AndHiddenEnemiesComeWhenTheHeroStepsOnTheirArea) {
  const auto hidden = Manager().m_roster.m_EnemiesOnStage.back();
  // The area knows its hidden enemy only by gid, so the gid is registered before the areas are set
  // up, which is when he disappears.
  ObjectPoint::AddGid("105", hidden);
  const auto record = MakeRow<TA_params>();
  record->m_strHideGidList = std::vector<std::string>{"105"};
  record->m_strAuraId = "Tutorial";
  record->m_bOpenDoor = true;
  // The middle is at x 8 and the width is 2, so the area reaches from 7 to 9 and the 8.9 used
  // below is just inside.
  record->px = 8;
  record->m_fSizeX = 2;
  const auto area = BuildObjectPoint<TriggerArea>(record);
  int doors = 0;
  Listen(area.get(), Event::OPEN_DOOR, [&](GameEvent&) { ++doors; });
  const auto hero = Manager().m_roster.GetPlayer(0), other = Manager().m_roster.m_EnemiesOnStage.front();
  TriggerAreaCenter::Setup_AllTriggerArea();
  EXPECT_FALSE(hidden->active());
  hero->SetPosition({8, 0, 0});
  Run(0.2f);
  EXPECT_EQ(doors, 0) << "the fight has not begun";
  // He leaves before the areas become active, so that he does not already stand inside when they
  // do.
  hero->SetPosition({0, 0, 0});
  Run(0.1f);
  TriggerAreaCenter::Active_AllTriggerArea();
  other->SetPosition({8, 0, 0});
  Run(0.2f);
  EXPECT_EQ(doors, 0) << "it is for the hero";
  hero->SetPosition({8.9f, 0, 0});
  Run(0.2f);
  EXPECT_EQ(doors, 1);
  EXPECT_TRUE(hidden->active());
  // Going out and in again must not open the door a second time.
  hero->SetPosition({0, 0, 0});
  Run(0.2f);
  hero->SetPosition({8, 0, 0});
  Run(0.2f);
  EXPECT_EQ(doors, 1);
}

}  // namespace
