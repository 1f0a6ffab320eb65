/*
 * A table of three made-up states drives Motion without a model or a clock, so steps of any length
 * can be checked exactly. Play and SetTrigger only note a wish, and Step carries it out, moves the
 * time on and gathers the news. The news lists states entered and events passed in order, and
 * holds those of the last step only.
 */
#include "engine/world/Motion.h"

#include <gtest/gtest.h>

using namespace engine;

namespace {

const int kStand = StateHash("stand"), kRun = StateHash("run"), kHit = StateHash("hit");

std::shared_ptr<MotionTable> Table() {
  auto table = std::make_shared<MotionTable>();
  // Stand lasts 1 second, run 0.5 and hit 0.4. Run covers a distance of 2 in a round, and hit
  // alone does not repeat but goes on to stand. Events stand at parts of the length: "b" at 0.9 of
  // hit comes after 0.36 seconds. The last list names the states a trigger may lead to.
  MotionState stand{"stand", kStand, nullptr, 1, 0, true, kStand, 0.2f, {}, {kRun, kHit}};
  MotionState run{"run", kRun, nullptr, 0.5f, 2, true, kRun, 0.1f, {{0, "left", {}}, {0.5f, "right", {}}}, {kStand}};
  MotionState hit{"hit", kHit, nullptr, 0.4f, 0, false, kStand, 0, {{0.2f, "a", {}}, {0.9f, "b", {}}}, {kHit}};
  table->states = {stand, run, hit};
  return table;
}

std::string Tell(const Motion& motion) {
  std::string told;
  // News without an event means that the state was entered.
  for (auto& [state, event] : motion.news()) told += (event ? event->name : "> " + state->name) + "; ";
  return told;
}

TEST(Motion, ChangesComeInTheNextStepAndOnlyWhereAWayLeads) {
  Motion motion(Table(), kStand);
  EXPECT_FALSE(motion.now().state);
  motion.Step(0.02f);
  EXPECT_EQ(Tell(motion), "> stand; ");
  motion.SetTrigger(kRun);
  EXPECT_EQ(motion.now().state->hash, kStand);
  motion.Step(0.02f);
  EXPECT_EQ(Tell(motion), "> run; left; ");
  EXPECT_EQ(motion.before().state->hash, kStand);
  // 0.02 of the 0.1 seconds in which run fades in. The travel is not faded: 0.02 / 0.5 of a round
  // times 2 is 0.08.
  EXPECT_FLOAT_EQ(motion.shown(), 0.2f);
  EXPECT_FLOAT_EQ(motion.travel(), 0.08f);
  motion.Step(0.1f);
  EXPECT_FALSE(motion.before().state);
  EXPECT_EQ(motion.shown(), 1);

  motion.SetTrigger(kHit);  // there is no way from here, and it does not wait for one
  motion.Step(0.02f);
  EXPECT_EQ(motion.now().state->hash, kRun);
  motion.Play(kStand);
  motion.Step(0.02f);
  // Stand does have a way to hit, so a trigger that was still waiting would show in this second
  // step.
  motion.Step(0.02f);
  EXPECT_EQ(motion.now().state->hash, kStand);
  // A state can be played again from itself, and at any part: 0.5 and a tenth of its one second
  // make 0.6.
  motion.Play(kStand, 0.5f);
  motion.Step(0.1f);
  EXPECT_EQ(Tell(motion), "> stand; ");
  EXPECT_FLOAT_EQ(motion.now().time(), 0.6f);
}

TEST(Motion, EveryEventComesOnceHoweverLongTheStep) {
  // The steps go from a small piece of a round to 3.4 rounds at once, where one step must tell the
  // same event several times.
  for (const float step : {0.02f, 0.13f, 0.5f, 1.7f}) {
    Motion motion(Table(), kStand);
    motion.Play(kRun);
    std::map<std::string, int> count;
    float way = 0, time = 0;
    for (; time < 16.9f; time += step) {
      motion.Step(step);
      for (auto& [state, event] : motion.news()) ++count[event ? event->name : state->name];
      way += motion.travel();
    }
    const int rounds = static_cast<int>(time / 0.5f + 1e-3f);
    EXPECT_NEAR(motion.now().time(), time / 0.5f, 1e-3f);
    EXPECT_NEAR(way, time * 4, 1e-3f);
    // "left" stands at 0, so it also comes on entering. The tolerance of one is for an event that
    // lies just at the end of the last step.
    EXPECT_NEAR(count["left"], rounds + 1, 1) << step;
    EXPECT_NEAR(count["right"], time / 0.5f, 1) << step;
    EXPECT_EQ(count["run"], 1);
  }
}

TEST(Motion, AClipThatEndsHandsOnWithinTheStep) {
  Motion motion(Table(), kStand);
  motion.Play(kHit);
  motion.Step(1);
  EXPECT_EQ(Tell(motion), "> hit; a; b; > stand; ");
  // Hit uses up 0.4 of the second, and the other 0.6 must go to stand rather than be lost.
  EXPECT_FLOAT_EQ(motion.now().part, 0.6f);

  motion.Play(kHit);
  motion.Step(0.1f);
  EXPECT_EQ(Tell(motion), "> hit; a; ");
  motion.SetTrigger(kHit);  // what is left behind tells no more
  // The new hit reaches 0.75, past "a" but not "b". The old one would have reached its end and
  // told "b" if it were still heard.
  motion.Step(0.3f);
  EXPECT_EQ(Tell(motion), "> hit; a; ");
}

TEST(Motion, NamesBecomeNumbersThatMeanAState) {
  EXPECT_NE(StateHash("attack1"), StateHash("attack2"));
  EXPECT_NE(StateHash(""), 0);
}

}  // namespace
