/*
 * Checks how touches become orders for the steered hero, and what he does with such orders. The
 * first tests and the joystick ones send touches through Input and listen on the hero's own
 * message bus for the order that comes out. Others skip the screen: they call the attack methods
 * or dispatch the orders directly and watch his cooldowns and position. Several switches used here
 * are static, so the tests put some of them back by hand.
 */
#include "engine/device/Input.h"
#include "engine/ui/UITapArea.h"
#include "game/app/GameGlobalVariables.h"
#include "game/battle/CharGameEventMgr.h"
#include "game/battle/CharacterMoveSystem.h"
#include "game/battle/FightComponent.h"
#include "game/battle/GameEventDef_battle.h"
#include "game/battle/ai/ArpgAI_Center.h"
#include "game/battle/hud/ForwardToCamera.h"
#include "game/battle/hud/InputManager.h"
#include "game/battle/hud/StageCameraSystem.h"
#include "tests/battle/Yard.h"

namespace {

// A player with one finger, and what the steered hero is told.
class Taps : public Yard {
 protected:
  // Opens the yard, takes the fighters' minds and gives the stage a second to settle before
  // listening. Each order overwrites the last: its name goes to told, and its argument is read
  // both as a point and as a target. Tests look at point after a walk and at target after an
  // attack.
  void Begin(GameMode mode = GameMode::STAGE_MODE) {
    Open(mode);
    TakeMinds();
    Run(1);
    const auto bus = Manager().m_roster.GetPlayer(0)->GetComponent<CharGameEventMgr>();
    for (const std::string name : {"AI_MoveToPoint", "AI_Roll", "AI_MoveToAutoAttack"}) {
      bus->RegisterFunction(name, {&listener, [this, name](const Argument& argument) {
                                     told = name;
                                     point = argument.As<Vec3>();
                                     target = argument.As<Ref<SceneObject>>();
                                   }});
    }
  }
  // Touches down and lifts in two separate frames and returns what was told by the first, so an
  // order sent on release does not show in the result. Since told is emptied beforehand, an empty
  // result means that the touch gave no order. Two calls in a row are only a few frames apart,
  // which is what makes a double tap.
  std::string Tap(const Vec3& place) {
    told.clear();
    const Vec2 screen(StageCameraSystem::instance->m_3D_Camera->ToScreen(place));
    for (const auto phase : {TouchPhase::kBegan, TouchPhase::kEnded}) {
      Input::Send({0, screen, phase});
      Frame::Run(1 / 60.0f);
      if (phase == TouchPhase::kBegan) first = told;
    }
    return first;
  }

  Listener listener;
  std::string told, first;
  Vec3 point{0};
  Fighter target;
};

TEST_F(Taps, SendTheHeroToPlacesAndEnemies) {
  Begin();
  const auto& input = *InputManager::instance;
  EXPECT_EQ(Tap({2, 0, 2}), "AI_MoveToPoint");
  EXPECT_LT(glm::distance(point, Vec3(2, 0, 2)), 0.1f);
  EXPECT_TRUE(input.m_MouseEffect->active());
  EXPECT_EQ(Tap({2, 0, 2}), "AI_Roll") << "the second of two quick taps";
  EXPECT_FALSE(input.m_MouseEffect->active());
  // The pause makes the next tap a single one again. The tap after it follows at once but lands
  // four units away, so it must be another walk and no roll.
  Run(0.5);
  EXPECT_EQ(Tap({2, 0, 2}), "AI_MoveToPoint");
  EXPECT_EQ(Tap({-2, 0, 2}), "AI_MoveToPoint") << "far from the first";
  Run(0.5);

  int changes = 0;
  Listen(&listener, Event::TARGET_CHANGED, [&](GameEvent&) { ++changes; });
  const auto enemy = Manager().m_roster.m_EnemiesOnStage[0];
  // Tapping the same enemy twice orders two attacks, but the target changes only the first time,
  // hence the single event below. The tap aims 0.8 above his position, at the body and not at the
  // ground.
  for (int i = 0; i < 2; ++i) {
    EXPECT_EQ(Tap(enemy->position() + Vec3(0, 0.8f, 0)), "AI_MoveToAutoAttack");
    EXPECT_EQ(target, enemy);
    Run(0.5);
  }
  EXPECT_EQ(changes, 1);
  EXPECT_TRUE(input.m_TargetEffect->object().active());
  Manager().SetTargetDead(enemy);
  Run(0.1);
  EXPECT_FALSE(input.m_TargetEffect->object().active());

  // Pause and lock are tried one at a time, each set back before the next, so that each is shown
  // to silence taps alone.
  GameGlobalVariables::m_bGamePause = true;
  EXPECT_EQ(Tap({2, 0, 2}), "");
  GameGlobalVariables::m_bGamePause = false;
  GameGlobalVariables::m_bLockControl = true;
  EXPECT_EQ(Tap({2, 0, 2}), "");
  GameGlobalVariables::m_bLockControl = false;
}

TEST_F(Taps, LeaveTheWayOfWhoStillRuns) {
  Begin();
  const auto mover = Manager().m_roster.GetPlayer(0)->GetComponent<CharacterMoveSystem>();
  // He is given a path directly, without a tap. The tap below may only send its message; the last
  // corner of his path has to stay where it was.
  mover->CheckAndMoveTo(Vec3(2, 0, 2), Vec3(0));
  ASSERT_GT(mover->navMeshPath().corners.size(), 1u);
  const Vec3 goal = mover->navMeshPath().corners.back();
  EXPECT_EQ(Tap({-2, 0, 2}), "AI_MoveToPoint");  // his mind decides what comes of it
  EXPECT_EQ(mover->navMeshPath().corners.back(), goal);
}

TEST_F(Taps, LoseNoSkillAmongManyBlows) {
  Open();
  ArpgAI_Center::Instance->m_auto_spell = false;
  // Presses the basic attack every 0.2 seconds for about the given time, so strike(0.2f) is a
  // single blow and strike(2) about ten.
  const auto strike = [&](float seconds) {
    for (; seconds > 0; seconds -= 0.2f) {
      Manager().PlayerAttack1(false);
      Run(0.2);
    }
  };
  // The skill is asked for once he is in the middle of a blow and must survive the blows that
  // follow. Its cooldown is the proof, as with automatic skills off nothing else here would cast
  // it.
  const auto hero = Manager().m_roster.GetPlayer(0)->GetComponent<FightComponent>();
  while (!hero->IsAttack()) strike(0.2f);
  while (!Manager().PlayerSpellAttack1(false, false)) Run(0.02);
  Run(0.1);
  strike(2);
  EXPECT_GT(hero->m_skills.IsSpellInCD(Manager().GetPlayerSpellId(0)), 0);
}

// He is in the middle of his first skill, and the second has been tapped, too.
TEST_F(Taps, SendHimAwayWhateverHeDoes) {
  Open();
  // The enemies stand still at z 4, one step beyond the place at z 3 where he starts his skills.
  // The goal at z -1 lies the other way, so getting there means leaving them.
  for (const auto& enemy : Manager().m_roster.m_EnemiesOnStage) {
    enemy->GetComponent<ArpgAI_Process>()->SetEnabled(false);
    enemy->SetPosition({0, 0, 4});
  }
  const auto minds = ArpgAI_Center::Instance;
  minds->m_auto_search = minds->m_auto_spell = false;
  const auto hero = Manager().m_roster.GetPlayer(0);
  const auto body = hero->GetComponent<FightComponent>();
  const auto order = [&](const char* what, const Argument& where = {}) {
    GlobalCharGameEventMgr::DispatchMessage(hero, what, where);
  };
  // Brings him into his first skill with the second one already accepted behind it. Cooldowns are
  // cleared first so that it can be used again. A failed ASSERT leaves only this lambda, not the
  // whole test.
  const auto begin_skills = [&] {
    body->m_skills.Fight_ClearSpellCd();
    hero->SetPosition({0, 0, 3});
    ASSERT_TRUE(RunUntil([&] { return Manager().PlayerSpellAttack1(false, false); }, 5));
    ASSERT_TRUE(RunUntil([&] { return body->IsNormalSkillAttacking(); }, 5));
    EXPECT_TRUE(Manager().PlayerSpellAttack2(false, false));
    Run(0.1);
  };
  const Vec3 goal(0, 0, -1);
  // He has 4 units to go and three seconds for it, and within 0.3 of the goal counts as there.
  const auto arrives = [&] { return RunUntil([&] { return glm::distance(hero->position(), goal) < 0.3f; }, 3); };

  begin_skills();
  order("AI_MoveToPoint", goal);
  EXPECT_TRUE(arrives());
  // No cooldown means the second skill was never cast: the order to walk drops the waiting skill
  // as well as the running one.
  EXPECT_EQ(body->m_skills.IsSpellInCD(Manager().GetPlayerSpellId(1)), 0) << "the second skill is forgotten";

  begin_skills();
  order("AI_Roll", goal);
  Run(0.1);
  EXPECT_TRUE(body->IsRolling());
  // Lets the roll run out before the next part places him anew.
  Run(2);

  minds->m_auto_spell = true;
  body->m_skills.Fight_ClearSpellCd();
  hero->SetPosition({0, 0, 3});
  order("AI_MoveToPoint", goal);
  Run(0.3);
  // The second flag is true here, unlike in the taps above. The call is accepted, yet the walk
  // must still be finished.
  EXPECT_TRUE(Manager().PlayerSpellAttack1(false, true));
  EXPECT_TRUE(arrives()) << "skills that cast themselves wait";
  minds->m_auto_spell = false;
  Run(2);

  hero->SetPosition({0, 0, 3});
  // The order to walk comes while he is in chaos and is not repeated afterwards, so it has to be
  // kept until he recovers.
  order("ChaosState");
  order("AI_MoveToPoint", goal);
  Run(2);
  order("RecoverChaosState");
  EXPECT_TRUE(arrives()) << "as soon as he can";
}

TEST_F(Taps, PushTheJoystick) {
  GameGlobalVariables::m_bVirtualPadMode = true;
  Begin();
  const auto touch = [](Vec2 place, TouchPhase phase) {
    Input::Send({0, place, phase});
    Frame::Run(1 / 60.0f);
  };
  const auto middle = UIEvents::PlaceOf(SceneObject::Find("m_joystick"));
  ASSERT_TRUE(middle);
  // A finger resting on the middle gives no direction, so no order may come yet.
  touch(*middle, TouchPhase::kBegan);
  EXPECT_EQ(told, "");
  touch(*middle + Vec2(200, 0), TouchPhase::kMoved);
  Run(0.1);
  EXPECT_EQ(told, "AI_MoveToPoint");
  EXPECT_TRUE(InputManager::m_JoystickHold);
  const auto& camera = StageCameraSystem::instance->m_3D_Camera->object();
  // The stick is read relative to the camera: pushed to the right, it must send him to a point
  // more than 1 to the camera's right of where he stands.
  EXPECT_GT(glm::dot(point - Manager().m_roster.GetPlayer(0)->position(), camera.right()), 1);
  touch(*middle + Vec2(200, 0), TouchPhase::kEnded);
  EXPECT_FALSE(InputManager::m_JoystickHold);
  // While the stick is held orders may keep coming. After release told is emptied, and anything in
  // it a moment later would mean that he is still being pushed.
  told.clear();
  Run(0.1);
  EXPECT_EQ(told, "");
  GameGlobalVariables::m_bVirtualPadMode = false;
}

TEST_F(Taps, DoNothingInDuels) {
  Begin(GameMode::PVPB_MODE);
  EXPECT_EQ(Tap({2, 0, 2}), "");
  // The tap above left told empty, so the order found next can only come from the joystick.
  InputManager::instance->JoystickMove({1, 0});
  EXPECT_EQ(told, "AI_MoveToPoint") << "but the joystick does";
  EXPECT_TRUE(InputManager::m_JoystickHold);
}

}  // namespace
