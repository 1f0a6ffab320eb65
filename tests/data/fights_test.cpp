/*
 * Checks what is counted during a fight and what comes of it: the log, the money and items, the
 * reward boxes and the stars. The tests set counters through own:: and then call the functions
 * that read them. Money and items take two steps: they are first added, then saved to the total
 * when they arrive, with an event for each. The star tests build fighters and conditions and ask
 * whether a star is earned or how it is described.
 */
#include "game/net/operations/fights.h"

#include <sstream>

#include "engine/core/Random.h"
#include "game/app/GameEventManager.h"
#include "game/app/GameGlobalVariables.h"
#include "game/battle/CharData.h"
#include "game/battle/FightComponent.h"
#include "game/battle/stage/AppNetworkSystem_fights.h"
#include "game/data/GameDataSystem_fights.h"
#include "game/data/GameDataSystem_heroes.h"
#include "game/data/GameDataSystem_stages.h"
#include "game/data/GameDataSystem_teams.h"
#include "game/data/GameDataSystem_warehouse.h"
#include "game/data/GameEventDef_data.h"
#include "game/data/LanguageStringTable.h"
#include "game/data/StringTable.h"
#include "game/data/records/settings.h"
#include "tests/data/Store.h"
#include "tests/net/Network.h"

using namespace GameDataSystem;

namespace {

TEST_F(Store, RecordsAFight) {
  ResetFightStageInfo();
  own::m_fight_stage_total_enemies_cnt = 12;
  m_fight_stage_block_cnt = 3;
  // These 5 are added but not saved; the reset drops them, as the bookings below start with 30.
  // The enemy total of 12 survives it.
  AddFightStageMoney(5);
  GameGlobalVariables::m_bGameResult = GameGlobalVariables::m_bGameOver = true;
  ResetFightStage(1, 2, 3);
  EXPECT_EQ(GetFinalGameLog(), "0,0,0,0,0,0");
  EXPECT_EQ(m_fight_stage_total_enemies_cnt, 12);
  EXPECT_FALSE(GameGlobalVariables::m_bGameResult || GameGlobalVariables::m_bGameOver);

  own::m_fight_stage_player_attack_cnt = 40;
  own::m_fight_stage_player_spellcast_cnt = 7;
  own::m_fight_stage_player_attack_damage_max = 15000000;
  own::m_fight_stage_player_beattack_damage_max = 312.5f;
  own::m_fight_stage_player_beattack_hit_cnt = 9;
  own::m_fight_stage_player_change_member_cnt = 2;
  // The order is attacks, spell casts, highest damage dealt, highest damage taken, hits taken,
  // member changes. Large floats turn to exponent form, 15000000 to 1.5E+07.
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
  // One call books one amount, in the order added, so the third finds nothing and sends no event.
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
  // Neither amount has been saved yet, but the request has to include them. The save that comes
  // late must not count them again: 30 + 50 stays 80.
  EXPECT_EQ(server.requests().back().json["reward_money"].Int(), 80);
  SaveFightStageMoney();  // it arrives
  EXPECT_EQ(m_fight_stage_money_total, 80);
}

// From now on chance only gives its lowest or highest number.
void DrawAlways(bool highest) {
  // libstdc++ reads a std::mt19937 as 624 state words and a position. With equal words and
  // position 0 the first 624 draws are all the same.
  std::string state;
  for (int i = 0; i < 624; ++i) state += highest ? "316513203 " : "0 ";
  std::istringstream(state + "0") >> Random::source;
}

std::vector<int> Boxes(int money, int enemies) {
  own::m_fight_stage_total_enemies_cnt = enemies;
  SetupRewardBox(money, 0);
  return *m_fight_stage_reward_money_box;
}

TEST_F(Store, SpreadsRewardsOverEnemies) {
  DrawAlways(true);
  // One share of 100 is at most 20, and what the shares leave over goes to the first box: two
  // enemies take 20 each, and the other 60 raise the first to 80. With the lowest draw the shares
  // are 0 and the first box gets all 100.
  EXPECT_EQ(Boxes(100, 5), (std::vector{20, 20, 20, 20, 20}));
  EXPECT_EQ(Boxes(100, 7), (std::vector{20, 20, 20, 20, 20, 0, 0}));
  EXPECT_EQ(Boxes(100, 2), (std::vector{80, 20}));
  EXPECT_EQ(Boxes(0, 3), std::vector<int>());
  DrawAlways(false);
  EXPECT_EQ(Boxes(100, 3), (std::vector{100, 0, 0}));

  Random::Seed(1);
  EXPECT_EQ(Boxes(12345, 20).size(), 20u);
  own::m_fight_stage_total_key_man_cnt = 3;
  // Items go to the key men, three boxes here, and the 0 money clears the 20 money boxes.
  SetupRewardBox(0, 10);
  own::m_fight_stage_total_key_man_cnt = own::m_fight_stage_total_enemies_cnt = 0;
  SetupRewardBox(5, 5);  // nobody to carry them: what was there stays
  EXPECT_EQ(m_fight_stage_reward_item_box.size(), 3u);
  int items = 0;
  for (int i = 0; i < 4; ++i) items += GetRewardItemFromRewardBox();
  EXPECT_EQ(items, 10);
  EXPECT_EQ(GetRewardMoneyFromRewardBox(), 0);
}

class Stars : public Store {
 protected:
  // A hero in the fight, or the friend who helps.
  static Row<CharData> AddFighter(float hp, float most, bool is_friend = false) {
    const auto hero = MakeRow<CharData>();
    hero->m_hp = hp;
    hero->m_hp_max_final = most;
    hero->m_linked_transform = SceneObject::Make("Fighter");
    hero->m_linked_transform->AddComponent<FightComponent>()->m_bIsFriend = is_friend;
    own::m_fight_player_char_data.push_back(hero);
    return hero;
  }
  static bool Earned(StageConditionEnum type, int amount, const std::string& text = "") {
    return CheckStageConditionComplete({.type = type, .condition_str = text, .condition_int = amount});
  }
  static std::string Description(int type, int amount, const std::string& text = "") {
    return FormatStageConditionDesc({"Fold the boss", static_cast<StageConditionEnum>(type), text, amount});
  }
};

using enum StageConditionEnum;

TEST_F(Stars, AreGivenForTheFight) {
  EXPECT_TRUE(Earned(通關時間, 0));  // no stage, no limit
  PlayStageStartHandler::m_stage_data = MakeRow<t_stage_data>();
  PlayStageStartHandler::m_stage_data->time_limit = 600;
  SceneObject::Make("Store")->AddComponent("GameDataUpdater");
  StartUpdate();
  SetStageFightingTimerEnable(true);
  Run(1.4);
  // 1.4 seconds pass for a limit of 1 and 1.6 do not, which fits rounding to whole seconds,
  // neither cutting off nor exact comparison.
  EXPECT_TRUE(Earned(通關時間, 1));
  Run(0.2);
  EXPECT_FALSE(Earned(通關時間, 1));

  own::m_fight_stage_total_enemies_cnt = 2;
  own::m_fight_stage_total_killed_enemies = 1;
  // This counts per enemy id and leaves the total of killed enemies at 1, so the stage is not
  // cleared yet.
  AddFightStageDeadEnemy("E1");
  EXPECT_FALSE(Earned(敵全滅, 0));
  EXPECT_TRUE(Earned(擊殺特定角色數量, 1, "E1"));
  EXPECT_FALSE(Earned(擊殺特定角色數量, 2, "E1"));
  own::m_fight_stage_total_killed_enemies = 2;
  EXPECT_TRUE(Earned(敵全滅, 0));

  own::m_fight_stage_total_killed_player = 1;
  // The amount is how many may fall, not how many must live.
  EXPECT_FALSE(Earned(隊伍角色存活數量, 0));
  EXPECT_TRUE(Earned(隊伍角色存活數量, 1));

  EXPECT_FALSE(Earned(闖關成功, 0));
  GameGlobalVariables::m_bGameResult = true;
  EXPECT_TRUE(Earned(闖關成功, 0));
  GameGlobalVariables::m_bGameOver = true;
  EXPECT_FALSE(Earned(闖關成功, 0));
  EXPECT_FALSE(Earned(未定義, 0));
  EXPECT_FALSE(Earned(static_cast<StageConditionEnum>(9), 0));
}

TEST_F(Stars, AreGivenForHealth) {
  // Without fighters the check per hero has nobody to fail it, while the team total does not pass.
  EXPECT_TRUE(Earned(通關角色血量, 50));
  EXPECT_FALSE(Earned(通關隊伍總血量, 50));
  AddFighter(100, 200);
  AddFighter(1, 100, true);
  AddFighter(1, 100)->m_linked_transform = nullptr;
  // 100 of 200 is exactly 50% and passes. The friend and the fighter without a transform, both at
  // 1%, are left out.
  EXPECT_TRUE(Earned(通關角色血量, 50));
  AddFighter(49, 100);
  EXPECT_FALSE(Earned(通關角色血量, 50));
  // The team has 149 of 300, about 49.7%, which is not rounded up; 51 of 100 more makes 200 of
  // 400.
  EXPECT_FALSE(Earned(通關隊伍總血量, 50));
  AddFighter(51, 100);
  EXPECT_TRUE(Earned(通關隊伍總血量, 50));
}

TEST_F(Stars, AreGivenForTheTeam) {
  SetupCharacterDef(Rows<t_character_data>({{.cid = "A", .sex = 1}, {.cid = "B", .sex = 2}}));
  own::m_warehouse_chars["1"] = MakeRow(t_account_warehouse_char{.sn = "1", .cid = "A"});
  own::m_warehouse_chars["2"] = MakeRow(t_account_warehouse_char{.sn = "2", .cid = "B"});
  // Serial 3 has no hero in the warehouse and must simply not count.
  for (int i = 0; i < 3; ++i) m_team_dict.at(TEAM_TYPE::STAGE_TEAM)->SetCharSn(i, std::to_string(i + 1));
  EXPECT_TRUE(Earned(特殊性別數量, 1, "2"));
  EXPECT_FALSE(Earned(特殊性別數量, 2, "2"));
  EXPECT_FALSE(Earned(特殊性別數量, 1, "?"));
}

TEST_F(Stars, SayWhatTheyAreGivenFor) {
  const char* texts[] = {"None", "In {0}:{1}", "All", "?", "{0}% each", "{0}% in all", "{0} fall", "{0} {1}", "Win"};
  for (int i = 0; i < 9; ++i) {
    StringTable::BuildStringCodeKeyMsg(i + 1, "STAGE_CONDITION_" + std::to_string(i), texts[i], true);
  }
  LanguageStringTable::m_StringDict = {{"MALE", {"men"}}, {"FEMALE", {"women"}}};
  // Type 3 shows the condition's own text instead of the table's "?", and type 7 looks up the word
  // for the sex given as text. 90 seconds become 1:30.
  const std::pair<std::string, std::string> cases[] = {
      {Description(1, 90), "In 1:30"},         {Description(1, 59), "In 0:59"},   {Description(2, 0), "All"},
      {Description(3, 1), "Fold the boss"},    {Description(4, 50), "50% each"},  {Description(6, 1), "1 fall"},
      {Description(7, 2, "2"), "2 women"},     {Description(7, 1, "1"), "1 men"}, {Description(8, 0), "Win"},
      {Description(7, 1, ""), "1 NOT DEFINE"}, {Description(9, 0), "UNDEFINED"},
  };
  for (const auto& [got, wanted] : cases) EXPECT_EQ(got, wanted);
}

}  // namespace
