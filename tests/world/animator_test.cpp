/*
 * A real model is run at 60 frames a second, with a component on it that writes down the states it
 * enters, the events it meets and the steps it moves. The animator hands its movement to that
 * listener, which must apply it, and moves its object itself when nobody listens. Copies are
 * checked for having bones and materials of their own. Triggers and plays take effect in the next
 * step, so a frame must run before they can be seen.
 */
#include "engine/world/Animator.h"

#include <gtest/gtest.h>

#include "engine/scenes/Frame.h"
#include "engine/world/Renderer.h"

using namespace engine;

namespace {

// A fighter's body, as the game listens to it.
class Body : public Component {
  COMPONENT(Body, Component)
  std::string story;
  // Counts the moves, so that a frame with no step or with two can be told from one with exactly
  // one.
  int steps = 0;

  void Listen() {
    auto animator = object().GetComponent<Animator>();
    animator->on_enter = {this, &Body::Enter};
    animator->on_move = {this, &Body::Move};
  }
  void Enter(int state) { story += "> " + object().GetComponent<Animator>()->table().Find(state)->name + "; "; }
  void Move() {
    ++steps;
    // Whoever takes on_move must do this, or the figure runs on the spot.
    object().SetPosition(object().position() + object().GetComponent<Animator>()->deltaPosition());
  }
  void Hear(const std::string& event, const Argument&) { story += event + "; "; }
  OPERATION(A_RunStep, int foot) { story += "foot " + std::to_string(foot) + "; "; }
  // The state's number comes along as the argument, and "?" would show that a wrong one arrived.
  OPERATION(A_AttackHit, int state) { story += state == StateHash("attack1") ? "hit; " : "?; "; }
  OPERATION(A_AttackEnd) { story += "end; "; }
};
REGISTER(Body)

struct Fighter {
  Ref<SceneObject> object = SceneObject::Place(MakeModel("char_qvmc0101"));
  Ref<Animator> animator = object->GetComponent<Animator>();
  Ref<Body> body = object->AddComponent<Body>();

  Fighter() {
    // The animator then goes by physics steps and not by frames, which is what the test with the
    // shaking clock relies on.
    animator->m_updateMode = Animator::UpdateMode::AnimatePhysics;
    body->Listen();
  }
  void Run(float seconds) {
    // The limit is under a third of a frame, so a small rest starts no further one: 0.02 gives one
    // frame and 0.1 gives six.
    for (; seconds > 0.005f; seconds -= 1 / 60.0f) Frame::Run(1 / 60.0f);
  }
};

TEST(Animator, CarriesAFigureAndTellsWhatItDoes) {
  Fighter fighter;
  // A quarter turn points the figure's forward, z, along x, so its way must show in x alone.
  fighter.object->SetLocalAngles({0, 90, 0});
  fighter.animator->SetTrigger(StateHash("run"));
  EXPECT_EQ(fighter.animator->state(), 0);
  fighter.Run(0.6f);
  EXPECT_EQ(fighter.body->story, "> run; foot 1; foot 2; ");
  EXPECT_NEAR(fighter.object->position().x, 2.7f, 0.1f);  // to the right, where it looks
  EXPECT_NEAR(fighter.object->position().z, 0, 1e-3f);
  // The way is taken out of the bone and given to the object. If it stayed in both, the figure
  // would be drawn twice as far away.
  EXPECT_EQ(fighter.object->FindChild("Root")->localPosition().z, 0);

  fighter.body->story.clear();
  fighter.animator->SetTrigger(StateHash("attack1"));
  fighter.Run(0.02f);
  EXPECT_TRUE(fighter.animator->IsInTransition());
  fighter.Run(0.6f);
  EXPECT_EQ(fighter.body->story, "> attack1; hit; end; > fight_idle; ");

  const Vec3 hand = fighter.object->FindChild("Bip01 R Hand")->position();
  // A disabled animator holds its last pose, and goes on from there when it is enabled again.
  fighter.animator->SetEnabled(false);
  fighter.Run(0.1f);
  EXPECT_EQ(fighter.object->FindChild("Bip01 R Hand")->position(), hand);
  fighter.animator->SetEnabled(true);
  fighter.Run(0.1f);
  EXPECT_NE(fighter.object->FindChild("Bip01 R Hand")->position(), hand);
}

TEST(Animator, ARunnerGoesOnInEveryFrameThoughTheClockShakes) {
  Fighter fighter;
  fighter.animator->SetTrigger(StateHash("run"));
  fighter.Run(0.5f);
  for (int frame = 0; frame < 600; ++frame) {
    const int steps = fighter.body->steps;
    // Five frames in a row give -2, 0, 2, -1 and 1 ms, which add up to nothing. A frame of 14.7 ms
    // is shorter than a step, so simply adding up the time would leave some frames without one and
    // others with two.
    const float late = static_cast<float>(frame * 7 % 5 - 2) / 1000;  // up to 2 ms, and none in the long run
    Frame::Run(1 / 60.0f + late);
    ASSERT_EQ(fighter.body->steps, steps + 1) << frame;
  }
}

TEST(Animator, ABurstCallsForItsCameraOnlyAfterTheCutIn) {
  Fighter fighter;
  fighter.animator->Play(StateHash("attack7"));
  fighter.animator->on_event = {fighter.body.get(), &Body::Hear};
  // This runs three frames, and the four after it are enough for the camera's event.
  fighter.Run(0.04f);  // the cut-in begins in the first step and holds up the world
  EXPECT_EQ(fighter.body->story, "> attack7; ");
  fighter.Run(0.06f);
  EXPECT_EQ(fighter.body->story, "> attack7; Camera_HideEnemy; ");
}

TEST(Animator, ACopyMovesByItself) {
  Fighter fighter;
  auto copy = Copy(*fighter.object);
  // With the original asleep, whatever moves below is the copy's own doing.
  fighter.object->SetActive(false);
  auto renderer = copy->GetComponentInChildren<SkinnedMeshRenderer>();
  ASSERT_TRUE(renderer && renderer->mesh());
  EXPECT_EQ(renderer->m_joints.size(), renderer->mesh()->joints.size());
  // Joints that still led into the original would leave the copy's skin behind when its bones
  // move.
  EXPECT_EQ(renderer->m_joints[0]->root(), copy);
  const Vec3 hand = copy->FindChild("Bip01 R Hand")->position();
  copy->GetComponent<Animator>()->Play(StateHash("roll"));
  fighter.Run(0.5f);
  EXPECT_NE(copy->FindChild("Bip01 R Hand")->position(), hand);
  EXPECT_GT(copy->position().z, 1);  // nobody listens, so it moves its object

  // Asking for materials() gives this renderer its own, so the original keeps its alpha of 1.
  renderer->materials()[0]->values["_Color"] = Colour(1, 1, 1, 0.5f);
  EXPECT_EQ(renderer->sharedMaterials()[0]->Value("_Color").a, 0.5f);
  auto original = fighter.object->GetComponentInChildren<SkinnedMeshRenderer>();
  EXPECT_EQ(original->sharedMaterials()[0]->Value("_Color").a, 1);
}

TEST(Animator, ATemplateKeepsItsModelLoaded) {
  const auto hero = MakeModel("char_qvmc0101");
  auto copy = SceneObject::Place(CopyAsleep(*hero));
  // A weak pointer does not hold the mesh itself, so only the template, which lives to the end of
  // the test, can keep it loaded.
  const std::weak_ptr<Mesh> mesh = copy->GetComponentInChildren<SkinnedMeshRenderer>()->mesh();
  copy->Destroy();
  Frame::Run(0.02f);
  EXPECT_FALSE(mesh.expired());  // the next copy would read the file again, in the middle of a fight
}

}  // namespace
