// What the player sees and touches in stages, as they come out of their files.
#include "engine/core/Random.h"
#include "engine/device/Input.h"
#include "engine/ui/UIRoot.h"
#include "engine/ui/UITapArea.h"
#include "engine/world/Navigation.h"
#include "game/app/AppPlayerPrefs.h"
#include "game/app/MenuSoundManager.h"
#include "game/battle/FightComponent.h"
#include "game/battle/FightComponentCenter.h"
#include "game/battle/GameEventDef_battle.h"
#include "game/battle/hud/GameEventDef_hud.h"
#include "game/battle/hud/Player3DUI_Interface.h"
#include "game/battle/hud/StageCameraSystem.h"
#include "game/battle/stage/AppNetworkSystem_fights.h"
#include "game/battle/stage/StageJsonManager.h"
#include "game/data/GameDataSystem_arenas.h"
#include "game/data/GameDataSystem_fights.h"
#include "game/data/GameDataSystem_heroes.h"
#include "game/data/GameDataSystem_journeys.h"
#include "game/data/GameDataSystem_social.h"
#include "game/data/GameDataSystem_teams.h"
#include "game/net/operations/fights.h"
#include "game/net/operations/team_stages.h"
#include "game/tutorial/GameEventDef_tutorial.h"
#include "game/tutorial/StoryUI.h"
#include "tests/battle/Finger.h"
#include "tests/battle/Stages.h"

namespace {

// Adds to the stage fixture two looks at the screen. Both need Enter to have succeeded, since the
// camera and the buttons belong to a stage that is shown.
class RealStages : public Stages {
 protected:
  static Vec2 OnScreen(const Vec3& place) { return Vec2(StageCameraSystem::instance->m_MainCamera->ToScreen(place)); }
  // PlaceOf gives an optional: it is empty when the button has no place for a finger, which is how
  // a hidden or covered button is told from a usable one here.
  static bool CanBeTouched(const char* button) { return UIEvents::PlaceOf(SceneObject::Find(button)).has_value(); }
};

TEST_F(RealStages, LeadTheHeroToATouchAndClearTheScreenForHisBurst) {
  Enter(GameMode::STAGE_MODE, 1, 1);
  // A fatal failure inside Enter ends Enter alone, not the test that called it. Without this line
  // the test would go on to use a roster that may not be there.
  if (HasFatalFailure()) return;
  const auto hero = Manager().m_roster.GetPlayer(0);
  // One step behind his back, so he has to turn and walk; a hero who stood still would stay
  // outside the 0.3 that is allowed below.
  const Vec3 goal = hero->position() - hero->forward();
  Input::Send({0, OnScreen(goal), TouchPhase::kBegan});
  Run(0.1);
  Input::Send({0, OnScreen(goal), TouchPhase::kEnded});
  EXPECT_TRUE(RunUntil([&] { return glm::distance(hero->position(), goal) < 0.3f; }, 3));

  EXPECT_TRUE(MenuSoundManager::instance) << "else its screens are silent";
  const auto cameras = StageCameraSystem::instance;
  EXPECT_TRUE(CanBeTouched("Button - OnAttackBtn1Clicked"));
  // The same button is asked before, during and after the power camera, so a screen that never
  // comes back fails as surely as one that never goes.
  cameras->Attach_Play_PowerCamera();
  EXPECT_FALSE(CanBeTouched("Button - OnAttackBtn1Clicked"));
  cameras->Stop_PowerCamera();
  EXPECT_TRUE(CanBeTouched("Button - OnAttackBtn1Clicked"));
}

TEST_F(RealStages, RunABurstFromItsButtonToItsEnd) {
  Enter(GameMode::STAGE_MODE, 1, 1);
  if (HasFatalFailure()) return;
  std::vector<EventName> heard;
  const std::vector wanted{Event::POWER_SPELL_START, Event::START_CUT_IN, Event::END_CUT_IN, Event::POWER_SPELL_END};
  // The event is captured by value because the loop variable is gone when the listener runs, while
  // the list is shared by reference and outlives the steps below.
  for (const auto event : wanted) Listen(&caller, event, [&heard, event](GameEvent&) { heard.push_back(event); });
  // Far more than a full gauge whatever the increase rate, so the burst button has to come up
  // within the next second.
  Manager().m_roster.GetCharDataByTransform(Manager().m_roster.GetPlayer(0))->AddPower_WithIncreaseRate(1e6f);
  Run(1);
  const auto button = UIEvents::PlaceOf(SceneObject::Find("Button - OnPowerSpellClicked"));
  // The place is an optional that is dereferenced for the touches below, hence ASSERT and not
  // EXPECT.
  ASSERT_TRUE(button);
  Input::Send({0, *button, TouchPhase::kBegan});
  Run(0.1);
  Input::Send({0, *button, TouchPhase::kEnded});
  Run(5);
  // Comparing whole lists checks the order too, and an event that came twice or not at all would
  // fail as well.
  EXPECT_EQ(heard, wanted);
  // The cut-in must leave the clock at its normal pace, or the rest of the fight would run slow or
  // stand still.
  EXPECT_EQ(Time::scale, 1);
  EXPECT_TRUE(CanBeTouched("Button - OnAttackBtn1Clicked"));
}

TEST_F(RealStages, BringSupportersWithTheSkillThatWasChosen) {
  // The hero in slot 3 of the team is the one who turns up in the stage as supporter 0.
  const auto hero = GameDataSystem::GetChar(GameDataSystem::GetFightTeam(TEAM_TYPE::STAGE_TEAM)->GetCharSn(3));
  ASSERT_TRUE(hero);
  // The next of three skills, wrapping around: 0 becomes 1 and 2 becomes 0. It differs from the
  // present one, so a stage that ignored the choice would be noticed.
  const int chosen = (GameDataSystem::GetCharSupportSkillIdx(hero->sn) + 1) % 3;
  // The key holds the team as well as the hero, so the same hero can have another choice in
  // another team. It is written before Enter, because the supporter gets his skill as the stage is
  // built.
  AccountPrefsFile::SetInt(Join("", "Team", GameDataSystem::m_now_team_id, "_", hero->cid), chosen);
  Enter(GameMode::STAGE_MODE, 1, 1);
  if (HasFatalFailure()) return;
  EXPECT_EQ(
      FightComponentCenter::GetComponent(Manager().m_roster.GetPlayerSupporter(0))->m_skills.GetSupportSpellIndex(),
      chosen);
}

TEST_F(RealStages, FillThePurseWhileTheWinnerBows) {
  // The reward compared below comes from the answer to this request, so it has to be finished
  // before the stage is entered.
  AppNetworkSystem::PlayStageStart(1, 1, 1, 1, "0", "0", {});
  Finish();
  Enter(GameMode::STAGE_MODE, 1, 1);
  if (HasFatalFailure()) return;
  bool over = false;
  Listen(&caller, Event::GAME_WIN, [&](GameEvent&) { over = true; });
  Manager().SetAllEnemyDead();
  const int all = PlayStageStartHandler::m_stage_data->reward_money;
  // The counter must reach the whole reward while GAME_WIN is still to come. The further second
  // shows that there is time left to look at it.
  ASSERT_TRUE(RunUntil([&] { return GameDataSystem::m_fight_stage_money_total == all; }));
  Run(1);
  EXPECT_FALSE(over) << "who sees it then?";
}

TEST_F(RealStages, EndBeforeTheJudgesBench) {
  Enter(GameMode::STAGE_MODE, 3, 6);
  if (HasFatalFailure()) return;
  // Within half a unit of z = 15 there is ground to walk on, and around z = 19 there is none, so
  // the walkable ground ends between them.
  EXPECT_TRUE(Navigation::Nearest({0, 0, 15}, 0.5f));
  EXPECT_FALSE(Navigation::Nearest({0, 0, 19}, 0.5f));
}

TEST_F(RealStages, KeepAllWhoDuelInThePicture) {
  // With a fixed seed the duel takes the same course at each run, so the picture limits below
  // don't fail by chance.
  Random::Seed(7);
  // The opponent is a copy of the player's own second team. MakeRow gets the dereferenced row, so
  // the two sides don't share one record.
  GameDataSystem::own::m_pvpb_opponent_team = MakeRow(*GameDataSystem::GetFightTeam(TEAM_TYPE::CROSS_ARENA_TEAM_B));
  Enter(GameMode::PVPB_MODE, 901, 1);
  if (HasFatalFailure()) return;
  const float middle = UIRoot::pixels().x / 2;
  for (int second = 0; second < 8; ++second) {
    // Both edges start at the middle and can only move outwards, so left is never right of the
    // middle, even if all fighters stand in one half.
    float left = middle, right = middle;
    for (const auto* side : {&Manager().m_roster.m_PlayersOnStage, &Manager().m_roster.m_EnemiesOnStage}) {
      for (const auto& fighter : *side) {
        left = std::min(left, OnScreen(fighter->position()).x);
        right = std::max(right, OnScreen(fighter->position()).x);
      }
    }
    EXPECT_TRUE(left > 0 && right < 2 * middle);
    // The centre of the group may stray by a quarter of the half width. On 1000 pixels that is
    // 125: fighters from 300 to 900 have their centre at 600 and pass, from 300 to 980 at 640 and
    // fail.
    EXPECT_NEAR((left + right) / 2, middle, middle / 4) << "after " << second << " s";
    Run(1);
  }
}

// The player's heroes go by themselves, and he touches stories away. Whom they meet doesn't stand for long.
TEST_F(RealStages, LeadThroughStoriesWavesAndPortalsToTheEnd) {
  // The story of a run as words in the order of the events. The listeners keep a reference to it,
  // so it is declared outside the loop and emptied for each case.
  std::string way;
  // The last word has no space behind it, since the loop below stops at ends_with("won") and the
  // whole text is compared with the wanted one.
  for (const auto& [event, step] : {std::pair{Event::GAME_START, "in "},
                                    {Event::STORY_END, "story "},
                                    {Event::STAGE_WAVE_SHOW_ROUND, "wave "},
                                    {Event::PLAYER_ENTER_PORTAL, "portal "},
                                    {Event::GAME_WIN, "won"}}) {
    Listen(
        &caller, event, [&way, step](GameEvent&) { way += step; }, true);
  }
  // Began and ended are sent with a step after each, so the game sees a finger that goes down and
  // comes up again, not both in one frame.
  const auto touch = [] {
    for (const auto phase : {TouchPhase::kBegan, TouchPhase::kEnded}) {
      Input::Send({0, Vec2(UIRoot::pixels()) / 2.0f, phase});
      Step();
    }
  };
  struct Case {
    GameMode mode;
    int chapter, stage;
    const char* way;
  };
  // The first case has three waves in one block. The second leads through a portal, after which
  // GAME_START is heard again, hence the second "in".
  for (const auto& [mode, chapter, stage, wanted] : {Case{GameMode::EVENT_MODE, 302, 1, "in wave wave wave won"},
                                                     {GameMode::STAGE_MODE, 4, 6, "in story portal in story won"}}) {
    way.clear();
    AppNetworkSystem::PrepareStage(chapter, stage, 1);
    Finish();
    Enter(mode, chapter, stage);
    if (HasFatalFailure()) return;
    // At most 399 rounds of half a second, so a run that gets stuck ends after about 200 seconds
    // of game time and shows in the text how far it came.
    for (int i = 1; i < 400 && !way.ends_with("won"); ++i) {
      Run(0.5);
      // While there is no stage or no fight going on, a story or a result screen may wait for a
      // finger. Otherwise the heroes are left to fight.
      if (!StageCharSystem::instance || !Manager().CheckGamePlaying()) {
        touch();
      } else {
        FightByItself();
        // Each tenth round, thus about every five seconds, the foes fall. The rounds between leave
        // waves and walks time to happen.
        if (i % 10 == 0) Manager().SetAllEnemyDead();
      }
    }
    EXPECT_EQ(way, wanted);
    if (StageCharSystem::instance) Manager().ReadyToExitStage();  // unless a touch has led out already
    // The next case starts from the menu, so it has to be there completely before Enter is called
    // again.
    ASSERT_TRUE(Until([] { return MenuManager::instance && MenuManager::instance->instantiateFinished(); }));
  }
}

TEST_F(RealStages, ShowTheBossBeforeHeIsFought) {
  GameDataSystem::GetAccountStageLog(1, 6, 1)->win_times = 0;  // who has won knows him
  Enter(GameMode::STAGE_MODE, 1, 6);
  if (HasFatalFailure()) return;
  Run(3);
  SceneObject::FindComponent<StoryUI>()->OnSkip();  // he waits until they have talked
  const auto hero = Manager().m_roster.GetPlayer(0), boss = Manager().m_roster.GetBoss();
  ASSERT_TRUE(boss);
  // How far somebody stands from the centre of the screen, in pixels. Whoever has the smaller
  // distance is the one the camera looks at.
  const auto from_middle = [](const auto& who) {
    return glm::distance(OnScreen(who->position()), Vec2(UIRoot::pixels()) / 2.0f);
  };
  Run(1);
  // One second after the talk the camera is on the boss, three seconds later it is back on the
  // hero.
  EXPECT_LT(from_middle(boss), from_middle(hero));
  Run(3);
  EXPECT_LT(from_middle(hero), from_middle(boss));
  // Close in front of the boss, so that the finger's ring has to appear within four seconds.
  hero->SetPosition(boss->position() - Vec3(0, 0, 1.5f));
  EXPECT_TRUE(RunUntil([] { return bool{Finger::Ring()}; }, 4)) << "the first thing that one sees of him";
}

TEST_F(RealStages, LetAHurtBossCallForHelp) {
  Enter(GameMode::STAGE_MODE, 9, 6);
  if (HasFatalFailure()) return;
  const auto hero = Manager().m_roster.GetPlayer(0);
  GoToNextBlock("9_6_2_A");
  // The hero is the same object behind the portal, so the reference taken before it stays good.
  EXPECT_EQ(Manager().m_roster.GetPlayer(0), hero);
  const auto boss = Manager().m_roster.GetBoss();
  const auto there = Manager().m_roster.m_EnemiesOnStage.size();
  const auto record = Manager().m_roster.GetCharDataByTransform(boss);
  // Four tenths of his health is low enough for the call. SetHp is used here as in a fight,
  // whereas the blow below writes m_hp directly.
  record->SetHp(record->HpMaxFinal() * 0.4f);
  Run(0.1);
  // Two helpers join, and the one who came last stands near the boss, not at some far entrance.
  EXPECT_EQ(Manager().m_roster.m_EnemiesOnStage.size(), there + 2);
  EXPECT_LT(glm::distance(Manager().m_roster.m_EnemiesOnStage.back()->position(), boss->position()), 2.5f);

  record->m_hp = 0;  // by one blow
  Manager().SetAllEnemyDead();
  Run(0.5);
  EXPECT_EQ(Manager().m_roster.m_EnemiesOnStage.size(), 2u) << "his last friends come before he counts as beaten";
  // With new foes on stage the fight must go on, though the boss has no health left.
  EXPECT_TRUE(Manager().IsGamePlaying());
}

TEST_F(RealStages, LetWhoeverLikesRunPastAllFoes) {
  AppNetworkSystem::PrepareStage(2, 4, 1);
  Finish();
  Enter(GameMode::STAGE_MODE, 2, 4);
  if (HasFatalFailure()) return;
  Run(0.5);
  // No foe has been touched so far: the portal must work while they are all still standing.
  Manager().m_roster.GetPlayer(0)->SetPosition(Manager().GetPortal()->position());
  EXPECT_TRUE(RunUntil([] { return GameDataSystem::m_current_block_id == 2; }, 10)) << "the way is open";
}

TEST_F(RealStages, LetFoesSayWhatTheyAreUpTo) {
  Ask("GetStaticMessageHandler");
  StoryManager::SaveStoryKey("ST0102");
  Enter(GameMode::STAGE_MODE, 1, 2);
  if (HasFatalFailure()) return;
  const auto talking = [] {
    int count = 0;
    for (const auto& enemy : Manager().m_roster.m_EnemiesOnStage) {
      const auto display = FightComponentCenter::GetComponent(enemy)->GetUI();
      // A foe without a display counts as silent. The check comes first, so the label node is not
      // asked for on a null one.
      count += display && display->m_label_node->active();
    }
    return count;
  };
  EXPECT_EQ(talking(), 0);
  const auto hero = Manager().m_roster.GetPlayer(0);
  hero->SetPosition({0, 0, 0.4f});  // some wait ahead
  EXPECT_TRUE(RunUntil([&] { return talking() == 1; }, 2));
  hero->SetPosition({0, 0, 1});  // and others come from behind
  Run(1);
  // The first speaker must still be talking when the second begins. After another two and a half
  // seconds both labels must be gone again.
  EXPECT_EQ(talking(), 2);
  Run(2.5);
  EXPECT_EQ(talking(), 0);
}

// How many a block has, with those who are called and all waves.
int Promised(const StageJsonData& layout) {
  int count = 0;
  // Foes marked isSummon are left out here, since the summon points below count them.
  for (const auto& enemy : layout.m_cp_params) count += !enemy->isSummon;
  for (const auto& caller : layout.m_SummonPointParam) {
    // Each condition calls the whole unit once: a unit of 2 with 3 conditions adds 6.
    for (const auto& unit : caller->m_SummonUnits) count += unit.m_Count * std::ssize(*caller->m_Conditions);
  }
  for (const auto& area : layout.m_ta_params) {
    const auto waves = StageJsonManager::GetStageWaveSet(area->m_stage_wave_set_id);
    // An area may name a wave set that isn't found; it then adds nobody.
    if (!waves) continue;
    for (const auto& wave : waves->m_wave_content) count += static_cast<int>(wave.m_wave_units.size());
  }
  return count;
}

class FirstChapters : public RealStages, public testing::WithParamInterface<int> {};

TEST_P(FirstChapters, SendAllWhomTheyPromise) {
  // Static, because the listeners are plain function pointers (the + turns the lambdas into them)
  // and can capture nothing. They keep their values between chapters, so they are reset for each
  // stage below.
  static int fallen, won;
  GameEventManager::addEventListener(
      Event::ENEMY_DEAD, +[](GameEvent&) { ++fallen; }, true);
  GameEventManager::addEventListener(
      Event::GAME_WIN, +[](GameEvent&) { ++won; }, true);
  for (int stage = 1; stage <= 6; ++stage) {
    AppNetworkSystem::PrepareStage(GetParam(), stage, 1);
    Finish();
    Enter(GameMode::STAGE_MODE, GetParam(), stage);
    if (HasFatalFailure()) return;
    int promised = fallen = won = 0;
    std::string block;
    for (int i = 0; i < 200 && !won; ++i) {
      Run(0.25);
      const auto story = SceneObject::FindComponent<StoryUI>();
      if (story && story->object().active()) story->OnSkip();
      if (!StageCharSystem::instance || !Manager().CheckGamePlaying()) continue;
      // The exchange returns the old name and stores the new one, and the comparison then sees
      // both. So a block is counted once, on the first round in it, and the empty name at the
      // start lets the first block count too.
      if (std::exchange(block, StageJsonManager::m_CurrentStageName) != block) {
        promised += Promised(*StageJsonManager::m_CurrentStage);
        const auto hero = Manager().m_roster.GetPlayer(0);
        // Thirty places from -5 to 9.5 with a short run at each, so that whatever waits for the
        // hero to cross a line is set off before the foes are struck down.
        for (float z = -5; z < 10; z += 0.5f) {  // over all lines
          hero->SetPosition({0, 0, z});
          Run(0.04);
        }
        // Time for those who were called to step in; the strike below comes again in each round
        // and so reaches later waves too.
        Run(1);
      }
      Manager().SetAllEnemyDead();
      if (Manager().m_roster.IsAllEnemyDead() && Manager().GetPortal()) FightByItself();
    }
    EXPECT_EQ(won, 1) << stage;
    // More dead than promised means somebody came or fell twice, fewer that somebody never came.
    EXPECT_EQ(fallen, promised) << stage;
    if (StageCharSystem::instance) Manager().ReadyToExitStage();
    ASSERT_TRUE(Until([] { return MenuManager::instance && MenuManager::instance->instantiateFinished(); }));
  }
}
// Range leaves out its end, so these are chapters 1, 2 and 3.
INSTANTIATE_TEST_SUITE_P(, FirstChapters, testing::Range(1, 4));

TEST_F(RealStages, KeepAFriendForHisTimeAlsoBehindAPortal) {
  Ask("PlayStageFriendHandler");
  // The helper and the last selected friend are set in one go, so the request below and the stage
  // speak of the same one.
  const auto helper = GameDataSystem::own::m_last_selected_friend = GameDataSystem::m_stage_friends[0];
  AppNetworkSystem::PlayStageStart(2, 4, 1, 1, helper->friend_guid, helper->main_sn_1);
  Finish();
  Enter(GameMode::STAGE_MODE, 2, 4);
  if (HasFatalFailure()) return;
  const auto fighter = Manager().m_roster.m_curr_friends.at(0);
  EXPECT_EQ(std::to_string(Manager().m_roster.GetCharDataByTransform(fighter)->m_lv), helper->level);
  EXPECT_TRUE(Manager().m_helpers.CallFriendFight(0, nullptr));
  Run(5);
  GoToNextBlock("2_4_2_A");
  EXPECT_EQ(Manager().m_roster.m_curr_friends.at(0), fighter);
  // Five seconds are used up and 15 remain, so his time is 20 and goes on behind the portal
  // instead of starting anew.
  EXPECT_NEAR(Manager().m_helpers.GetFriendCDTime(0), 15, 0.5f);
  Run(14);
  // After 14 more seconds he has about one left. Two seconds later it has run out, and he must be
  // gone from the list and from the stage.
  EXPECT_TRUE(Manager().m_helpers.IsFriendShowing(0));
  Run(2);
  EXPECT_FALSE(Manager().m_helpers.IsFriendShowing(0) || fighter->active());
}

TEST_F(RealStages, BringEverybodyFromTheTable) {
  Ask<TS_CreateRoomHandler>([](auto& r) { r.type = 1, r.cid = "Char_QVMB0004"; });
  const auto room = GameDataSystem::m_team_stage_room_data.at(1);
  // The room has to be the current one and its members loaded before Enter, since the stage takes
  // its two helpers from them.
  GameDataSystem::own::m_team_stage_now_room_data = room;
  Ask<TS_GetRoomMemberDataHandler>([&](auto& r) { r.room_id = room->room_id; });
  for (const auto& member : GameDataSystem::m_team_stage_now_room_members_data) {  // as the table's screen shows them
    const auto hero = GameDataSystem::GetChar(member->player_hero_sn);
    if (hero) member->player_hero_texName = GameDataSystem::GetCharHeadTexName(hero->cid);
  }
  Enter(GameMode::TEAM_STAGE_MODE, 310, 1);
  if (HasFatalFailure()) return;
  EXPECT_EQ(Manager().m_roster.m_curr_friends.size(), 2u);
  for (const auto& helper : Manager().m_roster.m_curr_friends) {
    EXPECT_LT(glm::distance(helper->position(), Manager().m_roster.GetPlayer(0)->position()), 2);
  }
  const auto& friends = Manager().m_roster.m_curr_friends;
  // Both stand near the hero, but not on one spot.
  EXPECT_GT(glm::distance(friends[0]->position(), friends[1]->position()), 1);
}

}  // namespace
