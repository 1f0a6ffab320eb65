/*
 * Runs tweens on small objects for a stretch of time and looks at the value they have reached and
 * at the notices they have sent. A tween told of by the scene reports its end to an operation on
 * the root, which writes the object's name into the diary; listeners bound in code write their own
 * entries after it. Positions in mid-course are compared with some tolerance, since time passes in
 * frames, while ends must be exact.
 */
#include "engine/ui/UITweener.h"
#include "tests/ui/Hand.h"

namespace engine {
namespace {

class Tweens : public Hand {
 protected:
  // From x = 0 to 100 in a second, as a scene has it.
  Ref<TweenPosition> AddTween(bool shown = true) {
    auto& object = Add("a", {0, 0}, {100, 100})->object();
    // The object is shown or hidden before the tween is added, so a hidden one has not begun to
    // play.
    object.SetActive(shown);
    const auto tween = object.AddComponent<TweenPosition>();
    tween->m_to = Vec3(100, 0, 0);
    tween->m_finished = "Note";
    tween->m_target = root;
    return tween;
  }
  static float X(const Ref<TweenPosition>& tween) { return tween->object().localPosition().x; }
};

TEST_F(Tweens, RunInRealTimeAndTellOfTheirEnd) {
  Time::scale = 0;  // the game is paused
  const auto tween = AddTween();
  tween->AddFinishListener({&*root, [](Ref<UITweener> t) { Diary::Write("told by " + t->object().name); }});
  Run(0.5f);
  EXPECT_NEAR(X(tween), 50, 2);
  EXPECT_EQ(Diary::Take(), "");
  Run(1);
  EXPECT_EQ(X(tween), 100);
  EXPECT_EQ(Diary::Take(), "a told by a");

  // A scene's own tween begins anew whenever it is shown.
  tween->object().SetActive(false);
  tween->object().SetActive(true);
  EXPECT_EQ(X(tween), 0);
  Run(2);
  EXPECT_EQ(Diary::Take(), "a told by a");

  // One that code has played does not.
  tween->PlayReverse();
  Run(0.5f);
  EXPECT_NEAR(X(tween), 50, 2);
  tween->object().SetActive(false);
  tween->object().SetActive(true);
  Run(2);
  EXPECT_EQ(X(tween), 0);
  tween->object().SetActive(false);
  tween->object().SetActive(true);
  Run(2);
  EXPECT_EQ(X(tween), 0);
  EXPECT_EQ(Diary::Take(), "a told by a");
}

TEST_F(Tweens, WaitForTheirObject) {
  const auto tween = AddTween(false);
  tween->m_from = Vec3(20, 0, 0);
  tween->m_delay = 0.5f;
  tween->ResetToBeginning();
  EXPECT_EQ(X(tween), 20) << "armed, it stands at its start";
  // A hidden object uses up neither the delay nor the duration.
  Run(2);
  EXPECT_EQ(X(tween), 20);
  tween->object().SetActive(true);
  Run(0.4f);
  EXPECT_EQ(X(tween), 20);
  // One second after it was shown, half is delay and half is movement: 20 + 0.5 * 80 = 60.
  Run(0.6f);
  EXPECT_NEAR(X(tween), 60, 3);
}

TEST_F(Tweens, JumpToTheirEndWithOneNotice) {
  const auto tween = AddTween();
  Run(0.5f);
  tween->JumpToEnd();
  EXPECT_EQ(X(tween), 100);
  EXPECT_EQ(Diary::Take(), "a");
  tween->JumpToEnd();
  Run(2);
  EXPECT_EQ(Diary::Take(), "");
}

TEST_F(Tweens, BeginByCodeFromThePresentValue) {
  auto& object = Add("a", {30, 0}, {100, 100})->object();
  const auto listen = [this](const auto& tween, const char* name) {
    tween->AddFinishListener({&*root, [name](Ref<UITweener>) { Diary::Write(name); }});
  };
  listen(TweenPosition::Begin(object, 1, Vec3(130, 0, 0)), "first");
  Run(0.5f);
  // The second call takes over from where the first has come to, 80, and drops its listener, so
  // "first" is not written.
  listen(TweenPosition::Begin(object, 1, Vec3(30, 0, 0)), "second");
  EXPECT_NEAR(object.localPosition().x, 80, 2);
  Run(2);
  EXPECT_EQ(object.localPosition().x, 30);
  EXPECT_EQ(Diary::Take(), "second");

  TweenAlpha::Begin(object, 0, 0.25f);
  EXPECT_EQ(object.GetComponent<UIWidget>()->alpha(), 0.25f) << "no duration is the end at once";
  object.AddComponent<TweenPosition>();
  object.AddComponent<TweenAlpha>();
  Run(2);
  EXPECT_EQ(object.localPosition().x, 30) << "without ends nothing moves";
  EXPECT_EQ(object.GetComponent<UIWidget>()->alpha(), 0.25f);
}

TEST_F(Tweens, GoRoundAndBack) {
  const auto loop = AddTween(), back = AddTween();
  loop->m_style = UITweener::Style::Loop;
  back->m_style = UITweener::Style::PingPong;
  // After 1.25 seconds the loop is a quarter into its second round, at 25, and the other is a
  // quarter on its way back, at 75. One second later both are going forward at 25. Neither has an
  // end, so neither sends a notice.
  Run(1.25f);
  EXPECT_NEAR(X(loop), 25, 2);
  EXPECT_NEAR(X(back), 75, 2);
  Run(1);
  EXPECT_NEAR(X(loop), 25, 2);
  EXPECT_NEAR(X(back), 25, 2);
  EXPECT_EQ(Diary::Take(), "");
}

}  // namespace
}  // namespace engine
