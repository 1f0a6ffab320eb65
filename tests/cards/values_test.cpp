#include "game/app/AppTime.h"
#include "game/app/TimeStampManager.h"
#include "game/cards/PlusValuesUI.h"
#include "game/cards/UIBarValue.h"
#include "game/cards/UIStars.h"
#include "game/data/LanguageStringTable.h"
#include "game/data/records/items.h"
#include "game/ui/BlackCoverInterface.h"
#include "game/ui/ObjSetTexture.h"
#include "game/ui/TweenNumberText.h"
#include "game/ui/UILabelAnimStyle.h"
#include "game/ui/UIMoveTo.h"
#include "tests/app/App.h"

std::string told_values;
class Ear : public Component {
  COMPONENT(Ear, Component)
  OPERATION(Round) { told_values += "round "; }
  OPERATION(End) { told_values += "end "; }
};
REGISTER(Ear)

namespace {

std::string& told = told_values;

class Values : public App {
 protected:
  Values() { told.clear(); }
  template <class T> static Ref<T> Make(const char* name = "Object") {
    return SceneObject::Make(name)->AddComponent<T>();
  }
};

TEST_F(Values, BarsRunOnceRoundForEachLevel) {
  struct Case {
    float start, final;
    int loops;
    bool is_max;
    const char* told;
    const char* shown;
  };
  const Case cases[] = {{0.8f, 0.3f, 2, false, "round round end ", "30 %"},
                        {0.2f, 0.6f, 0, false, "end ", "60 %"},
                        {0.5f, 1, 1, true, "round end ", "Max"},
                        {0.5f, 1, 1, false, "round end ", "0 %"},
                        {NAN, 0.25f, 0, false, "end ", "25 %"},
                        {1, 0.5f, 0, false, "end ", "50 %"}};
  LanguageStringTable::m_StringDict["STRENGTHEN_MAX"] = {"Max"};
  const auto ear = SceneObject::Make("Ear");
  ear->AddComponent<Ear>();
  for (const auto& one : cases) {
    const auto bar = Make<UIBarValue>();
    bar->m_labelPerVal = Make<UILabel>();
    bar->isMax = one.is_max;
    bar->SetLoopTimesListener(ear, "Round");
    bar->SetFinishListemer(ear, "End");
    bar->Set(one.start, one.final, one.loops);
    Run(6);
    EXPECT_EQ(std::exchange(told, ""), one.told) << one.start;
    EXPECT_EQ(bar->m_labelPerVal->text(), one.shown) << one.start;
  }
}

TEST_F(Values, FloatOneAfterTheOther) {
  auto sample = SceneObject::MakeAsleep("Label");
  const auto label = sample->AddComponent<UILabel>();
  auto object = SceneObject::MakeAsleep("Plus");
  object->AddComponent<PlusValuesUI>()->cloneLabel = Template<UILabel>(std::move(sample), label);
  const auto plus = SceneObject::Place(std::move(object))->GetComponent<PlusValuesUI>();
  const auto shown = [&] {
    std::string texts;
    for (const auto& one : plus->object().GetComponentsInChildren<UILabel>(true)) texts += one->text() + "|";
    return texts;
  };
  plus->Show({ITEM_EFFECT::HP, ITEM_EFFECT::AURA_ASSET, ITEM_EFFECT::ATK_P, ITEM_EFFECT::DEF}, {120, 5, -250, 0});
  EXPECT_EQ(shown().substr(shown().find(':')), ": + 120|");
  Run(0.35);
  EXPECT_EQ(shown().substr(shown().rfind(':')), ": - 2.5%|");
  Run(0.35);
  EXPECT_EQ(shown().substr(shown().rfind(':')), ": - 0|");
  plus->Show({ITEM_EFFECT::HP_P}, {10});
  EXPECT_EQ(shown().substr(shown().rfind(':')), ": - 0|");  // that one has to make room first
  Run(0.3);
  EXPECT_EQ(shown().substr(shown().rfind(':')), ": + 0.1%|");
  plus->Reset();
  EXPECT_EQ(shown(), "");
}

TEST_F(Values, NumbersCountAndCurvesBend) {
  const auto label = Make<UILabel>();
  const auto number = TweenNumberText::Begin(label, 1, 0, 5);
  number->Sample(0.5f);
  EXPECT_EQ(label->text(), "2");  // halves to the even one
  TweenNumberText::Begin(label, 0, 3, 8);
  EXPECT_EQ(label->text(), "8");
  const auto thing = SceneObject::Make("Thing");
  TweenCurve::Begin(*thing, 1, {1, 2, 0}, {2, 0, 0})->Sample(0.5f);
  EXPECT_EQ(thing->localPosition(), Vec3(1, 1, 0));
}

TEST_F(Values, ThingsFollowTheirTargetAndComeBack) {
  const auto thing = Make<UIMoveTo>("coin");
  const auto target = SceneObject::Make("Target");
  target->SetPosition({10, 0, 0});
  thing->StartMoveTo(
      0.5f, +[](const std::string& name) { told += name + " "; }, target);
  Run(0.25);
  EXPECT_GT(thing->object().position().x, 3);
  Run(0.5);
  EXPECT_EQ(told, "coin ");
  EXPECT_EQ(thing->object().position(), Vec3(0));
  EXPECT_FALSE(thing->object().active());
}

TEST_F(Values, TextsAreTypedAgainAndAgain) {
  const auto label = Make<UILabel>();
  label->SetText("弓ab");
  label->object().AddComponent<UILabelAnimStyle>();
  std::string seen = label->text() + "|";
  for (int i = 0; i < 6; ++i) {
    Run(0.25);
    seen += label->text() + "|";
  }
  EXPECT_EQ(seen, "|弓|弓a|弓ab|弓ab|弓|弓a|");
}

TEST_F(Values, FilesNeedNotNameTheWidgetThatIsMeant) {
  const auto made = Copy(SceneLoader::ReadTemplate("cell", R"({"name": "cell", "kind": "label", "text": "ab",
      "components": {"UILabelAnimStyle": {}, "ObjSetTexture": {}},
      "children": [{"name": "Texture - CharIcon", "kind": "texture", "components": {"RefUITexture_GraySwitch": {}}},
                   {"name": "Bar", "kind": "filled", "sprite": "bar",
                    "components": {"UISpriteFilledAnim": {"fillAmount": 0.5}}},
                   {"name": "List", "kind": "scroll", "components": {"UIScrollViewVisibleCheck": {}}}]})"));
  made->GetComponent<ObjSetTexture>()->LoadTexture("no picture");
  Run(0.3);
  EXPECT_EQ(made->GetComponent<UILabel>()->text(), "a");
  EXPECT_EQ(made->FindChild("Bar")->GetComponent<UISprite>()->fillAmount(), 0.5f);
  std::string names;
  for (const auto& object : made->GetComponentsInChildren<UIWidget>()) names += object->object().name + " ";
  EXPECT_EQ(names, "cell Texture - CharIcon Bar List ");
}

TEST_F(Values, StampsHoldBackWhatComesTooSoon) {
  AppTime::SetupCurrentTime(1000);
  TimeStampManager::ClearAll();
  EXPECT_TRUE(TimeStampManager::CheckTimePass("a", 300));
  AppTime::SetupCurrentTime(1299);
  EXPECT_FALSE(TimeStampManager::CheckTimePass("a", 300));
  AppTime::SetupCurrentTime(1300);
  EXPECT_TRUE(TimeStampManager::CheckTimePass("a", 300));
}

TEST_F(Values, BarsCoverWhatTheDesignLeavesOpen) {
  struct Case {
    float width, height;
    bool fit_width;
    std::vector<int> sizes;
  };
  const auto cover = Make<BlackCoverInterface>();
  for (const auto& one : std::vector<Case>{{1024, 768, true, {1281, 121, 1, 721}},
                                           {2340, 1080, true, {1281, 1, 141, 721}},
                                           {1920, 1080, true, {1281, 1, 1, 721}},
                                           {1024, 768, false, {1281, 121, 1, 721}},
                                           {2340, 1080, false, {1281, 1, 141, 721}}}) {
    cover->m_fitWidth = one.fit_width;
    const auto [up, side] = cover->SetupSize(one.width, one.height);
    EXPECT_EQ((std::vector{up.width, up.height, side.width, side.height}), one.sizes) << one.width;
  }
}

TEST_F(Values, StarsAndPiecesShowANumber) {
  const auto stars = Make<UIStars>();
  const auto pieces = Make<MultiFilledSpriteManager>();
  for (int i = 0; i < 5; ++i) stars->m_Stars.push_back(Make<UISprite>());
  for (int i = 0; i < 4; ++i) pieces->m_spirteFilledArray.push_back(Make<UISprite>());
  const auto row = [&] {
    std::string text;
    for (const auto& star : stars->m_Stars) {
      text += !star->object().active() ? '.' : star->spriteName() == "ico_star_02" ? '*' : 'o';
    }
    return text;
  };
  stars->SetCharStar(3, 5);
  EXPECT_EQ(row(), "***oo");
  stars->SetCharStar(4, 4);
  EXPECT_EQ(row(), "****.");
  stars->SetCharStar(2, 5);
  EXPECT_EQ(row(), "**ooo");
  pieces->SetRatio(0.6f);
  const std::vector<float> filled{1, 1, 0.4f, 0};
  for (int i = 0; i < 4; ++i) EXPECT_NEAR(pieces->m_spirteFilledArray[i]->fillAmount(), filled[i], 1e-5f);
}

}  // namespace
