/*
 * Plays the course of whole fights in the test yard: who takes over from a fallen leader, who can
 * be targeted, when a duel is decided, and what pausing, giving up, idling and gathering do. Most
 * tests open the yard, call TakeMinds, act through the stage manager and then run time, because
 * lists and objects are tidied up only after the call that changed them. Events named through Hear
 * are collected for comparison.
 */
#include "game/app/GameGlobalVariables.h"
#include "game/battle/AttackEditorSystem.h"
#include "game/battle/CharData.h"
#include "game/battle/CharDataLink.h"
#include "game/battle/FightComponent.h"
#include "game/battle/GameEventDef_battle.h"
#include "game/battle/GameEventDef_duels.h"
#include "game/battle/hud/GetMoneyUI.h"
#include "game/data/GameDataSystem_fights.h"
#include "game/tutorial/GameEventDef_tutorial.h"
#include "tests/battle/Yard.h"

namespace {

class Course : public Yard {
 protected:
  // What was announced since.
  void Hear(EventName event) {
    // Stores a copy of each event, so its data can still be checked after the dispatch is over.
    Listen(&listener, event, [this](GameEvent& e) { heard.push_back(e); });
  }
  Listener listener;
  std::vector<GameEventData> heard;
};

TEST_F(Course, ALeaderWhoFallsHandsOverUntilNobodyIsLeft) {
  Open();
  TakeMinds();
  Hear(Event::GAME_OVER);
  StageCharSystem& manager = Manager();
  // A copy, since the roster changes its order when somebody takes over and the indices below must
  // keep naming the same heroes.
  const auto heroes = manager.m_roster.m_curr_players;
  ASSERT_EQ(heroes.size(), 3u);

  // The wish decides the succession: without it, heroes[2] following heroes[0] would say nothing
  // about whom the player asked for.
  EXPECT_TRUE(manager.m_hero_change.ChangePlayerRequest(2));
  EXPECT_FALSE(manager.SetTargetDead(heroes[0])) << "somebody takes over";
  EXPECT_EQ(manager.m_roster.GetPlayer(0), heroes[2]) << "whom the player has asked for";
  EXPECT_FALSE(manager.SetTargetDead(heroes[0])) << "nobody dies twice";
  EXPECT_FALSE(manager.SetTargetDead(heroes[2]));
  EXPECT_EQ(manager.m_roster.GetPlayer(0), heroes[1]);
  EXPECT_TRUE(heard.empty());

  // For heroes the result becomes true only when the last one falls, and that is also when
  // GAME_OVER is announced.
  EXPECT_TRUE(manager.SetTargetDead(heroes[1]));
  EXPECT_EQ(heard.size(), 1u);
  EXPECT_TRUE(GameGlobalVariables::m_bGameOver);
  EXPECT_FALSE(manager.IsGamePlaying());
  // SetTargetDead was called four times, but the repeated call for heroes[0] does not count.
  EXPECT_EQ(GameDataSystem::m_fight_stage_total_killed_player, 3);
  Run(0.1);
  EXPECT_TRUE(manager.m_roster.m_PlayersOnStage.empty());
  EXPECT_EQ(heard.size(), 1u);
}

TEST_F(Course, TheDeadAreNoTargetsAndFade) {
  Open();
  TakeMinds();
  StageCharSystem& manager = Manager();
  const auto enemies = manager.m_roster.m_EnemiesOnStage;
  // The limit is compared with the squared distance. The first enemy is at 5 * 5 = 25 and the
  // others at 3 * 3 + 4 * 4 = 25, so all three are equally near, and a limit of 24.9 finds nobody.
  enemies[0]->SetPosition({0, 0, 5});
  enemies[1]->SetPosition({-3, 0, 4});
  enemies[2]->SetPosition({3, 0, 4});
  const auto nearest = [&](float most) {
    return manager.m_roster.GetNearestTargetChar(GameTypes::Enemy, Vec3(0), most);
  };
  EXPECT_EQ(nearest(25), enemies[0]) << "the first of those who are equally near";
  EXPECT_FALSE(nearest(24.9f));
  EXPECT_FALSE(manager.m_roster.GetNearestTargetChar(GameTypes::NPC, Vec3(0), 99));
  // A fighter whose model is hidden is passed over although he is alive, so the next in the list
  // is found.
  enemies[0]->GetComponent<FightComponent>()->m_looks.HideModel();
  EXPECT_EQ(nearest(25), enemies[1]);

  EXPECT_TRUE(manager.SetTargetDead(enemies[1]));
  EXPECT_EQ(nearest(25), enemies[2]);
  // The dead enemy stops being a target at once, but leaves the list later. Removing him during
  // the call would disturb a caller that is looping over it.
  EXPECT_EQ(manager.m_roster.m_EnemiesOnStage.size(), 3u) << "who called may walk through this list";
  Run(0.1);
  EXPECT_EQ(manager.m_roster.m_EnemiesOnStage.size(), 2u);
  EXPECT_EQ(manager.m_roster.GetEnemyDeadTargets(), StageCharSystem::Fighters{enemies[1]});
  EXPECT_EQ(manager.m_roster.GetTargetType(enemies[1]), GameTypes::None);
  EXPECT_EQ(GameDataSystem::m_fight_stage_total_killed_enemies, 1);
  // Together with the 0.1 above this makes 2.9 seconds, when the body is still there. After 3.2
  // seconds it is gone.
  Run(2.8);
  EXPECT_TRUE(enemies[1]->activeSelf());
  Run(0.3);
  EXPECT_FALSE(enemies[1]->activeSelf());
  EXPECT_FALSE(GameGlobalVariables::m_bGameResult);
}

TEST_F(Course, PlayersWinAndLoseAgainstEachOther) {
  struct Case {
    GameMode mode;
    int heroes, enemies;  // who fall
    // 1 stands for a win and -1 for a loss. An empty list means the fight goes on.
    std::vector<int> results;
  };
  const Case cases[]{
      {GameMode::PVPB_MODE, 2, 2, {}},  {GameMode::PVPB_MODE, 0, 3, {1}},  {GameMode::PVPB_MODE, 3, 2, {-1}},
      {GameMode::DUAL_MODE, 0, 2, {1}}, {GameMode::DUAL_MODE, 1, 0, {-1}}, {GameMode::FORCE_WAR, 1, 0, {-1}},
      {GameMode::FORCE_WAR, 1, 1, {1}},
  };
  for (const Case& fight : cases) {
    // fight refers to an element of the array, so the difference of the addresses is the index of
    // the case.
    SCOPED_TRACE(&fight - cases);
    Open(fight.mode);
    TakeMinds();
    Hear(Event::PVP_GAME_ENDING);
    const auto heroes = Manager().m_roster.m_curr_players, enemies = Manager().m_roster.m_EnemiesOnStage;
    // Enemies fall first. In the last case this decides the duel as won, so the hero's fall
    // afterwards must not add a loss.
    for (int i = 0; i < fight.enemies; ++i) Manager().SetTargetDead(enemies[i]);
    for (int i = 0; i < fight.heroes; ++i) Manager().SetTargetDead(heroes[i]);
    std::vector<int> results;
    // The flag and the sign of the number have to agree. If they differ, a 0 is recorded, which
    // matches none of the cases.
    for (const auto& ending : heard) results.push_back(ending.bData == (ending.iData > 0) ? ending.iData : 0);
    EXPECT_EQ(results, fight.results);
    if (fight.mode == GameMode::FORCE_WAR && fight.enemies > 0) {
      EXPECT_EQ(Manager().m_roster.GetCharDataByTransform(heroes[0])->HP(), 1)
          << "the winner of a duel is wanted in the next";
    }
    // The next round calls Hear again with the same listener and opens a new yard, so events,
    // callbacks and the stage must be cleared or they would carry over.
    heard.clear();
    GameEventManager::ResetCallbackPool();
    StageCharSystem::Release();
  }
}

TEST_F(Course, ASecondPauseResumesAndGivingUpLetsTimeGoOn) {
  Open();
  const auto hero = Manager().m_roster.GetPlayer(0);
  dispatchEvent(Event::FIGHT_PAUSE);
  EXPECT_EQ(Time::scale, 0);
  EXPECT_FALSE(Manager().CheckGamePlaying());
  dispatchEvent(Event::FIGHT_PAUSE);
  EXPECT_EQ(Time::scale, 1);
  EXPECT_TRUE(Manager().CheckGamePlaying());

  // Pauses again, so that giving up starts from a stopped clock and has to set it going itself.
  dispatchEvent(Event::FIGHT_PAUSE);
  dispatchEvent(Event::GAME_GIVE_UP);
  EXPECT_EQ(Time::scale, 1);
  EXPECT_FALSE(GameGlobalVariables::m_bGamePause);
  Run(0.05);
  EXPECT_FALSE(hero) << "heroes outlive a scene, but not their fight";
  EXPECT_FALSE(StageCharSystem::instance);
  EXPECT_TRUE(RunUntil([] { return Scenes::Active() == "Lobby"; }, 2));
}

TEST_F(Course, AnIdlePlayerIsShownTheWay) {
  Open();
  TakeMinds();
  // The hero is 6 units from the enemies, and the hint is expected at z = 0, which is 2 units
  // ahead of him.
  Manager().m_roster.GetPlayer(0)->SetPosition({0, 0, -2});
  for (const auto& enemy : Manager().m_roster.m_EnemiesOnStage) enemy->SetPosition({0, 0, 4});
  EXPECT_FALSE(Manager().FindNavHintPosition()) << "there is no target yet";
  // The hint leads towards the target chosen here, so the order of the two calls matters.
  ASSERT_TRUE(Manager().FindTheNearestTarget());
  const auto place = Manager().FindNavHintPosition();
  ASSERT_TRUE(place);
  EXPECT_NEAR(place->z, 0, 0.05f);
  EXPECT_NEAR(place->x, 0, 0.05f);
}

TEST_F(Course, WhatIsGatheredRisesOverTheHero) {
  Open();
  TakeMinds();
  // Joins the texts of all the labels found. A second label for the same money would give
  // \"+150+150\" and fail the comparison, and so would a number for the items.
  const auto shown = [] {
    std::string numbers;
    for (const auto& root : SceneObject::Roots()) {
      for (const auto& money : root->GetComponentsInChildren<GetMoneyUI>(true)) numbers += money->m_ui_label->text();
    }
    return numbers;
  };
  GameDataSystem::AddFightStageMoney(150);
  GameDataSystem::SaveFightStageMoney();
  GameDataSystem::AddFightStageItemCnt(2);
  GameDataSystem::SaveFightStageItemCnt();
  Run(0.5);
  EXPECT_EQ(shown(), "+150") << "once, and not over the whole team";
  Run(0.6);
  EXPECT_EQ(shown(), "");
}

TEST_F(Course, TheYardCanBeginAgainAndSaysWhoIsSteered) {
  Open();
  TakeMinds();
  const auto label = SceneObject::Find("Label - Debug")->GetComponent<UILabel>();
  const auto tools = SceneObject::Find("Tools")->GetComponent<AttackEditorSystem>();
  const auto hero = tools->m_Player, enemy = tools->m_Enemy[1];
  // Where the steered hero and the second enemy have to stand again after a reset.
  const Vec3 places[] = {{0, 0, 0}, {-2.4f, 0, 5.6f}};
  hero->SetPosition({3, 0, 2});
  enemy->SetPosition({-3, 0, 3});
  tools->OnClickResetPosition();
  Run(0.1);
  EXPECT_LT(glm::distance(hero->position(), places[0]), 0.1f);
  EXPECT_LT(glm::distance(enemy->position(), places[1]), 0.1f);

  ASSERT_TRUE(Manager().m_hero_change.ChangePlayerRequest(1));
  // The change of hero is only requested above and shows after some frames, so the test waits up
  // to 2 seconds for the name.
  EXPECT_TRUE(RunUntil([&] { return !label->text().empty(); }, 2));
  EXPECT_EQ(label->text(), Manager().m_roster.GetPlayer(0)->GetComponent<CharDataLink>()->m_char_name);
  // The name is taken away again about 5 seconds after it appeared.
  Run(5.1);
  EXPECT_EQ(label->text(), "");
}

}  // namespace
