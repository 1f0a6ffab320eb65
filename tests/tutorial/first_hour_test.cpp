/*
 * Runs the lessons from the first login onward by touching what they point at, and checks that
 * they can be finished under good and bad conditions. A test prepares the account on the server,
 * loads the start scene, logs in and then hands Learn a goal; an empty answer means that nothing
 * went wrong on the way. The account has to be prepared before the login. Learn asks for its goal
 * again and again, so some tests also use the goal to watch the game or to meddle with it. One
 * test runs the game in a process of its own, to kill it and start it again on the same server and
 * data.
 */
#include "engine/ui/UIRoot.h"
#include "engine/ui/UIScrollView.h"
#include "game/app/AppManager.h"
#include "game/app/GameGlobalVariables.h"
#include "game/assets/AppGameSettings.h"
#include "game/battle/CharData.h"
#include "game/battle/StageCharSystem.h"
#include "game/campaign/StagePlayQuicklyUIManager.h"
#include "game/cards/CharInfoUnit.h"
#include "game/data/GameDataSystem_fights.h"
#include "game/data/GameDataSystem_teams.h"
#include "game/data/GameDataSystem_warehouse.h"
#include "game/lessons/TeachingUI.h"
#include "game/lessons/TeachingUnitUI.h"
#include "game/lobby/MainMenuBottomBarMgr.h"
#include "game/net/ServerSetting.h"
#include "game/tutorial/TeachingManager.h"
#include "peer/Account.h"
#include "peer/rules/tutorial.h"
#include "tests/app/Child.h"
#include "tests/tutorial/Pupil.h"

namespace {

using TeachingManager::IsTeached;

// The parameter is the size of the screen, so the lessons have to point at the right places in a
// wide layout and in a narrower one.
struct FirstHour : Pupil, testing::WithParamInterface<Vec2> {
  FirstHour() : Pupil(GetParam()) {}
};

TEST_P(FirstHour, LeadsThroughAllLessons) {
  Scenes::Load("AppSplashUI");
  ASSERT_TRUE(LogIn());
  ASSERT_EQ(Learn([] { return IsTeached(TeachingDef::THIRD_STAGE_PLAY); }), "");

  // The player leaves in the middle of a lesson, comes back, and goes on with it.
  AppManager::BackToLoginStage();
  ASSERT_TRUE(LogIn());
  ASSERT_EQ(Learn([] { return IsTeached(TeachingDef::FINISH); }), "");
  EXPECT_TRUE(IsTeached(TeachingDef::FINISH));
  // This goal is never met, so Learn has to come to its end by itself, and still without trouble.
  EXPECT_EQ(Learn([] { return false; }), "");
  EXPECT_EQ(told, std::set<std::string>());
}
// 1280 by 720 is 16:9 and 960 by 720 is 4:3; the width alone picks the name.
INSTANTIATE_TEST_SUITE_P(On, FirstHour, testing::Values(Vec2(1280, 720), Vec2(960, 720)),
                         [](const auto& size) { return size.param.x > 1000 ? "APhone" : "ATablet"; });

// Who touches only what he is shown stands there in the end, with an enemy who has fallen.
TEST_F(Pupil, IsShownTheLastGuard) {
  Scenes::Load("AppSplashUI");
  ASSERT_TRUE(LogIn());
  const auto is_shown = [] { return TeachingUI::instance && TeachingUI::instance->shown(); };
  ASSERT_EQ(Learn(is_shown), "");
  // Taps nothing but the place of the step that is shown, without Learn, until the step "200" has
  // a place. While a step has none, it just looks again.
  EXPECT_TRUE(Until([&] {
    const auto place = is_shown() ? TeachingUI::instance->shown()->Place() : std::nullopt;
    if (place && TeachingUI::instance->shown()->unit()->m_strGid == "200") return true;
    if (place) Tap(*place), Run(0.7);
    return false;
  }));
}

// After the first fight he walks on from one to the next.
TEST_F(Pupil, IsHeldOnlyUntilHeKnowsTheWay) {
  Scenes::Load("AppSplashUI");
  ASSERT_TRUE(LogIn());
  const auto hears_of_guest = [] {
    const auto overlay = TeachingUI::instance;
    return overlay && overlay->shown() && overlay->shown()->unit()->m_ReturnFromStage;
  };
  ASSERT_EQ(Learn(hears_of_guest), "");
  const auto team = GameDataSystem::GetFightTeam(TEAM_TYPE::STAGE_TEAM);
  EXPECT_EQ(team->main_sn_3, GameDataSystem::GetCharByCid("Char_QVMB0003")->sn);
  // The seat in the data and the picture on the screen are checked apart, since the screen could
  // still show the team from before the guest came.
  const auto& third = SceneObject::FindComponent<StagePlayQuicklyUIManager>()->charInfoUnit[2];
  EXPECT_NE(third->m_textureIcon->wanted().find("QVMB0003"), std::string::npos) << third->m_textureIcon->wanted();
  bool been_home = false;
  const auto has_fought = [&] {
    // Looked at whenever Learn asks for its goal, and kept once true, so that even a short stay in
    // the lobby is noticed.
    been_home |= UIEvents::PlaceOf(SceneObject::Find("Button - OnClickedBtnPlay")).has_value();
    return IsTeached(TeachingDef::FIFTH_STAGE_PLAY);
  };
  EXPECT_EQ(Learn(has_fought), "");
  EXPECT_FALSE(been_home);
  EXPECT_EQ(told, std::set<std::string>());
}

// What a child process must know to go on with the same game: where the server listens and where
// its files lie.
struct Game {
  RECORD(Game)
  FIELD(int, port);
  FIELD(std::string, folder);
};

// Each start goes on where the last one was killed.
TEST_F(Pupil, LearnsOnAfterTheGameWasKilled) {
  // The child runs this same test and takes this branch; the parent goes on below.
  if (Child::IsOne()) {
    const auto [port, folder] = ReadJson<Game>(Child::Word());
    // Port and folder must be set before the scene loads and the login begins, or the child would
    // not meet the parent's server and the files of the start before.
    ServerSetting::Get().port = port;
    setenv("FIVEFOLD_DATA", folder.c_str(), 1);
    Scenes::Load("AppSplashUI");
    if (!LogIn()) Child::Say("there is no way in");
    std::string trouble = Learn([] { return IsTeached(TeachingDef::FINISH); });
    for (const auto& box : told) trouble += box;
    Child::Say(trouble);
  }
  const std::string same_game = WriteJson(Game{server.port(), DataFolder()});
  const struct {
    const char* operation;  // as soon as the server has heard of this
    int lesson, step;
  } moments[]{
      {"AccountTutorialPartHandler", 1, 5},    // in the midst of the first fight
      {"AccountTutorialPartHandler", 2, 10},   // while somebody speaks
      {"MarketDrawCardHandler", 0, 0},         // between what is done and the step after it
      {"UpdateAccountTutorialHandler", 5, 0},  // when the lesson has just been passed
  };
  for (const auto& [operation, lesson, step] : moments) {
    SCOPED_TRACE(Join(" ", operation, lesson, step));
    // Taken before the child starts, so that requests of earlier children are not mistaken for the
    // moment that is awaited. The index then moves on, and no request is looked at twice.
    std::size_t heard = server.requests().size();
    const Child game(same_game);
    const auto is_heard = [&, operation = operation, lesson = lesson, step = step] {
      const auto requests = server.requests();
      for (; heard < requests.size(); ++heard) {
        const auto& [name, form, cookie, json] = requests[heard];
        if (name == operation && json["tutorial_id"].Int() == lesson && json["pass_part"].Int() == step) return true;
      }
      return false;
    };
    while (!game.IsDone() && !is_heard()) usleep(5000);
    // A child that has ended by itself never got to its moment; its own words then tell why.
    ASSERT_FALSE(game.IsDone()) << game.Wait();
    game.Kill();
    game.Wait();
    // The fights in between have a test of their own.
    if (lesson == 5)
      server.Visit([](auto& account) {
        // Marks lessons 6 to 21 as learned, so the last start takes up the lessons after the
        // fights.
        for (int id = 6; id < 22; ++id) peer::Learn(account, id);
      });
  }
  // Nobody kills this one: it has to reach the end, and an empty word from it means no trouble and
  // no boxes.
  EXPECT_EQ(Child(same_game).Wait(), "");
  server.Visit([](auto& account) {
    EXPECT_TRUE(account.HasLearned(peer::Account::kLastFirstLesson));
    EXPECT_NE(account.Team(1).main_sn_3, "0") << "whoever came meanwhile has a seat";
  });
}

// Whoever loses a fight goes home and is shown the way back to it.
TEST_F(Pupil, LearnsOnAfterLostFights) {
  // He starts with two heroes in the team and the first five lessons behind him, so the first
  // thing he meets is the way to a fight.
  server.Visit([](auto& account) {
    account.GiveHero("Char_QVMC0101");
    account.Team(1).main_sn_2 = account.template Get<peer::Warehouse>().account_warehouse_char_rows[1]->sn;
    for (int id = 1; id <= 5; ++id) peer::Learn(account, id);
  });
  Scenes::Load("AppSplashUI");
  ASSERT_TRUE(LogIn());
  std::set<int> lost;  // each stage once
  // Serves as the goal and also loses the fights. It waits until one enemy is dead, so the fight
  // is truly under way, and then fells all heroes on the stage. The stage is noted only when the
  // game is over; until then it tries again at the next call. A noted stage is left alone, so the
  // second try can be won.
  const auto lose = [&] {
    const auto fight = StageCharSystem::instance;
    const int stage = GameDataSystem::m_current_stage_id;
    if (fight && fight->IsGamePlaying() && !fight->m_roster.m_EnemiesDead.empty() && !lost.contains(stage)) {
      for (const auto& hero : StageCharSystem::Fighters(fight->m_roster.m_PlayersOnStage)) fight->SetTargetDead(hero);
      if (GameGlobalVariables::m_bGameOver) lost.insert(stage);
    }
    return IsTeached(TeachingDef::FIFTH_STAGE_PLAY);
  };
  EXPECT_EQ(Learn(lose), "");
  EXPECT_EQ(lost, (std::set{1, 2, 3, 4}));
  EXPECT_TRUE(IsTeached(TeachingDef::FIFTH_STAGE_PLAY));
}

TEST_F(Pupil, LearnsOnAfterRefusals) {
  // One refusal is laid on each kind of request that moves the lessons on: the draw, the progress
  // and the end of a stage. They have to be in place before the game starts.
  for (const char* operation : {"MarketDrawCardHandler", "UpdateAccountTutorialHandler", "PlayStageEndHandler"}) {
    server.Spoil(operation, peer::Fault::kRefusal);
  }
  Scenes::Load("AppSplashUI");
  ASSERT_TRUE(LogIn());
  EXPECT_EQ(Learn([] { return IsTeached(TeachingDef::THIRD_STAGE_PLAY); }), "");
  EXPECT_TRUE(IsTeached(TeachingDef::THIRD_STAGE_PLAY));
}

// Whoever has come far finds a lesson for each feature, and can follow it.
TEST_F(Pupil, LearnsAllThatOpensLater) {
  // The levels are raised and the earlier lessons marked as learned up front, so that what is left
  // are the lessons of features that open later.
  server.Visit([](auto& account) {
    account.GiveHero("Char_QVMC0101");
    for (int id = 1; id <= peer::Account::kLastFirstLesson; ++id) peer::Learn(account, id);
    peer::Learn(account, 1003);  // in the first fight there
    account.OpenStage(101, 1, 1).win_times = 1;
    while (account.team_level() < 40) account.GainTeamExp(1000);
    auto& heroes = account.template Get<peer::Warehouse>().account_warehouse_char_rows;
    for (const auto& hero : heroes) account.GainHeroExp(*hero, 1'000'000);
    account.Team(1).main_sn_1 = heroes[0]->sn;
    account.Team(1).main_sn_2 = heroes[1]->sn;
  });
  Scenes::Load("AppSplashUI");
  ASSERT_TRUE(LogIn());
  // A step that waits for its confirm button and already has a place; the tap beside it below
  // would prove nothing earlier.
  const auto reads_a_line = [] {
    const auto step = TeachingUI::instance ? TeachingUI::instance->shown() : nullptr;
    return step && step->unit()->m_BoxType == TeachingBoxType::Comfirm && step->Place();
  };
  ASSERT_EQ(Learn(reads_a_line), "");
  const auto line = TeachingUI::instance->shown();
  Run(1), TapNow({200, 600}), Run(0.5);
  EXPECT_EQ(TeachingUI::instance->shown(), line) << "only its button confirms it";
  EXPECT_EQ(Learn([] { return false; }), "");
  for (const auto& step : AppGameSettings::GetSettings<TeachingSettings>("TeachingSettings")->m_teachingUnitList) {
    // A lesson may stay unlearned only through steps that do not pass it.
    EXPECT_TRUE(IsTeached(step->m_iId) || !step->m_bPass) << step->m_iId;
  }
  for (const char* button : {"166.Relics", "136.Events", "110.Arena", "132.Recast", "150.Forces"}) {
    const auto lock = MainMenuBottomBarMgr::instance->object().FindChild(button)->FindChild("Sprite - Lock");
    EXPECT_FALSE(lock->activeSelf()) << button;
  }
  EXPECT_EQ(told, std::set<std::string>());
}

}  // namespace
