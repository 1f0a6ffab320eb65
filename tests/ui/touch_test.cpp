/*
 * Plays fingers on a small scene and checks which widgets hear of it, in what order and what a
 * click sets off. Components and listeners write short entries into a shared diary, and taking
 * them empties it, so each check covers what came since the one before. Touches go to the topmost
 * open area, or to the background listeners if there is none. Much depends on time: double clicks
 * and the deafness of buttons are measured between touches, so the runs between taps are part of
 * each case.
 */
#include "engine/ui/UIScrollView.h"
#include "engine/world/Camera.h"
#include "tests/ui/Hand.h"

namespace engine {

REGISTER(Diary)

namespace {

// Writes down every hook.
class TapWitness : public Component {
  COMPONENT(TapWitness, Component)
 private:
  // An entry is the object's name and the hook, such as "a:press", so the order among several
  // objects can be read from one string.
  void Say(const std::string& what) { Diary::Write(object().name + ":" + what); }
  void OnPress(bool pressed) override { Say(pressed ? "press" : "release"); }
  void OnClick() override { Say("click"); }
  void OnDoubleClick() override { Say("twice"); }
  void OnDragStart() override { Say("start"); }
  void OnDragEnd() override { Say("end"); }
  // The hook runs on the object that receives the drop and names the one that was dragged.
  void OnDrop(Ref<SceneObject> item) override { Say("drop(" + item->name + ")"); }
};
REGISTER(TapWitness)

// Operations that want other things than the button.
class Choices : public Component {
  COMPONENT(Choices, Component)
  OPERATION(Page, int page) { Diary::Write("page" + std::to_string(page)); }
  OPERATION(Equip, bool yes) { Diary::Write(yes ? "yes" : "no"); }
  OPERATION(Room, const std::string& room) { Diary::Write("room" + room); }
};
REGISTER(Choices)

class Touches : public Hand {
 protected:
  Ref<SceneObject> Watch(const std::string& name, Vec2 place, Vec2 size = {100, 100}) {
    auto& object = Add(name, place, size)->object();
    // The tap area is what touches find; the witness beside it hears the hooks.
    object.AddComponent<UITapArea>();
    object.AddComponent<TapWitness>();
    return &object;
  }
};

TEST_F(Touches, ReachAWidgetInOrder) {
  Watch("a", {-200, 0});
  Watch("b", {200, 0});

  Tap({-200, 0});
  EXPECT_EQ(Diary::Take(), "a:press a:release a:click");
  // The second tap follows at once, so it counts as a click and also as a double click. The runs
  // of half a second further down keep later taps from being paired like this.
  Tap({-200, 0});
  EXPECT_EQ(Diary::Take(), "a:press a:release a:click a:twice");

  Run(0.5f);
  // A move of 5 each way starts no drag, while the 30 units further down do.
  Press({-200, 0}), Move({-195, 5}), Release({-195, 5});  // no finger is quite still
  EXPECT_EQ(Diary::Take(), "a:press a:release a:click");
  Run(0.5f);
  // The area reaches from -250 to -150, so a finger let go at -170 is still on it and clicks,
  // although it has dragged.
  Press({-200, 0}), Move({-170, 0}), Release({-170, 0});
  EXPECT_EQ(Diary::Take(), "a:press a:start a:release a:end a:click") << "a finger may slide on a button";

  Press({-200, 0}), Move({0, 0}), Release({0, 0});
  EXPECT_EQ(Diary::Take(), "a:press a:start a:release a:end") << "released outside";
  // The drop reaches b between the release and the end of the drag, so a can still learn of it
  // when its drag ends.
  Press({-200, 0}), Move({200, 0}), Release({200, 0});
  EXPECT_EQ(Diary::Take(), "a:press a:start a:release b:drop(a) a:end");

  Press({-200, 0}), Touch({-200, 0}, TouchPhase::kCanceled);
  EXPECT_EQ(Diary::Take(), "a:press a:release") << "a phone call is no click";
}

TEST_F(Touches, OfTwoFingersAreApart) {
  Watch("a", {-200, 0});
  Watch("b", {200, 0});
  Press({-200, 0}, 0), Press({200, 0}, 1);
  EXPECT_EQ(UIEvents::Pressed(0)->name + UIEvents::Pressed(1)->name, "ab");
  Release({-200, 0}, 0), Release({200, 0}, 1);
  EXPECT_EQ(Diary::Take(), "a:press b:press a:release a:click b:release b:click");

  UIEvents::multi_touch = false;
  // With one finger allowed, the second is ignored from press to release, and the first goes on as
  // if alone.
  Press({-200, 0}, 0), Press({200, 0}, 1), Release({200, 0}, 1), Release({-200, 0}, 0);
  EXPECT_EQ(Diary::Take(), "a:press a:release a:click");
}

TEST_F(Touches, StopAtWhatIsOnTop) {
  const auto a = Watch("a", {0, 0});
  const auto mask = Watch("mask", {0, 0}, {1280, 720});
  const auto tap = [&] {
    Tap({0, 0});
    // Two letters tell who was hit: "ma" for the mask, "a:" for a, and nothing if the tap met
    // neither.
    return Diary::Take().substr(0, 2);
  };
  EXPECT_EQ(tap(), "ma");
  a->GetComponent<UIWidget>()->SetDepth(1);
  EXPECT_EQ(tap(), "a:") << "a greater depth is drawn later";
  a->GetComponent<UIWidget>()->SetDepth(0);
  mask->SetLocalScale(Vec3(0));
  EXPECT_EQ(tap(), "a:") << "what has shrunk to nothing is nowhere";
  // The mask is back at full size here, so it is its closed tap area alone that lets the tap
  // through.
  mask->SetLocalScale(Vec3(1));
  mask->GetComponent<UITapArea>()->SetEnabled(false);
  EXPECT_EQ(tap(), "a:");
  a->GetComponent<UIWidget>()->SetEnabled(false);
  EXPECT_EQ(tap(), "a:") << "an area stays open under a widget that is not drawn";
  a->GetComponent<UITapArea>()->SetEnabled(false);
  EXPECT_EQ(tap(), "");
}

TEST_F(Touches, GoPastWhatNoCameraShows) {
  Watch("behind", {0, 0});
  const auto camera = SceneObject::Make("camera", root)->AddComponent<Camera>();
  Add("front", {0, 0}, {100, 100}, &camera->object())->object().AddComponent<UITapArea>();
  camera->SetEnabled(false);
  Tap({0, 0});
  EXPECT_EQ(Diary::Take(), "behind:press behind:release behind:click");
  // Now the front area takes the tap. It has no witness, so the empty diary shows that nothing
  // came through to the one behind.
  camera->SetEnabled(true);
  Tap({0, 0});
  EXPECT_EQ(Diary::Take(), "");
}

TEST_F(Touches, MeantForWhatWasThereBeforeDoNotBuy) {
  const auto button = AddButton("buy", {0, 0}, {100, 100});
  button->m_deaf = 0.5f;
  Run(1);
  // The taps are 0.4 seconds apart, less than the 0.5 of m_deaf. Ignored taps start the wait anew
  // as well: if it ran from the click alone, the third tap at 0.8 would buy again.
  for (int i = 0; i < 8; ++i) Tap({0, 0}), Run(0.4f);
  EXPECT_EQ(Diary::Take(), "buy") << "a hand that hammers";
  UIEvents::enabled = false;
  // This tap is made while events are off, yet it counts as a touch: the next one, 0.2 seconds
  // later, is still too early.
  Run(1), Tap({0, 0});
  UIEvents::enabled = true;
  Run(0.2f), Tap({0, 0});
  EXPECT_EQ(Diary::Take(), "") << "also while an answer was awaited";
  Run(0.6f), Tap({300, 0}), Tap({0, 0});
  EXPECT_EQ(Diary::Take(), "") << "also elsewhere";
  Run(0.6f), Tap({0, 0});
  EXPECT_EQ(Diary::Take(), "buy");
  // A touch elsewhere holds the button back for a shorter time than one on the button itself. Here
  // 0.4 seconds are enough, while the same gap was too short for the hammering hand.
  Run(0.6f), Tap({300, 0}), Run(0.4f), Tap({0, 0});
  EXPECT_EQ(Diary::Take(), "buy") << "a quick hand that means it";
  button->object().SetActive(false), Run(1), button->object().SetActive(true);
  Run(0.2f), Tap({0, 0});
  EXPECT_EQ(Diary::Take(), "") << "it has only just come";
  // Even with no deafness of its own a button ignores touches just after it appears. At 0.2
  // seconds it is deaf, at 0.4 it hears, and then two taps in a row both count.
  button->m_deaf = 0;
  button->object().SetActive(false), Run(1), button->object().SetActive(true);
  Run(0.2f), Tap({0, 0});
  EXPECT_EQ(Diary::Take(), "") << "whatever it does";
  Run(0.2f), Tap({0, 0}), Tap({0, 0});
  EXPECT_EQ(Diary::Take(), "buy buy") << "then it hears all";
}

TEST_F(Touches, NobodyTakesBelongToTheBackground) {
  Watch("a", {0, 0});
  // The listener that throws is added first, so the one after it shows that a failure doesn't stop
  // the rest.
  UIEvents::AddBackgroundListener({&*root, [](bool, Vec2) { throw std::runtime_error("one that fails"); }});
  UIEvents::AddBackgroundListener(
      {&*root, [](bool pressed, Vec2 at) { Diary::Write((pressed ? "down" : "up") + std::to_string(int(at.x))); }});
  // The press begins on the background and so does its release, although the finger is over a by
  // then. Listeners get x counted from the left edge of a screen 1280 wide: 300 + 640 = 940.
  Press({300, 0}), Move({0, 0}), Release({0, 0});
  EXPECT_EQ(Diary::Take(), "down940 up640");
  Tap({0, 0});
  EXPECT_EQ(Diary::Take(), "a:press a:release a:click");
}

TEST_F(Touches, BeginNothingWhileTheGateIsClosed) {
  Watch("a", {-200, 0});
  Press({-200, 0}, 0);
  // Closing is counted: two closings need two openings, so the press after the first OpenGate is
  // still dropped.
  UIEvents::CloseGate(), UIEvents::CloseGate();
  Press({-200, 0}, 1), Release({-200, 0}, 1);
  // This finger went down before the gate closed, so it may finish its click.
  Release({-200, 0}, 0);
  EXPECT_EQ(Diary::Take(), "a:press a:release a:click") << "releases still arrive";
  UIEvents::OpenGate();
  Press({-200, 0});
  UIEvents::OpenGate();
  Release({-200, 0});
  EXPECT_EQ(Diary::Take(), "") << "a press that was dropped has no release";
  Run(0.5f);
  Tap({-200, 0});
  EXPECT_EQ(Diary::Take(), "a:press a:release a:click");
}

TEST_F(Touches, OnWhatGoesInItsOwnClick) {
  struct Case {
    const char *click, *diary;
  };
  for (const auto& [click, diary] : {Case{"Hide", "hide"}, Case{"Destroy", "destroy"}}) {
    const auto button = AddButton("button", {0, 0}, {100, 100});
    button->m_click = click;
    // The witness comes after the button on the same object. The button's click hides or destroys
    // the object first, so no "button:click" follows, and the second tap finds nothing.
    const auto later = Ref<Component>(button->object().AddComponent<TapWitness>());
    Run(0.4f);
    Tap({0, 0}), Tap({0, 0});
    EXPECT_EQ(Diary::Take(), std::string("button:press button:release ") + diary);
  }
}

TEST_F(Touches, ClickButtonsByName) {
  const auto button = AddButton("button", {0, 0}, {200, 60});
  const auto sprite = button->object().GetComponent<UISprite>();
  sprite->SetSprite("btn_gold");
  button->m_pressedColour = Colour(0.5f, 0.5f, 0.5f, 1);
  Run(0.4f);

  Press({0, 0});
  EXPECT_EQ(sprite->spriteName(), "btn_gold_pressed");
  EXPECT_EQ(sprite->colour().r, 0.5f);
  // Half of 200 is 100, so 99 is inside the button at full size. The release has to be measured
  // against that and not against the pressed size.
  Release({99, 0});  // at the very edge, which a press squeezes away
  EXPECT_EQ(Diary::Take(), "button");
  EXPECT_EQ(sprite->spriteName(), "btn_gold");
  EXPECT_EQ(button->object().localScale(), Vec3(1));

  // A tab that code selects in its click stays as code has made it.
  sprite->SetSprite("btn_paper");
  sprite->SetColour(Colour(1, 0, 0, 1));
  Tap({0, 0});
  // After a tap the button goes back to the look it had just before. Had it kept the first one,
  // btn_gold would return here.
  EXPECT_EQ(sprite->spriteName(), "btn_paper");
  EXPECT_EQ(sprite->colour(), Colour(1, 0, 0, 1));

  button->SetClickable(false);
  EXPECT_EQ(sprite->spriteName(), "btn_paper_off");
  // Throws away the click of the tap above, so that the empty diary below speaks for the tap on
  // the disabled button.
  Diary::Take();
  Tap({0, 0});
  EXPECT_EQ(Diary::Take(), "");
}

TEST_F(Touches, GiveOperationsWhatTheSceneSays) {
  root->AddComponent<Choices>();
  const auto button = AddButton("button", {0, 0}, {200, 60});
  Run(0.4f);
  struct Case {
    const char* click;
    Ref<SceneObject> sender;
    const char* text;
    float number;
    const char* diary;
  };
  // The type that an operation asks for decides which field it gets: m_number for an int or a
  // bool, m_text for a string. An operation that wants an object gets m_sender, or the button
  // itself if that is null.
  for (const auto& [click, sender, text, number, diary] :
       {Case{"Page", nullptr, "", 7, "page7"}, Case{"Page", nullptr, "", 0, "page0"},
        Case{"Equip", nullptr, "", 1, "yes"}, Case{"Equip", nullptr, "", 0, "no"},
        Case{"Room", nullptr, "2", 0, "room2"}, Case{"Note", root, "", 0, "UI"},
        Case{"Note", nullptr, "", 0, "button"}}) {
    button->m_click = click;
    button->m_sender = sender;
    button->m_text = text;
    button->m_number = number;
    Tap({0, 0});
    EXPECT_EQ(Diary::Take(), diary);
  }
}

TEST_F(Touches, SendMessagesThatCodeCanChange) {
  const Ref<SceneObject> object = &Add("a", {0, 0}, {100, 100})->object();
  object->AddComponent<TapWitness>();
  const auto message = object->AddComponent<UIButtonMessage>();
  message->m_trigger = UIButtonMessage::Trigger::OnRelease;
  Tap({0, 0});
  EXPECT_EQ(Diary::Take(), "a:press a:release a:click") << "without a name nothing is sent";
  message->m_functionName = "Note";
  message->m_target = root;
  Tap({0, 0});
  // The message's plain "a" stands between release and click, as its trigger is the release. This
  // tap follows the first at once, hence the double click.
  EXPECT_EQ(Diary::Take(), "a:press a:release a a:click a:twice");
}

TEST_F(Touches, TellListenersBoundInCode) {
  const Ref<SceneObject> object = &Add("a", {0, 0}, {100, 100})->object();
  const auto listener = UIEventListener::Get(*object);
  const UIEventListener::Touched first(&*root, [](Ref<SceneObject> sender) { Diary::Write("1" + sender->name); });
  const UIEventListener::Touched second(&*root, [](Ref<SceneObject> sender) { Diary::Write("2" + sender->name); });
  // A listener added twice is called once and keeps its first place. One removal is then enough to
  // be rid of it, and SetClick replaces whatever was bound.
  listener->AddClick(first), listener->AddClick(second), listener->AddClick(first);
  Tap({0, 0});
  EXPECT_EQ(Diary::Take(), "1a 2a");
  listener->RemoveClick(first);
  Tap({0, 0});
  EXPECT_EQ(Diary::Take(), "2a");
  listener->SetClick(first);
  Tap({0, 0});
  EXPECT_EQ(Diary::Take(), "1a");
}

}  // namespace
}  // namespace engine
