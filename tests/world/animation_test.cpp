/*
 * A banner's clips are run in frames of a tenth of a second, and the calls they make and the poses
 * they leave are compared with what is expected. The clips call operations by name on a component
 * of the banner's parent, which writes them into a string. Run empties that string first, so an
 * expectation covers only its own frames. The first frame after Play shows time 0, so a clip of
 * one second needs eleven frames to its end.
 */
#include "engine/world/Animation.h"

#include <gtest/gtest.h>

#include "engine/formats/Json.h"
#include "engine/scenes/Frame.h"
#include "engine/ui/UIWidget.h"

using namespace engine;

namespace {

// Sits on the banner's parent, not on the banner, so a call arrives only if the animation looks
// for its operations further up.
class ClipOwner : public Component {
  COMPONENT(ClipOwner, Component)
  std::string story;
  OPERATION(Begin) { story += "begin "; }
  OPERATION(Say, std::string text) { story += text + " "; }
  OPERATION(End) { story += "end "; }
  // Begins another clip from within a call, while the animation is still going through the first
  // clip's step.
  OPERATION(Next) { object().GetComponentInChildren<Animation>()->PlayFromStart("other"); }
};
REGISTER(ClipOwner)

struct Scene {
  // The members are made in the order they stand in, so parents must come before the objects and
  // components that need them.
  Ref<SceneObject> top = SceneObject::Make("screen");
  Ref<SceneObject> banner = SceneObject::Make("banner", top);
  Ref<ClipOwner> screen = top->AddComponent<ClipOwner>();
  Ref<UIWidget> widget = SceneObject::Make("Sprite - Light", banner)->AddComponent<UIWidget>();
  Ref<Animation> animation = banner->AddComponent<Animation>();

  Scene() {
    // x goes from 10 to 30 and the alpha from 0 to 1 in one second, so either shows how far the
    // clip is: x is 20 in the middle. Only "Begin" has a time; "half" is expected by the middle
    // and "end" at the end.
    animation->m_clips = ReadJson<std::vector<Clip>>(R"([
      {"name": "show", "length": 1,
       "curves": [{"member": "position.x", "keys": [[0, 10], [1, 30]]},
                  {"object": "Sprite - Light", "member": "m_colour.a", "keys": [[0, 0], [1, 1]]}],
       "events": [{"call": "Begin", "time": 0}, {"call": "Say", "text": "half"}, {"call": "End"}]},
      {"name": "other", "events": [{"call": "Say", "text": "other"}]}])");
  }
  std::string Run(float seconds) {
    screen->story.clear();
    // The small remainder absorbs the rounding of repeated subtraction, which could otherwise add
    // a frame: 0.5 gives five.
    for (; seconds > 0.001f; seconds -= 0.1f) Frame::Run(0.1f);
    return screen->story;
  }
};

TEST(Animation, MovesByNameAndCallsItsOwnerOnce) {
  Scene s;
  s.animation->Play();
  EXPECT_TRUE(s.animation->IsPlaying() && s.animation->IsPlaying("show"));
  EXPECT_EQ(s.Run(0.1f), "begin ");  // the first step shows the first pose
  EXPECT_EQ(s.banner->localPosition().x, 10);
  // Taken after the first pose, so that only the later change of the alpha can raise it. A curve
  // that wrote the colour without telling the widget would fail here.
  const unsigned changes = s.widget->changes();
  EXPECT_EQ(s.Run(0.5f), "half ");
  EXPECT_NEAR(s.banner->localPosition().x, 20, 1e-3f);
  EXPECT_NEAR(s.widget->alpha(), 0.5f, 1e-3f);
  EXPECT_GT(s.widget->changes(), changes);
  EXPECT_EQ(s.Run(0.7f), "end ");
  EXPECT_FALSE(s.animation->IsPlaying());
  EXPECT_EQ(s.banner->localPosition().x, 30);  // it stays as it is
  s.animation->Play();
  EXPECT_EQ(s.Run(1.5f), "begin half end ");
}

TEST(Animation, GoesAtAnySpeedAndBackwards) {
  Scene s;
  auto& state = s.animation->state();
  // A frame now covers 180 seconds, so the second one passes the whole clip and must still make
  // the three calls in order.
  state.speed = 1800;
  s.animation->Play();
  EXPECT_EQ(s.Run(0.2f), "begin half end ");
  state.speed = -1;
  s.animation->Play();
  EXPECT_EQ(s.Run(0.1f), "");
  EXPECT_EQ(s.banner->localPosition().x, 30);
  EXPECT_EQ(s.Run(1.2f), "half begin end ");  // what has no time of its own keeps its order
  EXPECT_EQ(s.banner->localPosition().x, 10);
  state.speed = 2;
  state.loop = true;
  s.animation->Play();
  // Thirteen frames make twelve steps of 0.2, which is 2.4 rounds: two whole ones and a third that
  // has not reached its middle.
  EXPECT_EQ(s.Run(1.3f), "begin half end begin half end begin ");
  s.animation->Stop();
  EXPECT_EQ(s.Run(1), "");
}

TEST(Animation, ShowsAnyTimeAlsoWhileTheGameStandsStill) {
  Scene s;
  // The clip's own time stands still now, so only what the test sets can move it, and x can be
  // compared exactly.
  Time::scale = 0;
  s.animation->Play();
  s.Run(0.1f);
  s.animation->state().SetPart(0.5f);
  EXPECT_EQ(s.Run(0.1f), "half ");
  EXPECT_EQ(s.banner->localPosition().x, 20);
  s.animation->state().SetPart(7);  // past the end is the end
  EXPECT_EQ(s.Run(0.2f), "end ");
  EXPECT_FALSE(s.animation->IsPlaying());
  // Poses the banner at once, without a frame and though the clip has ended.
  s.animation->Sample("show", 0);
  EXPECT_EQ(s.banner->localPosition().x, 10);

  s.animation->state().loop = true;  // it goes round and round, so that several can run in step with a clock
  s.animation->Play();
  // Seven whole rounds fall away and 0.25 is left, which gives an x of 15.
  s.animation->state().time = 7.25f;
  s.Run(0.1f);
  const float quarter = s.banner->localPosition().x;
  s.animation->Sample("show", 0.25f);
  EXPECT_EQ(s.banner->localPosition().x, quarter);
}

TEST(Animation, BeginsWheneverItsObjectAppears) {
  Scene s;
  s.animation->m_playAutomatically = true;
  for (int i = 0; i < 2; ++i) {
    s.banner->SetActive(false);
    EXPECT_FALSE(s.animation->IsPlaying());
    s.banner->SetActive(true);
    // Seven frames reach 0.6, short of the end. That the second round says "begin" again shows
    // that hiding the banner does not merely pause the clip.
    EXPECT_EQ(s.Run(0.7f), "begin half ");
  }
  s.banner->SetActive(false);
  s.animation->Play("other");  // waits until its object is there, and goes before the automatic one
  s.banner->SetActive(true);
  EXPECT_EQ(s.Run(1), "other ");

  s.banner->SetActive(false);
  s.animation->state().SetPart(1);  // nobody wants to see it come again
  // Play keeps the part that was set before it, so a single frame is enough for the end, and the
  // two earlier calls are left out.
  s.animation->Play();
  s.banner->SetActive(true);
  EXPECT_EQ(s.Run(0.1f), "end ");
  EXPECT_EQ(s.banner->localPosition().x, 30);

  s.animation->state("other").SetPart(1);  // it was skipped, but only until the next time
  s.banner->SetActive(false);
  s.banner->SetActive(true);
  s.animation->Play("other");
  // Two frames reach 0.1 of the half second that a clip without a length takes, and its only call
  // comes at the end. Had the part set above survived, the call would come here.
  EXPECT_EQ(s.Run(0.2f), "");
  EXPECT_EQ(s.Run(0.5f), "other ");
}

TEST(Animation, AClipThatGaveWayToAnotherBeginsAnew) {
  Scene s;
  s.animation->Play("show");
  s.Run(0.6f);
  s.animation->Play("other");
  s.Run(0.1f);
  s.animation->Play("show");
  EXPECT_EQ(s.Run(1.5f), "begin half end ");
}

TEST(Animation, TheLastCallComesWhateverTheLength) {
  for (const float length : {1.7f, 2.9f, 3.4f}) {  // a third of each, three times, is more than the whole
    Scene s;
    s.animation->m_clips[0].length = length;
    // This takes away the first event's own time, so the three now share out the length.
    s.animation->m_clips[0].events[0].time = -1;
    s.animation->Play();
    EXPECT_EQ(s.Run(length + 0.3f), "begin half end ") << length;
  }
}

TEST(Animation, AClipThatNobodyWroteTakesHalfASecondAndAnEventCanBeginAnother) {
  Scene s;
  s.animation->Play("unknown");
  s.Run(0.4f);
  EXPECT_TRUE(s.animation->IsPlaying("unknown"));
  // Four frames reached 0.3 and these three reach 0.6, past the half second.
  s.Run(0.3f);
  EXPECT_FALSE(s.animation->IsPlaying());
  s.animation->m_clips[0].events[1].call = "Next";
  s.animation->Play("show");
  // One step covers all of "show", so "Next" and "End" are both due in it when the other clip
  // takes over.
  s.animation->state().speed = 1800;
  EXPECT_EQ(s.Run(1), "begin other ");  // the first one's end does not come any more
}

}  // namespace
