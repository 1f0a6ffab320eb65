#include "game/app/GameEventManager.h"
#include "game/app/GameGlobalVariables.h"
#include "game/data/GameDataSystem_fights.h"
#include "game/net/AppNetworkSystem_fights.h"
#include "tests/data/Store.h"
#include "tests/net/Network.h"

using namespace GameDataSystem;

namespace {

TEST_F(Store, RecordsAFight) {
  ResetFightStageInfo();
  m_fight_stage_total_enemies_cnt = 12;
  m_fight_stage_block_cnt = 3;
  AddFightStageMoney(5);
  GameGlobalVariables::m_bGameResult = GameGlobalVariables::m_bGameOver = true;
  ResetFightStage(1, 2, 3);
  EXPECT_EQ(GetFinalGameLog(), "0,0,0,0,0,0");
  EXPECT_EQ(m_fight_stage_total_enemies_cnt, 12);
  EXPECT_FALSE(GameGlobalVariables::m_bGameResult || GameGlobalVariables::m_bGameOver);

  m_fight_stage_player_attack_cnt = 40;
  m_fight_stage_player_spellcast_cnt = 7;
  m_fight_stage_player_attack_damage_max = 15000000;
  m_fight_stage_player_beattack_damage_max = 312.5f;
  m_fight_stage_player_beattack_hit_cnt = 9;
  m_fight_stage_player_change_member_cnt = 2;
  EXPECT_EQ(GetFinalGameLog(), "40,7,1.5E+07,312.5,9,2");
  for (int i = 0; i < 2; ++i) AddFightStageDeadEnemy("E1");
  EXPECT_EQ(GetFightStageDeadEnemyCnt("E1"), 2);
  EXPECT_EQ(GetFightStageDeadEnemyCnt("E2"), 0);

  std::string booked;
  const auto listener = SceneObject::Make("Listener");
  GameEventManager::addEventListener(
      GameEventDef::IN_FIGHT_DATA_UPDATE,
      {listener.get(),
       [&](GameEvent& event) { booked += Join("", event.bData ? "money " : "items ", event.iData, " "); }},
      false);
  AddFightStageMoney(30);
  AddFightStageMoney(50);
  AddFightStageItemCnt(2);
  for (int i = 0; i < 3; ++i) SaveFightStageMoney();
  SaveFightStageItemCnt();
  EXPECT_EQ(booked, "money 30 money 50 items 2 ");
  EXPECT_EQ(std::pair(m_fight_stage_money_total, m_fight_stage_item_total), std::pair(80, 2));
}

TEST_F(Network, CountsWhatStillFliesAtTheEndOfAFight) {
  ResetFightStage(1, 1, 1);
  AddFightStageMoney(30);
  AddFightStageMoney(50);
  AppNetworkSystem::PlayStageEnd(1, 60, 3, 0);
  Finish();
  EXPECT_EQ(server.requests().back().json["reward_money"].Int(), 80);
  SaveFightStageMoney();  // it arrives
  EXPECT_EQ(m_fight_stage_money_total, 80);
}

}  // namespace
