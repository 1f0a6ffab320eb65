// What a fighter's body does by itself: he runs, turns, rolls, flies and changes what he is doing.
#include <gtest/gtest.h>

#include "engine/core/Log.h"
#include "engine/scenes/Frame.h"
#include "engine/world/Animator.h"
#include "engine/world/Collider.h"
#include "engine/world/RigidBody.h"
#include "game/battle/CharAnimationEvents.h"
#include "game/battle/CharAnimatorControl.h"
#include "game/battle/CharData.h"
#include "game/battle/CharGameEventMgr.h"
#include "game/battle/CharacterMoveSystem.h"
#include "game/battle/FightComponent.h"
#include "game/battle/PhysicalAttack_Back.h"
#include "tests/core/Pass.h"

namespace {

// Notes what his bus says.
class BusDiary : public Component {
  COMPONENT(BusDiary, Component)
  std::string story;
  // Each handler holds its own copy of the name, since the loop variable is gone by the time the
  // bus calls. The story thus lists the messages in the order in which they came.
  void Listen(CharGameEventMgr& bus, std::initializer_list<const char*> names) {
    for (const std::string name : names) {
      bus.RegisterFunction(name, {this, [this, name](const Argument&) { story += name + "; "; }});
    }
  }
};
REGISTER(BusDiary)

struct Fighter {
  Ref<SceneObject> object;
  Ref<CharGameEventMgr> bus;
  Ref<FightComponent> fight;
  Ref<PhysicalAttack_Back> back;
  Ref<CharacterMoveSystem> move;
  Ref<CharAnimatorControl> control;
  Ref<BusDiary> listener;

  // The bus is initialised before the fight, knock-back and move components join.
  // CharAnimatorControl is fetched and not added, so it must be on the object by then. The diary
  // comes last and hears nothing of the setup before it.
  explicit Fighter(const Vec3& place) : object(SceneObject::Place(MakeModel("Char_QVMC0101"))) {
    object->SetPosition(place);
    auto body = object->AddComponent<RigidBody>();
    body->mass = 0.3f;
    body->gravity = false;
    auto capsule = object->AddComponent<CapsuleCollider>();
    capsule->centre = {0, 0.8f, 0};
    capsule->radius = 0.3f;
    capsule->height = 1.6f;
    object->AddComponent<CharAnimationEvents>();
    bus = object->AddComponent<CharGameEventMgr>();
    bus->Init();
    fight = object->AddComponent<FightComponent>();
    fight->SetupCharData(MakeRow<CharData>());
    back = object->AddComponent<PhysicalAttack_Back>();
    move = object->AddComponent<CharacterMoveSystem>();
    control = object->GetComponent<CharAnimatorControl>();
    listener = object->AddComponent<BusDiary>();
    listener->Listen(*bus, {"A_to_Move", "A_to_FightIdle", "AI_ReachGoal", "A_to_Roll", "A_FightIdle",
                            "A_AttackAnimationStart", "A_ReadyNextAttack", "A_AttackHit", "A_AttackEnd"});
  }
  void Send(const std::string& name, const Argument& argument = {}) { bus->DispatchFunction(name, argument); }
  // Hands the story over and empties it, so that each check sees only what was said since the one
  // before.
  std::string Told() { return std::exchange(listener->story, ""); }
  float Distance(const Vec3& point) const { return glm::distance(object->position(), point); }
};

// A floor of 20 by 20 metres with a wall in its middle that one has to walk round.
struct Body : testing::Test {
  Body() {
    // Corners 0 to 3 are the edge of the floor and 4 to 7 the foot of the wall, 6 wide and 1 deep.
    // The triangles fill the ring between them, such as 0, 4, 1 and 1, 4, 5 on the side of z =
    // -10. None joins only corners 4 to 7, so the wall stays a hole in the mesh.
    const std::vector<Vec3> corners{{-10, 0, -10},  {10, 0, -10},  {10, 0, 10},  {-10, 0, 10},
                                    {-3, 0, -0.5f}, {3, 0, -0.5f}, {3, 0, 0.5f}, {-3, 0, 0.5f}};
    Navigation::Build(corners, std::vector{0, 4, 1, 1, 4, 5, 1, 5, 2, 2, 5, 6, 2, 6, 3, 3, 6, 7, 3, 7, 0, 0, 7, 4});
  }
  ~Body() override { SceneObject::ClearScene(); }
};

TEST_F(Body, RunsRoundAWallToItsGoal) {
  Fighter fighter({0, 0, -4});
  Pass(0.1f, kFrame);
  // Drops whatever was said while he came to rest, so that the next check holds the answer to the
  // order alone.
  fighter.Told();
  const Vec3 goal(0, 0, 4);
  fighter.Send("MoveState_ToPosition", CharMoveStateParam{.targetPoint = goal});
  EXPECT_EQ(fighter.Told(), "A_to_Move; ");
  float widest = 0;
  // Stops at the first word after A_to_Move, so that the check below finds the messages of arrival
  // and nothing later. The limit of 240 frames makes a runner who never arrives fail instead of
  // hanging the test.
  for (int frame = 0; frame < 240 && fighter.listener->story.empty(); ++frame) {
    Pass(kFrame, kFrame);
    widest = std::max(widest, std::abs(fighter.object->position().x));
  }
  // The straight line would keep x at 0, but the wall reaches from -3 to 3, so he must swing out
  // further than 3 on one side.
  EXPECT_GT(widest, 3);
  EXPECT_EQ(fighter.Told(), "A_to_FightIdle; AI_ReachGoal; ");
  EXPECT_LT(fighter.Distance(goal), 0.2f);
  Pass(0.2f, kFrame);
  EXPECT_LT(fighter.Distance(goal), 0.3f);  // and there he stands
  EXPECT_TRUE(fighter.control->IsFightIdle());

  // A hit holds him up, and then he goes on.
  fighter.Send("MoveState_ToPosition", CharMoveStateParam{.targetPoint = {5, 0, 4}});
  Pass(0.3f, kFrame);
  fighter.control->SetToState("hit");
  Pass(0.2f, kFrame);
  EXPECT_FALSE(fighter.control->IsRun());
  Pass(2, kFrame);
  EXPECT_LT(fighter.Distance({5, 0, 4}), 0.3f);

  // An attack ends his way.
  fighter.Send("MoveState_ToPosition", CharMoveStateParam{.targetPoint = {-5, 0, 4}});
  Pass(0.3f, kFrame);
  fighter.control->SetToState("attack4");
  Pass(3, kFrame);
  // The way was about 10 long and 0.3 seconds of running used up a part of it. That more than 3 is
  // left after 3 more seconds shows that the attack dropped the order, where the hit before only
  // delayed it.
  EXPECT_GT(fighter.Distance({-5, 0, 4}), 3);

  fighter.Told();
  // A goal under his feet is reached within the call: A_to_Move is left out, but both messages of
  // arrival still come, so whoever waits for AI_ReachGoal gets it.
  fighter.Send("MoveState_ToPosition", CharMoveStateParam{.targetPoint = fighter.object->position()});
  EXPECT_EQ(fighter.Told(), "A_to_FightIdle; AI_ReachGoal; ");
}

TEST_F(Body, ChasesWhoMovesAndStopsInReach) {
  Fighter hunter({-5, 0, 5}), prey({5, 0, 5});
  Pass(0.1f, kFrame);
  hunter.Told();
  hunter.Send("MoveState_ToTarget", CharMoveStateParam{.targetTransform = prey.object, .validAttackDist = 1.5f});
  prey.Send("MoveState_ToPosition", CharMoveStateParam{.targetPoint = {5, 0, -5}});
  Pass(4, kFrame);
  // A_FightIdle comes with a later frame than the arrival, which is why checks made directly after
  // an arrival don't list it.
  EXPECT_EQ(hunter.Told(), "A_to_Move; A_to_FightIdle; AI_ReachGoal; A_FightIdle; ");
  // He halts a little inside the reach of 1.5 that he was given; 1.25 to 1.55 is accepted.
  EXPECT_NEAR(hunter.Distance(prey.object->position()), 1.4f, 0.15f);
  const Vec3 way = glm::normalize(prey.object->position() - hunter.object->position());
  // For unit vectors a product of 0.98 means less than about 12 degrees off, so he has to face his
  // prey and not merely stand near it.
  EXPECT_GT(glm::dot(hunter.object->forward(), way), 0.98f);

  // Who is near enough only turns; and the gone can't be followed.
  prey.object->SetPosition(hunter.object->position() - way);
  hunter.Send("MoveState_ToTarget", CharMoveStateParam{.targetTransform = prey.object, .validAttackDist = 1.5f});
  EXPECT_EQ(hunter.Told(), "A_to_FightIdle; AI_ReachGoal; ");
  Pass(kFrame, kFrame);
  EXPECT_LT(glm::dot(hunter.object->forward(), way), -0.98f);
  prey.object->SetPosition({5, 0, -5});
  hunter.Send("MoveState_ToTarget", CharMoveStateParam{.targetTransform = prey.object, .validAttackDist = 1.5f});
  Pass(0.2f, kFrame);
  prey.object->Destroy();
  Pass(0.1f, kFrame);
  // A chase whose target is destroyed ends with the same words as one that succeeded, so
  // AI_ReachGoal alone doesn't prove that the target still exists.
  EXPECT_EQ(hunter.Told(), "A_to_Move; A_to_FightIdle; AI_ReachGoal; A_FightIdle; ");
}

TEST_F(Body, RollsOnceAndIsHeldUntilHeStandsAgain) {
  Fighter fighter({-5, 0, 5});
  Pass(0.1f, kFrame);
  fighter.Told();
  EXPECT_TRUE(fighter.move->StartRolling({1, 0, 0}));
  // A second roll is refused while the first lasts; he ends beyond x = -3, so the direction of the
  // first one held.
  EXPECT_FALSE(fighter.move->StartRolling({-1, 0, 0}));
  Pass(0.3f, kFrame);
  // An order given during the roll is dropped and not kept for later: no A_to_Move follows, and z
  // is still near 5 although the goal lies at -5. The same order is taken once A_FightIdle has
  // been said.
  fighter.Send("MoveState_ToPosition", CharMoveStateParam{.targetPoint = {-5, 0, -5}});
  EXPECT_EQ(fighter.Told(), "A_to_Roll; ");
  Pass(0.7f, kFrame);
  EXPECT_EQ(fighter.Told(), "A_FightIdle; ");
  EXPECT_GT(fighter.object->position().x, -3);
  EXPECT_NEAR(fighter.object->position().z, 5, 0.05f);
  fighter.Send("MoveState_ToPosition", CharMoveStateParam{.targetPoint = {-5, 0, -5}});
  EXPECT_EQ(fighter.Told(), "A_to_Move; ");
}

TEST_F(Body, StandsStillWhileItIsFrozenOrStunned) {
  for (const std::string state : {"Freeze", "Chaos"}) {
    Fighter fighter({-5, 0, 5});
    Pass(0.1f, kFrame);
    fighter.Send("MoveState_ToPosition", CharMoveStateParam{.targetPoint = {-5, 0, -5}});
    Pass(0.3f, kFrame);
    // The message names are put together from the state, as FreezeState here and
    // RecoverFreezeState further down.
    fighter.Send(state + "State");
    Pass(0.1f, kFrame);
    const Vec3 place = fighter.object->position();
    // Both a new order and a roll must fail to move him from here on, and the run that he had
    // begun must have stopped too.
    fighter.Send("MoveState_ToPosition", CharMoveStateParam{.targetPoint = {5, 0, 5}});
    EXPECT_FALSE(fighter.move->StartRolling({1, 0, 0}));
    Pass(0.5f, kFrame);
    EXPECT_LT(fighter.Distance(place), 0.01f) << state;
    fighter.Send("A_to_BeHit");
    Pass(0.6f, kFrame);
    // The same line serves both rounds: the frozen one must still be frozen after the blow, and
    // the stunned one must not count as frozen.
    EXPECT_EQ(fighter.fight->IsFreeze(), state == "Freeze") << "a blow only moves him for a moment";
    fighter.Send("Recover" + state + "State");
    // The orders given before and during the state are not relied on; he gets a new one after the
    // recovery and must cover more than 1 unit in half a second.
    fighter.Send("MoveState_ToPosition", CharMoveStateParam{.targetPoint = {5, 0, 5}});
    Pass(0.5f, kFrame);
    EXPECT_GT(fighter.Distance(place), 1) << state;
    fighter.object->Destroy();
  }
}

TEST_F(Body, FliesWhenItIsThrownAndLandsWhereItCanStand) {
  Fighter fighter({-5, 0, 5});
  Pass(0.1f, kFrame);
  fighter.Send("MoveState_ToPosition", CharMoveStateParam{.targetPoint = {-5, 0, -5}});
  fighter.back->SetFlying(glm::normalize(Vec3(1, 1, 0)), 90);
  fighter.back->SetFlying({-1, 0, 0}, 900);  // who flies is not thrown again
  float top = 0;
  int frames = 0;
  // The limit of 100 lies above the 81 frames allowed below, so a flight that lasts too long fails
  // there and one that never ends can't hang the test.
  for (; fighter.back->IsFlying() && frames < 100; ++frames) {
    Pass(kFrame, kFrame);
    top = std::max(top, fighter.object->position().y);
  }
  EXPECT_GT(top, 0.4f);
  EXPECT_LT(top, 2);
  EXPECT_LE(frames, 81);
  // He began at x = -5, so the first throw carried him more than 1 unit along its own direction;
  // the refused one pointed the other way.
  EXPECT_GT(fighter.object->position().x, -4);
  EXPECT_NEAR(fighter.object->position().y, 0, 0.05f);
  Pass(3, kFrame);
  EXPECT_LT(fighter.Distance({-5, 0, -5}), 0.3f);  // he goes on to where he was going

  fighter.back->SetFlying({0, 1, 0}, 90);
  // Unlike an order given in a roll, one given in flight is kept and carried out after the
  // landing.
  fighter.Send("MoveState_ToPosition", CharMoveStateParam{.targetPoint = {-5, 0, 0}});
  Pass(3, kFrame);
  EXPECT_LT(fighter.Distance({-5, 0, 0}), 0.3f) << "as he was told in the air";

  fighter.back->StartPause();
  fighter.back->SetFlying({0, 1, 0}, 90);
  // A throw during a pause is refused outright. The pause is lifted before the next try, so that
  // only A_DeadEnd can be the reason for the refusal there.
  EXPECT_FALSE(fighter.back->IsFlying());
  fighter.back->StopPause();
  fighter.Send("A_DeadEnd");
  fighter.back->SetFlying({0, 1, 0}, 90);
  EXPECT_FALSE(fighter.back->IsFlying());
  EXPECT_TRUE(fighter.object->GetComponent<Collider>()->trigger);
}

TEST_F(Body, TakesTheStatesThatItMayAndForgetsTheRest) {
  Fighter fighter({-5, 0, 5});
  auto& control = *fighter.control;
  Pass(0.1f, kFrame);
  fighter.Told();
  control.SetComboAttackEnableFlag(true);
  EXPECT_FALSE(control.SetToState("fight_idle"));
  EXPECT_TRUE(control.SetToState("attack1"));
  EXPECT_FALSE(control.IsAnimatorAttacking());  // it begins with the next step
  Pass(0.1f, kFrame);
  // Refused because attack1 is already playing; the story below accordingly holds just one start
  // and one hit.
  EXPECT_FALSE(control.SetToState("attack1"));
  Pass(1, kFrame);
  EXPECT_EQ(fighter.Told(), "A_AttackAnimationStart; A_AttackHit; A_ReadyNextAttack; A_AttackEnd; A_FightIdle; ");

  // Each row tells whether SetToState may leave one state for another. Attack4 resists a hit but
  // gives way to attack7, while attack7 gives way to dead but not to attack1.
  const struct {
    const char *from, *to;
    bool accepted;
  } cases[] = {{"attack3", "hit", true},      {"attack4", "hit", false}, {"attack7", "hit", false},
               {"attack7", "attack1", false}, {"attack7", "dead", true}, {"attack4", "attack7", true},
               {"start", "run", false},       {"dead", "hit", false}};
  for (const auto& [from, to, accepted] : cases) {
    // With both flags set the change must succeed from whatever state the row before left behind,
    // even out of dead, as when attack4 follows the row that ends there.
    EXPECT_TRUE(control.SetToState(from, true, true)) << from;
    // A change takes hold with the next step, so a frame has to pass before the state can be left
    // or looked at.
    Pass(kFrame, kFrame);
    EXPECT_EQ(control.SetToState(to), accepted) << from << " to " << to;
    Pass(kFrame, kFrame);
    EXPECT_EQ(control.IsCurrState(to), accepted) << from << " to " << to;
  }
  EXPECT_TRUE(control.SetToState("dead", true, true));
}

TEST_F(Body, AurasAndLongWaysChangeItsSpeed) {
  Fighter fighter({-5, 0, 5});
  auto& control = *fighter.control;
  const auto animator = fighter.object->GetComponent<Animator>();
  // Forces the state, lets it play for a while and gives back the speed at which the animator then
  // runs.
  const auto speed_in = [&](const char* state, float seconds) {
    control.SetToState(state, true, true);
    Pass(seconds, kFrame);
    return animator->speed;
  };
  control.AddAttackingSpeedRatio_Extra(0.3f);
  EXPECT_FLOAT_EQ(speed_in("attack1", 0.1f), 1.3f);
  // The extra of 0.3 still stands, but attack7 takes no part in it and plays at 1.
  EXPECT_EQ(speed_in("attack7", 0.1f), 1);
  control.AddAttackingSpeedRatio_Extra(-1.2f);
  // The extras add up to 0.3 - 1.2 = -0.9, which would leave a speed of 0.1; the result is held at
  // a floor of 0.2.
  EXPECT_FLOAT_EQ(speed_in("attack1", 0.1f), 0.2f);

  control.EnableAutoRunningSpeedUp(true);
  control.AddRunningSpeedRatio_Extra(0.2f);
  control.ResetIgnoreRunSpeedUpTimer();
  // After 1.4 seconds only the extra counts, 1 + 0.2. The automatic gain sets in later and ends at
  // 2.4, twice that speed.
  EXPECT_FLOAT_EQ(speed_in("run", 1.4f), 1.2f);
  Pass(0.5f, kFrame);
  EXPECT_GT(animator->speed, 1.5f);
  Pass(3, kFrame);
  EXPECT_FLOAT_EQ(animator->speed, 2.4f);
  control.AddRunningSpeedRatio_Extra(-0.4f);  // who is slowed stays slow
  Pass(0.1f, kFrame);
  // The extras are now 0.2 - 0.4 = -0.2, giving 0.8. Once the sum is below zero the automatic gain
  // is gone as well, within a tenth of a second.
  EXPECT_FLOAT_EQ(animator->speed, 0.8f);
}

}  // namespace
