// Scene files, and what the loader makes where they say nothing.
#include <gtest/gtest.h>

#include "engine/assets/Assets.h"
#include "engine/assets/Bundle.h"
#include "engine/device/Input.h"
#include "engine/scenes/Frame.h"
#include "engine/scenes/SceneLoader.h"
#include "engine/ui/UIButton.h"
#include "engine/ui/UILabel.h"
#include "engine/ui/UILayout.h"
#include "engine/ui/UIPanel.h"
#include "engine/ui/UIRoot.h"
#include "engine/ui/UIScrollView.h"
#include "engine/ui/UISprite.h"
#include "engine/ui/UITapArea.h"
#include "engine/world/Animation.h"
#include "engine/world/Animator.h"
#include "engine/world/Collider.h"
#include "engine/world/Navigation.h"
#include "engine/world/RigidBody.h"
#include "engine/world/Stage.h"

using namespace engine;

namespace {

// A booth has goods, which know the booth that they belong to.
class Booth;
// The loader sets m_booth to the booth around the ware and leaves m_next empty, since a ware made
// for each ware would never end.
class Ware : public Component {
  COMPONENT(Ware, Component)
  FIELD(Ref<UILabel>, m_price);
  FIELD(Ref<Booth>, m_booth);
  FIELD(Ref<Ware>, m_next);
  OPERATION(OnClick_Ware) {}
};
REGISTER(Ware)

class ShelfGrid : public Component {
  COMPONENT(ShelfGrid, Component)
  FIELD(Template<SceneObject>, m_pot);
};
REGISTER(ShelfGrid)

struct BoothTab {
  // Not a component but a part of one: Booth holds two of these in an array, and the loader fills
  // each in place.
  RECORD(BoothTab)
  FIELD(Ref<UILabel>, m_title);
  FIELD(int, m_kind) = 0;
};

// Has a field for each kind of thing that these tests let the loader fill: components, objects,
// arrays of fixed and of open length, records, templates and a plain number. A further button or
// OnClick operation here changes the count in WhatIsMadeCoversNothingElse.
class Booth : public Component {
  COMPONENT(Booth, Component)
  FIELD(Ref<UILabel>, m_sum);
  FIELD(Ref<UIButton>, m_close);
  FIELD(Ref<Ware>, m_best);
  FIELD(Ref<Ware>, m_worst);
  FIELD(std::array<Ref<UISprite>, 3>, m_lamps);
  FIELD(std::vector<Ref<UILabel>>, m_notes);
  FIELD(std::array<BoothTab, 2>, m_tabs);
  FIELD(Template<Ware>, m_wareTemplate);
  FIELD(Ref<Animation>, m_opening);
  FIELD(Ref<SceneObject>, m_banner);
  FIELD(Ref<ShelfGrid>, m_shelf);
  FIELD(Ref<UIScrollView>, m_story);
  FIELD(int, m_rent) = 7;
  // The operations add their words here, so a test sees what was called and in which order.
  std::string story;

  OPERATION(OnClick_Buy) { story += "buy "; }
  // The parameter is the object of the pressed button, not the booth.
  OPERATION(OnClickLeave, Ref<SceneObject> button) { story += "leave by " + button->name + " "; }
  OPERATION(Unroll) { story += "unroll "; }
  OPERATION(OnOpened) { story += "opened "; }
  // A slash leads on to a child of a child. The start of the last name decides what is made:
  // "Label - " gives a UILabel, "Sprite - " a UISprite.
  CHILDREN("Label - Owner", "Sprite - Cat", "Node - Cat/Label - Owner");
  // The calls that the clip has to make, in this order, when no file has written one.
  CLIP(m_opening, "Unroll", "OnOpened");
  CLIP(m_banner, "Unroll");
};
REGISTER(Booth)

class SceneFiles : public testing::Test {
 protected:
  SceneFiles() { AddLogListener({&listener_, &Listener::Hear}); }
  // The listener goes first, since listener_ dies with the fixture and must not be called after
  // that. What ClearScene may log is therefore no longer heard.
  ~SceneFiles() override {
    RemoveLogListener({&listener_, &Listener::Hear});
    SceneObject::ClearScene();
  }
  // Lets a few frames pass before it looks for the booth. A test that opens a second file clears
  // the scene in between, or the search might find the older booth.
  Ref<Booth> Open(std::string_view file) {
    SceneObject::PlaceAll(SceneLoader::Read(ReadJson<Json::Value>(file), false));
    Run(0.05f);
    return SceneObject::FindComponent<Booth>();
  }
  static void Run(float seconds) {
    // Whole frames only: a rest shorter than a frame still counts as a full one.
    for (; seconds > 0; seconds -= 1 / 60.0f) Frame::Run(1 / 60.0f);
  }
  static void Tap(const SceneObject& object) {
    Touch touch{0, UIRoot::ToPixels(Vec2(object.position()))};
    // Two rounds: the finger comes down, then goes up, with a frame after each so that the widgets
    // see both. The loop needs no condition because it leaves after kEnded.
    for (touch.phase = TouchPhase::kBegan;; touch.phase = TouchPhase::kEnded) {
      Input::Send(touch);
      Frame::Run(1 / 60.0f);
      if (touch.phase == TouchPhase::kEnded) return;
    }
  }
  const std::string& errors() const { return listener_.heard; }

 private:
  struct Listener : Component {
    // The kind is not looked at, so errors() holds messages of every kind, and expecting it to be
    // empty means that nothing at all was logged.
    void Hear(LogKind, const std::string& text) { heard += text + '\n'; }
    std::string heard;
  } listener_;
};

TEST_F(SceneFiles, AScreenOfOneLineIsCompleteAndCanBePressed) {
  auto booth = Open(R"({"name": "Shop", "components": {"Booth": {}}})");
  EXPECT_EQ(errors(), "");
  ASSERT_TRUE(booth->m_sum && booth->m_close && booth->m_best && booth->m_worst);
  EXPECT_EQ(booth->m_sum->object().name, "m_sum");
  // Two fields of one type get a ware each, not the same one twice.
  EXPECT_NE(booth->m_best, booth->m_worst);
  EXPECT_TRUE(booth->m_best->m_price);
  EXPECT_EQ(booth->m_best->m_booth, booth);  // the one that holds it
  EXPECT_FALSE(booth->m_best->m_next);       // nothing is made inside itself
  for (int i = 0; i < 3; ++i) EXPECT_EQ(booth->m_lamps[i]->object().name, std::to_string(i + 1));
  EXPECT_TRUE(booth->m_notes.empty());
  EXPECT_TRUE(booth->m_tabs[1].m_title);
  EXPECT_TRUE(booth->m_wareTemplate->m_price);
  EXPECT_GT(booth->m_shelf->object().GetComponentInParents<UIScrollView>()->panel()->height(), 300);
  EXPECT_TRUE(booth->m_story->panel());
  // A template is kept outside the scene, so a search by name must not meet it.
  EXPECT_EQ(SceneObject::Find(booth->m_wareTemplate->object().name), nullptr);
  EXPECT_TRUE(booth->object().FindChild("Sprite - Cat")->GetComponent<UISprite>());
  EXPECT_TRUE(booth->object().FindChild("Node - Cat")->FindChild("Label - Owner")->GetComponent<UILabel>());

  // The clip that plays on showing has to be over, so that only the taps are in the story.
  Run(0.6f);
  booth->story.clear();
  for (const char* name : {"OnClick_Buy", "OnClickLeave"}) Tap(*booth->object().FindChild(name));
  EXPECT_EQ(booth->story, "buy leave by OnClickLeave ");
}

TEST_F(SceneFiles, WhatIsMadeCoversNothingElse) {
  for (const char* kind : {"", R"("kind": "object", "size": [1280, 720], )"}) {
    auto booth = Open(std::string(R"({"name": "Shop", )") + kind + R"("components": {"Booth": {}}})");
    int count = 0;
    for (auto& button : SceneObject::Find("Shop")->GetComponentsInChildren<UIButton>()) {
      const auto place = UIEvents::PlaceOf(&button->object());
      ASSERT_TRUE(place) << button->object().name;
      EXPECT_TRUE(Rect({0, 0, 1280, 720}).Contains(*place)) << button->object().name;
      ++count;
    }
    EXPECT_EQ(count, 5);  // the booth's three, and one for each of its two wares
    // The next round opens another Shop, and the searches by name and by type have to find that
    // one.
    SceneObject::ClearScene();
  }
  // So it is in screens that are copied out of templates.
  const auto screen = SceneLoader::ReadTemplate("Shop", R"({"kind": "object", "size": [1280, 720],
    "components": {"Booth": {}}})");
  EXPECT_LT(screen->FindChild("OnClickLeave")->position().x, 640);
  EXPECT_GT(screen->FindChild("OnClickLeave")->position().y, 100);
}

TEST_F(SceneFiles, WhatTheFileSaysCounts) {
  // Till lies outside Shop and is still found by its name. A null asks for an empty field, which
  // is something else than leaving the field out: then the loader finds or makes something for it.
  auto booth = Open(R"({"objects": [
    {"name": "Till", "kind": "label", "text": "12", "components": {"UILabel": {"m_markup": false}}},
    {"name": "Shop", "kind": "object", "size": [400, 300],
     "components": {"Booth": {"m_sum": "Till", "m_close": null, "m_rent": 9, "m_notes": ["Note", "Till", null],
       "m_tabs": [{"m_kind": 4, "m_title": "Till"}], "m_wareTemplate": "Pot", "m_worst": "Shelf"}},
     "children": [
      {"name": "Ware", "kind": "object", "components": {"Ware": {}}},
      {"name": "m_lamps", "kind": "sprite", "sprite": "white"}, {"name": "m_lamps 3", "kind": "object", "size": [30, 20]},
      {"name": "m_tabs 2", "kind": "object", "children": [{"name": "m_title", "kind": "label"}]},
      {"name": "Note", "kind": "label", "components": {"UIButtonMessage": [
        {"m_trigger": 3, "m_functionName": "Ring"}, {"m_trigger": 4, "m_functionName": "Hush"}]}},
      {"name": "Crowd", "kind": "sprite", "sprite": "white", "sample": true},
      {"name": "Shelf", "kind": "grid", "template": {"name": "Pot", "kind": "button", "sprite": "white",
        "click": "OnClick_Buy", "children": [{"name": "m_price", "kind": "label"}]}}]}]})");
  EXPECT_EQ(errors(), "");
  EXPECT_EQ(booth->m_sum->object().name, "Till");
  EXPECT_EQ(booth->m_sum->text(), "");   // a sample: the game writes here
  EXPECT_FALSE(booth->m_sum->m_markup);  // the same label
  EXPECT_FALSE(booth->m_close);
  EXPECT_EQ(booth->m_rent, 9);
  EXPECT_FALSE(booth->object().FindChild("Crowd"));  // the game brings its own
  ASSERT_EQ(booth->m_notes.size(), 3);
  // An array under a component's name makes one component for each entry.
  EXPECT_EQ(booth->m_notes[0]->object().GetComponentsInChildren<UIButtonMessage>().size(), 2);
  EXPECT_EQ(booth->m_notes[0]->object().name, "Note");
  EXPECT_FALSE(booth->m_notes[2]);
  EXPECT_EQ(booth->m_best->object().name, "Ware");  // the scene's only one
  EXPECT_EQ(booth->m_lamps[0]->spriteName(), "white");
  // Names count from 1, so "m_lamps 3" is m_lamps[2], and the name without a number is the first.
  EXPECT_EQ(booth->m_lamps[2]->width(), 30);  // it has become a sprite in its place
  EXPECT_EQ(booth->m_tabs[0].m_kind, 4);
  EXPECT_FALSE(booth->object().FindChild("1"));  // it needs nothing more
  // The file's list has one tab but the array has two; the second is found by the name of its
  // node.
  EXPECT_EQ(booth->m_tabs[1].m_title->object().parent()->name, "m_tabs 2");
  EXPECT_EQ(booth->m_wareTemplate->m_price->object().parent()->name, "Pot");
  EXPECT_FALSE(booth->object().FindChild("OnClick_Buy"));  // the pots have their own button
  EXPECT_TRUE(booth->object().FindChild("OnClickLeave"));
}

TEST_F(SceneFiles, AClipThatNobodyHasWrittenCallsWhatItHasTo) {
  auto booth = Open(R"({"name": "Shop", "components": {"Booth": {}}})");
  Run(0.6f);
  EXPECT_EQ(booth->story, "unroll ");  // the banner plays when it is shown
  booth->story.clear();
  // The clip that the loader has made answers to a name that it was never given. Unroll comes
  // early, OnOpened between 0.4 and 0.6 s.
  booth->m_opening->Play("whatever it is called");
  Run(0.4f);
  EXPECT_EQ(booth->story, "unroll ");
  Run(0.2f);
  EXPECT_EQ(booth->story, "unroll opened ");

  SceneObject::ClearScene();
  booth = Open(R"({"name": "Shop", "kind": "object", "components": {"Booth": {}}, "children": [
    {"name": "m_opening", "kind": "object", "components": {"Animation": {"m_clips": [
      {"name": "slow", "length": 1, "events": [{"call": "OnOpened"}],
       "curves": [{"member": "position.x", "keys": [[0, 0], [1, 50]]}]}]}}}]})");
  Run(0.6f);
  booth->story.clear();
  // The event has no time and so comes at the clip's end, after 1 s: nothing at 0.9, called by
  // 1.1. Unroll is missing because a clip from the file calls only what the file says.
  booth->m_opening->Play("slow");
  Run(0.9f);
  EXPECT_EQ(booth->story, "");
  Run(0.2f);
  EXPECT_EQ(booth->story, "opened ");
  EXPECT_EQ(booth->m_opening->object().localPosition().x, 50);
}

TEST_F(SceneFiles, APartKeepsWhatItsUserDoesNotName) {
  // Nobody is handed the bundle: once it is made, its files are found by name, here by "use". The
  // variable keeps it alive until the test ends.
  const auto bundle = std::make_shared<Bundle>(std::vector<Bundle::File>{
      {"stand", "json", std::make_shared<std::string>(R"({"name": "Stand", "children": [{"name": "Sign"}],
        "components": {"RigidBody": {"mass": 3, "gravity": false}, "CapsuleCollider": {"radius": 0.2, "height": 1}}})")}});
  // The nulls keep the loader from filling the ware's fields, which are of no interest here.
  SceneObject::PlaceAll(SceneLoader::Read(ReadJson<Json::Value>(R"({"use": "stand", "name": "Fair",
    "components": {"CapsuleCollider": {"radius": 0.7}, "Ware": {"m_price": null, "m_booth": null, "m_next": null}}})"),
                                          false));
  const auto fair = SceneObject::Find("Fair");
  EXPECT_EQ(errors(), "");
  EXPECT_EQ(fair->GetComponent<RigidBody>()->mass, 3);
  // Components are merged field by field: the radius is the user's, while the height and the whole
  // RigidBody come from the part.
  EXPECT_EQ(fair->GetComponent<CapsuleCollider>()->radius, 0.7f);
  EXPECT_EQ(fair->GetComponent<CapsuleCollider>()->height, 1);
  EXPECT_TRUE(fair->GetComponent<Ware>());
}

TEST_F(SceneFiles, FiguresWalkOnAStageBesideWidgets) {
  Open(R"({"objects": [
    {"name": "scene_root", "tag": "scene_root", "layer": "Stage", "components": {"Stage": {"m_scene": "stage_ferry"}}},
    {"name": "Hero", "model": "Char_QVMC0101", "position": [1, 0, 2], "layer": "Player"},
    {"name": "Smoke", "effect": "Ev_Smoke_01"},
    {"name": "Hint", "kind": "label", "text": "Run!"}]})");
  EXPECT_EQ(errors(), "");
  // The file above has no such child; it comes with the scene that Stage names.
  EXPECT_TRUE(SceneObject::Find("scene_root/Lights"));
  EXPECT_TRUE(SceneObject::Find("scene_root/Collider")->GetComponent<BoxCollider>());
  EXPECT_EQ(SceneObject::Find("scene_root/Floor")->layer, Layer("Stage"));
  const auto hero = SceneObject::Find("Hero");
  EXPECT_EQ(hero->FindChild("Bip01")->layer, Layer("Player"));
  Navigation::Path path;
  ASSERT_TRUE(Navigation::FindPath(hero->position(), {-3, 0, 20}, path));
  EXPECT_EQ(path.status, Navigation::Path::Status::Complete);
  // The trigger is all that the test sets, and it has to take the hero from z = 2 past 5 within a
  // second.
  hero->GetComponent<Animator>()->SetTrigger(StateHash("run"));
  Run(1);
  EXPECT_GT(hero->position().z, 5);
  SceneObject::ClearScene();
  // The ground to walk on goes with the scene, so the same way is not found any more.
  EXPECT_FALSE(Navigation::FindPath({1, 0, 2}, {-3, 0, 20}, path));
}

// Files may come from the content server, half loaded or written by somebody in a hurry.
TEST_F(SceneFiles, BrokenOnesAreToldOfAndDoNoHarm) {
  // A million open brackets: a reader that calls itself for each of them without a limit would run
  // out of stack.
  std::string deep(1'000'000, '[');
  const auto bundle = std::make_shared<Bundle>(std::vector<Bundle::File>{
      {"deep", "json", std::make_shared<std::string>(R"({"children": )" + deep)},
      {"half", "json", std::make_shared<std::string>(R"({"name": "Half", "chi)")},
      {"list", "json", std::make_shared<std::string>("[1, 2]")},
      {"wheel", "json", std::make_shared<std::string>(R"({"name": "Wheel", "children": [{"use": "wheel"}]})")},
      {"odd", "json", std::make_shared<std::string>(R"({"name": "Odd", "kind": "label", "colour": "red?", "size": "big",
        "components": {"Nobody": {}, "Booth": {"m_rent": "much", "m_who": 1, "m_sum": "gone", "m_lamps": 3,
          "m_notes": [1], "m_wareTemplate": {}}}, "children": [{"use": "../../etc/passwd", "name": "Rest"}]})")}});
  std::vector<Bundle::File> doubles;  // small files, and a thousand million objects
  // double0 names double1 twice, that one double2 twice and so on, so 30 files ask for 2 to the
  // power of 30 objects. The loader has to give up by counting objects, since no file here
  // contains itself.
  for (int i = 0; i < 30; ++i) {
    const auto add = [&](const std::string& name, const std::string& one, const std::string& other) {
      const auto both = R"({"children": [)" + one + "," + other + "]}";
      doubles.push_back({name + std::to_string(i), "json", std::make_shared<std::string>(both)});
    };
    // Ends the string of the name and closes one brace; pot below adds the two that it still has
    // open.
    const auto next = std::to_string(i + 1) + R"("})";
    const auto part = R"({"use": "double)" + next;
    const auto pot = [&](const std::string& name) {
      return R"({"components": {"ShelfGrid": {"m_pot": ")" + name + next + "}}";
    };
    add("double", part, part);
    // The same growth through templates instead of parts, with two names at each level.
    add("nest", pot("nest"), pot("tsen"));
    add("tsen", pot("nest"), pot("tsen"));
  }
  const Bundle other(std::move(doubles));
  const struct {
    const char* name;
    const char* heard;
    bool opens;
  } cases[] = {{"deep", "deep", false},
               {"double0", "too many objects", false},
               {"nest0", "template \"nest20\": too many objects", false},
               {"half", "half", false},
               {"../../scenes/AppLoginUI", "", false},
               {"list", "", true},
               {"wheel", "a part of itself", true},
               {"odd", "Nobody", true}};
  for (const auto& [name, heard, opens] : cases) {
    EXPECT_EQ(SceneLoader::Make(name).has_value(), opens) << name;
    // The log goes on growing from case to case. An empty text is found in whatever it holds, so
    // the rows with one check only whether the file opens.
    EXPECT_NE(errors().find(heard), std::string::npos) << name << ": " << errors();
  }
  for (const char* heard :
       {"Odd.colour", "m_rent", "m_who", "\"gone\"", "m_lamps", "m_notes", "m_wareTemplate", "passwd"}) {
    EXPECT_NE(errors().find(heard), std::string::npos) << heard;
  }
  SceneObject::PlaceAll(*SceneLoader::Make("odd"));
  // "much" is no number, so the field keeps its default.
  EXPECT_EQ(SceneObject::FindComponent<Booth>()->m_rent, 7);
  // The part cannot be had, but the object is still made under the name that its user gave.
  EXPECT_TRUE(SceneObject::Find("Rest"));

  const auto none = Assets::MakeTexture("none", std::make_shared<std::string>("GIF89a and so on"));
  // Data that is no readable picture gives a small one instead of no texture.
  EXPECT_EQ(none->width, 8);
}

}  // namespace
