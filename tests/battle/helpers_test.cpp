/*
 * Plays out how fighters enter and leave a running stage: friends and supporters who are called,
 * heroes who change places, and foes with passives or with values from a table. Newcomers are
 * copied from a template, registered through one of the manager's Init methods, and after that
 * called or put on stage. All tests but one take the fighters' minds first, so that what happens
 * comes from the call under test. Data that registration reads has to be written before it.
 */
#include "game/battle/AuraSystem.h"
#include "game/battle/CharData.h"
#include "game/battle/CharGameEventMgr.h"
#include "game/battle/FightComponent.h"
#include "game/battle/ai/ArpgAI_Center.h"
#include "game/data/GameDataSystem_heroes.h"
#include "game/data/GameDataSystem_journeys.h"
#include "game/data/records/journeys.h"
#include "game/tutorial/GameEventDef_tutorial.h"
#include "tests/battle/Yard.h"

namespace {

class Helpers : public Yard {
 protected:
  static Fighter Make(const char* id) { return Copy(SceneLoader::LoadTemplate(id)); }
  static Row<CharData> Record(const Fighter& fighter) { return Manager().m_roster.GetCharDataByTransform(fighter); }
  // True for exactly one entry in the two lists together, so a fighter who was entered twice
  // fails, too. Enemies are not looked at.
  static bool IsOnStage(const Fighter& fighter) {
    return std::ranges::count(Manager().m_roster.m_PlayersOnStage, fighter) +
               std::ranges::count(Manager().m_roster.m_SupportersOnStage, fighter) ==
           1;
  }
};

TEST_F(Helpers, AFriendComesOnceForTwentySeconds) {
  Open();
  TakeMinds();
  const Fighter helper = Make("Char_QVMC0116");
  ASSERT_TRUE(Manager().InitFriendObj(helper, "0", "", false));
  // Registering a friend just makes him ready; he stays hidden until he is called.
  EXPECT_FALSE(helper->active());
  EXPECT_FALSE(IsOnStage(helper));

  EXPECT_TRUE(Manager().m_helpers.CallFriendFight(0, nullptr));
  EXPECT_TRUE(helper->active() && IsOnStage(helper));
  const float apart = glm::distance(helper->position(), Manager().m_roster.GetPlayer(0)->position());
  EXPECT_TRUE(apart > 1.2f && apart < 1.6f) << apart << ": beside him, not in him";
  // Refused while he is still there, and again at the end when he has gone.
  EXPECT_FALSE(Manager().m_helpers.CallFriendFight(0, nullptr));
  Run(10);
  dispatchEvent(Event::FIGHT_PAUSE);
  // Longer than the 10 seconds he has left, so he would be gone by now if his time ran on during
  // the pause.
  Run(15);
  dispatchEvent(Event::FIGHT_RESUME);
  EXPECT_NEAR(Manager().m_helpers.GetFriendCDTime(0), 10, 0.1);
  EXPECT_TRUE(Manager().m_helpers.IsFriendShowing(0));
  // 10 seconds before the pause and 10.1 after it make 20.1, just past his twenty.
  Run(10.1);
  EXPECT_FALSE(helper->active() || IsOnStage(helper));
  EXPECT_FALSE(Manager().m_helpers.CallFriendFight(0, nullptr));
}

TEST_F(Helpers, ASupporterComesForOneSkillAndGoes) {
  Open();
  TakeMinds();
  // At 5 the enemies are out of the supporter's reach and the call is refused; further down one of
  // them at 3 is enough.
  for (const auto& enemy : Manager().m_roster.m_EnemiesOnStage) enemy->SetPosition({0, 0, 5});
  const Fighter supporter = Make("Char_QVMC0114");
  ASSERT_TRUE(Manager().InitSupportObj(supporter, 0, "0", true, "", false));
  EXPECT_FALSE(IsOnStage(supporter));
  EXPECT_FALSE(Manager().m_helpers.CallPlayerTeamSupporterToFight(0)) << "nobody is near enough";
  EXPECT_FALSE(Manager().m_helpers.CallPlayerTeamSupporterToFight(1)) << "there is only one";

  const Fighter enemy = Manager().m_roster.m_EnemiesOnStage[0];
  enemy->SetPosition({0, 0, 3});
  // Taken before the call, as the supporter must have done his harm by the time he leaves.
  const float health = Record(enemy)->HP();
  EXPECT_TRUE(Manager().m_helpers.CallPlayerTeamSupporterToFight(0));
  EXPECT_TRUE(IsOnStage(supporter));
  EXPECT_TRUE(RunUntil([&] { return !IsOnStage(supporter); }));
  EXPECT_LT(Record(enemy)->HP(), health);
  EXPECT_FALSE(Manager().m_helpers.CallPlayerTeamSupporterToFight(0)) << "the skill has to rest";
}

TEST_F(Helpers, ASupporterDoesWhatHeIsThereForWhereverTheEnemyStands) {
  Open();
  TakeMinds();
  StageRoster& roster = Manager().m_roster;
  const Fighter hero = roster.GetPlayer(0), enemy = roster.m_EnemiesOnStage[0];
  struct Case {
    const char* supporter;
    float away;
    bool heals;
  };
  int index = 0;
  // The striker gets an enemy almost 4 units away. The healer has to work although the enemies are
  // 15 away, since he is there for the hero.
  for (const auto& [id, away, heals] : {Case{"Char_QVMC0119", 3.9f, false}, {"Char_QVMB0001", 15, true}}) {
    SCOPED_TRACE(id);
    for (const auto& one : roster.m_EnemiesOnStage) one->SetPosition(hero->position() + Vec3(0, 0, away));
    const auto& record = Record(heals ? hero : enemy);
    // Half health leaves room to rise as well as to fall.
    record->SetHp(record->HpMaxFinal() / 2);
    const float health = record->HP();
    const Fighter supporter = Make(id);
    ASSERT_TRUE(Manager().InitSupportObj(supporter, 0, "0", true, "", false));
    // Earlier supporters stay registered, so the second one is called with index 1.
    EXPECT_TRUE(Manager().m_helpers.CallPlayerTeamSupporterToFight(index++));
    EXPECT_TRUE(RunUntil([&] { return !IsOnStage(supporter); }));
    // A healer must give back more than 20, so a trifling gain would not pass.
    EXPECT_TRUE(heals ? record->HP() > health + 20 : record->HP() < health);
  }
}

TEST_F(Helpers, ASupporterFindsSomebodyElseWhenHisOwnHasFallen) {
  Open(GameMode::PVPB_MODE);
  TakeMinds();
  StageRoster& roster = Manager().m_roster;
  // Sets the health to 0 without a blow and then reports the death, so no attacker is involved.
  const auto fell = [](const Fighter& fighter) {
    Record(fighter)->m_hp = 0;
    Manager().SetTargetDead(fighter);
  };
  const auto call = [&](const char* id, int index) {
    const Fighter supporter = Make(id);
    EXPECT_TRUE(Manager().InitSupportObj(supporter, 0, "0", true, "", false));
    EXPECT_TRUE(Manager().m_helpers.ShowSupporterToFight(index, true));
    return supporter;
  };
  // A copy, so that index 1 still means the same enemy after the first has fallen.
  const auto enemies = roster.m_EnemiesOnStage;
  for (const auto& enemy : enemies) enemy->SetPosition(roster.GetPlayer(0)->position() + Vec3(0, 0, 5));
  const float health = Record(enemies[1])->HP();
  const Fighter striker = call("Char_QVMC0119", 0);
  // Long enough for the striker to have begun, short enough that he is not done when his enemy
  // falls.
  Run(0.3);
  fell(enemies[0]);
  EXPECT_TRUE(RunUntil([&] { return !IsOnStage(striker); }));
  EXPECT_LT(Record(enemies[1])->HP(), health);

  // Fetched before the first hero falls, because his death may change whom an index means.
  const auto left = Record(roster.GetPlayer(1));
  fell(roster.GetPlayer(0));
  left->SetHp(left->HpMaxFinal() / 2);
  const float before = left->HP();
  const Fighter healer = call("Char_QVMB0001", 1);
  EXPECT_TRUE(RunUntil([&] { return !IsOnStage(healer); }));
  EXPECT_GT(left->HP(), before);
}

TEST_F(Helpers, NobodyIsDazedByHimself) {
  Open();
  TakeMinds();
  const Fighter bell = Make("Char_QVMB0002");  // whoever hits him may be dazed
  ASSERT_TRUE(Manager().InitEnemyObj(bell, false, ""));
  Manager().m_roster.SetEnemyIntoStage(bell, false, true);
  auto& skills = bell->GetComponent<FightComponent>()->m_skills;
  // The daze comes by chance, so a single cast would prove little.
  for (int cast = 0; cast < 30; ++cast) {
    skills.Fight_ClearSpellCd();
    EXPECT_TRUE(skills.SpellCasting_NormalSkill(0, bell));
    Run(1);
    // The guard shows that the cast did reach him; without it the missing daze would mean nothing.
    ASSERT_TRUE(Record(bell)->GetAuraCom("State_Guard"));
    ASSERT_FALSE(Record(bell)->GetAuraCom("State_Daze"));
  }
}

TEST_F(Helpers, WhoTakesOverGoesOnWithTheFight) {
  Open();
  StageRoster& roster = Manager().m_roster;
  for (const auto& enemy : roster.m_EnemiesOnStage) {
    // Just the enemies are stilled here. The heroes keep their own processes, since the one who
    // takes over has to act by himself.
    enemy->GetComponent<ArpgAI_Process>()->SetEnabled(false);
    enemy->SetPosition({0, 0, 4});
  }
  // With searching and casting switched off, an attack has to come from the order given below.
  ArpgAI_Center::Instance->m_auto_search = ArpgAI_Center::Instance->m_auto_spell = false;
  // Leaves one hero on stage, so that nobody else can hurt the enemy.
  for (const int waiting : {1, 2}) roster.SetPlayerOutOfStage(roster.GetPlayer(waiting));
  const Fighter enemy = roster.m_EnemiesOnStage[0];
  // The order goes to the first hero alone; the one who replaces him has to carry it on.
  GlobalCharGameEventMgr::DispatchMessage(roster.GetPlayer(0), "AI_MoveToAutoAttack", enemy);
  Run(1);
  EXPECT_TRUE(Manager().m_hero_change.ChangePlayerTeam2());
  Run(2);  // his entrance hurts them, too
  // Read after the entrance, so that a further loss must come from the continued attack.
  const float health = Record(enemy)->HP();
  EXPECT_TRUE(RunUntil([&] { return Record(enemy)->HP() < health; }, 5));
}

TEST_F(Helpers, HeroesTakeTurns) {
  Open();
  TakeMinds();
  StageCharSystem& manager = Manager();
  // A copy in the old order, against which the changed roster is compared.
  const auto heroes = manager.m_roster.m_curr_players;
  const Vec3 place = heroes[0]->position();
  EXPECT_TRUE(manager.m_hero_change.ChangePlayerTeam2());
  Run(0.1);
  // The newcomer and the one he replaces swap places in the list; the third stays where he was.
  EXPECT_EQ(manager.m_roster.m_curr_players, (StageCharSystem::Fighters{heroes[1], heroes[0], heroes[2]}));
  EXPECT_LT(glm::distance(heroes[1]->position(), place), 0.5f);
  EXPECT_FALSE(IsOnStage(heroes[0]));
  EXPECT_FALSE(manager.m_hero_change.ChangePlayerTeam2()) << "he has to rest";
  // The rest belongs to the hero who left and does not block the third.
  EXPECT_TRUE(manager.m_hero_change.ChangePlayerTeam3());
  // Just over 15 seconds, after which the second place can be called again.
  Run(15.1);
  EXPECT_TRUE(manager.m_hero_change.ChangePlayerTeam2());
}

TEST_F(Helpers, HeroesBringAlongWhatTheyHaveLearntAndFoesAll) {
  Open();
  TakeMinds();
  // Has to be set before InitPlayerObj. The hero then gets the first passive and not the second,
  // while the enemy from the same template has both.
  GameDataSystem::own::m_character_passive_unlock_data = {{1, 0}, {2, 2}};
  const Fighter hero = Make("Char_QVMB0009"), enemy = Make("Char_QVMB0009"), twin = Make("Char_QVMB0009");
  ASSERT_TRUE(Manager().InitPlayerObj(hero, "0", "", false));
  ASSERT_TRUE(Manager().InitEnemyObj(enemy, true, "") && Manager().InitEnemyObj(twin, false, ""));
  const auto has = [](const Fighter& fighter, const char* aura) { return bool(Record(fighter)->GetAuraCom(aura)); };
  EXPECT_TRUE(has(hero, "Always_Guard_Shared"));
  EXPECT_FALSE(has(hero, "Always_Thorn"));
  EXPECT_TRUE(has(enemy, "Always_Guard_Shared") && has(enemy, "Always_Thorn"));
  // A shared aura stays with its owner until InitTriggerAruas hands it to the team.
  EXPECT_FALSE(has(Manager().m_roster.GetPlayer(0), "Always_Guard_Shared"));
  Manager().InitTriggerAruas();
  EXPECT_TRUE(has(Manager().m_roster.GetPlayer(0), "Always_Guard_Shared")) << "it's for the whole team";
  // Two foes from one template must be told apart by name.
  EXPECT_NE(enemy->name, twin->name);

  // The enemy registered with true counts as the boss once he is on stage. The twin goes in first,
  // so merely taking the first foe would give the wrong one.
  EXPECT_FALSE(Manager().m_roster.GetBoss());
  Manager().m_roster.SetEnemyIntoStage(twin, false, true);
  Manager().m_roster.SetEnemyIntoStage(enemy, false, true);
  EXPECT_EQ(Manager().m_roster.GetBoss(), enemy);
}

TEST_F(Helpers, FoesOfATeamsStageAreAsStrongAsItsTableSays) {
  const auto with = [](const char* id) {
    const Fighter foe = Make(id);
    EXPECT_TRUE(Manager().InitEnemyObj(foe, true, ""));
    return Record(foe);
  };
  Open(GameMode::TEAM_STAGE_MODE);
  TakeMinds();
  // Measured before the table has a row, as the base for the sums below.
  const auto usual = with("Char_QVMG0008");
  t_team_stage_boss_data row;
  row.hp_value = 5000;
  row.atk_value = 100;
  row.def_value = 50;
  // The keys are the room's type, 3, and its lowest level, 20. Both are set below and must match
  // for the row to be found.
  GameDataSystem::own::m_team_stage_boss_data[3][20] = MakeRow(row);
  t_team_stage_room_data room;
  room.type = 3;
  GameDataSystem::own::m_team_stage_now_room_data = MakeRow(room);
  GameDataSystem::m_team_stage_now_room_min_level = 20;
  const auto strong = with("Char_QVMG0008");
  // Current health is the row's 5000 alone, whereas maximum health, attack and defence are the
  // usual values plus those of the row.
  EXPECT_EQ(strong->HP(), 5000);
  EXPECT_EQ(strong->m_hp_max_final, usual->m_hp_max_final + 5000);
  EXPECT_EQ(strong->m_atk_final, usual->m_atk_final + 100);
  EXPECT_EQ(strong->m_def_final, usual->m_def_final + 50);
}

}  // namespace
